// The view of the city's information, as far as the palace and the guided palace fill it alike.
#pragma once
#include "ui/common/cities/city_sheet.h"

namespace wire {
struct GetPalaceInfoResult;
}

namespace palace {

inline constexpr const char* INFO_VIEW = "palace/navrelUI_palace_info.csb";
inline constexpr CitySheet::Layout INFO_SHEET = {.file = INFO_VIEW,
    .title = "image_title_bg",
    .list = "listview_content",
    .developmentHelp = "button_citydevelop_info",
    .taxHelp = "button_rate_info",
    .marksWithRoomToTheRight = 7};  // all of them

enum class Licence { forSale, held, suspended };  // the last: held, but the hero lacks the fame to use it

void showBussinessliceView(Widget* view, Licence licence, int price, const wire::GetPalaceInfoResult& palace);
void removeBlock(Widget* view, const char* name);  // of a panel's "listview_content": those below move up

}  // namespace palace
