/*
 * Holds the rows behind every DataTable: a sorted vector for number ids and a hash map for text
 * ids, both pointing to records that are owned separately. Copies of a RowSet share one Rows, and
 * each put goes through rowsToChange, which splits off a new one first if others still use it.
 */
#include "data/table.h"

#include <algorithm>
#include <cstdint>
#include <unordered_map>

struct RowSet::Rows {
    struct KeyHash {
        using is_transparent = void;

        size_t operator()(std::string_view key) const { return std::hash<std::string_view>()(key); }
    };

    std::vector<Entry> numbered;
    std::unordered_map<std::string, const TableRow*, KeyHash, std::equal_to<>> named;

    // The records that the two indexes point to, and those that they once did.
    std::vector<OwnedRow> owned;
    // After a split the indexes still point to records that the older Rows owns, so it must live
    // as long as this one.
    std::shared_ptr<const Rows> copiedFrom;

    std::vector<Entry> all;  // for walks over text ids: empty until the first one after a change
};

const TableRow* RowSet::find(int id) const {
    const std::span<const Entry> entries = numbered();
    if (entries.empty()) return nullptr;

    // Most tables have no gaps.
    const uint64_t place = int64_t(id) - entries.front().id;
    // With ids from 101 on, 103 is tried at place 2. An id below the first wraps to a huge place
    // and fails the size test.
    if (place < entries.size() && entries[place].id == id) return entries[place].row;

    const auto found = std::ranges::lower_bound(entries, id, {}, &Entry::id);
    return found != entries.end() && found->id == id ? found->row : nullptr;
}

const TableRow* RowSet::find(std::string_view key) const {
    if (!m_rows) return nullptr;
    const auto found = m_rows->named.find(key);
    return found == m_rows->named.end() ? nullptr : found->second;
}

std::span<const RowSet::Entry> RowSet::numbered() const {
    if (!m_rows) return {};
    return m_rows->numbered;
}

std::span<const RowSet::Entry> RowSet::inOrder() const {
    if (!m_rows || m_rows->named.empty()) return numbered();
    if (m_rows->all.empty()) {
        // Numbered rows come first; rows with text ids follow with 0 for a number. The vector
        // stays the same until the next put, which ends any walk over it.
        m_rows->all = m_rows->numbered;
        for (const std::string_view key : keys()) m_rows->all.push_back({0, find(key)});
    }
    return m_rows->all;
}

std::vector<std::string_view> RowSet::keys() const {
    std::vector<std::string_view> keys;
    if (!m_rows) return keys;
    for (const auto& [key, row] : m_rows->named) keys.push_back(key);
    std::ranges::sort(keys);
    return keys;
}

size_t RowSet::size() const {
    return m_rows ? m_rows->numbered.size() + m_rows->named.size() : 0;
}

void RowSet::put(int id, OwnedRow row) {
    Rows& rows = rowsToChange();
    std::vector<Entry>& entries = rows.numbered;
    // Ascending ids, as in a sorted file, are appended without a search.
    const bool isLast = entries.empty() || entries.back().id < id;
    const auto place = isLast ? entries.end() : std::ranges::lower_bound(entries, id, {}, &Entry::id);
    if (place != entries.end() && place->id == id) {
        place->row = row.get();
    } else {
        entries.insert(place, {id, row.get()});
    }
    // A replaced record stays in owned, so pointers handed out earlier remain good.
    rows.owned.push_back(std::move(row));
}

void RowSet::put(std::string_view key, OwnedRow row) {
    Rows& rows = rowsToChange();
    rows.named.insert_or_assign(std::string(key), row.get());
    rows.owned.push_back(std::move(row));
}

RowSet::Rows& RowSet::rowsToChange() {
    if (!m_rows) {
        m_rows = std::make_shared<Rows>();
    } else if (m_rows.use_count() > 1) {
        // Copies the two indexes but no records; the other holders keep seeing the old rows.
        m_rows = std::make_shared<Rows>(Rows{m_rows->numbered, m_rows->named, {}, m_rows});
    }
    m_rows->all.clear();
    return *m_rows;
}
