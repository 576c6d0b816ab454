// Typing with the device's own input.
#pragma once
#include "engine/ui/editbox.h"

namespace ui {

// Puts a named edit box in the place of a scene file's text field, whose placeholder it takes over.
// `returned` runs whenever the typing ends. Null without such a field.
EditBox* replaceByEditBox(
    Widget* view, std::string_view field, std::string_view name, std::function<void()> returned = nullptr);

}  // namespace ui
