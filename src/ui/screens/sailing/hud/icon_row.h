// The icons under the HUD's bar: the skills that work at sea, the insurance, the services with their time,
// and the mark of an overloaded bag. Each explains itself when touched.
#pragma once
#include "ui/common/details/skill.h"
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct CheckMailBoxResult;
}

class IconRow : public HudPart {
public:
    explicit IconRow(UISailHUD& hud);

    void showBagOverWeight();

private:
    static const ButtonTable<IconRow> buttons;
    static const ReplyTable<IconRow> replies;
    static const EventTable<IconRow> events;

    // What is left of them, in seconds, by the names that the replies have for it.
    struct Services {
        int64_t drop_rate_increase_ramian_time;
        int service_union_score_left_time;
    } services;

    std::vector<SKILL_DEFINE> m_skillRow;

    Widget* row() const { return ui::find(root(), "panel_1"); }

    void arrange();
    void setSkillLv();
    void showInsurance(const wire::CheckMailBoxResult& mailBox);
    void showServices();
    void updateBySecond();
    void explainSkill(Widget& icon);
    void initAndFlushDropRateView();
    void FlushServiceView();
    void explainOverweight();
};
