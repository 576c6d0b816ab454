// Views that show a part of a larger inner area, and move it under the finger. What they hold are their own
// children: there is no inner container.
//
// The offset is the place of the inner area's lower left corner in the view. Its y runs from (view - inner)
// at the top to 0 at the bottom, its x from 0 at the left end to (view - inner) at the right.
#pragma once
#include <vector>

#include "engine/ui/controls.h"

enum class Direction { none, vertical, horizontal, both };
enum class Edge { top, bottom, left, right };
enum class ScrollEvent { topReached, bottomReached, leftReached, rightReached, scrolling };

class ScrollView : public Panel {
public:
    Direction direction() const;
    virtual void setDirection(Direction direction);
    void setBounce(bool bounce);

    // Reading these lays out what changed.
    Size innerSize() const;  // never smaller than the view
    Point offset() const;    // beyond its range while the view bounces
    float innerY() const;
    Point scrolledPercent() const;  // from the left and from the top

    void setOffset(Point offset);  // cut to its range
    void jumpTo(Edge edge);
    void jumpToPercent(float x, float y);  // from the left and from the top, 0 to 100
    void scrollTo(Edge edge, double seconds, bool eased = true);
    void onScroll(std::function<void(ScrollView&, ScrollEvent)> handler);

    void setSize(Size size) override;
    void setTouchable(bool touchable) override;  // off ends a drag
    Point scrolled() const override;
    void onExit() override;
    void handleTouch(TouchPhase phase, const Touch& touch) override;
    bool takesDrag(Point distance) const override;
    void handleDrag(TouchPhase phase, const Touch& touch) override;

protected:
    explicit ScrollView(Direction direction);
    ScrollView(const ScrollView& other);

    void resizeInner(Size size);  // what is at the view's top left stays there
    void catchUp() const;         // prepare(), for readers
    void stopGliding();

    virtual void offsetChanged() {}

private:
    Point inRange(Point offset) const;
    Point offsetAt(Edge edge) const;
    std::optional<Edge> edgePassedBy(Point offset) const;
    Point alongFreeAxes(Point way) const;
    void shiftTo(Point offset);
    void shiftByPlayer(Point offset);
    void grab();
    void follow(Point way);
    void letGo();
    void glide(double seconds);

    Callback<ScrollView&, ScrollEvent> scrollHandler;
    Direction scrollDirection;
    Size wantedInner, inner;
    Point shift;
    std::optional<Edge> reachedEdge;
    Point speed, wayThisFrame;  // of the finger, then of the glide
    bool bounces = false, isDragged = false;
};

// Children are placed by hand in an inner area whose size is set by hand.
class ScrollArea : public ScrollView {
public:
    ScrollArea();
    void setInnerSize(Size size);

protected:
    RefPtr<Widget> copySelf() const override;
};

// Items one below the other, or side by side. A hidden item keeps its place. What is put in with add()
// scrolls along but is no item.
class List : public ScrollView {
public:
    explicit List(Direction direction = Direction::vertical);

    void setDirection(Direction direction) override;  // none: laid out as before, no scrolling
    void setGap(float gap);

    // From now on the list is only as high as its items, at most as high as now and full height while it is
    // empty. The window in which it stands shrinks and grows with it. What shows rows of its own over such a
    // list tells their height; other lists stay as they are.
    void fitWindow();
    void fitWindowTo(float rowsHeight);

    int count() const;
    Widget* item(int index) const;  // null outside
    std::vector<RefPtr<Widget>> items() const;
    int indexOf(const Node* item) const;  // -1 for what is no item

    void append(Widget* item);  // null adds nothing
    void insert(int index, Widget* item);
    using Node::remove;
    void remove(int index);
    void remove(Widget* item);
    void removeLast();
    void clear();

    bool holdsRows() const override { return true; }

    void relayout();
    void setSize(Size size) override;
    void prepare() override;

protected:
    List(const List& other);
    RefPtr<Widget> copySelf() const override;
    void copyChildrenTo(Widget& copy) const override;
    void childRemoved(Node& child) override;
    void childResized() override;

private:
    float lengthOfItems() const;
    void itemsChanged();

    std::vector<Widget*> entries;  // owned as children
    float spacing = 0;
    float tallest = 0;  // 0 leaves the window alone
    bool isSideways = false, isStale = false;
};
