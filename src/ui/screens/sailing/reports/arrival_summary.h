// What a voyage has gained and cost, and how the ships have come through it.
#pragma once

namespace wire {
struct ReachCityResult;
}

class UIBasicLayer;

// It is a view of the HUD, which handles its "button_landCity".
void openArrivalSummary(UIBasicLayer& hud, const wire::ReachCityResult& arrival);

// The same, and the captains' gains play over the sea.
void openCountUI(UIBasicLayer& sea, UIBasicLayer& hud, const wire::ReachCityResult& arrival);
