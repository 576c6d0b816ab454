/*
 * Moves a view's offset over a larger inner area, by call, by timer or by finger. During a drag a
 * frame timer measures the finger's speed; when the finger lets go, the timer turns into a glide
 * that brakes and springs back at the edges. Movement by the player goes through shiftByPlayer(),
 * which tells the handler, while setOffset() and scrollTo() shift without telling it. Both ways
 * end in shiftTo(), whose offsetChanged() lets a derived view react. innerSize() and offset() call
 * prepare() first, so pending layout is done before they answer.
 */
#include "engine/ui/scroll.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float DRAG_THRESHOLD = 10;
constexpr float RESISTANCE = 0.4;              // the share of the finger's way that counts beyond an edge
constexpr float FASTEST = 4000, SLOWEST = 30;  // units a second

// How fast things die away, as exponents for one second.
constexpr double FRICTION = 3.5, BRAKE = 30, SPRING = 14;

constexpr const char* MOTION =
    "scroll";  // the one timer: it watches the finger, glides or scrolls to an edge

// The exponent makes the result independent of the frame rate: two frames of 0.01 s leave as much
// as one of 0.02 s. At FRICTION, 0.2 s leaves about half.
float remainsAfter(double seconds, double rate) {
    return float(std::exp(-rate * seconds));
}

}  // namespace

ScrollView::ScrollView(Direction direction) : scrollDirection(direction) {
    setTouchable(true);
    setClip(true);
}

// A copy takes the offset cut to its range and starts at rest: drag, speed and the edge last told
// are not taken over.
ScrollView::ScrollView(const ScrollView& other)
    : Panel(other),
      scrollHandler(other.scrollHandler),
      scrollDirection(other.scrollDirection),
      wantedInner(other.wantedInner),
      inner(other.inner),
      shift(other.inRange(other.shift)),
      bounces(other.bounces) {}

Direction ScrollView::direction() const {
    return scrollDirection;
}

void ScrollView::setDirection(Direction direction) {
    scrollDirection = direction;
}

void ScrollView::setBounce(bool bounce) {
    bounces = bounce;
}

Point ScrollView::scrolled() const {
    return shift;
}

void ScrollView::onScroll(std::function<void(ScrollView&, ScrollEvent)> handler) {
    scrollHandler.set(std::move(handler));
}

void ScrollView::catchUp() const {
    const_cast<ScrollView*>(this)->prepare();
}

Size ScrollView::innerSize() const {
    catchUp();
    return inner;
}

Point ScrollView::offset() const {
    catchUp();
    return shift;
}

float ScrollView::innerY() const {
    return offset().y;
}

Point ScrollView::scrolledPercent() const {
    // With inner height 500 in a view of 200, offset -300 gives 0 percent and offset 0 gives 100.
    // An axis with nothing hidden gives 0, which also avoids a division by zero.
    const Point at = inRange(offset());
    const Point hidden = {inner.width - size().width, inner.height - size().height};
    return {hidden.x > 0 ? -at.x / hidden.x * 100 : 0, hidden.y > 0 ? (1 + at.y / hidden.y) * 100 : 0};
}

void ScrollView::setSize(Size newSize) {
    // Must come before Panel::setSize(), as it needs the old height.
    shift.y += newSize.height - size().height;  // keeps the distance from the top
    Panel::setSize(newSize);
    resizeInner(wantedInner);
}

void ScrollView::resizeInner(Size wanted) {
    const float heightBefore = inner.height;
    wantedInner = wanted;
    inner = {std::max(wanted.width, size().width), std::max(wanted.height, size().height)};
    // The offset counts from the bottom, so growth from 500 to 600 takes offset -300 to -400 and
    // the same content stays at the top.
    const Point kept = {shift.x, shift.y - (inner.height - heightBefore)};
    shiftTo(inRange(kept));
}

Point ScrollView::inRange(Point offset) const {
    const auto cut = [](float value, float lowest) { return value < 0 ? std::max(value, lowest) : 0; };
    return {cut(offset.x, size().width - inner.width), cut(offset.y, size().height - inner.height)};
}

Point ScrollView::offsetAt(Edge edge) const {
    const Point at = inRange(offset());
    switch (edge) {
        case Edge::top: return {at.x, size().height - inner.height};
        case Edge::bottom: return {at.x, 0};
        case Edge::left: return {0, at.y};
        case Edge::right: return {size().width - inner.width, at.y};
    }
    return at;
}

void ScrollView::shiftTo(Point offset) {
    if (offset == shift) return;
    shift = offset;
    offsetChanged();
}

void ScrollView::setOffset(Point offset) {
    catchUp();
    stopGliding();
    shiftTo(inRange(offset));
}

void ScrollView::jumpTo(Edge edge) {
    setOffset(offsetAt(edge));
}

void ScrollView::jumpToPercent(float x, float y) {
    const Size whole = innerSize();
    setOffset({(size().width - whole.width) * x / 100, (size().height - whole.height) * (1 - y / 100)});
}

void ScrollView::scrollTo(Edge edge, double seconds, bool eased) {
    if (seconds <= 0) return jumpTo(edge);
    if (isDragged) return;
    // The target is asked anew in each frame, so the scroll still ends at the edge when the inner
    // size changes on the way. Eased, half the time covers 1 - 0.125, or 87.5 percent, of the way.
    every(MOTION, 0, [=, this, from = offset(), passed = 0.0](double frameTime) mutable {
        passed += frameTime;
        if (passed >= seconds - 1e-6) return jumpTo(edge);
        const double left = 1 - passed / seconds;
        shiftTo(inRange(from + (offsetAt(edge) - from) * float(1 - (eased ? std::pow(left, 3) : left))));
    });
}

void ScrollView::stopGliding() {
    // During a drag the same timer measures the finger's speed, so it must go on.
    if (isDragged) return;
    speed = {};
    cancel(MOTION);
}

void ScrollView::setTouchable(bool touchable) {
    Panel::setTouchable(touchable);
    if (touchable || !isDragged) return;
    speed = {};
    letGo();
}

void ScrollView::onExit() {
    // Cleared first, because stopGliding() does nothing during a drag.
    isDragged = false;
    stopGliding();
    shift = inRange(shift);
    Panel::onExit();
}

void ScrollView::handleTouch(TouchPhase phase, const Touch& touch) {
    if (phase == TouchPhase::began) speed = {};
    Panel::handleTouch(phase, touch);
}

// Without the parts in which it does not scroll, or has nothing to scroll.
Point ScrollView::alongFreeAxes(Point way) const {
    const auto scrolls = [this](Direction axis) {
        return scrollDirection == axis || scrollDirection == Direction::both;
    };
    return {scrolls(Direction::horizontal) && inner.width > size().width ? way.x : 0,
        scrolls(Direction::vertical) && inner.height > size().height ? way.y : 0};
}

bool ScrollView::takesDrag(Point distance) const {
    catchUp();
    return touchable() && !isDragged && alongFreeAxes(distance).length() >= DRAG_THRESHOLD;
}

void ScrollView::handleDrag(TouchPhase phase, const Touch& touch) {
    if (phase == TouchPhase::began) {
        if (pressed()) handleTouch(TouchPhase::cancelled, touch);
        grab();
        // Counts from where the finger came down, so the way spent on reaching the threshold is
        // not lost.
        return follow(fromWorld(touch.point) - fromWorld(touch.start));
    }
    if (!isDragged) return;
    if (phase == TouchPhase::moved) return follow(fromWorld(touch.point) - fromWorld(touch.previous));
    letGo();
}

// The speed is a running mean over the last few frames, so a finger that rests before it lifts throws
// nothing.
void ScrollView::grab() {
    isDragged = true;
    speed = wayThisFrame = {};
    reachedEdge.reset();
    every(MOTION, 0, [this](double seconds) {
        // The newest frame weighs half: a steady 600 units a second reads as 300, 450, 525. A
        // frame of no length leaves its way for the next one.
        if (seconds > 0) speed = (speed + std::exchange(wayThisFrame, {}) / float(seconds)) / 2;
    });
}

void ScrollView::follow(Point fingerWay) {
    const Point way = alongFreeAxes(fingerWay);
    if (way == Point{}) return;
    wayThisFrame += way;
    const Point beyond = shift - inRange(shift);
    // What shows beyond the edge was already shortened, so it is stretched back before the new way
    // is added: 8 beyond stands for 20, 10 more make 30, which shows as 12.
    const Point unresisted = inRange(shift) + beyond / RESISTANCE + way;
    shiftByPlayer(inRange(unresisted) + (unresisted - inRange(unresisted)) * RESISTANCE);
}

void ScrollView::letGo() {
    isDragged = false;
    if (speed.length() > FASTEST) speed = speed * (FASTEST / speed.length());
    every(MOTION, 0, [this](double seconds) { glide(seconds); });
}

void ScrollView::glide(double seconds) {
    const Point beyond = shift - inRange(shift);
    if (speed.length() < SLOWEST && beyond.length() < 1) {
        stopGliding();
        if (beyond != Point{}) shiftByPlayer(inRange(shift));
        return;
    }
    const Point next = inRange(shift) + beyond * remainsAfter(seconds, SPRING) + speed * float(seconds);
    speed = speed * remainsAfter(seconds, edgePassedBy(next) ? BRAKE : FRICTION);
    shiftByPlayer(next);
}

std::optional<Edge> ScrollView::edgePassedBy(Point offset) const {
    const Point beyond = offset - inRange(offset);
    // Up and down come first, so in a corner the top or bottom is told. Lying exactly on an edge
    // counts as not passed.
    if (beyond.y != 0) return beyond.y < 0 ? Edge::top : Edge::bottom;
    if (beyond.x != 0) return beyond.x > 0 ? Edge::left : Edge::right;
    return {};
}

// An edge is told once, until the view leaves it or the finger comes again.
void ScrollView::shiftByPlayer(Point offset) {
    // In the order of Edge, whose value is the index below.
    constexpr ScrollEvent REACHED[] = {ScrollEvent::topReached, ScrollEvent::bottomReached,
        ScrollEvent::leftReached, ScrollEvent::rightReached};
    const Point before = shift;
    // Taken from the offset asked for, before it is cut, so a view that does not bounce reports
    // its edges too.
    const std::optional<Edge> edge = edgePassedBy(offset);
    const bool isNews = edge && edge != reachedEdge;
    reachedEdge = edge;
    shiftTo(bounces ? offset : inRange(offset));
    if (shift != before) scrollHandler(*this, ScrollEvent::scrolling);
    if (isNews) scrollHandler(*this, REACHED[int(*edge)]);
}

ScrollArea::ScrollArea() : ScrollView(Direction::both) {}

void ScrollArea::setInnerSize(Size size) {
    resizeInner(size);
}

RefPtr<Widget> ScrollArea::copySelf() const {
    return new ScrollArea(*this);
}
