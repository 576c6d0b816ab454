/*
 * Decides what a union's windows may show and offer: the way to the next title, the order and
 * price of shop rows, and the sizing of exchange sales. Wire rows become UnionItem first, and the
 * rest works on those together with the player's current standing, money and city. BuyBack is used
 * in steps: build it, query the ids from idsByKind, hand each answer to count, then read rows.
 */
#include "ui/screens/union/rules.h"

#include <algorithm>
#include <tuple>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/static/catalogue/pictures.h"
#include "ui/framework/widgets.h"
#include "wire/union.h"

namespace unions {

namespace {

// Titles are given in the capital of the hero's nation.
bool isInMainCity() {
    constexpr int ROYAL_PALACE = 1;
    const int city = hero().lastCityId;
    return city == hero().bornCityId && tables().m_cities[city].palace_type == ROYAL_PALACE;
}

// A player without a title starts at the lowest id of the kind; 0 means that no title follows.
int titleAfter(TITLE_TYPE kind, int top) {
    if (top >= 1) return std::max(SDTitle::row(top).next_title_id, 0);
    const std::vector<int> all = GetAllTitleByType(kind);
    return all.empty() ? 0 : all.front();
}

UnionItem unionItem(const wire::UnionShopItem& item) {
    return {
        .id = item.id,
        .titleType = item.type,
        .needTitleid = item.need_title_id,
        .itemType = ThingKind(item.item_type),
        .itemId = item.item_id,
        .coin = item.coin,
        .gold = item.gold,
        .sailorCoin = item.sailor_coin,
        .itemAmount = item.item_amount,
        .purchasedAmount = item.purchased_amount,
        .unlocked = item.unlocked != 0,
    };
}

}  // namespace

int typeOf(TITLE_TYPE kind) {
    return int(kind) + 1;
}

const SDUnion& rowOf(TITLE_TYPE kind) {
    return SDUnion::row(typeOf(kind));
}

PlayerUnionDetail standingIn(TITLE_TYPE kind) {
    return UnionData::getInstance().detail(kind);
}

std::vector<int> GetAllTitleByType(TITLE_TYPE kind) {
    std::vector<int> ids;
    for (const SDTitle& title : SDTitle::GetIntTable())
        if (title.title_type == typeOf(kind)) ids.push_back(title.id);
    std::ranges::sort(ids);
    return ids;
}

std::string titleName(int titleId) {
    return ui::phrase(SDTitle::row(titleId).title_name);
}

std::string topTitleName(TITLE_TYPE kind) {
    if (const int top = standingIn(kind).topHadTitle; top >= 1) return titleName(top);
    return ui::phrase(kind == TITLE_TYPE::trade ? "IDS_UNION_NO_TRADE_TITLE" : "IDS_UNION_NO_BATTLE_TITLE");
}

int pointsFor(TITLE_TYPE kind, int titleId) {
    const SDTitle& title = SDTitle::row(titleId);
    return kind == TITLE_TYPE::trade ? title.need_trade_points : title.need_battle_points;
}

Ascent ascentIn(TITLE_TYPE kind) {
    const PlayerUnionDetail standing = standingIn(kind);
    const int points = standing.titlePoint, next = titleAfter(kind, standing.topHadTitle);
    if (next == 0) return {0, points, pointsFor(kind, standing.topHadTitle), 100, Block::noFurtherTitle};

    const int needed = pointsFor(kind, next);
    // 450 points of 600 give 75; 700 would give 116 and is clamped to 100. The product is widened
    // against overflow, and a need of 0 must not reach the division.
    const int percent = needed > 0 ? int(std::clamp<int64_t>(int64_t(points) * 100 / needed, 0, 100)) : 0;
    // Points are checked before the city, so Block::city means that only the place is wrong.
    const Block block = points < needed ? Block::points : isInMainCity() ? Block::none : Block::city;
    return {next, points, needed, percent, block};
}

std::vector<UnionItem> offersIn(const wire::GetUnionShopListResult& list) {
    return collect(list.items, list.n_items, unionItem);
}

// Takes the rows by value, so the caller's full list survives the filter. Title ids are compared
// as ranks: within reach means an id no higher than the one held.
std::vector<UnionItem> ArrangeDataItemsByTitleId(std::vector<UnionItem> rows, TITLE_TYPE kind, int filter) {
    const int top = standingIn(kind).topHadTitle;
    std::erase_if(rows, [&](const UnionItem& row) {
        if (filter == WITHIN_REACH) return row.titleType != typeOf(kind) || row.needTitleid > top;
        return filter != ALL_ROWS && row.needTitleid != filter;
    });
    // Stable, so rows with equal keys keep the order they came in.
    std::ranges::stable_sort(rows, Greatermark);
    return rows;
}

// What the table of items lacks goes last.
bool Greatermark(const UnionItem& first, const UnionItem& second) {
    // false sorts before true, which puts rows without an item last; the other keys ascend. The
    // comparison must stay strict for the sort to work.
    const auto keyOf = [](const UnionItem& row) {
        const ITEM_RES& item = tables().m_items[row.itemId];
        return std::tuple(item.id == 0, row.itemType, item.required_lv, item.rarity);
    };
    return keyOf(first) < keyOf(second);
}

// The first positive amount wins, in the order coin, gold, sailorCoin. A returned price is
// therefore above 0, which lets mostToBuy divide by it.
std::optional<Price> priceOf(const UnionItem& row) {
    if (row.coin > 0) return Price{row.coin, ICON_SILVER, hero().coins()};
    if (row.gold > 0) return Price{row.gold, ICON_PREMIUM, hero().golds()};
    if (row.sailorCoin > 0)
        return Price{row.sailorCoin, "login_ui/activity_720/ic_sailor.png", hero().sailorCoins()};
    return std::nullopt;
}

bool isLimited(const UnionItem& row) {
    constexpr int NO_LIMIT = 99999;
    return row.itemAmount < NO_LIMIT;
}

int64_t remainingOf(const UnionItem& row) {
    return int64_t(row.itemAmount) - row.purchasedAmount;
}

bool isSoldOut(const UnionItem& row) {
    return isLimited(row) && remainingOf(row) <= 0;
}

// A balance of 1000 at 30 each affords 33; with 5 of 20 already bought, 15 are left and 15 is the
// answer. A limit already exceeded gives 0.
int mostToBuy(const UnionItem& row) {
    constexpr int64_t MOST_AT_ONCE = 99;
    const std::optional<Price> price = priceOf(row);
    const int64_t affordable = price ? price->balance / price->amount : 0;
    const int64_t most = isLimited(row) ? std::min(affordable, remainingOf(row)) : affordable;
    return int(std::clamp<int64_t>(most, 0, MOST_AT_ONCE));
}

// Split by the title needed; the row's own unlocked flag is not consulted.
BuyBack::BuyBack(const wire::GetUnionBuyBackListResult& list, int topTitle) {
    for (const UnionItem& row : collect(list.items, list.n_items, unionItem))
        (row.needTitleid > topTitle ? locked : unlocked).push_back(row);
}

std::map<ThingKind, std::vector<int>> BuyBack::idsByKind() const {
    std::map<ThingKind, std::vector<int>> ids;
    for (const UnionItem& row : unlocked) ids[row.itemType].push_back(row.itemId);
    return ids;
}

void BuyBack::count(ThingKind kind, const std::vector<ItemIdAndCount>& held) {
    stock[kind] = held;
}

std::vector<UnionItem> BuyBack::rows() const {
    std::vector<UnionItem> rows;
    // The loop copies each row, so the number held goes into the result and not into the stored
    // row.
    for (UnionItem row : unlocked) {
        if (!stock.contains(row.itemType)) continue;
        const auto& things = stock.at(row.itemType);
        const auto held = std::ranges::find(things, row.itemId, &ItemIdAndCount::itemId);
        if (held == things.end()) continue;
        row.itemAcount = held->count;
        rows.push_back(row);
    }
    // Things the player holds come first, then the order is by title and item id. The locked rows
    // follow unsorted, with no count.
    std::ranges::stable_sort(rows, {},
        [](const UnionItem& row) { return std::tuple(row.itemAcount <= 0, row.needTitleid, row.itemId); });
    rows.insert(rows.end(), locked.begin(), locked.end());
    return rows;
}

// Rounds down, as setPercent does: 3 of 7 is 42 percent, and setPercent(42) gives 2. With none
// held it reads 100.
int Sale::percent() const {
    return item.itemAcount > 0 ? int(int64_t(count) * 100 / item.itemAcount) : 100;
}

void Sale::setPercent(int percent) {
    count = int(int64_t(std::clamp(percent, 0, 100)) * std::max(item.itemAcount, 0) / 100);
}

}  // namespace unions
