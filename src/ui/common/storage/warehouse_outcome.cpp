/*
 * Turns the server's answer about the warehouse into a short tip, one function for success and one
 * for refusal.
 */
#include "ui/common/storage/warehouse_outcome.h"

#include "net/reply.h"
#include "net/requests/warehouse.h"
#include "ui/framework/window_manager.h"
#include "wire/warehouse.h"

namespace ui {

namespace {

constexpr const char* NO_ROOM = "TIP_PUP_SHIP_NOT_CAP";

}  // namespace

void tellWhatLeftTheWarehouse(const wire::WarehouseOprationResult& result) {
    // A discard needs no room, so its count is not looked at. Otherwise a count of 0 means that
    // nothing found room.
    const bool isDropped = WarehouseAction(result.actionCode) == WarehouseAction::discard;
    if (isDropped) return UIManager::ShowTips("TIP_CENTER_DETELE_ITEM_SUCCESS");
    UIManager::ShowTips(result.count == 0 ? NO_ROOM : "TIP_CENTER_FETCH_SUCCESS");
}

void tellWhyNothingLeftTheWarehouse(int code) {
    constexpr int BAG_FULL = 104, HOLDS_FULL = 9;
    // Codes that are no refusal stay untold here.
    if (!isRefusal(code)) return;
    UIManager::ShowTips(code == BAG_FULL     ? "TIP_EXCREATE_BAG_FULL"
                        : code == HOLDS_FULL ? "TIP_EXCREATE_SHIP_CAP_FULL"
                                             : NO_ROOM);
}

}  // namespace ui
