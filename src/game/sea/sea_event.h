// What waits in a block of the sea, and the rules that decide when it happens. The drivers know no node: each
// frame they are told how the voyage stands, and give back the event that has happened. Main thread only.
#pragma once
#include <array>
#include <optional>
#include <vector>

#include "engine/core/geometry.h"

namespace wire {
struct SeaBlockInfo;
struct SeaEventDefine;
}  // namespace wire

enum class SEA_EVENT_TYPE : int {
    none = -1,
    npc = 1,
    storm = 2,
    floatingGoods = 3,
    rocks = 4,
    pirateBoss = 6,  // only a marker, like the next
    plague = 7,
    homesickness = 8,
    sepsis = 9,
    markedNpc = 10,
};

// 1 to 3, by how far an NPC's level lies above the hero's. Its reach is so many times the event's radius.
int npcRangeLevel(int heroLevel, int npcLevel);

// Whether an NPC's label is red. One that is 11 to 20 levels below the hero is so by lot.
bool isNpcHostile(int heroLevel, int npcLevel);

inline constexpr int PEACEFUL_NPC_TYPE = 1;  // in the table of NPCs

// A value: who needs an event beyond the call that brings it keeps a copy.
struct NRSeaEvent {
    int eventId = -1;
    SEA_EVENT_TYPE type = SEA_EVENT_TYPE::none;  // none for every kind that never happens
    Point position;                              // on the sea map
    int radius = 0;
    int rate = 0;  // the chance in percent
    int days = 0;  // the period of an illness

    // Of an NPC.
    bool isWantedForce = false;  // its force hunts the hero
    bool isFriendly = false;
    int npcLevel = 0, rangeLevel = 1;
    int cityId = 0;

    static NRSeaEvent generateEvent(const wire::SeaEventDefine& define);

    bool shouldTriggerBattle(bool inSafeArea) const;  // for the hero as he is now
};

class NRSeaEventManage {
public:
    struct Situation {
        Point position;
        int day = 1;
        int supplies = 0;
        int lookout = 0;           // the captain's skill widens the reach for floating goods
        int lastFightEventId = 0;  // that NPC keeps the peace
        bool inSafeArea = false;   // so do all but those who hunt the hero
    };

    void geneEvents(const wire::SeaBlockInfo& block);  // in place of the old ones
    void releaseEvents();

    // What happens in this frame. A sea that is held asks nothing, so the cooldowns stand still too.
    std::optional<NRSeaEvent> update(double frameTime, const Situation& voyage);

    // Floating goods never stop the ship: they can be salvaged while they are near.
    const std::optional<NRSeaEvent>& floatInReach() const { return floatEvent; }

private:
    std::vector<NRSeaEvent> events;
    std::optional<NRSeaEvent> floatEvent;
    double npcCooldown = 3, stormCooldown = 10, rockCooldown = 10;  // the first also for floating goods
    std::array<int, 3> lastIllnessDays = {};

    bool isHappenEvent(const NRSeaEvent& event, const Situation& voyage);
    bool meetsNpc(const NRSeaEvent& npc, const Situation& voyage);
    bool meetsStorm(const NRSeaEvent& storm, const Situation& voyage);
    bool reachesFloat(const NRSeaEvent& goods, const Situation& voyage);
    bool runsAground(const NRSeaEvent& rocks, const Situation& voyage);
    bool fallsIll(const NRSeaEvent& illness, const Situation& voyage);
};

// The driver of the tutorial's first trip. Only an NPC happens there, at the place of the scripted enemy.
class NRGuideSeaEventManage {
public:
    int radiusFactor = 0;  // nothing is in reach until the guided sea sets the enemy's range level

    void geneEvents(const wire::SeaBlockInfo& block);

    void releaseEvents() { events.clear(); }

    void meetAgainSoon() { cooldown = 0.5; }  // before the ship has passed him

    std::optional<NRSeaEvent> update(double frameTime, Point ship, Point enemy);
    bool isHappenEvent(const NRSeaEvent& event, Point ship, Point enemy);

private:
    std::vector<NRSeaEvent> events;
    double cooldown = 3;
};
