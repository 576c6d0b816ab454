#pragma once
#include <functional>

class Node;

namespace ui {

// The pop-up of a drawing. Its drop button shows only when there is a function for it.
void flushDrawingDetail(Node& owner, int itemId, std::function<void()> drop = nullptr);

void showDrawingWindow(int itemId);

}  // namespace ui
