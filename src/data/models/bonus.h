// What the city tells the bonus centre: which rewards wait, and which were taken for good.
#pragma once
#include "core/singleton.h"

class BonusData : public SingletonPtr2<BonusData> {
public:
    bool isCanGetDailyReward = false;  // for signing in
    bool isCanGetReward = false;       // for time online

    bool isFirstActivityBonus = false, isGetVerifiedReward = false;  // taken
};
