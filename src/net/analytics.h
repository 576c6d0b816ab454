// Reports the steps that a new player takes through the guide, to the Java side and to the game server. They
// wait for a session, and then leave one by one whenever no other request is under way. Main thread only.
#pragma once
#include <deque>
#include <string>

#include "core/singleton.h"
#include "core/ticker.h"

class NRAnalyster : public SingletonPtr2<NRAnalyster>, public NRGlobalTicker {
public:
    static void SendAnalyster(int action);  // a track_id of SDNewGuideTrack

    // Whether this player has seen the prompt to invite friends; the second turns it over.
    static bool CheckIsFirstTimeShowFBInvite();
    static void ModifyIsFirstTimeShowFBInvite();

    void Tick(float frameTime) override;

private:
    std::deque<int> actions;
};
