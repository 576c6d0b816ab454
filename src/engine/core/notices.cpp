/*
 * Keeps a list of observers and calls those whose name matches, in the order they were added. An
 * owner's end only silences its entry; the next observe removes it.
 */
#include "engine/core/notices.h"

#include <string>

struct Notices::Observer {
    WeakPtr<Object> owner;  // null once it has ended
    std::string name;
    std::function<void(Object*)> call;
};

Notices& notices() {
    static Notices& instance = *new Notices;
    return instance;
}

void Notices::observe(Object& owner, std::string_view name, std::function<void(Object*)> call) {
    std::erase_if(observers, [](const auto& observer) { return !observer->owner; });
    observers.push_back(std::make_shared<Observer>(Observer{&owner, std::string(name), std::move(call)}));
}

void Notices::post(std::string_view name, Object* sender) {
    // Copied first, since a call may add observers or forget all. It may also end an owner, so
    // each is checked just before its turn.
    std::vector<std::shared_ptr<Observer>> hearing;
    for (const auto& observer : observers)
        if (observer->name == name) hearing.push_back(observer);
    for (const auto& observer : hearing)
        if (observer->owner) observer->call(sender);
}

void Notices::forgetAll() {
    // The list empties first; clearing the owners then also silences a post still under way.
    for (const auto& observer : std::exchange(observers, {})) observer->owner = {};
}
