/*
 * Draws both names and levels once, in the constructor, and leaves the clock and the morale to
 * follow(), which redraws only what differs from the values last drawn. Those values start at -1,
 * so the first call with ordinary values draws everything. The battle is held by reference and
 * read anew at each call, so it must outlive the bar.
 */
#include "ui/screens/battle/top_bar.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/battle/field_view.h"
#include "wire/battle.h"

namespace {

constexpr int LAST_SECONDS = 30, NOVICE_LEVEL = 2, NOVICES_ENEMY_LEVEL = 1;

void showSide(Widget* panel, const std::string& name, int level) {
    ui::setText(panel, "label_name", ui::literally(name));
    ui::shrinkToWidth(panel, "label_name");
    ui::setLevel(panel, "label_level", level);
}

// Five icons of a thousand each.
void updateAnger(Widget* panel, int morale) {
    enum { FULL = 1, PARTIAL = 2, EMPTY = 3 };

    constexpr int ICONS = 5, AN_ICON = 1000, LEAST_PART = 50;
    for (int i = 0; i < ICONS; ++i) {
        // What is left for this icon after those before it. A morale of 2030 gives two full icons
        // and a share of 30 for the third, which is under 50 and shows as empty; 2050 would show
        // it as partial. Later shares are negative and empty too.
        const int share = morale - i * AN_ICON;
        ui::setIcon(panel, nameOfSlot("image_moral_", i),
            getMoralIconPath(share >= AN_ICON      ? FULL
                             : share >= LEAST_PART ? PARTIAL
                                                   : EMPTY));
    }
}

}  // namespace

BattleTopBar::BattleTopBar(Widget* view, const NavalBattle& battle)
    : battle(battle),
      clock(ui::find(view, "image_time_bg")),
      mine(ui::find(view, "panel_info_1")),
      theirs(ui::find(view, "panel_info_2")) {
    const wire::FightSummary* enemy = battle.fight.enemyinfo;
    // Outside a robbery the name comes from the table of NPCs. In a robbery it comes from the
    // enemy's summary, which may be null or lack a name.
    const std::string name = battle.type() != FightType::robbery
                                 ? tables().m_battleNpc[battle.fight.npcId].name
                             : enemy && enemy->name ? enemy->name
                                                    : "N/A";
    showSide(mine, hero().heroName, battle.isTutorial() ? NOVICE_LEVEL : hero().expLevel());
    showSide(theirs, name, battle.isTutorial() ? NOVICES_ENEMY_LEVEL : enemy ? enemy->level : 0);
}

void BattleTopBar::follow() {
    if (timeLeft != battle.clock.left) showTime();
    // The exchange stores the new value and returns the old one, so the field is already up to
    // date when updateAnger reads it.
    if (std::exchange(myMorale, battle.share.myMorale) != battle.share.myMorale) updateAnger(mine, myMorale);
    if (std::exchange(enemyMorale, battle.share.enemyMorale) != battle.share.enemyMorale)
        updateAnger(theirs, enemyMorale);
}

void BattleTopBar::showTime() {
    timeLeft = battle.clock.left;
    const int seconds = timeLeft / 1000;
    const std::string text = ui::minuteText(seconds);
    // Drops one leading zero, so that 04:30 reads 4:30.
    ui::setText(clock, "text_time", text.starts_with('0') ? text.substr(1) : text);
    ui::setProgress(clock, "progressbar_time", timeLeft, battle.clock.total);
    // The division rounds down, so the bar turns red from 30999 milliseconds.
    if (seconds <= LAST_SECONDS) ui::setIcon(clock, "progressbar_time", "ship/time_line_red.png");
}
