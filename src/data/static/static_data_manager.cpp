#include "data/static/static_data_manager.h"

#include "core/platform/utils.h"
#include "engine/files/files.h"

namespace {

const RowSet NO_ROWS;

// Shipped files never change, so a process reads them once, however often its services are made.
const StaticTables& shippedTables(int language) {
    static std::map<std::pair<std::string, int>, StaticTables> cache;
    const auto [place, isNew] = cache.try_emplace({files().resolve("StaticData/SDTableList.json"), language});
    if (isNew) place->second.InitLoadTableList(language);
    return place->second;
}

}  // namespace

NRStaticDataManager::NRStaticDataManager() : StaticTables(shippedTables(Utils::getLanguage())) {}

const RowSet& staticRows(StaticTableId table) {
    return NRStaticDataManager::exists() ? NRStaticDataManager::getInstance().rows(table) : NO_ROWS;
}

const RowSet& staticRows(StaticTableId father, std::string_view child) {
    if (!NRStaticDataManager::exists()) return NO_ROWS;
    const RowSet* rows = NRStaticDataManager::getInstance().childRows(father, child);
    return rows ? *rows : NO_ROWS;
}
