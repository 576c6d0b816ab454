// Follows the main story's task. When a screen finds its part due, the part's cut-scene plays; after that
// comes its fight, or else the request that completes it. It hears every reply before the screens do.
#pragma once
#include "core/singleton.h"
#include "game/story/tasks/task_progress.h"

namespace wire {
struct BuyItemResult;
struct CurrentMainTaskInfo;
struct EngageInFightForTaskResult;
struct GetUserTasksResult;
}  // namespace wire

class MainTaskManager : public TaskProgress, public SingletonPtr2<MainTaskManager> {
public:
    MainTaskManager();

    static const PARTSINFO* getPartInfo(int taskId, int partId);
    static int GetDramaIDByTask(int taskId, int partId);  // for the hero's gender; -1 when there is none

    const PARTSINFO* currentPart() const override { return getPartInfo(taskId, partId); }

    void onServerEvent(const Reply& reply);
    void notifyUIPartDelayTime(double delay);  // then PlayMainTaskDrama
    void PlayMainTaskDrama();
    void completeMainTask();

    static void OnTaskBattle(const wire::EngageInFightForTaskResult& reply);  // of either task

private:
    bool isDramaPending = false;

    void OnMainTaskDramaEnd();
    void takeTask(const wire::CurrentMainTaskInfo* info);
    void followTaskList(const wire::GetUserTasksResult& list);
    void takeCompletion(const Reply& reply);
    void addPurchase(const wire::BuyItemResult& purchase);

    void forgetPlayer() override;
    bool isInArea(const PARTSINFO& part, CityAreaType area) const override;

    int radiusOf(const PARTSINFO& part) const override { return part.r; }

    bool countsAtSea() const override;
};
