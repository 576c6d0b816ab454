// What sailors cost, and when a fleet has too few.
#pragma once
#include <cstdint>

namespace wire {
struct GetAvailCrewNumResult;
struct GetCrewResult;
}  // namespace wire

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

// The sailors that a tavern's texts speak of, and how many times more come for a round of drinks.
int guestsFor(int fameLevel);
inline constexpr int DRAWN_BY_TREAT = 3;

// A tavern's terms.
struct RecruitOffer {
    Crew crew;
    int available = 0;
    int fee = 0, price = 0;  // once, and of one sailor
    int supplies = 0;
    int dailyRation = 0;  // of one sailor, in hundredths

    static RecruitOffer of(const wire::GetAvailCrewNumResult& reply, int hireCrewFee);

    int64_t costOf(int count) const { return fee + int64_t(price) * count; }

    Crew crewWith(int count) const { return {crew.aboard + count, crew.required, crew.room}; }

    int64_t daysWith(int count) const;  // that the supplies last
};
