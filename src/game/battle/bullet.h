// A cannon ball, from the salvo to where it comes down.
#pragma once
#include "engine/core/geometry.h"
#include "game/battle/damage.h"

class NavalBattle;

struct Bullet {
    Ship_info m_pBulletInfo;  // its shooter's
    int m_nCannonid = 0;
    Point m_destination;
    Point targetWay;  // a step of its target, at the salvo

    void show(NavalBattle& battle, Point from);  // it flies

private:
    void sendFinsh(NavalBattle& battle) const;
};
