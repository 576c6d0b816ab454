// The trade union and the battle union.
#pragma once
#include "data/static/record.h"

// A union.
struct SDUnion : NRStaticDataBase<SDUnion> {
    COLUMN(int, id);
    COLUMN(int, union_type);
    COLUMN(std::string, union_name);  // text key
    COLUMN(std::string, union_bg);
    COLUMN(std::string, union_npc);
    COLUMN(std::string, union_npc_name);    // text key
    COLUMN(std::string, union_npc_dialog);  // text key
    COLUMN(std::string, union_points);      // text key
    COLUMN(std::string, union_no_title);    // text key
    COLUMN(std::string, union_points_icon);
    COLUMN(std::string, union_hall_name);  // text key
    COLUMN(std::string, union_shop_name);  // text key
    COLUMN(std::string, union_shop_dec);   // text key
    COLUMN(int, union_title_id);           // title id of the union (SDTitle)
};

// An offer of the trade union.
struct SDTradeUnionShop : NRStaticDataBase<SDTradeUnionShop> {
    COLUMN(int, id);
    COLUMN(int, need_title_id);  // title required (SDTitle)
    COLUMN(int, item_type);
    COLUMN(int, item_id);
    COLUMN(int, cost_silver);
    COLUMN(int, cost_nticket);
    COLUMN(int, cost_n_badges);
    COLUMN(int, limit_number);
    COLUMN(int, is_open);  // 1: on offer
    COLUMN(int, limit_country_id);
};

// An offer of the battle union.
struct SDBattleUnionShop : NRStaticDataBase<SDBattleUnionShop> {
    COLUMN(int, id);
    COLUMN(int, need_title_id);  // title required (SDTitle)
    COLUMN(int, item_type);
    COLUMN(int, item_id);
    COLUMN(int, cost_silver);
    COLUMN(int, cost_nticket);
    COLUMN(int, cost_n_badges);
    COLUMN(int, limit_number);
    COLUMN(int, is_open);  // 1: on offer
    COLUMN(int, limit_country_id);
};

// What the trade union buys.
struct SDTradeUnionSale : NRStaticDataBase<SDTradeUnionSale> {
    COLUMN(int, id);
    COLUMN(int, need_title);  // title required (SDTitle)
    COLUMN(int, sale_type);
    COLUMN(int, sale_id);
    COLUMN(int, sale_sailor_num);
};

// What the battle union buys.
struct SDBattleUnionSale : NRStaticDataBase<SDBattleUnionSale> {
    COLUMN(int, id);
    COLUMN(int, need_title);  // title required (SDTitle)
    COLUMN(int, sale_type);
    COLUMN(int, sale_id);
    COLUMN(int, sale_sailor_num);
};
