// What the practice server keeps straight from one request to the next, on a page for each subject. It
// believes every request and only writes the memory; the reply files do the talking. It has no refusals or
// combat, and is to stay that way.
#pragma once
#include <map>
#include <string>

#include "engine/files/json.h"
#include "host/practice/records.h"

namespace practice {

class Ledger {
public:
    // Before the reply is made. Most requests change nothing.
    void enter(std::string_view asked, const json::Value& request, json::Document& memory);

    // What a reply brings beside money, or takes below 0: "$give" in its file. False when there is less.
    bool give(const json::Value& things, json::Document& memory);

    // What follows from the memory and the game's tables: "$ledger" in a reply file.
    json::Value sums(const json::Value& request, const json::Value& memory, Allocator& allocator);

    // A file of practice/, config/ or StaticData/, such as "cities". Read at its first use: the client's own
    // tables belong to the main thread, and the server may run without.
    const json::Value& file(const std::string& name);

    std::span<const json::Value> table(const std::string& name);  // its rows

    // What a page shows as a price: a reply file has it, and the ledger takes it.
    double price(const char* reply, const char* field) { return json::getReal(file(reply), field); }

private:
    struct Table {
        std::string text;           // which the rows point into
        json::Document rows, list;  // the second when the rows are members of an object
    };

    std::map<std::string, Table> tables;
};

}  // namespace practice
