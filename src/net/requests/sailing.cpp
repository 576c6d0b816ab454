/*
 * Sends what the voyage reports and asks: the way sailed, ports, supplies, discoveries and
 * automatic trade. Positions, ids and amounts are passed on unchecked. getNextMapBlock is the one
 * function that returns the result of send, so its caller can tell whether the route went out; the
 * others discard it.
 */
#include "net/requests/sailing.h"

#include "net/requests/send.h"
#include "wire/sailing.h"

bool request::getNextMapBlock(const Route& route, int days, Asker asker) {
    Records<wire::ShipPoint> points;
    // Steps are copied in the order sailed. An empty route is not held back: it goes out with
    // n_roads 0 and its start time.
    for (const auto& [x, y, milliSec] : route.roads) points.add({.x = x, .y = y, .milliSec = milliSec});
    // The route nests twice, the points inside roadmap and roadmap inside the message by address.
    // Both locals must therefore live until send returns.
    auto roadmap = stamped(
        wire::ShipRoutine{.n_roads = points.size(), .roads = points.field(), .startTime = route.startTime});
    // False comes from a missing session or from post. The route is const and is not cleared here,
    // so on false the caller still has the steps.
    return send(wire::GetNextMapBlock{.roadmap = &roadmap, .days = days}, asker);
}

void request::getSailInfo(Asker asker) {
    send(wire::GetSailInfo{}, asker);
}

void request::addSupply(int addAmount, Asker asker) {
    send(wire::AddSupply{.addAmount = addAmount}, asker);
}

void request::leaveCity(Asker asker) {
    send(wire::LeaveCity{}, asker);
}

// Reports a position and no city id.
void request::reachCity(int currentX, int currentY, Asker asker) {
    send(wire::ReachCity{.currentX = currentX, .currentY = currentY}, asker);
}

void request::getVisitedCities(Asker asker) {
    send(wire::GetVisitedCities{}, asker);
}

void request::getCityStatus(int cityId, Asker asker) {
    send(wire::GetCityStatus{.cityId = cityId}, asker);
}

void request::payLandingFee(Asker asker) {
    // The asker goes through withoutLoading first, so that this request does not count for the
    // loading window.
    send(wire::PayLandingFee{}, withoutLoading(asker));
}

void request::useSudanMask(int64_t sudanMaskId, Asker asker) {
    send(wire::UseSudanMask{.sudanMaskId = sudanMaskId}, asker);
}

void request::getDiscoveredCities(Asker asker) {
    send(wire::GetDiscoveredCities{}, asker);
}

void request::addDiscoveredCity(int cityId, Asker asker) {
    send(wire::AddDiscoveredCity{.cityId = cityId}, asker);
}

void request::salvage(int positionX, int positionY, Asker asker) {
    send(wire::Salvage{.position_x = positionX, .position_y = positionY}, asker);
}

// Takes the same two coordinates as salvage, getSalvageCondition and GetNewSalvage; only the
// message type tells these requests apart.
void request::startSalvage(int positionX, int positionY, Asker asker) {
    send(wire::StartSalvage{.position_x = positionX, .position_y = positionY}, asker);
}

void request::getSalvageCondition(int positionX, int positionY, Asker asker) {
    send(wire::GetSalvageCondition{.position_x = positionX, .position_y = positionY}, asker);
}

void request::GetSeaSearch(int positionX, int positionY, Asker asker) {
    send(wire::SeaSearch{.position_x = positionX, .position_y = positionY}, asker);
}

void request::GetGeography(int positionX, int positionY, Asker asker) {
    send(wire::Geography{.position_x = positionX, .position_y = positionY}, asker);
}

void request::GetNewSalvage(int positionX, int positionY, Asker asker) {
    send(wire::NewSalvage{.position_x = positionX, .position_y = positionY}, asker);
}

void request::GetAllLandscapeInfo(Asker asker) {
    send(wire::GetAllLandscape{}, asker);
}

void request::SendAutoTradeRequest(int crewNum, int cityIndex, int cityCount, int allowTrade, Asker asker) {
    // The count precedes the index here, the reverse of the parameters, and all the values are
    // int, so the field names matter. has_crew_num is set even for a crew of 0, which thus arrives
    // as a stated number.
    send(wire::AutoTrade{.city_count = cityCount,
             .city_index = cityIndex,
             .allow_trade = allowTrade,
             .has_crew_num = true,
             .crew_num = crewNum},
        withoutLoading(asker));
}

// Sent with nullptr, so no screen is tied to it, while SendAutoTradeRequest passes on its asker.
void request::SendSetAutoTradeStatus(int status) {
    send(wire::SetAutoTradeStatus{.status = status}, nullptr);
}
