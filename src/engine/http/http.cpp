#include "engine/http/http.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <atomic>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <thread>

#include "engine/core/app.h"

namespace {

constexpr long CONNECT_SECONDS = 10, TOTAL_SECONDS = 30;
constexpr long MOST_REDIRECTS = 5;
constexpr size_t LONGEST_BODY = 64 << 20;

struct Job {
    Http::Handle handle;
    HttpRequest request;
    bool loopbackOnly;
    std::shared_ptr<std::atomic<bool>> cancelled;
};

// Read by the same parser that makes the connection.
bool isLoopback(const std::string& address) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
    char* part = nullptr;
    if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return false;
    if (curl_url_get(url.get(), CURLUPART_HOST, &part, 0) != CURLUE_OK) return false;
    const std::string host = part;
    curl_free(part);
    in_addr number;
    return host == "localhost" || host == "[::1]" ||
           (inet_pton(AF_INET, host.c_str(), &number) == 1 && ntohl(number.s_addr) >> 24 == IN_LOOPBACKNET);
}

size_t collect(char* bytes, size_t, size_t count, void* target) {
    std::string& body = *static_cast<std::string*>(target);
    if (body.size() + count > LONGEST_BODY) return 0;
    body.append(bytes, count);
    return count;
}

int isCancelled(void* flag, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    return *static_cast<std::atomic<bool>*>(flag);
}

void setUp(CURL* curl, const Job& job, std::string& body) {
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
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, collect);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &body);
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, isCancelled);
    curl_easy_setopt(curl, CURLOPT_XFERINFODATA, job.cancelled.get());
    if (request.method != HttpRequest::Method::post) return;
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
}

HttpResponse perform(const Job& job) {
    if (job.loopbackOnly && !isLoopback(job.request.address))
        return {.error = "Only this machine may be reached"};
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl(curl_easy_init(), curl_easy_cleanup);
    if (!curl) return {.error = curl_easy_strerror(CURLE_FAILED_INIT)};

    std::string body;
    setUp(curl.get(), job, body);
    if (const CURLcode result = curl_easy_perform(curl.get())) return {.error = curl_easy_strerror(result)};
    long code = 0;
    curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &code);
    return {.code = int(code), .body = std::move(body)};
}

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

    // Shared with the worker, which is the last member so that it ends first.
    std::mutex lock;
    std::condition_variable_any hasJobs;
    std::deque<Job> jobs;
    std::jthread worker;

    void queue(Job job) {
        if (!worker.joinable()) worker = std::jthread([this](std::stop_token stop) { work(stop); });
        const std::lock_guard locked(lock);
        jobs.push_back(std::move(job));
        hasJobs.notify_one();
    }

    void work(std::stop_token stop) {
        std::unique_lock locked(lock);
        while (hasJobs.wait(locked, stop, [this] { return !jobs.empty(); })) {
            const Job job = std::move(jobs.front());
            jobs.pop_front();
            locked.unlock();
            if (!*job.cancelled) deliver(job, perform(job));
            locked.lock();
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
Http::Http() : state(std::make_unique<State>()) {
    curl_global_init(CURL_GLOBAL_DEFAULT);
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
    if (const auto entry = state->waiting.extract(handle)) *entry.mapped().cancelled = true;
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
