// The player's taps on the open sea: the ship makes for them, unless something else takes them first.
#pragma once
#include "engine/graphics/sprite.h"

class Finds;
class UISailManage;
class UIShadowShipManage;

// Shows for a moment where the player has tapped.
class TickIcon : public Sprite {
public:
    TickIcon();

    void showAt(Point place);
};

class Steering {
public:
    Steering(UISailManage& sea, Finds& finds, const UIShadowShipManage& shadowShips);

private:
    UISailManage& sea;
    Finds& finds;
    const UIShadowShipManage& shadowShips;
    RefPtr<TickIcon> m_tapMarker;

    void registerTouchCallBack();
    void onTouchEnded1(Point touched);
    void lookAtPlayer(int cid);
};
