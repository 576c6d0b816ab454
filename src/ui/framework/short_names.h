// Names whose room is counted in bytes. ui::apostrophe (texts.h) counts characters.
#pragma once
#include "ui/framework/texts.h"

namespace ui {

// Of a longer name the whole characters among the first `kept` bytes stay, and "..." follows.
inline std::string cutToBytes(std::string_view name, size_t most, size_t kept) {
    return name.size() <= most ? std::string(name) : std::string(firstBytes(name, kept)) + "...";
}

inline std::string cutToBytes(std::string_view name, size_t most) {
    return cutToBytes(name, most, most);
}

}  // namespace ui
