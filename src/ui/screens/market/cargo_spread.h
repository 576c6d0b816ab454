// How goods that are being bought are shared out among the ships. Sizes and weights are in hundredths.
#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace market {

inline constexpr int MOST_SHIPS = 5;  // any further ones get nothing

struct Hold {
    int usedSize = 0, maxSize = 0;  // of an overloaded ship both are its load
    int shipId = 0, sid = 0;
};

std::vector<int> getShipsCap(std::span<const Hold> fleet, int weight);  // the units that each can still take
int64_t roomInFleet(std::span<const Hold> fleet, int weight);           // and all together

class CargoSpread {
public:
    CargoSpread(std::vector<int> rooms, int affordable);

    void setTotal(int total);            // fills the ships in the order of the fleet
    void setShare(int ship, int share);  // the others keep theirs; this one gives up what passes the limit

    int limit() const { return most; }

    int room(int ship) const { return rooms[ship]; }

    int share(int ship) const { return shares[ship]; }

    int total() const;

private:
    std::vector<int> rooms, shares;
    int most;
};

}  // namespace market
