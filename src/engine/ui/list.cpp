/*
 * Lines up widgets in a scroll view, in a row or a column. The entries are plain pointers in
 * display order, while the list's children hold the widgets themselves; childRemoved() keeps the
 * two in step. Changes only mark the layout stale, and prepare() does the work once for many of
 * them. After fitWindow() the window's height also follows the items, up to the height it had
 * then.
 */
#include <algorithm>
#include <limits>
#include <ranges>

#include "engine/ui/raise.h"
#include "engine/ui/scroll.h"

namespace {

constexpr float ENDLESS = std::numeric_limits<float>::infinity();

// Measures no more items than are enough, for a list that fits its window asks with each new one.
float lengthOf(const std::vector<Widget*>& items, bool isSideways, float gap, float enough = ENDLESS) {
    // Starting at minus one gap leaves none after the last item: three items of 40 with a gap of 5
    // make 130.
    float length = -gap;
    for (const Widget* item : items) {
        length += (isSideways ? item->bounds().width : item->bounds().height) + gap;
        if (length >= enough) break;
    }
    return length;
}

}  // namespace

List::List(Direction direction) : ScrollView(direction), isSideways(direction == Direction::horizontal) {}

// The entries are not copied, for they point to the other list's children; copyChildrenTo() fills
// the new list with clones.
List::List(const List& other)
    : ScrollView(other),
      spacing(other.spacing),
      tallest(other.tallest),
      isSideways(other.isSideways),
      isStale(true) {}

RefPtr<Widget> List::copySelf() const {
    return new List(*this);
}

void List::copyChildrenTo(Widget& copy) const {
    auto& list = static_cast<List&>(copy);
    for (const Widget* entry : entries) list.append(entry->clone());
    if (childCount() == count()) return;
    for (const RefPtr<Node>& child : children())
        if (indexOf(child) < 0) list.add(copyOf(*child));
}

void List::setDirection(Direction direction) {
    ScrollView::setDirection(direction);
    // A list that no longer scrolls keeps the direction in which its items are laid out.
    if (direction != Direction::none) isSideways = direction == Direction::horizontal;
    isStale = true;
}

void List::setGap(float gap) {
    spacing = gap;
    isStale = true;
}

void List::fitWindow() {
    tallest = size().height;
}

void List::fitWindowTo(float rowsHeight) {
    if (!tallest || !parent()) return;
    // With a tallest of 300, rows of 130 give a window of 130 and rows of 400 one of 300. A length
    // of 0 or less, as from an empty list without gap, gives the full 300.
    const float height = rowsHeight > 0 ? std::min(rowsHeight, tallest) : tallest;
    if (height != size().height) raiseTop(*this, height - size().height);
}

void List::itemsChanged() {
    isStale = true;
    if (tallest) fitWindowTo(lengthOf(entries, isSideways, spacing, tallest));
}

void List::setSize(Size size) {
    ScrollView::setSize(size);
    isStale = true;
}

int List::count() const {
    return int(entries.size());
}

Widget* List::item(int index) const {
    return index >= 0 && index < count() ? entries[index] : nullptr;
}

std::vector<RefPtr<Widget>> List::items() const {
    return {entries.begin(), entries.end()};
}

int List::indexOf(const Node* item) const {
    const auto found = std::find(entries.begin(), entries.end(), item);
    return found == entries.end() ? -1 : int(found - entries.begin());
}

void List::append(Widget* item) {
    insert(count(), item);
}

void List::insert(int index, Widget* item) {
    if (!item) return;
    // Keeps the item alive between leaving its old parent and being added here.
    const RefPtr<Widget> held = item;
    item->detach();
    // Comes after detach(), which may have shortened the entries if the item was already in this
    // list.
    index = std::clamp(index, 0, count());
    entries.insert(entries.begin() + index, item);
    add(item);
    itemsChanged();
    // Look-ups and walks meet the children in the order of the items.
    for (int later = index + 1; later < count(); ++later) entries[later]->setZ(entries[later]->z());
}

void List::remove(int index) {
    // An index out of range becomes null and is ignored, so removeLast() on an empty list does
    // nothing.
    remove(item(index));
}

void List::remove(Widget* item) {
    if (item && item->parent() == this) item->remove();
}

void List::removeLast() {
    remove(count() - 1);
}

void List::clear() {
    const std::vector<RefPtr<Widget>> leaving = items();
    // Emptied first, so that childRemoved() finds no entry and the change is handled once, at the
    // end. Children that are not items stay.
    entries.clear();
    for (const RefPtr<Widget>& item : leaving | std::views::reverse) remove(item);
    itemsChanged();
}

void List::childRemoved(Node& child) {
    if (std::erase(entries, &child)) itemsChanged();
}

void List::childResized() {
    if (!entries.empty()) itemsChanged();
}

void List::prepare() {
    if (isStale) relayout();
}

float List::lengthOfItems() const {
    return lengthOf(entries, isSideways, spacing);
}

void List::relayout() {
    isStale = false;
    const auto lengthOf = [this](const Rect& box) { return isSideways ? box.width : box.height; };
    const float length = lengthOfItems();
    resizeInner(isSideways ? Size{length, 0} : Size{0, length});

    // Read only after resizeInner(), since the first item hangs from the top of the new height.
    Point corner = {0, innerSize().height};  // the upper left one of the next item
    for (Widget* entry : entries) {
        const Rect taken = entry->bounds();
        // Moves the item by the distance between its bounds' corner and the wanted one, so its
        // anchor need not be known.
        entry->setPosition(entry->position() + corner - Point{taken.x, taken.top()});
        corner += (isSideways ? Point{1, 0} : Point{0, -1}) * (lengthOf(taken) + spacing);
    }
}
