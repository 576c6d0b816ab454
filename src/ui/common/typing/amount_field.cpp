/*
 * Ties a NumberPad to a label: each key leads to showAmount, which redraws the label and its echo
 * from the pad's digits. Opening and closing share one guard, a timer on the view that lasts as
 * long as the slide. attach() has to come first, since without a view openPad and closePad return
 * at once.
 */
#include "ui/common/typing/amount_field.h"

#include "ui/common/money/purse_strip.h"
#include "ui/framework/numbers.h"

namespace {

constexpr NumberPad::Slide PAD_SLIDE;
constexpr const char* PAD_MOVES = "moveEnd";

}  // namespace

void AmountField::attach(Widget* view, const char* label, int64_t amount, std::function<void()> closed) {
    m_view = view;
    m_label = ui::find(view, label);
    m_closed = std::move(closed);
    m_isOpen = false;
    m_echo = nullptr;
    // The default of 0 gives the digits "0", which the first key replaces.
    m_pad.digits = std::to_string(amount);
    m_pad.changed = [this] { showAmount(); };
    ui::onTap(view, label, [this] { openPad(); });
    for (const char* way : {"button_numpad_yes", "panel_mask_numpad", "panel_numpad_mask"})
        ui::onTap(view, way, [this] { closePad(); });
    showAmount();
}

int64_t AmountField::take() {
    const int64_t typed = m_pad.take();
    showAmount();
    return typed;
}

bool AmountField::isMoving() const {
    // A view that has gone counts as moving, so setMoving is not reached with a null pointer.
    return !m_view || m_view->hasTimer(PAD_MOVES);
}

void AmountField::setMoving(bool opens) {
    m_isOpen = opens;
    // The callback is empty because only the presence of the timer matters, to isMoving().
    m_view->after(PAD_MOVES, PAD_SLIDE.seconds, [] {});
}

void AmountField::openPad() {
    if (m_isOpen || isMoving()) return;
    setMoving(true);
    ui::showPurse(ui::find(m_view, "panel_purse"));  // of a dialog, which hides the bank's own
    ui::setTouchabedForChildren(m_view, "panel_purse", false);
    m_pad.open(m_view, PAD_SLIDE);
}

void AmountField::closePad() {
    if (!m_isOpen || isMoving()) return;
    setMoving(false);
    m_pad.close(m_view, PAD_SLIDE);
    if (m_closed) m_closed();
}

void AmountField::showAmount() {
    constexpr int PALE = 127, SOLID = 255;
    if (!m_label) return;
    ui::setText(m_label, "", m_pad.digits.empty() ? "0" : m_pad.text());
    ui::shrinkToWidth(m_label, "");
    // An amount of 0, typed or empty, is drawn at about half opacity, 127 of 255.
    m_label->setOpacity(amount() == 0 ? PALE : SOLID);
    ui::setText(m_echo, "", m_pad.text());
}
