// What ships, their equipment and the plans that enhance them have in common: attributes, bonuses and
// requirements. This file and the *_facts beside it say what a detail view shows; they touch no widget.
#pragma once
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "ui/common/details/legend.h"

struct Enhancement;

// In the order of SHIP_ATTRIBUTE_ICONS. The value lists of equipment count from attack, those of ships from
// defence.
enum class Attribute { attack, defence, durability, speed, steering, sailors, weight, supply };

const char* iconOf(Attribute attribute);
Legend legendOf(Attribute attribute);

// Decides the colour of a figure.
enum class Trend { none, gain, loss };

Trend trendOf(int64_t change);

struct Bonus {
    Attribute attribute;
    int value;              // a malus is negative
    std::string text = "";  // of a plan, as its row writes it: "5~10"

    bool operator==(const Bonus& other) const { return attribute == other.attribute && value == other.value; }
};

// The first two values of a list with commas that are not 0, a bonus before a malus. `first` is the attribute
// of the first place.
std::vector<Bonus> getNotZeroFromString(std::string_view list, Attribute first);

struct EnhancementSlot {
    int itemId = 0;  // the plan that is fitted; 0 for an empty slot
    std::vector<Bonus> bonuses = {};
};

EnhancementSlot enhancementSlot(int itemId, const Enhancement& enhancement, Attribute first);

// Pop-ups read their texts in the tips table, windows in the descriptions.
using TextSource = std::string (*)(std::string_view key);

// "Requires Gunnery Lv.3 | Navigation Lv.3". Ids below 1 are no requirement; without any the text is empty.
std::string proficiencyText(std::initializer_list<int> proficiencyIds, int level, TextSource text);

// A proficiency of which the server has told nothing holds nobody back.
bool lacksProficiency(std::optional<int> value, int requiredLevel);

std::string weightText(double hundredths);  // 1250 is "12.50"
