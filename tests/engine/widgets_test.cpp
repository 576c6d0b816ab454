/*
 * Drives widgets the way a player does, with taps, drags, keys and the wheel, and checks their
 * state and the events they send. Most tests put a widget into the scene, feed input, let frames
 * pass where the effect needs them and then read the widget back. The web view tests swap the
 * network for a map of pages, so that both what was asked for and what came of it can be checked.
 * Copies, sizes, bars and lists are tested mostly by direct calls.
 */
#include <cmath>

#include "engine/device/webview.h"
#include "engine/graphics/sprite.h"
#include "engine/http/http.h"
#include "engine/input/input.h"
#include "engine/text/richtext.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "support/engine_test.h"

namespace {

class WidgetTest : public EngineTest {
protected:
    template <class T, class... Arguments>
    static RefPtr<T> putAt(Point place, Arguments... arguments) {
        const RefPtr<T> widget = put<T>(arguments...);
        widget->setPosition(place);
        return widget;
    }

    // A picture file of that size.
    static std::string picture(int width, int height) {
        // The contents are a PPM picture despite the ending: a header, then three bytes a pixel,
        // so 30 by 20 needs 1800. The size is also the name, so equal sizes share a file.
        const std::string size = std::to_string(width) + " " + std::to_string(height);
        return writeFile(size + ".png", "P6 " + size + " 255\n" + std::string(width * height * 3, 'x'));
    }

    std::vector<EditEvent> edits;

    RefPtr<EditBox> editBox() {
        const RefPtr<EditBox> box = putAt<EditBox>({300, 300}, Size{200, 40});
        box->onEdit([this](TextEntry&, EditEvent event) { edits.push_back(event); });
        return box;
    }
};

TEST_F(WidgetTest, ACloneHasTheStateAndHandlersOfItsTemplateAndALifeOfItsOwn) {
    int taps = 0, slides = 0;
    const RefPtr<Panel> row = put<Panel>();
    row->setTouchable(true);
    row->setVisible(false);
    row->setTag(7);
    row->setUserObject(make<Object>());
    row->onTouch([&](Widget&, TouchPhase) { ++taps; });
    const RefPtr<Slider> slider = make<Slider>();
    slider->onChange([&](Slider& moved) { slides = moved.percent(); });
    // The last argument is the tag by which child() finds the copies below.
    row->add(slider, 0, 1);
    row->add(make<Text>("Cod"), 0, 2);
    row->add(make<Sprite>("flag.png"), 0, 3);
    row->add(make<Node>(), 0, 4);
    // A plain node is copied with its children as well, though it is no widget.
    row->child(4)->add(make<ColourLayer>(Colour{}), 0, 5);

    // Copying a copy shows that handlers and children are passed on. The user object is not, and
    // the copy has no parent.
    const RefPtr<Widget> copy = row->clone()->clone();
    EXPECT_TRUE(as<Panel>(copy) && copy->touchable() && !copy->visible() && copy->tag() == 7);
    EXPECT_FALSE(copy->parent() || copy->userObject());
    EXPECT_TRUE(copy->child<Sprite>(3) && copy->child(4) && copy->child(4)->child<ColourLayer>(5));
    copy->touch(TouchPhase::ended);
    // The handler gets the slider that moved, so the 40 comes from the copy while the original
    // stays at 0.
    copy->child<Slider>(1)->drag(40);
    copy->child<Text>(2)->setString("Herring");
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(slides, 40);
    EXPECT_EQ(slider->percent(), 0);
    EXPECT_EQ(row->child<Text>(2)->string(), "Cod");

    copy->onTouch([&](Widget&, TouchPhase) { taps += 10; });
    copy->touch(TouchPhase::ended);
    row->touch(TouchPhase::ended);
    // The new handler replaces that of the copy alone: 1 from before, 10 from the copy and 1 from
    // the original.
    EXPECT_EQ(taps, 12);
}

TEST_F(WidgetTest, AHandlerMayRemoveItsWidgetAndReplaceItself) {
    // Held weakly, so that removing the button in its own handler gives up the scene's hold on it.
    const WeakPtr<Button> button = putAt<Button>({300, 300});
    std::string seen;
    // 100 characters are too many to be kept inside the string object itself. If replacing the
    // handler destroyed this one while it runs, held would be read from freed memory.
    button->onTouch([&seen, held = std::string(100, 'x')](Widget& self, TouchPhase phase) {
        if (phase != TouchPhase::ended) return;
        self.remove();
        self.onTouch(nullptr);
        self.setName(held);
        seen = self.name();
    });
    tapAt({300, 300});
    // The button may outlive the tap, but has to be gone after a frame.
    frames();
    EXPECT_EQ(seen.size(), 100u);
    EXPECT_FALSE(button);
}

TEST_F(WidgetTest, FitDecidesWhetherAPictureChangesTheSize) {
    const RefPtr<Image> image = make<Image>(picture(30, 20));
    image->setSize({5, 5});
    // While it fits its picture, an image ignores a size it is given.
    EXPECT_EQ(image->size(), (Size{30, 20}));
    image->setPicture("missing.png");
    image->setPicture("");
    EXPECT_EQ(image->picture(), "missing.png");
    // A missing picture leaves its name behind, but the size stays that of the last one found.
    EXPECT_EQ(image->size(), (Size{30, 20}));

    image->setFit(false);
    image->setSize({5, 5});
    image->setPicture(picture(8, 9));
    EXPECT_EQ(image->size(), (Size{5, 5}));
    image->setFit(true);
    // Fitting again takes the size of the present picture at once, without a new one being set.
    EXPECT_EQ(image->size(), (Size{8, 9}));
    EXPECT_GT(make<Button>("missing.png")->size().width, 0) << "it could never be tapped";
}

TEST_F(WidgetTest, ATextFollowsItsStringUntilItIsGivenABox) {
    const RefPtr<Text> text = make<Text>("Lisbon", "", 20);
    const float narrow = text->size().width;
    text->setString("Lisbon to Goa");
    const float wide = text->size().width;
    EXPECT_GT(wide, narrow);

    text->setWrapWidth(narrow + 5);
    // There is room for "Lisbon" and a little more, so the text takes two lines of 20.
    EXPECT_EQ(text->size(), (Size{narrow + 5, 40}));
    text->setSize({wide / 2, 30});
    text->shrinkToWidth();
    // Once it has a box, shrinking lowers the font size and leaves the box alone.
    EXPECT_EQ(text->size(), (Size{wide / 2, 30}));
    EXPECT_EQ(text->fontSize(), 8);
    text->setFit(true);
    EXPECT_EQ(text->size().height, 8);
}

TEST_F(WidgetTest, EventsComeFromThePlayerOnly) {
    int events = 0;
    const RefPtr<CheckBox> box = putAt<CheckBox>({100, 100});
    const RefPtr<Slider> slider = putAt<Slider>({600, 100});
    box->onChange([&](CheckBox&) { ++events; });
    slider->onChange([&](Slider& self) {
        ++events;
        // Sets the percent from within its own handler. This must not call the handler again, or
        // the count below would be higher.
        self.setPercent(std::min(self.percent(), 60));
    });
    box->setSelected(true);
    slider->setPercent(250);
    editBox()->setText("Magellan");
    // 250 is cut to 100, and none of the three setters above sends an event.
    EXPECT_EQ(slider->percent(), 100);
    EXPECT_EQ(events + edits.size(), 0u);

    tapAt({100, 100});
    // The tap has cleared the box. This touch begins on it but ends elsewhere, so it changes
    // nothing.
    dragFrom({100, 100}, {200, 200});
    EXPECT_FALSE(box->selected());
    tapAt({650, 100});
    EXPECT_EQ(slider->percent(), 60);
    EXPECT_EQ(events, 2);
    // The finger soon leaves the slider, which still follows it down to 0 until it is lifted.
    dragFrom({620, 100}, {0, 400});
    EXPECT_EQ(slider->percent(), 0);
    EXPECT_FALSE(slider->pressed());
}

TEST_F(WidgetTest, ABarCutsItsPercent) {
    // Comparisons with NaN are false, so a plain clamp would let it through. It has to become 0.
    for (const auto& [given, shown] : {std::pair{-3.f, 0.f}, {12.5f, 12.5f}, {900.f, 100.f}, {NAN, 0.f}})
        EXPECT_EQ(make<Bar>("", given)->percent(), shown);
}

TEST_F(WidgetTest, TypingCountsCharactersAndEveryEndGivesEndedThenReturned) {
    using enum EditEvent;
    const RefPtr<EditBox> box = editBox();
    // Counted in characters, not bytes: of the four typed, "a航海" stays, which is seven bytes.
    box->setMaxLength(3);
    tapAt({300, 300});
    feedText("a航海家");
    frames();
    EXPECT_EQ(box->text(), "a航海");
    // Takes away a whole character of three bytes.
    feedKey(Key::backspace);
    feedKey(Key::enter);
    frames();
    EXPECT_EQ(box->text(), "a航");
    // Text that arrives together is one change and the backspace another. Emptying the list starts
    // the second half afresh.
    EXPECT_EQ(std::exchange(edits, {}), (std::vector{began, changed, changed, ended, returned}));

    box->setPosition({-500, -500});
    // Opening by code begins an edit just as a tap does, and a tap elsewhere ends it with the same
    // two events as the enter key.
    box->open();
    tapAt({900, 600});
    EXPECT_EQ(edits, (std::vector{began, ended, returned}));
    EXPECT_FALSE(isTyping());
}

TEST_F(WidgetTest, AnEditBoxThatLeavesTakesNoMoreText) {
    const WeakPtr<EditBox> box = editBox();
    box->open();
    box->remove();
    feedText("late");
    frames(2);
    EXPECT_FALSE(box || isTyping());
    // Leaving the scene while open stops the typing without ended or returned.
    EXPECT_EQ(edits, std::vector{EditEvent::began});
}

struct WebViewTest : WidgetTest {
    const RefPtr<WebView> view = put<WebView>();
    std::map<std::string, std::string> pages;  // by address
    std::vector<std::string> asked;

    WebViewTest() {
        // With the anchor in its corner the view covers 0 to 600 by 0 to 300, so points of the
        // scene are points of the view.
        view->setAnchor({});
        view->setSize({600, 300});
        // An address that is not in pages answers 404. The test object is captured, so the
        // destructor has to take this handler away again.
        http().answerWith([this](const HttpRequest& request) -> HttpResponse {
            asked.push_back(request.address);
            const auto page = pages.find(request.address);
            return {.code = page == pages.end() ? 404 : 200, .body = page == pages.end() ? "" : page->second};
        });
    }

    ~WebViewTest() override { http().answerWith(nullptr); }

    void load(const std::string& address) {
        view->load(address);
        // Gives the answer time to arrive and the page time to be laid out.
        frames(3);
    }

    float pageHeight() const { return view->children().front()->childrenInPlace().front()->size().height; }

    // Compares heights, so a page under test must not be exactly as high as the failure page. It
    // also loads another address, which leaves the failure page on show and adds to asked.
    bool hasFailed() {  // shows the same page as for an address without one
        const float height = pageHeight();
        load("https://sea.example/nowhere");
        return height == pageHeight();
    }
};

TEST_F(WebViewTest, LoadsOnlyWhatIsSecure) {
    pages = {{"https://sea.example/terms", "<p>Ahoy"}, {"http://127.0.0.1:8700/terms", "<p>Ahoy"}};
    for (const char* address : {"https://sea.example/terms", "http://127.0.0.1:8700/terms",
             "http://sea.example/terms", "file:///etc/passwd"})
        load(address);
    // The other two are refused before a request is made. Plain http is accepted for this
    // machine's own address.
    EXPECT_EQ(asked, (std::vector<std::string>{"https://sea.example/terms", "http://127.0.0.1:8700/terms"}));
}

TEST_F(WebViewTest, LinksOpenInItsPlaceButNotIntoThisMachine) {
    const auto linkTo = [](const std::string& target) {
        // The heading is large and wide so that the taps at 100,250 hit it.
        return "<a href='" + target + "'><h1>WWWWWWWW</h1></a>";
    };
    // Seen from /a/terms, ../b?c=1 is /b?c=1.
    pages = {{"https://sea.example/a/terms", linkTo("../b?c=1")},
        {"https://sea.example/b?c=1", linkTo("http://localhost/secret")}, {"http://localhost/secret", "x"}};
    load("https://sea.example/a/terms");
    tapAt({100, 250});
    frames(3);
    EXPECT_EQ(view->address(), "https://sea.example/b?c=1");
    tapAt({100, 250});
    frames(3);
    // The localhost page exists in pages, so a third request would show that the link was
    // followed.
    EXPECT_EQ(asked.size(), 2u);
}

TEST_F(WebViewTest, APageThatCannotBeShownSaysSoAndIsTriedAgain) {
    const std::string address = "https://sea.example/terms";
    const auto nested = [](int levels) {
        std::string page;
        while (levels-- > 0) page += "<div>";
        return page + "Ahoy";
    };
    // 20 levels are shown, while 100 and 100,000 count as failures. The deepest would overflow the
    // stack if each level took a call.
    for (const int levels : {100'000, 100, 20}) {
        pages = {{address, nested(levels)}};
        load(address);
        EXPECT_EQ(hasFailed(), levels > 20);
    }
    pages = {};
    load(address);

    pages = {{address, "<p>Ahoy"}};
    // On the failure page this link asks for the same address again, and by now there is a page
    // for it.
    view->follow("#");
    frames(3);
    EXPECT_FALSE(hasFailed());
}

// Each of these took a minute or more, or crashed.
TEST_F(WebViewTest, NoPageTakesMoreTimeAndRoomThanItShows) {
    const auto times = [](int count, const std::string& part) {
        std::string all;
        while (count-- > 0) all += part;
        return all;
    };
    // With 450 tags still open and 450 paragraphs to follow, this grows to about 200,000 elements.
    std::string emphases;  // open ones begin again in each paragraph
    for (int number = 0; number < 450; ++number) emphases += "<b id=" + std::to_string(number) + ">";

    // Small inputs that multiply: spans of millions of cells, layouts nested 6 and 18 deep, and 9
    // rules of 12 selectors each tried on 400 paragraphs. The last case is too much and has to end
    // as a failure.
    const struct {
        const char* name;
        std::string page;
        bool isShown = true;
    } CASES[] = {
        {"a row without a table", "<html style='display:table-row'>Ahoy"},
        {"rows and columns of nothing", "<table><td rowspan=-1000000><td colspan=2000000000>Ahoy</table>"},
        {"tables in tables", times(6, "<table><td>") + "Ahoy"},
        {"blocks as tables", times(18, "<div style='display:table'>") + "Ahoy"},
        {"costly styles",
            "<style>" + times(9, times(12, "* ") + "{color:red}") + "</style>" + times(400, "<p>")},
        {"paragraphs full of emphasis", "<p>" + emphases + "</p>" + times(450, "<p>Ahoy</p>"), false},
    };

    for (const auto& [name, page, isShown] : CASES) {
        SCOPED_TRACE(name);
        pages = {{"https://sea.example/terms", page}};
        load("https://sea.example/terms");
        EXPECT_NE(hasFailed(), isShown);
    }
}

TEST_F(WebViewTest, ALongPageScrollsByFingerAndWheel) {
    std::string lines;
    // A hundred paragraphs are far higher than the view's 300, so there is something to scroll.
    for (int line = 0; line < 100; ++line) lines += "<p>Ahoy</p><script>x</script>";
    pages = {{"https://sea.example/terms", lines}};
    load("https://sea.example/terms");
    const auto* scroll = as<ScrollView>(view->children().front());
    const float top = scroll->offset().y;
    // The finger moves up, which pulls later lines into view and raises the offset.
    dragFrom({300, 100}, {300, 200});
    const float dragged = scroll->offset().y;
    EXPECT_GT(dragged, top);
    // Lets the swing of the drag die down, otherwise it would be added to the step of the wheel.
    seconds(3);
    const float rested = scroll->offset().y;
    feedWheel({300, 100}, -1);
    frames();
    EXPECT_EQ(scroll->offset().y, rested + 60);
    // One step is 60, so 100 steps back ask for 6000 and stop at the top.
    feedWheel({300, 100}, 100);
    seconds(1);
    EXPECT_EQ(scroll->offset().y, top);
}

TEST_F(WidgetTest, ABarFillsFromWhereItStands) {
    const RefPtr<Bar> bar = put<Bar>("", 20);
    // Starts from the present 20, not from 0: half way to 80 is 50.
    bar->run(act::percentTo(80, 1));
    seconds(0.5);
    EXPECT_NEAR(bar->percent(), 50, 0.01);
    seconds(0.5);
    EXPECT_EQ(bar->percent(), 80);
}

TEST_F(WidgetTest, AListMakesRoomForARichTextThatGrows) {
    const RefPtr<List> list = put<List>();
    const RefPtr<RichText> line = make<RichText>();
    list->append(line);
    // The list is laid out with an empty line first, so the growth comes afterwards.
    frames();
    line->addText("Ahoy\nthere", "", 20);
    // Read without another frame: two lines of 20 have to count at once.
    EXPECT_EQ(list->innerSize().height, 40);
}

}  // namespace
