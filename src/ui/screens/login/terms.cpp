// The terms of use. Before the first game the player accepts them or leaves; else they are only read.
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "engine/core/app.h"
#include "ui/framework/tables.h"
#include "ui/framework/web_page.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/shared.h"
#include "ui/screens/login/windows.h"

namespace {

class UILoginEula : public IUIBase {
public:
    // Opened by its number the window is made without an argument and so only shows the terms;
    // askToAcceptTerms passes true.
    explicit UILoginEula(bool asksToAccept = false) : asksToAccept(asksToAccept) {}

private:
    static const ButtonTable<UILoginEula> buttons;

    const bool asksToAccept;

    void OnShow() override {
        use(buttons);
        // Either the close button or the pair of answers is shown, so a player who is asked cannot
        // just close the window.
        ui::show(m_mainWidget, "button_agreement_close", !asksToAccept);
        ui::show(m_mainWidget, "button_reject", asksToAccept);
        ui::show(m_mainWidget, "button_accept", asksToAccept);
        ui::showWebPage(m_mainWidget, "image_content_bg", ui::TERMS_PAGE);
    }

    // Nothing is stored, so the splash asks again the next time the game is started.
    void reject() {
        Utils::sendNewPlayerTrackingStep("user_reject_protocol");
        app().quit();
    }

    // The answer is stored first, for the splash to find at later starts. The terms close before
    // the start window opens, so they do not remain beneath it.
    void accept() {
        Utils::sendNewPlayerTrackingStep("user_accept_protocol");
        DataUtils::SetIntForKey(login::TERMS_ACCEPTED_KEY, 1, Scope::device);
        CloseMe();
        UIManager::PushUI(_UI_START);
    }
};

const ButtonTable<UILoginEula> UILoginEula::buttons = {
    {"button_reject", &UILoginEula::reject},
    {"button_accept", &UILoginEula::accept},
    {"button_agreement_close", &UILoginEula::CloseMe},
};

const Window<UILoginEula> window(_UI_EULA);

}  // namespace

void login::askToAcceptTerms() {
    UIManager::OpenUI(_UI_EULA, make<UILoginEula>(true));
}
