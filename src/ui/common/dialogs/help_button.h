// A button that opens a help text among the owner's pop-ups.
#pragma once
#include <string>

#include "ui/common/notices/help.h"
#include "ui/framework/widgets.h"

namespace ui {

inline void offerHelp(
    Node& owner, Widget* view, std::string_view button, std::string title, std::string text) {
    onTap(view, button, [&owner, title, text] { ui::flushInfoBtnView(owner, title, text); });
}

}  // namespace ui
