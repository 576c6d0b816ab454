// A thread that runs a libuv event loop, with one timer. It sleeps while nothing happens. Sockets of the loop
// are made, used and ended on that thread only.
#pragma once
#include <uv.h>

#include <functional>
#include <mutex>
#include <thread>
#include <vector>

class LibUVClientMgr {
public:
    explicit LibUVClientMgr(std::function<void()> onTimer);
    ~LibUVClientMgr();

    // Any thread. The calls run on the loop, in their order; after stop() none does.
    void post(std::function<void()> call);

    // Runs a last call, which has to end all sockets of the loop, and joins the thread.
    void stop(std::function<void()> last);

    // On the loop.
    uv_loop_t* GetUVLoop() { return &loop; }

    uint64_t now() const { return uv_now(&loop); }  // milliseconds

    void StartTimer(uint64_t milliseconds);  // fires once; in place of an earlier start

private:
    uv_loop_t loop;
    uv_async_t bell;
    uv_timer_t timer;
    std::function<void()> onTimer;
    std::mutex mutex;
    std::vector<std::function<void()>> posted;
    bool isStopped = false;
    std::thread thread;

    void BootLoop();
    void runPosted();
};
