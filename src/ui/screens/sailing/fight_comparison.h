// Two fleets side by side before a fight, with the chance of winning it. Several views hold these widgets.
#pragma once
#include <string>

namespace wire {
struct EngageInFightResult;
}

class Widget;

struct Rival {
    int nation = 0;
    std::string name;  // as it was written
};

inline constexpr int HALF_MARK_MORALE = 50;

// The five marks "image_moral_1" and on: a full one for each 1000, and half a one for a rest from `halfFrom`
// on.
void flushMoral(Widget* parent, int morale, int halfFrom = HALF_MARK_MORALE);

// Both titles, both combat panels, "label_win_num" and "image_skeleton".
void showFightComparison(Widget* view, const wire::EngageInFightResult& fight, const Rival& rival,
    int halfFrom = HALF_MARK_MORALE);
