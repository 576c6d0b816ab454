// What the player sees of a block's events: NPC fleets, floating goods and a pirate boss.
#pragma once
#include <vector>

#include "game/sea/sea_event.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class UINPCShip;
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
        RefPtr<UINPCShip> marker;
        NRSeaEvent event;
    };

    UISailManage& sea;
    Node& layer;
    std::vector<Npc> m_npcShips;
    std::vector<RefPtr<Widget>> m_floats;

    void addNpc(const wire::SeaEventDefine& define, int taskNpcId);
    void addFloat(const wire::SeaEventDefine& define);
    void addSpot(Widget& spot, const wire::SeaEventDefine& define);
    void addBoss(const wire::SeaEventDefine& define);

    void checkGuardShip(const Npc& npc, Point ship) const;
};
