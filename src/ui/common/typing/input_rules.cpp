/*
 * Checks typed text by its length in bytes and by single characters, without keeping any state.
 * For a hero's name it returns the first fault found.
 */
#include "ui/common/typing/input_rules.h"

namespace {

constexpr size_t SHORTEST_NAME = 5, LONGEST_NAME = 24;
constexpr std::string_view FORBIDDEN_IN_NAMES = "'%!*\"\\&$`";

constexpr NameFault FORBIDDEN_CHARACTER = {"name_invalid", "IDS_ENTER_CHARACTOR_NOT_TIP"};
constexpr NameFault TOO_SHORT = {"name_too_short", "TIP_USER_NAME_VAID_SHORT"};
constexpr NameFault TOO_LONG = {"name_too_long", "TIP_USER_NAME_VAID_LONG"};

}  // namespace

bool isValidEmail(std::string_view typed) {
    const size_t at = typed.find('@');
    return at != typed.npos && at > 0;
}

bool isValidPassword(std::string_view typed) {
    return typed.size() >= SHORTEST_PASSWORD && typed.size() <= LONGEST_PASSWORD;
}

bool IsValidName(std::string_view name) {
    return name.find_first_of(FORBIDDEN_IN_NAMES) == name.npos;
}

const NameFault* faultOfName(std::string_view name) {
    if (name.empty()) return &INVALID_NAME;
    // The order decides which fault is told: "a%" is also too short, but is reported for its
    // character.
    if (!IsValidName(name)) return &FORBIDDEN_CHARACTER;
    if (name.size() < SHORTEST_NAME) return &TOO_SHORT;
    // From 5 to 24 bytes pass. Nine UTF-8 characters of three bytes each make 27 and are too long.
    return name.size() > LONGEST_NAME ? &TOO_LONG : nullptr;
}
