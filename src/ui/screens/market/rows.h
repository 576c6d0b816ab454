// How the market writes a thing, a sum and a tax into its lists and dialogs.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "ui/screens/market/wares.h"

namespace market {

inline constexpr ui::ThingCell WARE_CELL = {.icon = "image_goods",
    .frame = "button_good_bg",
    .backing = "image_item_bg_lv",
    .name = "label_goods_name",
    .lightName = true};

void showThing(
    Widget* view, const ui::ShownThing& thing, const std::string& name, const char* label = WARE_CELL.name);

void showWareOnSale(Widget* row, const Ware& ware);
void showOwnWare(Widget* row, const Ware& ware);

// Fills a page's "listview_goods" from its own first item, or says that there is nothing. A heading takes
// some of its height.
void setHeading(Widget* page, bool shown);
void fillPage(Widget* page, int count, std::function<void(Widget* row, int index)> fill);

// Into one of the panels "panel_tax_num", "panel_cost_num" ..., whose coin moves up to the digits.
void setSum(Widget* view, std::string_view panel, int64_t coins);
void setSum(Widget* view, std::string_view panel, const std::string& digits);

void setTaxCaption(Widget* view, std::string_view label, int64_t tax);  // Tax(5.00%):

// "panel_ship_weight": the load that there will be, of so much. Both are in hundredths.
void showLoad(Widget* view, int64_t load, int64_t capacity);

// The rows of so many ships' shares, two a line. The dialog is only as high as their lines.
void showShareRows(Widget* dialog, int ships);

std::string priceText(double unitPrice);

// The arrow and the figure of a "panel_up", "panel_down" or the like.
void showTrend(Widget* panel, Trend trend);

}  // namespace market
