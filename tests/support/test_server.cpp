/*
 * Joins the client's network worker to the practice server's answers within one thread.
 * startServer() hands the worker a DirectLinks, which is ticked by the app's frames, and a watcher
 * notes the requests as they are queued. On their way the links consult the switches that a test
 * has set here: refusal, silence, replies made by the test or held back. settle() steps frames
 * until the links are quiet, and so comes after whatever sets off traffic.
 */
#include "support/test_server.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <utility>

#include "engine/core/app.h"
#include "host/practice/direct_links.h"
#include "net/link_machine.h"

using wire::Link;

namespace {

// Far more than an exchange needs. A client that asks again after each reply would otherwise keep
// settle() going forever.
constexpr int MOST_FRAMES = 1000;

}  // namespace

// With the mishaps that a test orders.
class TestServer::DirectLinks : public practice::DirectLinks {
public:
    practice::Answers answers;
    std::set<const ProtobufCMessageDescriptor*> heldBack;

    // The base is built before answers and heldBack, so the bound answer() must not be called
    // during construction.
    DirectLinks(TestServer& server, LinkMachine& machine)
        : practice::DirectLinks(machine, std::bind_front(&DirectLinks::answer, this)), server(server) {}

    void Connect(Link link, const Address& address) override {
        practice::DirectLinks::Connect(link, address);
        // Connects first and drops the link at once, so the client goes through a connection that
        // is lost.
        if (server.refusesConnections) Disconnect(link);
    }

    size_t SendBytes(BaseNetMsgRequest& request) override {
        EXPECT_TRUE(request.message) << request.type.descriptor->name << " lacks a required field";
        // Compares and remembers in one step. Serials must rise on each link by itself: after 4, a
        // 5 passes and another 4 fails. A link not yet used counts as 0, so its first serial must
        // be above that.
        EXPECT_GT(request.serial, std::exchange(lastSerial[request.type.link], request.serial));
        if (!server.isSilent) return practice::DirectLinks::SendBytes(request);
        // The real limit is minutes away, and the game's clock is not to jump.
        request.sentTime = std::numeric_limits<double>::lowest();
        wake();
        // Reports the whole request as sent, though it goes no further and gets no reply.
        return request.content.size();
    }

private:
    TestServer& server;
    std::map<Link, int> lastSerial;

    practice::Answer answer(const wire::Type& type, const ProtobufCMessage& request) {
        const wire::Type reply = wire::replyTypeOf(type);
        // The test's own maker comes first, but just on the game link and for requests that have a
        // reply. When it gives null, the ordinary answers take over.
        if (server.makesReplies && type.link == Link::game && reply.descriptor)
            if (wire::AnyMessage made = server.makesReplies(*reply.descriptor))
                return {.reply = {reply, std::move(made)}};
        return answers.answer(type, request);
    }

    bool holdsBack(const ProtobufCMessage& reply) const override {
        return heldBack.contains(reply.descriptor);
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
    // Set before ReConnect(), so that requests queued on connecting are noted as well.
    netWorker().watcher = [this](const ProtobufCMessage& message, const SendOptions& options) {
        // A copy, as the record has to outlast the caller's message. One that cannot be copied is
        // left out.
        if (wire::AnyMessage copy{wire::ProtoCopyImpl(&message)})
            requests.push_back({std::move(copy), options});
    };
    app().everyFrame(this, std::numeric_limits<int>::min(), [this](double) { links->tick(); });
    netWorker().ReConnect();
    netWorker().SetActiveConnectChat(true);
    links->tick();
}

// Takes away the two callbacks that hold this object. After that the worker may be given other
// links, as LoginTest does, but then settle() and the rest that use links must not be called.
void TestServer::stopServer() {
    app().stopEveryFrame(this);
    netWorker().watcher = nullptr;
}

void TestServer::settle() {
    for (int frame = 0; frame < MOST_FRAMES; ++frame) {
        app().step();
        // Checked after the step, so even a quiet client gets one frame. A paused app ends the
        // wait with requests possibly still open.
        if (links->isQuiet() || app().isPaused()) return;
    }
    ADD_FAILURE() << "the client does not stop asking; last: " << sentText();
}

void TestServer::setAnswer(const wire::Type& type, const std::string& json) {
    EXPECT_TRUE(json::parse(json).IsObject()) << "no json object: " << json;
    links->answers.set(type, json);
}

void TestServer::serverRemembers(const std::string& name, const std::string& value) {
    links->answers.remember(name, value);
}

void TestServer::holdBack(const wire::Type& type) {
    links->heldBack.insert(type.descriptor);
}

void TestServer::release() {
    // Cleared before settling, or the replies would be held back again.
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

// Searches from the newest back. The result points into requests, so use it before another request
// is noted or the list is cleared.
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
