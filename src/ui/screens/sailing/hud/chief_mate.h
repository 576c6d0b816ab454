// On some days at sea the chief mate makes a remark, in a bubble that comes and goes by itself.
#pragma once
#include "engine/scenefile/timeline.h"
#include "ui/screens/sailing/hud/hud_part.h"

class ChiefMate : public HudPart {
public:
    explicit ChiefMate(UISailHUD& hud);

    void dayBegan(int day);

private:
    RefPtr<Timeline> m_dialogTimeline;

    void ShowDalog(int scene);
    void AnimationEnd();
    void AnimationHide();
};
