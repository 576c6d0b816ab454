// How far a newcomer has come, and the make-believe money that the guided screens show and spend.
#pragma once
#include <cstdint>

#include "data/tutorial_stage.h"

class Widget;

namespace tutorial {

// The lesson that has just ended. The guided city goes on from there; a login forgets it.
enum class Mark { none = -1, start, shipyard, tavern, purchaseOrVoyage, palace, sale };

Mark mark();
void setMark(Mark reached);

// What the server is told (request::setMainTaskStatus).
inline constexpr int SHIP_NAMED = 1, FIRST_TRIP_LANDED = 2, SKILLS_SHOWN = 9;

// The purse is make-believe; experience and fame are the hero's own.
Amounts amounts();
void setAmounts(const Amounts& now);
void setPurse(int64_t silver, int64_t gold);
void earn(const Amounts& gain);
void spend(int64_t silver);  // nothing checks that it suffices

void showPurse(Widget* view);  // in its "label_silver_num" and "label_gold_num"

}  // namespace tutorial
