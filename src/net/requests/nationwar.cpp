/*
 * Wraps each request about the war of the nations in its own wire message and passes it to send.
 * Amounts, ids and types go out exactly as given, with no range check here, so callers must settle
 * them first. The functions return nothing and ignore the result of send, so a caller cannot learn
 * from them that a request was dropped for want of a session.
 */
#include "net/requests/nationwar.h"

#include "net/requests/send.h"
#include "wire/nationwar.h"

void request::getMyNationWar(Asker asker) {
    send(wire::GetMyNationWar{}, asker);
}

void request::getEnemyNation(Asker asker) {
    send(wire::GetEnemyNation{}, asker);
}

void request::applyStateWar(int nation, Asker asker) {
    send(wire::ApplyStateWar{.nation = nation}, asker);
}

void request::getNationWarEntrance(int city, Asker asker) {
    send(wire::GetNationWarEntrance{.city = city}, asker);
}

void request::getNationWarCityLost(Asker asker) {
    send(wire::GetNationWarCityLost{}, asker);
}

void request::getContributionRank(Asker asker) {
    send(wire::GetContributionRank{}, asker);
}

void request::reachDepot(Asker asker) {
    send(wire::ReachDepot{}, asker);
}

void request::reduceInNationWar(Asker asker) {
    send(wire::ReduceInNationWar{}, asker);
}

void request::getCityPrepareStatus(Asker asker) {
    send(wire::GetCityPrepareStatus{}, asker);
}

// Differs from addCityAttackPool only in the message type, which alone tells the server which pool
// the coins are for.
void request::addCityRepairPool(int64_t coins, Asker asker) {
    send(wire::AddCityRepairPool{.consume_coins = coins}, asker);
}

void request::addCityAttackPool(int64_t coins, Asker asker) {
    send(wire::AddCityAttackPool{.consume_coins = coins}, asker);
}

void request::warHiredArmy(int nation, int64_t coins, Asker asker) {
    // The message lists the coins before the nation, the reverse of the parameters. Designated
    // initializers must follow the order of the struct's fields.
    send(wire::HireArmy{.consume_coins = coins, .nation = nation}, asker);
}

void request::buildcountryWarDepot(int nation, int64_t golds, Asker asker) {
    send(wire::AddSupplyStation{.nation = nation, .consume_golds = golds}, asker);
}

void request::startAttackCity(int cityId, Asker asker) {
    send(wire::StartAttackCity{.city_id = cityId}, asker);
}

void request::endAttackCity(int cityId, Asker asker) {
    send(wire::EndAttackCity{.city_id = cityId}, asker);
}

// Unlike its neighbours, this names no currency for the amount and no city; type and consume are
// passed on untouched.
void request::onWaringRepairDefense(int type, int64_t consume, Asker asker) {
    send(wire::RepairCityDefenseInWar{.type = type, .consume = consume}, asker);
}

// The city comes first in the call but second in the message, so the field names are what keep the
// two numbers apart.
void request::onWaringEnhanceAttack(int city, int64_t coins, Asker asker) {
    send(wire::EnhanceAttack{.consume_coins = coins, .city = city}, asker);
}

void request::SendGetNationWarMercenaryStatus(int forceId, Asker asker) {
    send(wire::GetNationWarMercenaryStatus{.force_id = forceId}, asker);
}

void request::SendSendMercenary(int cityId, int mercenaryNum, Asker asker) {
    send(wire::SendMercenary{.city_id = cityId, .mercenary_num = mercenaryNum}, asker);
}

// The amount is an int here, while the coins and golds of the requests above are int64_t; a larger
// value would be narrowed at the call.
void request::SendRecoverMercenary(int gold, Asker asker) {
    send(wire::RecoverMercenary{.gold = gold}, asker);
}
