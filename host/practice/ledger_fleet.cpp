// The ledger's page for the fleet in port: crew, supplies, formation, and what ships and people wear.
#include <cmath>
#include <span>
#include <vector>

#include "core/util/joined.h"
#include "core/util/strings.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// In the order of a material's bonuses.
constexpr const char* SHIP_FIGURES[] = {
    "defence", "hp_max", "speed", "steer_speed", "max_crew_num", "cargo_size", "max_supply"};
constexpr const char* PIECE_FIGURES[] = {"attack", "defense", "maxDurable", "speed", "steer_speed"};

struct Fleet : Belongings {
    void hire() {
        const int hired = embark(amountOf("count")), batch = std::max(getInt(memory, "hireBatch"), 1);
        const int fees = getInt(request, "fastHire") ? (hired + batch - 1) / batch + 1 : 0;
        pay(hired * getInt64(memory, "crewPrice") + fees * getInt64(memory, "hireFee"));
        set(memory, {{"hired", hired}});
    }

    // Each ship gets what it requires before any gets more. Returns how many have found a berth.
    int embark(int sailors) {
        int left = sailors;
        for (const char* limit : {"crew_required", "max_crew_num"}) {
            for (Value& ship : list(memory, "ships")) {
                const int taken = std::max(std::min(left, getInt(ship, limit) - getInt(ship, "crew_num")), 0);
                add(ship, "crew_num", taken);
                left -= taken;
            }
        }
        return sailors - left;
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
        const int64_t loaded = std::min(amountOf("addAmount"), roomForSupply(memory));
        pay(loaded * getInt64(memory, "supplyPrice"));
        add(memory, "supply", loaded);
    }

    // The ships that the request does not name lie in the dock. Their sailors and goods stay with the fleet.
    void arrange() {
        const int64_t crew = sumOf(getArray(memory, "ships"), "crew_num");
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
            for (Value& officer : list(memory, "officers"))
                if (commands(officer, ship)) set(officer, {{"shipPosition", 0}});  // he leaves his cabin
        }
        for (const Value& ship : ships) {
            if (holds(fleet, getInt(ship, "id"))) continue;
            set(append(memory, holds(caught, getInt(ship, "id")) ? "catchShips" : "dockShips", ship),
                {{"position", -1}, {"crew_num", 0}});
        }
        embark(crew - sumOf(getArray(memory, "ships"), "crew_num"));
        keepSuppliesAboard();
        keepGoodsAboard();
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
        pay(cost, "golds");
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

    // The ship that has this piece fitted.
    Value* carrierOf(int pieceId) {
        for (const char* place : {"ships", "catchShips", "dockShips"})
            for (Value& ship : list(memory, place))
                for (const char* slot : SLOTS)
                    if (std::ranges::count(fittedIn(ship, slot), pieceId) > 0) return &ship;
        return nullptr;
    }

    // What changes a piece changes the ship that carries it.
    template <class Change>
    void changePiece(int id, Change change) {
        Value* piece = pieceToChange(id);
        if (!piece) return;
        Value* ship = carrierOf(id);
        if (ship) addFigures(*ship, *piece, -1);
        change(*piece);
        if (ship) addFigures(*ship, *piece, 1);
    }

    void dressHero() { dress(memory); }

    void dressOfficer() { dressOne(getInt(request, "id"), getInt(request, "isCaptain")); }

    // He leaves what he wears.
    void undressFired() { dressOne(getInt(request, "captainId"), 1); }

    void dressOne(int id, int isCaptain) {
        for (Value& officer : list(memory, "officers"))
            if (getInt(officer, "id") == id && getInt(officer, "isCaptain") == isCaptain) dress(officer);
    }

    // What is worn has left the bag, too.
    void dress(Value& wearer) {
        for (const auto& [slot, asked] : {std::pair{"head", "headId"}, {"clothes", "clothesId"},
                 {"weapon", "weaponId"}, {"access", "accessId"}, {"shoe", "shoeId"}}) {
            for (const Value& former : getArray(json::member(wearer, "worn"), slot))
                if (Value* piece = garment(getInt(former, "uniqueId"))) add(*piece, "amount", 1);
            list(at(wearer, "worn"), slot).Clear();
            Value* piece = garment(getInt(request, asked));
            if (!piece) continue;
            add(*piece, "amount", -1);
            set(append(at(wearer, "worn"), slot),
                {{"uniqueId", getInt(*piece, "uniqueId")}, {"iid", getInt(*piece, "equipmentId")}});
        }
    }

    Value* garment(int id) { return thingInBag(ThingKind::characterEquipment, id); }

    void repairPieces() {
        for (const Value& id : getArray(request, "equipIds"))
            if (Value* piece = pieceToChange(id.GetInt()))
                set(*piece, {{"durable", getInt(*piece, "maxDurable")}});
    }

    // Into the next item of the table. The reinforcement stays.
    void upgradePiece() {
        changePiece(getInt(request, "unique_id"), [this](Value& piece) {
            add(piece, "equipmentId", 1);
            makeAsNew(piece);
            addBonuses(piece, "optionalvalue", PIECE_FIGURES, 1);
        });
    }

    // The one class that can be upgraded is the Caravel.
    void upgradeShip() {
        constexpr int BRIGANTINE = 4;
        Value* ship = rowToChange(memory, "dockShips", "id", getInt(request, "unique_id"));
        if (ship) changeClass(*ship, BRIGANTINE);
    }

    // A material has a range for each figure: at first it gives the least, and at another roll the most.
    std::string bonusesOf(int materialId, bool isAnotherRoll) const {
        const Value& material = rowWith(ledger.table("items"), "id", materialId);
        return joined(
            StrUtils::SplitString(json::getText(material, "property2"), ','),
            [&](const std::string& range) {
                const auto bounds = StrUtils::SplitString(range, '~');
                return isAnotherRoll ? bounds.back() : bounds.front();
            },
            ",");
    }

    void addBonuses(Value& thing, const char* bonuses, std::span<const char* const> figures, int sign) {
        const auto values = StrUtils::SplitStringToInt(json::getText(thing, bonuses));
        for (size_t place = 0; place < std::min(values.size(), figures.size()); ++place)
            add(thing, figures[place], sign * values[place]);
    }

    // The former bonuses make way for the new ones.
    void reinforce(Value& thing, const char* material, const char* bonuses, int materialId,
        bool isAnotherRoll, std::span<const char* const> figures) {
        set(memory, {{"isReplaced", getInt(thing, material) > 0}});
        addBonuses(thing, bonuses, figures, -1);
        set(thing, {{material, materialId}});
        at(thing, bonuses).SetString(bonusesOf(materialId, isAnotherRoll).c_str(), allocator);
        addBonuses(thing, bonuses, figures, 1);
    }

    void reinforceShip(const char* material, bool isAnotherRoll) {
        Value* ship = rowToChange(memory, "ships", "id", getInt(request, "shipId"));
        if (!ship) return;
        reinforce(
            *ship, "optionId1", "optional_value", getInt(request, material), isAnotherRoll, SHIP_FIGURES);
        keepSuppliesAboard();
    }

    void reinforcePiece(const char* material, bool isAnotherRoll) {
        changePiece(getInt(request, "equipmentId"), [&](Value& piece) {
            reinforce(piece, "optionalId", "optionalvalue", getInt(request, material), isAnotherRoll,
                PIECE_FIGURES);
        });
    }

    void reinforceHull() { reinforceShip("ItemId", false); }

    void rollHullAgain() { reinforceShip("optionalItem1", true); }

    void reinforceGear() { reinforcePiece("optionalItemId", false); }

    void rollGearAgain() { reinforcePiece("optionalItem", true); }

    void keepSuppliesAboard() {
        const int64_t room = sumOf(getArray(memory, "ships"), "max_supply");
        set(memory, {{"supply", std::min(getInt64(memory, "supply"), room)}});
    }

    Value* pieceToChange(int id) { return thingInBag(ThingKind::shipEquipment, id); }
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
        {"EquipHero", &Fleet::dressHero},
        {"EquipCompany", &Fleet::dressOfficer},
        {"FireCaptain", &Fleet::undressFired},
        {"RepairAllEquipment", &Fleet::repairPieces},
        {"ShipEquipUpgrade", &Fleet::upgradePiece},
        {"ShipUpgrade", &Fleet::upgradeShip},
        {"ReinforceShip", &Fleet::reinforceHull},
        {"RerollShip", &Fleet::rollHullAgain},
        {"ReinforceEquip", &Fleet::reinforceGear},
        {"RerollEquip", &Fleet::rollGearAgain},
    };
    enterOn(Fleet{{entry}}, HANDLERS, asked);
}

}  // namespace practice
