/*
 * Drives the companion card, the hero's equipment panel and the warehouse panel by tapping named
 * widgets against scripted server replies. A test sets a reply or refusal before the tap that
 * calls for it, then reads the messages sent and the labels shown. The main concern is when a
 * choice is sent, and what a panel shows after a no or a refusal.
 */
#include "core/doors/companions.h"
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "support/screen_test.h"
#include "ui/screens/character/equipment/panel.h"
#include "ui/screens/character/warehouse/panel.h"
#include "wire/companions.h"
#include "wire/hero.h"
#include "wire/ships.h"
#include "wire/warehouse.h"

namespace {

class CharacterBelongings : public ScreenTest {
protected:
    void openCompanions() {
        app().scene()->add(doors::createCompanionLayer());
        settle();
    }

    void openCard() {
        openCompanions();
        tap("listview_content/1/image_companions_bg_1");
    }

    // Picking and confirming are separate steps: the equip button only marks an entry of the list
    // that the slot opens, and button_ok puts it into effect.
    void wearFirst(const char* slot) {
        tap(slot);
        tap("image_items_1/button_equip_items");
        tap("button_ok");
    }
};

TEST_F(CharacterBelongings, ACompanionsChangesAreSentWhenTheCardCloses) {
    openCard();
    tap("button_close");
    EXPECT_FALSE(sent<wire::EquipCompany>());
    tap("listview_content/1/button_captain_head");
    wearFirst("button_wuqi");
    // Confirming a piece changes the card's numbers at once but sends nothing; the change goes out
    // when the card closes.
    EXPECT_EQ(sentText(), "");
    EXPECT_EQ(text("label_atk_num"), "78");
    seconds(3);
    tap("button_close");
    EXPECT_EQ(sent<wire::EquipCompany>()->weaponId, 706);
    EXPECT_TRUE(sent<wire::GetCompanies>());
}

TEST_F(CharacterBelongings, ANoToTakingOffForgetsThePick) {
    answers<wire::GetEquipableItemsResult>(
        R"({"type": 3, "items": [{"id": 706, "iid": 46, "num": 1}, {"id": 703, "iid": 43, "num": 1}]})");
    openCard();
    wearFirst("button_wuqi");
    seconds(3);
    tap("button_wuqi");
    tap("image_items_1/button_equip_items");
    tap("button_uninstall");
    tap("button_confirm_no");
    // After the no, button_ok must neither take off the worn piece nor put on the one picked
    // before it, so the attack stays at 78.
    tap("button_ok");
    EXPECT_FALSE(sees("button_uninstall"));
    EXPECT_EQ(text("label_atk_num"), "78");
}

TEST_F(CharacterBelongings, ARebirthNeedsItsGoldAndTheCardGoesWithItsEntry) {
    const auto& store = watch(doors::store);
    openCard();
    // Set once the card is open, so that the list fetched after the rebirth comes back empty. In
    // the loop 29 must come before 30: one gold short leads to the store, while 30 closes the card
    // along with its entry.
    answers<wire::GetCompaniesResult>("{}");
    for (const int golds : {29, 30}) {
        owns({.golds = golds});
        tap("button_reborn");
        tap("button_n_yes");
        EXPECT_EQ(bool(sent<wire::CompanionRebirth>()), golds == 30);
    }
    EXPECT_EQ(store.size(), 1u);
    EXPECT_FALSE(sees("button_reborn"));
}

TEST_F(CharacterBelongings, CompanionsThatWereNeverListedCanBeOpenedAgain) {
    // Without a reply there is no list to show, and a layer left in the scene would stand in the
    // way of opening it again.
    isSilent = true;
    openCompanions();
    EXPECT_FALSE(app().scene()->find("companions"));
}

TEST_F(CharacterBelongings, TheEquipmentPanelKeepsItsOwnCountAndUndoesARefusal) {
    open<UICenterCharactorEquip>();
    wearFirst("button_wuqi");
    EXPECT_EQ(text("label_atk_num"), "60");
    seconds(3);
    refuses<wire::EquipHeroResult>(1);
    wearFirst("button_wuqi");
    EXPECT_EQ(sent<wire::EquipHero>()->weaponId, 703);
    tap("button_error_yes");
    tap("button_wuqi");
    EXPECT_EQ(sentText(), "");
    EXPECT_EQ(text("label_current_itemname"), "Admiral's Sabre");
}

TEST_F(CharacterBelongings, TheWarehousePanelTakesDropsAndStores) {
    answers<wire::GetWarehouseItemsResult>(R"({"capacity": 100,
        "curCityGoods": {"cityId": 3, "goods": [{"itemId": 1, "amount": 4, "id": 71}]},
        "otherGoods": [{"cityId": 4, "goods": [{"itemId": 25, "itemType": 3, "amount": 2, "id": 72}]}]})");
    const auto settleDown = [] { seconds(3); };
    open<UICenterLocal>();
    settleDown();
    // In the current city's tab the stored goods begin at cell 2, because cell 1 opens the list of
    // things to store. In another city's tab they begin at cell 1. Messages name the stack's id,
    // 71 or 72, not its itemId.
    tap("button_items_goods_bg_2");
    tap("button_take");
    tap("button_confirm_yes");
    EXPECT_EQ(sent<wire::WarehouseOpration>()->id, 71);
    EXPECT_EQ(sent<wire::WarehouseOpration>()->count, 4);
    settleDown();

    tap("button_city_1");
    EXPECT_FALSE(widget("button_takeall")->bright());
    tap("button_items_goods_bg_1");
    EXPECT_FALSE(sees("button_take"));
    tap("button_drop");
    tap("button_yes");
    EXPECT_EQ(sent<wire::WarehouseOpration>()->id, 72);
    settleDown();

    tap("button_city_0");
    answers<wire::WarehouseOprationResult>(R"({"actionCode": 2, "count": 4})");
    tap("button_takeall");
    tap("button_confirm_yes");
    settleDown();

    tap("button_items_goods_bg_1");
    tap("listview_item/0/panel_itemdetails");
    tap("button_Slider_yes");
    EXPECT_FALSE(sent<wire::SaveItemsToWarehouse>());
    tap("button_confirm_yes");
    EXPECT_EQ(sent<wire::SaveItemsToWarehouse>()->item_amount, 40);
}

TEST_F(CharacterBelongings, AnExpansionThatIsTooDearLeadsToTheStoreAndBack) {
    answers<wire::GetWarehouseItemsResult>(R"({"capacity": 20000, "curCityGoods": {"cityId": 3}})");
    refuses<wire::ExpandWarehouseResult>(2);
    open<UICenterLocal>();
    for (const char* button :
        {"button_add_slots", "button_n_yes", "button_confirm_yes", "UIStore/button_close"}) {
        seconds(0.5);
        tap(button);
    }
    EXPECT_FALSE(sees("UIStore"));
    EXPECT_TRUE(sees("button_add_slots"));
}

}  // namespace
