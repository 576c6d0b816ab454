// What the city tells the bonus centre: which rewards wait, and which were taken for good.
#pragma once
#include "data/models/global_data.h"

class BonusData : public PlayerData<BonusData> {
public:
    bool isCanGetDailyReward = false;  // for signing in
    bool isCanGetReward = false;       // for time online

    bool isFirstActivityBonus = false, isGetVerifiedReward = false;  // taken
};
