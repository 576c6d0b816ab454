#include "ui/common/money/purse_strip.h"

#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "ui/common/common.h"
#include "ui/common/typing/number_pad.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"

namespace {

constexpr double SLIDE_SECONDS = 0.4;

class PurseStrip : public ViewKeeper {
public:
    using ViewKeeper::ViewKeeper;

private:
    static const EventTable<PurseStrip> events;

    void onEnter() override {
        ViewKeeper::onEnter();
        use(events);
        updateCoinNum();
    }

    void updateCoinNum() { ui::showPurse(view); }
};

const EventTable<PurseStrip> PurseStrip::events = {{EVT_MONEY_CHANGED, &PurseStrip::updateCoinNum}};

}  // namespace

void ui::showPurse(Widget* strip) {
    setMoney(strip, "label_silver_num", hero().coins());
    setMoney(strip, "label_gold_num", hero().golds());
}

void ui::showCoinAndGold(UICommon& layer) {
    Widget* view = layer.showView(NumberPad::SHARED_VIEW);
    Widget* strip = find(view, "panel_silver");
    if (!strip) return;
    view->setTouchable(false);
    hide(view, "panel_numpad");
    const Point place = strip->position();
    strip->setVisible(true);
    strip->setPosition(place + Point{0, strip->size().height});
    strip->run(act::moveTo(place, SLIDE_SECONDS));
    view->add(make<PurseStrip>(layer, view));
}

void ui::hideCoinAndGold(UICommon& layer) {
    layer.closeView(NumberPad::SHARED_VIEW);
}
