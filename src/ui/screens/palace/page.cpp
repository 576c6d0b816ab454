/*
 * Holds what the pages have in common: help texts, the friend values and the skill icon.
 */
#include "ui/screens/palace/page.h"

#include "net/requests/city.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/notices/help.h"
#include "ui/framework/thing_cells.h"
#include "wire/city.h"

namespace palace {

Visit::Visit(UIBasicLayer& screen)
    : screen(screen), m_palaceInfo(wire::copy(wire::fresh<wire::GetPalaceInfoResult>())) {}

void Page::showHelp(const char* title, const char* text) {
    ui::flushInfoBtnView(screen, title, text);
}

void Page::needFriendValues() {
    constexpr int OF_THE_CITY = 1;
    // Values that are held serve for the rest of the visit. Otherwise friendsTold runs only when
    // the reply has come.
    if (visit.m_friendValue)
        friendsTold();
    else
        request::getFriendValue(OF_THE_CITY, &screen);
}

void Page::showSkill(Widget* view, int skillId, int level) {
    Widget* icon = ui::find(view, "image_skill_bg_1");
    // Level 0 hides the icon.
    ui::show(icon, "", level != 0);
    ui::showSkill(icon, heroSkill(skillId, level));
    ui::explainSkill(screen, icon, heroSkill(skillId, level));
}

}  // namespace palace
