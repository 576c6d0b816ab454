/*
 * Decides what the player sees when a request fails. Time-outs and lost links open the reconnect
 * window. A refusal is looked up in a static table, and the kind found there picks a store prompt,
 * a notice or a plain toast. isForPage and OnUntoldRefusal share that lookup, so they agree on
 * which refusals have a prompt here.
 */
#include "net/receivers/error_handler.h"

#include "core/doors/reconnection.h"
#include "core/doors/store.h"
#include "core/doors/world_notice.h"
#include "core/platform/utils.h"
#include "core/server_list.h"
#include "data/static/records/start.h"
#include "net/receivers/receiver.h"
#include "wire/login.h"
#include "wire/service.h"

namespace {

// These are values of ErrorID in the table, not codes of the server.
enum ErrorKind { NO_SILVER = 101, NO_GOLD = 102, DICE_NOTICE = 103 };

void offerStore(const char* text, StorePage page) {
    // The page is captured by value, because the button is pressed after this function has
    // returned.
    UIManager::ShowTipsTwoBtn(text, nullptr, [page] { doors::store(page); });
}

int kindOf(const Reply& reply) {
    // Code and message type must both match, so one code can have a prompt for one reply and none
    // for another. Without a row the kind is 0, which is no ErrorKind and ends in the default
    // case.
    const SDServerErrorCode* row = SDServerErrorCode::GetIntTable().findIf([&](const SDServerErrorCode& row) {
        return row.ServerErrorCode == reply.failed &&
               wire::descriptorOf(wire::Link::game, row.msgType) == reply.type;
    });
    return row ? row->ErrorID : 0;
}

// Once for a server, until it answers a login again.
void tellLostLink() {
    const ServerInfo* server = ServerManager::CurSelectedServer();
    if (!server) return;
    // The exchange stores the name and returns the old one, so a second loss on the same server
    // opens no second window. The tracking below still counts it.
    if (std::exchange(ServerManager::getInstance().lostLinkServerName, server->name) != server->name)
        UIManager::PushUI(_UI_RECONNECT);
    Utils::TrackKeyValues("SPECIAL_LOOP", "server_", server->name + server->api);
}

template <class M>
void logOutcome(const M& reply) {
    logLine("%s failed = %d", reply.base.descriptor->name, reply.failed);
}

}  // namespace

void NRErrorHandler::OnMessageErr(const Reply& reply) {
    if (reply.failed == TIMED_OUT) UIManager::PushUI(_UI_RECONNECT, "IDS_NET_REQUEST_TIMEOUT");
    if (reply.failed == LINK_LOST) tellLostLink();
}

bool NRErrorHandler::isForPage(const Reply& reply) {
    const int kind = kindOf(reply);
    return isRefusal(reply.failed) && kind != NO_SILVER && kind != NO_GOLD && kind != DICE_NOTICE;
}

void NRErrorHandler::OnUntoldRefusal(const Reply& reply, bool playerHasAsked) {
    switch (kindOf(reply)) {
        case NO_SILVER: return offerStore("TIP_COIN_NOT", StorePage::silver);
        case NO_GOLD: return offerStore("TIP_GOLD_NOT", StorePage::gold);
        case DICE_NOTICE: return UIManager::ShowTipsOneBtn("TIP_TARVEN_GAMBLE_TIPS3");
        default:
            // The prompts above also appear for requests that the player did not make, but the
            // toast does not.
            if (!playerHasAsked) return;
            logLine("%s was refused with %d, and nothing says why", reply.type->name, reply.failed);
            UIManager::ShowTips("TIP_CENTER_OPERATE_FAIL");
    }
}

NRNetRecver receivers::NRErrorCodeRever() {
    return {
        on<wire::SysMessage>(std::cref(doors::systemMessage)),
        on<wire::NewPlayerReportResult>(logOutcome<wire::NewPlayerReportResult>),
        on<wire::SlowNetworkReportResult>(logOutcome<wire::SlowNetworkReportResult>),
    };
}
