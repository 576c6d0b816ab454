#include "engine/http/http.h"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <list>
#include <map>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "engine/core/app.h"
#include "engine/files/limits.h"
#include "engine/http/address.h"

namespace {

constexpr long CONNECT_SECONDS = 10, TOTAL_SECONDS = 30;
constexpr long MOST_REDIRECTS = 5;

struct Job {
    Http::Handle handle;
    HttpRequest request;
    bool loopbackOnly;
    std::shared_ptr<std::atomic<bool>> cancelled;
};

size_t collect(char* bytes, size_t, size_t count, void* target) {
    std::string& body = *static_cast<std::string*>(target);
    if (body.size() + count > limits::FETCHED.bytes) return 0;
    body.append(bytes, count);
    return count;
}

// A request on its way. It may end at any time.
class Transfer {
public:
    const Job job;

    Transfer(CURLM* transfers, Job started) : job(std::move(started)), transfers(transfers) {
        setUp();
        curl_multi_add_handle(transfers, curl);
    }

    Transfer(const Transfer&) = delete;

    ~Transfer() {
        curl_multi_remove_handle(transfers, curl);
        curl_easy_cleanup(curl);
    }

    bool owns(const CURL* handle) const { return curl == handle; }

    HttpResponse response(CURLcode result) {
        if (result != CURLE_OK) return {.error = curl_easy_strerror(result)};
        long code = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &code);
        return {.code = int(code), .body = std::move(body)};
    }

private:
    CURLM* transfers;
    CURL* curl = curl_easy_init();
    std::string body;

    void setUp() {
        const HttpRequest& request = job.request;
        const bool isLocal = isLoopback(request.address);
        curl_easy_setopt(curl, CURLOPT_URL, request.address.c_str());
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "https");
        curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, long(!isLocal));
        curl_easy_setopt(curl, CURLOPT_MAXREDIRS, MOST_REDIRECTS);
        if (isLocal) curl_easy_setopt(curl, CURLOPT_PROXY, "");
        curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, CONNECT_SECONDS);
        curl_easy_setopt(curl, CURLOPT_TIMEOUT, TOTAL_SECONDS);
        curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);  // its end does not wait for a slow name lookup
        curl_easy_setopt(curl, CURLOPT_FORBID_REUSE, 1L);
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, collect);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, &body);
        if (request.method != HttpRequest::Method::post) return;
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
    }
};

}  // namespace

struct Http::State {
    struct Waiting {
        Answered answered;
        std::shared_ptr<std::atomic<bool>> cancelled;
    };

    // The main thread's.
    std::map<Handle, Waiting> waiting;
    Handle lastHandle = 0;
    bool loopbackOnly = false;
    Responder responder;

    // Shared with the worker.
    const std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> multi{curl_multi_init(), curl_multi_cleanup};
    std::mutex lock;
    std::vector<Job> jobs;
    std::atomic<bool> hasEnded = false;
    std::thread worker;

    ~State() {
        hasEnded = true;
        wake();
        if (worker.joinable()) worker.join();
    }

    void queue(Job job) {
        if (!worker.joinable()) worker = std::thread([this] { work(); });
        {
            const std::lock_guard locked(lock);
            jobs.push_back(std::move(job));
        }
        wake();
    }

    void wake() { curl_multi_wakeup(multi.get()); }

    void work() {
        constexpr int LONGEST_SLEEP = 60'000;  // milliseconds
        std::list<Transfer> transfers;
        while (!hasEnded) {
            startJobs(transfers);
            std::erase_if(transfers, [](const Transfer& transfer) { return bool(*transfer.job.cancelled); });
            int count = 0;
            curl_multi_perform(multi.get(), &count);
            while (const CURLMsg* ended = curl_multi_info_read(multi.get(), &count)) {
                const auto transfer = std::ranges::find_if(
                    transfers, [&](const Transfer& each) { return each.owns(ended->easy_handle); });
                deliver(transfer->job, transfer->response(ended->data.result));
                transfers.erase(transfer);
            }
            curl_multi_poll(multi.get(), nullptr, 0, LONGEST_SLEEP, nullptr);
        }
    }

    void startJobs(std::list<Transfer>& transfers) {
        std::unique_lock locked(lock);
        std::vector<Job> taken = std::exchange(jobs, {});
        locked.unlock();
        for (Job& job : taken) {
            if (job.loopbackOnly && !isLoopback(job.request.address))
                deliver(job, {.error = "Only this machine may be reached"});
            else
                transfers.emplace_back(multi.get(), std::move(job));
        }
    }

    void deliver(const Job& job, HttpResponse response) {
        response.tag = job.request.tag;
        app().post([this, handle = job.handle, cancelled = job.cancelled, response = std::move(response)] {
            if (*cancelled) return;
            const Answered answered = std::move(waiting.extract(handle).mapped().answered);
            if (answered) answered(response);
        });
    }
};

Http& http() {
    static Http instance;
    return instance;
}

// The TLS library tidies up when the program ends. Started here, it does so after the worker has ended.
Http::Http() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    state = std::make_unique<State>();
}

Http::~Http() {
    cancelAll();
}

Http::Handle Http::send(HttpRequest request, Answered answered) {
    Job job = {
        ++state->lastHandle, std::move(request), state->loopbackOnly, std::make_shared<std::atomic<bool>>()};
    const Handle handle = job.handle;
    state->waiting[handle] = {std::move(answered), job.cancelled};
    if (state->responder)
        state->deliver(job, state->responder(job.request));
    else
        state->queue(std::move(job));
    return handle;
}

Http::Handle Http::send(Object& owner, HttpRequest request, Answered answered) {
    return send(std::move(request),
        [owner = WeakPtr<Object>(&owner), answered = std::move(answered)](const HttpResponse& response) {
            if (owner && answered) answered(response);
        });
}

void Http::cancel(Handle handle) {
    const auto entry = state->waiting.extract(handle);
    if (!entry) return;
    *entry.mapped().cancelled = true;
    state->wake();
}

void Http::cancelAll() {
    while (!state->waiting.empty()) cancel(state->waiting.begin()->first);
}

void Http::allowLoopbackOnly(bool on) {
    state->loopbackOnly = on;
}

void Http::answerWith(Responder responder) {
    state->responder = std::move(responder);
}
