// The ledger's page for a voyage, from leaving a city to reaching one: place, days, hunger, events and what a
// fight has cost. The tables count y upwards, the server downwards.
#include <algorithm>
#include <cmath>

#include "data/fight_kinds.h"
#include "game/sea/collision_maps.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

struct Place {
    int x, y;

    // The sea is told of in such squares, each with all that lies around it.
    static constexpr int SQUARE = 1000;

    Place corner() const { return {x - x % SQUARE, y - y % SQUARE}; }

    bool operator==(const Place&) const = default;
};

// Where the fleet has reported itself, or else off its port.
Place fleetAt(const Value& memory, Ledger& ledger) {
    if (getInt(memory, "atSea") && getInt(memory, "shipX") > 0)
        return {getInt(memory, "shipX"), getInt(memory, "shipY")};
    const Value& port = rowWith(ledger.table("cities"), "id", getInt(memory, "cityId"));
    return {getInt(port, "leave_x"), WORLD_HEIGHT - getInt(port, "leave_y")};
}

struct Voyage : Entry {
    void leave() {
        set(memory, {{"atSea", 1}, {"shipX", 0}, {"shipY", 0}, {"days", 0}});
        list(memory, "spentEvents").Clear();
        addOnce("foundCities", getInt(memory, "cityId"));
    }

    void sail() {
        const Place before = fleetAt(memory, ledger).corner();
        const Rows points = getArray(json::member(request, "roadmap"), "roads");
        if (!points.empty())
            set(memory, {{"shipX", getInt(points.back(), "x")}, {"shipY", getInt(points.back(), "y")}});
        set(memory, {{"isElsewhere", fleetAt(memory, ledger).corner() != before}});
        const int newDays = std::max(getInt(request, "days") - getInt(memory, "days"), 0);
        const int64_t eaten = newDays * rationsADay(memory);
        const int64_t lacking = eaten - getInt64(memory, "supply");
        add(memory, "days", newDays);
        add(memory, "supply", -eaten);
        if (lacking > 0) starve(lacking);
    }

    // The ship's biscuit is eaten first. The last sailor of each ship always finds a fish.
    void starve(int64_t lackingRations) {
        constexpr int BISCUIT = 24, RATIONS = 20, RATIONS_A_LIFE = 20;
        const int64_t biscuits = spend(ThingKind::item, BISCUIT, (lackingRations + RATIONS - 1) / RATIONS);
        int64_t left = std::max<int64_t>(lackingRations - RATIONS * biscuits, 0) /
                       raisedBy(officersLevel(memory, skill::STRICT_MESS), RATIONS_A_LIFE);
        for (Value& ship : list(memory, "ships")) {
            const int64_t gone = std::clamp<int64_t>(getInt(ship, "crew_num") - 1, 0, left);
            add(ship, "crew_num", -gone);
            left -= gone;
        }
    }

    void meetEvent() {
        const int id = getInt(request, "eventId");
        set(memory, {{"waveLevel", getInt(request, "fightLevel")}});
        if (id < 0 && getInt(memory, "openFightNpcId") > 0) return;  // that fight is taken up again
        const Value& added = rowWith(getArray(memory, "seaEvents"), "eventId", id);
        const Value& event = copy(memory, "event",
            added.HasMember("eventId") ? added : rowWith(ledger.table("sea"), "eventId", id));
        set(memory, {{"enemyId", enemyOff(event)}});
        const bool isHunted = event.HasMember("off");  // and stays until it is beaten
        if (getInt(event, "type") != 0 && !isHunted) addOnce("spentEvents", id);
    }

    int enemyOff(const Value& event) const {
        const auto type = FightType(getInt(request, "fightType"));
        if (type == FightType::pirateBoss) return getInt(json::member(memory, "admiral"), "npcId");
        if (type != FightType::pirateAttack) return getInt(event, "npcId");
        return getInt(rowWith(ledger.table("enemies"), "wave", getInt(request, "fightLevel")), "id");
    }

    // What is over brings nothing more. A storm takes supplies, or else an anchor.
    void passEvent() {
        constexpr int64_t STORM = 2, WASHED_AWAY = 20, STORM_ANCHOR = 60;
        set(memory, {{"washedAway", std::min(WASHED_AWAY, getInt64(memory, "supply"))}});
        if (holds(getArray(memory, "spentEvents"), getInt(request, "eventId")))
            at(memory, "event").SetObject();
        else
            meetEvent();
        const bool isStorm = getInt(json::member(memory, "event"), "type") == STORM;
        set(memory, {{"anchorsLost", isStorm ? spend(ThingKind::item, STORM_ANCHOR, 1) : 0}});
    }

    void meetTaskNpc() {
        const int npcId = getInt(request, "npcid");
        set(memory, {{"enemyId", npcId}});
        set(at(memory, "event").SetObject(), {{"npcId", npcId}});
    }

    void meetCaptain() {
        constexpr int BLACK_ISOLDE = 31;
        set(memory, {{"enemyId", BLACK_ISOLDE}});
    }

    // An attack on the pirates' boss costs no ships.
    void endFight() {
        const auto type = FightType(getInt(request, "fightType"));
        if (type == FightType::pirateBoss) return;
        const bool isWave = type == FightType::pirateAttack;
        if (isWave) endWave();
        countDamage(isWave && hasEnded(FightEnd::lost));
        findSupply(foraged());
        if (hasEnded(FightEnd::won)) reckonVictory();
        if (hasEnded(FightEnd::lost) && type != FightType::task) reckonPlunder();
        constexpr int SHIPS = 25, CANNONS = 60;
        practise(SHIPS);
        add(at(memory, "proficiencies"), "p4", CANNONS);
    }

    // From the enemy's deck, and by the skill for it from the stores of each class of ship that was boarded.
    int64_t foraged() const {
        int64_t food = 12;
        for (const Value& classId : getArray(request, "catchGoodsShipIds")) {
            const int stores = getInt(rowWith(ledger.table("ships"), "id", classId.GetInt()), "supply_max");
            food += raisedBy(skillLevel(memory, skill::FORAGER), stores, 3) - stores;
        }
        return food;
    }

    bool hasEnded(FightEnd end) const { return FightEnd(getInt(request, "reason")) == end; }

    // A ship without hull or crew stays out of the fight. A wave of pirates is lost with the flagship, and
    // its report names none: the others come out as they went in.
    void countDamage(bool isLostWave) {
        constexpr int WEAR = 40;  // a ship that has sunk is raised, and has lost one part in so many
        Value report;
        const auto ships = list(memory, "ships");
        for (Value& ship : ships) {
            const bool isAway = getInt(ship, "hp") == 0 || getInt(ship, "crew_num") == 0;
            const bool isSpared = isAway || (isLostWave && &ship != ships.begin());
            const Value& after = rowWith(getArray(request, "myships"), "shipId", getInt(ship, "id"));
            const int hp = getInt(isSpared ? ship : after, "hp");
            const int crew = isSpared ? getInt(ship, "crew_num") : getInt(after, "sailorNum");
            const int lostHp = getInt(ship, "hp") - hp, lostCrew = getInt(ship, "crew_num") - crew;
            const int wear = isAway || hp > 0 ? 0 : getInt(ship, "current_hp_max") / WEAR;
            set(ship, {{"hp", hp}, {"crew_num", crew}});
            add(ship, "current_hp_max", -wear);
            set(append(report, "ships", ship), {{"lostHp", lostHp}, {"lostCrew", lostCrew}, {"wear", wear}});
        }
        at(memory, "fought") = at(report, "ships");
    }

    void reckonVictory() {
        for (const char* count : {"victories", "robberiesToday"}) add(memory, count, 1);
        const int64_t booty = getInt64(enemyIn(memory, ledger), "booty");
        const int64_t loot = boosted(memory, "boostType", "boostLeft", booty);
        const int64_t plundering =
            skillLevel(memory, skill::PLUNDER_MASTER) + skillLevel(memory, skill::THIEF_TAKER);
        set(memory, {{"loot", raisedBy(plundering, loot)}});
    }

    // Without what the insurance bears.
    void reckonPlunder() {
        constexpr int64_t MOST = 1500;
        const int64_t plunder = std::min(MOST, getInt64(memory, "coins"));
        Value& insurance = at(memory, "insurance");
        const int64_t covered =
            std::min(plunder * getInt64(insurance, "percent") / 100, getInt64(insurance, "leftAmount"));
        if (covered > 0) add(insurance, "leftAmount", -covered);
        set(memory, {{"plunder", plunder - covered}});
    }

    // Each ship teaches how such ships are handled. The smallest ask for no proficiency.
    void practise(int64_t points) {
        constexpr int SMALL_SHIPS = 1;
        for (const Value& ship : getArray(memory, "ships")) {
            const Value& shipClass = rowWith(ledger.table("ships"), "id", getInt(ship, "sid"));
            const int skill = std::max(getInt(shipClass, "proficiency_need"), SMALL_SHIPS);
            add(at(memory, "proficiencies"), ("p" + std::to_string(skill)).c_str(), points);
        }
    }

    void endWave() {
        constexpr int GLORY = 120;  // for the weakest
        set(memory, {{"waveExploits", hasEnded(FightEnd::won) ? GLORY * getInt(memory, "waveLevel") : 0}});
        add(memory, "exploits", getInt(memory, "waveExploits"));
        add(memory, "wavesFought", 1);
    }

    // Back in port. The city has a reward at each of three marks.
    void countExploits() {
        constexpr int MARK = 300, MARKS = 3;
        const int reached = std::min(getInt(memory, "exploits") / MARK, MARKS);
        set(memory, {{"exploitsDue", reached - getInt(memory, "exploitsRewarded")},
                        {"exploitsRewarded", reached}, {"wavesFought", 0}});
    }

    void search() {
        constexpr int SHOAL_OF_FISH = 20;
        const int64_t practised = getInt(levelIn(memory, ledger, searching), "SkillSearchEffect");
        findSupply(
            raisedBy(practised, raisedBy(skillLevel(memory, skill::OCEAN_EXPLORATION), SHOAL_OF_FISH), 1));
    }

    void salvage() {
        constexpr int WRECK = 1200, DRIFT = 350;
        const int64_t practised = getInt(levelIn(memory, ledger, salvaging), "SkillSalvageEffect");
        set(at(memory, "salvaged"),
            {{"wreck", raisedBy(practised, WRECK, 1)}, {"drift", raisedBy(practised, DRIFT, 1)}});
    }

    void findSupply(int64_t found) { set(memory, {{"foundSupply", std::min(found, roomForSupply(memory))}}); }

    void findCity() { addOnce("foundCities", getInt(request, "cityId")); }

    // In the city nearest to the point; without one, in the city that the fleet left. Wrecks are towed in.
    void arrive() {
        const int x = getInt(request, "currentX"), y = WORLD_HEIGHT - getInt(request, "currentY");
        const Rows cities = ledger.table("cities");
        const auto nearest = std::ranges::min_element(cities, {},
            [&](const Value& city) { return std::hypot(getInt(city, "x") - x, getInt(city, "y") - y); });
        if (x > 0 && nearest != cities.end()) set(memory, {{"cityId", getInt(*nearest, "id")}});
        const int64_t bill = getInt64(memory, "days") * dailyCost(memory, ledger);
        pay(std::min(bill, getInt64(memory, "coins")));
        practise(getInt64(memory, "days"));
        set(memory, {{"atSea", 0}, {"isNewLanding", 1}});
        for (const char* places : {"foundCities", "visitedCities"}) addOnce(places, getInt(memory, "cityId"));
        for (Value& ship : list(memory, "ships")) set(ship, {{"hp", std::max(getInt(ship, "hp"), 1)}});
    }
};

struct VoyageSums : Summary {
    void addPlace() const {
        const int asked = getInt(request, "cityId");
        const Value& city = rowWith(ledger.table("cities"), "id", getInt(memory, "cityId"));
        copy(sums, "city", city);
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

    // The ship that a bounty is for, and the goods that float nearest to the port; at sea, all that is near.
    void addSea() const {
        constexpr int FLOATING_GOODS = 3;
        const Place fleet = fleetAt(memory, ledger), corner = fleet.corner();
        double least = INFINITY;
        for (const Value& event : ledger.table("sea")) {
            const double away = std::hypot(getInt(event, "x") - fleet.x, getInt(event, "y") - fleet.y);
            if (getInt(event, "type") != FLOATING_GOODS || away >= least) continue;
            copy(sums, "flotsam", event);
            least = away;
        }
        for (const Value& event : getArray(memory, "seaEvents"))
            if (event.HasMember("off")) at(sums, "hunted") = placed(event);
        if (!getInt(memory, "atSea")) return;

        const Rows spent = getArray(memory, "spentEvents");
        Value& block = at(sums, "block");
        set(sums, {{"x", fleet.x}, {"y", fleet.y}});
        set(block,
            {{"x", corner.x - Place::SQUARE}, {"y", corner.y - Place::SQUARE}, {"width", 3 * Place::SQUARE},
                {"height", 3 * Place::SQUARE}, {"eventVersion", spent.size() + 1},
                {"taskNpcId", getInt(json::member(sums, "hunted"), "npcId")}});
        for (const Value& event : getArray(memory, "seaEvents")) addIfNear(block, placed(event));
        for (const Value& event : ledger.table("sea")) addIfNear(block, event);
        if (getInt(memory, "admiralIsThere")) addIfNear(block, json::member(memory, "admiral"));
    }

    // Illnesses are everywhere.
    void addIfNear(Value& block, const Value& event) const {
        const int aside = getInt(event, "x") - getInt(block, "x"),
                  down = getInt(event, "y") - getInt(block, "y");
        const bool isNear = std::min(aside, down) >= 0 && std::max(aside, down) < getInt(block, "width");
        if ((event.HasMember("x") && !isNear) ||
            holds(getArray(memory, "spentEvents"), getInt(event, "eventId")))
            return;
        Value& shown = append(block, "events", event);
        const int npcId = getInt(event, "npcId");
        set(shown, {{"rate", getInt(event, "rate", 100)},
                       {"npcForceId", getInt(rowWith(ledger.table("battle_npc"), "id", npcId), "force_id")},
                       {"npcLevel", getInt(rowWith(ledger.table("enemies"), "id", npcId), "level")}});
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

void enterVoyage(std::string_view asked, const Entry& entry) {
    static const Handlers<Voyage> HANDLERS = {
        {"LeaveCity", &Voyage::leave},
        {"GetNextMapBlock", &Voyage::sail},
        {"TriggerSeaEvent", &Voyage::passEvent},
        {"EngageInFight", &Voyage::meetEvent},
        {"EngageInFightForTask", &Voyage::meetTaskNpc},
        {"FindLootPlayer", &Voyage::meetCaptain},
        {"StartRevengeOnLootPlayer", &Voyage::meetCaptain},
        {"EndFight", &Voyage::endFight},
        {"StartAutoFight", &Voyage::reckonVictory},
        {"FinalMyExploitScore", &Voyage::countExploits},
        {"SeaSearch", &Voyage::search},
        {"NewSalvage", &Voyage::salvage},
        {"AddDiscoveredCity", &Voyage::findCity},
        {"ReachCity", &Voyage::arrive},
    };
    enterOn(Voyage{entry}, HANDLERS, asked);
}

void addVoyageSums(const Summary& summary) {
    const VoyageSums all{summary};
    all.addPlace();
    all.addSea();
}

}  // namespace practice
