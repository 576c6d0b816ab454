// What the client accepts as an address, a password and a hero's name. Lengths count bytes.
#pragma once
#include <string_view>

inline constexpr size_t SHORTEST_PASSWORD = 8, LONGEST_PASSWORD = 20;

bool isValidEmail(std::string_view typed);
bool isValidPassword(std::string_view typed);

bool IsValidName(std::string_view name);  // it has none of the forbidden characters

struct NameFault {
    const char* step;  // for the tracking of new players
    const char* tip;   // text key
};

inline constexpr NameFault INVALID_NAME = {"name_invalid", "TIP_USER_NAME_VAID_INVALID"};

const NameFault* faultOfName(std::string_view name);  // null for one that the server may be asked about
