// The static tables by number, for those who hold them. Records need no number (record.h), so a new table
// rebuilds little.
#pragma once

enum class StaticTableId {
#define STATIC_TABLE(Name) Name,
#include "data/static/records/tables.def"
#undef STATIC_TABLE
    count
};

template <class Row>
inline constexpr StaticTableId STATIC_TABLE_OF = StaticTableId::count;

#define STATIC_TABLE(Name) \
    struct Name;           \
    template <>            \
    inline constexpr StaticTableId STATIC_TABLE_OF<Name> = StaticTableId::Name;
#include "data/static/records/tables.def"
#undef STATIC_TABLE
