/*
 * Gives sizes and positions to the nodes built from a scene file, then puts them into the tree.
 * arrange() settles a piece by its kind and by whether its size is given: children come first,
 * because a parent without a size grows to fit them. A Flow arranges its pieces when it is built,
 * tells through needed() how much room they take, and sets positions in placeIn() once the box is
 * known. adopt() comes after that and places the children that have a place of their own.
 */
#include "engine/scenefile/arrange.h"

#include <algorithm>
#include <span>

#include "engine/core/log.h"
#include "engine/ui/scroll.h"
#include "engine/ui/theme.h"

namespace {

using Kind = Sketch::Kind;

constexpr float SPACING = 8, RESTART_INDENT = 24, EMPTY_TEXT_WIDTH = 160, SMALL_BOX = 160, ENDLESS = 1e6;
constexpr Size DEFAULT_BOX = {64, 64}, DEFAULT_LIST = {400, 300}, SMALLEST_ROW = {120, 60};
constexpr Size CAPTION_MARGINS = {24, 12};

// What a widget without a size of its own may become.
struct Room {
    Size most;
    // Left at zero it sets no minimum, and leastSize() goes by the node itself.
    Size least;
};

void arrange(Piece& piece, Room room);

Size larger(Size a, Size b) {
    return {std::max(a.width, b.width), std::max(a.height, b.height)};
}

Size smaller(Size a, Size b) {
    return {std::min(a.width, b.width), std::min(a.height, b.height)};
}

// A text is mostly filled by code, and keeps some room for that.
Size footprint(const Piece& piece) {
    // An empty text of no height counts as one line of its font size, 160 wide unless it has a
    // width.
    const Size size = piece.node->bounds().size();
    const auto* text = as<Text>(piece.node);
    if (!text || size.height > 0) return size;
    return {size.width > 0 ? size.width : EMPTY_TEXT_WIDTH, text->fontSize()};
}

// Puts the upper left corner of its footprint there, as far as that is inside the parent.
void putAt(const Piece& piece, float left, float top, Size parent) {
    const Size size = footprint(piece);
    // A child too wide for its parent starts at the left edge. One that is too high keeps its top
    // inside and sticks out below.
    left = std::max(std::min(left, parent.width - size.width), 0.f);
    top = std::min(std::max(top, size.height), parent.height);
    const Point anchor = piece.node->anchor();
    // Goes from the upper left corner to the anchor point: a 40 by 20 piece with a centred anchor
    // at left 10, top 100 gets the position (30, 90).
    piece.node->setPosition({left + size.width * anchor.x, top - size.height * (1 - anchor.y)});
}

// Units and a share of the parent add up: units (10, 0) and share (0.5, 0.5) in a 200 by 100 box
// give (110, 50). A caption without a place goes to the middle.
void putAtOwnPlace(const Piece& piece, Size parent) {
    const auto [units, share] = piece.sketch->place.value_or(Sketch::Place{{}, {0.5, 0.5}});
    piece.node->setPosition(units + Point{parent.width * share.x, parent.height * share.y});
}

bool hasOwnPlace(const Piece& piece) {
    return piece.sketch->place || piece.sketch->isCaption;
}

void fixSize(Node& node, Size size) {
    if (auto* widget = as<Widget>(&node)) widget->setFit(false);
    node.setSize(size);
}

// The children without a place of their own, in rows.
class Flow {
public:
    // Keeps a reference to the sketch and pointers to the pieces, so both must outlive the flow.
    // Pieces in rows get the room less the padding; those with their own place get all of it.
    Flow(const Sketch& parent, std::span<Piece> pieces, Size most)
        : parent(parent), gap(parent.gap.value_or(SPACING)), pad(parent.pad.value_or(SPACING)) {
        for (Piece& piece : pieces) {
            arrange(piece, {hasOwnPlace(piece) ? most : Size{most.width - 2 * pad, most.height - 2 * pad}});
            if (hasOwnPlace(piece))
                hold(piece);
            else
                append(piece, most.width - 2 * pad);
        }
    }

    // With gap and padding of 8, rows of 100 by 20 and 140 by 30 need 156 by 74. Without rows
    // there is no padding to count.
    Size needed() const {
        if (rows.empty()) return held;
        const float width = std::ranges::max(rows, {}, &Row::width).width;
        return larger(held, {width + 2 * pad, rowsHeight() + 2 * pad});
    }

    void placeIn(Size box) const {
        const float spareHeight = std::max(box.height - 2 * pad - rowsHeight(), 0.f);
        // The alignment counts in halves of the spare height: 0 leaves it all below the rows, 1
        // splits it, 2 puts it all above.
        const float start =
            box.height - pad - spareHeight * int(parent.verticalAlign.value_or(VerticalAlign::top)) / 2;
        float top = start, indent = 0;
        for (const Row& row : rows) {
            // A row that would go below the box starts again at the top, 24 further right, over
            // the earlier rows. The first test lets a row at the top stay there even if it is too
            // high, as starting again would gain nothing.
            if (top != start && top - row.height < 0) {
                logOnce("scene file: %s is too small for its children", parent.name.c_str());
                top = start;
                indent += RESTART_INDENT;
            }
            placeRow(row, indent, top, box);
            top -= row.height + gap;
        }
    }

private:
    struct Row {
        std::vector<const Piece*> pieces;
        float width = 0, height = 0;
    };

    void hold(const Piece& piece) {
        const Size size = piece.node->bounds().size();
        const Point anchor = piece.node->anchor();
        // Only the units count: the share depends on the parent's size, which is not settled yet.
        // A 20 by 10 piece with a centred anchor at (50, 40) needs a box of 60 by 45.
        if (const auto place = piece.sketch->place)
            held = larger(held, {place->units.x + size.width * (1 - anchor.x),
                                    place->units.y + size.height * (1 - anchor.y)});
        else
            held = larger(held, {size.width + CAPTION_MARGINS.width, size.height + CAPTION_MARGINS.height});
    }

    void append(const Piece& piece, float width) {
        const Size size = footprint(piece);
        // The row starts at minus one gap, so that its first piece adds just its own width: 100
        // and then 50 with a gap of 8 make 100 and then 158. A piece wider than the room still
        // gets a row to itself.
        if (rows.empty() || parent.column || rows.back().width + gap + size.width > width)
            rows.push_back({.width = -gap});
        Row& row = rows.back();
        row.pieces.push_back(&piece);
        row.width += gap + size.width;
        row.height = std::max(row.height, size.height);
    }

    float rowsHeight() const {
        // Starts at minus one gap for the same reason. Without rows the result is negative, but
        // then placeIn() has nothing to place.
        float height = -gap;
        for (const Row& row : rows) height += row.height + gap;
        return height;
    }

    void placeRow(const Row& row, float indent, float top, Size box) const {
        const float spareWidth = std::max(box.width - 2 * pad - row.width, 0.f);
        float left = pad + indent + spareWidth * int(parent.align.value_or(Align::left)) / 2;
        for (const Piece* piece : row.pieces) {
            const Size size = footprint(*piece);
            // Centres the piece in the height of its row: one 20 high in a row of 40 starts 10
            // below the row's top.
            putAt(*piece, left, top - (row.height - size.height) / 2, box);
            left += size.width + gap;
        }
    }

    const Sketch& parent;
    const float gap, pad;
    std::vector<Row> rows;
    Size held;  // by the children with a place of their own
};

void adopt(Node& parent, std::span<Piece> pieces, Size box) {
    // Pieces in rows have their positions already. The order of the pieces decides which lies on
    // top among children of equal z.
    for (const Piece& piece : pieces) {
        if (hasOwnPlace(piece)) putAtOwnPlace(piece, box);
        parent.add(piece.node);
    }
}

// A column, gap or padding in the sketch asks for rows whatever the size, even if the gap or
// padding is 0.
bool isSmallBox(const Sketch& sketch, Size size) {
    return size.width <= SMALL_BOX && size.height <= SMALL_BOX && !sketch.column && !sketch.gap &&
           !sketch.pad;
}

void arrangeInBox(Piece& piece, Size box);

// A slot: frame, icon and button one on the other, and a few small texts.
void arrangeSlot(Piece& slot, Size box) {
    constexpr float MARGIN = 3;
    float top = box.height - MARGIN;
    // Set from the start if the slot is a picture itself; otherwise only pictures earlier among
    // the children count for a button.
    bool hasPicture = slot.sketch->kind == Kind::image;
    for (Piece& piece : slot.children) {
        const Sketch& sketch = *piece.sketch;
        const bool isLayer = sketch.kind == Kind::image || sketch.kind == Kind::button;
        // An image or button without size and place fills the slot, and its own children are
        // arranged in the same box.
        if (isLayer && !sketch.size && !sketch.place) {
            fixSize(*piece.node, box);
            arrangeInBox(piece, box);
            putAt(piece, 0, box.height, box);
            // A button above a picture gets an empty fill, unless the sketch names one, so that
            // the picture shows through.
            const bool wouldHidePicture = hasPicture && sketch.kind == Kind::button && !sketch.fill;
            if (wouldHidePicture) as<Widget>(piece.node)->setFill(theme::NONE);
            hasPicture = hasPicture || sketch.kind == Kind::image;
            continue;
        }
        arrange(piece, {box});
        // Its position is set later, in adopt().
        if (hasOwnPlace(piece)) continue;
        const Size size = footprint(piece);
        if (sketch.kind == Kind::text) {
            // The anchor decides the side: in a box 64 wide, 0 puts the text at x = 3, 0.5 at 32
            // and 1 at 61. Texts stack downwards from the top margin.
            const Point anchor = piece.node->anchor();
            piece.node->setPosition(
                {MARGIN + (box.width - 2 * MARGIN) * anchor.x, top - size.height * (1 - anchor.y)});
            top -= size.height;
        } else {
            // Centred in both directions: a piece 20 high in a box of 64 has its top at 42 and 22
            // below it.
            putAt(piece, (box.width - size.width) / 2, (box.height + size.height) / 2, box);
        }
    }
}

void arrangeInBox(Piece& piece, Size box) {
    if (isSmallBox(*piece.sketch, box))
        arrangeSlot(piece, box);
    else
        Flow(*piece.sketch, piece.children, box).placeIn(box);
    adopt(*piece.node, piece.children, box);
}

Room roomForItem(const Piece& item, const List& list) {
    // The list must have its size by now. Items are bound by the view across the scrolling
    // direction and free along it; a panel fills the view across and keeps a least length along
    // it.
    const Size view = list.size();
    const bool isSideways = list.direction() == Direction::horizontal;
    const Size most = isSideways ? Size{ENDLESS, view.height} : Size{view.width, ENDLESS};
    if (item.sketch->kind != Kind::panel) return {most};
    return {most, isSideways ? Size{SMALLEST_ROW.width, view.height} : Size{view.width, SMALLEST_ROW.height}};
}

void arrangeList(Piece& piece, List& list, Room room) {
    // Without a size in the sketch this is provisional: it gives the items their room and is
    // replaced once they are in.
    list.setSize(piece.sketch->size.value_or(smaller(DEFAULT_LIST, room.most)));
    Size needed;
    for (Piece& item : piece.children) {
        arrange(item, roomForItem(item, list));
        // The largest width and height of single items, not their sum; how much they take together
        // comes from innerSize().
        needed = larger(needed, item.node->size());
        if (auto* widget = as<Widget>(item.node))
            list.append(widget);
        else
            list.add(item.node);
    }
    if (!piece.sketch->size) list.setSize(smaller(larger(needed, list.innerSize()), room.most));
    list.relayout();
    if (piece.sketch->fits) list.fitWindow();
}

void arrangeArea(Piece& piece, ScrollArea& area, Room room) {
    area.setSize(piece.sketch->size.value_or(smaller(DEFAULT_LIST, room.most)));
    // Wraps at the width of the area and may grow downwards without end, so the flow's need
    // becomes the inner size.
    const Flow flow(*piece.sketch, piece.children, {area.size().width, ENDLESS});
    area.setInnerSize(flow.needed());
    flow.placeIn(area.innerSize());
    adopt(area, piece.children, area.innerSize());
}

// Controls come with a size; these have none until they are given one.
Size leastSize(const Piece& piece, Room room) {
    if (room.least != Size{}) return room.least;
    const Kind kind = *piece.sketch->kind;
    const bool isBox = kind == Kind::panel || kind == Kind::image;
    const bool isBare = piece.children.empty() && piece.node->size() == Size{};
    return isBox && isBare ? DEFAULT_BOX : piece.node->size();
}

void arrange(Piece& piece, Room room) {
    Node& node = *piece.node;
    if (auto* list = as<List>(&node)) return arrangeList(piece, *list, room);
    if (auto* area = as<ScrollArea>(&node)) return arrangeArea(piece, *area, room);
    if (piece.sketch->size) fixSize(node, *piece.sketch->size);
    // With a size given, or for a text, the box is settled and the children must make do with it.
    if (piece.sketch->size || piece.sketch->kind == Kind::text) return arrangeInBox(piece, node.size());

    const Flow flow(*piece.sketch, piece.children, room.most);
    // The content is cut to the room first and raised to the least size after, so the least size
    // wins if the two conflict.
    node.setSize(larger(smaller(flow.needed(), room.most), leastSize(piece, room)));
    flow.placeIn(node.size());
    adopt(node, piece.children, node.size());
}

}  // namespace

void arrangeView(Node& root, std::vector<Piece>& pieces) {
    // There must be at least one piece: the first is the view itself, the others lie above it.
    const std::span main = std::span(pieces).first(1), others = std::span(pieces).subspan(1);
    // Most and least are both the window, so a plain panel without a size comes out exactly as
    // large as the window.
    arrange(main[0], {DESIGN_SIZE, DESIGN_SIZE});
    const Size size = main[0].node->size();
    // Measured against its own size, the piece goes with its lower left corner to the origin,
    // whatever its anchor. A place of its own takes over in adopt().
    putAt(main[0], 0, size.height, size);
    root.setSize(size);
    adopt(root, main, DESIGN_SIZE);

    // Supplies default spacing and alignment for pieces that have no common parent in the file.
    const Sketch plain;
    Flow(plain, others, DESIGN_SIZE).placeIn(DESIGN_SIZE);
    adopt(root, others, DESIGN_SIZE);
}
