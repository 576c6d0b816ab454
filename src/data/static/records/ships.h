// Ships, their upgrades and their decorations.
#pragma once
#include "data/static/record.h"

// The category of a ship.
struct SDShipType : NRStaticDataBase<SDShipType> {
    COLUMN(int, id);
    COLUMN(int, ship_id);
    COLUMN(std::string, ship_type);  // text key
};

// A ship in three dimensions.
struct SDShipModel : NRStaticDataBase<SDShipModel> {
    COLUMN(int, id);
    COLUMN(std::string, high_path);
    COLUMN(std::string, low_path);
    COLUMN(float, scale_rate_sea);
    COLUMN(float, scale_rate_shipyard_skinchange);
    COLUMN(float, scale_rate_shipyard);
    COLUMN(float, scale_rate_center);
    COLUMN(float, scale_rate_shadowship);
    COLUMN(std::string, ship_name);
};

// What the upgrade of a ship costs.
struct SDShipUpgrade : NRStaticDataBase<SDShipUpgrade> {
    COLUMN(int, id);
    COLUMN(int, required_item1);
    COLUMN(int, required_item1_num);
    COLUMN(int, required_item2);
    COLUMN(int, required_item2_num);
    COLUMN(int, required_item3);
    COLUMN(int, required_item3_num);
    COLUMN(int, required_item4);
    COLUMN(int, required_item4_num);
    COLUMN(int, required_item5);
    COLUMN(int, required_item5_num);
    COLUMN(int, gold);
    COLUMN(int, sailorcoins);
    COLUMN(int, base_item_id);
};

// What the upgrade of ship equipment costs.
struct SDShipEquipmentUpgrade : NRStaticDataBase<SDShipEquipmentUpgrade> {
    COLUMN(int, id);
    COLUMN(int, required_item1);
    COLUMN(int, required_item1_num);
    COLUMN(int, required_item2);
    COLUMN(int, required_item2_num);
    COLUMN(int, required_item3);
    COLUMN(int, required_item3_num);
    COLUMN(int, required_item4);
    COLUMN(int, required_item4_num);
    COLUMN(int, required_item5);
    COLUMN(int, required_item5_num);
    COLUMN(int, gold);
    COLUMN(int, sailorcoins);
    COLUMN(std::string, comment);
    COLUMN(int, base_item_id);
    COLUMN(std::string, base_comment);
};

// A decoration of the hull.
struct SDShipDecorationBody : NRStaticDataBase<SDShipDecorationBody> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(std::string, path);
};

// An emblem.
struct SDShipDecorationLogo : NRStaticDataBase<SDShipDecorationLogo> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(std::string, path);
};

// A decoration of the sails.
struct SDShipDecorationShading : NRStaticDataBase<SDShipDecorationShading> {
    COLUMN(int, id);
    COLUMN(std::string, name);  // text key
    COLUMN(std::string, path);
    COLUMN(std::string, icon_path);
    COLUMN(std::string, sail_locked);
    COLUMN(std::string, sail_unlocked);
    COLUMN(std::string, sail_shop_des);  // text key
};

// A ship that looks salvaged.
struct SDShipSalvageDecoration : NRStaticDataBase<SDShipSalvageDecoration> {
    COLUMN(int, id);
    COLUMN(int, ship_id);
    COLUMN(std::string, ship_decoration);
};
