// Who says what in a dialogue, with the names of hero, first mate and bar girl filled in.
#pragma once
#include <string>
#include <vector>

#include "data/legacy/task_records.h"
#include "data/table.h"

struct SpokenLine {
    std::string speaker, text;
};

using SpokenLines = std::vector<SpokenLine>;  // by entry

SpokenLines replaceJsonString(const DataTable<DialogLine>& table);
SpokenLines readJson();  // of the hero's nation, for the first three steps of the main story
