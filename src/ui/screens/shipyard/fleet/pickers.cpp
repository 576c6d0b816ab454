/*
 * Opens two dialogs over the fleet page, one to choose a captain and one to choose a position.
 * Each fills its list with what differs from the present choice, and a tap closes the dialog and
 * hands the pick to the caller's callback; neither changes the formation itself.
 */
#include "ui/screens/shipyard/fleet/pickers.h"

#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/cabins/skill_buttons.h"
#include "ui/screens/shipyard/page_parts.h"
#include "wire/shared.h"

namespace {

constexpr const char* CAPTAINS = "shipyard/navrelUI_shipyard_fleet_formation_choosecaptain.csb";
constexpr const char* POSITIONS = "shipyard/navrelUI_shipyard_fleet_formation_postion.csb";

void showCaptain(UIBasicLayer& page, Widget* row, const wire::CaptainDefine& captain, int commanded) {
    ui::setText(row, "label_name", getCompanionName(captain.protoId, captain.isCaptain));
    ui::setIcon(row, "image_captain_head", getCompanionIconPath(captain.protoId, captain.isCaptain));
    ui::setLevel(row, "label_lv", captain.level);
    // The position counts from 0 and the icons from 1, so a captain at position 1 shows icon 2.
    // Without a command it is -1, and the other label shows instead.
    ui::show(row, "image_num", commanded > 0);
    ui::show(row, "label_name_0", commanded <= 0);
    if (commanded > 0) ui::setIcon(row, "image_num", getPositionIconPath(commanded + 1));

    Skills skills = Skills::of(captain.protoId, captain.isCaptain, {captain.skills, captain.n_skills},
        {captain.specSkills, captain.n_specSkills});
    skills.tellsSpecialLevel = false;
    showSkills(page, row, SkillButtons::inRows, skills);
}

}  // namespace

void pushCaptainList(
    UIBasicLayer& page, const Formation& formation, int position, std::function<void(CaptainId)> picked) {
    Widget* view = shipyard::openDialog(page, CAPTAINS);
    const std::vector<CaptainId> choices = formation.captainChoices(position);
    ui::show(view, {"label_no_captain_1", "label_no_captain_2"}, choices.empty());
    ui::fillTable(view, "listview_captain", "panel_captain", choices,
        [&page, &formation, picked](Widget* row, CaptainId id) {
            const wire::CaptainDefine* captain = formation.getCaptainDefine(id);
            if (!captain) return;
            showCaptain(page, row, *captain, formation.positionOf(id));
            ui::onTap(row, "", [&page, picked, id] {
                // Closed first, since the callback redraws the page beneath.
                page.closeView(CAPTAINS);
                picked(id);
            });
        },
        {.gap = 6});
}

void pushPositionList(UIBasicLayer& page, int fleetSize, int position, std::function<void(int)> picked) {
    Widget* view = shipyard::openDialog(page, POSITIONS);
    std::vector<int> others;
    // In a fleet of 3, position 1 is offered 0 and 2, shown as 1 and 3. A fleet of one ship leaves
    // the list empty and shows the label.
    for (int other = 0; other < std::min(fleetSize, Formation::POSITIONS); ++other)
        if (other != position) others.push_back(other);
    ui::show(view, "label_no_position", others.empty());
    ui::fillList(view, "listview_result", others, [&](Widget* row, int other) {
        ui::setIcon(row, "image_num", getPositionIconPath(other + 1));
        // Runs after this function has returned, so it holds its own copies of the callback and
        // the position.
        ui::onTap(row, "", [&page, picked, other] {
            page.closeView(POSITIONS);
            picked(other);
        });
    });
}
