/*
 * Turns the back key into a pause menu over the running scene. keyReleased() decides whether the
 * key is meant for the menu, and openGamePauseLayer() adds a UIPause, which holds voyage and
 * battle as long as it exists and pauses the music. Its buttons resume, open the settings, quit or
 * log out. Logging out goes through EVT_LOGOUT, which also removes the menu, and ends in the login
 * scene.
 */
#include "ui/framework/pause.h"

#include "core/doors/battle.h"
#include "core/doors/nation_war.h"
#include "core/doors/sea.h"
#include "core/doors/session.h"
#include "core/doors/settings.h"
#include "core/platform/utils.h"
#include "core/scene_tags.h"
#include "engine/audio/mixer.h"
#include "engine/core/app.h"
#include "engine/input/keys.h"
#include "net/account_helper.h"
#include "net/protocol.h"
#include "net/worker.h"
#include "ui/framework/inform.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/scenes/scene_manager.h"

namespace {

constexpr const char* LAYER_NAME = "UIPause";
constexpr const char* MENU = "common/navrelUI_common_pause.csb";
constexpr int DIMMED = 125;

class UIPause : public UIBasicLayer {
public:
    void open() {
        Widget* menu = openView(MENU);
        // A layer without its view must not stay: it would keep its holds and, by its name, stop
        // the next menu from opening.
        if (!menu) return remove();
        use(buttons);
        ui::setCameraMask(*this, ui::frontMask());
        // Settings and logging out need a player who is logged in.
        if (!protocol().loginReply || !netContext().session) {
            disable(ui::find(menu, "button_2"));
            disable(ui::find(menu, "button_4"));
        }
        NREventManager::RegEvent0(
            EVT_LOGOUT, [this] { remove(); }, this);
        mixer().pause();
    }

private:
    static const ButtonTable<UIPause> buttons;

    const Hold voyage = doors::holdVoyage(), battle = doors::holdBattle();
    // Read during construction, before open() pauses the mixer; read later, it could not tell
    // whether music was playing before the menu came.
    const bool m_holdsMusic = mixer().playing();  // there is none beside the results of a battle

    static void disable(Widget* button) {
        if (!button) return;
        button->setOpacity(DIMMED);
        button->setTouchable(false);
    }

    void resumeGame() {
        if (m_holdsMusic) mixer().resume();
        closeView(MENU);
        remove();
    }

    void askToLogOut() {
        UIInform::openConfirmYesOrNO(
            *this, {"TIP_SETTING_LOGOUT_TITLE", "TIP_SETTING_ACCOUNT_QUIT_GAME"}, [] {
                // The lambda captures nothing of the menu, because EVT_LOGOUT removes that layer
                // through the handler registered in open().
                NREventManager::PushEvent(EVT_LOGOUT);
                Utils::SignOut();
                ui::logOutToLogin();
            });
    }
};

const ButtonTable<UIPause> UIPause::buttons = {
    {"button_1", &UIPause::resumeGame},
    {"button_2", [](UIPause&) { doors::openSettingLayer(); }},
    {"button_3", [](UIPause&) { app().quit(); }},
    {"button_4", &UIPause::askToLogOut},
};

// Out of reach: nobody opens window 164. A menu that holds nothing and asks no question.
class UINewPause : public IUIBase {
    // Buttons 3 and 4 have the opposite meaning to those of UIPause: here 3 logs out and 4 quits.
    void OnMenuCallback(Widget& touched) override {
        CloseNow();
        if (touched.name().starts_with("button_3")) ui::logOutToLogin();
        if (touched.name().starts_with("button_4")) app().quit();
    }
};

const Window<UINewPause> window(_UI_NEW_PAUSE);

bool showsScreen(const Scene* scene) {
    return scene &&
           std::ranges::any_of(scene->childrenInPlace(), [](Node* child) { return as<UIBasicLayer>(child); });
}

// The first case that fits takes the key, so the order matters: in a nation war it asks about a
// retreat and no pause menu opens.
void keyReleased(Key key) {
    if (key != Key::back || !showsScreen(app().scene())) return;
    if (currentPlace() == SCENE_TAG::landWarrior) return;  // it has a menu of its own
    if (doors::isExploring()) return;
    if (app().scene()->child(NATION_WAR_LAYER_NAME)) return doors::askToRetreat();
    doors::closeSettingTerms();
    ui::openGamePauseLayer();
}

}  // namespace

namespace ui {

void openGamePauseLayer() {
    Scene* scene = app().scene();
    // The layer is found by its name, so a second press of the back key does not stack another
    // menu with its own holds.
    if (!scene || scene->child(LAYER_NAME)) return;
    const auto pause = make<UIPause>();
    pause->setName(LAYER_NAME);
    // It joins the scene before open() runs, since open() may have to remove it again.
    scene->add(pause, Level::menu);
    pause->open();
}

void backToLogin() {
    netContext().resetSession();
    netWorker().ReConnect();
    NRSceneManager::setNextScene(SCENE_TAG::login);
}

void logOutToLogin() {
    backToLogin();
    ProtocolThread::setHasValidEmailAndPassword(false);
    AccountHelper::ClearEmailAndPasswd();
}

void listenToBackKey() {
    constexpr int PRIORITY = -1;
    listenKeys(PRIORITY, keyReleased);
}

}  // namespace ui
