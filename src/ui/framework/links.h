// Texts with links, as in the chat: <a href='item:id=1001&type=1'>. A tap on one opens the details of that
// thing over the text's owner. Other links do nothing.
#pragma once
#include <optional>

#include "core/things.h"
#include "engine/text/richtext.h"

namespace ui {

std::optional<ThingAmount> linkedThing(std::string_view target);  // none unless it is a whole "item:" link
void SetCallbackForRichText(RichText* text, Node& owner);

// Underlines a plain text, such as a player's name, and makes its label a button that pales under the finger.
void setLink(Widget* view, std::string_view path, std::string_view text, std::function<void()> then,
    std::string_view colour = "#2E1D0E");

}  // namespace ui
