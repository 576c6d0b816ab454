// Things and people in a view. A screen names the widgets of its cells once, and fills each with one line:
//
//     constexpr ui::ThingCell REWARD = {.icon = "image_goods", .frame = "button_bg", .count = "label_num"};
//     ui::setThing(row, REWARD, {reward.kind, reward.id, reward.amount});
//
// A cell may be filled again with another thing: nothing of the old one stays.
#pragma once
#include "data/picture_paths.h"
#include "ui/framework/widgets.h"

namespace ui {

// The paths of a cell's widgets, as far as it has them.
struct ThingCell {
    const char* icon = nullptr;
    const char* frame = nullptr;    // shows the rarity, and carries the badges
    const char* backing = nullptr;  // "image_item_bg_lv", which is hidden
    const char* name = nullptr;     // in the colour of the rarity
    const char* count = nullptr;
    bool lightName = false;  // a common thing's name is white, not brown
    IMAGE_ICON_TYPE iconSize = IMAGE_ICON_SMALL;
};

struct ShownThing {
    ThingKind kind = ThingKind::item;
    int id = 0;
    int64_t amount = 1;
    bool enhanced = false;
    bool broken = false;  // a red icon and a badge
};

void setThing(Widget* view, const ThingCell& cell, const ShownThing& thing);

// A picture that keeps the size of its widget.
void setIcon(Widget* view, std::string_view path, const std::string& picture);
void setPortrait(Widget* view, std::string_view path, int iconIdx);  // of a player
void setFlag(Widget* view, std::string_view path, int nation);

// The pieces of setThing, for cells that differ.
Colour rarityColour(int rarity, bool light = false);  // transparent for rarity 0
void setTextColorFormIdAndType(
    Widget* view, std::string_view path, int id, ThingKind kind, bool light = false);
void setBgButtonFormIdAndType(Widget* view, std::string_view path, int id, ThingKind kind);
void setBgImageColorFormIdAndType(Widget* view, std::string_view path, int id, ThingKind kind);
void addStrengtheningIcon(Widget* view, std::string_view path, bool shown = true);  // one at most
void addequipBrokenIcon(Widget* view, std::string_view path, bool shown = true);

}  // namespace ui
