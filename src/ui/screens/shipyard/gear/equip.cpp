/*
 * Runs the page on which the fleet's ships get their gear and show their decorations. Opening
 * takes two requests: the ship list, for the flagship's id, and then that ship's equipment, which
 * take() turns into m_edit and draws. Changes go into m_edit at once and are sent by save(), while
 * m_unsaved tracks what the server has yet to accept. Unsaved changes of a ship that the player
 * leaves wait in m_putAside. Replies can come late, so several handlers first check them against
 * the present ship, slot or opening.
 */
#include "ui/screens/shipyard/gear/equip.h"

#include <algorithm>

#include "data/static/records/ships.h"
#include "net/reply.h"
#include "net/requests/ships.h"
#include "ui/common/details/ship_icons.h"
#include "ui/common/models/ship_model.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/texts.h"
#include "ui/framework/views.h"
#include "ui/screens/shipyard/cabins/cabin_layer.h"
#include "ui/screens/shipyard/decoration/skin_change.h"
#include "ui/screens/shipyard/gear/slots.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

constexpr const char* GEAR = "shipyard/navrelUI_shipyard_fleet_gear.csb";
constexpr const char* APPEARANCE = "shipyard/navrelUI_shipyard_fleet_appearence.csb";
constexpr const char* GUNS = "shipyard/navrelUI_shipyard_fleet_gear_guns_unfolded.csb";
constexpr const char* NO_DECORATION = "IDS_SHIPYARD_DECORATION_NAME_NONE";

std::vector<ShipTab> shipsOf(const wire::GetEquipShipInfoResult& reply) {
    std::vector<ShipTab> ships;
    // The lists run in parallel, and only the length that both share is used. A ship past the end
    // of optionItemCount counts as having no option items.
    for (size_t i = 0; i < std::min(reply.n_shipList, reply.n_sidList); ++i)
        ships.push_back({reply.shipList[i], reply.sidList[i],
            i < reply.n_optionItemCount && reply.optionItemCount[i] > 0});
    return ships;
}

// Only the first of the three slots can hold anything.
void showDecoration(Widget* view, int shadingId) {
    const SDShipDecorationShading& shading = SDShipDecorationShading::row(shadingId);
    const bool isWorn = shading.id > 0;
    ui::setIcon(view, "panel_ap_1/image_emblem_1",
        isWorn ? shading.path : ui::scenePath("login_ui/shipyard_720/emblem_1.png"));
    ui::setPhrase(view, "panel_ap_1/label_texture_1", isWorn ? shading.name : NO_DECORATION);
    ui::setPhrase(view, "panel_ap_2/label_texture_1", NO_DECORATION);
    ui::setPhrase(view, "panel_ap_3/label_texture_1", NO_DECORATION);
}

}  // namespace

const ButtonTable<UIShipyardEquip> UIShipyardEquip::buttons = {
    {"button_close_1", &UIShipyardEquip::foldGuns},
    {"button_cabin", &UIShipyardEquip::openCabins},
    {"button_change", &UIShipyardEquip::openDecorations},
};

const ReplyTable<UIShipyardEquip> UIShipyardEquip::replies = {
    on<wire::GetEquipShipInfoResult>(&UIShipyardEquip::shipArrived, &UIShipyardEquip::shipRefused),
    on<wire::GetShipListResult>(&UIShipyardEquip::askForFlagship, &UIShipyardEquip::callOffOpening),
    on<wire::GetEquipableItemsResult>(&UIShipyardEquip::setEquipView, "TIP_DOCK_GET_EQUIP_ENABLE_FAIL"),
    onDone<wire::EquipShipResult>(&UIShipyardEquip::reflushShipInfo, &UIShipyardEquip::notSaved),
    on<wire::GetShipModResult>(&UIShipyardEquip::showShipModelSaill),
    onAny<wire::UpdateShipModResult>(&UIShipyardEquip::decorated),  // the decorations over it ask
};

void UIShipyardEquip::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, replies);
}

Widget* UIShipyardEquip::view() const {
    // The two views are not open together, since shipArrived hides everything before it opens one
    // of them.
    Widget* gear = getViewRoot(GEAR);
    return gear ? gear : getViewRoot(APPEARANCE);
}

void UIShipyardEquip::open(Side side, Then arrived) {
    // While this is set, the coming replies lead to a newly opened view. Once it is called off,
    // askForFlagship goes no further.
    m_opening = Opening{side, std::move(arrived)};
    const auto ask = [this] { request::getShipList(0, this); };
    view() ? ask() : save(ask);  // a change that was refused as the player left gets another try
}

void UIShipyardEquip::askForFlagship(const wire::GetShipListResult& fleet) {
    // Stays 0 if no ship holds position 0. The request then goes out with 0, and shipArrived takes
    // the first ship of the reply.
    int flagshipId = 0;
    for (const wire::ShipDefine& ship : wire::list(fleet.ship, fleet.n_ship))
        if (ship.position == 0) flagshipId = ship.id;
    if (!m_opening) return;
    m_opening->flagshipId = flagshipId;
    request::getEquipShipInfo(flagshipId, this);
}

void UIShipyardEquip::callOffOpening() {
    m_opening.reset();
}

void UIShipyardEquip::shipRefused(int code) {
    callOffOpening();
    if (isRefusal(code)) UIInform::openConfirmYes(*this, "TIP_DOCK_GET_EQUIP_SHIP_LIST_FAIL");
}

void UIShipyardEquip::setShipEquipView() {
    ui::explainShipIcons(*this, openView(GEAR));
    ui::setPhrase(view(), "button_cabin", "IDS_SHIP_DECORATION_ENTERBUTTON_2");
}

void UIShipyardEquip::setShipAppearenceView() {
    ui::setTouchable(openView(APPEARANCE), "button_image_gear_equip_bg_2", false);
}

void UIShipyardEquip::hide() {
    callOffOpening();
    closeChooser();
    m_pressedSlot.reset();
    // Tested before closeAllViews, after which the appearance view could no longer be found and
    // its model would stay.
    if (getViewRoot(APPEARANCE)) models().closeModel(LAYER_TYPE::shipEquipment);
    closeAllViews();
}

void UIShipyardEquip::take(int shipId, const wire::GetEquipShipInfoResult& reply) {
    // The chooser belongs to a slot of the former fitting, so it goes before m_edit is replaced.
    closeChooser();
    edit(GearEdit(shipId, reply));
    m_ships = shipsOf(reply);

    showShipsList(view(), m_ships, shipId, [this](int chosenId) { selectShip(chosenId); });
    ui::show(view(), "panel_gear", !m_ships.empty());
    // openCabins works on the first ship, so the button shows only while that ship is the selected
    // one.
    ui::show(view(), "button_cabin", !m_ships.empty() && m_ships.front().shipId == shipId);
    if (m_ships.empty()) return models().closeModel(LAYER_TYPE::shipEquipment);
    if (getViewRoot(APPEARANCE)) return flushAppearenceShipInfo();
    showGear();
}

// What the server has not taken outlives its replies.
void UIShipyardEquip::edit(GearEdit fresh) {
    // Say ship 7 has an unsaved change when ship 9 arrives: the fitting of 7 goes into m_putAside
    // and m_unsaved starts afresh. When 7 comes back, its entry is taken out, its changes are laid
    // over the server's fitting, and touch() marks them as still to be saved.
    if (fresh.shipId() == m_edit.shipId()) {
        if (!m_unsaved.isSaved()) fresh.keepChangesOf(m_edit);
    } else {
        if (!m_unsaved.isSaved()) m_putAside[m_edit.shipId()] = m_edit;
        m_unsaved.forget();
        if (const auto former = m_putAside.extract(fresh.shipId())) {
            fresh.keepChangesOf(former.mapped());
            m_unsaved.touch();
        }
    }
    // Comes last, because the steps above still read the former m_edit.
    m_edit = std::move(fresh);
}

void UIShipyardEquip::selectShip(int shipId) {
    // The present ship's changes are dealt with first, and the next ship is asked for once that is
    // over.
    save([this, shipId] { request::getEquipShipInfo(shipId, this); });
}

// A ship that has left the fleet meanwhile gives way to the first one.
void UIShipyardEquip::shipArrived(
    const wire::GetEquipShipInfoResult& reply, const wire::GetEquipShipInfo& asked) {
    const std::vector<ShipTab> ships = shipsOf(reply);
    if (m_opening) {
        // A reply to an earlier request must not open the view with another ship.
        if (m_opening->flagshipId != asked.shipId) return;
        // A copy, because hide() resets m_opening.
        const Opening opening = *m_opening;
        if (opening.arrived) opening.arrived();
        hide();
        opening.side == Side::gear ? setShipEquipView() : setShipAppearenceView();
        return take(asked.shipId == 0 && !ships.empty() ? ships.front().shipId : asked.shipId, reply);
    }
    if (!view()) return;
    if (ships.empty() || std::ranges::count(ships, asked.shipId, &ShipTab::shipId))
        return take(asked.shipId, reply);
    // Emptying m_ships limits this to one attempt: a further reply of this sort finds no former
    // tab and asks for nothing.
    if (std::ranges::count(std::exchange(m_ships, {}), asked.shipId, &ShipTab::shipId))
        request::getEquipShipInfo(ships.front().shipId, this);
}

void UIShipyardEquip::showGear() {
    flushEquipShipInfo(getViewRoot(GEAR), m_edit, std::bind_front(&UIShipyardEquip::askForPieces, this),
        [this] { unfoldGuns(); });
    // Does nothing while the guns are folded. Otherwise it keeps their view in step with the gear
    // after a change.
    ShowShipGunView();
}

void UIShipyardEquip::unfoldGuns() {
    openView(GUNS);
    ShowShipGunView();
}

void UIShipyardEquip::foldGuns() {
    closeView(GUNS);
}

void UIShipyardEquip::ShowShipGunView() {
    if (Widget* guns = getViewRoot(GUNS))
        flushGunSlots(guns, m_edit, std::bind_front(&UIShipyardEquip::askForPieces, this));
}

void UIShipyardEquip::openCabins() {
    if (!m_ships.empty()) UIShipyardFleetCabin::createFleetCabin(*this, m_ships.front().sid);
}

void UIShipyardEquip::askForPieces(GearKind kind, int fittedId) {
    // The slot is remembered here, because the request carries only the type of the pieces and not
    // the slot they are for.
    m_pressedSlot = Slot{kind, fittedId};
    request::getEquipableItems(requestTypeOf(kind), false, this);
}

void UIShipyardEquip::setEquipView(
    const wire::GetEquipableItemsResult& bag, const wire::GetEquipableItems& asked) {
    // Drops the reply if hide() has cleared the slot or a slot of another type was pressed since.
    // Between two slots of one type, the one pressed last counts.
    if (!m_pressedSlot || requestTypeOf(m_pressedSlot->kind) != asked.type) return;
    const Slot slot = *m_pressedSlot;
    closeChooser();
    m_chooser.emplace(*this, m_edit, slot.kind, slot.fittedId, bag,
        EquipChooser::Handlers{.fit = [this, slot](int id) { fit(slot, id); },
            .cancel = [this] { closeChooser(); },
            .repaired = [this] { showGear(); }});
}

void UIShipyardEquip::closeChooser() {
    // close() has to come first, while the chooser still exists to close its view and its
    // question.
    if (m_chooser) m_chooser->close();
    m_chooser.reset();
}

void UIShipyardEquip::fit(Slot slot, int id) {
    // Slot and id were passed by value, so they outlast the chooser that is destroyed here.
    closeChooser();
    // Without a change there is nothing to redraw or to send.
    if (!m_edit.changeVectorContent(slot.kind, slot.fittedId, id)) return;
    m_unsaved.touch();
    showGear();
    save(nullptr);
}

void UIShipyardEquip::save(Then then) {
    m_unsaved.save([this] { submitDataToserver(m_edit, this); }, std::move(then));
}

void UIShipyardEquip::sendWhatWasPutAside() {
    // The exchange empties the map, so a second call does not send the same fittings again.
    for (const auto& [shipId, fitting] : std::exchange(m_putAside, {})) submitDataToserver(fitting, nullptr);
}

void UIShipyardEquip::submitDataToserver(const GearEdit& fitting, Node* asker) {
    using enum GearKind;
    const auto ids = [&](GearKind kind) { return convertToString(fitting.slots(kind)); };
    // Of the emblems and the bow guns only the first slot is sent, so neither list may be empty.
    // The aft gun goes as an id of its own beside the list of cannons.
    request::equipShip(fitting.shipId(), fitting.slots(emblem).front(), fitting.slots(bowGun).front(),
        fitting.aftGunId(), ids(sail), ids(armour), ids(cannon), asker);
}

// Whoever waits for the save is about to show something else.
void UIShipyardEquip::reflushShipInfo() {
    // Asked before answered(true), which settles the wait that this condition depends on.
    if (view() && !m_unsaved.isAwaited()) request::getEquipShipInfo(m_edit.shipId(), this);
    m_unsaved.answered(true);
    // The fitting counts as accepted only if nothing is left to save, since the player may have
    // changed it again meanwhile.
    if (m_unsaved.isSaved()) m_edit.accepted();
}

void UIShipyardEquip::notSaved(int code) {
    if (isRefusal(code)) UIInform::openConfirmYes(yard(), "TIP_DOCK_EQUIP_FAIL");
    // The changes stay unsaved, so edit() carries them over into the next reply for this ship.
    m_unsaved.answered(false);
}

void UIShipyardEquip::flushAppearenceShipInfo() {
    const ShipFigures ship = m_edit.getEquipDetailSumInfo();
    ui::setText(view(), "label_ship_name", ui::literally(ship.name));
    // Shows no decoration until the reply to getShipMode names the one that is worn.
    showDecoration(view(), 0);
    showShipModel(ship.sid);
}

void UIShipyardEquip::showShipModel(int sid) {
    models().openModelLayer();
    models().addShip(ui::find(view(), "image_3d_bg"), sid, LAYER_TYPE::shipEquipment);
    models().showModelLayer(true);
    request::getShipMode(m_edit.shipId(), this);
}

void UIShipyardEquip::showShipModelSaill(const wire::GetShipModResult& worn, const wire::GetShipMod& asked) {
    // The player may have gone on to another ship since this was asked.
    if (asked.ship_id != m_edit.shipId()) return;
    m_bShipModReceived = true;
    if (auto* ship = as<Ship3DModel>(models().getModelByType(LAYER_TYPE::shipEquipment)))
        ship->changeSkin(worn);
    // The model gets the whole reply, while the slot shows a shading only.
    for (const wire::ShipMod& mod : wire::list(worn.mods, worn.n_mods))
        if (MESHTYPE(mod.type) == MESHTYPE::shading) showDecoration(getViewRoot(APPEARANCE), mod.id);
}

// The page that asked for it may have closed by now.
void UIShipyardEquip::decorated(const wire::UpdateShipModResult&, const wire::UpdateShipMod& asked) {
    if (asked.ship_id != m_edit.shipId()) return;
    if (auto* ship = as<Ship3DModel>(models().getModelByType(LAYER_TYPE::shipEquipment)))
        ship->wearShading(asked.mod_id);
    showDecoration(getViewRoot(APPEARANCE), asked.mod_id);
}

void UIShipyardEquip::FlushShipSail() {
    // Reads the decoration from the current model, so it may be one that is just being previewed.
    // Without a ship model the slot shows none.
    const auto* ship = as<Ship3DModel>(models().getCurModel());
    showDecoration(getViewRoot(APPEARANCE), ship ? ship->shadingId() : 0);
}

// Slot 1 follows the preview as soon as a decoration is applied. Back here it tells what the ship really
// wears.
void UIShipyardEquip::openDecorations() {
    models().showModelLayer(false);
    // The page laid over this one receives this callback, through which the slot below is brought
    // up to date.
    const auto flush = [this] { FlushShipSail(); };
    ui::layOver(*this, make<UISkinChange>(m_edit.shipId(), m_edit.getEquipDetailSumInfo().sid, flush));
}
