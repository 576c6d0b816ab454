/*
 * Tests the tavern's rules as plain functions and small models, with no screen open: who is
 * served, which tasks stand on the board, when the board is renewed, what favour is worth and how
 * gossip is put into words. Server replies are written as JSON and turned into messages, and the
 * player's state is set on the shared hero before a rule reads it. Many cases sit on both sides of
 * a limit, so a shifted comparison shows at once.
 */
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/presentation.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/screens/tavern/speeches.h"
#include "ui/screens/tavern/visit.h"
#include "wire/shared.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

using namespace tavern;

namespace {

class TavernRules : public GameTest {
protected:
    // Goes through begin, as a real reply does, so the derived values such as the capped favour
    // are worked out too. The hero must be set up before the call.
    static Visit visitOf(const std::string& barInfo) {
        Visit visit;
        visit.begin(*messageOf<wire::GetBarInfoResult>(barInfo));
        return visit;
    }
};

TEST_F(TavernRules, ServesByNationWantedListFriendshipAndSize) {
    // The mask helps against a foreign nation and bad friendship alike. The landing fee makes up
    // for bad friendship, but not for being on the wanted list of nation 2. City 12 turns away
    // even a player whom city 3 serves.
    const struct {
        int nation, city;
        const char* barInfo;
        bool serves;
    } cases[] = {
        {3, 3, "{}", true},
        {3, 12, "{}", false},
        {6, 3, R"({"friendValue": 90})", false},
        {6, 3, R"({"friendValue": -5, "usedSudanMask": 1})", true},
        {2, 3, R"({"paid_landing_fee": 1})", false},
        {3, 3, R"({"friendValue": -1})", false},
        {3, 3, R"({"friendValue": -1, "paid_landing_fee": 1})", true},
    };

    hero().wantedForceIds = {2};
    for (const auto& [nation, city, barInfo, serves] : cases) {
        hero().curCityAreaId = nation;
        hero().lastCityId = city;
        EXPECT_EQ(visitOf(barInfo).servesPlayer, serves) << nation << " " << city << " " << barInfo;
    }
}

TEST_F(TavernRules, PairsTheListsOfOffers) {
    // The id 0 is dropped without using up a place in the other lists, so 15 pairs with 4. Numbers
    // may be hexadecimal (0x1a is 26) or follow a space, and a list that ends early gives 0 or
    // false.
    EXPECT_EQ(offersOf({"12,0,15", "3,4", "0x1a, -2", "7", "1", "0,28"}),
        (std::vector<SideTask>{{12, 3, 26, 7, true, 0}, {15, 4, -2, 0, false, 28}}));
    // Two ids with one core id cannot be paired, so no offer is made at all.
    EXPECT_TRUE(offersOf({"12,15", "3"}).empty());
    EXPECT_FALSE(offersOf({.ids = "1,2", .coreIds = "3,3", .bonuses = "1,0"})[0].hasBonus);
}

TEST_F(TavernRules, ScoresEachFightAtItsPlaceInTheRequest) {
    TaskBoard board;
    board.offers = offersOf({"1,2,3,2", "1,2,3,2", "0,0,0,99"});
    // The request has a place for each offer, and 0 stands where nothing has to be scored. The
    // scores come back in the same places, so the zeros must not be left out.
    EXPECT_EQ(board.npcsToScore(), (std::vector{0, 2, 4, 0}));
    board.scores =
        messageOf<wire::GetNpcScoreResult>(R"({"lowScores": [9, 9, 90], "HigheScores": [9, 9, 90]})");
    std::vector<int> chances;
    for (const SideTask& task : board.offers) chances.push_back(board.winChance(task));
    // The score of 9 gives an even chance and 90 gives none. Offers without a fight to score count
    // as certain.
    EXPECT_EQ(chances, (std::vector{100, 50, 0, 100}));
    board.held = messageOf<wire::TaskDefine>(R"({"taskId": 3, "taskCoreid": 3})");
    std::erase_if(board.offers, [](const SideTask& task) { return task.taskId == 3; });
    // The held task takes the place after the remaining offers, so its score is the last of the
    // four and not the third, where it stood as an offer.
    EXPECT_EQ(board.npcsToScore(), (std::vector{0, 2, 0, 4}));
    board.scores =
        messageOf<wire::GetNpcScoreResult>(R"({"lowScores": [9, 1, 1, 9], "HigheScores": [9, 1, 1, 9]})");
    EXPECT_EQ(board.winChance(board.rows().front()), 50) << "a fight is no easier once it is accepted";
    EXPECT_EQ(timeLimitOf(1, 2, 0), 132);
}

TEST_F(TavernRules, RenewalAsksOnceAndRestsAfterARefusal) {
    // A tick answers whether to ask now, so the sum is the number of requests made in that many
    // ticks.
    const auto asksWithin = [](Renewal& renewal, int ticks) {
        int asked = 0;
        while (ticks--) asked += renewal.tick();
        return asked;
    };
    Renewal renewal;
    EXPECT_EQ(asksWithin(renewal, 5), 0);
    renewal.start(1);
    // The tick that uses up the last second does not ask yet; the next one does. The four after it
    // stay silent, because a request is under way.
    EXPECT_EQ(asksWithin(renewal, 1), 0);
    EXPECT_EQ(asksWithin(renewal, 5), 1);
    // Code 101 lets the next tick ask again, while the other refusal brings a rest of 60 ticks.
    renewal.refused(101);
    EXPECT_EQ(asksWithin(renewal, 1), 1);
    renewal.refused(1);
    EXPECT_EQ(asksWithin(renewal, 60), 0);
    EXPECT_EQ(asksWithin(renewal, 1), 1);
    EXPECT_EQ(timeOfDayText(90061), "01:01:01");
}

TEST_F(TavernRules, SpeechFollowsFavourAndEveryLineHasAText) {
    hero().lastCityId = 3;
    Visit visit = visitOf(R"({"barGirlPrestige": 450, "barTask": {"taskStatus": 1, "completeCityId": 4}})");
    // The reply says 450, but favour is capped at 300.
    EXPECT_EQ(visit.favour, 300);
    // The task was finished in city 4 and the player is in city 3, so her greeting is about the
    // reward.
    EXPECT_EQ(speechKey(ChatKind::greeting, visit, 1), "TIP_PUP_BARGIRL_HELP_TO_COLLECT");

    showRealTexts();
    // The held task would take over the greeting; without it the greeting depends on favour alone.
    visit.board.held = nullptr;
    // The first band ends at 50 and the second at 180; the last wording is for the full 300.
    const std::pair<int, std::string> bands[] = {
        {50, "MIN"}, {51, "MID"}, {180, "MID"}, {181, "MAX"}, {300, "LAR"}};
    for (const auto& [favour, band] : bands) {
        visit.favour = favour;
        EXPECT_EQ(speechKey(ChatKind::giftAccepted, visit, 2), "TIP_PUP_BARGIRL_ACCEPT_GIFT_" + band + "2");
        for (const int variant : {MAN, WOMAN}) {
            hero().gender = variant;
            // Runs through the kinds by number, so smallTalk has to stay the last of them for the
            // check to be complete.
            for (int kind = 0; kind <= int(ChatKind::smallTalk); ++kind)
                EXPECT_NE(tables().tip(speechKey(ChatKind(kind), visit, variant)), "")
                    << favour << " " << kind;
        }
    }
}

TEST_F(TavernRules, FavourLowersPricesAndChoosesGossip) {
    // Each full 5 points take off one percent, and the result is cut down: 99 less one percent is
    // 98.01, so 98. At 505 points the cut would be 101 percent, and the price stops at 0.
    EXPECT_EQ(priceAtFavour(100, 4), 100);
    EXPECT_EQ(priceAtFavour(99, 5), 98);
    EXPECT_EQ(priceAtFavour(100, 300), 40);
    EXPECT_EQ(priceAtFavour(100, 505), 0);
    // At low favour rolls below 40 give class 1, below 70 class 2, below 90 class 3 and the rest
    // class 4. From 50 points on, a roll of 39 already gives class 2.
    for (const auto& [roll, wanted] :
        {std::pair{39, 1}, {40, 2}, {69, 2}, {70, 3}, {89, 3}, {90, 4}, {100, 4}})
        EXPECT_EQ(gossipClass(110, 49, roll), wanted) << roll;
    EXPECT_EQ(gossipClass(110, 50, 39), 2);
    // These types fix the class by themselves; by the roll of 1 all four would be class 1.
    for (const auto& [type, wanted] : {std::pair{105, 1}, {106, 3}, {107, 4}, {108, 2}})
        EXPECT_EQ(gossipClass(type, 0, 1), wanted) << type;
}

TEST_F(TavernRules, ReadsIntelligenceOfAnyShape) {
    showRealTexts();
    using enum Intelligence;

    // The y of a place is turned over within 36000, so 1000 becomes 35000 and 35998 becomes 2, but
    // a treasure map's stays as sent. Entries that are no JSON are passed over, and coordinates of
    // the wrong type count as 0. A city that makes the goods is not named again as a buyer. Where
    // the reply names no goods, the inquiry does.
    const struct {
        Inquiry asked;
        std::vector<const char*> entries;
        const char* holds;
    } cases[] = {
        {{place}, {R"({"type": 1, "x": 5, "y": 1000})", "no json", R"({"type": 109})"}, "(5,35000)"},
        {{place}, {R"({"type": 1, "x": "far", "y": []})"}, "(0,36000)"},
        {{treasureMap}, {R"({"type": 6, "x": 5, "y": 1000})"}, "(5,1000)"},
        {{sideTask}, {R"({"type": 4, "good_id": 4, "city_id": [1, 2, "x", 3], "produce_city_id": [2]})"},
            "Wine? It is made in Santa Brava, and they sell it in Port Aurel, Kingsmouth"},
        {{sideTask}, {R"({"type": 3, "npc_id": 2, "npc_x": 1, "npc_y": 35998, "city_id": 3})"},
            "Red Tide Raider was last seen at (1,2), not far from Kingsmouth"},
        {{goodsSources, 4}, {R"({"type": 7, "city_id": 3})"}, "anybody selling Wine"},
        {{cityGoods}, {R"({"type": 2, "city_id": 4, "goods": [4]})", R"({"type": 2, "city_id": 3})"},
            "Nothing is in great demand in Kingsmouth"},
        {{gossip}, {R"({"type": 107, "good_id": 28, "city_id": [1, 3]})"},
            "Port Aurel, Kingsmouth, they have the finest Silver Comb"},
    };

    for (const auto& [asked, entries, holds] : cases) {
        const std::string speech = parseIntelligence(entries, asked, 0);
        EXPECT_NE(speech.find(holds), speech.npos) << speech;
    }
    EXPECT_NE(parseIntelligence({}, {}, 0), "");
    // An unknown city has no position, so the speech must do without brackets.
    EXPECT_EQ(cityPositionSpeech(999).find('('), std::string::npos);
}

TEST_F(TavernRules, TellsHowTheTasksStand) {
    const auto ofMain = [](const char* status) {
        return mainTaskSpeech(*messageOf<wire::GetMainTaskStatusResult>(status));
    };
    EXPECT_EQ(ofMain(R"({"main_task_id": 2, "main_task_completed_partid": 2, "main_task_part_num": 4})"),
        "IDS_MAIN_TASK_HINT_2");
    EXPECT_EQ(ofMain(R"({"main_task_id": 2, "main_task_completed_partid": 4, "main_task_part_num": 4})"),
        "TIP_BARGIRL_INTELLIGENCE_MAINTASK_DONE");
    EXPECT_EQ(ofMain(R"({"main_task_completed_partid": -1, "completed_all_tasks": 1})"),
        "TIP_BARGIRL_INTELLIGENCE_MAINTASK_ALLDONE");
    EXPECT_EQ(sideTaskSpeech(nullptr), "IDS_BARGIRL_TELLS_NO_TASK");
    // The status says finished, but no time is left, so she calls it late. The message lives until
    // the end of this statement, long enough for the plain pointer.
    EXPECT_EQ(
        sideTaskSpeech(messageOf<wire::TaskDefine>(R"({"taskStatus": 1})").get()), "IDS_BARGIRL_TELLS_LATE");
}

TEST_F(TavernRules, TheFirstOpenFestivalOfACityChoosesHerPicture) {
    // Record 1 names the city but is closed, and record 3 is open but comes later, so record 2
    // wins. Its list shows that the city need not stand first.
    putRow(1, SDFestivalSwitch{.Id = 1, .NeedcityId = "3", .IsOpen = 0});
    putRow(2, SDFestivalSwitch{.Id = 2, .NeedcityId = "5,3", .ResourcePath = "fair.png", .IsOpen = 1});
    putRow(3, SDFestivalSwitch{.Id = 3, .NeedcityId = "3", .IsOpen = 1});
    EXPECT_EQ(barGirlPicture(3), "fair.png");
    EXPECT_EQ(GetShowBarGirlIndex(4), 0);
}

}  // namespace
