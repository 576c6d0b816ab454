/*
 * Carries one fight at a time from the request to its outcome. engage stores how the player may
 * get out and asks the server; engaged then keeps a copy of the reply and opens either the look at
 * the fleet or, when the fight is forced, the panel before the battle. From there the player
 * leaves, fights himself or lets the server fight. m_engageResult and m_fightExitKind are shared
 * by nearly all these steps, and closeViews wipes both, so whatever is still needed has to be
 * taken out before it is called.
 */
#include "ui/screens/sailing/encounters/npc_encounter.h"

#include "core/doors/store.h"
#include "core/doors/story.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "game/battle/saved_fight.h"
#include "net/requests/battle.h"
#include "net/requests/tasks.h"
#include "ui/common/dialogs/plain_question.h"
#include "ui/common/fight/fight_results.h"
#include "ui/common/notices/costs.h"
#include "ui/common/notices/help.h"
#include "ui/common/notices/worn_equipment.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/common/voyages/trip_home.h"
#include "ui/framework/layout.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/encounters/battle_warning.h"
#include "ui/screens/sailing/encounters/npc_info.h"
#include "ui/screens/sailing/fight_comparison.h"
#include "wire/battle.h"

namespace {

constexpr const char* NPC_INFO = "sailing/navrelUI_sailing_npcinfo.csb";
constexpr const char* BEFORE_BATTLE = "sailing/navrelUI_sailing_startbattle.csb";
// NO_EVENT goes out as the event id of a fight left open. INCOMPLETE is passed on by engaged
// itself when a side is missing, while NOT_ENOUGH_GOLD is compared with the code of a refused
// cancellation.
constexpr int NO_EVENT = -1, INCOMPLETE = 1, NOT_ENOUGH_GOLD = 2;

// What a defeat costs. The place in the table is the tag of the button that explains it.
enum { NO_RANSOM, RANSOM, NO_LOSS };

// The rows must keep the order of the enum above, because showDefeatRule and explainDefeatRule
// both use its values as an index: tag 1 reads the row for RANSOM.
constexpr struct {
    const char *line, *title, *text;
} DEFEAT_RULES[] = {
    {"TIP_SAILING_BATTLE_NOT_PAY_RANSON", "TIP_SAILING_BATTLE_NOT_PAY_RANSON_TITLE",
        "TIP_SAILING_BATTLE_NOT_PAY_RANSON_CONTENT"},
    {"TIP_SAILING_BATTLE_PAY_RANSON", "TIP_SAILING_BATTLE_PAY_RANSON_TITLE",
        "TIP_SAILING_BATTLE_PAY_RANSON_CONTENT"},
    {"TIP_SAILING_BATTLE_NOT_LOSE", "TIP_SAILING_BATTLE_NOT_LOSE_TITLE",
        "TIP_SAILING_BATTLE_NOT_LOSE_CONTENT"},
};

void showWhatIsLeft(
    Widget* view, const std::string& side, std::span<const SavedFight::Ship> ships, int morale) {
    int64_t sailors = 0;
    // The crew of a sunken ship doesn't count. With 40 sailors on a ship afloat and 25 on a sunken
    // one, the labels show 1 ship and 40 sailors.
    for (const SavedFight::Ship& ship : ships) sailors += ship.isAfloat() ? ship.sailors : 0;
    ui::setNumber(view, "label_ship_" + side, std::ranges::count_if(ships, &SavedFight::Ship::isAfloat));
    ui::setNumber(view, "label_sailor_" + side, sailors);
    flushMoral(ui::find(view, "image_moral_" + side), morale);
}

void showAsItStood(Widget* view, const SavedFight& fight) {
    showWhatIsLeft(view, "left", fight.myShips, fight.morale);
    showWhatIsLeft(view, "right", fight.enemyShips, fight.enemyMorale);
}

}  // namespace

const ButtonTable<NpcEncounter> NpcEncounter::buttons = {
    {"button_battle", &NpcEncounter::flushBattleVS},
    {"button_batt_info", &NpcEncounter::explainDefeatRule},
    {"button_challenge_close", &NpcEncounter::leave},
    {"button_start_battle", &NpcEncounter::startBattle, Sound::none},
    {"button_automatic", &NpcEncounter::fightAutomatically, Sound::none},
};

const ReplyTable<NpcEncounter> NpcEncounter::replies = {
    on<wire::EngageInFightResult>(&NpcEncounter::engaged, &NpcEncounter::notEngaged),
    on<wire::CancelFightResult>(
        &NpcEncounter::calledOff, {&NpcEncounter::notCalledOff, Told{NOT_ENOUGH_GOLD}}),
    on<wire::StartAutoFightResult>(&NpcEncounter::automaticFightBegun),
    onAny<wire::EndFightResult>(
        &NpcEncounter::fightEnded, &NpcEncounter::stopWaiting),  // that of an automatic fight is pushed
};

NpcEncounter::NpcEncounter(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies);
}

void NpcEncounter::approach(int eventId) {
    engage(eventId, FightExit::cancel);
}

void NpcEncounter::meet(const NRSeaEvent& event) {
    // An attacker makes the fight forced, as any exit other than cancel does. The look at the
    // fleet is then skipped, and leaving needs a confirmation.
    engage(event.eventId, voyage().attacks(event) ? FightExit::flee : FightExit::cancel);
}

void NpcEncounter::takeUpOpenFight() {
    engage(NO_EVENT, FightExit::ransom);
}

void NpcEncounter::engage(int eventId, FightExit exit) {
    // This is set before the request goes out, because engaged reads it through isForced to choose
    // which view to open.
    m_fightExitKind = exit;
    held = hud.encounter();
    request::engageInFight(eventId, int(exit), voyage().eventVersion(), int(FightType::npc), 0, &hud);
}

void NpcEncounter::notEngaged(int code) {
    // Without this reset, the exit of a forced meeting that failed would still make isForced true.
    m_fightExitKind = FightExit::cancel;
    tellRefusal(code, "TIP_SAILING_ENAGE_FIGHT_FAIL");
}

void NpcEncounter::engaged(const wire::EngageInFightResult& fight) {
    // A reply that lacks a side is handled like a refusal, since the views read both sides without
    // checking.
    if (!hasBothSides(fight)) return notEngaged(INCOMPLETE);
    // The copy must be in place before flushBattleVS runs, which dereferences it unchecked, as do
    // the buttons of both views.
    m_engageResult = wire::copy(fight);
    if (isForced()) return flushBattleVS();
    audio().vplayButtonEffect(Sound::crash);
    Widget* view = hud.openView(NPC_INFO);
    handHoldTo(view);
    flushFleetinfoNpc(view, fight);
}

void NpcEncounter::flushBattleVS() {
    const wire::EngageInFightResult& fight = *m_engageResult;
    // The earlier hold may have been handed to the view that is closed next. Taking a new one
    // first leaves no moment in which the sea isn't held.
    held = hud.encounter();
    hud.closeView(NPC_INFO);
    Widget* view = hud.openView(BEFORE_BATTLE);
    handHoldTo(view);
    showFightComparison(view, fight, {fight.npcForceId, tables().m_battleNpc[fight.npcId].name});
    const bool hasBegun = SavedFight::isSaved(fight);
    if (hasBegun) showAsItStood(view, SavedFight::of(fight));
    showDefeatRule(view);

    // A forced fight has its exit decided anew from the fight itself. The label below, the
    // question in leave and the cancel request follow this value, which may differ from the one
    // that engage sent.
    if (isForced()) m_fightExitKind = exitOfForcedFight(fight);
    if (m_fightExitKind == FightExit::flee)
        ui::setPhrase(view, "button_challenge_close", "TIP_SAILING_NPC_BATTLE_FLEE");
    // The button speaks of a ransom only when the purse covers it at this moment. Otherwise it
    // keeps the text it had, though leave still offers the ransom.
    if (m_fightExitKind == FightExit::ransom && hero().golds() >= fight.cancelFightCost)
        ui::setPhrase(view, "button_challenge_close", "TIP_SAILING_NPC_BATTLE_RANSOM");

    // For a fight that has begun, the button says why it can't be used.
    const bool isSure = !hasBegun && fight.victoryPercent == 100;
    // In a fresh fight, 100 percent lights the button and 99 leaves it dim and dead. In a fight
    // that has begun it is dim but still takes the touch, which fightAutomatically answers with a
    // notice.
    ui::setBright(view, "button_automatic", isSure);
    ui::setTouchable(view, "button_automatic", isSure || hasBegun);
    ui::setLook(view, "image_speedup", isSure ? Look::normal : Look::grey);
}

void NpcEncounter::showDefeatRule(Widget* view) {
    constexpr int FIRST_LEVEL_WITH_LOSSES = 10;
    // Support for a ransom is tested first, so without it the level doesn't matter. With it, level
    // 10 gives RANSOM and level 9 gives NO_LOSS.
    const int rule = !m_engageResult->supportRansom                      ? NO_RANSOM
                     : m_engageResult->userLv >= FIRST_LEVEL_WITH_LOSSES ? RANSOM
                                                                         : NO_LOSS;
    ui::setPhrase(view, "labe_ranson", DEFEAT_RULES[rule].line);
    if (rule == NO_RANSOM) ui::setColour(view, "labe_ranson", {255, 0, 0});
    ui::setTag(view, "button_batt_info", rule);
    ui::placeAfter(view, "button_batt_info", "labe_ranson");
}

void NpcEncounter::explainDefeatRule(Widget& button) {
    const auto& rule = DEFEAT_RULES[button.tag()];
    ui::flushInfoBtnView(hud, rule.title, rule.text);
}

// Works whichever of the two views is open. It also turns the exit back to cancel, so isForced is
// false afterwards.
void NpcEncounter::closeViews() {
    hud.closeView(NPC_INFO);
    hud.closeView(BEFORE_BATTLE);
    m_engageResult.reset();
    m_fightExitKind = FightExit::cancel;
}

// Leaving. The views stay until the server has agreed.

void NpcEncounter::leave() {
    // An unforced meeting is called off without a question. Fleeing asks for a plain confirmation,
    // and a ransom shows its price.
    if (!isForced()) return callOff();
    if (m_fightExitKind == FightExit::flee) {
        ui::askPlainly(hud, ui::phrase("TIP_SAILING_NPC_BATTLE_FLEE_TITLE"),
            ui::phrase("TIP_SAILING_NPC_BATTLE_FLEE_CONTENT"), [this] { callOff(); });
        return;
    }
    // The purse may have been filled in the store since the fight began.
    const auto canPay = [cost = m_engageResult->cancelFightCost] { return hero().golds() >= cost; };
    // canPay runs once now for the sound and again when the player confirms. With a cost of 200, a
    // purse of 150 opens the prompt silently, but if it holds 200 by the time he confirms, the
    // fight is called off instead of the store being opened. The cost is captured by value, so
    // this check doesn't depend on m_engageResult.
    ui::flushNConfirmView(hud,
        {"TIP_SAILING_NPC_BATTLE_RANSOM_TITLE", "TIP_SAILING_NPC_BATTLE_RANSOM_CONTENT",
            m_engageResult->cancelFightCost, canPay() ? Sound::coins : Sound::none},
        [this, canPay] { canPay() ? callOff() : doors::store(StorePage::gold); });
}

// Of a fight that has begun, the server is told how it stood.
void NpcEncounter::callOff() {
    // The question that leads here may be answered after closeViews has dropped the fight.
    if (!m_engageResult) return;
    const wire::EngageInFightResult& fight = *m_engageResult;
    std::optional<request::FightReport> report;
    // The report is made only for a forced fight with a saved state; otherwise the request gets a
    // null pointer. It also records whether the way out is a ransom.
    if (isForced() && SavedFight::isSaved(fight))
        report = SavedFight::of(fight).flightReport(fight, m_fightExitKind == FightExit::ransom);
    request::cancelFight(int(m_fightExitKind), report ? &*report : nullptr, &hud);
    if (m_fightExitKind == FightExit::flee) sea.GetSeaPropInfo();
}

void NpcEncounter::calledOff(const wire::CancelFightResult& result) {
    // The saved fight is cleared before the check below, because OtherPlayers::quit sends the same
    // kind of request and has no fight stored here.
    SavedFight::clear({result.user_positive_skills, result.n_user_positive_skills});
    if (!m_engageResult) return;  // it was a robbery
    // The exit and the event id are both needed here, so this has to come before closeViews.
    if (isForced()) voyage().keepPeaceWith(m_engageResult->eventId);
    closeViews();
}

void NpcEncounter::notCalledOff(int code) {
    if (code == NOT_ENOUGH_GOLD) doors::store(StorePage::gold);
}

// Fighting.

void NpcEncounter::startBattle() {
    constexpr int LAST_CHANCE_WITH_WARNING = 30;
    // The missing ransom is tested first and warns at any chance of victory. With a ransom, 30
    // percent still brings the other warning, and 31 starts the battle at once.
    if (!m_engageResult->supportRansom)
        UIInform::askBeforeLoss(
            hud, {"TIP_WARNING", "TIP_BATTLE_WARNING"}, [this] { InitBattleWithLoading(); });
    else if (m_engageResult->victoryPercent <= LAST_CHANCE_WITH_WARNING)
        warnOfBattle(m_engageResult->victoryPercent, [this, sea = WeakPtr(&hud)] {
            // The warning may outlive the screen, so the weak pointer is tested before anything of
            // this object is touched.
            if (sea) InitBattleWithLoading();
        });
    else
        InitBattleWithLoading();
}

void NpcEncounter::InitBattleWithLoading() {
    if (!m_engageResult) return;
    // Taken out before closeViews, which would destroy it. The shared pointer lets the delayed
    // call below own the fight and still be copied. A second confirmation finds m_engageResult
    // empty and stops at the check above.
    const std::shared_ptr<wire::EngageInFightResult> fight = std::move(m_engageResult);
    // Closing the views lets go of their hold. This one travels with the delayed call and keeps
    // the sea held until the fight has been opened.
    const Hold hold = hud.encounter();
    closeViews();
    audio().vplayButtonEffect(Sound::inCombat);
    UIManager::OpenIGLoading();
    hud.after("openFightEvent", 0.1, [this, fight, hold] {
        hud.openFightEvent(*fight);
        UIManager::CloseIGLoading();
    });
}

void NpcEncounter::fightAutomatically() {
    const bool hasBegun = SavedFight::isSaved(*m_engageResult);
    audio().vplayButtonEffect(hasBegun ? Sound::click : Sound::inCombat);
    hasBegun ? UIInform::openConfirmYes(hud, "TIP_SAIL_AUTO_FIGHTING") : request::startAutoFight(&hud);
}

// The server fights it out, and tells the end by itself. There is nothing left to choose.
void NpcEncounter::automaticFightBegun() {
    if (!m_engageResult) return;  // it has told it already
    // Replaces the hold that goes with the closing view, so the sea stays held until the result
    // arrives.
    held = hud.encounter();
    closeViews();
}

void NpcEncounter::fightEnded(const wire::EndFightResult& result) {
    hero().lastSafeCityId = result.last_safe_city;
    const std::span broken(result.brokenEquips, result.n_brokenEquips);
    BrokenMarks::note(broken);
    // Results of fights that the player fought himself arrive here too. They update the safe city
    // and the broken equipment but skip the pages below.
    if (result.isAutoFight) autofightevent(result);
    if (!broken.empty()) ui::flushEquipBrokenView(hud, broken);
}

void NpcEncounter::autofightevent(const wire::EndFightResult& result) {
    // Taken before stopWaiting and closeViews give up the other holds. The callback of the result
    // pages keeps a copy, so the sea stays held while they are open.
    const Hold hold = hud.encounter();
    stopWaiting();
    closeViews();
    request::completeSecondaryTask(withoutLoading(&hud));
    hud.setBag(result.current_package_size, result.max_package_size);
    // Built now and captured by value, because the callback runs when the pages close, long after
    // this reply has been handled.
    const FailedVoyage defeat = {FailedVoyage::defeat, result.lostCoin, result.isProtect == 1};
    FightResultPages::open(hud, result, ui::fleetAfter(result),
        [this, hold, defeat, isLost = FightEnd(result.reason) == FightEnd::lost] {
            if (isLost) ui::openSaillingDialog(hud, defeat);
        });
    hud.setStocks(result.sailorCount, result.totalSupply);

    // What follows concerns the companion task alone, so nothing more may be appended here that
    // each automatic fight needs.
    if (!doors::checkCompanionTaskAction()) return;
    ui::addNeedControlWidgetForHideOrShow(nullptr, true);
    ui::allTaskInfo(false, JOB_COMPANION_TASK);
    doors::playCompanionTaskAction(0.5);
}
