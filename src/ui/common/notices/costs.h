// The questions before something that costs money, and the notice of what was spent.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "ui/framework/sounds.h"

namespace wire {
struct NTicketMarketItemDefine;
}

class Node;

// The caption of the amount and the buttons.
enum class CostMode {
    cost = 0,
    fee = 1,          // this and the next two are the bank's
    giveAll = 2,      // the amount is the most that can be given
    withdrawAll = 3,  // ... or withdrawn
    refund,           // it is paid back
};

struct CostQuestion {
    std::string title, text;  // text keys
    int64_t cost = 0;
    Sound yesSound = Sound::click;
    bool givesUp = false;            // more than the price: its yes is red
    CostMode mode = CostMode::cost;  // this and the next for the silver question only
    bool inPremiumCurrency = false;
    int64_t secondsLeft = 0;  // of what ends by itself: the question goes with it
};

namespace ui {

void flushSilverConfirmView(
    Node& owner, const CostQuestion& question, std::function<void()> yes, std::function<void()> no = nullptr);
void flushNConfirmView(
    Node& owner, const CostQuestion& question, std::function<void()> yes, std::function<void()> no = nullptr);

// Before an offer of the premium market is bought. An escort leads to the city.
void showYourCost(
    Node& owner, const wire::NTicketMarketItemDefine* offer, std::function<void()> yes, int cityId = 0);

// Titles and texts are keys of the tips table.
void flushCostOnlyCoin(Node& owner, int64_t cost, const std::string& title, const std::string& text,
    const std::string& costCaption, std::function<void()> then = nullptr);

}  // namespace ui
