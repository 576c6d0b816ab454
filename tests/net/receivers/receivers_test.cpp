/*
 * Checks how the receivers turn server messages into prompts, toasts, further requests and changes
 * to the hero and the fleet. Messages are either pushed as if nobody had asked, or come as answers
 * to real requests whose outcome was set beforehand with answers or refuses. Whether a refusal is
 * told depends on who asked, on which screen, and on the cause in force at that moment, which a
 * Because object sets for its scope. Several tests count windows through the one watcher of
 * UIManager and clear it before they end. Time moves through settle() and seconds(), which lets
 * the tests follow repeated requests.
 */
#include "core/doors/reconnection.h"
#include "core/doors/store.h"
#include "core/server_list.h"
#include "core/shared_context.h"
#include "data/models/fleet_place.h"
#include "data/models/hero.h"
#include "engine/core/cause.h"
#include "host/practice/records.h"
#include "net/protocol.h"
#include "net/receivers/manager.h"
#include "net/reply.h"
#include "net/requests/bank.h"
#include "net/requests/hero.h"
#include "net/requests/tasks.h"
#include "net/requests/union.h"
#include "support/screen_test.h"
#include "ui/framework/inform.h"
#include "ui/framework/prompt.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "wire/bank.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/guild.h"
#include "wire/hero.h"
#include "wire/login.h"
#include "wire/market.h"
#include "wire/plantation.h"
#include "wire/players.h"
#include "wire/sailing.h"
#include "wire/tasks.h"
#include "wire/tavern.h"
#include "wire/union.h"
#include "wire/warehouse.h"

using Receivers = ScreenTest;
using Events = std::vector<EventName>;

// As a server may send them: every list empty, every optional part missing, and nobody has asked.
TEST_F(Receivers, SurviveTheBarestMessageOfEveryType) {
    // Goes through the ids 0 to 1023 on both links and skips those without a message type. A type
    // with an id of 1024 or more would not be covered.
    for (const wire::Link link : {wire::Link::game, wire::Link::chat}) {
        for (int id = 0; id < 1024; ++id) {
            const ProtobufCMessageDescriptor* type = wire::descriptorOf(link, id);
            if (!type) continue;
            const wire::AnyMessage message = practice::make(*type);
            // The reply gets a plain pointer from get(), so message must outlive both calls below.
            const Reply reply{.type = type, .message = message.get(), .isChat = link == wire::Link::chat};
            // The same message takes both ways in: through the manager, and through the callbacks
            // registered with the protocol.
            NRNetRecverManager::getInstance().OnMsg(reply);
            protocol().dispatchResponseCallbacks(reply);
        }
    }
}

TEST_F(Receivers, ListedCodesBecomePrompts) {
    push<wire::PlayDiceResult>(R"({"failed": 9})");
    push<wire::BuyItemResult>(R"({"failed": 1})");
    push<wire::SendActivitiesGiftResult>(R"({"failed": 101})");  // another reply's code
    EXPECT_FALSE(askedFor(_UI_TIP_ONE) || askedFor(_UI_TIP_TWO));

    push<wire::PlayDiceResult>(R"({"failed": 3})");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_TARVEN_GAMBLE_TIPS3");

    const auto& store = watch(doors::store);

    // A code has its meaning per message type: 1 from PlayDiceResult asks about coins, and so does
    // 100 from BarConsumeResult, but 1 from BuyItemResult asked nothing above.
    const struct {
        std::function<void()> refuse;
        const char* question;
    } cases[] = {
        {[&] { push<wire::PlayDiceResult>(R"({"failed": 1})"); }, "TIP_COIN_NOT"},
        {[&] { push<wire::BarConsumeResult>(R"({"failed": 100})"); }, "TIP_COIN_NOT"},
        {[&] { push<wire::GetCrewResult>(R"({"failed": 100})"); }, "TIP_COIN_NOT"},
        {[&] { push<wire::TreatBargirlResult>(R"({"failed": 100})"); }, "TIP_COIN_NOT"},
        {[&] { push<wire::GetAvailCrewNumResult>(R"({"failed": 100})"); }, "TIP_COIN_NOT"},
        {[&] { push<wire::GetTaskListResult>(R"({"failed": 101})"); }, "TIP_GOLD_NOT"},
        {[&] { push<wire::GetCaptainResult>(R"({"failed": 100})"); }, "TIP_COIN_NOT"},
        {[&] { push<wire::RefreshCaptainListResult>(R"({"failed": 101})"); }, "TIP_GOLD_NOT"},
        {[&] { push<wire::ExpandWarehouseResult>(R"({"failed": 2})"); }, "TIP_GOLD_NOT"},
    };

    for (size_t i = 0; i < std::size(cases); ++i) {
        cases[i].refuse();
        EXPECT_EQ(askedFor(_UI_TIP_TWO), cases[i].question) << i;
        tap("button_two_yes");
        // The store's record is a reference that grows through the loop, so each yes must open the
        // store exactly once: after the first case it holds 1, after the ninth 9.
        EXPECT_EQ(store.size(), i + 1);
    }
}

TEST_F(Receivers, ARefusalOfWhatThePlayerHasAskedIsAlwaysToldAndOnlyOnce) {
    // The first node is put on the screen, while the second is merely made and stays outside it. A
    // refusal is told for the one and not for the other.
    const RefPtr<Node> screen = put(), opening = make<Node>();

    // Pairs a way of asking with whether its refusal earns a toast. Leaving out the argument of
    // SendGetUnionScores is not the same as passing nullptr: the first is told, the second is not.
    const struct {
        std::function<void()> ask;
        bool isTold;
    } cases[] = {
        {[&] { request::getBankLog(true, screen.get()); }, true},
        {[&] { request::getBankLog(true, withoutLoading(screen.get())); }, true},
        {[&] { request::getBankLog(true, silently(screen.get())); }, false},
        {[&] { request::getBankLog(true, nullptr); }, false},
        {[&] { request::completeSecondaryTask(screen.get()); }, false},  // not done yet
        {[&] { request::SendGetUnionScores(); }, true},
        {[&] { request::SendGetUnionScores(nullptr); }, false},
        {[&] { request::getBankLog(true, opening.get()); }, false},
        {[&] {
             // This inner cause replaces the player's, which the caller has set around it, so the
             // refusal stays untold.
             const Because now(Cause::game);  // a timer, or an answer
             request::getBankLog(true, screen.get());
         },
            false},
    };

    const auto tapped = [](const std::function<void()>& ask) {
        // The cause holds for ask() alone. Its scope has ended when settle() runs, so the refusal
        // must be judged by the cause at the time of asking.
        const Because now(Cause::player);
        ask();
    };
    int toasts = 0;
    UIManager::getInstance().watcher = [&](_E_WINDOWS id, const std::string&) { toasts += id == _UI_TIP; };
    bool screenTells = false;
    // Lets the screen explain a refusal by itself when screenTells is set. The general toast must
    // then stay away, or the player would be told twice.
    protocol().registerMessageCallback(*screen, [&](const Reply&) {
        if (screenTells) UIInform::openConfirmYes(*screen, "why");
    });
    for (const int code : {1, -3}) {  // a negative one is a refusal too
        // The refusals are set for all three request types in the table, because a case may use
        // any of them.
        refuses<wire::GetBankLogResult>(code);
        refuses<wire::GetUnionScoresResult>(code);
        refuses<wire::CompleteSecondaryTaskResult>(code);
        // Runs nine cases with and without a telling screen for both codes, 36 rounds in all.
        for (size_t i = 0; i < std::size(cases); ++i)
            for (const bool tells : {false, true}) {
                toasts = 0;
                screenTells = tells;
                tapped(cases[i].ask);
                settle();
                // The bool becomes 0 or 1, so a second toast fails as well. The first case expects
                // 1 toast when the screen is quiet and 0 when it tells.
                EXPECT_EQ(toasts, cases[i].isTold && !tells) << i;
            }
    }
    // The watcher holds a reference to the local toasts and must not outlive it.
    UIManager::getInstance().watcher = nullptr;
}

// Asks for the account's log after each answer.
class Counter : public UIBasicLayer {
public:
    Counter() { use(replies); }

private:
    static const ReplyTable<Counter> replies;

    void goOn() { request::getBankLog(true, this); }
};

// Both answers lead to goOn(), so one request for bank info or one deposit is followed by one
// request for the log.
const ReplyTable<Counter> Counter::replies = {
    on<wire::GetBankInfoResult>(&Counter::goOn),
    onDone<wire::DepositMoneyResult>(&Counter::goOn),
};

// The log is refused in each case, and what started the chain decides whether that is told. A
// player who asks for the bank info wants the log too, so its refusal is told. After a deposit the
// log merely shows the change, and its refusal stays quiet even though the player made the
// deposit.
TEST_F(Receivers, TheNextStepOfAWishIsAWishAndWhatShowsAChangeIsNone) {
    const RefPtr<Counter> counter = put<Counter>();
    refuses<wire::GetBankLogResult>(1);

    const struct {
        Cause cause;
        std::function<void()> ask;
        bool isTold;
    } cases[] = {
        {Cause::player, [&] { request::getBankInfo(true, counter.get()); }, true},
        {Cause::game, [&] { request::getBankInfo(true, counter.get()); }, false},
        {Cause::player, [&] { request::depositMoney(1, true, counter.get()); }, false},
    };

    int toasts = 0;
    UIManager::getInstance().watcher = [&](_E_WINDOWS id, const std::string&) { toasts += id == _UI_TIP; };
    for (const auto& [cause, ask, isTold] : cases) {
        toasts = 0;
        forgetSent();
        {
            // The block ends the cause before settle(), so the request sent from the answer has to
            // take its cause from the first request.
            const Because now(cause);
            ask();
        }
        settle();
        // The follow-up goes out in all three cases; what differs is whether its refusal is told.
        EXPECT_EQ(sentCount<wire::GetBankLog>(), 1);
        EXPECT_EQ(toasts, isTold);
    }
    UIManager::getInstance().watcher = nullptr;
}

TEST_F(Receivers, WhatAClockAsksForComesInTheEnd) {
    const RefPtr<Node> screen = put();
    // Counts just the requests sent within the given time, because forgetSent() drops the earlier
    // ones, including the first attempt.
    const auto asked = [&](double time) {
        forgetSent();
        seconds(time);
        return sentCount<wire::GetBankLog>();
    };
    refuses<wire::GetBankLogResult>(1);
    request::getBankLog(true, insistently(silently(screen.get())));
    // The first repeat comes between 4.5 and 5.5 seconds. The next one is still missing 9 seconds
    // after that check and there after 10.5, so the second wait is longer than the first.
    EXPECT_EQ(asked(4.5), 0);
    EXPECT_EQ(asked(1), 1);
    EXPECT_EQ(asked(9), 0);
    EXPECT_EQ(asked(1.5), 1);
    EXPECT_FALSE(askedFor(_UI_TIP));

    // This request asks for the other log and does not insist, and still it ends the repeats of
    // the earlier one. It is refused too, yet nothing is sent for a minute.
    request::getBankLog(false, screen.get());
    EXPECT_EQ(asked(60), 0) << "the next request takes its place";

    // Once an answer is accepted, an insistent request has nothing left to repeat.
    answers<wire::GetBankLogResult>("{}");
    request::getBankLog(true, insistently(screen.get()));
    EXPECT_EQ(asked(60), 0);
}

TEST_F(Receivers, WhatNoScreenAsksForComesInTheEndToo) {
    // Insists without a screen, so the repeats cannot hang on a node's life.
    const auto report = [](int status) { request::setMainTaskStatus("", status, insistently(nullptr)); };
    const auto sentWithin = [&](double time) {
        forgetSent();
        seconds(time);
        return sentCount<wire::SetMainTaskStatus>();
    };
    refuses<wire::SetMainTaskStatusResult>(1);
    report(1);
    EXPECT_EQ(sentWithin(6), 1);

    // The answer gives back the status of the request it belongs to. A leftover repeat of status 1
    // would therefore be counted as sent and could set mainTaskStatus back from 2 to 1.
    answers<wire::SetMainTaskStatusResult>(R"({"status": "$request.status"})");
    report(2);
    EXPECT_EQ(sentWithin(60), 0) << "it takes the place of the first";
    EXPECT_EQ(protocol().mainTaskStatus, 2);

    refuses<wire::SetMainTaskStatusResult>(1);
    report(3);
    // One second is shorter than the wait before the first repeat, so ReConnect() comes while that
    // repeat is still due and has to drop it.
    seconds(1);
    netWorker().ReConnect();
    EXPECT_EQ(sentWithin(60), 0) << "the player has logged out";
}

TEST_F(Receivers, ATimeOutOpensTheReconnectDialog) {
    // With no answer coming, settle() runs on until the request times out.
    isSilent = true;
    request::SendGetMyMoney();
    settle();
    EXPECT_EQ(askedFor(_UI_RECONNECT), "IDS_NET_REQUEST_TIMEOUT");
}

TEST_F(Receivers, ALostLinkIsToldOnceUntilTheNextLogin) {
    int dialogs = 0;
    UIManager::getInstance().watcher = [&](_E_WINDOWS id, const std::string&) {
        dialogs += id == _UI_RECONNECT;
    };
    const auto lose = [](bool isChat = false) {
        NRNetRecverManager::getInstance().OnMsg({.failed = LINK_LOST, .isChat = isChat});
    };
    // The list has to arrive before the selection, which looks the server up by its name.
    ServerManager::getInstance().OnServerListResponse(
        200, R"({"zones": [{"name": "North", "status": "ok"}]})");
    ServerManager::getInstance().SelectServerByName("North");

    // Losing the chat link opens no dialog. Of two losses of the game link in a row, the first
    // alone does.
    lose(true);
    EXPECT_EQ(dialogs, 0);
    lose();
    lose();
    EXPECT_EQ(dialogs, 1);
    // Even the barest login result makes the next loss worth telling again, so the count goes from
    // 1 to 2.
    const wire::AnyMessage login = practice::make(*wire::type<wire::EmailLoginResult>.descriptor);
    NRNetRecverManager::getInstance().OnMsg({.type = login->descriptor, .message = login.get()});
    lose();
    EXPECT_EQ(dialogs, 2);
    UIManager::getInstance().watcher = nullptr;
}

// Whoever asked, and also when the screen that asked has gone.
TEST_F(Receivers, TheHeroKnowsHisGuildAndHisLicence) {
    // The steps build on each other, each starting from the guild the one before has left. Refused
    // with code 1, both the details and the dismissal keep guild 7, but code 3 from the details
    // clears guild 8 to 0. Moving a step changes what the later ones prove.
    const std::pair<std::function<void()>, int> guilds[] = {
        {[&] { push<wire::GetGuildListResult>(R"({"guildid": 7})"); }, 7},
        {[&] { push<wire::GetMyGuildDetailsResult>(R"({"failed": 1})"); }, 7},
        {[&] { push<wire::DismissGuildResult>(R"({"failed": 1})"); }, 7},
        {[&] { push<wire::DismissGuildResult>(); }, 0},
        {[&] { push<wire::CreateNewGuildResult>(R"({"guildId": 8})"); }, 8},
        {[&] { push<wire::GetMyGuildDetailsResult>(R"({"failed": 3})"); }, 0},
        {[&] { push<wire::GetMyGuildDetailsResult>(R"({"id": 9})"); }, 9},
        {[&] { push<wire::ExitFromGuildResult>(); }, 0},
    };
    for (int step = 0; const auto& [tell, guild] : guilds) {
        tell();
        EXPECT_EQ(hero().guildId, guild) << ++step;
    }

    // Starts from no licence, so that the bare purchase result must be what grants it.
    push<wire::GetCurrentCityDataResult>(R"({"data": {}, "hasLisence": 0})");
    EXPECT_FALSE(hero().hasLicence);
    push<wire::BuyCityLicenseResult>();
    EXPECT_TRUE(hero().hasLicence);
    push<wire::GetCurrentCityDataResult>(R"({"data": {}, "hasLisence": 1})");
    EXPECT_TRUE(hero().hasLicence);
}

TEST_F(Receivers, TheHeroKnowsWhetherTheFleetIsAtSea) {
    // Each step starts from where the last one left the fleet. A refused departure or arrival
    // changes nothing. With shipX 0, the end of a fight of type 1 leaves the fleet at sea, while
    // type 4 brings it to false, and type 4 with shipX 5 back to true. A login goes by the ship's
    // position, and the sail info by whether seaData is there.
    const std::pair<std::function<void()>, bool> moves[] = {
        {[&] { push<wire::LeaveCityResult>(R"({"failed": 1})"); }, false},
        {[&] { push<wire::LeaveCityResult>(); }, true},
        {[&] { push<wire::ReachCityResult>(R"({"failed": 1})"); }, true},
        {[&] { push<wire::EndFightResult>(R"({"fightType": 1, "shipX": 0})"); }, true},
        {[&] { push<wire::EndFightResult>(R"({"fightType": 4, "shipX": 0})"); }, false},
        {[&] { push<wire::EndFightResult>(R"({"fightType": 4, "shipX": 5})"); }, true},
        {[&] { push<wire::ReachCityResult>(); }, false},
        {[&] { logIn(R"({"userId": 7, "shipx": 5, "shipy": 6})"); }, true},
        {[&] { logIn(R"({"userId": 7})"); }, false},
        {[&] { push<wire::GetSailInfoResult>(); }, false},
        {[&] { push<wire::GetSailInfoResult>(R"({"seaData": {"shipId": 1}})"); }, true},
    };
    for (int step = 0; const auto& [tell, isAtSea] : moves) {
        tell();
        EXPECT_EQ(fleet().isAtSea, isAtSea) << ++step;
    }
}

TEST_F(Receivers, ThePurseIsAskedForUntilItIsTold) {
    // The build asks for the purse and is refused. The answer is then exchanged, and six seconds
    // are enough for the repeat, which makes two requests in all.
    refuses<wire::GetMyMoneyResult>(1);
    push<wire::PlantationBuildResult>();
    settle();
    answers<wire::GetMyMoneyResult>(R"({"coins": 70})");
    seconds(6);
    settle();
    EXPECT_EQ(hero().coins(), 70);
    EXPECT_EQ(sentCount<wire::GetMyMoney>(), 2);
}

TEST_F(Receivers, AnUpgradedBuildingIsFetchedAgainAndSoIsThePurse) {
    // A refused upgrade must send nothing, so the single requests counted below belong to the
    // successful one.
    push<wire::PlantationBuildingUpgradeResult>(R"({"failed": 1})");
    EXPECT_EQ(sentText(), "");
    push<wire::PlantationBuildingUpgradeResult>();
    EXPECT_EQ(sentCount<wire::GetPlantation>(), 1);
    EXPECT_EQ(sentCount<wire::GetMyMoney>(), 1);
}
