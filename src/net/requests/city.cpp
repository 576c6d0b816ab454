/*
 * Sends one wire message for each call about a city, its investors, votes, taxes and wanted goods.
 * The functions are free and stateless: arguments go straight into named fields, and the asker
 * travels with the message to send. Replies are not handled here, so a caller that needs the data
 * must supply an asker.
 */
#include "net/requests/city.h"

#include "net/requests/send.h"
#include "wire/city.h"

void request::getCurrentCityData(Asker asker) {
    send(wire::GetCurrentCityData{}, asker);
}

void request::SendGetCityCurrentEvent(int cityId, Asker asker) {
    send(wire::GetCityCurrentEvent{.city_id = cityId}, asker);
}

void request::getForceCity(int forceId, Asker asker) {
    send(wire::GetForceCity{.force_id = forceId}, asker);
}

void request::getFriendValue(int forCity, Asker asker) {
    send(wire::GetFriendValue{.forCity = forCity}, asker);
}

void request::getPalaceInfo(Asker asker) {
    send(wire::GetPalaceInfo{}, asker);
}

void request::investCity(int64_t investCoin, Asker asker) {
    // The amount stays 64 bits wide on its way into the message; a narrower parameter would cut
    // large investments.
    send(wire::InvestCity{.investCoin = investCoin}, asker);
}

void request::getCurrentInvestData(Asker asker) {
    send(wire::GetCurrentInvestData{}, asker);
}

void request::getAllCityTopInvestor(const Ids& cityIds, Asker asker) {
    // The message borrows the caller's list instead of copying it. City ids {3, 7, 9} go as
    // n_city_ids 3 with a pointer to the first.
    send(wire::GetAllCityTopInvestor{.n_city_ids = cityIds.size(), .city_ids = field(cityIds)}, asker);
}

void request::getRankList(Asker asker) {
    send(wire::GetRankList{}, asker);
}

void request::getVoteList(Asker asker) {
    send(wire::GetVoteList{}, asker);
}

void request::voteMayor(int candidateId, Asker asker) {
    send(wire::VoteMayor{.candidateId = candidateId}, asker);
}

void request::getCityTax(int cityId, Asker asker) {
    send(wire::GetCityTax{.city_id = cityId}, asker);
}

void request::setCityTax(int forceCid, int tax, Asker asker) {
    // Both values are ints, so a caller who swaps them gets no compiler error; the first fills
    // force_cid, the second tax.
    send(wire::SetCityTax{.force_cid = forceCid, .tax = tax}, asker);
}

void request::changeDevDir(int newDevDirection, Asker asker) {
    send(wire::ChangeDevDir{.newDevDirection = newDevDirection}, asker);
}

void request::getDevGoodsInfo(Asker asker) {
    send(wire::GetDevGoodsInfo{}, asker);
}

void request::provideDevGoods(int goodsIndex, int count, Asker asker) {
    send(wire::ProvideDevGoods{.goodsIndex = goodsIndex, .count = count}, asker);
}

void request::getDevGoodsCount(int goodsIndex, Asker asker) {
    send(wire::GetDevGoodsCount{.goodsIndex = goodsIndex}, asker);
}
