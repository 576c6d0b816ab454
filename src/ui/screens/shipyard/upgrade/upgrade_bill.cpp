#include "ui/screens/shipyard/upgrade/upgrade_bill.h"

#include <algorithm>

#include "data/models/hero.h"
#include "data/models/ship.h"

namespace {

const ItemIdAndCount* GetItemInfo(int itemId) {
    const std::vector<ItemIdAndCount>& counts = ShipData::getInstance().upgradeItemInfos;
    const auto found = std::ranges::find(counts, itemId, &ItemIdAndCount::itemId);
    return found == counts.end() ? nullptr : &*found;
}

}  // namespace

UpgradeBill UpgradeBill::present() {
    const UpgradeRequireModel& required = ShipData::getInstance().upgradeRequire;
    UpgradeBill bill;
    bill.money = {{{required.coins, hero().coins()}, {required.golds, hero().golds()},
        {required.sailorCoins, hero().sailorCoins()}}};
    for (const ThingAmount& material : required.materials) {
        if (bill.materials.size() == MATERIAL_SLOTS) break;
        const ItemIdAndCount* held = GetItemInfo(material.id);
        bill.materials.push_back({material, {material.amount, held ? held->count : 0}});
    }
    return bill;
}

bool UpgradeBill::hasMaterials() const {
    return std::ranges::all_of(materials, &Need::isMet, &Material::need);
}

bool UpgradeBill::hasMoney() const {
    return std::ranges::all_of(money, &Need::isMet);
}
