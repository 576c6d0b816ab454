#pragma once
#include <span>
#include <string>

#include "core/things.h"

// The list "items" in the parameter of the result window. Whatever a dismantling gives is an item.
inline std::string gainsAsJson(std::span<const ThingAmount> gains) {
    std::string items;
    for (const ThingAmount& gain : gains) {
        if (!items.empty()) items += ",";
        items += R"({"item_id":)" + std::to_string(gain.id);
        items += R"(,"item_type":)" + std::to_string(int(ThingKind::item));
        items += R"(,"item_amount":)" + std::to_string(gain.amount) + "}";
    }
    return "[" + items + "]";
}
