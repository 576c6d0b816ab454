// What the city pays for each kind of goods, the popular ones first.
#pragma once

namespace wire {
struct GetCityDemandsResult;
}

void openCityDemands(const wire::GetCityDemandsResult& city);
