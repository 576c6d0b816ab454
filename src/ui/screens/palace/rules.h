// What the palace decides without a widget. An objection is the key of what the player is told, or null.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "data/taxes.h"

namespace wire {
struct GetCityPrepareStatusResult;
}

namespace palace {

enum class Seat { unnamed = 0, palace = 1, cityHall = 2, mansion = 3 };  // a city's `palace_type`

Seat seatOf(int cityId);
std::string greetingKey(Seat seat, int fameLevel);

// Investors compete for one cycle, and the best of them is mayor in the next. All in seconds.
struct Cycle {
    int64_t left = 0, length = 0;

    int64_t firstDayLeft() const;  // below 0 once it is over
    bool hasTurned() const;        // it is over, or its first day has ended in this second
    std::string text() const;      // 1 d 3 h/7 d
};

bool isOpenToAllInvestors(int cityNation);
bool mayInvest(const Relations& relations, int cityNation);  // the hero

std::vector<int> ranksOf(std::span<const int64_t> investments);  // equal ones share a rank: 1, 1, 3

// A tax rate after a press on plus or minus.
struct RateStep {
    enum class Bound { none, min, max };

    int rate = 0;
    Bound bound = Bound::none;  // on which it stands
    bool wasHeld = false;       // by that bound

    static RateStep from(int rate, bool isPlus, Relations::Range range);
    bool operator==(const RateStep&) const = default;
};

// Both for the hero in the present city, and as far as they can be told without a status. The armistice is
// not among them.
const char* objectionToDeclaring(const wire::GetCityPrepareStatusResult* status);
const char* objectionToEntering(const wire::GetCityPrepareStatusResult* status);
int64_t wallMaximum(const wire::GetCityPrepareStatusResult& status);

}  // namespace palace
