// Tells, piece by piece, which ship equipment a fight or the sea has worn out.
#include "ui/common/notices/worn_equipment.h"

#include "data/legacy/shop_data.h"
#include "engine/actions/actions.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/shared.h"

namespace {

constexpr double POP_SECONDS = 0.5;

void popIn(Widget* notice) {
    if (!notice) return;
    notice->setScale(0);
    notice->setOpacity(0);
    notice->run(act::together(act::fadeIn(POP_SECONDS), act::scaleTo(1, POP_SECONDS)));
}

// Those that are still to be told. They wait in the layer, since each notice is a view of its own.
class WornPieces : public Node {
public:
    static constexpr const char* NAME = "WornPieces";

    WornPieces() { setName(NAME); }

    void tell(std::span<wire::OutOfDurableItemDefine* const> pieces) {
        std::vector<Piece> wornOut;
        for (const wire::OutOfDurableItemDefine* piece : pieces)
            if (piece->durability == 0) wornOut.push_back({piece->iid, piece->position});
        queue.insert(queue.begin(), wornOut.begin(), wornOut.end());
        showNext();
    }

private:
    struct Piece {
        int itemId;
        int position;  // of its ship in the fleet, from 0
    };

    std::vector<Piece> queue;  // the last comes first

    void showNext() {
        if (queue.empty()) return;
        const Piece piece = queue.back();
        queue.pop_back();
        const ITEM_RES& item = tables().m_items[piece.itemId];

        auto& layer = *as<UICommon>(parent());
        Widget* view = layer.showView("common/navrelUI_common_broken.csb");
        popIn(ui::find(view, "Panel_broken"));
        ui::setIcon(view, "image_item", getItemIconPath(piece.itemId));
        ui::setText(view, "label_items_name", item.name);
        ui::setFraction(view, "label_ship_durable_num", 0, item.max_durability);
        ui::setIcon(view, "image_num", getPositionIconPath(int(piece.position + 1u)));
        layer.onAnswer(view, "button_close", [this] { showNext(); });
    }
};

}  // namespace

void ui::flushEquipBrokenView(Node& owner, std::span<wire::OutOfDurableItemDefine* const> pieces) {
    UICommon& layer = UICommon::openCommonView(owner);
    if (!layer.child(WornPieces::NAME)) layer.add(make<WornPieces>());
    layer.child<WornPieces>(WornPieces::NAME)->tell(pieces);
}
