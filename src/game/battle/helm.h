// Where a ship is and how it gets elsewhere: along a route of an arc and a straight leg. The player's
// flagship keeps to its route to the end; a ship that steers itself only begins one, and soon plans the next.
#pragma once
#include <vector>

#include "data/road_node.h"
#include "game/battle/field.h"

class Helm {
public:
    Point position;
    float m_fDirect = 0;
    float m_fSpeed = 0, m_fTempSpeed = 0;  // their sum is the top speed
    float m_fCurSpeed = 0, m_fAcceleration = 0;

    Helm(float speed, float steering);

    // A turn on the spot changes the heading at once. The hull comes round in a second after turnBroadside(),
    // and at the pace of its steering after zeroSpeedRotaion().
    float hullDirect() const { return m_fDirect + 90.f * float(swingSteps) / STEPS_A_SECOND + hullLag; }

    bool isAngleReady() const { return swingSteps == 0; }

    bool hasRoad() const { return !m_vRoad.empty(); }

    void setDirect(float heading) { m_fDirect = normalDriect(heading); }

    bool bearsOn(Point target) const;  // it lies abeam, where the guns point

    void steerByHand(Point target);
    void steerByItself(Point target);

    void dropRoad() { m_vRoad.clear(); }

    void turnBroadside();
    void zeroSpeedRotaion();  // turns on the spot to where its route begins
    void push(Point way);     // never out of the field

    // One step each.
    void checkExpediteSpeed();
    void swingHull();
    void shipMove();  // after steerByHand
    void npcMove();   // after steerByItself

private:
    float m_fSteerSpeed;
    std::vector<RoadNode> m_vRoad;
    float m_fTurnSpeed = 0;                   // along the arc
    float m_fTurnStep = 0, m_fTurnAngle = 0;  // degrees a step, and those still to turn
    Beat acceleration = {12};
    int swingSteps = 0;
    float hullLag = 0;  // degrees, after zeroSpeedRotaion()

    bool isOnArc() const { return hasRoad() && m_vRoad.front().radius != 0; }

    void plan(Point target);
    void setTurnStep(float speed);
    void advanceTo(Point next);
    void npcRotation();
};
