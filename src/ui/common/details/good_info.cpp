#include "ui/common/details/good_info.h"

#include "app/doors/details.h"
#include "net/proto/wire.h"
#include "ui/common/common.h"
#include "ui/framework/window_manager.h"

namespace {

void openDetail(Node& owner, ThingKind kind, int id, const wire::ShipDefine* ship,
    const wire::EquipmentDefine* equipment, std::function<void()> repaired) {
    const auto layer = [&]() -> UICommon& { return UICommon::openCommonView(owner); };
    switch (kind) {
        case ThingKind::goods: return layer().flushGoodsDetail(id);
        case ThingKind::ship: return layer().flushShipDetail(ship, id);
        case ThingKind::shipEquipment:
            return layer().flushEquipsDetail(equipment, id, {.repaired = std::move(repaired)});
        case ThingKind::item: return layer().flushItemsDetail(id);
        case ThingKind::characterEquipment: UIManager::PushUI(_UI_HUMAN_EQUIP, std::to_string(id)); return;
        case ThingKind::drawing: return layer().flushDrawingDetail(id);
        case ThingKind::special: return layer().flushSpecialDetail(id);
    }
}

const Hang hang(
    doors::openGoodInfo, [](Node& owner, ThingKind kind, int id) { ui::openGoodInfo(owner, kind, id); });

}  // namespace

namespace ui {

void openGoodInfo(Node& owner, ThingKind kind, int id) {
    openDetail(owner, kind, id, nullptr, nullptr, nullptr);
}

void openGoodInfo(Node& owner, const wire::GetItemsDetailInfoResult& detail, ThingKind kind, int id,
    std::function<void()> repaired) {
    openDetail(owner, kind, kind == ThingKind::special ? id : detail.itemId, detail.ship, detail.equipment,
        std::move(repaired));
}

}  // namespace ui
