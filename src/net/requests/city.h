// The city and its palace.
#pragma once
#include <cstdint>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

namespace request {

void getCurrentCityData(Asker asker);
// The default asker lets a caller send this without naming one; the neighbouring calls require it.
void SendGetCityCurrentEvent(int cityId, Asker asker = {});
void getForceCity(int forceId, Asker asker);
void getFriendValue(int forCity, Asker asker);

// The palace
void getPalaceInfo(Asker asker);
void investCity(int64_t investCoin, Asker asker);
void getCurrentInvestData(Asker asker);
// The list needs to last only for the call, as the message merely points to it.
void getAllCityTopInvestor(const Ids& cityIds, Asker asker);
void getRankList(Asker asker);
void getVoteList(Asker asker);
void voteMayor(int candidateId, Asker asker);
void getCityTax(int cityId, Asker asker);
void setCityTax(int forceCid, int tax, Asker asker);

// Its wishes
void changeDevDir(int newDevDirection, Asker asker);
void getDevGoodsInfo(Asker asker);
// The index comes before the count. Both are ints, so swapping them would still compile.
void provideDevGoods(int goodsIndex, int count, Asker asker);
void getDevGoodsCount(int goodsIndex, Asker asker);

}  // namespace request
