// LinkMachine: the way of a request to its reply.
#include <algorithm>

#include "core/app_helper.h"
#include "engine/core/log.h"
#include "net/link_machine.h"
#include "wire/login.h"

using wire::Link;

namespace {

constexpr int DEFAULT_TIMEOUT_SECONDS = 180;

// While the main thread stands still, so much may pile up for it; then the servers have to wait.
constexpr size_t MAX_BACKLOG = 4 << 20;

auto isOn(Link link) {
    return [link](const LinkMachine::Pair& pair) { return pair->request->type.link == link; };
}

bool isOverdue(const LinkMachine::Pair& pair) {
    const BaseNetMsgRequest& request = *pair->request;
    const int limit = request.timeoutSec < 1 ? DEFAULT_TIMEOUT_SECONDS : request.timeoutSec;
    return AppHelper::time() - request.sentTime > limit;
}

bool isLoginReply(const ProtobufCMessage* message) {
    return wire::as<wire::EmailLoginResult>(message) || wire::as<wire::RegisterUserResult>(message);
}

LinkMachine::Pair takeOut(
    std::deque<LinkMachine::Pair>& list, std::deque<LinkMachine::Pair>::iterator place) {
    LinkMachine::Pair pair = std::move(*place);
    list.erase(place);
    return pair;
}

}  // namespace

bool LinkMachine::takesMore(Link link) const {
    return backlog < MAX_BACKLOG && (link == Link::chat || loginReply.expired());
}

bool LinkMachine::isReady(Link link) const {
    return links->status(link) == LinkStatus::connected && (link == Link::chat || loginReply.expired());
}

void LinkMachine::BackendSendReq(Link link) {
    const auto mayWrite = [&] {
        return isReady(link) && links->status(Link::game) == LinkStatus::connected &&
               std::ranges::none_of(pendingList, isOn(link));
    };
    while (mayWrite() && writeNext(link)) continue;
}

// A packet is enciphered as it starts to leave, so the keystream holds nothing that the server never gets.
bool LinkMachine::writeNext(Link link) {
    const auto next = std::ranges::find_if(waitSendList, isOn(link));
    if (next == waitSendList.end()) return false;

    BaseNetMsgRequest& request = *(*next)->request;
    if (!request.isStarted && link == Link::game) cipher.encipher(request.content);
    request.isStarted = true;
    request.sentTime = AppHelper::time();
    request.sentOffset += links->SendBytes(request);
    if (request.sentOffset < request.content.size()) return false;

    Pair written = takeOut(waitSendList, next);
    if (request.expectsReply) pendingList.push_back(std::move(written));
    return true;
}

// What the player did just before he left. Nobody waits for the answers, so it all goes at once.
void LinkMachine::sayLastWords(std::vector<Pair> words) {
    if (!isReady(Link::game)) return;
    std::ranges::move(words, std::back_inserter(waitSendList));
    while (writeNext(Link::game)) continue;
}

// True when it was a game request, which ends the link.
bool LinkMachine::TimeoutPacketHandle() {
    const auto overdue = std::ranges::find_if(pendingList, isOverdue);
    if (overdue == pendingList.end()) return false;
    const wire::Type type = (*overdue)->request->type;
    logLine("erase %stimeout packet : %d", type.link == Link::chat ? "chat " : "", type.id);
    finish(takeOut(pendingList, overdue), {.link = type.link, .status = TIMED_OUT});
    return type.link == Link::game;
}

void LinkMachine::ThreadSafeAppendRspMsg(BaseNetMsgResponse response) {
    const auto asked = std::ranges::find_if(pendingList, [&](const Pair& pair) {
        return pair->request->type.link == response.link && pair->request->serial == response.serial;
    });
    const bool isPush = asked == pendingList.end(), isLogin = isLoginReply(response.message.get());
    if (isPush && isLogin)
        return logLine("nobody has asked for this login");  // it would change who is playing
    Pair pair = isPush ? std::make_shared<BaseNetMsgPair>() : takeOut(pendingList, asked);
    if (isLogin) loginReply = pair;
    finish(std::move(pair), std::move(response));
}

void LinkMachine::finish(Pair pair, BaseNetMsgResponse response) {
    pair->response = std::move(response);
    const std::lock_guard lock(queueMutex);
    backlog += sizeof *pair + pair->response.size;
    sharedRecvList.push_back(std::move(pair));
}

void LinkMachine::ClearPendingAndWaitMsg() {
    std::erase_if(pendingList, isOn(Link::game));
    std::erase_if(waitSendList, isOn(Link::game));
}

void LinkMachine::endChatRequests() {
    for (std::deque<Pair>* list : {&pendingList, &waitSendList}) {
        for (Pair& pair : *list) {
            const BaseNetMsgRequest& request = *pair->request;
            if (request.type.link != Link::chat) continue;
            // Whatever came behind half a packet would be read as its rest.
            if (request.sentOffset > 0 && request.sentOffset < request.content.size())
                links->Disconnect(Link::chat);
            if (request.expectsReply) finish(pair, {.link = Link::chat, .status = LINK_LOST});
            pair = nullptr;
        }
        std::erase(*list, nullptr);
    }
}
