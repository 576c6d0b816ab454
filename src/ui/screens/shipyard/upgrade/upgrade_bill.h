// What an upgrade takes, beside what the player has.
#pragma once
#include <array>
#include <vector>

#include "data/things.h"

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

    std::vector<Material> materials;
    std::array<Need, 3> money;  // silver, gold, sailor coins

    static UpgradeBill present();  // of the requirements that the ship model heard last

    bool hasMaterials() const;
    bool hasMoney() const;
};
