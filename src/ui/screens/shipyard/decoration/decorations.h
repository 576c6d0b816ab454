// The decorations that the server offers, in the order in which the player sees them.
#pragma once
#include <vector>

namespace wire {
struct GetShipModListResult;
struct GetShipModResult;
}  // namespace wire

struct Decoration {
    static constexpr int SILVER = 0, PREMIUM = 1;  // currencies

    int type = 0, id = 0;
    bool isOwned = false, isLocked = false, isForSale = true;
    int price = 0, currency = SILVER;

    bool isForSilver() const { return isLocked && currency == SILVER; }
};

// The player's own come first, led by what the ship wears; then those for silver; then the rest.
std::vector<Decoration> reSetData(const wire::GetShipModListResult& list, const wire::GetShipModResult& worn);
