/*
 * Tracks which leg of a nation's lane the ship is on. The markers before and after the enemy are
 * joined into one list, and afterFight is where the second part begins. The constructor finds the
 * leg for a ship anywhere along the lane; then reachesWaypoint() moves it on step by step, and the
 * fight's outcome or approach moves it through the two enemy methods.
 */
#include "ui/screens/tutorial/sea/course.h"

#include <algorithm>
#include <limits>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"

namespace {

struct Lane {
    std::vector<Point> toTheEnemy;  // the last of them only gives the heading that meets him
    Point enemy;
    std::vector<Point> toThePort;
};

// By nation. The first row is for any other.
const Lane LANES[] = {
    {{{0, 0}}, {0, 0}, {{0, 0}}},
    {{{31005, 25000}}, {30966, 25125}, {{31005, 25000}}},
    {{{31450, 24550}, {32000, 24550}, {32500, 24600}, {32850, 24800}}, {32760, 24755},
        {{32889, 24950}, {33150, 25200}, {33230, 25420}}},
    {{{33440, 28600}, {32900, 28350}}, {33000, 28400}, {{32650, 28350}, {32620, 28400}}},
    {{{33700, 29000}}, {33800, 29000}, {{33800, 28700}, {33930, 28630}}},
    {{{35150, 26530}, {35200, 26300}}, {35260, 25920}, {{35260, 25710}, {35660, 25765}}},
};

constexpr float FIGHTING_GROUND = 160;  // around the enemy: a little more than his longest reach
constexpr float PAST_THE_ENEMY = 20;    // from here on he has let the ship pass

float along(Point way, Point other) {
    return way.x * other.x + way.y * other.y;
}

// The nearest point is kept within the leg: from (0, 0) to (100, 0), a ship at (150, 0) is 50
// away, not 0. A leg of no length would divide by zero, so its start is taken.
float distanceToLeg(Point ship, Point from, Point to) {
    const Point way = to - from;
    const float part = way == Point{} ? 0 : std::clamp(along(way, ship - from) / along(way, way), 0.f, 1.f);
    return (from + way * part - ship).length();
}

}  // namespace

GuidedCourse::GuidedCourse(int nation, Point ship) {
    const Lane& lane = LANES[nation >= 1 && nation < std::ssize(LANES) ? nation : 0];
    enemy = lane.enemy;
    markers = lane.toTheEnemy;
    afterFight = markers.size();
    markers.insert(markers.end(), lane.toThePort.begin(), lane.toThePort.end());

    const CITYINFO& home = tables().m_cities[NRHero::getHeroBornCity(nation)];
    float nearest = std::numeric_limits<float>::max();
    for (size_t index = 0; index < markers.size(); ++index) {
        const Point from = index == 0 ? Point(home.x, home.y) : endOfLeg(index - 1);
        const float distance = distanceToLeg(ship, from, endOfLeg(index));
        // On a tie the later leg wins: a ship right at a waypoint is 0 from both legs and heads
        // for the next marker.
        if (distance > nearest) continue;
        nearest = distance;
        leg = index;
    }
    // Within 160 of the enemy the fight counts as over, so that a ship set down beside him isn't
    // sent at him again.
    if ((enemy - ship).length() < FIGHTING_GROUND) leaveEnemyBehind();
}

// The last leg before the fight ends at the enemy, though its marker, which sets the heading, lies
// elsewhere.
Point GuidedCourse::endOfLeg(size_t index) const {
    return index + 1 == afterFight ? enemy : markers[index];
}

bool GuidedCourse::reachesWaypoint(Point from, Point to) {
    if (leg + 1 == markers.size() || from == to) return false;
    // How far the step's end lies past the leg's end, measured along the step. From (90, 0) to
    // (105, 0) with the end at (100, 0) it is 5: enough for a waypoint, but the enemy has to be 20
    // behind. The check for from == to above keeps this from dividing by zero.
    const float beyond = along(to - from, to - endOfLeg(leg)) / (to - from).length();
    if (beyond < (leg + 1 == afterFight ? PAST_THE_ENEMY : 0)) return false;
    ++leg;
    return true;
}

void GuidedCourse::leaveEnemyBehind() {
    // Never moves the ship back, should it already be on a later leg.
    leg = std::max(leg, afterFight);
}

// Goes straight to the leg that ends at the enemy and puts its marker on him. Once the fight is
// behind it does nothing; that check also keeps afterFight - 1 from wrapping below zero.
void GuidedCourse::steerAtEnemy() {
    if (!isFightAhead()) return;
    leg = afterFight - 1;
    markers[leg] = enemy;
}

Point withinSight(Point ship, Point marker) {
    constexpr Size CLEAR = {380, 230};  // from the middle of the screen
    const Point way = marker - ship;
    // Both axes shrink by the larger ratio, so the direction holds: a way of (760, 115) has ratios
    // 2 and 0.5 and becomes (380, 57.5). The 1 in the list leaves nearer markers in place and
    // rules out a division by zero.
    return ship + way * (1 / std::max({1.f, std::abs(way.x) / CLEAR.width, std::abs(way.y) / CLEAR.height}));
}
