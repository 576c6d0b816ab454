// The timers and per-frame callbacks of the whole program, and the number of the frame. Inside the layer
// only: the game goes through Object and App. What is set in one frame first counts in the next.
#pragma once
#include <cstdint>
#include <list>
#include <string>

#include "engine/core/object.h"

// Thirty frames of 1/60 s are half a second, whatever the rounding.
inline constexpr double TIME_TOLERANCE = 1e-6;

class Scheduler {
public:
    uint64_t frame() const { return frameNumber; }

    double time() const { return secondsRun; }  // without the pauses

    void beginFrame() { ++frameNumber; }

    void setTimer(Object& owner, std::string_view key, double seconds, TimerCall call, Repeat repeat);
    void cancelTimer(const Object& owner, std::string_view key);
    void cancelTimers(Object& owner);
    bool hasTimer(const Object& owner, std::string_view key) const;
    void runTimers(double frameTime);

    void startUpdate(Object& object, int priority);
    void stopUpdate(Object& object);
    void startService(const void* key, int priority, std::function<void(double)> call);
    void stopService(const void* key);
    void runUpdates(double frameTime);

    size_t count() const { return timers.size() + updates.size(); }  // exact between two frames

    void sweep();  // frees what has ended; never inside a callback
    void clear();

private:
    // An entry that ends is only marked, so callbacks may end and add entries while the lists are walked.
    struct Timer {
        Object* owner;  // null once it has ended
        std::string key;
        uint64_t frame;
        std::shared_ptr<const TimerCall> call;
        double interval = 0;
        Repeat repeat;
        double counted = 0, sinceCall = 0;
        bool hasFired = false;
    };

    struct Update {
        Object* object;       // either an object,
        const void* service;  // or a service with its call; neither once it has ended
        std::function<void(double)> call;
        int priority;
        uint64_t frame;
    };

    Timer* findTimer(const Object& owner, std::string_view key);
    void advance(Timer& timer, double frameTime);
    void insert(Update update);

    uint64_t frameNumber = 0;
    double secondsRun = 0;
    std::list<Timer> timers;    // in the order set
    std::list<Update> updates;  // by priority
};

Scheduler& scheduler();
