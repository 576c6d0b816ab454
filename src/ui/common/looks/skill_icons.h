// A skill on an icon: its picture, and its level in the icon's "text_item_skill_lv".
#pragma once
#include "ui/common/details/skill.h"

class Node;
class Widget;

SKILL_DEFINE heroSkill(int id, int level);

namespace ui {

void showSkill(Widget* icon, const SKILL_DEFINE& skill);                  // a specialty has no level
void explainSkill(Node& owner, Widget* icon, const SKILL_DEFINE& skill);  // a tap opens the owner's pop-up

}  // namespace ui
