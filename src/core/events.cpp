/*
 * Keeps a list of shared entries for each event text and calls them synchronously with an untyped
 * pointer, which the wrappers made on subscribing cast back or ignore. Removal marks an entry as
 * well as erasing it, since a push walks a copy of the list. A file-wide count follows the lists.
 */
#include "core/events.h"

#include <utility>

#include "core/subscription_count.h"

static int subscriptionsHeld = 0;

int subscriptionCount() {
    return subscriptionsHeld;
}

struct NREventManager::NREventer {
    const Call call;
    const bool takesValue;
    const NRBasicObject* const owner;
    bool removed = false;  // for a push under way, which still holds it
};

NRBasicObject::~NRBasicObject() {
    NREventManager::UnRegEventByRefObj(this);
}

NREventManager::~NREventManager() {
    const auto ending = std::exchange(subscriptions, {});  // their functions may hold owners, which call back
    subscriptionsHeld = 0;
}

void NREventManager::RegEvent0(EventName event, const std::function<void()>& call, NRBasicObject* owner) {
    if (call) subscribe(event, false, owner, [call](const void*) { call(); });
}

void NREventManager::subscribe(EventName event, bool takesValue, const NRBasicObject* owner, Call call) {
    auto& list = getInstance().subscriptions[event];
    // One owner may have a plain and a value subscription side by side; a repeat of either keeps
    // the first function and drops the new one.
    for (const auto& other : list)
        if (other->owner == owner && other->takesValue == takesValue) return;
    list.push_back(std::make_shared<NREventer>(std::move(call), takesValue, owner));
    ++subscriptionsHeld;
}

void NREventManager::push(EventName event, const void* value) {
    if (!exists()) return;
    if (getInstance().watcher) getInstance().watcher(event);
    // The copy keeps the loop valid when a call subscribes or removes; what is added meanwhile is
    // not called in this push.
    const auto snapshot = getInstance().subscriptions[event];
    for (const auto& subscription : snapshot)
        if (!subscription->removed) subscription->call(value);
}

void NREventManager::UnRegEvent(EventName event, const NRBasicObject* owner) {
    if (!exists()) return;
    remove(getInstance().subscriptions[event], owner);
    remove(getInstance().subscriptions[event], nullptr);
}

void NREventManager::UnRegEventByRefObj(const NRBasicObject* owner) {
    if (!exists()) return;
    // Functions that end here may destroy other owners and so come back; that shrinks lists but
    // erases no map entry, so the walk stays valid.
    for (auto& [event, list] : getInstance().subscriptions) remove(list, owner);
}

void NREventManager::remove(List& list, const NRBasicObject* owner) {
    List ending;  // their functions may hold other owners, which must not end while the list is walked
    for (const auto& subscription : list) {
        if (subscription->owner != owner) continue;
        subscription->removed = true;
        ending.push_back(subscription);
    }
    subscriptionsHeld -= std::erase_if(list, [](const auto& subscription) { return subscription->removed; });
}
