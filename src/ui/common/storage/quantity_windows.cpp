/*
 * Asks with a slider how many of a stack to take and hands the number to the caller's function.
 * QuantityWindow does the work for both windows, which differ in their layout and in the title
 * that storing sets. Leaving by a "no" button never calls the function.
 */
#include "ui/common/storage/quantity_windows.h"

#include "data/sums.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr _E_WINDOWS _UI_DORP_ITEM{156};
constexpr _E_WINDOWS _UI_COMMON_ITEM_SLIDER{188};

using Answer = std::function<void(int count)>;

class QuantityWindow : public IUIBase {
protected:
    QuantityWindow(const ThingAmount& stack, Answer answer) : m_stack(stack), m_answer(std::move(answer)) {}

    // An empty stack closes the window before a slider is made, as there is nothing to choose
    // from.
    void OnShow() override {
        if (m_stack.amount < 1) return CloseNow();
        use(buttons);
        ui::setThing(
            m_mainWidget, {.icon = "image_item", .frame = "image_item_bg"}, {m_stack.kind, m_stack.id});
        m_slider = UINavrelSlider::create(m_mainWidget, limitedInt(m_stack.amount),
            [this](int count) { ui::setCount(m_mainWidget, "label_dropitem_num", count); });
        ui::onTap(m_mainWidget, "button_no", [this] { CloseMe(); });
    }

private:
    // One table serves both windows, so it names the confirming buttons of either.
    static const ButtonTable<QuantityWindow> buttons;

    const ThingAmount m_stack;
    const Answer m_answer;
    // Kept because confirm() reads the number from the slider itself; the label merely follows it.
    RefPtr<UINavrelSlider> m_slider;

    void confirm() {
        CloseMe();
        m_answer(m_slider->getCurrentNumber());
    }
};

const ButtonTable<QuantityWindow> QuantityWindow::buttons = {
    {"button_Slider_yes", &QuantityWindow::confirm},
    {"button_Slider_no", &QuantityWindow::CloseMe},
    {"button_yes", &QuantityWindow::confirm},
};

class UICommonItemSlider : public QuantityWindow {
public:
    explicit UICommonItemSlider(const ThingAmount& stack = {}, Answer store = nullptr)
        : QuantityWindow(stack, std::move(store)) {}

private:
    void OnShow() override {
        // The title comes first, since the shared part may already close the window.
        ui::setPhrase(m_mainWidget, "label_title_deposit_or_take", "TIP_BANK_DEPOSIT_TITLE");
        QuantityWindow::OnShow();
    }
};

class UIDropItem : public QuantityWindow {
public:
    explicit UIDropItem(const ThingAmount& stack = {}, Answer drop = nullptr)
        : QuantityWindow(stack, std::move(drop)) {}
};

// Each ties its class to the number under which the functions below open it.
const Window<UICommonItemSlider> storeWindow(_UI_COMMON_ITEM_SLIDER);
const Window<UIDropItem> dropWindow(_UI_DORP_ITEM);

}  // namespace

void ui::askHowManyToStore(const ThingAmount& stack, std::function<void(int)> store) {
    UIManager::OpenUI(_UI_COMMON_ITEM_SLIDER, make<UICommonItemSlider>(stack, std::move(store)));
}

void ui::askHowManyToDrop(const ThingAmount& stack, std::function<void(int)> drop) {
    UIManager::OpenUI(_UI_DORP_ITEM, make<UIDropItem>(stack, std::move(drop)));
}
