// One client at one of the practice server's ports. It lives on the server's thread.
#pragma once
#include <deque>
#include <functional>

#include "host/practice/server.h"
#include "net/event_loop.h"
#include "net/frame.h"
#include "net/link_cipher.h"
#include "net/socket.h"

namespace practice {

class Connection {
public:
    using Hear = std::function<void(Connection&, const Packet&)>;
    using Page = std::function<std::string(std::string_view requestLine)>;

    // With Link::none it is a visitor of the web pages.
    Connection(LibUVClientMgr& loop, uv_stream_t* door, wire::Link link, Hear hear, Page page);

    const wire::Link link;
    LinkCipher cipher;

    void send(Bytes bytes, const Mishap& mishap = {});  // leaves with the next flush
    bool flush();                                       // true while something is left to write

    void close() { socket.Close(); }

    bool isClosed() const { return socket.status() == LinkStatus::closed; }

private:
    struct Piece {
        Bytes bytes;
        uint64_t due = 0;
        bool inSingleBytes = false, isLast = false;
        size_t written = 0;
    };

    LibUVClientMgr& loop;
    Hear hear;
    Page page;
    std::string pageRequest;
    PacketReader reader{&cipher};
    std::deque<Piece> outbox;
    LibUVSocket socket;

    void readPackets(size_t count);
    void readPageRequest(size_t count);
};

}  // namespace practice
