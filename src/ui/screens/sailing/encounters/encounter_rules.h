// What the encounters at sea work out without a widget.
#pragma once
#include <span>
#include <string>
#include <vector>

#include "game/sea/sea_event.h"
#include "ui/framework/sounds.h"

namespace wire {
struct EngageInFightResult;
struct LeaveCityResult;
struct ShipBowIconInfo;
}  // namespace wire

// How a fight came about, and so how it can be left. The numbers are the server's.
enum class FightExit : int {
    cancel = 0,  // the player's own choice
    flee = 1,    // with an item
    ransom = 2,
};

bool hasBothSides(const wire::EngageInFightResult& fight);  // nothing can be shown of a fight without
FightExit exitOfForcedFight(const wire::EngageInFightResult& fight);

// A thing that an NPC may drop.
struct TreasureReward {
    static constexpr int A_PERCENT = 1000;

    int item_id = 0, item_type = 0, rate = 0;

    bool isCertain() const { return rate / A_PERCENT == 100; }
};

std::vector<TreasureReward> possibleLoot(const wire::EngageInFightResult& fight);  // the likeliest first

// What is said and heard of a kind of event. Keys of the tips table.
struct SeaEventKind {
    const char *title = "", *text = "";
    const char* textWithProp = text;  // when an item was used against it
    const char* averted = "";
    Sound approach = Sound::none;  // without one it has no flash

    static SeaEventKind of(SEA_EVENT_TYPE type);
};

int avoidanceChance(const wire::LeaveCityResult& departure, SEA_EVENT_TYPE type);  // in percent

// The fleet's best figurehead against such an event, else the humblest there is; 0 for a kind without any.
int confirmShipBowId(std::span<wire::ShipBowIconInfo* const> figureheads, SEA_EVENT_TYPE type);

std::string changeShipName(std::string_view name);  // short enough for a row of losses
