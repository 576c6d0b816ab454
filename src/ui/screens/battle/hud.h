// The controls and displays over a naval battle, and its end. Each concern is a part of its own; this class
// opens their view, lets them follow the battle, and keeps the saved fight up to date.
#pragma once
#include "ui/screens/battle/central_tips.h"
#include "ui/screens/battle/ending.h"
#include "ui/screens/battle/guides.h"
#include "ui/screens/battle/orders.h"
#include "ui/screens/battle/radar.h"
#include "ui/screens/battle/ship_panels.h"
#include "ui/screens/battle/skill_bar.h"
#include "ui/screens/battle/top_bar.h"

class UIBattleHUD : public UIBasicLayer {
    NavalBattle& battle;
    Widget* const m_pRootWidget;

public:
    BattleCamera camera;
    BattleOrders orders{*this, m_pRootWidget, battle, camera};
    SkillBar skills{*this, m_pRootWidget, battle};
    BattleGuides guides{*this, m_pRootWidget, battle, camera};

    using EnemyTapped = std::function<void(const NRBasicShip&)>;  // on its small picture

    UIBattleHUD(NavalBattle& battle, Point shipPos, const EnemyTapped& enemyTapped);

    void show(const Happening& happening);
    void follow(double frameTime);  // in every frame

private:
    static const ButtonTable<UIBattleHUD> buttons;
    static const EventTable<UIBattleHUD> events;

    BattleTopBar topBar{m_pRootWidget, battle};
    ShipPanels panels{m_pRootWidget, battle};
    Radar radar{m_pRootWidget, battle};
    CentralTips tips{m_pRootWidget};
    FightEnding ending;
    SavedFight saved;
    double sinceEnd = 0;

    void onEnter() override;
    std::vector<Point> shipsAfloat() const;
    void flushUserDefault();
    void switchHelpLabels();
};
