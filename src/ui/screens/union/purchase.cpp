/*
 * Asks how many pieces of one shop row to buy and hands the number to a callback. askHowMany opens
 * the window with its own copy of the row; OnShow works out the price and the ceiling, the slider
 * reports changes to SliderEvent, and confirm passes on the last count and closes. What a purchase
 * does is left to the callback.
 */
#include "ui/screens/union/purchase.h"

#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr _E_WINDOWS _UI_UNION_BUY_ITEM{207};

using unions::Buy, unions::UnionItem;

class UIUnionBuyItem : public IUIBase {
public:
    // The default row has no price, so a window made without arguments closes itself in OnShow.
    explicit UIUnionBuyItem(const UnionItem& row = {}, const Buy& buy = nullptr) : row(row), buy(buy) {}

private:
    static const ButtonTable<UIUnionBuyItem> buttons;

    const UnionItem row;
    const Buy buy;
    int m_count = 1, m_maxCount = 0, m_unitPrice = 0;
    RefPtr<UINavrelSlider> m_countSlider;

    void OnShow() override {
        use(buttons);
        constexpr ui::ThingCell CELL = {
            .icon = "image_item", .frame = "image_items_bg", .name = "label_item_name", .lightName = true};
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
        // The pointer is still null if the slider reports before create() has returned.
        if (m_countSlider) m_countSlider->setCurrentNumber(count);  // its knob snaps to whole pieces
        ui::setCount(m_mainWidget, "label_dropitem_num", count);
        // Widened before multiplying: 99 pieces at 30000000 make 2970000000, more than a 32-bit
        // int holds.
        ui::setNumber(m_mainWidget, "label_cost_num", int64_t(count) * m_unitPrice);
        ui::setActive(m_mainWidget, "button_minus", count > 1);
        ui::setActive(m_mainWidget, "button_plus", count < m_maxCount);
    }

    void confirm() {
        // An empty std::function throws when called, hence the test.
        if (buy) buy(m_count);
        CloseNow();
    }
};

const ButtonTable<UIUnionBuyItem> UIUnionBuyItem::buttons = {
    {"button_n_yes", &UIUnionBuyItem::confirm},
    {"button_n_no", &UIUnionBuyItem::CloseMe},
};

const Window<UIUnionBuyItem> window(_UI_UNION_BUY_ITEM);

}  // namespace

void unions::askHowMany(const UnionItem& row, const Buy& buy) {
    UIManager::OpenUI(_UI_UNION_BUY_ITEM, make<UIUnionBuyItem>(row, buy));
}
