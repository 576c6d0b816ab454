// The server of a GameTest: the practice server's answers without sockets or thread. Both links are connected
// from the start. Requests are answered in the frames that follow, as settle() steps them.
//
//     answers<wire::GetBankInfoResult>(R"({"coin": 10000})");
//     refuses<wire::DepositMoneyResult>(3);
//     ...
//     EXPECT_EQ(sent<wire::DepositMoney>()->money, 200);
//
// Behind it runs the client's real network worker, so each link has one request under way at a time: those
// behind a reply that is held back wait too. A message that the test says nothing about is answered as in
// assets/practice.
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "net/proto/message.h"
#include "net/worker.h"

class TestServer {
public:
    TestServer();
    ~TestServer();

    // From now on this reply has these values, in place of those of its file. What they leave out is a plain
    // success. The json may hold all that host/practice/README.md describes.
    template <class Result>
    void answers(const std::string& json) {
        setAnswer(wire::type<Result>, json);
    }

    template <class Result>
    void refuses(int code) {
        answers<Result>("{\"failed\": " + std::to_string(code) + "}");
    }

    // Replies of this kind stay with the server until release(). settle() does not wait for them.
    template <class Result>
    void holdsBack() {
        holdBack(wire::type<Result>);
    }

    void release();  // ends all holding back, and settles

    // While it is set, it makes the replies of the game link, but for those that it gives back as null.
    std::function<wire::AnyMessage(const ProtobufCMessageDescriptor& reply)> makesReplies;

    // Requests time out at once. As in the game, the game link is dropped after that.
    bool isSilent = false;

    // A message that nobody asked for, on the link of its type. Settles.
    template <class M>
    void push(const std::string& json = "{}") {
        pushMessage(wire::type<M>, json);
    }

    void loseLink(wire::Link link = wire::Link::game);  // settles
    void restoreLinks();                                // connects both again, and settles
    bool refusesConnections = false;

    // The last request of this kind since the last tap or forgetSent(), null when there was none. A request
    // counts from the moment it is queued.
    template <class M>
    const M* sent() const {
        const Sent* found = lastSent(wire::type<M>);
        return found ? wire::as<M>(found->message.get()) : nullptr;
    }

    template <class M>
    int sentCount() const {
        return countSent(wire::type<M>);
    }

    std::string sentText() const;     // the last request of any kind, see wire::toText; "" for none
    SendOptions sentOptions() const;  // and how it was queued
    std::vector<std::string> sentNames() const;  // all of them, in their order
    void forgetSent();

    // In its books, as host/practice/README.md describes them.
    void serverRemembers(const std::string& name, const std::string& value);

    void settle();  // frames, at least one, until every request is answered and every reply dispatched

protected:
    // For the fixture: after the services are made, and before they end.
    void startServer();
    void stopServer();

private:
    struct Sent {
        wire::AnyMessage message;
        SendOptions options;
    };

    class DirectLinks;
    DirectLinks* links = nullptr;  // the worker owns them
    std::vector<Sent> requests;

    void setAnswer(const wire::Type& type, const std::string& json);
    void holdBack(const wire::Type& type);
    void pushMessage(const wire::Type& type, const std::string& json);
    const Sent* lastSent(const wire::Type& type) const;
    int countSent(const wire::Type& type) const;
};
