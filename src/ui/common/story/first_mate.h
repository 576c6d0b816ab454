// The first mate, who introduces an event and leaves before its first page. The view has her portrait
// "image_bargirl" beyond its left edge, and "image_dialog_bg" with "label_bargirl" and "label_content".
#pragma once
#include <string_view>

class Widget;

namespace ui {

void bringInFirstMate(Widget* view, std::string_view speech);  // a key of the tips table
void sendOffFirstMate(Widget* view);                           // takes 0.8 seconds

}  // namespace ui
