// What a player can own, trade or build.
#pragma once
#include <array>

#include "data/table_row.h"

// Equipment, a consumable, a material or a drawing.
struct ITEM_RES : TableRow {
    COLUMN(int, id);
    COLUMN(int, type);  // a ThingKind
    COLUMN(int, sub_type);
    COLUMN(int, property1);
    COLUMN(int, rarity);
    COLUMN(std::string, name);
    COLUMN(std::string, property2);
    COLUMN(int, price);
    COLUMN(std::string, desc);
    COLUMN(float, weight);
    COLUMN(int, property3);
    COLUMN(int, required_lv);
    COLUMN(int, max_durability);
    COLUMN(int, no_trade);
    COLUMN(int, property4);
    COLUMN(int, property5);
    COLUMN(std::string, shortdesc);
    COLUMN(int, proficiency_need);
    COLUMN(int, icon_id);
    COLUMN(int, maze_useable);
};

// Cargo for the markets.
struct GOODS_RES : TableRow {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(std::string, name);
    COLUMN(int, price);
    COLUMN(float, weight);
    COLUMN(std::string, desc);
};

// A hull.
struct SHIP_RES : TableRow {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(std::string, name);
    COLUMN(int, price);
    COLUMN(std::string, desc);
    COLUMN(int, require_level);
    COLUMN(int, enchant_slots);
    COLUMN(int, hp_max);
    COLUMN(int, supply_max);
    COLUMN(int, crew_max);
    COLUMN(int, crew_require);
    COLUMN(int, defense);
    COLUMN(int, speed);
    COLUMN(int, steer_speed);
    COLUMN(int, bowgun_num);
    COLUMN(int, rig_num);
    COLUMN(int, armor_num);
    COLUMN(int, spinnnaker_num);  // so spelt in the file
    COLUMN(int, cannon_num);
    COLUMN(int, bowicon_num);
    COLUMN(int, cargo_kinds);
    COLUMN(int, cargo_size);
    COLUMN(int, rarity);
    COLUMN(int, icon_id);
    COLUMN(int, model_id);
    COLUMN(int, no_trade);
    COLUMN(int, collision_a);
    COLUMN(int, collision_b);
    COLUMN(int, capture_lv);
    COLUMN(int, capture_rate);
    COLUMN(std::string, room_define);
    COLUMN(int, nation_limit);
    COLUMN(int, proficiency_need);
    COLUMN(int, extra_proficiency);
    COLUMN(int, extra_proficiency_lv);
};

// A currency or a service.
struct SPECIALSINFO : TableRow {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, price);
    COLUMN(std::string, name);
    COLUMN(std::string, desc);
};

struct DRAWINGMATERIALINFO {
    int required_item = 0;
    int required_item_num = 0;
};

// What it takes to build from a drawing.
struct DRAWINGSDESIGNINFO : TableRow {
    COLUMN(int, iid);  // the drawing, an item
    COLUMN(int, required_time);
    COLUMN(int, manufacture_req);
    COLUMN(int, coin);
    COLUMN(std::string, city_id_list);
    COLUMN(int, type);
    COLUMN(int, define_id);  // what is built
    // Unused places hold item 0. Two of the columns are misspelt in the file.
    std::array<DRAWINGMATERIALINFO, 5> materials = {{
        {column<int>("required_item1"), column<int>("required_item1_num")},
        {column<int>("required_item2"), column<int>("requried_item2_num")},
        {column<int>("required_item3"), column<int>("requried_item3_num")},
        {column<int>("required_item4"), column<int>("required_item4_num")},
        {column<int>("required_item5"), column<int>("required_item5_num")},
    }};
};

// The reward for signing in on one day.
struct DAILYREWARDINFO : TableRow {
    COLUMN(int, date);
    COLUMN(int, items_id);
    COLUMN(int, items_num);
    COLUMN(std::string, ships_id);
    COLUMN(int, ships_num);
    COLUMN(int, coins);
    COLUMN(int, n_tickets);
};

// A size of the bag, and what it costs to reach it. Ids start at 0.
struct BAGEXPANDFEEINFO : TableRow {
    COLUMN(int, id);
    COLUMN(int, fee);
    COLUMN(int, capacity);
};

// An award of the siege of pirates.
struct BOSS_AWARDS : TableRow {
    COLUMN(int, id);
    COLUMN(int, coin);
    COLUMN(int, n_ticket);
    COLUMN(int, badge);
};
