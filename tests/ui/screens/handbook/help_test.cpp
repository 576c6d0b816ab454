/*
 * Covers two windows that inform the player: the teaching center, whose lessons are grouped,
 * locked by level and searched, and the update log with its news and help. The lesson tests
 * replace the table with three rows of their own, while the log test prepares stored settings and
 * a server reply. Both must do so before the window opens.
 */
#include "core/doors/handbook.h"
#include "data/data_utils.h"
#include "data/static/records/guides.h"
#include "engine/ui/scroll.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/screens/handbook/teaching/lessons.h"
#include "wire/service.h"

namespace {

class Teaching : public ScreenTest {
protected:
    Teaching() {
        clearRows<SDTeachingCenter>();
        putRow(1, SDTeachingCenter{.teaching_id = 1,
                      .type = 2,
                      .type_title = "Sea",
                      .teaching_title = "Wind",
                      .teaching_desc = "Wind and sails",
                      .unlocked_lv = 5});
        putRow(2, SDTeachingCenter{.teaching_id = 2,
                      .type = 1,
                      .type_title = "Trade",
                      .teaching_title = "Prices",
                      .teaching_desc = "Of sails"});
        putRow(3, SDTeachingCenter{.teaching_id = 3,
                      .type = 2,
                      .type_title = "Other",
                      .teaching_title = "Storms",
                      .teaching_desc = "Reef",
                      .unlocked_lv = 6});
    }
};

TEST_F(Teaching, LessonsAreGroupedAndLockedBelowTheirLevel) {
    // Exactly the experience of level 5, so the lesson for level 5 is open and the one for level 6
    // is locked.
    owns({.exp = DataUtils::GetLevelExp(5)});
    openWindow(_UI_TEACHING_CENTER_SEARCH);
    // Groups follow the order of the rows and not the number of the type: type 2 stands first
    // because lesson 1 does. The title is also taken from lesson 1, not the "Other" of lesson 3.
    EXPECT_EQ(text("listview_two_butter/0"), "Sea");
    EXPECT_TRUE(!sees("ListView_content/0/Panel_lock") && sees("ListView_content/1/Panel_lock"));
    tap("listview_two_butter/1");
    tap("ListView_content/0/button_detail");
    EXPECT_TRUE(sees("UITeachingDetail"));
}

TEST_F(Teaching, TheSearchLooksInTitlesAndSummaries) {
    const std::pair<const char*, std::vector<int>> cases[] = {
        {"Wind", {1}}, {" sails ", {1, 2}}, {"wind", {}}, {"  ", {1, 2, 3}}};
    for (const auto& [words, found] : cases) EXPECT_EQ(teaching::GetSearchVector(words), found) << words;

    openWindow(_UI_TEACHING_CENTER_SEARCH);
    // With an empty box the window says that there is no content, although GetSearchVector() finds
    // all lessons for blanks.
    tap("button_search");
    EXPECT_TRUE(sees("Text_no_content"));
    tap("button_close");
    type("editbox_search", "sails");
    tap("button_search");
    EXPECT_EQ(widget<List>("ListView_1")->count(), 2);
}

using UpdateLog = ScreenTest;

TEST_F(UpdateLog, ItShowsTheNewsAsWrittenAndThenTheHelp) {
    DataUtils::SetBoolForKey("CHANG_LOG", true, Scope::device);
    DataUtils::SetStringForKey("notice", "<html><u>Storm</u></html>", Scope::device);
    // The reply carries JSON as a string inside JSON, hence the escaped quotes. The second change
    // is 300 letters without a space, so it has to be broken within a word.
    answers<wire::GetChangeLogResult>(
        R"({"changelog_str": "{\"changes\": [\"one\", \")" + std::string(300, 'w') + R"(\"]}"})");
    openWindow(_UI_UPDATE_LOG);
    // The default is true, so false proves that the window wrote the key rather than merely
    // finding it absent.
    EXPECT_FALSE(DataUtils::GetBoolForKey("CHANG_LOG", true, Scope::device));
    EXPECT_EQ(text("listview_notice/0/textContent"), "<html><u>Storm</u></html>");
    EXPECT_EQ(text("listview_notice/2"), "* one");
    // More than twice the height of a single line shows that the long change was wrapped and its
    // row grew with it.
    EXPECT_GT(widget("listview_notice/3")->size().height, 2 * widget("listview_notice/2")->size().height);
    EXPECT_FALSE(sees("button_message_gm"));

    // The help is opened twice, so a list that was filled again on the second visit would have too
    // many rows.
    for (const char* tab : {"button_help", "button_notice", "button_help"}) tap(tab);
    EXPECT_EQ(widget<List>("listview_help")->count(), std::ranges::distance(SDHelpHint::GetIntTable()));
    EXPECT_TRUE(sees("button_message_gm") && !sees("listview_notice"));
}

}  // namespace
