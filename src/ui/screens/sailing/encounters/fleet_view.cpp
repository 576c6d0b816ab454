/*
 * Shows the player's fleet at sea: a list of ships, and on a tap the details of one ship with its
 * commander and skills. A button asks the server, and the reply is copied and kept, because the
 * list and the details are both filled from that copy. Ships are addressed by one running index,
 * the fleet first and the captured ones after it, which berthAt turns into a ship and its captain.
 * The sea may be held from the request on, and the open view then takes over the hold.
 */
#include "ui/screens/sailing/encounters/fleet_view.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "engine/ui/theme.h"
#include "ui/common/details/legend.h"
#include "ui/common/details/ship_icons.h"
#include "ui/common/details/skill.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/fight_comparison.h"
#include "wire/shared.h"
#include "wire/ships.h"

// A ship of the view, and who commands it.
struct FleetView::Berth {
    // Refers into the kept reply, so a Berth must not outlive it. The methods here make a new one
    // from the index whenever they need it.
    const wire::ShipDefine& ship;
    bool isFlagship, isCaptured;
    const wire::CaptainDefine* captain;  // never of the flagship, which is the hero's

    bool hasCommander() const { return isFlagship || captain; }

    // Without a captain, the level and the portrait are the hero's, even for a ship that nobody
    // commands. Callers must therefore hide them by hasCommander.
    int level() const { return captain ? captain->level : hero().expLevel(); }

    std::string portrait() const {
        return captain ? getCompanionIconPath(captain->protoId, captain->isCaptain)
                       : getPlayerIconPath(hero().icon);
    }

    std::string shipName() const {
        // An empty name of the player's own choice gives way to the name of the ship's class.
        return *ship.user_define_name ? ship.user_define_name : getShipName(ship.sid);
    }
};

namespace {

constexpr const char* FLEET = "sailing/navrelUI_sailing_fleetinfo.csb";
constexpr const char* DETAILS = "sailing/navrelUI_sailing_fleetinfo_ship.csb";
constexpr int SKILL_SLOTS = 3;

void setBar(Widget* view, const std::string& what, int part, int whole) {
    // Cut down to a whole percent, so 2 of 3 fills 66.
    ui::setPercent(view, "progressbar_" + what, float(int(ui::percentOf(part, whole))));
}

// In a ship's button the two numbers are two labels.
void showShortStock(Widget* button, const std::string& what, int part, int whole) {
    const std::string label = "label_ship_" + what + "_num_";
    ui::setFraction(button, label + "1", label + "2", part, whole);
}

void showStock(Widget* view, const std::string& what, int part, int whole) {
    ui::setFraction(view, "label_ship_" + what + "_num_1", part, whole);
    setBar(view, what, part, whole);
}

void showShip(Widget* view, const char* frame, int shipClassId, const std::string& name, int index) {
    ui::setThing(view,
        {.icon = "image_ship",
            .frame = frame,
            .backing = "image_item_bg_lv",
            .name = "label_ship_name",
            .lightName = true},
        {ThingKind::ship, shipClassId});
    // setThing has already put a name into this label, so the ship's own name must come after it,
    // and the shrinking after both.
    ui::setText(view, "label_ship_name", ui::literally(name));
    ui::shrinkToWidth(view, "label_ship_name");
    ui::setIcon(view, "image_num", getPositionIconPath(index + 1));
}

}  // namespace

const ButtonTable<FleetView> FleetView::buttons = {{"button_fleetinfo", &FleetView::ask}};

const ReplyTable<FleetView> FleetView::replies = {
    on<wire::GetFleetAndDockShipsResult>(&FleetView::flushPanelFleetInfo, &FleetView::refused),
};

FleetView::FleetView(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies);
}

void FleetView::ask() {
    // An objection ends it here, before anything is held or asked.
    if (hud.objectsToExploring()) return;
    // The hold is taken before the request goes out, so the ship does not sail on while the answer
    // is awaited. On automatic course no hold is taken.
    if (!voyage().isAutoSailing()) held = sea.hold();
    sea.mapUICall_func("button_fleetinfo");
}

void FleetView::refused(int code) {
    tellRefusal(code, "TIP_DOCK_GET_FLEET_FAIL");
}

const wire::CaptainDefine* FleetView::getCaptainDefine(int id) const {
    for (const wire::CaptainDefine* captain : std::span(m_fleetResult->captains, m_fleetResult->n_captains))
        if (captain->id == id) return captain;
    // berthAt passes this null on, and the ship then counts as having no commander.
    return nullptr;
}

FleetView::Berth FleetView::berthAt(int index) const {
    const int inFleet = int(m_fleetResult->n_fleetShips);
    // With 3 ships in the fleet, index 4 is the captured ship 1. The index must stay below the sum
    // of both lists, as nothing checks it here.
    if (index >= inFleet) return {*m_fleetResult->catchShips[index - inFleet], false, true, nullptr};
    const wire::ShipDefine& ship = *m_fleetResult->fleetShips[index];
    // The flagship at index 0 ignores its captain entry, since the hero commands it. For the
    // others a missing entry and an id of 0 both mean that there is no captain.
    const int captainId = index > 0 && ship.captain_id ? ship.captain_id->captainId : 0;
    return {ship, index == 0, false, captainId != 0 ? getCaptainDefine(captainId) : nullptr};
}

void FleetView::flushPanelFleetInfo(const wire::GetFleetAndDockShipsResult& fleet) {
    // Must precede the table, whose rows are read from this copy through berthAt.
    m_fleetResult = wire::copy(fleet);
    Widget* view = hud.openView(FLEET);
    // The hold taken in ask passes to the view, and so lasts no longer than the view does.
    handHoldTo(view);
    Widget* title = ui::find(view, "fleet_image_title_bg");
    ui::setText(title, "label_name", ui::literally(hero().heroName));
    ui::setLevel(title, "label_lv", hero().expLevel());
    ui::setFlag(title, "image_flag", hero().nation);
    flushMoral(title, fleet.morale);

    // Without fleet ships the table stays empty, even if captured ones were sent; otherwise 3 and
    // 2 make 5 rows.
    const int count = fleet.n_fleetShips == 0 ? 0 : int(fleet.n_fleetShips + fleet.n_catchShips);
    ui::fillTable(view, "fleet_scrollView", "button_shipinfo", count,
        [this](Widget* button, int index) { initFleetShipInfo(button, index); }, {.columns = 2, .gap = 10});

    ui::setFraction(view, "label_captured_num", int64_t(fleet.n_catchShips), fleet.canTotalCatchShipNum);
    // Done after the number is set, because the caption takes its place from the number's label.
    ui::placeBefore(view, "label_captured", "label_captured_num");
    showCaptureSkill(view, fleet.skill_capture_ship);
}

void FleetView::showCaptureSkill(Widget* view, int level) {
    constexpr int CAPTURE = 36;
    const SKILL_TREE& skill = tables().m_skills[CAPTURE];
    Widget* badge = ui::find(view, "image_skill_bg");
    ui::show(badge, "", level >= 1);
    // A hero without the skill has nothing to explain, so the badge stays hidden and gets no touch
    // handler.
    if (level < 1) return;
    ui::setFraction(badge, "text_item_skill_lv", level, skill.max_level);
    ui::setOutline(badge, "text_item_skill_lv", 4);
    explainOnTouch(badge, heroSkill(skill.id, level));
}

void FleetView::explainOnTouch(Widget* icon, const SKILL_DEFINE& skill, Sound sound) {
    ui::setIcon(icon, "", getSkillIconPath(skill.id, skill.skillType));
    // The handler copies the skill, because callers pass temporaries that are gone by the time of
    // the tap.
    ui::onTap(
        icon, "", [this, skill] { ui::flushSkillView(hud, skill); }, sound);
}

void FleetView::initFleetShipInfo(Widget* button, int index) {
    const Berth berth = berthAt(index);
    const wire::ShipDefine& ship = berth.ship;
    // The flagship's name is cut to tighter limits than the others'. The shortening applies to
    // this list alone; the details view shows the full name.
    const std::string name = berth.shipName();
    showShip(button, "image_ship_bg_1", ship.sid,
        berth.isFlagship ? ui::apostrophe(name, 10, 20) : ui::apostrophe(name, 15, 30), index);

    showShortStock(button, "durable", ship.hp, ship.current_hp_max);
    // Red marks a lowered maximum. A ship with 80 of 80 left shows a full bar, but if its original
    // maximum is 100, the second 80 turns red.
    if (ship.current_hp_max < ship.hp_max) ui::setColour(button, "label_ship_durable_num_2", theme::RED);
    setBar(button, "durable", ship.hp, ship.current_hp_max);
    showShortStock(button, "sailor", ship.crew_num, ship.max_crew_num);
    setBar(button, "sailor", ship.crew_num, ship.max_crew_num);

    // A captured ship has no place in the fleet's order, so it carries the capture mark instead of
    // a number.
    ui::show(button, "image_capture", berth.isCaptured);
    ui::show(button, "image_num", !berth.isCaptured);
    ui::show(button, {"button_head_player", "image_head_lv", "image_div"}, berth.hasCommander());
    ui::setIcon(button, "image_head", berth.portrait());
    ui::setLevel(button, "label_lv", berth.level());
    // Keeps the index and not the Berth, whose reference could be stale by the time of the tap.
    ui::onTap(button, "", [this, index] { initShipDetails(index); });
}

void FleetView::initShipDetails(int index) {
    constexpr int A_UNIT_OF_CARGO = 100;
    const Berth berth = berthAt(index);
    const wire::ShipDefine& ship = berth.ship;
    Widget* view = hud.openView(DETAILS);
    ui::explainShipIcons(hud, view);
    showShip(view, "image_ship_bg", ship.sid, berth.shipName(), index);
    ui::show(view, "image_num", !berth.isCaptured);
    showStock(view, "durable", ship.hp, ship.current_hp_max);
    // Both sides are divided as integers before the bar is worked out: 250 of 1000 reads 2 of 10
    // and fills 20 percent, not 25.
    showStock(view, "weight", ship.current_cargo_size / A_UNIT_OF_CARGO, ship.cargo_size / A_UNIT_OF_CARGO);
    showStock(view, "sailor", ship.crew_num, ship.max_crew_num);
    showStock(view, "supply", ship.supply, ship.max_supply);
    ui::setNumber(view, "label_atk_num", ship.attack);
    ui::setNumber(view, "label_defnum", ship.defence);
    ui::setNumber(view, "label_speed_num", ship.speed);
    ui::setNumber(view, "label_steering_num", ship.steer_speed);
    showCaptain(view, berth);
}

void FleetView::showCaptain(Widget* view, const Berth& berth) {
    const wire::CaptainDefine* captain = berth.captain;
    Widget* panel = ui::find(view, "panel_captain");
    // For a ship without a commander the lines below still fill the panel with the hero's data,
    // which stays unseen because the panel is hidden here.
    ui::show(view, {"panel_captain", "label_enhancement", "image_div_2"}, berth.hasCommander());
    ui::setIcon(panel, "image_captain_head", berth.portrait());
    ui::setLevel(panel, "label_lv", berth.level());
    ui::setText(panel, "label_name",
        captain ? getCompanionName(captain->protoId, captain->isCaptain) : ui::literally(hero().heroName));
    // The hero's own skills are not listed, so the flagship's panel gets none from here.
    if (captain) showSkills(panel, *captain);
}

void FleetView::showSkills(Widget* panel, const wire::CaptainDefine& captain) {
    const SkillKind kind = captain.isCaptain ? SkillKind::captain : SkillKind::companion;
    // Shows at most three skills, or fewer if the captain has fewer. Slots count from 0 and the
    // buttons from 1; buttons beyond the last skill are left as the layout has them.
    for (int slot = 0; slot < std::min<int>(SKILL_SLOTS, captain.n_skills); ++slot) {
        const wire::SkillDefine& skill = *captain.skills[slot];
        Widget* button = ui::find(panel, "button_equip_bg_" + std::to_string(slot + 1));
        ui::show(button, "");
        ui::setTextSizeAndOutline(button, "text_item_skill_lv", skill.level);
        explainOnTouch(button, {skill.id, skill.level, kind, captain.protoId});
    }
    for (int slot = 0; slot < std::min<int>(SKILL_SLOTS, captain.n_specSkills); ++slot) {
        const wire::SkillDefine& skill = *captain.specSkills[slot];
        Widget* button = ui::find(panel, "button_sp_equip_bg_" + std::to_string(slot + 1));
        ui::show(button, "");
        // Level 0 means not yet unlocked: the button is locked and dimmed, but a tap still
        // explains the skill.
        ui::show(button, "image_lock", skill.level == 0);
        ui::setBright(button, "", skill.level != 0);
        // A specialty is explained with level 0 whatever its real level, and the tap makes no
        // sound.
        explainOnTouch(button, {skill.id, 0, SkillKind::specialty, captain.protoId}, Sound::none);
    }
    Widget* skills = ui::find(panel, "panel_skill");
    // Without specialties the block of skills moves to the vertical middle: 200 high in a panel of
    // 300, it sits at 50. The position is computed afresh and not shifted, so repeating it does no
    // harm.
    if (skills && captain.n_specSkills == 0) skills->setY((panel->size().height - skills->size().height) / 2);
}
