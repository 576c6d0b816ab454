// What the city sells, and what it makes itself.
#pragma once
#include "ui/screens/market/ware_page.h"

namespace wire {
struct BuyItemResult;
struct GetCityProducesResult;
struct GetItemsBeingSoldResult;
struct GetPriceDataResult;
}  // namespace wire

namespace market {

class BuyPage : public WarePage {
public:
    BuyPage(UIBasicLayer& market, Licence& licence);

    void openFirst();  // asks for the city's produce, which orders the goods, and only then for these
    void open();
    void delayUpdateBuyView();  // draws the list that it has once more

private:
    static const ReplyTable<BuyPage> replies;
    std::vector<Produce> produces;

    void show();
    void askForList() override;
    void askForPrices(const Ware& ware) override;
    void takePrices(const wire::GetPriceDataResult& prices) override;
    void openTrade(
        const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant) override;

    void takeProduces(const wire::GetCityProducesResult& city);
    void producesRefused(int code);
    void updateView(const wire::GetItemsBeingSoldResult& stock);
    void listRefused(int code);
    void cityBuyInfo();

    void distributeBuyEvent();
    void bought(const wire::BuyItemResult& result);
};

}  // namespace market
