// What there is to tell of an exploration: the loot of a salvage, the way to something that was missed, and
// the practice gained. The windows of this folder (windows.h) show it.
#pragma once
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "core/doors/proficiency.h"
#include "data/models/skill_proficiency.h"
#include "engine/core/geometry.h"
#include "ui/framework/sounds.h"

namespace wire {
struct NewSalvageDiscovery;
}

enum class CONFIRM_INDEX_EXPLORE : int { salvage = 2, search = 3, scout = 4 };

// What a salvage has brought up, cell by cell: the items first.
struct Haul {
    enum class Kind { item, coins, supply, sailorCoins };

    struct Cell {
        Kind kind;
        int64_t amount;
        int itemId = 0;

        std::string icon() const;
    };

    static constexpr int SLOTS = 3;
    // As much as the slots hold; coins hide the supplies. Null is nothing.
    static Haul ofOpenWater(const wire::NewSalvageDiscovery* find);
    // Without the silver if floating goods were found with it: their window has told it.
    static Haul ofWreck(const wire::NewSalvageDiscovery& find);

    std::vector<Cell> cells;

    const char* picture() const;
    const char* tip() const;  // a text key
    Sound sound() const;

private:
    void add(Kind kind, int64_t amount);
    int highestRarity() const;
};

enum class GuideDirection { none = 1, east, west, south, north, southeast, northeast, southwest, northwest };

GuideDirection guidePlayerPos(Point ship, Point nearby);  // (0, 0) is nothing nearby
std::string directionHint(GuideDirection direction);      // a text key

// Of all the skills that an action has trained, one that has reached a new level, or else the last. Skills
// that the tables lack don't count.
std::optional<ProficiencyGain> gainToTell(std::span<const SkillProficiencyDetail> skills);
