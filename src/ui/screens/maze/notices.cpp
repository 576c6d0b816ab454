// Lines that pass over the maze, and take no touches.
#include "core/app_helper.h"
#include "data/legacy/thing_names.h"
#include "game/maze/scene_mgr.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/maze_window.h"
#include "ui/screens/maze/windows.h"

namespace {

// Works through the model's queues, one line at a time: first the messages, then what has been picked up.
class UILWTip : public MazeWindow {
    float countdown = 0;
    bool isShowing = false;

    void OnUpdate() override {
        constexpr float IDLE_SECONDS = 0.5, AFTER_A_CHEST = 3;
        constexpr int PICKUP_EFFECT = 504;
        if ((countdown -= AppHelper::frameTime()) >= 0) return;
        countdown = IDLE_SECONDS;
        if (std::exchange(party().chestJustOpened, false) && !isShowing) {
            countdown = AFTER_A_CHEST;
        } else if (const std::string tip = party().GetCurTipIDS(); !tip.empty()) {
            PlayShowTextTipAnim(ui::phrase(tip));
        } else if (!party().receivedItems.empty()) {
            const ItemIdAndCount found = party().receivedItems.front();
            party().receivedItems.pop_front();
            PlayEffectWithID(PICKUP_EFFECT);
            PlayShowTextTipAnim(ui::fill(ui::phrase("IDS_GET_ITEAM_CNT"),
                {{"[iteams_id]", getItemName(found.itemId)}, {"[item_cnt]", found.count}}));
        }
    }

    void PlayShowTextTipAnim(const std::string& text) {
        constexpr float SECONDS_A_LINE = 2;
        constexpr int APPEARS = 2012;
        countdown = SECONDS_A_LINE;
        isShowing = true;
        ui::setText(m_mainWidget, "text_event", text);
        playThen(APPEARS, &UILWTip::PlayHideTextTipAnim);
    }

    void PlayHideTextTipAnim() {
        constexpr int DISAPPEARS = 2013;
        playThen(DISAPPEARS, &UILWTip::ActionTag);
    }

    void ActionTag() { isShowing = false; }
};

// The bag is too heavy. The hero, whom the HUD has stopped, may try again when it has gone.
class UILWOverweight : public MazeWindow {
    void OnShow() override { PlayShowOverweightAnim(); }

    void PlayShowOverweightAnim() {
        constexpr int EFFECT = 509, APPEARS = 2010;
        PlayEffectWithID(EFFECT);
        playThen(APPEARS, &UILWOverweight::PlayHideOverweightAnim);
    }

    void PlayHideOverweightAnim() {
        constexpr int DISAPPEARS = 2011;
        playThen(DISAPPEARS, &UILWOverweight::CloseUI);
    }

    void CloseUI() {
        maze().haltHero();
        CloseMe();
    }
};

const Window<UILWTip> tipWindow(_UI_LW_TIP);
const Window<UILWOverweight> overweightWindow(_UI_LW_OVERWEIGHT);

}  // namespace
