// The ledger's page for the mates of the handbook: how they are won, and the tales that they tell.
#include <algorithm>

#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

struct Mates : Belongings {
    // A mate costs the pieces of his story, and gold for those that are missing. Who has a tale of his own
    // joins at its end, and one tale is told at a time.
    void winMate() {
        constexpr int ON_TASK = 2, PIECE_PRICE = 10;
        const int mateId = getInt(request, "companyProtoId");
        Value* mate = rowToChange(memory, "handbook", "protoId", mateId);
        const bool hasTale = mate && getInt(*mate, "tasks") > 0;
        if (!mate || (hasTale && getInt(memory, "companionTaskId") > 0)) return;

        const int64_t needed = getInt64(*mate, "needed");
        const int64_t found = spend(ThingKind::item, getInt(*mate, "piece"), needed);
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
        const Value& task = taskOf(taskId);
        const bool isLost = getInt(request, "missionFailed") && mateId != RED_BEARD;
        const bool isHere = getInt(request, "taskId") == taskId && getInt(request, "partId") == partId;
        if (isLost || !isHere || !getInt(task, "id")) return;
        if (partId < getInt(inner(task, "trigger_json"), "part_num"))
            return add(memory, "companionPartId", 1);

        const json::Document pays = inner(task, "rewards_json");
        const int coins = getInt(pays, "coin"), exp = getInt(pays, "exp");
        add(memory, "coins", coins);
        add(memory, "exp", exp);
        const bool isLast = !getInt(taskOf(taskId + 1), "id");
        set(memory, {{"taleCoins", coins}, {"taleExp", exp}, {"companionTaskId", isLast ? 0 : taskId + 1},
                        {"companionPartId", !isLast}});
        if (isLast) join(mateId);
    }

    const Value& taskOf(int taskId) {
        for (const Value& task : ledger.table("companion_tasks"))
            if (getInt(task, "companion_id") == getInt(memory, "companionId") &&
                getInt(task, "task_id") == taskId)
                return task;
        return rowWith({}, "", 0);
    }

    // Those whom a tale wants beaten lie off every port until it goes on. Any ship of the name counts.
    void countEnemy() {
        const int npcId = getInt(rowWith(getArray(memory, "seaEvents"), "isTold", 1), "npcId");
        if (isVictory(request) && npcId && getInt(json::member(memory, "event"), "npcId") == npcId)
            add(memory, "taleFights", 1);
    }

    void join(int mateId) {
        constexpr int JOINED = 1;
        Value& mate = *rowToChange(memory, "handbook", "protoId", mateId);
        set(mate, {{"status", JOINED}});
        const Value officer(mate, allocator);
        for (const Value& known : getArray(memory, "officers"))
            if (getInt(known, "protoId") == mateId && !getInt(known, "isCaptain")) return;
        set(append(memory, "officers", officer),
            {{"id", mateId}, {"isCaptain", 0}, {"shipPosition", 0}, {"exp", 0}});
    }
};

}  // namespace

void enterMates(std::string_view asked, const Entry& entry) {
    static const Handlers<Mates> HANDLERS = {
        {"UnlockCompany", &Mates::winMate},
        {"CompleteCompanionTask", &Mates::tellTale},
        {"EndFight", &Mates::countEnemy},
        {"StartAutoFight", &Mates::countEnemy},
    };
    enterOn(Mates{{entry}}, HANDLERS, asked);
}

}  // namespace practice
