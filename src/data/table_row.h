// What the records of all tables derive from. A record lists each of its columns once:
//
//     struct FORCES_INFO : TableRow {
//         COLUMN(int, id);
//         COLUMN(std::string, name);
//     };
//
// Such a line declares the field, and fills it from the json member of that name while the record is made
// from a row of a file. What is missing, null or of another type reads as 0 or "", and so does every column
// of a record that is made in code: FORCES_INFO{.id = 3}.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#define COLUMN(Type, name) Type name = column<Type>(#name)

class RowReader;

class TableRow {
public:
    TableRow() = default;

    explicit TableRow(RowReader& reader) : m_reader(&reader) {}

    // A new record, filled from a row of a file.
    template <class Row>
    static Row* Load(RowReader& reader) {
        Row* row = new Row{typename Row::Base(reader)};
        row->m_reader = nullptr;
        return row;
    }

protected:
    using Base = TableRow;

    template <class Type>  // int, float or std::string
    Type column(std::string_view name) const;

private:
    RowReader* m_reader = nullptr;  // only while the record is made
};

template <>
int TableRow::column<int>(std::string_view name) const;
template <>
float TableRow::column<float>(std::string_view name) const;
template <>
std::string TableRow::column<std::string>(std::string_view name) const;

// Records have no virtual destructor, which keeps them plain aggregates; their owner knows how to end them.
using OwnedRow = std::unique_ptr<TableRow, void (*)(TableRow*)>;

template <class Row>
OwnedRow ownRow(Row* row) {
    return OwnedRow(
        static_cast<TableRow*>(row), +[](TableRow* owned) { delete static_cast<Row*>(owned); });
}
