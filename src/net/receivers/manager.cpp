#include "net/receivers/manager.h"

#include "net/chat/holder.h"
#include "net/login_handler.h"
#include "net/receivers/error_handler.h"
#include "net/receivers/receiver.h"
#include "net/totals.h"

using namespace receivers;

void NRNetRecver::OnMessageSuc(const Reply& reply) const {
    const When outcome = reply.failed ? When::refused : When::agreed;
    for (const Row& row : rows)
        if (row.type == reply.message->descriptor && (row.when == When::always || row.when == outcome))
            row.act(reply);
}

// Several receivers may act on one reply, and later ones count on what earlier ones have stored.
NRNetRecverManager::NRNetRecverManager()
    : chain{NRHeroRecver(), NRAccountRecver(), NRTaskRecver(), NRCityRecver(), NRErrorCodeRever(),
          NRSailRecver(), NRGambleRecver(), NRLandWarriorRecver(), NRJsonRecver(), NRCenterCharactorRecver(),
          NRShipRecver(), NRActivityEventRecver(), NRCharactorEquipRecver(), NRUnionRecver(),
          NRPlantationRecver()} {}

void NRNetRecverManager::OnMsg(const Reply& reply) {
    if (reply.isChat) return reply.message ? chat().OnChatMessage(reply) : chat().OnChatMessageError(reply);

    NRLoginHandler::getInstance().OnRecvMsg(reply);
    if (!reply.message) return NRErrorHandler::OnMessageErr(reply);
    takeTotals(reply);
    for (const NRNetRecver& receiver : chain) receiver.OnMessageSuc(reply);
}
