/*
 * Lays the chat and friends layer over a screen, and hangs the functions that open and close it on
 * the doors through which other screens reach it. Opening makes a bare layer, and one of the
 * setters then puts a page on it. The layer hides the 3D model beneath when it enters and puts it
 * back when it leaves. Questions about other players go to the shared relations code, with
 * handlers that lead back into the lists here.
 */
#include "ui/screens/social/social.h"

#include "core/doors/session.h"
#include "core/doors/social.h"
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "net/account_helper.h"
#include "net/requests/players.h"
#include "net/worker.h"
#include "ui/common/base_replies.h"
#include "ui/common/players/card.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/views.h"

namespace {

void closeSocialLayer() {
    if (UISocial* social = UISocial::onShow()) social->CloseUISocial();
}

const Hang socialRooms[] = {
    {doors::openChat,
        [](Node& owner, const std::string& partner) {
            UISocial::openSocialLayer(owner).setChatCall(partner);
        }},
    {doors::openFriends, [](Node& owner) { UISocial::openSocialLayer(owner).setFirendCall(); }},
    {doors::inviteFriends, [](Node& owner) { UISocial::openSocialLayer(owner).setFaceBookInvite(); }},
    {doors::CloseUISocial, closeSocialLayer},
};

void callCustomerService(UISocial&) {
    Utils::showCustomerService(AccountHelper::GetEmail(), hero().heroName);
}

}  // namespace

const ButtonTable<UISocial> UISocial::buttons = {
    {"button_chat_back", &UISocial::CloseUISocial},
    {"button_back", &UISocial::CloseUISocial},
    {"button_message_gm", callCustomerService},
};

const EventTable<UISocial> UISocial::events = {{EVT_LOGOUT, &UISocial::CloseUISocial}};

UISocial& UISocial::openSocialLayer(Node& owner) {
    // The former layer has to go first: m_pSocialLayer can point to one layer alone, and the new
    // one takes its place below.
    if (UISocial* former = onShow()) former->remove();
    UIInform::closeAutoInform(owner);
    const auto social = make<UISocial>();
    m_pSocialLayer = social;
    social->setName("social");
    ui::setCameraMask(*social, ui::frontMask());
    ui::layOver(owner, social);
    return *social;
}

void UISocial::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies, events);
    // Noted before the model is hidden, or it would always read as hidden and never come back in
    // restoreModel.
    coversModel = models().layer() && models().layer()->visible();
    models().showModelLayer(false);
}

void UISocial::onExit() {
    if (chatPage) chatPage->close();
    UIBasicLayer::onExit();
    restoreModel();
}

void UISocial::setChatCall(const std::string& partner) {
    // Without the chat server no chat page is made. Once the notice is confirmed, a layer that was
    // opened just for the chat has no view and closes, while one with the friends on show stays.
    if (!netWorker().IsConnectedChatServer()) {
        return UIInform::openConfirmYes(*this, "TIP_SOCIAL_CHAT_SERVER_NOT_CONNECTION", [this] {
            if (viewCount() == 0) CloseUISocial();
        });
    }
    // The page is made at the first call and kept, so a later partner is pushed onto the same one.
    if (!chatPage) chatPage.emplace(*this);
    chatPage->PushChatButton(partner);
}

void UISocial::CloseUISocial() {
    closeAllViews();
    remove();
}

// As it was, on show or not: notices show it meanwhile, and a player's card puts another in its place.
void UISocial::restoreModel() {
    // The visibility is set after the waiting model has been dealt with, so that coversModel has
    // the last word on it.
    if (const LAYER_TYPE waiting = models().getNeedShowLayerType(); waiting != LAYER_TYPE::none)
        models().operaModels(waiting);
    models().showModelLayer(coversModel);
}

// Other players. A no to any question closes the whole layer.

RelationHandlers UISocial::relationHandlers() {
    return {.done = [this](FriendAction) { friends.askAgain(); }, .declined = [this] { CloseUISocial(); }};
}

void UISocial::showCard(int cid) {
    ui::askForPlayerCard(*this, cid, {.pressed = [this](const CardPress& press) { askAbout(press); }});
}

void UISocial::askAbout(const CardPress& press) {
    RelationHandlers handlers = relationHandlers();
    if (press.action == CardAction::addFriend) {
        // Only a request for friendship has something to mark once it is sent, both on the views
        // and in the search results. The cid is copied because press is a reference that may be
        // gone by then.
        handlers.sent = [this, cid = press.cid] {
            ui::markFriendshipAsked(*this);
            search.markAsked(cid);
        };
    }
    ui::askAboutPlayer(*this, press, handlers);
}

void UISocial::ask(const Question& question, int cid, FriendAction action) {
    UIInform::openConfirmYesOrNO(
        *this, question, [this, cid, action] { ui::changeRelation(*this, cid, action, relationHandlers()); },
        relationHandlers().declined);
}
