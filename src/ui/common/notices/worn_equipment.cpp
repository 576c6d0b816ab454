// Tells, piece by piece, which ship equipment a fight or the sea has worn out.
#include "data/legacy/shop_data.h"
#include "engine/actions/actions.h"
#include "net/proto/wire.h"
#include "ui/common/common.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr double POP_SECONDS = 0.5;

void popIn(Widget* notice) {
    if (!notice) return;
    notice->setScale(0);
    notice->setOpacity(0);
    notice->run(act::together(act::fadeIn(POP_SECONDS), act::scaleTo(1, POP_SECONDS)));
}

}  // namespace

void UICommon::flushEquipBrokenView(std::span<wire::OutOfDurableItemDefine* const> pieces) {
    std::vector<WornPiece> wornOut;
    for (const wire::OutOfDurableItemDefine* piece : pieces)
        if (piece->durability == 0) wornOut.push_back({piece->iid, piece->position});
    m_wornItemQueue.insert(m_wornItemQueue.begin(), wornOut.begin(), wornOut.end());
    showNextWornPiece();
}

void UICommon::showNextWornPiece() {
    if (m_wornItemQueue.empty()) return;
    const WornPiece piece = m_wornItemQueue.back();
    m_wornItemQueue.pop_back();
    const ITEM_RES& item = tables().m_items[piece.itemId];

    Widget* view = showView("common/navrelUI_common_broken.csb");
    popIn(ui::find(view, "Panel_broken"));
    ui::setIcon(view, "image_item", getItemIconPath(piece.itemId));
    ui::setText(view, "label_items_name", item.name);
    ui::setFraction(view, "label_ship_durable_num", 0, item.max_durability);
    ui::setIcon(view, "image_num", getPositionIconPath(int(piece.position + 1u)));
    onAnswer(view, "button_close", [this] { showNextWornPiece(); });
}
