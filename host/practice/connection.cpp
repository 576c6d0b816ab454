/*
 * Carries bytes between one socket and the practice server. Incoming bytes become packets for hear
 * or, on Link::none, gather into one web request that page answers. Outgoing bytes pass through
 * send, which applies the mishap, enciphers them and queues them with a due time; flush then
 * writes the queue strictly in order.
 */
#include "host/practice/connection.h"

namespace practice {

namespace {

constexpr size_t MAX_PAGE_REQUEST = 16384;

// Its head has come, and the body that the head announces.
bool isWhole(const std::string& request) {
    constexpr std::string_view END_OF_HEAD = "\r\n\r\n", LENGTH = "\r\nContent-Length:";
    const size_t end = request.find(END_OF_HEAD), length = request.find(LENGTH);
    if (end == request.npos) return false;
    // Without such a header length is npos, the largest value, so it fails this test and no body
    // is expected.
    const size_t announced = length < end ? std::strtoul(&request[length + LENGTH.size()], nullptr, 10) : 0;
    return request.size() - end - END_OF_HEAD.size() >= announced;
}

}  // namespace

Connection::Connection(LibUVClientMgr& loop, uv_stream_t* door, wire::Link link, Hear hear, Page page)
    : link(link),
      loop(loop),
      hear(std::move(hear)),
      page(std::move(page)),
      socket(loop.GetUVLoop(), {
                                   .room = [this] { return reader.room(); },
                                   .OnReadBytes =
                                       [this](size_t count) {
                                           // The constructor's parameter hides the member, hence
                                           // "this->".
                                           this->link == wire::Link::none ? readPageRequest(count)
                                                                          : readPackets(count);
                                       },
                                   .changed = [] {},
                               }) {
    socket.accept(door);
}

void Connection::readPackets(size_t count) {
    // One read may complete several packets or none. Those before a broken one are still heard.
    reader.received(count);
    while (const std::optional<Packet> packet = reader.next()) hear(*this, *packet);
    if (reader.isBroken()) close();
}

void Connection::readPageRequest(size_t count) {
    // The bytes lie at the start of the reader's room. They are copied out and not reported as
    // received, so the reader never parses them.
    const auto bytes = reader.room().first(count);
    pageRequest.append(bytes.begin(), bytes.end());
    if (pageRequest.size() > MAX_PAGE_REQUEST) return close();
    if (!isWhole(pageRequest)) return;
    const std::string body = page(pageRequest.substr(0, pageRequest.find('\r')));
    const std::string kind = body.starts_with('<') ? "text/html; charset=utf-8" : "application/json";
    const std::string response = "HTTP/1.1 200 OK\r\nContent-Type: " + kind +
                                 "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) +
                                 "\r\n\r\n" + body;
    // Cutting at the full size removes nothing, but it marks the piece as the last, and flush
    // closes the connection after it.
    send({response.begin(), response.end()}, {.cutAfter = response.size()});
}

void Connection::send(Bytes bytes, const Mishap& mishap) {
    if (mishap.isLost) return;
    if (mishap.instead) bytes = *mishap.instead;
    if (mishap.cutAfter) bytes.resize(std::min(bytes.size(), *mishap.cutAfter));
    cipher.encipher(bytes);
    // A message due sooner than the one queued before it joins that one and waits too: at 1000,
    // one without delay behind a piece due at 1200 leaves at 1200. Nothing may join a last piece,
    // as the connection closes with it.
    const uint64_t due = loop.now() + mishap.delayMilliseconds;
    // What is due together goes in one write.
    if (!outbox.empty() && !mishap.inSingleBytes && !mishap.cutAfter && outbox.back().due >= due &&
        !outbox.back().isLast)
        outbox.back().bytes.insert(outbox.back().bytes.end(), bytes.begin(), bytes.end());
    else
        outbox.push_back({std::move(bytes), due, mishap.inSingleBytes, mishap.cutAfter.has_value()});
    loop.StartTimer(0);
}

bool Connection::flush() {
    while (!isClosed() && !outbox.empty()) {
        Piece& piece = outbox.front();
        if (piece.due > loop.now()) return true;
        const auto rest = std::span(piece.bytes).subspan(piece.written);
        // In single bytes, each flush sends one and returns true until the piece is through. A cut
        // after 0 leaves an empty piece, from which no first byte can be taken.
        piece.written += socket.Send(piece.inSingleBytes && !rest.empty() ? rest.first(1) : rest);
        if (piece.written < piece.bytes.size()) return true;
        if (piece.isLast) close();
        outbox.pop_front();
    }
    return false;
}

}  // namespace practice
