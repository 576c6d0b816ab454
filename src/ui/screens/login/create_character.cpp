// The first step of a new character: sex, portrait and name. The name is tested here and then by the server;
// only one that both have accepted leads on.
#include "core/doors/login.h"
#include "core/platform/utils.h"
#include "core/util/strings.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "engine/core/random.h"
#include "engine/files/files.h"
#include "net/reply.h"
#include "net/requests/account.h"
#include "ui/common/typing/input_rules.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/layout.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/shared.h"
#include "ui/screens/login/windows.h"
#include "wire/account.h"

namespace {

constexpr int FACES = 4;  // of each sex. The men's portraits count from 1, the women's follow
constexpr const char* NAME_BOX = "editbox_name";

void ShowInvalidNameTips(const NameFault& fault) {
    Utils::sendNewPlayerTrackingStep(fault.step);
    UIManager::ShowTipsOneBtn(fault.tip);
}

class UILoginCreaterRoleCharactor : public IUIBase {
    using Self = UILoginCreaterRoleCharactor;

public:
    UILoginCreaterRoleCharactor() = default;

    // On the way back from the next window: the choices, the later ones too, are as the player left them.
    explicit UILoginCreaterRoleCharactor(const NewCharacter& chosen)
        : chosen(chosen),
          sex(chosen.sex),
          face((chosen.icon - 1) % FACES),
          test{.name = chosen.name, .isAccepted = true} {}

private:
    static const ButtonTable<Self> buttons;
    static const ReplyTable<Self> replies;

    // The last name that the server was asked about.
    struct NameTest {
        std::string name;
        bool leadsOn = false;  // the player has pressed next, and waits for it
        bool isUnderWay = false, isAccepted = false;
    };

    NewCharacter chosen;
    int sex = randomInt(MAN, WOMAN);
    int face = randomInt(0, FACES - 1);
    NameTest test;

    void OnShow() override {
        login::report(login::Progress::characterShown);
        Utils::sendNewPlayerTrackingStep("go_into_create_role");
        use(buttons, replies);
        UpdateSelSex(sex);
        ui::placeAfter(m_mainWidget, "panel_guild_name/label_content", "label_guild_name");
        ui::replaceByEditBox(m_mainWidget, "textfield_name", NAME_BOX, [this] { editBoxReturn(); });
        ui::setText(m_mainWidget, NAME_BOX, test.name);
    }

    int portrait() const { return 1 + face + (sex == MAN ? 0 : FACES); }

    std::string nickname() const { return StrUtils::trim(ui::textOf(m_mainWidget, NAME_BOX)); }

    void UpdateSelSex(int chosen) {
        sex = chosen;
        login::showMark(m_mainWidget, "button_male/checkbox_1", sex == MAN);
        login::showMark(m_mainWidget, "button_female/checkbox_2", sex == WOMAN);
        UpdateSelIcon();
    }

    void turnFace(int step) {
        face = (face + step + FACES) % FACES;
        UpdateSelIcon();
    }

    void UpdateSelIcon() {
        if (files().exists(getPlayerIconPath(portrait())))
            ui::setPortrait(m_mainWidget, "image_head", portrait());
    }

    void editBoxReturn() {
        test.leadsOn = false;
        if (!test.isAccepted) DoCheckName();
    }

    void DoCheckName() {
        if (const NameFault* fault = faultOfName(nickname())) return ShowInvalidNameTips(*fault);
        test.name = nickname();
        test.isUnderWay = true;
        request::SendCheckNickName(test.name, this);
    }

    void nameAccepted() {
        test.isUnderWay = false;
        test.isAccepted = true;
        if (test.leadsOn) GotoNext();
    }

    void nameRefused(int code) {
        test.isUnderWay = test.isAccepted = false;
        if (isRefusal(code)) UIManager::ShowTipsOneBtn("TIP_USER_NAME_REPEAT");
    }

    // The touch on the button may itself have ended the typing, and so have started the test.
    void next() {
        login::report(login::Progress::characterDone);
        test.leadsOn = test.isUnderWay;
        if (!test.isUnderWay) GotoNext();
    }

    // The answer about a nation opens the next window.
    void GotoNext() {
        if (!IsValidName(nickname()) || !test.isAccepted) return ShowInvalidNameTips(INVALID_NAME);
        if (nickname() != test.name) {
            test = {.leadsOn = true};
            return DoCheckName();
        }
        Utils::sendNewPlayerTrackingStep("name_good_go_next");
        chosen.name = test.name;
        chosen.sex = sex;
        chosen.icon = portrait();
        AccountData::getInstance().newCharacter = chosen;
        UIManager::PushUI(_UI_CREATEROLE_HOMETOWN);
    }
};

const ButtonTable<UILoginCreaterRoleCharactor> UILoginCreaterRoleCharactor::buttons = {
    {"button_next", &Self::next},
    {"button_male", [](Self& self) { self.UpdateSelSex(MAN); }},
    {"button_female", [](Self& self) { self.UpdateSelSex(WOMAN); }},
    {"button_left", [](Self& self) { self.turnFace(-1); }},
    {"button_right", [](Self& self) { self.turnFace(1); }},
};

const ReplyTable<UILoginCreaterRoleCharactor> UILoginCreaterRoleCharactor::replies = {
    on<wire::CheckNameResult>(&Self::nameAccepted, &Self::nameRefused),
};

const Window<UILoginCreaterRoleCharactor> window(_UI_CREATEROLE_CHARACTOR);

}  // namespace

void login::returnToCharacter(const NewCharacter& chosen) {
    UIManager::OpenUI(_UI_CREATEROLE_CHARACTOR, make<UILoginCreaterRoleCharactor>(chosen));
}
