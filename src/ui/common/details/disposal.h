#pragma once
#include <functional>

// How the player may part with a thing. A button shows only when it has a function.
struct Disposal {
    std::function<void()> drop = nullptr, disassemble = nullptr;
};
