// The store: silver for gold, the black market with its escorts and boosts, the sailor house, the lucky
// chest. doors::store lays it over whatever is on show; the scene owns it, and each visit has its own. Main
// thread only.
//
// This class has the frame: tabs, purse, clocks, and the stock of the page on show (offers.h). StoreShelves
// draws that stock and StorePurchases sells from it. A page changes when its list has come, so a refusal
// leaves the former one as it was. The tutorial's store overrides the virtual functions.
#pragma once
#include "net/requests/asker.h"
#include "ui/screens/store/purchases.h"
#include "ui/screens/store/shelves.h"

class UIStore : public UIBasicLayer {
public:
    static UIStore* GetInstance();  // of the running scene; null while it is closed
    static void openNticketStoreLayer(StorePage page);

    UIStore();
    void onEnter() override;
    void onExit() override;

    // For its parts.
    Widget* view() const;

    const StoreStock& stock() const { return m_stock; }

    bool isOverCity() const;  // escorts start nowhere else
    void askForPage(Asker asker);
    void updateCoinGold();  // shows the account's totals
    void escortDialog(StoreService escort);
    virtual void goodItem_callfunc(const StoreOffer& offer);  // its price was tapped
    virtual void propItem_callfunc(const StoreOffer& offer);  // its picture was

protected:
    void enterScene();
    virtual void turnTo(StoreList list);
    virtual void pageShown();
    virtual void pageRefused(int code);
    virtual void CloseUIStore();  // by the player's wish

private:
    static const ButtonTable<UIStore> buttons;
    static const ReplyTable<UIStore> replies;
    static const EventTable<UIStore> events;

    std::optional<StoreList> m_page;  // the one on show
    std::optional<StoreList> m_wantedPage;
    StoreStock m_stock;
    bool m_isRestockDue = false;
    WeakPtr<Node> m_savedRootNode;
    StoreShelves m_shelves{*this};
    StorePurchases m_purchases{*this};

    void thinTabs(StoreList opening);
    void chooseBlackMarket();
    void marketTold(const wire::GetNTicketMarketItemsResult& reply);
    void activitiesTold(const wire::GetNTicketMarketActivitiesResult& reply);
    template <class Request>
    void listRefused(int code, const Request& asked);
    void take(StoreStock stock);
    void buttonBright();
    void showBalance();
    void startClocks();
    void restock();
    void escortExplain(const StoreOffer& service, const std::string& explanation);
};
