/*
 * Sails a ship step by step along a route of legs, where a radius other than 0 marks an arc. A
 * steering call plans the route and the turn per step; the movers then use the route up from the
 * front, and an empty one means there is nowhere to go. The ship sails by its heading, while its
 * hull may lag behind and is brought round separately by swingHull().
 */
#include "game/battle/helm.h"

#include <algorithm>

#include "game/battle/smooth_road.h"

namespace {

constexpr Rect WATER = {0.1f, 0.1f, BATTLE_FIELD.width - 1.1f, BATTLE_FIELD.height - 1.1f};
constexpr float HALF_CIRCLE = 3.1415f, RADIUS_WITHOUT_WAY = 100;
constexpr float ACCELERATION_SECONDS = 0.192f;

}  // namespace

Helm::Helm(float speed, float steering)
    : m_fSpeed(std::max(speed, 0.f)), m_fCurSpeed(m_fSpeed), m_fSteerSpeed(std::max(steering, 0.f)) {}

bool Helm::bearsOn(Point target) const {
    const float angle = std::abs(normalDriect(headingOf(target - position) - m_fDirect));
    return angle >= 35 && angle <= 145;
}

// A target within the ship's turning circle gets a tighter one, which is sailed more slowly.
void Helm::plan(Point target) {
    float radius = RADIUS_WITHOUT_WAY;
    if (m_fSpeed != 0 && m_fSteerSpeed != 0) {
        const float stepsACircle = 360 / std::atan2(m_fSpeed, m_fSteerSpeed);
        const float widest = stepsACircle * m_fSpeed / (2 * HALF_CIRCLE);
        // Half the distance is the most that keeps the target out of the circle's inside. The
        // speed shrinks with the radius: if the widest is 40 and the target 40 away, the radius is
        // 20 and the speed half of m_fSpeed.
        radius = std::min(widest, (target - position).length() / 2);
        m_fTurnSpeed = m_fSpeed * radius / widest;
    }
    setDirect(m_fDirect);
    m_vRoad = getSmoothRoad(unitToward(m_fDirect), position, target, radius);
}

void Helm::setTurnStep(float speed) {
    // A step is a chord of the arc: speed 2 on radius 10 turns the ship by about 11.5 degrees. A
    // step longer than the diameter has no such angle, and the old one stays.
    const float sine = speed / m_vRoad.front().radius / 2;
    if (sine <= 1) m_fTurnStep = 2 * std::asin(sine) / RADIANS_PER_DEGREE;
}

void Helm::steerByHand(Point target) {
    plan(target);
    m_fTurnAngle = 0;
    if (isOnArc()) setTurnStep(m_fTurnSpeed);
}

void Helm::steerByItself(Point target) {
    plan(target);
    if (!isOnArc()) return;
    // A turn under way is finished first; a newer route gives its angle only when nothing is left
    // to turn.
    if (m_fTurnAngle == 0) m_fTurnAngle = m_vRoad.front().angle / RADIANS_PER_DEGREE;
    setTurnStep(m_fCurSpeed);
}

void Helm::turnBroadside() {
    setDirect(m_fDirect - 90);
    swingSteps = STEPS_A_SECOND;
}

// The shorter way round, from wherever an earlier swing has got to.
void Helm::zeroSpeedRotaion() {
    if (!hasRoad()) return;
    // Read before the heading and the swing change, since it depends on both.
    const float hull = hullDirect();
    const Point way = m_vRoad.front().startPos - position;
    setDirect(way == Point{} ? hull : headingOf(way));
    swingSteps = 0;
    // Without steering, swingHull() could never wear the lag down, so the hull comes round at
    // once.
    hullLag = m_fSteerSpeed > 0 ? normalDriect(hull - m_fDirect) : 0;
}

void Helm::push(Point way) {
    position = {std::clamp(position.x + way.x, WATER.x, WATER.right()),
        std::clamp(position.y + way.y, WATER.y, WATER.top())};
}

void Helm::checkExpediteSpeed() {
    if (isOnArc()) {
        m_fCurSpeed = m_fTurnSpeed;
        acceleration.passed = 0;
    } else if (acceleration.strikes()) {
        const float top = std::max(m_fSpeed + m_fTempSpeed, 0.f);
        m_fCurSpeed = std::min(m_fCurSpeed + m_fAcceleration / ACCELERATION_SECONDS, top);
    }
}

void Helm::swingHull() {
    swingSteps = std::max(swingSteps - 1, 0);
    hullLag -= std::clamp(hullLag, -m_fSteerSpeed, m_fSteerSpeed);
}

// Near the end of a leg the ship is put on it, and heads for the end of the next.
void Helm::advanceTo(Point next) {
    const Point end = m_vRoad.front().endPos;
    const float gap = (end - next).length();
    // Within about 1.4 steps of the end counts as there: at speed 2, a gap of up to 2.83.
    if (gap * gap > 2 * m_fCurSpeed * m_fCurSpeed) return void(position = next);
    position = end;
    m_vRoad.erase(m_vRoad.begin());
    if (hasRoad()) m_fDirect = headingOf(m_vRoad.front().endPos - position);
}

// The step is a chord of the arc, or points at the end of the straight leg, so neither end is missed.
void Helm::shipMove() {
    if (!hasRoad()) return;
    const RoadNode& leg = m_vRoad.front();
    Point way = unitToward(headingOf(leg.endPos - position));
    if (isOnArc()) {
        const float turn = std::copysign(m_fTurnStep, leg.angle);
        m_fCurSpeed = m_fTurnSpeed;
        way = unitToward(m_fDirect + turn / 2);
        setDirect(m_fDirect + turn);
    }
    const Point next = position + way * m_fCurSpeed;
    if (WATER.contains(next))
        advanceTo(next);
    else
        dropRoad();
    if (!hasRoad()) m_fCurSpeed = 0;
}

void Helm::npcMove() {
    if (!hasRoad()) return;
    const Point next = position + unitToward(m_fDirect) * m_fCurSpeed;
    if (WATER.contains(next)) {
        advanceTo(next);
    } else {
        m_fDirect = headingOf(m_vRoad.front().endPos - next);
        dropRoad();
    }
    if (!hasRoad()) m_fCurSpeed = 1;
    npcRotation();
}

void Helm::npcRotation() {
    // The last part is cut to fit, so 25 degrees at 10 a step go as 10, 10, 5. The rest thus ends
    // at 0, which steerByItself() waits for before it takes a new angle.
    const float turn = std::clamp(m_fTurnAngle, -m_fTurnStep, m_fTurnStep);
    setDirect(m_fDirect + turn);
    m_fTurnAngle -= turn;
}
