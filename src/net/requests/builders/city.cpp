/*
 * Builds the requests made in a city: investment, votes, development, taxes, the bar, captains,
 * crew, tasks and treasure maps. Each method packs its arguments into one message and passes it to
 * send, which adds the current session and posts it, or posts nothing without a session. No method
 * keeps a result or checks a range, so limits on coins, counts or tax are not enforced here.
 */
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getCurrentCityData(Asker asker) {
    send(wire::GetCurrentCityData{}, asker);
}

void RequestBuilders::getPalaceInfo(Asker asker) {
    send(wire::GetPalaceInfo{}, asker);
}

// The amount is 64-bit from parameter to message; narrowing it to int on the way would cut off
// large sums.
void RequestBuilders::investCity(int64_t investCoin, Asker asker) {
    send(wire::InvestCity{.investCoin = investCoin}, asker);
}

void RequestBuilders::getCurrentInvestData(Asker asker) {
    send(wire::GetCurrentInvestData{}, asker);
}

void RequestBuilders::getAllCityTopInvestor(const Ids& cityIds, Asker asker) {
    // A repeated field travels as a count plus a pointer, and both must come from the same list.
    // Three city ids give n_city_ids = 3, and an empty list gives 0 and is still sent.
    send(wire::GetAllCityTopInvestor{.n_city_ids = cityIds.size(), .city_ids = field(cityIds)}, asker);
}

void RequestBuilders::getRankList(Asker asker) {
    send(wire::GetRankList{}, asker);
}

void RequestBuilders::getVoteList(Asker asker) {
    send(wire::GetVoteList{}, asker);
}

void RequestBuilders::voteMayor(int candidateId, Asker asker) {
    send(wire::VoteMayor{.candidateId = candidateId}, asker);
}

void RequestBuilders::changeDevDir(int newDevDirection, Asker asker) {
    send(wire::ChangeDevDir{.newDevDirection = newDevDirection}, asker);
}

void RequestBuilders::getDevGoodsInfo(Asker asker) {
    send(wire::GetDevGoodsInfo{}, asker);
}

void RequestBuilders::provideDevGoods(int goodsIndex, int count, Asker asker) {
    send(wire::ProvideDevGoods{.goodsIndex = goodsIndex, .count = count}, asker);
}

void RequestBuilders::getDevGoodsCount(int goodsIndex, Asker asker) {
    send(wire::GetDevGoodsCount{.goodsIndex = goodsIndex}, asker);
}

void RequestBuilders::getFriendValue(int forCity, Asker asker) {
    send(wire::GetFriendValue{.forCity = forCity}, asker);
}

void RequestBuilders::getForceCity(int forceId, Asker asker) {
    send(wire::GetForceCity{.force_id = forceId}, asker);
}

void RequestBuilders::getCityTax(int cityId, Asker asker) {
    send(wire::GetCityTax{.city_id = cityId}, asker);
}

void RequestBuilders::setCityTax(int forceCid, int tax, Asker asker) {
    send(wire::SetCityTax{.force_cid = forceCid, .tax = tax}, asker);
}

void RequestBuilders::getBarInfo(int refreshCaptain, Asker asker) {
    send(wire::GetBarInfo{.refreshCaptain = refreshCaptain}, asker);
}

// The parameters run item, then action, but the message declares actionCode first, and designated
// initialisers must follow the declaration order. Both are ints, so callers must keep to the order
// of the parameters.
void RequestBuilders::barConsume(int itemId, int actionCode, Asker asker) {
    send(wire::BarConsume{.actionCode = actionCode, .itemId = itemId}, asker);
}

void RequestBuilders::treatBargirl(Asker asker) {
    send(wire::TreatBargirl{}, asker);
}

void RequestBuilders::giveBargirlGift(int itemId, int itemType, Asker asker) {
    send(wire::GiveBargirlGift{.itemId = itemId, .itemType = itemType}, asker);
}

void RequestBuilders::getIntelligence(std::optional<int> type, std::optional<int> param, Asker asker) {
    // Each optional becomes a presence flag and a value, so that an absent argument differs from
    // an explicit 0. With type 2 and no param, this sends has_type = true, type = 2, has_param =
    // false, param = 0. The 0 is only filler when its flag is false.
    send(wire::GetIntelligence{.has_type = type.has_value(),
             .type = type.value_or(0),
             .has_param = param.has_value(),
             .param = param.value_or(0)},
        asker);
}

void RequestBuilders::getCaptain(int index, Asker asker) {
    send(wire::GetCaptain{.index = index}, asker);
}

// useGold is an int copied straight into the message, so its value is not reduced to 0 or 1 here.
void RequestBuilders::refreshCaptainList(int useGold, Asker asker) {
    send(wire::RefreshCaptainList{.useGold = useGold}, asker);
}

void RequestBuilders::getHiredCaptains(Asker asker) {
    send(wire::GetHiredCaptains{}, asker);
}

void RequestBuilders::fireCaptain(int captainId, Asker asker) {
    send(wire::FireCaptain{.captainId = captainId}, asker);
}

void RequestBuilders::getAvailCrewNum(Asker asker) {
    send(wire::GetAvailCrewNum{}, asker);
}

void RequestBuilders::getCrew(int count, int fastHire, Asker asker) {
    send(wire::GetCrew{.count = count, .fastHire = fastHire}, asker);
}

void RequestBuilders::calFastHireCrew(Asker asker) {
    send(wire::CalFastHireCrew{}, asker);
}

// The message behind this method is FireCrew; look for that name when tracing the request or its
// reply.
void RequestBuilders::tarvenFireSailors(int fireCrewNum, Asker asker) {
    send(wire::FireCrew{.fire_crew_num = fireCrewNum}, asker);
}

void RequestBuilders::getTaskList(int refresh, Asker asker) {
    send(wire::GetTaskList{.refresh = refresh}, asker);
}

// taskId picks the task and actionCode what is done with it, so one message covers several
// actions.
void RequestBuilders::handleTask(int taskId, int actionCode, Asker asker) {
    send(wire::HandleTask{.taskId = taskId, .actionCode = actionCode}, asker);
}

void RequestBuilders::getAllTreasureMaps(Asker asker) {
    send(wire::GetAllTreasureMaps{}, asker);
}

void RequestBuilders::unlockTreasureMap(int id, int useGold, Asker asker) {
    send(wire::UnlockTreasureMap{.id = id, .use_gold = useGold}, asker);
}
