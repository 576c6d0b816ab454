// What a fleet finds at a port that is at war: the wall and the guns, the time that is left, the depot, and
// the way into the siege. It lies over the sea's HUD, which owns it, and asks for the figures again every few
// seconds. Main thread only.
#pragma once
#include "ui/screens/nationwar/landing/depot.h"

namespace wire {
struct GetNationWarEntranceResult;
}

class UINationWarLand : public UIBasicLayer {
public:
    explicit UINationWarLand(int cityId);

    void onEnter() override;

private:
    static const ButtonTable<UINationWarLand> buttons;
    static const ReplyTable<UINationWarLand> replies;

    const int m_cityId;
    nationwar::Depot m_depot{*this};

    int64_t m_warSecondsLeft = -1;  // below 0 nothing is counted
    bool m_hasWarMessage = false, m_isWarOver = false;

    Widget* view() const;
    void initStatic();
    void updateWarNumber();
    void warTold(const wire::GetNationWarEntranceResult& war);
    void warRefused(int code);
    void initWarMessage(const wire::GetNationWarEntranceResult& war);
    void flushWarMessage(const wire::GetNationWarEntranceResult& war);
    void showFallen();
    void everySecondReflush();

    void tell(const char* notice);
    void startAttack();
    void leave();
};
