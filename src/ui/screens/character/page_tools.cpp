#include "ui/screens/character/page_tools.h"

#include "data/models/hero.h"
#include "data/models/union.h"
#include "data/static/localization.h"
#include "data/static/records/skills.h"
#include "engine/ui/scroll.h"
#include "ui/common/common.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

void hintAtMore(Widget* view, std::string_view list) {
    auto* entries = ui::find<ScrollView>(view, list);
    if (!entries) return;
    entries->onScroll([view](ScrollView&, ScrollEvent event) {
        if (event == ScrollEvent::bottomReached) ui::setBright(view, "button_more", false);
        if (event == ScrollEvent::topReached) ui::setBright(view, "button_more", true);
    });
}

void explainByLegend(Node& owner, Widget* icon, Legend legend, BubbleSide side) {
    ui::setTag(icon, "", legendTag(legend, side));
    ui::onTap(icon, "", [&owner, icon] { UICommon::openCommonView(owner).flushImageDetail(*icon); });
}

void explainSkill(Node& owner, Widget* icon, const SKILL_DEFINE& skill) {
    ui::onTap(icon, "", [&owner, skill] { UICommon::openCommonView(owner).flushSkillView(skill); });
}

void showSkill(Widget* icon, const SKILL_DEFINE& skill) {
    ui::setIcon(icon, "", getSkillIconPath(skill.id, skill.skillType));
    if (skill.skillType == SkillKind::specialty) return;  // it has no levels
    ui::show(icon, "text_item_skill_lv");
    ui::setTextSizeAndOutline(icon, "text_item_skill_lv", skill.level);
}

SKILL_DEFINE heroSkill(int id, int level) {
    return {id, level, SkillKind::player, hero().icon};
}

std::string wornTitleName() {
    const int worn = UnionData::getInstance().currentTitleId;
    if (worn < 1) return Localization::GetLocalDict("IDS_TITLE_NO");
    const SDTitle* title = SDTitle::GetElementByIntId(worn);
    return title ? Localization::GetLocalDict(title->title_name) : "";
}

std::string perDay(const std::string& amount) {
    return amount + "/" + ui::tip("TIP_DAY");
}
