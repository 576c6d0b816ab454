/*
 * Runs jobs on two workers while new threads can be had, then cannot, then can again, and compares
 * the threads the jobs ran on.
 */
#include "engine/core/worker.h"

#include <gtest/gtest.h>
#include <pthread.h>

namespace {

TEST(EngineWorkerTest, DoesItsJobsAlsoWhereTheSystemGivesNoThread) {
    const auto threadOfAJob = [](Worker& worker) {
        std::thread::id thread;
        worker.ask([&] { thread = std::this_thread::get_id(); }).wait();
        return thread;
    };
    Worker early, late;
    const std::thread::id own = threadOfAJob(early);
    EXPECT_NE(own, std::this_thread::get_id());

    pthread_attr_t usual, endless;
    pthread_getattr_default_np(&usual);
    pthread_getattr_default_np(&endless);
    // No thread gets a stack of 2^60 bytes, so early must go on with the thread it has and late
    // does its job on the asking thread.
    pthread_attr_setstacksize(&endless, size_t(1) << 60);
    pthread_setattr_default_np(&endless);
    EXPECT_EQ(threadOfAJob(early), own);
    EXPECT_EQ(threadOfAJob(late), std::this_thread::get_id());
    pthread_setattr_default_np(&usual);
    EXPECT_NE(threadOfAJob(late), std::this_thread::get_id());
}

}  // namespace
