// What follows from the memory: "$ledger" in a reply file.
#include <climits>
#include <functional>
#include <utility>

#include "core/things.h"
#include "data/data_utils.h"
#include "data/legacy/thing_names.h"
#include "engine/core/wall_clock.h"
#include "game/sea/collision_maps.h"
#include "host/practice/ledger.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

constexpr int BLOCK_SIZE = 2000, GIFTS_A_DAY = 5, MOST_PRIZES = 2;

int levelAt(int64_t total, int64_t (*beginningOf)(int level)) {
    constexpr int HIGHEST = 60;
    int level = 1;
    while (level < HIGHEST && beginningOf(level + 1) <= total) ++level;
    return level;
}

struct Sums : Summary {
    void addLevels() {
        set(sums, {{"level", levelAt(getInt64(memory, "exp"), DataUtils::GetLevelExp)},
                      {"fameLevel", levelAt(getInt64(memory, "fame"), DataUtils::GetLevelFame)},
                      {"toldTasks", std::max(getInt(memory, "companionTaskId") - 1, 0)}});
    }

    // By the ranks in the battle union and the trade union, and what these sell to their holder.
    void addTitles() {
        constexpr int FOR_A_SALE_OR_FIGHT = 10;
        set(sums, {{"unionPoints", unionPoints(memory, FOR_A_SALE_OR_FIGHT)}});
        constexpr int FIRST_OF_TRADE = 96;
        list(sums, "titles");
        for (const auto& [rank, first] : {std::pair{"battleRank", 1}, {"tradeRank", FIRST_OF_TRADE}})
            for (int title = first; title < first + getInt(memory, rank); ++title)
                append(sums, "titles", Value(title));
        for (const Value& offer : getArray(memory, "unionShop"))
            set(append(sums, "unionShop", offer),
                {{"unlocked", holds(getArray(sums, "titles"), getInt(offer, "need_title_id"))}});
    }

    // Each with what it carries of the goods and the supplies.
    void addShips() {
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
        const Rows ships = getArray(sums, "ships");
        const int64_t crew = sumOf(ships, "crew_num"), maxCrew = sumOf(ships, "max_crew_num");
        const int64_t required = sumOf(ships, "crew_required");
        const int64_t percent = crew < required ? std::max<int64_t>(100 * crew / required, 50) : 100;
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

    void addDues() {
        set(sums, {{"storageFee", storageFee(memory, ledger)}, {"berthFee", berthFee(memory)},
                      {"wages", wages(memory)}, {"dailyCost", dailyCost(memory, ledger)}});
    }

    // What the fleet is worth in a fight, and its chances against a weaker, an equal and an overwhelming
    // enemy. A battered fleet's are poor. Enemies are sturdier for guns from those of a first ship on.
    void addPower() {
        constexpr int64_t GUNS = 6, HULL = 2, HEAVY = 100;
        const Rows ships = getArray(memory, "ships");
        const int64_t whole = std::max<int64_t>(sumOf(ships, "current_hp_max"), 1), left = sumOf(ships, "hp");
        const auto isHeavy = [](const Value& ship) { return getInt(ship, "attack") >= HEAVY; };
        set(sums, {{"power", GUNS * sumOf(ships, "attack") + HULL * left},
                      {"hasHeavyGuns", std::ranges::any_of(ships, isHeavy)}});
        set(at(sums, "chances"),
            {{"sure", 100 * left / whole}, {"fair", 85 * left / whole}, {"poor", 10 * left / whole}});
    }

    // The captain and the officers, with what they wear.
    void addPeople() {
        addFigures(at(sums, "hero"), memory, {{"hp", 100}, {"attack", 10}, {"defense", 10}});
        list(sums, "officers");
        for (const Value& officer : getArray(memory, "officers")) {
            Value& listed = append(sums, "officers", officer);
            addFigures(listed, officer, {{"hp", 260}, {"attack", 30}, {"defense", 22}});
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
            if (commands(officer, ship)) set(officer, {{"shipPosition", GREAT_CABIN}});
        }
    }

    void addFigures(Value& person, const Value& wearer,
        std::initializer_list<std::pair<const char*, int64_t>> unarmed) const {
        set(person, unarmed);
        const Rows garments = thingsInBag(memory, ThingKind::characterEquipment);
        for (const char* slot : GARMENTS)
            for (const Value& worn : getArray(json::member(wearer, "worn"), slot)) {
                const Value& garment = rowWith(garments, "uniqueId", getInt(worn, "uniqueId"));
                for (const auto& [figure, column] :
                    {std::pair{"attack", "attack"}, {"defense", "defense"}, {"hp", "maxDurable"}})
                    add(person, figure, getInt(garment, column));
            }
    }

    // What the officers of each ship can do in a fight. Those in the cabins serve on the flagship.
    void addCrewSkills() {
        const Rows ships = getArray(memory, "ships");
        Value& skills = at(sums, "crewSkills");
        for (const Value& officer : getArray(memory, "officers")) {
            const SkillKind own = getInt(officer, "isCaptain") ? SkillKind::captain : SkillKind::companion;
            for (const Value& ship : ships) {
                if (!servesOn(officer, ship)) continue;
                const std::string name = "s" + std::to_string(getInt(ship, "id"));
                for (const auto& [column, kind] :
                    {std::pair{"normalSkill", own}, {"specialSkill", SkillKind::specialty}})
                    for (const Value& skill : getArray(officer, column))
                        if (getInt(skill, "level"))
                            set(append(skills, name.c_str(), skill), {{"skillType", int(kind)}});
            }
        }
    }

    // Its weight, without what is worn or fitted, and how many it holds of each item.
    void addBag() {
        double load = 0;
        Value& held = at(sums, "held");
        for (const Value& item : thingsInBag(memory, ThingKind::item))
            add(held, ("i" + std::to_string(getInt(item, "equipmentId"))).c_str(), getInt64(item, "amount"));
        for (const ThingKind kind :
            {ThingKind::shipEquipment, ThingKind::item, ThingKind::characterEquipment, ThingKind::drawing})
            for (const Value& thing : thingsInBag(memory, kind)) {
                const int id = getInt(thing, tableIdOf(kind));
                load += getInt(thing, "amount") *
                        json::getReal(rowWith(ledger.table("items"), "id", id), "weight");
            }
        set(sums, {{"bagLoad", int64_t(load)}});
    }

    // The plans in the bag, each with its design and with what it makes.
    void addDrawings() {
        for (const Value& drawing : thingsInBag(memory, ThingKind::drawing)) {
            const Value& design = rowWith(ledger.table("drawings_design"), "iid", getInt(drawing, "iid"));
            const bool isShip = getInt(design, "type") == 0;
            const Value& product =
                rowWith(ledger.table(isShip ? "ships" : "items"), "id", getInt(design, "define_id"));
            Value& plan = append(sums, isShip ? "shipDrawings" : "gearDrawings", drawing);
            at(plan, "design").CopyFrom(design, allocator);
            at(plan, "product").CopyFrom(product, allocator);
        }
    }

    // Some requests name a ship or a piece as what it is, and others as any thing of the player's.
    int askedId(const char* name) const {
        return getInt(request, request.HasMember(name) ? name : "uniqueId");
    }

    void addGear() {
        const int64_t prizes = std::ssize(getArray(memory, "catchShips")),
                      mostPrizes = MOST_PRIZES + skillLevel(memory, skill::PRIZE_CREW);
        set(sums, {{"mostPrizes", mostPrizes}, {"prizeRoom", std::max<int64_t>(mostPrizes - prizes, 0)}});
        Value ship(rowWith(getArray(sums, "ships"), "id", askedId("shipId")), allocator);
        at(sums, "askedClass").CopyFrom(rowWith(ledger.table("ships"), "id", getInt(ship, "sid")), allocator);
        at(sums, "askedShip") = ship;
        const bool isWorn = getInt(request, "isHeroEquip") != 0;
        for (const Value& piece :
            thingsInBag(memory, isWorn ? ThingKind::characterEquipment : ThingKind::shipEquipment)) {
            const int kind =
                getInt(rowWith(ledger.table("items"), "id", getInt(piece, "equipmentId")), "sub_type");
            if (kind == getInt(request, "type") && getInt(piece, "amount") > 0)
                append(sums, "sparePieces", piece);
            if (getInt(piece, "uniqueId") == askedId("equipmentId"))
                at(sums, "askedPiece").CopyFrom(piece, allocator);
        }
    }

    // For battles, by the slots that the player has put them in. Each level from the second on brings a
    // point.
    void addSkills() {
        int64_t points = getInt(sums, "level") - 1;
        set(sums, {{"allSkillPoints", points}});
        if (const Value& levels = json::member(memory, "skillLevels"); levels.IsObject())
            for (const auto& [skill, level] : levels.GetObject()) points -= level.GetInt();
        set(sums, {{"skillPoints", std::max<int64_t>(points, 0)}});
        for (const Value& slot : getArray(memory, "skillSlots")) {
            const std::string name = "s" + std::to_string(getInt(slot, "id"));
            set(append(sums, "chosenSkills", slot),
                {{"level", getInt(json::member(memory, "skillLevels"), name)}});
        }
    }

    // The city's needs, those of the city that is asked about, and who makes the goods that are.
    void addMarkets() {
        const int asked = getInt(request, "param");
        const Rows markets = getArray(memory, "markets");
        at(sums, "market").CopyFrom(rowWith(markets, "id", getInt(memory, "cityId")), allocator);
        at(sums, "askedMarket").CopyFrom(rowWith(markets, "id", asked), allocator);
        for (const int cityId : makersOf(memory, asked)) append(sums, "makers", Value(cityId));
    }

    // A city sells cheaply what it makes, and pays well for what it lacks.
    void addGoods() {
        constexpr int CHEAP = 70, USUAL = 100, DEAR = 130;
        const Rows made = getArray(sums["market"], "makes"), lacked = getArray(sums["market"], "lacks");
        for (const Value& row : ledger.table("goods")) {
            const int id = getInt(row, "id");
            const bool isMade = holds(made, id), isLacked = holds(lacked, id);
            int64_t amount = 0;
            double paid = 0;
            for (const Value& lot : getArray(memory, "cargo")) {
                if (getInt(lot, "goodsId") != id) continue;
                amount += getInt(lot, "amount");
                paid += getInt(lot, "amount") * json::getReal(lot, "price");
            }
            Value ware = wareOf(row, isMade ? CHEAP : isLacked ? DEAR : USUAL);
            set(ware, {{"amount", amount}, {"isPopular", isLacked}, {"isProduce", isMade}});
            at(ware, "averageCost") = amount ? paid / double(amount) : 0;
            append(sums, "goods", ware);
            if (amount > 0) append(sums, "cargo", ware);
            if (holds(getArray(memory, "wares"), id)) append(sums, "wares", ware);
            if (id == getInt(request, "itemId")) at(sums, "ware") = ware;
        }
    }

    Value wareOf(const Value& row, int percent) const {
        const int64_t price = getInt64(row, "price") * percent / 100;
        Value ware;
        set(ware, {{"id", getInt(row, "id")}, {"price", price},
                      {"bid", raisedBy(skillLevel(memory, skill::HAGGLING), price, 1)},
                      {"lowPrice", price * 9 / 10}, {"highPrice", price * 6 / 5},
                      {"weight", json::getReal(row, "weight")}});
        return ware;
    }

    // When ships or items are asked about, they are the wares. They cost the same everywhere.
    void addMarket() {
        const int64_t now = wallClock::seconds();
        set(sums, {{"tax", taxRate(memory)}, {"mostOrders", 10 + skillLevel(memory, skill::BROKER)},
                      {"tomorrow", now + 30 * HOUR}, {"hourLeft", HOUR - now % HOUR},
                      {"dayLeft", DAY - now % DAY}, {"weekLeft", WEEK - now % WEEK}});
        const auto kind = ThingKind(getInt(request, "itemType"));
        if (kind == ThingKind::goods || kind == ThingKind::special) return;
        const Rows onSale = getArray(json::member(memory, "stalls"), std::to_string(int(kind)));
        list(sums, "wares").Clear();
        for (const Value& row : kind == ThingKind::ship ? ledger.table("ships") : ledger.table("items")) {
            if (holds(onSale, getInt(row, "id"))) append(sums, "wares", wareOf(row, 100));
            if (getInt(row, "id") == getInt(request, "itemId")) at(sums, "ware") = wareOf(row, 100);
        }
    }

    void addCaptains() {
        const std::string addressee = json::getText(request, "target");
        const Rows captains = getArray(memory, "captains");
        at(sums, "askedCaptain").CopyFrom(rowWith(captains, "cid", getInt(request, "cid")), allocator);
        for (const Value& captain : captains)
            if (json::getText(captain, "name") == addressee)
                at(sums, "addressee").CopyFrom(captain, allocator);
        set(sums, {{"friendRequests", sumOf(captains, "asks")},
                      {"giftsLeft", GIFTS_A_DAY - sumOf(captains, "hadGift")}});
    }

    void addMail() {
        int unread = 0;
        for (const char* pile : {"letters", "notices"})
            for (const Value& mail : getArray(memory, pile)) unread += getInt(mail, "status") == 0;
        set(sums, {{"unreadMail", unread}});
    }

    // The player's own has as many members as have joined. Where none is asked about, it is that.
    void addGuilds() {
        const int own = getInt(memory, "guildId");
        const int asked = request.HasMember("guildId") ? getInt(request, "guildId") : own;
        for (const Value& row : getArray(memory, "guilds")) {
            Value& guild = append(sums, "guilds", row);
            if (getInt(row, "id") == own) {
                set(guild, {{"memberNum", getArray(memory, "guildMembers").size() + 1},
                               {"maxMemNum", getInt(memory, "guildRoom")}});
                at(guild, "intro").CopyFrom(json::member(memory, "guildIntro"), allocator);
            }
            if (getInt(row, "id") == asked) at(sums, "askedGuild").CopyFrom(guild, allocator);
        }
    }

    // Each with its nation, and with the captain who is its patron.
    void addTowns() {
        for (const Value& town : getArray(memory, "towns")) {
            const int id = getInt(town, "id");
            Value& told = append(sums, "towns", town);
            set(told, {{"nation", getInt(rowWith(ledger.table("cities"), "id", id), "nation")}});
            at(told, "patron")
                .CopyFrom(rowWith(getArray(memory, "captains"), "cid", getInt(town, "patron")), allocator);
            if (id == getInt(memory, "cityId")) at(sums, "town").CopyFrom(told, allocator);
        }
    }

    void addPlace() {
        const int asked = getInt(request, "cityId");
        const Value& city = rowWith(ledger.table("cities"), "id", getInt(memory, "cityId"));
        at(sums, "city").CopyFrom(city, allocator);
        at(sums, "askedCity").CopyFrom(rowWith(ledger.table("cities"), "id", asked), allocator);
        for (const Value& row : ledger.table("cities")) {
            append(sums, "cities", row);
            if (&row == &city || holds(getArray(memory, "foundCities"), getInt(row, "id")))
                append(sums, "foundCities", row);
        }
        const Rows licences = getArray(memory, "licences");
        set(sums,
            {{"hasLicence", holds(licences, getInt(city, "id"))}, {"askedLicence", holds(licences, asked)}});
        list(sums, "unlicensed");
        for (const Value& row : getArray(sums, "foundCities"))
            if (!holds(licences, getInt(row, "id"))) append(sums, "unlicensed", Value(getInt(row, "id")));
    }

    // The ship that a bounty is for and the goods that float off the port; at sea, all that is there.
    void addSea() {
        constexpr int FLOATING_GOODS = 3;
        for (const Value& event : getArray(memory, "seaEvents")) {
            if (event.HasMember("off")) at(sums, "hunted") = placed(event);
            if (getInt(event, "type") == FLOATING_GOODS) at(sums, "flotsam") = placed(event);
        }
        if (!getInt(memory, "atSea")) return;

        const bool hasMoved = getInt(memory, "shipX") > 0;
        const Value& city = sums["city"];
        const int x = hasMoved ? getInt(memory, "shipX") : getInt(city, "leave_x");
        const int y = hasMoved ? getInt(memory, "shipY") : WORLD_HEIGHT - getInt(city, "leave_y");
        set(sums, {{"x", x}, {"y", y}});

        const Rows spent = getArray(memory, "spentEvents");
        Value& block = at(sums, "block");
        set(block, {{"x", x - BLOCK_SIZE / 2}, {"y", y - BLOCK_SIZE / 2}, {"width", BLOCK_SIZE},
                       {"height", BLOCK_SIZE}, {"eventVersion", spent.size() + 1},
                       {"taskNpcId", getInt(json::member(sums, "hunted"), "npcId")}});
        for (const Value& event : getArray(memory, "seaEvents"))
            if (!holds(spent, getInt(event, "eventId"))) append(block, "events", placed(event));
        if (getInt(memory, "admiralIsThere")) append(block, "events", json::member(memory, "admiral"));
    }

    // What would lie ashore off its port lies opposite, as far away.
    Value placed(const Value& event) const {
        const int portId = event.HasMember("off") ? getInt(event, "off") : getInt(memory, "cityId");
        const Value& port = rowWith(ledger.table("cities"), "id", portId);
        const int x = getInt(port, "leave_x"), y = WORLD_HEIGHT - getInt(port, "leave_y");
        const int aside = getInt(event, "x"), down = getInt(event, "y");
        const HistCheck land;
        const int side =
            land.landHitTest(x + aside, y + down) && !land.landHitTest(x - aside, y - down) ? -1 : 1;
        Value shown(event, allocator);
        set(shown, {{"x", x + side * aside}, {"y", y + side * down}});
        shown.RemoveMember("off");
        return shown;
    }
};

}  // namespace

Value Ledger::sums(const Value& request, const Value& memory, Allocator& allocator) {
    Value sums;
    const Summary summary{{allocator}, *this, request, memory, sums};
    Sums all{summary};
    all.addLevels();
    all.addTitles();
    all.addShips();
    all.addFleet();
    all.addDues();
    all.addPower();
    all.addPeople();
    all.addCrewSkills();
    all.addBag();
    all.addDrawings();
    all.addGear();
    all.addSkills();
    all.addMarkets();
    all.addGoods();
    all.addMarket();
    all.addPlace();
    all.addSea();
    all.addCaptains();
    all.addMail();
    all.addGuilds();
    all.addTowns();
    for (const auto addSums : {addEventSums, addBuildSums, addVaultSums, addNationSums, addTavernSums})
        addSums(summary);
    return sums;
}

}  // namespace practice
