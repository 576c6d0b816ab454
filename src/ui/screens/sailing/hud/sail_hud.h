// The interface over the sea: supplies, crew, days and place, and the buttons of a voyage. The sea makes one
// for each voyage, after the ship, and feeds it through the setters below. It hears the server's replies by
// itself. Main thread only.
#pragma once
#include <cstdint>

#include "game/sea/sea_event.h"
#include "net/proto/message.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class UINPCShip;
class UISailManage;

class UISailHUD : public UIBasicLayer {
public:
    // The sea reads and writes these.
    bool m_isBusy = false;  // with an event, an exploration or a landing: no other event is shown
    int m_curSupplies = 0, m_curCrew = 0;
    int m_fightExitKind = 0;        // not 0: a fleet on a route stops for every event
    int m_pendingFightNpcId = 0;    // from 1 on: that fight is still open, and is taken up in the next frame
    int64_t m_seaEventVersion = 0;  // of the sea's block

    static RefPtr<UISailHUD> create(UISailManage& sea);

    explicit UISailHUD(UISailManage& sea);

    void shipPause(bool pause);

    // How the voyage stands.
    void setLeaveCityResult(const wire::LeaveCityResult& departure);
    void voyageResumed(const wire::GetSailInfoResult& voyage);  // after all the setters
    void setShipPositon(Point position);
    void setExpAndFame(int64_t exp, int64_t fame);
    void setPlayerLv(int expLevel, int fameLevel);
    void setCrew(int crew, int maxCrew, int shipCount);  // stores them
    void getCurrSailorsNum(int crew);                    // stores it
    void setCrew(int crew);                              // shows it
    void setSupplies(int supplies, int maxSupplies);
    void setSkillLv(const wire::LeaveCityResult& departure);
    void setSailingDay(int day);  // in every frame
    void showLootButton(bool shown);

    // The player's taps on the sea and on its markers.
    void closeExplorePanel();       // it slides out ("animation4"); the model's flag is cleared already
    bool isExplorePending() const;  // a salvage, a search or a scouting
    void openIsStopSalvage();
    void stopQuestionAnswered(bool leavesRoute);  // see UIShip::stopShip
    void askForPlayer(int cid);                   // his card; the sea is held until that closes
    void openAttactPirate(int npcId);
    void onSeaEvent_npc(UINPCShip& marker);
    void onSeaEvent_float(Widget& marker);  // its tag is the event's id

    // Events. The first finds the HUD busy and the ship held.
    void showSeaEvent(const NRSeaEvent& event);
    void updateSeaEventView(const wire::TriggerSeaEventResult& outcome);
    void dropSeaEvent();  // there is no outcome to show: no longer busy, and no longer blocked

    // The sea is held. At the end comes UIShip::resumeInterruptedRoute, or else the end of the pause.
    void findNewCity(int cityId, Widget& marker, Point viewOrigin);

    // The template of a treasure's mark, with "image_1" and "image_2". Their touches come to menuCall_func.
    Widget* getPaneltreasure() const;

    void update(double frameTime) override;

private:
    static const ButtonTable<UISailHUD> buttons;

    UISailManage& m_sailScene;

    void enterCity();
    void closeMap();
};
