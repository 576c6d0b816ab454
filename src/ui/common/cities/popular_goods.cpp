// The goods that sell well in the hero's city, two to a row.
#include "ui/common/cities/popular_goods.h"

#include "data/global_config.h"
#include "net/protocol.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"

namespace {

// Also the index of the template, since entries count from 0.
constexpr int HEAD_ENTRIES = 2;  // the row template follows them

struct Slot {
    const char *button, *name;
};

constexpr Slot LEFT = {"button_good_bg_1", "label_goods_name_1"};
constexpr Slot RIGHT = {"button_good_bg_1_0", "label_goods_name_1_0"};

void fillSlot(Widget* row, const Slot& slot, int goodsId) {
    Widget* button = ui::find(row, slot.button);
    ui::setTag(button, "", goodsId);
    ui::setIcon(button, "image_goods", getGoodsIconPath(goodsId));
    ui::setText(row, slot.name, getGoodsName(goodsId));
}

}  // namespace

void ui::OpenViewAllPopularGoods(Node& owner) {
    Widget* view = UICommon::openCommonView(owner).showView("common/navrelUI_common_popular.csb");
    List* list = ui::find<List>(view, "listview_friend");
    // Without the list there is nothing to fill, and the view stays as it was opened.
    if (!list) return;
    const Ids& goods = protocol().popularGoods;
    const int refreshHour = NRGlobalConfig::GetConfigValue("pop_goods_refresh_hour");
    ui::setPhrase(list, "text_desc_num", "IDS_POPULAR_GOODS_NUMBER", {{"[num]", goods.size()}});
    ui::setPhrase(list, "text_desc", "TIP_POPULAR_GOODS_TIME_DESC", {{"[time]", refreshHour}});

    // The loop below takes the template out of the list too, so this reference must be held first
    // to keep it alive for the copies.
    const RefPtr<Widget> rowTemplate = list->item(HEAD_ENTRIES);
    while (list->count() > HEAD_ENTRIES) list->removeLast();
    // Each step takes a pair: five goods make rows of 0 and 1, 2 and 3, and 4 alone. With no goods
    // only the head entries remain, and the number reads 0.
    for (size_t first = 0; first < goods.size(); first += 2) {
        Widget* row = ui::appendRow(list, rowTemplate);
        fillSlot(row, LEFT, goods[first]);
        // An odd last item has no partner, so the right half is hidden instead of showing what the
        // template holds there.
        if (first + 1 < goods.size())
            fillSlot(row, RIGHT, goods[first + 1]);
        else
            ui::hide(row, {RIGHT.button, RIGHT.name});
    }
    ui::addListViewBar(view, "listview_friend");
}
