// What a main task begins with.
#pragma once
#include <functional>

namespace wire {
struct GetPretaskItemsResult;
}

// The aide announces the present, which a tap then shows. Without one the story goes on.
void announcePresent(const wire::GetPretaskItemsResult& reply, std::function<void()> shown);
