// The account on show, the player's or the guild's: what it holds, costs and allows. Amounts are silver.
#pragma once
#include <cstdint>

#include "ui/screens/bank/safe_items.h"

namespace wire {
struct GetBankInfoResult;
}

struct BankAccount {
    bool isPersonal = true;
    bool isKnown = false;  // the server has told the rest
    int64_t balance = 0;
    float taxPercent = 0;  // of each withdrawal, on top of it
    bool mayTakeSilver = false, mayTakeItems = false;
    bool isAdmin = false;  // everybody is, of their own account
    SafeItems safe = {};

    static BankAccount of(const wire::GetBankInfoResult& info, bool isPersonal);

    // Whether a request, by its "isPersonal", was about this account.
    bool isMeantBy(int personal) const { return isKnown && isPersonal == (personal != 0); }

    int64_t fee(int64_t amount) const;
    int64_t largestWithdrawal() const;  // what the balance allows together with its fee

    // The key of the reason against it, null when there is none.
    static const char* objectionToDeposit(int64_t amount, int64_t purse);
    const char* objectionToWithdrawal(int64_t amount) const;
    const char* objectionToGift(int64_t amount) const;

    // The server has agreed.
    void deposited(int64_t amount);
    void withdrawn(int64_t amount);
};
