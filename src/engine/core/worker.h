// A thread that carries out jobs in the order asked for, so that no frame waits for them. It starts with the
// first; where the system gives none, each job is done at once instead. Inside the layer and the host only.
#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <thread>

class Worker {
public:
    ~Worker();  // waits for the job at hand, and drops the others

    std::future<void> ask(std::function<void()> job);  // of one thread only; ready when the job is done

private:
    void work();

    std::mutex mutex;
    std::condition_variable wake;
    std::deque<std::packaged_task<void()>> jobs;
    bool hasEnded = false;
    std::thread thread;
};
