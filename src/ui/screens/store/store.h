// The store: silver for gold, the black market with its escorts and boosts, the sailor house, the lucky
// chest. doors::store lays it over whatever is on show; the scene owns it, and each visit has its own. Main
// thread only.
//
// StoreFront has the pages, StoreShelves draws them, and StorePurchases sells from them. This class adds what
// explains the offers.
#pragma once
#include "ui/screens/store/front.h"
#include "ui/screens/store/purchases.h"

class UIStore : public UIBasicLayer {
public:
    static UIStore* GetInstance();  // of the running scene; null while it is closed
    static void openNticketStoreLayer(StorePage page);

    UIStore();
    void onEnter() override;
    void onExit() override;

private:
    static const ButtonTable<UIStore> buttons;

    StoreFront m_front;
    StorePurchases m_purchases{m_front};
    WeakPtr<Node> m_savedRootNode;

    void CloseUIStore() { m_front.close(); }

    void pageAnswered();
    void propItem_callfunc(const StoreOffer& offer);
    void escortExplain(const StoreOffer& service, const std::string& explanation);
};
