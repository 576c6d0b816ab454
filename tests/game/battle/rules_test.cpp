// The sums and routes of a battle, each by itself.
#include "engine/core/random.h"
#include "game/battle/damage.h"
#include "game/battle/guns.h"
#include "game/battle/helm.h"
#include "game/battle/path_finders.h"
#include "game/battle/share_obj.h"
#include "game/battle/smooth_road.h"
#include "support/fights.h"
#include "support/game_test.h"

namespace {

// An attack of 100 gives 300, or 342 with the fixed bonus, and about twice that when critical. A
// defence of 50 halves the damage; a negative one counts as 0 and does not add to it.
TEST(BattleRules, ABallsDamage) {
    const struct {
        bool fixedBonus, isCritical;
        int defense, damage;
    } cases[] = {{true, false, 0, 342}, {true, true, 0, 687}, {false, false, 0, 300}, {false, true, 0, 600},
        {true, false, 50, 171}, {true, false, -50, 342}};

    for (const auto& [fixedBonus, isCritical, defense, damage] : cases)
        EXPECT_EQ(ballDamage({._attack = 100, ._fixed_bonus = fixedBonus}, defense, isCritical), damage);
    // A negative attack must not repair the target.
    EXPECT_EQ(ballDamage({._attack = -5}, 0, false), 0);
    // The sum stops at the largest int, where an overflow could have turned damage into a negative
    // number.
    EXPECT_EQ(ballDamage({._attack = INT_MAX, ._damage_addition = INT_MAX}, 0, true), INT_MAX);
    EXPECT_EQ(sailorsLostTo(342, 100, false), 2);
    // With 0 as the second argument a critical hit costs 342 men, and nothing is divided by zero.
    EXPECT_EQ(sailorsLostTo(342, 0, true), 342);
}

// Morale runs from 0 to 5000. The two own gains come to 60 together, so the huge bonus is capped
// too, and 4060 + 1500 stops at 5000.
TEST(BattleRules, MoraleStaysInItsBoundsAndScalesTheGuns) {
    NRBattleShareObj share = {4000, 5};
    share.addSelfMorale(0);
    share.addSelfMorale(100'000);
    share.addEnemyMorale(0);
    EXPECT_EQ(std::pair(share.myMorale, share.enemyMorale), std::pair(4060, 5));
    share.addMoraleCore(1500);
    share.addEnemyMoraleByKill(false);
    EXPECT_EQ(std::pair(share.myMorale, share.enemyMorale), std::pair(5000, 0));
    // The results fit 70 + (morale - 2500) / 25 in whole numbers: 2475 takes one off, while at
    // 2499 the fraction is dropped and 70 stays.
    for (const auto& [morale, factor] : {std::pair(0, -30), {2475, 69}, {2499, 70}, {5000, 170}})
        EXPECT_EQ(getRangeAttackFactor(70, morale), factor);
}

// At a morale of 2500 three men in ten kill, and at 0 one in ten. Nine men would make 0.9, which
// counts as 1, and a large malus ends at 0.
TEST(BattleRules, BoardersKillByTheirNumberAndMoraleAndNeverLessThanNone) {
    EXPECT_EQ((Boarders{100, 2500}.kills()), 30);
    EXPECT_EQ((Boarders{10, 0}.kills()), 1);
    EXPECT_EQ((Boarders{9, 0}.kills()), 1);
    EXPECT_EQ((Boarders{100, 2500, 0.2f, 0.5f, 10}.kills()), 50);
    EXPECT_EQ((Boarders{100, 500, -0.5f}.kills()), 0);
}

// Builds guns from the cannons' JSON alone; an empty text makes a ship without any.
struct GunsTest : GameTest {
    static Guns gunsOf(const std::string& cannons) {
        return Guns(*messageOf<wire::FightShipInfo>(R"({"cannons": [)" + cannons + "]}"));
    }
};

TEST_F(GunsTest, TheCannonsThatReachFireShortestFirst) {
    const Guns guns =
        gunsOf(R"({"attack": 3, "range": 3}, {"attack": 1, "range": 1}, {"attack": 2, "range": 2},
        {"attack": 9, "range": 4})");
    // Range 1 ends between 118 and 119 and nothing reaches 321. The cannon of range 4 is in none
    // of the salvos, whatever the distance.
    EXPECT_EQ(guns.salvoAt(118), (std::vector{1, 2, 3}));
    EXPECT_EQ(guns.salvoAt(119), (std::vector{2, 3}));
    EXPECT_TRUE(guns.salvoAt(321).empty());
    // Even without cannons there is a range to work with.
    EXPECT_EQ(gunsOf("").attackRange(), 3);
}

TEST_F(GunsTest, TheSlowestCannonSetsTheReload) {
    Guns guns = gunsOf(R"({"iid": 11}, {"iid": 9999})");
    int steps = 0;
    // Counts the calls of reload() until the guns are ready: 25 * 32 = 800.
    for (; !guns.isLoaded(); ++steps) guns.reload();
    EXPECT_EQ(steps, (2 * 12 + 1) * 32);
}

TEST_F(GunsTest, ABroadsideSharesEachRangeAmongItsTargets) {
    const Guns guns =
        gunsOf(R"({"attack": 100, "range": 1}, {"attack": 100, "range": 1}, {"attack": 50, "range": 3})");
    const std::vector<float> distances = {100, 200, 300, 320};
    const std::vector<int> defenses = {0, 0, 50, 0};
    // The two short cannons reach the first target alone. The long one gives the second 36 * 3 =
    // 108 and the third, whose defence is 50, half of it: 54. The last lies out of reach.
    EXPECT_EQ(guns.broadside(1, distances, defenses),
        (std::vector{150 * 3 * 2, 36 * 3, 36 * 3 / 2, Guns::OUT_OF_REACH}));
}

TEST(BattleRoutes, ATargetWithinTheNearCircleIsReachedTheOtherWayRound) {
    EXPECT_GT(getSmoothRoad({1, 0}, {}, {100, 100}, 40).front().angle, 0);
    // Heading along x with a turning radius of 40, the near circle has its centre at (0, 40). The
    // target is 20 from there, inside the circle, so turning towards it would never reach it and
    // the route begins with the opposite turn.
    const auto road = getSmoothRoad({1, 0}, {}, {0, 20}, 40);
    EXPECT_LT(road.front().angle, 0);
    EXPECT_NEAR((road.front().endPos - road.front().center).length(), 40, 0.01);
    // No way to go gives an empty road, even with a radius of 0.
    EXPECT_TRUE(getSmoothRoad({1, 0}, {5, 5}, {5, 5}, 0).empty());
    EXPECT_EQ(normalDriect(-190), 170);
    EXPECT_EQ(normalDriect(725.5), 5.5);
    // The range includes 180 itself, so this angle is not turned into -180.
    EXPECT_EQ(normalDriect(180), 180);
}

TEST(BattleRoutes, AShipLandsExactlyOnAnyPointWhoeverSteers) {
    seedRandom(3);
    for (int trip = 0; trip < 300; ++trip) {
        Helm helm(float(randomReal(0.4, 1.6)), float(randomReal(0.3, 0.8)));
        helm.position = {1900, 1000};
        helm.m_fAcceleration = 0.01f;
        // The first 16 trips take the eight multiples of 45 degrees twice, once by each way of
        // steering, because rounding is most delicate there. The rest are drawn.
        const float bearing = trip < 16 ? float(trip / 2 * 45) : float(randomReal(0, 360));
        const Point target = helm.position + unitToward(bearing) * float(randomReal(3, 400));
        const bool byHand = trip % 2;
        if (byHand) helm.steerByHand(target);
        // The 90 seconds are a limit for ships that circle their target for ever.
        for (int step = 0; step < 90 * STEPS_A_SECOND && helm.position != target; ++step) {
            helm.checkExpediteSpeed();
            if (byHand)
                helm.shipMove();
            else if (step % STEPS_A_SECOND == 0 || !helm.hasRoad())
                helm.steerByItself(target);
            else
                helm.npcMove();
        }
        // Compared exactly: a ship that stops a hair beside its target would not count as arrived.
        EXPECT_EQ(helm.position, target) << "trip " << trip;
    }
}

TEST(BattleRoutes, TheGridFindsAWayRoundAHull) {
    CMap map({600, 400});
    map.addSelfPoints({{{0, 0}, {0, 20}, {40, 20}, {40, 0}}});
    map.addWallShip({{{280, 120}, {280, 280}, {320, 280}, {320, 120}}});
    ASSERT_TRUE(map.selectRoad({100, 200}, {500, 200}));
    // The grid's answer ends 5 beyond the goal on both axes and not on the goal itself.
    EXPECT_EQ(map.m_vRoadPoints.back(), (Point{505, 205}));
    // The wall reaches 80 to either side of the straight line, so a way round it must have a point
    // farther out.
    EXPECT_TRUE(
        std::ranges::any_of(map.m_vRoadPoints, [](Point point) { return std::abs(point.y - 200) > 80; }));

    map.removeAllWallShip();
    ASSERT_TRUE(map.selectRoad({100, 200}, {500, 200}));
    // With the wall gone the way is straight again and two points suffice.
    EXPECT_EQ(map.m_vRoadPoints.size(), 2u);
}

TEST(BattleRoutes, TheOtherFindersEndWithOrWithoutAWay) {
    FindPath finder;
    finder.walls.m_vBlockLines = {{{40, 60}, {60, 40}}};
    EXPECT_TRUE(finder.selectRoad({0, 0}, {100, 100}));
    // A road that is found need not end on the target, so callers must not take its last point for
    // it.
    EXPECT_NE(finder.m_vRoadPoints.back(), (Point{100, 100}));
    finder.walls.m_vBlockLines = {{{-9000, 100}, {9000, 100}}};
    // The line is far too long to go round, and the search must give up instead of running on.
    EXPECT_FALSE(finder.selectRoad({0, 200}, {50, 0}));  // steeply down
    EXPECT_TRUE(intersectLine({0, 0}, {5, 5}, {5, 5}, {9, 0}));

    // The middle column is open in row 0 alone, which is y = 2 in the path. The ship goes three
    // steps up, across and down again: seven points, with (1, 2) in the middle.
    const AStarPathFinding sea(3, 3, [](int row, int column) { return column != 1 || row == 0; });
    const std::vector<Point> path = sea.getEnablePath({0, 0}, {2, 0});
    ASSERT_EQ(path.size(), 7u);
    EXPECT_EQ(path[3], (Point{1, 2}));
    EXPECT_TRUE(sea.getEnablePath({0, 0}, {1, 0}).empty());
}

TEST(BattleRoutes, HullsMeetOnlyWhereTheirEdgesCross) {
    const auto hull = [](float from, float to) {
        return ShipPoints{{{from, from}, {to, from}, {to, to}, {from, to}}};
    };
    EXPECT_TRUE(FindPath::RectIntersect(hull(0, 10), hull(5, 15)));
    EXPECT_FALSE(FindPath::RectIntersect(hull(0, 10), hull(11, 15)));
    // A hull wholly inside another does not count as meeting it, since no edges cross.
    EXPECT_FALSE(FindPath::RectIntersect(hull(0, 10), hull(2, 8)));
}

// Pushed off its route, whose beginning then lies toward `bearing`.
Helm adrift(float heading, float bearing, float steering = 0.5) {
    Helm helm(1, steering);
    helm.position = {1900, 1000};
    helm.setDirect(heading);
    helm.steerByHand({2200, 1000});
    // The push moves the ship but not its route: for a bearing of 90 it ends 50 below the point
    // where the route begins.
    helm.push(unitToward(bearing) * -50);
    return helm;
}

void swing(Helm& helm, int steps) {
    for (int step = 0; step < steps; ++step) helm.swingHull();
}

TEST(BattleRoutes, AShipSwingsOnTheSpotTheShorterWayToWhereItsRouteBegins) {
    const struct {
        float heading, bearing, halfWay;
        // At half a degree a step, 150 to -170 is 40 degrees across the 180 line and takes 80
        // steps, with 170 half way.
        int steps;
    } cases[] = {{0, 90, 45, 180}, {30, -30, 0, 120}, {150, -170, 170, 80}, {-120, 160, -160, 160}};

    for (const auto& [heading, bearing, halfWay, steps] : cases) {
        SCOPED_TRACE(heading);
        Helm helm = adrift(heading, bearing);
        helm.zeroSpeedRotaion();
        EXPECT_NEAR(helm.m_fDirect, bearing, 0.01);
        // The course changes at once and the hull follows. The bearing stands twice to show that
        // further steps do not carry the hull past it.
        for (const float hull : {heading, halfWay, bearing, bearing}) {
            EXPECT_NEAR(normalDriect(helm.hullDirect()), hull, 0.01);
            swing(helm, steps / 2);
        }
    }
}

TEST(BattleRoutes, ASwingOnTheSpotTakesOverFromAnotherAndNeedsARoute) {
    Helm helm = adrift(0, 90);
    helm.turnBroadside();
    swing(helm, 30);
    helm.zeroSpeedRotaion();
    swing(helm, 10);
    // The second swing starts from where the first had left the hull, at -45, and 10 steps of half
    // a degree bring it to -40.
    EXPECT_NEAR(helm.hullDirect(), -40, 0.01);
    EXPECT_TRUE(helm.isAngleReady());

    helm = adrift(0, 90);
    // Without a route there is no beginning to turn to, so the course stays as it was.
    helm.dropRoad();
    helm.zeroSpeedRotaion();
    EXPECT_EQ(helm.m_fDirect, 0);

    helm = adrift(0, 90, 0);
    helm.zeroSpeedRotaion();
    EXPECT_NEAR(helm.hullDirect(), 90, 0.01) << "without steering it would never come round";
}

}  // namespace
