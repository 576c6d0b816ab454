// The two pages on which the player edits something, as the shipyard sees them. Each is a child layer of the
// shipyard for as long as that lasts. It opens its own views, asks and hears the server by itself, and knows
// whether it holds a change that was not sent.
#pragma once
#include <functional>

#include "app/doors/door.h"
#include "net/proto/message.h"
#include "ui/framework/screen.h"

class HostedPage : public UIBasicLayer {
public:
    using Then = std::function<void()>;

    // Sends what is unsaved, but not what is on its way. `then`, which may be null, runs once: when the save
    // was accepted, refused or given up, or at once when there is nothing to wait for.
    virtual void save(Then then) = 0;

    // Closes its views and its 3D model. Does nothing to a page that is not on show.
    virtual void hide() = 0;
};

class FormationPage : public HostedPage {
public:
    // Shows the page. It runs for every list of ships that comes while this page is the chosen one, whoever
    // asked for it.
    virtual void updateFleetAndDockView(const wire::GetFleetAndDockShipsResult& ships) = 0;
};

class GearPage : public HostedPage {
public:
    enum class Side { gear, appearance };

    // Asks for the flagship. When that has come, `arrived` runs and then the page shows; after a refusal
    // neither happens. A `hide` meanwhile calls the opening off.
    virtual void open(Side side, Then arrived) = 0;

    virtual bool hasShipModels() const = 0;  // the decorations of the ship on show have come
};

// Each page hangs its own: static const Hang hang(hostedPages::gear, [] { return make<UIShipyardEquip>(); });
namespace hostedPages {

inline Door<RefPtr<FormationPage>()> formation{"shipyard's formation page"};
inline Door<RefPtr<GearPage>()> gear{"shipyard's gear page"};

}  // namespace hostedPages
