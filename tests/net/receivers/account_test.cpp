
/*
 * Feeds prepared server answers to the login, registration and account receivers and checks what
 * they leave behind in the login state, the hero, the kept password, the prompts and the requests
 * that follow. A test either sets an answer first, sends the request and lets it arrive with
 * settle(), or pushes a result that nobody has asked for. The login tests share a fixture that
 * starts them logged out, and they go through logIn() with the answer as JSON text.
 */
#include "net/requests/account.h"

#include "core/doors/handbook.h"
#include "core/doors/login.h"
#include "core/global_state.h"
#include "core/shared_context.h"
#include "data/models/hero.h"
#include "engine/files/settings.h"
#include "net/account_helper.h"
#include "net/protocol.h"
#include "support/game_test.h"
#include "ui/framework/prompt.h"
#include "wire/account.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/login.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

namespace {

class LoggingIn : public GameTest {
protected:
    // Starts each login test from a reset protocol and the state none, so that being logged in can
    // come from nothing but the answer the test feeds in.
    LoggingIn() {
        protocol().reset();
        globalState().setLoginState(E_G_LOGIN_STATE::none);
    }

    // The three ids differ, so a request that carries the session id in place of the user id shows
    // up in the checks.
    static constexpr const char* WELCOME =
        R"({"userId": 70, "sessionId": 80, "cid": 90, "heroName": "Anne", "mainTaskStatus": 2})";
};

}  // namespace

TEST_F(LoggingIn, StartsTheSessionAndAsksForTheFirstData) {
    logIn(WELCOME);
    const std::vector<std::string> first = {"GetGlobalConf", "GetPersonalInfo", "GetMyMoney", "GetHeroEquip",
        "GetUnionScores", "GetTitles", "GetPlayerSkillProficiency", "GetWantedStatus", "GetUserTasks",
        "GetBlackList", "NewPlayerReport"};
    // Compares the whole list, so a request that is added, dropped, repeated or moved fails here.
    EXPECT_EQ(sentNames(), first);
    EXPECT_EQ(sent<wire::GetUserTasks>()->userId, 70);
    EXPECT_EQ(sent<wire::GetTitles>()->sessionId, 80);
    EXPECT_TRUE(
        globalState().isLoggedIn() && protocol().isNovice && ProtocolThread::hasValidEmailAndPassword());
    EXPECT_EQ(hero().heroName, "Anne");
    EXPECT_TRUE(askedFor(_UI_MANAGEROLE));
}

TEST_F(LoggingIn, AfterAnUpdateTheChangeLogComesFirst) {
    // Has to be set before logIn(), since the dialog is chosen while the answer is handled.
    settings().setBool("CHANG_LOG", true);
    logIn(WELCOME);
    EXPECT_TRUE(askedFor(_UI_UPDATE_LOG));
    EXPECT_FALSE(askedFor(_UI_MANAGEROLE));
}

TEST_F(LoggingIn, EitherKindOfRefusalLeavesNothingBehind) {
    // A refusal shows as a negative userId or as a nonzero code: 70 with code 3 is refused in
    // spite of its id, and -1 with code 0 still gets a general warning. Each answer names a hero,
    // so that taking over the data of a refusal would be noticed.
    const std::pair<const char*, const char*> refusals[] = {
        {R"({"userId": -1, "failed": 4, "heroName": "Anne"})", "TIP_LOGIN_WRONG_PASSWORD"},
        {R"({"userId": 70, "failed": 3, "heroName": "Anne"})", "TIP_LOGIN_ACCOUNT_DISABLED"},
        {R"({"userId": -1, "failed": 0, "heroName": "Anne"})", "TIP_LOGIN_WARNING_1"},
    };
    for (const auto& [answer, tip] : refusals) {
        SCOPED_TRACE(answer);
        // Set to true first, so that the false expected below must come from the refusal.
        ProtocolThread::setHasValidEmailAndPassword(true);
        logIn(answer);
        EXPECT_EQ(askedFor(_UI_TIP_ONE), tip);
        EXPECT_FALSE(globalState().isLoggedIn() || netContext().session);
        EXPECT_FALSE(ProtocolThread::hasValidEmailAndPassword());
        // The joined text is empty only if the password, the hero's name and the sent requests all
        // are.
        EXPECT_EQ(AccountHelper::GetPassword() + hero().heroName + sentText(), "");
    }
}

TEST_F(LoggingIn, ARegistrationLeadsToANewCharacter) {
    answers<wire::RegisterUserResult>(R"({"userId": -1, "reason": 2})");
    request::SendRegisterUser("anne@sea", "secret");
    settle();
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_EMAIL_REGISTED");

    answers<wire::RegisterUserResult>(R"({"userId": 70, "sessionId": 80})");
    request::SendRegisterUser("anne@land", "secret");
    settle();
    EXPECT_TRUE(askedFor(_UI_CREATEROLE_CHARACTOR));

    request::SendCreateCharacter(2, 3);
    settle();
    // The nation is the second argument; with 2 and 3 a swap would show.
    EXPECT_EQ(hero().nation, 3);
    EXPECT_TRUE(askedFor(_UI_MANAGEROLE));
}

TEST_F(GameTest, WhatCameOfAnAddressIsToldWhoeverAsked) {
    // Neither an answer marked forSecurity nor code 9 opens a prompt, while code 2 does.
    push<wire::AuthenticateAccountResult>(R"({"forSecurity": 1})");
    push<wire::AuthenticateAccountResult>(R"({"failed": 9})");
    EXPECT_FALSE(askedFor(_UI_TIP_ONE));
    push<wire::AuthenticateAccountResult>(R"({"failed": 2})");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_VERIFY_ACCOUNT_FORMAT_WRONG");

    refuses<wire::GetCurrentCityDataResult>(1);  // it would tell the purse again
    push<wire::GetEmailVerifiedRewardResult>(R"({"golds": 200})");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_VERTIFY_ACCOUNT_TO_GETREWARD");
    EXPECT_EQ(hero().golds(), 200);
    EXPECT_TRUE(sent<wire::GetCurrentCityData>());
    push<wire::GetEmailVerifiedRewardResult>(R"({"failed": 7})");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_CENTER_OPERATE_FAIL");
}

TEST_F(GameTest, TheZerosOfARefusalAreNotTaken) {
    push<wire::AutoTradeResult>(R"({"coins": 500})");
    // This answer carries no coins, which reads as 0; taking it over would wipe out the 500 from
    // before.
    push<wire::AutoTradeResult>(R"({"failed": 1})");
    EXPECT_EQ(hero().coins(), 500);
}
