// A TCP connection that never blocks. It lives on the thread of its loop. After it was closed, or has failed,
// it can be opened again.
#pragma once
#include <uv.h>

#include <functional>
#include <optional>
#include <span>

#include "net/host_lookup.h"
#include "net/links.h"

class LibUVSocket {
public:
    struct Listener {
        std::function<std::span<uint8_t>()> room;  // where the next bytes go
        std::function<void(size_t count)> OnReadBytes;
        std::function<void()> changed;  // it is connected now, or has failed
    };

    LibUVSocket(uv_loop_t* loop, Listener listener);
    LibUVSocket(const LibUVSocket&) = delete;
    ~LibUVSocket();

    // Looks the host up and connects to its IPv4 address.
    void CreateWithName(const Address& address);
    void accept(uv_stream_t* door);  // for a server: takes the connection that waits there
    void Close();

    size_t Send(std::span<const uint8_t> bytes);  // how many it took; a failure closes it
    void setReading(bool on);                     // a new connection reads

    LinkStatus status() const { return state; }

private:
    uv_loop_t* loop;
    Listener listener;
    uv_tcp_t* handle = nullptr;  // the loop frees it, some time after Close
    LinkStatus state = LinkStatus::closed;
    std::optional<HostLookup> lookup;  // while that goes on; there is no handle yet

    uv_stream_t* stream() { return reinterpret_cast<uv_stream_t*>(handle); }

    void open();
    void connectTo(in_addr host, int port);
    void OnConnectedRsult(bool ok);
    void OnFailed();
};
