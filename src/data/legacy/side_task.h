// The side tasks, which the taverns offer and of which the player holds one at a time.
#pragma once

namespace wire {
struct GetNpcScoreResult;
struct TaskDefine;
}  // namespace wire

struct SideTask {
    int taskId = 0;                // of its texts
    int coreId = 0, npcIndex = 0;  // of its numbers, and of the target among them
    int targetCity = 0;
    bool hasBonus = false;
    int extraItem = 0;
    bool isHeld = false;

    static SideTask of(const wire::TaskDefine& held);

    bool operator==(const SideTask&) const = default;
};

enum class TaskAction { accept, handIn, collect, giveUp, deliver };  // the server's numbers

enum class TaskStage { offered, underWay, finished, tooLate };

TaskStage stageOf(const wire::TaskDefine* held);  // null for a task that is on offer

// A bar girl who trusts the player pays out a reward in any city. City 0 is the sea.
inline constexpr int TRUSTED_FAVOUR = 200;
bool paysReward(int cityId, int favour, const wire::TaskDefine& held);

// A reward that can be taken here, or a task that is too late and waits to be given up.
bool callsPlayer(int cityId, int favour, const wire::TaskDefine* held);

// What a task asks for. Its row offers several targets, and the server names one of them.
// What the row lacks, or has not so many of, is 0; the tables give an empty name for that.
struct SideTaskTarget {
    bool isFight = false;
    int npcId = 0, zoneId = 0, fleets = 0;

    bool isDelivery = false;
    int goodsId = 0, goodsAmount = 0;

    static SideTaskTarget of(int taskCoreId, int npcIndex);
    static SideTaskTarget of(const wire::TaskDefine* task);  // null asks for nothing
};

// The player's chance in per cent against the NPC at this place of the request, whose first id is 0, the
// player. 100 when the scores do not say.
int winPercentage(const wire::GetNpcScoreResult* scores, int place);
