// What the city pays for each kind of goods, the popular ones first.
#include "app/util/search.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "ui/common/common.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/market/rows.h"

class UIExchangeSellInfo : public IUIBase {
    static const ButtonTable<UIExchangeSellInfo> buttons;

    void OnShow() override {
        use(buttons);
        ui::setIcon(m_mainWidget, "image_165", getNpcPath(hero().lastCityId, FIGUR_MERCHANT));
        ui::fillTable(m_mainWidget, "listview_item", "panel_itemdetails",
            market::GetGoodsOrder(MarketData::getInstance(), Utils::getGoodOrder()),
            [](Widget* row, const CityDemandsDefineData& demand) {
                RefreshItemWithExchangeItem(row, demand);
            },
            {.gap = 4});
    }

    static void RefreshItemWithExchangeItem(Widget* row, const CityDemandsDefineData& demand) {
        ui::setThing(row, market::WARE_CELL, {ThingKind::goods, demand.goodsId});
        ui::setTag(row, market::WARE_CELL.frame, demand.goodsId);
        ui::setMoney(row, "label_reputation_num", demand.price);
        ui::show(row, "image_r", demand.isPopular);
    }

    void explain(Widget& goods) { UICommon::openCommonView(*this).flushGoodsDetail(goods.tag()); }
};

const ButtonTable<UIExchangeSellInfo> UIExchangeSellInfo::buttons = {
    {"button_close", &UIExchangeSellInfo::CloseMe},
    {"button_good_bg", &UIExchangeSellInfo::explain},
};

static const Window<UIExchangeSellInfo> window(_UI_MARKET_SELL_INFO);
