// Fills a level: decides from the stage's tables and the server's choice which monsters, chests, NPCs and
// traps there are and where they stand, and queues their spawn commands.
#pragma once
#include <vector>

#include "game/maze/map_data.h"
#include "game/maze/records.h"

struct SDMazeSceneNpcRules;

enum class _E_LW_POS_RND_TYPE {
    door = 1,
    inRoom = 2,
    nearRoomCentre = 3,
    anywhere = 4,
    aroundHero = 5,
    aroundTreasure = 6,
};

class LWSceneEnityLoader {
public:
    using Rule = SDMazeSceneNpcRules;

    LWSceneEnityLoader(LWMapData& map, Point heroStart) : map(map), heroStart(heroStart) {}

    // In this order.
    void LoadInitialTypeEntities();

    void LoadWaitTypeEntities() { LoadWaitNpcs(); }  // once those stand: what is placed beside them

    void LoadTreasures();  // when the server shows it, with those that guard it

    Point GenerateRndPos(_E_LW_POS_RND_TYPE kind, const Rule& rule);
    Point GenerateNpcRulePos(const Rule& rule);

private:
    LWMapData& map;
    Point heroStart, treasurePosition;
    std::vector<int> waitingRuleIds, treasureRuleIds;

    void LoadMonsters();
    void GenerateMonsters(int waveId);
    void LoadChests();
    Point loadChest(int chestId, _E_LW_CHARACTER_TYPE type);
    void LoadNpcsAndTraps();
    void LoadWaitNpcs();
    void LoadTreauseNpcs();
    void loadByRule(int ruleId);
    static void LoadNpcByRuleIDAndPos(const Rule& rule, Point position);

    Point focusOf(const Rule& rule);
    Point drawAround(Point anchor, const Rule& rule);
    int randomRoomId() const;
    static Point GetRndOffset(const Rule& rule);
};
