// What a screen hands to the detail pop-ups and cost questions of UICommon (ui/common/common.h).
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "app/sounds.h"
#include "data/legacy/thing_names.h"

// How the player may part with a thing. A button shows only when it has a function.
struct Disposal {
    std::function<void()> drop = nullptr, disassemble = nullptr;
};

struct EquipmentActions {
    Disposal disposal = {};
    std::function<void()> repaired = nullptr;  // only with it the player can have a damaged piece repaired
};

struct SKILL_DEFINE {
    int id = 0, level = 0;
    SkillKind skillType = SkillKind::player;
    int ownerId = 0;  // the captain or companion
};

// What a ship carries, by slot, as the server's record has it. A ship class alone carries nothing.
struct ShipFittings {
    int shipClassId = 0;
    std::vector<int> cannonIds = {}, armorIds = {}, spinnakerIds = {};
    int bowGunId = 0, bowIconId = 0;
};

// The caption of the amount and the buttons. All but the first are the bank's.
enum class CostMode {
    cost = 0,
    fee = 1,
    giveAll = 2,      // the amount is the most that can be given
    withdrawAll = 3,  // ... or withdrawn
};

struct CostQuestion {
    std::string title, text;  // text keys
    int64_t cost = 0;
    Sound yesSound = Sound::click;
    CostMode mode = CostMode::cost;  // this and the next for the silver question only
    bool inPremiumCurrency = false;
};
