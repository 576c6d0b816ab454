// For a client that is too old: the way to the app's page in the store, and help where that does not work.
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "net/account_helper.h"
#include "ui/framework/tables.h"
#include "ui/framework/web_page.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/windows.h"

namespace {

constexpr _E_WINDOWS _UI_LOGIN_UPDATE_HELP{125};

// Opened from the notice in the start window's version check. Both ways out close this window
// before going on, so neither the help nor the store leaves the prompt standing behind it.
class UIUpdateGame : public IUIBase {
    static const ButtonTable<UIUpdateGame> buttons;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_title", "TIP_GAME_UPDATE_TITLE");
        ui::setPhrase(m_mainWidget, "label_content", "TIP_GAME_UPDATE_CONTENT");
    }

    void openHelp() {
        CloseMe();
        UIManager::PushUI(_UI_LOGIN_UPDATE_HELP);
    }

    void openStore() {
        CloseMe();
        Utils::openGoogleMarketById();
    }
};

// Despite its name button_game_exit does not leave the game: it opens the help. The names belong
// to the scene, the actions are given here.
const ButtonTable<UIUpdateGame> UIUpdateGame::buttons = {
    {"button_game_exit", &UIUpdateGame::openHelp},
    {"button_game_reconn", &UIUpdateGame::openStore},
};

// Help for a player whom the store did not get any further: a page to read, a button that clears
// the cache and one that turns to customer service.
class UILoginUpdateHelp : public IUIBase {
    static const ButtonTable<UILoginUpdateHelp> buttons;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_title_eula", "TIP_UPDATE_HELP_TITLE");
        // The captions are set anew because in the terms of use the same two buttons reject and
        // accept.
        ui::setPhrase(m_mainWidget, "button_reject", "TIP_WEB_VIEW_BUTTON_1");
        ui::setPhrase(m_mainWidget, "button_accept", "TIP_WEB_VIEW_BUTTON_2");
        // All three are needed here, whereas the terms show either the first or the other two.
        ui::show(m_mainWidget, {"button_agreement_close", "button_reject", "button_accept"});
        ui::showWebPage(m_mainWidget, "image_content_bg", "/updatehelp.php");
    }

    // The stored address and the hero's name go along to tell the service who is asking.
    void askForService() { Utils::showCustomerService(AccountHelper::GetEmail(), hero().heroName); }
};

// It shares its scene file with the terms of use, hence the names.
const ButtonTable<UILoginUpdateHelp> UILoginUpdateHelp::buttons = {
    {"button_reject", [](UILoginUpdateHelp&) { Utils::clearCache(); }},
    {"button_accept", &UILoginUpdateHelp::askForService},
    {"button_agreement_close", &UILoginUpdateHelp::CloseMe},
};

const Window<UIUpdateGame> prompt(_UI_UPDATE_GAME);
const Window<UILoginUpdateHelp> help(_UI_LOGIN_UPDATE_HELP);

}  // namespace
