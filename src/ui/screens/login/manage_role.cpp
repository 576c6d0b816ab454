// What the player sees after the login: the account's one character, or the offer to create it. From here the
// game is entered.
#include "app/platform/utils.h"
#include "data/models/account.h"
#include "data/models/account_helper.h"
#include "data/models/hero.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/framework/enter_game.h"
#include "ui/framework/numbers.h"
#include "ui/framework/pause.h"
#include "ui/framework/tables.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/shared.h"

namespace {

class UILoginManageRole : public IUIBase {
    static const ButtonTable<UILoginManageRole> buttons;
    static const EventTable<UILoginManageRole> events;
    AccountData& account = AccountData::getInstance();

    void OnShow() override {
        login::report(login::Progress::roleShown);
        Utils::sendNewPlayerTrackingStep("go_into_role_list", hero().nation);
        use(buttons, events);
        login::listenForChangeLog(*this);

        ui::setText(m_mainWidget, "image_content_bg/label_title", ui::literally(AccountHelper::GetEmail()));
        ui::shrinkToWidth(m_mainWidget, "image_content_bg/label_title");
        SetCallbackForWidget(ui::find(m_mainWidget, "image_no_role"));
        login::driftBackground(m_mainWidget);
        RefreshRole();
    }

    void RefreshRole() {
        Widget* card = ui::find(m_mainWidget, "image_account");
        ui::show(card, "", !account.needCreateCharacter);
        ui::show(m_mainWidget, "image_no_role", account.needCreateCharacter);
        if (account.needCreateCharacter) return;
        ui::setPortrait(card, "image_head", hero().icon);
        ui::setFlag(card, "image_flag", hero().nation);
        ui::setLevel(card, "label_player_lv", hero().expLevel());
        ui::setText(card, "label_player_name", ui::literally(hero().heroName));
        ui::shrinkToWidth(card, "label_player_name");
    }

    void createRole() { UIManager::PushUI(_UI_CREATEROLE_CHARACTOR); }

    void play() {
        login::report(login::Progress::playPressed);
        if (account.needCreateCharacter) return createRole();
        if (enterGame(account.shipX, account.shipY, protocol().mainTaskStatus) == Landing::storyOfNewHero)
            login::report(login::Progress::storyBegun);
    }

    void logOut() {
        ui::logOutToLogin();
        Utils::SignOut();
    }

    void askForChangeLog() {
        account.isClickSettingAbout = false;
        NRMsgFunc1::SendGetChangeLog();
    }
};

const ButtonTable<UILoginManageRole> UILoginManageRole::buttons = {
    {"button_play", &UILoginManageRole::play},
    {"button_logout", &UILoginManageRole::logOut},
    {"button_del", [](UILoginManageRole&) { NRMsgFunc1::SendCheckDeleteCharactersNum(); }},
    {"image_no_role", &UILoginManageRole::createRole},
    {"button_head_no", &UILoginManageRole::createRole},
    {"button_noticehelp", &UILoginManageRole::askForChangeLog},
};

const EventTable<UILoginManageRole> UILoginManageRole::events = {
    {EVT_ROLE_DELETED, &UILoginManageRole::RefreshRole},
};

const Window<UILoginManageRole> window(_UI_MANAGEROLE);

}  // namespace
