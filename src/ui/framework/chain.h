#pragma once
#include <algorithm>
#include <vector>

// The rows of a static table that follow each other by LinkID. The chain ends at an id below 1, at a missing
// row, and where it would come round again: the server can replace these tables.
template <class Row>
std::vector<const Row*> chainFrom(int firstId) {
    std::vector<const Row*> rows;
    for (int id = firstId; id >= 1;) {
        const Row* row = Row::GetElementByIntId(id);
        if (!row || std::ranges::count(rows, row)) break;
        rows.push_back(row);
        id = row->LinkID;
    }
    return rows;
}
