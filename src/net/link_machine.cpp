/*
 * Steers the game connection through its states, with the chat link beside it. Callers put their
 * wishes into shared orders under a mutex and wake the links. StatesTimer() takes the orders in
 * one go, enters a new state, reads both links, decides on the next state and publishes both
 * statuses. A state chosen by an update is entered one turn later, so each turn enters at most
 * one.
 */
#include "net/link_machine.h"

#include <algorithm>
#include <utility>

#include "core/app_helper.h"
#include "engine/core/log.h"

using enum E_SOCKET_STATE;
using wire::Link;

namespace {

constexpr float CONNECT_SECONDS = 45;

}  // namespace

LinkMachine::~LinkMachine() {
    stop();
}

void LinkMachine::stop() {
    if (links) links->stop();
}

void LinkMachine::useLinks(std::unique_ptr<Links> other) {
    // The old links must be stopped before the assignment destroys them.
    stop();
    links = std::move(other);
}

// The inner block frees the mutex before the wake-up, so the woken side does not run into a lock
// still held here.
void LinkMachine::order(const std::function<void(Orders&)>& change) {
    {
        const std::lock_guard lock(queueMutex);
        change(orders);
    }
    links->wake();
}

void LinkMachine::queue(Pair pair) {
    order([&](Orders& open) { open.requests.push_back(std::move(pair)); });
}

void LinkMachine::requestState(E_SOCKET_STATE state) {
    order([&](Orders& open) { open.state = state; });
}

void LinkMachine::requestConnection(E_SOCKET_STATE firstState, Address server) {
    order([&](Orders& open) {
        // Chat requests move to the front and stay queued, game requests form the tail, both in
        // their old order: game 1, chat 1, game 2 becomes chat 1 | game 1, game 2. The tail turns
        // into last words for the old connection. Each queued pair must hold a request, as it is
        // read unchecked.
        const auto ofGame = std::ranges::stable_partition(
            open.requests, [](const Pair& pair) { return pair->request->type.link != Link::game; });
        // Those behind an earlier order were meant for a connection that never comes.
        if (!open.gameServer) open.lastWords.assign(ofGame.begin(), ofGame.end());
        open.requests.erase(ofGame.begin(), ofGame.end());
        open.state = firstState;
        open.gameServer = std::move(server);
    });
}

void LinkMachine::requestChat(std::optional<Address> server) {
    order([&](Orders& open) { open.chatServer = std::move(server); });
}

// The chat session asks for this in every frame while nobody is logged in, which is no reason to wake up.
void LinkMachine::requestChatEnd(bool wanted) {
    {
        const std::lock_guard lock(queueMutex);
        // Calling with false takes back a wish that has not been taken yet. A chat that is closed
        // counts as something to end only if a connection to it is on order.
        orders.endsChat = wanted && (chatStatus != LinkStatus::closed || orders.chatServer);
        if (!orders.endsChat) return;
    }
    links->wake();
}

std::vector<LinkMachine::Pair> LinkMachine::takeFinished() {
    const std::lock_guard lock(queueMutex);
    backlog = 0;
    return std::exchange(sharedRecvList, {});
}

bool LinkMachine::stateChangePending() const {
    const std::lock_guard lock(queueMutex);
    // Covers both stages of a change: ordered but not taken, and taken but not entered.
    return orders.state || nextState != curState;
}

LinkStatus LinkMachine::status(Link link) const {
    return link == Link::chat ? chatStatus : gameStatus;
}

bool LinkMachine::isBusy() const {
    if (nextState != curState || curState == connecting) return true;
    return curState == connected && !(waitSendList.empty() && pendingList.empty());
}

// The order is part of the logic. Receiving precedes UpdateStates(), so its time-out check comes
// after what has arrived is read, and the statuses are published last, when this turn's changes
// are done.
void LinkMachine::StatesTimer() {
    const Orders taken = BackendSwapMessages();
    EnterStates();
    links->receive(Link::game);
    links->receive(Link::chat);
    UpdateStates();
    updateChat(taken);
    gameStatus = links->status(Link::game);
    chatStatus = links->status(Link::chat);
}

// A state and the requests made behind it are taken in one go, so that the old state cannot drop those.
LinkMachine::Orders LinkMachine::BackendSwapMessages() {
    std::unique_lock lock(queueMutex);
    Orders taken = std::exchange(orders, {});
    if (taken.state) nextState = *taken.state;
    // Set under the same lock that empties the orders. Otherwise requestChatEnd() could find
    // neither an order nor an open chat in between and drop its wish.
    if (taken.chatServer && chatStatus == LinkStatus::closed) chatStatus = LinkStatus::connecting;
    lock.unlock();

    if (taken.gameServer) {
        // The last words go out before the address changes and the lists are cleared. The new
        // requests are appended only after the clearing, so those made behind the order survive
        // it.
        sayLastWords(std::move(taken.lastWords));
        gameServer = *taken.gameServer;
        ClearPendingAndWaitMsg();
    }
    for (Pair& pair : std::exchange(taken.requests, {})) waitSendList.push_back(std::move(pair));
    return taken;
}

void LinkMachine::EnterStates() {
    // The work of entering is done once per change; asking for the present state does nothing.
    if (nextState == curState) return;
    curState = nextState.load();
    switch (curState) {
        case connecting:
            connectStartTime = AppHelper::time();
            cipher.drop();  // a connection begins plain
            links->Connect(Link::game, gameServer);
            break;
        case disconnecting:
            logLine("NRNetWorker===_DISCONNECTING===%d=====", static_cast<int>(disconnecting));
            links->Disconnect(Link::game);
            gameStatus = LinkStatus::closed;  // whoever hears the notice finds the link down
            ClearPendingAndWaitMsg();
            endChatRequests();
            ThreadSafeAppendRspMsg({.status = LINK_LOST});
            break;
        case disconnected:
            logLine("NRNetWorker===_DISCONNECTED===%d=====", static_cast<int>(disconnected));
            // This state can also be ordered directly, so it closes the link itself. On that path
            // no LINK_LOST notice is given.
            links->Disconnect(Link::game);
            break;
        case retrying: links->Disconnect(Link::game); break;
        case init:
        case connected: break;
    }
}

void LinkMachine::UpdateStates() {
    switch (curState) {
        case connecting: return updateConnecting();
        case connected: return updateConnected();
        case disconnecting: nextState = disconnected; break;
        case disconnected:
            // Repeated in each turn of this state, so requests that are queued while the game link
            // is down do not pile up for the next connection.
            ClearPendingAndWaitMsg();
            endChatRequests();
            break;
        // A retry closes the link in one turn and connects in the next, without the notice that
        // disconnecting gives.
        case retrying: nextState = connecting; break;
        case init: break;
    }
}

void LinkMachine::updateConnecting() {
    const LinkStatus status = links->status(Link::game);
    const bool isLate = AppHelper::time() - connectStartTime > CONNECT_SECONDS;
    // Success is tested before lateness: a link found connected after 45.5 seconds is kept, one
    // still connecting then is given up.
    if (status == LinkStatus::connected)
        nextState = connected;
    else if (status == LinkStatus::closed || isLate)
        nextState = disconnecting;
}

void LinkMachine::updateConnected() {
    for (const Link link : {Link::game, Link::chat}) BackendSendReq(link);
    // The time-out check stands first so that it runs even in a turn that finds the link down.
    if (TimeoutPacketHandle() || links->status(Link::game) != LinkStatus::connected)
        nextState = disconnecting;
}

// No chat request outlives its connection.
void LinkMachine::updateChat(const Orders& taken) {
    // An order for a chat that is already connected is ignored. Otherwise the old requests end
    // before the new connection starts.
    if (taken.chatServer && links->status(Link::chat) != LinkStatus::connected) {
        endChatRequests();
        links->Connect(Link::chat, *taken.chatServer);
    }
    // Comes after connecting, so when one batch holds both wishes the end wins.
    if (taken.endsChat) links->Disconnect(Link::chat);
    // Checked last, to catch a chat closed just above as well as one that was lost.
    if (links->status(Link::chat) == LinkStatus::closed) endChatRequests();
}
