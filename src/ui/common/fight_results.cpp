/*
 * Shows what a fight has brought: a first page with title, stars and gains, then a second with the
 * state of the fleet. open picks the robbery page or the ordinary one, and takeLevels notes which
 * levels have changed. The continue button or the captains' pop-up leads through leaveFirstPage to
 * the level notices and flushBattleResult2, and finish hands control back to the caller. The steps
 * share the object's own copy of the result, and the tags on cells are indices into its lists.
 */
#include "ui/common/fight_results.h"

#include <algorithm>

#include "app/util/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/catalogue/language_pictures.h"
#include "data/static/catalogue/scene_files.h"
#include "data/sums.h"
#include "engine/scenefile/timeline.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/common/details/good_info.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/guide_hints.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr const char *GAINS_PAGE = CSB_SAILING[1], *FLEET_PAGE = CSB_SAILING[2],
                     *ROBBERY_PAGE = CSB_SAILING[21];
constexpr int PAGES_Z = 100, GAINS_LAST_FRAME = 55, ROBBERY_LAST_FRAME = 50;
constexpr int STARS = 3, LOOT_A_ROW = 9;
constexpr float CELL_WIDTH = 63;
constexpr int PLUNDER_MASTER = 33, STEALING_FROM_THIEVES = 34;
constexpr int GOODS_LOST_IN_VICTORY = 5, GOODS_LOST_OTHERWISE = 10;  // percent
constexpr ui::ThingCell CELL = {.icon = "image_goods", .frame = ""};

std::string plus(int64_t amount) {
    return "+" + std::to_string(amount);
}

// A star is lit while its index is below starForLoot: a value of 2 lights stars 0 and 1 and greys
// star 2.
void showTitleAndStars(Widget* page, const wire::EndFightResult& result, bool isRobbery) {
    ui::setIcon(page, "image_title_victory_0", ui::fightTitlePicture(FightEnd(result.reason), isRobbery));
    for (int star = 0; star < STARS; ++star) {
        Widget* button = ui::find(page, "button_star_" + std::to_string(star));
        ui::setBright(button, "", star < result.starForLoot);
        ui::setLook(button, "", star < result.starForLoot ? Look::normal : Look::grey);
    }
}

Widget* appendCell(Widget* page, List* row, const ui::ShownThing& thing) {
    Widget* cell = ui::appendRow(row, ui::find(page, "image_items"));
    ui::setThing(cell, CELL, thing);
    ui::setTextSizeAndOutline(cell, "text_item_num", thing.amount);
    return cell;
}

// Moves a row that is not full so that its last cell ends where that of a full row would. With 9
// places and 2 cells, the list goes 7 x 63 = 441 to the right and shrinks to 126. The shift adds
// to the present position, so call it once, after the last cell.
void pushToTheRight(List* row, int places) {
    if (!row || row->count() >= places) return;
    row->setX(row->position().x + CELL_WIDTH * float(places - row->count()));
    row->setSize({CELL_WIDTH * float(row->count()), row->size().height});
}

// The end of the whole fight decides the look: after a defeat the ship is grey with both bars at
// 0, whatever its own percentages. Otherwise lostGoods picks the tip, which names 5 percent after
// a victory and 10 after other ends.
void showSlot(Widget* slot, int number, const ShipAfterFight& ship, FightEnd end) {
    const bool isLost = end == FightEnd::lost;
    ui::setThing(slot, {.icon = "image_ship", .frame = "image_ship_bg", .backing = "image_item_bg_lv"},
        {ThingKind::ship, ship.sid});
    ui::setIcon(slot, "image_num", getPositionIconPath(number));
    ui::setLook(slot, "image_ship", isLost ? Look::grey : Look::normal);
    ui::show(slot, "image_dead", isLost);
    ui::show(slot, {"image_durable", "image_div_4"}, !isLost);
    ui::show(slot, "Image_17", ship.isWorn && !isLost);
    ui::setPercent(slot, "progressbar_durable", isLost ? 0 : ship.hpPercent);
    ui::setPercent(slot, "progressbar_sailor", isLost ? 0 : ship.sailorPercent);
    ui::setText(slot, "text_max", "MAX");
    ui::setNumber(slot, "label_ship_durable_num_2", -int64_t{ship.lostMaxHp});
    const char* fate = isLost           ? "TIP_FIGHT_SHIP_SINK"
                       : ship.lostGoods ? "TIP_FIGHT_LOST_GOODS"
                                        : "TIP_FIGHT_NOT_LOST_GOODS";
    ui::setTip(slot, "label_sailors_num", fate,
        {{"[num]", end == FightEnd::won ? GOODS_LOST_IN_VICTORY : GOODS_LOST_OTHERWISE}});
}

}  // namespace

// The index in the list is the ship's position, so ships at 0 and 3 give four entries, with 1 and
// 2 left at their defaults; the second page hides entries whose sid is 0. Lost ships are put after
// the survivors and replace one at the same position.
std::vector<ShipAfterFight> ui::fleetAfter(const wire::EndFightResult& result) {
    std::vector<ShipAfterFight> fleet;
    const auto put = [&](int position, const ShipAfterFight& ship) {
        // A position outside the range is dropped, since it would index before the list or make it
        // outgrow the slots of the second page.
        if (position < 0 || position >= MOST_SHIPS_A_SIDE) return;
        if (position >= std::ssize(fleet)) fleet.resize(position + 1);
        fleet[position] = ship;
    };
    for (const wire::SurvivedShipdetails& ship : wire::list(result.survivedShips, result.n_survivedShips))
        put(ship.position,
            {ship.sid, percentOf(ship.hp, ship.maxHp), percentOf(ship.sailorNum, ship.maxSailorNum)});
    for (const wire::SunkShipDetails& ship : wire::list(result.lostShips, result.n_lostShips))
        put(ship.position,
            {.sid = ship.sid, .lostMaxHp = ship.lostMaxHP, .isWorn = ship.lostMaxHP != 0, .lostGoods = true});
    return fleet;
}

// The place of the end in ORDER is the row in the title tables, so ORDER must keep their sequence:
// fled stands third and reads row 2. An end that is not in ORDER gives an empty path.
std::string ui::fightTitlePicture(FightEnd end, bool isRobbery) {
    constexpr FightEnd ORDER[] = {FightEnd::won, FightEnd::timeUp, FightEnd::fled, FightEnd::lost};
    const FightEnd* found = std::ranges::find(ORDER, end);
    if (found == std::end(ORDER)) return "";
    return (isRobbery ? ROB_TITLES : RESULT_TITLES)[found - ORDER][tables().m_languageKind];
}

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

// A robbery fought automatically gets the ordinary page. takeLevels comes last because
// flushBattleResult1 works out the hero's levels from the totals, and the levels told in the
// result have to overrule them.
void FightResultPages::open(
    Node& owner, const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done) {
    const auto pages = make<FightResultPages>(result, std::move(fleet), std::move(done));
    owner.add(pages, PAGES_Z);
    ui::setCameraMask(*pages, ui::maskWithin(owner));
    if (FightType(result.fightType) == FightType::robbery && !result.isAutoFight)
        pages->flushRobBattleResult();
    else
        pages->flushBattleResult1();
    pages->takeLevels();
}

// Shows fixed gains in place of those in the result and skips takeLevels, so the hero's levels are
// not written here. The result still supplies the ending for the second page.
void FightResultPages::openForNovice(
    Node& owner, const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done) {
    const auto pages = make<FightResultPages>(result, std::move(fleet), std::move(done));
    owner.add(pages, PAGES_Z);
    ui::setCameraMask(*pages, ui::maskWithin(owner));
    pages->flushBattleResult1Novice();
}

// Copies the result because buttons and delayed steps read it after open has returned, when the
// caller's may be gone.
FightResultPages::FightResultPages(
    const wire::EndFightResult& result, std::vector<ShipAfterFight> fleet, Done done)
    : result(wire::copy(result)), fleet(std::move(fleet)), done(std::move(done)) {
    setName("FightResultPages");
    use(buttons, events);
}

Widget* FightResultPages::openFirstPage(const char* file, int lastFrame) {
    Widget* page = openView(file);
    if (const RefPtr<Timeline> entrance = page ? Timeline::of(ui::scenePath(file)) : nullptr) {
        entrance->runOn(*page);
        entrance->play(0, lastFrame, false);
    }
    return page;
}

// The totals replace the hero's levels and money rather than being added to them, so showing this
// page also updates the player's data.
void FightResultPages::flushBattleResult1() {
    hero().expLevel = DataUtils::GetExpLevel(result->TotalExp);
    hero().fameLevel = DataUtils::GetFameLevel(result->TotalFame);
    hero().setMoney({result->coins, result->golds});

    Widget* page = openFirstPage(GAINS_PAGE, GAINS_LAST_FRAME);
    showTitleAndStars(page, *result, false);
    ui::showGains(ui::find(page, "panel_addexp"), {result->TotalExp, result->lootExp, result->ExpLv},
        {result->TotalFame, result->lootFame, result->FameLv});
    showCoins(page);
    ui::setText(
        page, "panel_hosted_2/label_hosted_num", plus(limitedSum(result->supply, result->lootEnemySupply)));
    showCapturedShips(page);
    showLoot(page);
    if (!result->isAutoFight) showWornEquipment();

    // Without captains an event goes out and the continue button leads on. With them, the callback
    // of their pop-up takes the same way as that button.
    if (result->n_captains == 0) return UICommon::pushEvent(*this);
    UICommon::openCommonView(*this, false)
        .getCaptainAddexp([this] { leaveFirstPage(); })
        .flushCaptainLevelUp({result->captains, result->n_captains});
}

void FightResultPages::flushRobBattleResult() {
    Widget* page = openFirstPage(ROBBERY_PAGE, ROBBERY_LAST_FRAME);
    showTitleAndStars(page, *result, true);
    ui::setTip(page, "panel_hosted/label_hosted", "TIP_ROB_BATTLE_COIN_TITLE");
    showCoins(page);
    ui::setTip(page, "panel_hosted_0/label_hosted", "TIP_ROB_BATTLE_SAILORCOINS_TITLE");
    ui::setText(page, "panel_hosted_0/label_hosted_num", plus(result->addSailorCoinsForLoot));
    showWornEquipment();
}

// The sums of the stored counters, 0 if absent, and the fixed gains serve the display only: a
// stored 100 of experience gives the level for 180. Neither the counters nor the hero are written.
// The single loot cell moves 8 places, or 504, to the right.
void FightResultPages::flushBattleResult1Novice() {
    constexpr int EXP = 80, SHOWN_EXP = 240, FAME = 9, COINS = 3000, ITEM = 66;
    const int64_t exp = DataUtils::GetIntForKey("LUAEXPNUM", 0, Scope::player) + int64_t{EXP};
    const int64_t fame = DataUtils::GetIntForKey("LUAREPNUM", 0, Scope::player) + int64_t{FAME};
    const int level = DataUtils::GetExpLevel(exp), fameLevel = DataUtils::GetFameLevel(fame);

    Widget* page = openFirstPage(GAINS_PAGE, GAINS_LAST_FRAME);
    ui::setIcon(page, "image_title_victory_0", ui::fightTitlePicture(FightEnd::won));
    ui::showGains(ui::find(page, "panel_addexp"), {exp, SHOWN_EXP, level}, {fame, FAME, fameLevel});
    ui::setNumber(page, "label_lv", level);
    ui::setNumber(page, "label_lv_r", fameLevel);
    ui::setText(page, "panel_hosted/label_hosted_num", plus(COINS));
    ui::setText(page, "panel_hosted_2/label_hosted_num", plus(0));
    ui::show(page, "panel_hosted_3/text_content");
    List* loot = ui::find<List>(page, "list_item");
    appendCell(page, loot, {ThingKind::item, ITEM});
    pushToTheRight(loot, LOOT_A_ROW);
    ui::addListViewBar(page, "listview_content");
    pointAt(ui::find(page, "button_continue_1"), 1);
}

// Puts a skill badge beside the coins when the result carries a level for one of two skills; the
// master skill wins if both are above 0. The badge keeps the skill as its tag, and the level, for
// showPlunderSkill to read.
void FightResultPages::showCoins(Widget* page) {
    Widget* row = ui::find(page, "panel_hosted");
    // The cast widens the first term, so the sum runs in 64 bits even if the fields are narrower.
    ui::setText(row, "label_hosted_num", plus(int64_t(uint64_t(result->lootCoins) + result->extraLootCoins)));

    const bool isMaster = result->skill_plunder_master > 0;
    const int skill = isMaster ? PLUNDER_MASTER : STEALING_FROM_THIEVES;
    const int level = isMaster ? result->skill_plunder_master : result->skill_stealing_from_thieves;
    Widget *badge = ui::find(row, "image_skill_bg_2_2"), *amount = ui::find(row, "label_hosted_num");
    if (level < 1 || !badge || !amount) return;
    badge->setVisible(true);
    badge->setTag(skill);
    badge->setInt("level", level);
    listenTo(badge);
    ui::setIcon(badge, "", getSkillIconPath(skill, SkillKind::player));
    ui::setTextSizeAndOutline(badge, "text_item_skill_lv", level);
    amount->setX(badge->position().x - badge->size().width / 2 - 8);
}

void FightResultPages::showCapturedShips(Widget* page) {
    ui::show(page, "panel_hosted_3/text_content", result->n_CatchShipDefine == 0);
    List* row = ui::find<List>(page, "list_captured");
    for (int i = 0; i < int(result->n_CatchShipDefine); ++i) {
        Widget* cell = appendCell(page, row, {ThingKind::ship, result->CatchShipDefine[i]->sid});
        if (!cell) return;
        ui::hide(cell, "text_item_num");
        // Renamed so that the button table sends the touch to showShipInfo; under the name
        // image_items it would go to showItemInfo, which reads the tag as an index into the loot.
        cell->setName("image_captured");
        cell->setTag(i);
        listenTo(cell);
    }
    pushToTheRight(row, MOST_SHIPS_A_SIDE);
}

// Spreads the loot over rows of nine: 20 items start rows at 0, 9 and 18, and the two cells of the
// last row move 7 places to the right. Tags run on across the rows, so each stays the index in
// lootItemsArray.
void FightResultPages::showLoot(Widget* page) {
    const int count = int(result->n_lootItemsArray);
    Widget* firstRow = ui::find(page, "panel_hosted_4");
    if (!firstRow) return;
    ui::show(firstRow, "text_content", count == 0);
    // Cloned before the first row gets its cells and its shift, or further rows would begin with
    // both.
    const RefPtr<Widget> furtherRow = firstRow->clone();
    ui::hide(furtherRow, {"image_loot", "label_loots"});

    for (int first = 0; first < count; first += LOOT_A_ROW) {
        Widget* row =
            first == 0 ? firstRow : ui::appendRow(ui::find<List>(page, "listview_content"), furtherRow);
        List* cells = ui::find<List>(row, "list_item");
        for (int i = first; i < std::min(first + LOOT_A_ROW, count); ++i) {
            const wire::LootDefine& loot = *result->lootItemsArray[i];
            Widget* cell = appendCell(page, cells, {ThingKind(loot.itemType), loot.itemId, loot.count});
            ui::setTag(cell, "", i);
            listenTo(cell);
        }
        pushToTheRight(cells, LOOT_A_ROW);
    }
    ui::addListViewBar(page, "listview_content");
}

void FightResultPages::showWornEquipment() {
    if (result->n_brokenEquips > 0)
        UICommon::openCommonView(*this).flushEquipBrokenView({result->brokenEquips, result->n_brokenEquips});
}

// A fame level that has fallen comes as a negative number.
void FightResultPages::takeLevels() {
    // These flags steer leaveFirstPage and showFameNoticeAndFleet. Zero in either field means no
    // change, and the hero keeps the level he has.
    m_bLevelUp = result->newLevel != 0;
    m_bFameLevelUp = result->new_fame_level > 0;
    m_bFameLevelDown = result->new_fame_level < 0;
    if (m_bLevelUp) hero().expLevel = result->newLevel;
    // The size of the number is the level, so -7 sets 7. Going through double keeps abs from
    // overflowing on the smallest integer.
    if (result->new_fame_level != 0) hero().fameLevel = limitedInt(std::abs(double(result->new_fame_level)));
}

// The button takes no touch from here on. The delayed step holds it by a weak pointer, because the
// page may close before the hand appears.
void FightResultPages::pointAt(Widget* button, double delay) {
    ui::setTouchable(button, "", false);
    after("hand", delay, [this, button = WeakPtr(button)] { ui::ShowGuideHand(*this, button); });
}

// Both the button and the captains' pop-up end here, so a call that finds no view open is ignored,
// or the notices could start twice. The pop-up for a new player level comes first and leads on to
// the fame notice.
void FightResultPages::leaveFirstPage() {
    if (viewCount() == 0) return;
    closeAllViews();
    if (m_bLevelUp) return after("notice", 0.3, [this] { runActionPlayerUp(); });
    showFameNoticeAndFleet();
}

void FightResultPages::runActionPlayerUp() {
    UICommon::openCommonView(*this).flushPlayerLevelUp(nullptr, [this] { showFameNoticeAndFleet(); });
}

// In a battle the notice plays over the second page; at sea that page waits for it.
void FightResultPages::showFameNoticeAndFleet() {
    const bool hasNotice = m_bFameLevelUp || m_bFameLevelDown, pageWaits = hasNotice && result->isAutoFight;
    if (!pageWaits) flushBattleResult2();
    if (!hasNotice) return;
    // The second page opens in one place only: above if it does not wait, or here when the notice
    // closes. Without a fame change the method has already returned, so a false m_bFameLevelUp
    // means a fall.
    after("notice", 0.5, [this, pageWaits] {
        const auto closed = [this, pageWaits] {
            if (pageWaits) flushBattleResult2();
        };
        m_bFameLevelUp ? runActionPreUp(closed) : runActionPreDown(closed);
    });
}

void FightResultPages::runActionPreUp(Done closed) {
    UICommon::openCommonView(*this).flushPrestigeLevelUp(std::move(closed));
}

void FightResultPages::runActionPreDown(Done closed) {
    UICommon::openCommonView(*this).flushPrestigeLevelDown(std::move(closed));
}

// Slots are numbered from 1 and the fleet from 0, so slot 1 shows fleet[0]. A slot is hidden when
// the fleet is shorter than its number or the entry's sid is 0.
void FightResultPages::flushBattleResult2() {
    Widget* page = openView(FLEET_PAGE);
    const FightEnd end = FightEnd(result->reason);
    ui::setIcon(page, "image_title_victory", ui::fightTitlePicture(end));
    for (int number = 1; number <= MOST_SHIPS_A_SIDE; ++number) {
        Widget* slot = ui::find(page, "image_ship_bg_" + std::to_string(number));
        const bool isTaken = number <= std::ssize(fleet) && fleet[number - 1].sid != 0;
        ui::show(slot, "", isTaken);
        if (isTaken) showSlot(slot, number, fleet[number - 1], end);
    }
    if (protocol().isNovice) pointAt(ui::find(page, "button_continue_2"), 0.5);
}

void FightResultPages::finish() {
    closeAllViews();
    remove();
    if (done) done();
}

// The tag is the index set in showCapturedShips, so the order of CatchShipDefine must not change
// while the cells stand.
void FightResultPages::showShipInfo(Widget& cell) {
    const wire::ShipDefine* ship = result->CatchShipDefine[cell.tag()];
    UICommon::openCommonView(*this).flushShipDetail(ship, ship->sid);
}

void FightResultPages::showItemInfo(Widget& cell) {
    const wire::LootDefine& loot = *result->lootItemsArray[cell.tag()];
    ui::openGoodInfo(*this, ThingKind(loot.itemType), loot.itemId);
}

void FightResultPages::showPlunderSkill(Widget& badge) {
    UICommon::openCommonView(*this).flushSkillView(
        {badge.tag(), badge.getInt("level"), SkillKind::player, hero().icon});
}

void FightResultPages::openTradeOrBattleView() {
    constexpr const char* BATTLE_SCORE = "4";
    if (result->add_battle_score != 0) UIManager::PushUI(_UI_LEVEL_UP_ACTION, BATTLE_SCORE);
}
