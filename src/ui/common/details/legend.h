// The attributes that the legend bubble can explain. An icon names one of them in its tag, together with the
// side on which the bubble appears; ui::explainOnTouch wires it.
#pragma once

class Node;
class Widget;

enum class Legend {
    attack = 1,
    defence,
    durability,
    speed,
    steering,
    sailors,
    sailorCoins,
    weight,
    supply,
    capacity,
    bagWeight,
    manufacture,
    silver,
    buildTime,
    firstNation,  // nine of them: see nationLegend()
    prestige = 24,
    coins,
    premiumCurrency,
    cityPopulation,
    cityTrade,
    cityManufacture,
    bag,
    health,
    attackPower,
    defencePower,
    sailorCount,
    supplyCount,
    sailingDays,
    coordinates,
    friendly,
    hostile,
    licence,
};

enum class BubbleSide { left = 1000, right = 2000 };

constexpr int legendTag(Legend attribute, BubbleSide side = BubbleSide::right) {
    return int(side) + int(attribute);
}

constexpr Legend nationLegend(int nation) {
    constexpr int NATIONS = int(Legend::prestige) - int(Legend::firstNation);
    return nation < 1 || nation > NATIONS ? Legend() : Legend(int(Legend::firstNation) + nation - 1);
}

namespace ui {

void flushImageDetail(Node& owner, const Widget& icon);  // the icon's tag is a legendTag()
void explainOnTouch(Node& owner, Widget* icon, int tag);

}  // namespace ui
