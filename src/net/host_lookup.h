// Finds the IPv4 address of a host. The system's call can be neither ended nor hurried, so it has a thread of
// its own: the loop that asks goes on meanwhile, and whoever stops waiting, or quits, is free at once.
#pragma once
#include <netinet/in.h>
#include <uv.h>

#include <functional>
#include <memory>
#include <optional>
#include <string>

class HostLookup {
public:
    using Found = std::function<void(std::optional<in_addr> address)>;  // none: no such host

    HostLookup(uv_loop_t* loop, const std::string& host, Found found);
    HostLookup(const HostLookup&) = delete;
    ~HostLookup();  // `found`, which may do this, does not run any more

private:
    struct Call;

    std::shared_ptr<Call> call;
    Found found;
};
