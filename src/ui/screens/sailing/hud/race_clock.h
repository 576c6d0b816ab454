// The sail race, while it is open: the time that is left of it, and the time that the player has used.
#pragma once
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct EndRacingEventResult;
}

class RaceClock : public HudPart {
public:
    explicit RaceClock(UISailHUD& hud);

    bool endsIn(int cityId) const;  // the player's race, and in time

private:
    static const ButtonTable<RaceClock> buttons;
    static const ReplyTable<RaceClock> replies;

    int m_racingLeftTime = 0, m_racingUseTime = 0;

    void InitSailRacingStatus();
    void updateBySecond();
    void showTimes();
    void raceClosed();
    void FinishSailRacing(const wire::EndRacingEventResult& end);
    void openRace();
};
