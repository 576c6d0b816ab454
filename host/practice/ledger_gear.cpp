// The ledger's page for what ships, captain and officers are equipped with, and how it becomes better.
#include "core/util/joined.h"
#include "core/util/strings.h"
#include "data/number_lists.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Fits pieces to ships and garments to people, repairs and upgrades them, and rolls the bonuses
// that materials bring. enterGear runs one Gear method for a request, and addGearSums works out
// the lists and the repair price for display. Both sides use repairBill, so the price shown and
// the price paid come from one calculation. The counter "rolls" in memory decides which bonus
// comes next.
constexpr int NAILS = 26;

// For the asked pieces: nails by their wear, and the worth in gold of those that are missing.
std::pair<int64_t, int64_t> repairBill(const Value& memory, const Value& request, Ledger& ledger) {
    constexpr int64_t WEAR_A_KEG = 20;
    int64_t wear = 0;
    for (const Value& piece : things(memory, ThingKind::shipEquipment))
        if (holds(getArray(request, "equipIds"), getInt(piece, "uniqueId")))
            wear += getInt(piece, "maxDurable") - getInt(piece, "durable");
    // Nails are rounded up over the wear of all asked pieces together: a wear of 45 takes (45 +
    // 19) / 20 = 3 nails. With one in the bag, two are missing, and their silver price is rounded
    // up to whole gold.
    const int64_t nails = (wear + WEAR_A_KEG - 1) / WEAR_A_KEG,
                  missing = std::max<int64_t>(nails - countOf(memory, ThingKind::item, NAILS), 0),
                  price = getInt(rowWith(ledger.table("items"), "id", NAILS), "price");
    return {nails, (missing * price + SILVER_A_GOLD - 1) / SILVER_A_GOLD};
}

struct Gear : Belongings {
    Value* pieceToChange(int id) { return thingInBag(ThingKind::shipEquipment, id); }

    void equip() {
        Value* ship = rowToChange(memory, "ships", "id", getInt(request, "shipId"));
        if (!ship) return;
        // First the ship's field, then the request's name for it. The request's value replaces
        // what the slot held.
        for (const auto& [slot, asked] : {std::pair{"bow_icon_id", "bowIconId"}, {"bow_gun_id", "bowGunId"},
                 {"spinnaker_id", "spinnakerIds"}, {"armor_id", "armorIds"}, {"cannon_id", "cannonIds"}})
            copy(*ship, slot, json::member(request, asked));
    }

    // The hero's garments lie in memory itself, so memory is the wearer.
    void dressHero() { dress(memory); }

    // Both id and isCaptain have to match, so an id that a captain shares with another officer
    // dresses the one who is meant.
    void dressOfficer() {
        for (Value& officer : list(memory, "officers"))
            if (getInt(officer, "id") == getInt(request, "id") &&
                getInt(officer, "isCaptain") == getInt(request, "isCaptain"))
                dress(officer);
    }

    void dress(Value& wearer) {
        for (const char* slot : GARMENTS) {
            // Emptied before the bag is searched, so an id that is not in the bag takes the
            // garment off. The garment stays in the bag; the slot merely refers to it.
            list(at(wearer, "worn"), slot).Clear();
            const int id = getInt(request, slot + std::string("Id"));
            if (const Value* garment = thingInBag(ThingKind::characterEquipment, id))
                set(append(at(wearer, "worn"), slot),
                    {{"uniqueId", id}, {"iid", getInt(*garment, "equipmentId")}});
        }
    }

    void repairPieces() {
        // The bill comes first: it reads the wear and the count of nails, and the steps below
        // change both.
        const auto [nails, golds] = repairBill(memory, request, ledger);
        spend(ThingKind::item, NAILS, nails);
        pay(golds, "golds");
        for (const Value& id : getArray(request, "equipIds"))
            if (Value* piece = pieceToChange(id.GetInt()))
                set(*piece, {{"durable", getInt(*piece, "maxDurable")}});
    }

    // As good as new. What is fitted and reinforced stays.
    void upgradePiece() {
        Value* piece = pieceToChange(getInt(request, "unique_id"));
        upgrade(piece, "equipmentId", "SDShipEquipmentUpgrade", {"durable"});
    }

    void upgradeShip() {
        // Looks among the docked ships alone; one that sails with the fleet is not found and stays
        // as it is.
        Value* ship = rowToChange(memory, "dockShips", "id", getInt(request, "unique_id"));
        upgrade(ship, "sid", "SDShipUpgrade", {"hp", "current_hp_max"});
    }

    void upgrade(Value* thing, const char* id, const char* table, std::initializer_list<const char*> worn) {
        // The row whose base_item_id is the present model names the next one by its id. A null
        // thing looks up 0, for which the table must have no row: the empty result returns before
        // thing is used.
        const Value& next = rowWith(ledger.table(table), "base_item_id", thing ? getInt(*thing, id) : 0);
        if (next.ObjectEmpty()) return;
        set(*thing, {{id, getInt(next, "id")}});
        for (const char* figure : worn) thing->RemoveMember(figure);
    }

    // Each roll gives another value of the range.
    int valueIn(const std::string& range) const {
        constexpr int STEP = 4;  // comes past all figures of the ranges that there are
        const auto bounds = StrUtils::SplitStringToInt(StrUtils::ReplaceString(range, ",", "~"));
        // Both bounds belong to the range. For 3 to 8 the width is 6: roll 1 gives 3 + 4 % 6 = 7,
        // roll 2 gives 3 + 8 % 6 = 5, roll 3 gives 3. A single number gives itself each time. The
        // range must hold at least one number.
        return bounds.front() + STEP * getInt(memory, "rolls") % (bounds.back() - bounds.front() + 1);
    }

    // A material has a range for each figure. What it brings is one text with what the other slot holds.
    void reinforce(Value* thing, const char* material, const char* bonuses, int materialId, int slot = 0) {
        // A thing that is not found uses up no roll. Otherwise isReplaced is noted before the new
        // material overwrites the old, and the counter rises before valueIn reads it.
        if (!thing) return;
        set(memory, {{"isReplaced", getInt(*thing, material) > 0}, {"rolls", getInt(memory, "rolls") + 1}});
        set(*thing, {{material, materialId}});
        const Value& item = rowWith(ledger.table("items"), "id", materialId);
        const auto ranges = StrUtils::SplitString(json::getText(item, "property2"), ',');
        // The text holds two slots parted by "-", with commas between the figures. Both are read
        // and written back, though one alone changes, so the other slot's bonuses survive.
        auto slots = get_ship_enhance_value_array_from_string(json::getText(*thing, bonuses));
        // Figures beyond the material's ranges become 0, so nothing of the former material
        // remains.
        for (size_t place = 0; int& bonus : slots[slot].values)
            bonus = place < ranges.size() ? valueIn(ranges[place++]) : 0;
        const auto textOf = [](int bonus) { return std::to_string(bonus); };
        copy(*thing, bonuses,
            joined(slots[0].values, textOf, ",") + "-" + joined(slots[1].values, textOf, ","));
    }

    void reinforceShip() {
        const int second = getInt(request, "optionalItem2");  // another roll names the material by its slot
        const bool isSecond = second > 0 || getInt(request, "ItemType") == 2;  // the slot, despite its name
        // The three fields are added up to find the material, which works as long as one of them
        // at most is set. An optionalItem2 of 31 gives material 31 in the second slot; isSecond
        // serves as the index 0 or 1.
        reinforce(rowToChange(memory, "ships", "id", getInt(request, "shipId")),
            isSecond ? "optionId2" : "optionId1", "optional_value",
            getInt(request, "ItemId") + getInt(request, "optionalItem1") + second, isSecond);
    }

    // A piece has one material, so its bonuses go to slot 0, the default.
    void reinforcePiece() {
        reinforce(pieceToChange(getInt(request, "equipmentId")), "optionalId", "optionalvalue",
            getInt(request, "optionalItemId") + getInt(request, "optionalItem"));
    }
};

struct GearSums : Summary {
    // The spare ones first, the best in front. Each has the place of its ship, and each ship a list of guns.
    void addPieces() const {
        // A place of -1 means fitted nowhere; the ships below overwrite it for what they carry.
        for (const Value& piece : things(memory, ThingKind::shipEquipment))
            set(append(sums, "gear", piece), {{"place", -1}});
        // Compares amount, then refPrice, both falling: (1, 500) comes before (1, 300), and that
        // before (0, 900). Equals keep their order in the bag.
        std::ranges::stable_sort(list(sums, "gear"), std::greater(), [](const Value& piece) {
            return std::pair(getInt(piece, "amount"), getInt64(piece, "refPrice"));
        });
        for (const Value& ship : getArray(memory, "ships"))
            for (const char* slot : Belongings::SLOTS)
                for (const int id : Belongings::fittedIn(ship, slot))
                    if (Value* piece = rowToChange(sums, "gear", "uniqueId", id)) {
                        set(*piece, {{"place", getInt(ship, "position") - 1}});
                        // place counts from 0, but the key uses the position itself: position 2
                        // gives place 1 and the list "p2". The gun is added after its place is
                        // set, so its entry there has it too.
                        if (slot == std::string_view("cannon_id"))
                            append(at(sums, "guns"), ("p" + std::to_string(getInt(ship, "position"))).c_str(),
                                *piece);
                    }
    }

    // The bill for the request's equipIds, with nothing spent.
    void addRepair() const {
        const auto [nails, golds] = repairBill(memory, request, ledger);
        set(at(sums, "gearRepair"), {{"nails", nails}, {"golds", golds}});
    }
};

}  // namespace

void enterGear(std::string_view asked, const Entry& entry) {
    // A reroll runs the same method as the first reinforcement; the names of the request's fields
    // tell them apart.
    static const Handlers<Gear> HANDLERS = {
        {"EquipShip", &Gear::equip},
        {"EquipHero", &Gear::dressHero},
        {"EquipCompany", &Gear::dressOfficer},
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
