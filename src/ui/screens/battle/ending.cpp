/*
 * Settles a finished battle with the server and leads the player on from the answer.
 * sendDataToServer() chooses the first request, and the replies table brings each answer to its
 * handler. fightEnded() keeps the result of a report and branches by the type of fight;
 * showOutcome() then deals with ordinary fights, where a victory first uploads the log and
 * notifies the server. The result pages end in leaveResults(), which opens the defeat dialog or
 * goes back to the fleet. A paid ransom never sends a report, so the defeat dialog must work
 * without a result.
 */
#include "ui/screens/battle/ending.h"

#include "core/doors/store.h"
#include "core/doors/story.h"
#include "data/models/hero.h"
#include "engine/audio/mixer.h"
#include "net/analytics.h"
#include "net/reply.h"
#include "net/requests/battle.h"
#include "net/requests/hero.h"
#include "net/requests/pirates.h"
#include "net/requests/service.h"
#include "ui/common/fight/fight_results.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/common/voyages/back_to_sea.h"
#include "ui/common/voyages/trip_home.h"
#include "ui/framework/layout.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/numbers.h"
#include "ui/screens/battle/guides.h"
#include "ui/screens/battle/task_fight.h"
#include "wire/battle.h"

namespace {

constexpr const char* RANSOM_OFFER = "common/navrelUI_common_confirmticket.csb";
constexpr const char* SERVER_FAILED = "TIP_SERVER_DATA_FIAL";
constexpr int LEAST_LEVEL_FOR_RANSOM = 10, WITH_PREMIUM = 1;
constexpr int BOSS_IS_BEATEN = 15, UPLOAD_TROUBLE = 3;
constexpr int STORY_AFTER_A_DEFEAT = 12, TRACK_DEFEAT = 48, TRACK_RESULTS_READ = 62;

// A ship that has sunk is raised with one point of hull. The bar of a worn one ends early.
std::vector<ShipAfterFight> fleetAfter(const NavalBattle& battle, const wire::EndFightResult& result) {
    constexpr float WORN_BAR = 0.87f;
    std::vector<ShipAfterFight> fleet;
    // The count comes with the fight's data, so it is limited to the most ships a side can have.
    for (int i = 0; i < std::min(int(battle.fight.n_myships), MOST_SHIPS_A_SIDE); ++i) {
        const wire::FightShipInfo& record = *battle.fight.myships[i];
        // Null stands for a sunk ship, which then gets 1 point of hull, no sailors and lost goods.
        const NRBasicShip* afloat = battle.myShip(i);
        const int hp = afloat ? limitedInt(afloat->m_fHp) : 1;
        ShipAfterFight ship = {
            .sid = record.sid, .isWorn = record.current_max_hp < record.max_hp, .lostGoods = !afloat};
        // A worn ship is measured against its lowered maximum and then scaled: half of that
        // maximum gives 50 * 0.87 = 43.5, and a full one stops at 87.
        ship.hpPercent = ship.isWorn ? ui::percentOf(hp, record.current_max_hp) * WORN_BAR
                                     : ui::percentOf(hp, record.max_hp);
        ship.sailorPercent = ui::percentOf(afloat ? afloat->info._sailors : 0, record.sailorNum);
        for (const wire::SunkShipDetails& sunk : wire::list(result.lostShips, result.n_lostShips))
            if (sunk.shipId == record.shipId) ship.lostMaxHp = sunk.lostMaxHP;
        fleet.push_back(ship);
    }
    return fleet;
}

}  // namespace

const ButtonTable<FightEnding> FightEnding::buttons = {
    {"button_n_yes", &FightEnding::payRansom, Sound::none},
    {"button_n_no", &FightEnding::refuseRansom},
    // For the scene files that have them.
    {"button_close", [](FightEnding& self) { self.screen.closeView(); }},
    {"button_ok", &FightEnding::leave},
    {"button_fail_ok", [](FightEnding&) { leaveForCity(); }},
    {"button_back",
        [](FightEnding&) {
            // The player leaves at once, without waiting for an answer.
            request::cancelFight(0, nullptr, nullptr);
            leaveForCity();
        }},
};

// The onOutcome entries have one handler for good and bad answers, so fightEnded() checks failed
// itself. The others have a second handler for a refusal's code.
const ReplyTable<FightEnding> FightEnding::replies = {
    onOutcome<wire::EndFightResult>(&FightEnding::fightEnded),
    on<wire::NotifyBattleLogResult>(&FightEnding::onWin, &FightEnding::logRefused),
    onOutcome<wire::SaveFailedFightResult>(&FightEnding::offerRansom),
    on<wire::EndFailedFightByNTicketResult>(&FightEnding::settled, &FightEnding::settlementRefused),
};

FightEnding::FightEnding(UIBasicLayer& hud, NavalBattle& battle, Point shipPos)
    : ScreenPart(hud), battle(battle), shipPos(shipPos) {
    use(buttons, pirateButtons, replies, pirateReplies);
}

void FightEnding::sendDataToServer() {
    const wire::EngageInFightResult& fight = battle.fight;
    const bool isLost = battle.end() == FightEnd::lost;
    // Set before any request goes out, so hasBegun() is already true while the answer is awaited.
    begun = true;
    // This comes first, so a tutorial that is lost or runs out of time goes to the story and isn't
    // reported.
    if (battle.isTutorial() && (isLost || battle.end() == FightEnd::timeUp)) {
        NRAnalyster::SendAnalyster(TRACK_DEFEAT);
        playNoviceStory(screen, STORY_AFTER_A_DEFEAT);
    } else if (isLost && battle.type() == FightType::npc && fight.supportRansom == 1 &&
               fight.userLv >= LEAST_LEVEL_FOR_RANSOM) {
        // The report is held back until the player answers the offer: a refusal sends it, a
        // payment replaces it.
        request::saveFailedFight(&screen);
    } else if (isLost && battle.type() == FightType::robbery) {
        // Only the first step for a robbery; settled() sends the report afterwards.
        request::endFailedFightByNTicket(WITH_PREMIUM, fight.fightType, &screen);
    } else {
        report();
    }
}

void FightEnding::report() {
    request::endFight(battle.report(), &screen);
}

// It stays open behind the store and behind the question that follows a no.
void FightEnding::offerRansom(const wire::SaveFailedFightResult&) {
    Widget* offer = screen.openView(RANSOM_OFFER);
    ui::setPhrase(offer, "label_advanced_repair", "TIP_BATTLE_SAVE_SHIP_TITLE");
    ui::setParagraph(offer, "label_repair_content", ui::phrase("TIP_BATTLE_SAVE_SHIP_CONTENT"));
    ui::setMoney(offer, "label_cost_num", battle.fight.saveShipCost);
    ui::placeBefore(offer, "image_silver_1", "label_cost_num");
}

void FightEnding::payRansom() {
    // A price equal to the player's gold can still be paid. Nothing is deducted here.
    const bool canPay = battle.fight.saveShipCost <= hero().golds();
    // The button table has Sound::none for this button because the sound depends on the check
    // above.
    audio().vplayButtonEffect(canPay ? Sound::coins : Sound::click);
    if (!canPay) return doors::store(StorePage::gold);
    request::endFailedFightByNTicket(WITH_PREMIUM, int(FightType::npc), &screen);
}

void FightEnding::refuseRansom() {
    // The offer is closed and the report sent only after the player confirms, so until then he can
    // still go back and pay.
    UIInform::askBeforeLoss(screen, {"TIP_RANSOM", "ARE_YOU_OK"}, [this] {
        screen.closeView(RANSOM_OFFER);
        report();
    });
}

void FightEnding::settled(const wire::EndFailedFightByNTicketResult& result) {
    hero().lastSafeCityId = result.last_safe_city;
    // For a robbery the settlement comes before the report. For a ransom it is the end of the
    // matter, and the defeat dialog follows directly.
    if (battle.type() == FightType::robbery) return report();
    screen.closeView(RANSOM_OFFER);
    openDialogFaild(LostBattle::SETTLED);
}

// The offer of a ransom is still there to be answered; a robber has nothing else to touch.
void FightEnding::settlementRefused(int code) {
    if (isRefusal(code) && battle.type() == FightType::robbery) tellAndLeave(SERVER_FAILED);
}

void FightEnding::fightEnded(const wire::EndFightResult& result) {
    // Kept as a copy because the upload, the result pages and the defeat dialog need it long after
    // this reply.
    m_pEndFightResult = wire::copy(result);
    if (result.failed) {
        if (battle.type() == FightType::pirateAttack) openViewPirateAttack();
        // The code for a beaten boss has this meaning only in a fight against one; elsewhere it
        // gives the general message.
        const bool isBeaten = battle.type() == FightType::pirateBoss && result.failed == BOSS_IS_BEATEN;
        return tellAndLeave(isBeaten ? "TIP_ATTACT_PIRATE_HAS_BEEN_BREACHED" : SERVER_FAILED);
    }
    takeResult(result);
    // From here the type named in the result decides, while the failures above go by the battle's
    // own. A task fight that the story doesn't take over is shown like an ordinary one.
    switch (FightType(result.fightType)) {
        case FightType::pirateAttack: return openViewPirateAttack();
        case FightType::pirateBoss: return openViewAttackPirate();
        case FightType::task:
            if (storyTakesOver(result)) return;
            [[fallthrough]];
        default: showOutcome();
    }
}

void FightEnding::takeResult(const wire::EndFightResult& result) {
    // A refused report returns before this, so it doesn't clear the saved fight here.
    SavedFight::clear({battle.fight.positiveSkills, battle.fight.n_positiveSkills});
    hero().lastSafeCityId = result.last_safe_city;
    setShipEquipBroken();
    mixer().pause();
}

void FightEnding::setShipEquipBroken() {
    // Reads the kept copy, so fightEnded() has to store the result before it calls takeResult().
    BrokenMarks::note({m_pEndFightResult->brokenEquips, m_pEndFightResult->n_brokenEquips});
}

bool FightEnding::storyTakesOver(const wire::EndFightResult& result) {
    using enum AfterTaskFight::Then;
    const AfterTaskFight next = afterTaskFight(FightEnd(result.reason) == FightEnd::won, result.npcId,
        doors::companionTaskProgress(), doors::hasMainTaskFight());
    // The flag can come along with another next step. If both ask for it, the task is still
    // completed only once.
    if (next.completesCompanionTask || next.then == completeCompanionTask) doors::completeCompanionTask();
    if (next.then == continueCompanionTask) doors::playCompanionTaskAction(0);
    if (next.then == completeMainTask) doors::completeMainTask();
    if (next.then == defeat) openDialogFaild(0);
    // True means that the story has chosen the next step and the result pages must not open.
    return next.then != results;
}

// The server may leave the reason of a victory out.
void FightEnding::showOutcome() {
    const wire::EndFightResult& result = *m_pEndFightResult;
    switch (result.reason == 0 ? FightEnd::won : FightEnd(result.reason)) {
        case FightEnd::won:
            audio().vplayButtonEffect(Sound::victory);
            // A tutorial's victory skips the upload and the notification and opens the pages at
            // once.
            if (battle.isTutorial())
                return FightResultPages::openForNovice(
                    screen, result, fleetAfter(battle, result), [this] { leaveResults(); });
            // Taken away in onHttpRequestCompleted(), once the upload has succeeded or the retries
            // are used up.
            UILoadingIndicator::showSelf(screen);
            return upload();
        // Has to come before onWin(), where fleetAfter() reads which of the ships are still
        // afloat.
        case FightEnd::lost: battle.loseFleet(); [[fallthrough]];
        case FightEnd::timeUp:
        // Despite its name onWin() just opens the result pages, so defeats use it as well;
        // leaveResults() tells them apart.
        case FightEnd::fled: audio().vplayButtonEffect(Sound::failure); return onWin();
        case FightEnd::ransomed: screen.closeView(RANSOM_OFFER); return openDialogFaild(LostBattle::SETTLED);
    }
}

void FightEnding::upload() {
    battle.log.sendDataToServer(
        screen, [this](const HttpResponse& response) { onHttpRequestCompleted(response); });
}

// A log that can't be uploaded must not cost the player his victory.
void FightEnding::onHttpRequestCompleted(const HttpResponse& response) {
    // Only the body decides: any answer other than exactly "ok" counts as a failure, whatever its
    // code.
    const bool isDone = response.body == "ok";
    logLine("upload: code %d, %s", response.code, isDone ? "ok" : "fail");
    // With 2 retries there are at most three attempts: the failures find 2, 1 and 0, and the third
    // goes on below. A success leaves the count alone.
    if (!isDone && m_nUploadRetries-- > 0) return upload();
    UILoadingIndicator::removeSelf(screen);
    if (!isDone) {
        const std::string trouble = "battle upload " + battle.log.addressWithoutKey() +
                                    " http code:" + std::to_string(response.code) +
                                    "  server return:" + response.body + "  error buffer:" + response.error;
        request::sendCustomServiceInfo(UPLOAD_TROUBLE, trouble, "", &screen);
    }
    // Sent after a failed upload too. Its answer leads to onWin() or logRefused().
    request::notifyBattleLog(battle.fight.fightType, &screen);
}

void FightEnding::logRefused(int code) {
    if (isRefusal(code)) tellAndLeave("TIP_BATTLEUI_BATTLE_LOG_FAIL");
}

void FightEnding::onWin() {
    const wire::EndFightResult& result = *m_pEndFightResult;
    FightResultPages::open(screen, result, fleetAfter(battle, result), [this] { leaveResults(); });
}

void FightEnding::leaveResults() {
    const wire::EndFightResult& result = *m_pEndFightResult;
    request::SendGetWantedStatus(0, nullptr);
    if (battle.isTutorial()) NRAnalyster::SendAnalyster(TRACK_RESULTS_READ);

    // A robbery was settled before its report, so the dialog gets SETTLED instead of the lost
    // coins.
    if (FightEnd(result.reason) == FightEnd::lost)
        openDialogFaild(battle.type() == FightType::robbery ? LostBattle::SETTLED : result.lostCoin);
    else
        leave();
}

void FightEnding::openDialogFaild(int64_t cost) {
    // Null after a paid ransom, where no report was made; the story and protection flags are then
    // false.
    const wire::EndFightResult* result = m_pEndFightResult.get();
    // Needed here as well, since a paid ransom doesn't pass through takeResult().
    SavedFight::clear({battle.fight.positiveSkills, battle.fight.n_positiveSkills});
    ui::openDialogFaild(screen, {.cost = cost,
                                    .isRaid = battle.type() == FightType::robbery,
                                    .isStoryFight = result && FightType(result->fightType) == FightType::task,
                                    .isProtected = result && result->isProtect == 1});
}

// The notice's button leads back to the pirates' event, or to the fleet.
void FightEnding::tellAndLeave(const char* key) {
    UIInform::openConfirmYes(screen, key, [this] {
        switch (battle.type()) {
            case FightType::pirateAttack: return request::getPirateAttackInfo(&screen);
            case FightType::pirateBoss: return askForSiege();
            default: leave();
        }
    });
}

void FightEnding::leave() {
    ui::backToFleet(shipPos);
}
