#include "ui/screens/shipyard/repair/repair_page.h"

#include <algorithm>

#include "app/util/data_utils.h"
#include "data/models/hero.h"
#include "data/models/ship.h"
#include "data/static/catalogue/scene_files.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/common/common.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/page_parts.h"

namespace shipyard {

namespace {

constexpr const char* VIEW = CSB_SHIPYARD[7];
constexpr const char* DROPDOWN = "image_expand_bg";
constexpr int WHOLE_FLEET = 0, WHOLE_DOCK = -2;  // in place of a ship's id
constexpr ui::ThingCell CELL = {.icon = "image_ship", .frame = "button_good_bg_1", .name = "label_ship_name"};

}  // namespace

const ButtonTable<RepairPage> RepairPage::buttons = {
    {"button_repair", &RepairPage::repairAll},
    {"button_switch", &RepairPage::repairEquipment},
    {"image_input_bg", &RepairPage::toggleDropdown},
    {"panel_silver", [](RepairPage& page) { page.chooseList(RepairList::fleet); }},
    {"panel_sailor", [](RepairPage& page) { page.chooseList(RepairList::dock); }},
};

const ReplyTable<RepairPage> RepairPage::replies = {
    on<wire::RepairAllShipsResult>(&RepairPage::repaired, "TIP_DOCK_REPAIR_ALL_FAIL"),
    on<wire::RepairShipResult>(&RepairPage::restored, "TIP_DOCK_REPAIR_SHIP_FAIL"),
};

RepairPage::RepairPage(UIBasicLayer& yard) : ScreenPart(yard) {
    use(buttons, replies);
}

void RepairPage::show(const wire::GetFleetAndDockShipsResult& ships) {
    m_fleetAndDockShips = wire::copy(ships);
    Widget* page = screen.openView(VIEW);
    for (const char* name : {"image_input_bg", "panel_silver", "panel_sailor"})
        screen.listenTo(ui::find(page, name));
    offerHelp(
        screen, page, "button_info", "TIP_DOCK_SHIP_REPAIR_MARK_TITLE", "TIP_DOCK_SHIP_REPAIR_MARK_CONTENT");
    updatePageView_1(true);
}

void RepairPage::hide() {
    closeIfOpen(screen, VIEW);
    list = RepairList::fleet;
    callOffEquipmentRepair();
}

// Or the next list of ships, or of the bag, would open its window.
void RepairPage::callOffEquipmentRepair() {
    ShipData::getInstance().isClickRepair = RepairOrigin::none;
}

Widget* RepairPage::view() const {
    return screen.getViewRoot(VIEW);
}

ShipList RepairPage::listed() const {
    return m_fleetAndDockShips ? shipsOf(*m_fleetAndDockShips, list) : ShipList();
}

const wire::ShipDefine* RepairPage::findShip(int id) const {
    const ShipList ships = listed();
    const auto found = std::ranges::find(ships, id, &wire::ShipDefine::id);
    return found == ships.end() ? nullptr : *found;
}

void RepairPage::updatePageView_1(bool keepsPlace) {
    const ShipList ships = listed();
    const bool isFleet = list == RepairList::fleet;
    const int inFormation = isFleet ? int(m_fleetAndDockShips->n_fleetShips) : 0;
    ui::setTip(
        view(), "image_input_bg/text_fleet", isFleet ? "TIP_DOCK_REPAIR_TEXT_1" : "TIP_DOCK_REPAIR_TEXT_2");
    ui::show(view(), "panel_silver/image_press", isFleet);
    ui::show(view(), "panel_sailor/image_press", !isFleet);
    ui::show(view(), "button_switch", isFleet);
    ui::setBright(view(), "button_switch", !ships.empty());
    ui::setBright(
        view(), "button_repair", std::ranges::any_of(ships, isDamaged) || std::ranges::any_of(ships, isWorn));
    ui::show(view(), "panel_no", isFleet ? inFormation == 0 : ships.empty());
    ui::fillTable(view(), "listview_ship", "panel_ship_1", int(ships.size()),
        [this, ships, inFormation](
            Widget* row, int index) { fillRow(row, *ships[index], index < inFormation ? index : -1); },
        {.gap = 6, .keepsPlace = keepsPlace});
}

void RepairPage::fillRow(Widget* row, const wire::ShipDefine& ship, int position) {
    ui::setThing(row, CELL, {ThingKind::ship, ship.sid, 1, ship.optionId1 > 0 || ship.optionId2 > 0});
    if (const std::string name = DataUtils::SafeString(ship.user_define_name); !name.empty())
        ui::setText(row, CELL.name, ui::literally(name));
    ui::shrinkToWidth(row, CELL.name);
    showFleetPosition(row, position);
    showDurability(row, {std::min(ship.hp, ship.current_hp_max), ship.current_hp_max, ship.hp_max});
    ui::onTap(row, CELL.frame, [this, id = ship.id] { showDetails(id); });
    ui::onTap(row, "button_repair_n", [this, id = ship.id] { askToRestore(id); });
    ui::setActive(row, "button_repair_n", isWorn(&ship));
}

void RepairPage::toggleDropdown() {
    if (Widget* dropdown = ui::find(view(), DROPDOWN)) dropdown->setVisible(!dropdown->visible());
}

void RepairPage::chooseList(RepairList chosen) {
    if (!view()) return;
    ui::hide(view(), DROPDOWN);
    list = chosen;
    updatePageView_1(false);
}

void RepairPage::showDetails(int shipId) {
    if (const wire::ShipDefine* ship = findShip(shipId))
        UICommon::openCommonView(screen).flushShipDetail(ship, ship->sid);
}

// Damage comes first. Only whole hulls are offered the dearer restoring.
void RepairPage::repairAll() {
    const ShipList ships = listed();
    if (std::ranges::any_of(ships, isDamaged)) return askToRepair();
    const auto worn = std::ranges::count_if(ships, isWorn);
    if (worn == 0) return UIInform::openConfirmYes(screen, "TIP_DOCK_NOT_REPAIR_SHIP");
    if (worn == 1) return askToRestoreAll();
    const char* text =
        list == RepairList::fleet ? "TIP_DOCK_REPAIR_ALL_SHIP" : "TIP_DOCK_REPAIR_ALL_DOCK_SHIP";
    UIInform::openConfirmYesOrNO(
        screen, {"TIP_DOCK_SHIP_REPAIR_COST_TITLE", text}, [this] { askToRestoreAll(); });
}

void RepairPage::askToRepair() {
    const int64_t cost = repairCost(listed(), *m_fleetAndDockShips);
    if (hero().coins() < cost) return UIInform::openSilverNotEnoughYesOrNo();
    UICommon::openCommonView(screen).flushSilverConfirmView(
        {"TIP_DOCK_SHIP_REPAIR_COST_TITLE", "TIP_DOCK_SHIP_REPAIR_COST_CONTENT", cost},
        [this, which = list] { protocol().repairAllShips(int(which), &screen); });
}

void RepairPage::askToRestore(int shipId) {
    if (const wire::ShipDefine* ship = findShip(shipId)) askToPayForRestoring({ship}, shipId);
}

void RepairPage::askToRestoreAll() {
    askToPayForRestoring(listed(), list == RepairList::fleet ? WHOLE_FLEET : WHOLE_DOCK);
}

void RepairPage::askToPayForRestoring(const ShipList& ships, int shipId) {
    const int64_t cost = restoreCost(ships, *m_fleetAndDockShips);
    askToPayGold(screen, {"TIP_DOCK_SHIP_ADVREPAIR_COST_TITLE", "TIP_DOCK_SHIP_ADVREPAIR_COST_CONTENT", cost},
        [this, shipId] { protocol().repairShipMaxHP(shipId, &screen); });
}

// ShipData takes it from here, up to the repair window.
void RepairPage::repairEquipment(Widget& button) {
    if (!button.bright()) return UIInform::openViewAutoClose(screen, "IDS_FIX_SHIP_PART_NO_FLEET");
    ShipData::getInstance().isClickRepair = RepairOrigin::repairPage;
    NRMsgFunc1::SendGetShipList(std::nullopt, true);
}

void RepairPage::repaired(const wire::RepairAllShipsResult& result) {
    hero().setMoney({result.coin, result.gold});
    UIInform::openViewAutoClose(screen, "TIP_DOCK_REPAIR_ALL_SUCCESS");
    if (view()) protocol().getFleetAndDockShips(&screen);
}

void RepairPage::restored(const wire::RepairShipResult& result) {
    hero().setMoney({result.coin, result.gold});
    UIInform::openViewAutoClose(screen, "TIP_DOCK_REPAIR_SHIP_SUCCESS");
    if (view()) protocol().getFleetAndDockShips(&screen);
}

}  // namespace shipyard
