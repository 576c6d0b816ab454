// What there is to tell of an exploration, read from SailData: the loot of a salvage, the way to something
// that was missed, and the practice gained. The windows of this folder show it; the HUD's Exploration opens
// them, and holds the sea until one of them pushes EVT_EXPLORE_END.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "app/sounds.h"
#include "data/models/sail.h"
#include "engine/core/geometry.h"

inline SailAboutProficiencyModel& exploreModel() {
    return SailData::getInstance().aboutModel;
}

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
    static Haul ofOpenWater();  // as much as the slots hold; coins hide the supplies
    static Haul ofWreck();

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

int randomId(CONFIRM_INDEX_EXPLORE kind);  // a row of SDSailResult for a search or a scouting, else 0

struct ProficiencyGain {
    int skillId, added;
    int levelBefore, levelAfter;

    // Of a paid training, or else of the last skill that the exploration has trained. Skills that the tables
    // lack don't count.
    static std::optional<ProficiencyGain> latest();
};
