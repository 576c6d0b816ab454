// The ledger's page for a voyage, from leaving a city to reaching one: place, days, hunger, and what lies at
// sea. The tables count y upwards, the server downwards.
#include <algorithm>
#include <cmath>

#include "game/sea/collision_maps.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

struct Place {
    int x, y;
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
        const Rows points = getArray(json::member(request, "roadmap"), "roads");
        if (!points.empty())
            set(memory, {{"shipX", getInt(points.back(), "x")}, {"shipY", getInt(points.back(), "y")}});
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

    // A search takes a day, and the shoal of fish that it finds feeds the crew for longer.
    void search() {
        const int64_t practised = getInt(levelIn(memory, ledger, searching), "SkillSearchEffect"),
                      shoal = rationsADay(memory) * 3 / 2,
                      found = raisedBy(skillLevel(memory, skill::OCEAN_EXPLORATION), shoal);
        set(memory, {{"foundSupply", std::min(raisedBy(practised, found, 1), roomForSupply(memory))}});
    }

    // A wreck, or the goods that float there, yield most. The bag is told as it was: a find may fill it.
    void salvage() {
        constexpr int WRECK = 1200, DRIFT = 350, FLOATING_GOODS = 3, REACH = 100;
        const int64_t practised = getInt(levelIn(memory, ledger, salvaging), "SkillSalvageEffect");
        const Value sums = ledger.sums(request, memory, allocator);
        const int64_t load = getInt64(sums, "bagLoad"), isBagFull = load >= getInt64(memory, "bagRoom");
        Value& salvaged = at(memory, "salvaged").SetObject();
        set(salvaged, {{"wreck", raisedBy(practised, WRECK, 1)}, {"drift", raisedBy(practised, DRIFT, 1)},
                          {"bagLoad", load}, {"isBagFull", isBagFull},
                          {"isThere", !getArray(memory, "wrecks").empty()}});
        for (const Value& event : getArray(json::member(sums, "block"), "events")) {
            const double away =
                std::hypot(getInt(event, "x") - getInt(sums, "x"), getInt(event, "y") - getInt(sums, "y"));
            const bool isInReach = away < getInt(event, "r") + REACH;
            if (isBagFull || getInt(event, "type") != FLOATING_GOODS || !isInReach) continue;
            set(salvaged, {{"floating", getInt(event, "eventId")}, {"isThere", 1}});
            return addOnce("spentEvents", getInt(event, "eventId"));
        }
    }

    // In the city nearest to the point; without one, in the city that the fleet left.
    void endLeg(Place place) {
        const Rows cities = ledger.table("cities");
        const auto nearest = std::ranges::min_element(cities, {}, [&](const Value& city) {
            return std::hypot(getInt(city, "x") - place.x, WORLD_HEIGHT - getInt(city, "y") - place.y);
        });
        if (place.x > 0 && nearest != cities.end()) set(memory, {{"cityId", getInt(*nearest, "id")}});
        const int64_t aDay = getInt64(ledger.sums(request, memory, allocator), "dailyCost"),
                      bill = getInt64(memory, "days") * aDay;
        pay(std::min(bill, getInt64(memory, "coins")));
        practise(*this, getInt64(memory, "days"));
    }

    // A stop of an automatic trade. Crew and stores are made up, as if the player had asked. What the
    // merchants have taken along from the last stop, the best of what is made there, brings a fifth of
    // the difference of the prices. The rest is theirs.
    void trade() {
        const int64_t purse = getInt64(memory, "coins");
        endLeg(fleetAt(memory, ledger));
        set(memory, {{"days", 0}});
        Value wanted;
        const int64_t crew = sumOf(getArray(memory, "ships"), "crew_num");
        set(wanted, {{"count", amountOf("crew_num") - crew}, {"addAmount", roomForSupply(memory)}});
        for (const char* want : {"GetCrew", "AddSupply"})
            enterFleet(want, {{allocator}, ledger, wanted, memory});
        set(memory, {{"paid", purse - getInt64(memory, "coins")}, {"earned", 0}});
        if (!getInt(request, "allow_trade")) return;

        const Value sums = ledger.sums(request, memory, allocator);
        const int64_t room = getInt64(sums, "maxLoad") - getInt64(sums, "load");
        if (getInt(request, "city_index") == 1) at(memory, "lots").SetNull();  // of an earlier trade
        int64_t gain = 0;
        for (const Value& lot : getArray(memory, "lots")) {
            const Value& here = rowWith(getArray(sums, "goods"), "id", getInt(lot, "id"));
            const int64_t price = withTax(memory, getInt64(lot, "price")),
                          amount = std::min(room / getInt(lot, "weight"), purse / price);
            if (getInt(lot, "isProduce")) gain = std::max(gain, (getInt64(here, "bid") - price) * amount);
        }
        copy(memory, "lots", sums["goods"]);
        for (const char* sum : {"coins", "profit", "earned"}) add(memory, sum, gain / 5);
    }

    // Wrecks are towed in.
    void arrive() {
        constexpr int LESSON_A_DAY = 20;
        endLeg({getInt(request, "currentX"), getInt(request, "currentY")});
        set(memory, {{"atSea", 0}, {"isNewLanding", 1}, {"lesson", LESSON_A_DAY * getInt64(memory, "days")}});
        for (const char* places : {"foundCities", "visitedCities"}) addOnce(places, getInt(memory, "cityId"));
        for (Value& ship : list(memory, "ships")) set(ship, {{"hp", std::max(getInt(ship, "hp"), 1)}});
    }
};

struct VoyageSums : Summary {
    // The ship that a bounty is for, and all that lies in the fleet's square of the sea or around that.
    void addSea() const {
        constexpr int SQUARE = 1000;
        const Place fleet = fleetAt(memory, ledger);
        if (getInt(memory, "atSea")) set(sums, {{"x", fleet.x}, {"y", fleet.y}});
        set(at(sums, "block"),
            {{"x", (fleet.x / SQUARE - 1) * SQUARE}, {"y", (fleet.y / SQUARE - 1) * SQUARE},
                {"width", 3 * SQUARE}, {"height", 3 * SQUARE},
                {"eventVersion", getArray(memory, "spentEvents").size() + 1}});
        for (const Value& event : getArray(memory, "seaEvents")) {
            const Place place = placeOf(event);
            addIfNear(getInt(event, "eventId"), event, place);
            if (!event.HasMember("off")) continue;
            set(sums["block"], {{"taskNpcId", getInt(event, "npcId")}});
            set(at(sums, "hunted"), {{"npcId", getInt(event, "npcId")}, {"x", place.x}, {"y", place.y}});
        }
        for (const Value& kind : ledger.table("sea"))
            for (int id = SEA_EVENTS * getInt(kind, "id"); const Value& place : getArray(kind, "places")) {
                const Rows spot = json::elements(place);  // an illness has none, and is everywhere
                addIfNear(id++, kind, spot.empty() ? fleet : Place{spot[0].GetInt(), spot[1].GetInt()});
            }
        const Value& admiral = json::member(memory, "admiral");
        if (getInt(memory, "admiralIsThere"))
            addIfNear(getInt(admiral, "eventId"), admiral, {getInt(admiral, "x"), getInt(admiral, "y")});
    }

    void addIfNear(int id, const Value& event, Place place) const {
        constexpr int FLOATING_GOODS = 3, FIRST_VOYAGE = 1;
        Value& block = sums["block"];
        const int aside = place.x - getInt(block, "x"), down = place.y - getInt(block, "y");
        const bool isNear = std::min(aside, down) >= 0 && std::max(aside, down) < getInt(block, "width");
        if (!isNear || holds(getArray(memory, "spentEvents"), id)) return;
        // The ships of the first voyage wait on one spot, so there is but one.
        if (getInt(memory, "mainTaskStatus") == FIRST_VOYAGE && block.HasMember("events")) return;
        const int npcId = getInt(event, "npcId");
        Value& shown = append(block, "events");
        set(shown, {{"eventId", id}, {"x", place.x}, {"y", place.y}, {"rate", getInt(event, "rate", 100)},
                       {"npcForceId", getInt(rowWith(ledger.table("battle_npc"), "id", npcId), "force_id")},
                       {"npcLevel", getInt(rowWith(ledger.table("enemies"), "id", npcId), "level")}});
        for (const char* column : {"type", "r", "days", "direction", "npcId"})
            set(shown, {{column, getInt(event, column)}});
        if (getInt(event, "type") == FLOATING_GOODS) copy(sums, "flotsam", shown);
    }

    // What would lie ashore off its port lies opposite, as far away.
    Place placeOf(const Value& event) const {
        const Value& port =
            rowWith(ledger.table("cities"), "id", getInt(event, "off", getInt(memory, "cityId")));
        const int x = getInt(port, "leave_x"), y = WORLD_HEIGHT - getInt(port, "leave_y");
        const int aside = getInt(event, "x"), down = getInt(event, "y");
        const HistCheck land;
        if (land.landHitTest(x + aside, y + down) && !land.landHitTest(x - aside, y - down))
            return {x - aside, y - down};
        return {x + aside, y + down};
    }
};

}  // namespace

void enterVoyage(std::string_view asked, const Entry& entry) {
    static const Handlers<Voyage> HANDLERS = {
        {"LeaveCity", &Voyage::leave},
        {"GetNextMapBlock", &Voyage::sail},
        {"SeaSearch", &Voyage::search},
        {"NewSalvage", &Voyage::salvage},
        {"ReachCity", &Voyage::arrive},
        {"AutoTrade", &Voyage::trade},
    };
    enterOn(Voyage{entry}, HANDLERS, asked);
}

void addVoyageSums(const Summary& summary) {
    VoyageSums{summary}.addSea();
}

}  // namespace practice
