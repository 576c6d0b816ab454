// The page on which the hero stands in 3D beside the five slots. A slot asks what could be worn there, and
// the model opens the window below at the answer.
#include "data/models/account.h"
#include "data/models/hero.h"
#include "net/requests/senders.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/equipment/change_view.h"
#include "ui/screens/character/equipment/outfit_view.h"

class UINewCenterCharactorEquip : public IUIBase {
    static const EventTable<UINewCenterCharactorEquip> events;

    void OnShow() override {
        use(events);
        CharactorEquipViewState& state = CharactorEquipData::getInstance().viewState;
        state.requestPending = true;
        state.shownGender = hero().gender;
        onSlotTap(m_mainWidget,
            [](const EquipSlot& slot) { NRMsgFunc1::SendGetEquipableItems(int(slot.index), true); });
        showHero();
    }

    // Others ask the same questions for ships and companions.
    void OnHide() override { CharactorEquipData::getInstance().viewState.requestPending = false; }

    void showHero() {
        const AccountData& account = AccountData::getInstance();
        FlushEquipItem(m_mainWidget, Outfit::ofHero());
        FlushHps(m_mainWidget, {account.attack, account.defense, account.hp});
        AddCharacter3DModel(m_mainWidget, Outfit::ofHero());
    }

    void FlushCharacter3D() {
        UIManager::ShowTips("TIP_CENTER_ROLL_EQUIP_SAVE_SUCCESS");
        showHero();
    }
};

const EventTable<UINewCenterCharactorEquip> UINewCenterCharactorEquip::events = {
    {EVT_CENTER_CLOSE_SUBVIEW, &UINewCenterCharactorEquip::CloseMe},
    {EVT_HERO_EQUIPPED, &UINewCenterCharactorEquip::FlushCharacter3D},
};

// Changes the slot that the model last heard about.
class UICharactorEquipChange : public IUIBase {
    void OnShow() override {
        const CharactorEquipData& model = CharactorEquipData::getInstance();
        const EquipSlot* slot = findSlot(int(model.viewState.slotType));
        if (!slot) return CloseNow();
        models().showModelLayer(false);

        const int sex = hero().gender;
        std::vector<EquipableItemData> candidates = model.equipableItems;
        std::erase_if(candidates, [sex](const EquipableItemData& piece) {
            return (sex != MAN && sex != WOMAN) || !fitsSex(piece.iid, sex);
        });
        showEquipChange(*this, m_mainWidget,
            {.slot = *slot,
                .wornItemId = Outfit::ofHero()[slot->place()].iid,
                .candidates = candidates,
                .putOn = [=, this](int picked) { wear(*slot, candidates[picked]); },
                .takeOff = [=, this] { wear(*slot, {}); },
                .cancel = [this] { CloseMe(); }});
    }

    void OnHide() override { bringCaptainBack(); }

    void wear(const EquipSlot& slot, const EquipableItemData& piece) {
        CharactorEquipData::getInstance().askToWear(slot.index, piece);
        CloseMe();
    }
};

static const Window<UINewCenterCharactorEquip> page(_UI_CENTER_CHARACTOR_EQUIP);
static const Window<UICharactorEquipChange> change(_UI_CENTER_CHARACTER_EQUIP_CHANGE);
