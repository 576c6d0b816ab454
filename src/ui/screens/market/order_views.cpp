/*
 * Turns the server's order lists into StandingOrder and shows them as rows or in a details view.
 * Both kinds of list go through orderOf for their common fields; own orders then get their id,
 * name and enhancement. The time left is worked out when a row or view is drawn and does not count
 * down by itself.
 */
#include "ui/screens/market/order_views.h"

#include "core/platform/utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/common/details/good_info.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/rich_wrap.h"
#include "ui/framework/screen.h"
#include "ui/framework/short_names.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"
#include "ui/screens/market/order_rules.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/market/trade_dialog.h"
#include "wire/market.h"

namespace market {

namespace {

constexpr const char* DETAILS_VIEW = "market/navrelUI_market_order_view.csb";

// A template, since the two wire types share these field names but no base. The thing's amount and
// price are the order's.
StandingOrder orderOf(const auto& order) {
    const Ware ware = {.thing = {ThingKind(order.itemType), order.itemId, order.number},
        .price = order.price,
        .uniqueId = int(order.uniqueId)};
    return {ware, order.expTime, order.cityId};
}

// The clock is in milliseconds and expTime in seconds. A negative expTime counts as 0, which comes
// out as long past.
int64_t secondsLeft(const StandingOrder& order) {
    return std::max<int64_t>(order.expTime, 0) - Utils::gettime() / 1000;
}

// Names with Chinese characters are cut by bytes, since these are wider and longer in storage: 45
// bytes hold 15 characters of three bytes.
std::string nameInRow(const std::string& name) {
    constexpr int LETTERS = 30, WIDE_BYTES = 45;
    if (!ui::isChineseCharacterIn(name)) return ui::apostrophe(name, LETTERS);
    return ui::cutToBytes(name, WIDE_BYTES);
}

}  // namespace

std::vector<StandingOrder> ordersOf(const wire::GetOrderListResult& own) {
    std::vector<StandingOrder> orders;
    for (const wire::OrderDefine& listed : wire::list(own.orders, own.n_orders)) {
        // The reference is good until the vector grows again, which happens in the next round at
        // the earliest.
        StandingOrder& order = orders.emplace_back(orderOf(listed));
        order.orderId = listed.orderId;
        order.ware.thing.enhanced = listed.optionalItemNum > 0;
        // The name may be null on the wire, and a string must not be built from null.
        order.ware.ownName = listed.item_name ? listed.item_name : "";
    }
    return orders;
}

// These orders get no orderId, so it stays empty and they can't be cancelled through it.
std::vector<StandingOrder> ordersOf(const wire::GetRecentOrderResult& recent) {
    std::vector<StandingOrder> orders;
    for (const wire::RecentOrderDefine& listed : wire::list(recent.orders, recent.n_orders))
        orders.push_back(orderOf(listed));
    return orders;
}

// The price is for one unit; the row shows no total. The city id must be in the table.
void showOrder(Widget* row, const StandingOrder& order) {
    showThing(row, order.ware.thing, nameInRow(order.ware.name()));
    ui::setMoney(row, "label_price_num", order.ware.price);
    ui::setCount(row, "label_goods_num", order.ware.thing.amount);
    ui::shrinkToWidth(row, "label_goods_num");
    ui::setText(row, "label_city", tables().m_cities[order.cityId].name);
    ui::setText(row, "label_days_num", roughTimeLeft(secondsLeft(order)));
}

// Works on copies of the order's data, so the handlers don't need the order after the call. They
// do hold the screen by reference, which must outlive the view.
void openOrderOperate(UIBasicLayer& screen, const StandingOrder& order, std::function<void()> cancel) {
    // Made anew from kind, id and amount, so the enhanced mark is not carried into this view.
    const ui::ShownThing thing = {order.ware.thing.kind, order.ware.thing.id, order.ware.thing.amount};
    Widget* view = screen.openView(DETAILS_VIEW);
    showThing(view, thing, ui::apostrophe(order.ware.name(), 12, 25));
    ui::setMoney(view, "label_amount", order.ware.price);  // the file has these two names the wrong way round
    ui::setCount(view, "label_price_num", thing.amount);
    ui::setText(view, "label_day", exactTimeLeft(secondsLeft(order)));
    ui::setText(view, "label_city", tables().m_cities[order.cityId].name);
    // Multiplied as doubles, which can't overflow as integers would, and brought back to whole
    // coins: 250 at 40 make 10000.
    ui::setMoney(view, "label_total_num", truncated(double(order.ware.price) * thing.amount));
    ui::placeBefore(view, "image_silver_1", "label_total_num");

    ui::onTap(view, WARE_CELL.frame, [&screen, thing] { ui::openGoodInfo(screen, thing.kind, thing.id); });
    ui::onTap(view, "button_close", [&screen] { screen.closeView(DETAILS_VIEW); });
    // A null cancel hides the button, so the handler below, which calls cancel without a check, is
    // not offered.
    ui::show(view, "button_cancel_order", cancel != nullptr);
    ui::onTap(view, "button_cancel_order", [&screen, cancel = std::move(cancel)] {
        screen.closeView(DETAILS_VIEW);
        cancel();
    });
}

void openRecentOrderOperate(UIBasicLayer& screen, const StandingOrder& order) {
    openOrderOperate(screen, order, nullptr);
}

// The player's present city is called local instead of by its name.
std::string orderReminder(int cityId) {
    constexpr int BROWN = 1, ORANGE = 5;
    const std::string city =
        cityId == hero().lastCityId ? ui::phrase("IDS_LOCAL") : tables().m_cities[cityId].name;
    // The city gets its colour before it is filled in, so its tag lies inside the brown one of the
    // whole sentence; the html tag must be outermost.
    const std::string text = ui::fill(ui::phrase("IDS_ORDER_REMINDER"),
        {{"[cityname]", ui::wrapRichText(city, ui::RichTag::font, ORANGE)}});
    return ui::wrapRichText(ui::wrapRichText(text, ui::RichTag::font, BROWN), ui::RichTag::html);
}

}  // namespace market
