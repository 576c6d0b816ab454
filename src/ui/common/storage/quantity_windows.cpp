#include "ui/common/storage/quantity_windows.h"

#include <algorithm>

#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

using Answer = std::function<void(int count)>;

// Unlike with UINavrelSlider, the slider snaps to the amount, and a button that would do nothing is dim.
class QuantityWindow : public IUIBase {
protected:
    QuantityWindow(const ThingAmount& stack, Answer answer) : m_stack(stack), m_answer(std::move(answer)) {}

    void OnShow() override {
        if (m_stack.amount < 1) return CloseNow();
        use(buttons);
        ui::setThing(
            m_mainWidget, {.icon = "image_item", .frame = "image_item_bg"}, {m_stack.kind, m_stack.id});
        if (auto* slider = ui::find<Slider>(m_mainWidget, SLIDER))
            slider->onChange(
                [this](Slider& moved) { choose(int64_t(moved.percent()) * m_stack.amount / 100); });
        choose(m_stack.amount);
    }

private:
    static constexpr const char* SLIDER = "slider_dropitem_num";
    static const ButtonTable<QuantityWindow> buttons;

    const ThingAmount m_stack;
    const Answer m_answer;
    int m_nAmount = 0;

    void choose(int64_t amount) {
        m_nAmount = int(std::clamp<int64_t>(amount, 1, m_stack.amount));
        ui::setPercent(m_mainWidget, SLIDER, float(int64_t(m_nAmount) * 100 / m_stack.amount));
        ui::setCount(m_mainWidget, "label_dropitem_num", m_nAmount);
        ui::setActive(m_mainWidget, "button_minus", m_nAmount > 1);
        ui::setActive(m_mainWidget, "button_plus", m_nAmount < m_stack.amount);
    }

    void confirm() {
        CloseMe();
        m_answer(m_nAmount);
    }
};

const ButtonTable<QuantityWindow> QuantityWindow::buttons = {
    {"button_plus", [](QuantityWindow& window) { window.choose(window.m_nAmount + int64_t(1)); }},
    {"button_minus", [](QuantityWindow& window) { window.choose(window.m_nAmount - 1); }},
    {"button_Slider_yes", &QuantityWindow::confirm},
    {"button_Slider_no", &QuantityWindow::CloseMe},
    {"button_yes", &QuantityWindow::confirm},
    {"button_no", &QuantityWindow::CloseMe},
};

class UICommonItemSlider : public QuantityWindow {
public:
    explicit UICommonItemSlider(const ThingAmount& stack = {}, Answer store = nullptr)
        : QuantityWindow(stack, std::move(store)) {}

private:
    void OnShow() override {
        ui::setDesc(m_mainWidget, "label_title_deposit_or_take", "TIP_BANK_DEPOSIT_TITLE");
        QuantityWindow::OnShow();
    }
};

class UIDropItem : public QuantityWindow {
public:
    explicit UIDropItem(const ThingAmount& stack = {}, Answer drop = nullptr)
        : QuantityWindow(stack, std::move(drop)) {}
};

const Window<UICommonItemSlider> storeWindow(_UI_COMMON_ITEM_SLIDER);
const Window<UIDropItem> dropWindow(_UI_DORP_ITEM);

}  // namespace

void ui::askHowManyToStore(const ThingAmount& stack, std::function<void(int)> store) {
    UIManager::OpenUI(_UI_COMMON_ITEM_SLIDER, make<UICommonItemSlider>(stack, std::move(store)));
}

void ui::askHowManyToDrop(const ThingAmount& stack, std::function<void(int)> drop) {
    UIManager::OpenUI(_UI_DORP_ITEM, make<UIDropItem>(stack, std::move(drop)));
}
