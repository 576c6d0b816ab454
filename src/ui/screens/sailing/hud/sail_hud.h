// The interface over the sea: supplies, crew, days and place, and the buttons of a voyage. The sea makes one
// for each voyage, after the ship, and feeds it through the setters below. Each concern is a small class with
// tables of its own (parts.h); this one passes on what the sea brings, and has what they share. Main thread
// only.
#pragma once
#include <functional>
#include <memory>

#include "core/hold.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct EngageInFightResult;
struct GetSailInfoResult;
}  // namespace wire

struct Entrance;
struct NRSeaEvent;
class UINPCShip;
class UISailManage;

class UISailHUD : public UIBasicLayer {
public:
    static RefPtr<UISailHUD> create(UISailManage& sea);
    explicit UISailHUD(UISailManage& sea);
    ~UISailHUD() override;

    // How the voyage stands.
    void voyageResumed(const wire::GetSailInfoResult& voyage);  // after all the setters
    void setShipPositon(Point position);
    void setStocks(int crew, int supplies);
    void showStocks();
    void setBag(int load, int room);
    void setSailingDay(int day);  // in every frame
    void showLootButton(bool shown);

    // The player's taps on the sea and on its markers.
    void closeExplorePanel();
    void openIsStopSalvage();
    void abandonExploration();             // also the expedition to which it, or a mark on the map, has led
    void askForPlayer(int cid, Hold sea);  // his card, which keeps the hold
    void askToLand(int cityId);
    void openAttactPirate(int npcId);
    void onSeaEvent_npc(UINPCShip& marker);
    void onSeaEvent_float(Widget& marker);  // its tag is the event's id
    Widget* getPaneltreasure() const;       // the template of a mark on the map, with "image_1" and "image_2"
    void openNote(const Entrance& entrance);

    void takeUpOpenFight();
    void showSeaEvent(const NRSeaEvent& event);
    void findNewCity(int cityId, Point onScreen);

    // An event, a fight, a discovery, a robbery or a landing. It holds the sea, and no other one begins until
    // all its holds are gone: a request keeps one until its reply, and a panel until it closes (HudPart). All
    // else that lies over the sea keeps a hold of the voyage only.
    Hold encounter() { return m_encounter.hold(); }

    bool isBusy() const { return m_encounter.isHeld(); }

    void sailOnAfterResult();    // unless that has cost the last sailor
    void addLayerForSeaEvent();  // takes the touches of all that is open now, until the encounter ends
    void removeLayerForSeaEvent();

    // Both are true when the player has been told or asked something instead of what he wanted.
    bool objectsToExploring();
    bool objectsToAutoTrade();

    void openFightEvent(const wire::EngageInFightResult& fight);  // leaves for the battle

    bool init() override;
    void onExit() override;
    void update(double frameTime) override;
    void onServerEvent(const Reply& reply) override;

private:
    friend class HudPart;
    struct Parts;
    static const EventTable<UISailHUD> events;

    UISailManage& m_sailScene;
    std::unique_ptr<Parts> m_parts;
    WeakPtr<Node> m_seaEventBlockLayer, m_savedRootRefNode;
    Hold m_sea;  // for the encounter
    Holdable m_encounter{
        [this](bool isHeld) { encounterChanged(isHeld); }};  // the last member: it ends first

    void encounterChanged(bool isOn);
    void dropAllThatWaits();
    void SetRefNode();
    void UnSetRefNode();
};
