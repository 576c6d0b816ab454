// The ledger's page for things that are found, counted and used up.
#include "core/util/strings.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Takes items from the bag for training, exchange, battle and flight, and puts in what a day's
// calendar, a maze or a dismantled thing yields. Each request runs one handler, which reads
// request and the ledger's tables and changes memory. Where an item pays for something, the
// handler leaves the outcome there under "taken"; salvage leaves its findings under "yield" and
// count its answers under "counted". Taking apart copies the thing, removes it and only then
// salvages, in that order.
struct Uses : Belongings {
    void discard() { takeAway(getInt(request, "uniqueId"), amountOf("count")); }

    void dismantlePiece() {
        const int id = getInt(request, "unique_id");
        // Copied, because useUp may remove the row that the next lines still read.
        const Value piece(rowWith(thingsInBag(memory, ThingKind::shipEquipment), "uniqueId", id), allocator);
        // Nothing is salvaged unless a piece was really used up, so a repeated request stays
        // without yield.
        if (useUp(pocket(ThingKind::shipEquipment), "uniqueId", id, 1))
            salvage(ThingKind::shipEquipment, getInt(piece, "equipmentId"), getInt(piece, "optionalId"));
    }

    void dismantleShip() {
        const int id = getInt(request, "ship_unique_id");
        const Value ship(rowWith(getArray(memory, "dockShips"), "id", id), allocator);
        // A ship that could not be taken from the dock yields nothing.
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
            // The two texts are read as parallel lists. Where their lengths differ, only the
            // places that both have are used.
            const auto items = StrUtils::SplitStringToInt(json::getText(row, "disassemble_loot")),
                       amounts = StrUtils::SplitStringToInt(json::getText(row, "disassemble_num"));
            for (size_t place = 0; place < std::min(items.size(), amounts.size()); ++place)
                addItem(items[place], amounts[place]);
            set(yield, {{"sailorCoins", getInt(row, "nbadge_num")}});
        }
        // Runs only while yield is null, which means that the table had no row for this thing.
        // Once a design has added an item, later ones are skipped.
        for (const Value& design : ledger.table("drawings_design"))
            if (yield.IsNull() && getInt(design, "define_id") == id &&
                getInt(design, "type") == int(kind) - 1)
                for (const auto& [item, amount] : MATERIALS)
                    addItem(getInt(design, item), getInt(design, amount));
        // Added last, because it would otherwise fill yield and keep the designs from being looked
        // at. An id of 0 adds nothing.
        addItem(reinforcement, 1);
    }

    // Which treatise is used up comes from memory, not from the request. "taken" gets the number
    // really spent, which can be less than was asked for.
    void train() {
        set(memory, {{"taken", spend(ThingKind::item, getInt(memory, "treatiseId"), amountOf("num"))}});
    }

    void study() {
        // The skill's own row tells which item it is learned with; the request names only the
        // skill and the count.
        const Value& skill = rowWith(ledger.table("proficiency"), "id", getInt(request, "proficiencyId"));
        set(memory, {{"taken", spend(ThingKind::item, getInt(skill, "item_need"), amountOf("count"))}});
    }

    // At the holiday sale, things and sails are had for biscuit, as long as there is enough of both.
    void exchange() {
        constexpr int SAILS = 2;
        set(memory, {{"taken", 0}});
        Value* offer = rowToChange(memory, "holidayOffers", "unique_id", getInt(request, "unique_id"));
        // "taken" is already 0 here, so an unknown or sold-out offer does not keep the result of
        // an earlier request.
        if (!offer || getInt(*offer, "left_amount") == 0) return;
        const int id = getInt(*offer, "item_id"), cost = getInt(*offer, "cost_item_amount");
        add(*offer, "left_amount", -1);
        const bool isSail = getInt(*offer, "type") == SAILS;
        const int64_t paid = spend(ThingKind::item, getInt(*offer, "cost_item_id"), cost);
        set(memory, {{"taken", paid == cost}});
        if (!isSail) return give(ThingKind::item, id, 1);
        // A sail does not go into the bag: its row is already in the list and is only marked with
        // status 1.
        if (Value* sail = rowToChange(memory, "sails", "id", id)) set(*sail, {{"status", 1}});
    }

    // The battle tells how much is left of each stack.
    void useInBattle() {
        for (const Value& left : getArray(request, "usedProps")) {
            const int id = getInt(left, "id");
            // The battle reports what remains, so the loss is the difference: 12 held and 9 left
            // means 3 used.
            if (Value* stack = thingInBag(ThingKind::item, id))
                useUp(pocket(ThingKind::item), "uniqueId", id,
                    getInt64(*stack, "amount") - getInt64(left, "num"));
        }
    }

    // With a Smoke Pot.
    void flee() {
        constexpr int FLIGHT = 1, SMOKE_POT = 39;
        // Other ways of cancelling a fight cost nothing.
        if (getInt(request, "type") == FLIGHT) spend(ThingKind::item, SMOKE_POT, 1);
    }

    // What the calendar shows for the day. After its last day it begins anew.
    void signIn() {
        // Only a claim pays, and only while "signedIn" is 0. The flag is set at the end, so a
        // second claim gives nothing.
        if (!getInt(request, "is_claim") || getInt(memory, "signedIn")) return;
        const int day = getInt(memory, "daysInARow");
        // The number of rows is also taken for the last day, so the ids must run from 1 without
        // gaps. With 30 rows, day 29 leads to 30 and day 30 back to 1.
        const Rows calendar = ledger.table("SDDailyReward");
        const Value& reward = rowWith(calendar, "id", day);
        add(memory, "coins", getInt(reward, "coins"));
        add(memory, "golds", getInt(reward, "n_tickets"));
        give(ThingKind::item, getInt(reward, "items_id"), getInt(reward, "items_num"));
        give(ThingKind::ship, getInt(reward, "ships_id"), getInt(reward, "ships_num"));
        set(memory, {{"signedIn", 1}, {"daysInARow", day < std::ssize(calendar) ? day + 1 : 1}});
    }

    // The party brings its bag home. Who is cut off in a maze has neither used nor found anything.
    void leaveMaze() {
        // Pairs the field that counts what is still carried with the item it stands for in the
        // bag.
        static constexpr std::pair<const char*, int> CARRIED[] = {
            {"mazeKeys", 505}, {"mazeSalves", 506}, {"mazePlanks", 25}};
        for (const auto& [amount, itemId] : CARRIED) {
            const Value& packed = rowWith(getArray(memory, "mazePacked"), "item_id", itemId);
            // Only the change since packing is booked: 5 packed and 8 carried give 3, while 5
            // packed and 3 carried give -2. This holds only if packing itself took nothing from
            // the bag.
            give(ThingKind::item, itemId, getInt64(memory, amount) - getInt64(packed, "item_amount"));
            set(memory, {{amount, 0}});
        }
        // Cleared after the loop, which still needs it. With the counts at 0 as well, leaving a
        // second time changes nothing.
        list(memory, "mazePacked").Clear();
    }

    // How many the player has of each thing asked for.
    void count() {
        const auto kind = ThingKind(getInt(request, "item_type"));
        // Answers are appended, so those of the last query have to go first.
        list(memory, "counted").Clear();
        // Ids must be whole numbers, as GetInt requires. The answers keep the order of the
        // question, and an id asked twice is answered twice.
        for (const Value& id : getArray(request, "item_id"))
            set(append(memory, "counted"),
                {{"item_id", id.GetInt()}, {"item_count", countOf(memory, kind, id.GetInt())}});
    }
};

}  // namespace

void enterUses(std::string_view asked, const Entry& entry) {
    // The keys are the names as they are asked for, so the spelling of "DestoryItems" has to stay.
    static const Handlers<Uses> HANDLERS = {
        {"DestoryItems", &Uses::discard},
        {"DisassembleShip", &Uses::dismantleShip},
        {"DisassembleShipPart", &Uses::dismantlePiece},
        {"TrainSkillProficiency", &Uses::train},
        {"AddProficiency", &Uses::study},
        {"BuyHolidaySaleItem", &Uses::exchange},
        {"EndFight", &Uses::useInBattle},
        {"CancelFight", &Uses::flee},
        {"GetDailyReward", &Uses::signIn},
        {"EndMazeExplore", &Uses::leaveMaze},
        {"QueryItem", &Uses::count},
    };
    enterOn(Uses{{entry}}, HANDLERS, asked);
}

}  // namespace practice
