// The end of the fights of the pirates' events: a wave of their attack on a city, and the siege of their
// boss.
#include "core/doors/pirates.h"
#include "data/legacy/shop_data.h"
#include "data/models/activity_event.h"
#include "net/reply.h"
#include "net/requests/battle.h"
#include "net/requests/pirates.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/fight/fight_results.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/enter_battle.h"
#include "ui/screens/battle/ending.h"
#include "wire/battle.h"
#include "wire/pirates.h"

namespace {

// The same name opens and closes the panel of a wave, so askForNextWave() and leaveWaves() close
// exactly what openViewPirateAttack() opened.
constexpr const char* WAVE_PANEL = "sailing/navrelUI_sailing_battleresult_scene_pirata.csb";
constexpr const char* SIEGE_PANEL = "sailing/navrelUI_sailing_battleresult_scene_siege.csb";
// The first two are the codes of a refused next wave that have a message of their own. NONE fills
// the leading arguments of the request for that wave.
constexpr int NO_SHIP = 5, NO_SAILORS = 6, NONE = -1;

}  // namespace

// The first two buttons decide what follows a wave: another fight, or the count of the exploits
// and then the city's defence. The last one asks for the siege again.
const ButtonTable<FightEnding> FightEnding::pirateButtons = {
    {"button_continue_fight", &FightEnding::askForNextWave},
    {"button_leave", &FightEnding::leaveWaves},
    {"button_yes", &FightEnding::askForSiege},
};

// Each reply has a handler for its result and one for a failure, which gets the code. Leaving the
// waves runs through two of them in turn: the counted exploits lead to the request whose answer
// showDefence() takes.
const ReplyTable<FightEnding> FightEnding::pirateReplies = {
    on<wire::EngageInFightResult>(&FightEnding::nextWave, &FightEnding::noNextWave),
    on<wire::FinalMyExploitScoreResult>(&FightEnding::exploitsCounted, &FightEnding::exploitsRefused),
    on<wire::GetPirateAttackInfoResult>(&FightEnding::showDefence, &FightEnding::noDefence),
    on<wire::GetAttackPirateInfoResult>(&FightEnding::showSiege, &FightEnding::noSiege),
};

// Only a wave that was beaten leads on to the next.
void FightEnding::openViewPirateAttack() {
    const wire::EndFightResult& result = *m_pEndFightResult;
    Widget* panel = screen.openView(WAVE_PANEL);
    ui::setIcon(panel, "image_title_victory", ui::fightTitlePicture(FightEnd(result.reason)));
    ui::setNumber(panel, "label_loots_0_0", result.presentScore);
    ui::setNumber(panel, "label_cost_num", result.defensePirateTimes);
    ui::setNumber(panel, "label_ship_num", int64_t(result.n_survivedShips));
    ui::setNumber(panel, "label_silver_num", result.sailorCount);
    // A victory keeps the panel as it was laid out, with the fleet's row and the button for the
    // next wave. All that follows rearranges it for the other endings.
    if (FightEnd(result.reason) == FightEnd::won) return;

    ui::hide(panel, {"panel_fleet", "button_continue_fight", "image_div_2"});
    Widget *leave = ui::find(panel, "button_leave"), *list = ui::find(panel, "listview_content");
    const Widget *ground = ui::find(panel, "image_bg"), *row = ui::find(panel, "panel_baltic");
    // With its neighbour hidden, the remaining button moves to the x of the background. Either
    // widget may be missing, and then nothing moves.
    if (leave && ground) leave->setX(ground->position().x);
    // The list shifts by the height of one row: at y 300 with a row of 40 it ends at 260.
    if (list && row) list->setY(list->position().y - row->bounds().height);
    // In the place that the fleet's row leaves.
    ui::show(panel, "panel_lost", result.lostCoin > 0 || result.n_lostShips > 0);
    // Both losses are written even if panel_lost stays hidden because nothing was lost.
    ui::setNumber(panel, "label_lost_ships", int64_t(result.n_lostShips));
    ui::setMoney(panel, "label_lost_num", result.lostCoin);
}

void FightEnding::openViewAttackPirate() {
    ui::setNumber(screen.openView(SIEGE_PANEL), "label_damages_num", m_pEndFightResult->hurtPirateAllValue);
}

void FightEnding::askForNextWave() {
    screen.closeView(WAVE_PANEL);
    // Type and level come from the fight that has just ended, so the request continues the same
    // series. The answer arrives in nextWave() or noNextWave().
    request::engageInFight(NONE, NONE, NONE, battle.fight.fightType, battle.fight.fightLevel, &screen);
}

void FightEnding::nextWave(const wire::EngageInFightResult& fight) {
    enterBattle(fight, shipPos);
}

void FightEnding::noNextWave(int code) {
    // Without an answer there is no reason to tell, so the player is not sent away here.
    if (isUnanswered(code)) return;
    // Code 5 speaks of ships and 6 of sailors; every other code falls through to the message that
    // the time is over.
    tellAndLeave(code == NO_SHIP      ? "TIP_ACTIVITY_PIRATE_ATTACK_NOT_SHIP"
                 : code == NO_SAILORS ? "TIP_ACTIVITY_PIRATE_ATTACK_NOT_SAILOR"
                                      : "TIP_ACTIVITY_PIRATE_ATTACK_TIMEOVER");
}

// Leaving takes several replies: first the score is settled, then exploitsCounted() asks for the
// state of the city, and showDefence() goes there.
void FightEnding::leaveWaves() {
    screen.closeView(WAVE_PANEL);
    request::finalMyExploitScore(&screen);
}

void FightEnding::exploitsCounted(const wire::FinalMyExploitScoreResult& result) {
    // With nothing to take, the list of rewards is skipped and the way back to the city starts at
    // once.
    if (result.canTaken == 0) return request::getPirateAttackInfo(&screen);
    constexpr int SAILOR_COINS = int(CurrencyItem::sailorCoins);
    ui::flushPlayerAddExpOrFrame(screen, result.addExp, result.addFame);
    // One number serves as the index into the table of specials and as the id of the icon, so name
    // and picture belong to the same currency.
    const ui::ResultRow reward = {tables().m_specials[SAILOR_COINS].name, ui::withSign(result.addSailorCoins),
        getItemIconPath(SAILOR_COINS)};
    // The request for the city waits in the callback instead of following the call, so that the
    // list of rewards is not overtaken by the change of scene.
    Widget* list = ui::openResultList(screen, ui::phrase("TIP_PUP_REWARD_TITLE"), {&reward, 1}, [this] {
        ui::closeGainPanel(screen);
        request::getPirateAttackInfo(&screen);
    });
    ui::setColour(list, "listview_result/label_buy_num", {46, 125, 50});
}

void FightEnding::exploitsRefused(int code) {
    // Only a refusal is told and ends the screen; other failures do nothing here.
    if (isRefusal(code)) tellAndLeave("TIP_SERVER_DATA_FIAL");
}

void FightEnding::showDefence(const wire::GetPirateAttackInfoResult& info) {
    doors::pirateAttack(info);
}

void FightEnding::noDefence(int code) {
    // Other failures leave the screen without a message to the player, since the city cannot be
    // shown without its data.
    if (isUnanswered(code)) return;
    logLine("GetPirateAttackInfoResult Data fail !!!");
    leave();
}

void FightEnding::askForSiege() {
    // The event's id is read when the button is pressed, not when the fight ended. The answer goes
    // to showSiege() or noSiege().
    request::getAttackPirateInfo(ActivityEventData::getInstance().pirateEventId, &screen);
}

void FightEnding::showSiege(const wire::GetAttackPirateInfoResult& info) {
    doors::attackPirate(info);
}

// There is no event to go back to.
void FightEnding::noSiege(int code) {
    if (isUnanswered(code)) return;
    // One default toast gives both the message its settings and the departure its delay, so the
    // screen stays for as long as the toast's own seconds.
    const Toast toast;
    UIInform::openViewAutoClose(screen, "TIP_ACTIVITY_NOT_STARTE", toast);
    screen.after("leave", toast.seconds, [this] { leave(); });
}
