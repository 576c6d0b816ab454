// A fleet before the city, drawn as its flagship. A tap on it brings its captain's card.
#pragma once
#include "engine/scene/node.h"
#include "ui/screens/nationwar/siege/siege_rules.h"

class WarManage;
class Widget;

enum class SHIP_FLEET_TYPE { own = 1, other = 2 };

class UINationWarShip : public Node {
public:
    static RefPtr<UINationWarShip> createWarShip(WarManage& battle, int slot, SHIP_FLEET_TYPE type);

    UINationWarShip(WarManage& battle, int slot, SHIP_FLEET_TYPE type);

    int getShipPosition() const { return m_slot; }

    SHIP_FLEET_TYPE getShipFleetType() const { return m_type; }

    const nationwar::SiegeFleet& getShipFleetInfo() const { return m_fleet; }

    void setShipFleetInfo(nationwar::SiegeFleet fleet) { m_fleet = std::move(fleet); }

    void setShipIcon(int shipType, int direction);  // once it has its place and its fleet; 1 to 8, clockwise
    void setShipConnonCD(bool shown);               // the mark that its guns are being loaded

    void updateBySecond(double delay);                // a volley at the city, after so many seconds
    void takeHit(const nationwar::SiegeFleet& turn);  // the city's, with what that turn did to the fleet
    void shipDied();
    void countryWarStop();

private:
    WarManage& battle;
    const int m_slot;
    const SHIP_FLEET_TYPE m_type;
    nationwar::SiegeFleet m_fleet;
    WeakPtr<Widget> m_icon, m_plate;

    void fireVolley();
};
