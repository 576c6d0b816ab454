/*
 * Checks what the request functions add to their arguments and when they refuse to send: session
 * ids, language, encrypted passwords, the node that waits and its time limit. A test calls a
 * function and reads the result back, by message type through sent or for the latest message
 * through sentOptions and sentText. In expectSent an empty text means that nothing left. Settings,
 * the app's state and the session are shared with the functions under test, so they have to be set
 * before the call.
 */
#include "core/crypt.h"
#include "core/global_state.h"
#include "core/platform/utils.h"
#include "data/models/account.h"
#include "engine/files/settings.h"
#include "net/account_helper.h"
#include "net/protocol.h"
#include "net/requests/account.h"
#include "net/requests/bank.h"
#include "net/requests/battle.h"
#include "net/requests/hero.h"
#include "net/requests/mail.h"
#include "net/requests/rewards.h"
#include "net/requests/sailing.h"
#include "net/requests/service.h"
#include "net/requests/tavern.h"
#include "net/requests/union.h"
#include "request_test.h"
#include "wire/account.h"
#include "wire/battle.h"
#include "wire/hero.h"
#include "wire/login.h"
#include "wire/rewards.h"
#include "wire/service.h"

using Sending = RequestTest;

TEST_F(Sending, RequestsCarryTheSession) {
    request::getSoloTurns(1, 2, nullptr);
    request::SendGetMyMoney();
    request::SendPing();
    const wire::SoloFight& duel = *sent<wire::SoloFight>();
    EXPECT_TRUE(duel.has_userId && duel.has_sessionId);
    EXPECT_EQ(duel.userId, USER_ID);
    EXPECT_EQ(sent<wire::GetMyMoney>()->sessionId, SESSION_ID);
    // A ping leaves without the ids, so userId keeps the zero of an unset field.
    EXPECT_EQ(sent<wire::PingServer>()->userId, 0);
}

TEST_F(Sending, FewRequestsLeaveWithoutASession) {
    // Drops the session. The calls with an empty text below are held back for lack of it, and
    // getNextMapBlock tells its caller so by returning false. For authenticateAccount the second
    // argument decides: with 0 it needs a session, with 1 it leaves without one.
    protocol().reset();
    EXPECT_FALSE(request::getNextMapBlock({}, 1, nullptr));
    expectSent({
        {[] { request::getBankLog(true, nullptr); }, ""},
        {[] { request::authenticateAccount("a@b", 0, nullptr); }, ""},
        {[] { request::SendGetChangeLog(); }, ""},
        {[] { request::GetRandomNation(); }, ""},
        {[] { request::authenticateAccount("a@b", 1, nullptr); },
            R"(AuthenticateAccount {"newEmail": "a@b", "forSecurity": 1})"},
        {[] { request::sendCustomServiceInfo(0, "", "a@b", nullptr); },
            R"(SendCustomServiceInfo {"metaData": "pc device info", "email": "a@b"})"},
        {[] { request::SendCheckNickName("Anne"); }, R"(CheckName {"name": "Anne"})"},
        {[] { request::SendPing(); }, "PingServer {}"},
    });
}

TEST_F(Sending, WhoWaitsAndHowLong) {
    // A row holds a call, whether the request should count for the loading window, and its time
    // limit in seconds, 0 unless given. The lambdas capture nothing, so they convert to plain
    // function pointers. silently() keeps the node as the asker and turns off only the counting.
    const struct {
        void (*call)(Node* screen);
        bool loading;
        int timeout = 0;
    } cases[] = {
        {[](Node* screen) { request::getBankLog(true, screen); }, true},
        {[](Node* screen) { request::getBankLog(true, silently(screen)); }, false},
        {[](Node* screen) { request::payLandingFee(screen); }, false},
        {[](Node* screen) { request::SendGetUnionScores(screen); }, true},
        {[](Node* screen) { request::SendGetUnionScores(silently(screen)); }, false},
        {[](Node* screen) { request::SendTokenLogin("a@b", "t", screen); }, true, 10},
        {[](Node* screen) { request::GetDiceResult(screen); }, false},
    };

    const RefPtr<Node> screen = put();
    for (const auto& row : cases) {
        row.call(screen);
        // Names the request in a failure, since the rows themselves have no names.
        SCOPED_TRACE(sentText());
        EXPECT_EQ(sentOptions().asker, screen.get());
        EXPECT_EQ(sentOptions().countsForLoading, row.loading);
        EXPECT_EQ(sentOptions().timeoutSec, row.timeout);
    }

    // Without a node the two differ: the bank log no longer counts for loading, the union scores
    // still do.
    request::getBankLog(true, nullptr);
    EXPECT_FALSE(sentOptions().countsForLoading);
    request::SendGetUnionScores();
    EXPECT_TRUE(sentOptions().countsForLoading);
}

TEST_F(Sending, WhatTheServerAnswersInWordsCarriesTheLanguage) {
    const int language = LANGUAGE_TRADITIONAL_CHINESE;
    // Stored before restart(), so that the requests below run in a game that started with this
    // language.
    settings().setInt(Utils::LANGUAGE_KEY, language);
    restart();
    request::changeEmail("a@b", nullptr);
    EXPECT_STREQ(sent<wire::ChangeEmail>()->newEmail, "a@b");
    EXPECT_EQ(sent<wire::ChangeEmail>()->languageCode, language);
    request::obtainLottoMessage(nullptr);
    EXPECT_EQ(sent<wire::ObtainLottoMessage>()->lang, language);
}

TEST_F(Sending, TheMailPollRestsInTheBackground) {
    // The flag is shared state: clearing it again lets the second poll through and leaves the app
    // in the foreground.
    globalState().setAppBackGround(true);
    expectSent({{[] { request::checkMailBox(); }, ""}});
    globalState().setAppBackGround(false);
    expectSent({{[] { request::checkMailBox(); }, "CheckMailBox {}"}});
}

TEST_F(Sending, PasswordsTravelEncryptedAndKeyTheLink) {
    const KeyPair server = makeKeyPair();
    // Must be stored before the first login: the passwords are encrypted with this key, and only
    // the private half kept here can open them.
    settings().setText(SETTING_SERVER_PUBLIC_KEY, server.publicKey);
    const auto opened = [&](ProtobufCBinaryData secret) {
        return RSADecrypt(server.privateKey, {secret.data, secret.len}).value_or("");
    };
    // A reference, so each comparison below sees the password as it is after the latest login.
    const std::string& linkPassword = AccountData::getInstance().linkPassword;

    request::SendUserEmailLogin("a@b", "secret");
    EXPECT_EQ(opened(sent<wire::EmailLogin>()->passwd1), "secret");
    EXPECT_EQ(int(sent<wire::EmailLogin>()->version), 154);
    EXPECT_EQ(linkPassword, "secret");
    EXPECT_EQ(AccountHelper::GetEmail(), "a@b");

    request::SendRegisterUser("a@b", "other");
    EXPECT_EQ(opened(sent<wire::RegisterUser>()->passwd1), "other");
    EXPECT_EQ(sent<wire::RegisterUser>()->osType, 0);

    request::SendTokenLogin("a@b", "token");
    // A token login is given no password, so the client makes up one of 12 characters, sends it
    // encrypted and keys the link with it. This copy keeps the first one for comparison, because
    // the next token login has to make another.
    const std::string first = opened(sent<wire::TokenLogin>()->passwd1);
    EXPECT_EQ(first.size(), 12u);
    EXPECT_EQ(linkPassword, first);

    request::SendTokenLogin("c@d", "later");
    EXPECT_STREQ(sent<wire::TokenLogin>()->token, "later");
    EXPECT_GT(sent<wire::TokenLogin>()->n_jsonMd5, 0u);
    EXPECT_NE(linkPassword, first);
}
