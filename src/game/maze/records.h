// What a thing in a maze is, before and while it stands there. Its maker fills the record and hands it to a
// spawn command (commands.h); from then on the entity owns it.
#pragma once
#include <string>
#include <vector>

#include "core/singleton.h"
#include "engine/core/geometry.h"
#include "engine/core/random.h"

enum class _E_LW_CHARACTER_TYPE {
    hero = 0,
    npc = 2,
    monster = 3,
    chest = 4,
    treasure = 5,
    trap = 6,
    arena = 8
};

class LWEntityIDGenerater : public SingletonPtr2<LWEntityIDGenerater> {
public:
    static int GetAID() {
        int& last = getInstance().last;
        if (last >= LARGEST) last = BEFORE_FIRST;
        return ++last;
    }

private:
    static constexpr int BEFORE_FIRST = 12001, LARGEST = 100'000;

    int last = BEFORE_FIRST;
};

struct LWDataFace {
    int aid = LWEntityIDGenerater::GetAID();  // the instance id of its entity
    int zOrder = 10;
    Point position;  // where it appears, on the map
    int viewRadius = 100;
};

// What `spineResId` is the id of.
enum class SpineType { character = 0, captain = 1, companion = 2 };

struct LWCharacterData : LWDataFace {
    _E_LW_CHARACTER_TYPE charType = _E_LW_CHARACTER_TYPE::hero;
    std::string charName = "DefaultHero";
    int sdDataId = 0;  // its row of SDMazeSceneMonster or SDMazeSceneElement
    int waveId = 0;
    int charHP = 100, charATK = 1, charDef = 1;
    int moveSpeed = 100;  // units a second

    // Its look.
    int spineResId = 0;
    SpineType oldSpineType = SpineType::character;
    int sdSpineModelResId = 0;      // a companion's row of SDSpineRes
    std::vector<int> equipmentIds;  // of SDPersonalEquipment
    Point initDir;
    bool isTorchHolder = false, needHPBar = false;
    bool vanishesWhenDead = true;  // its body goes when it has fallen

    bool isJoyStickHandle = false, isNeedAI = false, isBuffHolder = false;
    bool isRoadRover = false;  // walls do not stop it
    bool isAttackable = true;
    bool busyState = false;  // a monster, a chest or an NPC has taken it, and the others keep off

    // Far from the hero it is hidden, and skips so many ticks after each look at him.
    bool isAutoVisible = true;
    int radiusActiveInterval = randomInt(3, 4);
};

struct LWInterElementData : LWDataFace {
    _E_LW_CHARACTER_TYPE eleType = _E_LW_CHARACTER_TYPE::chest;
    int teId = 0;                   // its row of SDMazeSceneChest or SDMazeSceneElement
    std::string sprPath, spr2Path;  // of an arena
};
