// All that the store and the tutorial's tour of it have in common: the view with its tabs and purse, the
// stock of the page on show (offers.h), and that stock's clocks. It sells nothing. A page changes when its
// list has come, so a refusal leaves the former one as it was.
#pragma once
#include <functional>
#include <optional>

#include "net/requests/asker.h"
#include "ui/framework/replies.h"
#include "ui/screens/store/shelves.h"

class StoreFront : public ScreenPart {
public:
    // What its screen wants to hear. Any may be left out.
    struct Handlers {
        std::function<void(const StoreOffer&)> buy = nullptr, explain = nullptr;  // a tap on price or picture
        std::function<void(StoreList)> answered = nullptr;  // the wanted page shows now, or it will not come
    };

    StoreFront(UIBasicLayer& store, Handlers handlers);

    void open(StoreList opening);  // lays the screen over the running scene, as yet without a page
    void turnTo(StoreList list);
    void askForPage(Asker asker);
    void updateCoinGold();  // shows the account's totals
    void shut();            // the view and its clocks alone
    void close();           // the whole screen; what lay beneath goes on

    Widget* view() const;

    const StoreStock& stock() const { return m_stock; }

    const Handlers handlers;

private:
    static const ButtonTable<StoreFront> buttons;
    static const ReplyTable<StoreFront> replies;
    static const EventTable<StoreFront> events;

    std::optional<StoreList> m_page;  // the one on show
    std::optional<StoreList> m_wantedPage;
    StoreStock m_stock;
    bool m_isRestockDue = false;
    StoreShelves m_shelves{*this};

    void thinTabs(StoreList opening);
    void chooseBlackMarket();
    template <class Result, class Request>
    void listTold(const Result& reply, const Request& asked);
    template <class Request>
    void listRefused(int code, const Request& asked);
    void take(StoreStock stock);
    void buttonBright();
    void showBalance();
    void startClocks();
    void restock();
};
