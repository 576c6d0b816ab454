// The reward of a guided task: its two views, and the notices of the levels that it brings.
#pragma once
#include "data/static/catalogue/scene_files.h"
#include "ui/screens/tutorial/progress.h"

class UIBasicLayer;

class GuidedTaskReward {
public:
    static constexpr const char *LIST = CSB_COMMON[18], *NEW_LEVEL = CSB_COMMON[14],
                                *NEW_FAME = CSB_COMMON[15];

    explicit GuidedTaskReward(UIBasicLayer& city) : screen(city) {}

    void openRewardConfirm(int taskId);
    void closeRewadConfirm();  // and pays

    // False, and nothing opens, unless the last reward has raised that level.
    bool roleLevelUp();
    bool flushPrestigeLevelUp();
    void closeLevelNotice();

private:
    using REWARD_INFO = tutorial::Amounts;

    UIBasicLayer& screen;
    REWARD_INFO m_rewardInfo;
    int m_lastExpLevel = 0, m_lastFameLevel = 0;  // before it was paid

    void initRewardInfo(int taskId);
    void initConfirmRewardInfo();
};
