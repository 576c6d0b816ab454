// The crew at work: a bar fills while an exploration runs. The end of the animation tells the HUD which
// result to open, and the window stays under that one until the exploration is over.
#include "app/app_helper.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/sailing/exploration/findings.h"

namespace {

using enum CONFIRM_INDEX_EXPLORE;

constexpr int ANIMATION = 1054, FULL = 100;
constexpr float SECONDS_A_PERCENT = 0.05;

void exploreResult() {
    const SailAboutProficiencyModel& model = exploreModel();
    const bool tookSomething = model.hasConsumedFloating || model.getSailWreck;
    switch (model.exploreKind) {
        case search: return NREventManager::PushEvent(EVT_EXPLORE_OPEN_SEARCH_RESULT);
        case salvage:
            return NREventManager::PushEvent(
                tookSomething ? EVT_EXPLORE_OPEN_FLOAT : EVT_EXPLORE_OPEN_SALVAGE_RESULT);
        case scout:
            return NREventManager::PushEvent(
                model.hasDiscovery ? EVT_EXPLORE_OPEN_SCOUT_RESULT : EVT_EXPLORE_OPEN_SEARCH_RESULT);
        case none: return;
    }
}

class UISailExploreShipAction : public IUIBase {
    static const EventTable<UISailExploreShipAction> events;
    int m_percent = 0;
    float m_unspentSeconds = 0;

    void OnShow() override {
        use(events);
        if (const auto kind = exploreModel().exploreKind; kind != none)
            ui::setDict(m_mainWidget, "text_salvaging",
                kind == salvage  ? "IDS_EXPLORE_SALVAGING"
                : kind == search ? "IDS_EXPLORE_SEARCHING"
                                 : "IDS_EXPLORE_SCOUTING");
        PlayAnimWithID(ANIMATION, [](int, int fragment) {
            if (fragment == 0) exploreResult();
        });
    }

    // One step a frame at most, however long the frame was.
    void OnUpdate() override {
        m_unspentSeconds += AppHelper::frameTime();
        if (m_percent == FULL || m_unspentSeconds < SECONDS_A_PERCENT) return;
        m_unspentSeconds -= SECONDS_A_PERCENT;
        ui::setPercent(m_mainWidget, "loadingbar_salvage", float(++m_percent));
    }

    void closSipAction() { CloseMe(); }
};

const EventTable<UISailExploreShipAction> UISailExploreShipAction::events = {
    {EVT_EXPLORE_ACTION_CLOSE, &UISailExploreShipAction::closSipAction},
};

const Window<UISailExploreShipAction> window(_UI_SAIL_EXPLORE_SHIP_ACTION);

}  // namespace
