// What the player has to sell, and what a sale brings her beside silver.
#pragma once
#include "ui/framework/tables.h"
#include "ui/screens/market/ware_page.h"

namespace wire {
struct GetCityDemandsResult;
struct GetPersonalItemResult;
struct GetPriceDataResult;
struct SellItemResult;
}  // namespace wire

namespace market {

class SellPage : public WarePage {
public:
    SellPage(UIBasicLayer& market, Licence& licence);

    void open();
    void askForList() override;  // while the page is open

private:
    static const ReplyTable<SellPage> replies;
    static const EventTable<SellPage> events;
    bool addedTradeScore = false;  // by the last sale

    void askForPrices(const Ware& ware) override;
    void takePrices(const wire::GetPriceDataResult& prices) override;
    void openTrade(
        const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant) override;

    void updateSellView(const wire::GetPersonalItemResult& owned);
    void hintOnce(const char* setting);
    void showDemands(const wire::GetCityDemandsResult& city);

    void sold(const wire::SellItemResult& result);
    void showGains(const wire::SellItemResult& result);
    void closeBuySellSuccessView(bool levelUp, bool fameLevelUp);
    void openTradeOrBattleView();
};

}  // namespace market
