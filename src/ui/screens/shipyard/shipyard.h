// The city's shipyard. The chief offers its three main pages: repairs, the fleet, and the workshop. This
// class makes the pages and moves between them; each page does its own work.
//
// A move has three steps. The page on show saves what the player has changed, the next page's data is asked
// for, and its arrival changes the views. Until then the old page stays, and after a refusal for good.
// The scene owns it. Main thread only.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/screens/shipyard/fleet/fleet.h"
#include "ui/screens/shipyard/gear/equip.h"
#include "ui/screens/shipyard/pages.h"
#include "ui/screens/shipyard/reinforcement/reinforcement_page.h"
#include "ui/screens/shipyard/repair/repair_page.h"
#include "ui/screens/shipyard/workshop/build_queue.h"

namespace wire {
struct GetBuildingEquipmentResult;
struct GetBuildingShipsResult;
struct GetFleetAndDockShipsResult;
struct GetReinforceEquipListResult;
struct GetReinforceShipListResult;
}  // namespace wire

class UIShipyard : public UIBasicLayer {
public:
    static RefPtr<UIShipyard> createDock();

    explicit UIShipyard(bool comesForRepairs = false) : m_comesForRepairs(comesForRepairs) {}

    bool init() override;
    void onEnter() override;
    void notifyCompleted(JobIndex ended) override;
    void showHost(bool shown, double delay) override;

private:
    using Page = shipyard::Page;

    static const ButtonTable<UIShipyard> buttons;
    static const ReplyTable<UIShipyard> replies;
    static const EventTable<UIShipyard> events;

    const bool m_comesForRepairs;  // the player, whom the chief needs not ask
    Page m_nextPage = Page::none;  // the one that the player chose last
    Page m_currentPage = Page::none;
    bool m_isLeaving = false;  // the back button waits for the saves
    RefPtr<UIShipyardFleet> m_fleetPanel;
    RefPtr<UIShipyardEquip> m_equipPanel;
    shipyard::RepairPage repairPage{*this};
    shipyard::BuildQueue buildQueue{*this};
    shipyard::ReinforcementPage reinforcement{*this};

    void initStaticData(Page first);
    void greeted(Page chosen);
    void proficienciesCame();
    void leave();
    void leaveAfterSaves(bool staysIfTheyFailed);

    void chooseMainPage(Page first);
    void choose(Page page);
    void getNextViewInfo();
    void askAgain();
    void openGear(UIShipyardEquip::Side side);
    void openUpgradeWindow();
    HostedPage* hostedPageOnShow() const;

    template <class List>
    static ReplyRow<UIShipyard> onList(void (UIShipyard::*came)(const List&), const char* refusal);
    void shipsCame(const wire::GetFleetAndDockShipsResult& ships);
    void shipQueueCame(const wire::GetBuildingShipsResult& queue);
    void equipmentQueueCame(const wire::GetBuildingEquipmentResult& queue);
    void reinforceableShipsCame(const wire::GetReinforceShipListResult& list);
    void reinforceableEquipmentCame(const wire::GetReinforceEquipListResult& list);
    void stayOnPage();

    bool arriveAt(Page page);  // true when it is on show now
    void changeTo(Page page);
    void hideCurrentPage(Page next);
    void changeMainButtonState();
    void changeMinorButtonState();
    void dismissChief();
};
