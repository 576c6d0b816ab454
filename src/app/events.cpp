/*
 * Keeps a list of subscriptions for each event id and calls them when that id is pushed. The three
 * ways to subscribe and the three ways to push each meet in one function, and the variant in a
 * subscription tells which arguments its function takes. Entries are shared, so a push can walk
 * its own copy of the list while the functions it calls subscribe or remove others. An owner's
 * destructor takes its entries out of every list.
 */
#include "app/events.h"

#include <utility>
#include <variant>

#include "app/subscription_count.h"

using PlainCall = std::function<void()>;
using TextCall = std::function<void(const std::string&)>;
using ListCall = std::function<void(NREventManager::Texts&)>;

static int subscriptionsHeld = 0;

int subscriptionCount() {
    return subscriptionsHeld;
}

struct NREventManager::NREventer {
    std::variant<PlainCall, TextCall, ListCall> call;
    const NRBasicObject* owner;
    bool removed = false;  // for a push under way, which still holds it
};

NRBasicObject::~NRBasicObject() {
    NREventManager::UnRegEventByRefObj(this);
}

NREventManager::~NREventManager() {
    // The map is emptied and the count zeroed before the functions are destroyed, so an owner that
    // ends with them finds no entries left to remove.
    const auto ending = std::exchange(subscriptions, {});  // their functions may hold owners, which call back
    subscriptionsHeld = 0;
}

void NREventManager::RegEvent0(ENUM_TYPE id, PlainCall call, NRBasicObject* owner) {
    if (call) subscribe(id, {std::move(call), owner});
}

void NREventManager::RegEvent1(ENUM_TYPE id, TextCall call, NRBasicObject* owner) {
    if (call) subscribe(id, {std::move(call), owner});
}

void NREventManager::RegEvent10(ENUM_TYPE id, ListCall call, NRBasicObject* owner) {
    if (call) subscribe(id, {std::move(call), owner});
}

void NREventManager::subscribe(ENUM_TYPE id, NREventer subscription) {
    auto& list = getInstance().subscriptions[id];
    // Owner and shape together are the key. One owner can hold a plain and a text function for the
    // same id, but a second plain one is dropped and the first stays. A null owner is compared
    // like any other.
    for (const auto& other : list)
        if (other->owner == subscription.owner && other->call.index() == subscription.call.index()) return;
    list.push_back(std::make_shared<NREventer>(std::move(subscription)));
    ++subscriptionsHeld;
}

void NREventManager::PushEvent(ENUM_TYPE id) {
    push(id, nullptr, nullptr);
}

void NREventManager::PushEvent(ENUM_TYPE id, const std::string& text) {
    push(id, &text, nullptr);
}

void NREventManager::PushEvent(ENUM_TYPE id, Texts& texts) {
    push(id, nullptr, &texts);
}

void NREventManager::push(ENUM_TYPE id, const std::string* text, Texts* texts) {
    if (!exists()) return;
    // A function that subscribes to this id during the push is not in the copy and is first called
    // by the next push.
    const auto snapshot = getInstance().subscriptions[id];
    for (const auto& subscription : snapshot) {
        if (subscription->removed) continue;
        if (const auto* call = std::get_if<PlainCall>(&subscription->call)) (*call)();
        if (const auto* call = std::get_if<TextCall>(&subscription->call); call && text) (*call)(*text);
        if (const auto* call = std::get_if<ListCall>(&subscription->call); call && texts) (*call)(*texts);
    }
}

void NREventManager::UnRegEvent(ENUM_TYPE id, const NRBasicObject* owner) {
    // Stops here when there is no manager, so that an owner that outlives it can still be
    // destroyed.
    if (!exists()) return;
    remove(getInstance().subscriptions[id], owner);
    remove(getInstance().subscriptions[id], nullptr);
}

void NREventManager::UnRegEventByRefObj(const NRBasicObject* owner) {
    if (!exists()) return;
    for (auto& [id, list] : getInstance().subscriptions) remove(list, owner);
}

void NREventManager::remove(List& list, const NRBasicObject* owner) {
    List ending;  // their functions may hold other owners, which must not end while the list is walked
    for (const auto& subscription : list) {
        if (subscription->owner != owner) continue;
        subscription->removed = true;
        ending.push_back(subscription);
    }
    // The list is whole again and the count is right before `ending` lets go of the functions, so
    // an owner that ends with them can come back into this function.
    subscriptionsHeld -= std::erase_if(list, [](const auto& subscription) { return subscription->removed; });
}
