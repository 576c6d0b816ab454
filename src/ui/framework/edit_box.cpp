/*
 * Swaps a text field from a scene file for an edit box of the same size and place, with lettering
 * set here.
 */
#include "ui/framework/edit_box.h"

#include "data/static/catalogue/fonts.h"
#include "ui/framework/widgets.h"

namespace {

constexpr float FONT_SIZE = 26;
constexpr Colour INK = {46, 29, 14}, PLACEHOLDER_INK = {116, 98, 71};
constexpr int BOX_Z = 100;

}  // namespace

EditBox* ui::replaceByEditBox(
    Widget* view, std::string_view field, std::string_view name, std::function<void()> returned) {
    auto* pattern = find<TextField>(view, field);
    if (!pattern) return nullptr;
    const auto box = make<EditBox>(pattern->size(), "input.png");
    box->setName(name);
    box->setAnchor(pattern->anchor());
    box->setPosition(pattern->position());
    box->setPlaceholder(pattern->placeholder());
    box->placeholderLettering().setColour(PLACEHOLDER_INK);
    box->lettering().setFont(FONT_REGULAR);
    box->lettering().setFontSize(FONT_SIZE);
    box->lettering().setColour(INK);
    // Other edit events are dropped; only the end of typing reaches the caller.
    box->onEdit([returned = std::move(returned)](TextEntry&, EditEvent event) {
        if (event == EditEvent::returned && returned) returned();
    });
    // The same parent, since the copied position and anchor are meant relative to it. The parent
    // also keeps the box alive after the return.
    pattern->parent()->add(box, BOX_Z);
    // Hidden, not removed: `field` still finds the pattern, and `name` finds the box.
    pattern->setVisible(false);
    return box;
}
