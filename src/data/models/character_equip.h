// What the hero wears.
#pragma once
#include <array>

#include "data/models/global_data.h"

namespace wire {
struct GetHeroEquipResult;
}

struct SDPersonalEquipment;

enum class EQUIP_INDEX : int { none = 0, head, clothes, weapon, accessory, shoes };

struct EquipableItemData {
    int id = 0;   // the player's own piece
    int iid = 0;  // its row in the items table
    int num = 0;

    bool operator==(const EquipableItemData&) const = default;
};

class CharactorEquipData : public PlayerData<CharactorEquipData> {
public:
    std::array<EquipableItemData, 5> worn;  // by place - 1; all zeros where there is nothing

    void ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply);

    // How the piece in that place looks on a hero of the player's sex; null when there is no such row.
    const SDPersonalEquipment* GetEquipByPlace(EQUIP_INDEX place) const;
};
