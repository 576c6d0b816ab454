/*
 * Takes requests from the game, hands them to the LinkMachine and gives the replies back once a
 * frame. AppendFrontedMsg packs a message and either queues it at once or parks it among the
 * patient requests. Tick then dispatches what has finished, updates the loading window and
 * releases at most one patient request. sameTypedWaitList ties these together: it holds weak
 * references to requests that expect a reply, and so tells what is still under way.
 */
#include "net/worker.h"

#include <algorithm>
#include <utility>

#include "core/app_helper.h"
#include "core/doors/session.h"
#include "core/server_list.h"
#include "engine/core/log.h"
#include "engine/scene/node.h"
#include "net/frame.h"
#include "net/link_machine.h"
#include "net/socket_holder.h"
#include "ui/framework/window_manager.h"
#include "wire/mail.h"

using wire::Link;

namespace {

// The loading window outlasts the last reply by so many frames, so that it does not blink between two
// requests.
constexpr int LOADING_CLOSE_FRAMES = 7;

// A request of this type is dropped while an earlier one still waits. Other types may be under way
// several times.
bool isSingleFlight(const wire::Type& type) {
    return type.descriptor == wire::type<wire::CheckMailBox>.descriptor;
}

Address selectedServer(Link link) {
    const ServerInfo* server = ServerManager::CurSelectedServer();
    if (!server) return {};
    return link == Link::chat ? Address{server->chat, server->chat_port}
                              : Address{server->host, server->port};
}

// The reply only points into the pair, so it must not be kept after the pair is gone.
Reply replyOf(const BaseNetMsgPair& pair) {
    const BaseNetMsgResponse& response = pair.response;
    Reply reply{
        .message = response.message.get(), .failed = response.status, .isChat = response.link == Link::chat};
    if (reply.message) reply.type = reply.message->descriptor;
    if (!pair.request) return reply;

    const BaseNetMsgRequest& request = *pair.request;
    // A failure may come without a message. The type is then derived from the request, so that the
    // hearer still knows which reply is meant.
    if (!reply.message) reply.type = wire::replyTypeOf(request.type).descriptor;
    reply.request = request.message.get();
    reply.asker = request.asker.get();
    reply.isWish = request.forPlayer;
    return reply;
}

}  // namespace

NRNetWorker::NRNetWorker() : machine(std::make_unique<LinkMachine>()) {
    // The machine has to exist first, because the holder keeps a reference to it and to its
    // cipher.
    machine->useLinks(std::make_unique<NRSocketHolder>(*machine));
    NREventManager::RegEvent0(
        EVT_RECONNECT, [this] { OnReconnectSignal(); }, this);
    NREventManager::RegEvent0(
        EVT_CONNECT_SELECTED_SERVER, [this] { ReConnect(); }, this);
}

NRNetWorker::~NRNetWorker() = default;

void NRNetWorker::stopThreads() {
    machine->stop();
}

bool NRNetWorker::AppendFrontedMsg(
    const ProtobufCMessage& message, const wire::Type& type, const SendOptions& options) {
    if (isSingleFlight(type) && HasSameTypedWaitMsg(type)) return false;
    // The type must belong to a link and describe this very message, or the bytes would go out
    // under a wrong id.
    if (type.link == Link::none || type.descriptor != message.descriptor) {
        logLine("error, unhandled proto type:%d", type.id);
        return false;
    }
    lastSerial = serialAfter(lastSerial);
    Bytes packet = protobuf_get_package_buffer(message, type.id, lastSerial);
    if (packet.empty()) {
        logLine("%s is too large for a packet", message.descriptor->name);
        return false;
    }
    if (watcher) watcher(message, options);
    Object* clock = options.asker ? options.asker : ownClock.get();
    // A new request replaces a retry of the same kind that still waits on this clock, so the two
    // aren't both sent.
    clock->cancel(type.descriptor->name);  // askAgain

    auto pair = std::make_shared<BaseNetMsgPair>();
    // The message is decoded anew from the packet, so the request doesn't depend on the caller's
    // object. It stands before content because initializers run in order, and content takes the
    // packet away.
    pair->request = {
        .type = type,
        .serial = lastSerial,
        .message = wire::protobuf_internal_get_message(type.link, type.id, payloadOf(packet)),
        .content = std::move(packet),
        .expectsReply = options.expectsReply,
        .queueTime = AppHelper::time(),
        .timeoutSec = options.timeoutSec,
        .forPlayer = options.forPlayer,
        .pauseAfterRefusal = options.pauseAfterRefusal,
        .clock = clock,
        .asker = options.asker,
    };
    // The list must get its weak reference before the pair is moved on below. Chat requests never
    // hold the loading window open.
    if (options.expectsReply)
        sameTypedWaitList.push_back({pair, type, options.countsForLoading && type.link == Link::game});
    if (options.letsOthersPass)
        patientRequests.push_back(std::move(pair));
    else
        machine->queue(std::move(pair));
    return true;
}

bool NRNetWorker::HasSameTypedWaitMsg(const wire::Type& type) const {
    return std::ranges::any_of(sameTypedWaitList, [&](const Waiting& waiting) {
        // An expired entry belongs to a request that was given up, and must not block a new one.
        return waiting.type.descriptor == type.descriptor && !waiting.pair.expired();
    });
}

void NRNetWorker::Startup() {
    machine->requestState(E_SOCKET_STATE::init);
}

void NRNetWorker::Pause() {
    machine->requestState(E_SOCKET_STATE::disconnecting);
}

void NRNetWorker::closeQuietly() {
    stopWaiting();
    // Goes straight to disconnected, without the disconnecting step that Pause() asks for. A
    // change already requested is left alone.
    if (curState() == E_SOCKET_STATE::connected && !stateChangePending())
        machine->requestState(E_SOCKET_STATE::disconnected);
}

void NRNetWorker::stopWaiting() {
    // The replies are still awaited; they just no longer keep the loading window open.
    for (Waiting& waiting : sameTypedWaitList) waiting.countsForLoading = false;
    connectLoading = false;
}

void NRNetWorker::keyLink(std::string_view linkPassword) {
    machine->cipher.InitRC4(linkPassword);
}

void NRNetWorker::ReConnect() {
    // Passes through retrying, so the old connection is closed before the new one starts at the
    // next tick.
    connectThrough(E_SOCKET_STATE::retrying);
}

void NRNetWorker::OnReconnectSignal() {
    // A signal during a connection attempt is ignored, or it would start that attempt over.
    if (curState() != E_SOCKET_STATE::connecting) connectThrough(E_SOCKET_STATE::connecting);
}

void NRNetWorker::connectThrough(E_SOCKET_STATE state) {
    // Waiting entries, parked requests and the retries on the worker's own clock belong to the old
    // connection, so they go before the new one is requested.
    sameTypedWaitList.clear();
    patientRequests.clear();
    ownClock->cancelAll();
    machine->requestConnection(state, selectedServer(Link::game));
}

void NRNetWorker::OpenConnectLoading() {
    connectLoading = true;
}

E_SOCKET_STATE NRNetWorker::curState() const {
    return machine->state();
}

bool NRNetWorker::stateChangePending() const {
    return machine->stateChangePending();
}

bool NRNetWorker::isSettled() const {
    using enum E_SOCKET_STATE;
    // With a change still pending, the current state is about to be left and says little.
    if (stateChangePending()) return false;
    const E_SOCKET_STATE state = curState();
    return state == init || state == connected || state == disconnected;
}

bool NRNetWorker::IsConnectedLogicServer() const {
    return machine->status(Link::game) == LinkStatus::connected;
}

void NRNetWorker::SetActiveConnectChat(bool wanted) {
    machine->requestChat(wanted ? std::optional(selectedServer(Link::chat)) : std::nullopt);
}

void NRNetWorker::SetActiveDisconnectChat(bool wanted) {
    machine->requestChatEnd(wanted);
}

bool NRNetWorker::IsConnectedChatServer() const {
    return machine->status(Link::chat) == LinkStatus::connected;
}

bool NRNetWorker::IsConnectingChatServer() const {
    return machine->status(Link::chat) == LinkStatus::connecting;
}

void NRNetWorker::Tick(float) {
    // An answered request leaves the waiting list before its reply is dispatched, or a
    // single-flight request made by the hearer would be turned down.
    for (LinkMachine::Pair& pair : machine->takeFinished()) {
        // Whoever hears the reply may ask the same again.
        if (pair->request)
            std::erase_if(
                sameTypedWaitList, [&](const Waiting& waiting) { return waiting.pair.lock() == pair; });
        FrontendDispatchRsp(pair);
        // Lets go of the pair before the next one is dispatched, not only at the end of the loop.
        pair = nullptr;
    }
    // Requests that were dropped without an answer show up as expired here. They must go before
    // the loading window is updated, or they would hold it open.
    std::erase_if(sameTypedWaitList, [](const Waiting& waiting) { return waiting.pair.expired(); });
    updateLoadingWindow();
    sendPatientRequest();
}

void NRNetWorker::FrontendDispatchRsp(const LinkMachine::Pair& pair) {
    const auto& request = pair->request;
    const Reply reply = replyOf(*pair);
    wasTold = false;
    if (hearer) hearer(reply, request ? &*request : nullptr);
    // A retry needs a refusal, a known request and a pause above 0. It comes after the hearer, who
    // may have changed who is still there to ask.
    if (isRefusal(reply.failed) && request && request->pauseAfterRefusal > 0) askAgain(pair);
}

// The player neither waits for the next try nor hears of it.
void NRNetWorker::askAgain(const LinkMachine::Pair& refused) {
    const BaseNetMsgRequest& request = *refused->request;
    Object* clock = request.clock;
    if (!clock) return;
    // Holding the pair keeps the message alive until the timer fires. The inner reference goes
    // through that captured pair, not through the outer local.
    const auto ask = [this, refused] {
        const BaseNetMsgRequest& request = *refused->request;
        constexpr double LONGEST_PAUSE = 60;
        // The pause doubles with each refusal up to the limit: a first pause of 5 is followed by
        // 10, 20, 40 and then 60 each time.
        AppendFrontedMsg(*request.message, request.type,
            {.asker = request.asker,
                .pauseAfterRefusal = std::min(2 * request.pauseAfterRefusal, LONGEST_PAUSE),
                .timeoutSec = request.timeoutSec});
    };
    // The timer has the name of the message type, the same that AppendFrontedMsg cancels.
    clock->after(request.type.descriptor->name, request.pauseAfterRefusal, ask);
}

void NRNetWorker::updateLoadingWindow() {
    // The wish for a loading window ends with the attempt to connect, whether it succeeded or not.
    if (curState() != E_SOCKET_STATE::connecting) connectLoading = false;
    if (connectLoading || std::ranges::any_of(sameTypedWaitList, &Waiting::countsForLoading)) {
        UIManager::OpenLoading();
        loadingCloseCountdown = LOADING_CLOSE_FRAMES;
    } else if (loadingCloseCountdown > 0) {
        // After the last wait the countdown runs from 7 to 0 in seven frames, and the eighth
        // closes the window. A new wait sets it back to 7.
        --loadingCloseCountdown;
    } else {
        UIManager::CloseLoading();
    }
}

// One at a time, so that what the player asks for next waits for no more than one answer.
void NRNetWorker::sendPatientRequest() {
    std::erase_if(
        patientRequests, [](const auto& pair) { return !pair->request->clock; });  // nobody hears it
    const auto linkOf = [](const Waiting& waiting) { return waiting.type.link; };
    const auto waiting = std::ranges::count(sameTypedWaitList, Link::game, linkOf);
    // Parked requests that expect a reply are in the waiting list too. With three parked and
    // nothing else, 3 > 3 is false and one goes out; then 3 > 2 holds the others back until its
    // reply arrives.
    if (patientRequests.empty() || waiting > std::ssize(patientRequests)) return;
    BaseNetMsgRequest& request = *patientRequests.front()->request;
    // Requests made later may have overtaken this one, so its old serial would be out of order.
    request.serial = lastSerial = serialAfter(lastSerial);  // the server gets them in their order
    // The packet was built with the old serial and has to be sealed again with the new one.
    sealPacket(request.content, request.type.id, request.serial);
    request.queueTime = AppHelper::time();  // it shows how fast the network is
    // The pair now belongs to the machine, so request must not be used after this. What is left in
    // the queue is an empty pointer, which is removed next.
    machine->queue(std::move(patientRequests.front()));
    patientRequests.pop_front();
}
