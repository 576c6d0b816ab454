#include "support/slow_host.h"

#include <dlfcn.h>
#include <netdb.h>

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string_view>

namespace {

// So that a client that does wait fails its test and does not hang.
constexpr std::chrono::seconds LONGEST_WAIT(20);

std::mutex mutex;
std::condition_variable ended;
int waiting = 0;

int failSlowly() {
    std::unique_lock lock(mutex);
    ++waiting;
    ended.wait_for(lock, LONGEST_WAIT, [] { return waiting == 0; });
    waiting = 0;
    return EAI_AGAIN;
}

}  // namespace

// Takes the place of the system's function in the whole test program.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* wanted, addrinfo** list) {
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return host && std::string_view(host) == SlowHost::NAME ? failSlowly()
                                                            : system(host, service, wanted, list);
}

SlowHost::~SlowHost() {
    const std::lock_guard lock(mutex);
    waiting = 0;
    ended.notify_all();
}

bool SlowHost::isAskedFor() {
    const std::lock_guard lock(mutex);
    return waiting > 0;
}
