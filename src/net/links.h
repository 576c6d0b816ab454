// What LinkMachine needs of the world: two connections, and somebody who calls its ticks. In the game that is
// NRSocketHolder with the network thread; tests put a server in its place that answers directly.
#pragma once
#include <cstddef>
#include <string>

#include "net/proto/message.h"

struct BaseNetMsgRequest;

struct Address {
    std::string host;  // empty when no server is selected
    int port = 0;
};

enum class LinkStatus { closed, connecting, connected };

class Links {
public:
    virtual ~Links() = default;

    // There is something to do: ticks are wanted until the machine is not busy any more. Any thread.
    virtual void wake() = 0;

    // No tick runs after this has returned. Main thread.
    virtual void stop() = 0;

    // The others are called from within a tick.
    virtual void Connect(wire::Link link, const Address& address) = 0;  // in place of the old connection
    virtual void Disconnect(wire::Link link) = 0;
    virtual LinkStatus status(wire::Link link) const = 0;

    // Writes from the request's sentOffset on, and says how many bytes the link took.
    virtual size_t SendBytes(BaseNetMsgRequest& request) = 0;

    // Hands the machine what has arrived, as far as it takes more.
    virtual void receive(wire::Link link) = 0;
};
