/*
 * Resolves a name on a detached thread and reports the result on the loop through an async handle.
 * Lookup and thread share a Call whose mutex guards address and handle. The destructor takes the
 * handle away under that mutex, so a thread that ends later finds null and rings nobody.
 */
#include "net/host_lookup.h"

#include <netdb.h>

#include <mutex>
#include <system_error>
#include <thread>
#include <utility>

// Shared by the loop and the thread; the last of the two to end frees it.
struct HostLookup::Call {
    const std::string host;
    std::mutex mutex;
    std::optional<in_addr> address;
    uv_async_t* bell = new uv_async_t;  // null once nobody waits; the loop frees it

    void run() {
        const addrinfo wanted = {.ai_family = AF_INET, .ai_socktype = SOCK_STREAM};
        addrinfo* list = nullptr;
        const bool isKnown = getaddrinfo(host.c_str(), nullptr, &wanted, &list) == 0;
        const std::lock_guard lock(mutex);
        if (isKnown) {
            address = reinterpret_cast<const sockaddr_in*>(list->ai_addr)->sin_addr;
            freeaddrinfo(list);
        }
        if (bell) uv_async_send(bell);
    }
};

HostLookup::HostLookup(uv_loop_t* loop, const std::string& host, Found found)
    : call(std::make_shared<Call>(host)), found(std::move(found)) {
    uv_async_init(loop, call->bell, [](uv_async_t* rung) {
        auto& lookup = *static_cast<HostLookup*>(rung->data);
        // Moved out first, since the callback may destroy the lookup that holds it. The mutex is
        // released for the same reason: the destructor locks it.
        const Found tell = std::move(lookup.found);
        std::unique_lock lock(lookup.call->mutex);
        const std::optional<in_addr> address = lookup.call->address;
        lock.unlock();
        tell(address);
    });
    call->bell->data = this;
    try {
        std::thread([call = call] { call->run(); }).detach();
    } catch (const std::system_error&) {  // the system gives no thread
        // Blocks the caller for once, but the answer still comes through the bell, not from inside
        // the constructor.
        call->run();
    }
}

HostLookup::~HostLookup() {
    const std::lock_guard lock(call->mutex);
    // libuv uses the handle until its close callback, so only that may free it.
    uv_close(reinterpret_cast<uv_handle_t*>(std::exchange(call->bell, nullptr)),
        [](uv_handle_t* closed) { delete reinterpret_cast<uv_async_t*>(closed); });
}
