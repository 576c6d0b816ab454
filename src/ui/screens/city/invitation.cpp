/*
 * Leads from the button in the event column to an offer, then to the server's bonus and the view
 * that shows it. The amount on both views comes from haveInviteBonus in the shared city data,
 * since the handler of the reply takes nothing from it. Both views also offer inviteOthers, which
 * closes the view before it opens the way to friends.
 */
#include "ui/screens/city/invitation.h"

#include "core/doors/social.h"
#include "net/requests/rewards.h"
#include "ui/framework/numbers.h"
#include "ui/framework/story_fades.h"
#include "wire/city.h"
#include "wire/rewards.h"

namespace {

constexpr const char* OFFER = "event/navrelUI_event_invited.csb";
constexpr const char* REWARD = "event/navrelUI_event_invited_reward.csb";

}  // namespace

const ButtonTable<Invitation> Invitation::buttons = {{"button_invent", &Invitation::openGetFaceBookReward}};

const ReplyTable<Invitation> Invitation::replies = {
    on<wire::GetInviteBonusResult>(&Invitation::inviteBonusGiven),
};

void Invitation::openGetFaceBookReward() {
    constexpr int USUAL_BONUS = 10;
    const int offered = visit.m_cityData ? visit.m_cityData->haveInviteBonus : 0;
    Widget* view = screen.openView(OFFER);
    Widget* content = ui::find(view, "panel_invited_content");
    // An offer of 25 shows 25; zero, or no city data yet, shows the usual 10.
    ui::setCount(content, "text_1", offered ? offered : USUAL_BONUS);
    ui::setPhrase(content, "text_2", "TIP_SOCIAL_FACEBOOK_CONTENT_2");
    ui::setPhrase(content, "text_3", "TIP_SOCIAL_FACEBOOK_CONTENT_3");
    ui::onTap(view, "button_invite_others", [this] { inviteOthers(); });
    ui::onTap(view, "button_facebook_invited_reward", [this] {
        request::getInviteBonus(&screen);
        screen.closeView(OFFER);
    });
}

void Invitation::inviteBonusGiven() {
    ui::hide(root, "panel_activity_invent");
    // The exchange takes the bonus out as it reads it: 25 goes to the reward view and 0 stays
    // behind, so the same bonus is not shown twice.
    openFacebookInviteOthers(visit.m_cityData ? std::exchange(visit.m_cityData->haveInviteBonus, 0) : 0);
}

void Invitation::openFacebookInviteOthers(int bonus) {
    Widget* view = screen.openView(REWARD);
    Widget* content = ui::find(view, "panel_reward_concent");
    ui::setGain(content, "text_amount", bonus);
    ui::setPhrase(content, "text_invite", "TIP_MAINCITY_FACEBOOK_INVITE_OTHERS");
    ui::onTap(view, "button_invite_others", [this] { inviteOthers(); });
    ui::onTap(view, "button_facebook_reward_close", [this] {
        screen.closeView(REWARD);
        screen.notifyCompleted(JOB_INVITATION);
    });
}

void Invitation::inviteOthers() {
    screen.closeView();
    doors::inviteFriends(screen);
}
