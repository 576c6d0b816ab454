/*
 * Shows the crew at work, with a title for the kind of exploration, until the result is due. Two
 * clocks run side by side: the animation's callback asks for the result, while OnUpdate() fills
 * the bar by frame time. The bar reaching its end triggers nothing.
 */
#include "core/app_helper.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

using enum CONFIRM_INDEX_EXPLORE;

constexpr int ANIMATION = 1054, FULL = 100;
// At this rate the 100 steps take 5 seconds or longer.
constexpr float SECONDS_A_PERCENT = 0.05;

class UISailExploreShipAction : public IUIBase {
public:
    explicit UISailExploreShipAction(
        CONFIRM_INDEX_EXPLORE kind = salvage, std::function<void()> resultDue = nullptr)
        : kind(kind), resultDue(std::move(resultDue)) {}

private:
    const CONFIRM_INDEX_EXPLORE kind;
    std::function<void()> resultDue;  // asked once, and then dropped with all that it holds
    int m_percent = 0;
    float m_unspentSeconds = 0;

    void OnShow() override {
        ui::setPhrase(m_mainWidget, "text_salvaging",
            kind == salvage  ? "IDS_EXPLORE_SALVAGING"
            : kind == search ? "IDS_EXPLORE_SEARCHING"
                             : "IDS_EXPLORE_SCOUTING");
        PlayAnimWithID(ANIMATION, [this](int, int fragment) {
            // The exchange empties the member before the call, so a second report of fragment 0
            // finds nothing to run. The local copy also keeps the function alive while it runs.
            const auto due = fragment == 0 ? std::exchange(resultDue, nullptr) : nullptr;
            if (due) due();
        });
    }

    // One step a frame at most, however long the frame was.
    void OnUpdate() override {
        m_unspentSeconds += AppHelper::frameTime();
        if (m_percent == FULL || m_unspentSeconds < SECONDS_A_PERCENT) return;
        // Only one step is paid for, and the rest is carried over: a frame of 0.12 s gives one
        // percent and leaves 0.07 s, so the next frame steps again however short it is.
        m_unspentSeconds -= SECONDS_A_PERCENT;
        ui::setPercent(m_mainWidget, "loadingbar_salvage", float(++m_percent));
    }
};

const Window<UISailExploreShipAction> window(_UI_SAIL_EXPLORE_SHIP_ACTION);

}  // namespace

void showCrewAtWork(CONFIRM_INDEX_EXPLORE kind, std::function<void()> resultDue) {
    UIManager::OpenUI(
        _UI_SAIL_EXPLORE_SHIP_ACTION, make<UISailExploreShipAction>(kind, std::move(resultDue)));
}
