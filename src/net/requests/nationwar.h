// The war of the nations.
#pragma once
#include <cstdint>

#include "net/requests/asker.h"

namespace request {

// From here to the mercenaries the asker has no default, so a caller has to state who asks.
void getMyNationWar(Asker asker);
void getEnemyNation(Asker asker);
void applyStateWar(int nation, Asker asker);
void getNationWarEntrance(int city, Asker asker);
void getNationWarCityLost(Asker asker);
void getContributionRank(Asker asker);
void reachDepot(Asker asker);
void reduceInNationWar(Asker asker);

// Preparing
void getCityPrepareStatus(Asker asker);
// The coins are 64 bits wide all the way into the message, so large sums are not cut short.
void addCityRepairPool(int64_t coins, Asker asker);
void addCityAttackPool(int64_t coins, Asker asker);
void warHiredArmy(int nation, int64_t coins, Asker asker);
// Paid in golds, whereas the two pools and the hired army take coins; both are plain int64_t, so
// the compiler will not catch a mix-up.
void buildcountryWarDepot(int nation, int64_t golds, Asker asker);

// In the war
void startAttackCity(int cityId, Asker asker);
void endAttackCity(int cityId, Asker asker);
void onWaringRepairDefense(int type, int64_t consume, Asker asker);
void onWaringEnhanceAttack(int city, int64_t coins, Asker asker);

// Mercenaries
void SendGetNationWarMercenaryStatus(int forceId, Asker asker = {});
// The city is the first number and the count the second; both are int and easily swapped.
void SendSendMercenary(int cityId, int mercenaryNum, Asker asker = {});
void SendRecoverMercenary(int gold, Asker asker = {});

}  // namespace request
