// The newcomer's one purchase and one sale. They never reach the server: all their figures are fixed.
#pragma once
#include "ui/screens/market/receipts.h"
#include "ui/screens/market/wares.h"

class Widget;

class GuidedTrade {
public:
    enum class Kind { purchase, sale };

    static constexpr const char* CHOOSE_LIST = "market/navrelUI_market_choosebuyer.csb";

    GuidedTrade(Kind kind, int nation);  // each nation has its own goods

    bool isPurchase() const { return kind == Kind::purchase; }

    market::Ware ware() const;
    int64_t silverGained() const;  // below 0 for the purchase

    // The real market's views, filled. Nothing in them is wired.
    void OpenMarketChooseList(UIBasicLayer& screen) const;
    void openBuyDialog(UIBasicLayer& screen) const;
    void openSellDialog(UIBasicLayer& screen) const;
    void openReceipt(UIBasicLayer& screen) const;

private:
    Kind kind;
    int m_goodsId;

    int64_t price() const;
    market::Trade bill() const;
    int64_t profit() const;
    void showBill(Widget* dialog, const char* nameLabel) const;
};
