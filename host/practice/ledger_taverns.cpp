// The ledger's page for taverns. Mostly for bounties: what a board offers, and what becomes of the one that
// the player has taken, which is `sideTask`. What they ask and pay is the game's own table of side tasks.
#include "core/util/joined.h"
#include "data/legacy/side_task.h"
#include "data/number_lists.h"
#include "data/static/catalogue/sea_zones.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

constexpr int WHEAT = 1;
constexpr int FIRST_HUNTED_EVENT = 900;  // the ships that a bounty is for are events of the sea

int numberAt(const Value& lists, const char* name, int place) {
    const std::vector<int> numbers = positiveNumbers(json::getText(lists, name));
    return place < std::ssize(numbers) ? numbers[place] : 0;
}

// Of a table's rows that fit, three at a time, beginning at this place.
template <class Test>
std::vector<const Value*> threeFrom(Rows rows, size_t first, Test fits) {
    constexpr size_t SHOWN = 3;
    std::vector<const Value*> shown;
    for (size_t next = 0; next < rows.size() && shown.size() < SHOWN; ++next)
        if (const Value& row = rows[(first + next) % rows.size()]; fits(row)) shown.push_back(&row);
    return shown;
}

// As a tavern in the player's city words the task of this row.
struct Offers : Pen {
    Ledger& ledger;
    const Value& memory;

    Value offerOf(const Value& row) const {
        constexpr int MINUTE = 60, WHOLE = 1000, LONGER_BY_LEVEL = 50;
        const int here = getInt(memory, "cityId"), id = getInt(row, "id");
        const int64_t level = skillLevel(memory, skill::LATE_SUBMISSION);
        const json::Document finish = inner(row, "finish_json");
        Value offer;
        set(offer, {{"taskId", id}, {"taskCoreid", id}, {"completeCityId", here}, {"targetCity", here},
                       {"hasBonus", getInt(inner(row, "rewards_json"), "bonus") > 0},
                       {"surplusTime", int64_t(getInt(row, "task_time")) * MINUTE *
                                           (WHOLE + LONGER_BY_LEVEL * level) / WHOLE}});
        if (finish.HasMember("goods_id")) {
            const int port = nearestInNeed(here, numberAt(finish, "goods_id", 0));
            set(offer, {{"completeCityId", port}, {"targetCity", port}});
        } else {
            const Value& city = rowWith(ledger.table("cities"), "id", here);
            const std::vector<int> zones = positiveNumbers(json::getText(finish, "zone"));
            const int zone = worldZoneAt({float(getInt(city, "leave_x")), float(getInt(city, "leave_y"))});
            set(offer, {{"npcIndex", std::ranges::find(zones, zone) - zones.begin()}});
        }
        return offer;
    }

    // Of the known ports that do not make the goods themselves. Without another they are wanted here.
    int nearestInNeed(int here, int goodsId) const {
        constexpr int VILLAGE = 5;
        const int port = ledger.nearestCity(here, [&](const Value& city) {
            const int id = getInt(city, "id");
            return id != here && getInt(city, "type") != VILLAGE &&
                   holds(getArray(memory, "foundCities"), id) &&
                   !holds(getArray(rowWith(getArray(memory, "markets"), "id", id), "makes"), goodsId);
        });
        return port ? port : here;
    }

    // Each city begins at another place of the table, and so does each new board.
    std::vector<Value> onBoard() const {
        std::vector<Value> offers;
        const auto isOpen = [this](const Value& row) {
            const int id = getInt(row, "id");
            return id != getInt(json::member(memory, "sideTask"), "taskId") &&
                   !holds(getArray(memory, "paidBounties"), id);
        };
        for (const Value* row : threeFrom(ledger.table("side_task_numbers"),
                 getInt(memory, "cityId") + 3 * getInt(memory, "boards"), isOpen))
            offers.push_back(offerOf(*row));
        return offers;
    }
};

struct Tavern : Entry {
    // Each sailor gets a helping.
    void serve() {
        constexpr int DRINK = 2, ROUND_FOR_GUESTS = 3;
        const int kind = getInt(request, "actionCode");
        const auto menu = getArray(memory, kind == DRINK ? "drinks" : "dishes");
        if (kind != ROUND_FOR_GUESTS)
            pay(getInt(rowWith(menu, "id", getInt(request, "itemId")), "price") *
                sumOf(getArray(memory, "ships"), "crew_num"));
    }

    // Two dice each. The memory keeps the place in their long row, so that no throw is known before.
    void throwDice() {
        constexpr int64_t FACTOR = 16807, PRIME = 2147483647;
        constexpr int WON = 1, LOST = 2;
        set(memory, {{"girlsPoints", 0}, {"ownPoints", 0}});
        for (const auto& [die, points] : {std::pair{"girlsDie1", "girlsPoints"}, {"girlsDie2", "girlsPoints"},
                 {"ownDie1", "ownPoints"}, {"ownDie2", "ownPoints"}}) {
            set(memory, {{"throws", (getInt64(memory, "throws") + 1) * FACTOR % PRIME}});
            set(memory, {{die, getInt(memory, "throws") / 1000 % 6 + 1}});
            add(memory, points, getInt(memory, die));
        }
        const int lead = getInt(memory, "ownPoints") - getInt(memory, "girlsPoints");
        set(memory, {{"diceOutcome", lead > 0 ? WON : lead < 0 ? LOST : 0}});
    }

    void tell() {
        constexpr int FAVOUR_A_PERCENT = 5;
        const Value& kind = rowWith(ledger.table("SDBargirlIntelligence"), "id", getInt(request, "type"));
        pay(getInt(kind, "price") * std::max(100 - getInt(memory, "favour") / FAVOUR_A_PERCENT, 0) / 100);
    }

    Value& held() { return at(memory, "sideTask"); }

    json::Document asked() {
        return inner(
            rowWith(ledger.table("side_task_numbers"), "id", getInt(held(), "taskCoreid")), "finish_json");
    }

    // Who has done his task may be late for the reward: some minutes are always left. The taverns' boards are
    // renewed each hour.
    void passTime() {
        constexpr int64_t RESPITE = 10 * 60;
        const int64_t passed = getInt64(memory, "passed");
        if (held().IsObject()) {
            const int64_t left = getInt64(held(), "surplusTime") - passed;
            set(held(), {{"surplusTime", std::max(left, getInt(held(), "taskStatus") ? RESPITE : 0)}});
        }
        add(memory, "boardSeconds", -passed);
        if (getInt64(memory, "boardSeconds") == 0) renewBoards();
    }

    void renewBoards() {
        add(memory, "boards", 1);
        set(memory, {{"boardSeconds", HOUR}});
        list(memory, "paidBounties").Clear();
    }

    void lookAtBoard() {
        if (getInt(request, "refresh")) renewBoards();
    }

    void handle() {
        switch (TaskAction(getInt(request, "actionCode"))) {
            case TaskAction::accept: return take();
            case TaskAction::deliver: return deliver();
            case TaskAction::collect: append(memory, "paidBounties", Value(getInt(request, "taskId"))); break;
            default: break;
        }
        callOffTheHunt();
    }

    void take() {
        const Value& row = rowWith(ledger.table("side_task_numbers"), "id", getInt(request, "taskId"));
        if (!getInt(row, "id")) return;
        held() = Offers{{allocator}, ledger, memory}.offerOf(row);
        const json::Document finish = asked();
        const int npcId = numberAt(finish, "target_npc", getInt(held(), "npcIndex"));
        // In sight of the port. There no land is in the way of any.
        for (int ship = 0; ship < getInt(finish, "number"); ++ship)
            set(append(memory, "seaEvents"),
                {{"eventId", FIRST_HUNTED_EVENT + ship}, {"type", 1}, {"off", getInt(memory, "cityId")},
                    {"x", 600 * ship - 280}, {"y", 130 - 200 * ship}, {"r", 60}, {"npcId", npcId}});
    }

    void callOffTheHunt() {
        takeOut(memory, "seaEvents", [](const Value& event) { return event.HasMember("off"); });
    }

    // Only where they are asked for, and no more than that.
    void deliver() {
        const json::Document finish = asked();
        const int goodsId = numberAt(finish, "goods_id", 0);
        const bool isHere = getInt(held(), "targetCity") == getInt(memory, "cityId");
        const int64_t wanted = numberAt(finish, "goods_amount", 0) - getInt64(held(), "completeAmount");
        const int64_t delivered =
            isHere && getInt64(held(), "surplusTime") > 0 ? spend(ThingKind::goods, goodsId, wanted) : 0;
        add(held(), "completeAmount", delivered);
        set(held(), {{"taskStatus", delivered == wanted}});
        set(memory, {{"taken", delivered}});
    }

    void relieveShortage() {
        const bool isGoods = ThingKind(getInt(request, "itemType")) == ThingKind::goods;
        if (isGoods && getInt(request, "itemId") == WHEAT) add(town(), "wheatBrought", amountOf("count"));
    }

    // Any ship of the name counts, wherever she lies: the player sees a mark on each.
    void defeatHunted() {
        const int eventId = getInt(json::member(memory, "event"), "eventId");
        const int npcId = getInt(json::member(memory, "event"), "npcId");
        const json::Document wanted = asked();
        if (!isVictory(request) || !npcId ||
            npcId != numberAt(wanted, "target_npc", getInt(held(), "npcIndex")) ||
            getInt(held(), "taskStatus") || getInt64(held(), "surplusTime") == 0)
            return;
        Value* hunted = rowToChange(memory, "seaEvents", "eventId", eventId);
        if (hunted && hunted->HasMember("off")) list(memory, "seaEvents").Erase(hunted);
        add(held(), "completeAmount", 1);
        if (getInt(held(), "completeAmount") < getInt(wanted, "number")) return;
        callOffTheHunt();
        set(held(), {{"taskStatus", 1}});
        set(memory, {{"wonTaskId", getInt(held(), "taskCoreid")}});
    }
};

struct TavernSums : Summary {
    void addBoard() const {
        constexpr std::pair<const char*, const char*> LISTS[] = {{"taskIds", "taskId"},
            {"coreTaskIds", "taskCoreid"}, {"npcIndexes", "npcIndex"}, {"targetCities", "targetCity"},
            {"bonuses", "hasBonus"}, {"extraItems", "extra_note"}};
        const std::vector<Value> offers = Offers{{allocator}, ledger, memory}.onBoard();
        for (const auto& [list, column] : LISTS) {
            const auto textOf = [column](
                                    const Value& offer) { return std::to_string(getInt(offer, column)); };
            copy(at(sums, "board"), list, joined(offers, textOf, ","));
        }
    }

    // Captains whom the player doesn't employ yet, and the sailors who sit about. A round for them brings
    // others.
    void addGuests() const {
        constexpr int SAILORS = 30, FAME_LEVELS = 10, AFTER_A_ROUND = 3;
        const auto isFree = [this](const Value& captain) {
            return std::ranges::none_of(getArray(memory, "officers"), [&](const Value& officer) {
                return getInt(officer, "isCaptain") && getInt(officer, "id") == getInt(captain, "id");
            });
        };
        for (const Value* captain :
            threeFrom(ledger.table("recruits"), 3 * getInt(memory, "renewals"), isFree))
            append(sums, "recruits", *captain);
        const int tables = (fameLevelOf(memory) + FAME_LEVELS - 1) / FAME_LEVELS + 1;
        const int sailors = SAILORS * tables * (getInt(memory, "sailorsTreated") ? AFTER_A_ROUND : 1);
        set(sums, {{"sailorsHere", std::min(sailors, getInt(sums, "freeBerths"))}});
    }

    // Where wheat is lacking the harvest has failed, until enough has been sold there on this day. It gets
    // worse when half of that is late.
    void addShortage() const {
        constexpr int WANTED = 150;
        const int64_t brought = getInt64(townIn(memory), "wheatBrought");
        if (!holds(getArray(sums["market"], "lacks"), WHEAT)) return;
        if (brought >= WANTED) return set(sums, {{"isShortageOver", 1}});
        const bool isWorse = getInt64(sums, "dayLeft") < DAY / 2 && brought < WANTED / 2;
        set(at(sums, "shortage"),
            {{"goodsId", WHEAT}, {"wanted", WANTED}, {"brought", brought}, {"level", isWorse ? 2 : 1}});
    }

    // What the bounty pays that the player has taken, and what it still lacks where it is delivered.
    void addBounty() const {
        constexpr int UNION_POINTS = 30, OVERDUE = 2;
        const Value& held = json::member(memory, "sideTask");
        if (!held.IsObject()) return;
        const Value& row = rowWith(ledger.table("side_task_numbers"), "id", getInt(held, "taskCoreid"));
        const json::Document finish = inner(row, "finish_json");
        const int goodsId = numberAt(finish, "goods_id", 0);
        Value& bounty = at(sums, "bounty");
        const int64_t points = unionPoints(memory, UNION_POINTS);
        set(bounty, {{"goodsId", goodsId}, {"tradeScore", goodsId ? points : 0},
                        {"battleScore", goodsId ? 0 : points}});
        for (const int cityId : makersOf(memory, goodsId)) append(bounty, "makers", Value(cityId));

        Value& pays = copy(bounty, "pays", inner(row, "rewards_json"));
        for (const char* reward : {"coin", "exp", "reputation"})
            set(pays, {{reward, raisedBy(skillLevel(memory, skill::GOOD_NAME), getInt64(pays, reward))}});
        add(pays, "gold", getInt(held, "hasBonus") ? getInt(pays, "bonus") : 0);

        if (goodsId && getInt(held, "targetCity") == getInt(memory, "cityId"))
            set(at(sums, "delivery"),
                {{"taskId", getInt(held, "taskId")}, {"goodsId", goodsId},
                    {"status", getInt64(held, "surplusTime") > 0 ? getInt(held, "taskStatus") : OVERDUE},
                    {"offered", getInt(held, "completeAmount")},
                    {"missing", numberAt(finish, "goods_amount", 0) - getInt(held, "completeAmount")}});
    }
};

}  // namespace

void enterTaverns(std::string_view asked, const Entry& entry) {
    static const Handlers<Tavern> HANDLERS = {
        {"BarConsume", &Tavern::serve},
        {"PlayDice", &Tavern::throwDice},
        {"GetIntelligence", &Tavern::tell},
        {"GetTaskList", &Tavern::lookAtBoard},
        {"HandleTask", &Tavern::handle},
        {"EndFight", &Tavern::defeatHunted},
        {"StartAutoFight", &Tavern::defeatHunted},
        {"SellItem", &Tavern::relieveShortage},
    };
    Tavern tavern{entry};
    tavern.passTime();
    enterOn(tavern, HANDLERS, asked);
}

void addTavernSums(const Summary& summary) {
    const TavernSums all{summary};
    all.addBoard();
    all.addGuests();
    all.addShortage();
    all.addBounty();
}

}  // namespace practice
