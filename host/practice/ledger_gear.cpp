// The ledger's page for what ships, captain and officers are equipped with, and how it becomes better.
#include <span>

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

// What it becomes, or 0.
int upgradeOf(Rows upgrades, int id) {
    return getInt(rowWith(upgrades, "base_item_id", id), "id");
}

// For the pieces that the request names: nails by their wear, and gold for those that are missing.
struct RepairBill {
    int64_t nails = 0, golds = 0;
};

constexpr int NAILS = 26;

RepairBill repairBill(const Value& memory, const Value& request) {
    constexpr int64_t WEAR_A_KEG = 20;
    int64_t wear = 0;
    for (const Value& piece : thingsInBag(memory, ThingKind::shipEquipment))
        if (holds(getArray(request, "equipIds"), getInt(piece, "uniqueId")))
            wear += getInt(piece, "maxDurable") - getInt(piece, "durable");
    const int64_t nails = (wear + WEAR_A_KEG - 1) / WEAR_A_KEG;
    return {nails, std::max<int64_t>(nails - countOf(memory, ThingKind::item, NAILS), 0)};
}

struct Gear : Belongings {
    void equip() {
        Value* ship = rowToChange(memory, "ships", "id", getInt(request, "shipId"));
        if (!ship) return;
        for (const auto& [slot, asked] : {std::pair{"bow_icon_id", "bowIconId"}, {"bow_gun_id", "bowGunId"},
                 {"spinnaker_id", "spinnakerIds"}, {"armor_id", "armorIds"}, {"cannon_id", "cannonIds"}}) {
            fit(*ship, slot, -1);
            copy(*ship, slot, json::member(request, asked));
            fit(*ship, slot, 1);
        }
    }

    Value* pieceToChange(int id) { return thingInBag(ThingKind::shipEquipment, id); }

    // The ship that has this piece fitted.
    Value* carrierOf(int pieceId) {
        for (const char* place : SHIP_LISTS)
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
        for (const char* slot : GARMENTS) {
            for (const Value& former : getArray(json::member(wearer, "worn"), slot))
                if (Value* piece = garment(getInt(former, "uniqueId"))) add(*piece, "amount", 1);
            list(at(wearer, "worn"), slot).Clear();
            Value* piece = garment(getInt(request, slot + std::string("Id")));
            if (!piece) continue;
            add(*piece, "amount", -1);
            set(append(at(wearer, "worn"), slot),
                {{"uniqueId", getInt(*piece, "uniqueId")}, {"iid", getInt(*piece, "equipmentId")}});
        }
    }

    Value* garment(int id) { return thingInBag(ThingKind::characterEquipment, id); }

    void repairPieces() {
        const RepairBill bill = repairBill(memory, request);
        spend(ThingKind::item, NAILS, bill.nails);
        pay(bill.golds, "golds");
        for (const Value& id : getArray(request, "equipIds"))
            if (Value* piece = pieceToChange(id.GetInt()))
                set(*piece, {{"durable", getInt(*piece, "maxDurable")}});
    }

    // The reinforcement stays.
    void upgradePiece() {
        changePiece(getInt(request, "unique_id"), [this](Value& piece) {
            const int next = upgradeOf(ledger.table("SDShipEquipmentUpgrade"), getInt(piece, "equipmentId"));
            if (next == 0) return;
            set(piece, {{"equipmentId", next}});
            makeAsNew(piece);
            addBonuses(piece, "optionalvalue", PIECE_FIGURES, 1);
        });
    }

    // What is fitted and reinforced stays.
    void upgradeShip() {
        Value* ship = rowToChange(memory, "dockShips", "id", getInt(request, "unique_id"));
        const int next = ship ? upgradeOf(ledger.table("SDShipUpgrade"), getInt(*ship, "sid")) : 0;
        if (next == 0) return;
        for (const char* slot : SLOTS) fit(*ship, slot, -1);
        changeClass(*ship, next);
        for (const char* slot : SLOTS) fit(*ship, slot, 1);
        addBonuses(*ship, "optional_value", SHIP_FIGURES, 1);
    }

    // A material has a range for each figure. At first it gives the least, and another each time after that.
    std::string bonusesOf(int materialId) const {
        constexpr int STEP = 4;  // comes past all figures of the ranges that there are
        const Value& material = rowWith(ledger.table("items"), "id", materialId);
        return joined(
            StrUtils::SplitString(json::getText(material, "property2"), ','),
            [this](const std::string& range) {
                const auto bounds = StrUtils::SplitStringToInt(StrUtils::ReplaceString(range, ",", "~"));
                const int size = bounds.back() - bounds.front() + 1;
                return std::to_string(bounds.front() + STEP * getInt(memory, "rolls") % size);
            },
            ",");
    }

    void addBonuses(Value& thing, const char* bonuses, std::span<const char* const> figures, int sign) {
        const auto values = StrUtils::SplitStringToInt(json::getText(thing, bonuses));
        for (size_t place = 0; place < std::min(values.size(), figures.size()); ++place)
            add(thing, figures[place], sign * values[place]);
    }

    // The former bonuses make way for the new ones. Another roll names its material in another field.
    void reinforce(Value& thing, const char* material, const char* bonuses,
        std::pair<const char*, const char*> asked, std::span<const char* const> figures) {
        const bool isAnotherRoll = request.HasMember(asked.second);
        const int materialId = getInt(request, isAnotherRoll ? asked.second : asked.first);
        set(memory, {{"isReplaced", getInt(thing, material) > 0},
                        {"rolls", isAnotherRoll ? getInt(memory, "rolls") + 1 : 0}});
        addBonuses(thing, bonuses, figures, -1);
        set(thing, {{material, materialId}});
        copy(thing, bonuses, bonusesOf(materialId));
        addBonuses(thing, bonuses, figures, 1);
    }

    void reinforceShip() {
        Value* ship = rowToChange(memory, "ships", "id", getInt(request, "shipId"));
        if (!ship) return;
        reinforce(*ship, "optionId1", "optional_value", {"ItemId", "optionalItem1"}, SHIP_FIGURES);
        keepSuppliesAboard();
    }

    void reinforcePiece() {
        changePiece(getInt(request, "equipmentId"), [this](Value& piece) {
            reinforce(
                piece, "optionalId", "optionalvalue", {"optionalItemId", "optionalItem"}, PIECE_FIGURES);
        });
    }
};

struct GearSums : Summary {
    // Each by its id, with the place in the fleet of the ship that carries it.
    void addPieces() const {
        for (const Value& piece : thingsInBag(memory, ThingKind::shipEquipment)) {
            const int id = getInt(piece, "uniqueId");
            Value& row = append(sums, "gear");
            set(row, {{"uniqueId", id}, {"itemId", getInt(piece, "equipmentId")}, {"place", -1}});
            for (const auto& [name, value] : piece.GetObject()) copy(row, name.GetString(), value);
            for (const Value& ship : getArray(memory, "ships"))
                for (const char* slot : Belongings::SLOTS)
                    if (std::ranges::count(Belongings::fittedIn(ship, slot), id) > 0)
                        set(row, {{"place", getInt(ship, "position") - 1}});
        }
    }

    void addRepair() const {
        const RepairBill bill = repairBill(memory, request);
        set(at(sums, "gearRepair"), {{"nails", bill.nails}, {"golds", bill.golds}});
    }
};

}  // namespace

void enterGear(std::string_view asked, const Entry& entry) {
    static const Handlers<Gear> HANDLERS = {
        {"EquipShip", &Gear::equip},
        {"EquipHero", &Gear::dressHero},
        {"EquipCompany", &Gear::dressOfficer},
        {"FireCaptain", &Gear::undressFired},
        {"RepairAllEquipment", &Gear::repairPieces},
        {"ShipEquipUpgrade", &Gear::upgradePiece},
        {"ShipUpgrade", &Gear::upgradeShip},
        {"ReinforceShip", &Gear::reinforceShip},
        {"RerollShip", &Gear::reinforceShip},
        {"ReinforceEquip", &Gear::reinforcePiece},
        {"RerollEquip", &Gear::reinforcePiece},
    };
    enterOn(Gear{{entry}}, HANDLERS, asked);
}

void addGearSums(const Summary& summary) {
    const GearSums all{summary};
    all.addPieces();
    all.addRepair();
}

}  // namespace practice
