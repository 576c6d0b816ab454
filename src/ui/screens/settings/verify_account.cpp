// The city's offer of a reward for a verified address: it tells how to verify, or hands the reward out. The
// city has one at most, so it goes away as soon as it has nothing left to show. What came of an address or a
// claim is told by the account's receiver, which also updates the city.
#include "core/doors/settings.h"
#include "net/requests/account.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/screens/settings/email_form.h"
#include "wire/account.h"

namespace {

constexpr const char* NAME = "VerifyAccount";
constexpr const char* OFFER = "event/navrelUI_event_verifyaccount.csb";
constexpr float CLAIM_FONT_SIZE = 26;

// With a free line below.
void setSpaced(Text* label, const char* key) {
    if (!label) return;
    ui::setPhrase(label, "", key);
    ui::SetTextContentSize(label, "", label->fontSize());
}

class UIVerifyAccount : public UIBasicLayer {
public:
    static void createVertifyLayer(Node& owner) {
        if (!owner.child(NAME)) ui::layOver(owner, make<UIVerifyAccount>());
    }

    bool init() override {
        setName(NAME);
        use(buttons, replies);
        request::getEmailVerifiedInfo(wished(this));
        return true;
    }

private:
    static const ButtonTable<UIVerifyAccount> buttons;
    static const ReplyTable<UIVerifyAccount> replies;

    void initStaticData(const wire::GetEmailVerifiedInfoResult& state);
    void openResetEmail();
    void claimReward();
    void leave();
};

// The odd spellings are those of the scene file.
const ButtonTable<UIVerifyAccount> UIVerifyAccount::buttons = {
    {"button_verfic_close", &UIVerifyAccount::leave},
    {"button_verify_reward", &UIVerifyAccount::claimReward},
    {"button_verfi_your_account", &UIVerifyAccount::openResetEmail},
};

const ReplyTable<UIVerifyAccount> UIVerifyAccount::replies = {
    on<wire::GetEmailVerifiedInfoResult>(&UIVerifyAccount::initStaticData, &UIVerifyAccount::leave),
    on<wire::AuthenticateAccountResult>(&UIVerifyAccount::leave, &UIVerifyAccount::leave),
    on<wire::GetEmailVerifiedRewardResult>(&UIVerifyAccount::leave, &UIVerifyAccount::leave),
};

void UIVerifyAccount::initStaticData(const wire::GetEmailVerifiedInfoResult& state) {
    Widget* view = openView(OFFER);
    ui::show(view, "panel_nopass", !state.authenticated);
    ui::setPhrase(view, "panel_nopass/label_vertify_content_1", "TIP_VERTIFY_NO_PASS_CONTENT_1");
    setSpaced(ui::find<Text>(view, "panel_nopass/label_vertify_content_2"), "TIP_VERTIFY_NO_PASS_CONTENT_2");
    ui::setCount(view, "panel_nopass/label_reward_num", state.addGolds);

    ui::show(view, "panel_pass", state.authenticated);
    auto* claim = ui::find<Text>(view, "panel_pass/label_content_1");
    if (claim) claim->setFontSize(CLAIM_FONT_SIZE);
    setSpaced(claim, "TIP_VERTIFY_PASS_GET_REWARD_CONTENT");
    ui::setCount(view, "panel_pass/label_vertify_num", state.addGolds);
}

void UIVerifyAccount::openResetEmail() {
    openEmailForm(*this, [this] { closeView(OFFER); });
}

void UIVerifyAccount::claimReward() {
    request::getEmailVerifiedReward(this);
    closeView(OFFER);
}

void UIVerifyAccount::leave() {
    closeAllViews();
    remove();
}

const Hang hang(doors::verifyAccount, &UIVerifyAccount::createVertifyLayer);

}  // namespace
