// What comes and goes by itself over whatever is open: toasts, and cards that tell what was gained. Screens
// show their toasts by UIInform, windows by UIManager.
#pragma once
#include <string_view>
#include <vector>

class Widget;

namespace ui {

void fitToast(Widget* toast);  // makes it as wide as its text, and keeps it off others

// While the view is open, moves it up or down by the first of these ways with which the part of that name
// covers nothing that can be read, also when something opens under it. Without any, it stands where its file
// says.
void keepOffTexts(Widget* view, std::string_view part, const std::vector<float>& ways);

}  // namespace ui
