// The ledger's page for the fleet in port: crew, supplies, formation and equipment.
#include <cmath>
#include <vector>

#include "data/number_lists.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"

namespace practice {

namespace {

struct Fleet : Belongings {
    // Each ship gets what it requires before any gets more.
    void hire() {
        int left = amountOf("count");
        const int batch = std::max(getInt(memory, "hireBatch"), 1);
        const int fees = getInt(request, "fastHire") ? (left + batch - 1) / batch + 1 : 0;
        pay(left * getInt64(memory, "crewPrice") + fees * getInt64(memory, "hireFee"));
        for (const char* limit : {"crew_required", "max_crew_num"}) {
            for (Value& ship : list(memory, "ships")) {
                const int taken = std::max(std::min(left, getInt(ship, limit) - getInt(ship, "crew_num")), 0);
                add(ship, "crew_num", taken);
                left -= taken;
            }
        }
    }

    // Those whom no ship requires go first.
    void dismiss() {
        int left = amountOf("fire_crew_num");
        for (const bool keepsRequired : {true, false}) {
            for (Value& ship : list(memory, "ships")) {
                const int kept = keepsRequired ? getInt(ship, "crew_required") : 0;
                const int gone = std::max(std::min(left, getInt(ship, "crew_num") - kept), 0);
                add(ship, "crew_num", -gone);
                left -= gone;
            }
        }
    }

    void supply() {
        pay(amountOf("addAmount") * getInt64(memory, "supplyPrice"));
        add(memory, "supply", amountOf("addAmount"));
    }

    // The ships that the request does not name lie in the dock, and keep no supplies.
    void arrange() {
        Value all;
        for (const char* place : {"ships", "catchShips", "dockShips"}) {
            for (const Value& ship : list(memory, place)) append(all, "ships", ship);
            list(memory, place).Clear();
        }
        for (const Value& name : getArray(request, "shipNames"))
            if (Value* ship = rowToChange(all, "ships", "id", getInt(name, "shipId")))
                at(*ship, "user_define_name").CopyFrom(json::member(name, "utf8Name"), allocator);

        const Rows fleet = getArray(request, "shipIds"), captains = getArray(request, "captainIds");
        const Rows ships = getArray(all, "ships"), caught = getArray(request, "catchShipId");
        for (size_t place = 0; place < fleet.size(); ++place) {
            const int id = fleet[place].GetInt();
            const Value& chosen = rowWith(ships, "id", id);
            if (chosen.ObjectEmpty() || rowToChange(memory, "ships", "id", id)) continue;
            Value& ship = append(memory, "ships", chosen);
            set(ship, {{"position", place + 1}});
            if (place < captains.size()) at(ship, "captain_id").CopyFrom(captains[place], allocator);
        }
        for (const Value& ship : ships) {
            if (holds(fleet, getInt(ship, "id"))) continue;
            set(append(memory, holds(caught, getInt(ship, "id")) ? "catchShips" : "dockShips", ship),
                {{"position", -1}, {"crew_num", 0}});
        }
        const int64_t room = sumOf(getArray(memory, "ships"), "max_supply");
        set(memory, {{"supply", std::min(getInt64(memory, "supply"), room)}});
    }

    // Both cost what the client reckons with (repair_rules.h): by the damage and the root of the rarity.
    void repairHulls() {
        using Places = std::vector<const char*>;
        int64_t cost = 0;
        for (const char* place :
            getInt(request, "type") ? Places{"dockShips"} : Places{"ships", "catchShips"})
            for (Value& ship : list(memory, place)) {
                const int whole = getInt(ship, "current_hp_max");
                cost += double(whole - getInt(ship, "hp")) * getInt(ship, "price") * weightOf(ship) /
                        getInt(memory, "repairDivisor") / std::max(getInt(ship, "hp_max"), 1);
                set(ship, {{"hp", whole}});
            }
        pay(cost);
    }

    void restoreHulls() {
        constexpr int WHOLE_FLEET = 0, WHOLE_DOCK = -2;
        const int asked = getInt(request, "shipId");
        int64_t cost = 0;
        for (const char* place : {"ships", "catchShips", "dockShips"}) {
            const int all = place == std::string_view("dockShips") ? WHOLE_DOCK : WHOLE_FLEET;
            for (Value& ship : list(memory, place)) {
                if (asked != all && asked != getInt(ship, "id")) continue;
                const int most = getInt(ship, "hp_max");
                cost += std::ceil((most - getInt(ship, "current_hp_max")) *
                                  json::getReal(memory, "restorePrice") * weightOf(ship));
                set(ship, {{"hp", most}, {"current_hp_max", most}});
            }
        }
        add(memory, "golds", -cost);
        set(memory, {{"cost", cost}});
    }

    double weightOf(const Value& ship) const {
        return std::sqrt(getInt(rowWith(ledger.table("ships"), "id", getInt(ship, "sid")), "rarity"));
    }

    void equip() {
        Value* ship = rowToChange(memory, "ships", "id", getInt(request, "shipId"));
        if (!ship) return;
        for (const auto& [slot, asked] : {std::pair{"bow_icon_id", "bowIconId"}, {"bow_gun_id", "bowGunId"},
                 {"spinnaker_id", "spinnakerIds"}, {"armor_id", "armorIds"}, {"cannon_id", "cannonIds"}}) {
            fit(*ship, slot, -1);
            at(*ship, slot).CopyFrom(json::member(request, asked), allocator);
            fit(*ship, slot, 1);
        }
    }

    // What is in these slots leaves the bag and adds to the ship's figures, or with -1 the reverse.
    void fit(Value& ship, const char* slot, int sign) {
        const Value& ids = json::member(ship, slot);
        for (const int id :
            ids.IsString() ? positiveNumbers(ids.GetString()) : std::vector{getInt(ship, slot)}) {
            Value* piece = pieceToChange(id);
            if (!piece) continue;
            add(*piece, "amount", -sign);
            add(ship, "defence", sign * getInt(*piece, "defense"));
            for (const char* figure : {"attack", "speed", "steer_speed"})
                add(ship, figure, sign * getInt(*piece, figure));
        }
    }

    void repairPieces() {
        for (const Value& id : getArray(request, "equipIds"))
            if (Value* piece = pieceToChange(id.GetInt()))
                set(*piece, {{"durable", getInt(*piece, "maxDurable")}});
    }

    // Into the next item of the table.
    void upgradePiece() {
        Value* piece = pieceToChange(getInt(request, "unique_id"));
        if (!piece) return;
        add(*piece, "equipmentId", 1);
        makeAsNew(*piece);
    }

    Value* pieceToChange(int id) { return rowToChange(at(memory, "bag"), "2", "uniqueId", id); }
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
        {"EquipShip", &Fleet::equip},
        {"RepairAllEquipment", &Fleet::repairPieces},
        {"ShipEquipUpgrade", &Fleet::upgradePiece},
    };
    enterOn(Fleet{{entry}}, HANDLERS, asked);
}

}  // namespace practice
