// What the player sees of a block's events: NPC fleets, floating goods and a pirate boss.
#pragma once
#include <vector>

#include "game/sea/sea_event.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/sailing/markers/npc_ship.h"

namespace wire {
struct SeaBlockInfo;
struct SeaEventDefine;
}  // namespace wire

class UISailManage;

class EventMarkers : public ScreenPart {
public:
    EventMarkers(UISailManage& sea, Node& layer);
    ~EventMarkers() override;

    void place(const wire::SeaBlockInfo& block, int taskNpcId);
    void clear();  // forgets them; the sea empties the layer
    void removeFloat(int eventId);

    void showNear(Point ship);

private:
    struct Npc {
        UINPCShip::NPCShipInfo info;
        Point place;
        NRSeaEvent event;
        RefPtr<UINPCShip> marker;  // made once in sight, one at a time: a block has many
    };

    UISailManage& sea;
    Node& layer;
    std::vector<Npc> m_npcShips;
    std::vector<RefPtr<Widget>> m_floats;

    void addNpc(const wire::SeaEventDefine& define, int taskNpcId);
    void addFloat(const wire::SeaEventDefine& define);
    void addSpot(Widget& spot, const wire::SeaEventDefine& define);
    void addBoss(const wire::SeaEventDefine& define);

    RefPtr<UINPCShip> makeMarker(const Npc& npc);
    void checkGuardShip(const Npc& npc, Point ship) const;
};
