// Ends a broken connection: says why (the parameter is the text's key), tells the rest of the game, and
// offers the way back to the login or out of the program.
#include "core/doors/reconnection.h"
#include "core/doors/session.h"
#include "core/server_list.h"
#include "engine/core/app.h"
#include "net/worker.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_manager.h"

namespace {

class UICommonReconnectDialog : public IUIBase {
    std::string reason = "TIP_CONNECT_FAIL";

    void OnParam(const std::string& key) override { reason = key; }

    void OnShow() override {
        netWorker().closeQuietly();  // after a forced logout it is still open
        NREventManager::PushEvent(EVT_NET_ERROR);
        models().removeLayer();
        ui::setCameraMask(*this, ui::frontMask());
        ui::setPhrase(m_mainWidget, "label_content", reason);
        UIManager::DismissLoading();  // a wait of either kind would keep the touches from the buttons
    }

    void OnMenuCallback(Widget& touched) override {
        CloseNow();
        if (touched.name().starts_with("button_two_no")) app().quit();
        if (touched.name().starts_with("button_two_yes")) NRSceneManager::setNextScene(SCENE_TAG::login);
    }

    // Unanswered, it follows into the next scene, whose screen would else wait for ever for its data.
    void onExit() override {
        if (isOpen() && UIManager::exists()) UIManager::PushUI(_UI_RECONNECT, reason);
        IUIBase::onExit();
    }

    // The next lost link is told again.
    void OnHide() override { ServerManager::getInstance().lostLinkServerName.clear(); }
};

const Window<UICommonReconnectDialog> window(_UI_RECONNECT);

}  // namespace
