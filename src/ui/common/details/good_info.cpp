/*
 * Routes a request for details to the pop-up or window that suits the kind of thing. Both
 * overloads of openGoodInfo meet in openDetail, and the two Hang objects tie the same routes to
 * the functions in doors.
 */
#include "ui/common/details/good_info.h"

#include "core/doors/details.h"
#include "ui/common/details/drawing.h"
#include "ui/common/details/equipment.h"
#include "ui/common/details/item.h"
#include "ui/common/details/ship.h"
#include "wire/items.h"

namespace {

// `ship` and `equipment` may be null, and then the pop-up shows the table's values. `repaired` is
// used for ship equipment and dropped for the other kinds.
void openDetail(Node& owner, ThingKind kind, int id, const wire::ShipDefine* ship,
    const wire::EquipmentDefine* equipment, std::function<void()> repaired) {
    switch (kind) {
        case ThingKind::goods: return ui::flushGoodsDetail(owner, id);
        case ThingKind::ship: return ui::flushShipDetail(owner, ship, id);
        case ThingKind::shipEquipment:
            return ui::flushEquipsDetail(owner, equipment, id, {.repaired = std::move(repaired)});
        case ThingKind::item: return ui::flushItemsDetail(owner, id);
        case ThingKind::characterEquipment: return doors::showClothing(id);
        case ThingKind::drawing: return ui::flushDrawingDetail(owner, id);
        case ThingKind::special: return ui::flushSpecialDetail(owner, id);
    }
}

const Hang details(
    doors::openGoodInfo, [](Node& owner, ThingKind kind, int id) { ui::openGoodInfo(owner, kind, id); });

// Goods, ships and special items have no window here, so a request for one does nothing.
const Hang windows(doors::showItemInfo, [](ThingKind kind, int itemId) {
    switch (kind) {
        case ThingKind::shipEquipment: return ui::showEquipmentWindow(itemId);
        case ThingKind::item:
        case ThingKind::characterEquipment: return ui::showItemWindow(itemId);
        case ThingKind::drawing: return ui::showDrawingWindow(itemId);
        default: return;
    }
});

}  // namespace

namespace ui {

void openGoodInfo(Node& owner, ThingKind kind, int id) {
    openDetail(owner, kind, id, nullptr, nullptr, nullptr);
}

// Except for a special item, the id comes from `detail`, and the `id` argument is ignored.
void openGoodInfo(Node& owner, const wire::GetItemsDetailInfoResult& detail, ThingKind kind, int id,
    std::function<void()> repaired) {
    openDetail(owner, kind, kind == ThingKind::special ? id : detail.itemId, detail.ship, detail.equipment,
        std::move(repaired));
}

}  // namespace ui
