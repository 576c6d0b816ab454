/*
 * Turns the answer about an upgrade's requirements into a bill and tells whether the player can
 * pay it. The money is complete at once, since the hero's purse is at hand, but the materials
 * start with none held. The caller asks for the stock of materialIds() and passes the reply to
 * countStock(); hasMaterials() has a real answer after that.
 */
#include "ui/screens/shipyard/upgrade/upgrade_bill.h"

#include <algorithm>

#include "data/models/hero.h"
#include "data/models/reading.h"
#include "wire/shipyard.h"

namespace {

// The two messages have the same fields.
template <class Requirements>
UpgradeBill billFor(const Requirements& required) {
    UpgradeBill bill;
    bill.money = {{{required.coins, hero().coins()}, {required.golds, hero().golds()},
        {required.sailor_coins, hero().sailorCoins()}}};
    const size_t count = std::min(required.n_materials, UpgradeBill::MATERIAL_SLOTS);
    for (const ThingAmount& material : collect(required.materials, count))
        bill.materials.push_back({material, {material.amount, 0}});
    return bill;
}

}  // namespace

UpgradeBill UpgradeBill::of(const wire::GetShipUpgradeRequireResult& required) {
    return billFor(required);
}

UpgradeBill UpgradeBill::of(const wire::GetShipEquipUpgradeRequireResult& required) {
    return billFor(required);
}

std::vector<int> UpgradeBill::materialIds() const {
    std::vector<int> ids;
    for (const Material& material : materials) ids.push_back(material.thing.id);
    return ids;
}

void UpgradeBill::countStock(const std::vector<ItemIdAndCount>& stock) {
    for (Material& material : materials) {
        // An id that the stock does not list is held 0 times. Counting again overwrites the former
        // count.
        const auto held = std::ranges::find(stock, material.thing.id, &ItemIdAndCount::itemId);
        material.need.held = held == stock.end() ? 0 : held->count;
    }
}

bool UpgradeBill::hasMaterials() const {
    return std::ranges::all_of(materials, &Need::isMet, &Material::need);
}

bool UpgradeBill::hasMoney() const {
    return std::ranges::all_of(money, &Need::isMet);
}
