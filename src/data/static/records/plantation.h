// The plantation.
#pragma once
#include "data/static/record.h"

// What a plantation costs.
struct SDPlantHall : NRStaticDataBase<SDPlantHall> {
    COLUMN(int, id);
    COLUMN(int, need_prestige);
    COLUMN(int, need_coin);
};

// A level of its hall.
struct SDPlantHallLevelUp : NRStaticDataBase<SDPlantHallLevelUp> {
    COLUMN(int, id);
    COLUMN(int, level);
    COLUMN(int, building_num);
    COLUMN(int, up_need_popu_development);
    COLUMN(int, up_need_trad_development);
    COLUMN(int, up_need_manu_development);
    COLUMN(int, up_need_coin);
    COLUMN(int, up_need_time);
};

// A building.
struct SDPlantBuilding : NRStaticDataBase<SDPlantBuilding> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(std::string, name);         // text key
    COLUMN(std::string, description);  // text key
    COLUMN(std::string, picture);
    COLUMN(int, max_level);
    COLUMN(int, build_need_coin);
    COLUMN(int, build_need_time);
    COLUMN(int, need_labour);
    COLUMN(int, cost_coin_num);
    COLUMN(int, formula_id);  // production formula (SDFormula); 0 or less: none
    COLUMN(int, provide_labour);
    COLUMN(int, require_hall_level);
    COLUMN(std::string, comment);
};

// A level of a building, from 2 on.
struct SDPlantBuildingLevelUp : NRStaticDataBase<SDPlantBuildingLevelUp> {
    COLUMN(int, id);
    COLUMN(int, building_id);  // building (SDPlantBuilding)
    COLUMN(int, level);
    COLUMN(int, time_cost_factor);  // production time factor, percent
    COLUMN(int, produce_factor);    // produced amount factor, percent
    COLUMN(int, provide_labour);
    COLUMN(int, up_need_coin);
    COLUMN(int, up_need_time);
    COLUMN(int, require_hall_level);
};

// What a building consumes and produces.
struct SDFormula : NRStaticDataBase<SDFormula> {
    COLUMN(int, id);
    COLUMN(int, consume_id1);  // first consumed goods; 0 or less: none
    COLUMN(int, consume_id1_amount);
    COLUMN(int, consume_id2);
    COLUMN(int, consume_id2_amount);
    COLUMN(int, consume_id3);
    COLUMN(int, consume_id3_amount);
    COLUMN(int, produce_id);
    COLUMN(int, produce_amount);
    COLUMN(int, produce_time);  // production time at level 1, in seconds
};
