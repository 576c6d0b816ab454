// The two windows that ask how many of a stack: to store in the warehouse, and to throw away. Their
// parameters begin with the item's id, its kind and the amount held.
#include <algorithm>

#include "data/models/land_warrior.h"
#include "data/models/personal_items.h"
#include "data/models/warehouse.h"
#include "net/requests/senders.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

// Unlike with UINavrelSlider, the slider snaps to the amount, and a button that would do nothing is dim.
class QuantityWindow : public IUIBase {
protected:
    explicit QuantityWindow(int fields) : m_fields(fields) {}

    ui::Parameters m_given{""};
    int m_nAmount = 0;

    int itemId() const { return m_given.number(0); }

    int itemType() const { return m_given.number(1); }

    virtual void showQuestion() = 0;

private:
    static constexpr const char* SLIDER = "slider_dropitem_num";
    static const ButtonTable<QuantityWindow> buttons;

    const int m_fields;

    int held() const { return m_given.number(2); }

    void OnParam(const std::string& parameter) override { m_given = ui::Parameters(parameter); }

    void OnShow() override {
        if (m_given.size() < m_fields || held() < 1) return CloseNow();
        use(buttons);
        showQuestion();
        ui::setThing(m_mainWidget, {.icon = "image_item", .frame = "image_item_bg"},
            {ThingKind(itemType()), itemId()});
        if (auto* slider = ui::find<Slider>(m_mainWidget, SLIDER))
            slider->onChange([this](Slider& moved) { choose(int64_t(moved.percent()) * held() / 100); });
        choose(held());
    }

    void choose(int64_t amount) {
        m_nAmount = int(std::clamp<int64_t>(amount, 1, held()));
        ui::setPercent(m_mainWidget, SLIDER, float(int64_t(m_nAmount) * 100 / held()));
        ui::setCount(m_mainWidget, "label_dropitem_num", m_nAmount);
        ui::setActive(m_mainWidget, "button_minus", m_nAmount > 1);
        ui::setActive(m_mainWidget, "button_plus", m_nAmount < held());
    }
};

const ButtonTable<QuantityWindow> QuantityWindow::buttons = {
    {"button_plus", [](QuantityWindow& window) { window.choose(window.m_nAmount + int64_t(1)); }},
    {"button_minus", [](QuantityWindow& window) { window.choose(window.m_nAmount - 1); }},
};

}  // namespace

// The fourth number, the stack's own id, is not used.
class UICommonItemSlider : public QuantityWindow {
public:
    UICommonItemSlider() : QuantityWindow(4) {}

private:
    static const ButtonTable<UICommonItemSlider> answers;

    void showQuestion() override {
        use(answers);
        ui::setDesc(m_mainWidget, "label_title_deposit_or_take", "TIP_BANK_DEPOSIT_TITLE");
    }

    void store() {
        CloseMe();
        PersonalItemData& carried = PersonalItemData::getInstance();
        carried.saveItemId = itemId();
        carried.saveCount = m_nAmount;
        NRMsgFunc1::SendSaveItemsToWarehouse(itemId(), itemType(), m_nAmount);
    }
};

const ButtonTable<UICommonItemSlider> UICommonItemSlider::answers = {
    {"button_Slider_yes", &UICommonItemSlider::store},
    {"button_Slider_no", &UICommonItemSlider::CloseMe},
};

// The fourth number is the id of the warehouse's entry, and the fifth is 0 for the bag of a maze instead.
class UIDropItem : public QuantityWindow {
public:
    UIDropItem() : QuantityWindow(5) {}

private:
    static const ButtonTable<UIDropItem> answers;

    void showQuestion() override { use(answers); }

    void drop() {
        CloseMe();
        if (m_given.number(4) != 0) return dropFromWarehouse(m_given.number(3));
        LandWarriorData::getInstance().SetDropOrUseItem(itemId(), m_nAmount);
        NRMsgFunc1::SendDropItemInMaze(itemId(), itemType(), m_nAmount);
    }

    void dropFromWarehouse(int entryId) {
        WarehouseData& warehouse = WarehouseData::getInstance();
        warehouse.selectedItemId = entryId;
        warehouse.operationCount = m_nAmount;
        NRMsgFunc1::SendWarehouseOpration(int(WarehouseAction::discard), entryId, m_nAmount);
    }
};

const ButtonTable<UIDropItem> UIDropItem::answers = {
    {"button_yes", &UIDropItem::drop},
    {"button_no", &UIDropItem::CloseMe},
};

static const Window<UICommonItemSlider> storeWindow(_UI_COMMON_ITEM_SLIDER);
static const Window<UIDropItem> dropWindow(_UI_DORP_ITEM);
