// The last step of a new character: the first mate. Done registers the name, and then the character is
// created.
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "engine/core/random.h"
#include "net/requests/account.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/shared.h"
#include "ui/screens/login/windows.h"
#include "wire/account.h"

namespace {

enum MateKind { BATTLE = 1, BUSINESS = 2 };

// The server's number: the two mates of a man come first, then those of a woman.
int firstMateOf(MateKind kind, int sex) {
    // A man's mates are 1 for battle and 2 for business. A woman's are 2 + 1 = 3 and 2 + 2 = 4.
    return sex == MAN ? kind : BUSINESS + kind;
}

MateKind kindOf(int firstMate) {
    // Battle mates have the odd numbers, 1 and 3, for either sex. 0, which means no mate yet,
    // would come out as BUSINESS, so the caller has to test for it first.
    return firstMate % 2 == 1 ? BATTLE : BUSINESS;
}

class UILoginCreaterRoleFirstmate : public IUIBase {
    using Self = UILoginCreaterRoleFirstmate;
    static const ButtonTable<Self> buttons;
    static const ReplyTable<Self> replies;

    // This is a reference, not a copy: a choice made here is in the account data at once, and is
    // still there when the player goes back a window and returns.
    NewCharacter& chosen = AccountData::getInstance().newCharacter;

    void OnShow() override {
        use(buttons, replies);
        login::report(login::Progress::firstMateShown);
        SetCallbackForWidget(ui::find(m_mainWidget, "panel_battle"));
        SetCallbackForWidget(ui::find(m_mainWidget, "panel_business"));
        for (const char* mate : {"panel_battle/image_mate", "panel_business/image_mate"})
            ui::setIcon(m_mainWidget, mate, getCheifIconPath(chosen.nation, chosen.sex));
        // An earlier choice keeps its kind, but its number is worked out again for the present
        // sex. If the player took mate 1 as a man and has since become a woman, the kind is BATTLE
        // and the number becomes 3. Without an earlier choice the kind is drawn by lot, so there
        // is a valid mate even if the player touches nothing.
        UpdateSelFirstmate(
            chosen.firstMate ? kindOf(chosen.firstMate) : MateKind(randomInt(BATTLE, BUSINESS)));
    }

    void UpdateSelFirstmate(MateKind kind) {
        chosen.firstMate = firstMateOf(kind, chosen.sex);
        login::showMark(m_mainWidget, "checkbox_battle", kind == BATTLE);
        login::showMark(m_mainWidget, "checkbox_buss", kind == BUSINESS);
    }

    void chooseBattle() { UpdateSelFirstmate(BATTLE); }

    void chooseBusiness() { UpdateSelFirstmate(BUSINESS); }

    // Only the name, sex and portrait go out here. The nation and the mate follow in
    // createCharacter(), which the reply table calls once the server has taken the name.
    void done() { request::SendInsertUserName(chosen.name, chosen.sex, chosen.icon, this); }

    void createCharacter() { request::SendCreateCharacter(chosen.firstMate, chosen.nation, this); }
};

const ButtonTable<UILoginCreaterRoleFirstmate> UILoginCreaterRoleFirstmate::buttons = {
    {"button_done_firstmate", &Self::done},
    {"button_previous_firstmate", [](Self&) { UIManager::PushUI(_UI_CREATEROLE_HOMETOWN); }},
    {"panel_battle", &Self::chooseBattle},
    {"button_battle", &Self::chooseBattle},
    {"panel_business", &Self::chooseBusiness},
    {"button_business", &Self::chooseBusiness},
};

const ReplyTable<UILoginCreaterRoleFirstmate> UILoginCreaterRoleFirstmate::replies = {
    on<wire::InsertUserNameResult>(&Self::createCharacter, "TIP_USER_NAME_VAID_USED"),
};

const Window<UILoginCreaterRoleFirstmate> window(_UI_CREATEROLE_FIRSTMATE);

}  // namespace
