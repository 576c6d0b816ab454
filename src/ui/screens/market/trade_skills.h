// The skills that bear on a trade, as its dialog shows them: the hero's first, then the captains'.
#pragma once
#include <vector>

#include "ui/common/details/skill.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetOrderListResult;
struct GetPriceDataResult;
}  // namespace wire

namespace market {

using Skills = std::vector<SKILL_DEFINE>;

Skills taxSkills(const wire::GetPriceDataResult& prices);
Skills taxSkills(const wire::GetOrderListResult& orders);
Skills skillsForBuyingGoods(const wire::GetPriceDataResult& prices);
Skills skillsForPopularGoods(const wire::GetPriceDataResult& prices);

// From the view's "image_skill_bg" to the left. Each explains itself when touched.
void showSkills(UIBasicLayer& screen, Widget* view, const Skills& skills);

}  // namespace market
