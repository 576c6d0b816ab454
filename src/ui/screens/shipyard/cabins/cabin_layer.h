// The cabins of the flagship, over the whole screen: they are unlocked for silver and manned with companions
// and captains. Every choice goes to the server at once, and the map is drawn anew from its answer. A child
// of the page that opened it, until its back button. Main thread only.
#pragma once
#include "engine/input/touch.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/shipyard/cabins/cabin_plan.h"

namespace wire {
struct GetCompaniesResult;
struct GetShipCompanionsResult;
}  // namespace wire

class UIShipyardFleetCabin : public UIBasicLayer {
public:
    // Does nothing while they are open. `sid` is the flagship's class.
    static void createFleetCabin(Node& page, int sid, std::function<void()> left = nullptr);

    UIShipyardFleetCabin(int sid, std::function<void()> left);
    void onEnter() override;

private:
    static const ButtonTable<UIShipyardFleetCabin> buttons;
    static const ReplyTable<UIShipyardFleetCabin> replies;

    CabinPlan m_plan;
    const std::function<void()> m_left;
    int m_selectedCabin = 0;
    std::map<int, Point> m_fingers;  // those that are down
    float m_dPinchStartDistance = 0, m_scaleAtPinchStart = 1;

    Widget* map() const;
    void takeCabins(const wire::GetShipCompanionsResult& reply);
    void cabinsRefused();
    void openMap();
    void select(int cabinNo);
    void pinch(TouchPhase phase, std::span<const Touch> touches);
    void showHelp();
    void showRoomHelp();
    void leave();

    void askToUnlock();
    void unlocked();
    void notUnlocked();

    void askForOfficers();
    void openChooser(const wire::GetCompaniesResult& reply);
    void closeChooser();
    void seated();
};
