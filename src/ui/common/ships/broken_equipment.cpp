/*
 * Keeps a mark for each of five fleet positions in the player's settings, and moves the marks when
 * ships change places. Readings go through isSet and writings through set; both ignore a position
 * outside the range, so callers need not check it first.
 */
#include "ui/common/ships/broken_equipment.h"

#include <algorithm>

#include "data/data_utils.h"
#include "wire/shared.h"

namespace BrokenMarks {

namespace {

constexpr int POSITIONS = All().size();

bool exists(int position) {
    return position >= 0 && position < POSITIONS;
}

// The spelling is that of stored settings.
std::string keyOf(int position) {
    return "ship_postion_equip_broken_" + std::to_string(position + 1);
}

void set(int position, bool marked) {
    if (exists(position)) DataUtils::SetBoolForKey(keyOf(position), marked, Scope::player);
}

}  // namespace

bool isSet(int position) {
    return exists(position) && DataUtils::GetBoolForKey(keyOf(position), false, Scope::player);
}

bool any() {
    for (int position = 0; position < POSITIONS; ++position)
        if (isSet(position)) return true;
    return false;
}

void clear(int position) {
    set(position, false);
}

void note(std::span<wire::OutOfDurableItemDefine* const> pieces) {
    for (const wire::OutOfDurableItemDefine* piece : pieces)
        if (piece->durability >= 1) set(piece->position, true);
}

void follow(std::span<const int> before, std::span<const int> after) {
    // The marks are gathered before any is written, since writing at once could overwrite one that
    // is still to be read. With before {7, 8, 9} and after {9, 7}, position 0 takes the mark of
    // old position 2, and position 1 that of old position 0. A position whose ship is not found in
    // before ends unmarked.
    All moved;
    for (int position = 0; position < POSITIONS && position < std::ssize(after); ++position)
        if (const auto ship = std::ranges::find(before, after[position]); ship != before.end())
            moved[position] = isSet(int(ship - before.begin()));
    restore(moved);
}

All all() {
    All marked;
    for (int position = 0; position < POSITIONS; ++position) marked[position] = isSet(position);
    return marked;
}

void restore(All marked) {
    for (int position = 0; position < POSITIONS; ++position) set(position, marked[position]);
}

}  // namespace BrokenMarks
