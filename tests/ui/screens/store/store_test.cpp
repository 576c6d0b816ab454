/*
 * Drives the store screen through its door, with scripted server replies, and checks what the
 * player sees and what is sent. A test sets the reply first, then opens a page, taps an offer and
 * answers the dialog; a reply set while the page is open is met by its next request. The tests
 * cover quantities, restocks, refusals, escorts, boosts and the way the store lies over other
 * windows. The last fixture repeats the visit on a voyage, where closing the store also decides
 * whether the ship moves on.
 */
#include "ui/screens/store/store.h"

#include "core/doors/details.h"
#include "core/doors/expedition.h"
#include "core/doors/main_city.h"
#include "core/doors/session.h"
#include "data/legacy/city_kinds.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "engine/ui/controls.h"
#include "host/desktop/finder.h"
#include "net/requests/racing.h"
#include "support/plain_screen.h"
#include "support/sea_test.h"
#include "support/wild_messages.h"
#include "ui/common/details/sources.h"
#include "ui/scenes/scene.h"
#include "wire/racing.h"
#include "wire/rewards.h"
#include "wire/store.h"

namespace {

class Store : public ScreenTest {
protected:
    using Market = wire::GetNTicketMarketItemsResult;
    using Activities = wire::GetNTicketMarketActivitiesResult;
    using Order = wire::BuyNTicketMarketItem;

    static constexpr int HOME = 3, ABROAD = 4;
    static constexpr const char* NOTICE = "label_dropitem_tiptext";

    // The two cities differ, so the player is away from his birthplace unless a test moves him;
    // the senior escort is refused at home.
    Store() {
        hero().bornCityId = HOME;
        hero().lastCityId = ABROAD;
    }

    void visit(StorePage page) {
        doors::store(page);
        settle();
    }

    // Type 2 marks the list as the black market's. The members are pasted in before the closing
    // brace, so they must be valid JSON without a trailing comma.
    void sell(const std::string& members) {
        answers<Market>(R"({"type": 2, "maxPackageSize": 90000, )" + members + "}");
    }

    // The pause lets the dialog or notice come up before the test reads it or taps on it.
    void buy(int offer) {
        tap("offer_" + std::to_string(offer) + "/button_buy_price");
        seconds(0.4);
    }

    void leave() { tap("UIStore/button_close"); }
};

TEST_F(Store, AQuantityCostsItsShareOfTheExactPrice) {
    const auto& disguises = watch(doors::flushSudanMaskNum);
    sell(R"("golds": 8, "items": [{"uniqueId": 7, "itemId": 21, "count": 5, "member_price": 250}])");
    visit(StorePage::blackMarket);
    buy(7);
    tap("button_minus");
    EXPECT_EQ(text("label_dropitem_num"), "x 1");
    // At 2.50 a pack, three packs cost 7.50, shown as 8, which is all the gold there is. Rounding
    // the price of one pack first would make it 9 and stop at two. The fourth pack would cost 10,
    // so the last taps change nothing.
    for (int taps = 0; taps < 4; ++taps) tap("button_plus");
    EXPECT_EQ(text("label_dropitem_num"), "x 3");
    EXPECT_EQ(text("label_cost_num"), "8");
    tap("button_n_yes");
    EXPECT_EQ(sent<Order>()->uniqueId, 7);
    // The order counts packs, not the five pieces in each.
    EXPECT_EQ(sent<Order>()->count, 3);
    EXPECT_TRUE(sent<wire::GetNTicketMarketItems>());
    EXPECT_TRUE(disguises.empty());
}

TEST_F(Store, ARestockKeepsTheDialogOnlyOfAnOfferThatIsStillTheSame) {
    const std::string head = R"("blackMarketLeftTime": 2, "randomItem": [)";
    // This piece also closes the array, so it has to come last when another offer is put before
    // it.
    const std::string kit = R"({"uniqueId": 7, "itemId": 21, "member_price": 4}])";
    sell(head + kit);
    visit(StorePage::blackMarket);
    buy(7);
    // Offer 7 moves to second place but keeps its item and price, so the open dialog outlives the
    // restock and still orders 7.
    sell(head + R"({"uniqueId": 8, "itemId": 22, "member_price": 9}, )" + kit);
    seconds(2);
    EXPECT_TRUE(sees("offer_8"));
    tap("button_n_yes");
    EXPECT_EQ(sent<Order>()->uniqueId, 7);

    buy(7);
    // The same id now costs 40 instead of 4, and a yes would agree to a price the player has not
    // seen, so the dialog has to go.
    sell(head + R"({"uniqueId": 7, "itemId": 21, "member_price": 40}])");
    seconds(2);
    EXPECT_FALSE(sees("button_n_yes"));
}

TEST_F(Store, ALateOrRefusedListLeavesThePageAlone) {
    visit(StorePage::silver);
    // The sailor house's list is held until the player has already gone on to the black market,
    // and arrives when nobody waits for it.
    holdsBack<Activities>();
    doors::store(StorePage::sailorHouse);
    doors::store(StorePage::blackMarket);
    refuses<Market>(1);
    release();
    EXPECT_EQ(text("label_title_v"), "TIP_STORE_TITLE_3");
    EXPECT_EQ(text(NOTICE), "TIP_NTICKET_GETGOODINFO_FAIL");
    seconds(0.4);
    // The notice lies over the shelf and must be closed before an offer can be tapped.
    tap("button_error_yes");
    buy(42);
    tap("button_n_yes");
    // The black market's list is type 2, so an order of type 1 shows that the shelf of the first
    // visit is still the one in use.
    EXPECT_EQ(sent<Order>()->type, 1);
    EXPECT_EQ(sent<wire::GetNTicketMarketItems>()->type, 1);
}

TEST_F(Store, ARefusedRestockWaitsAtZeroAndIsAskedForAgain) {
    answers<Activities>(R"({"type": 3, "activitiesLeftTime": 1})");
    visit(StorePage::sailorHouse);
    refuses<Activities>(1);
    forgetSent();
    seconds(5.5);
    EXPECT_EQ(text("label_time"), "00:00:00");
    // One second runs out, one request is refused, and the next try is still to come after 5.5
    // seconds. It falls within the following second, when the new answer is ready.
    EXPECT_EQ(sentCount<wire::GetNTicketMarketActivities>(), 1);
    // The player did not ask for this restock, so its refusal brings up no notice.
    EXPECT_FALSE(sees("label_dropitem_tiptext"));
    answers<Activities>(R"({"type": 3, "activitiesLeftTime": 90061})");
    seconds(1);
    // 90061 seconds are one day, one hour, one minute and one second; the clock leaves out the
    // day.
    EXPECT_EQ(text("label_time"), "01:01:01");
}

TEST_F(Store, TellsWhyAnOfferCannotBeHad) {
    // An escort's button can be touched only with the city on the screen.
    PlainScreen::at(SCENE_TAG::city);
    int village = 1;
    while (!isVillage(village)) ++village;
    const std::string kit = R"("items": [{"uniqueId": 1, "itemId": 21, "count": 1, "member_price": 99900}])";
    const std::string primary = R"("items": [{"uniqueId": 1, "itemId": 10003, "member_price": 50000}])";
    const std::string senior = R"("items": [{"uniqueId": 1, "itemId": 10002, "member_price": 2550}])";
    const std::string ship = R"("randomShip": [{"uniqueId": 1, "itemId": 1, "member_price": 1}])";

    // The order of the checks shows in the pairs. A kit of 200 does not fit into the 100 left, and
    // the full bag is told before the missing gold. Likewise a cooling escort is told before the
    // village that cannot use it.
    const struct {
        std::string stock;
        int city;
        const char* told;
    } cases[] = {
        {kit + R"(, "currentPackageSize": 89900)", ABROAD, "TIP_NTICKETSHOP_BAG_FULL"},
        {kit, ABROAD, "TIP_GOLD_NOT_CONTENT"},
        {senior + R"(, "golds": 25)", village, "TIP_GOLD_NOT_CONTENT"},
        {senior, HOME, "TIP_ESCORT_HAVE_BEEN_INCITY"},
        {primary + R"(, "deliverServiceCD": 60)", village, "TIP_PRIMARY_ESCORT_IS_COOLING"},
        {primary, village, "TIP_VILLAGE_PRIMARY_ESCORT_CANNOT_USE"},
        {ship, village, "TIP_NO_DOCK"},
    };

    for (const auto& [stock, city, told] : cases) {
        hero().lastCityId = city;
        sell(stock);
        visit(StorePage::blackMarket);
        buy(1);
        EXPECT_EQ(text(NOTICE), told);
        EXPECT_FALSE(sees("button_n_yes")) << told;
        // Each case needs a store opened anew, so that its own stock and city are read.
        UIStore::GetInstance()->remove();
    }
}

TEST_F(Store, AShortageOfGoldLeavesThePlayerAtHisShelf) {
    // A random item is priced in whole gold, so 26 is one more than the purse holds. In hundredths
    // it would be cheap enough to buy.
    sell(R"("golds": 25, "randomItem": [{"uniqueId": 1, "itemId": 21, "member_price": 26}])");
    visit(StorePage::blackMarket);
    buy(1);
    forgetSent();
    // Agreeing to the shortage notice must neither send a request nor take the player away from
    // the shelf.
    tap("button_confirm_yes");
    EXPECT_EQ(sentText(), "");
    EXPECT_TRUE(sees("offer_1"));
}

TEST_F(Store, AnUnfriendlyPortOnlyWarnsOfAShip) {
    AccountData::getInstance().curCityFriendValue = -1;
    sell(R"("randomShip": [{"uniqueId": 1, "itemId": 1, "member_price": 120}])");
    visit(StorePage::blackMarket);
    buy(1);
    EXPECT_EQ(text(NOTICE), "TIP_UNFRIENDLY_PORT");
    // The yes to the warning leads on to the ordinary purchase dialog, where the quantity of a
    // ship is locked.
    tap("button_error_yes");
    seconds(0.4);
    EXPECT_EQ(text("label_cost_num"), "120");
    EXPECT_FALSE(widget("slider_goods_num")->touchable());
}

TEST_F(Store, EscortsStartOnlyFromTheCityWhenCooledAndAskedFor) {
    sell(R"("deliverServiceCD": 2, "items": [{"uniqueId": 1, "itemId": 10003, "member_price": 100}])");
    visit(StorePage::blackMarket);
    seconds(2.1);
    // The cooldown of two seconds is over by now, so only the missing city still keeps the button
    // shut.
    EXPECT_FALSE(widget("button_buy_price")->touchable());
    leave();

    PlainScreen::at(SCENE_TAG::city);
    visit(StorePage::blackMarket);
    EXPECT_EQ(widget<Button>("button_buy_price")->title(), "00:00:02");
    seconds(2.1);
    EXPECT_EQ(text("label_n_num"), "1");
    buy(1);
    tap("button_n_no");
    // The question about the escort waits for a racing status. After the no, a status asked for by
    // someone else must not bring that question back.
    request::SendGetRacingStatus();
    settle();
    EXPECT_FALSE(sees("button_n_yes"));
}

TEST_F(Store, NobodyInARaceGetsAnEscort) {
    PlainScreen::at(SCENE_TAG::city);
    // The three replies agree with one another: an event is running, time is left in it, and the
    // player takes part.
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    answers<wire::GetRacingEventDetailResult>(R"({"left_time": 60})");
    answers<wire::GetRacingStatusResult>(R"({"in_event": 1})");
    visit(StorePage::blackMarket);
    buy(2);
    EXPECT_EQ(text(NOTICE), "TIP_RACE_ESCORT_TOAST");
}

TEST_F(Store, TheSailorHouseTellsTheCityOfDisguisesAndThePlayerOfRefusals) {
    const auto& disguises = watch(doors::flushSudanMaskNum);
    visit(StorePage::sailorHouse);
    buy(64);
    tap("button_plus");
    tap("button_n_yes");
    // The plus raises the quantity from one to two, and the city is told that number once.
    EXPECT_EQ(disguises, (std::vector<std::tuple<int>>{2}));
    seconds(2.1);
    for (const auto& [code, told] :
        {std::pair{102, "TIP_SAILOR_HOURE_SAILOR_COIN_SHORTAGE"}, {104, "TIP_EXCREATE_BAG_FULL"}}) {
        refuses<wire::BuyNTicketMarketActivitiesResult>(code);
        buy(62);
        tap("button_n_yes");
        seconds(0.4);
        EXPECT_EQ(text(NOTICE), told);
        tap("button_error_yes");
    }
}

TEST_F(Store, ABoostsQuestionNamesTheOneThatRuns) {
    const auto& boosts = watch(doors::updataDorpserviceTime);
    visit(StorePage::blackMarket);
    // The key names the running boost first and the offered one second. A boost with no time left
    // counts as not running, which gives the plain question of the first case.
    const std::tuple<const char*, int, const char*> cases[] = {
        {R"({"service_type": 2, "remain_time": 0})", 3, "TIP_NTICKETSHOP_LOW_DROPS"},
        {R"({"service_type": 1, "remain_time": 9})", 4, "TIP_NTICKETSHOP_LOW_SENIOR"},
        {R"({"service_type": 2, "remain_time": 9})", 3, "TIP_NTICKETSHOP_SENIOR_LOW"},
    };
    for (const auto& [running, offer, question] : cases) {
        answers<wire::GetDropIncreaseRateInfoResult>(running);
        buy(offer);
        EXPECT_EQ(text("label_repair_content"), question);
        tap("button_n_no");
    }
    buy(4);
    tap("button_n_yes");
    EXPECT_EQ(boosts, (std::vector<std::tuple<int64_t, int>>{{7200, 2}}));
}

TEST_F(Store, ARefusalWithoutTotalsEmptiesNoPurse) {
    owns({.coins = 50000, .golds = 120});
    // The zeros in a refusal are no totals; taking them over would show an empty purse until the
    // next update.
    answers<wire::BuyNTicketMarketItemResult>(R"({"failed": 21, "golds": 0, "coins": 0})");
    visit(StorePage::gold);
    buy(42);
    tap("button_n_yes");
    EXPECT_EQ(text("label_gold_num"), "120");
    EXPECT_EQ(hero().money(), (Money{50000, 120}));
}

TEST_F(Store, LiesAboveWindowsAndGivesTheirRootBack) {
    PlainScreen& bank = PlainScreen::at(SCENE_TAG::bank);
    ui::showWaysTo(EarnedCurrency::sailorCoins);
    settle();
    // The store takes the place of the root node while it is open, so it must remember the bank
    // and put it back even when a logout removes it.
    NRScene::SetSceneRootRefNode(&bank);
    visit(StorePage::silver);
    tap("button_n_lucky");
    EXPECT_FALSE(widget("button_open")->touchable());
    NREventManager::PushEvent(EVT_LOGOUT);
    EXPECT_FALSE(UIStore::GetInstance());
    EXPECT_EQ(NRScene::GetSceneRootRefNode(), &bank);
}

// The wild lists of the common storm are of no known type, and never reach the shelves.
TEST_F(Store, WeathersWildLists) {
    WildMessages wild;
    PlainScreen::at(SCENE_TAG::city);
    // Replies are wild except for their type. That has to match the page that asked, or the store
    // would drop the list and the taps below would find nothing to try.
    makesReplies = [&](const ProtobufCMessageDescriptor& type) {
        wire::AnyMessage reply = wild.success(type);
        const auto* market = sent<wire::GetNTicketMarketItems>();
        if (&type == wire::type<Market>.descriptor)
            reinterpret_cast<Market*>(reply.get())->type = market->type;
        if (&type == wire::type<Activities>.descriptor) reinterpret_cast<Activities*>(reply.get())->type = 3;
        return reply;
    };
    for (int round = 0; round < 12; ++round) {
        // Twelve rounds go four times through the three pages with the values 2 to 4.
        visit(StorePage(2 + round % 3));
        for (const char* name : {"button_buy_price", "button_plus", "button_n_yes", "Button_1"}) {
            // A wild list may leave out any of these widgets, so each is looked up first and
            // tapped only if it is there.
            if (Node* target = finder::find(name)) tapAt(finder::aimAt(*target).point);
            seconds(0.4);
        }
        if (UIStore* store = UIStore::GetInstance()) store->remove();
    }
}

class StoreAtSea : public SeaTest {
protected:
    void visit(StorePage page) {
        doors::store(page);
        settle();
    }
};

TEST_F(StoreAtSea, HasFewerPagesAndLetsTheShipSailOnUnlessAnEncounterWaits) {
    putToSea();
    visit(StorePage::gold);
    EXPECT_FALSE(sees("button_n_black") || sees("button_n_sailor"));
    shot("store-at-sea");
    tap("UIStore/button_close");
    EXPECT_TRUE(voyage().isMoving());

    // The encounter lasts as long as this object lives, which is to the end of the test. It has to
    // be kept in a variable, or the second close would find nothing to wait for.
    const Hold encounter = hud().encounter();
    visit(StorePage::gold);
    tap("UIStore/button_close");
    EXPECT_FALSE(voyage().isMoving());
}

TEST_F(StoreAtSea, SuppliesAnExpeditionButNotFromTheBlackMarket) {
    putToSea();
    openWindow(_UI_LANDWARRIOR_TROOPS);
    visit(StorePage::sailorHouse);
    tap("UIStore/button_close");
    // The expedition's window is still open under the store, so closing the store alone does not
    // set the ship moving.
    EXPECT_FALSE(voyage().isMoving());

    visit(StorePage::sailorHouse);
    tap("button_n_black");
    EXPECT_FALSE(sent<wire::GetNTicketMarketItems>());
}

}  // namespace
