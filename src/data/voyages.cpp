/*
 * Works out how long a voyage takes and what cargo weighs. A route is measured once and
 * remembered; its length, the fleet's speed and the seconds in a sailing day then give whole days,
 * which are compared with the fleet's endurance.
 */
#include "data/voyages.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <map>

#include "core/doors/sea_routes.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/ship.h"

namespace {

constexpr double WORLD_UNITS_A_SECOND = 60.0, AT_SPEED = 100.0;
constexpr float TABLE_UNITS_OF_WEIGHT = 100;

float lengthOf(const std::vector<Point>& route) {
    float length = 0;
    for (size_t i = 1; i < route.size(); ++i) length += (route[i] - route[i - 1]).length();
    return length;
}

struct MeasuredRoutes : SingletonPtr2<MeasuredRoutes> {
    std::map<std::pair<int, int>, std::optional<float>> lengths;
};

}  // namespace

std::optional<float> routeLength(int fromCityId, int toCityId) {
    // A pair without a route is remembered too, as an empty value, so the search runs once for
    // each pair. The two directions are separate entries.
    const auto [entry, isNew] = MeasuredRoutes::getInstance().lengths.try_emplace({fromCityId, toCityId});
    if (!isNew) return entry->second;
    const std::vector<Point> route = doors::seaRoute(fromCityId, toCityId);
    if (!route.empty()) entry->second = lengthOf(route);
    return entry->second;
}

int sailingDays(float length, float shipSpeed, int secondsPerSailDay) {
    // Written so that a speed that is not a number gives 0 as well.
    if (!(shipSpeed > 0) || secondsPerSailDay <= 0) return 0;
    // Speed 100 with 10 seconds a day makes 600 units a day, so a length of 1500 takes 2.5 days,
    // rounded up to 3.
    const double aDay = shipSpeed * secondsPerSailDay * WORLD_UNITS_A_SECOND / AT_SPEED;
    return std::min<double>(std::ceil(length / aDay), INT_MAX);
}

int DataUtils::GetSailRoadDaysBetweenCities(int fromCityId, int toCityId) {
    const ShipData& fleet = ShipData::getInstance();
    // No route counts as length 0 and gives 0 days; only routeLength tells the two apart.
    return sailingDays(
        routeLength(fromCityId, toCityId).value_or(0), fleet.shipSpeed, fleet.secondsPerSailDay);
}

int DataUtils::GetSailRoadDays(int toCityId) {
    return GetSailRoadDaysBetweenCities(hero().lastCityId, toCityId);
}

bool DataUtils::CouldAutoSailBetween(int fromCityId, int toCityId) {
    return ShipData::getInstance().enduranceDays >= GetSailRoadDaysBetweenCities(fromCityId, toCityId);
}

float DataUtils::GetItemWeight(int id, ThingKind kind) {
    switch (kind) {
        // A table weight of 250 is 2.5 here. Kinds not named below weigh nothing.
        case ThingKind::goods: return tables().m_goods[id].weight / TABLE_UNITS_OF_WEIGHT;
        case ThingKind::shipEquipment:
        case ThingKind::item:
        case ThingKind::characterEquipment:
        case ThingKind::drawing: return tables().m_items[id].weight / TABLE_UNITS_OF_WEIGHT;
        default: return 0;
    }
}
