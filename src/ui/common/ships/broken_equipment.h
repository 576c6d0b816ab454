// When a piece of equipment counts as worn, and the marks that lead the player to the ships that carry one.
#pragma once
#include <bitset>
#include <span>

namespace wire {
struct OutOfDurableItemDefine;
}

// The screens do not all draw the line at the same value.
struct Durability {
    int left = 0, most = 0;

    bool isDamaged() const { return left < most; }  // "image_broken"; the market takes no order for it

    bool isDownToATenth() const { return left * 10LL <= most; }  // all that the reinforcement page looks at

    bool isBroken() const { return left < 6 || isDownToATenth(); }  // ui::ShownThing::broken

    bool needsRepair() const { return isBroken() || isDamaged(); }  // in the repair window
};

// One mark for each position of the fleet, counted from 0 and kept in the player's settings: something broke
// on that ship, and the player has not looked at it since. Other positions have none.
namespace BrokenMarks {

bool any();
bool isSet(int position);
void clear(int position);

// Takes the `brokenEquips` of a fight, a sea event or a sailing report.
void note(std::span<wire::OutOfDurableItemDefine* const> pieces);

// The marks stay with their ships when the formation changes. Both are ship ids, by position.
void follow(std::span<const int> before, std::span<const int> after);

// For taking that back.
using All = std::bitset<5>;
All all();
void restore(All marked);

}  // namespace BrokenMarks
