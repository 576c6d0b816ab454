// From the splash to the role's window over real sockets, and all that can go wrong on the way.
#include "core/doors/session.h"
#include "engine/files/settings.h"
#include "engine/input/input.h"
#include "host/desktop/finder.h"
#include "host/desktop/steps.h"
#include "support/socket_test.h"
#include "ui/scenes/scene_manager.h"
#include "wire/account.h"
#include "wire/bank.h"
#include "wire/login.h"

namespace {

// Each stage begins where the one before it ends.
const std::string TO_ACCOUNTS = R"(
    expect text_server_1 TIP_START_SELECT_SERVER_EU
    gone UICommonLoading
    tap button_start
)";
const std::string TO_FORM = R"(
    tap button_email
    type editbox_name anne@example.org
    type editbox_password fair-winds
)";
const std::string TO_CHARACTER = R"(
    tap button_register
    wait UILoginCreaterRoleCharactor
    gone UICommonLoading
)";
// Typing the name sends a request to check it, so the script waits for the loading sign to go
// before it taps on.
const std::string TO_HOMETOWN = R"(
    type UILoginCreaterRoleCharactor/editbox_name Anne Harrow
    gone UICommonLoading
    tap button_next
    wait UILoginCreaterRoleHometown
)";
const std::string TO_FIRST_MATE = "tap button_setoff\n";
const std::string TO_ROLE = R"(
    tap button_done_firstmate
    expect label_player_name Anne Harrow
    gone UICommonLoading
)";
const Lines STAGES = {TO_ACCOUNTS, TO_FORM, TO_CHARACTER, TO_HOMETOWN, TO_FIRST_MATE, TO_ROLE};
// Each number is also the index of the next stage: playStages(0, AT_FORM) plays stages 0 and 1 and
// leaves the form filled in.
constexpr int AT_FORM = 2, AT_CHARACTER = 3, AT_FIRST_MATE = 5, AT_ROLE = 6;  // stages played

class Journey : public LoginTest {
protected:
    Journey() {
        // With the licence already accepted, the way leads on to the choice of server without a
        // stop.
        settings().setInt("have_accpet_eula", 1);
        NRSceneManager::setNextScene(SCENE_TAG::login);
    }

    // The clock runs ahead, except while a reply or the link is due: on a busy machine they would time out.
    static std::string play(const std::string& steps) {
        const auto frame = [] {
            // A frame takes about a millisecond of real time. It counts as 0.1 seconds while
            // nothing is due and as 0.001 otherwise, which keeps game time close to real time.
            app().step(netWorker().isWaiting() || !netWorker().isSettled() ? 0.001 : 0.1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        };
        // An empty result means that every step succeeded; otherwise the text tells what went
        // wrong. That is why the tests compare with "".
        return StepPlayer({.frame = frame, .waitsInRealTime = true}).play(writeFile("journey.steps", steps));
    }

    // The stage at end is not played itself.
    static std::string playStages(int first, int end) {
        std::string steps;
        for (int stage = first; stage < end; ++stage) steps += STAGES[stage];
        return play(steps);
    }

    static std::string isTold(const std::string& key) {
        // Closes the message after reading it, since it would otherwise cover the buttons of the
        // next steps.
        return play("expect label_dropitem_tiptext " + key + "\ngone UICommonLoading\ntap button_error_yes");
    }

    // The dialog says why, and from its button the player gets as far as a character, whatever is left to do.
    static void expectToGoOn(const std::string& reason, int stagesPlayed) {
        // TO_ACCOUNTS begins with a line break, so it can follow the last step directly. The game
        // is back at its splash here, and the server has to be chosen again.
        ASSERT_EQ(play("expect UICommonReconnectDialog/label_content " + reason + "\ntap button_two_yes\n" +
                       "wait UILoginSplash" + TO_ACCOUNTS),
            "");
        // No account has been made yet, so the player fills in the form and registers as if for
        // the first time.
        if (stagesPlayed < AT_CHARACTER) {
            EXPECT_EQ(playStages(1, AT_ROLE), "");
        } else if (stagesPlayed < AT_ROLE) {
            // The account exists but has no character, even if the player had come as far as the
            // first mate. Nothing of that was saved, so the choices are made again.
            ASSERT_EQ(
                play("tap button_email\nwait image_no_role\ngone UICommonLoading\ntap button_play"), "");
            EXPECT_EQ(playStages(AT_CHARACTER, AT_ROLE), "");
        } else {
            // The character was saved, so the tap on the email button leads straight to it,
            // without the form.
            EXPECT_EQ(play("tap button_email\nexpect label_player_name Anne Harrow"), "");
        }
    }
};

// The parameter is the number of stages played before the link is cut.
class LinkLostAfter : public Journey, public testing::WithParamInterface<int> {};

struct Request {
    int stagesPlayed;
    const char* steps;  // that send it
    wire::Type reply;
    bool timesOut;  // or else the link breaks in the middle of the reply
};

// The cases mix lost replies with broken ones. The steps must fit the screen on which the given
// number of stages ends.
const Request REQUESTS[] = {
    {AT_FORM, "tap button_login", wire::type<wire::EmailLoginResult>, true},
    {AT_FORM, "tap button_register", wire::type<wire::RegisterUserResult>, false},
    {AT_CHARACTER, "type editbox_name Anne Harrow", wire::type<wire::CheckNameResult>, true},
    {AT_FIRST_MATE, "tap button_done_firstmate", wire::type<wire::InsertUserNameResult>, false},
    {AT_ROLE, "tap button_del", wire::type<wire::CheckDeleteCharactersNumResult>, true},
};

// The parameter is an index into REQUESTS.
class Unanswered : public Journey, public testing::WithParamInterface<int> {};

}  // namespace

TEST_F(Journey, AWrongPasswordIsToldAndTheRightOneLogsIn) {
    ASSERT_EQ(playStages(0, AT_FORM), "");
    ASSERT_EQ(play("type editbox_password wrong-password\ntap button_login"), "");
    ASSERT_EQ(isTold("TIP_LOGIN_WRONG_PASSWORD"), "");
    EXPECT_EQ(play("type editbox_password fair-winds\ntap button_login\nwait image_no_role"), "");
}

TEST_F(Journey, AServerUnderMaintenanceLetsNobodyInAndAnotherCanBeChosen) {
    // Waits for the loading sign before and after the choice, since a tap made while it is up
    // would not reach the list.
    const auto choose = [](const std::string& row) {
        return "gone UICommonLoading\ntap button_server\ntap " + row +
               "\ntap button_ok\ngone UICommonLoading\n";
    };
    ASSERT_EQ(play("wait UILoginStart\n" + choose("panel_server_2") + "tap button_start"), "");
    ASSERT_EQ(isTold("TIP_START_SERVER_MAINTAIN"), "");
    // The refusal comes from the status already known, before a connection to that server is
    // tried.
    EXPECT_EQ(pushed(EVT_CONNECT_SELECTED_SERVER), 0);
    ASSERT_EQ(play(choose("panel_server_1")), "");
    EXPECT_EQ(playStages(0, AT_ROLE), "");
}

TEST_F(Journey, ANameThatIsTakenCanBeChangedAlsoWhenItWasTakenMeanwhile) {
    ASSERT_EQ(playStages(0, AT_CHARACTER), "");
    // This name is refused by the check made while typing. The second refusal below comes later,
    // when the name is claimed after the check had passed.
    ASSERT_EQ(play("tap button_female\ntype editbox_name Taken"), "");
    ASSERT_EQ(isTold("TIP_USER_NAME_REPEAT"), "");
    ASSERT_EQ(playStages(AT_CHARACTER, AT_FIRST_MATE), "");

    server.answers(wire::type<wire::InsertUserNameResult>, R"({"failed": 1})");
    ASSERT_EQ(play("tap button_done_firstmate"), "");
    ASSERT_EQ(isTold("TIP_USER_NAME_VAID_USED"), "");
    // The name is claimed before the character is created, so a refused name must stop the second
    // request.
    EXPECT_EQ(heardByServer("CreateCharacter"), 0);

    // Accepts the name again and has the server remember it from the request, so that the role's
    // window can show it later.
    server.answers(
        wire::type<wire::InsertUserNameResult>, R"({"$remember": {"heroName": "$request.userName"}})");
    ASSERT_EQ(play("tap button_previous_firstmate\ntap button_return"), "");
    EXPECT_EQ(play("expect editbox_name Anne Harrow\nwait checkbox_2"), "");  // her choices are kept
    EXPECT_EQ(playStages(AT_CHARACTER, AT_ROLE), "");
}

TEST_F(Journey, AfterALogoutThePasswordIsAskedForAgain) {
    ASSERT_EQ(playStages(0, AT_ROLE), "");
    ASSERT_EQ(play("tap button_logout\nwait UILoginSplash"), "");
    // Passes through the form again. Had the login been kept, the email button would have led
    // straight to the role, as in expectToGoOn(), and these steps would fail.
    ASSERT_EQ(playStages(0, AT_FORM), "");
    EXPECT_EQ(play("tap button_login\nexpect label_player_name Anne Harrow"), "");
}

TEST_F(Journey, DoubleTapsMakeOneAccountAndOneCharacter) {
    const auto tapTwice = [](const char* name) {
        // The aim is taken once, before the first tap, because the button may be gone or covered
        // by the time of the second.
        const Point aim = finder::aimAt(*finder::find(name)).point;
        forgetLastTap();
        for (const TouchPhase phase :
            {TouchPhase::began, TouchPhase::ended, TouchPhase::began, TouchPhase::ended}) {
            feedTouch(phase, aim);
            play("frames 1");
        }
    };
    ASSERT_EQ(playStages(0, AT_FORM), "");
    tapTwice("button_register");
    ASSERT_EQ(play("wait UILoginCreaterRoleCharactor"), "");
    ASSERT_EQ(playStages(AT_CHARACTER, AT_FIRST_MATE), "");
    tapTwice("button_done_firstmate");
    ASSERT_EQ(play("expect label_player_name Anne Harrow\ngone UICommonLoading"), "");
    // Counted at the server, so a second request would show even if the screens looked right.
    EXPECT_EQ(heardByServer("RegisterUser"), 1);
    EXPECT_EQ(heardByServer("CreateCharacter"), 1);
}

TEST_F(Journey, WithoutAStatusPageThePlayerCanTryAgain) {
    settings().setText("status_host", "");
    ASSERT_EQ(play("wait UICommonReconnectDialog"), "");
    // The client must be pointed at the practice server again before the dialog's button makes it
    // retry.
    server.serveThisClient();
    expectToGoOn("IDS_FETCH_SERVER_LIST_FAIL", 0);
}

TEST_F(Journey, AServerThatTakesNoConnectionIsToldAndCanBeTriedAgain) {
    // The list of servers has to arrive first, so that the failure is that of the game link and
    // not of the status page.
    ASSERT_EQ(play("expect text_server_1 TIP_START_SELECT_SERVER_EU\ngone UICommonLoading"), "");
    server.stopListening();
    ASSERT_EQ(play("tap button_start\nwait UICommonReconnectDialog"), "");
    // A second server takes over from the one that stopped listening. It must live until the end
    // of the test, as the whole way is played against it.
    const practice::Server restarted;
    restarted.serveThisClient();
    expectToGoOn("TIP_CONNECT_FAIL", 0);
}

TEST_P(LinkLostAfter, AnyStageThePlayerCanGoOn) {
    ASSERT_EQ(playStages(0, GetParam()), "");
    // An answer shows that the server has taken the link which it is to cut.
    const auto question = wire::fresh<wire::GetBankLog>();
    netWorker().AppendFrontedMsg(question.base, wire::type<wire::GetBankLog>);
    ASSERT_TRUE(hears("GetBankLogResult 0"));
    server.cut(wire::Link::game);
    expectToGoOn("TIP_CONNECT_FAIL", GetParam());
}

// The end of the range is left out, so the stages run from 1 to 6. Before the first stage has been
// played there is no game link to cut.
INSTANTIATE_TEST_SUITE_P(Journey, LinkLostAfter, testing::Range(1, AT_ROLE + 1));

TEST_F(Journey, ALinkLostDuringTheLoadingScreenIsStillToldBehindIt) {
    server.remember("firstTaskStatus", "10");  // a novice begins with his story, and sees no loading screen
    ASSERT_EQ(playStages(0, AT_ROLE), "");
    ASSERT_EQ(play("tap button_play\nwait UISceneLoading"), "");
    const RefPtr<Node> loading = finder::find("UISceneLoading");
    // A paused loading screen cannot finish, which makes sure that the link is lost while it is
    // still up.
    loading->pause();
    server.cut(wire::Link::game);
    ASSERT_EQ(play("wait UICommonReconnectDialog"), "");
    // The dialog is already waiting behind the loading screen, and must still be there and usable
    // once that has gone.
    loading->resume();
    ASSERT_EQ(play("gone UISceneLoading"), "");
    expectToGoOn("TIP_CONNECT_FAIL", AT_ROLE);
    EXPECT_EQ(play("gone UICommonLoading\ntap button_play\nwait label_city_name"), "");
}

TEST_P(Unanswered, RequestIsToldAndThePlayerCanGoOn) {
    constexpr double LONGEST_WAIT = 180;
    const Request& request = REQUESTS[GetParam()];
    ASSERT_EQ(playStages(0, request.stagesPlayed), "");
    // Earlier requests must be settled, so that the mishap and the wait below concern this request
    // alone.
    ASSERT_TRUE(until([] { return !netWorker().isWaiting(); }));
    server.mistreats(
        request.reply, request.timesOut ? practice::Mishap{.isLost = true} : practice::Mishap{.cutAfter = 5});

    ASSERT_EQ(play(request.steps), "");
    std::string asked = request.reply.descriptor->name;
    // The request bears the name of its reply without the ending: EmailLoginResult answers
    // EmailLogin.
    asked.erase(asked.rfind("Result"));
    // The clock may jump only once the request has arrived, or the time-out would strike before
    // the server had heard it.
    ASSERT_TRUE(until([&] { return heardByServer(asked); }));
    // One step of 181 seconds. play() slows the clock while a reply is due, so the time-out would
    // otherwise take minutes of real time.
    if (request.timesOut) app().step(LONGEST_WAIT + 1);
    ASSERT_TRUE(hears("notice -100"));  // a time-out ends the link too, sooner than a player can answer

    if (request.stagesPlayed == AT_FORM) server.recall(R"({"email": ""})");  // the address is free again
    expectToGoOn(request.timesOut ? "IDS_NET_REQUEST_TIMEOUT" : "TIP_CONNECT_FAIL", request.stagesPlayed);
}

// One run for each entry of REQUESTS, so a new entry is covered without a change here.
INSTANTIATE_TEST_SUITE_P(Journey, Unanswered, testing::Range(0, int(std::size(REQUESTS))));
