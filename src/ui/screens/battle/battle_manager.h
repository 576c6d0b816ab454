// The screen of a naval battle. It owns the battle, lets its time pass, and hands what happens to the sea
// that shows it and to the controls over that. The loading screen makes it from the fight that the hero
// keeps.
#pragma once
#include "ui/screens/battle/battle_sea.h"
#include "ui/screens/battle/hud.h"

namespace wire {
struct EngageInFightResult;
}

class NRBattleManager : public UIBasicLayer {
public:
    NavalBattle battle;

    // The place is that on the sea map, where the voyage goes on afterwards. Null without a fight.
    static RefPtr<NRBattleManager> createBattle(const wire::EngageInFightResult* fight, Point shipPos);

    NRBattleManager(const wire::EngageInFightResult& fight, Point shipPos);

    Point getShipPos() const { return shipPos; }

private:
    const Point shipPos;
    RefPtr<BattleSea> sea;
    RefPtr<UIBattleHUD> hud;
    std::vector<const NRBasicShip*> lockedByNovice;

    bool init() override;
    void onEnter() override;
    void update(double frameTime) override;
    void scaleEnd();

    void touchMoved(const Touch& touch);
    void touchEnded(const Touch& touch);
    void enemyTapped(const NRBasicShip& enemy);
};
