// What a fight has brought, on two pages: the gains, and then the fleet, with the notices of new levels
// between them. The battle and the sea's automatic fight both show them:
//
//     FightResultPages::open(*this, result, ui::fleetAfter(result), [this] { sailOn(); });
//
// They give the hero his new levels and purse, and open the window of the battle score when there is one.
#pragma once
#include <functional>
#include <vector>

#include "net/proto/message.h"
#include "ui/common/fight/fleet_page.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct EndFightResult;
}

class FightResultPages : public UIBasicLayer {
public:
    using Done = std::function<void()>;

    // The result is copied. `done` runs when the second page has closed.
    static void open(
        Node& owner, const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done);
    // The tutorial's fight has gains of its own, and a hand points at each button.
    static void openForNovice(
        Node& owner, const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done);

    FightResultPages(const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done);

private:
    static const ButtonTable<FightResultPages> buttons;
    static const EventTable<FightResultPages> events;

    const wire::Owned<wire::EndFightResult> result;
    const std::vector<ShipAfterFight> fleet;
    const Done done;
    bool m_bLevelUp = false, m_bFameLevelUp = false, m_bFameLevelDown = false;

    Widget* openFirstPage(const char* file, int lastFrame);
    void flushBattleResult1();
    void flushRobBattleResult();
    void flushBattleResult1Novice();
    void showCoins(Widget* page);
    void showWornEquipment();
    void takeLevels();
    void pointAt(Widget* button, double delay);

    void leaveFirstPage();
    void runActionPlayerUp();
    void showFameNoticeAndFleet();
    void runActionPreUp(Done closed);
    void runActionPreDown(Done closed);
    void flushBattleResult2();
    void finish();

    void showShipInfo(Widget& cell);
    void showItemInfo(Widget& cell);
    void showPlunderSkill(Widget& badge);
    void openTradeOrBattleView();
};
