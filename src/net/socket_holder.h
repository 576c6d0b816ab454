// The two real links and the network thread that serves them. Bytes become packets, and packets responses for
// the LinkMachine; a link that brings anything damaged or unknown is closed. The machine gets a tick every 50
// ms while it is busy, and the thread sleeps otherwise.
#pragma once
#include "net/event_loop.h"
#include "net/frame.h"
#include "net/links.h"
#include "net/socket.h"

class LinkMachine;

class NRSocketHolder : public Links {
public:
    explicit NRSocketHolder(LinkMachine& machine);
    ~NRSocketHolder() override;

    void wake() override;
    void stop() override;
    void Connect(wire::Link link, const Address& address) override;
    void Disconnect(wire::Link link) override;
    LinkStatus status(wire::Link link) const override;
    size_t SendBytes(BaseNetMsgRequest& request) override;
    void receive(wire::Link link) override;

private:
    struct Line {
        PacketReader reader;
        LibUVSocket socket;
    };

    LinkMachine& machine;
    LibUVClientMgr loop;
    Line logic, chat;
    uint64_t nextTick = 0;  // on the loop's clock: none comes sooner

    Line& lineOf(wire::Link link) { return link == wire::Link::chat ? chat : logic; }

    LibUVSocket::Listener listenerOf(wire::Link link);
    void wantTick();
    void tick();
    bool deliver(wire::Link link, const Packet& packet);
};
