/*
 * Handles what happens when hulls meet: ships are pushed apart, and two of opposite sides ram each
 * other and then fight by duel or boarding. Each step updateContacts() tests the pairs, and
 * onContactBegain() decides whether a fight starts. m_bCloseCombat marks both ships as busy until
 * delaySetCloseBattle() or the countdown in checkBattle_A_B() frees them. A duel between two
 * captains is handed out as a happening and comes back through soloResult(); the other fights are
 * decided at once, and only their end is delayed. A beaten crew can bring plunder or a captured
 * ship.
 */
#include "game/battle/close_fights.h"

#include "data/legacy/shop_data.h"
#include "engine/core/random.h"
#include "engine/physics/overlap.h"
#include "game/battle/battle.h"
#include "wire/battle.h"

namespace {

using Notice = FIGHTING_CENTER_TIP_DATA;

constexpr int NO_QUARTER = 31, PRESS_GANG = 32, FOOD_PLUNDER = 35;  // the hero's skills
constexpr int LEAST_DUEL_CHANCE = 3, NPC_PORTRAITS = 4;
constexpr float DRIFT = 0.05f;  // apart, in a step
constexpr double AFTER_A_SINKING = 2, AFTER_A_DUEL = 3.5, BEFORE_THE_NEW_CREW = 1.2, BEFORE_THE_OUTCOME = 2;

TurnedBox boxOf(const NRBasicShip& ship) {
    return {ship.position(), ship.m_hitSize, ship.helm.hullDirect() * RADIANS_PER_DEGREE};
}

// The player's ship, and the enemy's.
template <class Ship>
std::pair<Ship&, Ship&> bySide(Ship& a, Ship& b) {
    // This holds for ships of opposite sides only, and onContactBegain() starts no fight between
    // others.
    return {a.info._is_mine ? a : b, a.info._is_mine ? b : a};
}

bool hasCaptain(const NRBasicShip& ship) {
    const wire::BattleCaptainInfo* captain = ship.m_pFightShipInfo.battle_info;
    // A record with proto_id 0 counts as no captain, although captainOf() would still read its
    // values.
    return captain && captain->proto_id >= 1;
}

Captain captainOf(const NRBasicShip& ship) {
    const wire::BattleCaptainInfo* captain = ship.m_pFightShipInfo.battle_info;
    return captain ? Captain{captain->hp, captain->attack, captain->defense} : Captain{};
}

Notice::Party partyOf(const NRBasicShip& ship) {
    const wire::BattleCaptainInfo* captain = ship.m_pFightShipInfo.battle_info;
    return {ship.info._sid, ship.info._tag, captain ? captain->proto_id : 1,
        captain ? Notice::Portrait(captain->is_captain) : Notice::Portrait::captain};
}

Boarders boardersOf(const NRBasicShip& ship) {
    const wire::FightShipInfo& record = ship.m_pFightShipInfo;
    Boarders boarders = {ship.info._sailors, ship.morale()};
    // The value is a percentage, of which 0.7 counts, less 0.5: 100 gives a factor of 0.2, and 50
    // gives -0.15.
    if (record.has_enhance_sailor_attack)
        boarders.crewFactor = float(record.enhance_sailor_attack * 0.7 / 100 - 0.5);
    boarders.attackAddition = ship.getShortAttackAddition();
    boarders.noQuarterLevel = ship.passives.getPassiveSkillsById(NO_QUARTER);
    return boarders;
}

}  // namespace

CloseFights::CloseFights(NavalBattle& battle, const SavedFight& state)
    : m_vCapturingShipIds(state.capturedShipIds),
      m_vFoodPlunderShipIds(state.plunderedShipIds),
      battle(battle) {}

void CloseFights::updateContacts() {
    // Each pair comes up once and in the order of the list, so {&a, &b} is the same key in
    // `touching` at every step. A duel puts the battle on hold, which stops the loop at once; the
    // remaining pairs wait for a later step.
    const auto& ships = battle.ships();
    for (size_t first = 0; first < ships.size(); ++first)
        for (size_t second = first + 1; second < ships.size() && battle.isRunning(); ++second)
            touch(*ships[first], *ships[second]);
}

void CloseFights::touch(NRBasicShip& a, NRBasicShip& b) {
    // A dead ship overlaps nothing, so a contact that it had ends in the usual way below.
    const std::optional<Point> overlap =
        a.m_bDead || b.m_bDead ? std::nullopt : overlapOf(boxOf(a), boxOf(b));
    if (!overlap) {
        // erase() finds something only if they touched in an earlier step, so a separation is
        // reported once.
        if (touching.erase({&a, &b})) onContactSeperate(a, b);
        return;
    }
    // Those that still touch when their fights are over begin another.
    touching.insert({&a, &b});
    if (!onContactBegain(a, b)) return;
    // Together they give way by half of it in each step, which looks like water, and drift clear.
    const Point way = *overlap / 4 + unitToward(headingOf(b.position() - a.position())) * DRIFT;
    // An overlap of 8 moves each ship by 2 and leaves 4, then 2, then 1. Halving alone would not
    // part them, hence the small constant drift.
    a.helm.push(-way);
    b.helm.push(way);
}

void CloseFights::onContactSeperate(const NRBasicShip& a, const NRBasicShip& b) {
    NRBattleMainShip* flagship = battle.flagship();
    if (flagship == &a || flagship == &b) flagship->findTargetAgain();
}

// Asked in each step of a contact, not just the first. The result says whether the two are pushed
// apart: ships without a crew are not, unless one of them avoids boarding. Ships of the same side
// are pushed but do not fight.
bool CloseFights::onContactBegain(NRBasicShip& a, NRBasicShip& b) {
    if (a.avoidsBoarding() || b.avoidsBoarding()) return true;
    if (a.info._sailors <= 0 || b.info._sailors <= 0) return false;
    if (!a.m_bCloseCombat && !b.m_bCloseCombat && a.info._is_mine != b.info._is_mine) closeFight(a, b);
    return true;
}

void CloseFights::closeFight(NRBasicShip& a, NRBasicShip& b) {
    // Set before anything else, so that neither ship can be drawn into a second fight by another
    // contact.
    a.m_bCloseCombat = b.m_bCloseCombat = true;
    // Each ship is rammed by the other: a bow attack of 300 against a total defence of 120 does
    // 180.
    for (const auto& [rammed, rammer] : {std::pair(&a, &b), std::pair(&b, &a)})
        rammed->hurt(limitedSum(rammer->info._bow_attack, -rammed->info.totalDefense()), rammer->info._sid,
            happened::Hit::By::ram);

    if (a.m_fHp <= 0 || b.m_fHp <= 0) {
        delaySetCloseBattle(a, b, AFTER_A_SINKING);
    } else if (hasCaptain(a) && hasCaptain(b)) {
        const bool mayDuel = tables().m_battleNpc[battle.fight.npcId].is_vs_open == 0;
        if (!mayDuel || !captainsMeet(bySide(a, b).first)) return board(a, b);
        // The happening carries a hold, so the battle stands still as long as that is kept. The
        // notice about the locked target follows in soloResult().
        return battle.tell(happened::Duel{&a, &b, battle.hold()});
    } else if (!singledResult(a, b)) {
        board(a, b);
    }
    tellOfLockedTarget(a, b);
}

bool CloseFights::captainsMeet(const NRBasicShip& mine) const {
    const wire::BattleCaptainInfo* captain = mine.m_pFightShipInfo.battle_info;
    // The captain's add_prob raises the chance: with 0 a roll up to 3 brings a duel, with 10 one
    // up to 13.
    return !battle.isTutorial() && randomInt(0, 100) - LEAST_DUEL_CHANCE <= (captain ? captain->add_prob : 0);
}

// The outcome is seen from the player's side, whichever of the two ships is his.
DuelOutcome CloseFights::decideDuel(const NRBasicShip& a, const NRBasicShip& b) {
    const auto [mine, theirs] = bySide(a, b);
    return fightDuel(captainOf(mine), captainOf(theirs));
}

// A ship without a captain has somebody to stand in for one, and their fight is over at once. False when
// there is none.
bool CloseFights::singledResult(NRBasicShip& a, NRBasicShip& b) {
    const auto [mine, theirs] = bySide(a, b);
    if (battle.type() == FightType::task || !captainsMeet(mine)) return false;
    Party enemy = partyOf(theirs);
    if (theirs.m_pFightShipInfo.battle_info && battle.type() != FightType::robbery) {
        // Types above the last portrait share it: type 7 gives portrait 4.
        enemy.captainId = std::min(tables().m_battleNpc[battle.fight.npcId].type, NPC_PORTRAITS);
        enemy.captainKind = Notice::Portrait::npc;
    }
    battle.tell(Notice{Notice::Kind::duelBegins, partyOf(mine), enemy});
    soloBattleResult(a, b, decideDuel(a, b), partyOf(mine), enemy);
    return true;
}

void CloseFights::soloResult(NRBasicShip& a, NRBasicShip& b, DuelOutcome outcome) {
    const auto [mine, theirs] = bySide(a, b);
    // Balls in the air still come down during the hold, so a ship may have sunk while the duel
    // went on. Its outcome then no longer counts.
    if (a.m_fHp > 0 && b.m_fHp > 0)
        soloBattleResult(a, b, outcome, partyOf(mine), partyOf(theirs));
    else
        delaySetCloseBattle(a, b, AFTER_A_SINKING);
    tellOfLockedTarget(a, b);
}

// The crew of a beaten captain gives up. After a draw the crews fight it out.
void CloseFights::soloBattleResult(
    NRBasicShip& a, NRBasicShip& b, DuelOutcome outcome, Party mine, Party theirs) {
    if (outcome == DuelOutcome::draw) {
        battle.tell(Notice{Notice::Kind::duelDrawn, mine, theirs});
        return board(a, b);
    }
    // If the duel is lost, the crew of the player's ship is set to 0, otherwise the enemy's. With
    // a as the player's ship and a duel won, `_is_mine == isLost` is false and picks b.
    const bool isLost = outcome == DuelOutcome::lost;
    const auto [victor, loser] = isLost ? std::pair(theirs, mine) : std::pair(mine, theirs);
    battle.tell(Notice{Notice::Kind::duelWon, victor, loser});
    battle.tell(Notice{Notice::Kind::destroyed, victor, loser});
    battle.log.addCaptainVsBattleLogItem(mine.sid, theirs.sid, isLost);
    battle.log.addShipCrashBattleLogItem(loser.sid, isLost, WriterLog::Loss::duel);
    (a.info._is_mine == isLost ? a : b).info._sailors = 0;
    delaySetCloseBattle(a, b, AFTER_A_DUEL);
    // The loser's crew must be 0 by now, or the prize would be refused.
    if (!isLost) foodPlunderAndCapturingShip(a, b);
}

void CloseFights::delaySetCloseBattle(NRBasicShip& a, NRBasicShip& b, double seconds) {
    // The references stay good because the battle keeps sunk ships too. The delay runs on during a
    // hold.
    battle.after(seconds, [&a, &b] { a.m_bCloseCombat = b.m_bCloseCombat = false; });
}

void CloseFights::tellOfLockedTarget(const NRBasicShip& a, const NRBasicShip& b) {
    if (bySide(a, b).second.info._tag == battle.share.lockedTargetTag)
        battle.tell(happened::TargetInCloseFight{});
}

void CloseFights::board(NRBasicShip& a, NRBasicShip& b) {
    // The losses are settled here at once. The entry in `boardings` only keeps both ships busy
    // until its seconds have run out.
    numofsailor(a, b);
    boardings.push_back({&a, &b});
    foodPlunderAndCapturingShip(a, b);
}

void CloseFights::numofsailor(NRBasicShip& a, NRBasicShip& b) {
    // Both counts are taken before either crew shrinks, so the order of the ships gives no
    // advantage. Losses stop at the crew: 40 kills against 25 sailors take 25, while the log is
    // given 40.
    const int killsOfA = boardersOf(a).kills(), killsOfB = boardersOf(b).kills();
    const int lostA = std::min(a.info._sailors, killsOfB), lostB = std::min(b.info._sailors, killsOfA);
    battle.tell(happened::Boarding{&a, &b, a.info._sailors, b.info._sailors, lostA, lostB});
    a.info._sailors -= lostA;
    b.info._sailors -= lostB;
    if (b.info._sailors == 0)
        pressCrew(a, b);
    else if (a.info._sailors == 0)
        pressCrew(b, a);

    const auto [mine, theirs] = bySide(a, b);
    battle.log.addSailorBattlelogItem(mine.info._sid, theirs.info._sid, &mine == &a ? killsOfA : killsOfB,
        &mine == &a ? killsOfB : killsOfA);
}

// With the skill for it, the victor may take on half of the crew that the other ship set out with.
void CloseFights::pressCrew(NRBasicShip& victor, const NRBasicShip& beaten) {
    // The chance is 2 percent a level: 20 at level 10, and none at level 0.
    if (randomReal(0, 100) < 2.0 * victor.passives.getPassiveSkillsById(PRESS_GANG)) {
        // If the beaten ship set out with 80 and there is room for 25, 25 join. A crew above the
        // maximum makes the room negative, and then nobody does.
        const int room = limitedSum(victor.m_pFightShipInfo.maxSailorNum, -victor.info._sailors);
        const int taken = std::max(std::min(beaten.info._max_sailors / 2, room), 0);
        victor.info._sailors += taken;
        // The sailors count from now on; only the news of them waits.
        battle.after(BEFORE_THE_NEW_CREW, [this, &victor, taken] {
            battle.tell(happened::CrewCaptured{&victor, taken});
        });
    }
    battle.after(BEFORE_THE_OUTCOME, [this, &victor, &beaten] {
        battle.tell(Notice{Notice::Kind::destroyed, partyOf(victor), partyOf(beaten)});
    });
}

void CloseFights::checkBattle_A_B() {
    for (Battle_A_B& boarding : boardings) {
        // The boarding is over two calls after this notice: the count goes from 2 to 1, then to 0,
        // then to -1. Finished entries are removed after the loop, which must not lose its place.
        if (boarding.secondsLeft == 2) battle.tell(happened::BoardingCounted{boarding.a});
        if (--boarding.secondsLeft >= 0) continue;
        boarding.a->m_bCloseCombat = boarding.b->m_bCloseCombat = false;
        battle.tell(happened::BoardingOver{boarding.a});
    }
    std::erase_if(boardings, [](const Battle_A_B& boarding) { return boarding.secondsLeft < 0; });
}

// Plundered food is reported by the class of the ship, and a capture by the ship itself.
void CloseFights::foodPlunderAndCapturingShip(const NRBasicShip& a, const NRBasicShip& b) {
    const auto [captor, prize] = bySide(a, b);
    // Only the flagship takes prizes, only in a fight of type npc, and only from a ship without a
    // crew.
    if (battle.type() != FightType::npc || captor.m_nShipRole != ShipRole::flagship ||
        prize.info._sailors > 0)
        return;
    const int level = captor.passives.getPassiveSkillsById(FOOD_PLUNDER);
    if (level > 0) {
        const double supplies = tables().m_ships[prize.info._sid].supply_max;
        // The effect is in thousandths a level: 500 supplies at level 3 with an effect of 20 give
        // 30. A fraction is rounded up when it is told.
        const double food = supplies * level * tables().m_skills[FOOD_PLUNDER].effect_per_lv / 1000;
        m_vFoodPlunderShipIds.push_back(prize.info._sid);
        battle.tell(happened::Plunder{&captor, limitedInt(std::ceil(food))});
    }
    if (isCapturingShip(prize)) battle.tell(happened::ShipCaptured{&captor, level > 0});
}

bool CloseFights::isCapturingShip(const NRBasicShip& prize) {
    // The list starts with the captures of the saved state, so the limit holds for the whole
    // fight, resumed or not.
    if (std::ssize(m_vCapturingShipIds) >= battle.fight.canCatchShipNum || !prize.m_pFightShipInfo.can_catch)
        return false;
    m_vCapturingShipIds.push_back(prize.m_pFightShipInfo.shipId);
    return true;
}
