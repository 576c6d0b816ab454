#include "ui/screens/dock/flag_rules.h"

#include <algorithm>
#include <cmath>

// It compares how far the flags are from the page's corner, and passes over the last one.
bool isCrowded(const MapFlag& tapped, std::span<const MapFlag> flags) {
    constexpr float CLOSE = 15000;
    const auto squared = [](Point point) { return point.x * point.x + point.y * point.y; };
    return !flags.empty() && std::ranges::any_of(flags.first(flags.size() - 1), [&](const MapFlag& flag) {
        return flag.cityId != tapped.cityId &&
               std::abs(squared(flag.position) - squared(tapped.position)) < CLOSE;
    });
}

std::vector<int> citiesNear(Point point, std::span<const MapFlag> flags) {
    constexpr float REACH = 50;
    std::vector<int> cities;
    for (const MapFlag& flag : flags)
        if ((flag.position - point).length() < REACH) cities.push_back(flag.cityId);
    return cities;
}
