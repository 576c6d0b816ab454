/*
 * Maps each call to one wire message about cities, nations and their war, and sends it with the
 * asker untouched. Calls without arguments send an empty message, so whatever it concerns must be
 * known from elsewhere than its own fields. No state is held here, and no call depends on an
 * earlier one within this code.
 */
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getCityPrepareStatus(Asker asker) {
    send(wire::GetCityPrepareStatus{}, asker);
}

void RequestBuilders::getEnemyNation(Asker asker) {
    send(wire::GetEnemyNation{}, asker);
}

void RequestBuilders::addCityRepairPool(int64_t coins, Asker asker) {
    // Braces forbid narrowing, so consume_coins must be able to hold the whole 64-bit amount or
    // this won't compile.
    send(wire::AddCityRepairPool{.consume_coins = coins}, asker);
}

void RequestBuilders::addCityAttackPool(int64_t coins, Asker asker) {
    send(wire::AddCityAttackPool{.consume_coins = coins}, asker);
}

void RequestBuilders::getNationWarEntrance(int city, Asker asker) {
    send(wire::GetNationWarEntrance{.city = city}, asker);
}

void RequestBuilders::getContributionRank(Asker asker) {
    send(wire::GetContributionRank{}, asker);
}

void RequestBuilders::getNationWarCityLost(Asker asker) {
    send(wire::GetNationWarCityLost{}, asker);
}

void RequestBuilders::reachDepot(Asker asker) {
    send(wire::ReachDepot{}, asker);
}

void RequestBuilders::reduceInNationWar(Asker asker) {
    send(wire::ReduceInNationWar{}, asker);
}

void RequestBuilders::applyStateWar(int nation, Asker asker) {
    send(wire::ApplyStateWar{.nation = nation}, asker);
}

void RequestBuilders::startAttackCity(int cityId, Asker asker) {
    send(wire::StartAttackCity{.city_id = cityId}, asker);
}

void RequestBuilders::endAttackCity(int cityId, Asker asker) {
    send(wire::EndAttackCity{.city_id = cityId}, asker);
}

void RequestBuilders::warHiredArmy(int nation, int64_t coins, Asker asker) {
    // Designated initializers must follow the message's own field order, which is why coins
    // precede nation here although the parameters run the other way.
    send(wire::HireArmy{.consume_coins = coins, .nation = nation}, asker);
}

void RequestBuilders::buildcountryWarDepot(int nation, int64_t golds, Asker asker) {
    // The amount goes into consume_golds, not into consume_coins as in warHiredArmy.
    send(wire::AddSupplyStation{.nation = nation, .consume_golds = golds}, asker);
}

void RequestBuilders::onWaringRepairDefense(int type, int64_t consume, Asker asker) {
    send(wire::RepairCityDefenseInWar{.type = type, .consume = consume}, asker);
}

void RequestBuilders::onWaringEnhanceAttack(int city, int64_t coins, Asker asker) {
    // The field is named city here, but city_id in the messages that start and end an attack.
    send(wire::EnhanceAttack{.consume_coins = coins, .city = city}, asker);
}

void RequestBuilders::getMyNationWar(Asker asker) {
    send(wire::GetMyNationWar{}, asker);
}
