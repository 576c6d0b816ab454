// Forces, goods, taxes and fees.
#pragma once
#include "data/static/record.h"

// A nation or a faction.
struct SDForcesInfo : NRStaticDataBase<SDForcesInfo> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, type);
};

// Where goods stand in sorted lists.
struct SDGoodsInfo : NRStaticDataBase<SDGoodsInfo> {
    COLUMN(int, id);
    COLUMN(std::string, name_cn);
    COLUMN(int, order_eng);
    COLUMN(int, order_ch);
};

// The bounds of a city's tax rate.
struct SDTaxRateRange : NRStaticDataBase<SDTaxRateRange> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, relationship);  // 1 friendly, 2 hostile
    COLUMN(int, min);
    COLUMN(int, max);
};

// A step in the growth of the warehouse. Ids start at 0.
struct SDWarehouseExpandFee : NRStaticDataBase<SDWarehouseExpandFee> {
    COLUMN(int, id);
    COLUMN(int, fee);
    COLUMN(int, capacity);
};
