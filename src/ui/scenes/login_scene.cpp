/*
 * Resets the login method, the login state and the network session, then opens the splash window.
 * If that fails, a plain label in the middle of the scene tells the player.
 */
#include "ui/scenes/login_scene.h"

#include "core/doors/login.h"
#include "core/global_state.h"
#include "core/shared_context.h"
#include "engine/core/app.h"
#include "engine/text/label.h"
#include "net/login_handler.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/places.h"

namespace {

constexpr float FONT_SIZE = 24;

void tellOfMissingResources() {
    const auto label = make<Label>(
        "Resources missing, if you are using Android 6.0, please reboot your phone and try again due to "
        "permission bug.",
        "", FONT_SIZE);
    label->setPosition(app().windowSize().centre());
    NRScene::curSceneRootNode()->add(label);
}

const Place place(SCENE_TAG::login, [] { return make<NRSceneLogin>(); });

}  // namespace

void NRSceneLogin::OnEnterScene() {
    NRLoginHandler::getInstance().loginMethod = LoginMethod::none;
    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    netContext().resetSession();
    // Has to be immediate: a queued opening returns null too, and the message about missing
    // resources would then appear at every login.
    if (!UIManager::PushUI(_UI_SPLASH, "", true)) tellOfMissingResources();
}
