/*
 * Fills tables of a single column and checks lookup, order and the lifetime of rows. Each row
 * carries its own key as its id, so a row that is found tells where it was put.
 */
#include "data/table.h"

#include <gtest/gtest.h>

#include <climits>

namespace {

struct Port : TableRow {
    COLUMN(int, id);
};

DataTable<Port> portsOf(std::initializer_list<int> ids) {
    DataTable<Port> ports;
    for (int id : ids) ports.put(id, {.id = id});
    return ports;
}

TEST(DataTable, FindsAcrossGapsWalksInOrderAndNeverInserts) {
    const DataTable<Port> ports = portsOf({5, 1, INT_MAX, 2, -3, 2});
    for (int id : {-3, 1, 2, 5, INT_MAX}) EXPECT_EQ(ports[id].id, id);
    // A missing key gives null from find() and a default row from operator[], and asking adds
    // nothing to the walk below.
    for (int id : {INT_MIN, -2, 0, 3, 6}) {
        EXPECT_FALSE(ports.find(id));
        EXPECT_EQ(ports[id].id, 0);
    }

    std::vector<int> walked;
    for (const Port& port : ports) walked.push_back(port.id);
    EXPECT_EQ(walked, (std::vector{-3, 1, 2, 5, INT_MAX}));
}

TEST(DataTable, AChangeSparesCopiesAndRowsThatAreHeld) {
    DataTable<Port> ports = portsOf({1, 2});
    const Port& held = ports[1];
    {
        // The copy ends with this block, so the reference checked last cannot owe its old value to
        // it.
        const DataTable<Port> copy = ports;
        ports.put(1, {.id = 100});
        EXPECT_EQ(copy[1].id, 1);
    }
    EXPECT_EQ(ports[1].id, 100);
    EXPECT_EQ(ports[2].id, 2);
    EXPECT_EQ(held.id, 1);
}

}  // namespace
