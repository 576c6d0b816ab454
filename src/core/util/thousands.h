// A number as the player reads it: inThousands(-1234567) gives "-1,234,567".
#pragma once
#include <cstdint>
#include <string>

std::string inThousands(std::string decimal);  // digits after a point stay together
std::string inThousands(int64_t number);
