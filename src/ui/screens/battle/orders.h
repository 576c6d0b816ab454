// How the player commands his fleet: the pause, the strategy of all, and the order to one selected ship. The
// battle stands still during the pause, and while an order waits for its place or its target.
#pragma once
#include "game/battle/battle.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/battle/battle_camera.h"
#include "ui/screens/battle/field_view.h"

class BattleOrders : public ScreenPart {
public:
    BattleOrders(UIBasicLayer& hud, Widget* view, NavalBattle& battle, BattleCamera& camera);

    int selected() const { return m_nSelectedShip; }  // an index; 0 is the flagship

    bool isPlacing() const { return m_nPendingOrder == Order::Kind::move; }

    void SetMovePos(Point place);  // ends the placing
    void follow();

private:
    // What shows of the selected ship's order.
    struct Marks {
        Order::Kind kind = Order::Kind::none;
        int target = -1;

        bool operator==(const Marks&) const = default;
    };

    static const ButtonTable<BattleOrders> buttons;

    Widget* const view;
    Widget *const m_pDirectNode, *const m_pTargetHpBar;
    NavalBattle& battle;
    BattleCamera& camera;
    int m_nSelectedShip = 0;
    Order::Kind m_nPendingOrder = Order::Kind::none;  // the one that is being given
    bool m_bPaused = false, m_bMainShipAlive = true;
    Hold m_pause;
    Marks marks;

    bool isOrdering() const { return m_nPendingOrder != Order::Kind::none; }

    bool takesCommands() const { return battle.hasStarted() && !battle.end(); }

    void togglePause();
    void selectShip(Widget& picture);
    void select(int index);
    bool canOrder();
    void beginPlacing();
    void togglePicking(Order::Kind kind);
    void pickTarget(Widget& picture);
    void cancel();
    void endOrdering();
    void PlayAmin(Stretch running, Stretch paused);  // and the battle stands still or goes on
    void DoPause();
    void PlayEndHideTarget();
    void PlayEndHideMove();
    void LockShipState();

    void setMainShipDied();
    void chooseStrategy(Widget& button);
    void initMainStrategyButton(Strategy strategy, bool available);
};
