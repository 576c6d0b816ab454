// The insurance on silver: what one costs, and how the player's own stands. The server charges and pays; the
// client reckons the premium to show it, and lets the time run down.
#pragma once
#include <array>
#include <cstdint>

#include "core/things.h"

struct InsurancePlan {
    int insurePercent = 0;    // of a loss that is paid
    float feeFactor = 0;      // both rates count in hundred millionths of the amount
    bool useNTicket = false;  // the whole premium is gold
    int protectDelegatePrice = 0;
};

struct InsuranceOrder {
    static constexpr std::array DAYS = {1, 3, 7};  // on offer

    InsurancePlan plan;
    int64_t amount = 0;
    int days = DAYS[0];
    bool protectDelegate = false;  // it also covers the fleet while the player is away

    static int64_t suggestedAmount(int64_t purse);

    Money premium() const;
    const char* objection(Money purse) const;  // the key of the reason against it, null when there is none
};

struct BankInsuranceStatus {
    enum class State { active, expired, usedUp };

    int64_t leftAmount = 0;  // not yet paid out
    int64_t totalAmount = 0;
    int64_t leftTimeInSeconds = 0;
    int percent = 0;
    bool protectDelegate = true;

    State state() const;
    int64_t compensated() const;
};
