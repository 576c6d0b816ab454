/*
 * Reckons the price of an insurance, finds objections to an order and judges how a running
 * insurance stands.
 */
#include "ui/screens/bank/insurance_rules.h"

#include <algorithm>
#include <cmath>

#include "ui/screens/bank/amounts.h"

namespace {

constexpr int64_t SMALLEST_COVER = 10000;

// Of single precision, which shows in the price: three days at 2,000 cost 2,401.
float dayFactor(int days) {
    // Each entry of DAYS needs a factor here, as other lengths get 0 and so a premium of 0.
    return days == 1 ? 1 : days == 3 ? 1.2f : days == 7 ? 1.5f : 0;
}

}  // namespace

int64_t InsuranceOrder::suggestedAmount(int64_t purse) {
    // A purse of 25,000 gives 2.5, rounded up to 3, so 30,000 is suggested; an empty one gives 0.
    const double roundedUp = std::ceil(double(purse) / SMALLEST_COVER) * SMALLEST_COVER;
    return std::max<int64_t>(bank::wholeAmount(roundedUp), 0);
}

Money InsuranceOrder::premium() const {
    const auto atRate = [this](double rate) { return dayFactor(days) * (double(amount) * (rate / 1e8)); };
    const auto roundedUp = [](double price) { return bank::wholeAmount(std::ceil(price)); };
    const double base = atRate(plan.feeFactor);
    const double delegation = protectDelegate ? atRate(plan.protectDelegatePrice) : 0;
    // In a gold plan the delegation loses its fraction before the sum is rounded up: 10.2 and 5.9
    // make 15.2, so 16. Otherwise they are rounded up apart, to 11 silver and 6 gold.
    if (plan.useNTicket) return {.golds = roundedUp(std::trunc(delegation) + base)};
    return {.coins = roundedUp(base), .golds = roundedUp(delegation)};
}

const char* InsuranceOrder::objection(Money purse) const {
    constexpr int SILVER_PLAN = 70;  // with any other, the server alone judges the silver
    if (amount <= 0) return "TIP_BANK_INSURANCE_TEXTFIELD_CONTENT_NOT_NUM";
    if (amount == bank::LARGEST_AMOUNT) return "TIP_BANK_DEPOSIT_INPUT_TOO_MUCH";  // more digits than fit
    if (amount < SMALLEST_COVER) return "TIP_INSURANCE_COIN_TOO_LITTLE";
    const Money price = premium();
    if (purse.coins < price.coins && plan.insurePercent == SILVER_PLAN)
        return "TIP_BANK_INSURANCE_COIN_NOT_ENOUGH";
    return purse.golds < price.golds ? "TIP_BANK_INSURANCE_N_NOT_ENOUGH" : nullptr;
}

BankInsuranceStatus::State BankInsuranceStatus::state() const {
    // Time is judged first, so an insurance that is both used up and past its time counts as
    // expired.
    if (leftTimeInSeconds < 0) return State::expired;
    return leftAmount == 0 ? State::usedUp : State::active;
}

int64_t BankInsuranceStatus::compensated() const {
    return std::max<int64_t>(totalAmount, 0) - std::max<int64_t>(leftAmount, 0);
}
