// The windows before the login.
#include "data/static/records/start.h"

#include "core/deployment.h"
#include "core/doors/login.h"
#include "core/doors/session.h"
#include "core/platform/utils.h"
#include "core/server_list.h"
#include "data/static/records/presentation.h"
#include "engine/device/webview.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "engine/http/http.h"
#include "engine/java/java.h"
#include "net/account_helper.h"
#include "net/protocol.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/typing/input_rules.h"
#include "ui/screens/login/windows.h"
#include "wire/login.h"

namespace {

// Web requests are answered with the status page and recorded in two lists, traces by their body
// and the rest by their address, so a test can count fetches without the traces getting in the
// way. For each activity method, called holds the arguments of the last call.
class BeforeLogin : public ScreenTest {
protected:
    // Goes into the status page at the moment of each request, so a test sets it before it opens
    // the window that fetches the list.
    int requiredVersion = 0;
    std::vector<std::string> fetched, traced;
    std::map<std::string, JavaArguments> called;

    BeforeLogin() {
        settings().setText(deployment::STATUS_HOST, "status.test");
        settings().setText(deployment::TRACE_HOST, "trace.test");
        http().answerWith([this](const HttpRequest& request) {
            if (request.address.starts_with("https://trace"))
                traced.push_back(request.body);
            else
                fetched.push_back(request.address);
            return HttpResponse{.code = 200, .body = statusPage()};
        });
        for (const char* method : {"OpenURL", "openGoogleMarketById"}) activityAnswers(method, {});
    }

    std::string statusPage() const {
        return R"({"version": )" + std::to_string(requiredVersion) +
               R"(, "default_zone_name": "eu", "zones": [
            {"name": "eu", "host": "eu.test", "status": "ok", "api": "https://eu.test"},
            {"name": "na", "host": "na.test", "status": "maintain", "maintain_end": "4105674300"},
            {"name": "ap", "host": "ap.test", "status": "closed"}, {"name": "cn"}, {"name": "one too many"}]})";
    }

    void activityAnswers(const std::string& method, JavaValue result) {
        java().answer(method, [=, this](const JavaArguments& arguments) {
            called[method] = arguments;
            return result;
        });
    }

    void openStart() {
        openWindow(_UI_START);
        frames(3);
    }
};

}  // namespace

TEST(LoginInput, AddressesAndPasswords) {
    for (const char* good : {"a@", "anne@example.org"}) EXPECT_TRUE(isValidEmail(good)) << good;
    for (const char* bad : {"", "anne", "@anne@example.org"}) EXPECT_FALSE(isValidEmail(bad)) << bad;
    for (const size_t length : {7, 8, 20, 21})
        EXPECT_EQ(isValidPassword(std::string(length, 'x')), length == 8 || length == 20) << length;
}

TEST_F(BeforeLogin, TheTermsAreAskedForUntilTheyAreAccepted) {
    openWindow(_UI_SPLASH);
    seconds(2.9);
    EXPECT_FALSE(sees("UILoginEula"));
    seconds(0.3);
    EXPECT_FALSE(sees("button_agreement_close"));
    EXPECT_TRUE(widget<WebView>("webview")->address().ends_with("/eula.php"));
    tap("button_accept");
    frames(2);
    EXPECT_TRUE(sees("UILoginStart") && !sees("UILoginEula") && !sees("UILoginSplash"));

    // The acceptance is kept in the settings and outlasts the restart, so the splash now leads
    // straight to the start window.
    restart();
    openWindow(_UI_SPLASH);
    seconds(3.2);
    EXPECT_TRUE(sees("UILoginStart") && !askedFor(_UI_EULA));
}

TEST_F(BeforeLogin, ReadingOrRejectingTheTermsAcceptsNothing) {
    openWindow(_UI_EULA);
    EXPECT_FALSE(sees("button_accept") || sees("button_reject"));
    tap("button_agreement_close");
    EXPECT_FALSE(sees("UILoginEula"));

    // Opened directly, the terms are there for reading only; askToAcceptTerms opens them with the
    // question. Rejecting leaves the key unwritten, not set to false.
    login::askToAcceptTerms();
    settle();
    tap("button_reject");
    EXPECT_TRUE(app().isQuitting());
    EXPECT_FALSE(settings().has("have_accpet_eula"));
}

TEST_F(BeforeLogin, AServerIsSelectedOnlyByOkAndStartHeedsItsState) {
    putText("TIP_START_SERVER_MAINTAIN", "until [time]");
    openStart();
    tap("button_server");
    EXPECT_TRUE(sees("panel_server_1/checkbox_1"));
    // A tap moves only the mark; the selected server stays eu until button_ok takes the mark over.
    tap("panel_server_2");
    EXPECT_TRUE(sees("panel_server_2/checkbox_1") && !sees("panel_server_1/checkbox_1"));
    EXPECT_EQ(ServerManager::CurSelectedServer()->name, "eu");
    tap("button_ok");
    EXPECT_EQ(text("text_server_1"), "TIP_START_SELECT_SERVER_NA");
    tap("button_start");
    // The zone's end, 4105674300, is 7 February 2100, 09:05 UTC. The comparison stops before the
    // last digit of the day, because the local time zone can move the day by one.
    EXPECT_TRUE(text("label_dropitem_tiptext").starts_with("until 2100/02/0"));
    tap("button_error_yes");

    for (const char* step : {"button_server", "panel_server_3", "button_ok", "button_start"}) tap(step);
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_START_SERVER_CLOSE");
    EXPECT_EQ(pushed(EVT_CONNECT_SELECTED_SERVER), 0);
}

TEST_F(BeforeLogin, TheWaitForASelectedServerIsOneAndEndsWithTheWindow) {
    openStart();
    // The event comes twice, yet only one wait may be counted, since closing the window must leave
    // no loading window behind.
    for (int times = 0; times < 2; ++times) NREventManager::PushEvent(EVT_SERVER_SELECTED);
    EXPECT_EQ(UIManager::getIGLoadingCnt(), 1);
    UIManager::CloseUI(UIManager::GetUIInst(_UI_START));
    EXPECT_FALSE(sees("UICommonLoading"));
}

TEST_F(BeforeLogin, AClientThatIsTooOldIsLedToTheStoreAndNeverConnects) {
    requiredVersion = 5;
    openStart();
    // Finding the newer version sets CHANG_LOG, the key that puts the change log before the role
    // window after a login. It is cleared below to show that meeting version 5 a second time does
    // not set it again.
    EXPECT_TRUE(settings().getBool("CHANG_LOG"));
    tap("button_error_yes");
    tap("button_game_reconn");
    EXPECT_TRUE(called.contains("openGoogleMarketById"));

    settings().setBool("CHANG_LOG", false);
    for (const char* step : {"button_start", "button_error_yes", "button_game_exit"}) tap(step);
    EXPECT_EQ(text("label_title_eula"), "TIP_UPDATE_HELP_TITLE");
    tap("button_agreement_close");
    EXPECT_TRUE(sees("UILoginStart") && !sees("UILoginUpdateHelp"));
    EXPECT_FALSE(settings().getBool("CHANG_LOG")) << "the same version was taken for news again";
    EXPECT_EQ(pushed(EVT_CONNECT_SELECTED_SERVER), 0);
}

TEST_F(BeforeLogin, TheBackKeyOpensThePauseMenu) {
    openStart();
    pressBack();
    EXPECT_TRUE(sees("UIPause"));
}

TEST_F(BeforeLogin, TheFifthTapOnTheVersionFetchesTheBackupListOnce) {
    openStart();
    for (int taps = 1; taps <= 10; ++taps) {
        tap("button_version");
        frames(3);
        // Opening the window accounts for the first fetch. Taps 1 to 4 add none, the fifth adds
        // one, and taps 6 to 10 leave the number at two.
        EXPECT_EQ(fetched.size(), taps < 5 ? 1u : 2u) << taps;
    }
    EXPECT_NE(fetched.back().find("useback=1"), std::string::npos);
    EXPECT_EQ(text("button_version"), "()[beta]");
}

TEST_F(BeforeLogin, EachGoogleSignInLogsInOnceAndNoTraceHoldsTheAddress) {
    activityAnswers("HasContactPermission", true);
    activityAnswers("StartGoogleLogin", 1);
    refuses<wire::EmailLoginResult>(3);
    openStart();
    for (int attempt = 0; attempt < 2; ++attempt) {
        tap("button_start");
        tap("button_google");
        // The account is reported twice in each attempt, and just one login may come of it. A
        // refused attempt must not block the next, so the second is expected to send a login of
        // its own.
        for (int reports = 0; reports < 2; ++reports)
            protocol().setGoogleAccountAndToken("anne@example.org", "t");
        EXPECT_EQ(sentCount<wire::TokenLogin>(), 1) << attempt;
        seconds(0.5);
        tap("button_error_yes");
    }
    // Without any trace the loop below would check nothing and pass.
    ASSERT_FALSE(traced.empty());
    for (const std::string& trace : traced) EXPECT_EQ(trace.find("anne"), trace.npos) << trace;
}

TEST_F(BeforeLogin, WithoutGoogleThePermissionIsAskedForOrTheFormOpens) {
    openStart();
    tap("button_start");
    tap("button_google");
    EXPECT_EQ(text("label_content"), "IDS_ADDRESS_ACCREDIT");
    tap("button_two_no");

    // The permission is there now, but StartGoogleLogin has been given no answer in this test, so
    // the sign-in cannot start and the form takes over.
    activityAnswers("HasContactPermission", true);
    tap("button_start");
    tap("button_google");
    EXPECT_TRUE(sees("UILoginLogin"));
}

TEST_F(BeforeLogin, TheFormTellsItsFirstFaultAndSendsTrimmedTexts) {
    // Handing the page over directly selects eu, the default zone, without the start window. The
    // address for a forgotten password is built from that zone's api.
    ServerManager::getInstance().OnServerListResponse(200, statusPage());
    openWindow(_UI_LOGIN);
    tap("button_forget");
    EXPECT_EQ(called["OpenURL"], JavaArguments{std::string("https://eu.test/resetpwd.php")});

    tap("button_login");
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_CREATE_ACCOUNT_EAMIL_FAIL");
    type("editbox_name", "anne@example.org");
    tap("button_register");
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_CREATE_ACCOUNT_PASSWORD_FAIL");
    EXPECT_EQ(sentText(), "");

    type("editbox_password", " fair-winds ");
    tap("button_register");
    EXPECT_EQ(sentCount<wire::RegisterUser>(), 1);
    EXPECT_EQ(AccountHelper::GetPassword(), "fair-winds");
}

TEST_F(BeforeLogin, TheLanguageNoticeComesOnceAndOnlyForACommunitysLanguage) {
    // The dictionary is written to the writable folder, which must be a search path for it to be
    // found. Language 2 stands twice in the table: the notice comes at the first start, and its
    // having been shown is remembered across the restart.
    files().addSearchPath(files().writableFolder());
    writeFile("StaticData/SDLangDict.fr.json", "{}");
    for (const auto& [language, comes] :
        {std::pair{0, false}, {1, false}, {19, false}, {4, false}, {2, true}, {2, false}}) {
        settings().setInt(Utils::LANGUAGE_KEY, language);
        restart();
        openStart();
        EXPECT_EQ(sees("UILanguageInform/button_s_yes"), comes) << language;
    }
}

TEST_F(BeforeLogin, TheNoticeOfAChosenLanguageNamesItAndInvites) {
    putText("TIP_MORE_LANGUAGE_CHOOSE_CONTENT", "in [name1]");
    // The row's id and type differ, so the name turns up only if the language is looked up by its
    // type.
    putRow(90, SDMorelanguage{.id = 90, .type = 22, .name = "Thai"});
    doors::tellOfTranslation(22);
    settle();
    EXPECT_EQ(text("label_content_1"), "in Thai");
    tap("button_2");
    EXPECT_EQ(called["OpenURL"], JavaArguments{deployment::value(deployment::TRANSLATION_PAGE)});
    tap("button_1");
    EXPECT_FALSE(sees("UILanguageInform"));
}

TEST_F(BeforeLogin, TheMaintenanceNoticeLastsUntilItsEnd) {
    EXPECT_FALSE(openWindow(_UI_SERVER_MAINTAIN)) << "without a server";

    putText("TIP_START_SERVER_MAINTAIN", "[time]");
    ServerManager::getInstance().OnServerListResponse(200, statusPage());
    ServerManager::getInstance().SelectServerByName("na");
    openWindow(_UI_SERVER_MAINTAIN);
    // Month and day have no leading zero here: in a text such as 2/7/2100 the part /2100 begins at
    // index 3.
    EXPECT_TRUE(text("label_content").starts_with("2/") && text("label_content").find("/2100 ") == 3);
    tap("button_ok");
    EXPECT_TRUE(fetched.empty());

    ServerManager::getInstance().SelectServerByName("eu");
    openWindow(_UI_SERVER_MAINTAIN);
    frames(3);
    EXPECT_FALSE(sees("UIServerMaintain"));
    EXPECT_EQ(fetched.size(), 1u);
}

TEST_F(BeforeLogin, TheDriftingBackgroundAlwaysCoversTheWindow) {
    for (const int festival : {0, 1}) {
        putRow(7, SDFestivalSwitch{.Id = 7, .ResourcePath = "winter.jpg", .IsOpen = festival});
        openStart();
        for (int step = 0; step < 70; ++step, app().step(1)) {
            const Rect place = widget("panel_bg")->bounds();
            // The picture must reach both edges of a window 1280 wide, with 0.1 allowed for
            // rounding. One 1400 wide could drift from x = 0 to x = -120, where its right edge is
            // at 1280.
            ASSERT_TRUE(place.x <= 0.1f && place.right() >= 1279.9f) << festival << " at " << place.x;
        }
        UIManager::CloseUI(UIManager::GetUIInst(_UI_START));
    }
}
