/*
 * Builds the account from the server's answer, reckons fees and limits, names the objection to an
 * amount, and books what was agreed. Fees round up and the largest withdrawal rounds down, so that
 * amount and fee together fit the balance.
 */
#include "ui/screens/bank/account.h"

#include <algorithm>
#include <cmath>

#include "data/global_config.h"
#include "data/models/reading.h"
#include "ui/screens/bank/amounts.h"
#include "wire/bank.h"

BankAccount BankAccount::of(const wire::GetBankInfoResult& info, bool isPersonal) {
    BankAccount account = {
        .isPersonal = isPersonal,
        .isKnown = true,
        .balance = info.coin,
        .taxPercent =
            float(NRGlobalConfig::GetConfigValue(isPersonal ? "bank_personal_tax" : "bank_guild_tax")),
        .mayTakeSilver = isPersonal || info.withdraw_cash,
        .mayTakeItems = isPersonal || info.withdraw_item,
        .isAdmin = isPersonal || info.isAdmin,
        .safe = {.maxItemNum = info.maxItemNum},
    };
    account.safe.pushItems_vector(
        collect(info.bankItem, info.n_bankItem, [](const auto& stored) { return BankItem::of(stored); }));
    return account;
}

// The product is one of single precision.
int64_t BankAccount::fee(int64_t amount) const {
    // With a tax of 5, an amount of 101 costs 5.05, rounded up to 6.
    return bank::wholeAmount(std::ceil(float(amount) * taxPercent / 100.0));
}

int64_t BankAccount::largestWithdrawal() const {
    // With a balance of 1000 and a tax of 5 this is 1000 / 1.05 = 952.38, so 952. Its fee is 47.6,
    // rounded up to 48, and the two make exactly 1000.
    return bank::wholeAmount(std::floor(double(balance) / (taxPercent / 100.0 + 1)));
}

const char* BankAccount::objectionToDeposit(int64_t amount, int64_t purse) {
    if (amount > purse) return "TIP_BANK_DEPOSIT_INPUT_TOO_MUCH";
    return amount <= 0 ? "TIP_BANK_DEPOSIT_INPUT_NOT_ZERO" : nullptr;
}

const char* BankAccount::objectionToWithdrawal(int64_t amount) const {
    if (amount > balance) return "TIP_BANK_TAKE_INPUT_TOO_MUCH";
    if (amount <= 0) return "TIP_BANK_GET_INPUT_NOT_ZERO";
    return mayTakeSilver ? nullptr : "TIP_BANK_CANNOT_TAKE_MONEY";
}

const char* BankAccount::objectionToGift(int64_t amount) const {
    if (amount > balance) return "TIP_GUILD_SEND_SURE_MONEY_MAX";
    return amount <= 0 ? "TIP_GUILD_SEND_SURE_MONEY_ZERO" : nullptr;
}

void BankAccount::deposited(int64_t amount) {
    balance = bank::sumOfAmounts(balance, amount);
}

// Other members use the guild's account too, so its balance may be out of date.
void BankAccount::withdrawn(int64_t amount) {
    // The fee is taken on top: at a tax of 5, withdrawing 100 from 1000 leaves 895.
    balance = bank::sumOfAmounts(balance, -bank::sumOfAmounts(amount, fee(amount)));
    // If the guild's known balance is 50 and 100 plus a fee of 5 goes out, -55 becomes 0.
    if (!isPersonal) balance = std::max<int64_t>(balance, 0);
}
