// The ledger's page for taverns. Mostly for bounties: what a board offers, and what becomes of the one that
// the player has taken, which is `sideTask`. What they ask and pay is the game's own table of side tasks.
#include <random>

#include "core/util/joined.h"
#include "data/legacy/side_task.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

constexpr int FIRST_HUNTED_EVENT = 900;  // the ships that a bounty is for are events of the sea

// Of a table's rows that fit, three at a time, beginning at this place.
template <class Test>
std::vector<const Value*> threeFrom(Rows rows, size_t first, Test fits) {
    constexpr size_t SHOWN = 3;
    std::vector<const Value*> shown;
    for (size_t next = 0; next < rows.size() && shown.size() < SHOWN; ++next)
        if (const Value& row = rows[(first + next) % rows.size()]; fits(row)) shown.push_back(&row);
    return shown;
}

// What a bounty's row asks for. Goods go to the city that it names, and ships are hunted off this one.
struct Bounty {
    int goodsId, amount, npcId, ships, cityId;

    Bounty(const Value& row, const Value& memory) {
        const json::Document finish = inner(row, "finish_json");
        const auto number = [&](const char* name) { return atoi(json::getText(finish, name).c_str()); };
        goodsId = number("goods_id");
        amount = number("goods_amount");
        npcId = number("target_npc");
        ships = getInt(finish, "number");
        cityId = goodsId ? number("target_city") : getInt(memory, "cityId");
    }
};

struct Tavern : Entry {
    // Each sailor gets a helping. A round for the guests has its price in the reply.
    void serve() {
        constexpr int ROUND_FOR_GUESTS = 3;
        if (getInt(request, "actionCode") == ROUND_FOR_GUESTS) return;
        int price = 0;
        for (const char* menu : {"dishes", "drinks"})
            price += getInt(rowWith(getArray(memory, menu), "id", getInt(request, "itemId")), "price");
        pay(price * sumOf(getArray(memory, "ships"), "crew_num"));
    }

    // Two dice each. The memory keeps the last throw, from which the next one follows.
    void throwDice() {
        constexpr int WON = 1, LOST = 2;
        std::minstd_rand0 next(getInt(memory, "throws"));
        int dice[4];
        list(memory, "dice").Clear();
        for (int& die : dice) append(memory, "dice", Value(die = int(next() / 1000 % 6) + 1));
        const int girls = dice[0] + dice[1], own = dice[2] + dice[3];
        set(memory, {{"throws", next()}, {"girlsPoints", girls}, {"ownPoints", own},
                        {"diceOutcome", own > girls   ? WON
                                        : own < girls ? LOST
                                                      : 0}});
    }

    // Who has nothing to tell takes nothing.
    void tell() {
        constexpr int FAVOUR_A_PERCENT = 5, FLOTSAM = 2, GOODS = 7;
        const int asked = getInt(request, "type");
        if (asked == FLOTSAM && !ledger.sums(request, memory, allocator).HasMember("flotsam")) return;
        if (asked == GOODS && !holds(getArray(memory, "wares"), getInt(request, "param"))) return;
        const int price = getInt(rowWith(ledger.table("SDBargirlIntelligence"), "id", asked), "price");
        pay(price * std::max(100 - getInt(townIn(memory), "favour") / FAVOUR_A_PERCENT, 0) / 100);
    }

    Value& held() { return at(memory, "sideTask"); }

    const Value& rowOf(int bountyId) { return rowWith(ledger.table("side_task_numbers"), "id", bountyId); }

    Bounty asked() { return {rowOf(getInt(held(), "taskCoreid")), memory}; }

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
        constexpr int MINUTE = 60, LONGER_BY_LEVEL = 5;
        const int id = getInt(request, "taskId");
        const Value& row = rowOf(id);
        if (!getInt(row, "id")) return;
        const Bounty wanted(row, memory);
        held().SetObject();
        set(held(),
            {{"taskId", id}, {"taskCoreid", id}, {"completeCityId", wanted.cityId},
                {"targetCity", wanted.cityId}, {"hasBonus", getInt(inner(row, "rewards_json"), "bonus") > 0},
                {"surplusTime", raisedBy(skillLevel(memory, skill::LATE_SUBMISSION),
                                    getInt64(row, "task_time") * MINUTE, LONGER_BY_LEVEL)}});
        // In sight of the port. There no land is in the way of any.
        for (int ship = 0; ship < wanted.ships; ++ship)
            set(append(memory, "seaEvents"),
                {{"eventId", FIRST_HUNTED_EVENT + ship}, {"type", 1}, {"off", wanted.cityId},
                    {"x", 600 * ship - 280}, {"y", 130 - 200 * ship}, {"r", 60}, {"npcId", wanted.npcId}});
    }

    void callOffTheHunt() {
        takeOut(memory, "seaEvents", [](const Value& event) { return event.HasMember("off"); });
    }

    // Only where they are asked for, and no more than that.
    void deliver() {
        const Bounty bounty = asked();
        const bool isHere = getInt(held(), "targetCity") == getInt(memory, "cityId");
        const int64_t wanted = bounty.amount - getInt64(held(), "completeAmount");
        const int64_t delivered = isHere && getInt64(held(), "surplusTime") > 0
                                      ? spend(ThingKind::goods, bounty.goodsId, wanted)
                                      : 0;
        add(held(), "completeAmount", delivered);
        set(held(), {{"taskStatus", delivered == wanted}});
        set(memory, {{"taken", delivered}});
    }

    // Any ship of the name counts, wherever she lies: the player sees a mark on each.
    void defeatHunted() {
        const int eventId = getInt(json::member(memory, "event"), "eventId");
        const Bounty wanted = asked();
        if (!isVictory(request) || !wanted.npcId ||
            wanted.npcId != getInt(json::member(memory, "event"), "npcId") || getInt(held(), "taskStatus") ||
            getInt64(held(), "surplusTime") == 0)
            return;
        Value* hunted = rowToChange(memory, "seaEvents", "eventId", eventId);
        if (hunted && hunted->HasMember("off")) list(memory, "seaEvents").Erase(hunted);
        add(held(), "completeAmount", 1);
        if (getInt(held(), "completeAmount") < wanted.ships) return;
        callOffTheHunt();
        set(held(), {{"taskStatus", 1}});
        set(memory, {{"wonTaskId", getInt(held(), "taskId")}});
    }
};

struct TavernSums : Summary {
    // Each city begins at another place of the table, and so does each new board.
    void addBoard() const {
        const auto isUnpaid = [this](const Value& row) {
            return !holds(getArray(memory, "paidBounties"), getInt(row, "id"));
        };
        auto rows = threeFrom(ledger.table("side_task_numbers"),
            getInt(memory, "cityId") + 3 * getInt(memory, "boards"), isUnpaid);
        std::erase_if(rows, [this](const Value* row) {
            return getInt(*row, "id") == getInt(json::member(memory, "sideTask"), "taskId");
        });
        const auto tell = [&](const char* name, auto numberOf) {
            copy(at(sums, "board"), name,
                joined(
                    rows, [&](const Value* row) { return std::to_string(numberOf(*row)); }, ","));
        };
        tell("taskIds", [](const Value& row) { return getInt(row, "id"); });
        tell("targetCities", [this](const Value& row) { return Bounty(row, memory).cityId; });
        tell("bonuses", [](const Value& row) { return getInt(inner(row, "rewards_json"), "bonus") > 0; });
    }

    // Captains whom the player doesn't employ yet, and the sailors who sit about. A round for them brings
    // others.
    void addGuests() const {
        constexpr int SAILORS = 30, FAME_LEVELS = 10, AFTER_A_ROUND = 3;
        const auto isFree = [this](const Value& captain) {
            return rowWith(getArray(memory, "officers"), "id", getInt(captain, "id")).ObjectEmpty();
        };
        for (const Value* captain :
            threeFrom(ledger.table("recruits"), 3 * getInt(memory, "renewals"), isFree))
            set(append(sums, "recruits", *captain), {{"level", levelOf(*captain)}});
        const int tables = (fameLevelOf(memory) + FAME_LEVELS - 1) / FAME_LEVELS + 1;
        const int sailors = SAILORS * tables * (getInt(memory, "sailorsTreated") ? AFTER_A_ROUND : 1);
        set(sums, {{"sailorsHere", std::min(sailors, getInt(sums, "freeBerths"))}});
    }

    // What the bounty pays that the player has taken, and what it still lacks where it is delivered.
    void addBounty() const {
        constexpr int UNION_POINTS = 30, OVERDUE = 2;
        const Value& held = json::member(memory, "sideTask");
        if (!held.IsObject()) return;
        const Value& row = rowWith(ledger.table("side_task_numbers"), "id", getInt(held, "taskCoreid"));
        const auto [goodsId, amount, npcId, ships, cityId] = Bounty(row, memory);
        Value& bounty = at(sums, "bounty");
        const int64_t points = unionPoints(memory, UNION_POINTS);
        set(bounty, {{"goodsId", goodsId}, {"tradeScore", goodsId ? points : 0},
                        {"battleScore", goodsId ? 0 : points}});

        Value& pays = copy(bounty, "pays", inner(row, "rewards_json"));
        for (const char* reward : {"coin", "exp", "reputation"})
            set(pays, {{reward, raisedBy(skillLevel(memory, skill::GOOD_NAME), getInt64(pays, reward))}});
        add(pays, "gold", getInt(held, "hasBonus") ? getInt(pays, "bonus") : 0);

        if (goodsId && getInt(held, "targetCity") == getInt(memory, "cityId"))
            set(at(sums, "delivery"),
                {{"taskId", getInt(held, "taskId")}, {"goodsId", goodsId},
                    {"status", getInt64(held, "surplusTime") > 0 ? getInt(held, "taskStatus") : OVERDUE},
                    {"offered", getInt(held, "completeAmount")},
                    {"missing", amount - getInt(held, "completeAmount")}});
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
    };
    Tavern tavern{entry};
    tavern.passTime();
    enterOn(tavern, HANDLERS, asked);
}

void addTavernSums(const Summary& summary) {
    const TavernSums all{summary};
    all.addBoard();
    all.addGuests();
    all.addBounty();
}

}  // namespace practice
