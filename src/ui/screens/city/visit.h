// What the parts of the city share while the player is in it, and their base.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/city_rules.h"

namespace wire {
struct CheckMailBoxResult;
struct GetCurrentCityDataResult;
}  // namespace wire

struct CityVisit {
    UIBasicLayer& screen;
    Widget* const root;  // of the scene file; null when that is missing

    // What the server said last. The parts keep it up with what the player does since.
    wire::Owned<wire::GetCurrentCityDataResult> m_cityData;  // null before the first success
    wire::Owned<wire::CheckMailBoxResult> m_mailBox;         // likewise

    bool m_isNewLanding = false;  // from the sea, not from a building
    int m_cityKind = 0;           // the type of the force that holds the city
    bool m_wantedByCityNation = false;
    WeakPtr<Node> panel;

    void take(const wire::GetCurrentCityDataResult& city);
    Standing standing() const;

    // One at a time: a panel covers nothing while it waits for the server, so a second tap may get through.
    template <class Panel, class Argument>
    void openPanel(Argument argument) {
        if (panel && panel->parent()) return;
        const RefPtr<Panel> opened = make<Panel>(std::move(argument));
        ui::layOver(screen, opened);
        panel = opened.get();
    }
};

class CityPart : public ScreenPart {
protected:
    explicit CityPart(CityVisit& visit) : ScreenPart(visit.screen), visit(visit), root(visit.root) {}

    CityVisit& visit;
    Widget* const root;
};
