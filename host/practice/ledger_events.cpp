// The ledger's page for the time between two requests, which other pages find as `passed`, and for what comes
// and goes by itself: days, shortages, sail races, the pirates' admiral and wars, with the prizes that their
// notices bring.
#include "engine/core/wall_clock.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// The templates of the notices.
constexpr const char *RACE = "35", *RANKING = "32", *PIRATES = "14", *WAR = "25", *VICTORY = "26",
                     *TREATY = "27", *CITY = "36";

struct Events : Entry {
    // The fastest of each level have a prize.
    void rewardTheRace() {
        const int level = levelOf(memory), place = placeAmong("racers");
        for (const Value& prize : ledger.table("SDSailRacingReward")) {
            const int from = getInt(prize, "level_start"), to = getInt(prize, "level_end");
            if (getInt(prize, "ranking") == place && from <= level && level <= to)
                send(RACE, {{"level_start", from}, {"level_end", to}, {"rank", place}}, prize);
        }
    }

    // The first of each ranking. A city's greatest investor becomes its mayor, and then has no more rivals.
    void rewardTheWeek() {
        list(memory, "investors").Clear();
        for (Value& town : list(memory, "towns")) {
            const int64_t own = getInt64(town, "invested");
            if (getInt(town, "isMayor") || own > getInt64(town, "given"))
                set(town, {{"isMayor", 1}, {"patron", 0}, {"given", own}});
            for (const char* gifts : {"invested", "brought"}) town.RemoveMember(gifts);
        }
        copy(memory, "lastWeek", ledger.sums(request, memory, allocator)["scores"]);
        for (const Value& ranking : ledger.table("SDRanking")) {
            const int kind = getInt(ranking, "id"), place = placeAmong("ranking", kind);
            const Value& prize =
                json::member(ledger.file(json::getText(ranking, "reward_table")), std::to_string(place));
            if (prize.IsObject()) send(RANKING, {{"type", kind}, {"rank", place}}, prize);
        }
        at(memory, "rivals").Swap(at(memory, "lastRivals"));  // their scores take turns
    }

    // Those who have hurt him most have the greatest shares.
    void shareBounty() {
        const int place = placeAmong("hunters");
        const Value& share = rowWith(ledger.table("boss_award"), "id", place);
        if (share.HasMember("id")) send(PIRATES, {{"type", 1}, {"rank", place}}, share);
    }

    // By merit, also in a siege that the end cuts short. The next war finds the funds as the first one did.
    void shareSpoils() {
        enterNation("EndAttackCity", *this);
        const Value sums = ledger.sums(request, memory, allocator);
        send(getInt(at(memory, "war"), "hasFallen") ? VICTORY : TREATY,
            {{"nation_a", getInt(memory, "nation")}, {"nation_b", getInt(memory, "warEnemy")}}, {});
        if (getInt64(at(memory, "war"), "merit") > 0) send(WAR, {}, sums["spoils"]);
        set(copy(memory, "war", json::member(ledger.file("memory"), "war")), {{"merit", 0}});
    }

    void easeShortage() {
        relieve(std::min(amountOf("count"), countOf(memory, ThingKind::goods, getInt(request, "itemId"))));
    }

    // What the city itself sells is lacking again.
    void worsenShortage() { relieve(-sumOf(getArray(request, "shipCount"), "count")); }

    // The city thanks whoever brings the last of what it lacks.
    void relieve(int64_t amount) {
        const Value sums = ledger.sums(request, memory, allocator);
        const Value& shortage = json::member(sums, "shortage");
        const int goodsId = getInt(shortage, "goodsId");
        if (!goodsId || getInt(request, "itemType") || getInt(request, "itemId") != goodsId) return;
        const int64_t relief = getInt64(town(), "relief") + amount;
        set(town(), {{"relief", relief}});
        if (relief >= getInt64(shortage, "wanted"))
            send(CITY, {{"city_id", getInt(memory, "cityId")}, {"cityevent_id", getInt(shortage, "id")}},
                shortage);
    }

    // A notice with a prize: a row of the tables for that, of which one has names of its own.
    void send(const char* wording, std::initializer_list<std::pair<const char*, int64_t>> details,
        const Value& prize) {
        const int64_t coins = getInt64(prize, "coins", getInt(prize, "coin")),
                      golds = getInt64(prize, "golds", getInt(prize, "n_ticket")),
                      badges = getInt64(prize, "sailorcoins", getInt(prize, "badge")),
                      fame = getInt64(prize, "fame");
        add(memory, "lastNotice", 1);
        Value told;
        set(told, details);
        set(told, {{"coins", coins}, {"golds", golds}, {"sailor_coins", badges}, {"fame", fame}});
        Value& notice = prepend(memory, "notices");
        set(notice,
            {{"mailId", 100 + getInt(memory, "lastNotice")}, {"sendTime", wallClock::seconds()},
                {"canTakeAttachment", prize.IsObject()}, {"coinNum", coins}, {"goldNum", golds},
                {"sailor_coin", badges}, {"fame", fame}, {"attachId", getInt(prize, "item_id")},
                {"attachType", getInt(prize, "item_type")}, {"attachAmount", getInt(prize, "item_amount")}});
        copy(notice, "title", wording);
        copy(notice, "message", json::write(told));
    }

    // As the page shows it; of the rankings that have a page each, in this one.
    int placeAmong(const char* captains, int ranking = 0) {
        Value asked;
        set(asked, {{"type", ranking}});
        const Value sums = ledger.sums(asked, memory, allocator);
        return getInt(json::member(sums, "places"), captains);
    }

    void passTime(bool isLogin) {
        constexpr int64_t LONGEST_PRESENCE = 10 * 60;  // the player was away longer, or until a login
        const int64_t now = wallClock::seconds(), heard = getInt64(memory, "lastHeard"),
                      latest = std::max(heard, getInt64(memory, "latest"));
        const int64_t last = now < latest ? heard : latest;  // a clock that was back brings no time twice
        const int64_t passed = last ? std::max<int64_t>(now - last, 0) : 0;
        set(memory, {{"lastHeard", now}, {"latest", now < latest ? latest + passed : 0}, {"passed", passed}});
        passPlantationTime(passed);
        if (!last) dateMail(now);
        if (passed == 0) return;
        if (now / DAY != last / DAY) beginDay();
        set(memory, {{"shelves", (getInt(memory, "shelves") + now / HOUR - last / HOUR) % 2}});
        const int64_t present = passed < LONGEST_PRESENCE && !isLogin ? passed : 0;
        add(memory, "playedSeconds", present);
        add(today(), "onlineSeconds", present);
        for (const char* wait :
            {"giftPackSeconds", "boostLeft", "unionBoostLeft", "prayerWait", "escortCooling"})
            add(memory, wait, -passed);
        passInsuredTime(passed);
        passRaceTime(passed);
        passAdmiralTime(passed);
        if (now / WEEK != last / WEEK) rewardTheWeek();
        passWarTime(passed);
    }

    // The first letters were sent so long before the game began.
    void dateMail(int64_t now) {
        for (const char* pile : {"letters", "notices"})
            for (Value& mail : list(memory, pile)) add(mail, "sendTime", now);
    }

    // What is built there is finished, and each harvest is followed by the next.
    void passPlantationTime(int64_t passed) {
        constexpr int WORKING = 1, HALL_GROWS = 3, IN_BUILDING = 7;
        constexpr int64_t HARVEST = 40 * 60;
        add(memory, "plantationSeconds", -passed);
        if (getInt(memory, "plantationStatus") == HALL_GROWS && getInt64(memory, "plantationSeconds") == 0) {
            add(memory, "plantationLevel", 1);
            set(memory, {{"plantationStatus", WORKING}});
        }
        for (Value& building : list(memory, "plantationBuildings")) {
            const int status = getInt(building, "status");
            if (status != WORKING && status != IN_BUILDING) continue;
            add(building, "left_operation_time", -passed);
            if (getInt64(building, "left_operation_time") == 0)
                set(building, {{"status", WORKING}, {"working_labor", 4}, {"left_operation_time", HARVEST}});
        }
    }

    // What there is once a day is there again.
    void beginDay() {
        today().SetNull();
        set(memory, {{"isFirstDay", wallClock::seconds() % WEEK < DAY}});  // when mayors choose a policy
        for (Value& town : list(memory, "towns")) set(town, {{"relief", 0}});
    }

    void passInsuredTime(int64_t passed) {
        Value& insurance = at(memory, "insurance");
        if (insurance.IsObject()) add(insurance, "leftTimeInSeconds", -passed);
        if (getInt64(insurance, "leftTimeInSeconds") == 0) insurance.SetNull();
    }

    void passRaceTime(int64_t passed) {
        constexpr int64_t LENGTH = 90 * 60;  // of a race, and of the wait for the next
        const bool isOn = getInt(memory, "raceIsOn") != 0;
        const char* wait = isOn ? "raceSeconds" : "raceOpensIn";
        if (getInt(memory, "isRacing")) add(memory, "raceTime", passed);
        add(memory, wait, -passed);
        if (getInt64(memory, wait) > 0) return;
        set(memory, {{"raceIsOn", !isOn}, {isOn ? "raceOpensIn" : "raceSeconds", LENGTH},
                        {"takesPartInRace", 0}, {"isRacing", 0}});
        if (isOn) return rewardTheRace();
        set(memory, {{"lastBestRun", getInt(memory, "bestRun")}, {"bestRun", 0}});
        at(memory, "racers").Swap(at(memory, "lastRacers"));  // their times take turns
    }

    // He stays for two days, is away for five, and comes back with a new ship.
    void passAdmiralTime(int64_t passed) {
        constexpr int64_t STAY = 2 * DAY, ABSENCE = 5 * DAY;
        add(memory, "admiralSeconds", -passed);
        if (getInt64(memory, "admiralSeconds") > 0) return;
        const bool hasLeft = getInt(memory, "admiralIsThere") != 0;
        set(memory, {{"admiralIsThere", !hasLeft}, {"admiralSeconds", hasLeft ? ABSENCE : STAY}});
        if (hasLeft) return shareBounty();
        set(memory, {{"bossDamage", 0}});
    }

    void endRun() {
        const int run = getInt(memory, "runTime"), best = getInt(memory, "bestRun");
        set(memory, {{"isRacing", 0}, {"bestRun", best ? std::min(run, best) : run}});
    }

    // Peace, preparation and war take turns. The next war is declared some time after the armistice, and
    // whoever looks on hears of a war's end. Each period the masons can mend as much of the wall again.
    void passWarTime(int64_t passed) {
        constexpr int64_t LENGTHS[] = {8 * HOUR, 8 * HOUR, 50 * 60}, RESPITES[] = {2 * HOUR, 0, 10};
        constexpr int MASONS_PERIOD = 10 * 60, MASONRY = 8000, FOUGHT = 2, PHASES = 3;
        const int phase = std::clamp(getInt(memory, "warPhase"), 0, FOUGHT), next = (phase + 1) % PHASES;
        Value& war = at(memory, "war");
        const int64_t left = getInt64(war, "secondsLeft") - passed;
        set(war, {{"secondsLeft", left}});
        add(war, "superFireLeft", -passed);
        add(war, "masonsWait", -passed);
        if (getInt64(war, "masonsWait") == 0) set(war, {{"masonsWait", MASONS_PERIOD}, {"masonry", MASONRY}});
        if (left > -RESPITES[phase]) return;
        if (phase == FOUGHT) shareSpoils();
        const int port = next == FOUGHT ? chartEnemysPort() : 0;  // which may move the rows of the memory
        set(at(memory, "war"), {{"secondsLeft", LENGTHS[next]}, {"enemyCity", port}, {"hasFallen", 0}});
        set(memory, {{"warPhase", next}});
    }

    // Which the player can find on the chart from now on.
    int chartEnemysPort() {
        const int port = getInt(rowWith(ledger.table("cities"), "nation", getInt(memory, "warEnemy")), "id");
        addOnce("foundCities", port);
        return port;
    }
};

struct EventSums : Summary {
    // Where wheat is lacking the harvest has failed, until enough has been sold there on this day, beyond
    // what was bought there. It gets worse when half of that is late.
    void addShortage() const {
        const Value& need = ledger.file("shortage");
        const int64_t wanted = getInt64(need, "wanted"),
                      brought = std::max<int64_t>(getInt64(townIn(memory), "relief"), 0);
        const Value& market = rowWith(getArray(memory, "markets"), "id", getInt(memory, "cityId"));
        if (!holds(getArray(market, "lacks"), getInt(need, "goodsId")) || brought >= wanted) return;
        const bool isWorse = getInt64(sums, "dayLeft") < DAY / 2 && brought < wanted / 2;
        set(copy(sums, "shortage", need), {{"brought", brought}, {"level", isWorse ? 2 : 1}});
    }
};

}  // namespace

void enterEvents(std::string_view asked, const Entry& entry) {
    static const Handlers<Events> HANDLERS = {
        {"EndRacingEvent", &Events::endRun},
        {"SellItem", &Events::easeShortage},
        {"BuyItem", &Events::worsenShortage},
    };
    Events events{{entry}};
    events.passTime(asked.ends_with("Login"));
    enterOn(events, HANDLERS, asked);
}

void addEventSums(const Summary& summary) {
    EventSums{summary}.addShortage();
}

}  // namespace practice
