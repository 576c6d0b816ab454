/*
 * Dresses the widgets of one cell for a thing: icon, frame, name, count and badges. setThing finds
 * each part once and hands it to the setters with an empty path, which means the widget itself; a
 * part that the cell lacks is null, and the setters pass over it. Whatever depends on the thing is
 * set both ways, on and off, so a cell can be used again. Rarity picks colours and frame pictures
 * by number.
 */
#include "ui/framework/thing_cells.h"

#include "engine/ui/theme.h"
#include "ui/framework/numbers.h"

namespace ui {

namespace {

struct Badge {
    const char *name, *picture;
    Point corner;
    Colour standIn;
};

constexpr Badge ENHANCED = {"goods_intensify", "res/rarity/goods_intensify.png", {0, 0}, theme::GREEN};
constexpr Badge BROKEN = {"equip_broken_icon", "res/rarity/equip_broken.png", {1, 1}, theme::RED};

// Any earlier badge of that name goes first, so repeated calls never pile up, and a call with
// shown false is a plain removal.
void showBadge(Widget* cell, const Badge& badge, bool shown) {
    constexpr int ABOVE_ALL = 10000;
    if (!cell) return;
    if (Node* old = cell->child(badge.name)) old->remove();
    if (!shown) return;
    const Size box = cell->size();
    const auto image = make<Image>(badge.picture);
    image->setName(badge.name);
    image->setFill(badge.standIn);
    image->setFit(false);
    // The badge is recognised by its address, so the constant itself must be passed, not a copy.
    // In a box of 90 by 60 it becomes 30 by 20. The broken badge gets this size only when its
    // picture does not show.
    if (&badge == &ENHANCED || !image->showsPicture()) image->setSize({box.width / 3, box.height / 3});
    // Anchor and position use the same corner, which keeps the badge inside the box: with {1, 1}
    // its own far corner lies on that of the cell.
    image->setAnchor(badge.corner);
    image->setPosition({box.width * badge.corner.x, box.height * badge.corner.y});
    cell->add(image, ABOVE_ALL);
    // The badge takes the cell's mask, so that the same cameras draw both.
    image->setMask(cell->mask());
}

std::string rarityPicture(const std::string& name, int rarity) {
    return "res/rarity/" + name + "_" + std::to_string(rarity) + ".png";
}

}  // namespace

void setThing(Widget* view, const ThingCell& cell, const ShownThing& thing) {
    const auto part = [view](const char* path) { return path ? find(view, path) : nullptr; };
    Widget *icon = part(cell.icon), *frame = part(cell.frame), *name = part(cell.name);

    setIcon(icon, "", getThingIconPath(thing.kind, thing.id, cell.iconSize));
    // Set for whole things too, as the icon may still be red from the thing before.
    setLook(icon, "", thing.broken ? Look::red : Look::normal);
    setBgButtonFormIdAndType(frame, "", thing.id, thing.kind);
    setBgImageColorFormIdAndType(part(cell.backing), "", thing.id, thing.kind);
    addStrengtheningIcon(frame ? frame : icon, "", thing.enhanced);
    addequipBrokenIcon(frame ? frame : icon, "", thing.broken);
    setText(name, "", getThingName(thing.kind, thing.id));
    setTextColorFormIdAndType(name, "", thing.id, thing.kind, cell.lightName);
    if (cell.count) setTextSizeAndOutline(view, cell.count, thing.amount);
}

void setIcon(Widget* view, std::string_view path, const std::string& picture) {
    Widget* widget = find(view, path);
    // A widget without a size is left to its own setting, because holding a picture to a size of
    // zero would show nothing.
    if (widget && widget->size() != Size{}) widget->setFit(false);
    setPicture(view, path, picture);
}

void setPortrait(Widget* view, std::string_view path, int iconIdx) {
    setIcon(view, path, getPlayerIconPath(iconIdx));
}

void setFlag(Widget* view, std::string_view path, int nation) {
    setIcon(view, path, getCountryIconPath(nation));
}

Colour rarityColour(int rarity, bool light) {
    constexpr Colour COLOURS[] = {{40, 25, 13}, {40, 160, 45}, {42, 117, 169}, {154, 71, 218}, {195, 101, 6}};
    // Rarities count from 1 and the table from 0, so rarity 4 reads entry 3. Anything outside 1 to
    // 5 gets alpha 0 instead of a read past the table. A light name changes rarity 1 alone.
    if (rarity < 1 || rarity > std::ssize(COLOURS)) return {0, 0, 0, 0};
    return rarity == 1 && light ? Colour{255, 255, 255} : COLOURS[rarity - 1];
}

void setTextColorFormIdAndType(Widget* view, std::string_view path, int id, ThingKind kind, bool light) {
    setColour(view, path, rarityColour(rarityOf(id, kind), light));
}

void setBgButtonFormIdAndType(Widget* view, std::string_view path, int id, ThingKind kind) {
    show(view, path);
    setIcon(view, path, rarityPicture("bgButton", rarityOf(id, kind)));
}

void setBgImageColorFormIdAndType(Widget* view, std::string_view path, int id, ThingKind kind) {
    // The picture is set even though the widget is hidden, so it matches the thing if something
    // shows the widget later.
    setIcon(view, path, rarityPicture("bgImage", rarityOf(id, kind)));
    hide(view, path);
}

void addStrengtheningIcon(Widget* view, std::string_view path, bool shown) {
    showBadge(find(view, path), ENHANCED, shown);
}

void addequipBrokenIcon(Widget* view, std::string_view path, bool shown) {
    showBadge(find(view, path), BROKEN, shown);
}

}  // namespace ui
