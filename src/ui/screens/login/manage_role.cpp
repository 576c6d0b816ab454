// What the player sees after the login: the account's one character, or the offer to create it. From here the
// game is entered.
#include "core/doors/handbook.h"
#include "core/doors/login.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/tutorial_stage.h"
#include "net/account_helper.h"
#include "net/protocol.h"
#include "net/requests/account.h"
#include "ui/framework/numbers.h"
#include "ui/framework/pause.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/enter_game.h"
#include "ui/screens/login/delete_role.h"
#include "ui/screens/login/shared.h"
#include "wire/account.h"

namespace {

class UILoginManageRole : public IUIBase {
    static const ButtonTable<UILoginManageRole> buttons;
    static const ReplyTable<UILoginManageRole> replies;

    // Every read goes through this accessor, so a redraw shows what AccountData holds at that
    // moment and the window keeps no copy of its own.
    static AccountData& account() { return AccountData::getInstance(); }

    void OnShow() override {
        login::report(login::Progress::roleShown);
        Utils::sendNewPlayerTrackingStep("go_into_role_list", hero().nation);
        use(buttons, replies);

        ui::setText(m_mainWidget, "image_content_bg/label_title", ui::literally(AccountHelper::GetEmail()));
        ui::shrinkToWidth(m_mainWidget, "image_content_bg/label_title");
        // An image rather than a button, so it is hooked up by hand to reach its entry in the
        // button table.
        SetCallbackForWidget(ui::find(m_mainWidget, "image_no_role"));
        login::driftBackground(m_mainWidget);
        RefreshRole();
    }

    // Runs when the window opens and again on every DeleteUserResult, so it sets both the card and
    // the offer each time and leaves nothing over from the state before. Without a character it
    // stops before any of the hero's fields are read.
    void RefreshRole() {
        Widget* card = ui::find(m_mainWidget, "image_account");
        ui::show(card, "", !account().needCreateCharacter);
        ui::show(m_mainWidget, "image_no_role", account().needCreateCharacter);
        if (account().needCreateCharacter) return;
        ui::setPortrait(card, "image_head", hero().icon);
        ui::setFlag(card, "image_flag", hero().nation);
        // Strictly between notBegun and landed the level comes from the experience the tutorial
        // has saved. In either of those two stages, and in any later one, it is the hero's own.
        const bool isBeforeLanding =
            tutorial::stage() != tutorial::Stage::notBegun && tutorial::stage() < tutorial::Stage::landed;
        ui::setLevel(card, "label_player_lv",
            isBeforeLanding ? DataUtils::GetExpLevel(tutorial::savedAmounts().exp) : hero().expLevel());
        ui::setText(card, "label_player_name", ui::literally(hero().heroName));
        ui::shrinkToWidth(card, "label_player_name");
    }

    void createRole() { UIManager::PushUI(_UI_CREATEROLE_CHARACTOR); }

    // The press is reported before anything is decided, so it counts even when it only leads to
    // the creation of a character. storyBegun follows only if enterGame says that it began a new
    // hero's story.
    void play() {
        login::report(login::Progress::playPressed);
        if (account().needCreateCharacter) return createRole();
        if (enterGame(protocol().mainTaskStatus) == Landing::storyOfNewHero)
            login::report(login::Progress::storyBegun);
    }

    void logOut() {
        ui::logOutToLogin();
        Utils::SignOut();
    }

    void openChangeLog() { doors::tellNews(_UI_MANAGEROLE); }

    // The second step of a deletion. Below 1 there is only a notice; otherwise the next window
    // gets the number left and the action to run. That action uses this window, hence whileOpen
    // around it.
    void deletionsCounted(const wire::CheckDeleteCharactersNumResult& reply) {
        constexpr int ONLY_THE_CHARACTER = 2;  // DeleteUser.deleteAccount
        if (reply.remainNum < 1) return UIManager::ShowTipsOneBtn("TIP_LOGIN_DELETE_USER");
        openDeleteRole(
            reply.remainNum, whileOpen([this] { request::SendDeleteUser(ONLY_THE_CHARACTER, this); }));
    }
};

// button_del deletes nothing yet: it asks how many deletions remain, and deletionsCounted goes on
// from the reply. The empty card's image and its button both lead to createRole.
const ButtonTable<UILoginManageRole> UILoginManageRole::buttons = {
    {"button_play", &UILoginManageRole::play},
    {"button_logout", &UILoginManageRole::logOut},
    {"button_del", [](UILoginManageRole& self) { request::SendCheckDeleteCharactersNum(&self); }},
    {"image_no_role", &UILoginManageRole::createRole},
    {"button_head_no", &UILoginManageRole::createRole},
    {"button_noticehelp", &UILoginManageRole::openChangeLog},
};

const ReplyTable<UILoginManageRole> UILoginManageRole::replies = {
    on<wire::CheckDeleteCharactersNumResult>(&UILoginManageRole::deletionsCounted),
    on<wire::DeleteUserResult>(&UILoginManageRole::RefreshRole),
};

const Window<UILoginManageRole> window(_UI_MANAGEROLE);

}  // namespace
