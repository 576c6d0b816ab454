// What protocol() keeps of a reply, and how it passes it on to the screens.
#include <algorithm>

#include "core/doors/story.h"
#include "core/global_state.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "engine/core/cause.h"
#include "engine/scene/node.h"
#include "net/protocol.h"
#include "net/requests/players.h"
#include "wire/city.h"
#include "wire/login.h"
#include "wire/mail.h"
#include "wire/pirates.h"
#include "wire/players.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

namespace {

constexpr int NO_USER = -1;
constexpr int EMAIL_LOG_TYPE = 0;
constexpr int TUTORIAL_FINISHED = 10;  // a status of the main task

// Adds an id only once, so a repeated block or a list with duplicates leaves a single entry.
void block(int characterId) {
    std::vector<int>& blocked = globalState().blockedIds;
    if (std::ranges::count(blocked, characterId) == 0) blocked.push_back(characterId);
}

// The reply replaces the whole list. Without the clearing, players unblocked elsewhere would stay
// in it.
void keepBlackList(const wire::GetBlackListResult& reply) {
    globalState().blockedIds.clear();
    for (const wire::FriendsDefine& player : wire::list(reply.friends, reply.n_friends))
        block(player.characterId);
}

// Keeps the local list in step without asking for it again. Befriending a player lifts his block
// just as unblocking does; other actions leave the list alone.
void keepFriendship(const wire::FriendsOperationResult& reply) {
    switch (FriendAction(reply.actionCode)) {
        case FriendAction::block: return block(reply.characterId);
        case FriendAction::add:
        case FriendAction::accept:
        case FriendAction::unblock: std::erase(globalState().blockedIds, reply.characterId); return;
        default: return;
    }
}

}  // namespace

// Both conditions must hold: a reply with user id 7 but failed = 3 is still a refusal.
bool isAccepted(const wire::EmailLoginResult& reply) {
    return reply.userId != NO_USER && reply.failed == 0;
}

bool isAccepted(const wire::RegisterUserResult& reply) {
    return reply.userId != NO_USER;
}

// The weak pointer lets a registration outlive its node without keeping it alive. The record
// itself is shared between the list and a running dispatch, so clearing the owner is seen by both.
struct ProtocolThread::Listener {
    WeakPtr<Node> owner;
    std::function<void(const Reply&)> callback;
};

// Each node has at most one callback. A new one replaces the old and goes to the end of the order;
// an empty one merely unregisters.
void ProtocolThread::registerMessageCallback(Node& owner, std::function<void(const Reply&)> callback) {
    unregisterMessageCallback(owner);
    if (callback) listeners.push_back(std::make_shared<Listener>(Listener{&owner, std::move(callback)}));
}

void ProtocolThread::unregisterMessageCallback(const Node& owner) {
    for (const auto& listener : listeners)
        if (listener->owner.get() == &owner) listener->owner = {};  // a running dispatch skips it
    // Sweeps out the listener cleared above together with those whose nodes have died since the
    // last sweep.
    std::erase_if(listeners, [](const auto& listener) { return !listener->owner; });
}

// The order matters: keep() runs before the listeners, so a callback that reads the protocol's
// state finds it already brought up to date by this reply.
void ProtocolThread::dispatchResponseCallbacks(const Reply& reply) {
    doors::storyHearsReply(reply);
    keep(reply);
    // The copied shared pointers keep a callback alive while it runs, even if it unregisters
    // itself. A listener added meanwhile hears only later replies.
    for (const auto& listener : std::vector(listeners)) {  // callbacks may register and unregister
        // A node that its last owner has let go lasts until the frame's end, but has nothing more to hear.
        if (!listener->owner || listener->owner->ownerCount() == 0) continue;
        // What he has tapped for goes on where it was asked.
        const bool goesOn = reply.isWish && !reply.failed && listener->owner == reply.asker;
        // Lives for one turn of the loop, so the cause is decided for each listener separately.
        // With two listeners and a granted wish, only the one whose node asked runs under
        // Cause::player.
        const Because now(goesOn ? Cause::player : Cause::game);
        listener->callback(reply);
    }
}

// Goes in two halves. The first takes replies whether or not they failed, as login and
// registration judge success by isAccepted() and the script flag is reset in either case; the
// second takes only successful ones.
void ProtocolThread::keep(const Reply& reply) {
    using namespace wire;
    const ProtobufCMessage* message = reply.message;

    if (const auto* login = wire::as<EmailLoginResult>(message)) keepLogin(*login);
    if (const auto* registration = wire::as<RegisterUserResult>(message)) keepRegistration(*registration);
    if (const auto* mailBox = wire::as<CheckMailBoxResult>(message)) mailBoxStatus = copy(*mailBox);
    if (const auto* loot = wire::as<LootPlayerResult>(message))
        logLine("PROTO_TYPE_LootPlayerResult:%d", loot->failed);
    if (wire::as<GetCurrentCityDataResult>(message) || wire::as<LeaveCityResult>(message)) scriptFlag = 0;

    // State that a refused request must not touch belongs below this line: a failed city reply,
    // for instance, leaves the popular goods as they were.
    if (reply.failed) return;
    if (const auto* city = wire::as<GetCurrentCityDataResult>(message)) keepCity(*city);
    if (const auto* status = wire::as<SetMainTaskStatusResult>(message)) keepMainTaskStatus(*status);
    if (const auto* blocked = wire::as<GetBlackListResult>(message)) keepBlackList(*blocked);
    if (const auto* friendship = wire::as<FriendsOperationResult>(message)) keepFriendship(*friendship);
}

// The copy is made before the check, so a refused login's reply can be read as well. Nothing else
// is changed by a refusal.
void ProtocolThread::keepLogin(const wire::EmailLoginResult& reply) {
    loginReply = wire::copy(reply);
    if (!isAccepted(reply)) return logLine("login failed code:%d", reply.failed);

    tables().loadGuideTaskDialogData();  // they depend on the hero's nation and gender
    tables().loadTaskDialogData();
    mainTaskStatus = reply.mainTaskStatus;
    // Status 9 makes a novice, 10 or more does not. The flag is worked out anew at each accepted
    // login.
    isNovice = mainTaskStatus < TUTORIAL_FINISHED;
    inviteCode = DataUtils::SafeString(reply.fbInviteCode);
    setHasValidEmailAndPassword(reply.logType == EMAIL_LOG_TYPE);
}

void ProtocolThread::keepRegistration(const wire::RegisterUserResult& reply) {
    if (!isAccepted(reply)) return;
    setHasValidEmailAndPassword(reply.logType == EMAIL_LOG_TYPE);
}

void ProtocolThread::keepCity(const wire::GetCurrentCityDataResult& reply) {
    // Copies the ids out of the message and replaces those of the city before; a count of zero
    // leaves the list empty.
    popularGoods.assign(reply.popularGoodsIds, reply.popularGoodsIds + reply.n_popularGoodsIds);
}

void ProtocolThread::keepMainTaskStatus(const wire::SetMainTaskStatusResult& reply) {
    mainTaskStatus = reply.status;
    // Here the flag can only be cleared; setting it is left to the login.
    if (mainTaskStatus == TUTORIAL_FINISHED) isNovice = false;
}
