// What the timers of an Object are given.
#pragma once
#include <functional>
#include <optional>
#include <type_traits>

// Any function; if it takes a number, that is the seconds since its last call.
class TimerCall : public std::function<void(double)> {
public:
    template <class Function>

    requires std::is_invocable_v<Function, double> TimerCall(Function call) : function(std::move(call)) {}

    template <class Function>

    requires std::is_invocable_v<Function> TimerCall(Function call)
        : function([call = std::move(call)](double) mutable { call(); }) {}
};

struct Repeat {
    std::optional<int> times;          // for ever without
    std::optional<double> firstDelay;  // one interval without
};
