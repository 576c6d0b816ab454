// The two windows that buy from a union's shop: so many of a row, or just one. The parameter is the row's id.
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/union/rules.h"

class UnionPurchase : public IUIBase {
protected:
    int m_rowId = 0, m_count = 1;

private:
    static const ButtonTable<UnionPurchase> buttons;

    void OnInit() override { use(buttons); }

    void OnParam(const std::string& parameter) override { m_rowId = ui::Parameters(parameter).number(0); }

    void buy() {
        unions::buy(m_rowId, m_count);
        CloseNow();
    }
};

const ButtonTable<UnionPurchase> UnionPurchase::buttons = {
    {"button_n_yes", &UnionPurchase::buy},
    {"button_n_no", &UnionPurchase::CloseMe},
};

class UIUnionBuyItem : public UnionPurchase {
    int m_maxCount = 0, m_unitPrice = 0;
    RefPtr<UINavrelSlider> m_countSlider;

    void OnShow() override {
        constexpr ui::ThingCell CELL = {
            .icon = "image_item", .frame = "image_items_bg", .name = "label_item_name", .lightName = true};
        const UnionItem row = unions::GetItemDetail(m_rowId);
        const std::optional<unions::Price> price = unions::priceOf(row);
        m_maxCount = unions::mostToBuy(row);
        if (!price || m_maxCount == 0) {
            CloseNow();
            return UIManager::ShowTips("TIP_SAILOR_COIN_NOT");
        }
        m_unitPrice = price->amount;
        ui::setThing(m_mainWidget, CELL, {row.itemType, row.itemId});
        ui::setIcon(m_mainWidget, "image_silver_1", price->icon);
        m_countSlider = UINavrelSlider::create(
            ui::find(m_mainWidget, "image_bg_1"), m_maxCount, [this](int count) { SliderEvent(count); });
    }

    void SliderEvent(int count) {
        m_count = count;
        if (m_countSlider) m_countSlider->setCurrentNumber(count);  // its knob snaps to whole pieces
        ui::setCount(m_mainWidget, "label_dropitem_num", count);
        ui::setNumber(m_mainWidget, "label_cost_num", int64_t(count) * m_unitPrice);
        ui::setActive(m_mainWidget, "button_minus", count > 1);
        ui::setActive(m_mainWidget, "button_plus", count < m_maxCount);
    }
};

class UIUnionItemInfo : public UnionPurchase {
    void OnShow() override {
        const UnionItem row = unions::GetItemDetail(m_rowId);
        const std::string name = getItemName(row.itemId);
        ui::setDict(
            m_mainWidget, "label_advanced_repair", "IDS_ChristmasShop_BUY_TITLE", {{"[item_name]", name}});
        ui::setDict(
            m_mainWidget, "label_repair_content", "IDS_ChristmasShop_BUY_DES", {{"[item_name]", name}});
        ui::setDict(m_mainWidget, "label_cost", "IDS_ChristmasShop_BUY_COST");

        const std::optional<unions::Price> price = unions::priceOf(row);
        ui::show(m_mainWidget, "image_silver_1", price.has_value());
        if (!price) return;
        ui::setIcon(m_mainWidget, "image_silver_1", price->icon);
        ui::setNumber(m_mainWidget, "label_cost_num", price->amount);
    }
};

static const Window<UIUnionBuyItem> quantityWindow(_UI_UNION_BUY_ITEM);
static const Window<UIUnionItemInfo> singlePieceWindow(_UI_UNION_ITEM_INFO);
