// Whatever adds to a level waits for the start of the next tick, when nobody walks the entities:
//
//     maze().AppendCmd<LWCommandSpawnInGameBuff>(buffId);
#pragma once
#include "game/maze/records.h"

struct SDMazeSceneElement;

class LWCommand {
public:
    virtual ~LWCommand() = default;
    virtual void OnExec() = 0;
};

class LWCommandSpawnCharacter : public LWCommand {
public:
    explicit LWCommandSpawnCharacter(LWCharacterData record) : record(std::move(record)) {}

    void OnExec() override;

private:
    LWCharacterData record;
};

class LWCommandSpawnInterElement : public LWCommand {
public:
    explicit LWCommandSpawnInterElement(LWInterElementData record) : record(std::move(record)) {}

    void OnExec() override;

private:
    LWInterElementData record;
};

// For the hero.
class LWCommandSpawnInGameBuff : public LWCommand {
public:
    explicit LWCommandSpawnInGameBuff(int buffId) : buffId(buffId) {}

    void OnExec() override;

private:
    int buffId;
};

// One of the three answers to an NPC: a trade or a buff, and its price.
struct NpcOption {
    enum class Price { none = 0, supply = 1, item = 2 };

    Price price;
    std::string cost, result;  // a number, or "item,count"; both empty for an option that there is not

    NpcOption(const SDMazeSceneElement& npc, int option);  // from 1
};

// A trade is paid when the server has agreed. A buff only asks that the team has its price.
class LWCommandNpcEventHandle : public LWCommand {
public:
    LWCommandNpcEventHandle(int elementId, int option) : elementId(elementId), option(option) {}

    void OnExec() override;

private:
    int elementId, option;

    void NpcExchange(const NpcOption& chosen) const;
    void trade() const;
    void NpcSupplyCostExchange(const NpcOption& chosen) const;
    void NpcItemCostExchange(const NpcOption& chosen) const;

    static void NpcBuff(const NpcOption& chosen);
    static void NpcSupplyCostBuff(const NpcOption& chosen);
    static void NpcItemCostBuff(const NpcOption& chosen);
    static void NpcBuffProcess(const NpcOption& chosen);
};

void settleNpcExchange(int elementId, int option);  // pays, and puts the goods into the bag
