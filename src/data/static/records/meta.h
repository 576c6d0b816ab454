// The two tables that tell which tables there are. Both have text ids.
#pragma once
#include "data/static/record.h"

// One row for each table, under the table's name.
struct SDTableList : NRStaticDataBase<SDTableList> {
    COLUMN(std::string, TableName);
    COLUMN(int, TableIdType);  // 0 numbers, 1 texts; any other table is not loaded
    COLUMN(int, InitLoad);
    COLUMN(int, SelfParse);
    COLUMN(int, Composite);  // 1: its rows lie in child tables
    COLUMN(int, MutliLang);  // 1: it has language overlays
};

// One row for each child of a composite table.
struct SDTableComposite : NRStaticDataBase<SDTableComposite> {
    COLUMN(std::string, TableName);
    COLUMN(std::string, FatherTableName);
    COLUMN(int, IDTable);
};
