// A page of the game's public web service, shown inside a view.
#pragma once
#include <string_view>

#include "engine/ui/widget.h"

namespace ui {

inline constexpr std::string_view TERMS_PAGE = "/eula.php";

// A web view that fills the frame. The page is a path on the deployment's WEB_HOST.
void showWebPage(Widget* view, std::string_view frame, std::string_view page);

}  // namespace ui
