/*
 * Draws the cabins from a CabinPlan onto widgets that the layouts already hold, and keeps no state
 * of its own. The map and the panel take the selected cabin's number and ask the plan for its
 * state and occupant, so they must be drawn again after the plan or the selection changes. The
 * panel and the chooser share the skill buttons, which are lit by asking the plan whether a skill
 * works in the cabin concerned. The chooser reports a choice only through `seat`; it does not
 * change the plan.
 */
#include "ui/screens/shipyard/cabins/cabin_views.h"

#include <algorithm>

#include "data/models/hero.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"

namespace {

using enum CabinPlan::State;

constexpr const char* FIGURE = "Image_Companion";
constexpr int CROWS_NEST = 4;

// An empty picture takes the figure away.
void addOrDelCompanion(Widget& cabin, const std::string& picture, int roomType) {
    // The map is redrawn on the same widgets, so the old figure has to go first, or figures would
    // pile up and stay in cabins that have been emptied.
    if (Node* old = cabin.child(FIGURE)) old->remove();
    if (picture.empty()) return;
    const Size room = cabin.size();
    const auto figure = make<Image>(picture);
    figure->setName(FIGURE);
    figure->setFit(false);
    figure->setSize({room.width / 2, room.height / 2});
    figure->setAnchor({0.5, 0});
    // The anchor is the middle of the figure's feet. In a room of 200 by 100 the figure is 100 by
    // 50 and stands at x 93.4, with its feet at 20, or at 42.8 in the crow's nest.
    figure->setPosition({room.width * 0.467f, roomType == CROWS_NEST ? room.height * 0.428f : 20});
    cabin.add(figure);
}

// Empty for a cabin that shows nobody, which makes addOrDelCompanion() only remove. An occupant
// without a positive protoId has no picture either.
std::string figureIn(const CabinPlan& plan, int cabinNo) {
    if (plan.stateOf(cabinNo) == players)
        return "res/companion_figure/player_icon_" + std::to_string(hero().icon) + ".png";
    const Officer* occupant = plan.occupantOf(cabinNo);
    return occupant && occupant->protoId > 0 ? occupant->figurePath() : "";
}

// In parts of its parent's height.
void setHeight(Widget* view, std::string_view name, float part) {
    // Positions count from the parent's lower edge, so 0.5 puts the widget's anchor at half
    // height. Only the height changes; a missing widget is passed over.
    if (Widget* widget = ui::find(view, name))
        widget->setPosition({widget->position().x, widget->parent()->size().height * part});
}

void showRoom(Node& layer, Widget* panel, const CabinPlan& plan, int cabinNo) {
    const CabinPlan::State state = plan.stateOf(cabinNo);
    const Officer* occupant = plan.occupantOf(cabinNo);
    ui::setText(panel, "label_room_name", getCompanionRoom(cabinNo, plan.sid()));
    // With an occupant the room's name moves up to leave space for the officer's name; otherwise
    // it stands at half height.
    setHeight(panel, "label_room_name", occupant ? 0.6 : 0.5);
    ui::LayoutFormat(panel, {"label_room_name", "button_room_info"}, ui::ICON_GAP * 2);
    // The player's own cabin cannot be given to anyone, so its head takes no taps. An empty
    // cabin's head is dimmed but still takes them.
    ui::setTouchable(panel, "button_head_player", state != players);
    ui::setBright(panel, "button_head_player", state != empty);
    ui::show(panel, "image_head", state != empty);
    ui::show(panel, "label_empty_room", state == empty);
    ui::show(panel, {"image_refresh", "label_com_name"}, occupant);
    // Without an occupant the empty Skills hide both skill panels. The lambda may hold references,
    // since showSkills() calls it only while it runs.
    showSkills(layer, panel, SkillButtons::inRoomPanel, occupant ? occupant->skills : Skills{},
        [&](const SKILL_DEFINE& skill) { return plan.takesEffect(skill, cabinNo); });
    // This portrait is meant for the player's own cabin; in an empty one image_head has been
    // hidden above.
    if (!occupant) return ui::setPortrait(panel, "image_head", hero().icon);
    ui::setIcon(panel, "image_head", getCompanionIconPath(occupant->protoId, occupant->isCaptain));
    ui::setText(panel, "label_com_name", getCompanionName(occupant->protoId, occupant->isCaptain));
}

void showOfficer(Node& layer, Widget* row, const CabinPlan& plan, const Officer& officer) {
    ui::setIcon(row, "image_captain_head", getCompanionIconPath(officer.protoId, officer.isCaptain));
    ui::setLevel(row, "label_lv", officer.level);
    ui::setText(row, "label_captain_name", getCompanionName(officer.protoId, officer.isCaptain));
    showSkills(layer, row, SkillButtons::inRows, officer.skills, [&](const SKILL_DEFINE& skill) {
        // Position 1 in the fleet is the flagship, so an officer at position 2 or more counts as
        // being on another ship, where some skills work without a matching room. The skills are
        // judged by the cabin where the officer sits now, not by the one being filled.
        return plan.takesEffect(skill, officer.cabinNo, officer.fleetPosition > 1);
    });
    ui::show(row, {"image_num_2", "label_position"}, officer.isInFleet);
    // An officer outside the fleet has no position line under the name, so the name moves to half
    // height and the rest is skipped.
    if (!officer.isInFleet) return setHeight(row, "label_captain_name", 0.5);
    ui::setIcon(row, "image_num_2", getPositionIconPath(officer.fleetPosition));
    ui::setText(row, "label_position", getCompanionRoom(officer.cabinNo, plan.sid()));
}

}  // namespace

void shipCabinView(Widget* map, const CabinPlan& plan, int selected) {
    for (int cabinNo = 1; cabinNo <= plan.cabinCount(); ++cabinNo) {
        Widget* cabin = ui::find(map, "button_cabin_" + std::to_string(cabinNo));
        if (!cabin) continue;
        const CabinPlan::State state = plan.stateOf(cabinNo);
        cabin->setTag(cabinNo);
        cabin->setTouchable(state != noRoom);
        // The player's cabin keeps the picture from the layout. A place without a room gets
        // texture 0, whatever its number.
        if (state != players)
            ui::setIcon(cabin, "", getCarbinTexturePath(state == noRoom ? 0 : plan.roomTypeOf(cabinNo)));
        ui::show(cabin, "image_black", state == noRoom || state == locked);
        ui::show(cabin, "image_lock", state == locked);
        ui::show(cabin, "image_on", cabinNo == selected);
        addOrDelCompanion(*cabin, figureIn(plan, cabinNo), plan.roomTypeOf(cabinNo));
    }
}

// Exactly one of the two room panels is shown: the locked one, which has only a name and no
// occupant to draw, or the one that showRoom() fills.
void companionDetails(Node& layer, Widget* view, const CabinPlan& plan, int selected) {
    const CabinPlan::State state = plan.stateOf(selected);
    ui::show(view, {"image_mask", "image_pannel"}, state != noRoom);
    ui::show(view, "panel_room", state != locked);
    ui::show(view, "panel_room_locked", state == locked);
    if (state != locked) return showRoom(layer, ui::find(view, "panel_room"), plan, selected);
    Widget* panel = ui::find(view, "panel_room_locked");
    ui::setText(panel, "label_room_name_0", getCompanionRoom(selected, plan.sid()));
    ui::LayoutFormat(panel, {"label_room_name_0", "image_lock_0", "button_room_info"}, ui::ICON_GAP * 2);
}

// The occupant and the row that empties the cabin stay on top; all the others follow in a table.
void configCompanion(Node& layer, Widget* view, const CabinPlan& plan, int cabinNo,
    std::vector<Officer> candidates, const std::function<void(const Officer&)>& seat) {
    const Officer* occupant = plan.occupantOf(cabinNo);
    if (occupant) {
        // The plan's own record of the occupant lacks level and fleet position, so the entry from
        // the candidates is preferred. Ids are compared together with isCaptain, so that a captain
        // and a companion with the same id are not confused. If no entry matches, the plan's
        // record is shown, with level 0 and no position.
        const auto listed = std::ranges::find_if(candidates, [occupant](const Officer& officer) {
            return officer.isInFleet && officer.id == occupant->id &&
                   officer.isCaptain == occupant->isCaptain;
        });
        showOfficer(
            layer, ui::find(view, "panel_occupant"), plan, listed == candidates.end() ? *occupant : *listed);
        // The occupant already has a row on top and must not be offered a second time below. The
        // erasure comes after the drawing, because it invalidates `listed`.
        if (listed != candidates.end()) candidates.erase(listed);
        ui::onTap(view, "panel_captain_remove", [seat] { seat({}); });
    }
    ui::show(view, "listview_content", occupant);
    ui::fillTable(view, occupant ? "panel_others" : "panel_all", "panel_captain_1", std::move(candidates),
        [&layer, &plan, seat](Widget* row, const Officer& officer) {
            showOfficer(layer, row, plan, officer);
            // Each row binds its own copy of the officer, so a tap does not depend on the
            // candidates still being there.
            ui::onTap(row, "", std::bind_front(seat, officer));
        },
        {.gap = 6});
}
