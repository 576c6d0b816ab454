// The ledger's page for what the fleet meets at sea: storms and illnesses, and fights, with what they cost,
// bring and teach.
#include <algorithm>
#include <cmath>
#include <vector>

#include "data/fight_kinds.h"
#include "data/legacy/thing_names.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Some sail as another enemy does.
const Value& shipsOf(const Value& enemy, Ledger& ledger) {
    const int fleet = getInt(enemy, "fleet");
    return json::member(fleet ? rowWith(ledger.table("enemies"), "id", fleet) : enemy, "ships");
}

// What a fleet is worth in a fight, by what came of thousands: its guns, hulls and crews count alike, and a
// third of those of a ship without guns.
int64_t powerOf(Rows ships, const char* hp, const char* defence, const char* crew) {
    constexpr int MUSKETS = 10, TIMBER = 20;  // of those without guns or defence
    double guns = MUSKETS, hulls = 0, crews = 0;
    for (const Value& ship : ships) {
        double ownGuns = getInt(ship, "attack");
        for (const Value& gun : getArray(ship, "cannons")) ownGuns += json::elements(gun).front().GetInt();
        const double share = ownGuns > 0 ? 1 : 1. / 3;
        guns += ownGuns;
        hulls += share * getInt(ship, hp) * (TIMBER + getInt(ship, defence));
        crews += share * getInt(ship, crew);
    }
    return std::llround(std::cbrt(guns * hulls * crews));
}

struct Fights : Belongings {
    FightType type() const { return FightType(getInt(request, "fightType")); }

    // Whom a bounty hunts stays until he is beaten.
    void meetEvent() {
        const int id = getInt(request, "eventId");
        set(memory, {{"waveLevel", getInt(request, "fightLevel")}});
        if (id < 0 && getInt(memory, "openFightNpcId") > 0) return;  // that fight is taken up again
        const Value* added = rowToChange(memory, "seaEvents", "eventId", id);
        const Value& event =
            copy(memory, "event", added ? *added : rowWith(ledger.table("sea"), "id", id / SEA_EVENTS));
        set(memory, {{"enemyId", enemyOff(event)}, {"fightType", int(type())}});
        if (getInt(event, "type") != 0 && !event.HasMember("off")) addOnce("spentEvents", id);
    }

    int enemyOff(const Value& event) const {
        if (type() == FightType::pirateBoss) return getInt(json::member(memory, "admiral"), "npcId");
        if (type() != FightType::pirateAttack) return getInt(event, "npcId");
        return getInt(rowWith(ledger.table("enemies"), "wave", getInt(request, "fightLevel")), "id");
    }

    // What is over brings nothing more. What guards against it is used up, and then nothing is lost.
    void passEvent() {
        if (holds(getArray(memory, "spentEvents"), getInt(request, "eventId")))
            at(memory, "event").SetObject();
        else
            meetEvent();
        const Value& event = json::member(memory, "event");
        const int guard = getInt(event, "guard");
        if (getInt(event, "wears")) wearGear();
        set(memory, {{"guard", spend(ThingKind::item, guard, 1) ? guard : 0}});
    }

    // Who is no event of the sea.
    void meet(int enemyId, FightType type) {
        set(memory, {{"enemyId", enemyId}, {"fightType", int(type)}});
        set(at(memory, "event").SetObject(), {{"npcId", enemyId}});
    }

    void meetTaskNpc() { meet(getInt(request, "npcid"), FightType::task); }

    // One after the other of those who have not been robbed today.
    void meetCaptain() {
        std::vector<int> open;
        for (const Value& enemy : ledger.table("enemies")) {
            const int id = getInt(enemy, "id");
            const bool isCaptain = rowWith(ledger.table("captains"), "cid", id).HasMember("cid");
            if (isCaptain && !holds(getArray(today(), "robbed"), id)) open.push_back(id);
        }
        meet(open.empty() ? 0 : open[getInt(memory, "lookouts") % open.size()], FightType::robbery);
        add(memory, "lookouts", 1);
    }

    void meetRobber() {
        const Value& raid = rowWith(getArray(memory, "raids"), "id", getInt(request, "logId"));
        meet(getInt(json::member(raid, "peerInfo"), "characterId"), FightType::robbery);
    }

    // Of a fight that had begun, the client tells how it stood.
    void callOff() {
        const Value& stood = json::member(request, "lastFightInfo");
        if (stood.IsObject()) countDamage(getArray(stood, "myships"));
    }

    // An attack on the pirates' boss costs no ships. When a ransom is refused after a new start, the report
    // is gone, and the whole fleet with it.
    void endFight() {
        if (getInt(request, "useNTicket")) return;
        beginReport();
        if (type() == FightType::pirateBoss) return;
        const FightEnd end{getInt(request, "reason", int(FightEnd::lost))};
        const bool isWave = type() == FightType::pirateAttack, isLost = end == FightEnd::lost;
        if (isWave) endWave();
        countDamage(getArray(request, "myships"), isWave && isLost);
        wearGear();
        if (!isLost) takePrizes();
        if (end == FightEnd::won) reckonVictory();
        if (isLost && type() == FightType::npc) reckonPlunder();
        constexpr int SHIPS = 25, CANNONS = 60;
        practise(*this, SHIPS);
        add(at(memory, "proficiencies"), "p4", CANNONS);
    }

    // A ship without hull or crew stays out of the fight. A wave of pirates is lost with the flagship, and
    // its report names none: the others come out as they went in. Each that sinks costs a star.
    void countDamage(Rows report, bool isLostWave = false) {
        constexpr int WEAR = 40;  // a ship that has sunk is raised, and has lost one part in so many
        Value fought;
        const auto ships = list(memory, "ships");
        for (Value& ship : ships) {
            const bool isAway = getInt(ship, "hp") == 0 || getInt(ship, "crew_num") == 0;
            const bool isSpared = isAway || (isLostWave && &ship != ships.begin());
            const Value& after = rowWith(report, "shipId", getInt(ship, "id"));
            const int hp = getInt(isSpared ? ship : after, "hp");
            const int crew = isSpared ? getInt(ship, "crew_num") : getInt(after, "sailorNum");
            const int lostHp = getInt(ship, "hp") - hp, lostCrew = getInt(ship, "crew_num") - crew;
            const int sunk = !isAway && hp == 0, wear = sunk * getInt(ship, "current_hp_max") / WEAR;
            set(ship, {{"hp", hp}, {"crew_num", crew}});
            add(ship, "current_hp_max", -wear);
            add(memory, "stars", -sunk);
            set(append(fought, "ships", ship), {{"lostHp", lostHp}, {"lostCrew", lostCrew}, {"wear", wear}});
        }
        at(memory, "fought") = at(fought, "ships");
    }

    // Guns, sails and armour. The captain hears of those that are nearly or quite worn out.
    void wearGear() {
        constexpr int WEAR = 5, FEW = 4;
        list(memory, "broken").Clear();
        for (const Value& ship : getArray(memory, "ships"))
            for (const char* slot : SLOTS)
                for (const int id : fittedIn(ship, slot)) {
                    Value* piece = thingInBag(ThingKind::shipEquipment, id);
                    if (!piece || getInt(*piece, "durable") == 0) continue;
                    add(*piece, "durable", -WEAR);
                    const int left = getInt(*piece, "durable"), iid = getInt(*piece, "equipmentId");
                    if (left * FEW <= getInt(*piece, "maxDurable"))
                        set(append(memory, "broken"),
                            {{"iid", iid}, {"shipid", getInt(ship, "id")},
                                {"position", getInt(ship, "position") - 1}, {"durability", left}});
                }
    }

    void beginReport() {
        set(memory, {{"loot", 0}, {"plunder", 0}, {"isSpared", 0}, {"foundSupply", 0}, {"stars", 3}});
        list(memory, "caught").Clear();
    }

    // What was taken while the fight went on is lost only with the fleet: ships, and by the skill for it the
    // stores of each class of ship that was boarded. The food on the enemy's deck needs a victory.
    void takePrizes() {
        const Rows enemies = json::elements(shipsOf(enemyIn(memory, ledger), ledger));
        for (const Value& id : getArray(request, "catchShipIds")) {
            Value prize;
            set(prize, {{"isPrize", 1}, {"id", getInt(rowWith(enemies, "shipId", id.GetInt()), "sid")}});
            give(prize);
            append(memory, "caught", getArray(memory, "catchShips").back());
        }
        int64_t food = isVictory(request) ? 12 : 0;
        for (const Value& classId : getArray(request, "catchGoodsShipIds")) {
            const int stores = getInt(rowWith(ledger.table("ships"), "id", classId.GetInt()), "supply_max");
            food += raisedBy(skillLevel(memory, skill::FORAGER), stores, 3) - stores;
        }
        set(memory, {{"foundSupply", std::min(food, roomForSupply(memory))}});
        add(memory, "supply", getInt64(memory, "foundSupply"));
    }

    // It costs half of the enemy's part in the strength of both.
    void winAtOnce() {
        const Value sums = ledger.sums(request, memory, allocator);
        const double theirs = getInt64(sums["enemy"], "power"), ours = getInt64(sums, "power"),
                     left = 1 - theirs / std::max(theirs + ours, 1.0) / 2;
        Value report;
        for (const Value& ship : getArray(memory, "ships"))
            set(append(report, "ships"),
                {{"shipId", getInt(ship, "id")}, {"hp", std::ceil(left * getInt(ship, "hp"))},
                    {"sailorNum", std::ceil(left * getInt(ship, "crew_num"))}});
        beginReport();
        countDamage(getArray(report, "ships"));
        wearGear();
        reckonVictory();
    }

    void reckonVictory() {
        add(memory, "victories", 1);
        add(today(), "victories", 1);
        const Value& enemy = enemyIn(memory, ledger);
        if (type() == FightType::robbery) append(today(), "robbed", Value(getInt(enemy, "id")));
        const int64_t loot = boosted(memory, "boostType", "boostLeft", getInt(enemy, "booty"));
        const int64_t plundering =
            skillLevel(memory, skill::PLUNDER_MASTER) + skillLevel(memory, skill::THIEF_TAKER);
        set(memory, {{"loot", raisedBy(plundering, loot)}});
    }

    // A part of the purse, but nothing of a beginner's where the page before the fight promises that. The
    // insurance pays its share of it back.
    void reckonPlunder() {
        constexpr int64_t PERCENT = 15;
        constexpr int FIRST_LEVEL_WITH_LOSSES = 10;
        if (getInt(enemyIn(memory, ledger), "takesRansom") && levelOf(memory) < FIRST_LEVEL_WITH_LOSSES)
            return set(memory, {{"isSpared", 1}});
        const int64_t plunder = (getInt64(memory, "coins") * PERCENT + 99) / 100;
        Value& insurance = at(memory, "insurance");
        const int64_t covered =
            std::min(plunder * getInt64(insurance, "percent") / 100, getInt64(insurance, "leftAmount"));
        if (covered > 0) add(insurance, "leftAmount", -covered);
        set(memory, {{"plunder", plunder}, {"coins", getInt64(memory, "coins") + covered}});
    }

    void endWave() {
        constexpr int GLORY = 120;  // for the weakest
        set(memory, {{"waveExploits", isVictory(request) ? GLORY * getInt(memory, "waveLevel") : 0}});
        add(today(), "exploits", getInt(memory, "waveExploits"));
        add(memory, "wavesFought", 1);
    }

    // Back in port. The city has a reward at each of three marks.
    void countExploits() {
        constexpr int MARK = 300, MARKS = 3;
        const int reached = std::min(getInt(today(), "exploits") / MARK, MARKS);
        set(memory, {{"exploitsDue", reached - getInt(today(), "exploitsRewarded")}});
        set(today(), {{"exploitsRewarded", reached}});
    }
};

struct FightSums : Summary {
    // What the ships that can fight and their enemy are worth, and the chance, as a tavern's page reckons it.
    void addPower() const {
        for (const Value& ship : getArray(memory, "ships"))
            if (getInt(ship, "hp") && getInt(ship, "crew_num")) append(sums, "fitShips", ship);
        const int64_t power = powerOf(getArray(sums, "fitShips"), "hp", "defence", "crew_num");
        for (const Value& row : ledger.table("enemies"))
            set(append(sums, "enemies"),
                {{"id", getInt(row, "id")}, {"power", powerOf(json::elements(shipsOf(row, ledger)),
                                                          "current_hp", "defense", "sailorNum")}});
        const Value& met = enemyIn(memory, ledger);
        const int64_t theirs = getInt64(rowWith(getArray(sums, "enemies"), "id", getInt(met, "id")), "power");
        const double odds = std::pow(double(power) / double(std::max<int64_t>(theirs, 1)), 4);
        Value& enemy = copy(sums, "enemy", met);
        const Value& fleet = copy(enemy, "ships", shipsOf(met, ledger));
        set(enemy, {{"power", theirs}, {"crew", sumOf(json::elements(fleet), "sailorNum")},
                       {"chance", std::max(std::lround(100 * odds / (odds + 1)), 1L)}});
        set(sums, {{"power", power}});
    }

    // What the officers of each ship can do, by her place in the fleet, and who is known for it.
    void addCrews() const {
        for (const Value& officer : getArray(sums, "officers")) {
            const std::string place = "p" + std::to_string(getInt(officer, "fleetPosition"));
            const SkillKind own = getInt(officer, "isCaptain") ? SkillKind::captain : SkillKind::companion;
            if (place == "p0") continue;
            for (const auto& [column, kind] :
                {std::pair{"normalSkill", own}, {"specialSkill", SkillKind::specialty}})
                for (const Value& skill : getArray(officer, column))
                    if (getInt(skill, "level"))
                        set(append(at(sums, "crewSkills"), place.c_str(), skill), {{"skillType", int(kind)}});
            for (const Value& skill : getArray(officer, "normalSkill"))
                copy(at(sums, "skilled"), ("s" + std::to_string(getInt(skill, "id"))).c_str(), officer);
        }
    }
};

}  // namespace

void enterFights(std::string_view asked, const Entry& entry) {
    static const Handlers<Fights> HANDLERS = {
        {"TriggerSeaEvent", &Fights::passEvent},
        {"EngageInFight", &Fights::meetEvent},
        {"EngageInFightForTask", &Fights::meetTaskNpc},
        {"FindLootPlayer", &Fights::meetCaptain},
        {"StartRevengeOnLootPlayer", &Fights::meetRobber},
        {"CancelFight", &Fights::callOff},
        {"EndFight", &Fights::endFight},
        {"EndFailedFightByNTicket", &Fights::endFight},
        {"StartAutoFight", &Fights::winAtOnce},
        {"FinalMyExploitScore", &Fights::countExploits},
    };
    enterOn(Fights{{entry}}, HANDLERS, asked);
}

void addFightSums(const Summary& summary) {
    const FightSums all{summary};
    all.addPower();
    all.addCrews();
}

}  // namespace practice
