// A fleet that no player sails, on the sea map: its picture, a label with its flag, kind and level, and the
// circle of its reach, which shows when the player comes close. How dangerous it is, is settled when it is
// made.
#pragma once
#include "engine/ui/controls.h"

class UINPCShip : public Widget {
public:
    struct NPCShipInfo {
        int eventId = 0, npcId = 0, npcForceId = 0, npcLevel = 0;
        bool isFriendNPC = false;
        std::string image = "ship/ship.png";
        bool isTaskTarget = false;
        bool isWanted = false;  // its force hunts the hero
        int cityId = 0;         // from 1 on: it is one of the pirates that threaten this city
    };

    static RefPtr<UINPCShip> create(const NPCShipInfo& info);

    explicit UINPCShip(const NPCShipInfo& info);

    int getEventID() const { return m_eventId; }

    int npcId() const { return m_npcId; }

    int rangeLevel() const { return m_rangeLevel; }

    bool isHostile() const { return m_isHostile; }

    void isShowGuardCircle(bool show);  // each showing is one step of the pulse
    bool AttackCirclehitTest(Point inWorld) const;

private:
    int m_eventId, m_npcId, m_rangeLevel;
    bool m_isHostile;
    RefPtr<Image> m_warningImage, m_rangeImage, m_supplyImage;
    int m_pulse = 0;  // in twentieths above the natural size
    bool m_pulseShrinking = false;

    RefPtr<Image> addHidden(const std::string& picture, Point position);
    RefPtr<Widget> makeLabelRow(const NPCShipInfo& info) const;
};
