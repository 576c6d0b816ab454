/*
 * Opens a window that lists what the city wants and at what price. The reply is turned into rows
 * before the window is made, and the window owns these rows for as long as it is open. A tap on a
 * row's goods leads to their details.
 */
#include "ui/screens/market/city_demands.h"

#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/search.h"
#include "ui/common/details/item.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/market/rows.h"

constexpr _E_WINDOWS _UI_MARKET_SELL_INFO{208};

class UIExchangeSellInfo : public IUIBase {
public:
    explicit UIExchangeSellInfo(std::vector<market::Demand> demands = {}) : demands(std::move(demands)) {}

private:
    static const ButtonTable<UIExchangeSellInfo> buttons;

    const std::vector<market::Demand> demands;

    void OnShow() override {
        use(buttons);
        ui::setIcon(m_mainWidget, "image_165", getNpcPath(hero().lastCityId, FIGUR_MERCHANT));
        ui::fillTable(m_mainWidget, "listview_item", "panel_itemdetails", demands, showDemand, {.gap = 4});
    }

    // Static, since it needs only the row and the demand; fillTable can take it as a plain
    // function.
    static void showDemand(Widget* row, const market::Demand& demand) {
        ui::setThing(row, market::WARE_CELL, {ThingKind::goods, demand.goodsId});
        // explain receives only the tapped widget, so the goods' id travels in its tag.
        ui::setTag(row, market::WARE_CELL.frame, demand.goodsId);
        ui::setMoney(row, "label_reputation_num", demand.price);
        ui::show(row, "image_r", demand.isPopular);
    }

    void explain(Widget& goods) { ui::flushGoodsDetail(*this, goods.tag()); }
};

const ButtonTable<UIExchangeSellInfo> UIExchangeSellInfo::buttons = {
    {"button_close", &UIExchangeSellInfo::CloseMe},
    {"button_good_bg", &UIExchangeSellInfo::explain},
};

static const Window<UIExchangeSellInfo> window(_UI_MARKET_SELL_INFO);

void openCityDemands(const wire::GetCityDemandsResult& city) {
    UIManager::OpenUI(
        _UI_MARKET_SELL_INFO, make<UIExchangeSellInfo>(market::demandsOf(city, Utils::getGoodOrder())));
}
