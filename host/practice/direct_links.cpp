/*
 * Answers the client's requests within the process, without sockets. SendBytes asks the answerer
 * at once and queues the reply on its link, pushes follow when they are due, and receive hands the
 * queue to the link machine, which tick drives once a frame.
 */
#include "host/practice/direct_links.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "net/link_machine.h"

namespace practice {

using wire::Link;

DirectLinks::DirectLinks(LinkMachine& machine, Answerer answerer)
    : machine(machine), answerer(std::move(answerer)) {}

void DirectLinks::tick() {
    constexpr int TICKS_A_FRAME = 8;  // enough to connect, or to answer a handful of requests
    seconds += 1 / 60.0;
    for (Said& push : takeDue(waiting, seconds)) say(std::move(push));
    hasStirred = false;
    for (int i = 0; i < TICKS_A_FRAME; ++i) {
        // The exchange stands first so that the flag is cleared even when a state change is
        // pending. Both are read before StatesTimer, which may raise them anew.
        const bool wasWoken = std::exchange(isStirring, false) || machine.stateChangePending();
        machine.StatesTimer();
        if (!wasWoken && !isStirring && !machine.stateChangePending()) break;
        hasStirred = true;
    }
}

void DirectLinks::say(Said said, int serial) {
    const Link link = said.type.link;
    // What is said to a link that is not connected is dropped, not kept for later.
    if (!said.message || status(link) != LinkStatus::connected) return;
    lineOf(link).arrived.push_back(responseOf(link, serial, std::move(said.message), 0));
    wake();
}

void DirectLinks::Connect(Link link, const Address&) {
    // Also empties what had arrived on an earlier connection.
    lineOf(link) = {LinkStatus::connected};
    wake();
}

void DirectLinks::Disconnect(Link link) {
    if (status(link) != LinkStatus::closed) wake();
    lineOf(link) = {};
}

LinkStatus DirectLinks::status(Link link) const {
    return (link == Link::chat ? chat : game).status;
}

size_t DirectLinks::SendBytes(BaseNetMsgRequest& request) {
    wake();
    if (request.message) {
        Answer answer = answerer(request.type, *request.message);
        // The reply is queued before any push, and it alone is given the request's serial here.
        say(std::move(answer.reply), request.serial);
        for (Said& push : takeDue(waiting, seconds, std::move(answer.pushes))) say(std::move(push));
    } else {
        logOnce("practice: %s lacks a required field", request.type.descriptor->name);
        Disconnect(request.type.link);
    }
    return request.content.size();
}

void DirectLinks::receive(Link link) {
    std::deque<BaseNetMsgResponse>& arrived = lineOf(link).arrived;
    while (machine.takesMore(link)) {
        // A message held back keeps its place while later ones overtake it: with A held, B and C
        // go through, and A follows once it is free.
        const auto next = std::ranges::find_if(
            arrived, [this](const BaseNetMsgResponse& response) { return !holdsBack(*response.message); });
        if (next == arrived.end()) return;
        machine.ThreadSafeAppendRspMsg(std::move(*next));
        arrived.erase(next);
        wake();
    }
    wake();
}

}  // namespace practice
