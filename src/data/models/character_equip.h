// What the hero wears, and what could be worn in one place instead. Replies count only while an equipment
// screen, or the login, waits for them: other screens ask the same questions for ships and other players.
#pragma once
#include <array>
#include <optional>
#include <vector>

#include "data/models/global_data.h"
#include "net/proto/message.h"

struct SDPersonalEquipment;

enum class EQUIP_INDEX : int { none = 0, head, clothes, weapon, accessory, shoes };

// In both records `id` is the player's own piece and `iid` its row in the items table.
struct EquipableItemData {
    int id = 0;
    int iid = 0;
    int num = 0;
};

struct EquipDetailInfoData {
    int id = 0;
    int iid = 0;
    int attack = 0, defense = 0, durable = 0;

    bool operator==(const EquipDetailInfoData&) const = default;
};

struct CharactorEquipViewState {
    std::array<EquipDetailInfoData, 5> heroSlots;  // by place - 1; all zeros where nothing is worn
    EQUIP_INDEX slotType = EQUIP_INDEX::none;      // the place that equipableItems are for
    bool requestPending = false;
    int shownGender = 0;  // of the one whose equipment is being changed
    bool showDropButton = false;
};

class CharactorEquipData : public GlobalData, public SingletonPtr2<CharactorEquipData> {
public:
    CharactorEquipViewState viewState;
    std::vector<EquipableItemData> equipableItems;
    std::vector<EquipDetailInfoData> equipDetails;

    void ParseGetEquipableItemsResult(const wire::GetEquipableItemsResult& reply);
    // True when it was the awaited answer about the player's own hero. `asked` is null for a push.
    bool ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply, const wire::GetHeroEquip* asked);

    // Sends the worn set with one place changed; an empty piece takes off. heroSlots follow when the server
    // has agreed, so a piece that it refused is not sent again.
    void askToWear(EQUIP_INDEX place, const EquipableItemData& piece);
    void settleChange(bool isAgreed);

    // How the piece in that place looks on a hero of the player's sex; null when there is no such row.
    const SDPersonalEquipment* GetEquipByPlace(EQUIP_INDEX place) const;

    void OnLogoutClear() override;

private:
    std::optional<decltype(viewState.heroSlots)> requestedSlots;
};
