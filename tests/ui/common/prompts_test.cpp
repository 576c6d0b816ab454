/*
 * Checks the prompts, toasts, rules, change log, loading window and reconnection dialog that can
 * appear over a screen. Much of it is about what happens when two of them meet: a question
 * replacing another, a notice arriving while a button is awaited, or a dialog during a wait.
 * Windows are found by name in the tree, and server waits are made by holding back an answer
 * before the request is sent.
 */
#include "core/doors/handbook.h"
#include "core/doors/login.h"
#include "core/doors/reconnection.h"
#include "core/doors/session.h"
#include "core/doors/task_tracker.h"
#include "core/scene_tags.h"
#include "data/data_utils.h"
#include "data/models/account.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"
#include "net/requests/bank.h"
#include "support/screen_test.h"
#include "ui/framework/inform.h"
#include "ui/framework/prompt.h"
#include "wire/bank.h"

using PromptTest = ScreenTest;

TEST_F(PromptTest, ANewQuestionBringsItsOwnTextWithItsAnswers) {
    std::string done;
    // This question is replaced before it is answered, so "deleted" must never reach the record of
    // answers.
    UIManager::ShowTipsTwoBtnWithTitle("Delete?", "Careful", nullptr, [&] { done += "deleted "; });
    EXPECT_EQ(text("label_title"), "Careful");
    shot("prompt");
    // The handler for no comes before the one for yes. The yes handler opens another question
    // while its own is closing, and that new one must survive and take the next tap, which gives
    // "saved never ".
    UIManager::ShowTipsTwoBtn(
        "Save?", [&] { done += "no "; },
        [&] {
            done += "saved ";
            UIManager::ShowTipsTwoBtn(
                "Again?", [&] { done += "never "; }, nullptr);
        });
    EXPECT_EQ(text("label_content"), "Save?");
    EXPECT_FALSE(sees("label_title"));
    tap("button_two_yes");
    tap("button_two_no");
    EXPECT_EQ(done, "saved never ");
    EXPECT_FALSE(sees("UICommonTipTwoBtn"));
}

TEST_F(PromptTest, APlainNoticeDoesNotStrandWhoWaitsForTheButton) {
    bool wentOn = false;
    UIManager::ShowTipsOneBtn("First", [&] { wentOn = true; });
    // The second notice has no handler. It must not push out the first, or whoever waits for that
    // button would never go on.
    UIManager::ShowTipsOneBtn("Second");
    frames();
    EXPECT_EQ(text("label_dropitem_tiptext"), "First");
    tap("button_error_yes");
    EXPECT_TRUE(wentOn);
}

TEST_F(PromptTest, TextsAndTitlesArriveWhole) {
    // Commas and bars would split the texts if they were ever joined into one string on their way
    // to a window.
    const std::string title = "Sails, ropes | 3", words = "One, two | 4,5";
    // The number replaces [addScore], so the toast begins with +15.
    UIManager::ShowTips("+[addScore], " + words, 15);
    UIManager::ShowTipsOneBtnWithTitle(title, words);
    UIManager::ShowRulesWithTitle(title, words);
    // The message comes first here and the title second, the other way round from the one-button
    // call, so the arguments are swapped.
    UIManager::ShowTipsTwoBtnWithTitle(words, title, nullptr, nullptr);
    frames();
    EXPECT_EQ(text("UICommonTip/label_dropitem_tiptext"), "+15, " + words);
    for (const auto& [titleLabel, label] :
        {std::pair{"UICommonResultWithTitle/label_result", "UICommonResultWithTitle/label_content"},
            {"UICommonRules/label_repair", "UICommonRules/text_explanation_1"},
            {"UICommonTipTwoBtn/label_title", "UICommonTipTwoBtn/label_content"}}) {
        EXPECT_EQ(text(titleLabel), title);
        EXPECT_EQ(text(label), words);
    }
    seconds(2.1);
    EXPECT_FALSE(UIManager::GetUIInst(_UI_TIP));
}

TEST_F(PromptTest, AToastCoversNoOtherTextThatCanBeRead) {
    // Closes its toast again, so each measurement starts with a new one and is not influenced by
    // the last.
    const auto placeOfToast = [] {
        UIManager::ShowTips("Aye");
        frames();
        const float place = widget("UICommonTip/image_bg")->worldPosition().y;
        UIManager::CloseUI(UIManager::GetUIInst(_UI_TIP));
        return place;
    };
    const float usual = placeOfToast();
    put<Text>("A title")->setPosition({620, usual});
    EXPECT_GT(std::abs(placeOfToast() - usual), 40);
    // The filled page covers the title, which can no longer be read, so the toast may return to
    // its usual place.
    const auto page = put<Panel>();
    page->setSize(DESIGN_SIZE);
    page->setFill(theme::SHADE);
    EXPECT_EQ(placeOfToast(), usual);
}

TEST_F(PromptTest, TheChangeLogIsShownOnceAndLeadsOn) {
    DataUtils::SetBoolForKey("CHANG_LOG", true, Scope::device);
    AccountData::getInstance().changeLogLines = {"* Ships", "* " + std::string(200, 'x')};
    openWindow(_UI_CHANG_LOG);
    EXPECT_EQ(text("listView_1/1"), "* Ships");
    EXPECT_GT(widget("listView_1/2")->size().height, widget("listView_1/1")->size().height);
    // The default asked for is true, so false can only come from a stored value: opening the
    // window has already marked the log as shown.
    EXPECT_FALSE(DataUtils::GetBoolForKey("CHANG_LOG", true, Scope::device));
    tap("button_ok");
    EXPECT_TRUE(askedFor(_UI_MANAGEROLE));
}

TEST_F(PromptTest, TheLoadingWindowStandsWhileARequestWaitsAndShowsOnlyAfterAMoment) {
    seconds(0.2);
    // The answer is held back before the request goes out. The window stands at once, but its
    // indicator must wait a moment longer.
    holdsBack<wire::GetBankLogResult>();
    request::getBankLog(true, put().get());
    frames(3);
    EXPECT_TRUE(sees("UICommonLoading"));
    EXPECT_FALSE(sees("UILoadingIndicator"));
    seconds(0.1);
    EXPECT_TRUE(sees("UILoadingIndicator"));
    shot("loading");
    release();
    seconds(1);
    EXPECT_FALSE(sees("UICommonLoading"));
}

TEST_F(PromptTest, WaitsOfTheGameAreCountedAndTheCornersEndThem) {
    UIManager::OpenIGLoading();
    // Two opened and one closed leave one wait, and CloseLoading must not end a wait of the game.
    UIManager::OpenIGLoading();
    UIManager::CloseIGLoading();
    UIManager::CloseLoading();
    // The tap in the middle breaks the sequence, so this round leaves the window standing. The
    // next one repeats a corner, which is allowed, and ends the wait with the count at 0.
    for (const Point corner : {Point{9, 700}, {1270, 700}, {640, 360}, {1270, 9}, {9, 9}}) tapAt(corner);
    EXPECT_TRUE(sees("UICommonLoading"));
    for (const Point corner : {Point{9, 700}, {1270, 700}, {1270, 700}, {1270, 9}, {9, 9}}) tapAt(corner);
    EXPECT_FALSE(sees("UICommonLoading"));
    EXPECT_EQ(UIManager::getIGLoadingCnt(), 0);
}

TEST_F(PromptTest, TheCornersEndAWaitForTheServerForGood) {
    holdsBack<wire::GetBankLogResult>();
    request::getBankLog(true, put().get());
    seconds(0.5);
    ASSERT_TRUE(sees("UICommonLoading"));
    for (const Point corner : {Point{9, 700}, {1270, 700}, {1270, 9}, {9, 9}}) tapAt(corner);
    // The answer is still held back during this second, and the window must not return for it.
    seconds(1);
    EXPECT_FALSE(sees("UICommonLoading"));
}

TEST_F(PromptTest, TheLostLinkCanBeAnsweredAlsoDuringAWait) {
    UIManager::OpenIGLoading();
    openWindow(_UI_RECONNECT);
    EXPECT_EQ(text("label_content"), "TIP_CONNECT_FAIL");
    EXPECT_EQ(pushed(EVT_NET_ERROR), 1);
    // The button has to be reachable although the loading window is open too, and it leads to the
    // login.
    tap("button_two_yes");
    frames();
    EXPECT_EQ(currentPlace(), SCENE_TAG::login);
}

TEST_F(PromptTest, ADialogAnnouncesItselfLikeAView) {
    UIInform::openConfirmYes(scene(), "First");
    UIInform::openConfirmYes(scene(), "Second");
    // Both dialogs hide the tracker, but replacing the first must not bring it back. That happens
    // once, when the last is closed.
    EXPECT_EQ(pushed(EVT_TASK_TRACKER_HIDE), 2);
    EXPECT_EQ(pushed(EVT_TASK_TRACKER_SHOW_CHOSEN), 0);
    tap("button_error_yes");
    EXPECT_EQ(pushed(EVT_TASK_TRACKER_SHOW_CHOSEN), 1);
}
