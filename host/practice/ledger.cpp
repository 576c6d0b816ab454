/*
 * Passes a request through one page after the other, all working on the same memory, and keeps the
 * tables that they look things up in. What is read or rearranged once stays in `tables`, so later
 * lookups only find it.
 */
#include "host/practice/ledger.h"

#include "data/row_reader.h"
#include "engine/files/files.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"

namespace practice {

const Value& Ledger::file(const std::string& name) {
    const auto [found, isNew] = tables.try_emplace(name);
    auto& [text, rows, list] = found->second;
    if (isNew) {
        // The first folder with any text wins, so a file in practice/ hides one of the same name
        // in the others.
        for (const char* folder : {"practice/", "config/", "StaticData/"})
            if (text.empty()) text = files().readText(folder + name + ".json");
        rows = parseTableFile(text, name, false);
    }
    return rows;
}

Rows Ledger::table(const std::string& name) {
    const Value& rows = file(name);
    if (!rows.IsObject()) return json::elements(rows);
    json::Document& list = tables.at(name).list;
    // Members of an object become a list without their keys, built once and then kept.
    if (!list.IsArray()) {
        list.SetArray();
        for (const auto& [id, row] : rows.GetObject())
            list.PushBack(Value(row, list.GetAllocator()), list.GetAllocator());
    }
    return json::elements(list);
}

void Ledger::enter(std::string_view asked, const Value& request, json::Document& memory) {
    const Entry entry{{memory.GetAllocator()}, *this, request, memory};
    Belongings player{entry};
    player.keepInOrder();
    // The events first: the request meets what its moment has left.
    for (const auto enterPage : {enterEvents, enterVoyage, enterFights, enterTrade, enterThings, enterMates,
             enterFleet, enterGear, enterVaults, enterTaverns, enterNation})
        enterPage(asked, entry);
    player.keepInOrder();
}

bool Ledger::give(const Value& things, json::Document& memory) {
    const Value request;
    Belongings player{{{memory.GetAllocator()}, *this, request, memory}};
    bool isThere = true;
    // With &= each thing is still tried after one has failed, and what was given before stays
    // given.
    for (const Value& thing : json::elements(things)) isThere &= player.give(thing);
    player.keepInOrder();
    return isThere;
}

}  // namespace practice
