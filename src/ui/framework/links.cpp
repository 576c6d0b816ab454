/*
 * Makes texts react to a touch. SetCallbackForRichText() sends the links inside a rich text
 * through linkedThing(), which reads an item from the target, and opens that item's details; other
 * targets do nothing. setLink() turns a whole label into one underlined link with its own action.
 */
#include "ui/framework/links.h"

#include "core/doors/details.h"
#include "core/util/strings.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"

namespace ui {

namespace {

// Of "name=value".
std::optional<int> valueOf(std::string_view pair) {
    const auto sides = StrUtils::SplitString(pair, '=');
    // "a=12" gives 12, and a part without a value gives nothing.
    return sides.size() < 2 ? std::nullopt : std::optional(StrUtils::toInt(sides[1]));
}

}  // namespace

std::optional<ThingAmount> linkedThing(std::string_view target) {
    const auto halves = StrUtils::SplitString(target, ':');
    if (halves.size() < 2 || halves[0] != "item") return {};
    const auto pairs = StrUtils::SplitString(halves[1], '&');
    if (pairs.size() < 2) return {};
    // Order decides, not the names before the equals signs: "item:a=12&b=3" is the thing with id
    // 12 of kind 3, with an amount of 1.
    const auto id = valueOf(pairs[0]), kind = valueOf(pairs[1]);
    if (!id || !kind) return {};
    return ThingAmount{ThingKind(*kind), *id, 1};
}

void SetCallbackForRichText(RichText* text, Node& owner) {
    if (!text) return;
    // The weak pointer lets a touch do nothing once the owner is gone.
    text->onLink([owner = WeakPtr(&owner)](const std::string& target) {
        if (const auto thing = linkedThing(target); thing && owner)
            doors::openGoodInfo(*owner, thing->kind, thing->id);
    });
}

void setLink(Widget* view, std::string_view path, std::string_view text, std::function<void()> then,
    std::string_view colour) {
    constexpr int PRESSED = 120, OPAQUE = 255;
    Widget* label = find(view, path);
    if (!label) return;
    setText(label, "", setTextUnderline(text, colour));
    label->setTouchable(true);
    label->onTouch([then = std::move(then)](Widget& touched, TouchPhase phase) {
        // Dimmed while the finger is down; any other phase, not just the end, restores it.
        touched.setOpacity(phase == TouchPhase::began || phase == TouchPhase::moved ? PRESSED : OPAQUE);
        if (phase == TouchPhase::ended && then) then();
    });
}

}  // namespace ui
