/*
 * Runs one TCP connection on a libuv loop, from the host lookup or an accepted connection to
 * reading, writing and closing. Callbacks find the socket through handle->data, and received bytes
 * go straight into the room that the listener offers. Success and failure both end in
 * listener.changed(), after the state was set. Everything must run on the loop's thread, and the
 * loop must go on after Close so that it can free the handle.
 */
#include "net/socket.h"

#include <memory>
#include <utility>

#include "engine/core/log.h"

namespace {

// Null once the socket has let go of the handle.
template <class Handle>
LibUVSocket* ownerOf(Handle* handle) {
    return static_cast<LibUVSocket*>(handle->data);
}

}  // namespace

LibUVSocket::LibUVSocket(uv_loop_t* loop, Listener listener) : loop(loop), listener(std::move(listener)) {}

LibUVSocket::~LibUVSocket() {
    Close();
}

void LibUVSocket::open() {
    // Lets go of any earlier handle or lookup first, since there is room for just one of each.
    Close();
    handle = new uv_tcp_t;
    uv_tcp_init(loop, handle);
    uv_tcp_nodelay(handle, true);
    handle->data = this;
    state = LinkStatus::connecting;
}

void LibUVSocket::CreateWithName(const Address& address) {
    Close();
    // An address that can't be used leaves the socket closed, and changed() isn't called for it.
    if (address.host.empty() || address.port <= 0 || address.port > UINT16_MAX) return;
    state = LinkStatus::connecting;
    lookup.emplace(loop, address.host, [this, port = address.port](std::optional<in_addr> host) {
        if (host) return connectTo(*host, port);
        OnFailed();
    });
}

void LibUVSocket::connectTo(in_addr host, int port) {
    open();
    const sockaddr_in peer = {.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = host};
    const auto onUvSocketConnect = [](uv_connect_t* request, int result) {
        const std::unique_ptr<uv_connect_t> ended(request);
        // Closing during a connect still brings this callback, with an error. The owner is null by
        // then, so the late result can't disturb a newer connection.
        if (LibUVSocket* socket = ownerOf(request->handle)) socket->OnConnectedRsult(result == 0);
    };
    auto* request = new uv_connect_t;
    if (uv_tcp_connect(request, handle, reinterpret_cast<const sockaddr*>(&peer), onUvSocketConnect) == 0)
        return;
    // When uv_tcp_connect fails at once its callback never runs, so the request has to be freed
    // here.
    delete request;
    OnConnectedRsult(false);
}

void LibUVSocket::accept(uv_stream_t* door) {
    open();
    OnConnectedRsult(uv_accept(door, stream()) == 0);
}

void LibUVSocket::Close() {
    state = LinkStatus::closed;
    lookup.reset();
    if (!handle) return;
    // Cuts the way back to this object before the handle is closed, since the handle may outlive
    // it.
    handle->data = nullptr;
    // libuv still uses the memory until its close callback, so only that may delete it. The member
    // is null at once, and open() can make a new handle right away.
    uv_close(reinterpret_cast<uv_handle_t*>(std::exchange(handle, nullptr)),
        [](uv_handle_t* closed) { delete reinterpret_cast<uv_tcp_t*>(closed); });
}

size_t LibUVSocket::Send(std::span<const uint8_t> bytes) {
    size_t written = 0;
    while (state == LinkStatus::connected && written < bytes.size()) {
        const auto* rest = reinterpret_cast<const char*>(bytes.data() + written);
        const uv_buf_t piece = uv_buf_init(const_cast<char*>(rest), bytes.size() - written);
        const int count = uv_try_write(stream(), &piece, 1);
        // The system's buffer is full. If 3000 of 5000 bytes went out before this, 3000 is
        // returned and the caller keeps the rest.
        if (count == UV_EAGAIN) break;
        // OnFailed sets the state to closed, which also ends the loop.
        if (count < 0)
            OnFailed();
        else
            written += count;
    }
    return written;
}

void LibUVSocket::setReading(bool on) {
    if (state != LinkStatus::connected) return;
    const auto uvAllocBuffer = [](uv_handle_t* reading, size_t, uv_buf_t* buffer) {
        // The room must not be empty, since libuv reports an empty buffer as a read error and that
        // would close the link.
        const std::span<uint8_t> room = ownerOf(reading)->listener.room();
        *buffer = uv_buf_init(reinterpret_cast<char*>(room.data()), room.size());
    };
    const auto uvBufRead = [](uv_stream_t* reading, ssize_t count, const uv_buf_t*) {
        // A count of 0 only means that nothing is there just now. The end of the stream comes as a
        // negative count, like an error.
        if (count > 0) ownerOf(reading)->listener.OnReadBytes(count);
        if (count < 0) ownerOf(reading)->OnFailed();
    };
    if (on)
        uv_read_start(stream(), uvAllocBuffer, uvBufRead);
    else
        uv_read_stop(stream());
}

void LibUVSocket::OnConnectedRsult(bool ok) {
    if (!ok) {
        logLine("error on_write_end");
        return OnFailed();
    }
    state = LinkStatus::connected;
    setReading(true);
    listener.changed();
}

void LibUVSocket::OnFailed() {
    Close();
    listener.changed();
}
