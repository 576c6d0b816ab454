// The client's two links without sockets or thread: a request is answered in the tick that writes it, so
// every run is the same, however busy the machine. For steps without a window, and for tests. Main thread.
#pragma once
#include <deque>
#include <functional>

#include "host/practice/answers.h"
#include "net/exchange.h"
#include "net/links.h"

class LinkMachine;

namespace practice {

class DirectLinks : public Links {
public:
    using Answerer = std::function<Answer(const wire::Type&, const ProtobufCMessage& request)>;

    DirectLinks(LinkMachine& machine, Answerer answerer);

    void tick();  // once a frame: the machine's ticks, until one changes nothing

    bool isQuiet() const { return !hasStirred && !isStirring; }

    void say(Said said, int serial = 0);

    void wake() override { isStirring = true; }

    void stop() override {}

    void Connect(wire::Link link, const Address& address) override;
    void Disconnect(wire::Link link) override;
    LinkStatus status(wire::Link link) const override;
    size_t SendBytes(BaseNetMsgRequest& request) override;
    void receive(wire::Link link) override;

protected:
    virtual bool holdsBack(const ProtobufCMessage&) const { return false; }

private:
    struct Line {
        LinkStatus status = LinkStatus::closed;
        std::deque<BaseNetMsgResponse> arrived;
    };

    LinkMachine& machine;
    Answerer answerer;
    Line game, chat;
    std::vector<Said> waiting;  // pushes
    double seconds = 0;         // of the frames so far
    bool isStirring = false, hasStirred = false;

    Line& lineOf(wire::Link link) { return link == wire::Link::chat ? chat : game; }
};

}  // namespace practice
