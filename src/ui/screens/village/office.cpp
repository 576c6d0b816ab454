/*
 * Draws the governor's office on a village screen and takes an amount to invest. The constructor
 * binds the button and fills the view once; a tap then opens a number pad, whose amount goes
 * through accepts before the dialog closes. The city's name and the hero's coins are looked up,
 * while the figures shown are constants.
 */
#include "ui/screens/village/office.h"

#include <ranges>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/common/cities/investment.h"
#include "ui/common/typing/typed_amount.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

const ButtonTable<VillageOffice> VillageOffice::buttons = {
    {"button_invest_to", &VillageOffice::askForAmount}};

VillageOffice::VillageOffice(UIBasicLayer& village) : ScreenPart(village) {
    use(buttons);
    flushVillageOffice();
}

void VillageOffice::flushVillageOffice() {
    constexpr Colour TITLE_OUTLINE = {67, 50, 14};
    constexpr int INVESTED = 30, GOAL = 100, OWN_TOTAL = 300000;
    Widget* view = screen.openView("village/navrelUI_village_governor.csb");
    ui::setText(view, "label_title", tables().m_cities[hero().lastCityId].name);
    // setOutline is called on a Text, so the label is looked up again by that type and skipped if
    // absent.
    if (auto* title = ui::find<Text>(view, "label_title")) title->setOutline(TITLE_OUTLINE, 6);
    if (auto* page = ui::find<ScrollView>(view, "listview_content")) page->setBounce(true);
    ui::setProgress(view, "loadingbar_1", INVESTED, GOAL);
    ui::setFraction(view, "label_silver_num", INVESTED, GOAL);
    ui::setText(view, "label_invest_percent", "12.31%");
    ui::setText(view, "label_you_rank_num", "No.3");
    ui::setNumber(view, "label_you_total_invest_num", OWN_TOTAL);
    flushVillageRank(view);
}

void VillageOffice::flushVillageRank(Widget* view) {
    constexpr int PLACES = 25, FIRST_TAG = 50;
    static constexpr const char* TROPHIES[] = {
        "res/rank/rank_gold.png", "res/rank/rank_silver.png", "res/rank/rank_copper.png"};
    ui::fillList(
        view, "listview_3", "panel_list_bg_1", std::views::iota(0, PLACES), [](Widget* row, int place) {
            // Tags run from 50 to 74, for places 0 to 24.
            row->setTag(FIRST_TAG + place);
            ui::show(row, "image_trophy", place < std::ssize(TROPHIES));
            // Must come before TROPHIES[place]: place 3 and beyond would read past its three
            // entries.
            if (place >= std::ssize(TROPHIES)) return;
            ui::setIcon(row, "image_trophy", TROPHIES[place]);
            ui::setColour(row, "label_rank", {255, 255, 255});
        });
}

void VillageOffice::askForAmount() {
    amountDialog.InitNumPad(
        AmountDialog::Purpose::investment, [this](int64_t amount) { return accepts(amount); });
}

// On an objection the dialog is not closed here, so the player can type another amount.
bool VillageOffice::accepts(int64_t amount) {
    if (!ui::acceptsUnless(screen, objectionToInvestment(amount, hero().coins()))) return false;
    amountDialog.close();
    return true;
}
