/*
 * Turns the server's tax entries into whole percents and lists them by nation, in one layout that
 * serves both for reading and for editing. nationTaxesOf() makes the entries that taxRateOf()
 * searches and the two open functions show. Both of these take the frame from openList() and the
 * rows from fillRow(). The editor then hands each row to its caller, because nothing here changes
 * a rate.
 */
#include "ui/common/cities/tax_view.h"

#include "data/legacy/shop_data.h"
#include "data/static/catalogue/fonts.h"
#include "data/static/catalogue/pictures.h"
#include "data/taxes.h"
#include "engine/ui/raise.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "wire/city.h"

namespace {

constexpr const char* TAX_VIEW = "palace/navrelUI_palace_taxrate.csb";
constexpr int HEADINGS = 2;  // the explanation, and the heads of the columns

// What the mayor may choose from. Without a range for that nation, nothing.
void fillRange(Widget* row, const NationTax& tax, const Relations& relations) {
    // Only the first range counts, if there are several.
    const std::vector<Relations::Range> ranges = relations.GetTaxRateRange(tax.nation);
    if (ranges.empty()) {
        ui::setText(row, "label_range", "");
        for (const char* button : {"button_minus", "button_plus"}) ui::setBright(row, button, false);
        return;
    }
    const auto [min, max] = ranges.front();
    ui::setPhrase(row, "label_range", "IDS_RANGE_OF_RATE_SET", {{"[num1]", min}, {"[num2]", max}});
    // With a range of 5 to 20, a rate of 5 darkens only the minus and a rate of 20 only the plus.
    ui::setBright(row, "button_minus", tax.rate > min);
    ui::setBright(row, "button_plus", tax.rate <= min || tax.rate < max);
}

// The row template holds the controls of both modes, and isEditable decides which of them are
// seen.
void fillRow(Widget* row, const NationTax& tax, const Relations& relations, bool isEditable) {
    ui::show(row, {"label_range", "label_silver_num_2", "image_input_bg", "button_minus", "button_plus"},
        isEditable);
    ui::show(row, "label_silver_num_1", !isEditable);
    ui::setFlag(row, "image_flag", tax.nation);
    // A value of zero still counts as a friend; only a negative one marks an enemy.
    ui::setIcon(row, "image_flag_0", relations.GetFriendValueNum(tax.nation) < 0 ? ENEMY_MARK : FRIEND_MARK);
    ui::setText(row, "label_city", tables().m_forces[tax.nation].name);
    ui::setTag(row, "label_city", tax.nation);
    // One label belongs to each mode. Both are written, so the hidden one never holds a stale
    // rate.
    for (const char* label : {"label_silver_num_1", "label_silver_num_2"}) setTaxRate(row, label, tax.rate);
    // Runs for the read-only list too, where it changes only the text and brightness of hidden
    // controls and doesn't bring them back.
    fillRange(row, tax, relations);
}

// Opens the frame without rows. Only button_close gets its handler here; in the editor
// button_cancel and button_save are left to the caller.
Widget* openList(UIBasicLayer& owner, bool isMayor, bool isEditable) {
    Widget* view = owner.openView(TAX_VIEW);
    ui::onTap(view, "button_close", [&owner] { owner.closeView(TAX_VIEW); });
    ui::show(view, "button_close", !isEditable);
    ui::show(view, "button_cancel", isEditable);
    if (!isEditable) leaveOut(ui::find(view, "button_save"));
    ui::setItemParagraph(view, "listview_content/label_max",
        ui::phrase(
            isMayor ? "TIP_foreign_transaction_Explanation_01" : "TIP_foreign_transaction_Explanation_02"));
    return view;
}

}  // namespace

std::vector<NationTax> nationTaxesOf(const wire::GetCityTaxResult& reply) {
    std::vector<NationTax> taxes;
    // Whole division drops the fraction: 1250 from the server becomes 12 percent.
    for (const wire::CityTax& tax : wire::list(reply.city_taxes, reply.n_city_taxes))
        taxes.push_back({tax.city_id, tax.force_id, tax.tax / TAX_PER_PERCENT});
    return taxes;
}

int taxRateOf(std::span<const NationTax> taxes, int cityId, int nation) {
    int rate = 0;
    for (const NationTax& tax : taxes)
        if (tax.cityId == cityId && tax.nation == nation) rate = tax.rate;
    return rate;
}

void setTaxRate(Widget* view, std::string_view path, int rate) {
    auto* label = ui::find<Text>(view, path);
    // A view without this label is left alone, so callers needn't check for it.
    if (!label) return;
    label->setString(ui::inPercent(rate));
    label->setFont(FONT_CONDENSED);
    label->setColour(ui::GetTaxRateFontColor(rate));
}

// isMayor changes only the explanation above the list; the rows stay read-only even for the mayor.
void openTaxView(
    UIBasicLayer& owner, std::span<const NationTax> taxes, const Relations& relations, bool isMayor) {
    Widget* view = openList(owner, isMayor, false);
    ui::fillListBelow(view, "listview_content", HEADINGS, taxes,
        [&](Widget* row, const NationTax& tax) { fillRow(row, tax, relations, false); });
    ui::addListViewBar(view, "listview_content");
}

void openTaxEditor(UIBasicLayer& owner, std::span<const NationTax> taxes, const Relations& relations,
    const std::function<void(Widget*, size_t)>& wireRow) {
    Widget* view = openList(owner, true, true);
    size_t index = 0;
    ui::fillListBelow(view, "listview_content", HEADINGS, taxes, [&](Widget* row, const NationTax& tax) {
        fillRow(row, tax, relations, true);
        // The row is filled before the caller gets it, so what wireRow sets isn't overwritten
        // here. The index counts from 0 with the rows, which ties a row to its entry in taxes.
        // wireRow is called without a check and must not be empty.
        wireRow(row, index++);
    });
    ui::addListViewBar(view, "listview_content");
}
