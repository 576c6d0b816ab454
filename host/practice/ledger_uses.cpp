// The ledger's page for things that are found, sent, counted and used up, and for the mates who are won by
// them.
#include <vector>

#include "engine/files/files.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"

namespace practice {

namespace {

struct Uses : Belongings {
    // What a request gives away or uses up. Its reply may look at how many there were.
    void take(Value::Array rows, const char* column, int id, int64_t count) {
        set(memory, {{"taken", useUp(rows, column, id, count)}});
    }

    void discard() { takeAway(getInt(request, "uniqueId"), amountOf("count")); }

    void dismantlePiece() {
        take(pocket(ThingKind::shipEquipment), "uniqueId", getInt(request, "unique_id"), 1);
    }

    void dismantleShip() {
        Value* ship = rowToChange(memory, "dockShips", "id", getInt(request, "ship_unique_id"));
        if (ship) list(memory, "dockShips").Erase(ship);
        set(memory, {{"taken", ship != nullptr}});
    }

    void provide() {
        take(list(memory, "cargo"), "goodsId", getInt(memory, "demandedGoodsId"), amountOf("count"));
    }

    void train() {
        take(pocket(ThingKind::item), "equipmentId", getInt(memory, "treatiseId"), amountOf("num"));
    }

    // The battle tells how much is left of each stack.
    void useInBattle() {
        for (const Value& left : getArray(request, "usedProps")) {
            const int id = getInt(left, "id");
            const auto items = pocket(ThingKind::item);
            const int64_t held = getInt64(rowWith({items.Begin(), items.Size()}, "uniqueId", id), "amount");
            useUp(items, "uniqueId", id, held - getInt64(left, "num"));
        }
    }

    // With a Smoke Pot.
    void flee() {
        constexpr int SMOKE_POT = 39;
        if (FightExit(getInt(request, "type")) == FightExit::flee)
            useUp(pocket(ThingKind::item), "equipmentId", SMOKE_POT, 1);
    }

    void post() {
        add(memory, "coins", -amountOf("coinNum"));
        useUp(pocket(ThingKind(getInt(request, "attachType"))), "uniqueId", getInt(request, "attachId"),
            amountOf("attachAmount"));
    }

    void sortMail() {
        constexpr int ERASE = 3, FETCH_ATTACHMENTS = 5;
        const int action = getInt(request, "action");
        std::vector<Value> opened;  // writing into the memory may move the rows
        for (const char* pile : {"letters", "notices"}) {
            const auto mails = list(memory, pile);
            for (auto mail = mails.Begin(); mail != mails.End();) {
                if (!holds(getArray(request, "mailIds"), getInt(*mail, "mailId"))) {
                    ++mail;
                } else if (action == ERASE) {
                    mail = mails.Erase(mail);
                } else {
                    if (action == FETCH_ATTACHMENTS) opened.emplace_back(*mail, allocator);
                    if (action == FETCH_ATTACHMENTS) set(*mail, {{"canTakeAttachment", 0}});
                    set(*mail++, {{"status", 1}});
                }
            }
        }
        for (const Value& mail : opened) takeAttached(mail);
    }

    void takeAttached(const Value& mail) {
        if (getInt(mail, "canTakeAttachment") == 0) return;
        constexpr std::pair<const char*, const char*> SUMS[] = {
            {"coins", "coinNum"}, {"golds", "goldNum"}, {"fame", "fame"}, {"sailorCoins", "sailor_coin"}};
        for (const auto& [sum, column] : SUMS) add(memory, sum, getInt64(mail, column));
        receive(ThingKind(getInt(mail, "attachType")), getInt(mail, "attachId"),
            getInt64(mail, "attachAmount"), 0);
    }

    // What the calendar shows for the day. After its last day it begins anew.
    void signIn() {
        if (!getInt(request, "is_claim") || getInt(memory, "signedIn")) return;
        const int day = getInt(memory, "daysInARow");
        const json::Document calendar = json::parse(files().readText("StaticData/SDDailyReward.json"));
        const Value& reward = json::member(calendar, std::to_string(day));
        add(memory, "coins", getInt(reward, "coins"));
        add(memory, "golds", getInt(reward, "n_tickets"));
        if (getInt(reward, "items_num") > 0) stack(getInt(reward, "items_id"), getInt(reward, "items_num"));
        receive(ThingKind::ship, getInt(reward, "ships_id"), getInt(reward, "ships_num"), 0);
        const bool isLastDay = json::member(calendar, std::to_string(day + 1)).IsNull();
        set(memory, {{"signedIn", 1}, {"daysInARow", isLastDay ? 1 : day + 1}});
    }

    // The party brings its bag home. Who is cut off in a maze has neither used nor found anything.
    void leaveMaze() {
        static constexpr std::pair<const char*, int> CARRIED[] = {
            {"mazeKeys", 505}, {"mazeSalves", 506}, {"mazePlanks", 25}};
        for (const auto& [amount, itemId] : CARRIED) {
            const Value& packed = rowWith(getArray(memory, "mazePacked"), "item_id", itemId);
            const int64_t gain = getInt64(memory, amount) - getInt64(packed, "item_amount");
            useUp(pocket(ThingKind::item), "equipmentId", itemId, -gain);
            if (gain > 0) stack(itemId, gain);
            set(memory, {{amount, 0}});
        }
        list(memory, "mazePacked").Clear();
    }

    void openTreasure() {
        const Value find(json::member(memory, "mazeFind"), allocator);
        receive(ThingKind(getInt(find, "item_type")), getInt(find, "item_id"), 1, 0);
    }

    // A mate costs the pieces of his story, and gold for those that are missing. Who has a tale of his own
    // joins at its end, and one tale is told at a time.
    void winMate() {
        constexpr int ON_TASK = 2, PIECE_PRICE = 10;
        const int mateId = getInt(request, "companyProtoId");
        Value* mate = rowToChange(memory, "handbook", "protoId", mateId);
        const bool hasTale = mate && getInt(*mate, "tasks") > 0;
        if (!mate || (hasTale && getInt(memory, "companionTaskId") > 0)) return;

        const int64_t needed = getInt64(*mate, "needed");
        const int64_t found = useUp(pocket(ThingKind::item), "equipmentId", getInt(*mate, "piece"), needed);
        add(memory, "golds", PIECE_PRICE * (found - needed));
        set(memory, {{"wonMate", mateId}});
        if (!hasTale) return join(mateId);
        set(*mate, {{"status", ON_TASK}});
        set(memory, {{"companionId", mateId}, {"companionTaskId", 1}, {"companionPartId", 1}});
    }

    // Part by part, and then the next task. Each pays at its end. Red Beard's tale goes on after a lost
    // fight.
    void tellTale() {
        constexpr int RED_BEARD = 1;
        const int mateId = getInt(memory, "companionId"), taskId = getInt(memory, "companionTaskId");
        set(memory, {{"taleCoins", 0}, {"taleExp", 0}});
        const int partId = getInt(memory, "companionPartId");
        const Rows tasks = ledger.table("companion_tasks");
        const auto taskOf = [&](int id) {
            return std::ranges::find_if(tasks, [&](const Value& row) {
                return getInt(row, "companion_id") == mateId && getInt(row, "task_id") == id;
            });
        };
        const auto task = taskOf(taskId);
        const bool isLost = getInt(request, "missionFailed") && mateId != RED_BEARD;
        const bool isHere = getInt(request, "taskId") == taskId && getInt(request, "partId") == partId;
        if (isLost || !isHere || task == tasks.end()) return;
        if (partId < getInt(inner(*task, "trigger_json"), "part_num"))
            return add(memory, "companionPartId", 1);

        const json::Document pays = inner(*task, "rewards_json");
        const int coins = getInt(pays, "coin"), exp = getInt(pays, "exp");
        add(memory, "coins", coins);
        add(memory, "exp", exp);
        const bool isLast = taskOf(taskId + 1) == tasks.end();
        set(memory, {{"taleCoins", coins}, {"taleExp", exp}, {"companionTaskId", isLast ? 0 : taskId + 1},
                        {"companionPartId", !isLast}});
        if (isLast) join(mateId);
    }

    void join(int mateId) {
        constexpr int JOINED = 1;
        Value& mate = *rowToChange(memory, "handbook", "protoId", mateId);
        set(mate, {{"status", JOINED}});
        const Value officer(mate, allocator);
        for (const Value& known : getArray(memory, "officers"))
            if (getInt(known, "protoId") == mateId && !getInt(known, "isCaptain")) return;
        set(append(memory, "officers", officer),
            {{"id", mateId}, {"isCaptain", 0}, {"shipPosition", 0}, {"exp", 0}, {"level", 1}});
    }

    // How many the player has of each thing asked for.
    void count() {
        const auto kind = ThingKind(getInt(request, "item_type"));
        const bool isCargo = kind == ThingKind::goods;
        const char* column = isCargo ? "goodsId" : kind == ThingKind::drawing ? "iid" : "equipmentId";
        list(memory, "counted").Clear();
        const Rows owned = isCargo ? getArray(memory, "cargo")
                                   : getArray(json::member(memory, "bag"), std::to_string(int(kind)));
        for (const Value& id : getArray(request, "item_id")) {
            int64_t amount = 0;
            for (const Value& row : owned)
                amount += getInt(row, column) == id.GetInt() ? getInt(row, "amount") : 0;
            set(append(memory, "counted"), {{"item_id", id.GetInt()}, {"item_count", amount}});
        }
    }
};

}  // namespace

void enterUses(std::string_view asked, const Entry& entry) {
    static const Handlers<Uses> HANDLERS = {
        {"DestoryItems", &Uses::discard},
        {"DisassembleShip", &Uses::dismantleShip},
        {"DisassembleShipPart", &Uses::dismantlePiece},
        {"ProvideDevGoods", &Uses::provide},
        {"TrainSkillProficiency", &Uses::train},
        {"EndFight", &Uses::useInBattle},
        {"CancelFight", &Uses::flee},
        {"SendMail", &Uses::post},
        {"GetDailyReward", &Uses::signIn},
        {"MarkMailStatus", &Uses::sortMail},
        {"MazeOpenTreasure", &Uses::openTreasure},
        {"EndMazeExplore", &Uses::leaveMaze},
        {"QueryItem", &Uses::count},
        {"UnlockCompany", &Uses::winMate},
        {"CompleteCompanionTask", &Uses::tellTale},
    };
    enterOn(Uses{{entry}}, HANDLERS, asked);
}

}  // namespace practice
