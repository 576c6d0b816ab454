// What the pages of the character centre have in common.
#pragma once
#include "ui/common/details/legend.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/widgets.h"

inline constexpr const char* SIDE_LIST = "listview_two_butter";

// A page that cannot be drawn without a reply asks for it so many times, and then lets the player go.
inline constexpr int MOST_ATTEMPTS = 3;

// "button_more" shows when the list has more than fits, and is bright until it has been scrolled to its end.
void hintAtMore(Widget* view, std::string_view list = SIDE_LIST);

// A tap on the icon opens a pop-up of the owner.
void explainByLegend(Node& owner, Widget* icon, Legend legend, BubbleSide side = BubbleSide::right);

std::string wornTitleName();
