/*
 * Answers from the server move lastReplyTime on, and while somebody is logged in every thirtieth
 * tick compares it with the clock.
 */
#include "net/login_handler.h"

#include "core/app_helper.h"
#include "core/global_state.h"
#include "net/reply.h"
#include "net/requests/service.h"

namespace {

constexpr int FRAMES_BETWEEN_CHECKS = 30;
constexpr double SILENT_SECONDS = 30;

}  // namespace

void NRLoginHandler::Tick(float) {
    if (!globalState().isLoggedIn() || ++tickCount < FRAMES_BETWEEN_CHECKS) return;
    tickCount = 0;
    if (AppHelper::time() - lastReplyTime <= SILENT_SECONDS) return;
    // The ping counts as a reply here; otherwise another would follow at every check until the
    // server answers.
    lastReplyTime = AppHelper::time();
    request::SendPing();
}

void NRLoginHandler::OnRecvMsg(const Reply& reply) {
    const bool cameFromServer = reply.message || !isUnanswered(reply.failed);
    if (cameFromServer) lastReplyTime = AppHelper::time();
}
