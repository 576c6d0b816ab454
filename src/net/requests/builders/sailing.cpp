/*
 * Sends requests for voyages: route, departure, arrival, supplies, discovered cities and salvage.
 * Most copy a few numbers into a message, while the route request nests a whole list of points.
 */
#include "net/requests/builders/send.h"

using namespace builders;

// Unlike its neighbours it returns the result of send, so the caller can tell when the request did
// not go out, for instance without a session.
bool RequestBuilders::getNextMapBlock(const request::Route& route, int days, Asker asker) {
    Records<wire::ShipPoint> points;
    for (const auto& [x, y, milliSec] : route.roads) points.add({.x = x, .y = y, .milliSec = milliSec});
    // The request stores only the address of roadmap, which in turn points into points. Both are
    // locals so that they survive until send returns. A route of 4 points gives n_roads = 4.
    auto roadmap = stamped(
        wire::ShipRoutine{.n_roads = points.size(), .roads = points.field(), .startTime = route.startTime});
    return send(wire::GetNextMapBlock{.roadmap = &roadmap, .days = days}, asker);
}

void RequestBuilders::leaveCity(Asker asker) {
    send(wire::LeaveCity{}, asker);
}

void RequestBuilders::reachCity(int currentX, int currentY, Asker asker) {
    send(wire::ReachCity{.currentX = currentX, .currentY = currentY}, asker);
}

void RequestBuilders::getVisitedCities(Asker asker) {
    send(wire::GetVisitedCities{}, asker);
}

void RequestBuilders::addSupply(int addAmount, Asker asker) {
    send(wire::AddSupply{.addAmount = addAmount}, asker);
}

void RequestBuilders::getSailInfo(Asker asker) {
    send(wire::GetSailInfo{}, asker);
}

void RequestBuilders::getCityStatus(int cityId, Asker asker) {
    send(wire::GetCityStatus{.cityId = cityId}, asker);
}

void RequestBuilders::getDiscoveredCities(Asker asker) {
    send(wire::GetDiscoveredCities{}, asker);
}

void RequestBuilders::addDiscoveredCity(int cityId, Asker asker) {
    send(wire::AddDiscoveredCity{.cityId = cityId}, asker);
}

void RequestBuilders::payLandingFee(Asker asker) {
    // Goes through withoutLoading, unlike the other requests in this group.
    send(wire::PayLandingFee{}, withoutLoading(asker));
}

void RequestBuilders::salvage(int positionX, int positionY, Asker asker) {
    send(wire::Salvage{.position_x = positionX, .position_y = positionY}, asker);
}

// Takes the same coordinates as salvage and getSalvageCondition, but each sends a different
// message.
void RequestBuilders::startSalvage(int positionX, int positionY, Asker asker) {
    send(wire::StartSalvage{.position_x = positionX, .position_y = positionY}, asker);
}

void RequestBuilders::getSalvageCondition(int positionX, int positionY, Asker asker) {
    send(wire::GetSalvageCondition{.position_x = positionX, .position_y = positionY}, asker);
}
