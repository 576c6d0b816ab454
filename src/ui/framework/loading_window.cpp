/*
 * Blocks the player during a wait, and lets a notice hold back until the wait is over. The window
 * swallows touches once it is shown, while OnUpdate counts the time until DelayShow may add a
 * visible indicator. The same touches feed a corner gesture, which ends the wait and closes the
 * window. beginInSight asks UIManager whether this window is open and looks again until it has
 * gone.
 */
#include "ui/framework/loading_window.h"

#include "core/app_helper.h"
#include "engine/core/log.h"
#include "net/worker.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr float HIDDEN_SECONDS = 0.08f;
constexpr int BEFORE_ALL_LISTENERS = -127;

// The way out of a wait that is stuck: a tap in each corner, clockwise from the top left.
class CornerGesture {
public:
    // Counts the corners hit in order: top left makes step 1, top right 2, bottom right 3, and
    // bottom left 4, which completes it. A tap outside the corners resets it to 0, the top left
    // starts again at 1, and any other corner out of turn leaves it as it is.
    bool completedBy(Point tap) {
        const auto corner =
            std::ranges::find_if(CORNERS, [tap](const Rect& zone) { return zone.contains(tap); });
        const auto index = size_t(corner - CORNERS.begin());
        if (corner == CORNERS.end())
            step = 0;
        else if (index == 0 || index == step)
            step = index + 1;
        return step == CORNERS.size();
    }

private:
    static constexpr float SIDE = 100, RIGHT = DESIGN_SIZE.width - SIDE, TOP = DESIGN_SIZE.height - SIDE;
    static constexpr std::array<Rect, 4> CORNERS = {
        {{0, TOP, SIDE, SIDE}, {RIGHT, TOP, SIDE, SIDE}, {RIGHT, 0, SIDE, SIDE}, {0, 0, SIDE, SIDE}}};

    size_t step = 0;
};

// It takes every touch at once but shows only after a moment, so that quick replies do not make it flash.
class UICommonLoading : public IUIBase {
public:
    explicit UICommonLoading(UILoadingIndicator::Kind kind = UILoadingIndicator::Kind::light) : kind(kind) {}

private:
    const UILoadingIndicator::Kind kind;
    float elapsed = 0;
    ListenerHandle touches = 0;
    CornerGesture escape;

    void OnInit() override {
        const auto content = make<Widget>();
        add(content);
        m_mainWidget = content;
        // The voyage and whatever else moves by itself stands still while this window is open.
        ui::haltWhileOpen(*this);
        ui::setCameraMask(*this, ui::frontMask());
    }

    void OnShow() override {
        const auto ended = [this](const Touch& touch) { OnCheatTouchEnd(touch); };
        // The handler holds this window's pointer, so OnHide has to give the handle back.
        touches = listen(BEFORE_ALL_LISTENERS, {.ended = ended}, Swallow::yes);
    }

    void OnUpdate() override {
        elapsed += AppHelper::frameTime();
        // At 60 frames a second this is first true on the fifth frame, after about 0.083 seconds.
        if (elapsed > HIDDEN_SECONDS) DelayShow();
    }

    void DelayShow() {
        // OnUpdate comes here on every later frame too; the child count keeps it from adding a
        // second indicator.
        if (!m_mainWidget->childCount()) m_mainWidget->add(make<UILoadingIndicator>(kind));
    }

    void OnHide() override {
        stopListening(touches);
        logLine("ui common loading hide.");
    }

    void OnClean() override { UIManager::DismissLoading(); }

    void OnCheatTouchEnd(const Touch& touch) {
        if (!escape.completedBy(touch.point)) return;
        // Closing the window alone would not end the worker's wait.
        netWorker().stopWaiting();
        CloseNow();
    }
};

const Window<UICommonLoading> window(_UI_LOADING);

}  // namespace

RefPtr<IUIBase> loadingWindow(UILoadingIndicator::Kind kind) {
    return make<UICommonLoading>(kind);
}

// Without a notice nothing counts as covered, so begin runs at once, even under the loading
// window.
void ui::beginInSight(Widget* notice, const std::function<void()>& begin) {
    const bool isCovered = notice && UIManager::GetUIInst(_UI_LOADING);
    ui::show(notice, "", !isCovered);
    if (!isCovered) return begin();
    notice->after("in sight", 0, [notice, begin] { beginInSight(notice, begin); });
}
