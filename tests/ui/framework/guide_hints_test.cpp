/*
 * Checks where the guide's bubbles, highlights, hand and aide stand in relation to a target
 * button, and which hint replaces which. The hints share one view, GUIDE_VIEW, on a plain screen;
 * the tests call a hint function and then measure the parts of that view. Coordinates grow upwards
 * and to the right.
 */
#include "ui/framework/guide_hints.h"

#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/framework/widgets.h"

namespace {

class GuideHintsTest : public ScreenTest {
protected:
    PlainScreen& screen = PlainScreen::at(SCENE_TAG::guidedCity);

    // The position is that of the anchor, so the same point with another anchor is another
    // rectangle. Fitting is off to keep the given size, and level -1 puts the button below the
    // hints.
    Widget* target(Point position, Point anchor = {0.5, 0.5}, Size size = {200, 80}) {
        const auto button = make<Button>();
        button->setName("button_target");
        button->setFit(false);
        button->setSize(size);
        button->setAnchor(anchor);
        button->setPosition(position);
        screen.add(button, -1);
        return button;
    }

    // Takes for granted that the guide view is open and has the part; a null result would be
    // dereferenced.
    Widget& part(const std::string& name) { return *ui::find(screen.getViewRoot(ui::GUIDE_VIEW), name); }
};

TEST_F(GuideHintsTest, OneBubbleStandsAtItsCornerOfTheTarget) {
    using enum ui::Bubble;
    // With a centred anchor the target spans 540 to 740 by 320 to 400, so aboveLeft stands at its
    // left edge, 10 above the top. With anchor {1, 1} it ends at {640, 280} below, and belowRight
    // stands 10 lower, at 270.
    const std::tuple<ui::Bubble, Point, Point> cases[] = {{aboveLeft, {0.5, 0.5}, {540, 410}},
        {aboveRight, {0.5, 0.5}, {740, 410}}, {belowLeft, {0, 0}, {640, 350}},
        {belowRight, {1, 1}, {640, 270}}, {left, {0.3, 0.5}, {640, 400}}, {right, {0, 0}, {860, 440}}};
    for (const auto& [bubble, anchor, expected] : cases) {
        ui::GuideTextHint(screen, target({640, 360}, anchor), "TIP_HINT", {.bubble = bubble});
        // The enum's values 1 to 6 are the panel numbers, and the panel of the previous turn must
        // be hidden again.
        for (int number = 1; number <= 6; ++number)
            EXPECT_EQ(part("panel_chat_" + std::to_string(number)).visible(), number == int(bubble));
        EXPECT_EQ(part("panel_chat_" + std::to_string(int(bubble))).position(), expected) << int(bubble);
    }
    seconds(0.5);
    EXPECT_EQ(text("text_content_1"), "TIP_HINT");
    EXPECT_FALSE(sees("panel_btn_gotit"));
}

TEST_F(GuideHintsTest, HighlightsSurroundTheTarget) {
    Widget* small = target({300, 300}, {0, 1}, {30, 20});
    ui::GuideBlinkHint(screen, small);
    // The target spans 300 to 330 by 280 to 300, with its centre at {315, 290}. The frame adds 60
    // on each side, giving 150 by 140, and is placed by its top left corner: 315 - 75 and 290 +
    // 70.
    EXPECT_EQ(part("image_focus_3").size(), Size(150, 140));
    EXPECT_EQ(part("image_focus_3").position(), Point(240, 360));
    seconds(1.6);
    EXPECT_EQ(part("image_focus_3").opacity(), 255);

    ui::GuideTextHint(screen, small, "TIP_HINT");
    EXPECT_EQ(part("image_focus_3").size(), Size(172, 164));

    ui::GuideBlinkHint(screen, target({600, 300}, {0.5, 0.5}, {60, 240}), ui::Highlight::spot);
    // The spot's scale goes with the longer side, 240, not with 60.
    EXPECT_FLOAT_EQ(part("image_focus_2").scale().x, 2.4);
    EXPECT_FALSE(part("image_focus_3").visible());
}

TEST_F(GuideHintsTest, TheHandComesFromBelowWhereThereIsRoomForIt) {
    // The tip touches the middle of the lower edge, or the centre on request: {640, 360} with 200
    // by 80 gives {740, 360}. At y = 40 there is no room below, so the hand comes from above and
    // touches the upper edge, 40 + 80 = 120.
    const std::tuple<Point, bool, const char*, Point> cases[] = {
        {{640, 360}, false, "node_hand_3", {740, 360}}, {{900, 500}, true, "node_hand_4", {1000, 540}},
        {{100, 100}, false, "node_hand_3", {200, 100}}, {{100, 40}, false, "node_hand_2", {200, 120}},
        {{900, 40}, true, "node_hand_1", {1000, 80}}};
    for (const auto& [position, atCentre, hand, tip] : cases) {
        ui::ShowGuideHand(screen, target(position, {0, 0}), {.pointAtCentre = atCentre});
        EXPECT_TRUE(part(hand).visible()) << hand;
        EXPECT_EQ(part(hand).position(), tip) << hand;
    }
}

TEST_F(GuideHintsTest, TheHandReplacesOtherHintsAndLeavesTheTargetToTheFinger) {
    Widget* button = target({400, 200});
    int taps = 0;
    ui::onTap(button, "", [&] { ++taps; });
    // Showing the hand must let the tap through even to a button that was made untouchable.
    button->setTouchable(false);
    ui::GuideTextHint(screen, button, "TIP_HINT");
    ui::ShowGuideHand(screen, button, {.showFocus = true});
    seconds(1);
    shot("guide_hand");
    EXPECT_FALSE(sees("text_content_1"));
    tap("button_target");
    EXPECT_EQ(taps, 1);
}

TEST_F(GuideHintsTest, TheAideSlidesInFromEitherEdge) {
    showRealTexts();
    ui::ShowAideGuide(screen, "Welcome aboard, captain. Let us see what the market has to offer.");
    seconds(0.2);
    // The second call replaces the first after only 0.2 seconds, and its false moves the aide to
    // the right edge.
    ui::ShowAideGuide(screen, "Goods are cheapest where they are made.", false);
    ui::GuideTextHint(screen, target({300, 400}), "Tap here to buy them.", {.showGotIt = true});
    seconds(0.6);
    shot("guide_aide");
    const float width = part("image_bargirl").size().width;
    // The figure ends flush with the right edge of the 1280 wide screen; the dialog is placed 52
    // to the left of the figure.
    EXPECT_FLOAT_EQ(part("image_bargirl").position().x, 1280 - width / 2);
    EXPECT_FLOAT_EQ(part("image_dialog_bg").position().x, 1280 - 52 - width);
    EXPECT_EQ(text("label_content"), "Goods are cheapest where they are made.");
    EXPECT_NE(text("label_bargirl"), "");
}

}  // namespace
