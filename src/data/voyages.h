// How far it is from port to port, and how long that takes.
#pragma once
#include <optional>

// In world units; none when there is no such route. Each route is looked up and measured once.
std::optional<float> routeLength(int fromCityId, int toCityId);

// A day begun counts whole, while the counter at sea shows the days that are over. 0 for a fleet that makes
// no way.
int sailingDays(float length, float shipSpeed, int secondsPerSailDay);
