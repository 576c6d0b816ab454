/*
 * Draws the tutorial's hints over a screen: a highlight around a widget, a speech bubble beside
 * it, the aide with a dialog box, or a pointing hand. The hint functions share one view, which
 * guideView() opens at the first need, and show, fill and move what that view already holds. So
 * whatever an earlier hint left there stays until a later one hides it or closeGuideHints() drops
 * the view. Places start from the target's world position, taken as the place of its anchor, and
 * add an offset that depends on anchor and size.
 */
#include "ui/framework/guide_hints.h"

#include <algorithm>

#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "engine/scenefile/timeline.h"
#include "ui/framework/levels.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace ui {

namespace {

constexpr const char *SPOT = "image_focus_2", *FRAME = "image_focus_3";
constexpr float SPOT_DIAMETER = 100, FRAME_MARGIN = 60, LINE_MARGIN = 6;
// Given by GuideTextHint() alone. A button of 40 x 30 would get a frame of 160 x 150 from the
// margins, and gets 172 x 164 instead.
constexpr Size SMALLEST_TEXT_FRAME = {172, 164};
constexpr float DIALOG_BOX_MARGIN = 52;
constexpr float HAND_HEIGHT = 84;  // of its picture; only the swing may go beyond the edge
constexpr double FADE_SECONDS = 0.5;
constexpr int TIMELINE_TAG = 1;

// A stretch of the view's one timeline, which holds the movements of several hints one after the
// other.
struct Frames {
    int first, last;
    bool loop;
};

constexpr Frames TEXT_COMES_IN = {0, 20, false}, HAND_POINTS = {30, 50, true};

// A point at the target: (0, 0) is its lower left corner and (1, 1) the upper right one.
struct Corner {
    Point inBox;
    // Added as it is, whatever the target's size.
    Point gap = {};
};

constexpr Corner CENTRE = {{0.5, 0.5}}, TOP = {{0.5, 1}}, BOTTOM = {{0.5, 0}};

// By Bubble, from 1.
constexpr Corner BUBBLE_CORNERS[] = {{{0, 1}, {0, 10}}, {{1, 1}, {0, 10}}, {{0, 0}, {0, -10}},
    {{1, 0}, {0, -10}}, {{0, 1}, {-20, 0}}, {{1, 1}, {20, 0}}};

// Only an anchor at an edge or in the middle counts; any other gives no offset on its axis.
float offsetOnAxis(float anchor, float length, float inBox, float gap) {
    // Moves from the anchor to the wanted point of the box. With the anchor at 0.5, a length of
    // 200, inBox 1 and a gap of 20 this gives 0.5 * 200 + 20 = 120. For an anchor such as 0.3 the
    // gap is dropped as well.
    return anchor == 0 || anchor == 0.5 || anchor == 1 ? (inBox - anchor) * length + gap : 0;
}

Point offsetTo(Corner corner, const Widget& target) {
    const Rect box = target.bounds();
    return {offsetOnAxis(target.anchor().x, box.width, corner.inBox.x, corner.gap.x),
        offsetOnAxis(target.anchor().y, box.height, corner.inBox.y, corner.gap.y)};
}

Widget* guideView(UIBasicLayer& screen) {
    // A view that is already open is used again, so hints can be combined and a running one is not
    // reset by opening.
    if (Widget* open = screen.getViewRoot(GUIDE_VIEW)) return open;
    Widget* view = screen.openView(GUIDE_VIEW, Level::guide);
    setTouchable(view, "", false);
    return view;
}

void play(Widget& view, Frames frames) {
    const RefPtr<Timeline> timeline = Timeline::of(scenePath(GUIDE_VIEW));
    if (!timeline) return;
    // The tag stops the stretch that still runs, so that two never move the same nodes, and leaves
    // other actions of the view alone.
    view.stopTag(TIMELINE_TAG);
    view.run(timeline, TIMELINE_TAG);
    timeline->play(frames.first, frames.last, frames.loop);
}

void placeSpot(Image& spot, const Widget& target) {
    spot.setNineSlice({});
    // The longer side decides, so the round spot keeps its shape: a target of 150 x 80 gives a
    // scale of 1.5.
    spot.setScale(std::max(target.size().width, target.size().height) / SPOT_DIAMETER);
    spot.setPosition(target.worldPosition());
}

void placeFrame(Image& frame, const Widget& target, Size smallest) {
    const Rect box = target.bounds();
    frame.setFit(false);
    frame.setSize({std::max(box.width + 2 * FRAME_MARGIN, smallest.width),
        std::max(box.height + 2 * FRAME_MARGIN, smallest.height)});
    // Relies on the anchor that highlight() has already copied from the target.
    SetGuideBlinkPosByAnchorPos(target, frame);
    if (Widget* line = find(&frame, "image_focus_line")) {
        line->setSize({box.width + 2 * LINE_MARGIN, box.height + 2 * LINE_MARGIN});
        // The line is a child of the frame, so its place is in the frame's own space, and it needs
        // the size set above.
        line->setPosition(frame.size().centre());
    }
}

Image* highlight(Widget* view, const Widget& target, Highlight kind, Size smallestFrame = {}) {
    auto* image = find<Image>(view, kind == Highlight::spot ? SPOT : FRAME);
    if (!image) return nullptr;
    image->setVisible(true);
    // With the same anchor on both, putting the image at the target's world position lines the two
    // up. This has to come before placing.
    image->setAnchor(target.anchor());
    if (kind == Highlight::spot)
        placeSpot(*image, target);
    else
        placeFrame(*image, target, smallestFrame);
    return image;
}

// Without its button a bubble ends with the mark that asks for a tap, and covers no more than it must.
void fitBubble(Widget& bubble, bool hasButton) {
    constexpr float WITH_BUTTON = 160, PADDING = 14, FOR_THE_MARK = 28;
    auto* text = find<Text>(&bubble, "text_content_1");
    if (!text) return;
    // A text 50 high without the button gives 50 + 14 + 28 = 92, and the text then stands at y =
    // 78. With the button the height is fixed, however short the text is.
    const float height = hasButton ? WITH_BUTTON : text->textSize().height + PADDING + FOR_THE_MARK;
    bubble.setSize({bubble.size().width, height});
    text->setY(height - PADDING);
    show(&bubble, "image_go_on", !hasButton);
}

void fillBubble(Widget& bubble, const std::string& key, bool showGotIt) {
    setTouchable(&bubble, "text_content_1", false);
    setPhrase(&bubble, "text_content_1", key);
    // Shrinking may change the font, so it comes after the text is written and before fitBubble()
    // measures it.
    shrinkToHeight(&bubble, "text_content_1");
    fitBubble(bubble, showGotIt);
    show(&bubble, "panel_btn_gotit", showGotIt);
    setPhrase(&bubble, "text_btn_gotit", "IDS_HELP_TEXT_BUTTON_GUIDE_GET_IT");
    if (Widget* caption = find(&bubble, "text_btn_gotit")) caption->setAnchor({1, 0});
}

void slideIn(Widget& widget, float startX, float distance) {
    // The move is relative. One left over from an earlier call would add to the new one and carry
    // the widget too far.
    widget.stopActions();
    widget.setOpacity(0);
    widget.setX(startX);
    widget.run(act::together(act::fadeIn(FADE_SECONDS), act::moveBy({distance, 0}, FADE_SECONDS)));
}

}  // namespace

void SetGuideBlinkPosByAnchorPos(const Widget& target, Widget& image) {
    const auto outward = [](float anchor) {
        // A frame reaches FRAME_MARGIN beyond the target on both sides. With the anchor at 0 its
        // left edge must therefore start 60 further left, and with the anchor at 1 its right edge
        // 60 further right; a centred one grows evenly and needs no shift. The image must already
        // have the target's anchor, which is not set here.
        return anchor == 0 ? -FRAME_MARGIN : anchor == 1 ? FRAME_MARGIN : 0;
    };
    image.setPosition(target.worldPosition() + Point{outward(target.anchor().x), outward(target.anchor().y)});
}

void GuideBlinkHint(UIBasicLayer& screen, const Widget* target, Highlight kind) {
    if (!target) return;
    Widget* view = guideView(screen);
    // Both are hidden first, so that a change of kind does not leave the other highlight on the
    // screen.
    hide(view, {FRAME, SPOT});
    Image* image = highlight(view, *target, kind);
    if (!image) return;
    image->stopActions();
    image->setOpacity(0);
    // Ends with a fade in, so after 1.5 seconds of blinking the highlight stays visible.
    image->run(
        act::sequence(act::fadeIn(FADE_SECONDS), act::fadeOut(FADE_SECONDS), act::fadeIn(FADE_SECONDS)));
}

void GuideTextHint(UIBasicLayer& screen, const Widget* target, const std::string& key, TextHint hint) {
    Widget* view = target ? guideView(screen) : nullptr;
    if (!view) return;
    play(*view, TEXT_COMES_IN);
    setPosition(view, "panel_ui_tip", {0, 0});
    show(view, "panel_ui_tip");
    hide(view, "image_light");
    hide(view, "image_focus_2_0");
    highlight(view, *target, hint.highlight, SMALLEST_TEXT_FRAME);

    // Bubble::none is 0 and matches no number, which hides the bubbles and leaves the highlight
    // alone. For aboveRight, panel_chat_2 is shown and entry 1 of the corners is used: on a target
    // of 200 x 100 with a centred anchor it lies 100 to the right of the anchor and 50 + 10 above
    // it.
    for (int number = 1; number <= std::ssize(BUBBLE_CORNERS); ++number) {
        Widget* bubble = find(view, "panel_chat_" + std::to_string(number));
        if (!bubble) continue;
        bubble->setTouchable(false);
        bubble->setVisible(number == int(hint.bubble));
        if (!bubble->visible()) continue;
        fillBubble(*bubble, key, hint.showGotIt);
        bubble->setPosition(target->worldPosition() + offsetTo(BUBBLE_CORNERS[number - 1], *target));
    }
}

void ShowAideGuide(UIBasicLayer& screen, const std::string& key, bool onLeft) {
    Widget* panel = find(guideView(screen), "panel_adjutant_dialog");
    auto* aide = find<Image>(panel, "image_bargirl");
    Widget* box = find(panel, "image_dialog_bg");
    if (!aide || !box) return;
    // Read before the icon is set, so the length of the slide does not depend on the picture put
    // in.
    const int width = int(aide->size().width);
    panel->setVisible(true);
    setIcon(aide, "", getCheifIconPath());
    aide->setMirrored(!onLeft);
    hide(box, "image_anchor");
    setText(box, "label_bargirl", Localization::firstMateName());
    setPhrase(box, "label_content", key);
    shrinkToHeight(box, "label_content");

    const float edge = onLeft ? 0 : DESIGN_SIZE.width, inward = onLeft ? 1 : -1;
    // With a width of 300 on the left, the aide goes from x = -150 to 150 and the box from 52 to
    // 352. On the right the same happens in mirror image from the other edge.
    slideIn(*aide, edge - inward * (width / 2), inward * width);
    slideIn(*box, edge + inward * DIALOG_BOX_MARGIN, inward * width);
}

void ShowGuideHand(UIBasicLayer& screen, Widget* target, GuideHand options) {
    if (!target) return;
    target->setTouchable(true);
    // Closing first gives a newly opened view, without bubbles or highlights of earlier steps.
    closeGuideHints(screen);
    Widget* view = guideView(screen);
    if (!view) return;
    setPosition(view, "panel_hand", {0, 0});
    setTouchable(view, "panel_hand", false);

    // The hand comes from the middle of the screen, and from below if there is room for it: above a button
    // stands what it is about.
    const Point place = options.useOwnPosition ? target->position() : target->worldPosition();
    const auto tipAt = [&](Corner corner) {
        // With pointAtCentre the corner is ignored, so the test for room below also uses the
        // height of the centre.
        return place + offsetTo(options.pointAtCentre ? CENTRE : corner, *target);
    };
    const bool isLeft = place.x <= DESIGN_SIZE.centre().x, hasRoom = tipAt(BOTTOM).y >= HAND_HEIGHT;
    // Hands 3 and 4 point from below, 2 and 1 from above; the first of each pair serves the left
    // half. A target on the left whose lower edge is at y = 100 gets hand 3, and at y = 50, less
    // than HAND_HEIGHT, hand 2.
    const int chosen = hasRoom ? (isLeft ? 3 : 4) : (isLeft ? 2 : 1);
    const Point tip = tipAt(hasRoom ? BOTTOM : TOP);

    const auto handName = [](int number) { return "node_hand_" + std::to_string(number); };
    for (const int number : {1, 2, 3, 4}) show(view, handName(number), number == chosen);
    Widget* hand = find(view, handName(chosen));
    setPosition(hand, "", tip);
    show(hand, "image_focus_5", options.showFocus);
    play(*view, HAND_POINTS);
}

void closeGuideHints(UIBasicLayer& screen) {
    screen.closeView(GUIDE_VIEW);
}

}  // namespace ui
