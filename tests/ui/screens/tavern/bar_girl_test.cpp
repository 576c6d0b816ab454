/*
 * Follows a talk with the bar girl, from the chat button of the tavern to drinks, presents,
 * gossip, maps and directions. Each test scripts the tavern's reply and opens the talk, then sets
 * the replies to the next requests and taps through her dialogs. Her favour comes in as prestige
 * and decides the hearts, the wording and the prices. The last test builds her alone on a bare
 * layer.
 */
#include "data/static/records/cities.h"
#include "data/static/records/presentation.h"
#include "data/static/records/tavern.h"
#include "engine/graphics/figure.h"
#include "tavern_test.h"
#include "wire/racing.h"
#include "wire/tavern.h"

namespace {

class TavernBarGirl : public TavernTest {
protected:
    void talk(const std::string& members = R"("barGirlPrestige": 0)") {
        enter(members);
        press("panel_tavern/button_chat");
    }

    // Rows count from 0, and the same list view serves both the kinds of gossip and the maps below
    // them.
    void pick(int row) { press("listview_1/" + std::to_string(row) + "/button_option_1"); }

    // Her words appear bit by bit, so the text is read only after two seconds.
    std::string speech() {
        seconds(2);
        return text("label_content");
    }

    // Hearts that are not reached may exist as hidden children, so only the visible ones count.
    static int hearts() {
        return int(std::ranges::count_if(widget("image_bargirl")->children(),
            [](const auto& child) { return child->name() == "image_f" && child->visible(); }));
    }
};

TEST_F(TavernBarGirl, RefusesTheSixthDrink) {
    talk(R"("drinkTimes": 4)");
    answers<wire::TreatBargirlResult>(R"({"prestige": 60})");
    press("button_drink");
    tap("button_s_yes");
    tap("panel_bargirl_dialog");
    // The reply lifts her favour to 60, and the answer already uses the wording of that middle
    // band.
    EXPECT_TRUE(text("label_content").starts_with("TIP_PUP_BARGIRL_MAIE_ACCEPT_DRINK_MID"));
    tap("panel_bargirl_dialog");
    EXPECT_EQ(hearts(), 1);
    // Four drinks came with the tavern's reply and one was just taken, so this is the sixth. It is
    // refused before any price is asked.
    tap("button_drink");
    EXPECT_EQ(speech(), "TIP_PUP_BARGIRL_REFUSE_DRINK_MID");
    EXPECT_FALSE(sees("button_s_yes"));
}

TEST_F(TavernBarGirl, TakesOnlyAChosenPresent) {
    talk();
    answers<wire::GiveBargirlGiftResult>(R"({"prestige": 300, "addPrestige": 10})");
    press("button_gift");
    // Nothing is chosen yet, so the yes must not send a present.
    tap("button_fire_yes");
    EXPECT_FALSE(sent<wire::GiveBargirlGift>());
    seconds(2.1);
    tap("button_item");
    tap("button_fire_yes");
    EXPECT_EQ(sentText(), R"(GiveBargirlGift {"itemId": 28, "itemType": 3})");
    tap("panel_bargirl_dialog");
    EXPECT_EQ(hearts(), 9);
    seconds(3);
    shot("tavern-favour");
}

TEST_F(TavernBarGirl, ALongSpeechWaitsAtEachPage) {
    std::string words;
    // Three hundred letters and the closing word do not fit on one page. The anchor shows that
    // more follows and is gone on the last page.
    for (int word = 0; word < 60; ++word) words += "ahoy ";
    putText("TIP_PUP_BARGIRL_CHAT", words + "end");
    talk();
    tap("panel_bargirl_dialog");
    EXPECT_TRUE(sees("image_anchor"));
    EXPECT_FALSE(speech().ends_with("end"));
    tap("panel_bargirl_dialog");
    EXPECT_TRUE(speech().ends_with("end"));
    EXPECT_FALSE(sees("image_anchor"));
}

TEST_F(TavernBarGirl, FreeGossipLeavesThePurseAlone) {
    talk();
    // A null amount means that no total was sent, and must not be read as a purse of zero.
    answers<wire::GetIntelligenceResult>(R"({"coins": null})");
    tap("panel_chat/button_chat");
    EXPECT_TRUE(speech().starts_with("TIP_LOADING_TEXT_"));
    EXPECT_EQ(hero().coins(), 50000);
}

TEST_F(TavernBarGirl, AsksThePriceOfTheTouchedKind) {
    putRow(3, SDBargirlIntelligence{.id = 3, .price = 500, .available = 1});
    talk(R"("barGirlPrestige": 300)");
    press("button_gossip");
    pick(2);
    // A favour of 300 takes 60 percent off, so 500 becomes 200. The third row must use the price
    // of record 3.
    EXPECT_EQ(text("label_cost_num"), "200");
    tap("button_s_yes");
    EXPECT_FALSE(sent<wire::GetIntelligence>()->has_param);
    EXPECT_EQ(speech(), "IDS_MAIN_TASK_HINT_1");
}

TEST_F(TavernBarGirl, SellsOnlyAWholeMapThatThePlayerHas) {
    // With the other records gone, rows 0 to 2 are exactly maps 1 to 3.
    clearRows<SDTreasuremaps>();
    for (const int id : {1, 2, 3}) putRow(id, SDTreasuremaps{.id = id, .type = 1});
    putText("IDS_BARGIRL_TELLS_TREASURE", "[position]");
    answers<wire::GetAllTreasureMapsResult>(
        R"({"maps": [{"id": 2, "status": 1}, {"id": 3, "status": 2, "location_x": 4, "location_y": 5}]})");
    talk();
    const auto askAboutMap = [this](int row) {
        press("button_gossip");
        pick(5);
        pick(row);
    };
    // The player lacks map 1, has already learned the place of map 3, and has map 2 with its place
    // still unknown. Only map 2 leads to a question and a request.
    askAboutMap(0);
    EXPECT_EQ(speech(), "TIP_TREASUREMAP_UNLOCKED");
    askAboutMap(2);
    EXPECT_EQ(speech(), "(4,5)");
    askAboutMap(1);
    tap("button_s_yes");
    EXPECT_EQ(sentText(), R"(GetIntelligence {"type": 6, "param": 2})");
}

TEST_F(TavernBarGirl, GivesNoDirectionsInARaceAndNoneUnasked) {
    talk();
    // A status that nobody in this talk asked for must not open the list of directions.
    push<wire::GetRacingStatusResult>();
    EXPECT_FALSE(sees("listview_1"));

    press("button_gossip");
    answers<wire::GetRacingStatusResult>(R"({"in_event": 1})");
    pick(0);
    EXPECT_FALSE(sees("panel_search"));
    answers<wire::GetRacingStatusResult>("{}");
    seconds(2.1);
    pick(0);
    EXPECT_TRUE(sees("panel_search"));

    seconds(2.1);
    // The same button name is on both panels; the first tap closes the search on top, the second
    // the list below it.
    tap("button_close_1");
    EXPECT_FALSE(sees("panel_search"));
    tap("button_close_1");
    EXPECT_FALSE(sees("listview_1"));
}

TEST_F(TavernBarGirl, AnAnimatedFigureIsMadeOnce) {
    putRow(KINGSMOUTH, SDCityRes{.id = KINGSMOUTH, .bargirl_res_type = 2, .bargirl_spine_id = 1});
    putRow(1, SDCitySpineRes{.id = 1, .character_body = "dancer", .InitAnim = "sway"});
    talk();
    EXPECT_FALSE(sees("image_bargirl"));
    // Entering the tavern and starting the talk must not each add a figure, so exactly one is
    // expected.
    EXPECT_EQ(std::ranges::count_if(widget("panel_bargirl_dialog")->children(),
                  [](const auto& child) { return as<Figure>(child) != nullptr; }),
        1);
}

TEST_F(TavernBarGirl, AnIconOpensTheDetailsOfItsThing) {
    // The girl keeps references to the members before her. Members are built in the order they are
    // declared, so she has to stay last.
    struct Bar : UIBasicLayer {
        tavern::Visit visit;
        tavern::SpeechBubble bubble{*this};
        tavern::StoryJobs story{*this};
        tavern::BarGirl girl{*this, visit, bubble, story, [] {}};
    };

    showRealTexts();
    open<Bar>().girl.goodCall_func({ThingKind::special, 10002});
    seconds(0.5);
    EXPECT_EQ(text("label_item_name"), "Silver");
}

}  // namespace
