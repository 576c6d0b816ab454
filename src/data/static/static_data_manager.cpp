/*
 * Loads the shipped tables once per place and language, starts each manager from that cached set,
 * and answers row lookups through the manager, or with an empty set while none exists.
 */
#include "data/static/static_data_manager.h"

#include "core/platform/utils.h"
#include "engine/files/files.h"

namespace {

const RowSet NO_ROWS;

// Shipped files never change, so a process reads them once, however often its services are made.
const StaticTables& shippedTables(int language) {
    static std::map<std::pair<std::string, int>, StaticTables> cache;
    // The resolved path is in the key, so a list found elsewhere gets its own load.
    const auto [place, isNew] = cache.try_emplace({files().resolve("StaticData/SDTableList.json"), language});
    if (isNew) place->second.InitLoadTableList(language);
    return place->second;
}

}  // namespace

NRStaticDataManager::NRStaticDataManager() : StaticTables(shippedTables(Utils::getLanguage())) {}

template <class Row>
const RowSet& staticRows() {
    return NRStaticDataManager::exists() ? NRStaticDataManager::getInstance().rows(STATIC_TABLE_OF<Row>)
                                         : NO_ROWS;
}

template <class Row>
const RowSet& staticRows(std::string_view child) {
    if (!NRStaticDataManager::exists()) return NO_ROWS;
    const RowSet* rows = NRStaticDataManager::getInstance().childRows(STATIC_TABLE_OF<Row>, child);
    return rows ? *rows : NO_ROWS;
}

// The templates are defined only here, so a row type not listed in tables.def compiles at its
// callers but fails to link.
#define STATIC_TABLE(Name)                     \
    template const RowSet& staticRows<Name>(); \
    template const RowSet& staticRows<Name>(std::string_view child);
#include "data/static/records/tables.def"
#undef STATIC_TABLE
