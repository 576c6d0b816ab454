/*
 * Reckons what unlocking a companion or a treasure map still takes. A companion's status with its
 * table row, or a map's row with the held counts, is first brought into the same three pieces, and
 * the state, the missing amount or the price is worked out from these. Nothing is stored or
 * changed here, so an answer is only as fresh as the data passed in.
 */
#include "ui/screens/handbook/unlock_rules.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/static/records/tavern.h"
#include "wire/companions.h"

namespace handbook {

int protoIdOf(const wire::CompanionsStatus& companion) {
    // 0 stands for a companion that comes without a definition.
    return companion.define ? companion.define->protoId : 0;
}

Pieces piecesOf(const wire::CompanionsStatus& companion) {
    const COMPANION_INFO& row = tables().m_companions[protoIdOf(companion)];
    return {{
        {row.item1, companion.req_item1_num, row.item1_amount, companion.req_item1_price},
        {row.item2, companion.req_item2_num, row.item2_amount, companion.req_item2_price},
        {row.item3, companion.req_item3_num, row.item3_amount, companion.req_item3_price},
    }};
}

COMPANIE_STATUES stateOf(const wire::CompanionsStatus& companion) {
    constexpr int UNLOCKED = 1, ON_TASK = 2;
    // The status from the server goes before any counting, so a companion that is unlocked or on a
    // task stays so whatever is held.
    if (companion.status == ON_TASK) return CS_IN_TASK;
    if (companion.status == UNLOCKED) return CS_UNLOCKED;
    if (protoIdOf(companion) == FREE_COMPANION) return CS_READY;
    const Pieces pieces = piecesOf(companion);
    // Has to be asked before the lack of items, which would also be true with nothing held.
    if (std::ranges::all_of(pieces, [](const Piece& piece) { return piece.held == 0; })) return CS_UNKNOWN;
    const auto isLacking = [](const Piece& piece) { return piece.held < piece.needed; };
    return std::ranges::any_of(pieces, isLacking) ? CS_LACK_ITEMS : CS_READY;
}

// What is held of an item that is not asked for counts too.
bool unlocksWithItems(const wire::CompanionsStatus& companion) {
    if (protoIdOf(companion) == FREE_COMPANION) return true;
    int64_t missing = 0;
    // Needing 5, 5, 0 and holding 5, 4, 1 gives 0 + 1 - 1 = 0 missing, so it unlocks. A surplus of
    // an item that is asked for is cut off and fills no gap.
    for (const Piece& piece : piecesOf(companion))
        missing +=
            int64_t(piece.needed) - (piece.needed > 0 ? std::min(piece.held, piece.needed) : piece.held);
    return stateOf(companion) != CS_UNKNOWN && missing <= 0;
}

int64_t getUnclockNTicket(const Pieces& pieces) {
    int64_t cost = 0;
    for (const Piece& piece : pieces)
        cost += std::max<int64_t>(int64_t(piece.needed) - piece.held, 0) * (piece.price / 100);
    return cost;
}

static int GetCurItemAmountByItemId(const std::map<int, int>& heldById, int itemId) {
    const auto held = heldById.find(itemId);
    // An item not in the stock, or with a negative count, counts as none held.
    return held == heldById.end() ? 0 : std::max(held->second, 0);
}

Pieces getCurTreasureMapPieces(const SDTreasuremaps& map, const std::map<int, int>& heldById) {
    const auto piece = [&](int itemId, int needed) {
        // The price stays 0, as maps have none here.
        return Piece{itemId, GetCurItemAmountByItemId(heldById, itemId), needed};
    };
    return {piece(map.item1, map.item1_amount), piece(map.item2, map.item2_amount),
        piece(map.item3, map.item3_amount)};
}

Collection collectionOf(const Pieces& pieces) {
    int64_t collected = 0, needed = 0;
    for (const Piece& piece : pieces) {
        // Capped for each piece, so that plenty of one cannot stand in for another: needing 2, 2,
        // 2 and holding 6, 0, 0 is 2 of 6, which is some.
        collected += std::min(piece.held, piece.needed);
        needed += piece.needed;
    }
    // Nothing is tested first, so a map that needed no pieces at all would count as nothing, not
    // as all.
    return collected < 1 ? Collection::nothing : collected < needed ? Collection::some : Collection::all;
}

}  // namespace handbook
