// The gift that the player may give each of his friends once a day.
#pragma once
#include <functional>

class Node;

namespace ui {

void giveGift(Node& owner, int cid, std::function<void()> given);  // which runs after the toast

}  // namespace ui
