// One reward of a list, as the template "reward_row" lays it out: its things, and either how far off it is,
// its button or its tick.
#pragma once
#include <functional>
#include <string_view>

#include "ui/screens/rewards/reward_rules.h"

class Widget;

using ExplainThing = std::function<void(const ThingAmount&)>;

Widget* rewardSlot(Widget* row, size_t place);  // from 0

// With a function, a tap on a slot hands it that slot's thing.
void showRewardThings(Widget* row, const std::vector<ThingAmount>& things, const ExplainThing& explain = {});
void showRewardState(Widget* row, std::string_view takeButton, RewardState state);
