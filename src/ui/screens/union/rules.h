// What the unions' windows show and allow, without a widget. Nothing here is to be kept: the model's lists
// and standings change with every reply.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "data/models/union.h"
#include "data/static/records/skills.h"
#include "data/static/records/unions.h"

namespace unions {

TITLE_TYPE kindOf(const std::string& parameter);  // of a window: "0" is the battle union
int typeOf(TITLE_TYPE kind);                      // as requests and tables number them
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

// The shop.

inline constexpr int ALL_ROWS = -1, WITHIN_REACH = 0;  // any other filter is a title's id

std::vector<UnionItem> ArrangeDataItemsByTitleId(TITLE_TYPE kind, int filter);
bool Greatermark(const UnionItem& first, const UnionItem& second);  // by kind, level and rarity
UnionItem GetItemDetail(int rowId);                                 // an empty row for an unknown id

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

void buy(int rowId, int count);  // the limit falls before the server answers

// The exchange: so many of a thing that the player has.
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
