// One concern of the HUD, with the sea, the ship and the HUD's main view at hand.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/sailing/hud/main_view.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"

class HudPart : public ScreenPart {
public:
    explicit HudPart(UISailHUD& hud) : ScreenPart(hud), hud(hud), sea(hud.m_sailScene) {}

    void stopWaiting() { held.reset(); }  // refused, or the link is lost

protected:
    UISailHUD& hud;
    UISailManage& sea;
    Hold held;  // while it waits for the server, before there is a panel that could keep it

    Voyage& voyage() const { return sea.voyage(); }

    UIShip& ship() const { return *sea.ship(); }

    Widget* root() const { return hud.getViewRoot(HUD_VIEW); }

    // What it waited for lies over the sea now, and lets go when it closes.
    void handHoldTo(Node* panel) {
        const Hold hold = std::move(held);
        if (panel && hold) ui::holdWhileOpen(*panel, hold);
    }

    void tellRefusal(int code, const char* notice) {
        if (isRefusal(code)) UIInform::openConfirmYes(hud, notice);
        stopWaiting();
    }
};

// The row of a reply whose success somebody else deals with.
template <class Message, class Part>
ReplyRow<Part> onRefused(void (Part::*refused)()) {
    return {wire::type<Message>.descriptor, [](Part&, const Reply&) {}, refused};
}
