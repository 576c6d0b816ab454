/*
 * Works out the sums of an order, lists what may be ordered and puts the time left into words.
 * OrderTerms calculates in doubles and cuts or rounds with the helpers from prices, so the same
 * noise is removed throughout. The lists and prices come straight from the game's tables, with the
 * kind deciding which table an id belongs to.
 */
#include "ui/screens/market/order_rules.h"

#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "ui/framework/clocks.h"
#include "ui/framework/widgets.h"

namespace market {

namespace {

// Relies on the order of ThingKind: a kind placed between these two counts as an item.
bool isInItemTable(ThingKind kind) {
    return kind >= ThingKind::shipEquipment && kind <= ThingKind::drawing;
}

}  // namespace

int64_t OrderTerms::taxAmount() const {
    return taxOn(double(amount) * price, tax);
}

// The tax is added to the value and the fee comes on top untaxed. 3 at 101 with tax 250 and fee 10
// make 310.575 + 10 = 320.575; the caller rounds it.
double OrderTerms::cost() const {
    return double(amount) * price * (WHOLE_TAX + tax) / WHOLE_TAX + fee;
}

// Tax and fee both come off. The same 3 at 101 leave 295.425 - 10 = 285.425, so 285; a high fee
// can make it negative.
int64_t OrderTerms::income() const {
    return truncated(double(amount) * price * (WHOLE_TAX - tax) / WHOLE_TAX - fee);
}

// Starts from the income already cut to whole coins, so that it agrees with the income on show.
int64_t OrderTerms::profit() const {
    return truncated(double(income()) - amount * averageCost);
}

std::vector<int> orderableIds(ThingKind kind) {
    const int highestLevel = NRGlobalConfig::GetConfigValue("max_player_level");
    std::vector<int> ids;
    if (kind == ThingKind::goods) {
        // Goods ids are taken to run from 1 to the table's size without a gap.
        for (int id = 1; id <= int(tables().m_goods.size()); ++id) ids.push_back(id);
    } else if (kind == ThingKind::ship) {
        // Ships and items above the highest player level are left out, as are those barred from
        // trade.
        for (const SHIP_RES& ship : tables().m_ships)
            if (!ship.no_trade && ship.require_level <= highestLevel) ids.push_back(ship.id);
    } else if (isInItemTable(kind)) {
        // An item's `type` is its kind; what `sub_type` means differs from kind to kind.
        for (const ITEM_RES& item : tables().m_items)
            if (ThingKind(item.type) == kind && !item.no_trade && item.required_lv <= highestLevel)
                ids.push_back(item.id);
    } else if (kind == ThingKind::special) {
        ids.push_back(int(CurrencyItem::premium));
    }
    return ids;
}

// The id must exist in the table of its kind. Kinds outside goods, ships and items are looked up
// among the specials.
int cataloguePrice(ThingKind kind, int id) {
    if (kind == ThingKind::goods) return tables().m_goods[id].price;
    if (kind == ThingKind::ship) return tables().m_ships[id].price;
    return isInItemTable(kind) ? tables().m_items[id].price : tables().m_specials[id].price;
}

bool isBarredFromTrade(ThingKind kind, int id) {
    if (kind == ThingKind::ship) return tables().m_ships[id].no_trade == 1;
    return isInItemTable(kind) && tables().m_items[id].no_trade == 1;
}

std::string roughTimeLeft(int64_t seconds) {
    constexpr int64_t MARGIN = 3;
    if (seconds <= MARGIN) return ui::phrase("TIP_EXCHANGE_ORDER_OUT_TIME");
    // An order counts as over 3 seconds early. With 5403 seconds, 5400 are left, which is one full
    // hour and a part, so the text says under 2 hours.
    const int64_t left = seconds - MARGIN;
    // Days are rounded down and marked as more than, while hours and minutes go up to the next
    // unit and are marked as less than.
    if (left >= ui::DAY) return "> " + ui::days(left / ui::DAY);
    const int64_t unit = left >= ui::HOUR ? ui::HOUR : ui::MINUTE;
    return "< " + ui::formatHourMinuteSecond((left / unit + 1) * unit);
}

std::string exactTimeLeft(int64_t seconds) {
    return seconds < 1 ? ui::phrase("TIP_EXCHANGE_ORDER_OUT_TIME") : ui::formatHourMinuteSecond(seconds);
}

}  // namespace market
