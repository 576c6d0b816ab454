// The view in which one slot is changed, for the hero and for companions: the worn piece, a grid of those
// that could take its place, and how the picked one compares. Its owner opens and closes it.
#pragma once
#include <vector>

#include "ui/framework/widgets.h"
#include "ui/screens/character/equipment/rules.h"

inline constexpr const char* EQUIP_CHANGE_VIEW = "player/navrelUI_player_charactorequip_change.csb";

struct EquipChange {
    const EquipSlot& slot;
    int wornItemId = 0;
    std::vector<EquipableItemData> candidates;
    bool describesPick = false;  // in words, in place of the comparison
    bool noForgetsPick = false;  // after a no to taking off, OK only closes the view

    std::function<void(int candidate)> putOn;  // with its place among them
    std::function<void()> takeOff;             // once the player has confirmed it
    std::function<void()> cancel;
};

void showEquipChange(Node& owner, Widget* view, EquipChange change);
