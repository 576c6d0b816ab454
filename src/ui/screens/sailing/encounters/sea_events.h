// Storms, rocks, illness and floating goods: the flash of their approach, the figurehead that may turn them
// away, the card of the outcome and the list of the losses. The sea is held from the first to the last.
#pragma once
#include "game/sea/sea_event.h"
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct TriggerSeaEventResult;
}

class SeaEvents : public HudPart {
public:
    explicit SeaEvents(UISailHUD& hud);

    void approach(const NRSeaEvent& event);
    void resolve(int eventId);  // the server says how it turns out
    void cancelApproach();

private:
    static const ButtonTable<SeaEvents> buttons;
    static const ReplyTable<SeaEvents> replies;

    WeakPtr<Node> m_flash;
    wire::Owned<wire::TriggerSeaEventResult> m_seaEventResult;  // whose losses follow the card

    void playAnimationEventEnd(int eventId, SEA_EVENT_TYPE type);
    void shipStatueAvoidSeaEvent(SEA_EVENT_TYPE type);
    Widget* openCard(SEA_EVENT_TYPE type, const char* textKey);
    void resolved(const wire::TriggerSeaEventResult& outcome);
    void showProp(Widget* card, int itemId, int left);
    void showFigurehead(Widget* card, int itemId);
    void onSeaEvent();
    void flushSeaEventView(const wire::TriggerSeaEventResult& outcome);
};
