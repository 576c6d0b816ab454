// The market: a frame with the purse and four tabs, over pages that each keep their own state. A trade goes
// from a page's row to the server's prices, through the choice of a merchant (choose_list.cpp) to a dialog,
// and ends with a receipt. Its sums are in prices.h, cargo_spread.h and order_rules.h. The scene owns it.
// Main thread only.
#pragma once
#include "ui/screens/market/buy_page.h"
#include "ui/screens/market/order_page.h"
#include "ui/screens/market/sell_page.h"

namespace wire {
struct GetItemsDetailInfoResult;
}

class UIExchange : public UIBasicLayer {
public:
    static RefPtr<UIExchange> createExchange();

    bool init() override;
    void onEnter() override;
    void onExit() override;

private:
    enum class Tab { buy, sell, orders, warehouse };

    static const ButtonTable<UIExchange> buttons;
    static const ReplyTable<UIExchange> replies;

    market::Licence licence{*this};
    market::BuyPage buyPage{*this, licence};
    market::SellPage sellPage{*this, licence};
    market::OrderPage orderPage{*this, licence};
    Tab m_nMainTab = Tab::buy;

    void showTab(Tab tab);
    void leaveTab();
    void changeMainButtonState();
    void showDetails(const wire::GetItemsDetailInfoResult& detail);
    void leave();
};
