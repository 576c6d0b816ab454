// Follows the task of a companion. A part that is due is a dialogue or, with an action above 1000, a
// cut-scene, before which its fight is fought. A completion may move the player to another place.
#pragma once
#include "core/singleton.h"
#include "game/story/tasks/task_progress.h"

namespace wire {
struct CompanionTaskDefine;
struct CompleteCompanionTaskResult;
struct CurrentCompanionTaskInfo;
struct EndFightResult;
}  // namespace wire

class CompanionTaskManager : public TaskProgress, public SingletonPtr2<CompanionTaskManager> {
public:
    int protoId = 0;  // the companion

    CompanionTaskManager() : TaskProgress(JOB_COMPANION_TASK) {}

    static const PARTSINFO* getPartInfo(int taskId, int partId, int companionId);

    const PARTSINFO* currentPart() const override { return getPartInfo(taskId, partId, protoId); }

    using TaskProgress::reportCityArea;

    void reportCityArea(CityAreaType area) { place.area = area; }

    void onServerEvent(const Reply& reply);
    int checkTaskAction() override;
    void notifyUIPartDelayTime(double delay);
    void completeCompanionTask();
    bool isTarget(int npcId) const;

private:
    int lastAction = 0;
    bool missionFailed = false;
    bool fightsFirst = true;
    bool isBeaten = false;  // until the next voyage: the way out of port leads past the fight at the dock

    void notifyUIPartCompleted();
    void playCutScene();
    void takeTask(const wire::CurrentCompanionTaskInfo* info);
    void takePart(const wire::CompanionTaskDefine& task);
    void takeFightResult(const wire::EndFightResult& result);
    void takeCompletion(const wire::CompleteCompanionTaskResult& reply);
    bool moveOnWithRedBeard();
    bool isAt(int companion, int task, int part) const;

    void forgetPlayer() override;
    bool isInArea(const PARTSINFO& part, CityAreaType area) const override;
    int radiusOf(const PARTSINFO& part) const override;
};
