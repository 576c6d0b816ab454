// The next size of the bag: what it costs, the question whether to buy it, and the purchase.
#pragma once
#include <functional>
#include <optional>

class Node;

std::optional<int> nextBagFee(int currentCapacity);  // none for the largest bag, and for an unknown one

namespace ui {

using BagEnlarged = std::function<void(int capacity)>;

struct BagOffer {
    std::optional<int> fee;
    const char* text = "TIP_CENTER_ITEM_BAG_EXPAND_CONTENT";
    const char* withoutFee = "TIP_CENTER_ITEM_BAG_EXPAND_MAX";  // told in place of the question
    bool isAlwaysForSilver = false;  // whatever the server's code, it is refused for want of silver
};

void askToExpandBag(Node& owner, const BagOffer& offer, BagEnlarged enlarged = nullptr);

// What the mark of an overloaded bag says. The player may also go and sort the bag out.
void explainOverweight(Node& owner, int capacity, BagEnlarged enlarged, std::function<void()> sortOut);

}  // namespace ui
