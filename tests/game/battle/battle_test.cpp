// Battles without a screen.
#include "game/battle/battle.h"

#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/ship_strategy.h"
#include "engine/core/random.h"
#include "net/requests/battle.h"
#include "support/fights.h"
#include "support/game_test.h"
#include "support/wild_messages.h"
#include "wire/battle.h"

namespace {

using namespace fights;
using Ships = std::vector<std::string>;
using Use = SkillManage::Use;

// Joined into a ship's JSON to keep it where place() puts it, so that distances hold for the whole
// test.
const std::string STILL = R"("speed": 0)";

// Drives one battle by hand: start() builds it, fightFor() advances it in fixed steps and gathers
// what happened, and count() sums that up by kind.
struct NavalBattleTest : GameTest {
    std::optional<NavalBattle> battle;
    std::vector<Happening> happenings;

    // The fixed seed makes each test repeatable. Tests that start several battles seed again where
    // the draws matter.
    NavalBattleTest() {
        seedRandom(1);
        NRGlobalConfig::AppendConfig("critical_damage_sailor_hurt_factor", 100);
    }

    // Replaces the previous battle, so references to its ships must not be used after another
    // start(). Happenings are cleared last and count from the first step of the new battle.
    void start(const Ships& mine, const Ships& theirs, const std::string& members = "") {
        const auto fight = fightOf(mine, theirs, members);
        battle.emplace(*fight, SavedFight::fresh(*fight));
        battle->startBattle();
        happenings.clear();
    }

    // Stops as soon as the battle has an end. Tests of what follows the end therefore call
    // advance() themselves.
    void fightFor(double seconds) {
        for (int step = 0; step < seconds * STEPS_A_SECOND && !battle->end(); ++step)
            for (Happening& happening : battle->advance(1.0 / STEPS_A_SECOND))
                happenings.push_back(happening);
    }

    // The cast is unchecked and relies on the own flagship being the first of ships().
    NRBattleMainShip& flagship() { return static_cast<NRBattleMainShip&>(*battle->ships().front()); }

    // The last ship of the list: with several enemies this is the last one built, while
    // enemyShip(0) is the first.
    NRBasicShip& enemy() { return *battle->ships().back(); }

    // Sets the position directly, without any sailing, so a test can begin at an exact distance.
    void place(NRBasicShip& ship, Point fromFlagship) {
        ship.helm.position = flagship().position() + fromFlagship;
    }

    // Lets a ball strike at once, without a flight. The shooter is put on the side opposite to the
    // target, with tag 1 for mine and 6 for the enemy's; offCentre moves the point of impact away
    // from the middle of the hull.
    void shoot(NRBasicShip& target, Ship_info shooter, Point offCentre = {}) {
        shooter._is_mine = !target.info._is_mine;
        shooter._tag = shooter._is_mine ? 1 : 6;
        target.hurt(Bullet{shooter, 0, target.position() + offCentre});
    }

    template <class Kind>
    int count() const {
        return int(std::ranges::count_if(
            happenings, [](const Happening& one) { return std::holds_alternative<Kind>(one); }));
    }

    // Gives one piece of prop 301 and a single skill, which the tests then use through slot 0.
    static std::string skills(int id, int level) {
        return R"("props": [{"propId": 301, "num": 1}], "positiveSkills": [{"id": )" + std::to_string(id) +
               R"(, "level": )" + std::to_string(level) + "}]";
    }
};

TEST_F(NavalBattleTest, FiveAgainstFiveIsFoughtOutTheSameForTheSameSeed) {
    const auto fight = [&](int seed) {
        seedRandom(seed);
        start(
            Ships(5, ship(cannons(4, 40))), Ships(5, ship(cannons(2, 20))), R"("npcId": 0, "fightType": 1)");
        battle->setAutomatic(true);
        fightFor(200);
        EXPECT_EQ(battle->end(), FightEnd::won);
        // A win means that all five enemies sank, and the rest of the ten are own losses: with
        // four own ships left there must be 10 - 4 = 6 sinkings.
        EXPECT_EQ(count<happened::Sinking>(), 10 - std::ssize(battle->share.myShips));
        return battle->state();
    };
    const SavedFight first = fight(1);
    // Another whole battle lies between the two states, so this also shows that nothing of the
    // first run leaks into the second.
    EXPECT_EQ(fight(1), first);
    // Without this check a state that ignored the random numbers would pass as well.
    EXPECT_NE(fight(2), first);
}

TEST_F(NavalBattleTest, OnlyShipsThatCanFightAreBuiltEachOnAPlaceOfItsOwn) {
    // Four own ships are asked for and two are built. Seven enemies are cut down to the five
    // places of a side.
    start({ship(), ship(R"("sailorNum": 0)"), ship(R"("position": 7)"), ship(R"("max_hp": 0)")},
        Ships(7, ship()));
    EXPECT_EQ(battle->share.myShips.size(), 2u);
    EXPECT_EQ(battle->share.enemyShips.size(), 5u);
    EXPECT_EQ(flagship().position(), BATTLE_FIELD.centre());
    // A max_hp of 0 must give 0 percent and not the outcome of a division by zero.
    EXPECT_EQ(battle->myShip(3)->hpPercent(), 0);
    for (const auto& one : battle->ships())
        for (const auto& other : battle->ships())
            EXPECT_TRUE(one == other || one->position() != other->position());
}

TEST_F(NavalBattleTest, ABeginnerHasHisEnemiesInSightFromTheStart) {
    // A rectangle of one screen's size that begins one screen in from the origin on both axes.
    const Rect middleScreen = {DESIGN_SIZE.width, DESIGN_SIZE.height, DESIGN_SIZE.width, DESIGN_SIZE.height};
    // Ten seeds, since one lucky draw of the starting places would prove little.
    for (int seed = 1; seed <= 10; ++seed) {
        seedRandom(seed);
        start({ship()}, Ships(2, ship()), R"("userLv": 3)");
        for (const auto& one : battle->ships()) EXPECT_TRUE(middleScreen.contains(one->position()));
    }
}

TEST_F(NavalBattleTest, TheFlagshipFiresOnlyAtALockedEnemyAbeamAndInRange) {
    // The four cases are abeam and locked, abeam but not locked, locked but straight ahead, and
    // locked but at 330, which is too far. One wrong condition is enough to keep the guns silent.
    for (const auto& [where, isLocked, fires] : {std::tuple(Point{0, 300}, true, true),
             {{0, 300}, false, false}, {{300, 0}, true, false}, {{0, 330}, true, false}}) {
        start({ship(cannons(3, 10))}, {ship(STILL)});
        place(enemy(), where);
        if (isLocked) battle->lockShip(enemy());
        // Long enough for one salvo of three balls and too short for a second.
        fightFor(16);
        EXPECT_EQ(count<happened::BallFlies>(), fires ? 3 : 0);
        EXPECT_EQ(enemy().m_fHp < 1000, fires);
        // Three hits bring 10 morale each: 2500 + 30 = 2530.
        EXPECT_EQ(battle->share.myMorale, fires ? 2530 : 2500);
    }
}

TEST_F(NavalBattleTest, ABallNearTheEndsRakesAndAllIsLogged) {
    // The two hits take 342 + 687 = 1029 points, so a hull of 1000 would not outlive them.
    start({ship()}, {ship(R"("max_hp": 2000, "current_hp": 2000)")});
    shoot(enemy(), {._attack = 100});
    // 30 from the middle of the hull the same ball counts as critical: 687 in place of 342, and 7
    // sailors in place of 2.
    shoot(enemy(), {._attack = 100}, {30, 0});
    EXPECT_EQ(enemy().m_fHp, 2000 - 342 - 687);
    EXPECT_EQ(enemy().info._sailors, 100 - 2 - 7);
    const auto log = battle->log.getBattleLogItems();
    // Must stop the test on failure, because the next check reads the second entry.
    ASSERT_EQ(log->n_logs, 2u);
    EXPECT_EQ(std::pair(log->logs[1]->idx, log->logs[1]->hurt), std::pair(1, 687));
    // Fetching the log empties it, so a second call has nothing to give.
    EXPECT_FALSE(battle->log.getBattleLogItems());
}

TEST_F(NavalBattleTest, FireAndSlownessRunOutOrArePutOut) {
    start({ship(R"("max_hp": 2000, "current_hp": 2000)")}, {ship(STILL)},
        R"("props": [{"propId": 42, "num": 1}, {"propId": 40, "num": 1}])");
    // The balls have no attack, so whatever the hull loses later comes from the fire alone.
    for (int ball = 0; ball < 2; ++ball) shoot(flagship(), {._slow_seconds = 5, ._burn_damage = 100});
    EXPECT_FLOAT_EQ(flagship().helm.m_fTempSpeed, -0.24f);
    fightFor(9);
    // One slowness of 5 seconds would be over after 9, so the second ball has lengthened the
    // first.
    EXPECT_TRUE(flagship().has(Buffer::slowness));
    fightFor(12);
    EXPECT_TRUE(flagship().m_vBuffers.empty());
    // The fires took 19 times 10 points before they went out, which leaves 1810.
    EXPECT_EQ(flagship().m_fHp, 2000 - 19 * 10);

    shoot(flagship(), {._slow_seconds = 5, ._burn_damage = 100});
    EXPECT_EQ(battle->skills.usedProps(ITEM_WATER), Use::done);
    EXPECT_EQ(battle->skills.usedProps(ITEM_RIGGING), Use::done);
    // One piece of each prop was given, so the second use of water is refused.
    EXPECT_EQ(battle->skills.usedProps(ITEM_WATER), Use::noneLeft);
    fightFor(1);
    // The hull stands where it stood before the last ball: the new fire was put out before it
    // could take anything.
    EXPECT_EQ(flagship().m_fHp, 2000 - 19 * 10);
    EXPECT_EQ(flagship().helm.m_fTempSpeed, 0);

    shoot(flagship(), {._slow_seconds = 5});
    fightFor(3.9);
    EXPECT_TRUE(flagship().has(Buffer::slowness)) << "the next one lasts as long";
}

TEST_F(NavalBattleTest, ALastingSkillGivesBackExactlyWhatItChangedAlsoWhenUsedAgain) {
    for (const int skill : {FULL_SAIL, GENERAL_CHASE, BOARDING_PARTY, BRACE}) {
        // Own table entries keep the numbers below independent of the game's data.
        tables().m_skills.put(skill, {.id = skill, .cd = 1, .effect_per_lv = 200, .base_duration = 5});
        start({ship(R"("defense": 33, "skills": [{"id": 17, "level": 1, "skillType": 2}])")}, {ship(STILL)},
            skills(skill, 2));
        // The skills change different values, so all three are compared together and one check
        // serves the four of them.
        const auto values = [&] {
            return std::tuple(flagship().info.totalDefense(), flagship().helm.m_fTempSpeed,
                flagship().m_nShortAttackAddition);
        };
        const auto before = values();
        EXPECT_EQ(battle->skills.setSkillUsed(0), Use::done);
        // Refused because the cooldown of one second has not passed yet.
        EXPECT_EQ(battle->skills.setSkillUsed(0), Use::notNow);
        const auto during = values();
        EXPECT_NE(during, before) << skill;
        fightFor(2);
        EXPECT_EQ(battle->skills.setSkillUsed(0), Use::done);
        fightFor(4);
        // Six seconds after the first use and four after the second: the effect is still there, so
        // the second use renewed the 5 seconds, and it is unchanged, so it was not added twice.
        EXPECT_EQ(values(), during) << skill;
        fightFor(1);
        // Five seconds after the second use the values are exactly the old ones. Anything left
        // over would pile up with repeated use.
        EXPECT_EQ(values(), before) << skill;
    }
}

TEST_F(NavalBattleTest, RepairsTakeAModuleAndDoNotOutlastTheBattle) {
    // Level 3 at 100 a level repairs 300 points. JURY_RIG and ALL_HANDS give them at once, the
    // latter to the other ship too; DAMAGE_CONTROL gives them in five parts of 60, so it begins
    // with 500 + 60 = 560.
    for (const auto& [skill, atOnce, other] :
        {std::tuple(JURY_RIG, 800, 500), {ALL_HANDS, 800, 800}, {DAMAGE_CONTROL, 560, 500}}) {
        tables().m_skills.put(skill, {.id = skill, .effect_per_lv = 100, .base_duration = 5});
        start(Ships(2, ship(STILL + R"(, "current_hp": 500)")), {ship(STILL)}, skills(skill, 3));
        battle->skills.setSkillUsed(0);
        EXPECT_EQ(flagship().m_fHp, atOnce);
        // The first use took the only module there was.
        EXPECT_EQ(battle->skills.setSkillUsed(0), Use::noneLeft);
        fightFor(9);
        EXPECT_EQ(flagship().m_fHp, 800);
        EXPECT_EQ(battle->myShip(1)->m_fHp, other);
        // The report gives the 500 points the ship came with, although 800 are shown in the
        // battle.
        EXPECT_EQ(battle->report().ships.at(0).hp, 500);
    }
}

TEST_F(NavalBattleTest, DamageControlRestsWithTheBattle) {
    tables().m_skills.put(DAMAGE_CONTROL, {.id = DAMAGE_CONTROL, .effect_per_lv = 100, .base_duration = 5});
    start({ship(STILL + R"(, "current_hp": 500)")}, {ship(STILL)}, skills(DAMAGE_CONTROL, 3));
    battle->skills.setSkillUsed(0);
    const auto hpAfter = [&](double seconds) {
        fightFor(seconds);
        return flagship().m_fHp;
    };
    {
        // The battle stands still while this object lives, so three seconds bring no further part
        // of the repair. The end of the block lets it go on.
        const Hold pause = battle->hold();
        EXPECT_EQ(hpAfter(3), 560);
    }
    // After a little more than a second of running time the next 60 points arrive.
    EXPECT_EQ(hpAfter(1.1), 620);
    battle->flee();
    // fightFor() takes no step in a battle that has an end, so the steps are made here.
    for (int step = 0; step < 2 * STEPS_A_SECOND; ++step) battle->advance(1.0 / STEPS_A_SECOND);
    EXPECT_EQ(flagship().m_fHp, 620);
}

TEST_F(NavalBattleTest, BraceRaisesTheDefenceOfEveryHull) {
    tables().m_skills.put(BRACE, {.id = BRACE, .effect_per_lv = 100, .base_duration = 5});
    start({ship(R"("defense": 50)")}, {ship(STILL)}, skills(BRACE, 3));
    battle->skills.setSkillUsed(0);
    // Level 3 at 100 a level adds 15 to a defence of 50.
    EXPECT_EQ(flagship().info.totalDefense(), 65);
}

TEST_F(NavalBattleTest, ASpecialShotLastsOneSalvo) {
    start({ship(cannons(1, 1))}, {ship(STILL)}, skills(HEATED_SHOT, 2));
    place(enemy(), {0, 100});
    battle->skills.setSkillUsed(0);
    // The skill only marks the next salvo; nothing burns until the guns fire.
    EXPECT_TRUE(battle->skills.isShotPending);
    flagship().firedByDistance(enemy());
    fightFor(1);
    EXPECT_TRUE(enemy().has(Buffer::fire));
    EXPECT_FALSE(battle->skills.isShotPending);
    // The burn must not stay in the flagship's own values, or later salvos would set fire as well.
    EXPECT_EQ(flagship().info._burn_damage, 0);
}

TEST_F(NavalBattleTest, PassiveSkillsGoByTheirOwnersTable) {
    tables().m_npcSkillsList.put(1001, {.id = 1001, .effect_per_lv = 500});
    const std::string gunner = cannons(1, 100) + R"(, "skills": [{"id": 1001, "level": 2, "skillType": 0}])";
    // In a fight of type 0 the gunner's skill raises the hit from 342 to 645. In type 4 the entry
    // put into the NPC table does not count and the plain 342 remain.
    for (const auto& [type, hp] : {std::pair("0", 1000 - 3 * 215), {"4", 1000 - 342}}) {
        start({ship()}, {ship(gunner)}, R"("fightType": )" + std::string(type));
        place(enemy(), {0, 200});
        enemy().firedByDistance(flagship());
        fightFor(2);
        EXPECT_EQ(flagship().m_fHp, hp);
    }
    start({ship(cannons(1, 1) + R"(, "defense": 50, "skills": [{"id": 5, "level": 5, "skillType": 2},
        {"id": 6, "level": 2, "skillType": 2}, {"id": 6, "level": 3, "skillType": 2}, {"id": 18, "level": 5, "skillType": 2}])")},
        {ship(STILL)});
    EXPECT_FLOAT_EQ(flagship().guns.m_fCDTime, 10.8f);
    // Of the same skill at levels 2 and 3 the level 3 counts alone, and not the sum of 5.
    EXPECT_EQ(flagship().info._crit_addition, 3 * tables().m_skills[6].rate_per_lv);
    // Just under half of 1000. The defence then rises from 50 to 55 once the battle has advanced.
    flagship().m_fHp = 499;
    fightFor(1);
    EXPECT_EQ(flagship().info.totalDefense(), 55);

    // A hit brings 10 morale by itself, and level 50 of the skill adds another 50.
    for (const auto& [level, morale] : {std::pair("0", 2510), {"50", 2560}}) {
        start({ship(R"("skills": [{"id": 12, "skillType": 2, "level": )" + std::string(level) + "}]")},
            {ship()});
        shoot(enemy(), {._attack = 100});
        EXPECT_EQ(battle->share.myMorale, morale);
    }
}

TEST_F(NavalBattleTest, WhoBoardsWhom) {
    // The first case is the plain one with a boarding. The others each change one thing that
    // prevents it, on either ship or in the fight itself.
    const struct {
        std::string mine, theirs, fight;
        int boardings;
    } cases[] = {{"", "", "", 1}, {R"("avoid_beyonet": 1)", "", "", 0}, {"", R"("avoid_beyonet": 2)", "", 0},
        {"", "", R"("fightType": 3)", 0}, {R"("bowGun": {"attack": 1000})", "", "", 0}};

    for (const auto& [mine, theirs, fight, boardings] : cases) {
        seedRandom(1);
        start({ship(mine)}, {ship(theirs)}, fight);
        place(enemy(), {60, 0});
        fightFor(0.5);
        EXPECT_EQ(count<happened::Boarding>(), boardings) << mine << theirs << fight;
        // A crew of 100 at a morale of 2500 kills 30, so 70 are left.
        EXPECT_EQ(flagship().info._sailors, boardings ? 70 : 100);
        // The ships are pushed apart whether they boarded or not, since they began at exactly 60.
        EXPECT_GT(flagship().distanceTo(enemy()), 60);
        // The morale prop is refused for this reason just where a boarding is going on.
        EXPECT_EQ(battle->skills.usedProps(ITEM_MORALE) == Use::inCloseFight, boardings == 1);
        fightFor(3.6);
        EXPECT_EQ(count<happened::BoardingOver>(), boardings);
    }
}

TEST_F(NavalBattleTest, ABoardingThatDecidesTheBattleIsOverToo) {
    // The first blow kills 30, which is this whole crew, so the battle is won while the boarding
    // still runs.
    start({ship()}, {ship(R"("sailorNum": 30)")});
    place(enemy(), {60, 0});
    fightFor(1);
    ASSERT_EQ(battle->end(), FightEnd::won);
    // The boarding ends after the battle does, and a screen waiting for that message would
    // otherwise wait on.
    for (int step = 0; step < 4 * STEPS_A_SECOND; ++step)
        for (const Happening& happening : battle->advance(1.0 / STEPS_A_SECOND))
            happenings.push_back(happening);
    EXPECT_EQ(count<happened::BoardingOver>(), 1);
}

TEST_F(NavalBattleTest, TheFlagshipTakesAShipWithoutCrewAsAPrize) {
    // The second, unmoving enemy keeps the battle open, so that taking the prize does not end it.
    start({ship(R"("skills": [{"id": 32, "level": 50}, {"id": 35, "level": 2}])")},
        {ship(STILL), ship(R"("sailorNum": 30, "can_catch": 1)")}, R"("canCatchShipNum": 1)");
    place(enemy(), {60, 0});
    // The prize is settled about two seconds after contact, so the checks stand just before and
    // just after.
    fightFor(1.9);
    EXPECT_EQ(count<FIGHTING_CENTER_TIP_DATA>(), 0) << "the crews still fight";
    fightFor(0.2);
    EXPECT_EQ(count<FIGHTING_CENTER_TIP_DATA>(), 1);
    EXPECT_TRUE(enemy().m_bDead);
    // The 30 men killed 9 of the boarders, and 15 of them, half their number, then join the
    // flagship.
    EXPECT_EQ(flagship().info._sailors, 100 - 9 + 15);
    EXPECT_EQ(
        count<happened::Plunder>() + count<happened::ShipCaptured>() + count<happened::CrewCaptured>(), 3);
    // The prize is named by its ship id here and by another number in the list of ships with
    // goods.
    EXPECT_EQ(battle->report().catchShipIds, std::vector{92});
    EXPECT_EQ(battle->report().catchGoodsShipIds, std::vector{1});
}

TEST_F(NavalBattleTest, CaptainsFightAtOnceUnlessBothShipsHaveOne) {
    const std::string champion =
        R"("battle_info": {"proto_id": 1, "hp": 200, "attack": 900, "defense": 900, "add_prob": 100})";
    // With a captain on one side only there is nobody to duel, and the matter is decided within
    // the first second.
    start({ship(champion)}, {ship()});
    place(enemy(), {60, 0});
    fightFor(1);
    EXPECT_EQ(battle->end(), FightEnd::won);
    EXPECT_EQ(count<FIGHTING_CENTER_TIP_DATA>(), 3);

    start({ship(champion)}, {ship(champion)});
    place(enemy(), {60, 0});
    fightFor(1);
    EXPECT_EQ(count<happened::Duel>(), 1);
    // A duel stops the battle until soloResult() brings its outcome.
    EXPECT_FALSE(battle->isRunning());
    battle->closeFights.soloResult(flagship(), enemy(), DuelOutcome::draw);
    // After a draw the crews fight as usual, and the enemy loses the same 30 men.
    EXPECT_EQ(enemy().info._sailors, 70);
}

TEST_F(NavalBattleTest, TheFleetFollowsOrdersBeforeItsStrategy) {
    // The escort has the cannon. The near enemy is 300 from it and the far one 600, so going for
    // the far one shows that the lock decides and not the distance.
    start({ship(), ship(cannons(1, 10))}, {ship(STILL), ship(STILL)});
    NRBattleShip& escort = *battle->fleetShip(1);
    NRBasicShip &near = *battle->enemyShip(0), &far = enemy();
    place(escort, {0, 200});
    place(near, {0, 500});
    place(far, {-600, 200});
    battle->lockShip(far);
    battle->setStrategy(Strategy::focus);
    fightFor(20);
    EXPECT_EQ(std::pair(near.m_fHp < 1000, far.m_fHp < 1000), std::pair(false, true));

    // The place is worked out once, when the order is given, and does not follow the flagship.
    escort.order = {.kind = Order::Kind::move, .place = flagship().position() + Point{-100, 300}};
    fightFor(20);
    EXPECT_EQ(escort.position(), escort.order.place);

    // The 0 names the first enemy, which the strategy alone had left untouched.
    escort.order = {Order::Kind::fire, 0};
    fightFor(6);
    EXPECT_LT(near.m_fHp, 1000);
    near.m_fHp = 0;
    fightFor(0.1);
    // An order to fire lapses with its target, which gives the ship back to its strategy.
    EXPECT_EQ(escort.order.kind, Order::Kind::none);
}

TEST_F(NavalBattleTest, AStrongerCrewBoardsUntilItHasWonWhereItMay) {
    const std::string weak = STILL + R"(, "sailorNum": 60)";
    // Tactic 3 goes alongside and tactic 1 keeps to the guns. An enemy that cannot be boarded
    // turns the first into the second.
    for (const auto& [tactic, enemyShip, boards] :
        {std::tuple(3, weak, true), {1, weak, false}, {3, weak + R"(, "avoid_beyonet": 1)", false}}) {
        SetShipStratgyForKey(0, tactic);
        start({ship(cannons(1, 1))}, {ship(enemyShip)}, R"("fightType": 1)");
        place(enemy(), {400, 0});
        battle->setAutomatic(true);
        fightFor(60);
        // One boarding kills about 30 of the 60 men, so the win takes more than one.
        EXPECT_EQ(battle->end(), boards ? std::optional(FightEnd::won) : std::nullopt);
        // Where nobody boards, the balls prove that the ship fought on and was not just idle.
        EXPECT_TRUE(boards || count<happened::BallFlies>() > 0);
    }
}

TEST_F(NavalBattleTest, AFrightenedShipRunsUntilItsFearEnds) {
    start({ship()}, {ship(cannons(1, 1))});
    place(enemy(), {-200, 0});
    battle->skills.addBuffer({.sourceTag = 1, .carrierTag = 6, .id = Buffer::fear}, 4);
    fightFor(4.5);
    // From 200 away it has to sail out past 330, a distance at which the guns above did not fire.
    EXPECT_GT(enemy().distanceTo(flagship()), 330);
    fightFor(1);
    EXPECT_FALSE(enemy().has(Buffer::fear));
}

// The sanitizers are the judges.
TEST_F(NavalBattleTest, AnyNumbersOfTheServerCanBeFoughtWith) {
    WildMessages wild;
    for (int round = 0; round < 60; ++round) {
        const wire::AnyMessage made = wild.success(*wire::type<wire::EngageInFightResult>.descriptor);
        const auto fight = wire::copy(*wire::as<wire::EngageInFightResult>(made.get()));
        // The made-up positions could keep ships from being built, so each own ship gets a place
        // of its own.
        for (size_t i = 0; i < fight->n_myships; ++i) fight->myships[i]->position = int(i);
        SavedFight state = SavedFight::fresh(*fight);
        // At least 50 men and 500 points, or many rounds would be over before anything was
        // computed.
        for (auto* side : {&state.myShips, &state.enemyShips})
            for (SavedFight::Ship& ship : *side) ship = {std::max(ship.sailors, 50), std::max(ship.hp, 500)};
        battle.emplace(*fight, state);
        battle->startBattle();
        battle->setAutomatic(true);
        // A ring of radius 60 round the centre, 50 degrees from one tag to the next, brings the
        // ships close enough for guns and boardings at once.
        for (const auto& ship : battle->ships())
            ship->helm.position = BATTLE_FIELD.centre() + unitToward(float(ship->info._tag * 50)) * 60;
        for (int slot = 0; slot < SkillManage::SLOTS; ++slot) battle->skills.setSkillUsed(slot);
        fightFor(6);
        battle->report();
    }
}

TEST_F(NavalBattleTest, AHoldFromBeforeTheStartOutlastsIt) {
    const auto fight = fightOf({ship()}, {ship()}, "");
    battle.emplace(*fight, SavedFight::fresh(*fight));
    // Taken before the start, as by a menu that is already open; startBattle() must not lift it.
    Hold menu = battle->hold();
    battle->startBattle();
    fightFor(3);
    EXPECT_EQ(battle->clock.left, battle->clock.total);
    menu.reset();
    fightFor(3);
    EXPECT_LT(battle->clock.left, battle->clock.total);
}

TEST_F(NavalBattleTest, ABallThatIsInTheAirAtTheEndHitsNobody) {
    for (const bool ends : {false, true}) {
        start({ship(STILL)}, {ship(STILL)});
        const float hull = flagship().m_fHp;
        // A copy, so the ball keeps its shooter's values even when that ship has sunk.
        Ship_info shooter = enemy().info;
        shooter._attack = 500;
        Bullet{shooter, 0, flagship().position()}.show(*battle, flagship().position() + Point{50, 0});
        if (ends) enemy().m_fHp = 0;
        for (int step = 0; step < STEPS_A_SECOND; ++step) battle->advance(1.0 / STEPS_A_SECOND);
        // The running battle is the counter-check: there the same ball must reach the hull.
        EXPECT_EQ(flagship().m_fHp == hull, ends);
    }
}

TEST_F(NavalBattleTest, TheEndAndItsReport) {
    const struct {
        const char* fight;
        std::vector<int> sunk;  // of two ships a side
        std::optional<FightEnd> end;
        // Ships 0 and 1 are mine, 2 and 3 the enemy's. Losing the flagship alone ends a fight of
        // type 2 but not the first one, and if all four sink the battle counts as lost.
        size_t reportedShips;
    } cases[] = {{"", {0}, {}, 1}, {"", {2, 3}, FightEnd::won, 2}, {"", {0, 1, 2, 3}, FightEnd::lost, 0},
        {R"("battle_time": 1)", {1}, FightEnd::timeUp, 1}, {R"("fightType": 2)", {0}, FightEnd::lost, 0}};

    for (const auto& [fight, sunk, end, reportedShips] : cases) {
        start(Ships(2, ship()), Ships(2, ship()), fight);
        for (const int i : sunk) battle->ships()[i]->m_fHp = 0;
        fightFor(2);
        EXPECT_EQ(battle->end(), end);
        EXPECT_EQ(battle->report().ships.size(), reportedShips);
        // Starting again must not revive a battle that has ended.
        battle->startBattle();
        EXPECT_EQ(battle->isRunning(), !end);
    }

    start({ship()}, {ship(STILL)}, R"("fightType": 3, "props": [{"id": 8, "propId": 39, "num": 2}])");
    enemy().m_fHp = 400;
    enemy().info._sailors = 30;
    fightFor(3.2);
    battle->skills.usedProps(ITEM_FLIGHT);
    const request::FightReport report = battle->report();
    // The enemy lost 1000 - 400 = 600 points and 100 - 30 = 70 men. Of the 3.2 seconds 3 are
    // counted, which leaves 177 of 180.
    EXPECT_EQ(
        std::tuple(report.reason, report.attackHurt, report.attackSailors, report.useSec, report.remainSec),
        std::tuple(4, 600, 70, 3, 177));
    EXPECT_EQ(report.usedProps.at(0).num, 1);
}

}  // namespace
