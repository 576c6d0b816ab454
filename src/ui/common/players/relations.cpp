/*
 * Takes a press on a player's card through to the server's answer. A press first meets the
 * objections that can be told locally, which end it with a notice; otherwise a question opens, and
 * a yes sends the request. Changes of a relation share one request, whose success closes the card,
 * shows a toast and runs done. An invitation to the guild has a request of its own and runs
 * neither done nor the refusal text. For both, sent runs as soon as the request call returns.
 */
#include "ui/common/players/relations.h"

#include "data/models/hero.h"
#include "net/requests/guild.h"
#include "net/requests/players.h"
#include "ui/common/players/card.h"
#include "ui/framework/errand.h"
#include "ui/framework/inform.h"
#include "wire/guild.h"
#include "wire/players.h"

namespace {

// Told in two places: before the question when the nations differ, and after the server has
// refused with FOREIGNER.
constexpr const char* OTHER_NATION = "TIP_GUILD_INVITED_FAILED_NOT_SAME_COUNTRY_CONTENT";

// By FriendAction.
constexpr const char* SUCCESSES[] = {"TIP_SOCIAL_ADD_FRIEND_SUCCESS", "TIP_SOCIAL_DETELE_FRIEND_SUCCESS",
    "TIP_SOCIAL_ADD_BLACK_LIST_SUCCESS", "TIP_SOCIAL_ADDED_FRIEND_SUCCESS", "TIP_SOCIAL_ADDREFUSAL_SUCCESS",
    "TIP_REMOVE_BLOCK_SUCCESS"};

// Null when there is none.
const char* objectionTo(const CardPress& press) {
    // An invitation is judged by nation alone. Deleting, blocking and unblocking meet no
    // objection, so they go straight to their question.
    if (press.action == CardAction::invite) return press.nation == hero().nation ? nullptr : OTHER_NATION;
    if (press.action != CardAction::addFriend) return nullptr;
    if (press.cid == hero().cid) return "TIP_SOCIAL_NOT_ADD_FRIENDED";
    if (press.relation == Relation::asked) return "TIP_SOCIAL_AGAIN_ADD_FRIENDS";
    return press.relation == Relation::friends ? "TIP_SOCIAL_ALREADY_GOOD_FRIEND" : nullptr;
}

void invite(Node& owner, int cid, const RelationHandlers& handlers) {
    const auto invited = [&owner](const wire::InviteUserToGuildResult&) {
        UIInform::openViewAutoClose(owner, "TIP_GULID_INVINT_SUCCESS");
    };
    const auto refused = [&owner](int code) {
        constexpr int FOREIGNER = 11;
        UIInform::openConfirmYes(owner, code == FOREIGNER ? OTHER_NATION : "TIP_GULID_INVINT_FAIL");
    };
    request::inviteUserToGuild(cid, Errand::under<wire::InviteUserToGuildResult>(owner, invited, refused));
    if (handlers.sent) handlers.sent();
}

}  // namespace

namespace ui {

void askAboutPlayer(Node& owner, const CardPress& press, const RelationHandlers& handlers) {
    if (const char* objection = objectionTo(press)) return UIInform::openConfirmYes(owner, objection);

    // Copied because the answer comes after this call, when press may be gone.
    const int cid = press.cid;
    // Capturing by reference is fine for ask itself, which runs only within this call. The inner
    // function waits for the player, so it holds copies of the cid, the action and the handlers.
    const auto ask = [&](const Question& question, FriendAction action) {
        // Removing and blocking use the question for a loss, even when the blocked player is a
        // stranger.
        const bool partsThem = action == FriendAction::remove || action == FriendAction::block;
        (partsThem ? UIInform::askBeforeLoss : UIInform::openConfirmYesOrNO)(
            owner, question,
            [&owner, cid, action, handlers] { changeRelation(owner, cid, action, handlers); },
            handlers.declined);
    };
    const bool isFriend = press.relation == Relation::friends;
    switch (press.action) {
        case CardAction::addFriend:
            return ask({"TIP_SOCIAL_ADD_FRIEND_TITLE", "TIP_SOCIAL_ADD_FRIEND"}, FriendAction::add);
        case CardAction::deleteFriend:
            return ask({"TIP_SOCIAL_DELETE_FRIEND_TITLE", "TIP_SOCIAL_DELETE_FRIEND"}, FriendAction::remove);
        case CardAction::block:
            return ask({"TIP_SOCIAL_BLOCK_TITLE",
                           isFriend ? "TIP_SOCIAL_BLOCK_FRIEND" : "TIP_SOCIAL_BLOCK_STRANGER"},
                FriendAction::block);
        case CardAction::unblock:
            return ask({"TIP_REMOVE_BLOCK_TITLE", "TIP_REMOVE_BLOCK"}, FriendAction::unblock);
        // Not a FriendAction, so it can't go through ask and changeRelation.
        case CardAction::invite:
            return UIInform::openConfirmYesOrNO(
                owner, {handlers.inviteTitle, "TIP_GUILD_INVINT_GUILD"},
                [&owner, cid, handlers] { invite(owner, cid, handlers); }, handlers.declined);
    }
}

void changeRelation(Node& owner, int cid, FriendAction action, const RelationHandlers& handlers) {
    // The toast and done go by the action in the reply, not by the one requested. A code outside
    // the table gets no toast, yet done still runs with it.
    const auto changed = [&owner, done = handlers.done](const wire::FriendsOperationResult& result) {
        ui::closePlayerCard(owner);
        if (const char* text = successTextOf(FriendAction(result.actionCode)))
            UIInform::openViewAutoClose(owner, text);
        if (done) done(FriendAction(result.actionCode));
    };
    // Copies only the pointer, so the refusal text must live until the answer comes, as a string
    // literal does. When set, it replaces both usual notices, whatever the code.
    const auto refused = [&owner, text = handlers.refusal](int code) {
        constexpr int ASKED_BEFORE = 105;
        const char* usual =
            code == ASKED_BEFORE ? "TIP_SOCIAL_REQUEST_ADDFRIENDED" : "TIP_SOCIAL_ADD_FRIENDED_FAIL";
        UIInform::openConfirmYes(owner, text ? text : usual);
    };
    request::friendsOperation(
        cid, action, Errand::under<wire::FriendsOperationResult>(owner, changed, refused));
    if (handlers.sent) handlers.sent();
}

// As a size_t a negative number becomes huge, so one comparison guards both ends: 5 gives the last
// text, 6 and -1 give null.
const char* successTextOf(FriendAction action) {
    return size_t(action) < std::size(SUCCESSES) ? SUCCESSES[size_t(action)] : nullptr;
}

}  // namespace ui
