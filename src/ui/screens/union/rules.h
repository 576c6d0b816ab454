// What the unions' windows show and allow, without a widget. A standing is not to be kept: it changes with
// many replies.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/models/item_count.h"
#include "data/models/union.h"
#include "data/static/records/skills.h"
#include "data/static/records/unions.h"

namespace wire {
struct GetUnionBuyBackListResult;
struct GetUnionShopListResult;
}  // namespace wire

namespace unions {

int typeOf(TITLE_TYPE kind);  // as requests and tables number them
const SDUnion& rowOf(TITLE_TYPE kind);
PlayerUnionDetail standingIn(TITLE_TYPE kind);

// Titles.

std::vector<int> GetAllTitleByType(TITLE_TYPE kind);  // the lowest first
std::string titleName(int titleId);
std::string topTitleName(TITLE_TYPE kind);  // or the words for having none
int pointsFor(TITLE_TYPE kind, int titleId);

enum class Block { none, noFurtherTitle, points, city };

// The way to the next title.
struct Ascent {
    int nextTitle = 0;  // 0 at the top
    int points = 0;
    int needed = 0;  // at the top, for the title that is held
    int percent = 0;
    Block block = Block::none;
};

Ascent ascentIn(TITLE_TYPE kind);

// A row of the shop or of the exchange.
struct UnionItem {
    int id = 0;
    int titleType = 0;  // 1 battle, 2 trade
    int needTitleid = 0;
    ThingKind itemType = ThingKind::item;
    int itemId = 0;
    int coin = 0, gold = 0, sailorCoin = 0;
    int itemAmount = 0, purchasedAmount = 0;
    bool unlocked = false;
    int itemAcount = 0;  // in the exchange: how many the player has
};

// The shop.

std::vector<UnionItem> offersIn(const wire::GetUnionShopListResult& list);

inline constexpr int ALL_ROWS = -1, WITHIN_REACH = 0;  // any other filter is a title's id

std::vector<UnionItem> ArrangeDataItemsByTitleId(std::vector<UnionItem> rows, TITLE_TYPE kind, int filter);
bool Greatermark(const UnionItem& first, const UnionItem& second);  // by kind, level and rarity

struct Price {
    int amount;
    const char* icon;
    int64_t balance;  // of the player, in that currency
};

std::optional<Price> priceOf(const UnionItem& row);
bool isLimited(const UnionItem& row);
bool isSoldOut(const UnionItem& row);
int64_t remainingOf(const UnionItem& row);  // of a limited one
int mostToBuy(const UnionItem& row);        // at once, by its limit and the player's money

// The exchange: what the union takes back, and how much of it the player has.
class BuyBack {
public:
    explicit BuyBack(const wire::GetUnionBuyBackListResult& list, int topTitle);

    // Of the unlocked rows. An item query asks for one kind of thing.
    std::map<ThingKind, std::vector<int>> idsByKind() const;
    void count(ThingKind kind, const std::vector<ItemIdAndCount>& held);

    // What can be sold, what the player lacks, what is locked. A row that no answer has named is left out.
    std::vector<UnionItem> rows() const;

private:
    std::vector<UnionItem> unlocked, locked;
    std::map<ThingKind, std::vector<ItemIdAndCount>> stock;
};

// So many of a thing that the player has.
struct Sale {
    UnionItem item;
    int count = 0;

    Sale() = default;

    explicit Sale(const UnionItem& item) : item(item), count(item.itemAcount > 0) {}

    int percent() const;
    void setPercent(int percent);

    int64_t total() const { return int64_t(count) * item.sailorCoin; }
};

}  // namespace unions
