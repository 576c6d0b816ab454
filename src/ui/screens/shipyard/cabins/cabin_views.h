// The three views of the cabins, drawn from the plan: the map, the panel about one cabin, and the chooser.
#pragma once
#include "ui/screens/shipyard/cabins/cabin_plan.h"

// Cabin 0 is no selection.
void shipCabinView(Widget* map, const CabinPlan& plan, int selected);
void companionDetails(Node& layer, Widget* view, const CabinPlan& plan, int selected);

// `seat` gets an officer of id 0 for emptying the cabin. The plan must outlive the view.
void configCompanion(Node& layer, Widget* view, const CabinPlan& plan, int cabinNo,
    std::vector<Officer> candidates, const std::function<void(const Officer&)>& seat);
