// The look of a line that tells something in passing. Screens show theirs by UIInform, windows by UIManager.
#pragma once

class Widget;

namespace ui {

// Makes the toast as wide as its text, and moves it where it covers no other text.
void fitToast(Widget* toast);

}  // namespace ui
