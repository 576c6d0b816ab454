// What the practice server keeps straight over a voyage: purse, cargo, crew, supplies, hulls, place, days,
// spent events and found cities. It believes every request and only writes the memory; the reply files do the
// talking. It has no refusals, dice or combat, and is to stay that way. README.md lists the names.
#pragma once
#include "engine/files/json.h"
#include "host/practice/records.h"

namespace practice {

class Ledger {
public:
    // Before the reply is made. Most requests change nothing.
    void enter(std::string_view asked, const json::Value& request, json::Document& memory);

    // What a reply brings beside money: "$give" in its file.
    void give(const json::Value& things, json::Document& memory);

    // What follows from the memory and the game's tables: "$ledger" in a reply file.
    json::Value sums(const json::Value& request, const json::Value& memory, Allocator& allocator);

    std::span<const json::Value> cities();
    std::span<const json::Value> goods();
    std::span<const json::Value> items();
    std::span<const json::Value> npcs();
    std::span<const json::Value> shipClasses();
    std::span<const json::Value> sideTasks();

private:
    // Read at its first use. The client's own tables belong to the main thread, and the server may run
    // without.
    struct Table {
        std::string text;
        json::Document rows;

        std::span<const json::Value> from(const std::string& file);
    };

    Table cityTable, goodsTable, itemTable, npcTable, shipTable, sideTaskTable;
};

}  // namespace practice
