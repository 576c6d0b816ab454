/*
 * Keeps one list of everybody who listens to touches or keys, sorted by priority as entries are
 * added. The free functions wrap a callback with its node or priority and put it there. Stopping
 * only marks entries, and sweep() later takes out the marked ones and those whose node is gone, so
 * the list keeps its shape while listeners are being called.
 */
#include "engine/input/listeners.h"

#include <algorithm>
#include <climits>

Listeners& listeners() {
    static Listeners& instance = *new Listeners;
    return instance;
}

bool Listener::isActive() const {
    // Asks whether a priority is present, not for its value, so 0 counts too. Without one,
    // hasEnded() has already made sure that the node is there.
    return !hasEnded() && (priority || node->onScene());
}

ListenerHandle Listeners::add(Listener listener) {
    // No priority ranks as INT_MAX, and upper_bound goes behind equals: adding -1, a node's
    // listener and then -5 gives -5, -1, node.
    const auto rank = [](const ListenerPtr& entry) { return entry->priority.value_or(INT_MAX); };
    listener.handle = ++lastHandle;
    const auto added = std::make_shared<Listener>(std::move(listener));
    all.insert(std::ranges::upper_bound(all, rank(added), {}, rank), added);
    return lastHandle;
}

void Listeners::stopIf(const std::function<bool(const Listener&)>& test) {
    for (const ListenerPtr& listener : all) listener->stopped |= test(*listener);
}

void Listeners::sweep() {
    if (std::ranges::none_of(all, &Listener::hasEnded)) return;
    const std::vector<ListenerPtr> held = all;  // their functions die when the list is whole again
    std::erase_if(all, [](const ListenerPtr& listener) { return listener->hasEnded(); });
}

void Listeners::clear() {
    stopIf([](const Listener&) { return true; });
    sweep();
}

ListenerHandle listen(Node& node, TouchListener listener, Swallow swallow) {
    return listeners().add({.calls = std::move(listener), .node = &node, .swallow = swallow});
}

ListenerHandle listen(int priority, TouchListener listener, Swallow swallow) {
    return listeners().add({.calls = std::move(listener), .priority = priority, .swallow = swallow});
}

ListenerHandle listenAllTouches(Node& node, Listener::AllTouches call) {
    return listeners().add({.calls = std::move(call), .node = &node});
}

ListenerHandle listenKeys(Node& node, Listener::Keys released) {
    return listeners().add({.calls = std::move(released), .node = &node});
}

ListenerHandle listenKeys(int priority, Listener::Keys released) {
    return listeners().add({.calls = std::move(released), .priority = priority});
}

void stopListening(ListenerHandle handle) {
    listeners().stopIf([handle](const Listener& listener) { return listener.handle == handle; });
}

void dropTouchListeners() {
    listeners().stopIf([](const Listener& listener) {
        // The next scene is built before it is shown, and keeps what it listens to.
        const bool isToCome = listener.node && !listener.node->onScene();
        return !isToCome && !std::holds_alternative<Listener::Keys>(listener.calls);
    });
}
