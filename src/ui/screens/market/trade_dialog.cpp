/*
 * Gives the market's dialogs their common behaviour: buttons that close them, icons that explain
 * themselves on touch, and a subject that can be tapped for details. The view's file name serves
 * as the key under which the screen opens and closes it.
 */
#include "ui/screens/market/trade_dialog.h"

#include "net/requests/items.h"
#include "ui/common/details/legend.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/widgets.h"
#include "ui/screens/market/rows.h"

namespace market {

namespace {

constexpr std::pair<const char*, int> LEGENDS[] = {
    {"image_goldcoin_1", legendTag(Legend::coins)},
    {"image_silver", legendTag(Legend::coins, BubbleSide::left)}, {"image_weight", legendTag(Legend::weight)},
    {"image_ship_weight", 0},  // the fleet's or the bag's: the file has its tag
};

// Walks the whole tree below the parent, since the icons may lie at any depth. Matching is by name
// alone, so each widget with a listed name gets the explanation.
void explainIcons(UICommon& layer, Node& parent) {
    for (Node* child : parent.childrenInPlace()) {
        for (const auto& [name, tag] : LEGENDS)
            if (child->name() == name) ui::explainOnTouch(layer, as<Widget>(child), tag ? tag : child->tag());
        explainIcons(layer, *child);
    }
}

}  // namespace

TradeDialog::TradeDialog(const Site& site) : screen(site.screen), view(site.view), file(site.file) {
    for (const char* button : {"button_close", "button_cancel"}) ui::onTap(view, button, [this] { close(); });
    explainIcons(UICommon::openCommonView(screen, false), *view);
}

void TradeDialog::close(UIBasicLayer& screen, const char* file) {
    // Closing a view that is not open does nothing, so open can call this first without asking.
    if (screen.getView(file)) screen.closeView(file);
}

void TradeDialog::onOk(std::function<void()> confirmEvent) {
    const auto confirm = [this, confirmEvent = std::move(confirmEvent)] {
        close();
        confirmEvent();
    };
    ui::onTap(view, "button_ok", confirm, Sound::coins);
}

void TradeDialog::showSubject(const Ware& ware, const char* label) {
    showThing(view, {ware.thing.kind, ware.thing.id}, ware.name(), label);
    // The ware is copied into the callback, because the reference may be gone by the time of the
    // tap.
    ui::onTap(view, WARE_CELL.frame, [this, ware] { getCurrentItemInfo(screen, ware.thing, ware.uniqueId); });
}

void getCurrentItemInfo(UIBasicLayer& screen, const ui::ShownThing& thing, int uniqueId) {
    request::getItemsDetailInfo(thing.id, int(thing.kind), uniqueId, &screen);
}

}  // namespace market
