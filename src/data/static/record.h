// The base of the static tables' records (records/*.h), through which each table is read:
//
//     if (const auto* window = SDUIList::GetElementByIntId(id)) ...     // null when missing
//     SDCityInfo::row(id).nation                                        // the empty row when missing
//     for (const SDAide& aide : SDAide::GetIntTable()) ...              // by ascending id
//
// Keep an id across a login, not a record: the server may have replaced the row.
#pragma once
#include <string>
#include <string_view>

#include "data/table.h"

// What NRStaticDataManager holds; empty while there is no manager. Only the tables of records/tables.def have
// these: for any other the linker finds none.
template <class Row>
const RowSet& staticRows();
template <class Row>
const RowSet& staticRows(std::string_view child);

template <class Row>
struct NRStaticDataBase : TableRow {
    using Base = NRStaticDataBase;
    using TableRow::TableRow;

    static const Row* GetElementByIntId(int id) { return static_cast<const Row*>(allRows().find(id)); }

    static const Row* GetElementByStrId(std::string_view id) {
        return static_cast<const Row*>(allRows().find(id));
    }

    static const Row* GetCompositeElementByIntId(std::string_view child, int id) {
        return static_cast<const Row*>(staticRows<Row>(child).find(id));
    }

    static const Row& row(int id) { return DataTable<Row>::orEmpty(GetElementByIntId(id)); }

    static const Row& row(std::string_view id) { return DataTable<Row>::orEmpty(GetElementByStrId(id)); }

    static DataTable<Row> GetIntTable() { return {allRows()}; }

private:
    static const RowSet& allRows() { return staticRows<Row>(); }
};
