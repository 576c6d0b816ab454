// A dialog is a small view over its owner that ends with any of its answers. What an answer does is a
// function, which holds all that it needs: no screen remembers which dialog is open, and the end of the
// dialog or its owner drops it.
#pragma once
#include <functional>
#include <string>

#include "engine/ui/widget.h"
#include "ui/framework/sounds.h"

namespace ui {

// Returns the main widget, null when the file is missing. An open dialog of the same file is replaced.
Widget* openDialog(Node& owner, const std::string& file);
Widget* findDialog(const Node& owner, const std::string& file);  // null while it is closed
void closeDialog(Widget* dialog);

// The button closes the dialog, and then the function runs.
void onAnswer(Widget* dialog, std::string_view button, std::function<void()> then = nullptr,
    Sound sound = Sound::click);

void makeRed(Widget* dialog, std::string_view button);  // it fights, or gives something up

// Every button does so. Give the answers that differ afterwards.
void onAnyAnswer(Widget* dialog, const std::function<void()>& then = nullptr);

}  // namespace ui
