// How the fort and the command room show a fund, and ask for an amount to put into it.
#pragma once
#include <string>

#include "ui/common/typing/number_pad.h"

namespace nationwar {

inline constexpr const char* AMOUNT_LABEL = "label_currency_num";
inline constexpr const char* NO_SILVER_TYPED = "IDS_WAR_COIN_LESS";
inline constexpr const char* NO_NUMBER_TYPED = "TIP_BANK_INSURANCE_TEXTFIELD_CONTENT_NOT_NUM";

using AmountTyped = std::function<void(int64_t amount)>;

enum class Currency { silver = 0, gold = 1 };  // the numbers are the server's

std::string currencyPicture(Currency currency);

// The finished texts of the dialog that asks for an amount.
struct AmountQuestion {
    std::string title, rate;
    Currency currency = Currency::silver;
    bool isRepair = false;  // it has a further line

    static AmountQuestion ofMercenaries();
    static AmountQuestion ofSuperFire();
    static AmountQuestion ofRepair(Currency currency);

    void showIn(Widget* dialog) const;
};

int64_t mercenaryFundFor(int64_t costOfOne);  // the silver that pays for all whom a nation may hire

// "1,500/20,000", and the bar that goes with it.
void showFund(Widget* view, const char* label, const char* bar, int64_t held, int64_t most);

int64_t sumOf(int64_t one, int64_t other);  // of the server's figures: it never wraps round

void showTyped(Widget* label, const std::string& text);
void updateWarCoin(Widget* view);  // the hero's two balances

// The shared pad takes no more touches and sinks. Its view is to go after PAD_LEAVES seconds.
inline constexpr double PAD_LEAVES = 0.7;
inline constexpr NumberPad::Slide PAD_SLIDE = {.seconds = 0.5};
void putPadAway(NumberPad& pad, Widget* view);

}  // namespace nationwar
