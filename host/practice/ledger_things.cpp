// The ledger's page for things that are built, taken apart, thrown away, used in a battle or sent by mail.
#include "core/util/strings.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Keeps the player's shipyard and workshop, and takes things out of the bag when they are
// scrapped, spent in a battle or mailed. A request first lets the elapsed time pass and hands over
// what was finished meanwhile, so the handlers see only builds that still have time left. They
// read request and the ledger's tables and change memory, where plan leaves its reckoning under
// "job" and salvage its findings under "yield". Finishing early goes through the same delivery as
// waiting, and taking apart removes the thing before anything is salvaged from it.
struct Things : Belongings {
    // What the asked plans take: more silver and material in a city that makes too little, less material and
    // time for those who have practice, and less time for a shipwright.
    void plan() {
        // Material is scaled by two percentages at once, so its divisor is a hundred times a
        // hundred. That keeps the sum in whole numbers until one last division.
        constexpr int64_t WHOLE = 100, IN_A_WEAK_CITY = 110, PARTS = WHOLE * WHOLE;
        const Value& drawing =
            rowWith(things(memory, ThingKind::drawing), "uniqueId", getInt(request, "drawingId"));
        // The request may name the plan itself; the player's drawing is asked only if it does not.
        const int planId = getInt(request, "item_id", getInt(drawing, "iid"));
        const Value& design = rowWith(ledger.table("drawings_design"), "iid", planId);
        const int64_t manufacture = getInt64(ledger.sums(request, memory, allocator), "manufacture");
        const bool isWeakCity = manufacture < getInt(design, "manufacture_req");
        // The surcharge falls on silver and material, not on time.
        const int64_t percent = isWeakCity ? IN_A_WEAK_CITY : WHOLE;
        const Craft craft = getInt(design, "type") ? gunfounding : shipbuilding;
        const Value& level = levelIn(memory, ledger, craft);
        // Both are the percentages that remain after the savings. A time effect of 10 and 5 levels
        // of shipwright leave 100 - 10 - 15 = 75, so 200 minutes become 150.
        const int64_t material = WHOLE - getInt(level, "SkillMaterialEffect"),
                      time = WHOLE - getInt(level, "SkillTimeEffect") -
                             3 * skillLevel(memory, skill::SHIPWRIGHT),
                      minutes = getInt64(design, "required_time") * time / WHOLE;
        // Starting from an empty object drops the job of an earlier request, whose materials would
        // otherwise stay in the list that is appended to below.
        Value& job = at(memory, "job").SetObject();
        set(job, {{craft == shipbuilding ? "shipClass" : "equipmentId", getInt(design, "define_id")},
                     {"planId", planId}, {"craft", craft}, {"minutes", minutes}, {"endTime", minutes * 60},
                     {"coins", getInt64(design, "coin") * percent / WHOLE}});
        // Rounded up, so that a saving never makes a fraction free: 5 pieces at 110 and 95 percent
        // are 52250 parts, which is 5.225 and costs 6. A material with an amount of zero is left
        // out.
        for (const auto& [item, amount] : MATERIALS)
            if (const int64_t parts = getInt64(design, amount) * percent * material)
                set(append(job, "materials"),
                    {{"item_id", getInt(design, item)}, {"item_amount", (parts + PARTS - 1) / PARTS}});
    }

    void passTime() {
        // The time passed counts in seconds, like endTime, which plan makes from minutes. It has
        // to be added before deliver looks at the builds.
        for (Value& build : list(memory, "builds")) add(build, "currentTime", getInt64(memory, "passed"));
        deliver();
    }

    void deliver() {
        const auto isDone = [](const Value& build) {
            return getInt64(build, "currentTime") >= getInt64(build, "endTime");
        };
        // Finished builds leave the list as they are handed over, so that a later call cannot
        // deliver them again.
        for (const Value& build : takeOut(memory, "builds", isDone)) {
            if (build.HasMember("shipClass"))
                set(launch(getInt(build, "shipClass"), "dockShips", getInt64(build, "coins")),
                    {{"city_id", getInt(build, "cityId")}});
            // The amount is the answer to HasMember, so a build without equipment receives 0
            // pieces and one with it receives 1.
            receive(ThingKind::shipEquipment, getInt(build, "equipmentId"), build.HasMember("equipmentId"));
        }
    }

    // An hour costs a gold, also one that has only begun.
    void finish() {
        Value* build = rowToChange(memory, "builds", "id", getInt(request, "shipManufactureId"));
        if (!build) return;
        const int64_t end = getInt64(*build, "endTime");
        // Rounds up to whole hours, so one second more than an hour costs 2. The price comes from
        // currentTime and must be paid before that is moved to the end. As passTime has already
        // delivered what was done, at least one second is left here.
        pay((end - getInt64(*build, "currentTime") + HOUR - 1) / HOUR, "golds");
        set(*build, {{"currentTime", end}});
        deliver();
    }

    // Half of its price comes back.
    void cancel() {
        // A build that ended before this request was already delivered by passTime, so it is no
        // longer found and nothing is paid back.
        const int id = getInt(request, "shipManufactureId");
        for (const Value& build :
            takeOut(memory, "builds", [id](const Value& build) { return getInt(build, "id") == id; }))
            add(memory, "coins", getInt64(build, "coins") / 2);
    }

    void discard() { takeAway(getInt(request, "uniqueId"), amountOf("count")); }

    void dismantlePiece() {
        const int id = getInt(request, "unique_id");
        // A copy, because the row may be gone after useUp while salvage still reads its slots.
        const Value piece(rowWith(things(memory, ThingKind::shipEquipment), "uniqueId", id), allocator);
        // Only a piece that was really taken yields anything, so asking twice for the same one
        // does not pay twice.
        if (useUp(pocket(ThingKind::shipEquipment), "uniqueId", id, 1))
            salvage(ThingKind::shipEquipment, getInt(piece, "equipmentId"), piece);
    }

    void dismantleShip() {
        const int id = getInt(request, "ship_unique_id");
        const Value ship(rowWith(getArray(memory, "dockShips"), "id", id), allocator);
        if (takeShip(id)) salvage(ThingKind::ship, getInt(ship, "sid"), ship);
    }

    // By the table, or else what it was built from; and the materials that it was reinforced with.
    void salvage(ThingKind kind, int id, const Value& thing) {
        Value& yield = at(memory, "yield");
        const auto addItem = [&](int itemId, int amount) {
            if (itemId > 0)
                set(append(yield, "items"),
                    {{"item_type", int(ThingKind::item)}, {"item_id", itemId}, {"item_amount", amount}});
        };
        // Loot and amounts are two lists that belong together place by place. If one is longer,
        // its surplus is ignored: three ids with two amounts give two entries.
        for (const Value& row : ledger.table("SDItemDisassemble")) {
            if (getInt(row, "item_type") != int(kind) || getInt(row, "item_id") != id) continue;
            const auto items = StrUtils::SplitStringToInt(json::getText(row, "disassemble_loot")),
                       amounts = StrUtils::SplitStringToInt(json::getText(row, "disassemble_num"));
            for (size_t place = 0; place < std::min(items.size(), amounts.size()); ++place)
                addItem(items[place], amounts[place]);
            set(yield, {{"sailorCoins", getInt(row, "nbadge_num")}});
        }
        // Yield is still null only if the table gave nothing. The first design that adds an item
        // ends this, so a second design for the same thing adds no more. A design's type is one
        // less than its ThingKind.
        for (const Value& design : ledger.table("drawings_design"))
            if (yield.IsNull() && getInt(design, "define_id") == id &&
                getInt(design, "type") == int(kind) - 1)
                for (const auto& [item, amount] : MATERIALS)
                    addItem(getInt(design, item), getInt(design, amount));
        // Must come after the designs, since a reinforcement added earlier would make yield more
        // than null and shut them out. An empty slot, with id 0, adds nothing.
        for (const char* slot : {"optionalId", "optionId1", "optionId2"}) addItem(getInt(thing, slot), 1);
    }

    // The battle tells how much is left of each stack.
    void useInBattle() {
        for (const Value& left : getArray(request, "usedProps")) {
            const int id = getInt(left, "id");
            // What was used is the difference: a stack of 10 with 7 left loses 3. Stacks that are
            // not in the bag are passed over.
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
    // Asking for the requirements and starting to build share one method, so both get the same
    // figures.
    static const Handlers<Things> HANDLERS = {
        {"BuildShip", &Things::plan},
        {"GetBuildRequire", &Things::plan},
        {"FinishBuilding", &Things::finish},
        {"CancelBuild", &Things::cancel},
        {"DestoryItems", &Things::discard},
        {"DisassembleShip", &Things::dismantleShip},
        {"DisassembleShipPart", &Things::dismantlePiece},
        {"EndFight", &Things::useInBattle},
        {"SendMail", &Things::post},
    };
    Things things{{entry}};
    // Has to run before the handler, because finish and cancel count on done builds being gone.
    things.passTime();
    enterOn(things, HANDLERS, asked);
}

}  // namespace practice
