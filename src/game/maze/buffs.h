// What traps and NPCs do to the hero and his team (SDMazeSceneBuff): a change of hit points, attack and
// defence by a percentage, at once or in equal steps. The server is told of each start and end.
#pragma once
#include <vector>

struct LWCharacterData;

class LWSceneCharacterBuff {
public:
    explicit LWSceneCharacterBuff(int buffId) : buffId(buffId) {}

    static bool isWelcome(int buffType) { return buffType == 0 || buffType == 2; }  // the others lower

    int id() const { return buffId; }

    bool OnTickBuff(LWCharacterData& target, float frameTime);  // false when it has ended

private:
    // One of the three values.
    struct Change {
        int base = 0;    // the target's value at the start
        float step = 0;  // the share of it that one application brings
    };

    int buffId;
    bool isSpawn = false;
    int remaining = 0, interval = 0, elapsed = 0;  // milliseconds
    Change blood, attack, defence;

    void OnSpawnBuff(LWCharacterData& target);
    void countTime(LWCharacterData& target, float frameTime);
    void DoOnceBuffEffect(LWCharacterData& target) const;
    void OnDestroyBuff() const;
};

// Buffs run side by side, also those of one kind.
class LWSceneCharacterBuffMgr {
public:
    bool changed = false;  // the list, since the HUD has looked

    explicit LWSceneCharacterBuffMgr(LWCharacterData& target) : target(target) {}

    const std::vector<LWSceneCharacterBuff>& active() const { return buffs; }

    void AddBuff(int buffId);  // it starts in the next tick; one without a row does not
    void OnTickBufMgr(float frameTime);

private:
    LWCharacterData& target;
    std::vector<LWSceneCharacterBuff> buffs;
};
