/*
 * Joins the game and chat sockets to the LinkMachine through one event loop. Received bytes go
 * into the reader of their line, come out as packets, are decoded in deliver() and end as
 * responses in the machine. In the other direction SendBytes writes what is left of a request.
 * Socket changes and wake() ask for a tick, in which the machine advances its states.
 */
#include "net/socket_holder.h"

#include "core/app_helper.h"
#include "core/debug_log.h"
#include "engine/core/log.h"
#include "net/chat/background_notice.h"
#include "net/link_machine.h"

using wire::Link;

namespace {

constexpr uint64_t TICK_MILLISECONDS = 50;

}  // namespace

// Only the game reader gets the machine's cipher. The loop is declared before the two lines
// because their sockets need it when they are built.
NRSocketHolder::NRSocketHolder(LinkMachine& machine)
    : machine(machine),
      loop([this] { tick(); }),
      logic{PacketReader(&machine.cipher), {loop.GetUVLoop(), listenerOf(Link::game)}},
      chat{PacketReader(), {loop.GetUVLoop(), listenerOf(Link::chat)}} {}

NRSocketHolder::~NRSocketHolder() {
    NRSocketHolder::stop();
}

void NRSocketHolder::stop() {
    // The sockets are closed in the callback given to loop.stop, not directly by the caller.
    loop.stop([this] {
        logic.socket.Close();
        chat.socket.Close();
    });
}

LibUVSocket::Listener NRSocketHolder::listenerOf(Link link) {
    const auto haveRead = [this, link](size_t count) {
        // The reader must know of the new bytes before receive() looks for packets in them.
        lineOf(link).reader.received(count);
        receive(link);
    };
    return {[this, link] { return lineOf(link).reader.room(); }, haveRead, [this] { wantTick(); }};
}

void NRSocketHolder::wake() {
    // wake() posts to the loop and leaves the timer and nextTick to be touched there.
    loop.post([this] { wantTick(); });
}

void NRSocketHolder::wantTick() {
    // The minimum keeps the unsigned difference from wrapping. With nextTick = 1050, a clock of
    // 1020 gives a delay of 30 and a clock of 1100 gives 0.
    loop.StartTimer(nextTick - std::min(nextTick, loop.now()));
}

void NRSocketHolder::tick() {
    // Set before the machine runs, so that a tick wanted during its step also waits for the full
    // interval.
    nextTick = loop.now() + TICK_MILLISECONDS;
    machine.StatesTimer();
    if (machine.isBusy()) wantTick();
}

void NRSocketHolder::Connect(Link link, const Address& address) {
    logLine(
        "%s", link == Link::chat ? "chatchat connect to chat server." : "SocketThread::startSocketThread");
    // Drops what the old connection left half read, or it would be taken for the start of the new
    // stream.
    lineOf(link).reader.reset();
    lineOf(link).socket.CreateWithName(address);
}

void NRSocketHolder::Disconnect(Link link) {
    if (link == Link::chat && status(link) != LinkStatus::closed) logLine("DisconnectChatServer");
    lineOf(link).reader.reset();
    lineOf(link).socket.Close();
}

LinkStatus NRSocketHolder::status(Link link) const {
    return (link == Link::chat ? chat : logic).socket.status();
}

size_t NRSocketHolder::SendBytes(BaseNetMsgRequest& request) {
    const wire::Type& type = request.type;
    // Starts behind what was sent earlier: with 100 bytes and a sentOffset of 60, 40 are tried.
    // The offset isn't moved here, so the caller has to add the returned count.
    const auto rest = std::span(request.content).subspan(request.sentOffset);
    const size_t written = lineOf(type.link).socket.Send(rest);
    if (!NRDebugUtils::IsShowSendRecvLog()) return written;
    Utils::FileLogMsgDebug(type.id, rest.first(written), type.link == Link::chat);
    if (type.link == Link::game)
        logLine("-send real@%.2f %zu == %zu msgType = %d", AppHelper::time(), rest.size(), written, type.id);
    return written;
}

void NRSocketHolder::receive(Link link) {
    Line& line = lineOf(link);
    // Stops when the machine takes no more. Reading is then switched off, and further bytes wait
    // in the system's buffers.
    while (machine.takesMore(link)) {
        const std::optional<Packet> packet = line.reader.next();
        if (packet && deliver(link, *packet)) continue;
        // No packet from a reader that isn't broken means an incomplete one, so reading goes on
        // until the rest arrives.
        if (!packet && !line.reader.isBroken()) return line.socket.setReading(true);
        logLine("a bad packet ends the %s link", link == Link::chat ? "chat" : "game");
        Disconnect(link);
        return wantTick();
    }
    line.socket.setReading(false);
    wantTick();  // to look again
}

bool NRSocketHolder::deliver(Link link, const Packet& packet) {
    wire::AnyMessage message = wire::protobuf_internal_get_message(link, packet.type, packet.payload);
    if (NRDebugUtils::IsShowSendRecvLog())
        Utils::FileLogMsgDebug(packet.type, packet.payload, link == Link::chat);
    if (!message) return false;
    // Must come before the response is built, since that moves the message away.
    if (link == Link::chat) NRBgMsgDispatcher::DispatchChatMessageCallbacks(*message);
    machine.ThreadSafeAppendRspMsg(
        responseOf(link, packet.serial, std::move(message), packet.payload.size()));
    return true;
}
