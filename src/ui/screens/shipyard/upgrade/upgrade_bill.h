// What an upgrade takes, beside what the player has.
#pragma once
#include <array>
#include <vector>

#include "data/models/item_count.h"

namespace wire {
struct GetShipEquipUpgradeRequireResult;
struct GetShipUpgradeRequireResult;
}  // namespace wire

struct UpgradeBill {
    static constexpr size_t MATERIAL_SLOTS = 5;  // what comes after them does not count

    struct Need {
        int64_t needed = 0, held = 0;

        bool isMet() const { return held >= needed || needed < 1; }
    };

    struct Material {
        ThingAmount thing;
        Need need;
    };

    std::vector<Material> materials;  // none is held before countStock()
    std::array<Need, 3> money;        // silver, gold, sailor coins

    static UpgradeBill of(const wire::GetShipUpgradeRequireResult& required);
    static UpgradeBill of(const wire::GetShipEquipUpgradeRequireResult& required);

    std::vector<int> materialIds() const;
    void countStock(const std::vector<ItemIdAndCount>& stock);

    bool hasMaterials() const;
    bool hasMoney() const;
};
