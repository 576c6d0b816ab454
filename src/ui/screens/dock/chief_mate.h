// What the first mate does and says at the dock.
#pragma once
#include <string>

#include "ui/screens/dock/purchase_rules.h"

class Node;
class UIBasicLayer;
class Widget;

namespace dock {

// In the dock's main view: the mate steps in and speaks, and the buttons swing in.
void showCaptainChat(Widget* view);
void tellAutoBuy(const UIBasicLayer& screen, int64_t cost, int hiringFee);
void buttonAction(Widget* view, double delay);

// Reports what has gone wrong, above all other views.
void showFallInfomation(UIBasicLayer& screen, const std::string& key);

// The question, behind a warning when a hull is nearly gone.
std::string askWithWarning(const std::string& question);

// A warning button shows only while there is a shortage, and tells of it when it is tapped.
void showShortage(Widget* view, const char* button, Shortage shortage);
void explainShortage(Node& owner, const Widget& button);

}  // namespace dock
