// The script of the first voyage. Each nation has a lane from its home to the next port: markers that the
// player taps one after the other, and between two of them the enemy. Places are on the sea map.
#pragma once
#include <vector>

#include "engine/core/geometry.h"

class GuidedCourse {
public:
    // For a ship that lies there: at the start of the lane, or further along it after a fight or a login.
    GuidedCourse(int nation, Point ship);

    Point getGuideEnemyShipPos() const { return enemy; }

    bool isFightAhead() const { return leg < afterFight; }

    Point marker() const { return markers[leg]; }  // where the ship is to head for now

    // True when this step has brought the ship to a waypoint, where it waits for a tap on the next marker.
    // The last marker is none: the port stops the ship.
    bool reachesWaypoint(Point from, Point to);

    void leaveEnemyBehind();
    void steerAtEnemy();  // who lies close by

private:
    Point enemy;
    std::vector<Point> markers;
    size_t afterFight = 0;  // the first marker beyond the enemy
    size_t leg = 0;

    Point endOfLeg(size_t index) const;
};

// Where a marker is shown: at its place, or as far towards it as is clear of the HUD and the screen's edges.
Point withinSight(Point ship, Point marker);
