/*
 * Runs timers and per-frame calls from two lists that callbacks may change while they are walked.
 * Ending an entry only clears its owner, object or service; sweep frees it later, between walks.
 * Each entry carries the number of the frame it was added in and is skipped in that frame, so
 * beginFrame has to come before the runs. Flags in the objects tell whether a search is
 * worthwhile.
 */
#include "engine/core/scheduler.h"

#include <algorithm>

namespace {

// Keeps a counted object alive through its callback. One that lives as a member or on the stack has no
// owners.
RefPtr<Object> hold(Object* object) {
    // Holding one without owners would take its count from 0 to 1 and back, and so destroy it.
    return object->ownerCount() > 0 ? object : nullptr;
}

// What the entries hold dies after the list is whole again: those destructors may cancel further entries.
template <class Entry, class Test>
void dropIf(std::list<Entry>& entries, Test hasEnded) {
    std::list<Entry> ended;
    for (auto next = entries.begin(); next != entries.end();) {
        // Steps on first, as splice takes the entry out of this list.
        const auto entry = next++;
        if (hasEnded(*entry)) ended.splice(ended.end(), entries, entry);
    }
}

}  // namespace

Scheduler& scheduler() {
    static Scheduler& instance = *new Scheduler;  // outlives every static object that has timers
    return instance;
}

Scheduler::Timer* Scheduler::findTimer(const Object& owner, std::string_view key) {
    if (!owner.hadTimers) return nullptr;
    for (Timer& timer : timers)
        if (timer.owner == &owner && timer.key == key) return &timer;
    return nullptr;
}

void Scheduler::setTimer(Object& owner, std::string_view key, double seconds, TimerCall call, Repeat repeat) {
    if (repeat.times && *repeat.times <= 0) return cancelTimer(owner, key);
    Timer* timer = findTimer(owner, key);
    // A timer that runs keeps its counted time and its place; a new one goes last and starts
    // counting in the next frame.
    if (!timer) timer = &timers.emplace_back(Timer{&owner, std::string(key), frameNumber});
    owner.hadTimers = true;
    timer->interval = std::max(seconds, 0.0);
    timer->repeat = repeat;
    timer->call = std::make_shared<const TimerCall>(std::move(call));
}

void Scheduler::cancelTimer(const Object& owner, std::string_view key) {
    if (Timer* timer = findTimer(owner, key)) timer->owner = nullptr;
}

void Scheduler::cancelTimers(Object& owner) {
    owner.hadTimers = false;
    for (Timer& timer : timers)
        if (timer.owner == &owner) timer.owner = nullptr;
}

bool Scheduler::hasTimer(const Object& owner, std::string_view key) const {
    return std::ranges::any_of(
        timers, [&](const Timer& timer) { return timer.owner == &owner && timer.key == key; });
}

void Scheduler::runTimers(double frameTime) {
    secondsRun += frameTime;
    for (Timer& timer : timers)
        if (timer.owner && timer.frame != frameNumber && timer.owner->isTicking()) advance(timer, frameTime);
}

void Scheduler::advance(Timer& timer, double frameTime) {
    timer.counted += frameTime;
    timer.sinceCall += frameTime;
    // With an interval of 1 and frames of 0.4, the third frame fires at 1.2 and passes 1.2 to the
    // call. 0.2 stays counted, so the fifth fires at 1.0 and passes 0.8.
    const double due = timer.hasFired ? timer.interval : timer.repeat.firstDelay.value_or(timer.interval);
    if (timer.counted < due - TIME_TOLERANCE) return;

    timer.hasFired = true;
    // After a long frame at most one interval is carried over, not a call for each one missed.
    timer.counted = std::clamp(timer.counted - due, 0.0, timer.interval);
    const RefPtr<Object> owner = hold(timer.owner);
    // Ended before the call, so that the callback can set the same key afresh.
    if (timer.repeat.times && --*timer.repeat.times == 0) timer.owner = nullptr;
    // Shared, since the callback may set its own timer again and so replace the function that is
    // running.
    const std::shared_ptr<const TimerCall> call = timer.call;
    (*call)(std::exchange(timer.sinceCall, 0));
}

void Scheduler::insert(Update update) {
    // Goes behind its equals: among priorities 0, 0, 5 a new 0 becomes the third.
    auto place = updates.end();
    while (place != updates.begin() && std::prev(place)->priority > update.priority) --place;
    updates.insert(place, std::move(update));
}

void Scheduler::startUpdate(Object& object, int priority) {
    if (object.updates) {
        // The flag promises a live entry, so find cannot miss here.
        if (std::ranges::find(updates, &object, &Update::object)->priority == priority) return;
        stopUpdate(object);
    }
    object.updates = true;
    insert({&object, nullptr, {}, priority, frameNumber});
}

void Scheduler::stopUpdate(Object& object) {
    object.updates = false;
    for (Update& update : updates)
        if (update.object == &object) update.object = nullptr;
}

void Scheduler::startService(const void* key, int priority, std::function<void(double)> call) {
    stopService(key);
    insert({nullptr, key, std::move(call), priority, frameNumber});
}

void Scheduler::stopService(const void* key) {
    for (Update& update : updates)
        if (update.service == key) update.service = nullptr;
}

void Scheduler::runUpdates(double frameTime) {
    for (const Update& update : updates) {
        if (update.frame == frameNumber) continue;
        if (update.service) {
            update.call(frameTime);
        } else if (update.object && update.object->isTicking()) {
            const RefPtr<Object> held = hold(update.object);
            update.object->update(frameTime);
        }
    }
}

void Scheduler::sweep() {
    dropIf(timers, [](const Timer& timer) { return !timer.owner; });
    dropIf(updates, [](const Update& update) { return !update.object && !update.service; });
}

void Scheduler::clear() {
    secondsRun = 0;
    for (Timer& timer : timers) timer.owner = nullptr;
    for (Update& update : updates) {
        // Left true, the flag would make a later startUpdate look for an entry that is gone.
        if (update.object) update.object->updates = false;
        update.object = nullptr;
        update.service = nullptr;
    }
    sweep();
}
