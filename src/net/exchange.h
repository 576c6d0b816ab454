// The records that carry all traffic between the two threads. One thread holds a pair at a time.
#pragma once
#include <memory>
#include <optional>

#include "core/crypt.h"
#include "engine/core/object.h"
#include "net/proto/message.h"
#include "net/reply.h"

struct BaseNetMsgRequest {
    wire::Type type;
    int serial = 0;
    wire::AnyMessage message;  // for whoever hears the reply
    Bytes content;             // the packet
    size_t sentOffset = 0;     // how much of it is written
    bool isStarted = false;    // it is enciphered, and only its own connection can take it
    bool expectsReply = true;
    double queueTime = 0;  // on the game's clock, like the next
    double sentTime = 0;   // the time-out counts from here: what waits behind a slow answer is not late
    int timeoutSec = 0;

    // The network thread does not look at these.
    bool forPlayer = false;
    double pauseAfterRefusal = 0;
    WeakPtr<Object> clock;  // for that pause
    WeakPtr<Node> asker;
};

struct BaseNetMsgResponse {
    wire::Link link = wire::Link::game;
    int serial = 0;
    wire::AnyMessage message;  // null with TIMED_OUT and LINK_LOST
    int status = 0;            // of the game server; the chat server's codes stay in their messages
    size_t size = 0;           // of the payload
};

inline BaseNetMsgResponse responseOf(wire::Link link, int serial, wire::AnyMessage message, size_t size) {
    const int status = link == wire::Link::game ? wire::failedOf(*message) : 0;
    return {link, serial, std::move(message), status, size};
}

struct BaseNetMsgPair {
    std::optional<BaseNetMsgRequest> request;  // none for a push
    BaseNetMsgResponse response;
};
