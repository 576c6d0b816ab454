// The pictures that screens share, also those that none draws. Arrays are read by position, so their order
// matters.
#pragma once
#include <array>

// The medal of rank n stands at n - 1: gold for rank 1 at 0, copper for rank 3 at 2. Rank 4 has
// none, so a rank needs checking before it is used as an index. The count in the type must follow
// the list: if a line goes and the 3 stays, the last element becomes a null pointer.
inline constexpr std::array<const char*, 3> RANK_MEDALS = {
    "res/rank/rank_gold.png",
    "res/rank/rank_silver.png",
    "res/rank/rank_copper.png",
};

inline constexpr const char* ICON_ESCORT_PRIMARY = "res/Nticket_coin/escort_primary.png";
inline constexpr const char* ICON_ESCORT_SENIOR = "res/Nticket_coin/escort_senior.png";
inline constexpr const char* ICON_DROP_LOW = "res/Nticket_coin/low_dorp.png";
inline constexpr const char* ICON_DROP_HIGH = "res/Nticket_coin/senior_dorp.png";
// The two buffed drops have file names of their own, the plain ones with "_buff" before the
// ending, so low_dorp.png pairs with low_dorp_buff.png.
inline constexpr const char* ICON_DROP_LOW_BUFF = "res/Nticket_coin/low_dorp_buff.png";
inline constexpr const char* ICON_DROP_HIGH_BUFF = "res/Nticket_coin/senior_dorp_buff.png";
inline constexpr const char* ICON_OVERWEIGHT = "res/Nticket_coin/hints_weight.png";
inline constexpr const char* ICON_PREMIUM = "res/Nticket_coin/n_ticket.png";
inline constexpr const char* ICON_SILVER = "res/Nticket_coin/silver.png";

inline constexpr const char* FRIEND_MARK = "res/shipAttIcon/friend.png";
inline constexpr const char* ENEMY_MARK = "res/shipAttIcon/enemy.png";

// Up to 5 the number in the file name is the index plus one, so 3 gives att_4. After that the rule
// breaks, with att_9 at 6 and supply at 7, so the path has to be read from here and not built from
// a number.
inline constexpr std::array<const char*, 8> SHIP_ATTRIBUTE_ICONS = {
    "res/shipAttIcon/att_1.png",   // 0
    "res/shipAttIcon/att_2.png",   // 1
    "res/shipAttIcon/att_3.png",   // 2
    "res/shipAttIcon/att_4.png",   // 3
    "res/shipAttIcon/att_5.png",   // 4
    "res/shipAttIcon/att_6.png",   // 5
    "res/shipAttIcon/att_9.png",   // 6
    "res/shipAttIcon/supply.png",  // 7
};

// A city, a ship and two hostile fleets.
inline constexpr std::array<const char*, 4> MAP_MARKERS = {
    "res/wharfRes/city_1.png",
    "res/wharfRes/ship.png",
    "res/wharfRes/eu_enemy_s.png",
    "res/wharfRes/otttoman_s.png",
};

// Bare file names without a folder, unlike the "res/" paths around them.
inline constexpr std::array<const char*, 2> TIP_SPEAKERS = {
    "npc.png",
    "npc_no.png",
};

// Europe at 0, Sudan at 1. The taverns begin in the same order, but among the palaces Sudan comes
// at 2, so one index for the region does not fit all three arrays.
inline constexpr std::array<const char*, 2> DOCK_BACKGROUNDS = {
    "res/wharf_bg/europe_wharf.jpg",
    "res/wharf_bg/sudan_wharf.jpg",
};

// Europe takes two places, the palace at 0 and the city hall at 1.
inline constexpr std::array<const char*, 3> PALACE_BACKGROUNDS = {
    "res/palace_bg/europe_palace.jpg",
    "res/palace_bg/europe_cityhall.jpg",
    "res/palace_bg/sudan_palace.jpg",
};

// Villages start at 2 and are split by region: Africa 2, Caribbean 3, Europe 4.
inline constexpr std::array<const char*, 5> TAVERN_BACKGROUNDS = {
    "res/tavern_bg/europe_tavern.jpg",
    "res/tavern_bg/sudan_tavern.jpg",
    "res/tavern_bg/village_tavern_africa.jpg",
    "res/tavern_bg/village_tavern_caribbean.jpg",
    "res/tavern_bg/village_tavern_europe.jpg",
};

// The "%d" of the last is the number of the buff.
inline constexpr std::array<const char*, 12> BATTLE_SPRITES = {
    "ship/selected.png",        // 0
    "ship/target_atk.png",      // 1
    "ship/radar_a_allied.png",  // 2
    "ship/radar_a_enemy.png",   // 3
    "ship/radar_enemy.png",     // 4
    "ship/radar_allied.png",    // 5
    "ship/radar_mainship.png",  // 6
    "ship/range_3.png",         // 7
    "ship/range_2.png",         // 8
    "ship/range_1.png",         // 9
    "ship/green-circle.png",    // 10
    "ship/buffer/buff_%d.png",  // 11
};

// The attack ranges s, m and l follow each other from 2, so a size counted from 0 is added to 2.
// The ranges in BATTLE_SPRITES run the other way, from range_3 at 7 to range_1 at 9.
inline constexpr std::array<const char*, 5> SHIP_SPRITES = {
    "ship/ship.png",
    "ship/warning.png",
    "ship/attack-range_s.png",
    "ship/attack-range_m.png",
    "ship/attack-range_l.png",
};

inline constexpr std::array<const char*, 5> BATTLE_ITEM_ICONS = {
    "ship/buffer/item_retreat.png",
    "ship/buffer/item_slow.png",
    "ship/buffer/item_moral.png",
    "ship/buffer/item_terrify.png",
    "ship/buffer/item_confuse.png",
};

// The digits that float over a ship that is hit.
inline constexpr std::array<const char*, 4> BATTLE_NUMBERS = {
    "fonts/time_total.png",
    "fonts/damage_total.png",
    "fonts/crit_total.png",
    "fonts/add_total.png",
};

// Sprite sheets.
inline constexpr const char* SHEET_UI_COMMON_0 = "eff_plist/fx_uicommon0.plist";
inline constexpr const char* SHEET_UI_COMMON_1 = "eff_plist/fx_uicommon1.plist";
inline constexpr const char* SHEET_CITY = "eff_plist/fx_city.plist";
// Lies under "res/test", not with the other sheets in "eff_plist".
inline constexpr const char* SHEET_BATTLE_WATER = "res/test/battlewater_200.plist";

// The index equals the number in the file name, fx_battle0 at 0 to fx_battle3 at 3.
inline constexpr std::array<const char*, 4> SHEET_BATTLE = {
    "eff_plist/fx_battle0.plist",
    "eff_plist/fx_battle1.plist",
    "eff_plist/fx_battle2.plist",
    "eff_plist/fx_battle3.plist",
};
