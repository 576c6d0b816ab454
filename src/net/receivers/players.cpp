// The player's skills and equipment.
#include "data/models/account.h"
#include "data/models/center_character.h"
#include "data/models/character_equip.h"
#include "data/models/hero.h"
#include "net/proto/message.h"
#include "net/receivers/receiver.h"
#include "net/reply.h"
#include "net/requests/hero.h"

namespace {

// The reply does not say whose hero it is.
void heroEquipTold(const wire::GetHeroEquipResult& equip, const Reply& reply) {
    const auto* asked = wire::as<wire::GetHeroEquip>(reply.request);
    // The id in the request decides. If it is neither 0 nor the player's own, the reply is about
    // someone else and must not touch the two models below, which would show that equipment as the
    // player's.
    if (asked && asked->character_id != 0 && asked->character_id != hero().cid) return;
    CharactorEquipData::getInstance().ParseGetHeroEquipResult(equip);
    AccountData::getInstance().ParseGetHeroEquipResult(equip);
}

// It tells what came, and no total.
template <class Result>
void dismantled(const Result& reply) {
    // With 0 coins the purse has not changed, and no request is sent.
    if (reply.sailor_coins > 0) request::SendGetMyMoney();
}

}  // namespace

NRNetRecver receivers::NRCenterCharactorRecver() {
    // The two rows for dismantling name the message type twice, since a function template can't be
    // passed on without its argument. They run only when the server has agreed, so a refused
    // dismantling asks for no money.
    return {
        on<wire::GetPlayerSkillProficiencyResult>(&CenterCharactorData::ParsePlayerProDetail),
        on<wire::GetWantedStatusResult>(&CenterCharactorData::ParseGetWantedStatusResult),
        onAgreed<wire::DisassembleShipResult>(dismantled<wire::DisassembleShipResult>),
        onAgreed<wire::DisassembleShipPartResult>(dismantled<wire::DisassembleShipPartResult>),
    };
}

NRNetRecver receivers::NRCharactorEquipRecver() {
    return {on<wire::GetHeroEquipResult>(heroEquipTold)};
}
