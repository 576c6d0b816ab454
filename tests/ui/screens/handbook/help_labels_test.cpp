/*
 * Checks the help labels that are laid over a screen. Rows of a table say which scene file a label
 * belongs to and where it stands; one function builds the labels for a path, another turns them
 * off and on with the switch. The state is stored for the player by the type in the rows, so
 * screens with the same type share it.
 */
#include "core/doors/handbook.h"
#include "data/data_utils.h"
#include "data/static/records/guides.h"
#include "engine/scenefile/scenefile.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/framework/widgets.h"

namespace {

class HelpLabels : public ScreenTest {
protected:
    static constexpr const char* CITY = "uiscenes/navrelUI_city.csb";

    // Keeps the built tree alive, since build() hands out a bare pointer into it. A second build
    // replaces this view, so a root from an earlier build must not be used after it.
    RefPtr<View> view;

    Widget* build(const std::string& file, const std::string& path) {
        view = SceneFile::load(file);
        doors::initHelpTextContainerStatus(*view->main(), path);
        return view->main();
    }

    // The 7 is the type given in the rows below. The stored value is 2 while the labels are shown
    // and 1 while they are hidden; 0 means that nothing has been stored.
    static int stored() { return DataUtils::GetIntForKey("is_show_help_text_7", 0, Scope::player); }
};

TEST_F(HelpLabels, TheyStandWhereTheirRowsSayAndTheSwitchIsRemembered) {
    clearRows<SDHelpText>();
    // Positions are in hundredths and are cut towards zero: 64050 becomes 640, and -150 becomes
    // -1, not -2.
    putRow(1, SDHelpText{.id = 1, .csb_path = "a", .type = 7, .position_x = 64050, .position_y = -150});
    putRow(2, SDHelpText{.id = 2, .point = "button_mail", .csb_path = "a", .movable = 1, .alignment = 2});
    // The scene has no widget of this name, so the row is passed over without a label. Row 4 is
    // left out because it belongs to another path.
    putRow(3, SDHelpText{.id = 3, .point = "button_none", .csb_path = "a", .movable = 1});
    putRow(4, SDHelpText{.id = 4, .csb_path = "b", .type = 7, .alignment = 3});

    Widget* root = build(CITY, "a");
    EXPECT_EQ(ui::find(root, "label_help_1")->position(), (Point{640, -1}));
    EXPECT_EQ(ui::find(root, "button_mail/label_help_2")->anchor().x, 1);
    EXPECT_FALSE(ui::find(root, "label_help_3") || ui::find(root, "label_help_4"));
    EXPECT_EQ(ui::textOf(root, "label_change_0"), "IDS_UI_TIPIDS_COMMON_ON");
    EXPECT_EQ(stored(), 2);

    doors::ChangeHelpTextContainerStatus(*root, "a");
    EXPECT_FALSE(ui::find(root, "label_help_1")->visible() || ui::find(root, "button_switch")->bright());
    EXPECT_EQ(stored(), 1);
    // Screen b is built after the switch on screen a was turned off, and starts hidden because
    // both have type 7.
    EXPECT_FALSE(ui::find(build(CITY, "b"), "label_help_4")->visible()) << "the same group";
}

TEST_F(HelpLabels, AScreenWithoutRowsKeepsItsSwitchAsItIs) {
    Widget* root = build(CITY, "another.csb");
    const std::string caption = ui::textOf(root, "label_change_0");
    doors::ChangeHelpTextContainerStatus(*root, "another.csb");
    EXPECT_EQ(ui::textOf(root, "label_change_0"), caption);
    EXPECT_FALSE(caption.starts_with("IDS_UI_TIP"));
}

TEST_F(HelpLabels, EveryShippedRowFindsItsWidget) {
    // Runs on the table as shipped, without clearRows(). A row fails if its scene file lacks the
    // widget to which its label should be attached.
    for (const SDHelpText& row : SDHelpText::GetIntTable())
        EXPECT_TRUE(ui::find(build(row.csb_path, row.csb_path), "label_help_" + std::to_string(row.id)))
            << row.point;
}

}  // namespace
