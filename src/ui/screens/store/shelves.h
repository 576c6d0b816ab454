// The part of the store that shows a stock: the silver packs, the tiles of black market and sailor house, the
// chests. It only draws, and tells the store what was touched.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/store/offers.h"

class StoreFront;

class StoreShelves : public ScreenPart {
public:
    explicit StoreShelves(StoreFront& front);

    void updateStoreView(bool isNewPage);  // the same page keeps its category and its place
    void showCooling();                    // of the primary escort, as the stock has it now

private:
    static const ButtonTable<StoreShelves> buttons;

    StoreFront& front;
    StoreCategory m_category = StoreCategory::all;
    WeakPtr<Widget> m_serviceOffer;  // the primary escort's buy button, while its tile is in view

    void showSilverPacks(bool keepsPlace);
    void fillPack(Widget* pack, const StoreOffer& offer, int heap);
    void showTiles();
    void fillTile(Widget* tile, const StoreOffer& offer);
    void showEscortState(Widget* button, StoreService escort);
    void showPrice(Widget* holder, const StoreOffer& offer);
    void updateLuckyChest();
    void openCategories();
    void RefreshItems(StoreCategory category);
};
