// What the player owns, for the pages of the ledger that change it: goods in the hold, ships in the dock, and
// in the bag a pocket for each kind of thing.
#pragma once
#include <string>
#include <vector>

#include "host/practice/pen.h"

namespace practice {

struct Belongings : Entry {
    // Where things of the request's kind are kept, and the column by which it names one.
    struct Stock {
        Value& place;
        std::string name;
        const char* column;
    };

    bool isAboutGoods() const;
    Stock stock();
    int64_t takeAway(int id, int64_t count);  // of that kind; returns how many there were
    int64_t takeShip(int id);                 // from the dock, without its gear

    // Each ship and each piece of gear makes a row of its own, as it is fitted and improved by itself. All
    // else lies with its like.
    void receive(ThingKind kind, int itemId, int64_t amount);
    void makeAsNew(Value& thing) const;                 // with what the table of items says of it
    void changeClass(Value& ship, int classId) const;   // to a new ship's figures, but for the attack
    void give(const Value& thing);                      // a row of "$give", or of what a reply tells
    void give(ThingKind kind, int id, int64_t amount);  // or take, below 0
    void keepGoodsAboard();                             // on the flagship if their ship has left the fleet
    void keepSuppliesAboard();                          // as much as the fleet has room for

    static constexpr const char* SHIP_LISTS[] = {"ships", "catchShips", "dockShips"};  // of the memory

    // What is in a ship's slots has left the bag and adds to her figures; with -1 the reverse.
    static constexpr const char* SLOTS[] = {
        "bow_icon_id", "bow_gun_id", "spinnaker_id", "armor_id", "cannon_id"};
    static std::vector<int> fittedIn(const Value& ship, const char* slot);
    void fit(Value& ship, const char* slot, int sign) const;
    void addFigures(Value& ship, const Value& piece, int sign) const;
    void strip(Value& ship) const;

    int nextId();

private:
    void launch(int classId, const char* place);
};

}  // namespace practice
