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
    int64_t takeShip(int id);                 // from the dock

    // Each ship and each piece of gear makes a row of its own, as it is fitted and improved by itself. All
    // else lies with its like. What a ship has cost is kept for her sale.
    void receive(ThingKind kind, int itemId, int64_t amount, int64_t cost = 0);
    Value& launch(int classId, const char* place, int64_t cost = 0);
    bool give(const Value& thing);                      // a row of "$give", or of what a reply tells
    bool give(ThingKind kind, int id, int64_t amount);  // or take, below 0: false when there is less

    // Before and after each request: the figures of ships and gear follow from the tables, from what is
    // fitted and from reinforcements. What is fitted or worn has left the bag. Supplies and goods are aboard.
    void keepInOrder();

    static constexpr const char* SHIP_LISTS[] = {"ships", "catchShips", "dockShips"};  // of the memory
    static constexpr int CAPTURED = -10, DOCKED = -1;  // positions; those in the fleet count from 1
    static constexpr const char* SLOTS[] = {
        "bow_icon_id", "bow_gun_id", "spinnaker_id", "armor_id", "cannon_id"};
    static std::vector<int> fittedIn(const Value& ship, const char* slot);
    void strip(Value& ship) const;

private:
    int nextId();
    void reckonPiece(Value& piece) const;
    void reckonShip(Value& ship) const;
    void addBonuses(Value& thing, const char* bonuses, std::initializer_list<const char*> figures) const;
    void takeFromBag(const Value& wearer) const;
};

}  // namespace practice
