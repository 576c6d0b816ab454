// The string that describes one widget of a scene file: a name, then words. For this folder only.
#pragma once
#include <string_view>
#include <vector>

#include "engine/scenefile/blueprint.h"

struct Word {
    std::string_view key, value;  // "tag=3", or a key alone
};

// Views into the string that it was split from.
struct WidgetLine {
    explicit WidgetLine(std::string_view line);

    std::optional<std::string_view> valueOf(std::string_view key) const;

    std::string_view name;
    std::vector<Word> words;
};

bool applyWord(Sketch& sketch, Word word);  // false for an unknown word, or a value that it can't take
std::optional<Sketch::Kind> kindNamed(std::string_view name);  // by the start of the name
std::optional<int> wholeNumber(std::string_view text);
