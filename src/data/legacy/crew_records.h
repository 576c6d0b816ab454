// Captains, companions, their skills and their places on board.
#pragma once
#include "data/table_row.h"

// A skill of the hero, a captain, a companion or an enemy. The columns are those of the hero's file; the
// other three spell some differently and have a few more.
struct SKILL_TREE : TableRow {
    COLUMN(int, id);
    COLUMN(int, cd_reduce_per_level);
    COLUMN(int, efffect_skill_id);  // so spelt in the files
    COLUMN(int, skill_layer);
    COLUMN(int, base_rate);
    COLUMN(int, points_per_level);
    COLUMN(int, cd);
    COLUMN(int, base_skill_require_lv);
    COLUMN(int, rate_per_lv);
    COLUMN(int, ap_type);
    COLUMN(int, type);
    COLUMN(int, sub_type);
    COLUMN(int, base_effect);
    COLUMN(int, effect_per_lv);
    COLUMN(int, base_skill_id);
    COLUMN(int, base_duration);
    COLUMN(int, max_level);
    COLUMN(int, duration_per_lv);
    COLUMN(int, require_level);
    COLUMN(std::string, name);
    COLUMN(std::string, descr);
    COLUMN(std::string, next_desc);
    int icon_id = id;
    int max_level_special = 0;
    int room_type = 0;
    int effect_type = 0;
};

// A captain for hire.
struct CAPTAIN_RES : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, gender);  // "male" or not
    COLUMN(std::string, name);
};

// A named officer.
struct COMPANION_INFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, ap);  // attack
    COLUMN(int, dp);  // defence
    COLUMN(int, hp);
    COLUMN(int, ap_lv);  // gained with each level
    COLUMN(int, dp_lv);
    COLUMN(int, hp_lv);
    COLUMN(int, skill1);  // in m_companionSkillList
    COLUMN(int, skill2);
    COLUMN(int, skill3);
    COLUMN(int, specialty1);  // in m_companionSpecialtiesList
    COLUMN(int, specialty2);
    COLUMN(int, specialty3);
    COLUMN(int, item1);
    COLUMN(int, item1_amount);
    COLUMN(int, item2);
    COLUMN(int, item2_amount);
    COLUMN(int, item3);
    COLUMN(int, item3_amount);
    COLUMN(std::string, desc);
    COLUMN(int, icon_id);
    COLUMN(int, card_id);   // of the card and of the head
    COLUMN(int, model_id);  // SDSpineRes
    COLUMN(int, gender);
};

// A companion's specialty. Its id is also its icon.
struct SPECIALIES_SKILL_INFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, required_level);
    COLUMN(int, effect_type);
    COLUMN(int, room_type);
    COLUMN(std::string, desc);
};

// A type of room on the flagship, and the job done there.
struct JOB_POSITION_INFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, room);
    COLUMN(std::string, job);
    COLUMN(std::string, desc);
};

// Which type one room of a type of ship has.
struct SHIP_ROOM_INFO : TableRow {
    COLUMN(int, id);
    COLUMN(int, ship_type);
    COLUMN(int, room_id);
    COLUMN(int, room_type);
};

// What equipment or a ship may require of its user.
struct PROFICIENCY_INFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, type);
    COLUMN(int, visible);
    COLUMN(int, icon_id);
    COLUMN(int, item_need);
};
