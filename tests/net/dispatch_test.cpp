/*
 * Checks how a message from the server travels through the client. The models take it first, then
 * the story hears it, then the callbacks that screens have registered with protocol(), in the
 * order of registration. The tests push messages or script replies, and let callbacks note what
 * they see. They also cover what changes in the middle of a pass, the state kept for later, and
 * what a logout ends.
 */
#include "core/doors/session.h"
#include "core/doors/story.h"
#include "core/global_state.h"
#include "data/models/hero.h"
#include "net/protocol.h"
#include "net/requests/bank.h"
#include "net/requests/players.h"
#include "support/game_test.h"
#include "wire/bank.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/mail.h"
#include "wire/players.h"
#include "wire/tasks.h"

using Dispatch = GameTest;

TEST_F(Dispatch, ModelsFirstThenTheStoryThenScreensInTheirOrder) {
    std::string order;
    hang(doors::storyHearsReply, [&](const Reply&) { order += std::to_string(hero().coins()); });
    const RefPtr<Node> first = put(), second = put();
    protocol().registerMessageCallback(*first, [&](const Reply&) { order += " old"; });
    protocol().registerMessageCallback(*second, [&](const Reply&) { order += " second"; });
    // Registering the same node again replaces its callback and moves it to the end, so " old" is
    // never heard and "first" comes after "second". The 55 in front shows that the coins were
    // stored before the story was called.
    protocol().registerMessageCallback(*first, [&](const Reply&) { order += " first"; });
    push<wire::GetMyMoneyResult>(R"({"coins": 55})");
    EXPECT_EQ(order, "55 second first");
}

TEST_F(Dispatch, AReplyKnowsItsRequestAndWhoAsked) {
    const RefPtr<Node> screen = put();
    std::string asked;
    protocol().registerMessageCallback(*screen, [&](const Reply& reply) {
        // A refusal still carries its request and the node that asked, which lets a screen tell
        // its own replies from those of others.
        if (reply.asker == screen.get() && reply.failed == 3) asked = wire::toText(*reply.request);
    });
    refuses<wire::DepositMoneyResult>(3);
    request::depositMoney(5, false, screen.get());
    settle();
    EXPECT_EQ(asked, R"(DepositMoney {"money": 5})");
}

TEST_F(Dispatch, WhoLeavesOrComesDuringAPassDoesNotHearIt) {
    const RefPtr<Node> closer = put(), leaver = put(), newcomer = put();
    RefPtr<Node> ended = make<Node>();
    int heard = 0;
    const auto hear = [&](const Reply&) { ++heard; };
    protocol().registerMessageCallback(*closer, [&](const Reply&) {
        // Unregisters itself while it runs and goes on using its captures, so the function must
        // not be destroyed before it returns.
        protocol().unregisterMessageCallback(*closer);
        protocol().unregisterMessageCallback(*leaver);
        // Who registers during a pass waits for the next one: the first push is heard by nobody,
        // the second by the newcomer alone.
        protocol().registerMessageCallback(*newcomer, hear);
    });
    protocol().registerMessageCallback(*leaver, hear);
    protocol().registerMessageCallback(*ended, hear);
    ended = nullptr;
    frames();

    push<wire::GetBankLogResult>();
    EXPECT_EQ(heard, 0);
    push<wire::GetBankLogResult>();
    EXPECT_EQ(heard, 1);
}

TEST_F(Dispatch, AScreenDroppedByAnEarlierCallbackIsNotCalled) {
    const RefPtr<Node> closer = put();
    RefPtr<Node> dropped = make<Node>();
    bool heard = false;
    // The second node dies in the middle of the pass, so whether a node still lives has to be
    // checked right before its call and not once at the start.
    protocol().registerMessageCallback(*closer, [&](const Reply&) { dropped = nullptr; });
    protocol().registerMessageCallback(*dropped, [&](const Reply&) { heard = true; });
    push<wire::GetBankLogResult>();
    EXPECT_FALSE(heard);
}

TEST_F(Dispatch, TheBlockListFollowsTheServer) {
    answers<wire::GetBlackListResult>(
        R"({"friends": [{"characterId": 1}, {"characterId": 2}, {"characterId": 1}]})");
    request::getBlackList(nullptr);
    settle();
    // The id 1 comes twice in the reply but is kept once.
    EXPECT_EQ(globalState().blockedIds, Ids({1, 2}));

    // Each step starts from the list that the one before has left, so their order matters. Code 2
    // adds, and adding twice changes nothing; codes 5, 0 and 3 remove; code 1 and a failed reply
    // leave the list alone.
    const struct {
        const char* reply;
        Ids blocked;
    } steps[] = {
        {R"({"actionCode": 2, "characterId": 3})", {1, 2, 3}},
        {R"({"actionCode": 2, "characterId": 3})", {1, 2, 3}},
        {R"({"actionCode": 5, "characterId": 3, "failed": 1})", {1, 2, 3}},
        {R"({"actionCode": 1, "characterId": 3})", {1, 2, 3}},
        {R"({"actionCode": 5, "characterId": 3})", {1, 2}},
        {R"({"actionCode": 0, "characterId": 1})", {2}},
        {R"({"actionCode": 3, "characterId": 2})", {}},
    };

    for (const auto& step : steps) {
        push<wire::FriendsOperationResult>(step.reply);
        EXPECT_EQ(globalState().blockedIds, step.blocked) << step.reply;
    }
}

TEST_F(Dispatch, KeepsWhatOlderScreensAskForLater) {
    push<wire::GetCurrentCityDataResult>(
        R"({"popularGoodsIds": [4, 5], "data": {"heroName": "Anne", "lastCity": {"cityId": 3}}})");
    // A failed reply brings no data and must not wipe what the good one before it has stored.
    push<wire::GetCurrentCityDataResult>(R"({"failed": 1})");
    EXPECT_EQ(protocol().popularGoods, Ids({4, 5}));
    EXPECT_EQ(hero().lastCityId, 3);
    EXPECT_EQ(hero().heroName, "Anne");

    push<wire::CheckMailBoxResult>(R"({"newMailCount": 2})");
    EXPECT_EQ(protocol().mailBoxStatus->newMailCount, 2);

    protocol().isNovice = true;
    // The novice phase lasts through status 9 and ends with 10.
    push<wire::SetMainTaskStatusResult>(R"({"status": 9})");
    EXPECT_TRUE(protocol().isNovice);
    push<wire::SetMainTaskStatusResult>(R"({"status": 10})");
    EXPECT_FALSE(protocol().isNovice);
}

TEST_F(Dispatch, ALogoutEndsTheSessionButNotTheCallbacks) {
    const RefPtr<Node> screen = put();
    int heard = 0;
    protocol().registerMessageCallback(*screen, [&](const Reply&) { ++heard; });
    protocol().setGoogleAccountAndToken("a@b", "token");
    ProtocolThread::setHasValidEmailAndPassword(true);

    protocol().logout();
    EXPECT_EQ(pushed(EVT_LOGOUT), 1);
    EXPECT_FALSE(netContext().session);
    EXPECT_FALSE(ProtocolThread::hasValidEmailAndPassword());
    EXPECT_EQ(protocol().googleToken, "");
    // Without a session the key comes back unchanged.
    EXPECT_EQ(protocol().getFullKeyName("STAGELEVEL"), "STAGELEVEL");
    // Even an empty reply reaches the callback, which shows that the logout has left the
    // registration in place.
    protocol().dispatchResponseCallbacks({});
    EXPECT_EQ(heard, 1);
}
