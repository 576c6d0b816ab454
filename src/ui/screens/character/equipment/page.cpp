// The page on which the hero stands in 3D beside the five slots, and the window in which one is changed.
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "net/requests/hero.h"
#include "net/requests/ships.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/replies.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/equipment/change_view.h"
#include "ui/screens/character/equipment/outfit_view.h"
#include "ui/screens/character/windows.h"
#include "wire/hero.h"
#include "wire/ships.h"

namespace {

constexpr _E_WINDOWS _UI_CENTER_CHARACTER_EQUIP_CHANGE{191};

using Wear = std::function<void(const EquipableItemData& piece)>;  // all zeros to take off

class UICharactorEquipChange : public IUIBase {
public:
    explicit UICharactorEquipChange(const EquipSlot* slot = nullptr,
        const std::vector<EquipableItemData>& candidates = {}, Wear wear = nullptr)
        : slot(slot), candidates(candidates), wear(std::move(wear)) {}

private:
    // Points into EQUIP_SLOTS, or is null when no slot was given.
    const EquipSlot* const slot;
    // A copy of its own, so the index that putOn receives still fits the list after the reply is
    // gone.
    const std::vector<EquipableItemData> candidates;
    const Wear wear;

    void OnShow() override {
        // Without a slot there is nothing to change, and leaving here keeps the model layer from
        // being hidden.
        if (!slot) return CloseNow();
        models().showModelLayer(false);
        showEquipChange(*this, m_mainWidget,
            {.slot = *slot,
                .wornItemId = Outfit::ofHero()[slot->place()].iid,
                .candidates = candidates,
                .putOn = [this](int picked) { choose(candidates[picked]); },
                .takeOff = [this] { choose({}); },
                .cancel = [this] { CloseMe(); }});
    }

    void OnHide() override { bringCaptainBack(); }

    // Putting on and taking off both end here. Taking off passes an all-zero piece, which wear
    // stores as an empty slot and sends as id 0.
    void choose(const EquipableItemData& piece) {
        CloseMe();
        wear(piece);
    }
};

class UINewCenterCharactorEquip : public IUIBase {
    static const ReplyTable<UINewCenterCharactorEquip> replies;

    // Kept apart from the hero's shared outfit until the server agrees, so a refused order leaves
    // the page as it was.
    Outfit m_ordered = {};  // what the server was last asked to put on

    void OnShow() override {
        use(replies);
        onSlotTap(m_mainWidget, [this](const EquipSlot&) { request::getHeroEquip(0, this); });
        // Draws what is already known at once; wornTold draws it again when the reply comes.
        showHero();
        request::getHeroEquip(0, this);
    }

    // A change names all five pieces, so it would take off those that are not known. Until then a tap asks
    // for them again.
    void wornTold() {
        // Replaces the handlers set in OnShow. The slot's number goes out as the type, and
        // sparesTold reads it back from the request to find the slot.
        onSlotTap(m_mainWidget,
            [this](const EquipSlot& slot) { request::getEquipableItems(int(slot.index), true, this); });
        showHero();
    }

    void showHero() {
        const AccountData& account = AccountData::getInstance();
        FlushEquipItem(m_mainWidget, Outfit::ofHero());
        FlushHps(m_mainWidget, {account.attack, account.defense, account.hp});
        AddCharacter3DModel(m_mainWidget, Outfit::ofHero());
    }

    void sparesTold(const wire::GetEquipableItemsResult& reply, const wire::GetEquipableItems& asked) {
        // A type outside the slots gives null. The window then closes itself in OnShow, before a
        // handler that dereferences slot can be tapped.
        const EquipSlot* slot = findSlot(asked.type);
        const int sex = hero().gender;
        std::vector<EquipableItemData> candidates;
        // Pieces made for the other sex are left out, and a hero whose sex is neither MAN nor
        // WOMAN is offered none.
        for (const wire::EquipableItem& piece : wire::list(reply.items, reply.n_items))
            if ((sex == MAN || sex == WOMAN) && fitsSex(piece.iid, sex))
                candidates.push_back({piece.id, piece.iid, piece.num});
        UIManager::OpenUI(_UI_CENTER_CHARACTER_EQUIP_CHANGE,
            make<UICharactorEquipChange>(slot, candidates,
                whileOpen([this, slot](const EquipableItemData& piece) { wear(*slot, piece); })));
    }

    void wear(const EquipSlot& slot, const EquipableItemData& piece) {
        // Starts from all five pieces and replaces one, so the other four go out with their
        // present ids. For clothes only m_ordered[1] differs.
        m_ordered = Outfit::ofHero();
        m_ordered[slot.place()] = piece;
        request::equipHero(
            m_ordered[0].id, m_ordered[1].id, m_ordered[2].id, m_ordered[3].id, m_ordered[4].id, this);
    }

    void equipped() {
        // Must come before showHero, which reads the shared outfit and not m_ordered.
        CharactorEquipData::getInstance().worn = m_ordered;
        UIManager::ShowTips("TIP_CENTER_ROLL_EQUIP_SAVE_SUCCESS");
        showHero();
    }
};

const ReplyTable<UINewCenterCharactorEquip> UINewCenterCharactorEquip::replies = {
    on<wire::GetHeroEquipResult>(&UINewCenterCharactorEquip::wornTold, "TIP_CENTER_GET_ROLL_EQUIP_FAIL"),
    on<wire::GetEquipableItemsResult>(
        &UINewCenterCharactorEquip::sparesTold, "TIP_CENTER_GET_ROLL_EQUIP_FAIL"),
    on<wire::EquipHeroResult>(&UINewCenterCharactorEquip::equipped, "TIP_CENTER_ROLL_EQUIP_SAVE_FAIL"),
};

const Window<UINewCenterCharactorEquip> page(_UI_CENTER_CHARACTOR_EQUIP);
const Window<UICharactorEquipChange> change(_UI_CENTER_CHARACTER_EQUIP_CHANGE);

}  // namespace
