/*
 * Runs a libuv loop on a thread of its own and lets other threads hand it calls. post() queues a
 * call and rings the async handle, whose callback runs the queue on the loop. Both handles exist
 * before the thread starts; once stop() has closed them there, uv_run() can return and the thread
 * be joined.
 */
#include "net/event_loop.h"

#include <csignal>
#include <utility>

LibUVClientMgr::LibUVClientMgr(std::function<void()> onTimer) : onTimer(std::move(onTimer)) {
    uv_loop_init(&loop);
    loop.data = this;
    uv_timer_init(&loop, &timer);
    uv_async_init(
        &loop, &bell, [](uv_async_t* rung) { static_cast<LibUVClientMgr*>(rung->loop->data)->runPosted(); });
    thread = std::thread(&LibUVClientMgr::BootLoop, this);
}

LibUVClientMgr::~LibUVClientMgr() {
    stop([] {});
}

void LibUVClientMgr::post(std::function<void()> call) {
    const std::lock_guard lock(mutex);
    if (isStopped) return;
    posted.push_back(std::move(call));
    uv_async_send(&bell);
}

void LibUVClientMgr::stop(std::function<void()> last) {
    if (!thread.joinable()) return;
    // Capturing by reference holds because join() below waits until this call has run.
    post([&] {
        last();
        const std::lock_guard lock(mutex);
        // Set under the mutex before the bell closes, so no later post() can ring a closed handle.
        isStopped = true;
        uv_close(reinterpret_cast<uv_handle_t*>(&timer), nullptr);
        uv_close(reinterpret_cast<uv_handle_t*>(&bell), nullptr);
    });
    thread.join();
    uv_loop_close(&loop);
}

void LibUVClientMgr::StartTimer(uint64_t milliseconds) {
    const auto uvTimerCallback = [](uv_timer_t* due) {
        static_cast<LibUVClientMgr*>(due->loop->data)->onTimer();
    };
    uv_timer_start(&timer, uvTimerCallback, milliseconds, 0);
}

void LibUVClientMgr::BootLoop() {
    // Writing to a connection that the peer has closed is an error of that write, not the end of the program.
    sigset_t brokenPipe;
    sigemptyset(&brokenPipe);
    sigaddset(&brokenPipe, SIGPIPE);
    pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);
    uv_run(&loop, UV_RUN_DEFAULT);
}

void LibUVClientMgr::runPosted() {
    std::unique_lock lock(mutex);
    // libuv may merge several rings into one, so each ring takes the whole queue.
    const auto calls = std::exchange(posted, {});
    // The calls run unlocked: one may post() again, and the one from stop() locks this mutex
    // itself.
    lock.unlock();
    for (const auto& call : calls) call();
}
