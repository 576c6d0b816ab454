/*
 * Keeps two labels equal to the player's silver and gold through a child node that listens for
 * changes of money. The child's name marks a strip that is already served. The sliding strip is a
 * panel borrowed from the number pad's view, so closing it closes that shared view.
 */
#include "ui/common/money/purse_strip.h"

#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "engine/actions/actions.h"
#include "ui/common/pop_ups.h"
#include "ui/common/typing/number_pad.h"
#include "ui/framework/numbers.h"

namespace {

constexpr double SLIDE_SECONDS = 0.4;

// A child of the strip, which ends with it.
class PurseStrip : public Node, public NRBasicObject {
public:
    static constexpr const char* NAME = "purse";

    explicit PurseStrip(Widget& strip) : strip(strip) {
        setName(NAME);
        NREventManager::RegEvent0(
            EVT_MONEY_CHANGED, [this] { updateCoinNum(); }, this);
        // The event reports changes only, so the first amounts are set here.
        updateCoinNum();
    }

private:
    Widget& strip;

    void updateCoinNum() {
        ui::setMoney(&strip, "label_silver_num", hero().coins());
        ui::setMoney(&strip, "label_gold_num", hero().golds());
    }
};

}  // namespace

void ui::showPurse(Widget* strip) {
    // A second call on the same strip adds no second listener.
    if (strip && !strip->child(PurseStrip::NAME)) strip->add(make<PurseStrip>(*strip));
}

void ui::showCoinAndGold(UICommon& layer) {
    Widget* view = layer.showView(NumberPad::SHARED_VIEW);
    Widget* strip = find(view, "panel_silver");
    if (!strip) return;
    view->setTouchable(false);
    hide(view, "panel_numpad");
    const Point place = strip->position();
    strip->setVisible(true);
    // Starts its own height above its place and slides down: with y 700 and height 60, from 760 to
    // 700.
    strip->setPosition(place + Point{0, strip->size().height});
    strip->run(act::moveTo(place, SLIDE_SECONDS));
    showPurse(view);
}

void ui::hideCoinAndGold(UICommon& layer) {
    layer.closeView(NumberPad::SHARED_VIEW);
}
