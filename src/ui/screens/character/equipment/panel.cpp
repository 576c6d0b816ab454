/*
 * Keeps two copies of the hero's belongings: m_shown, which a change alters at once, and
 * m_confirmed, which follows when the server accepts. Entering asks for the worn pieces, and the
 * reply opens the view and makes the slots tappable. A tap fetches a slot's spares if they are not
 * yet known, then opens the change view. wear alters m_shown, redraws and sends; saved copies it
 * to m_confirmed, and saveRefused copies m_confirmed back.
 */
#include "ui/screens/character/equipment/panel.h"

#include "net/reply.h"
#include "net/requests/hero.h"
#include "net/requests/ships.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/model_layers.h"
#include "ui/screens/character/equipment/change_view.h"
#include "ui/screens/character/equipment/outfit_view.h"
#include "wire/hero.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

constexpr const char* VIEW = "player/navrelUI_player_charactorequip.csb";

}  // namespace

using EquipPanel = UICenterCharactorEquip;

const ReplyTable<EquipPanel> EquipPanel::replies = {
    on<wire::GetHeroEquipResult>(
        &EquipPanel::flushHeroEquipInfomation, "TIP_PLAYERCENTER_SEE_PLAYER_EQUIP_FAIL"),
    on<wire::GetEquipableItemsResult>(&EquipPanel::sparesTold, "TIP_CENTER_GET_ROLL_EQUIP_FAIL"),
    on<wire::EquipHeroResult>(&EquipPanel::saved, &EquipPanel::saveRefused),
};

RefPtr<EquipPanel> EquipPanel::createEquip() {
    return make<EquipPanel>();
}

void EquipPanel::onEnter() {
    UIBasicLayer::onEnter();
    use(replies);
    openCenterEquip();
}

void EquipPanel::openCenterEquip() {
    request::getHeroEquip(0, this);
}

void EquipPanel::flushHeroEquipInfomation(const wire::GetHeroEquipResult& reply) {
    if (UICommon* popUps = UICommon::of(*this)) popUps->closeAllViews();
    m_confirmed.worn = m_shown.worn = Outfit::of(reply);
    Widget* view = openView(VIEW);
    onSlotTap(view, [this](const EquipSlot& slot) { openSlot(slot); });
    explainEquipValues(*this, view);
    // A reply without hit points leaves the figures untouched.
    if (reply.hp != 0) FlushHps(view, {reply.attack, reply.defense, reply.hp});
    flushEquipButton();
}

void EquipPanel::flushEquipButton() {
    FlushEquipItem(getViewRoot(VIEW), m_shown.worn);
    AddCharacter3DModel(getViewRoot(VIEW), m_shown.worn);
}

void EquipPanel::openSlot(const EquipSlot& slot) {
    // An optional that holds an empty map counts as told, so a slot with no spares is not asked
    // for again.
    if (m_shown.spare[slot.place()]) return flushEquipinfo(slot);
    request::getEquipableItems(int(slot.index), true, this);
}

// The server counts the worn piece too.
void EquipPanel::updateEquipData(const wire::GetEquipableItemsResult& reply) {
    const EquipSlot* slot = findSlot(reply.type);
    if (!slot) return;
    // Both copies get the spares; otherwise a refused change would fall back to one that does not
    // know them.
    for (Belongings* belongings : {&m_shown, &m_confirmed}) {
        auto& spare = belongings->spare[slot->place()];
        if (!spare) spare.emplace();
        for (const wire::EquipableItem& piece : wire::list(reply.items, reply.n_items)) {
            const bool isWorn = piece.id == belongings->worn[slot->place()].id;
            // Worn with a count of 1 leaves no spare and is skipped; worn with a count of 3 is
            // stored as 2, since isWorn subtracts as 1.
            if (isWorn && piece.num < 2) continue;
            spare->emplace(piece.id, EquipableItemData{piece.id, piece.iid, piece.num - isWorn});
        }
    }
}

void EquipPanel::sparesTold(const wire::GetEquipableItemsResult& reply) {
    updateEquipData(reply);
    if (const EquipSlot* slot = findSlot(reply.type)) flushEquipinfo(*slot);
}

void EquipPanel::flushEquipinfo(const EquipSlot& slot) {
    std::vector<EquipableItemData> candidates;
    // Needs the slot's spares to be known. openSlot checks that, and sparesTold fills them first.
    for (const auto& [id, piece] : *m_shown.spare[slot.place()]) candidates.push_back(piece);
    const auto cancel = [this] {
        closeView(EQUIP_CHANGE_VIEW);
        bringCaptainBack();
    };
    models().showModelLayer(false);
    showEquipChange(*this, openView(EQUIP_CHANGE_VIEW),
        {.slot = slot,
            .wornItemId = m_shown.worn[slot.place()].iid,
            .candidates = candidates,
            .describesPick = true,
            .noForgetsPick = true,
            .putOn = [this, &slot, candidates](int picked) { wear(slot, candidates[picked]); },
            .takeOff = [this, &slot] { wear(slot, {}); },
            .cancel = cancel});
}

void EquipPanel::wear(const EquipSlot& slot, EquipableItemData piece) {
    auto& spare = *m_shown.spare[slot.place()];
    const EquipableItemData old = std::exchange(m_shown.worn[slot.place()], piece);
    // The old piece goes back among the spares: emplace adds a missing one with a count of 0, and
    // the increment makes it 1; an existing 2 becomes 3.
    if (old.id != 0) ++spare.emplace(old.id, EquipableItemData{old.id, old.iid}).first->second.num;
    // Taking off has id 0 and removes no spare. When the last one is put on, 1 falls to 0 and the
    // entry goes, so it is no longer offered.
    if (piece.id != 0 && --spare[piece.id].num <= 0) spare.erase(piece.id);
    m_isFinished = false;
    closeView(EQUIP_CHANGE_VIEW);
    flushEquipButton();
    saveEquipHero();
}

void EquipPanel::saveEquipHero() {
    const Outfit& worn = m_shown.worn;
    request::equipHero(worn[0].id, worn[1].id, worn[2].id, worn[3].id, worn[4].id, withoutLoading(this));
}

void EquipPanel::saved(const wire::EquipHeroResult& reply) {
    m_confirmed = m_shown;
    CharactorEquipData::getInstance().worn = m_shown.worn;
    UIInform::openViewAutoClose(*this, "TIP_CENTER_ROLL_EQUIP_SAVE_SUCCESS");
    FlushHps(getViewRoot(VIEW), {reply.attack, reply.defense, reply.hp});
}

void EquipPanel::saveRefused(int code) {
    m_shown = m_confirmed;
    // An open change view lists candidates copied from the state just undone, so it must go.
    closeView(EQUIP_CHANGE_VIEW);
    flushEquipButton();
    if (isRefusal(code)) UIInform::openConfirmYes(*this, "TIP_CENTER_ROLL_EQUIP_SAVE_FAIL");
}
