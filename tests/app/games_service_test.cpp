/*
 * Drives the static calls of GPGSManager and GPGSChecker against a local games service, and checks
 * what the service stores and which notices the game hears. A subclass of that service answers
 * match requests with a status and a match that the test has set, and hands a match back from a
 * foreign thread. The sign-in and the notices take effect only once a frame has run, so the tests
 * look both before and after frames().
 */
#include <thread>

#include "app/platform/gpgs_checker.h"
#include "app/platform/gpgs_manager.h"
#include "app/platform/local_games_service.h"
#include "engine/core/notices.h"
#include "engine/files/settings.h"
#include "support/game_test.h"

namespace {

// Finds the match that the test has laid out, on a thread of its own.
struct BusyService : LocalGamesService {
    using LocalGamesService::LocalGamesService;

    // The status and match with which requests are answered. A test sets them before it calls the
    // manager, as the answer is given within the call.
    int status = VALID;
    TurnBasedMatch match;
    std::vector<MatchAction> actions;

    void ActOnMatch(MatchAction action, const TurnBasedMatch&, std::function<void(int)> answer) override {
        actions.push_back(action);
        answer(status);
    }

    void CreateTurnBasedMatch(const MatchConfig&, MatchAnswer answer) override { ShowMatchInboxUI(answer); }

    // Choosing players succeeds whatever status says, so a refused invitation is refused by a
    // later step.
    void ShowPlayerSelectUI(int, int, std::function<void(int, const MatchConfig&)> answer) override {
        answer(VALID, {});
    }

    // join() holds the caller until the answer has run. If no notice is heard right after the
    // call, it was put off to the main thread and is not merely waiting for a slow thread.
    void ShowMatchInboxUI(MatchAnswer answer) override { std::thread(answer, status, match).join(); }
};

class PlayGames : public GameTest {
protected:
    std::shared_ptr<BusyService> service;

    // The manager is reached through static calls, so a service left in it would meet the next
    // test. LeaveMatch without a service can be tested only because of this.
    ~PlayGames() override { GPGSManager::ReleaseServices(); }

    // The fixture keeps a share of what the factory makes, so a test can look at the service
    // directly.
    void startService() {
        GPGSManager::InitServices([&](auto setup) { return service = std::make_shared<BusyService>(setup); });
    }
};

TEST_F(PlayGames, NothingReachesTheServiceBeforeTheSignInAndAllOutlivesARestart) {
    // With no service started, this call must not count as a sign-in, or "early" would be
    // unlocked.
    GPGSManager::BeginUserInitiatedSignIn();
    startService();
    GPGSManager::UnlockAchievement("early");
    // No frame runs after this sign-in, yet the calls below must already reach the service.
    GPGSManager::BeginUserInitiatedSignIn();
    GPGSManager::UnlockAchievement("late");
    GPGSManager::IncrementAchievement("miles", 2);
    GPGSManager::IncrementAchievement("miles", 3);
    // This score needs more than 32 bits, so one that is cut down on its way would show. The lower
    // 7 that follows must not replace it.
    GPGSManager::SubmitHighScore("race", 1ull << 40);
    GPGSManager::SubmitHighScore("race", 7);

    // Service and game are both made anew, so what is read below comes from storage. The steps 2
    // and 3 must have added up to 5.
    GPGSManager::ReleaseServices();
    restart();
    startService();
    // Nobody asks for a sign-in after the restart; the started activity alone has to bring it
    // about.
    service->OnActivity(GamesService::ActivityEvent::started);
    EXPECT_FALSE(GPGSManager::getInstance().isSignedIn) << "the answer waits for the main thread";
    frames();
    EXPECT_TRUE(GPGSManager::getInstance().isSignedIn);
    EXPECT_FALSE(service->isUnlocked("early"));
    EXPECT_TRUE(service->isUnlocked("late"));
    EXPECT_EQ(service->stepsOf("miles"), 5u);
    EXPECT_EQ(service->bestScore("race"), 1ull << 40);

    GPGSManager::SignOut();
    frames();
    EXPECT_FALSE(GPGSManager::getInstance().isSignedIn);
}

TEST_F(PlayGames, AnAchievementIsWonOnceAndVictoriesAddUp) {
    startService();
    GPGSManager::BeginUserInitiatedSignIn();
    // Each pass makes a new checker, so what it knows must be kept outside of it. The achievement
    // is logged in one pass only, while the victories go from 1 to 2.
    for (int start = 0; start < 2; ++start) {
        GPGSChecker checker;
        checker.check(Achievement::suicidal);
        checker.sumbitNewVictory();
    }
    EXPECT_EQ(logged("Achievement unlocked"), 1);
    EXPECT_TRUE(service->isUnlocked("local-suicidal"));
    EXPECT_TRUE(settings().getBool("sucidal"));
    EXPECT_EQ(service->bestScore("local-victories"), 2u);
}

TEST_F(PlayGames, MatchesAreAnnouncedOnTheMainThread) {
    using enum TurnBasedMatch::Status;
    constexpr int VALID = GamesService::VALID, REFUSED = GamesService::REFUSED;

    // The same VALID leads to different notices: a quick match goes by whether the match has data,
    // the inbox by its status.
    const std::tuple<void (*)(), int, TurnBasedMatch, const char*> cases[] = {
        {GPGSManager::QuickMatch, VALID, {}, "Q1Success"},
        {GPGSManager::QuickMatch, VALID, {.hasData = true}, "Q2Success"},
        {GPGSManager::QuickMatch, REFUSED, {}, "QFailed"},
        {GPGSManager::InviteFriend, VALID, {}, "showInviteSuccessPopWindow"},
        {GPGSManager::InviteFriend, REFUSED, {}, "showInviteFailedPopWindow"},
        {GPGSManager::ShowMatchInbox, VALID, {.status = myTurn}, "enterWagonSelect_1"},
        {GPGSManager::ShowMatchInbox, VALID, {.status = invited}, "enterGame"},
    };
    startService();
    for (const auto& [operation, status, match, notice] : cases) {
        int heard = 0;
        const auto observer = make<Object>();
        notices().observe(*observer, notice, [&](Object*) { ++heard; });
        service->status = status;
        service->match = match;
        operation();
        EXPECT_EQ(heard, 0) << notice;
        // The second frame gives a notice that comes twice the chance to show.
        frames(2);
        EXPECT_EQ(heard, 1) << notice;
    }
}

TEST_F(PlayGames, HowAMatchIsLeftDependsOnWhoseTurnItIs) {
    using enum GamesService::MatchAction;
    GPGSManager::LeaveMatch();  // there is no service yet
    startService();
    for (const auto turn : {TurnBasedMatch::Status::myTurn, TurnBasedMatch::Status::theirTurn}) {
        GPGSManager::getInstance().currentMatch.status = turn;
        GPGSManager::LeaveMatch();
    }
    // The last status the test set was theirTurn, and taking a turn then must add no action to the
    // list.
    GPGSManager::TakeTurn();
    EXPECT_EQ(service->actions, (std::vector{leaveInMyTurn, leaveInTheirTurn}));
    // The two leaves are logged, the one tried without a service is not.
    EXPECT_EQ(logged("Left the game"), 2);
}

TEST_F(PlayGames, TheNextParticipantIsTheLastWhoCanPlayRoundTheTable) {
    // In the first case c at 3, a at 0 and b at 1 follow "local" round the table. As b cannot
    // play, the last who can is a, so the result is 0. With nobody able to play, an open
    // automatching slot decides between the two constants, and a match without participants counts
    // as automatched.
    const std::pair<TurnBasedMatch, int> cases[] = {
        {{.participants = {{"a"}, {"b", false}, {"local"}, {"c"}}}, 0},
        {{.participants = {{"local"}}, .automatchingSlots = 1}, GPGSManager::NEXT_IS_AUTOMATCHED},
        {{.participants = {{"local"}, {"a", false}}}, GPGSManager::NO_NEXT_PARTICIPANT},
        {{}, GPGSManager::NEXT_IS_AUTOMATCHED},
    };
    startService();
    for (const auto& [match, next] : cases) {
        GPGSManager::getInstance().currentMatch = match;
        EXPECT_EQ(GPGSManager::GetNextParticipant(), next);
    }
}

}  // namespace
