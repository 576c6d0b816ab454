/*
 * Keeps a chosen number, the slider's position and the brightness of the plus and minus buttons in
 * step. Taps and choose() pass through setCurrentNumber(), which cuts the number to its range, and
 * then the callback is told; a drag takes its own way through sliderEvent(). askQuantity() puts
 * such a controller into a dialog and hands the final number to its caller.
 */
#include "ui/framework/quantity_slider.h"

#include <algorithm>
#include <limits>

#include "core/doors/details.h"
#include "ui/framework/dialog.h"
#include "ui/framework/numbers.h"

namespace {

// "button_no" moves the panel here and does not remove it, so its widgets and the controller they
// hold live on.
constexpr Point OUT_OF_SIGHT = {0, 1000};

// Looks through all direct children before going deeper, so a slider lying in the panel itself
// wins over a nested one.
Slider* firstSlider(Node* parent) {
    if (!parent) return nullptr;
    for (Node* child : parent->childrenInPlace())
        if (auto* slider = as<Slider>(child)) return slider;
    for (Node* child : parent->childrenInPlace())
        if (Slider* slider = firstSlider(child)) return slider;
    return nullptr;
}

}  // namespace

RefPtr<UINavrelSlider> UINavrelSlider::create(Widget* panel, int maximum, Changed changed) {
    const auto made = make<UINavrelSlider>();
    made->m_numberCallback = [panel = WeakPtr(panel), changed = std::move(changed)](int number) {
        ui::setNumber(ui::find(panel, "label_num"), "", number);  // not every panel has one
        if (changed) changed(number);
    };
    // Panel and slider are held weakly, because the handlers below hold the controller strongly;
    // strong references both ways would form a cycle that is never freed.
    made->m_panel = panel;
    made->m_slider = firstSlider(panel);
    if (made->m_slider) made->m_slider->onChange([made](Slider&) { made->sliderEvent(); });
    ui::onTap(panel, "button_plus", [made] { made->step(1); });
    ui::onTap(panel, "button_minus", [made] { made->step(-1); });
    ui::onTap(panel, "button_no", [panel] { panel->setPosition(OUT_OF_SIGHT); });
    // Comes last because it already calls `changed` and needs the panel and slider set above.
    made->initSliderNum(maximum);
    return made;
}

void UINavrelSlider::setEnableZero(bool enable) {
    m_enableZero = enable;
    showButtons();
}

// One that would do nothing is dim.
void UINavrelSlider::showButtons() {
    ui::setBright(m_panel, "button_minus", m_currentNumber > lowest());
    ui::setBright(m_panel, "button_plus", m_currentNumber < m_maxNumber);
}

void UINavrelSlider::setCurrentNumber(int number) {
    // The lower limit is 0 and not lowest(): with a maximum of 0 even choose(1) must end at 0.
    m_currentNumber = std::clamp(number, 0, m_maxNumber);
    showButtons();
    if (!m_slider) return;
    m_slider->setTouchable(m_maxNumber > 0);
    // 3 of 7 gives 42. The product is formed in 64 bits, as an int would overflow for numbers
    // above 21474836. With a maximum of 0 the slider stands at its full end and is deaf.
    m_slider->setPercent(m_maxNumber > 0 ? int(int64_t(m_currentNumber) * 100 / m_maxNumber) : 100);
}

void UINavrelSlider::setMaxPercent(int maximum) {
    if (maximum < 1) return;
    m_maxNumber = maximum;
    // Cuts the number to a lowered maximum: 8 becomes 5 when the maximum drops to 5.
    setCurrentNumber(m_currentNumber);
}

void UINavrelSlider::choose(int number) {
    setCurrentNumber(number);
    m_numberCallback(m_currentNumber);
}

void UINavrelSlider::initSliderNum(int maximum) {
    m_maxNumber = std::max(maximum, 0);
    choose(m_maxNumber);
}

// The slider stays where the finger left it, except at its lower end, which stands for 1.
void UINavrelSlider::sliderEvent() {
    // 50 percent of 7 gives 3. The number is stored directly, since setCurrentNumber() would move
    // the slider back from 50 to 42 under the finger.
    const int number = int(int64_t(m_slider->percent()) * m_maxNumber / 100);
    if (number < 1) return choose(1);
    m_currentNumber = number;
    showButtons();
    m_numberCallback(number);
}

void UINavrelSlider::step(int by) {
    if (by > 0 ? m_currentNumber < m_maxNumber : m_currentNumber > lowest()) choose(m_currentNumber + by);
}

Widget* ui::askQuantity(Node& owner, const QuantityQuestion& question, std::function<void(int)> yes) {
    constexpr ThingCell CELL = {.icon = "image_item", .frame = "image_item_bg", .name = "label_item_name"};
    const ShownThing& thing = question.thing;
    Widget* dialog = openDialog(owner, "common/navrelUI_common_dialogprovide.csb");
    setPhrase(dialog, "label_title_deposit_or_take", question.title);
    setThing(dialog, CELL, thing);
    // The owner's own pop-ups lie under its dialogs.
    onTap(dialog, CELL.frame,
        [dialog, thing] { doors::openGoodInfo(*dialog->parent(), thing.kind, thing.id); });

    // The amount has 64 bits and the slider counts in int, so larger amounts are cut; a negative
    // one becomes 0, which leaves the yes button inactive below.
    const int maximum = int(std::clamp<int64_t>(thing.amount, 0, std::numeric_limits<int>::max()));
    // Captures copies, because `question` is a reference and may be gone when the player moves the
    // slider.
    const auto showCount = [dialog, maximum, tellsMaximum = question.tellsMaximum](int count) {
        if (tellsMaximum) return setFraction(dialog, "label_dropitem_num", count, maximum);
        setCount(dialog, "label_dropitem_num", count);
    };
    const auto slider = UINavrelSlider::create(dialog, maximum, showCount);
    onAnswer(dialog, "button_Slider_no");
    onAnswer(dialog, "button_Slider_yes", [slider, yes] { yes(slider->getCurrentNumber()); });
    setActive(dialog, "button_Slider_yes", maximum > 0);
    return dialog;
}
