/*
 * Opens the shared number pad for one label of the fort, mirrors the typed text into it, and hands
 * the amount to the caller's function when the pad is put away.
 */
#include "ui/screens/nationwar/fort/coin_pad.h"

#include "ui/framework/levels.h"
#include "ui/framework/widgets.h"
#include "ui/screens/nationwar/fort/views.h"

namespace nationwar {

namespace {

constexpr const char* COIN_PAD_VIEW = NumberPad::SHARED_VIEW;

}  // namespace

void CoinPad::showNumpad(Widget& label, AmountTyped typed) {
    // Weak, because the label may go while the pad is open; its amount is then dropped.
    const WeakPtr<Widget> edited = &label;
    m_pad.digits.clear();
    m_pad.changed = [this, edited] { showTyped(edited, m_pad.text()); };
    m_pad.changed();

    Widget* view = screen.openView(COIN_PAD_VIEW, Level::dialog);
    m_pad.open(view, PAD_SLIDE);
    if (Widget* purse = ui::find(view, "panel_silver")) purse->setX(0);  // not over the clock
    updateWarCoin(view);
    // Captures by value, since it runs after showNumpad has returned and its parameters are gone.
    const auto finish = [this, view, edited, typed] {
        putPadAway(m_pad, view);
        screen.closeView(COIN_PAD_VIEW, PAD_LEAVES);
        if (edited) typed(m_pad.take());
    };
    for (const char* way : {"button_yes", ""}) ui::onTap(view, way, finish);
}

}  // namespace nationwar
