// Who has dealt a pirate boss the most damage, and where the hero stands.
#include "net/proto/wire.h"
#include "ui/common/common.h"
#include "ui/common/players/rank_medal.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr float GAP = 10;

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
    ui::setText(band, "", "(" + ui::LvFormat(from) + " -- " + ui::LvFormat(to) + ")");
    caption->setX((title->size().width - band->size().width - GAP) / 2);
    ui::placeAfter(title, band->name(), caption->name(), GAP);
}

void showOwnStanding(Widget* view, const wire::GetAttackPirateRankInfoResult& ranking) {
    ui::setPortrait(view, "image_head_16", ranking.headIcon);
    ui::setText(view, "label_you_rank_num", ranking.myRank ? std::to_string(ranking.myRank) : "N/A");
    ui::placeAfter(view, "label_you_rank_num", "label_you_rank", GAP);
    ui::setNumber(view, "label_you_total_invest_num", ranking.myDamage);
    ui::placeAfter(view, "label_you_total_invest_num", "label_you_total_invest", GAP);
}

}  // namespace

void UICommon::flushBossDamageRank(
    const wire::GetAttackPirateRankInfoResult& ranking, bool withCloseButton, const CardHandlers& handlers) {
    Widget* view = showView("activity/navrelUI_activity_siegeofpirates_ranking.csb");
    if (withCloseButton) standAlone(view);
    showLevelBand(ui::find(view, "panel_title"), ranking.levelStart, ranking.levelEnd);
    int rank = 0;
    ui::fillList(view, "listview_ranking", "panel_list", wire::list(ranking.RankInfo, ranking.n_RankInfo),
        [&](Widget* row, const wire::AttackPirateDataInfo& player) {
            ui::showRank(row, ++rank);
            ui::setFlag(row, "image_country", player.nation);
            textEvent(ui::find(row, "label_name"), player.userName, player.cid, handlers);
            ui::setLevel(row, "label_lv", player.level);
            ui::setNumber(row, "label_silver_num", player.hurt);
        });
    ui::addListViewBar(view, "listview_ranking");
    ui::show(view, "label_no_ranking", ranking.n_RankInfo == 0);
    showOwnStanding(view, ranking);
}
