// Who is let into the buildings, and what the soldier and the aide say.
#include "city_test.h"
#include "core/doors/quest_book.h"
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/picture_paths.h"
#include "engine/ui/controls.h"
#include "net/protocol.h"
#include "support/test_tables.h"
#include "ui/common/story/present.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

namespace {

// The members are fragments without braces, because cityHas() sets them into the reply after a
// comma, and two of them can be joined by another.
constexpr const char* HOSTILE = R"("friendValue": -1)";
// The hero is wanted here because the city's nation, 1, is among the forces that seek him; its
// place in the list does not matter.
constexpr const char* WANTED = R"("current_city_nation": 1, "wantedForceIds": [2, 1])";

class GuardTest : public CityTest {
protected:
    // Three seconds let a speaker come in and finish a short text. An empty result means that
    // nobody is speaking, so it also serves to check that a talk is over.
    std::string heard() {
        wait(3);
        return sees("label_content") ? text("label_content") : "";
    }

    void goOn() { tap("panel_dialog"); }
};

TEST_F(GuardTest, EachBuildingHasItsOwnGate) {
    // An empty destination means that the visitor was kept outside. Ill will closes the market and
    // the shipyard but not the bank, while a wanted hero is stopped at the bank and still gets
    // into the tavern and the dock. A paid fee or a mask lifts the ban.
    const struct {
        int city;
        const char *data, *building;
        std::optional<SCENE_TAG> destination;
        const char* words;
    } visits[] = {
        {CAPITAL, "", "button_palace", SCENE_TAG::palace, ""},
        {TOWN, "", "button_cityhall", SCENE_TAG::palace, ""},
        {CAPITAL, HOSTILE, "button_market", {}, "TIP_MAIN_ENEMY1"},
        {CAPITAL, HOSTILE, "button_shipyard", {}, "TIP_MAIN_ENEMY1"},
        {CAPITAL, HOSTILE, "button_bank", SCENE_TAG::bank, ""},
        {CAPITAL, R"("friendValue": -1, "paid_landing_fee": 1)", "button_market", SCENE_TAG::market, ""},
        {CLOSED_CITY, HOSTILE, "button_market", {}, "TIP_MAIN_DISGUISE"},
        {CLOSED_CITY, R"("friendValue": -1, "hasSudanMask": 1)", "button_shipyard", SCENE_TAG::shipyard, ""},
        {CAPITAL, WANTED, "button_bank", {}, "TIP_MAINCITY_ESCORT_CHAT"},
        {CAPITAL, WANTED, "button_tavern", SCENE_TAG::tavern, ""},
        {CAPITAL, WANTED, "button_dock", SCENE_TAG::dock, ""},
    };

    for (const auto& visit : visits) {
        SCOPED_TRACE(std::string(visit.building) + " " + visit.data);
        // The city has to be chosen before arrive(), which builds the server's reply from cityId
        // and also forgets the destination of the visit before.
        cityId = visit.city;
        arrive(visit.data);
        tap(visit.building);
        EXPECT_EQ(destination, visit.destination);
        EXPECT_EQ(heard(), visit.words);
    }
}

TEST_F(GuardTest, TheSoldierGrowsPoliteWithFame) {
    // The last character of the text's key is the degree of politeness. The pairs stand on both
    // sides of each limit: levels 20, 50 and 75 are the first of the next degree.
    for (const auto& [level, key] :
        {std::pair{19, '1'}, {20, '2'}, {49, '2'}, {50, '3'}, {74, '3'}, {75, '4'}}) {
        owns({.fame = DataUtils::GetLevelFame(level)});
        EXPECT_EQ(guardTextKey(GuardChat::hostile).back(), key) << level;
    }
}

TEST_F(GuardTest, ATouchEndsTheTypingThenTurnsThePagesThenGoesOn) {
    // The placeholder is 10 bytes long and becomes the hero's name, Anne, which is why the
    // expected text further down is built with substr(10).
    std::string sevenLines = "[heroname]";
    for (int line = 1; line < 7; ++line) sevenLines += "\n港町の門は閉じている。港町の門は閉じている。";
    putText("TIP_MAINCITY_ESCORT_CHAT", sevenLines);
    arrive(WANTED);
    tap("button_market");
    goOn();  // too early: the speaker is still coming
    seconds(1.1);
    const std::string typed = text("label_content"), whole = "Anne" + sevenLines.substr(10);
    EXPECT_TRUE(typed.size() > 5 && typed.size() < whole.size() && whole.starts_with(typed)) << typed;
    // "Anne" and the line break are 5 bytes, and each character after them takes 3 in UTF-8. A
    // remainder would mean that the typing had cut a character in two.
    EXPECT_EQ((typed.size() - 5) % 3, 0u);
    EXPECT_FALSE(sees("image_anchor"));

    // A touch during the typing completes the page and does not turn it; the anchor is the sign
    // that the page is whole.
    goOn();
    EXPECT_TRUE(sees("image_anchor"));
    std::string read = text("label_content");
    // The seven lines fill three pages. The break between two pages replaces a line break, so one
    // is put back to compare with the whole text.
    for (int page = 2; page <= 3; ++page) {
        goOn();
        seconds(1.1);
        read += "\n" + text("label_content");
    }
    EXPECT_EQ(read, whole);
    goOn();
    EXPECT_EQ(heard(), "");
    tap("button_dock");
    EXPECT_EQ(destination, SCENE_TAG::dock);
}

TEST_F(GuardTest, AfterALostFightTheAideGivesWayToTheSoldierWhoTakesTheFee) {
    NRGlobalConfig::AppendConfig("city_landing_fee", 500);
    putText("TIP_HOSTILITY_LANDED_COST", "Pay [num]?");
    arrive(R"("isNewLanding": 1, "reason": 2, "friendValue": -1)");
    city->flushSudanMaskNum(2);
    EXPECT_EQ(heard(), "TIP_MAIN_BATTLE_NPC_FAIL");
    EXPECT_FALSE(widget("button_market")->bright());
    // The task notice is a later job of the arrival and is held until both talks and the question
    // of the fee are done.
    EXPECT_FALSE(askedFor(_UI_TASKNOTICE));
    goOn();
    EXPECT_EQ(heard(), "TIP_MAIN_ENEMY1");
    EXPECT_EQ(text("label_guard"), "TIP_MAIN_GUARD");
    goOn();
    EXPECT_EQ(text("label_dropitem_tiptext"), "Pay 500?");
    // The server's reply names what is left in the purse, and the label takes over this 67 instead
    // of subtracting the fee itself.
    answers<wire::PayLandingFeeResult>(R"({"coins": 67})");
    tap("button_confirm_yes");
    EXPECT_EQ(text("label_coin_num"), "67");
    EXPECT_TRUE(widget("button_market")->bright());
    EXPECT_FALSE(sent<wire::UseSudanMask>());  // a disguise in the bag is not what he agreed to

    EXPECT_EQ(heard(), "");
    EXPECT_TRUE(askedFor(_UI_TASKNOTICE));
    tap("button_market");
    EXPECT_EQ(destination, SCENE_TAG::market);
}

TEST_F(GuardTest, WhoRefusesTheFeeIsStoppedAgain) {
    arrive(HOSTILE);
    // The second round shows that a refusal leaves the ban as it was: the soldier comes again, and
    // still no payment is sent.
    for (int attempt = 0; attempt < 2; ++attempt) {
        tap("button_palace");
        EXPECT_EQ(heard(), "TIP_MAIN_ENEMY1");
        goOn();
        tap("button_confirm_no");
        EXPECT_FALSE(sent<wire::PayLandingFee>());
        EXPECT_EQ(heard(), "");
    }
}

TEST_F(GuardTest, AClosedCityOpensToWhoHasADisguise) {
    cityId = CLOSED_CITY;
    arrive(R"("isNewLanding": 1)");
    EXPECT_EQ(heard(), "TIP_MAIN_DISGUISE");
    goOn();
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_MAIN_USE_PROP2");
    tap("button_error_yes");
    goOn();
    EXPECT_EQ(heard(), "");

    // The bag on the server and the number known to the city are set one by one. With a disguise
    // counted, the same talk ends in an offer to use it.
    serverRemembers("bag.3", R"([{"equipmentId": 62, "amount": 1}])");
    city->flushSudanMaskNum(1);
    tap("button_market");
    // Called for its wait alone; the words were checked at the landing.
    heard();
    goOn();
    tap("button_confirm_yes");
    EXPECT_TRUE(sent<wire::UseSudanMask>());
    EXPECT_EQ(heard(), "");
    tap("button_market");
    EXPECT_EQ(destination, SCENE_TAG::market);
}

TEST_F(GuardTest, TheAidePraisesOnlyATaskThatWasABattle) {
    // A side task counts as a battle when its row names a target_npc, as row 70 does.
    // completeTaskId is 5 both times, so the aide goes by the core id.
    tables().m_sideTaskNumbers.put(70, {.id = 70, .target_npc = {3}});
    arrive(R"("isNewLanding": 1, "completeTaskId": 5, "completeCoreTaskId": 1)");
    EXPECT_EQ(heard(), "");
    showRealTexts();
    tables().m_sideTaskNumbers.put(70, {.id = 70, .target_npc = {3}});
    arrive(R"("isNewLanding": 1, "completeTaskId": 5, "completeCoreTaskId": 70)");
    EXPECT_NE(heard(), "");
    shot("city-aide");
}

TEST_F(GuardTest, ANoviceIsSeenOffWithTwoLinesAndPresents) {
    answers<wire::GetPretaskItemsResult>(R"({"addcoin": 500, "coin": 1500})");
    // The reply is held back so that the main task's status can be set to 9 after the screen is
    // open but before the city's data are handled.
    holdsBack<wire::GetCurrentCityDataResult>();
    arrive();
    protocol().mainTaskStatus = 9;
    release();
    EXPECT_EQ(heard(), "TIP_PORTUGAL_GUIDE_END_FIRSTWORD");
    EXPECT_FALSE(sent<wire::SetMainTaskStatus>()) << "whoever ends the game now is to get the presents too";
    EXPECT_FALSE(askedFor(_UI_TASKNOTICE));
    goOn();
    EXPECT_EQ(heard(), "TIP_PORTUGAL_GUIDE_END_SECONDWORD");
    // The status is reported with the second line and not with the first, so a player who leaves
    // during the first one will meet the farewell again.
    EXPECT_EQ(sent<wire::SetMainTaskStatus>()->status, 10);
    EXPECT_FALSE(askedFor(_UI_GET_NPC_PRESENT));
    answers<wire::GetPretaskItemsResult>("{}");  // the server has given them, and does so once
    goOn();
    EXPECT_TRUE(askedFor(_UI_GET_NPC_PRESENT));
    // The amount comes from the first reply to the request for presents, as the answer has been
    // emptied since. It must therefore have been fetched before the last touch.
    EXPECT_EQ(text("label_coin_num"), "1,500");
    EXPECT_EQ(heard(), "");
    EXPECT_TRUE(askedFor(_UI_TASKNOTICE));
}

TEST_F(GuardTest, TheSoldierAsksNoFeeOfWhoIsWanted) {
    arrive(std::string(HOSTILE) + ", " + WANTED);
    // The chat about ill will is asked for by name, yet being wanted outweighs it: the words
    // change, and no offer to pay follows them.
    city->openGuardChat(GuardChat::hostile);
    EXPECT_EQ(heard(), "TIP_MAINCITY_ESCORT_CHAT");
    EXPECT_EQ(widget<Image>("image_soldier")->picture(), getNpcPath(CAPITAL, FIGUR_SOLDIER));
    goOn();
    EXPECT_FALSE(sees("button_confirm_yes"));
}

TEST_F(GuardTest, GoodsAreListedAsInASentence) {
    showRealTexts();
    const int goods[] = {1, 2, 4};
    EXPECT_EQ(getCityItemName({}), "");
    // The span of one shows a name without any joining word; of three, the first two are parted by
    // a comma and the last by "and".
    EXPECT_EQ(getCityItemName(std::span(goods, 1)), "Wheat");
    EXPECT_EQ(getCityItemName(goods), "Wheat, Salt Fish and Wine");
}

}  // namespace
