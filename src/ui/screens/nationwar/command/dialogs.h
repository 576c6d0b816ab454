// What the command room asks before it gives an order. Each dialog calls the function with what was chosen.
#pragma once
#include <cstdint>
#include <functional>

namespace nationwar {

inline constexpr const char* NO_MERCENARIES_LEFT = "ISD_WAR_NAVY_NOT";

struct MercenaryPost {
    int cityId = 0;
    int mercenaryNum = 0;
    int nation = 0;
};

int64_t priceOf(int mercenaries);  // in gold

void askHowManyToSend(const MercenaryPost& city, int most, std::function<void(int number)> send);
void askHowManyToBuy(int most, std::function<void(int number)> buy);
void askForSilver(std::function<void(int64_t coins)> give);

}  // namespace nationwar
