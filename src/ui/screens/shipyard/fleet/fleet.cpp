/*
 * Draws a Formation as two lists of rows and turns taps on them into changes of it.
 * updateFleetAndDockView() has to come first, as it opens the view and loads the formation that
 * the other methods read. Moves, captains and names end in changed(), which marks the page
 * unsaved, stores the strategies and rebuilds both lists. A save sends the whole formation, and
 * saved() or notSaved() passes the outcome to m_unsaved.
 */
#include "ui/screens/shipyard/fleet/fleet.h"

#include "data/models/hero.h"
#include "net/requests/ships.h"
#include "ui/common/details/ship_icons.h"
#include "ui/common/notices/help.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/common/ships/own_ship.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/cabins/cabin_layer.h"
#include "ui/screens/shipyard/fleet/pickers.h"
#include "ui/screens/shipyard/fleet/ship_rows.h"
#include "ui/screens/shipyard/fleet/strategy_window.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_fleet_formation.csb";
constexpr float ROW_GAP = 6;

// Why a ship may not join the fleet: with the offer to take it in tow, and without.
constexpr struct Excuse {
    // Obstacle::none has no entry, which is how moveOutOfDock() tells that a ship may simply join.
    Formation::Obstacle obstacle;
    const char *offer, *refusal;
} EXCUSES[] = {
    {Formation::Obstacle::level, "TIP_SHIPYARD_DRAGPOSITIONPUT_LEVEL", "TIP_DOCK_HERO_LEVEL_NOT"},
    {Formation::Obstacle::fleetFull, "TIP_DOCK_CATCH_CONTENT", "TIP_DOCK_FLEET_FULL"},
    {Formation::Obstacle::proficiency, "TIP_SHIPYARD_DRAGPOSITIONPUT_PROFICIENCY",
        "TIP_EUQIP_PROFICIENCY_NOT_ENOUGH"},
};

}  // namespace

const ButtonTable<UIShipyardFleet> UIShipyardFleet::buttons = {
    {"button_change", &UIShipyardFleet::moveSelectedShip},
    {"button_doubt", &UIShipyardFleet::showHelp},
};

const ReplyTable<UIShipyardFleet> UIShipyardFleet::replies = {
    on<wire::FleetFormationResult>(&UIShipyardFleet::saved, &UIShipyardFleet::notSaved),
};

void UIShipyardFleet::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, replies);
}

Widget* UIShipyardFleet::view() const {
    return getViewRoot(VIEW);
}

void UIShipyardFleet::updateFleetAndDockView(const wire::GetFleetAndDockShipsResult& reply) {
    hide();
    // An arrangement that is not saved yet is kept where the new list allows it, so a reply that
    // comes meanwhile does not undo the player's moves.
    m_formation.load(reply, !m_unsaved.isSaved());
    // The order as the server has it, even when the formation keeps another: saved() carries the
    // marks over from this one.
    m_markedOrder = m_formation.loadedFleetShipIds();
    // changed() has stored the strategies of an unsaved arrangement, so reading them back by
    // position loses nothing.
    InitShipStrategy();
    ui::explainShipIcons(
        *this, ui::find(openView(VIEW), "panel_legend"), Legend::attackPower, Legend::defencePower);
    flushFleetShipInfo();
    flushDockShipInfo();
}

// What was asked about the ships on show goes with them.
void UIShipyardFleet::hide() {
    closeAllViews();
    UIInform::closeTwoButtonInform(*this);
    m_selectedShipId.reset();
}

void UIShipyardFleet::flushFleetShipInfo() {
    List* list = ui::find<List>(view(), "listview_fleet");
    if (!list) return;
    list->clear();
    const std::vector<int>& fleet = m_formation.fleetShipIds();
    for (int position = 0; position < std::ssize(fleet); ++position) {
        Widget* row = ui::appendRow(list, ui::find(view(), "button_ship_2"));
        updateFleetShipInfo(row, m_formation, position);
        wireFleetRow(row, position);
    }
    // Caught ships hold no position, so their rows get no handlers for order, captain, strategy or
    // cabins.
    for (const int shipId : m_formation.catchShipIds()) {
        Widget* row = ui::appendRow(list, ui::find(view(), "button_ship_3"));
        updateFleetCatchShipInfo(row, m_formation, shipId);
        wireRow(row, shipId);
    }
    ui::show(view(), "panel_no1", fleet.empty());
}

void UIShipyardFleet::flushDockShipInfo() {
    const auto fillRow = [this](Widget* row, int shipId) {
        updateDockShipInfo(row, m_formation, shipId);
        wireRow(row, shipId);
        ui::onTap(row, "button_changename",
            [this, shipId, name = ui::find(row, "label_ship_name")] { askForName(shipId, name); });
    };
    ui::fillTable(
        view(), "listview_dock", "button_ship_1", m_formation.dockShipIds(), fillRow, {.gap = ROW_GAP});
    ui::show(view(), "panel_no2", m_formation.dockShipIds().empty());
    // The fee depends on how many ships are in the fleet, and each move ends in this method, so it
    // is refreshed here.
    updateFee();
}

// An empty selection equals no ship id, so without one no row is marked and each stays bright.
void UIShipyardFleet::wireRow(Widget* row, int shipId) {
    ui::show(row, "image_selected", m_selectedShipId == shipId);
    ui::setBright(row, "", m_selectedShipId != shipId);
    ui::onTap(row, "", [this, shipId] { select(shipId); });
    ui::onTap(row, "image_ship_bg", [this, shipId] { showShipDetail(shipId); });
}

// The taps hold a position and not a ship. That stays right because the list is rebuilt after each
// change of the order.
void UIShipyardFleet::wireFleetRow(Widget* row, int position) {
    wireRow(row, m_formation.fleetShipIds()[position]);
    ui::onTap(row, "button_ranking", [this, position] { choosePosition(position); });
    ui::onTap(row, "button_head_player", [this, position] { chooseCaptain(position); });
    ui::onTap(row, "button_tastics", [this, position] { chooseStrategy(position); });
    ui::onTap(row, "button_cabin", [this] { openCabins(); });
}

void UIShipyardFleet::updateFee() {
    ui::setText(view(), "label_fee_num", ui::perDay(m_formation.dockFee()));
}

void UIShipyardFleet::select(std::optional<int> shipId) {
    m_selectedShipId = shipId;
    // The arrow is turned by 180 degrees for a docked ship and stands at 0 for one in the fleet or
    // caught.
    if (Widget* arrow = ui::find(view(), "Image_205"); arrow && shipId)
        arrow->setRotation(m_formation.placeOf(*shipId) == Formation::Place::dock ? 180 : 0);
    flushFleetShipInfo();
    flushDockShipInfo();
}

// Stores the strategies too, since docking a ship or switching two positions moves them within the
// formation.
void UIShipyardFleet::changed() {
    m_unsaved.touch();
    storeStrategies();
    flushFleetShipInfo();
    flushDockShipInfo();
}

void UIShipyardFleet::moveSelectedShip() {
    if (!m_selectedShipId) return UIInform::openConfirmYes(*this, "TIP_DOCK_NOT_SELECT_SHIP");
    const int shipId = *m_selectedShipId;
    switch (m_formation.placeOf(shipId)) {
        case Formation::Place::fleet: return moveOutOfFleet(shipId);
        case Formation::Place::caught: return move(&Formation::addShipToDock, shipId);
        case Formation::Place::dock: return moveOutOfDock(shipId);
        case Formation::Place::nowhere: return;
    }
}

void UIShipyardFleet::moveOutOfFleet(int shipId) {
    if (m_formation.fleetShipIds().size() == 1)
        return UIInform::openConfirmYes(*this, "TIP_DOCK_FLEET_NOT_NULL");
    const auto dock = [this, shipId] { move(&Formation::addShipToDock, shipId); };
    // The flag is set as the question is asked, so the player sees it once in the life of this
    // page object, and later ships go to the dock at once.
    if (std::exchange(m_cancelDockWarned, true)) return dock();
    UIInform::askBeforeLoss(
        *this, {"TIP_DOCK_CANCEL_DOCK_FORM_FLEET_TITLE", "TIP_DOCK_CANCEL_DOCK_FORM_FLEET_NEW"}, dock);
}

void UIShipyardFleet::moveOutOfDock(int shipId) {
    const Excuse* excuse =
        std::ranges::find(EXCUSES, m_formation.obstacleFor(shipId, hero().expLevel()), &Excuse::obstacle);
    // No excuse found means no obstacle. Otherwise a hero of level 10 with a ship that requires 20
    // gets the offer of a tow, or the plain refusal when the catch list has no room.
    if (excuse == std::end(EXCUSES)) return move(&Formation::addShipToFleet, shipId);
    if (!m_formation.hasCatchRoom()) return UIInform::openConfirmYes(*this, excuse->refusal);
    UIInform::openConfirmYesOrNO(*this, {"TIP_DOCK_CATCH_TITLE", excuse->offer},
        [this, shipId] { move(&Formation::addShipToCatch, shipId); });
}

// The ship arrives at the end of its new list, which scrolls there.
void UIShipyardFleet::move(void (Formation::*how)(int), int shipId) {
    (m_formation.*how)(shipId);
    m_selectedShipId.reset();
    changed();
    // Asked after the move, so it is the new place; caught ships share the list of the fleet.
    const bool isDocked = m_formation.placeOf(shipId) == Formation::Place::dock;
    if (auto* list = ui::find<ScrollView>(view(), isDocked ? "listview_dock/table_rows" : "listview_fleet"))
        list->jumpTo(Edge::bottom);
}

void UIShipyardFleet::choosePosition(int position) {
    pushPositionList(*this, int(m_formation.fleetShipIds().size()), position, [this, position](int other) {
        m_formation.switchShipOrder(position, other);
        changed();
    });
}

void UIShipyardFleet::chooseCaptain(int position) {
    if (position == 0) return UIInform::openConfirmYes(*this, "TIP_DOCK_FIRST_CAPTAIN_NOT");
    select(std::nullopt);
    pushCaptainList(*this, m_formation, position, [this, position](CaptainId captain) {
        m_formation.switchCaptain(position, captain);
        changed();
    });
}

void UIShipyardFleet::InitShipStrategy() {
    for (int position = 0; position < Formation::POSITIONS; ++position)
        m_formation.strategies[position] = GetShipStratgyForKey(position, Formation::USUAL_STRATEGY);
}

void UIShipyardFleet::storeStrategies() const {
    for (int position = 0; position < Formation::POSITIONS; ++position)
        SetShipStratgyForKey(position, m_formation.strategies[position]);
}

void UIShipyardFleet::chooseStrategy(int position) {
    // The page may be gone by the time a strategy is chosen, so the callback holds it weakly and
    // checks.
    chooseShipStrategy(
        m_formation.strategies[position], [position, page = WeakPtr(this)](NR_SHIP_STRATEGY chosen) {
            if (page) page->OnChooseStrategy(position, chosen);
        });
}

// Strategies stay on the device: there is nothing to save.
void UIShipyardFleet::OnChooseStrategy(int position, NR_SHIP_STRATEGY strategy) {
    m_formation.strategies[position] = strategy;
    SetShipStratgyForKey(position, strategy);
    flushFleetShipInfo();
}

void UIShipyardFleet::askForName(int shipId, Widget* label) {
    // One text field serves the rows of the dock, and its event brings the text alone, so the ship
    // is remembered here.
    m_renameTarget = shipId;
    m_name.showIn(label);
    m_name.write(m_formation.nameOf(shipId));
    m_name.edit();
}

void UIShipyardFleet::textFiledEvent(const std::string& name) {
    audio().vplayButtonEffect(Sound::click);
    // A name of 16 characters is too long when it contains a Chinese character, where the limit is
    // 15, and fits otherwise, where it is 40.
    const bool isTooLong = ui::my_strlen_utf8_c(name) > Formation::longestName(name);
    if (isTooLong)
        UIInform::openConfirmYes(*this, "TIP_USER_NAME_VAID_LONG");
    else
        m_formation.rename(m_renameTarget, name);
    // Runs after a refusal as well, so that the row shows the name from the formation again.
    changed();
}

void UIShipyardFleet::showShipDetail(int shipId) {
    if (const wire::ShipDefine* ship = m_formation.getShipDefine(shipId)) ui::showOwnShip(*this, *ship);
}

void UIShipyardFleet::showHelp() {
    ui::flushInfoBtnView(*this, "TIP_DOCK_SHIP_YARD_MARK_TITLE", "TIP_DOCK_SHIP_YARD_MARK_CONTENT");
}

// The cabins are those of the flagship that the server knows, so it has to know the formation first.
void UIShipyardFleet::openCabins() {
    save([this] {
        // The save takes a while, so its outcome, the view and the fleet are checked afresh before
        // the cabins open.
        if (!m_unsaved.isSaved() || !view() || m_formation.fleetShipIds().empty()) return;
        // An id in the fleet always has an entry, because load() drops an arrangement with a fleet
        // ship that is gone.
        const int sid = m_formation.getShipDefine(m_formation.fleetShipIds().front())->sid;
        UIShipyardFleetCabin::createFleetCabin(*this, sid, [this] { request::getFleetAndDockShips(this); });
    });
}

void UIShipyardFleet::save(Then then) {
    m_unsaved.save([this] { sendDataToServer(); }, std::move(then));
}

void UIShipyardFleet::sendDataToServer() {
    request::fleetFormation(m_formation.toRequest(), this);
}

void UIShipyardFleet::saved(const wire::FleetFormationResult&, const wire::FleetFormation& asked) {
    // Taken from the request and not from m_formation, which the player may have changed since it
    // was sent.
    std::vector<int> order(asked.shipIds, asked.shipIds + asked.n_shipIds);
    // Needs the former order, so it comes before m_markedOrder is replaced.
    BrokenMarks::follow(m_markedOrder, order);
    m_markedOrder = std::move(order);
    m_formation.accepted(asked);
    UIInform::openViewAutoClose(yard(), "TIP_DOCK_FLEET_SEND_SUCCESS");
    m_unsaved.answered(true);
}

void UIShipyardFleet::notSaved(int code) {
    if (isRefusal(code)) UIInform::openConfirmYes(yard(), "TIP_DOCK_FLEET_SEND_FAIL");
    m_unsaved.answered(false);
}
