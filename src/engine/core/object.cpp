/*
 * Passes timer and update calls on to the scheduler, and lets go of both when an object ends. Two
 * flags let objects without entries skip the search through its lists.
 */
#include "engine/core/object.h"

#include "engine/core/scheduler.h"

// The members keep their defaults; a copied life sign would tie both objects' watchers together.
Object::Object(const Object&) {}

Object::~Object() {
    if (alive) *alive = false;
    cancelAll();
    stopUpdate();
}

void Object::every(std::string_view key, double seconds, TimerCall call, Repeat repeat) {
    scheduler().setTimer(*this, key, seconds, std::move(call), repeat);
}

void Object::after(std::string_view key, double seconds, TimerCall call) {
    every(key, seconds, std::move(call), {.times = 1});
}

void Object::cancel(std::string_view key) {
    if (hadTimers) scheduler().cancelTimer(*this, key);
}

void Object::cancelAll() {
    if (hadTimers) scheduler().cancelTimers(*this);
}

bool Object::hasTimer(std::string_view key) const {
    return hadTimers && scheduler().hasTimer(*this, key);
}

void Object::startUpdate(int priority) {
    scheduler().startUpdate(*this, priority);
}

void Object::stopUpdate() {
    if (updates) scheduler().stopUpdate(*this);
}

std::shared_ptr<const bool> Object::lifeSign() const {
    if (!alive) alive = std::make_shared<bool>(true);
    return alive;
}

void Object::abandoned() {
    // Set before delete, so that WeakPtrs already read null while derived destructors run; ~Object
    // comes after those.
    if (alive) *alive = false;
    delete this;
}
