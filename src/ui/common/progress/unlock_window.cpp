// Celebrates a button of the city that the hero's level has just opened. The icon shines until the player
// taps, and then flies to that button, whose screen and place the city has left in AccountData.
#include "ui/common/progress/unlock_window.h"

#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/static/records/windows.h"
#include "engine/graphics/sprite.h"
#include "ui/common/looks/shine.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

constexpr int START_ANIMATION = 3600, END_ANIMATION = 3601;
constexpr double FLIGHT_SECONDS = 0.4, FRAME_SECONDS = 0.05;
constexpr Point EFFECT_PLACE = {660, 402};
constexpr const char *GLOW = "Sprite_1", *SHINE = "Sprite_2";

struct Feature {
    int buttonType;
    const char *node, *image;
};

// Joins a button_type to the node shown for it and to the picture inside that node. A type without
// a row here shows none of the nodes.
constexpr Feature FEATURES[] = {
    {1, "Node_guild", "image_guild"}, {2, "Node_union", "image_union"}, {3, "Node_palace", "image_palace"}};

// The first row when none fits.
int GetCurLevelUnlockButtonId() {
    const SDButtonunlock* row = SDButtonunlock::GetIntTable().findIf([](const SDButtonunlock& button) {
        // Both the screen and the level must match exactly. A row for level 12 is found at level
        // 12 but not at 13, so the window has to open while the hero still has the level that
        // opened the button.
        return button.csb_path == AccountData::getInstance().curCsbStr &&
               button.unlock_level == hero().expLevel();
    });
    return row ? row->id : 1;
}

class UICommonUnlockButton : public IUIBase {
    // Set by InitButtonUnlock to the node of the matching feature, and flown away by
    // PlayEndUnlock. It stays empty when no feature matches.
    WeakPtr<Widget> icon;

    void OnShow() override {
        if (m_mainWidget) PlayStartUnlock();
    }

    void OnMenuCallback(Widget& touched) override {
        // The name is compared by its beginning, so several widgets can take the closing tap;
        // touches on others do nothing.
        if (touched.name().starts_with("panel_p_levelup")) PlayEndUnlock();
    }

    void PlayStartUnlock() {
        InitButtonUnlock(SDButtonunlock::row(GetCurLevelUnlockButtonId()));
        SetCallbackForWidget(m_mainWidget);
        const Animation glow = ui::glowAnimation(FRAME_SECONDS).restoring();
        // The glow plays once and hides itself, while the shine goes on until PlayEndUnlock hides
        // it.
        playEffect(GLOW, act::sequence(act::play(glow), act::hide()));
        playEffect(SHINE, act::play(ui::shineAnimation(FRAME_SECONDS).endless()));
        PlayAnimWithID(START_ANIMATION);
    }

    void InitButtonUnlock(const SDButtonunlock& button) {
        ui::setPhrase(m_mainWidget, "text_miaoshu", button.button_text);
        for (const Feature& feature : FEATURES) {
            const bool isUnlocked = feature.buttonType == button.button_type;
            // Runs for the features that do not match too, so their nodes are hidden and at most
            // one icon shows.
            ui::show(m_mainWidget, feature.node, isUnlocked);
            if (!isUnlocked) continue;
            icon = ui::find(m_mainWidget, feature.node);
            ui::setIcon(icon, feature.image, button.png_path);
        }
    }

    void playEffect(const char* name, const act::Ptr& action) {
        auto* sprite = m_mainWidget->child<Sprite>(name);
        if (!sprite) return;
        sprite->setVisible(true);
        sprite->setPosition(EFFECT_PLACE);
        sprite->run(action);
    }

    void PlayEndUnlock() {
        m_mainWidget->setTouchable(false);
        // The effects stand at a fixed place and would stay behind when the icon flies off.
        for (const char* name : {GLOW, SHINE})
            if (Node* sprite = m_mainWidget->child(name)) sprite->setVisible(false);
        const Point button = AccountData::getInstance().curLvlUnlockButton;
        // Closing is the last step of the flight, after 0.4 seconds. Without an icon there is no
        // flight to call it, so the window closes at once.
        if (icon)
            icon->run(act::sequence(
                act::moveTo(button, FLIGHT_SECONDS), act::hide(), act::call([this] { CloseMe(); })));
        else
            CloseMe();
        PlayAnimWithID(END_ANIMATION);
    }
};

const Window<UICommonUnlockButton> window(_UI_COMMON_UNLOCK_BUTTON);

}  // namespace
