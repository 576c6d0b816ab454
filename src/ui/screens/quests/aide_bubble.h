// What a main task begins with.
#pragma once
#include <functional>

#include "net/proto/message.h"

// The aide announces the present, which a tap then shows. Without one the story goes on.
void announcePresent(const wire::GetPretaskItemsResult& reply, std::function<void()> shown);
