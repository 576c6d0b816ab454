/*
 * Shares a quantity of goods among the ships, so that no ship passes its room and the total stays
 * within what can be both paid for and carried.
 */
#include "ui/screens/market/cargo_spread.h"

#include <algorithm>
#include <numeric>

#include "data/sums.h"

namespace market {

namespace {

int64_t sumOf(const std::vector<int>& units) {
    // The 64-bit start value makes the whole sum 64-bit.
    return std::accumulate(units.begin(), units.end(), int64_t{0});
}

}  // namespace

std::vector<int> getShipsCap(std::span<const Hold> fleet, int weight) {
    std::vector<int> rooms;
    for (const Hold& hold : fleet) {
        const bool takesAny = weight > 0 && rooms.size() < MOST_SHIPS;
        const int64_t free = std::max<int64_t>(int64_t{hold.maxSize} - hold.usedSize, 0);
        // Only whole units count: 1000 free at weight 300 takes 3.
        rooms.push_back(takesAny ? limitedInt(free / weight) : 0);
    }
    return rooms;
}

int64_t roomInFleet(std::span<const Hold> fleet, int weight) {
    return sumOf(getShipsCap(fleet, weight));
}

CargoSpread::CargoSpread(std::vector<int> free, int affordable)
    : rooms(std::move(free)),
      shares(rooms.size()),
      most(int(std::clamp<int64_t>(affordable, 0, sumOf(rooms)))) {}

// With rooms {3, 5}, a total of 6 gives {3, 3}.
void CargoSpread::setTotal(int total) {
    int rest = std::clamp(total, 0, most);
    for (size_t ship = 0; ship < rooms.size(); ++ship) {
        shares[ship] = std::min(rest, rooms[ship]);
        rest -= shares[ship];
    }
}

void CargoSpread::setShare(int ship, int share) {
    // The total never passes the limit, so what is left for this ship cannot be negative.
    const int others = total() - shares[ship];
    shares[ship] = std::clamp(share, 0, std::min(rooms[ship], most - others));
}

int CargoSpread::total() const {
    return int(sumOf(shares));
}

}  // namespace market
