// The event bus: whoever changes something pushes its event, and those who subscribed are called at once, in
// the order of subscribing. One that is removed during a push is not called any more. Main thread only.
//
// An event stands in the header of the feature that announces it, with the type of what it carries, if
// anything:
//
//     inline constexpr Event<int> EVT_MAZE_HERO_BUFF{"EVT_MAZE_HERO_BUFF"};
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <type_traits>
#include <vector>

#include "core/singleton.h"

struct EventName {
    std::string_view text;

    auto operator<=>(const EventName&) const = default;
};

template <class Value = void>
struct Event : EventName {};

// The owner of subscriptions; they end with it.
class NRBasicObject {
public:
    virtual ~NRBasicObject();
};

class NREventManager : public SingletonPtr<NREventManager> {
public:
    ~NREventManager() override;

    // To hear that it happened, and to hear its value too. A second subscription of the same owner and kind
    // is ignored.
    static void RegEvent0(EventName event, const std::function<void()>& call, NRBasicObject* owner);

    template <class Value>
    static void RegEvent1(const Event<Value>& event,
        const std::type_identity_t<std::function<void(const Value&)>>& call, NRBasicObject* owner) {
        if (!call) return;
        subscribe(event, true, owner, [call](const void* value) { call(*static_cast<const Value*>(value)); });
    }

    static void PushEvent(const Event<>& event) { push(event, nullptr); }

    template <class Value>
    static void PushEvent(const Event<Value>& event, const std::type_identity_t<Value>& value) {
        push(event, &value);
    }

    static void UnRegEvent(EventName event, const NRBasicObject* owner);  // also those without owner
    static void UnRegEventByRefObj(const NRBasicObject* owner);

    std::function<void(EventName)> watcher;  // hears of every push, before anybody else. For tests.

private:
    struct NREventer;
    using Call = std::function<void(const void* value)>;
    using List = std::vector<std::shared_ptr<NREventer>>;
    std::map<EventName, List> subscriptions;

    static void subscribe(EventName event, bool takesValue, const NRBasicObject* owner, Call call);
    static void push(EventName event, const void* value);
    static void remove(List& list, const NRBasicObject* owner);
};
