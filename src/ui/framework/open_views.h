// What is open in the running scene: the views of its screens, dialogs and windows. The banner of the
// server's notices is not: it passes by for many seconds, and nobody has to answer it.
#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/scene/node.h"

namespace ui {

std::vector<WeakPtr<Node>> viewsAndWindows();

// Nothing is open but these and the task tracker, no step of the story plays, and at sea nothing holds the
// voyage.
bool isWayClear(const std::vector<WeakPtr<Node>>& alwaysThere);

// What comes by itself waits for that: a timer of the owner looks every half second, and `then` runs once the
// way was clear so many times in a row.
void whenWayIsClear(Object& owner, std::string_view key, const std::vector<WeakPtr<Node>>& alwaysThere,
    std::function<void()> then, int looks = 1);

}  // namespace ui
