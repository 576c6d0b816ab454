// The tax that a city asks of each nation's traders: as the hero's own rate, and as a list to read or,
// in the palace, to change.
#pragma once
#include <functional>
#include <span>
#include <string_view>
#include <vector>

namespace wire {
struct GetCityTaxResult;
}

class Relations;
class UIBasicLayer;
class Widget;

inline constexpr int TAX_PER_PERCENT = 100;  // the server counts in hundredths

struct NationTax {
    int cityId = 0, nation = 0;
    int rate = 0;  // in whole percent
};

std::vector<NationTax> nationTaxesOf(const wire::GetCityTaxResult& reply);
int taxRateOf(std::span<const NationTax> taxes, int cityId, int nation);  // the last entry holds; 0 without

void setTaxRate(Widget* view, std::string_view path, int rate);  // in the colour of its height
void openTaxView(
    UIBasicLayer& owner, std::span<const NationTax> taxes, const Relations& relations, bool isMayor);
// With the mayor's controls, which are the caller's to wire.
void openTaxEditor(UIBasicLayer& owner, std::span<const NationTax> taxes, const Relations& relations,
    const std::function<void(Widget* row, size_t index)>& wireRow);
