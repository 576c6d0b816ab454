/*
 * Checks the two paid escorts in the dock's trade dialog: one brings the player home, the other to
 * a city picked from a list. Offers, prices and the cooldown come from the store's reply, while
 * the player's present city and the state of a race decide whether an escort may be used. A
 * purchase is followed from the button through the question to the text shown on arrival.
 */
#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "dock_test.h"
#include "ui/common/cities/city_list.h"
#include "wire/racing.h"
#include "wire/rewards.h"
#include "wire/store.h"

namespace {

using DockEscorts = DockTest;

TEST_F(DockEscorts, TheEscortHomeCoolsDownAndThenNamesTheHomeCity) {
    // Arrival is checked by the city's name within a sentence, which text keys alone would not
    // contain.
    showRealTexts();
    answers<wire::GetNTicketMarketItemsResult>(
        R"({"deliverServiceCD": 5, "items": [{"itemId": 10003, "uniqueId": 1, "member_price": 123456}]})");
    enter();
    press("button_automatictrade");
    // The wait of 5 seconds already shows 4 here, so the 4 seconds below use it up.
    EXPECT_EQ(widget<Button>("image_escort/button_buy_price")->title(), "00:00:04");
    tap("image_escort/button_buy_price");
    EXPECT_FALSE(sees("button_n_yes"));
    seconds(4);
    // The reply lists item 10003 alone, so the second escort has nothing to sell.
    tap("image_escort_0/button_buy_price");
    EXPECT_FALSE(askedFor(_UI_COMMON_CITY_LIST)) << "that one is not on offer";

    // The price comes in hundredths and is rounded, not cut: 123456 is 1,234.56 and shows as
    // 1,235.
    EXPECT_EQ(text("image_escort/label_n_num"), "1,235");
    press("image_escort/button_buy_price");
    tap("button_n_yes");
    seconds(10);
    EXPECT_NE(text("text_content").find(getCityInfoByID(1).name), std::string::npos);
}

TEST_F(DockEscorts, NoEscortHomeLeavesFromHomeOrFromAVillage) {
    CITYINFO village = getCityInfoByID(KINGSMOUTH);
    village.id = 70, village.type = 5;
    tables().m_cities.put(70, village);
    // City 1 is bornCityId, and 70 is the copy of Kingsmouth turned into a village by type 5.
    for (const auto& [cityId, isOffered] : {std::pair{1, false}, {70, false}, {KINGSMOUTH, true}}) {
        hero().lastCityId = cityId;
        enter();
        press("button_automatictrade");
        press("image_escort/button_buy_price");
        EXPECT_EQ(sees("button_n_yes"), isOffered) << cityId;
    }
}

TEST_F(DockEscorts, TheOtherGoesToAVisitedLicensedCity) {
    showRealTexts();
    enter();
    push<wire::GetNTicketMarketItemsResult>();
    EXPECT_FALSE(sees("image_escort")) << "the store's offers are not the dock's";
    press("button_automatictrade");
    press("image_escort_0/button_buy_price");
    // Four cities are licensed, Kingsmouth among them, but two rows remain, with Havenstad first.
    EXPECT_EQ(widget<List>("listview_1")->count(), 2);
    press("listview_1/0");
    tap("button_n_yes");
    EXPECT_EQ(sent<wire::BuyNTicketMarketItem>()->extra_id, HAVENSTAD);
    seconds(10);
    EXPECT_NE(text("text_content").find(getCityInfoByID(HAVENSTAD).name), std::string::npos);
}

TEST_F(DockEscorts, ThereIsNoneInARaceThatHasTimeLeft) {
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    answers<wire::GetRacingStatusResult>(R"({"in_event": 1})");
    // Being entered in the race is not enough: with no time left the escorts are back.
    for (const int secondsLeft : {60, 0}) {
        answers<wire::GetRacingEventDetailResult>("{\"left_time\": " + std::to_string(secondsLeft) + "}");
        enter();
        press("button_automatictrade");
        EXPECT_EQ(sees("image_escort"), secondsLeft == 0);
    }
}

}  // namespace
