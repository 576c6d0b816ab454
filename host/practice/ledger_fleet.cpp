// The ledger's page for the fleet in port: crew, supplies, formation and repairs.
#include <cmath>

#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Handles the requests that change ships, crew and supply in port. enterFleet picks one method by
// the request's name; the method reads its figures from the request and changes the player's
// memory in place. Hiring, dismissing and rearranging end in man(), which deals the whole
// headcount out afresh, so the old count has to be read before. Both kinds of repair share mend(),
// which differs by purse.
struct Fleet : Belongings {
    void hire() {
        constexpr const char* TERMS = "CalFastHireCrewResult";
        constexpr int FEES = 2;  // the batches are larger than any fleet
        // The count asked for may exceed the free berths, so the price follows the difference in
        // crew. With 50 aboard, room for 60 and 30 asked for, 10 are paid for.
        const int64_t before = crew();
        man(before + amountOf("count"));
        const int64_t hired = crew() - before, fees = hired && getInt(request, "fastHire") ? FEES : 0;
        pay(hired * ledger.price(TERMS, "crewPrice") + fees * ledger.price(TERMS, "hireCrewFee"));
        set(memory, {{"hired", hired}});
    }

    // Each ship gets what it requires before any gets more.
    void man(int64_t sailors) {
        // The passes below measure what a ship still lacks from crew_num, so it has to start at 0.
        for (Value& ship : list(memory, "ships")) set(ship, {{"crew_num", 0}});
        // Two ships that require 10 and hold 30 share 35 sailors thus: the first pass gives 10 and
        // 10, the second gives the remaining 15 to the first ship, which makes 25 and 10. Sailors
        // beyond the last berth are dropped.
        for (const char* limit : {"crew_required", "max_crew_num"})
            for (Value& ship : list(memory, "ships")) {
                // The upper bound is what is left to deal out, so sailors must not be negative on
                // entry; std::clamp needs ordered bounds.
                const int64_t taken =
                    std::clamp<int64_t>(getInt(ship, limit) - getInt(ship, "crew_num"), 0, sailors);
                add(ship, "crew_num", taken);
                sailors -= taken;
            }
    }

    int64_t crew() const { return sumOf(getArray(memory, "ships"), "crew_num"); }

    void dismiss() { man(std::max<int64_t>(crew() - amountOf("fire_crew_num"), 0)); }

    // Nobody pays for what goes overboard.
    void supply() {
        // A negative addAmount throws supply out: -20 lowers the supply by 20, while the price
        // below is floored at 0.
        const int64_t loaded = std::min(getInt64(request, "addAmount"), roomForSupply(memory));
        pay(std::max<int64_t>(loaded, 0) * ledger.price("GetVisitedCitiesResult", "costPerSupply"));
        add(memory, "supply", loaded);
    }

    // The ships that the request does not name lie in the dock. Their sailors and goods stay with the fleet.
    void arrange() {
        // Counted before the lists are emptied, since man() at the end needs the old total.
        const int64_t sailors = crew();
        // Ships from every list are pooled here first, so one request can move a ship from one
        // list to another.
        Value all;
        for (const char* place : SHIP_LISTS) {
            for (const Value& ship : list(memory, place)) append(all, "ships", ship);
            list(memory, place).Clear();
        }
        for (const Value& name : getArray(request, "shipNames"))
            if (Value* ship = rowToChange(all, "ships", "id", getInt(name, "shipId")))
                copy(*ship, "user_define_name", json::member(name, "utf8Name"));

        const Rows fleet = getArray(request, "shipIds"), captains = getArray(request, "captainIds");
        const Rows ships = getArray(all, "ships"), caught = getArray(request, "catchShipId");
        for (size_t place = 0; place < fleet.size(); ++place) {
            const int id = fleet[place].GetInt();
            const Value& chosen = rowWith(ships, "id", id);
            // Skips an unknown id, and one already placed because the request repeats it.
            if (chosen.ObjectEmpty() || rowToChange(memory, "ships", "id", id)) continue;
            // The position follows the place in the request, so a skipped id leaves a gap: in 7,
            // 99, 8 with 99 unknown, ship 8 gets position 3.
            Value& ship = append(memory, "ships", chosen);
            set(ship, {{"position", place + 1}});
            // Has to come before the search for the officer who commands this ship. A shorter list
            // of captains leaves the later ships the captain they had.
            if (place < captains.size()) copy(ship, "captain_id", captains[place]);
            for (Value& officer : list(memory, "officers"))
                if (commands(officer, ship)) set(officer, {{"shipPosition", 0}});  // he leaves his cabin
        }
        for (const Value& ship : ships) {
            if (holds(fleet, getInt(ship, "id"))) continue;
            const bool isCaught = holds(caught, getInt(ship, "id"));
            set(append(memory, isCaught ? "catchShips" : "dockShips", ship),
                {{"position", isCaught ? CAPTURED : DOCKED}, {"crew_num", 0}});
        }
        // Last, because the berths are known only once the new fleet is complete.
        man(sailors);
    }

    void repairHulls() { mend(getInt(request, "type") ? WHOLE_DOCK : WHOLE_FLEET, "coins"); }

    void restoreHulls() { mend(getInt(request, "shipId"), "golds"); }

private:
    // These share a parameter with ship ids, so no ship may have the id 0 or -2.
    static constexpr int WHOLE_FLEET = 0, WHOLE_DOCK = -2;

    // One ship here or many. Silver pays for the damage, gold for what a hull has lost for good, and both by
    // the root of the rarity.
    void mend(int asked, std::string_view purse) {
        constexpr const char* PRICES = "GetFleetAndDockShipsResult";
        const double coins = ledger.price(PRICES, "shipyard_repair_ship_cost_coin"),
                     golds = ledger.price(PRICES, "shipyard_repair_ship_cost_gold");
        int64_t cost = 0;
        for (const char* place : SHIP_LISTS)
            for (Value& ship : list(memory, place)) {
                // A list other than dockShips counts as fleet.
                const int all = place == std::string_view("dockShips") ? WHOLE_DOCK : WHOLE_FLEET;
                if (asked != all && asked != getInt(ship, "id")) continue;
                // Ships in another city are passed over, even when asked for by id.
                if (getInt(ship, "city_id") != getInt(memory, "cityId")) continue;
                const Value& shipClass = rowWith(ledger.table("ships"), "id", getInt(ship, "sid"));
                const double weight = std::sqrt(getInt(shipClass, "rarity"));
                const int most = getInt(ship, "hp_max"), left = getInt(ship, "current_hp_max");
                if (purse == "golds") {
                    // Gold is rounded up for each ship: 10 lost points at 0.25 gold and rarity 4
                    // cost 10 * 0.25 * 2 = 5.
                    cost += std::ceil((most - left) * golds * weight);
                    set(ship, {{"hp", most}, {"current_hp_max", most}});
                } else {
                    // Damage is a share of the full hull, not of what is left of it. With hp_max
                    // 100, 90 left and hp 45 it is 0.45; a price of 1000, rarity 4 and a rate of
                    // 10 make 90 silver. Fractions are dropped at each ship.
                    const double damage = double(left - getInt(ship, "hp")) / std::max(most, 1);
                    cost += damage * getInt(ship, "price") * weight / coins;
                    set(ship, {{"hp", left}});
                }
            }
        // data() needs a terminated text, so purse has to come from a literal, as both callers
        // pass it.
        pay(cost, purse.data());
    }
};

}  // namespace

void enterFleet(std::string_view asked, const Entry& entry) {
    static const Handlers<Fleet> HANDLERS = {
        {"GetCrew", &Fleet::hire},
        {"FireCrew", &Fleet::dismiss},
        {"AddSupply", &Fleet::supply},
        {"FleetFormation", &Fleet::arrange},
        {"RepairAllShips", &Fleet::repairHulls},
        {"RepairShip", &Fleet::restoreHulls},
    };
    enterOn(Fleet{{entry}}, HANDLERS, asked);
}

}  // namespace practice
