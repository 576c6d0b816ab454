// The notices of a new level, beside what the hero now has. A tap closes each.
#pragma once
#include <functional>

namespace wire {
struct ReachCityResult;
}

class Node;

namespace ui {

// An arrival brings the captains' gains too, which play if their panel is open.
void flushPlayerLevelUp(
    Node& owner, const wire::ReachCityResult* arrival = nullptr, std::function<void()> closed = nullptr);
void flushPrestigeLevelUp(Node& owner, std::function<void()> closed = nullptr);
void flushPrestigeLevelDown(Node& owner, std::function<void()> closed = nullptr);

// Those that there are, one after the other.
void showNewLevels(Node& owner, bool isNewLevel, bool isNewFameLevel, std::function<void()> closed);

}  // namespace ui
