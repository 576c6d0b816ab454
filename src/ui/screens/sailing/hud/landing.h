// The dialog before a port, from which the fleet lands; the same one stands before a pirate boss. A port at
// war has a landing of its own.
#pragma once
#include "ui/screens/sailing/hud/race_clock.h"

namespace wire {
struct GetAttackPirateInfoResult;
struct GetCityStatusResult;
}  // namespace wire

class Landing : public HudPart {
public:
    Landing(UISailHUD& hud, const RaceClock& race);

    void askToLand(int cityId);  // the dialog comes with the city's state
    void openAttactPirate(int npcId);

private:
    static const ButtonTable<Landing> buttons;
    static const ReplyTable<Landing> replies;
    static const EventTable<Landing> events;

    const RaceClock& race;
    int m_landingCityId = 0;
    int64_t m_wantedListTime;        // when the times of the wanted list were right, by the wall clock
    WeakPtr<Widget> m_wantedDialog;  // the open one, if the city's nation hunts the hero

    void cityTold(const wire::GetCityStatusResult& city);
    void landCity(const wire::GetCityStatusResult& city);
    void countryWarLandCity(const wire::GetCityStatusResult& city);
    void wantedListChanged();
    void showWantedTime();
    void land();
    void landed();
    void enterCity();
    void pirateTold(const wire::GetAttackPirateInfoResult& pirate);
};
