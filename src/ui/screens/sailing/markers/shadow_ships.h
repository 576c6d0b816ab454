// The ships of other players. The server tells the way that each has sailed since its last report, and its
// shadow sails that way again, piece by piece and in the same time.
#pragma once
#include <deque>
#include <set>
#include <span>
#include <vector>

#include "engine/scene/node.h"
#include "game/sea/collision_maps.h"
#include "game/sea/nearby_player.h"

namespace wire {
struct GetShipModResult;
struct NearbyPlayer;
}  // namespace wire

class Model;
class Ship3DModel;
class Sprite;

class UIShadowShip : public Node {
public:
    explicit UIShadowShip(const NearByPlayerItem& player);  // who has a way
    ~UIShadowShip() override;

    int cid() const { return m_cid; }

    int shipId() const { return m_shipId; }

    bool covers(Point place) const;

    void resetRoad(const NearByPlayerItem& player);  // a new way waits behind what is left of the old
    void changeShipSkin(const wire::GetShipModResult& decorations);

private:
    const int m_cid, m_shipId, m_shipType;
    int64_t m_startTime;
    std::deque<ShipRoadLines> m_roadQueue;
    bool m_idle = true;

    RefPtr<Sprite> m_shipSprite;      // gives the ship its size, and stands in for a missing model
    RefPtr<Ship3DModel> m_shipModel;  // null then, like the next
    RefPtr<Model> m_modelRoot;

    void loadShip(const NearByPlayerItem& player);
    void add3DModel();

    void start();
    void shipMove(Point target, double seconds);
    void setGoldPosition(Point target);  // only turns it
    void changeDirection(SHIP_DIRECTION direction);
};

class UIShadowShipManage {
public:
    explicit UIShadowShipManage(Node& world) : world(world) {}

    // A player gets a ship when he is in two reports in a row, and loses it with the first that lacks him.
    void reportShipPosition(std::span<wire::NearbyPlayer* const> players);

    // One new ship a frame, or a crowded port would halt them all. One that has run onto land goes, until the
    // next report.
    void update();

    void changeShipSkin(const wire::GetShipModResult& decorations) const;
    const UIShadowShip* shipAt(Point place) const;

private:
    Node& world;
    HistCheck m_landCheck;
    std::set<int> m_lastReport;               // its players' ids
    std::deque<NearByPlayerItem> m_arriving;  // players who get a ship in the next frames
    std::vector<RefPtr<UIShadowShip>> m_ships;

    template <class Test>
    void removeShipsIf(Test isGone);
    void follow(const NearByPlayerItem& player);
};
