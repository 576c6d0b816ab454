/*
 * Checks the base of all screens: views and their masks, lists, replies, questions, toasts and the
 * loading indicator. Listener and Counter note what reaches them, so the tests can compare who
 * heard a touch, an event or a server reply, and how often. The fixture writes small views of its
 * own and opens them like the game's. Replies go to the screen that asked, and time passes only
 * through settle, frames and seconds, so a test can remove a screen before its answer arrives.
 */
#include "ui/framework/screen.h"

#include "core/doors/login.h"
#include "core/doors/sea.h"
#include "core/doors/session.h"
#include "core/doors/store.h"
#include "core/shared_context.h"
#include "data/models/hero_events.h"
#include "data/static/records/start.h"
#include "data/static/records/windows.h"
#include "engine/files/files.h"
#include "host/desktop/finder.h"
#include "net/reply.h"
#include "net/requests/bank.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/dialogs/item_chooser.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/framework/levels.h"
#include "ui/framework/lists.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/views.h"
#include "wire/bank.h"

namespace {

// Notes what it hears of its buttons and of the bank's log.
class Listener : public UIBasicLayer {
public:
    using UIBasicLayer::reconnectGameOrExit;

    // Names are joined in the order of the touches, so one comparison covers both order and
    // number.
    std::string touches;
    int answers = 0, anybodys = 0, refusedWith = 0;

    void menuCall_func(Widget& touched) override { touches += touched.name() + " "; }

    void checkboxCall_func(CheckBox& box) override { touches += box.name() + " "; }

    Listener() { use(replies); }

private:
    static const ReplyTable<Listener> replies;

    void answered(const wire::GetBankLogResult&, const wire::GetBankLog&) { ++answers; }

    void heard() { ++anybodys; }

    void refused(int code) { refusedWith = code; }
};

// The same reply has two rows for the asker, and both run: one answer counts as two in answers. On
// a refusal the first row passes on the code and the second shows its text. The onAny row also
// hears replies to other screens.
const ReplyTable<Listener> Listener::replies = {
    on<wire::GetBankLogResult>(&Listener::answered, &Listener::refused),
    on<wire::GetBankLogResult>(&Listener::answered, "TEXT"),
    onAny<wire::GetBankLogResult>(&Listener::heard),
};

// Counts what it hears. A reply ends the part that it is given.
struct Counter : ScreenPart {
    int presses = 0, answers = 0, changes = 0;
    // Points to the optional that holds another part, so that an answer can destroy that part
    // while the screen is still going through its parts.
    std::optional<Counter>* toEnd = nullptr;

    explicit Counter(UIBasicLayer& screen) : ScreenPart(screen) {
        static const ButtonTable<Counter> buttons = {{"button_page", [](Counter& part) { ++part.presses; }}};
        static const ReplyTable<Counter> replies = {on<wire::GetBankLogResult>(&Counter::answered, "TEXT")};
        static const EventTable<Counter> events = {
            {EVT_MONEY_CHANGED, [](Counter& part) { ++part.changes; }}};
        // The replies are given twice on purpose of the count: an answer must still be heard only
        // once.
        use(buttons, replies, events, replies);
    }

    void answered() {
        ++answers;
        if (toEnd) toEnd->reset();
    }
};

class BasicLayerTest : public ScreenTest {
protected:
    BasicLayerTest() {
        // Makes the views written below findable by openView, so it has to come before any view is
        // opened.
        files().addSearchPath(files().writableFolder());
        writeFile("uiscenes/page.csb", R"({"widgets": [["panel_1", "button_page", "checkbox_1",
            ["listview_rows 200x200", ["panel_row", "label_name text=none"]],
            ["image_pulldown 20x200", "button_pulldown 20x40"]]]})");
        writeFile("uiscenes/box.csb", R"({"widgets": [["panel_dialog01 300x200", "button_box"]]})");
        writeFile("uiscenes/veil.csb", R"({"widgets": ["panel_1 fill=shade"]})");
        writeFile("uiscenes/hand.csb", R"({"widgets": ["panel_hand notouch"]})");
        putRow(1, SDCSBPath{.available = 1, .path = "uiscenes/box.csb", .action = 1});
    }
};

}  // namespace

TEST_F(BasicLayerTest, PartsHearWhatTheirScreenHearsUntilEitherEnds) {
    // Keeps the screen alive after remove(), since the parts refer to it to the end of the test.
    const RefPtr<UIBasicLayer> screen = &open<UIBasicLayer>();
    screen->openView("page.csb");
    Counter first(*screen);
    std::optional<Counter> second(std::in_place, *screen);
    Counter third(*screen);
    tap("button_page");
    NREventManager::PushEvent(EVT_MONEY_CHANGED);
    // A button goes to the first part that has it, while an event goes to every part.
    EXPECT_EQ(std::tuple(first.presses, second->presses, second->changes), std::tuple(1, 0, 1));

    first.toEnd = &second;
    Reply reply{.type = wire::type<wire::GetBankLogResult>.descriptor};
    // Without an asker the reply must reach no part; only the second delivery counts.
    screen->onServerEvent(reply);
    reply.asker = screen;
    screen->onServerEvent(reply);
    screen->remove();
    NREventManager::PushEvent(EVT_MONEY_CHANGED);
    // The first part's answer ended the second, yet the third still heard the same reply. The
    // event pushed after remove() reached nobody, so its changes stay at 1.
    EXPECT_FALSE(second);
    EXPECT_EQ(std::tuple(first.answers, third.answers, third.changes), std::tuple(1, 1, 1));
}

TEST_F(BasicLayerTest, AMaskStaysWithItsViewWhateverElseCloses) {
    auto& screen = open<Listener>();
    Widget* page = screen.openView("page.csb");
    EXPECT_FALSE(screen.openView("missing.csb"));
    screen.openView("box.csb");
    screen.openView("hand.csb");
    // Opening a view that is already open returns the same one instead of building another.
    EXPECT_EQ(screen.openView("page.csb"), page);
    screen.closeView("hand.csb");
    seconds(0.3);
    // The box's mask has to swallow this touch even though the view opened last has closed. The
    // button is covered, so the touch goes to its position.
    tapAt(centreOf(*widget("button_page")));
    tap("button_box");

    screen.closeView("box.csb", 0.4);
    // With a delay the view is given up at once, although its widgets stay visible until the time
    // has passed.
    EXPECT_FALSE(screen.getViewRoot("box.csb"));
    EXPECT_TRUE(sees("button_box"));
    seconds(0.5);
    tap("button_page");
    tap("checkbox_1");
    EXPECT_EQ(screen.touches, "button_box button_page checkbox_1 ");
}

TEST_F(BasicLayerTest, AtSeaViewsAndTheirLaterRowsBelongToTheUpperCamera) {
    auto& screen = open<Listener>();
    screen.add(ui::hudCamera());
    auto* list = ui::find<List>(screen.openView("page.csb"), "listview_rows");
    EXPECT_EQ(ui::appendRow(list, make<Panel>())->mask(), HUD_CAMERA);

    // Here the view is opened before its screen enters the scene, so the mask can only be set on
    // entering.
    const auto madeAhead = make<Listener>();
    Widget* page = madeAhead->openView("page.csb");
    scene().add(madeAhead);
    EXPECT_EQ(page->mask(), HUD_CAMERA);
}

TEST_F(BasicLayerTest, AListIsRefilledFromItsUntouchedTemplateAndItsBarFollows) {
    Widget* page = open<Listener>().openView("page.csb");
    const auto fill = [&](const std::vector<int>& ids) {
        // An id of 0 leaves the row as the template made it, which shows whether earlier numbers
        // got into the template.
        ui::fillList(page, "listview_rows", ids, [](Widget* row, int id) {
            if (id) ui::setNumber(row, "label_name", id);
        });
        ui::addListViewBar(page, "listview_rows");
    };
    fill({1, 2, 3, 4, 5, 6});
    const float top = widget("button_pulldown")->position().y;
    widget<List>("listview_rows")->jumpTo(Edge::bottom);
    frames();
    // The knob's way is the bar's 200 less its own 40 and a further 34 that stay free: 126.
    EXPECT_FLOAT_EQ(top - widget("button_pulldown")->position().y, 200 - 40 - 34);
    // Emptying the list must not lose the template, because the next call still needs it for its
    // single row. One row fits the list, so the bar is hidden.
    fill({});
    fill({0});
    EXPECT_EQ(text("listview_rows/0/label_name"), "none");
    EXPECT_FALSE(sees("image_pulldown"));
}

TEST_F(BasicLayerTest, OnlyTheAskerHearsTheAnswerAndOnlyWhileItIsThere) {
    const RefPtr asker = &open<Listener>();
    auto& other = open<Listener>();
    request::getBankLog(true, asker.get());
    settle();
    request::getBankLog(true, asker.get());
    // The second request is on its way when its asker goes. The asker's count of 2 thus comes from
    // the first answer alone, through its two rows, while the other screen hears both replies.
    asker->remove();
    settle();
    EXPECT_EQ(asker->answers, 2);
    EXPECT_EQ(other.answers, 0);
    EXPECT_EQ(other.anybodys, 2);
}

TEST_F(BasicLayerTest, ARefusalShowsItsTextATimeOutDoesNot) {
    auto& asker = open<Listener>();
    for (const int code : {3, -1}) {
        refuses<wire::GetBankLogResult>(code);
        request::getBankLog(true, &asker);
        settle();
        EXPECT_EQ(asker.refusedWith, code);
        EXPECT_EQ(text("label_dropitem_tiptext"), "TEXT");
        tap("button_error_yes");
    }

    constexpr int TOO_LITTLE_SILVER = 100, SILVER_PROMPT = 101, NEW_ROW = 999;
    // Links code 100 of this message type to prompt 101. The common prompt then takes the place of
    // the screen's own text.
    putRow(NEW_ROW, SDServerErrorCode{.ID = NEW_ROW,
                        .ErrorID = SILVER_PROMPT,
                        .msgType = wire::type<wire::GetBankLogResult>.id,
                        .ServerErrorCode = TOO_LITTLE_SILVER});
    refuses<wire::GetBankLogResult>(TOO_LITTLE_SILVER);
    request::getBankLog(true, &asker);
    settle();
    EXPECT_FALSE(sees("label_dropitem_tiptext")) << "the common prompt leads to the store";

    // With no reply at all, the refusal handler still gets TIMED_OUT, but no text may appear.
    isSilent = true;
    request::getBankLog(true, &asker);
    settle();
    EXPECT_EQ(asker.refusedWith, TIMED_OUT);
    EXPECT_FALSE(sees("label_dropitem_tiptext"));
    EXPECT_EQ(asker.answers, 0);
}

TEST_F(BasicLayerTest, OnlyTheLatestQuestionIsAnswered) {
    auto& screen = open<Listener>();
    std::string done;
    UIInform::openConfirmYesOrNO(screen, {"Old", "Sell all?"}, [&] { done += "sold "; });
    // The name itself looks like a placeholder, so it must be put in once and not be filled again.
    // The question before it is dropped with its handler: "sold" never appears.
    UIInform::openConfirmYesOrNO(screen, {"New", "Greet [player]?", "[player]"}, [&] { done += "greeted "; });
    EXPECT_EQ(text("label_dropitem_tiptext"), "Greet [player]?");
    shot("question");
    tap("button_confirm_yes");
    EXPECT_FALSE(sees("button_confirm_yes"));

    UIInform::openGoldNotEnoughYesOrNo(
        screen, 5, [&] { done += "store "; }, [&] { done += "no "; });
    tap("button_confirm_no");
    EXPECT_EQ(done, "greeted no ");
    // The buttons of a question are answered by its handlers and do not reach the screen's
    // menuCall_func.
    EXPECT_EQ(screen.touches, "");

    const auto& store = watch(doors::store);
    UIInform::openSilverNotEnoughYesOrNo();
    tap("button_two_yes");
    EXPECT_EQ(store.size(), 1u);
}

TEST_F(BasicLayerTest, AToastLetsTouchesThroughAndGoesButTheIndicatorBlocks) {
    auto& screen = open<Listener>();
    screen.openView("page.csb");
    // A score of 0 counts as given and is shown, whereas a value that was not given leaves its
    // placeholder in the text.
    UIInform::openViewAutoClose(screen, "[player] +[addScore] [numtime]", {.addScore = 0, .player = "Ann"});
    EXPECT_EQ(text("label_dropitem_tiptext"), "Ann +0 [numtime]");
    tap("button_page");
    seconds(2);
    EXPECT_FALSE(sees("label_dropitem_tiptext"));

    UILoadingIndicator::showSelf(screen);
    // Showing the indicator twice still leaves one, so a single removeSelf is enough to free the
    // button.
    UILoadingIndicator::showSelf(screen, UILoadingIndicator::Kind::full);
    tapAt(centreOf(*widget("button_page")));
    UILoadingIndicator::removeSelf(screen);
    tap("button_page");
    EXPECT_EQ(screen.touches, "button_page button_page ");

    UILoadingIndicator::showSelf(screen, UILoadingIndicator::Kind::full);
    const Point hidden = centreOf(*widget("button_page"));
    tapAt(hidden);
    UILoadingIndicator::removeSelf(screen);
    // These touches come with no frame drawn since the indicator went. The player cannot have seen
    // the button yet, so it must not react.
    touch(TouchPhase::began, hidden);
    touch(TouchPhase::ended, hidden);
    EXPECT_EQ(screen.touches, "button_page button_page ") << "nobody can have seen it";
}

TEST_F(BasicLayerTest, APlayersNameIsNoMarkUpAndAQuestionCanBeTakenBack) {
    auto& screen = open<Listener>();
    // The name has to appear letter for letter in plain questions and in marked-up ones, its tags
    // and its entity included.
    const std::string name = "<html><u>A&amp;B</u></html>";
    for (const char* question : {"Block [player]?", "<html>Block <u>[player]</u>?</html>"}) {
        UIInform::openConfirmYesOrNO(screen, {"TITLE", question, name}, [] { ADD_FAILURE(); });
        EXPECT_EQ(text("label_dropitem_tiptext"), "Block " + name + "?");
    }
    // Takes the question back without an answer; its handler would fail the test.
    UIInform::closeTwoButtonInform(screen);
    EXPECT_FALSE(sees("button_confirm_yes"));
}

TEST_F(BasicLayerTest, RewardsPickersAndReceiptsCoverTheScreensBars) {
    const std::function<void(UIBasicLayer&)> openings[] = {
        [](UIBasicLayer& screen) { ui::openResultList(screen, "a reward", {}); },
        [](UIBasicLayer& screen) { ui::openResultText(screen, "a receipt", ""); },
        [](UIBasicLayer& screen) { ui::openItemChooser(screen, {.title = "a picker"}); },
        [](UIBasicLayer& screen) { screen.openView("veil.csb"); },
    };
    for (const auto& openOver : openings) {
        auto& screen = open<Listener>();
        const auto bar = make<Button>();
        bar->setSize({100, 100});
        screen.add(bar, Level::bar);
        // First makes sure that the bar can be reached, so that an obstacle found later must come
        // from what was opened.
        EXPECT_EQ(finder::aimAt(*bar).obstacle, "");
        openOver(screen);
        seconds(1);
        EXPECT_NE(finder::aimAt(*bar).obstacle, "");
        // Removes the screen with all that covers it, or the next turn's bar might start out
        // covered.
        screen.remove();
    }
}

TEST_F(BasicLayerTest, ReconnectingDropsTheSessionAndLeadsToTheLogin) {
    const auto button = make<Button>();
    // The function goes by the button's name, so a button that is on no view will do.
    button->setName("button_game_reconn");
    open<Listener>().reconnectGameOrExit(*button);
    frames(3);
    EXPECT_EQ(pushed(EVT_RECONNECT), 1);
    EXPECT_FALSE(netContext().session);
    EXPECT_TRUE(askedFor(_UI_SPLASH));
    EXPECT_FALSE(app().isQuitting());
}
