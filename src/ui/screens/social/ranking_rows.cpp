/*
 * Fills the widgets of a leaderboard row and of the panel for the player's own place, and finds
 * the board that belongs to a kind. Both fillers hand over to the same two helpers, one for the
 * score and one for the reward. Each helper sets what is visible before it writes any text, so a
 * widget filled again for another board or place shows nothing of the former one. Rewards are
 * looked up by the board's reward table together with the place.
 */
#include "ui/screens/social/ranking_rows.h"

#include <algorithm>

#include "data/models/hero.h"
#include "data/static/records/activities.h"
#include "ui/common/players/rank_medal.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

// The boards with id 1 to 3 count silver.
void showRankScore(Widget* view, int boardId, int64_t score) {
    constexpr int PROFIT = 3, VICTORIES = 4;
    // Board 3 shows the silver amount together with label_lirun, board 4 the victories alone. Any
    // other id, 0 among them, hides all of these widgets.
    ui::show(view, {"image_silver", "label_silver_num"}, boardId >= 1 && boardId <= PROFIT);
    ui::show(view, "label_lirun", boardId == PROFIT);
    ui::show(view, {"label_victories", "label_victories_num"}, boardId == VICTORIES);

    ui::setPhrase(view, "label_lirun", "IDS_RANKING_ACCORD_1");
    ui::setMoney(view, "label_silver_num", score);

    ui::setPhrase(view, "label_victories", "IDS_RANKING_ACCORD_2");
    ui::setNumber(view, "label_victories_num", score);
    ui::placeAfter(view, "label_victories_num", "label_victories");
}

// One currency, or else an item. A place without a row earns nothing.
void showRankReward(Widget* view, const SDRankingReward* reward) {
    // The first amount that is not 0 wins, in this order. With golds 0, coins 500 and sailorcoins
    // 20 the row shows 500 and the silver picture. If all three are 0, the reward is an item.
    const int amount = !reward         ? 0
                       : reward->golds ? reward->golds
                       : reward->coins ? reward->coins
                                       : reward->sailorcoins;
    ui::show(view, "label_reward", reward);
    ui::show(view, {"image_silver_0", "label_reward_num"}, amount != 0);
    ui::show(view, "button_items_goods_bg", reward && amount == 0);
    if (!reward) return;
    ui::setPhrase(view, "label_reward", "IDS_REWARD");
    if (amount == 0) {
        constexpr ui::ThingCell PRIZE = {
            .icon = "image_goods", .frame = "image_goods_bg", .iconSize = IMAGE_ICON_BIG};
        ui::setThing(view, PRIZE, {ThingKind(reward->item_type), reward->item_id});
        return ui::setTextSizeAndOutline(view, "text_item_num", reward->item_amount);
    }
    const CurrencyItem coin = reward->golds ? CurrencyItem::premiumPicture : CurrencyItem::sailorCoins;
    const bool isSilver = !reward->golds && reward->coins;
    ui::setIcon(view, "image_silver_0",
        isSilver ? ui::scenePath("login_ui/common/silver.png") : getItemIconPath(int(coin), IMAGE_ICON_BIG));
    ui::setMoney(view, "label_reward_num", amount);
}

}  // namespace

std::map<int, int> GetRankOrderByLevel() {
    std::map<int, int> order;
    // emplace keeps the entry that is already there, so of two enabled boards with the same
    // priority the one met first stays.
    for (const SDRanking& board : SDRanking::GetIntTable())
        if (board.enable == 1) order.emplace(board.priority, board.id);
    return order;
}

const SDRanking& boardOfKind(int kind) {
    // The kind 103 becomes 3, while 100 itself is left as it is. A kind that no enabled board has
    // makes the map yield 0, and the row of id 0 is looked up.
    return SDRanking::row(GetRankOrderByLevel()[kind > LAST_PERIOD ? kind - LAST_PERIOD : kind]);
}

void showRankRow(Widget* row, const SDRanking& board, const RankPlayerDetail& player, int place) {
    constexpr Colour ON_A_MEDAL = {255, 255, 255};
    if (ui::showRank(row, place)) ui::setColour(row, "label_rank", ON_A_MEDAL);
    ui::setFlag(row, "image_country", player.nation);
    ui::setOneLine(row, "label_name", player.name);
    ui::setLevel(row, "label_lv", player.level);
    showRankScore(row, board.id, player.score);
    showRankReward(row, SDRankingReward::GetCompositeElement(board.reward_table, place));
}

void InitMyRankInfo(Widget* panel, const SDRanking& board, std::span<const RankPlayerDetail> players) {
    // The place is the position in the list, so the list must begin with the first place and leave
    // none out. Found at index 4, the player is fifth. If he is not found, place is one past the
    // last and must not be used.
    const auto own = std::ranges::find(players, hero().cid, &RankPlayerDetail::cid);
    const bool isListed = own != players.end();
    const int place = int(own - players.begin()) + 1;
    isListed ? ui::setNumber(panel, "label_you_rank_num", place)
             : ui::setPhrase(panel, "label_you_rank_num", "TIP_RANKING_TIPS_1");
    ui::placeAfter(panel, "label_you_rank_num", "label_you_rank");
    showRankScore(panel, isListed ? board.id : 0, isListed ? own->score : 0);
    showRankReward(
        panel, isListed ? SDRankingReward::GetCompositeElement(board.reward_table, place) : nullptr);
}
