/*
 * Fills the report and the rules. For the report, the fallen cities of each side are copied out of
 * the reply into plain lists, which feed both the totals at the top and the rows below. A row
 * pairs the cities of the two sides by their place in the lists, not by any link between them. The
 * rules are fixed phrases laid out in a scrolling list.
 */
#include "ui/screens/nationwar/fort/reading_pages.h"

#include "data/legacy/shop_data.h"
#include "ui/common/details/legend.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/nationwar/amounts.h"
#include "wire/nationwar.h"

namespace nationwar {

namespace {

// Holds just what a row shows, by value, so the rows don't depend on the reply's memory.
struct FallenCity {
    int id, nation;
    int64_t robbed;
};

using FallenCities = std::vector<FallenCity>;

FallenCities fallenCities(wire::CityLost** cities, size_t count) {
    FallenCities fallen;
    for (const wire::CityLost& city : wire::list(cities, count))
        fallen.push_back({city.city_id, city.nation_id, city.robbed_coins});
    return fallen;
}

void showRobbed(Widget* panel, int64_t silver) {
    ui::setNumber(panel, "label_looted_num", silver);
    ui::placeBefore(panel, "image_silver", "label_looted_num");
}

void showAllRobbed(Widget* panel, const FallenCities& cities) {
    int64_t total = 0;
    for (const FallenCity& city : cities) total = sumOf(total, city.robbed);
    showRobbed(panel, total);
}

// The two sides may have lost different numbers of cities, so a half without a city is hidden.
// Showing is set both ways, which brings back a half that was hidden before.
void showFallenCity(Widget* panel, const FallenCities& cities, size_t index) {
    ui::show(panel, "", index < cities.size());
    if (index >= cities.size()) return;
    const FallenCity& city = cities[index];
    ui::setFlag(ui::find(panel, "image_flag"), "", city.nation);  // only the enemy's side has flags
    ui::setText(panel, "label_looted",
        tables().m_cities[city.id].name + ui::phrase("TIP_COUNTRY_WAR_STATUS_CITYNAME_PLUS_FALLEN"));
    // Must follow the text, as the width to shrink depends on the city's name.
    ui::shrinkToWidth(panel, "label_looted");
    showRobbed(panel, city.robbed);
}

// Both city panels have an image_silver, so the panel is part of the path; the bare name wouldn't
// tell them apart.
void explainCurrencies(Node& fort, Widget* page) {
    constexpr std::pair<const char*, Legend> ICONS[] = {
        {"image_gold", Legend::premiumCurrency},
        {"image_coin", Legend::coins},
        {"image_prestige", Legend::prestige},
        {"image_sailor", Legend::sailorCoins},
        {"panel_city_own_1/image_silver", Legend::coins},
        {"panel_city_enemy_1/image_silver", Legend::coins},
    };
    UICommon& popUps = UICommon::openCommonView(fort, false);
    for (const auto& [icon, meaning] : ICONS)
        ui::explainOnTouch(popUps, ui::find(page, icon), legendTag(meaning, BubbleSide::left));
}

}  // namespace

void openWarstatus(Node& fort, Widget* page, const wire::GetNationWarCityLostResult& report) {
    ui::setPhrase(page, "image_titile_bg/label_title", "TIP_COUNTRY_WAR_REPORT_PANEL_TITLE");
    ui::setNumber(page, "label_score_num", report.my_score);
    ui::setNumber(page, "label_coin_num", report.rob_coins);
    ui::setNumber(page, "label_icsailor_num", report.rob_sailor_coins);
    ui::setNumber(page, "panel_gold/label_gold_num", report.rob_golds);
    ui::setNumber(page, "panel_r/label_gold_num", report.rob_prestige);
    explainCurrencies(fort, page);

    const FallenCities own = fallenCities(report.my_city_lost, report.n_my_city_lost);
    const FallenCities enemy = fallenCities(report.enemy_city_loss, report.n_enemy_city_loss);
    showAllRobbed(ui::find(page, "panel_city_own_1"), own);
    showAllRobbed(ui::find(page, "panel_city_enemy_1"), enemy);
    // The lists are captured by value, because rows may be drawn after this function has returned
    // and its locals are gone.
    const auto showRow = [own, enemy](Widget* row, int index) {
        showFallenCity(ui::find(row, "panel_city_own_2"), own, index);
        showFallenCity(ui::find(row, "panel_city_enemy_2"), enemy, index);
    };
    // The longer side decides: with 3 own cities and 1 enemy city there are 3 rows, and the enemy
    // half is hidden in the last two. With none on either side there are no rows.
    const int rows = int(std::max(own.size(), enemy.size()));
    ui::fillTable(page, "listview_content", "panel_cities", rows, showRow, {.gap = 4});
}

// The scene's own paragraph takes rule 1 and is the pattern for rules 2 and 3, which are appended.
// Call it once for each opened page, or those two would be appended again.
void openRulesPanel(Widget* page) {
    constexpr int RULES = 3;
    constexpr float GAP = 10;
    auto* list = ui::find<List>(page, "listview_rules");
    Widget* first = ui::find(list, "text_rules_war");
    ui::setParagraph(list, "text_rewards_0", ui::phrase("TIP_COUNTRY_WAR_REWARD"), GAP);
    for (int rule = 1; rule <= RULES; ++rule)
        ui::setParagraph(rule == 1 ? first : ui::appendRow(list, first), "",
            ui::phrase("TIP_PALACE_WAR_RULE_" + std::to_string(rule)), GAP);
    ui::addListViewBar(page, "listview_rules");
}

}  // namespace nationwar
