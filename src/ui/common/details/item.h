// The pop-ups of goods, items and special items. A drop button shows only when there is a function for it.
#pragma once
#include <functional>

class Node;

namespace ui {

void flushGoodsDetail(Node& owner, int goodsId, std::function<void()> drop = nullptr);
void flushItemsDetail(Node& owner, int itemId, std::function<void()> drop = nullptr);
void flushSpecialDetail(Node& owner, int specialId, std::function<void()> drop = nullptr);

void showItemWindow(int itemId);

}  // namespace ui
