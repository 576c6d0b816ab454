/*
 * Lists what can be reinforced and turns taps on a row into a request for details or into the
 * dialogs of a slot. One view file serves both ships and equipment, and the kind of the list held
 * here picks the texts, the table and the way a row is filled. The answers to reinforcing and
 * rerolling arrive through the reply table, which ends in a message and, after a success, a
 * request for a new list. That list comes back in through `show`, which replaces the old one
 * whole.
 */
#include "ui/screens/shipyard/reinforcement/reinforcement_page.h"

#include "net/reply.h"
#include "net/requests/items.h"
#include "net/requests/shipyard.h"
#include "ui/common/details/good_info.h"
#include "ui/common/ships/own_ship.h"
#include "ui/common/story/story_steps.h"
#include "ui/framework/table_rows.h"
#include "ui/screens/shipyard/reinforcement/rows.h"
#include "ui/screens/shipyard/reinforcement/slot_dialogs.h"
#include "wire/items.h"
#include "wire/shipyard.h"

namespace shipyard {

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_workshop_enhance.csb";

// What differs between the two kinds: phrases, the table and its row template, the icon that opens
// the details, and the function that fills a row. A new difference belongs here rather than in a
// branch of the page.
struct Looks {
    const char *title, *empty, *emptyHint, *place, *row, *icon;
    void (*fill)(UIBasicLayer&, Widget*, const Reinforceable&);
};

constexpr Looks OF_SHIPS = {"TIP_DOCK_SHIP_REINFORCE_LIST", "TIP_DOCK_NOT_SHIP_REINFORCE1",
    "TIP_DOCK_NOT_SHIP_REINFORCE2", "listview_container_ship", "panel_ship_enhance_bg", SHIP_ICON,
    updateReinforceShip};
constexpr Looks OF_EQUIPMENT = {"TIP_DOCK_EQUIP_REINFORCE_LIST", "TIP_DOCK_NOT_EQUIP_REINFORCE1",
    "TIP_DOCK_NOT_EQUIP_REINFORCE2", "listview_container_gear", "panel_gear_enhance_bg", EQUIPMENT_ICON,
    updateReinforceEquip};

const Looks& looksOf(const Reinforceables& list) {
    return list.kind == ThingKind::ship ? OF_SHIPS : OF_EQUIPMENT;
}

}  // namespace

// A refusal is either a phrase to show or a method of the page. Only reinforcing equipment needs
// the method, as its text depends on the error code. Both rerolls share one handler.
const ReplyTable<ReinforcementPage> ReinforcementPage::replies = {
    onDone<wire::ReinforceShipResult>(&ReinforcementPage::shipReinforced, "TIP_DOCK_REINFORCE_SHIP_FAIL"),
    onDone<wire::ReinforceEquipResult>(
        &ReinforcementPage::equipmentReinforced, &ReinforcementPage::equipmentRefused),
    onDone<wire::RerollShipResult>(&ReinforcementPage::rerolled, "TIP_DOCK_SHIP_RESET_FAIL"),
    onDone<wire::RerollEquipResult>(&ReinforcementPage::rerolled, "TIP_DOCK_EQUIP_RESET_FAIL"),
    on<wire::GetItemsDetailInfoResult>(&ReinforcementPage::showDetails),
};

ReinforcementPage::ReinforcementPage(UIBasicLayer& yard) : ScreenPart(yard) {
    use(replies);
}

// The list is stored before the table is filled, because `fillRow` reads the member by index and
// not a copy.
void ReinforcementPage::show(Reinforceables fresh) {
    list = std::move(fresh);
    const Looks& looks = looksOf(list);
    Widget* page = screen.openView(VIEW);
    ui::setPhrase(page, "label_enhancable_ship", looks.title);
    ui::setPhrase(page, "label_no_item1", looks.empty);
    ui::setPhrase(page, "label_no_item2", looks.emptyHint);
    ui::show(page, "panel_no", list.rows.empty());
    ui::show(page, looks.place);
    ui::fillTable(page, looks.place, looks.row, int(list.rows.size()),
        [this](Widget* row, int index) { fillRow(row, index); }, {.gap = 8});
}

// The dialogs go too, since they belong to a slot of the list that is being left.
void ReinforcementPage::hide() {
    closeSlotDialogs(screen);
    closeIfOpen(screen, VIEW);
}

Widget* ReinforcementPage::view() const {
    return screen.getViewRoot(VIEW);
}

// The index may come from a time when the list was longer, so it is checked against the one held
// now.
void ReinforcementPage::fillRow(Widget* row, int index) {
    if (index >= std::ssize(list.rows)) return;
    const Reinforceable& thing = list.rows[index];
    looksOf(list).fill(screen, row, thing);
    // The ids are captured by value, so this tap keeps naming the thing it was drawn for even
    // after the list is replaced.
    ui::onTap(row, looksOf(list).icon, [this, kind = thing.kind, typeId = thing.typeId, id = thing.id] {
        request::getItemsDetailInfo(typeId, int(kind), id, &screen);
    });
    // Both the slot and the button inside it lead to the same dialogs. These taps carry only
    // positions, which `chooseSlot` looks up again in the list of that moment.
    for (int slot = 0; slot < std::ssize(thing.slots); ++slot)
        for (const char* part : {"", "button_enhance_slot"})
            ui::onTap(slotIn(row, slot), part, [this, index, slot] { chooseSlot(index, slot); });
}

// Checks both positions again, as a newer list may be shorter or its thing may have fewer slots.
// The material now in the slot is passed to `materialsFor` so that it is not offered as its own
// replacement.
void ReinforcementPage::chooseSlot(int index, int slot) {
    if (index >= std::ssize(list.rows) || slot >= std::ssize(list.rows[index].slots)) return;
    const Reinforceable& thing = list.rows[index];
    openSlot(screen, {thing, slot, list.materialsFor(thing, thing.slots[slot].itemId), list.coinsToFill,
                         list.goldsToReplace, list.goldsToReroll});
}

// A ship's record opens the ship's own view; anything else goes to the item details. Those get a
// callback that is told which piece it was, with 0 standing for no piece.
void ReinforcementPage::showDetails(const wire::GetItemsDetailInfoResult& detail) {
    const auto kind = ThingKind(detail.itemType);
    if (kind == ThingKind::ship && detail.ship) return ui::showOwnShip(screen, *detail.ship);
    ui::openGoodInfo(screen, detail, kind, detail.itemId,
        [this, id = detail.equipment ? detail.equipment->uniqueId : 0] { flushEquipInfo(id); });
}

// A piece was repaired from its details.
void ReinforcementPage::flushEquipInfo(int pieceId) {
    // Fills the hull in the list already held, without asking the server. Drawing the table again
    // then reads the new value.
    for (Reinforceable& row : list.rows)
        if (row.kind == ThingKind::shipEquipment && row.id == pieceId) row.hull.left = row.hull.most;
    ui::refreshTable(view(), OF_EQUIPMENT.place);
}

// The success message is left out when a step of the main task plays, so that the two do not
// appear together.
void ReinforcementPage::shipReinforced() {
    askForList();
    if (!ui::playMainTaskStep()) UIInform::openViewAutoClose(screen, "TIP_DOCK_REINFORCE_SHIP_SUCCESS");
}

void ReinforcementPage::equipmentReinforced() {
    askForList();
    UIInform::openViewAutoClose(screen, "TIP_DOCK_REINFORCE_EQUIP_SUCCESS");
}

// Codes 10 and 11 get the text for something lacking, and any other code the general failure. A
// reply that is not meant for the page is passed over without a message.
void ReinforcementPage::equipmentRefused(const Reply& reply) {
    if (!NRErrorHandler::isForPage(reply)) return;
    const bool isLacking = reply.failed == 10 || reply.failed == 11;
    UIInform::openConfirmYes(
        screen, isLacking ? "TIP_DOCK_REINFORCE_EQUIP_LOSE" : "TIP_DOCK_REINFORCE_EQUIP_FAIL");
}

void ReinforcementPage::rerolled() {
    askForList();
    UIInform::openViewAutoClose(screen, "TIP_SHIPYARD_ENHANCE_TIP");
}

// An answer may come after the view was closed, and then no list is asked for. Otherwise the kind
// on show decides which of the two is wanted.
void ReinforcementPage::askForList() {
    if (!view()) return;
    if (list.kind == ThingKind::ship)
        request::getReinforceShipList(&screen);
    else
        request::getReinforceEquipList(&screen);
}

}  // namespace shipyard
