// A way into another feature of the game, for code that must not depend on it. This folder has one header for
// each feature, with its doors; the feature hangs them in its own source files:
//
//     static const Hang hang(doors::store, [](StorePage page) { ... });
//
// A door without a room behind it says so in the log, once, and gives the empty value of its result.
#pragma once
#include <functional>

#include "engine/core/log.h"

template <class Signature>
struct Door;

template <class Result, class... Arguments>
struct Door<Result(Arguments...)> {
    const char* name;
    std::function<Result(Arguments...)> open = nullptr;

    Result operator()(Arguments... arguments) const {
        if (open) return open(std::forward<Arguments>(arguments)...);
        logOnce("nothing behind the door: %s", name);
        return Result();
    }
};

struct Hang {
    template <class Signature, class Room>
    Hang(Door<Signature>& door, Room room) {
        door.open = std::move(room);
    }
};
