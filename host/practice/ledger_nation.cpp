// The ledger's page for what the player does for a city and for the nation: investments, the goods that the
// mayor asks for, the fort's funds, and sieges.
#include "engine/core/wall_clock.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Turns the player's silver, gold and goods into a city's growth, the fort's funds and merit in
// war. enterNation runs one Service method for a request; addNationSums then derives the figures
// to show. The war keeps money and points, while guns, hired fleets and the depot are worked out
// from them in addFort. The limits in Service and the sums in addFort rest on the same constants,
// so a change to one shifts both.
constexpr int64_t HIGHEST_WALL = 100000, COOLING = 300, MOST_FLEETS = 40, SILVER_A_FLEET = 1000;
constexpr int64_t FIRST_GUNS = 200, MOST_GUNS = 1500, SILVER_A_GUN = 50;
constexpr int64_t GOLD_FOR_A_DEPOT = 200, GOLD_A_FLEET = 5, MERIT_A_TURN = 20;

// Goods 12 become "g12", the key under the town's "brought". provide writes and missing reads by
// it, so both have to build it here.
std::string nameOf(int goodsId) {
    return "g" + std::to_string(goodsId);
}

// Of what the mayor asks for.
int64_t missing(const Value& memory, const Value& demand) {
    const std::string name = nameOf(getInt(demand, "itemid"));
    return getInt64(demand, "requiredCount") - getInt64(json::member(townIn(memory), "brought"), name);
}

// Places count from 1.
const Value& askedDemand(const Value& memory, const Value& request) {
    const Rows demands = getArray(memory, "demands");
    const int place = getInt(request, "goodsIndex");
    // A place outside the list gives an empty row, so callers need no check of their own.
    return place < 1 || place > std::ssize(demands) ? rowWith({}, "", 0) : demands[place - 1];
}

struct Service : Belongings {
    Value& war() { return at(memory, "war"); }

    // What the mayor's policy favours grows twice as fast.
    void grow(int64_t worth) {
        constexpr int64_t SILVER_A_POINT = 200;
        constexpr std::pair<const char*, int> POINTS[] = {
            {"population", 10}, {"trade", 1}, {"manufacture", 1}};
        // policy counts the figures from 1, in the order of POINTS. The division comes first, so
        // less than 200 silver moves nothing: a worth of 1000 is 5 points, which adds 50 to
        // population and 5 each to trade and manufacture, or 10 to trade under policy 2.
        for (int policy = 1; const auto& [figure, points] : POINTS)
            add(town(), figure,
                worth / SILVER_A_POINT * points * (policy++ == getInt(memory, "policy") ? 2 : 1));
    }

    void invest() {
        constexpr int64_t SILVER_A_FAME = 500;
        const int64_t silver = amountOf("investCoin");
        add(memory, "coins", -silver);
        add(memory, "invested", silver);
        add(town(), "invested", silver);
        set(memory,
            {{"thanks", raisedBy(skillLevel(memory, skill::PUBLIC_SPEAKING), silver / SILVER_A_FAME)}});
        // Read back from memory, so the fame gained equals the thanks that were noted. 1400 silver
        // is 2 before the skill raises it.
        add(memory, "fame", getInt64(memory, "thanks"));
        grow(silver);
    }

    // Paid for as where they are lacking.
    void provide() {
        constexpr int64_t PERCENT = 130, SACKS_A_COIN = 20;
        const Value& demand = askedDemand(memory, request);
        const int goodsId = getInt(demand, "itemid");
        // spend returns what was really taken, so count is bounded by the request, by what is
        // still missing and by what is aboard. The sums below build on it, not on the request.
        const int64_t count =
            spend(ThingKind::goods, goodsId, std::min(amountOf("count"), missing(memory, demand)));
        const int64_t price = getInt64(rowWith(ledger.table("goods"), "id", goodsId), "price");
        // 50 sacks at a price of 40 bring 50 * 40 * 130 / 100 = 2600 silver, and (50 + 19) / 20 =
        // 3 thanks.
        const int64_t silver = count * price * PERCENT / 100,
                      thanks = (count + SACKS_A_COIN - 1) / SACKS_A_COIN;
        // Has to come before isMet is asked, since missing() reads this count.
        add(at(town(), "brought"), nameOf(goodsId).c_str(), count);
        const auto isMet = [this](const Value& each) { return missing(memory, each) == 0; };
        // The reward belongs to the delivery that meets the last demand. Without count > 0 an
        // empty delivery would earn it again once everything is met.
        const bool isRewarded =
            count > 0 && getInt(town(), "isMayor") && std::ranges::all_of(getArray(memory, "demands"), isMet);
        const auto reward = [&](const char* field) {
            return isRewarded ? int64_t(ledger.price("GetDevGoodsInfoResult", field)) : 0;
        };
        set(at(memory, "provided"),
            {{"goodsId", goodsId}, {"count", count}, {"thanks", thanks},
                {"silver", silver + reward("rewardCoins")}, {"fame", thanks + reward("rewardFame")}});
        // The town grows by the worth of the goods, raised by the skill; the reward has no part in
        // it.
        grow(raisedBy(skillLevel(memory, skill::ADMINISTRATION), silver));
    }

    // The fort takes no more than it lacks, and is grateful by the worth in silver. Returns what it took.
    int64_t donate(const char* purse, int64_t lacking) {
        constexpr int64_t SILVER_A_MERIT = 100;
        const bool isGold = purse == std::string_view("golds");
        // The amount may come under either name, and the two are added.
        const int64_t offered = amountOf("consume") + amountOf(isGold ? "consume_golds" : "consume_coins");
        const int64_t given = std::min(offered, std::max<int64_t>(lacking, 0));
        // Gold is turned into silver first, so both purses earn by the same measure: 250 silver
        // give 2 merit, and the rest is dropped.
        const int64_t thanks = given * (isGold ? SILVER_A_GOLD : 1) / SILVER_A_MERIT;
        add(memory, purse, -given);
        set(war(), {{"given", given}, {"thanks", thanks}});
        add(war(), "merit", thanks);
        // In the purse's own coin, so a caller that asks for gold has to convert it.
        return given;
    }

    // A full fund lacks nothing, so donate takes nothing and the purse stays as it is.
    void fill(const char* fund, int64_t full, const char* purse = "coins") {
        const int64_t given = donate(purse, full - getInt64(war(), fund));
        add(war(), fund, given);
    }

    // The wall is its own fund: one silver adds one point.
    void fundWall() { fill("wall", HIGHEST_WALL); }

    // Full at (1500 - 200) * 50 = 65000 silver, just where addFort reaches the highest number of
    // guns.
    void fundGuns() { fill("gunFund", (MOST_GUNS - FIRST_GUNS) * SILVER_A_GUN); }

    void fundDepot() { fill("depotFund", GOLD_FOR_A_DEPOT, "golds"); }

    void hire() { fill("mercenaryFund", MOST_FLEETS * SILVER_A_FLEET); }

    // A full fund is fired off as soon as the guns are cool.
    void fundSuperFire() {
        constexpr int64_t FULL = 20000, FIRING = 120;
        fill("superFireFund", FULL);
        // While the guns still fire or cool, a full fund stays full; a later request sets it off,
        // even if it gives nothing. The time left then starts at 120 + 300 = 420 seconds.
        if (getInt64(war(), "superFireFund") < FULL || getInt64(war(), "superFireLeft") > 0) return;
        set(war(), {{"superFireFund", 0}, {"superFireLeft", FIRING + COOLING}});
    }

    // Silver mends only so much until the masons start afresh.
    void mendWall() {
        const int64_t lacking = HIGHEST_WALL - getInt64(war(), "wall");
        int64_t mended = 0;
        if (getInt(request, "type")) {
            // Gold is rounded up to cover the last points, so it can mend more than is lacking;
            // the std::min at the end keeps the wall at its limit.
            mended = donate("golds", (lacking + SILVER_A_GOLD - 1) / SILVER_A_GOLD) * SILVER_A_GOLD;
        } else {
            // Silver is held to the masonry left as well as to the damage, and uses that masonry
            // up.
            mended = donate("coins", std::min(getInt64(war(), "masonry"), lacking));
            add(war(), "masonry", -mended);
        }
        add(war(), "wall", std::min(mended, lacking));
    }

    // Or whatever else a beaten fleet asks first, or the war's end. Each turn until then earns merit, unless
    // all hulls were at 1 already, and the last brings down the wall.
    void endSiege() {
        // Both are read before siegeBegan is cleared. A second call finds 0 and leaves the loop at
        // once, so a siege is settled once.
        const int64_t began = getInt64(war(), "siegeBegan"), left = getInt64(war(), "secondsLeft");
        // A negative secondsLeft takes the time since the war's end off again: begun at 1000, now
        // 1700 and -100 left make 600 seconds fought.
        const int64_t fought = wallClock::seconds() + std::min<int64_t>(left, 0) - began;
        set(war(), {{"siegeBegan", 0}});
        for (const Value& turn : ledger.table("siege")) {
            // Stops at the first turn not yet reached, so the table has to be sorted by rising
            // seconds.
            if (!began || fought < getInt(turn, "seconds")) break;
            const Rows ships = getArray(memory, "ships");
            // Judged before this turn's damage is dealt, so the turn that brings the hulls down to
            // 1 still earns merit.
            add(war(), "merit", sumOf(ships, "hp") > std::ssize(ships) ? MERIT_A_TURN : 0);
            // The floor of 1 keeps a siege from sinking a ship: 30 less a hurt of 40 leaves 1.
            for (Value& ship : list(memory, "ships"))
                set(ship, {{"hp", std::max(getInt(ship, "hp") - getInt(turn, "hurt"), 1)}});
            set(war(), {{"hasFallen", getInt(turn, "wall") == 0}});
            // A fallen wall also fills the fleet's supply up to the room there is.
            if (getInt(war(), "hasFallen")) add(memory, "supply", roomForSupply(memory));
        }
    }
};

struct NationSums : Summary {
    // What the workshops of all cities of a nation add to those of its capital.
    void addBonus() const {
        const int percent = ledger.price("GetForceCityResult", "bonus_rate");
        const auto nationOf = [this](int cityId) {
            return getInt(rowWith(ledger.table("cities"), "id", cityId), "nation");
        };
        int64_t bonus = 0;
        // The player's own city is among these towns. Each share is rounded down by itself: a
        // manufacture of 150 at 5 percent adds 7.
        for (const Value& town : getArray(memory, "towns"))
            if (nationOf(getInt(town, "id")) == nationOf(getInt(memory, "cityId")))
                bonus += getInt64(town, "manufacture") * percent / 100;
        const Value& city = rowWith(ledger.table("cities"), "id", getInt(memory, "cityId"));
        // Other cities show the bonus too, but their manufacture stays without it.
        const bool isCapital = getInt(city, "palace_type") == 1;
        set(sums, {{"manufactureBonus", bonus},
                      {"manufacture", getInt64(townIn(memory), "manufacture") + (isCapital ? bonus : 0)}});
    }

    // What the war brings the player when it ends.
    void addSpoils() const {
        // A merit of 250 brings 5000 coins, 2 golds, 12 sailorcoins and 25 fame.
        const int64_t merit = getInt64(json::member(memory, "war"), "merit");
        set(at(sums, "spoils"), {{"coins", merit * 20}, {"golds", merit / 100}, {"sailorcoins", merit / 20},
                                    {"fame", merit / 10}});
    }

    void addDemand() const {
        const Value& demand = askedDemand(memory, request);
        const int goodsId = getInt(demand, "itemid");
        // The lesser of the two is the most that provide would accept now.
        const int64_t aboard = countOf(memory, ThingKind::goods, goodsId), wanted = missing(memory, demand);
        set(at(sums, "demand"),
            {{"goodsId", goodsId}, {"isMet", wanted <= 0}, {"deliverable", std::min(aboard, wanted)}});
    }

    // What its funds have made of it.
    void addFort() const {
        constexpr int64_t STARS = 5;
        constexpr int CHARGES = 0, FIRING = 1, COOLS = 2;
        const Value& war = json::member(memory, "war");
        // A fund of 10000 gives 200 + 10000 / 50 = 400 guns, and 400 * 5 / 1500 = 1 star. With an
        // empty fund the 200 guns round down to no star.
        const int64_t guns = std::min(FIRST_GUNS + getInt64(war, "gunFund") / SILVER_A_GUN, MOST_GUNS);
        // 12000 silver hire 12 fleets; with 3 away and 10 gold paid for replacements, 12 - 3 + 2 =
        // 11 are at hand.
        const int64_t hired = getInt64(war, "mercenaryFund") / SILVER_A_FLEET,
                      replaced = getInt64(war, "replacedFor") / GOLD_A_FLEET;
        // One countdown holds both phases: from 420 down to 301 the guns fire, from 300 to 1 they
        // cool, and at 0 the fund charges.
        const int64_t fire = getInt64(war, "superFireLeft");
        set(at(sums, "fort"), {{"guns", guns}, {"gunStars", guns * STARS / MOST_GUNS},
                                  {"wallStars", getInt64(war, "wall") * STARS / HIGHEST_WALL},
                                  {"hired", hired}, {"atHand", hired - getInt64(war, "away") + replaced},
                                  {"hasDepot", getInt64(war, "depotFund") >= GOLD_FOR_A_DEPOT},
                                  {"superFire", fire > COOLING ? FIRING
                                                : fire > 0     ? COOLS
                                                               : CHARGES}});
    }
};

}  // namespace

void enterNation(std::string_view asked, const Entry& entry) {
    // Ending the siege and asking for the sail info settle it by the same method; whichever comes
    // first does the work.
    static const Handlers<Service> HANDLERS = {
        {"InvestCity", &Service::invest},
        {"ProvideDevGoods", &Service::provide},
        {"AddCityRepairPool", &Service::fundWall},
        {"AddCityAttackPool", &Service::fundGuns},
        {"AddSupplyStation", &Service::fundDepot},
        {"HireArmy", &Service::hire},
        {"EnhanceAttack", &Service::fundSuperFire},
        {"RepairCityDefenseInWar", &Service::mendWall},
        {"EndAttackCity", &Service::endSiege},
        {"GetSailInfo", &Service::endSiege},
    };
    enterOn(Service{{entry}}, HANDLERS, asked);
}

// Each step reads memory and writes its own entries in sums, so their order is free.
void addNationSums(const Summary& summary) {
    const NationSums all{summary};
    all.addBonus();
    all.addSpoils();
    all.addDemand();
    all.addFort();
}

}  // namespace practice
