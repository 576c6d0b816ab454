/*
 * Opens the warning pop-ups, one chosen by level, one worded by the caller.
 */
#pragma once
#include <string>

#include "ui/common/notices/warning_level.h"

class Node;

namespace ui {

void flushWarning(Node& owner, WARNING_LV level);
void flushWarningLongText(Node& owner, const std::string& title, const std::string& text);  // tips' keys

}  // namespace ui
