// A table of game data: records by number or by text. A look-up never inserts. Copies are cheap, since they
// share their rows until one of them changes, and a record that is replaced lives as long as its table.
// Main thread only.
#pragma once
#include <cstddef>
#include <iterator>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "data/table_row.h"

// The rows without their type, so that two hundred tables share one body of code.
class RowSet {
public:
    struct Entry {
        int id;
        const TableRow* row;
    };

    const TableRow* find(int id) const;
    const TableRow* find(std::string_view key) const;

    std::span<const Entry> inOrder() const;      // by ascending number, then by ascending text id
    std::vector<std::string_view> keys() const;  // of the rows with text ids, ascending
    size_t size() const;

    // In place of the row that has this id, if there is one.
    void put(int id, OwnedRow row);
    void put(std::string_view key, OwnedRow row);

private:
    struct Rows;
    Rows& rowsToChange();
    std::span<const Entry> numbered() const;

    std::shared_ptr<Rows> m_rows;
};

template <class Row>
class DataTable {
public:
    class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = Row;
        using difference_type = std::ptrdiff_t;

        const Row& operator*() const { return static_cast<const Row&>(*entry->row); }

        const Row* operator->() const { return &**this; }

        Iterator& operator++() { return ++entry, *this; }

        Iterator operator++(int) { return {entry++}; }

        bool operator==(const Iterator&) const = default;

        const RowSet::Entry* entry = nullptr;
    };

    // Null when there is no such row.
    const Row* find(int id) const { return static_cast<const Row*>(rows.find(id)); }

    const Row* find(std::string_view key) const { return static_cast<const Row*>(rows.find(key)); }

    // The first that fits, by ascending id.
    template <class Test>
    const Row* findIf(Test fits) const {
        for (const Row& row : *this) {
            if (fits(row)) return &row;
        }
        return nullptr;
    }

    // The empty row when there is no such row.
    const Row& operator[](int id) const { return orEmpty(find(id)); }

    const Row& operator[](std::string_view key) const { return orEmpty(find(key)); }

    static const Row& orEmpty(const Row* row) {
        static const Row empty{};
        return row ? *row : empty;
    }

    int size() const { return int(rows.size()); }

    bool empty() const { return size() == 0; }

    // Walks the rows by ascending id, be that a number or a text.
    Iterator begin() const { return {rows.inOrder().data()}; }

    Iterator end() const { return {rows.inOrder().data() + rows.inOrder().size()}; }

    void put(int id, const Row& row) { rows.put(id, ownRow(new Row(row))); }

    void put(std::string_view key, const Row& row) { rows.put(key, ownRow(new Row(row))); }

    RowSet rows;
};
