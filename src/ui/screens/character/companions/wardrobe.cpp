#include "ui/screens/character/companions/wardrobe.h"

#include <utility>

bool Wardrobe::putOn(const EquipSlot& slot, int candidate) {
    std::vector<EquipableItemData>& spare = candidates[slot.index];
    if (candidate < 0 || candidate >= std::ssize(spare)) return false;
    std::swap(worn[slot.place()], spare[candidate]);
    if (spare[candidate].iid != 0) return false;
    spare.erase(spare.begin() + candidate);
    return true;
}

void Wardrobe::takeOff(const EquipSlot& slot) {
    candidates[slot.index].push_back(std::exchange(worn[slot.place()], {}));
}
