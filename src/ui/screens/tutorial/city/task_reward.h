// The reward of a guided task: its two views, and the notices of the levels that it brings.
#pragma once
#include "ui/screens/tutorial/progress.h"

class UIBasicLayer;

class GuidedTaskReward {
public:
    static constexpr const char* LIST = "common/navrelUI_common_resultlist.csb";
    static constexpr const char* NEW_LEVEL = "common/navrelUI_common_levelup_exp.csb";
    static constexpr const char* NEW_FAME = "common/navrelUI_common_levelup_rep.csb";

    explicit GuidedTaskReward(UIBasicLayer& city) : screen(city) {}

    void openRewardConfirm(int taskId);  // and pays, so that what the player has seen is his
    void closeRewadConfirm();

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
