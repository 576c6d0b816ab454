/*
 * Pushes server replies into the game and checks what they do to the hero's purse, experience,
 * fame, equipment and login data. A reply is handled as if it had come from the network, and the
 * tests then look at the models, at the events announced and at the requests sent in return. The
 * main distinction is between a field that holds a new total, which replaces the old one, and a
 * field that holds only an amount gained or lost, after which the server has to be asked for the
 * purse.
 */
#include "data/models/account.h"

#include "core/global_state.h"
#include "data/data_utils.h"
#include "data/models/character_equip.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "model_test.h"
#include "net/account_helper.h"
#include "net/login_handler.h"
#include "net/protocol.h"
#include "net/requests/hero.h"
#include "net/requests/rewards.h"
#include "wire/bank.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/items.h"
#include "wire/login.h"
#include "wire/mail.h"
#include "wire/market.h"
#include "wire/nationwar.h"
#include "wire/pirates.h"
#include "wire/players.h"
#include "wire/rewards.h"
#include "wire/sailing.h"
#include "wire/service.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/store.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

struct AccountTest : GameTest {
    AccountData& account = AccountData::getInstance();

    // The totals and the number of announcements after a reply, from a purse of 1, 2 and 3.
    template <class Result>
    Numbers totalsAfter(const std::string& fields) {
        // The purse starts from the same three different numbers each time, so a total that the
        // reply leaves out is recognised by its old value. Events are forgotten afterwards, so
        // that only those of the reply are counted.
        owns({.coins = 1, .golds = 2, .sailorCoins = 3});
        forgetEvents();
        push<Result>("{" + fields + "}");
        return {
            int(hero().coins()), int(hero().golds()), int(hero().sailorCoins()), pushed(EVT_MONEY_CHANGED)};
    }

    template <class Result>
    void expectTotals(const std::string& fields, const Numbers& totals) {
        // The message's name goes into a failure, since the checks below are shared by many
        // replies and the line alone would not tell them apart.
        SCOPED_TRACE(wire::type<Result>.descriptor->name);
        EXPECT_EQ(totalsAfter<Result>(fields), totals);
        // The same totals in a failed reply must change and announce nothing. The text is appended
        // with a comma, so fields must not be empty.
        EXPECT_EQ(totalsAfter<Result>(fields + R"(, "failed": 5)"), (Numbers{1, 2, 3, 0}));
    }
};

TEST_F(AccountTest, RepliesBringTheirOwnTotalsUnlessTheyFailed) {
    using namespace wire;
    // Totals equal to the purse announce nothing, while one changed total and three changed totals
    // both give a single event.
    expectTotals<GetMyMoneyResult>(R"("coins": 1, "golds": 2, "sailor_coins": 3)", {1, 2, 3, 0});
    expectTotals<GetMyMoneyResult>(R"("coins": 1, "golds": 2, "sailor_coins": 30)", {1, 2, 30, 1});
    expectTotals<GetMyMoneyResult>(R"("coins": 10, "golds": 20, "sailor_coins": 30)", {10, 20, 30, 1});
    expectTotals<ConfirmDiceResult>(R"("coins": 10, "sailor_coins": 30)", {10, 2, 30, 1});
    expectTotals<MarkMailStatusResult>(
        R"("userCoins": 10, "userGolds": 20, "sailorCoins": 30)", {10, 20, 30, 1});
    expectTotals<GetActivitiesPropsResult>(R"("sailor_coins": 30)", {1, 2, 30, 1});
    expectTotals<GetNTicketMarketActivitiesResult>(R"("sailorCoins": 30)", {1, 2, 30, 1});
    expectTotals<BuyNTicketMarketActivitiesResult>(R"("sailorCoins": 30)", {1, 2, 30, 1});
    expectTotals<FinalMyExploitScoreResult>(R"("sailorCoins": 30)", {1, 2, 30, 1});
    expectTotals<ReduceInNationWarResult>(R"("coins": 10, "golds": 20, "sailor_coins": 30)", {10, 20, 30, 1});
    expectTotals<RepairAllEquipmentResult>(R"("gold": 20)", {1, 20, 3, 1});
    expectTotals<PayLandingFeeResult>(R"("coins": 10)", {10, 2, 3, 1});
    // The loot is already part of the total: coins end at 10, not at 15.
    expectTotals<EndFightResult>(R"("coins": 10, "golds": 20, "lootCoins": 5)", {10, 20, 3, 1});
    expectTotals<SellItemResult>(
        R"("count": 1, "reqCount": 4, "userCoins": 10, "userGolds": 20)", {10, 20, 3, 1});
    expectTotals<UnlockShipModResult>(R"("coin": 10, "gold": 20)", {10, 20, 3, 1});
    // The loot of a war is no total.
    expectTotals<GetNationWarCityLostResult>(R"("rob_coins": 10, "rob_sailor_coins": 30)", {1, 2, 3, 0});

    // The failure keeps the answer to that second request from overwriting the totals under test.
    answers<GetMyMoneyResult>(R"({"failed": 1})");  // which a task's reward asks for next
    // The plain coin is the size of the reward, 5, and only the fields beginning with total_ go
    // into the purse.
    expectTotals<GetSecondaryTaskRewardResult>(
        R"("coin": 5, "total_coin": 10, "total_gold": 20, "total_sailorcoin": 30)", {10, 20, 30, 1});
}

TEST_F(AccountTest, AfterAGainOrPaymentWithoutATotalThePurseIsAskedFor) {
    const std::function<void()> gains[] = {
        [this] { push<wire::CancelFightResult>(R"({"useGolds": 5})"); },
        [this] { push<wire::EndFailedFightByNTicketResult>(R"({"useNTicket": 20})"); },
        [this] { push<wire::ReachCityResult>(R"({"coins": 7})"); },
        [this] { push<wire::ClaimRechargeRewardResult>(); },
        [this] { push<wire::ClaimEventRechargeRewardResult>(); },
        [this] { push<wire::NewSalvageResult>(R"({"packagesize": 1, "discovery": {"coins": 350}})"); },
        [this] { push<wire::EndFightResult>(R"({"addSailorCoinsForLoot": 8})"); },
        [this] { push<wire::TriggerSeaEventResult>(R"({"lootCoins": 300})"); },
        [this] { push<wire::TriggerSeaEventResult>(R"({"loss": {"coinLoss": 300}})"); },
        [this] { push<wire::HandleTaskResult>(R"({"reward_sailor_coins": 2})"); },
        [this] { push<wire::DisassembleShipResult>(R"({"sailor_coins": 5})"); },
        [this] { push<wire::ClaimOnlineRewardResult>(); },
        [this] { push<wire::RecoverMercenaryResult>(); },
        [] { request::getDailyReward(true, nullptr); },
    };
    // The server's total grows before each gain, from 101 upwards, so a gain that does not ask for
    // the purse is left with an older, smaller number and fails. For ReachCityResult the server
    // holds 103, which also shows that its coins of 7 are not taken as a total.
    for (int64_t total = 100; const auto& gain : gains) {
        serverRemembers("coins", std::to_string(++total));
        gain();
        settle();
        EXPECT_GE(hero().coins(), total);  // the last one brings some itself
    }
}

// A level that one screen's reply brings is not lost when the next one recounts.
TEST_F(AccountTest, LevelsFollowFromTheTotalsOfEveryReply) {
    push<wire::GetCurrentCityDataResult>(R"({"data": {"exp": 500000, "prestige": 70000}})");
    // A failed reply must not pull the totals down to 1.
    push<wire::GetCurrentCityDataResult>(R"({"failed": 1, "data": {"exp": 1, "prestige": 1}})");
    EXPECT_EQ(hero().expLevel(), DataUtils::GetExpLevel(500000));
    EXPECT_EQ(hero().fame(), 70000);
    push<wire::GetNextMapBlockResult>(R"({"totalSailors": 1, "exp": 900000, "fame": 80000, "newLevel": 40})");
    // This reply has no experience in it, so the level reached just before has to survive it.
    push<wire::GetDailyActivitiesRewardResult>(R"({"golds": 5})");
    EXPECT_EQ(hero().expLevel(), DataUtils::GetExpLevel(900000));
    push<wire::MarkMailStatusResult>(R"({"exp": 900000, "fame": 90000})");
    EXPECT_EQ(hero().fameLevel(), DataUtils::GetFameLevel(90000));
    // The city, map block and mail replies announce progress; the failed one and the one with only
    // golds do not.
    EXPECT_EQ(pushed(EVT_PROGRESS_CHANGED), 3);
}

// Fields with the names of totals: a favour, a balance, a cost, another player's fame, and none filled in.
TEST_F(AccountTest, NotEverythingOfThatNameIsTheHeros) {
    owns({.coins = 1, .golds = 2, .exp = 30, .fame = 40});
    forgetEvents();
    push<wire::GiveBargirlGiftResult>(R"({"prestige": 7})");
    push<wire::GetBankInfoResult>(R"({"coin": 7})");
    push<wire::GetShipUpgradeRequireResult>(R"({"coins": 7})");
    push<wire::GetUserInfoByIdResult>(R"({"fame": 7})");
    push<wire::SetAutoTradeStatusResult>();
    push<wire::GetRankListResult>(R"({"coin": 7, "exp": 7})");
    // Counts cannot be negative, so a sum of 0 means that neither event was announced.
    EXPECT_EQ(pushed(EVT_MONEY_CHANGED) + pushed(EVT_PROGRESS_CHANGED), 0);
}

TEST_F(AccountTest, TheStoreTellsTheTotalsAlsoWhenItRefuses) {
    // On success zeros are real totals and empty the purse. Refusal 5 may bring totals as well:
    // with coins at 10 the golds of 0 count too, but if both are 0 nothing was filled in and the
    // purse stays. Refusal 21 is ignored even with both fields filled. The sailor coins are not in
    // these replies and remain 3.
    const std::pair<const char*, Numbers> cases[] = {
        {R"("failed": 0, "coins": 0, "golds": 0)", {0, 0, 3, 1}},
        {R"("failed": 5, "coins": 10, "golds": 0)", {10, 0, 3, 1}},
        {R"("failed": 5, "coins": 0, "golds": 0)", {1, 2, 3, 0}},
        {R"("failed": 21, "coins": 10, "golds": 20)", {1, 2, 3, 0}},
    };
    for (const auto& [fields, totals] : cases)
        EXPECT_EQ(totalsAfter<wire::BuyNTicketMarketItemResult>(fields), totals) << fields;
}

TEST_F(AccountTest, LoginStartsTheSessionAndLogoutForgetsOnlyWhoItWas) {
    // The amount does not fit into 32 bits, so a narrowing on the way from the reply to the purse
    // would show.
    owns({.coins = 6000000000, .golds = 4});
    logIn(R"({"userId": 70, "sessionId": 80, "cid": 90, "heroName": "Ada", "nation": 5,
        "coin": 6000000000, "gold": 4, "lastCityId": 2, "email": "ada@example.org", "chatServerToken": "t"})");
    EXPECT_EQ(hero().money(), (Money{6000000000, 4}));
    EXPECT_EQ(hero().lastCityId, 2);
    // The reply names no birthplace; it must not be mixed up with lastCityId, which is 2.
    EXPECT_EQ(hero().bornCityId, 6);
    EXPECT_EQ(netContext().session->characterId, 90);
    // The requests that follow a login have to carry the new session already.
    EXPECT_EQ(sent<wire::GetMyMoney>()->sessionId, 80);
    EXPECT_EQ(sent<wire::GetUserTasks>()->userId, 70);
    EXPECT_EQ(DataUtils::GetStringForKey("yet_another_character_name", "", Scope::device), "Ada");

    // An empty email keeps the known one, but a missing name becomes Unknown instead of leaving
    // Ada from the login before.
    logIn(R"({"userId": 70, "cid": 91, "coin": 12, "email": ""})");
    EXPECT_EQ(account.loginedEmail, "ada@example.org");
    EXPECT_EQ(hero().heroName, "Unknown");

    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    // Joined together, the two are empty only if both were cleared.
    EXPECT_EQ(account.loginedEmail + account.chatServerToken, "");
}

TEST_F(AccountTest, AnotherPlayersEquipmentIsNeverTheHeros) {
    const auto& worn = CharactorEquipData::getInstance().worn;
    // The answer is the same whoever is asked about, so only the character id of the request can
    // tell the hero from another player. An id of 0 stands for the hero.
    answers<wire::GetHeroEquipResult>(R"({"hp": 50, "weapon": {"uniqueId": 4, "iid": 43}})");
    const auto hpAfterAskingFor = [&](int characterId) {
        request::getHeroEquip(characterId, nullptr);
        // The answer is handled here; without this the old hp would be returned.
        settle();
        return account.hp;
    };
    EXPECT_EQ(hpAfterAskingFor(1234), 0);
    EXPECT_EQ(worn[2].id, 0);
    EXPECT_EQ(hpAfterAskingFor(0), 50);
    EXPECT_EQ(worn[2].id, 4);
}

TEST_F(AccountTest, ChangeLogBecomesLines) {
    // The change log is a json document inside a json string. The entry 5 is no text and still
    // gets a line, with nothing after the star.
    push<wire::GetChangeLogResult>(R"({"changelog_str": "{\"changes\": [\"a\", 5, \"b\"]}"})");
    EXPECT_EQ(account.changeLogLines, (Names{"* a", "* ", "* b"}));
    // A document that breaks off must also remove the lines of the previous one.
    push<wire::GetChangeLogResult>(R"({"changelog_str": "{\"changes\": ["})");
    EXPECT_EQ(account.changeLogLines, Names{});
}

TEST_F(AccountTest, CredentialsComeBackAndThePasswordIsNotStoredInTheClear) {
    AccountHelper::SetPendingEmail("ada@example.org");
    AccountHelper::SetPendingPassword("secret");
    // Until this call the address and password are only pending.
    AccountHelper::ConfirmUserAndPwd();
    EXPECT_EQ(DataUtils::GetStringForKey("passwd", "", Scope::server).find("secret"), std::string::npos);

    // The trouble of a platform's account leaves them alone.
    NRLoginHandler::getInstance().loginMethod = LoginMethod::google;
    AccountHelper::ClearEmailAndPasswd();
    // Loading again makes the checks below see what is stored and not what is still in memory.
    AccountHelper::ReLoad();
    EXPECT_EQ(AccountHelper::GetEmail(), "ada@example.org");
    EXPECT_EQ(AccountHelper::GetPassword(), "secret");

    NRLoginHandler::getInstance().loginMethod = LoginMethod::email;
    AccountHelper::ClearEmailAndPasswd();
    AccountHelper::ReLoad();
    EXPECT_EQ(AccountHelper::GetEmail() + AccountHelper::GetPassword(), "");
}

TEST_F(AccountTest, ANoviceKeepsTheExperienceOfTheGuidedScreens) {
    const std::string city =
        R"({"data": {"exp": 900000, "lastCity": {"cityId": 4}}, "wantedForceIds": [3, 8]})";
    owns({.exp = 10});
    protocol().isNovice = true;
    // During the guided screens only the experience of the reply is held back; the last city and
    // the wanted forces are taken. The same reply counts in full once isNovice is off.
    push<wire::GetCurrentCityDataResult>(city);
    EXPECT_EQ(hero().exp(), 10);
    EXPECT_EQ(hero().wantedForceIds, (Numbers{3, 8}));
    EXPECT_EQ(hero().lastCityId, 4);
    protocol().isNovice = false;
    push<wire::GetCurrentCityDataResult>(city);
    EXPECT_EQ(hero().exp(), 900000);
}

TEST_F(AccountTest, TheHeroFindsOnlyCitiesOfTheWorldAndForgetsThem) {
    // Cities are numbered from 0 to 59 here, so -1 and 60 must be ignored and two of the four
    // calls count.
    for (int index : {-1, 0, 59, 60}) hero().setFindCityStatus(index, true);
    EXPECT_EQ(hero().foundCities.count(), 2u);
    EXPECT_TRUE(hero().getFindCityStatus(59));
    EXPECT_FALSE(hero().getFindCityStatus(60));
    // Notes are kept with the hero by their type, and clean has to drop them so that nothing
    // passes to the next player.
    hero().notes<std::string>() = "of this player";
    hero().clean();
    EXPECT_TRUE(hero().foundCities.none());
    EXPECT_EQ(hero().notes<std::string>(), "");
}

}  // namespace
