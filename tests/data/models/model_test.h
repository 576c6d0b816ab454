// The models are tested through the server of the fixture, so that each reply takes the way that it takes in
// the game. What they do besides keeping values shows as events, requests and the windows that they ask for.
#pragma once
#include <initializer_list>

#include "support/game_test.h"
#include "support/test_tables.h"

using Numbers = std::vector<int>;
using Events = std::vector<EventName>;
using Names = std::vector<std::string>;

// In place of all rows of a static table. Rows without an id count from 1.
template <class Row>
void tableHolds(std::initializer_list<Row> rows) {
    clearRows<Row>();
    for (int id = 0; Row row : rows) {
        ++id;
        if constexpr (requires { row.id; }) id = row.id = row.id != 0 ? row.id : id;
        putRow(id, row);
    }
}

// One field of every record.
template <class List, class Field>
Numbers column(const List& records, Field field) {
    Numbers values;
    for (const auto& record : records) values.push_back(int(record.*field));
    return values;
}
