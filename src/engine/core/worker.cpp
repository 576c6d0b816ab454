/*
 * Queues jobs as packaged tasks under one mutex, and a single thread takes them from the front and
 * runs each with the mutex released, so that ask() can add more meanwhile.
 */
#include "engine/core/worker.h"

#include <system_error>
#include <utility>

Worker::~Worker() {
    if (!thread.joinable()) return;
    std::unique_lock lock(mutex);
    // Set under the mutex, so that work() cannot miss the wake between its test and its sleep.
    hasEnded = true;
    lock.unlock();
    wake.notify_one();
    thread.join();
}

std::future<void> Worker::ask(std::function<void()> job) {
    std::packaged_task<void()> task(std::move(job));
    std::future<void> done = task.get_future();
    try {
        if (!thread.joinable()) thread = std::thread(&Worker::work, this);
    } catch (const std::system_error&) {
        task();
        return done;
    }
    const std::lock_guard lock(mutex);
    jobs.push_back(std::move(task));
    wake.notify_one();
    return done;
}

void Worker::work() {
    std::unique_lock lock(mutex);
    while (true) {
        wake.wait(lock, [this] { return hasEnded || !jobs.empty(); });
        if (hasEnded) return;
        std::packaged_task<void()> job = std::move(jobs.front());
        jobs.pop_front();
        lock.unlock();
        job();
        lock.lock();
    }
}
