// The whole transport against the practice server, over real sockets on the loopback address.
#include <sys/resource.h>

#include <thread>

#include "core/app_helper.h"
#include "core/doors/session.h"
#include "core/global_state.h"
#include "core/shared_context.h"
#include "data/models/hero.h"
#include "net/frame.h"
#include "net/link_machine.h"
#include "net/protocol.h"
#include "net/requests/account.h"
#include "net/requests/bank.h"
#include "net/requests/city.h"
#include "net/requests/maze.h"
#include "net/socket_holder.h"
#include "support/slow_host.h"
#include "support/socket_test.h"
#include "wire/account.h"
#include "wire/bank.h"
#include "wire/chat.h"
#include "wire/login.h"
#include "wire/service.h"

using namespace std::chrono_literals;
using wire::Link;

namespace {

// Builds a sealed packet around any payload, so that a test can send contents the normal packing
// would not produce. The payload has to be in place before sealPacket runs over the packet.
Bytes packetWith(int type, const Bytes& payload) {
    Bytes packet(HEADER_SIZE + payload.size() + TRAILER_SIZE);
    std::ranges::copy(payload, packet.begin() + HEADER_SIZE);
    sealPacket(packet, type, 0);
    return packet;
}

// The network thread's half alone: the test takes the place of the main thread's.
class LinkTest : public PracticeTest {
protected:
    LinkMachine machine;
    // Gathers lines over several rounds of polling; next() hands them out and leaves it empty.
    Lines finished;
    // Number of the latest request. It rises before each use, so the first request gets 1.
    int serial = 0;

    LinkTest() {
        // The machine owns the holder, and the holder keeps to the machine it was given, so the
        // two belong together for the whole test.
        machine.useLinks(std::make_unique<NRSocketHolder>(machine));
        connect();
    }

    // Opens both links and proves each with one request: GetBankLog on the game link, Ping on the
    // chat link. Tests call it again after a loss, where the exact comparison also shows that
    // nothing from the old link is left over. Since the constructor runs it, the server has heard
    // one of each before a test begins.
    void connect() {
        const ServerInfo& zone = *ServerManager::CurSelectedServer();
        machine.requestConnection(E_SOCKET_STATE::connecting, {zone.host, zone.port});
        machine.requestChat(Address{zone.chat, zone.chat_port});
        // An answer on each link shows that the server has taken both.
        ask(wire::fresh<wire::GetBankLog>());
        EXPECT_EQ(next(1), Lines{"GetBankLog: GetBankLogResult"});
        ask(wire::fresh<wire::Ping>());
        EXPECT_EQ(next(1), Lines{"Ping: PingResult"});
    }

    template <class M>
    void ask(const M& message, int timeoutSec = 0) {
        const auto pair = std::make_shared<BaseNetMsgPair>();
        // The same number goes into the record and into the packed bytes, so it must rise before
        // either is made.
        ++serial;
        pair->request = {.type = wire::type<M>,
            .serial = serial,
            .content = protobuf_get_package_buffer(message.base, wire::type<M>.id, serial),
            .timeoutSec = timeoutSec};
        machine.queue(pair);
    }

    // What comes next, at least so many: "Request: Reply", with a code in place of a missing reply.
    Lines next(size_t count) {
        // Polls the machine as the main thread would. Should the wait run out, the lines that did
        // come are returned, and the caller's comparison shows what is missing.
        until([&] {
            for (const auto& pair : machine.takeFinished()) {
                const BaseNetMsgResponse& response = pair->response;
                const std::string asked = pair->request ? pair->request->type.descriptor->name : "push";
                finished.push_back(asked + ": " +
                                   (response.message ? response.message->descriptor->name
                                                     : std::to_string(response.status)));
            }
            // More than count may arrive in one round. They are returned too, so an unexpected
            // line fails the comparison instead of slipping into the next one.
            return finished.size() >= count;
        });
        return std::exchange(finished, {});
    }
};

}  // namespace

TEST_F(LoginTest, LeadsFromTheStatusPageToTheCityAndTheChat) {
    ServerManager::getInstance().OnServerListResponse(200, "{}");
    // The answer fed in by hand may have raised the same event. Without forgetting it, the wait
    // below could end before the status page has replied.
    forgetEvents();
    ServerManager::getInstance().RequestServerList();
    ASSERT_TRUE(until([&] { return pushed(EVT_SERVER_LIST_RECEIVED); }));

    // The refusal leaves the link usable: the second attempt sends its login without a new
    // startLogin.
    startLogin("wrong-password");
    ASSERT_TRUE(hears("EmailLoginResult 4"));
    request::SendUserEmailLogin("marco@example.org", "open sesame");
    ASSERT_TRUE(hears("EmailLoginResult 0"));
    EXPECT_TRUE(protocol().loginReply->needCreateCharacter);

    request::SendInsertUserName("Ada", 2, 5);
    ASSERT_TRUE(hears("InsertUserNameResult 0"));
    request::SendCreateCharacter(1, 1);
    // Waits for the flag that the reply changes, not for the reply, because the city data is asked
    // for next.
    ASSERT_TRUE(until([] { return !protocol().loginReply->needCreateCharacter; }));
    request::getCurrentCityData(nullptr);
    ASSERT_TRUE(hears("GetCurrentCityDataResult 0"));
    EXPECT_EQ(hero().heroName, "Ada");

    // Chat is connected on request, and its own Login message shows that the server has been
    // reached.
    netWorker().SetActiveConnectChat(true);
    EXPECT_TRUE(until([&] { return heardByServer("Login"); }));
    // The password must not appear in the log.
    EXPECT_EQ(logged("sesame"), 0);
}

TEST_F(LoginTest, WhatFollowsTheLoginReplyWaitsForTheKey) {
    // The push rides right behind the login reply. Its code 5 tells it apart from an ordinary bank
    // log reply, which would read 0.
    server.answers(
        wire::type<wire::EmailLoginResult>, R"({"userId": 7, "$push": {"GetBankLogResult": {"failed": 5}}})");
    server.answers(wire::type<wire::GetBankInfoResult>, "{}");
    startLogin();
    // Queued before the login is through. Its reply and the push both have to be readable once
    // frames run again, although they may arrive before the main thread has dealt with the login
    // reply.
    const auto early = wire::fresh<wire::GetBankInfo>();
    netWorker().AppendFrontedMsg(early.base, wire::type<wire::GetBankInfo>);
    std::this_thread::sleep_for(400ms);  // no frames: the main thread is slow
    EXPECT_TRUE(hears("GetBankLogResult 5"));
    EXPECT_TRUE(hears("GetBankInfoResult 0"));
}

TEST_F(LoginTest, WhatThePlayerDidLastStillReachesTheServer) {
    startLogin();
    ASSERT_TRUE(hears("GetGlobalConfResult 0"));
    // The server hears the request and swallows the reply, so the bank log stays pending and
    // anything asked after it has to queue.
    server.mistreats(wire::type<wire::GetBankLogResult>, {.isLost = true});
    request::getBankLog(true, nullptr);
    // Makes sure that the bank log is on its way first; otherwise nothing would stand before
    // SendEndMazeExplore.
    ASSERT_TRUE(until([&] { return heardByServer("GetBankLog"); }));
    request::SendEndMazeExplore();
    protocol().reconnectServer();
    EXPECT_TRUE(until([&] { return heardByServer("EndMazeExplore"); })) << "it waited for the log";
}

TEST_F(LoginTest, SucceedsAgainAfterACutAtEveryStep) {
    const wire::Type login = wire::type<wire::EmailLoginResult>,
                     firstData = wire::type<wire::GetGlobalConfResult>;
    // Each pair names a reply and how many bytes of it get through: 0 cuts before the first, 5 and
    // 30 further in. MAX_PACKET_SIZE is at least the whole reply, so there the login arrives and
    // the link breaks right after it.
    const std::pair<wire::Type, size_t> cuts[] = {{login, 0}, {login, 5}, {login, 30},
        {login, MAX_PACKET_SIZE}, {firstData, 0}, {firstData, 5}, {firstData, 30}};
    for (const auto& [reply, bytes] : cuts) {
        // The inner brackets matter: name is a plain character pointer, and two of those cannot be
        // added.
        SCOPED_TRACE(reply.descriptor->name + (" after " + std::to_string(bytes)));
        server.mistreats(reply, {.cutAfter = bytes});
        startLogin();
        ASSERT_TRUE(hears("notice -100"));
        // The cut happens once, so the second attempt runs undisturbed to the first data after the
        // login.
        startLogin();
        ASSERT_TRUE(hears("GetGlobalConfResult 0"));
    }
}

TEST_F(LinkTest, ASlowNameLookupHoldsUpNeitherTheOtherLinkNorTheEnd) {
    const SlowHost host;
    server.cut(Link::chat);
    // The old chat link has to be seen closed before a new one is asked for, or the status checked
    // later could be that of the old link.
    ASSERT_TRUE(until([&] { return machine.status(Link::chat) == LinkStatus::closed; }));
    machine.requestChat(Address{SlowHost::NAME, 80});
    // From here the lookup is under way and unanswered. The game link must still serve a request,
    // and chat must still be connecting afterwards, which shows that the reply did not merely wait
    // for the lookup.
    ASSERT_TRUE(until(SlowHost::isAskedFor));
    ask(wire::fresh<wire::GetBankInfo>());
    EXPECT_EQ(next(1), Lines{"GetBankInfo: GetBankInfoResult"});
    EXPECT_EQ(machine.status(Link::chat), LinkStatus::connecting);
    machine.stop();
    EXPECT_TRUE(SlowHost::isAskedFor()) << "the end waited for the answer";
}

TEST_F(LinkTest, TenRequestsInARowAreAnsweredInTheirOrder) {
    Lines expected;
    for (int i = 0; i < 5; ++i) {
        ask(wire::fresh<wire::GetBankLog>());
        ask(wire::fresh<wire::GetBankInfo>());
        // Two kinds of request alternate, so replies matched to the wrong neighbour would show in
        // the names.
        expected.insert(expected.end(), {"GetBankLog: GetBankLogResult", "GetBankInfo: GetBankInfoResult"});
    }
    EXPECT_EQ(next(10), expected);
}

TEST_F(LinkTest, RepliesMayComeInSingleBytesOrTogether) {
    // Byte by byte, even the header is spread over many reads, so the receiver has to keep what it
    // has until a packet is whole.
    server.mistreats(wire::type<wire::GetBankInfoResult>, {.delayMilliseconds = 20, .inSingleBytes = true});
    ask(wire::fresh<wire::GetBankInfo>());
    EXPECT_EQ(next(1), Lines{"GetBankInfo: GetBankInfoResult"});

    // The opposite case: a reply and a push sent together have to be told apart and kept in order.
    server.answers(wire::type<wire::GetBankLogResult>, R"({"$push": {"SysMessage": {}}})");
    ask(wire::fresh<wire::GetBankLog>());
    EXPECT_EQ(next(2), (Lines{"GetBankLog: GetBankLogResult", "push: SysMessage"}));
}

TEST_F(LinkTest, ALoginThatNobodyHasAskedForIsIgnored) {
    for (const wire::Type& login : {wire::type<wire::EmailLoginResult>, wire::type<wire::RegisterUserResult>})
        server.push(login, R"({"userId": 70})");
    // Sent after the two logins, so its reply comes behind them. Had they been passed on, their
    // lines would stand before it.
    ask(wire::fresh<wire::GetBankInfo>());
    EXPECT_EQ(next(1), Lines{"GetBankInfo: GetBankInfoResult"});
}

TEST_F(LinkTest, AServerThatNeverAnswersLosesTheLinkAndTheChatHearsOfIt) {
    server.mistreats(wire::type<wire::GetBankInfoResult>, {.isLost = true});
    server.mistreats(wire::type<wire::PingResult>, {.isLost = true});
    ask(wire::fresh<wire::GetBankInfo>(), 10);
    ask(wire::fresh<wire::Ping>());
    // Two, because connect() has already sent a Ping.
    ASSERT_TRUE(until([&] { return heardByServer("Ping") == 2; }));
    // One second past the limit of the bank request. That request ends with -99 for its own
    // lateness; the loss of the link then ends the waiting Ping with -100 and is told once more as
    // a push.
    app().step(11);
    EXPECT_EQ(next(3), (Lines{"GetBankInfo: -99", "Ping: -100", "push: -100"}));
}

TEST_F(LinkTest, AClosedPortAndNoServerAreToldLikeALostLink) {
    const int port = ServerManager::CurSelectedServer()->port;
    server.stopListening();
    // A port where nobody listens any more, an empty address and a port above 65535. None of them
    // may hang or end differently: one notice of a lost link comes for each.
    for (const Address& address : {Address{"127.0.0.1", port}, Address{}, Address{"127.0.0.1", 70000}}) {
        machine.requestConnection(E_SOCKET_STATE::retrying, address);
        EXPECT_EQ(next(1), Lines{"push: -100"});
    }
}

TEST_F(LinkTest, ABadPacketEndsTheLinkAndANewOneWorks) {
    const int knownType = wire::type<wire::GetBankLogResult>.id;
    const Bytes garbage = {20, 0, 0, 9, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17};
    // Four ways to be bad: bytes that are no packet, a sealed packet of type 11, a known type
    // without contents, and a known type whose single byte 0xFF promises another that does not
    // follow.
    for (const Bytes& bad :
        {garbage, packetWith(11, {8, 0}), packetWith(knownType, {}), packetWith(knownType, {0xFF})}) {
        server.mistreats(wire::type<wire::GetBankInfoResult>, {.instead = bad});
        ask(wire::fresh<wire::GetBankInfo>());
        // The request that was waiting gets no line of its own; the notice stands for the whole
        // game link.
        EXPECT_EQ(next(1), Lines{"push: -100"});
        connect();
    }
}

TEST_F(LinkTest, PacketsOfTheLargestSizeTravelBothWays) {
    constexpr size_t AROUND_THE_TEXT = HEADER_SIZE + 5 + TRAILER_SIZE;  // with its tag and length
    std::string text(MAX_PACKET_SIZE - AROUND_THE_TEXT, 'x');
    auto request = wire::fresh<wire::CheckName>();
    // Points into text without copying, so text has to outlive both messages.
    request.name = text.data();
    // Checks the sum above: the packet is exactly at the limit, not merely below it.
    ASSERT_EQ(protobuf_get_package_buffer(request.base, 1, 1).size(), MAX_PACKET_SIZE);
    ask(request);
    EXPECT_EQ(next(1), Lines{"CheckName: CheckNameResult"});

    auto reply = wire::fresh<wire::GetChangeLogResult>();
    reply.changelog_str = text.data();
    // Packing something too large gives an empty buffer. This message needs two bytes more around
    // its text than CheckName does.
    EXPECT_TRUE(protobuf_get_package_buffer(reply.base, 1, 0).empty()) << "two bytes too many";
    // Moving the pointer past two characters shortens the text by just those two bytes.
    reply.changelog_str += 2;
    server.sendBytes(
        Link::game, protobuf_get_package_buffer(reply.base, wire::type<wire::GetChangeLogResult>.id, 0));
    EXPECT_EQ(next(1), Lines{"push: GetChangeLogResult"});
}

TEST_F(LinkTest, AFloodWaitsAtTheServerWhileNoFrameRuns) {
    const std::string text(1 << 20, 'x');
    // Twelve texts of a mebibyte each, far more than the machine agrees to hold.
    for (int i = 0; i < 12; ++i)
        server.push(wire::type<wire::GetChangeLogResult>, R"({"changelog_str": ")" + text + "\"}");
    ASSERT_TRUE(until([&] { return !machine.takesMore(Link::chat); }));
    // Time for further packets to come in, should the machine go on reading after it has said that
    // it takes no more.
    std::this_thread::sleep_for(100ms);
    // Four were held. Taking them makes room, and the other eight follow without loss.
    EXPECT_EQ(machine.takeFinished().size(), 4u);
    EXPECT_EQ(next(8).size(), 8u);
}

TEST_F(LinkTest, APushThatWasPlannedForLaterFollowsByItself) {
    server.answers(wire::type<wire::GetBankInfoResult>, R"({"$push": [{"seconds": 1, "PingResult": {}}]})");
    ask(wire::fresh<wire::GetBankInfo>());
    // The reply comes first and the push a second later, without another request to fetch it.
    EXPECT_EQ(next(2).back(), "push: PingResult");
}

TEST_F(LinkTest, AChatMessageNeverAnswersAGameRequest) {
    server.mistreats(wire::type<wire::GetBankInfoResult>, {.isLost = true});
    ask(wire::fresh<wire::GetBankInfo>());
    ASSERT_TRUE(until([&] { return heardByServer("GetBankInfo"); }));
    // Carries the very number of the game request that is still waiting, but comes over the chat
    // link. It must count as a push, since the number alone does not make it an answer.
    const auto stray = wire::fresh<wire::PingResult>();
    server.sendBytes(
        Link::chat, protobuf_get_package_buffer(stray.base, wire::type<wire::PingResult>.id, serial));
    EXPECT_EQ(next(1), Lines{"push: PingResult"});
}

TEST_F(LinkTest, ABrokenChatLinkEndsItsRequestsAndOnlyThose) {
    server.mistreats(wire::type<wire::PingResult>, {.isLost = true});
    ask(wire::fresh<wire::Ping>());
    // Waits behind the unanswered Ping and falls with it when the link is cut.
    ask(wire::fresh<wire::Login>());
    ASSERT_TRUE(until([&] { return heardByServer("Ping") == 2; }));
    server.cut(Link::chat);
    // No push line here, unlike after the loss of the game link: a broken chat is told only to the
    // requests on it.
    EXPECT_EQ(next(2), (Lines{"Ping: -100", "Login: -100"}));
    EXPECT_EQ(machine.state(), E_SOCKET_STATE::connected);
    connect();
}

TEST_F(LinkTest, TheThreadSleepsWhileNothingHappens) {
    // Counts how often other threads have gone to sleep: the voluntary context switches of the
    // whole process less those of this thread. The server's threads are included, so they have to
    // be quiet as well.
    const auto wakings = [] {
        rusage all{}, own{};
        getrusage(RUSAGE_SELF, &all);
        getrusage(RUSAGE_THREAD, &own);
        return all.ru_nvcsw - own.ru_nvcsw;
    };
    // Lets the traffic of connect() die down before counting begins.
    std::this_thread::sleep_for(150ms);
    const long before = wakings();
    std::this_thread::sleep_for(400ms);
    // Eight in 400 milliseconds would be one every 50.
    EXPECT_LT(wakings() - before, 4) << "ticking would make it eight";
}
