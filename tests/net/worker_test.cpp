// The worker and its state machine, against the server without sockets.
#include "core/doors/session.h"
#include "core/events.h"
#include "data/global_config.h"
#include "net/link_machine.h"
#include "net/package_analyser.h"
#include "net/protocol.h"
#include "support/game_test.h"
#include "ui/framework/window_manager.h"
#include "wire/bank.h"
#include "wire/chat.h"
#include "wire/mail.h"
#include "wire/service.h"

namespace {

using Lines = std::vector<std::string>;

// Gives a test a node that listens to replies and a list of what it heard. Most tests here compare
// the whole list, so a reply too many fails them just as one too few does.
class WorkerTest : public GameTest {
protected:
    const RefPtr<Node> screen = put();
    Lines heard;

    WorkerTest() {
        answers<wire::GetBankInfoResult>("{}");
        protocol().registerMessageCallback(*screen, [this](const Reply& reply) {
            // Writes a line such as "GetBankInfoResult 0": the type and its code. What has no
            // type, such as the loss of the link, is called "notice".
            heard.push_back(
                (reply.type ? reply.type->name : "notice") + (" " + std::to_string(reply.failed)));
        });
    }

    // Sends an otherwise empty message of the given type. The result is false when the worker
    // refuses it.
    template <class M>
    static bool ask(SendOptions options = {}) {
        const M message = wire::fresh<M>();
        return netWorker().AppendFrontedMsg(message.base, wire::type<M>, std::move(options));
    }
};

// A host that neither takes a connection nor refuses it.
class Unreachable : public Links {
public:
    void wake() override {}

    void stop() override {}

    // Stays connecting until someone calls Disconnect, so giving up has to come from the machine.
    void Connect(wire::Link, const Address&) override { game = LinkStatus::connecting; }

    void Disconnect(wire::Link) override { game = LinkStatus::closed; }

    LinkStatus status(wire::Link link) const override {
        return link == wire::Link::game ? game : LinkStatus::closed;
    }

    size_t SendBytes(BaseNetMsgRequest&) override { return 0; }

    void receive(wire::Link) override {}

private:
    LinkStatus game = LinkStatus::closed;
};

}  // namespace

TEST_F(WorkerTest, AReplyKnowsItsRequestAndAPushHasNone) {
    int checked = 0;
    protocol().registerMessageCallback(*screen, [&](const Reply& reply) {
        // True for the second call alone. settle() before the push fixes the order: first the
        // refused request, with code 3 and its asker, then the push, with neither request nor
        // asker.
        const bool isPush = checked++ == 1;
        EXPECT_EQ(reply.failed, isPush ? 0 : 3);
        EXPECT_EQ(wire::as<wire::GetBankLog>(reply.request) == nullptr, isPush);
        EXPECT_EQ(reply.asker, isPush ? nullptr : screen.get());
    });
    refuses<wire::GetBankLogResult>(3);
    ask<wire::GetBankLog>({.asker = screen});
    settle();
    push<wire::GetBankLogResult>();
    EXPECT_EQ(checked, 2);
}

TEST_F(WorkerTest, ARequestWaitsForTheReplyBeforeIt) {
    holdsBack<wire::GetBankLogResult>();
    ask<wire::GetBankLog>();
    ask<wire::GetBankInfo>();
    settle();
    EXPECT_EQ(heard, Lines{});
    release();
    EXPECT_EQ(heard, (Lines{"GetBankLogResult 0", "GetBankInfoResult 0"}));
}

TEST_F(WorkerTest, APatientRequestLetsAllOthersPass) {
    holdsBack<wire::GetBankLogResult>();
    // Asked for first and answered last: even the request made a second later goes ahead of it.
    ask<wire::ExpandBank>({.letsOthersPass = true});
    ask<wire::GetBankLog>();
    seconds(1);
    ask<wire::GetBankInfo>();
    release();
    EXPECT_EQ(heard, (Lines{"GetBankLogResult 0", "GetBankInfoResult 0", "ExpandBankResult 0"}));
}

TEST_F(WorkerTest, ABusyChatDoesNotHoldUpTheGame) {
    // Far more pings than frames. If both links shared one queue, the game's request would still
    // stand behind them after ten frames.
    for (int line = 0; line < 200; ++line) ask<wire::Ping>();
    ask<wire::GetBankInfo>();
    frames(10);
    EXPECT_EQ(heard, Lines{"GetBankInfoResult 0"});
}

TEST_F(WorkerTest, WhatExpectsNoReplyHoldsUpNobody) {
    // Four hundred messages in at most five frames: none may hold its place until a reply comes.
    // The Ping behind them does expect one and has to be finished too.
    for (int line = 0; line < 400; ++line) ask<wire::ChannelChatResult>({.expectsReply = false});
    ask<wire::Ping>();
    frames(5);
    EXPECT_FALSE(netWorker().isWaiting());
}

TEST_F(WorkerTest, ALateReplyIsGivenUpAndTheLinkWithIt) {
    holdsBack<wire::GetBankLogResult>();
    ask<wire::GetBankLog>({.timeoutSec = 2});
    ask<wire::GetBankInfo>();
    // Just short of the limit of 2 seconds; the next step brings it to 2.1.
    seconds(1.9);
    EXPECT_EQ(heard, Lines{});
    seconds(0.2);
    // The late request gets -99 and the link -100. GetBankInfo, still queued behind it, gets no
    // line.
    EXPECT_EQ(heard, (Lines{"GetBankLogResult -99", "notice -100"}));
    EXPECT_EQ(netWorker().curState(), E_SOCKET_STATE::disconnected);
}

TEST_F(WorkerTest, WhatWaitedBehindALateReplyIsNotLateItself) {
    holdsBack<wire::GetBankLogResult>();
    ask<wire::GetBankLog>();
    ask<wire::GetBankInfo>({.timeoutSec = 2});
    // Longer than the limit of GetBankInfo, which is nevertheless answered: its time runs from
    // when it is sent, not from when it is queued.
    seconds(5);
    release();
    EXPECT_EQ(heard, (Lines{"GetBankLogResult 0", "GetBankInfoResult 0"}));
}

TEST_F(WorkerTest, SingleFlightRequestsAreFreeAgainAfterAReplyOrALostLink) {
    EXPECT_TRUE(ask<wire::CheckMailBox>());
    // Refused because the first is still unanswered. After settle() the reply has freed the type
    // again.
    EXPECT_FALSE(ask<wire::CheckMailBox>());
    settle();
    holdsBack<wire::CheckMailBoxResult>();
    EXPECT_TRUE(ask<wire::CheckMailBox>());
    // No reply ever comes for this one, so the loss of the link has to free the type.
    loseLink();
    EXPECT_FALSE(netWorker().HasSameTypedWaitMsg(wire::type<wire::CheckMailBox>));
}

TEST_F(WorkerTest, ANewConnectionTakesOnlyTheRequestsMadeForIt) {
    const std::function<void()> ways[] = {
        [] { netWorker().ReConnect(); },
        [] { NREventManager::PushEvent(EVT_RECONNECT); },
        [] { NREventManager::PushEvent(EVT_CONNECT_SELECTED_SERVER); },
    };
    for (const auto& reconnect : ways) {
        // Both the list and the held reply last from one round to the next, so each round starts
        // them afresh.
        heard.clear();
        holdsBack<wire::GetBankLogResult>();
        ask<wire::GetBankLog>();
        // Puts the bank log on its way, so the old link has one request sent, one queued behind it
        // and one patient. All three must vanish.
        settle();
        ask<wire::ExpandBank>();
        ask<wire::ExpandBank>({.letsOthersPass = true});
        reconnect();
        // Asked right after the event is pushed, and it still belongs to the new connection. No
        // notice is heard either: a wanted reconnection is not told as a loss.
        ask<wire::GetBankInfo>();
        release();
        EXPECT_EQ(heard, Lines{"GetBankInfoResult 0"});
    }
}

TEST_F(WorkerTest, NothingLeavesALinkThatIsDownAndNothingReopensIt) {
    netWorker().Pause();
    settle();
    ask<wire::GetBankLog>();
    seconds(1);
    EXPECT_FALSE(netWorker().IsConnectedLogicServer());
    refusesConnections = true;
    restoreLinks();
    refusesConnections = false;
    restoreLinks();
    // The request made while the link was down has no line, even though the link is up at the end:
    // it is not kept for later.
    EXPECT_EQ(heard, (Lines{"notice -100", "notice -100"}));
    EXPECT_TRUE(netWorker().IsConnectedLogicServer());
}

TEST_F(WorkerTest, AConnectionThatNeverComesIsGivenUpAfter45Seconds) {
    stopServer();
    LinkMachine& machine = netWorker().backend();
    machine.useLinks(std::make_unique<Unreachable>());
    // Moves the clock, then turns the machine by hand, as the server that was stopped no longer
    // does. The closing step of 0 seconds lets the main thread hear the outcome.
    const auto wait = [&](double time) {
        app().step(time);
        for (int tick = 0; tick < 3; ++tick) machine.StatesTimer();
        app().step(0);
    };
    netWorker().ReConnect();
    // These 10 seconds do not count, because the machine is first turned after them. The 45
    // seconds run from here: 44.9 is too early, 45.1 is past.
    wait(10);
    netWorker().OpenConnectLoading();
    wait(44.9);
    EXPECT_EQ(heard, Lines{});
    EXPECT_TRUE(machine.isBusy()) << "a thread that sleeps would never give up";
    EXPECT_TRUE(UIManager::GetUIInst(_UI_LOADING));

    wait(0.2);
    EXPECT_EQ(heard, Lines{"notice -100"});
    EXPECT_EQ(netWorker().curState(), E_SOCKET_STATE::disconnected);
    EXPECT_EQ(machine.status(wire::Link::game), LinkStatus::closed);
}

TEST_F(WorkerTest, TheLoadingWindowOutlastsCountedRequestsBySevenFrames) {
    seconds(0.2);
    ask<wire::GetBankInfo>();
    holdsBack<wire::GetBankInfoResult>();
    frames(3);
    // A request that does not count for loading may wait as long as it likes without opening the
    // window.
    EXPECT_FALSE(UIManager::GetUIInst(_UI_LOADING));

    ask<wire::GetBankLog>({.countsForLoading = true});
    frames();
    EXPECT_TRUE(UIManager::GetUIInst(_UI_LOADING));
    release();  // the frame of the replies, and one more
    // With the extra frame of release() this is the sixth after the replies, and the window is
    // still open. The seventh closes it.
    frames(5);
    EXPECT_TRUE(UIManager::GetUIInst(_UI_LOADING));
    frames();
    EXPECT_FALSE(UIManager::GetUIInst(_UI_LOADING));
}

TEST_F(WorkerTest, ATimeOutOfTheChatLeavesTheGameAlone) {
    // The server answers nothing, and settle() lasts long enough for the Ping to time out. The log
    // tells of it, but neither the list nor the game link does.
    isSilent = true;
    ask<wire::Ping>();
    settle();
    EXPECT_EQ(logged("erase chat timeout packet : 13"), 1);
    EXPECT_EQ(heard, Lines{});
    EXPECT_TRUE(netWorker().IsConnectedLogicServer());
}

TEST_F(WorkerTest, ASlowNetworkIsReportedOnceForEachPeak) {
    auto& analyser = NRNetPackageAnalyser::getInstance();
    analyser.CollectUsingTime(3);
    // No limit is configured yet, so nothing is sent.
    analyser.Tick(10);
    NRGlobalConfig::AppendConfig("slow_network_limit", 3);
    // The peak of 3 equals the limit without passing it, so there is still no report.
    analyser.Tick(10);
    EXPECT_EQ(sentText(), "");

    for (int i = 0; i < 6; ++i) analyser.CollectUsingTime(0.25);
    // Passes the limit. The first 3 still counts for the average: 3 + 6 * 0.25 + 3.5 is 8 seconds
    // over 8 samples, sent as 1000 milliseconds.
    analyser.CollectUsingTime(3.5);
    analyser.Tick(10);
    // Nothing new was collected, so the same peak is not reported again.
    analyser.Tick(10);
    EXPECT_EQ(sentCount<wire::SlowNetworkReport>(), 1);
    EXPECT_EQ(sentText(), R"(SlowNetworkReport {"action": 1001, "average": 1000, "peak": 3500})");
}
