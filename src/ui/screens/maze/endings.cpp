// The ways out of a maze: the pause menu, the question after the treasure, and the last notice.
#include "ui/screens/maze/endings.h"

#include "core/doors/maze_scene.h"
#include "data/static/records/maze.h"
#include "engine/core/app.h"
#include "engine/ui/theme.h"
#include "game/maze/scene_mgr.h"
#include "net/requests/maze.h"
#include "ui/framework/pause.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/maze/maze_window.h"
#include "ui/screens/maze/windows.h"

namespace {

void backToTheSea() {
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::resumeAtSea);
}

// The hold on the maze is a member, so it lasts as long as the window and no button has to release
// it. Resuming is therefore nothing but closing.
class UILandWarriorPause : public MazeWindow {
    static const ButtonTable<UILandWarriorPause> buttons;
    const Hold pause = maze().hold();

    void OnShow() override { use(buttons); }

    // The server is told before leave() runs, since that takes the player out of the maze or out
    // of the game. It is a plain function pointer, so it cannot depend on this window, which is
    // closing by then.
    void giveUp(void (*leave)()) {
        CloseMe();
        request::SendEndMazeExplore();
        leave();
    }
};

const ButtonTable<UILandWarriorPause> UILandWarriorPause::buttons = {
    {"button_resume", &UILandWarriorPause::CloseMe},
    {"button_exit_map", [](UILandWarriorPause& menu) { menu.giveUp(backToTheSea); }},
    {"button_logout", [](UILandWarriorPause& menu) { menu.giveUp(ui::logOutToLogin); }},
    {"button_exit", [](UILandWarriorPause& menu) { menu.giveUp([] { app().quit(); }); }},
};

// The treasure is open: leave, or stay and look round.
class UILWGameWin : public MazeWindow {
public:
    explicit UILWGameWin(bool heldSomething = false) : heldSomething(heldSomething) {}

private:
    const Hold pause = maze().hold();
    const bool heldSomething;
    bool stays = true;

    void OnShow() override {
        // The first phrase is for a treasure that held something, the second for one found empty.
        ui::setPhrase(m_mainWidget, "label_content_1",
            heldSomething ? "IDS_TREASUREMAP_WIN_TEXT" : "IDS_TREASUREMAP_WIN_TEXT2");
    }

    void OnMenuCallback(Widget& touched) override {
        constexpr int CLOSES = 2055;
        // Whatever is touched other than the leave button counts as staying. The choice is kept
        // until the closing animation has ended, and ColseUI acts on it.
        stays = !touched.name().starts_with("button_leave");
        playThen(CLOSES, &UILWGameWin::ColseUI);
    }

    void ColseUI() {
        CloseMe();
        // Leaving goes on to the last notice, which tells the server and changes the scene.
        // Staying just gives back the hold.
        if (!stays) endExpedition(ExpeditionEnd::finished);
    }
};

// The last step of an expedition, whichever way it ended. The server is told when the notice
// appears, not when it is tapped away, so the end is sent even if the player never closes it.
class UILandWarriorShadyNotice : public MazeWindow {
public:
    // Left out, why is 0. The enumerators start at 1, so no case in OnShow matches and no title is
    // set.
    explicit UILandWarriorShadyNotice(ExpeditionEnd why = {}) : why(why) {}

private:
    const Hold pause = maze().hold();
    const ExpeditionEnd why;
    bool isClosing = false;

    void OnShow() override {
        request::SendEndMazeExplore();
        ui::setPhrase(m_mainWidget, "text_3", "TIP_LANDWARRIOR_SHADY_NOTICE");
        SetCallbackForWidget(ui::find(m_mainWidget, "panel_2"));
        switch (why) {
            case ExpeditionEnd::starved:
                return tell("TIP_LANDWARRIOR_SHADY_NOTICE_TITLE1", "TIP_LANDWARRIOR_SHADY_NOTICE_CONTENT1");
            case ExpeditionEnd::defeated:
                return tell("TIP_LANDWARRIOR_SHADY_NOTICE_TITLE2", "TIP_LANDWARRIOR_SHADY_NOTICE_CONTENT2");
            case ExpeditionEnd::finished:
                // Only a finished expedition looks at its stage: type 2 gets CONTENT4, the other
                // types CONTENT3. The constant can stand here without braces because no case label
                // follows it.
                constexpr int OF_A_NOTE = 2;
                return tell("TIP_LANDWARRIOR_SHADY_NOTICE_TITLE3",
                    SDMazeSceneStage::row(party().stageId).type == OF_A_NOTE
                        ? "TIP_LANDWARRIOR_SHADY_NOTICE_CONTENT4"
                        : "TIP_LANDWARRIOR_SHADY_NOTICE_CONTENT3");
        }
    }

    void tell(const char* title, const char* content) {
        constexpr int SAD_MUSIC = 503, GLAD_MUSIC = 505;
        // Taken from why, so the colour, the picture and the music cannot disagree: finished is
        // glad, starved and defeated are sad.
        const bool isGlad = why == ExpeditionEnd::finished;
        ui::setPhrase(m_mainWidget, "text_1", title);
        ui::setColour(m_mainWidget, "text_1", isGlad ? theme::GREEN : theme::GOLD);
        ui::setPhrase(m_mainWidget, "text_2", content);
        ui::show(m_mainWidget, "image_leave", isGlad);
        audio().PlayBGMWithID(isGlad ? GLAD_MUSIC : SAD_MUSIC, false);
    }

    void OnMenuCallback(Widget&) override {
        constexpr int CLOSES = 2058;
        // Further taps during the closing animation are dropped, so that it is not started again.
        if (!std::exchange(isClosing, true)) playThen(CLOSES, &UILandWarriorShadyNotice::CloseUI);
    }

    void CloseUI() {
        CloseMe();
        // The scene changes only now, after the notice has played its closing and gone.
        backToTheSea();
    }
};

const Window<UILandWarriorPause> pauseWindow(_UI_LANDWARRIOR_PAUSE);
const Window<UILWGameWin> gameWinWindow(_UI_LW_GAME_WIN);
constexpr _E_WINDOWS _UI_LANDWARRIOR_SHADY_NOTICE{148};
const Window<UILandWarriorShadyNotice> endNoticeWindow(_UI_LANDWARRIOR_SHADY_NOTICE);

}  // namespace

void offerToLeave(bool heldSomething) {
    UIManager::OpenUI(_UI_LW_GAME_WIN, make<UILWGameWin>(heldSomething));
}

void endExpedition(ExpeditionEnd why) {
    UIManager::OpenUI(_UI_LANDWARRIOR_SHADY_NOTICE, make<UILandWarriorShadyNotice>(why));
}
