/*
 * Parses table files and hands each row's members to typed columns. After startRow, each
 * TableRow::column asks nextColumn, which counts the calls to know which column it is at. A record
 * should therefore ask for its columns in the same order in each row to profit from the remembered
 * places; another order still finds the right member, only more slowly.
 */
#include "data/row_reader.h"

#include "data/table_row.h"
#include "engine/core/log.h"
#include "engine/files/limits.h"

namespace {

constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";

inline bool isNamed(const json::Value::Member& member, std::string_view name) {
    return std::string_view(member.name.GetString(), member.name.GetStringLength()) == name;
}

// Git unites two rows that were each appended as the last (.gitattributes) and leaves no comma between them.
// The line break becomes one. Valid json never has "{" or a key right after "}", so it is not changed.
void separateUnitedRows(std::string& text) {
    // Starts at 1 so that there is a character before the break. The comma replaces the break, so
    // the text keeps its length.
    for (size_t end = text.find('\n', 1); end != text.npos; end = text.find('\n', end + 1)) {
        if (text[end - 1] != '}') continue;
        const size_t next = text.find_first_not_of(' ', end + 1);
        if (next != text.npos && (text[next] == '{' || text[next] == '"')) text[end] = ',';
    }
}

}  // namespace

void RowReader::startRow(const json::Value& row) {
    m_memberCount = row.IsObject() ? row.MemberCount() : 0;
    m_members = m_memberCount ? &*row.MemberBegin() : nullptr;
    m_column = 0;
}

const json::Value* RowReader::nextColumn(std::string_view name) {
    if (m_column == m_places.size()) m_places.push_back(0);
    // A new column starts with place 0. The name is compared each time, so a wrong guess costs one
    // search of the row, which then corrects the place; when the member is absent the old place is
    // kept.
    size_t& place = m_places[m_column++];
    if (place < m_memberCount && isNamed(m_members[place], name)) return &m_members[place].value;

    for (size_t index = 0; index < m_memberCount; ++index) {
        if (!isNamed(m_members[index], name)) continue;
        place = index;
        return &m_members[index].value;
    }
    return nullptr;
}

std::string RowReader::nextText(std::string_view name) {
    const json::Value* value = nextColumn(name);
    if (!value || !value->IsString()) return {};
    return {value->GetString(), value->GetStringLength()};
}

template <>
int TableRow::column<int>(std::string_view name) const {
    const json::Value* value = m_reader ? m_reader->nextColumn(name) : nullptr;
    // A value of another type counts as absent: 1.5 or "12" in quotes gives 0.
    return value && value->IsInt() ? value->GetInt() : 0;
}

template <>
float TableRow::column<float>(std::string_view name) const {
    const json::Value* value = m_reader ? m_reader->nextColumn(name) : nullptr;
    return value && value->IsNumber() ? float(value->GetDouble()) : 0;
}

template <>
std::string TableRow::column<std::string>(std::string_view name) const {
    return m_reader ? m_reader->nextText(name) : std::string();
}

json::Document parseTableFile(std::string& text, const std::string& path, bool downloaded) {
    // A download over the limit is emptied, fails to parse and ends as a null document, like an
    // absent file.
    if (Limit limit = limits::FILE; downloaded && !limit.take(text)) text.clear();
    const bool missing = text.empty();
    const size_t start = text.starts_with(BYTE_ORDER_MARK) ? BYTE_ORDER_MARK.size() : 0;
    json::Document document;
    if (downloaded) {
        // Slower, but no depth of nesting can overflow the stack.
        document.ParseInsitu<rapidjson::kParseIterativeFlag>(text.data() + start);
    } else {
        separateUnitedRows(text);
        document.ParseInsitu(text.data() + start);
    }
    if (!document.HasParseError()) return document;

    logOnce("The table %s is %s", path.c_str(), missing ? "missing" : "no valid json");
    return {};
}
