// What lies behind some entries of the event column: the gift pack and its countdown, the account's
// verification, the invitation of friends, the new features and the pirates' attack.
#include "app/doors/pirates.h"
#include "app/doors/social.h"
#include "data/static/catalogue/scene_files.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/shine.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/screens/city/main_city.h"

namespace {

constexpr const char *INVITATION_OFFER = CSB_EVENT_ACCOUNT[1], *INVITATION_REWARD = CSB_EVENT_ACCOUNT[2];
constexpr const char* NEW_FEATURES = CSB_EVENT[5];

}  // namespace

// The list of activities and the quest book ask about war and pirates too, and leave the answer to the city.
const ReplyTable<UIMain> UIMain::entryReplies = {
    on<wire::GetInviteBonusResult>(&UIMain::inviteBonusGiven),
    onAny<wire::GetPirateAttackInfoResult>(&UIMain::pirateAttackTold, AsToast{"TIP_ACTIVITY_NOT_STARTE"}),
    onAny<wire::GetCityPrepareStatusResult>(&UIMain::warTold, &UIMain::warRefused),
};

void UIMain::showGiftPackBg(bool shown) {
    rewards.m_giftPackShown = shown;
    ui::show(root, "panel_libao", shown);
    ui::setShining(ui::find(root, "panel_libao/button_libao"), shown);
}

// The second in which the server answered counts as gone. The label has no room for days.
void UIMain::showLimitPackTime(int64_t secondsLeft) {
    const int64_t seconds = secondsLeft > 0 ? secondsLeft - 1 : 0;
    showGiftPackBg(seconds > 0);
    ui::countDown(*this, "gift pack", seconds, [this](int64_t left) {
        ui::setText(root, "label_libao_time", ui::clockText(left % ui::DAY));
        if (left == 0) showGiftPackBg(false);
    });
}

void UIMain::showVerify(bool shown) {
    ui::show(root, "panel_verify", shown);
}

void UIMain::showFaceBookInvitedHints(bool shown) {
    ui::show(root, "panel_activity_invent", shown);
}

void UIMain::openGetFaceBookReward() {
    constexpr int USUAL_BONUS = 10;
    const int bonus = m_cityData && m_cityData->haveInviteBonus ? m_cityData->haveInviteBonus : USUAL_BONUS;
    Widget* view = openView(INVITATION_OFFER);
    Widget* content = ui::find(view, "panel_invited_content");
    ui::setText(content, "text_1", "x" + std::to_string(bonus));
    ui::setTip(content, "text_2", "TIP_SOCIAL_FACEBOOK_CONTENT_2");
    ui::setTip(content, "text_3", "TIP_SOCIAL_FACEBOOK_CONTENT_3");
    ui::onTap(view, "button_invite_others", [this] { inviteOthers(); });
    ui::onTap(view, "button_facebook_invited_reward", [this] {
        protocol().getInviteBonus(this);
        closeView(INVITATION_OFFER);
    });
}

void UIMain::inviteBonusGiven(const wire::GetInviteBonusResult& reply) {
    flushCionAndGold({reply.coins, reply.golds});
    showFaceBookInvitedHints(false);
    openFacebookInviteOthers(m_cityData ? std::exchange(m_cityData->haveInviteBonus, 0) : 0);
}

void UIMain::openFacebookInviteOthers(int bonus) {
    Widget* view = openView(INVITATION_REWARD);
    Widget* content = ui::find(view, "panel_reward_concent");
    ui::setText(content, "text_amount", "+" + std::to_string(bonus));
    ui::setTip(content, "text_invite", "TIP_MAINCITY_FACEBOOK_INVITE_OTHERS");
    ui::onTap(view, "button_invite_others", [this] { inviteOthers(); });
    ui::onTap(view, "button_facebook_reward_close", [this] {
        closeView(INVITATION_REWARD);
        notifyCompleted(int(CityJob::warLosses));
    });
}

void UIMain::inviteOthers() {
    closeView();
    doors::inviteFriends(*this);
}

void UIMain::openNewFeatures() {
    Widget* view = openView(NEW_FEATURES);
    ui::setItemParagraph(view, "label_bonus_content_2", ui::textOf(view, "label_bonus_content_2"));
    ui::addListViewBar(view, "listview_content");
    ui::hide(view, "button_go");
    ui::onTap(view, "button_close", [this] { closeView(NEW_FEATURES); });
}

void UIMain::pirateAttackTold(const wire::GetPirateAttackInfoResult& attack) {
    doors::pirateAttack(attack);
}
