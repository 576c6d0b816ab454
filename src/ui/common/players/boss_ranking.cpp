/*
 * Fills a view with the ranking of damage dealt to a boss: the range of levels, one row for each
 * attacker, and the hero's own place. A screen can hand its own view to showBossRanking, while
 * flushBossDamageRank opens a pop-up and goes through the same function. The callback given with
 * the view decides what a tap on a name does; the pop-up asks for the player's card. The rows work
 * on a copy of the server's reply, so the reply itself need not outlive the call.
 */
#include "ui/common/players/boss_ranking.h"

#include "ui/common/players/card.h"
#include "ui/common/players/rank_medal.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/links.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "wire/pirates.h"

namespace {

constexpr float GAP = 10;

// Fits the view for use without a screen around it: it gets its shade and close button, and takes
// touches itself.
void standAlone(Widget* view) {
    constexpr Point PLACE = {100, 60};
    ui::show(view, {"panel_shade", "button_close"});
    ui::setPosition(view, "", PLACE);
    ui::setTouchable(view, "", true);
}

// The caption and the band stand side by side in the middle.
void showLevelBand(Widget* title, int from, int to) {
    Widget *caption = ui::find(title, "label_forces_relationship"),
           *band = ui::find(title, "label_forces_relationship_0");
    if (!caption || !band) return;
    // The band must have its text before its width is measured below.
    ui::setText(band, "", "(" + ui::LvFormat(from) + " -- " + ui::LvFormat(to) + ")");
    // Moves the caption left by half of what the gap and the band take up. With a title 400 wide
    // and a band of 90, it goes to (400 - 90 - 10) / 2 = 150.
    caption->setX((title->size().width - band->size().width - GAP) / 2);
    ui::placeAfter(title, band->name(), caption->name(), GAP);
}

void showAttacker(Widget* row, int rank, const wire::AttackPirateDataInfo& player) {
    ui::showRank(row, rank);
    ui::setFlag(row, "image_country", player.nation);
    ui::setLevel(row, "label_lv", player.level);
    ui::setNumber(row, "label_silver_num", player.hurt);
}

void showOwnStanding(Widget* view, const wire::GetAttackPirateRankInfoResult& ranking) {
    ui::setPortrait(view, "image_head_16", ranking.headIcon);
    // Rank 0 means that the hero has no place in the ranking.
    ui::setText(view, "label_you_rank_num", ranking.myRank ? ui::numSegment(ranking.myRank) : "N/A");
    // Placed after its caption only once the text is set.
    ui::placeAfter(view, "label_you_rank_num", "label_you_rank", GAP);
    ui::setNumber(view, "label_you_total_invest_num", ranking.myDamage);
    ui::placeAfter(view, "label_you_total_invest_num", "label_you_total_invest", GAP);
}

}  // namespace

void ui::showBossRanking(Widget* view, const wire::GetAttackPirateRankInfoResult& ranking,
    std::function<void(int cid)> nameTapped) {
    showLevelBand(find(view, "panel_title"), ranking.levelStart, ranking.levelEnd);
    // Shared, so that the copies of the row function below hold one and the same reply.
    const std::shared_ptr<const wire::GetAttackPirateRankInfoResult> kept = wire::copy(ranking);
    fillTable(view, "listview_ranking", "panel_list", int(ranking.n_RankInfo),
        [kept, nameTapped](Widget* row, int place) {
            const wire::AttackPirateDataInfo& player = *kept->RankInfo[place];
            // Places count from 0, ranks from 1.
            showAttacker(row, place + 1, player);
            // The player's cid is bound by value, so a tap needs nothing from the row's data.
            setLink(row, "label_name", player.userName, std::bind_front(nameTapped, player.cid));
        },
        {.gap = 4});
    show(view, "label_no_ranking", ranking.n_RankInfo == 0);
    showOwnStanding(view, ranking);
}

void ui::flushBossDamageRank(Node& owner, const wire::GetAttackPirateRankInfoResult& ranking,
    bool withCloseButton, const CardHandlers& handlers) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView("activity/navrelUI_activity_siegeofpirates_ranking.csb");
    if (withCloseButton) standAlone(view);
    ui::showBossRanking(
        view, ranking, [&layer, handlers](int cid) { ui::askForPlayerCard(layer, cid, handlers); });
}
