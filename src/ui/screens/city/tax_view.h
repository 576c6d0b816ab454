// The tax that a city asks of each nation's traders: as a list to read, and as the hero's own rate. Only the
// palace sets it.
#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "net/proto/message.h"

class Relations;
class UIBasicLayer;
class Widget;

struct NationTax {
    int cityId = 0, nation = 0;
    int rate = 0;  // in whole percent
};

std::vector<NationTax> nationTaxesOf(const wire::GetCityTaxResult& reply);
int taxRateOf(std::span<const NationTax> taxes, int cityId, int nation);  // the last entry holds; 0 without

void setTaxRate(Widget* view, std::string_view path, int rate);  // in the colour of its height
void openTaxView(
    UIBasicLayer& owner, std::span<const NationTax> taxes, const Relations& relations, bool isMayor);
