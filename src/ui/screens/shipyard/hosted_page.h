// A page on which the player edits something: the formation, or the gear. It is a child layer of the shipyard
// for as long as that lasts, opens its own views, and asks and hears the server by itself.
#pragma once
#include "ui/framework/screen.h"
#include "ui/screens/shipyard/unsaved_edit.h"

class HostedPage : public UIBasicLayer {
public:
    using Then = UnsavedEdit::Then;

    // Sends what is unsaved, but not what is on its way. `then`, which may be null, runs once: when the save
    // was accepted, refused or given up, or at once when there is nothing to wait for.
    virtual void save(Then then) = 0;

    // Closes its views and its 3D model. Does nothing to a page that is not on show.
    virtual void hide() = 0;

    const UnsavedEdit& unsaved() const { return m_unsaved; }

    void onServerEvent(const Reply& reply) override {
        if (reply.failed == LINK_LOST && !reply.isChat) m_unsaved.giveUp();
        UIBasicLayer::onServerEvent(reply);
    }

protected:
    UnsavedEdit m_unsaved;

    // How a save went is told by the shipyard, over whichever page comes next.
    Node& yard() { return *parent(); }
};
