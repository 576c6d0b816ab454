// Counted objects: the base of nodes, actions, textures and all else that several owners share.
//
// RefPtr owns, WeakPtr watches, a plain pointer is good until the function returns. make<T>() is the one
// factory. Every object can have timers, which end with it. Main thread only.
#pragma once
#include <concepts>
#include <functional>
#include <memory>
#include <string_view>
#include <utility>

#include "engine/core/timers.h"

class Object {
public:
    Object() = default;
    Object(const Object&);  // the copy has no owners, watchers or timers
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // Called by make(), when the object is whole and owned. False makes it return null.
    virtual bool init() { return true; }

    // Setting a key that runs keeps the time already counted. To start anew, cancel first.
    void every(std::string_view key, double seconds, TimerCall call, Repeat repeat = {});
    void after(std::string_view key, double seconds, TimerCall call);  // 0 is the next frame
    void cancel(std::string_view key);
    void cancelAll();
    bool hasTimer(std::string_view key) const;

    void startUpdate(int priority = 0);  // update() in every frame, lower priorities first
    void stopUpdate();

    virtual void update(double /*frameTime*/) {}

    // Whether its timers and updates count time now.
    virtual bool isTicking() const { return true; }

    // For RefPtr and WeakPtr.
    void retain() const { ++owners; }

    void release() const {
        if (--owners == 0) const_cast<Object*>(this)->abandoned();
    }

    int ownerCount() const { return owners; }

    std::shared_ptr<const bool> lifeSign() const;  // true until the object is destroyed

protected:
    virtual void abandoned();  // the last owner went: destroys the object; a node waits for the frame's end

private:
    friend class Scheduler;

    mutable int owners = 0;
    bool hadTimers = false, updates = false;  // spare most objects the search through all timers
    mutable std::shared_ptr<bool> alive;
};

template <class T>
class RefPtr {
public:
    RefPtr() = default;

    RefPtr(T* object) : object(object) {
        if (object) object->retain();
    }

    RefPtr(const RefPtr& other) : RefPtr(other.object) {}

    RefPtr(RefPtr&& other) noexcept : object(std::exchange(other.object, nullptr)) {}

    template <class U>

    requires std::convertible_to<U*, T*> RefPtr(const RefPtr<U>& other) : RefPtr(other.get()) {}

    ~RefPtr() {
        if (object) object->release();
    }

    RefPtr& operator=(RefPtr other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    T* get() const { return object; }

    T* operator->() const { return object; }

    T& operator*() const { return *object; }

    operator T*() const { return object; }

private:
    T* object = nullptr;
};

// Reads null once the object is destroyed.
template <class T>
class WeakPtr {
public:
    WeakPtr() = default;

    WeakPtr(T* object) : object(object), alive(object ? object->lifeSign() : nullptr) {}

    template <class U>

    requires std::convertible_to<U*, T*> WeakPtr(const RefPtr<U>& other) : WeakPtr(other.get()) {}

    T* get() const { return alive && *alive ? object : nullptr; }

    T* operator->() const { return get(); }

    T& operator*() const { return *get(); }

    operator T*() const { return get(); }

private:
    T* object = nullptr;
    std::shared_ptr<const bool> alive;
};

// Null when the object's init() says false.
template <class T, class... Arguments>
RefPtr<T> make(Arguments&&... arguments) {
    RefPtr<T> made = new T(std::forward<Arguments>(arguments)...);
    return static_cast<Object&>(*made).init() ? made : nullptr;
}

// The object as the kind that is asked for; null when it is null or another kind.
template <class T>
T* as(Object* object) {
    return dynamic_cast<T*>(object);
}

template <class T>
const T* as(const Object* object) {
    return dynamic_cast<const T*>(object);
}

template <class T, class U>
T* as(const RefPtr<U>& object) {
    return dynamic_cast<T*>(object.get());
}

template <class T, class U>
T* as(const WeakPtr<U>& object) {
    return dynamic_cast<T*>(object.get());
}
