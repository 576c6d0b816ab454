// Out of reach: no screen adds it. The hero's equipment as a layer for a screen to add, in place of the
// window that the character centre opens. It asks for each slot's spare pieces once and keeps count of them
// itself.
#pragma once
#include <map>
#include <optional>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/screens/character/equipment/rules.h"

namespace wire {
struct EquipHeroResult;
struct GetEquipableItemsResult;
struct GetHeroEquipResult;
}  // namespace wire

class UICenterCharactorEquip : public UIBasicLayer {
public:
    static RefPtr<UICenterCharactorEquip> createEquip();

    void onEnter() override;

    void openCenterEquip();
    void updateEquipData(const wire::GetEquipableItemsResult& reply);  // opens nothing
    void saveEquipHero();

    bool getFinishData() const { return m_isFinished; }  // until a change has been sent

    void setFinishData(bool finished) { m_isFinished = finished; }

private:
    using Spares = std::map<int, EquipableItemData>;  // of one slot, by their own ids

    struct Belongings {
        Outfit worn = {};
        std::array<std::optional<Spares>, std::size(EQUIP_SLOTS)> spare;  // once the server has told them
    };

    static const ReplyTable<UICenterCharactorEquip> replies;

    Belongings m_shown, m_confirmed;
    bool m_isFinished = true;

    void flushHeroEquipInfomation(const wire::GetHeroEquipResult& reply);
    void flushEquipButton();
    void openSlot(const EquipSlot& slot);
    void sparesTold(const wire::GetEquipableItemsResult& reply);
    void flushEquipinfo(const EquipSlot& slot);
    void wear(const EquipSlot& slot, EquipableItemData piece);
    void saved(const wire::EquipHeroResult& reply);
    void saveRefused(int code);
};
