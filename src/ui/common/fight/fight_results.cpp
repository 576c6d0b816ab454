/*
 * Leads the player through the pages after a fight. open or openForNovice fills a first page;
 * leaving it leads, by way of a level notice if there is one, to showFameNoticeAndFleet, which
 * orders the fame notice and the fleet page. finish then takes the layer away and calls `done`.
 * Taps find their methods through the button table, and cells of ships and loot carry in their tag
 * the index of the entry they show. The flags that takeLevels sets choose the notices.
 */
#include "ui/common/fight/fight_results.h"

#include "data/data_utils.h"
#include "data/sums.h"
#include "data/tutorial_stage.h"
#include "engine/scenefile/timeline.h"
#include "net/protocol.h"
#include "ui/common/details/good_info.h"
#include "ui/common/details/ship.h"
#include "ui/common/details/skill.h"
#include "ui/common/fight/spoils.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/notices/worn_equipment.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/captain_gains.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/common/progress/union_points.h"
#include "ui/framework/guide_hints.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "wire/battle.h"
#include "wire/shared.h"

namespace {

constexpr const char* GAINS_PAGE = "sailing/navrelUI_sailing_battleresult1.csb";
constexpr const char* FLEET_PAGE = "sailing/navrelUI_sailing_battleresult2.csb";
constexpr const char* ROBBERY_PAGE = "sailing/navrelUI_sailing_battleresult1_robbery.csb";
constexpr int GAINS_LAST_FRAME = 55, ROBBERY_LAST_FRAME = 50;
constexpr int STARS = 3;
constexpr int PLUNDER_MASTER = 33, STEALING_FROM_THIEVES = 34;

// A gain of 0 empties the number and shows the row's text instead; any other amount is written
// with its sign.
void showGain(Widget* row, int64_t amount) {
    ui::setText(row, "label_hosted_num", amount == 0 ? "" : ui::withSign(amount));
    ui::show(row, "text_content", amount == 0);
}

void showTitleAndStars(Widget* page, const wire::EndFightResult& result, bool isRobbery) {
    ui::setIcon(page, "image_title_victory_0", ui::fightTitlePicture(FightEnd(result.reason), isRobbery));
    for (int star = 0; star < STARS; ++star) {
        Widget* button = ui::find(page, "button_star_" + std::to_string(star));
        // With 2 stars, buttons 0 and 1 are bright and button 2 is grey; with 0 all three are
        // grey.
        ui::setBright(button, "", star < result.starForLoot);
        ui::setLook(button, "", star < result.starForLoot ? Look::normal : Look::grey);
    }
}

}  // namespace

// The keys are widget names. showCapturedShips names its cells image_captured so that their taps
// come to showShipInfo and not to showItemInfo.
const ButtonTable<FightResultPages> FightResultPages::buttons = {
    {"button_continue_1", &FightResultPages::leaveFirstPage},
    {"button_continue_2", &FightResultPages::finish},
    {"image_skill_bg_2_2", &FightResultPages::showPlunderSkill},
    {"image_captured", &FightResultPages::showShipInfo},
    {"image_items", &FightResultPages::showItemInfo},
};

const EventTable<FightResultPages> FightResultPages::events = {
    {EVT_OPEN_TRADE_OR_BATTLE_VIEW, &FightResultPages::openTradeOrBattleView},
};

void FightResultPages::open(
    Node& owner, const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done) {
    const auto pages = make<FightResultPages>(result, std::move(fleet), std::move(done));
    ui::layOver(owner, pages);
    ui::setCameraMask(*pages, ui::maskWithin(owner));
    // A robbery fought automatically gets the ordinary page and the ordinary title.
    if (FightType(result.fightType) == FightType::robbery && !result.isAutoFight)
        pages->flushRobBattleResult();
    else
        pages->flushBattleResult1();
    pages->takeLevels();
}

void FightResultPages::openForNovice(
    Node& owner, const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done) {
    const auto pages = make<FightResultPages>(result, std::move(fleet), std::move(done));
    ui::layOver(owner, pages);
    ui::setCameraMask(*pages, ui::maskWithin(owner));
    // takeLevels is not called here, so the flags stay false and leaveFirstPage goes straight on
    // to the fleet.
    pages->flushBattleResult1Novice();
}

// The pages stay open after the call that made them has returned, and taps and the second page
// still read the result, so they need a copy of their own.
FightResultPages::FightResultPages(
    const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done)
    : result(wire::copy(result)), fleet(std::move(fleet)), done(std::move(done)) {
    setName("FightResultPages");
    use(buttons, events);
}

Widget* FightResultPages::openFirstPage(const char* file, int lastFrame) {
    Widget* page = openView(file);
    // Without a page there is nothing to animate and the entrance is skipped; otherwise it plays
    // from frame 0 to lastFrame.
    if (const RefPtr<Timeline> entrance = page ? Timeline::of(ui::scenePath(file)) : nullptr) {
        entrance->runOn(*page);
        entrance->play(0, lastFrame, false);
    }
    return page;
}

void FightResultPages::flushBattleResult1() {
    Widget* page = openFirstPage(GAINS_PAGE, GAINS_LAST_FRAME);
    showTitleAndStars(page, *result, false);
    ui::showGains(ui::find(page, "panel_addexp"), {result->TotalExp, result->lootExp, result->ExpLv},
        {result->TotalFame, result->lootFame, result->FameLv});
    showCoins(page);
    showGain(ui::find(page, "panel_hosted_2"), limitedSum(result->supply, result->lootEnemySupply));
    ui::showCapturedShips(*this, page, *result);
    ui::showLoot(*this, page, *result);
    if (!result->isAutoFight) showWornEquipment();

    // With captains, their view is given leaveFirstPage as its function, so the page can be left
    // from there as well as by its button. Without them the turn passes to ui::pushEvent.
    if (result->n_captains == 0) return ui::pushEvent(*this);
    ui::getCaptainAddexp(UICommon::openCommonView(*this, false), {result->captains, result->n_captains},
        [this] { leaveFirstPage(); });
}

void FightResultPages::flushRobBattleResult() {
    Widget* page = openFirstPage(ROBBERY_PAGE, ROBBERY_LAST_FRAME);
    showTitleAndStars(page, *result, true);
    ui::setPhrase(page, "panel_hosted/label_hosted", "TIP_ROB_BATTLE_COIN_TITLE");
    showCoins(page);
    ui::setPhrase(page, "panel_hosted_0/label_hosted", "TIP_ROB_BATTLE_SAILORCOINS_TITLE");
    showGain(ui::find(page, "panel_hosted_0"), result->addSailorCoinsForLoot);
    showWornEquipment();
}

// The gains are fixed, and those in the result are not read. Exp and fame are added to the
// tutorial's amounts and saved first, so the totals and levels on the page already include them;
// the coins and the item are only shown.
void FightResultPages::flushBattleResult1Novice() {
    constexpr int EXP = 80, FAME = 9, COINS = 3000, ITEM = 66;
    tutorial::Amounts now = tutorial::savedAmounts();
    now.exp += EXP;
    now.fame += FAME;
    tutorial::saveUserData(now);
    const int level = DataUtils::GetExpLevel(now.exp), fameLevel = DataUtils::GetFameLevel(now.fame);

    Widget* page = openFirstPage(GAINS_PAGE, GAINS_LAST_FRAME);
    ui::setIcon(page, "image_title_victory_0", ui::fightTitlePicture(FightEnd::won));
    ui::showGains(ui::find(page, "panel_addexp"), {now.exp, EXP, level}, {now.fame, FAME, fameLevel});
    ui::setNumber(page, "label_lv", level);
    ui::setNumber(page, "label_lv_r", fameLevel);
    showGain(ui::find(page, "panel_hosted"), COINS);
    showGain(ui::find(page, "panel_hosted_2"), 0);
    ui::show(page, "panel_hosted_3/text_content");
    ui::showOneItemAsLoot(page, ITEM);
    pointAt(ui::find(page, "button_continue_1"), 1);
}

void FightResultPages::showCoins(Widget* page) {
    Widget* row = ui::find(page, "panel_hosted");
    // Widened before the addition, so that the sum is made in 64 bits.
    showGain(row, int64_t(uint64_t(result->lootCoins) + result->extraLootCoins));

    // The master skill goes first: at level 3 it gives a badge for skill 33 at level 3, whatever
    // the other skill's level. Without it skill 34 counts, and when that is below 1 too, no badge
    // is shown and the amount stays where it is.
    const bool isMaster = result->skill_plunder_master > 0;
    const int skill = isMaster ? PLUNDER_MASTER : STEALING_FROM_THIEVES;
    const int level = isMaster ? result->skill_plunder_master : result->skill_stealing_from_thieves;
    Widget *badge = ui::find(row, "image_skill_bg_2_2"), *amount = ui::find(row, "label_hosted_num");
    if (level < 1 || !badge || !amount) return;
    badge->setVisible(true);
    // showPlunderSkill reads the skill and the level back from the badge.
    badge->setTag(skill);
    badge->setInt("level", level);
    listenTo(badge);
    ui::showSkill(badge, heroSkill(skill, level));
    // The amount makes room for the badge: one at x 200 and 40 wide puts it at 200 - 20 - 8 = 172.
    amount->setX(badge->position().x - badge->size().width / 2 - 8);
}

void FightResultPages::showWornEquipment() {
    if (result->n_brokenEquips > 0)
        ui::flushEquipBrokenView(*this, {result->brokenEquips, result->n_brokenEquips});
}

// A fame level that has fallen comes as a negative number.
void FightResultPages::takeLevels() {
    m_bLevelUp = result->newLevel != 0;
    m_bFameLevelUp = result->new_fame_level > 0;
    m_bFameLevelDown = result->new_fame_level < 0;
}

void FightResultPages::pointAt(Widget* button, double delay) {
    // The button takes no touches from here on, so it cannot be used during the delay. The timer
    // holds it weakly, for it may be gone by then.
    ui::setTouchable(button, "", false);
    after("hand", delay, [this, button = WeakPtr(button)] { ui::ShowGuideHand(*this, button); });
}

void FightResultPages::leaveFirstPage() {
    // The button and the captains' view can both lead here. The first call closes the views, so
    // another that comes during the wait for the level notice finds none and does nothing.
    if (viewCount() == 0) return;
    closeAllViews();
    if (m_bLevelUp) return after("notice", 0.3, [this] { runActionPlayerUp(); });
    showFameNoticeAndFleet();
}

// The notices of new levels play above those of worn equipment, which wait to be read.
void FightResultPages::runActionPlayerUp() {
    ui::flushPlayerLevelUp(
        UICommon::openCommonView(*this, false), nullptr, [this] { showFameNoticeAndFleet(); });
}

// In a battle the notice plays over the second page; at sea that page waits for it.
void FightResultPages::showFameNoticeAndFleet() {
    // Without a notice the fleet page opens at once and that is all. With one after a battle, the
    // page opens first and the notice follows 0.5 seconds later. With one after an automatic
    // fight, only the notice is started, and the page opens from `closed`.
    const bool hasNotice = m_bFameLevelUp || m_bFameLevelDown, pageWaits = hasNotice && result->isAutoFight;
    if (!pageWaits) flushBattleResult2();
    if (!hasNotice) return;
    after("notice", 0.5, [this, pageWaits] {
        const auto closed = [this, pageWaits] {
            // Skipped when the page is already open, or it would be opened a second time.
            if (pageWaits) flushBattleResult2();
        };
        m_bFameLevelUp ? runActionPreUp(closed) : runActionPreDown(closed);
    });
}

void FightResultPages::runActionPreUp(Done closed) {
    ui::flushPrestigeLevelUp(UICommon::openCommonView(*this, false), std::move(closed));
}

void FightResultPages::runActionPreDown(Done closed) {
    ui::flushPrestigeLevelDown(UICommon::openCommonView(*this, false), std::move(closed));
}

void FightResultPages::flushBattleResult2() {
    Widget* page = openView(FLEET_PAGE);
    ui::showFleetAfterFight(page, fleet, FightEnd(result->reason));
    if (protocol().isNovice) pointAt(ui::find(page, "button_continue_2"), 0.5);
}

void FightResultPages::finish() {
    closeAllViews();
    remove();
    if (done) done();
}

void FightResultPages::showShipInfo(Widget& cell) {
    // The tag is the index that showCapturedShips gave the cell, into this same array.
    const wire::ShipDefine* ship = result->CatchShipDefine[cell.tag()];
    ui::flushShipDetail(*this, ship, ship->sid);
}

void FightResultPages::showItemInfo(Widget& cell) {
    // showLoot numbers its cells on through all rows, so the first cell of the second row has tag
    // 9 and the tag needs no reckoning with rows.
    const wire::LootDefine& loot = *result->lootItemsArray[cell.tag()];
    ui::openGoodInfo(*this, ThingKind(loot.itemType), loot.itemId);
}

void FightResultPages::showPlunderSkill(Widget& badge) {
    ui::flushSkillView(*this, heroSkill(badge.tag(), badge.getInt("level")));
}

void FightResultPages::openTradeOrBattleView() {
    if (result->add_battle_score != 0) ui::showUnionGain(UnionGain::byFight);
}
