// Everybody who listens to fingers or keys. Inside the layer only.
#pragma once
#include <memory>
#include <optional>
#include <variant>
#include <vector>

#include "engine/input/keys.h"
#include "engine/scene/node.h"

struct Listener {
    using AllTouches = std::function<void(TouchPhase, std::span<const Touch>)>;
    using Keys = std::function<void(Key)>;

    std::variant<TouchListener, AllTouches, Keys> calls;
    WeakPtr<Node> node;
    std::optional<int> priority;  // in place of a node
    Swallow swallow = Swallow::no;
    ListenerHandle handle = 0;
    bool stopped = false;

    bool hasEnded() const { return stopped || (!priority && !node); }

    bool isActive() const;  // not ended, and its node in the running scene
};

// Whoever calls a listener holds it, so the call may stop it.
using ListenerPtr = std::shared_ptr<Listener>;

class Listeners {
public:
    ListenerHandle add(Listener listener);

    // The active ones of a kind: those with a priority first, lowest first, then those of nodes in the order
    // added.
    template <class Calls>
    std::vector<ListenerPtr> active() const {
        std::vector<ListenerPtr> found;
        for (const ListenerPtr& listener : all)
            if (std::holds_alternative<Calls>(listener->calls) && listener->isActive())
                found.push_back(listener);
        return found;
    }

    void stopIf(const std::function<bool(const Listener&)>& test);
    void sweep();  // frees what has ended
    void clear();

private:
    std::vector<ListenerPtr> all;
    ListenerHandle lastHandle = 0;
};

Listeners& listeners();
