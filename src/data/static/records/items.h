// What items yield, and where they are to be had.
#pragma once
#include "data/static/record.h"

// What an item yields when it is taken apart.
struct SDItemDisassemble : NRStaticDataBase<SDItemDisassemble> {
    COLUMN(int, id);
    COLUMN(int, item_type);
    COLUMN(int, item_id);
    COLUMN(std::string, disassemble_loot);  // list of resulting item ids
    COLUMN(std::string, disassemble_num);   // list of their amounts, in the same order
    COLUMN(int, nbadge_num);
};

// An item with an effect of its own.
struct SDSpecialItems : NRStaticDataBase<SDSpecialItems> {
    COLUMN(int, iid);
    COLUMN(std::string, name);
    COLUMN(std::string, desc);
    COLUMN(std::string, desc_buff);
    COLUMN(std::string, icon);
    COLUMN(std::string, buff_icon);
};

// Where a family of items is to be had: pairs of text keys.
struct SDGetPath : NRStaticDataBase<SDGetPath> {
    COLUMN(int, id);
    COLUMN(int, corresponding_json);
    COLUMN(int, item_type);
    COLUMN(int, sub_type);
    COLUMN(int, p4);
    COLUMN(int, rarity);
    COLUMN(int, sum_num);
    COLUMN(std::string, path1_title);
    COLUMN(std::string, path1_des);
    COLUMN(std::string, path2_title);
    COLUMN(std::string, path2_des);
    COLUMN(std::string, path3_title);
    COLUMN(std::string, path3_des);
    COLUMN(std::string, path4_title);
    COLUMN(std::string, path4_des);
    COLUMN(std::string, path5_title);
    COLUMN(std::string, path5_des);
    COLUMN(std::string, path6_title);
    COLUMN(std::string, path6_des);
    COLUMN(std::string, path7_title);
    COLUMN(std::string, path7_des);
    COLUMN(std::string, path8_title);
    COLUMN(std::string, path8_des);
};

// The same for one item.
struct SDGetSpecialPath : NRStaticDataBase<SDGetSpecialPath> {
    COLUMN(int, id);
    COLUMN(int, corresponding_json);
    COLUMN(int, item_id);
    COLUMN(int, sum_num);
    COLUMN(std::string, path1_title);
    COLUMN(std::string, path1_des);
    COLUMN(std::string, path2_title);
    COLUMN(std::string, path2_des);
    COLUMN(std::string, path3_title);
    COLUMN(std::string, path3_des);
    COLUMN(std::string, path4_title);
    COLUMN(std::string, path4_des);
    COLUMN(std::string, path5_title);
    COLUMN(std::string, path5_des);
    COLUMN(std::string, path6_title);
    COLUMN(std::string, path6_des);
};

// The same for a prop.
struct SDGetPropsPath : NRStaticDataBase<SDGetPropsPath> {
    COLUMN(int, id);
    COLUMN(int, props_type);
    COLUMN(int, props_id);
    COLUMN(int, path_num);
    COLUMN(std::string, path1_title);
    COLUMN(std::string, path1_des);
    COLUMN(std::string, path2_title);
    COLUMN(std::string, path2_des);
    COLUMN(std::string, path3_title);
    COLUMN(std::string, path3_des);
    COLUMN(std::string, path4_title);
    COLUMN(std::string, path4_des);
};
