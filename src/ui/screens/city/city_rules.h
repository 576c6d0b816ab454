// What the city decides without a widget: who may enter a building, what the guard has to say, and where the
// festival is.
#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>

#include "data/legacy/city_kinds.h"

inline constexpr const char* CITY_SCENE_FILE = "navrelUI_city.csb";
inline constexpr const char* TASK_DOT = "image_unread_4";  // on the quest book
inline constexpr const char* NEW_FEATURES_ENTRY = "image_newfeatures_bg";
inline constexpr int DISGUISE_ITEM = 62;
inline constexpr int STREET_SPOTS = 5;      // in each city
inline constexpr int CARRIED = 1;           // where queryItem is to count
inline constexpr int CLOSED_CITY_KIND = 1;  // of a force whose cities admit visitors in disguise only

// What the soldier or the aide has to say.
enum class GuardChat { none, lostFight, taskBattle, hostile, disguise, wanted, over, firstWord, secondWord };

// The state of a side task that wants goods. The numbers are the server's.
enum class Delivery { open = 0, done = 1, overdue = 2 };

// How the city stands to the player.
struct Standing {
    bool isWanted = false;
    bool needsDisguise = false;  // and wears none
    bool owesLandingFee = false;
    bool lostFight = false, wonTaskBattle = false;  // on the way here

    // Why the guard keeps the player from a building; `none` when he does not.
    GuardChat objection() const;

    // The first conversation that applies, looking from this one on; `none` starts at the beginning.
    GuardChat conversationFrom(GuardChat first) const;
};

bool isSoldiersLine(GuardChat kind);
std::string guardTextKey(GuardChat kind);  // for this hero

// For a line that tells of the goods in demand: "Wheat, Wine and Wool".
std::string getCityItemName(std::span<const int> goodsIds);

// The nation that the server names for a city; where it names none, that of the table.
int holderOfCity(int cityId, int namedNation);

bool GetCurCityNeedActivityButton(int cityId);  // the festival decorates it
bool GetCurCityNeedActivityBg(int backgroundId);
bool isFestival();

std::array<int, 2> drawStreetSpots();  // two different ones
