#pragma once

class Node;

namespace ui {

void OpenViewAllPopularGoods(Node& owner);

}  // namespace ui
