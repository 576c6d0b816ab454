// Rows of a test's own. They go into the services' copies of the tables, and so end with the test.
//
//     putRow(3, SDCityInfo{.id = 3, .nation = 2});
//     tables().m_items.put(70, {.id = 70, .name = "Rope"});
//     putText("TIP_GREETING", "Hello, [name]");
#pragma once
#include <string>

#include "data/static/static_data_manager.h"

template <class Row>
RowSet& rowsOf() {
    return NRStaticDataManager::getInstance().rows(STATIC_TABLE_OF<Row>);
}

template <class Id, class Row>
void putRow(const Id& id, const Row& row) {
    rowsOf<Row>().put(id, ownRow(new Row(row)));
}

template <class Row>
void clearRows() {
    rowsOf<Row>() = {};
}

// Into the dictionary and the tips table, so that every look-up of the interface finds it.
void putText(const std::string& key, const std::string& english);

// Takes the texts out of the tables, so that every key reads as itself: in code and in scene files.
class KeysForTexts {
public:
    KeysForTexts();
    void undo();

private:
    void swapTables();

    RowSet dictionary, descriptions, dramaLines, dramaTexts, tips;
    bool undone = false;
};
