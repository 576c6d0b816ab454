/*
 * Carries each reply from the network worker to the models, the screens and the error prompts. The
 * constructor makes handOn the worker's hearer; handOn lets OnMsg update the models and then runs
 * the callbacks. A refusal is judged only after that, since a callback may have set isTold by
 * then, and an earlier test would tell the player twice.
 */
#include "net/receivers/manager.h"

#include "core/app_helper.h"
#include "core/doors/session.h"
#include "net/chat/holder.h"
#include "net/exchange.h"
#include "net/login_handler.h"
#include "net/package_analyser.h"
#include "net/protocol.h"
#include "net/receivers/error_handler.h"
#include "net/receivers/receiver.h"
#include "net/totals.h"
#include "net/worker.h"

using namespace receivers;

void NRNetRecver::OnMessageSuc(const Reply& reply) const {
    const When outcome = reply.failed ? When::refused : When::agreed;
    for (const Row& row : rows)
        if (row.type == reply.message->descriptor && (row.when == When::always || row.when == outcome))
            row.act(reply);
}

// Several receivers may act on one reply, and later ones count on what earlier ones have stored.
NRNetRecverManager::NRNetRecverManager()
    : chain{NRHeroRecver(), NRPurseRecver(), NRAccountRecver(), NRTaskRecver(), NRCityRecver(),
          NRErrorCodeRever(), NRSailRecver(), NRGambleRecver(), NRLandWarriorRecver(), NRJsonRecver(),
          NRCenterCharactorRecver(), NRShipRecver(), NRActivityEventRecver(), NRCharactorEquipRecver(),
          NRUnionRecver(), NRPlantationRecver()} {
    netWorker().hearer = [this](const Reply& reply, const BaseNetMsgRequest* request) {
        handOn(reply, request);
    };
}

void NRNetRecverManager::handOn(const Reply& reply, const BaseNetMsgRequest* request) {
    OnMsg(reply);
    // Measured after OnMsg, so the time covers the wait since queuing and the work of the
    // receivers.
    if (request) NRNetPackageAnalyser::getInstance().CollectUsingTime(AppHelper::time() - request->queueTime);
    if (!reply.isChat) protocol().dispatchResponseCallbacks(reply);
    if (!isRefusal(reply.failed)) return;
    if (!reply.isTold && !netWorker().isTold())
        NRErrorHandler::OnUntoldRefusal(reply, request && request->forPlayer);
    if (request) NREventManager::PushEvent(EVT_REQUEST_REFUSED);
}

void NRNetRecverManager::OnMsg(const Reply& reply) {
    if (reply.isChat) return reply.message ? chat().OnChatMessage(reply) : chat().OnChatMessageError(reply);

    // The login handler comes before the test for a message, so it hears of time-outs and lost
    // links too. The receivers must not, as they read the message without testing it for null.
    NRLoginHandler::getInstance().OnRecvMsg(reply);
    if (!reply.message) return NRErrorHandler::OnMessageErr(reply);
    takeTotals(reply);
    for (const NRNetRecver& receiver : chain) receiver.OnMessageSuc(reply);
}
