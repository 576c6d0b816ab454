// The battlefield: the water, the ships, and all that happens between them. It only shows the battle, in the
// battle's own coordinates.
#pragma once
#include <map>

#include "game/battle/battle.h"
#include "ui/screens/battle/ship_view.h"

class BattleSea : public Node {
public:
    BattleSea(const NavalBattle& battle, std::function<void(const NRBasicShip&)> enemyTapped);

    void follow();  // in every frame
    void show(const Happening& happening);
    void markTouch(Point place);  // to which the flagship was sent

private:
    const NavalBattle& battle;
    const EffectManage effects;
    std::map<const NRBasicShip*, WeakPtr<ShipView>> views;
    std::map<const NRBasicShip*, WeakPtr<Node>> melees;  // by their first ship
    std::array<RefPtr<Node>, MOST_SHIPS_A_SIDE> orderMarks;
    WeakPtr<Node> m_pTouchMe;
    const RefPtr<Node> m_pRangeIcon = make<Node>();
    const RefPtr<Sprite> m_pLockMark = make<Sprite>("ship/selected.png");
    const RefPtr<Sprite> m_pAttackMark = make<Sprite>("ship/target_atk.png");
    RefPtr<Sprite> aura;  // of a special salvo that is still to come

    void loadBackGround();
    void addFlagshipMarks(const NRBasicShip& flagship);
    void checkAttackDistanceIcon();
    void checkSelected();
    void showOrderMarks();
    ShipView* viewOf(const NRBasicShip* ship);
    float roomBeside(const NRBasicShip& ship);

    void showBall(const happened::BallFlies& flight);
    void showSplash(Point place);
    void showSkill(const happened::Skill& skill);
    void createclosefightflash(const happened::Boarding& boarding);
};
