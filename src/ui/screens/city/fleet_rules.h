// What the city's quick services for the fleet cost, and when they are called for.
#pragma once
#include <cstdint>

#include "data/things.h"
#include "net/proto/message.h"

// Silver mends the hulls up to what they can hold now; premium currency gives back what they have lost for
// good. Of the fleet and its prizes.
Money repairCostOf(const wire::GetFleetAndDockShipsResult& fleet);

// The server's terms for hiring sailors on the spot.
struct CrewQuote {
    int available = 0;
    int batchFee = 0, batchSize = 0;
    int price = 0;  // of one sailor

    int countAt(int percent) const;  // at least one
    int64_t costOf(int count) const;
};

enum class HiringPurse { empty, tooLight, enough };
HiringPurse hiringPurseOf(int64_t coins);

struct Crew {
    int64_t aboard = 0, required = 0, room = 0;

    static Crew after(const wire::GetCrewResult& hiring);

    bool isShort() const { return aboard < required; }

    bool isAlmostGone() const { return aboard * 10 <= room; }
};
