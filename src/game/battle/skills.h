// What the player has brought into a battle: the hero's active skills with their cool-downs, and the items.
// All of them work through the flagship.
#pragma once
#include <functional>
#include <map>
#include <vector>

#include "game/battle/ship.h"

enum BattleItem { ITEM_FLIGHT = 39, ITEM_RIGGING = 40, ITEM_MORALE = 41, ITEM_WATER = 42, ITEM_REPAIR = 301 };

enum BattleSkill {
    HEAVY_SHOT = 1,
    BROADSIDE = 2,
    HEATED_SHOT = 3,
    CHAIN_SHOT = 4,
    FULL_SAIL = 7,
    GENERAL_CHASE = 8,
    BOARDING_PARTY = 9,
    LINE_OF_BATTLE = 10,
    DAMAGE_CONTROL = 13,
    JURY_RIG = 14,
    BRACE = 15,
    ALL_HANDS = 16,
};

struct SkillSlot {
    int id = 0, level = 0;
    int cooldown = 0;  // in steps

    int secondsLeft() const { return cooldown > 0 ? (cooldown - 1) / STEPS_A_SECOND + 1 : 0; }

    bool needsGuns() const { return id >= HEAVY_SHOT && id <= CHAIN_SHOT; }

    bool isRepair() const { return id == DAMAGE_CONTROL || id == JURY_RIG || id == ALL_HANDS; }
};

class SkillManage {
public:
    static constexpr int SLOTS = 4;
    enum class Use { done, notNow, noneLeft, inCloseFight };

    std::vector<SkillSlot> slots;
    std::map<int, int> propCounts;  // by item
    bool isShotPending = false;     // the flagship's next salvo is a special one

    SkillManage(NavalBattle& battle, const SavedFight& state);

    int countOf(BattleItem item) const;
    Use setSkillUsed(int slot);
    Use usedProps(BattleItem item);
    void usedSkills(const SkillSlot& skill);  // its effect alone, without cost or cool-down

    // For the battle and its ships.
    void updateSkillTime();  // one step
    void everySecond();
    void salvoFired(NRBasicShip& ship);
    void endCooldowns();

    void addBuffer(const SkillData& data, int seconds);  // lays it on its carrier for so long
    const SkillData* getUsedBufferInfo(int carrierTag, Buffer id) const;

private:
    struct Lasting {
        int secondsLeft = 0;
        std::vector<std::function<void()>> undo;
    };

    struct NRBasicSkill {
        SkillData data;
        int secondsLeft;
    };

    NavalBattle& battle;
    std::map<int, Lasting> lasting;  // by skill
    std::vector<NRBasicSkill> buffers;

    Lasting& start(int skillId, int seconds);
    void changeShipInfo(int skillId);  // ends it
    void checkBufferState();
};
