/*
 * Draws the repair page and answers its buttons, on top of RepairDesk, which supplies the chosen
 * list, the ships in it and the repairs of ships and equipment. Data comes in through show(); a
 * choice in the dropdown changes only `list` and draws again, with no new request. Each way in
 * ends in updatePageView_1(), so the page's look follows from `list` and its ships.
 */
#include "ui/screens/shipyard/repair/repair_page.h"

#include "ui/common/dialogs/help_button.h"
#include "ui/screens/shipyard/gear/repair_window.h"
#include "ui/screens/shipyard/page_parts.h"
#include "wire/shared.h"

namespace shipyard {

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_repair.csb";
constexpr const char* DROPDOWN = "image_expand_bg";

}  // namespace

const ButtonTable<RepairPage> RepairPage::buttons = {
    {"button_repair", &RepairPage::repairAll},
    {"button_switch", &RepairPage::repairEquipment},
    {"image_input_bg", &RepairPage::toggleDropdown},
    {"panel_silver", [](RepairPage& page) { page.chooseList(RepairList::fleet); }},
    {"panel_sailor", [](RepairPage& page) { page.chooseList(RepairList::dock); }},
};

RepairPage::RepairPage(UIBasicLayer& yard) : RepairDesk(yard, VIEW) {
    use(buttons);
}

void RepairPage::show(const wire::GetFleetAndDockShipsResult& ships) {
    // The page needs its own copy, since chooseList() draws again later, when no reply is at hand.
    m_fleetAndDockShips = wire::copy(ships);
    Widget* page = screen.openView(VIEW);
    for (const char* name : {"image_input_bg", "panel_silver", "panel_sailor"})
        screen.listenTo(ui::find(page, name));
    ui::offerHelp(
        screen, page, "button_info", "TIP_DOCK_SHIP_REPAIR_MARK_TITLE", "TIP_DOCK_SHIP_REPAIR_MARK_CONTENT");
    updatePageView_1();
}

void RepairPage::hide() {
    closeIfOpen(screen, VIEW);
    list = RepairList::fleet;
}

// With an empty fleet, button_switch is visible but dim and panel_no appears. With the dock
// chosen, button_switch is hidden, however many ships lie there.
void RepairPage::updatePageView_1() {
    const ShipList ships = listed();
    const bool isFleet = list == RepairList::fleet;
    ui::setPhrase(
        view(), "image_input_bg/text_fleet", isFleet ? "TIP_DOCK_REPAIR_TEXT_1" : "TIP_DOCK_REPAIR_TEXT_2");
    ui::show(view(), "panel_silver/image_press", isFleet);
    ui::show(view(), "panel_sailor/image_press", !isFleet);
    ui::show(view(), "button_switch", isFleet);
    ui::setBright(view(), "button_switch", !ships.empty());
    ui::setBright(view(), "button_repair", needsRepair());
    ui::show(view(), "panel_no", ships.empty());
    listShips("listview_ship");
}

void RepairPage::toggleDropdown() {
    if (Widget* dropdown = ui::find(view(), DROPDOWN)) dropdown->setVisible(!dropdown->visible());
}

// With no view open the choice is dropped. Otherwise it would undo the reset in hide(), and the
// page would open on the dock.
void RepairPage::chooseList(RepairList chosen) {
    if (!view()) return;
    ui::hide(view(), DROPDOWN);
    list = chosen;
    updatePageView_1();
}

// The button's brightness stands for a list that is not empty, as of the last drawing, and front()
// relies on it. Whatever changes the list must therefore draw the page again.
void RepairPage::repairEquipment(Widget& button) {
    if (!button.bright()) return UIInform::openViewAutoClose(screen, "IDS_FIX_SHIP_PART_NO_FLEET");
    openEquipmentRepair(listed().front()->id);
}

}  // namespace shipyard
