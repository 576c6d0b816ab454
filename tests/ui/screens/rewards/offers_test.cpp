// The gift pack, the holiday sale, and the windows of events and the race.
#include "core/doors/offers.h"

#include "core/doors/main_city.h"
#include "core/doors/quest_book.h"
#include "data/models/account.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "data/static/records/cities.h"
#include "support/sea_test.h"
#include "support/test_tables.h"
#include "ui/framework/prompt.h"
#include "wire/city.h"
#include "wire/racing.h"
#include "wire/rewards.h"
#include "wire/store.h"

namespace {

class Offers : public ScreenTest {
protected:
    // The purse is filled before the layer is made, as the price is later weighed against it.
    void openGiftPack(int64_t golds) {
        owns({.coins = 0, .golds = golds});
        scene().add(doors::createGiftLayer());
        settle();
        seconds(0.5);
    }

    static std::string notice() { return text("label_dropitem_tiptext"); }
};

TEST_F(Offers, AGiftPackIsBoughtPastAWarningAndAFullBag) {
    const auto& buttonShown = watch(doors::showGiftPackBg);
    // A value below zero makes the port unfriendly, which puts a warning between the buy button
    // and the price.
    AccountData::getInstance().curCityFriendValue = -1;
    answers<wire::GetOnsaleItemsResult>(
        R"({"remainTime": 50, "timeLevelGood": {"uniqueid": 7, "nticket": 60}})");
    openGiftPack(90);
    tap("button_buy_price");
    EXPECT_EQ(notice(), "TIP_UNFRIENDLY_PORT");
    tap("button_error_yes");
    EXPECT_EQ(text("label_cost_num"), "60");
    // A full bag does not end the purchase. Once the notice is confirmed, the price question is
    // still there and the same button tries again.
    refuses<wire::BuyOnsaleItemsResult>(104);
    tap("button_n_yes");
    EXPECT_EQ(notice(), "TIP_NTICKETSHOP_BAG_FULL");
    tap("button_error_yes");
    answers<wire::BuyOnsaleItemsResult>(R"({"golds": 0, "coins": 5})");
    tap("button_n_yes");
    EXPECT_EQ(sent<wire::BuyOnsaleItems>()->uniqueid, 7);
    // The purse takes the amounts of the reply, 5 coins and no gold. Subtracting the price on this
    // side would have left 90 - 60 = 30 gold.
    EXPECT_EQ(hero().money(), (Money{5, 0}));
    EXPECT_EQ(buttonShown.size(), 1u);
    EXPECT_FALSE(sees("UIPackageDeals"));
    EXPECT_EQ(notice(), "TIP_MIANCITY_GIFT_PACKAGE_BUYGOODS_SUCC");
}

TEST_F(Offers, NoGiftPackIsSoldWithoutGoldTimeOrOffer) {
    // The price is one gold more than the player has, so a question comes up instead of the
    // purchase.
    answers<wire::GetOnsaleItemsResult>(R"({"remainTime": 4, "timeLevelGood": {"nticket": 90}})");
    openGiftPack(89);
    tap("button_buy_price");
    EXPECT_TRUE(sees("button_confirm_yes"));
    seconds(3);
    // When the offer runs out, the window closes and takes the question standing over it along.
    EXPECT_FALSE(sees("UIPackageDeals") || sees("button_confirm_yes"));

    // Three ways to have nothing to sell: a refusal, a time without goods, and goods without a
    // time. The window stays open without a buy button, and the player closes it.
    for (const char* reply : {R"({"failed": 1})", R"({"remainTime": 50})", R"({"timeLevelGood": {}})"}) {
        answers<wire::GetOnsaleItemsResult>(reply);
        openGiftPack(500);
        EXPECT_FALSE(sees("button_buy_price")) << reply;
        tap("button_close");
    }
}

TEST_F(Offers, AHolidayExchangeRefreshesTheSaleOrNamesWhatIsShort) {
    putText("IDS_ChristmasShop_BUY_FAILE", "no [cost_item_name]");
    // The reply is put together anew for each amount left, so that the same offer can be on sale
    // first and sold out later.
    const auto sells = [this](int left) {
        answers<wire::GetHolidaySaleResult>(
            R"({"items": [{"unique_id": 5, "type": 1, "item_id": 23, "cost_item_id": 24, "left_amount": )" +
            std::to_string(left) + "}]}");
    };
    sells(1);
    openWindow(_UI_MAIN_CHRISTMAS);
    refuses<wire::BuyHolidaySaleItemResult>(2);
    tap("offer_5/button_buy_price");
    tap("button_n_yes");
    EXPECT_EQ(sent<wire::BuyHolidaySaleItem>()->unique_id, 5);
    // Error 2 means that the thing to pay with is short. The name put into the text is that of
    // item 24, the cost, and not of item 23, the goods.
    EXPECT_EQ(notice(), "no Ship's Biscuit");

    answers<wire::BuyHolidaySaleItemResult>("{}");
    // Set before the purchase is confirmed, because the sale is asked for again right after it.
    // With nothing left, the offer disappears.
    sells(0);
    tap("offer_5/button_buy_price");
    EXPECT_FALSE(UIManager::GetUIInst(_UI_TIP));
    tap("button_n_yes");
    EXPECT_EQ(askedFor(_UI_TIP), "IDS_ChristmasShop_BUY_SUCCESSUFL");
    EXPECT_FALSE(sees("offer_5"));
}

TEST_F(Offers, AHolidaySaleThatIsRefusedOrEmptyIsToldAndCloses) {
    for (const char* reply : {R"({"failed": 1})", "{}"}) {
        answers<wire::GetHolidaySaleResult>(reply);
        openWindow(_UI_MAIN_CHRISTMAS);
        frames();
        EXPECT_FALSE(sees("UIMainChristmas")) << reply;
        EXPECT_TRUE(askedFor(_UI_TIP)) << reply;
        // The notice is closed so that the next round's check cannot pass on the one left from
        // this round.
        UIManager::CloseCmd(_UI_TIP);
        frames();
    }
}

TEST_F(Offers, RunningActivitiesComeFirstAndTheOthersSayWhyNot) {
    const auto& books = watch(doors::openTaskLayer);
    ActivityEventData& calendar = ActivityEventData::getInstance();
    // The race has a status but is only due to open, while the two flags beside it make their
    // activities run.
    calendar.eventStatuses = {{.eventId = ActivityEventData::SAIL_RACE, .timeToOpen = 9000}};
    calendar.siegeBase = calendar.nationWarStart = true;
    openWindow(_UI_ACTIVITY_LIST);
    std::vector<int> order;
    for (const std::string row : {"0", "1", "2", "3"})
        order.push_back(widget("ListView_7/" + row + "/button_plane_change")->tag());
    EXPECT_EQ(order, (std::vector{3, 4, 1, 2}));

    // Level 10 is the lowest that may join. At 9 the level is the reason given; at 10 the same row
    // says that the activity is not running.
    for (const auto& [level, tip] :
        {std::pair{9, "TIP_ACTIVITY_EVENTS_JOIN_FAIL_LEVEL"}, {10, "TIP_ACTIVITY_EVENTS_JOIN_FAIL"}}) {
        owns({.exp = DataUtils::GetLevelExp(level)});
        tap("ListView_7/3/button_plane_change");
        EXPECT_EQ(askedFor(_UI_TIP), tip);
    }
    tap("ListView_7/0/button_plane_change");
    EXPECT_EQ(books.size(), 1u);
    EXPECT_FALSE(sees("UIActivityList"));
}

TEST_F(Offers, ACityEventTellsWhatIsLeftToDo) {
    showRealTexts();
    const auto openWith = [this](const std::string& members) {
        // The window asks for the event when it opens. The old one has to be closed first, or the
        // new reply would not be fetched.
        UIManager::CloseUI(UIManager::GetUIInst(_UI_CITY_EVENT));
        answers<wire::GetCityCurrentEventResult>("{" + members + "}");
        openWindow(_UI_CITY_EVENT);
        frames();
    };
    // 40 are needed and 10 are done, so the text speaks of 30 more. After one second 360001
    // becomes 360000 seconds, exactly 100 hours, and hours are not carried over into days.
    openWith(R"("event_id": 2, "event_type": 1, "event_level": 2, "need_id": 1, "need_amount": 40,
        "finished_amount": 10, "left_time": 360001)");
    EXPECT_EQ(text("panel_solutions/text_content"), "Defeat 30 more fleets of The Red Tide.");
    EXPECT_EQ(text("ListView_12/0"), "The harbour is burning.");
    seconds(1);
    EXPECT_EQ(text("label_libao_time"), "100:00:00");
    shot("city_event_severe");

    // The row gives this type a solution text of its own. The reply has no left_time, and so the
    // time panel stays hidden.
    putRow(6, SDCityeventtype{.id = 6, .solution_content = "It will pass."});
    openWith(R"("event_id": 1, "event_type": 6)");
    EXPECT_EQ(text("ListView_12/3"), "It will pass.");
    EXPECT_FALSE(sees("panel_time"));
    // An event id that the tables do not know leaves nothing to show, so the window closes itself.
    openWith(R"("event_id": 77, "event_type": 1)");
    EXPECT_FALSE(sees("UICityEvent"));
}

TEST_F(Offers, TheDailyTasksTellTheirPay) {
    showRealTexts();
    openWindow(_UI_DAILY_TASK_ACTIVITY);
    EXPECT_EQ(text("ListView_7/1/label_sailor_num"), "3");
    EXPECT_EQ(text("text_3"), "200");
    shot("daily_tasks");
}

TEST_F(Offers, TheRacesRankingShowsNamesAsWritten) {
    showRealTexts();
    // The reply echoes the type that was asked for, and its case for type 1 empties the list. One
    // canned reply thus serves both the current race and the last one.
    answers<wire::GetRacingRankingResult>(R"({"type": "$request.type", "players": [
        {"name": "Maren Holt", "nation": 3, "score": 754},
        {"name": "<html><u>Owen</u></html>", "nation": 1, "score": 3723}],
        "$cases": [{"$if": {"$request.type": 1}, "players": []}]})");
    openWindow(_UI_SAIL_RACING);
    tap("button_ranking");
    frames();
    // Names come from players, so the markup in one must appear as plain characters and not format
    // the label.
    EXPECT_EQ(text("listview_rows/1/label_name"), "<html><u>Owen</u></html>");
    EXPECT_EQ(text("listview_rows/1/label_time"), "01:02:03");
    shot("race_ranking");
    tap("UISailRacingRanking/button_last");
    EXPECT_EQ(text("UISailRacingRanking/label_window"), "The last race");
    // The rows of the current race must be gone, not left standing under the title of the last
    // one.
    EXPECT_FALSE(sees("UISailRacingRanking/button_last") || sees("listview_rows/0"));
}

TEST_F(Offers, TheRacesWindowSeesItGoOnAndClose) {
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    // The race ends after 3 seconds. The 60 seconds already used are counted on here, so two
    // seconds later the label reads 62, as 00:01:02.
    answers<wire::GetRacingEventDetailResult>(R"({"left_time": 3})");
    answers<wire::GetRacingStatusResult>(R"({"in_event": 1, "use_time": 60})");
    openWindow(_UI_SAIL_RACING);
    seconds(2);
    EXPECT_EQ(text("label_used_time"), "00:01:02");
    // Has to be in place before the 3 seconds are over, when the window learns the status anew.
    // Without an event_status the race counts as closed.
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1}]})");
    seconds(2.5);
    EXPECT_EQ(text("label_clock"), "IDS_RACE_OPENS_IN");
}

using RaceAtSea = SeaTest;

TEST_F(RaceAtSea, TheSeaGoesOnWhenTheWindowCloses) {
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    answers<wire::GetRacingEventDetailResult>(R"({"left_time": 100})");
    answers<wire::GetRacingStatusResult>(R"({"in_event": 1})");
    putToSea();
    tap("image_sailracing");
    // Opened from the sea, with the race already joined, the window has no start button. It holds
    // the sea for as long as it is open.
    EXPECT_FALSE(sees("UISailRacing/button_start"));
    shot("race_at_sea");
    EXPECT_TRUE(sea().isHeld());
    tap("UISailRacing/button_close");
    frames();
    EXPECT_FALSE(sea().isHeld());
}

}  // namespace
