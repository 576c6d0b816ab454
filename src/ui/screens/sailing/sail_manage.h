// The sea: the screen from leaving a city to reaching the next. It asks the server for the voyage, and with
// the answer builds the world, the player's ship and the HUD over them. From then on it keeps the voyage in
// step with the server's reports, and holds it whenever something lies over the sea. All that is seen on the
// map has a small class of its own under markers/. Its scene owns it. Main thread only.
#pragma once
#include <memory>

#include "game/sea/voyage.h"
#include "ui/framework/tables.h"
#include "ui/screens/sailing/voyage_screen.h"

namespace wire {
struct EndFightResult;
struct GetNextMapBlockResult;
struct GetSailInfoResult;
struct GetShipModResult;
struct LeaveCityResult;
struct NewSalvageDiscovery;
struct SeaBlockInfo;
struct TriggerSeaEventResult;
}  // namespace wire

class UISailHUD;
class UIShip;

class UISailManage : public VoyageScreen {
public:
    static RefPtr<UISailManage> create();  // leaves the hero's city
    static RefPtr<UISailManage> create(Point position, bool resume);
    static UISailManage* onShow();  // null when the player is elsewhere

    // The days pass while the player is away from a voyage that goes on.
    UISailManage(Point position, bool resume, int moreDays = 0);
    ~UISailManage() override;

    void setAutoSailRoad(SailRoad road) { m_autoSailRoad = road; }  // is sailed as soon as there is a ship

    // Once the server has answered.
    Voyage& voyage() const { return *m_voyage; }

    // These are null until the server has answered.
    UIShip* ship() const { return m_ship; }

    UISailHUD* hud() const { return m_hud; }

    const wire::LeaveCityResult* departure() const { return m_leaveCityResult.get(); }

    // What would take the ship off a route asks the player first, and a no sails on.
    void setGoldPosition(Point target);
    void stopShip();
    void leaveRouteFor(std::function<void(Hold)> then);  // it gets a hold of the sea

    void holdForStory() { m_story = hold(); }  // until EVT_DRAMA_ENDED, or the door

    void endStory() { m_story.reset(); }

    bool hasMarkerIn(const Rect& place) const;

    // These ask the server in the name of the HUD, which shows the answers.
    void GetSeaPropInfo();                       // how many items for the sea the player has
    void askForTreasureMaps();                   // their marks follow
    void mapUICall_func(std::string_view name);  // "button_fleetinfo": the fleet

    void removeSalvaged(const wire::NewSalvageDiscovery& find);

    bool init() override;
    void onExit() override;
    void update(double frameTime) override;
    void notifyCompleted(JobIndex ended) override;

private:
    struct Parts;

    static const ReplyTable<UISailManage> voyageReplies;
    static const EventTable<UISailManage> events;

    const int m_moreDays;
    SailRoad m_autoSailRoad;
    wire::Owned<wire::LeaveCityResult> m_leaveCityResult;

    RefPtr<Layer> m_eventLayer;  // in the world; it is emptied for each block
    std::unique_ptr<Voyage> m_voyage;
    WeakPtr<UIShip> m_ship;
    WeakPtr<UISailHUD> m_hud;
    std::unique_ptr<Parts> m_parts;

    bool m_nationWarQuerySent = false;
    int m_taskNpcId = 0;
    int64_t m_lastProximityCheck = 0;

    Hold m_story;

    // departure.cpp
    void leftCity(const wire::LeaveCityResult& departure) override;
    void resumed(const wire::GetSailInfoResult& voyage) override;
    void initNetworkData(const wire::LeaveCityResult& departure, int sailDays);
    void buildSea(int sailDays);
    void buildHud(int sailDays);
    void showTaskTracker();

    // voyage_replies.cpp
    void positionReported(const wire::GetNextMapBlockResult& report);
    void reportRefused(int code);
    void eventResolved(const wire::TriggerSeaEventResult& outcome);
    void fightEnded(const wire::EndFightResult& result);
    void taleWentOn();
    void changeShadowShipSkin(const wire::GetShipModResult& decorations);
    void askForNationWar();

    // sail_manage.cpp
    void standStill(bool isHeld) override;
    void genenrateEvent(const wire::SeaBlockInfo* block);

    // happenings.cpp
    void show(const std::vector<at_sea::Happening>& happenings);
    void sendRouteReport();
    void discoverCity(int cityId);  // two seconds later the HUD tells of it

    void showWhatIsNear();
    void hearOfDefeat();
    void OnDramaPlayEnd();
};
