// The ledger's page for things that are thrown away, taken apart, used in a battle or sent by mail.
#include "core/util/strings.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

struct Things : Belongings {
    void discard() { takeAway(getInt(request, "uniqueId"), amountOf("count")); }

    void dismantlePiece() {
        const int id = getInt(request, "unique_id");
        const Value piece(rowWith(things(memory, ThingKind::shipEquipment), "uniqueId", id), allocator);
        if (useUp(pocket(ThingKind::shipEquipment), "uniqueId", id, 1))
            salvage(ThingKind::shipEquipment, getInt(piece, "equipmentId"), getInt(piece, "optionalId"));
    }

    void dismantleShip() {
        const int id = getInt(request, "ship_unique_id");
        const Value ship(rowWith(getArray(memory, "dockShips"), "id", id), allocator);
        if (takeShip(id)) salvage(ThingKind::ship, getInt(ship, "sid"), getInt(ship, "optionId1"));
    }

    // By the table, or else what it was built from; and the material that it was reinforced with.
    void salvage(ThingKind kind, int id, int reinforcement) {
        Value& yield = at(memory, "yield");
        const auto addItem = [&](int itemId, int amount) {
            if (itemId > 0)
                set(append(yield, "items"),
                    {{"item_type", int(ThingKind::item)}, {"item_id", itemId}, {"item_amount", amount}});
        };
        for (const Value& row : ledger.table("SDItemDisassemble")) {
            if (getInt(row, "item_type") != int(kind) || getInt(row, "item_id") != id) continue;
            const auto items = StrUtils::SplitStringToInt(json::getText(row, "disassemble_loot")),
                       amounts = StrUtils::SplitStringToInt(json::getText(row, "disassemble_num"));
            for (size_t place = 0; place < std::min(items.size(), amounts.size()); ++place)
                addItem(items[place], amounts[place]);
            set(yield, {{"sailorCoins", getInt(row, "nbadge_num")}});
        }
        for (const Value& design : ledger.table("drawings_design"))
            if (yield.IsNull() && getInt(design, "define_id") == id &&
                getInt(design, "type") == int(kind) - 1)
                for (const auto& [item, amount] : MATERIALS)
                    addItem(getInt(design, item), getInt(design, amount));
        addItem(reinforcement, 1);
    }

    // The battle tells how much is left of each stack.
    void useInBattle() {
        for (const Value& left : getArray(request, "usedProps")) {
            const int id = getInt(left, "id");
            if (Value* stack = thingInBag(ThingKind::item, id))
                useUp(pocket(ThingKind::item), "uniqueId", id,
                    getInt64(*stack, "amount") - getInt64(left, "num"));
        }
    }

    void post() {
        add(memory, "coins", -amountOf("coinNum"));
        useUp(pocket(ThingKind(getInt(request, "attachType"))), "uniqueId", getInt(request, "attachId"),
            amountOf("attachAmount"));
    }
};

}  // namespace

void enterThings(std::string_view asked, const Entry& entry) {
    static const Handlers<Things> HANDLERS = {
        {"DestoryItems", &Things::discard},
        {"DisassembleShip", &Things::dismantleShip},
        {"DisassembleShipPart", &Things::dismantlePiece},
        {"EndFight", &Things::useInBattle},
        {"SendMail", &Things::post},
    };
    enterOn(Things{{entry}}, HANDLERS, asked);
}

}  // namespace practice
