// The event bus: whoever changes something pushes its id, and those who subscribed are called at once, in the
// order of subscribing. One that is removed during a push is not called any more. Main thread only.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "app/event_ids.h"
#include "app/singleton.h"

// The owner of subscriptions; they end with it.
class NRBasicObject {
public:
    virtual ~NRBasicObject();
};

class NREventManager : public SingletonPtr<NREventManager> {
public:
    using Texts = std::vector<std::string>;

    ~NREventManager() override;

    // A second subscription of the same owner and shape is ignored.
    static void RegEvent0(ENUM_TYPE id, std::function<void()> call, NRBasicObject* owner);
    static void RegEvent1(ENUM_TYPE id, std::function<void(const std::string&)> call, NRBasicObject* owner);
    static void RegEvent10(ENUM_TYPE id, std::function<void(Texts&)> call, NRBasicObject* owner);

    // A push with a text or a list also reaches those who take nothing.
    static void PushEvent(ENUM_TYPE id);
    static void PushEvent(ENUM_TYPE id, const std::string& text);
    static void PushEvent(ENUM_TYPE id, Texts& texts);

    static void UnRegEvent(ENUM_TYPE id, const NRBasicObject* owner);  // also those without owner
    static void UnRegEventByRefObj(const NRBasicObject* owner);

private:
    struct NREventer;
    using List = std::vector<std::shared_ptr<NREventer>>;
    std::map<ENUM_TYPE, List> subscriptions;

    static void subscribe(ENUM_TYPE id, NREventer subscription);
    static void push(ENUM_TYPE id, const std::string* text, Texts* texts);
    static void remove(List& list, const NRBasicObject* owner);
};
