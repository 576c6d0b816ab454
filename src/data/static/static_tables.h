// All static tables as one value, and how files become their rows. A table is one json object under
// "StaticData/" whose members are the rows, named by their ids. SDTableList says which tables there are and
// how each is read. A file that is missing or broken is logged, and changes nothing.
#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "data/static/record.h"
#include "data/static/table_ids.h"

class StaticTables {
public:
    // Reads every listed table that ships with the app, and the overlays of this language.
    void InitLoadTableList(int language);

    // Adds the rows of a downloaded file to its table, in place of those with the same ids. The folder ends
    // in "/".
    void LoadCustomTableData(std::string_view fileName, const std::string& folder);

    // Whether a file, such as "SDAide.json", holds one of these tables. Translations are never downloaded.
    bool listsFile(std::string_view fileName) const;

    const SDTableList* GetTableConfig(std::string_view table) const;  // null when it is not listed

    RowSet& rows(StaticTableId table) { return m_tables[size_t(table)]; }

    const RowSet& rows(StaticTableId table) const { return m_tables[size_t(table)]; }

    const RowSet* childRows(StaticTableId father, std::string_view child) const;

    int language() const { return m_language; }

    // The hash of every listed table's shipped file, by the file's name.
    const std::map<std::string, int32_t>& shippedHashes() const { return m_shippedHashes; }

private:
    class Loader;

    void keepHashesOfListedFiles();

    int m_language = 0;
    std::array<RowSet, size_t(StaticTableId::count)> m_tables;
    std::map<StaticTableId, std::map<std::string, RowSet, std::less<>>> m_children;
    std::map<std::string, int32_t> m_shippedHashes;
};
