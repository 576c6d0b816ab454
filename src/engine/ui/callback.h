// A handler as a widget keeps it: clones share it, it may be replaced inside its own call, and calling an
// empty one does nothing.
#pragma once
#include <functional>
#include <memory>

template <class... Arguments>
class Callback {
public:
    using Function = std::function<void(Arguments...)>;

    void set(Function function) {
        shared = function ? std::make_shared<const Function>(std::move(function)) : nullptr;
    }

    bool isSet() const { return shared != nullptr; }

    void operator()(Arguments... arguments) const {
        if (const auto held = shared) (*held)(arguments...);
    }

private:
    std::shared_ptr<const Function> shared;
};
