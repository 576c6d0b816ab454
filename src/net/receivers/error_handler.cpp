#include "net/receivers/error_handler.h"

#include "app/doors/store.h"
#include "app/platform/utils.h"
#include "app/server_list.h"
#include "app/system_messages.h"
#include "data/static/records/start.h"
#include "net/receivers/receiver.h"

namespace {

enum ErrorKind { NO_SILVER = 101, NO_GOLD = 102, DICE_NOTICE = 103 };

void offerStore(const char* text, StorePage page) {
    UIManager::ShowTipsTwoBtn(text, nullptr, [page] { doors::store(page); });
}

void tellListedCode(const Reply& reply) {
    if (!reply.type) return;
    for (const SDServerErrorCode& row : SDServerErrorCode::GetIntTable()) {
        if (row.ServerErrorCode != reply.failed ||
            wire::descriptorOf(wire::Link::game, row.msgType) != reply.type)
            continue;
        if (row.ErrorID == NO_SILVER) return offerStore("TIP_COIN_NOT", StorePage::silver);
        if (row.ErrorID == NO_GOLD) return offerStore("TIP_GOLD_NOT", StorePage::gold);
        if (row.ErrorID == DICE_NOTICE) UIManager::ShowTipsOneBtn("TIP_TARVEN_GAMBLE_TIPS3");
    }
}

// These are no answer to anything that the player did.
void scanAnswer(const Reply& reply) {
    using namespace wire;
    const ProtobufCMessageDescriptor* const spared[] = {type<SysMessage>.descriptor,
        type<PingServerResult>.descriptor, type<NewPlayerReportResult>.descriptor,
        type<SlowNetworkReportResult>.descriptor};
    if (std::ranges::count(spared, reply.type) == 0) tellListedCode(reply);
}

void tellTimeOut(const Reply& reply) {
    NRErrorHandler& handler = NRErrorHandler::getInstance();
    handler.lastMsgType = reply.request ? reply.request->descriptor : nullptr;
    handler.lastMsgStatus = reply.failed;
    UIManager::PushUI(_UI_RECONNECT, "IDS_NET_REQUEST_TIMEOUT");
}

// Once for a server, until it answers a login again.
void tellLostLink() {
    const ServerInfo* server = ServerManager::CurSelectedServer();
    if (!server) return;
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
    if (reply.failed == TIMED_OUT) tellTimeOut(reply);
    if (reply.failed == LINK_LOST) tellLostLink();
    tellListedCode(reply);
}

NRNetRecver receivers::NRErrorCodeRever() {
    return {
        on<wire::SysMessage>(HandleSysMessage),
        on<wire::NewPlayerReportResult>(logOutcome<wire::NewPlayerReportResult>),
        on<wire::SlowNetworkReportResult>(logOutcome<wire::SlowNetworkReportResult>),
        {nullptr, When::always, scanAnswer},
    };
}
