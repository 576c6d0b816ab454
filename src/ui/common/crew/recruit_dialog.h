// The two views in which a tavern hires sailors: how many, and what came of it. They send nothing, so the
// city's tavern, the plantation's and the guided one each hire in their own way.
#pragma once
#include <functional>
#include <string>

#include "ui/common/crew/crew_rules.h"

class UIBasicLayer;
class Widget;

namespace ui {

// The question before a round for the sailors. More of them come then, but each needs a berth.
std::string treatQuestion(const wire::GetAvailCrewNumResult& crew);

// A view of the owner, which stays open until it is cancelled or the result takes its place. Null without its
// file. `guests` is the number of sailors that the text speaks of.
Widget* openRecruitDialog(
    UIBasicLayer& owner, const RecruitOffer& offer, int guests, std::function<void(int count)> hire);

struct Recruited {
    int sailors = 0;
    int64_t fee = 0, cost = 0;
    std::string sign = "";     // before the number of sailors
    std::string picture = "";  // beside it, in place of the usual sailor
};

// Closes the dialog. The function runs when the player has read it.
Widget* openRecruitResult(UIBasicLayer& owner, const Recruited& hired, std::function<void()> then);

}  // namespace ui
