// The part of the store between a buy button and the server's answer: the checks, the question or the choice
// of a quantity, the request, and what follows a purchase. An offer is bought as its dialog showed it; when a
// restock takes it away, the dialog goes too.
#pragma once
#include <optional>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/store/offer_texts.h"

namespace wire {
struct BuyNTicketMarketActivitiesResult;
struct BuyNTicketMarketItemResult;
struct GetDropIncreaseRateInfoResult;
}  // namespace wire

class StoreFront;

class StorePurchases : public ScreenPart {
public:
    explicit StorePurchases(StoreFront& front);

    void goodItem_callfunc(const StoreOffer& offer);  // its price was tapped
    void stockChanged();

private:
    static const ReplyTable<StorePurchases> replies;

    StoreFront& front;
    std::optional<StoreOffer> m_awaitedEscort, m_awaitedBoost;  // the server is asked before the player is
    std::optional<StoreOffer> m_inQuestion;
    std::optional<StoreOffer> m_ordered;

    void tellOfShortage(const StoreOffer& offer);
    void JudgeIsRacingBeforeEscort();
    void boostTold(const wire::GetDropIncreaseRateInfoResult& reply);
    void IsCanBuyShip(const StoreOffer& ship);

    void showYoucost(const StoreOffer& offer, RunningBoost running = RunningBoost::none);
    void initPropslider(const StoreOffer& offer);
    void order(const StoreOffer& offer, int packs);

    void bought(const wire::BuyNTicketMarketItemResult& reply);
    void escortDialog(StoreService escort);
    void notBought(int code);
    void boughtForSailorCoins(const wire::BuyNTicketMarketActivitiesResult& reply);
    void notBoughtForSailorCoins(int code);
    void deliver(int itemId, int count);
};
