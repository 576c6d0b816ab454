// The player's own fleet at sea, followed by the ships that he has captured, and the details of each. A ship
// that is steered stands still meanwhile.
#pragma once
#include "ui/common/details/skill.h"
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct CaptainDefine;
struct GetFleetAndDockShipsResult;
}  // namespace wire

class FleetView : public HudPart {
public:
    explicit FleetView(UISailHUD& hud);

private:
    struct Berth;
    static const ButtonTable<FleetView> buttons;
    static const ReplyTable<FleetView> replies;

    wire::Owned<wire::GetFleetAndDockShipsResult> m_fleetResult;

    Berth berthAt(int index) const;
    const wire::CaptainDefine* getCaptainDefine(int id) const;

    void ask();
    void refused(int code);
    void flushPanelFleetInfo(const wire::GetFleetAndDockShipsResult& fleet);
    void showCaptureSkill(Widget* view, int level);
    void initFleetShipInfo(Widget* button, int index);
    void initShipDetails(int index);
    void showCaptain(Widget* view, const Berth& berth);
    void showSkills(Widget* panel, const wire::CaptainDefine& captain);
    void explainOnTouch(Widget* icon, const SKILL_DEFINE& skill, Sound sound = Sound::click);
};
