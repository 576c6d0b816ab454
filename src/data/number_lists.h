// The lists of numbers that tables and replies write as one text. Any text is accepted.
#pragma once
#include <array>
#include <string>
#include <string_view>
#include <vector>

// The number that the text begins with, after blanks and tabs: decimal, or hexadecimal after "0x". Else 0.
int my_atoi(std::string_view text);

std::vector<int> positiveNumbers(std::string_view list);  // "3,0,-2,7," gives 3 and 7

// One number for each slot, in order: 0 for an empty or missing piece, and the surplus is left out.
std::vector<int> numbersInSlots(std::string_view list, int slots);

struct NumberAt {
    int value = -1, position = -1;  // from 0, empty pieces counted
    std::string text = "";          // as written, which may be a range: "5~10"

    bool operator==(const NumberAt&) const = default;
};

// The first two that are not 0: the attributes of a ship that have been enhanced.
std::array<NumberAt, 2> getNotZeroFromString(std::string_view list);

// Every piece of an item's "property2". Never fewer than five: the missing ones are 0.
std::vector<int> GetEquipAttribute(std::string_view list);

// What one enhancement has added to the seven attributes of a ship or a piece of equipment.
struct Enhancement {
    std::array<int, 7> values = {};
    std::array<int, 2> changed = {-1, -1};  // the first two places that are not 0
};

// An "optionalValue" holds two of them: "0,12,0,0,5,0,0-0,0,3,0,0,0,0".
std::array<Enhancement, 2> get_ship_enhance_value_array_from_string(std::string_view text);
