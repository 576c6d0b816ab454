/*
 * Fills in the widgets of a comparison that several views share. showFightComparison() builds a
 * Side for the hero and one for the rival, and showSide() writes each into the widgets whose names
 * end in that side's suffix. The chance of winning comes last and belongs to neither side.
 */
#include "ui/screens/sailing/fight_comparison.h"

#include "data/models/hero.h"
#include "engine/ui/theme.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "wire/battle.h"

namespace {

constexpr int MARKS = 5, MORALE_A_MARK = 1000;
constexpr int FULL = 1, HALF = 2, EMPTY = 3;
constexpr int POOR_CHANCE = 30, GOOD_CHANCE = 60;

struct Side {
    std::string suffix;
    Rival captain;
    int level, morale;
    const wire::FightSummary* fleet;
};

// The suffix is joined to each widget's name, as in "label_name" + "_left". Without a fleet the
// function returns before the three numbers, which then keep what the view had.
void showSide(Widget* view, const Side& side, int halfFrom) {
    ui::setFlag(view, "image_flag" + side.suffix, side.captain.nation);
    ui::setText(view, "label_name" + side.suffix, ui::literally(side.captain.name));
    ui::shrinkToWidth(view, "label_name" + side.suffix);
    ui::setLevel(view, "label_lv" + side.suffix, side.level);
    flushMoral(ui::find(view, "image_moral" + side.suffix), side.morale, halfFrom);
    if (!side.fleet) return;
    ui::setNumber(view, "label_combat" + side.suffix, side.fleet->power);
    ui::setNumber(view, "label_ship" + side.suffix, side.fleet->shipNum);
    ui::setNumber(view, "label_sailor" + side.suffix, side.fleet->sailNum);
}

void showChance(Widget* view, int percent) {
    ui::setText(view, "label_win_num", ui::inPercent(percent));
    // Each bound belongs to the better colour: 29 is red and shows the skeleton, 30 to 59 is gold,
    // and 60 is green.
    ui::setColour(view, "label_win_num",
        percent < POOR_CHANCE   ? theme::RED
        : percent < GOOD_CHANCE ? theme::GOLD
                                : theme::GREEN);
    ui::show(view, "image_skeleton", percent < POOR_CHANCE);
}

}  // namespace

void flushMoral(Widget* parent, int morale, int halfFrom) {
    // With a morale of 3400, full is 3 and the rest is 400. That is at least the usual 50, so
    // marks 1 to 3 are full, mark 4 is half and mark 5 is empty. With 3040 the rest of 40 falls
    // short, and mark 4 is empty too.
    const int full = morale / MORALE_A_MARK % (MARKS + 1);
    const bool hasHalf = morale - full * MORALE_A_MARK >= halfFrom;
    for (int mark = 1; mark <= MARKS; ++mark)
        ui::setIcon(parent, "image_moral_" + std::to_string(mark),
            getMoralIconPath(mark <= full                  ? FULL
                             : mark == full + 1 && hasHalf ? HALF
                                                           : EMPTY));
}

void showFightComparison(
    Widget* view, const wire::EngageInFightResult& fight, const Rival& rival, int halfFrom) {
    showSide(view, {"_left", {hero().nation, hero().heroName}, fight.userLv, fight.morale, fight.myinfo},
        halfFrom);
    // The rival's fleet may be missing from the reply. The level is then shown as 0, and
    // showSide() skips the numbers.
    showSide(view,
        {"_right", rival, fight.enemyinfo ? fight.enemyinfo->level : 0, fight.npcMorale, fight.enemyinfo},
        halfFrom);
    showChance(view, fight.victoryPercent);
}
