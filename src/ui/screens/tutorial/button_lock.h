// While a newcomer is led, nothing answers but what the step expects. A notice can always be closed.
#pragma once
#include <string_view>

class Node;

// Below `root`, no "button_..." takes touches, and whatever bears the name `key` does. The look stays.
void setButtonsDisable(Node* root, std::string_view key = "");

// The same without a key, and beyond buttons: whatever has a touch handler is deaf, lists do not scroll, and
// sliders, check boxes and text fields keep their values. The root is locked too.
void lockControls(Node* root, const Node* spared = nullptr);
