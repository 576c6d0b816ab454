// What the city pays for each kind of goods, the popular ones first.
#pragma once
#include "net/proto/message.h"

void openCityDemands(const wire::GetCityDemandsResult& city);
