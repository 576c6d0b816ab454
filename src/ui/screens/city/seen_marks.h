// Entries that draw attention to themselves until the player has touched them once. Each has a key in the
// player's settings.
#pragma once
#include "data/data_utils.h"

namespace seen {

inline constexpr const char* UNION = "image_unread_4_0";
inline constexpr const char* RACING = "button_sailracing";
inline constexpr const char* HOLIDAY = "button_christmas";
inline constexpr const char* DAILY_REWARD = "daily_whether_click";
inline constexpr const char* ACTIVITY_BONUS = "bonus_whether_click";
inline constexpr const char* PROFICIENCY = "button_main_equip_proficiency_0";

inline constexpr int TOUCHED = 1, UNTOUCHED = 2;

inline bool isNew(const char* entry) {
    return DataUtils::GetIntForKey(entry, UNTOUCHED, Scope::player) == UNTOUCHED;
}

inline void mark(const char* entry) {
    DataUtils::SetIntForKey(entry, TOUCHED, Scope::player);
}

inline constexpr const char* HANDBOOK = "is_know_new_free_companion";  // this one is a switch

}  // namespace seen
