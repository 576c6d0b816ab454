// What follows from the memory, "$ledger" in a reply file, beside what the pages add to it.
#include <climits>
#include <utility>

#include "data/legacy/thing_names.h"
#include "engine/core/wall_clock.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// MOST_PRIZES is where the limit starts: addAskedShip adds the level of the skill PRIZE_CREW to
// it.
constexpr int GIFTS_A_DAY = 5, MOST_PRIZES = 2;

// The methods read the memory and write to `sums`, and some read back what an earlier one has put
// there, so they depend on the order in which Ledger::sums calls them.
struct Sums : Summary {
    void addClock() {
        // One reading serves all four, so they agree with each other. Hours, days and weeks end at
        // multiples of their length in this clock's count. Exactly on such a multiple the whole
        // span is left, never 0.
        const int64_t now = wallClock::seconds();
        set(sums, {{"tomorrow", now + 30 * HOUR}, {"hourLeft", HOUR - now % HOUR},
                      {"dayLeft", DAY - now % DAY}, {"weekLeft", WEEK - now % WEEK}});
    }

    // The task in hand isn't told yet, hence one less; an id of 0 gives 0 and not -1.
    void addLevels() {
        set(sums, {{"level", levelOf(memory)}, {"fameLevel", fameLevelOf(memory)},
                      {"toldTasks", std::max(getInt(memory, "companionTaskId") - 1, 0)}});
    }

    // By the ranks in the battle union and the trade union.
    void addTitles() {
        constexpr int FOR_A_SALE_OR_FIGHT = 10;
        set(sums, {{"unionPoints", unionPoints(memory, FOR_A_SALE_OR_FIGHT)}});
        constexpr int FIRST_OF_TRADE = 96;
        // The call is for its effect alone: `titles` is there as a list even if both ranks are 0.
        list(sums, "titles");
        // A battle rank of 3 gives the titles 1, 2 and 3, and a trade rank of 2 gives 96 and 97.
        // The two runs stay apart as long as the battle rank is below 96.
        for (const auto& [rank, first] : {std::pair{"battleRank", 1}, {"tradeRank", FIRST_OF_TRADE}})
            for (int title = first; title < first + getInt(memory, rank); ++title)
                append(sums, "titles", Value(title));
    }

    // Each with what it carries of the goods and the supplies.
    void addShips() {
        // The supplies belong to the whole fleet and are dealt out in the order of the ships, each
        // filled before the next. With 50 of them, ships that hold 30 and 40 get 30 and 20.
        int64_t toStow = getInt64(memory, "supply");
        for (const Value& ship : getArray(memory, "ships")) {
            int load = 0;
            for (const Value& lot : getArray(memory, "cargo"))
                if (getInt(lot, "shipId") == getInt(ship, "id"))
                    load += getInt(lot, "amount") * weightOf(ledger, getInt(lot, "goodsId"));
            const int64_t stowed = std::min(toStow, getInt64(ship, "max_supply"));
            toStow -= stowed;
            set(append(sums, "ships", ship), {{"current_cargo_size", load}, {"supply", stowed},
                                                 {"cargo_size", raisedBy(skillLevel(memory, skill::STOWAGE),
                                                                    getInt(ship, "cargo_size"))}});
        }
    }

    // It is as fast as its slowest ship, and with too few hands slower, down to half that speed.
    void addFleet() {
        // These are the ships that addShips has listed, not those of the memory: only they have
        // `current_cargo_size`, and their `cargo_size` is already raised by the skill.
        const Rows ships = getArray(sums, "ships");
        const int64_t crew = sumOf(ships, "crew_num"), maxCrew = sumOf(ships, "max_crew_num");
        const int64_t required = sumOf(ships, "crew_required");
        // With 30 hands of 40 it is 75 percent; with 10 of 40 it would be 25 and becomes 50. The
        // comparison also keeps a requirement of 0 from being divided by.
        const int64_t percent = crew < required ? std::max<int64_t>(100 * crew / required, 50) : 100;
        // INT_MAX gives way to the first ship's speed. Without ships nothing would replace it, so
        // an empty fleet starts from 0.
        int speed = ships.empty() ? 0 : INT_MAX;
        for (const Value& ship : ships) speed = std::min(speed, getInt(ship, "speed"));
        const bool needsRepair = std::ranges::any_of(
            ships, [](const Value& ship) { return getInt(ship, "hp") < getInt(ship, "current_hp_max"); });
        set(sums, {{"speed", raisedBy(officersLevel(memory, skill::SAIL_HANDLING), speed) * percent / 100},
                      {"needsRepair", needsRepair}, {"load", sumOf(ships, "current_cargo_size")},
                      {"maxLoad", sumOf(ships, "cargo_size")}, {"crew", crew}, {"maxCrew", maxCrew},
                      {"requiredCrew", required}, {"freeBerths", maxCrew - crew},
                      {"lacksCrew", crew < required}, {"maxSupply", sumOf(ships, "max_supply")},
                      {"enduranceDays", crew ? getInt(memory, "supply") / rationsADay(memory) : 0}});
    }

    // Of a day. Three ships lie in the dock free of charge; the warehouse takes a coin for each load beyond
    // its room, also one that has only begun.
    void addDues() {
        constexpr int64_t FREE_BERTHS = 3, BERTH = 100, SALARY = 10, LOAD = 2000;
        // Starting from the room as a negative number, the sum ends above 0 only by what doesn't
        // fit.
        int64_t beyond = -getInt64(memory, "warehouseRoom");
        for (const Value& entry : getArray(memory, "warehouse"))
            beyond += getInt64(entry, "amount") * weightOf(ledger, getInt(entry, "itemId"));
        // Adding LOAD - 1 rounds up: 1 beyond the room costs a coin, 2000 still one, 2001 two.
        // Five ships in the dock pay for two berths, 200.
        const int64_t storage = (std::max<int64_t>(beyond, 0) + LOAD - 1) / LOAD,
                      docked = std::ssize(getArray(memory, "dockShips")),
                      berths = std::max<int64_t>(docked - FREE_BERTHS, 0) * BERTH,
                      wages = std::ssize(getArray(memory, "officers")) * SALARY;
        set(sums, {{"storageFee", storage}, {"berthFee", berths}, {"salary", SALARY}, {"wages", wages},
                      {"dailyCost", storage + berths + wages}});
    }

    // The captain and the officers, with what they wear.
    void addPeople() {
        const Value& kinds = ledger.file("people");
        // The memory itself stands for the wearer here, as the captain's level and garments lie at
        // its top, where an officer has them in his own row.
        addFigures(at(sums, "hero"), memory, json::member(kinds, "hero"));
        list(sums, "officers");
        for (const Value& officer : getArray(memory, "officers")) {
            Value& listed = append(sums, "officers", officer);
            set(listed, {{"level", levelOf(officer)}});
            // Mates grow by a row of their own, found by `protoId`, while hired captains all share
            // the one row "captain".
            const Value& mate = rowWith(ledger.table("companions"), "id", getInt(officer, "protoId"));
            addFigures(listed, officer, getInt(officer, "isCaptain") ? json::member(kinds, "captain") : mate);
            addPost(listed);
        }
    }

    // The ship on which an officer serves, if any, and his cabin there.
    void addPost(Value& officer) const {
        constexpr int GREAT_CABIN = 4;
        set(officer, {{"fleetPosition", 0}});
        for (const Value& ship : getArray(memory, "ships")) {
            if (!servesOn(officer, ship)) continue;
            set(officer, {{"fleetPosition", getInt(ship, "position")}, {"sid", getInt(ship, "sid")}});
            // Only who commands gets this cabin; others keep the `shipPosition` that came with
            // their row, if there was one.
            if (commands(officer, ship)) set(officer, {{"shipPosition", GREAT_CABIN}});
        }
    }

    // Each level adds to the first figures, and those before a rebirth still do.
    void addFigures(Value& person, const Value& wearer, const Value& kind) const {
        // The first figures are those of level 1, which therefore adds nothing. Level 5 with 10
        // former levels makes 14 steps.
        const int gained = levelOf(wearer) - 1 + getInt(wearer, "formerLevels");
        for (const auto& [figure, first, aLevel] :
            {std::tuple{"hp", "hp", "hp_lv"}, {"attack", "ap", "ap_lv"}, {"defense", "dp", "dp_lv"}})
            set(person, {{figure, getInt(kind, first) + gained * getInt(kind, aLevel)}});
        // Garments add to the figures, so these must have been set before. What is worn has only a
        // `uniqueId`; its values are in the bag's row.
        const Rows garments = things(memory, ThingKind::characterEquipment);
        for (const char* slot : GARMENTS)
            for (const Value& worn : getArray(json::member(wearer, "worn"), slot)) {
                const Value& garment = rowWith(garments, "uniqueId", getInt(worn, "uniqueId"));
                for (const auto& [figure, column] :
                    {std::pair{"attack", "attack"}, {"defense", "defense"}, {"hp", "maxDurable"}})
                    add(person, figure, getInt(garment, column));
            }
    }

    // How many there are of each thing, by its kind, and the bag's weight without what is worn or fitted.
    void addThings() {
        // Fractions are kept until all is summed up and dropped once at the end: three things of
        // 0.5 weigh 1, not 0.
        double load = 0;
        for (const ThingKind kind : {ThingKind::goods, ThingKind::shipEquipment, ThingKind::item,
                 ThingKind::characterEquipment, ThingKind::drawing}) {
            Value& held = at(at(sums, "held"), std::to_string(int(kind)).c_str());
            for (const Value& thing : things(memory, kind)) {
                const int id = getInt(thing, tableIdOf(kind)), amount = getInt(thing, "amount");
                // Rows of the same kind add up under one name. Pieces in use need no test, since
                // Saves::separateGear leaves their rows in the bag with an amount of 0.
                add(held, std::to_string(id).c_str(), amount);
                // Goods are counted but don't weigh on the bag; addShips loads them on the ships.
                if (kind != ThingKind::goods)
                    load += amount * json::getReal(rowWith(ledger.table("items"), "id", id), "weight");
            }
        }
        set(sums, {{"bagLoad", int64_t(load)}});
    }

    // Some requests name a ship as what she is, and others as any thing of the player's.
    void addAskedShip() {
        const int64_t prizes = std::ssize(getArray(memory, "catchShips")),
                      mostPrizes = MOST_PRIZES + skillLevel(memory, skill::PRIZE_CREW);
        const int id = getInt(request, request.HasMember("shipId") ? "shipId" : "uniqueId");
        // The fleet is searched first, in the list of addShips, so that a sailing ship comes with
        // her load and supplies. One in the dock comes as the memory has her, and an unknown id
        // gives an empty ship.
        const Value& sailing = rowWith(getArray(sums, "ships"), "id", id);
        const Value ship(
            sailing.ObjectEmpty() ? rowWith(getArray(memory, "dockShips"), "id", id) : sailing, allocator);
        // The fee for a cabin is a twentieth of the class's price, rounded up, and at least 500: a
        // price of 12001 gives 601, and 4000 gives 500.
        const Value& shipClass = rowWith(ledger.table("ships"), "id", getInt(ship, "sid"));
        copy(sums, "askedShip", ship);
        set(sums, {{"mostPrizes", mostPrizes}, {"prizeRoom", std::max<int64_t>(mostPrizes - prizes, 0)},
                      {"cabinFee", std::max((getInt(shipClass, "price") + 19) / 20, 500)}});
    }

    // Each level from the second on brings a point.
    void addSkills() {
        // The level comes from addLevels. At level 10 there are 9 points; skills at levels 4 and 3
        // leave 2 of them.
        int64_t points = getInt(sums, "level") - 1;
        set(sums, {{"allSkillPoints", points}});
        // Without the test a memory that has no skills yet would fail in GetObject, which demands
        // an object.
        if (const Value& levels = json::member(memory, "skillLevels"); levels.IsObject())
            for (const auto& skill : levels.GetObject()) points -= getInt(levels, skill.name.GetString());
        set(sums, {{"skillPoints", std::max<int64_t>(points, 0)}});
    }

    void addFriends() {
        set(sums, {{"friendRequests", sumOf(getArray(memory, "captains"), "asks")},
                      {"giftsLeft", GIFTS_A_DAY - getArray(json::member(memory, "today"), "gifts").size()}});
    }

    void addMail() {
        constexpr int BLOCKED = 2;
        int unread = 0;
        for (const char* pile : {"letters", "notices"})
            for (const Value& mail : getArray(memory, pile)) {
                // Mail from a blocked captain doesn't count. A sender who isn't among the captains
                // gives an empty row, so his mail does.
                const Value& sender = rowWith(getArray(memory, "captains"), "cid", getInt(mail, "peerId"));
                unread += getInt(mail, "status") == 0 && getInt(sender, "relation") != BLOCKED;
            }
        set(sums, {{"unreadMail", unread}});
    }
};

}  // namespace

// All is reckoned anew at each call, so a caller that has changed the memory, such as
// Tavern::tell, sees the sums as they are now. The result is built with the given allocator, which
// must outlive it.
Value Ledger::sums(const Value& request, const Value& memory, Allocator& allocator) {
    Value sums;
    const Summary summary{{allocator}, *this, request, memory, sums};
    Sums own{summary};
    // The order matters: addFleet and addAskedShip need the ships of addShips, and addSkills needs
    // the level of addLevels.
    for (const auto add : {&Sums::addClock, &Sums::addLevels, &Sums::addTitles, &Sums::addShips,
             &Sums::addFleet, &Sums::addDues, &Sums::addPeople, &Sums::addThings, &Sums::addAskedShip,
             &Sums::addSkills, &Sums::addFriends, &Sums::addMail})
        (own.*add)();
    // The pages come after the ledger's own sums because they build on them: the taverns read
    // `freeBerths` and the rankings read `level`.
    for (const auto addSums : {addTradeSums, addGearSums, addVoyageSums, addFightSums, addEventSums,
             addVaultSums, addNationSums, addTavernSums, addRankingSums})
        addSums(summary);
    return sums;
}

}  // namespace practice
