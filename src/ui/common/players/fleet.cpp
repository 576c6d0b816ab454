// Another player's ships: a list, and of the chosen one its values and either its model or its equipment.
// How worn, manned and laden it is stays private.
#include "ui/common/players/fleet.h"

#include "core/doors/models.h"
#include "data/legacy/shop_data.h"
#include "data/number_lists.h"
#include "engine/ui/scroll.h"
#include "engine/ui/theme.h"
#include "net/requests/items.h"
#include "net/requests/players.h"
#include "net/requests/ships.h"
#include "ui/common/details/equipment.h"
#include "ui/common/details/ship_icons.h"
#include "ui/common/players/model_view.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "wire/items.h"
#include "wire/players.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

using ShipInfo = wire::GetPlayerEquipShipInfoResult;

constexpr const char* FILE_NAME = "common/navrelUI_common_viewplayer_fleet.csb";

// The slots for one sort of equipment. Where there are several, their names end with a number from 1.
struct SlotFamily {
    const char* button;
    int buttons;
    const char* emptyPicture;
};

// A sort with a single button gives its full name, which fillOnlySlot uses unchanged.
constexpr SlotFamily FIGUREHEAD = {"button_firsthead", 1, "login_ui/shipyard_720/equip_firsthead.png"};
constexpr SlotFamily RAM = {"button_spur", 1, "login_ui/shipyard_720/equip_ram.png"};
// The name lacks its number: fillSlots makes button_gun_1 to button_gun_8 of it.
constexpr SlotFamily GUNS = {"button_gun_", 8, "login_ui/shipyard_720/equip_gun.png"};
constexpr SlotFamily ARMOUR = {"button_armor_", 3, "login_ui/shipyard_720/equip_armor.png"};
constexpr SlotFamily SAILS = {"button_sail_", 3, "login_ui/shipyard_720/equip_sails.png"};

// Finds a piece by its own id, not by the id of its kind. An id of 0 or less marks an empty slot,
// and entries without an iid are passed over. The result points into the reply and must not be
// kept beyond it.
const wire::EquipDetailInfo* detailOf(const ShipInfo& ship, int equipId) {
    for (const wire::EquipDetailInfo& piece : wire::list(ship.equipDetails, ship.n_equipDetails))
        if (equipId > 0 && piece.id == equipId && piece.iid != 0) return &piece;
    return nullptr;
}

// Values that change at sea show only their maximum behind question marks; the fixed ones are
// shown in full.
void showValues(Widget* view, const ShipInfo& ship) {
    const auto setMaximum = [view](const char* label, int maximum) {
        ui::setText(view, label, ui::fraction("???", ui::numSegment(maximum)));
    };
    setMaximum("label_ship_durable_num_2", ship.max_durable);
    setMaximum("label_sailors_num", ship.crew_num);
    // The cargo size comes in hundredths of what is shown: 12000 appears as 120.
    setMaximum("label_capacity_num", ship.cargo_size / 100);
    setMaximum("label_suppy_num", ship.max_supply);
    ui::setNumber(view, "label_attack_num", ship.attack);
    ui::setNumber(view, "label_defense_num", ship.defense);
    ui::setNumber(view, "label_speed_num", ship.speed);
    ui::setNumber(view, "label_steering_num", ship.steering);

    // A ship whose name is null or empty goes by the name of its type. The colour follows the type
    // in either case.
    const bool isNamed = ship.ship_name && *ship.ship_name;
    ui::setText(view, "label_ship_name", isNamed ? ui::literally(ship.ship_name) : getShipName(ship.sid));
    ui::setTextColorFormIdAndType(view, "label_ship_name", ship.sid, ThingKind::ship);
}

// Follows the choice in the list. select asks for the ship, shipTold shows its model and fills the
// slots, and a second request brings the skin. Answers carry the question they belong to and count
// only while selectedShipId still names that ship.
class Fleet : public ModelView {
public:
    using ModelView::ModelView;

    // Needs at least one ship, because the first is selected right away; ui::flushShipListView
    // sees to that.
    void list(const wire::GetPlayerShipListResult& fleet) {
        use(replies);
        ui::explainShipIcons(*layer.parent(), view, Legend::attackPower, Legend::defencePower);
        for (const char* backdrop : {"image_gear_equip_bg", "image_gear_equip_bg_2"})
            ui::setTouchable(view, backdrop, false);
        ui::onTap(view, "button_parts", [this] { showEquipmentOrShipModel(!wantsModel); });
        size_t place = 0;
        for (const RefPtr<Widget>& item : listItems()) {
            // The layout has a fixed number of items. With five items and three ships, the first
            // three get positions 1 to 3 and the other two are hidden.
            item->setVisible(place < fleet.n_infos);
            if (item->visible()) offerShip(item, *fleet.infos[place], int(place) + 1);
            ++place;
        }
        // Selecting the first ship sends the first request, so the view fills without a tap.
        select(fleet.infos[0]->ship_id);
    }

private:
    static const ReplyTable<Fleet> replies;

    // Empty before the first choice and after a refusal.
    std::optional<int> selectedShipId;

    std::vector<RefPtr<Widget>> listItems() const {
        const List* ships = ui::find<List>(view, "listview_ships");
        return ships ? ships->items() : std::vector<RefPtr<Widget>>();
    }

    void offerShip(Widget* item, const wire::PlayerShipSimpleInfo& ship, int position) {
        ui::setThing(item, {.icon = "image_ship", .frame = ""},
            {.kind = ThingKind::ship, .id = ship.sid, .enhanced = ship.used_enhance_slots >= 1});
        ui::setIcon(item, "image_num", getPositionIconPath(position));
        // The tag carries the ship's id, by which changeSlectShipButton finds the item to mark.
        item->setTag(ship.ship_id);
        ui::onTap(item, "", [this, shipId = ship.ship_id] { select(shipId); });
    }

    void select(int shipId) {
        // A second tap on the same ship sends no new request.
        if (selectedShipId == shipId) return;
        selectedShipId = shipId;
        changeSlectShipButton();
        request::getPlayerEquipShipInfo(shipId, this);
    }

    void changeSlectShipButton() {
        for (const RefPtr<Widget>& item : listItems())
            ui::show(item, "image_btn_on", item->tag() == selectedShipId);
    }

    void shipTold(const ShipInfo& ship, const wire::GetPlayerEquipShipInfo& asked) {
        // After quick taps on ships A and B, the answer for A arrives while B is selected. It is
        // dropped here, or A's values would stand under B's mark.
        if (asked.shipId != selectedShipId) return;
        showShipModelView(ship.sid, asked.shipId);
        flushShipEquimentView(ship);
    }

    // A tap asks for it again.
    void shipRefused(int, const wire::GetPlayerEquipShipInfo& asked) {
        // A late refusal for a ship left behind must not undo the newer choice.
        if (asked.shipId != selectedShipId) return;
        // Without this, select would take the next tap on the ship for a repeated one and ask
        // nothing.
        selectedShipId.reset();
        changeSlectShipButton();
    }

    // The sid is the type and picks the model; the shipId is this one ship and fetches its skin.
    void showShipModelView(int sid, int shipId) {
        openModelLayer();
        models().addShip(ui::find(view, "image_3d_bg"), sid, LAYER_TYPE::shipDetail);
        // Each newly told ship starts with its model, even if the equipment was open for the one
        // before.
        showEquipmentOrShipModel(true);
        // A skin is asked for only if there is a model to put it on.
        if (models().getCurModel()) request::getShipMode(shipId, silently(this));
    }

    void skinTold(const wire::GetShipModResult& skin, const wire::GetShipMod& asked) {
        // The current model belongs to the selected ship by the time its skin is asked for. An
        // answer for another ship would paint the wrong model.
        Node* model = asked.ship_id == selectedShipId ? models().getCurModel() : nullptr;
        if (model) doors::changeSkin(*model, skin);
    }

    // Model and equipment take turns in the same view, each with its own backdrop. The choice is
    // remembered for the next tap on button_parts, whose wording names what that tap will bring.
    void showEquipmentOrShipModel(bool showModel) {
        wantsModel = showModel;
        ui::show(view, {"image_3d_bg", "image_gear_equip_bg_2"}, showModel);
        ui::show(view, {"panel_shipquip", "image_gear_equip_bg"}, !showModel);
        ui::setPhrase(view, "button_parts", showModel ? "TIP_SWITCH_SHIP_PARTS" : "TIP_SWITCH_SHIP");
    }

    // The type tells how many slots the ship has, the reply what is in them.
    void flushShipEquimentView(const ShipInfo& ship) {
        const SHIP_RES& type = tables().m_ships[ship.sid];
        showValues(view, ship);
        fillOnlySlot(ship, FIGUREHEAD, type.bowicon_num, ship.bowIconId);
        fillOnlySlot(ship, RAM, type.bowgun_num, ship.bowGunId);
        fillSlots(ship, GUNS, type.cannon_num, ship.cannonIds);
        fillSlots(ship, ARMOUR, type.armor_num, ship.armorIds);
        fillSlots(ship, SAILS, type.spinnnaker_num, ship.spinnakerIds);
    }

    void fillSlots(const ShipInfo& ship, const SlotFamily& family, int count, const char* equipIds) {
        // Asks for as many ids as there are buttons, not as the ship has slots, because the loop
        // reads one for each button. A null list is read as an empty one.
        const std::vector<int> ids = numbersInSlots(equipIds ? equipIds : "", family.buttons);
        for (int i = 0; i < family.buttons; ++i) {
            Widget* slot = ui::find(view, family.button + std::to_string(i + 1));
            fillSlot(slot, family, detailOf(ship, ids[i]));
            // With a count of 5, guns 1 to 5 are seen and 6 to 8 hidden. Visibility is set after
            // filling, so it has the last word.
            ui::show(slot, "", i < count);
        }
    }

    void fillOnlySlot(const ShipInfo& ship, const SlotFamily& family, int count, int equipId) {
        Widget* slot = ui::find(view, family.button);
        fillSlot(slot, family, detailOf(ship, equipId));
        ui::show(slot, "", count > 0);
    }

    // The same slots serve one ship after another, so each call must also undo what the ship
    // before left: the picture of the piece, the border and the strengthening icon.
    void fillSlot(Widget* slot, const SlotFamily& family, const wire::EquipDetailInfo* piece) {
        if (!slot) return;
        slot->setTouchable(false);
        ui::show(slot, "image_equip", piece);
        if (!piece) {
            ui::setIcon(slot, "", ui::scenePath(family.emptyPicture));
            // If the slot shows no picture for being empty, a plain border keeps it visible.
            if (!slot->showsPicture()) slot->setBorder(theme::STEEL);
            return ui::addStrengtheningIcon(slot, "", false);
        }
        // Only guns, armour and sails can be marked. A figurehead or a ram stays plain even with
        // an optionalItemNum of 2, as its sort has a single button.
        const bool isMarked = family.buttons > 1 && piece->optionalItemNum >= 1;
        ui::setThing(slot, {.icon = "image_equip", .frame = ""},
            {.kind = ThingKind::shipEquipment, .id = piece->iid, .enhanced = isMarked});
        // Copies both ids, since the piece lies in the reply, which may be gone when the tap
        // comes.
        ui::onTap(slot, "image_equip", [this, itemId = piece->iid, equipId = piece->id] {
            request::getItemsDetailInfo(itemId, int(ThingKind::shipEquipment), equipId, this);
        });
    }

    void pieceTold(const wire::GetItemsDetailInfoResult& detail) {
        ui::flushEquipsDetail(layer, detail.equipment, detail.itemId);
    }
};

const ReplyTable<Fleet> Fleet::replies = {
    on<wire::GetPlayerEquipShipInfoResult>(&Fleet::shipTold, &Fleet::shipRefused),
    on<wire::GetShipModResult>(&Fleet::skinTold),
    on<wire::GetItemsDetailInfoResult>(&Fleet::pieceTold),
};

}  // namespace

// A null fleet, as after a refusal, looks the same as one without ships: the list and the panel
// are hidden and a line of text takes their place.
void ui::flushShipListView(Node& owner, const wire::GetPlayerShipListResult* fleet) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView(FILE_NAME);
    const bool hasShips = fleet && fleet->n_infos > 0;
    ui::show(view, "panel_gear", hasShips);
    ui::show(view, "listview_ships", hasShips);
    ui::show(view, "text_no", !hasShips);
    ui::setPhrase(view, "text_no", "TIP_SHIPLIST_NO_SHIP");
    if (!view || !hasShips) return;
    const auto keeper = make<Fleet>(layer, view);
    // The keeper joins the tree before it lists the ships, because list already sends a request in
    // its name.
    layer.getView(FILE_NAME)->add(keeper);
    keeper->list(*fleet);
}
