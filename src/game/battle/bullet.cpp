#include "game/battle/bullet.h"

#include "engine/core/random.h"
#include "game/battle/battle.h"

void Bullet::show(NavalBattle& battle, Point from) {
    constexpr float UNITS_A_SECOND = 200;
    const float seconds = (m_destination - from).length() / UNITS_A_SECOND;
    if (randomInt(0, 999) < m_pBulletInfo._attack_accuracy)
        m_destination += targetWay * seconds * STEPS_A_SECOND;
    battle.tell(happened::BallFlies{from, m_destination, seconds});
    battle.after(seconds, [&battle, ball = *this] { ball.sendFinsh(battle); });
}

// What is still in the air at the end of the battle falls into the sea.
void Bullet::sendFinsh(NavalBattle& battle) const {
    for (NRBasicShip* ship : m_pBulletInfo._is_mine ? battle.share.enemyShips : battle.share.myShips)
        if (!battle.end() && ship->hitTest(m_destination)) return ship->hurt(*this);
    battle.tell(happened::Splash{m_destination});
}
