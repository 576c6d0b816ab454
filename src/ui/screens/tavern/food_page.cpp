/*
 * Lists the menu from the bar info and sells a dish or a drink to the whole crew at once. A tap on
 * an entry asks for the silver, agreement sends the request, and the reply opens a result view.
 * visit.barInfo must be present before open(), which reads it without a check.
 */
#include "ui/screens/tavern/food_page.h"

#include "data/legacy/shop_data.h"
#include "net/requests/tavern.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "wire/tavern.h"

namespace tavern {

namespace {

constexpr const char* VIEW = "tarven/navrelUI_tarven_order.csb";
constexpr const char* RESULT = "tarven/navrelUI_tarven_order_result.csb";

}  // namespace

const ReplyTable<FoodPage> FoodPage::replies = {
    on<wire::BarConsumeResult>(&FoodPage::served),  // of the sailors' treat too
};

FoodPage::FoodPage(UIBasicLayer& tavern, Visit& visit) : Page(tavern, visit, VIEW) {
    use(replies);
}

void FoodPage::open() {
    slideIn();
    const wire::GetBarInfoResult& info = *visit.barInfo;
    initFoodAndDrink("listview_food", Consumption::food, info.foodMenu, info.n_foodMenu);
    initFoodAndDrink("listview_drink", Consumption::drink, info.drinkMenu, info.n_drinkMenu);
    ui::addListViewBar(view(), "listview_order");
}

void FoodPage::initFoodAndDrink(
    const char* list, Consumption kind, wire::BarMenuDefine** entries, size_t count) {
    // The name and the picture go by nameId, while the order goes by the entry's own id. Both id
    // and price are copied into the handler.
    const auto fillRow = [this, kind](Widget* row, const wire::BarMenuDefine& entry) {
        ui::setText(row, "label_item_name", tables().m_foodDrink[entry.nameId].name);
        ui::setNumber(row, "label_silver_num", entry.price);
        ui::setIcon(row, "image_item", "res/food_icon/food_" + std::to_string(entry.nameId) + ".png");
        ui::onTap(row, "", [this, kind, id = entry.id, price = entry.price] { order(kind, id, price); });
    };
    ui::fillList(view(), list, "button_item", wire::list(entries, count), fillRow);
}

// The price is per sailor: 12 silver for a crew of 50 asks for 600. Without a crew there is nobody
// to serve, so nothing is offered.
void FoodPage::order(Consumption kind, int id, int price) {
    if (visit.crew <= 0) return tell("TIP_PUP_NOT_SAILOR");
    askForSilver("TIP_PUP_FOODANDDRINK_TITLE", "TIP_PUP_FOODANDDRINK_CONTENT", price * visit.crew,
        [this, kind, id] { request::barConsume(id, int(kind), &screen); });
}

void FoodPage::served(const wire::BarConsumeResult& reply) {
    // The sailors' treat is answered by the same type of reply, and must not open this page's
    // result view.
    if (Consumption(reply.actionCode) == Consumption::sailorsTreat) return;
    ui::onTap(screen.openView(RESULT), "button_yes", [this] { screen.closeView(RESULT); });
}

}  // namespace tavern
