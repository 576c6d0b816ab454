// Hands the members of a json row to the columns of a record (table_row.h). One reader serves a whole file:
// its rows nearly always hold their members in the same order, so each column is first looked for where it
// stood in the row before.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/files/json.h"

class RowReader {
public:
    void startRow(const json::Value& row);

    const json::Value* nextColumn(std::string_view name);  // null when the row lacks it
    std::string nextText(std::string_view name);

private:
    const json::Value::Member* m_members = nullptr;
    size_t m_memberCount = 0;
    size_t m_column = 0;
    std::vector<size_t> m_places;  // by column
};

// Parses a table's file within its own text, which must outlive the document. When it is no json the
// document is null, and the log names the file.
json::Document parseTableFile(std::string& text, const std::string& path, bool downloaded);
