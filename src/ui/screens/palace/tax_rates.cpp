/*
 * The server's rates and the mayor's changes are two lists in the same order, and saving sends
 * only the rows in which they differ. A wish to edit merely sets a flag and asks for the rates;
 * the answer then builds the editor on a fresh copy. Plus, minus and typed numbers all end in
 * change(), which alters that copy alone. When the last save is answered the rates are asked for
 * again, and this brings the editor back in line with the server.
 */
#include "ui/screens/palace/tax_rates.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/requests/city.h"
#include "ui/framework/widgets.h"
#include "wire/city.h"

namespace palace {

namespace {

constexpr const char* RATES_VIEW = "palace/navrelUI_palace_taxrate.csb";
using Bound = RateStep::Bound;

}  // namespace

const ButtonTable<TaxRates> TaxRates::buttons = {
    {"button_adjusttax", &TaxRates::askToEdit, Sound::none},
    {"button_save", &TaxRates::SaveTaxRateSet, Sound::none},
    {"button_cancel", &TaxRates::closeEditor, Sound::none},
};

const ReplyTable<TaxRates> TaxRates::replies = {
    on<wire::GetCityTaxResult>(&TaxRates::taxesTold, &TaxRates::InitTaxRate),
    onDone<wire::SetCityTaxResult>(&TaxRates::saved, &TaxRates::savingRefused),
};

TaxRates::TaxRates(Visit& visit) : ScreenPart(visit.screen), relations(visit.m_friendValues) {
    use(buttons, replies);
}

std::span<const NationTax> TaxRates::rates() const {
    return m_cityTax ? *m_cityTax : std::span<const NationTax>();
}

void TaxRates::openList() {
    openTaxView(screen, rates(), relations, false);
}

void TaxRates::askToEdit() {
    // The flag comes before the request because InitTaxRate() opens the editor only while it is
    // set.
    m_taxEditMode = true;
    request::getCityTax(hero().lastCityId, &screen);
}

void TaxRates::closeEditor() {
    m_taxEditMode = false;
    screen.closeView(RATES_VIEW);
}

void TaxRates::taxesTold(const wire::GetCityTaxResult& reply) {
    m_cityTax = nationTaxesOf(reply);
    InitTaxRate();
}

void TaxRates::InitTaxRate() {
    // The listener is called before the early returns, so it also hears of a failure and of
    // answers that open no editor.
    if (told) told();
    // A failure with no earlier answer leaves nothing to edit, so the wish is dropped. If rates
    // are already known, a failure builds the editor from those.
    if (!m_cityTax) m_taxEditMode = false;
    if (!m_taxEditMode) return;
    // The number pad may still be tied to a row of the editor that is about to be replaced, so it
    // is closed first.
    amountDialog.close();
    edited = *m_cityTax;
    openTaxEditor(screen, edited, relations, [this](Widget* row, size_t index) { wireRow(row, index); });
}

void TaxRates::wireRow(Widget* row, size_t index) {
    ui::onTap(
        row, "button_minus", [=, this] { SetTaxRateByPlusOrMinus(row, index, false); }, Sound::none);
    ui::onTap(
        row, "button_plus", [=, this] { SetTaxRateByPlusOrMinus(row, index, true); }, Sound::none);
    for (const char* field : {"label_silver_num_2", "image_input_bg"})
        ui::onTap(row, field, [=, this] {
            // The pad can outlast the row it was opened for, so its callback holds the row weakly.
            amountDialog.InitNumPad(AmountDialog::Purpose::taxRate,
                [this, row = WeakPtr(row), index](int64_t rate) { return takeTyped(row, index, rate); });
        });
}

void TaxRates::SetTaxRateByPlusOrMinus(Widget* row, size_t index, bool isPlus) {
    const NationTax& tax = edited[index];
    const RateStep step = RateStep::from(tax.rate, isPlus, GetTaxRateRange(tax.nation));
    // With 5 to 20, plus on 20 warns and leaves 20, but plus on 19 reaches 20 without a word.
    if (step.wasHeld) GetRateMinOrMaxWarn(tax.nation, step.bound);
    change(row, index, step.rate, step.bound);
}

bool TaxRates::takeTyped(Widget* row, size_t index, int64_t rate) {
    audio().vplayButtonEffect(Sound::click);
    const int nation = edited[index].nation;
    const auto [min, max] = GetTaxRateRange(nation);
    // A typed number outside the range is refused, not moved to the bound as a press would be. The
    // pad is not closed on this path, and the row keeps its old rate.
    if (rate < min || rate > max) {
        GetRateMinOrMaxWarn(nation, rate < min ? Bound::min : Bound::max);
        return false;
    }
    change(row, index, int(rate), rate == max ? Bound::max : rate == min ? Bound::min : Bound::none);
    amountDialog.close();
    return true;
}

void TaxRates::change(Widget* row, size_t index, int rate, Bound bound) {
    edited[index].rate = rate;
    setTaxRate(row, "label_silver_num_2", rate);
    ui::setBright(row, "button_minus", bound != Bound::min);
    ui::setBright(row, "button_plus", bound != Bound::max);
}

// Where the table sets no range, any percentage will do.
Relations::Range TaxRates::GetTaxRateRange(int nation) const {
    const std::vector<Relations::Range> ranges = relations.GetTaxRateRange(nation);
    return ranges.empty() ? Relations::Range{0, 100} : ranges.front();
}

void TaxRates::GetRateMinOrMaxWarn(int nation, Bound passed) {
    constexpr int COLONY = 3;
    const bool isColony = tables().m_cities[hero().lastCityId].type == COLONY;
    // A friend value of exactly 0 still counts as friendly; only one below 0 is hostile.
    const bool isHostile = relations.GetFriendValueNum(nation) < 0, isMax = passed == Bound::max;
    const Relations::Range range = GetTaxRateRange(nation);
    UIInform::openViewAutoClose(
        screen, ui::fill(ui::phrase(isMax ? "IDS_SET_RATE_TEXT_02" : "IDS_SET_RATE_TEXT_01"),
                    {{"[name1]", ui::phrase(isColony ? "IDS_COLONIAL" : "IDS_FORCES")},
                        {"[name2]", ui::phrase(isHostile ? "IDS_HOSTILE" : "IDS_FRIENDLY")},
                        {"[num]", isMax ? range.max : range.min}}));
}

// The mayor waits, since the answer brings the server's rates in place of his.
void TaxRates::SaveTaxRateSet() {
    unanswered = 0;
    wasRefused = false;
    // The shorter length limits the loop, because the two lists are replaced at different moments:
    // a new answer changes `edited` only in edit mode.
    for (size_t index = 0; index < std::min(edited.size(), rates().size()); ++index) {
        if (edited[index].rate == rates()[index].rate) continue;
        ++unanswered;
        request::setCityTax(edited[index].nation, edited[index].rate * TAX_PER_PERCENT, &screen);
    }
    // With no request sent no answer will call saved(), so the player has to be told here.
    if (unanswered == 0) UIInform::openViewAutoClose(screen, "TIP_SET_RATE_NO_DIFFERENCE");
}

// Each changed nation has an answer of its own, and the player one word on them all.
void TaxRates::saved() {
    // With three rates changed the count goes 3, 2, 1, 0, and only the last answer goes on. The
    // rates are asked for even after a refusal, since the other nations may have been changed.
    if (--unanswered > 0) return;
    request::getCityTax(hero().lastCityId, &screen);
    if (!wasRefused) UIInform::openViewAutoClose(screen, "IDS_BUBBLE_TIPS");
}

void TaxRates::savingRefused() {
    // Set before saved() runs, because this may be the last answer, and then the flag is read at
    // once. A refusal counts as an answer too, or the count would never reach 0.
    wasRefused = true;
    saved();
}

}  // namespace palace
