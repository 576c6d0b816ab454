/*
 * Runs a naval battle in steps of fixed length. advance() turns the time of a frame into steps.
 * Each step carries out the delayed actions that are due and swings the hulls; while the battle
 * runs it also moves ships, skills and clock, looks for an end, and then handles contacts between
 * hulls. allShips owns the ships and keeps the sunk ones, so pointers in `share`, in happenings
 * and in delayed actions stay valid. What happens is collected by tell() and handed out by
 * advance().
 */
#include "game/battle/battle.h"

#include <algorithm>
#include <utility>

#include "engine/core/random.h"
#include "net/protocol.h"
#include "net/requests/battle.h"
#include "wire/battle.h"

namespace {

constexpr int MOST_STEPS_AT_ONCE = 15, LAST_BEGINNERS_LEVEL = 3;

// The field is three by three screens, and each has five places: its centre and those of its quarters. The
// flagship gets the one in the very middle. A beginner starts with the enemy in sight, on the same screen.
std::vector<Point> drawSpawnPoints(size_t count, bool isForBeginner) {
    constexpr Point IN_SCREEN[] = {{0.5, 0.5}, {0.25, 0.25}, {0.75, 0.25}, {0.25, 0.75}, {0.75, 0.75}};
    constexpr int PLACES = 45, MIDDLE = 20, A_SCREEN = 5;
    const bool isNear = isForBeginner && count <= A_SCREEN;
    // A place number holds column, row and spot: 20 gives 20 / 15 = 1, 20 % 15 / 5 = 1 and 20 % 5
    // = 0, the centre of the middle screen. 20 to 24 are the five places of that screen.
    const int first = isNear ? MIDDLE : 0, last = isNear ? MIDDLE + A_SCREEN - 1 : PLACES - 1;
    std::vector<int> places = {MIDDLE};
    // A place already taken is drawn again, so the count must not exceed the places in the range,
    // or this would not end. That is why a near start needs five ships or fewer.
    while (places.size() < count)
        if (const int place = randomInt(first, last); std::ranges::count(places, place) == 0)
            places.push_back(place);

    std::vector<Point> points;
    for (const int place : places) {
        const Point screens = Point{float(place / 15), float(place % 15 / 5)} + IN_SCREEN[place % 5];
        points.push_back({screens.x * DESIGN_SIZE.width, screens.y * DESIGN_SIZE.height});
    }
    return points;
}

// The index is compared because ships that were left out shift the positions in the list.
NRBasicShip* withIndex(const std::vector<NRBasicShip*>& ships, int index) {
    for (NRBasicShip* ship : ships)
        if (ship->info._index == index) return ship;
    return nullptr;
}

}  // namespace

NavalBattle::NavalBattle(const wire::EngageInFightResult& fight, const SavedFight& state)
    : keptFight(wire::copy(fight)),
      clock{getFightTime(fight), state.timeLeft},
      skills(*this, state),
      closeFights(*this, state),
      log(fight),
      startState(state),
      tutorial(protocol().isNovice) {
    share.addMoraleCore(state.morale);
    share.addEnemyMoraleCore(state.enemyMorale);
    // The ships come last, since each of them is given this battle and its members must be ready
    // by then.
    loadStaticData();
}

void NavalBattle::loadStaticData() {
    const int mine = int(startState.myShips.size()), theirs = int(startState.enemyShips.size());
    // Places are drawn for ships that get left out as well, so the enemy's begin at `mine` in any
    // case. The first place is the middle one, and index 0 is the flagship's.
    const std::vector<Point> places =
        drawSpawnPoints(mine + theirs, tutorial || fight.userLv <= LAST_BEGINNERS_LEVEL);
    for (int i = 0; i < mine; ++i)
        if (const int position = fight.myships[i]->position; position >= 0 && position < MOST_SHIPS_A_SIDE)
            createShip(*fight.myships[i], i == 0 ? ShipRole::flagship : ShipRole::fleet, i, places[i]);
    for (int i = 0; i < theirs; ++i) createShip(*fight.enemyships[i], ShipRole::enemy, i, places[mine + i]);
}

void NavalBattle::createShip(const wire::FightShipInfo& record, ShipRole role, int index, Point place) {
    const bool isMine = role != ShipRole::enemy;
    const SavedFight::Ship state = (isMine ? startState.myShips : startState.enemyShips)[index];
    if (!state.isAfloat()) return;
    if (role == ShipRole::flagship)
        allShips.push_back(std::make_unique<NRBattleMainShip>(*this, record, state));
    else
        allShips.push_back(std::make_unique<NRBattleShip>(*this, record, role, index, state));
    NRBasicShip& ship = *allShips.back();
    ship.helm.position = place;
    ship.helm.setDirect(isMine ? 0 : 180);
    (isMine ? share.myShips : share.enemyShips).push_back(&ship);
}

// Rounding keeps it at one step a frame while the frames are only a little uneven.
std::vector<Happening> NavalBattle::advance(double seconds) {
    // Time beyond 15 steps is dropped: after a long stall the battle falls behind instead of
    // running it all in one frame.
    owedSteps = std::min<double>(owedSteps + seconds * STEPS_A_SECOND, MOST_STEPS_AT_ONCE);
    // The debt may go below zero: 0.9 owed runs one step and leaves -0.1, and a next frame worth
    // 1.1 makes 1.0, again one step.
    for (; owedSteps >= 0.5; --owedSteps) step();
    return std::exchange(happenings, {});
}

void NavalBattle::step() {
    // Delayed actions run before the start, during a hold and after the end too. Each is taken out
    // of the map before it is called, so it may add others through after().
    ++stepCount;
    while (!due.empty() && due.begin()->first <= stepCount) due.extract(due.begin()).mapped()();
    for (const auto& ship : allShips) ship->helm.swingHull();
    if (!started || pause.isHeld()) return;
    // The beat is asked only while the battle is not held, so a hold does not use up part of a
    // second.
    const bool isNewSecond = second.strikes();
    if (isNewSecond) closeFights.checkBattle_A_B();  // the one that decided the battle ends as well
    if (ending) return;

    for (const auto& ship : allShips)
        if (!ship->m_bDead) ship->update();
    if (tutorial) pointOutEnemies();
    skills.updateSkillTime();
    if (isNewSecond) skills.everySecond();
    clock.updateCount();
    // This comes before the contacts, which look at isRunning(): a battle that ends in this step
    // begins no further close fight.
    checkIsWin();
    closeFights.updateContacts();
}

void NavalBattle::after(double seconds, std::function<void()> then) {
    // At least one step lies ahead, so a delay of 0 means the next step. Otherwise an action that
    // renews itself could keep the loop in step() going.
    due.emplace(limitedSum(stepCount, std::max(limitedInt(std::round(seconds * STEPS_A_SECOND)), 1)),
        std::move(then));
}

void NavalBattle::pointOutEnemies() {
    const NRBasicShip* own = flagship();
    for (const NRBasicShip* enemy : share.enemyShips) {
        if (!own || own->distanceTo(*enemy) >= float(own->guns.attackRange())) continue;
        if (std::ranges::count(pointedOut, enemy) > 0) continue;
        pointedOut.push_back(enemy);
        tell(happened::EnemyInReach{});
    }
}

// The pirate events are lost with the flagship.
void NavalBattle::checkIsWin() {
    // The order settles ties. If the last enemy sinks in the step in which the time runs out, it
    // is timeUp, and if both sides are gone it is lost.
    const bool needsFlagship = type() == FightType::pirateAttack || type() == FightType::pirateBoss;
    if (needsFlagship && !flagship())
        finish(FightEnd::lost);
    else if (clock.left == 0)
        finish(FightEnd::timeUp);
    else if (share.myShips.empty())
        finish(FightEnd::lost);
    else if (share.enemyShips.empty())
        finish(FightEnd::won);
}

void NavalBattle::finish(FightEnd end) {
    ending = end;
}

FightType NavalBattle::type() const {
    return FightType(fight.fightType);
}

NRBattleMainShip* NavalBattle::flagship() const {
    // The cast relies on createShip(), which makes the own ship of index 0, and no other, an
    // NRBattleMainShip.
    return static_cast<NRBattleMainShip*>(myShip(0));
}

NRBasicShip* NavalBattle::myShip(int index) const {
    return withIndex(share.myShips, index);
}

NRBattleShip* NavalBattle::fleetShip(int index) const {
    return index == 0 ? nullptr : static_cast<NRBattleShip*>(myShip(index));
}

NRBasicShip* NavalBattle::enemyShip(int index) const {
    return withIndex(share.enemyShips, index);
}

NRBasicShip* NavalBattle::shipOfTag(int tag) const {
    for (const auto& ship : allShips)
        if (ship->info._tag == tag && !ship->m_bDead) return ship.get();
    return nullptr;
}

void NavalBattle::setStrategy(Strategy strategy) {
    // Once the flagship is gone, any order becomes Strategy::free.
    for (NRBasicShip* ship : share.myShips)
        if (ship != flagship()) ship->m_nStrategy = flagship() ? strategy : Strategy::free;
}

void NavalBattle::flagshipSank() {
    setStrategy(Strategy::free);
    skills.endCooldowns();
}

void NavalBattle::loseFleet() {
    // The emptied list is what loses the battle: the next checkIsWin() finds no ship of the
    // player's, unless the time is up as well.
    for (NRBasicShip* ship : std::exchange(share.myShips, {})) {
        ship->m_bDead = true;
        tell(happened::Sinking{ship});
    }
}

void NavalBattle::setAutomatic(bool on) {
    automatic = on;
    if (flagship()) flagship()->holdPosition();
}

// A novice can lock only an enemy that has been pointed out to him.
bool NavalBattle::lockShip(const NRBasicShip& enemy) {
    if (!started || !flagship() || enemy.m_bDead || (tutorial && std::ranges::count(pointedOut, &enemy) == 0))
        return false;
    // Locking works as a switch: with tag 7 locked, 7 again clears it and gives false, while 8
    // moves the lock there and gives true.
    const bool locks = share.lockedTargetTag != enemy.info._tag;
    share.lockedTargetTag = locks ? enemy.info._tag : NRBattleShareObj::NO_TAG;
    return locks;
}

SavedFight NavalBattle::state() const {
    // Starting from the first state keeps the entries of ships that were never created. The others
    // are overwritten by their index, the sunk ones included.
    SavedFight now = startState;
    for (const auto& ship : allShips)
        (ship->info._is_mine ? now.myShips : now.enemyShips)[ship->info._index] = {
            ship->info._sailors, limitedInt(ship->m_fHp)};
    now.morale = share.myMorale;
    now.enemyMorale = share.enemyMorale;
    now.timeLeft = clock.left;
    now.capturedShipIds = closeFights.m_vCapturingShipIds;
    now.plunderedShipIds = closeFights.m_vFoodPlunderShipIds;
    now.propCounts = skills.propCounts;
    for (const SkillSlot& slot : skills.slots) now.skillCooldowns[slot.id] = slot.secondsLeft();
    return now;
}

// Repairs in battle do not outlast it: no ship comes back with more than it came with.
request::FightReport NavalBattle::report() const {
    // After a defeat no ship is listed. A battle without an end yet is reported as fled.
    const bool hasFleet = ending != FightEnd::lost;
    request::FightReport report = state().flightReport(fight, hasFleet);
    report.reason = int(ending.value_or(FightEnd::fled));
    report.useSec = std::max(clock.total - clock.left, 0) / 1000;
    report.ships.clear();
    for (const NRBasicShip* ship : share.myShips) {
        const wire::FightShipInfo& record = ship->m_pFightShipInfo;
        if (hasFleet)
            report.ships.push_back(
                {std::min(limitedInt(ship->m_fHp), record.current_hp), ship->info._sailors, record.shipId});
    }
    if (type() == FightType::pirateBoss && fight.n_enemyships > 0) {
        const NRBasicShip* boss = share.enemyShips.empty() ? nullptr : share.enemyShips.front();
        // The harm is measured against the fight's record, not the saved state, so what was done
        // before a resumption counts too. From 9000 down to 6500 gives 2500; a sunk boss counts as
        // 0 left and gives 9000.
        report.attackHurt = limitedInt(fight.enemyships[0]->current_hp - double(boss ? boss->m_fHp : 0));
        report.attackSailors = limitedSum(fight.enemyships[0]->sailorNum, boss ? -boss->info._sailors : 0);
    }
    return report;
}
