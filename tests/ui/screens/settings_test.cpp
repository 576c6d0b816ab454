/*
 * Drives the settings window and the pages behind it: sound, account, password, change log,
 * credits, legend, notifications, feedback and language, and also the account offer, world notices
 * and yield windows. Tests queue a server reply, open a page through openSettings or a door, tap
 * and type, and then compare labels, stored settings and sent requests. What the player switches
 * is read back from settings() or by opening the page again. Texts are mostly compared by their
 * keys, except where putText supplies a wording.
 */
#include "ui/screens/settings/settings.h"

#include "core/doors/handbook.h"
#include "core/doors/login.h"
#include "core/doors/offers.h"
#include "core/doors/session.h"
#include "core/doors/settings.h"
#include "core/doors/world_notice.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "engine/ui/editbox.h"
#include "net/account_helper.h"
#include "net/protocol.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/dialogs/result_with_callback.h"
#include "ui/framework/lists.h"
#include "ui/scenes/scene.h"
#include "ui/screens/login/windows.h"
#include "wire/account.h"
#include "wire/city.h"
#include "wire/service.h"

namespace {

// Both the notices that are closed with a button and the toasts that fade by themselves put their
// text here.
constexpr const char* NOTICE = "label_dropitem_tiptext";

class SettingsTest : public ScreenTest {
protected:
    // Taps the given buttons in order after opening. Settings that are open already stay on their
    // current page, so a later call can go on from there, as the logout test does with
    // button_logout.
    void openSettings(std::initializer_list<const char*> taps = {}) {
        doors::openSettingLayer();
        for (const char* button : taps) tap(button);
    }

    // The bool becomes 0 or 1 in the JSON, as std::to_string promotes it to int.
    void verified(bool is) {
        answers<wire::GetEmailVerifiedInfoResult>(
            R"({"addGolds": 50, "authenticated": )" + std::to_string(is) + "}");
    }

    void openOffer() {
        doors::verifyAccount(scene());
        settle();
    }
};

// Gives the screen a place with music of its own, so that the tests can see whether it comes back.
struct Tavern : UIBasicLayer {
    Tavern() { setUIType(UI_VIEW_TYPE::tavern); }
};

TEST_F(SettingsTest, TheSwitchesAreStoredAndTheMusicOfThePlaceComesBack) {
    open<Tavern>().playAudio();
    openSettings({"panel_sound_effect"});
    // The default of 1 differs from the expected 0, so a switch that was never stored fails the
    // check.
    EXPECT_EQ(settings().getInt("Sound_efffect", 1), 0);
    EXPECT_TRUE(audio().isPlayingBGMusic());

    tap("panel_music");
    EXPECT_FALSE(audio().isPlayingBGMusic());
    // Closing and opening again makes the switch show what was stored, not what the old window
    // remembered.
    tap("button_Seting_close");
    openSettings();
    EXPECT_FALSE(widget<CheckBox>("checkbox_1")->selected());
    tap("panel_music");
    EXPECT_EQ(settings().getInt("Bg_music"), 1);
    EXPECT_TRUE(widget<CheckBox>("checkbox_1")->selected());
    EXPECT_TRUE(audio().isPlayingBGMusic());
}

TEST_F(SettingsTest, WindowsAttachToThemUntilALogoutClosesThem) {
    const auto city = put<Layer>();
    // The city is the scene root before the settings open, and has to be the root again once the
    // logout has closed them.
    NRScene::SetSceneRootRefNode(city);
    openSettings();
    openSettings({"button_language"});
    frames(2);
    EXPECT_EQ(UIManager::GetUIInst(_UI_SETTING_LANGUAGE)->parent(), UISetting::shown());

    NREventManager::PushEvent(EVT_LOGOUT);
    EXPECT_FALSE(UISetting::shown());
    EXPECT_FALSE(UIManager::GetUIInst(_UI_SETTING_LANGUAGE));
    EXPECT_EQ(NRScene::GetSceneRootRefNode(), city);
}

TEST_F(SettingsTest, TheHerosOwnNameIsNoMarkUp) {
    verified(true);
    // The name looks like mark-up on purpose: the label has to show it letter by letter instead of
    // interpreting it.
    hero().heroName = "<html><u>Anne</u></html>";
    openSettings({"button_account"});
    EXPECT_EQ(text("label_2_2"), hero().heroName);
}

TEST_F(SettingsTest, AnUnverifiedPlayerIsLedToTheFormAndToldTheAnswer) {
    verified(false);
    openSettings();
    // Each answer code is paired with its notice. Code 0 means success, and code 5 is answered
    // without any window, marked by nullptr.
    const std::pair<int, const char*> cases[] = {{0, "TIP_VERIFY_ACCOUNT_SUCEESS"},
        {2, "TIP_VERIFY_ACCOUNT_FORMAT_WRONG"}, {4, "TIP_VERIFY_ACCOUNT_OTHER_HAVE_SIGN"}, {5, nullptr}};
    for (const auto& [code, notice] : cases) {
        refuses<wire::AuthenticateAccountResult>(code);
        openSettings({"button_account", "button_password", "button_confirm_yes"});
        type("textfield_email_account", "ann@example.org");
        tap("button_verific_yes");
        EXPECT_STREQ(sent<wire::AuthenticateAccount>()->newEmail, "ann@example.org");
        EXPECT_FALSE(sees("button_logout"));
        // This has to be an ASSERT: with no notice on screen there would be no text to compare and
        // no button to tap below.
        ASSERT_EQ(sees("button_error_yes"), notice != nullptr);
        if (!notice) continue;
        EXPECT_EQ(text(NOTICE), notice);
        tap("button_error_yes");
    }
}

// Length is counted in bytes. Each ä takes two in UTF-8, so four of them make the required 8,
// while 20 bytes pass and 21 do not. Seven digits and a space are 8 bytes but count as 7.
TEST_F(SettingsTest, APasswordHasEightToTwentyBytesAndIsRepeated) {
    verified(true);
    openSettings({"button_account"});
    EXPECT_FALSE(sees("button_verify"));
    EXPECT_FALSE(askedFor(_UI_BONUS_LIST));
    const std::string longest(20, 'x');
    const std::string cases[][3] = {
        {"1234567", "1234567", "TIP_CREATE_ACCOUNT_PASSWORD_FAIL"},
        {"1234567 ", "1234567 ", "TIP_CREATE_ACCOUNT_PASSWORD_FAIL"},  // the login would trim it
        {longest + "x", longest + "x", "TIP_SETTING_CHANGE_PASSWORD_TOO_LONG"},
        {"12345678", "12345679", "TIP_SETTING_CHANGE_PASSWORD_FAIL"},
        {"ääää", "ääää", "TIP_SETTING_CHANGE_PASSWORD_SUCCESS"},
        {longest, longest, "TIP_SETTING_CHANGE_PASSWORD_SUCCESS"},
    };
    for (const auto& [password, repeat, toast] : cases) {
        // A rejected password leaves the form open and an accepted one closes it, so the form is
        // opened again just when it has gone.
        if (!sees("button_reset_yes")) tap("button_password");
        EXPECT_TRUE(widget<TextEntry>("textfield_repeat_password")->isPassword());
        type("textfield_new_password", password);
        type("textfield_repeat_password", repeat);
        tap("button_reset_yes");
        EXPECT_EQ(text(NOTICE), toast);
        // The bool compares as a count: one request for an accepted password, none for a rejected
        // one.
        EXPECT_EQ(sentCount<wire::ChangePassword>(), toast.ends_with("SUCCESS"));
        if (password != repeat) {
            EXPECT_EQ(widget<TextEntry>("textfield_new_password")->text(), "");
        }
        // Lets the toast fade, so that the next round does not read the old text.
        seconds(2.1);
    }
    openSettings({"button_password", "checkbox_show"});
    EXPECT_FALSE(widget<TextEntry>("textfield_new_password")->isPassword());
}

TEST_F(SettingsTest, OnlyTheYesToTheLogoutForgetsThePlayer) {
    // Leaves something to forget in each place, the pending address and the flag for valid
    // credentials, so the checks after the logout cannot pass on empty values.
    AccountHelper::SetPendingEmail("ann@example.org");
    ProtocolThread::setHasValidEmailAndPassword(true);
    openSettings({"button_account", "button_logout", "button_confirm_no"});
    EXPECT_TRUE(netContext().session);

    openSettings({"button_logout", "button_confirm_yes"});
    // The logout ends the session and closes the windows over the next frames, not within the tap.
    frames(3);
    EXPECT_FALSE(netContext().session);
    EXPECT_FALSE(ProtocolThread::hasValidEmailAndPassword());
    EXPECT_EQ(AccountHelper::GetEmail(), "");
    EXPECT_FALSE(UISetting::shown());
    EXPECT_TRUE(askedFor(_UI_SPLASH) || askedFor(_UI_START));
}

// The change log is JSON inside a JSON string, so it can fail at two levels. A version that is not
// text leaves the title with an empty version after the space, while broken inner JSON or a
// refusal leaves the bare title.
TEST_F(SettingsTest, TheChangeLogOpensWhatAskedForIt) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"changelog_str": "{\"version_name\": \"1.2\"}"})", "Navrel 1.2"},
        {R"({"changelog_str": "{\"version_name\": 7}"})", "Navrel "},
        {R"({"changelog_str": "{"})", "Navrel"},
        {R"({"failed": 1})", "Navrel"},
    };
    for (const auto& [reply, title] : cases) {
        answers<wire::GetChangeLogResult>(reply);
        openSettings({"button_about"});
        EXPECT_EQ(text("label_gamename"), title);
        tap("button_close");
    }
    EXPECT_FALSE(askedFor(_UI_UPDATE_LOG));
    answers<wire::GetChangeLogResult>(
        R"({"changelog_str": "{\"version_name\": \"1.2\", \"changes\": [\"New sails\", 5]}"})");
    tap("button_update_log");
    EXPECT_TRUE(askedFor(_UI_UPDATE_LOG));
    EXPECT_FALSE(sees("label_gamename"));
    tap("UIUpdateLog/button_back");
    frames();
    // Going back from the log must not lead to the role window, because the log was opened from
    // the settings.
    EXPECT_FALSE(askedFor(_UI_MANAGEROLE));

    // The text passed here names no changes; the rows below come from the earlier reply. Its
    // second change is the number 5, not text, and gives an empty bullet instead of an error.
    UISetting::shown()->openChangLogView(R"({"version_name": "1.2"})");
    EXPECT_EQ(text("listView_1/0"), "1.2");
    EXPECT_EQ(text("listView_1/1"), "* New sails");
    EXPECT_EQ(text("listView_1/2"), "* ");
}

TEST_F(SettingsTest, TwoTapsBeforeTheReplyOpenOneAboutPage) {
    openSettings();
    // Calls the handler directly so that both taps fall before the reply; one tap on close then
    // has to be enough to leave.
    for (int taps = 0; taps < 2; ++taps) UISetting::shown()->menuCall_func(*widget<Widget>("button_about"));
    settle();
    EXPECT_TRUE(sees("label_gamename"));
    tap("button_close");
    EXPECT_FALSE(sees("label_gamename"));
}

TEST_F(SettingsTest, TheCreditsRollToTheirEndAndTheBackKeysDoorClosesOnlyTheTerms) {
    openSettings({"button_about", "button_credits"});
    const List* credits = widget<List>("listView_name");
    // The list starts scrolled away from its end, with innerY below 0, and reaches 0 when the roll
    // is over.
    EXPECT_LT(credits->innerY(), 0);
    seconds(5.6);
    EXPECT_EQ(credits->innerY(), 0);

    openSettings({"button_close", "button_end"});
    EXPECT_TRUE(sees("webview"));
    doors::closeSettingTerms();
    // The second call finds no terms open and has to do nothing; otherwise it would close the
    // about page beneath them.
    doors::closeSettingTerms();
    EXPECT_FALSE(sees("webview"));
    EXPECT_TRUE(sees("button_credits"));
}

TEST_F(SettingsTest, TheLegendHasThreeSectionsWithTwoSymbolsARow) {
    // Ids 6 to 8 get type 0, id 9 gets type 1 and the remaining nine get type 3.
    for (int id = 1; id <= 13; ++id)
        tables().m_setting.put(id, {.id = id, .type = id >= 6 && id <= 8 ? 0 : id == 9 ? 1 : 3});
    openSettings({"button_help", "button_lengend"});
    const List* legend = widget<List>("listview_content");
    EXPECT_EQ(legend->count(), 3 + 3 + 2);
    // A symbol counts as inked when its tint differs from a default Colour. Rows are lists
    // themselves, and place 0 or 1 picks the symbol within one.
    const auto isInked = [&](int row, int place) {
        return as<List>(legend->item(row))->item(place)->find("image_legend")->tint() != Colour{};
    };
    EXPECT_FALSE(isInked(1, 0));
    EXPECT_TRUE(isInked(1, 1));
    EXPECT_TRUE(isInked(2, 0));
    EXPECT_FALSE(isInked(5, 0));
}

TEST_F(SettingsTest, NotificationsAreOnUntilSwitchedOff) {
    openSettings(
        {"button_notification", "listview_content/1/checkbox", "button_close", "button_notification"});
    // The default of true means that false can come from nowhere but the stored switch. Row 0 was
    // never touched and shows that the default is on.
    EXPECT_FALSE(settings().getBool("push_war", true));
    EXPECT_TRUE(widget<CheckBox>("listview_content/0/checkbox")->selected());
    EXPECT_FALSE(widget<CheckBox>("listview_content/1/checkbox")->selected());
}

TEST_F(SettingsTest, FeedbackNeedsPlainWordsAndGoesWithItsCategory) {
    openSettings();
    UISetting::shown()->openCustomService();
    tap("button_bug");
    // Both inputs are stopped before anything is sent, and the page stays open with its category,
    // so the valid text afterwards still goes out as type 3.
    for (const auto& [words, notice] : {std::pair{"<html>", "TIP_INPUT_ILLEGAL_CHARACTER"},
             {"", "TIP_SETTING_CUSTOMSERVICE_CONTENT_EMPTY"}}) {
        type("textfield_content", words);
        tap("button_send");
        EXPECT_EQ(text(NOTICE), notice);
        EXPECT_FALSE(sent<wire::SendCustomServiceInfo>());
        tap("button_error_yes");
    }
    type("textfield_content", "It leaks");
    tap("button_send");
    EXPECT_EQ(sent<wire::SendCustomServiceInfo>()->type, 3);
    EXPECT_EQ(text(NOTICE), "TIP_SETTING_FEEDBACK_ANSWER");
}

// Opened with true, the feedback page is the whole window: both closing and sending end the
// settings too, instead of going back to a menu. No category is chosen here, and the message goes
// out as type 4.
TEST_F(SettingsTest, AFeedbackPageThatStandsAloneTakesTheSettingsWithIt) {
    for (const char* button : {"button_close", "button_send"}) {
        openSettings();
        UISetting::shown()->customServiceFeedBack(true);
        EXPECT_FALSE(sees("panel_music"));
        type("textfield_content", "Fair winds");
        tap(button);
        EXPECT_FALSE(UISetting::shown());
    }
    EXPECT_EQ(sent<wire::SendCustomServiceInfo>()->type, 4);
    EXPECT_EQ(text(NOTICE), "TIP_SETTING_FEEDBACK_ANSWER");
}

TEST_F(SettingsTest, OfTheBuiltInLanguagesEnglishStandsForAllOthers) {
    openSettings();
    // Language 19 has no row of its own and falls back to row 2, while 1 and 2 have theirs. The
    // label for the current language has to name the same row.
    for (const auto& [language, row] : {std::pair{19, 2}, {1, 1}, {2, 0}}) {
        UISetting::shown()->showLanguage(language);
        const std::string chosen = "listview_language/" + std::to_string(row);
        EXPECT_TRUE(widget<CheckBox>(chosen + "/checkbox_1")->selected());
        EXPECT_EQ(text("label_1_2"), text(chosen + "/label_Language1"));
    }
    shot("built_in_languages");
}

TEST_F(SettingsTest, ALanguageIsStoredAndOneOfThePlayersBringsItsNotice) {
    const auto& notices = watch(doors::tellOfTranslation);
    // The dictionary is written to the writable folder, which has to be on the search path before
    // the window opens and looks for languages with texts.
    files().addSearchPath(files().writableFolder());
    writeFile("StaticData/SDLangDict.fr.json", "{}");
    openWindow(_UI_SETTING_LANGUAGE);
    EXPECT_FALSE(sees("listview_language/2")) << "German has no texts";
    tap("listview_language/0");
    // A built-in language changes without a notice; the one whose texts come from the written file
    // brings exactly one, carrying the stored number 2.
    EXPECT_TRUE(notices.empty());
    tap("listview_language/1");
    EXPECT_EQ(settings().getInt("language"), 2);
    EXPECT_EQ(notices, std::vector{std::tuple(std::optional(2))});
    EXPECT_FALSE(widget<CheckBox>("listview_language/0/checkbox_1")->selected());
    EXPECT_TRUE(widget<CheckBox>("listview_language/1/checkbox_1")->selected());
}

TEST_F(SettingsTest, TheRewardOfAVerifiedAccountGoesToTheCity) {
    verified(true);
    answers<wire::GetEmailVerifiedRewardResult>(R"({"golds": 170})");
    refuses<wire::GetCurrentCityDataResult>(1);  // it would tell the purse again
    openOffer();
    openOffer();
    // A second request to open finds the offer there already and must not ask the server again.
    EXPECT_EQ(sentCount<wire::GetEmailVerifiedInfo>(), 1);
    EXPECT_EQ(text("label_vertify_num"), "x 50");
    EXPECT_FALSE(sees("panel_nopass"));
    tap("button_verify_reward");
    EXPECT_EQ(hero().golds(), 170);
    EXPECT_EQ(sentCount<wire::GetCurrentCityData>(), 1);
}

// Fails the offer at three stages in turn: fetching the account's state, verifying the address and
// collecting the reward. After each of the first two, openOffer has to work again, so no failure
// may leave a mark that the offer is still open.
TEST_F(SettingsTest, AnOfferThatFailedCanBeOpenedAgain) {
    refuses<wire::GetEmailVerifiedInfoResult>(1);
    openOffer();
    verified(false);
    refuses<wire::AuthenticateAccountResult>(9);
    openOffer();
    tap("button_verfi_your_account");
    tap("button_verific_yes");
    verified(true);
    refuses<wire::GetEmailVerifiedRewardResult>(2);
    openOffer();
    tap("button_verify_reward");
    seconds(2.1);  // the toast of the refusal before lies over it
    EXPECT_EQ(text(NOTICE), "TIP_VERTIFY_ACCOUNT_HAVE_GETREWARD");
    tap("button_error_yes");
    EXPECT_FALSE(scene().child("VerifyAccount"));
}

TEST_F(SettingsTest, NoticesRunInTurnAndHeldOnesWait) {
    // The placeholder stands twice so that the check covers each occurrence, not just the first.
    putText("TIP_SYSTERM_INFO", "[time] of [time]");
    putText("TIP_SYSTEM_MESSAGE_CITY_FALLEN", "([cityname])");
    hero().worldNotices = {{.kind = NoticeKind::cityFallen, .city = 999, .suppressed = true},
        {.kind = NoticeKind::systemInfo, .number = 30}};
    scene().add(doors::worldNotice());
    // A notice runs for a little under 10.9 seconds: still there at 10.7, gone 0.2 later. The
    // suppressed one at the front of the queue is passed over and stays.
    seconds(10.7);
    EXPECT_EQ(text("text_importantnotify"), "30 of 30");
    seconds(0.2);
    EXPECT_FALSE(sees("text_importantnotify"));

    hero().worldNotices.at(0).suppressed = false;
    doors::openSysInfoView();
    // City 999 is unknown, so its name comes out empty between the brackets.
    EXPECT_EQ(text("text_importantnotify"), "()");
    // Empties the list while its notice is still running; the notice has to finish and remove
    // itself without an entry to go back to.
    hero().clean();
    seconds(11);
    EXPECT_FALSE(scene().child(WORLD_NOTICE_NAME));
}

TEST_F(SettingsTest, APreviewHidesTheAmountsAndTellsWhetherThePlayerAgrees) {
    const Yield yield = {{{ThingKind::item, 21, 4}}, 9};
    ui::showYield(yield);
    settle();
    EXPECT_EQ(text("listview_result/0/label_num"), "x 4");
    EXPECT_FALSE(sees("button_close"));
    tap("button_text");

    int agreed = 0;
    // Three ways out of the preview: touching a thing, closing, and the button itself. Each closes
    // the window, but the count is still 0 at the start of the third round, so agreement comes
    // from the button alone.
    for (const char* way : {"listview_result/0/image_material_bg", "button_close", "button_text"}) {
        EXPECT_EQ(agreed, 0);
        ui::previewYield(yield, [&] { ++agreed; });
        settle();
        // The preview hides how many items there are, here 4, but the separate amount of 9 stays
        // readable.
        EXPECT_EQ(text("listview_result/0/label_num"), "x ?");
        EXPECT_EQ(text("listview_result/1/label_num"), "x 9");
        tap(way);
        EXPECT_FALSE(sees("button_text"));
    }
    EXPECT_EQ(agreed, 1);
}

}  // namespace
