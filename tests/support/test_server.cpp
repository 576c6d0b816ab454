#include "support/test_server.h"

#include <gtest/gtest.h>

#include <deque>
#include <set>

#include "engine/core/app.h"
#include "host/practice/answers.h"
#include "net/link_machine.h"

using wire::Link;

namespace {

constexpr int MOST_FRAMES = 1000;
constexpr int TICKS_A_FRAME = 8;  // enough to connect, or to answer a handful of requests

}  // namespace

// Stands where the sockets and their thread would: the machine's ticks come with the frames.
class TestServer::DirectLinks : public Links {
public:
    practice::Answers answers;
    std::set<const ProtobufCMessageDescriptor*> heldBack;

    DirectLinks(TestServer& server, LinkMachine& machine) : server(server), machine(machine) {}

    void wake() override { isStirring = true; }

    void stop() override {}

    void Connect(Link link, const Address&) override {
        lineOf(link) = {server.refusesConnections ? LinkStatus::closed : LinkStatus::connected};
        wake();
    }

    void Disconnect(Link link) override {
        if (status(link) != LinkStatus::closed) wake();
        lineOf(link) = {};
    }

    LinkStatus status(Link link) const override { return (link == Link::chat ? chat : game).status; }

    size_t SendBytes(BaseNetMsgRequest& request) override {
        wake();
        if (!request.message)
            ADD_FAILURE() << request.type.descriptor->name << " lacks a required field";
        else if (server.isSilent)
            timeOut(request);
        else
            answer(request);
        return request.content.size();
    }

    void receive(Link link) override {
        std::deque<BaseNetMsgResponse>& arrived = lineOf(link).arrived;
        while (machine.takesMore(link)) {
            const auto next = std::ranges::find_if(arrived, [this](const BaseNetMsgResponse& response) {
                return !heldBack.contains(response.message->descriptor);
            });
            if (next == arrived.end()) return;
            machine.ThreadSafeAppendRspMsg(std::move(*next));
            arrived.erase(next);
            wake();
        }
        wake();
    }

    void say(practice::Said said, int serial = 0) {
        const Link link = said.type.link;
        if (!said.message || status(link) != LinkStatus::connected) return;
        lineOf(link).arrived.push_back(responseOf(link, serial, std::move(said.message), 0));
        wake();
    }

    // Until a tick changes nothing.
    void tick() {
        hasStirred = false;
        for (int i = 0; i < TICKS_A_FRAME; ++i) {
            const bool wasWoken = std::exchange(isStirring, false) || machine.stateChangePending();
            machine.StatesTimer();
            if (!wasWoken && !isStirring && !machine.stateChangePending()) break;
            hasStirred = true;
        }
    }

    bool isQuiet() const { return !hasStirred && !isStirring; }

private:
    struct Line {
        LinkStatus status = LinkStatus::closed;
        std::deque<BaseNetMsgResponse> arrived;
    };

    TestServer& server;
    LinkMachine& machine;
    Line game, chat;
    bool isStirring = false, hasStirred = false;

    Line& lineOf(Link link) { return link == Link::chat ? chat : game; }

    // The real limit is minutes away, and the game's clock is not to jump.
    static void timeOut(BaseNetMsgRequest& request) {
        request.queueTime = std::numeric_limits<double>::lowest();
    }

    void answer(const BaseNetMsgRequest& request) {
        practice::Answer answer = answers.answer(request.type, *request.message);
        say(std::move(answer.reply), request.serial);
        for (practice::Said& push : answer.pushes) say(std::move(push));
    }
};

TestServer::TestServer() = default;
TestServer::~TestServer() = default;

void TestServer::startServer() {
    practice::giveKeysToClient();
    LinkMachine& machine = netWorker().backend();
    auto made = std::make_unique<DirectLinks>(*this, machine);
    links = made.get();
    machine.useLinks(std::move(made));
    netWorker().watcher = [this](const ProtobufCMessage& message, const SendOptions& options) {
        if (wire::AnyMessage copy{wire::ProtoCopyImpl(&message)})
            requests.push_back({std::move(copy), options});
    };
    app().everyFrame(this, std::numeric_limits<int>::min(), [this](double) { links->tick(); });
    netWorker().ReConnect();
    netWorker().SetActiveConnectChat(true);
    links->tick();
}

void TestServer::stopServer() {
    app().stopEveryFrame(this);
    netWorker().watcher = nullptr;
}

void TestServer::settle() {
    for (int frame = 0; frame < MOST_FRAMES; ++frame) {
        app().step();
        if (links->isQuiet() || app().isPaused()) return;
    }
    ADD_FAILURE() << "the client does not stop asking; last: " << sentText();
}

void TestServer::setAnswer(const wire::Type& type, const std::string& json) {
    EXPECT_TRUE(json::parse(json).IsObject()) << "no json object: " << json;
    links->answers.set(type, json);
}

void TestServer::holdBack(const wire::Type& type) {
    links->heldBack.insert(type.descriptor);
}

void TestServer::release() {
    links->heldBack.clear();
    settle();
}

void TestServer::pushMessage(const wire::Type& type, const std::string& json) {
    EXPECT_TRUE(json::parse(json).IsObject()) << "no json object: " << json;
    EXPECT_EQ(links->status(type.link), LinkStatus::connected) << "no link for " << type.descriptor->name;
    links->say(practice::Answers::say(type, json));
    settle();
}

void TestServer::loseLink(Link link) {
    links->Disconnect(link);
    settle();
}

void TestServer::restoreLinks() {
    if (!netWorker().IsConnectedLogicServer()) netWorker().ReConnect();
    netWorker().SetActiveConnectChat(true);
    settle();
}

const TestServer::Sent* TestServer::lastSent(const wire::Type& type) const {
    for (const Sent& request : requests | std::views::reverse)
        if (request.message->descriptor == type.descriptor) return &request;
    return nullptr;
}

int TestServer::countSent(const wire::Type& type) const {
    return std::ranges::count(
        requests, type.descriptor, [](const Sent& sent) { return sent.message->descriptor; });
}

std::string TestServer::sentText() const {
    return requests.empty() ? "" : wire::toText(*requests.back().message);
}

SendOptions TestServer::sentOptions() const {
    return requests.empty() ? SendOptions() : requests.back().options;
}

std::vector<std::string> TestServer::sentNames() const {
    std::vector<std::string> names;
    for (const Sent& request : requests) names.push_back(request.message->descriptor->name);
    return names;
}

void TestServer::forgetSent() {
    requests.clear();
}
