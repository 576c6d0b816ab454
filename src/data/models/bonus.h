// What the city tells the bonus centre: which rewards wait, and which were taken for good.
#pragma once
#include "data/models/global_data.h"

class BonusData : public GlobalData, public SingletonPtr2<BonusData> {
public:
    bool isCanGetDailyRewaed = false;  // for signing in
    bool isCanGetReward = false;       // for time online

    bool isFirstActivityBonus = false, isGetVerifiedReward = false;  // taken

    bool isInNationWar = false;  // a fleet that is lost goes back to the war

    void OnLogoutClear() override { isInNationWar = false; }
};
