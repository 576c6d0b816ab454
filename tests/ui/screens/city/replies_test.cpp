// What the city does with the server's answers, and the hints and entries that follow from them.
#include <set>

#include "core/doors/main_city.h"
#include "core/doors/nation_war.h"
#include "core/doors/pirates.h"
#include "core/doors/quest_book.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/ui/scroll.h"
#include "net/requests/city.h"
#include "net/requests/nationwar.h"
#include "net/requests/pirates.h"
#include "net/requests/rewards.h"
#include "net/requests/sailing.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/framework/prompt.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"
#include "wire/city.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/nationwar.h"
#include "wire/pirates.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

class CityRepliesTest : public ScreenTest {
protected:
    // The guide and the rating are put out of the way, since both would lie over the buttons that
    // these tests tap.
    CityRepliesTest() {
        answers<wire::CheckMailBoxResult>("{}");
        DataUtils::SetBoolForKey("is_show_help_text_button_guide", true, Scope::player);
        DataUtils::SetBoolForKey("evaluation_key", false, Scope::player);
    }

    // The fields are those of the city's data, beside a hero with 1,000 silver and 10 of the premium
    // currency.
    UIMain& arrive(const std::string& fields = R"("failed": 0)") {
        owns({.coins = 1000, .golds = 10});
        // The extra fields follow a comma, so at least one is needed for valid JSON; the default
        // is a member that reports no failure.
        answers<wire::GetCurrentCityDataResult>(
            R"({"data": {"nation": 1, "coin": 1000, "gold": 10, "lastCity": {"cityId": 1}}, )" + fields +
            "}");
        UIMain& city = openAt<UIMain>(SCENE_TAG::city);
        seconds(0.5);
        return city;
    }

    // One ship whose hull held 100 when new. Each point up to holds costs 100 silver, as the price
    // is 10,000, and each point from holds up to 100 costs one of the premium currency. The
    // placeholders are in capitals so that they do not touch the keys hp and hp_max.
    void fleetIs(int hp, int holds) {
        answers<wire::GetFleetAndDockShipsResult>(ui::fill(R"({"shipyard_repair_ship_cost_coin": 1,
            "shipyard_repair_ship_cost_gold": 1,
            "fleetShips": [{"sid": 1, "price": 10000, "hp": HP, "current_hp_max": HOLDS, "hp_max": 100}]})",
            {{"HP", hp}, {"HOLDS", holds}}));
    }

    // Two taps: the hint opens a question, and its button leads on to the repair. Call fleetIs()
    // first, as the ships are asked for on the way.
    void askForRepair() {
        tap("image_hints_dua");
        tap("button_game_exit");
    }

    static float xOf(const char* name) { return widget(name)->position().x; }
};

TEST_F(CityRepliesTest, TheArrivalAsksItsQuestionsInAChain) {
    arrive();
    const std::vector<std::string> names = sentNames();
    auto next = names.begin();
    for (const char* request :
        {"GetCurrentCityData", "GetUserTasks", "CompleteSecondaryTask", "GetDailyReward"}) {
        // The search goes on from the last match, so the four must come in this order, while other
        // requests may lie between them.
        next = std::find(next, names.end(), request);
        ASSERT_NE(next, names.end()) << request;
    }
    EXPECT_EQ(hero().curCityAreaId, 1);  // the reply named no nation
    EXPECT_FALSE(sent<wire::QueryItem>());
}

TEST_F(CityRepliesTest, WithoutItsDataNoAnswerDoesHarmAndTheyAreAskedForAgain) {
    refuses<wire::GetCurrentCityDataResult>(1);
    UIMain& city = openAt<UIMain>(SCENE_TAG::city);
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_MAIN_GET_CITY_FAIL");

    // These replies arrive at a city that never got its data. Each is handled without them, and
    // the bonus shows as "+0" instead of ending the test.
    request::useSudanMask(DISGUISE_ITEM, wished(&city));
    request::payLandingFee(&city);
    request::getInviteBonus(&city);
    city.updataDorpserviceTime(60, 1);
    settle();
    EXPECT_EQ(text("text_amount"), "+0");

    answers<wire::GetCurrentCityDataResult>(R"({"$like": "GetCurrentCityDataResult"})");
    // The button on the error asks for the data again, and with an answer in place the city opens
    // after all.
    tap("button_error_yes");
    EXPECT_TRUE(sees("button_dock"));
}

TEST_F(CityRepliesTest, ARefusedDisguiseIsToldAndNotTriedAgain) {
    UIMain& city = arrive();
    refuses<wire::UseSudanMaskResult>(1);
    request::useSudanMask(DISGUISE_ITEM, wished(&city));
    settle();
    // Exactly one request: a refusal is told to the player and must not start the same attempt
    // over.
    EXPECT_EQ(sentCount<wire::UseSudanMask>(), 1);
    EXPECT_TRUE(askedFor(_UI_TIP));
}

TEST_F(CityRepliesTest, CountingDisguisesDoesNotStandInForCountingTheTasksGoods) {
    // Two counts are asked for on this arrival, one of the disguises and one of goods 2 for the
    // side task. The reply echoes the item that was asked for, so each count can be told from the
    // other, and the delivery may depend on the second alone.
    answers<wire::CheckMailBoxResult>(R"({"sideTaskId": 4, "sideTaskNeedGoodsId": 2})");
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": "$request.item_id.0", "item_count": 3}]})");
    UIMain& city = arrive(R"("current_city_nation": 6)");
    EXPECT_TRUE(city.getIsCanDeliverGoods());
    EXPECT_TRUE(sees("image_unread_4"));
}

TEST_F(CityRepliesTest, SilverMendsTheHullsAndThenPremiumCurrencyRestoresThem) {
    arrive(R"("needRepiredShip": 1)");
    // 10 points of damage cost 1,000 silver and 10 points of wear cost 10 of the premium currency:
    // both purses hold just that much, and it is enough.
    fleetIs(80, 90);
    askForRepair();
    EXPECT_FALSE(sees("button_game_exit"));

    // The server's state after the silver has been spent: the damage is gone and the wear remains,
    // so the hint must stay for the second repair.
    fleetIs(90, 90);
    refuses<wire::GetCurrentCityDataResult>(1);  // which are all there
    tap("button_s_yes");                         // costs the whole purse
    EXPECT_TRUE(sent<wire::RepairAllShips>());
    // A refused request for the city's data would show the button of the error. Its absence tells
    // that the repair goes on without loading the city anew.
    EXPECT_FALSE(sees("button_error_yes") || askedFor(_UI_TIP));

    answers<wire::RepairShipResult>(R"({"coin": 1234})");
    tap("button_n_yes");
    // The amount is taken from the reply to the repair. With nothing left to mend, the hint goes
    // too.
    EXPECT_EQ(text("label_coin_num"), "1,234");
    EXPECT_FALSE(sees("image_hints_dua"));
}

TEST_F(CityRepliesTest, EachRepairIsWeighedAgainstItsOwnCurrency) {
    arrive(R"("needRepiredShip": 1)");
    // 11 points of wear cost one more than the 10 of the premium currency in the purse, so that
    // repair is not offered.
    fleetIs(89, 89);
    askForRepair();
    EXPECT_FALSE(sees("button_n_yes"));
    tap("button_confirm_no");

    // Now there are 11 points of damage, which cost 1,100 silver against 1,000. The lack is told
    // at the tap and not when the window opens, and no request is sent.
    fleetIs(89, 100);
    askForRepair();
    EXPECT_FALSE(askedFor(_UI_TIP_TWO));
    tap("button_s_yes");  // the price is known by then
    EXPECT_TRUE(askedFor(_UI_TIP_TWO));
    EXPECT_FALSE(sent<wire::RepairAllShips>());
}

TEST_F(CityRepliesTest, TheCrewHintStaysUntilTheShipsHaveWhatTheyRequire) {
    arrive(R"("needAddSailors": 1, "currentCrewNum": 11, "maxCrewNum": 100)");
    answers<wire::CalFastHireCrewResult>(R"({"availMaxCrewNum": 10})");
    const auto hireUntilMissing = [this](int missing) {
        // The purse is filled before each hiring: arrive() leaves 1,000 silver, less than the
        // 1,100 below which the hiring window does not open.
        owns({.coins = 2000});
        answers<wire::GetCrewResult>(
            R"({"shipCrew": [{"crewMax": 100, "crewRequire": 40}], "needCrewNum": )" +
            std::to_string(missing) + "}");
        tap("image_hints_sailor");
        tap("button_game_exit");
        tap("button_Supply_yes");
        seconds(2.1);
    };
    // 11 of 100 sailors are aboard, which still gives the first picture; with 10 of 100 the hint
    // changes to the second.
    EXPECT_TRUE(widget<Image>("image_hints_sailor")->picture().ends_with("_1.png"));
    hireUntilMissing(90);
    EXPECT_TRUE(widget<Image>("image_hints_sailor")->picture().ends_with("_2.png"));
    // 60 missing of 100 leaves 40 aboard, exactly what the ships require. The hint goes at that
    // number and does not wait for a full crew.
    hireUntilMissing(60);
    EXPECT_FALSE(sees("image_hints_sailor"));
}

TEST_F(CityRepliesTest, HintsCloseTheirGapsAndTellTheirTime) {
    putText("TIP_DROPBUFF_2", "[time] left");
    answers<wire::CheckMailBoxResult>(R"({"insuranceStatus": 1})");
    UIMain& city = arrive();
    // 76 hours stay 76 hours in the text; they are not turned into days.
    city.updataDorpserviceTime(76 * 3600 + 5 * 60 + 6, 2);
    // The two hints shown take the first two places, 60 apart, although the ones that would stand
    // between them are absent.
    EXPECT_EQ(xOf("image_hints_insurance"), 24);
    EXPECT_EQ(xOf("image_dorp_service"), 84);
    tap("image_dorp_service");
    EXPECT_EQ(text("label_dropitem_tiptext"), "76:05:06 left");
}

TEST_F(CityRepliesTest, AllSixHintsHavePlacesOfTheirOwn) {
    showRealTexts();
    DataUtils::SetBoolForKey("ship_postion_equip_broken_5", true, Scope::player);
    answers<wire::CheckMailBoxResult>(R"({"insuranceStatus": 1})");
    arrive(R"("needRepiredShip": 1, "needAddSailors": 1, "current_package_size": 1, "onsale_remain_time": 900,
        "drop_rate_increase_ramian_time": 60, "service_union_score_left_time": 60)");
    // A set drops equal values, so two hints at the same place would make it smaller than 6.
    // Hidden icons and children that are no images are left out.
    std::set<float> places;
    for (const Node* icon : widget("panel_hints")->childrenInPlace())
        if (icon->visible() && as<Image>(icon)) places.insert(icon->position().x);
    EXPECT_EQ(places.size(), 6u);
    EXPECT_TRUE(sees("image_notify_shipyard"));
    shot("city-hints");
}

TEST_F(CityRepliesTest, TheGiftPackCountsDownAndGoesWithItsShine) {
    arrive(R"("onsale_remain_time": 90061)");
    // 90,061 seconds are a day and 01:01:01. The clock leaves out the day and has already taken
    // off one second.
    EXPECT_EQ(text("label_libao_time"), "01:01:00");
    const Widget* gift = widget("panel_libao/image_icon");
    const int withShine = gift->childCount();

    push<wire::GetCurrentCityDataResult>(R"({"onsale_remain_time": 3})");
    // New data while the pack is shown must not put a second shine on top of the first.
    EXPECT_EQ(gift->childCount(), withShine);
    // One second is taken off at once, so a rest of 3 is used up after two more. For the same
    // reason a rest of 1, pushed below, never brings the panel back.
    seconds(2.1);
    EXPECT_FALSE(sees("panel_libao"));
    EXPECT_EQ(gift->childCount(), withShine - 1);

    push<wire::GetCurrentCityDataResult>(R"({"onsale_remain_time": 1})");
    EXPECT_FALSE(sees("panel_libao"));
}

TEST_F(CityRepliesTest, TheOutcomeOfADelivery) {
    const std::string key = "TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK";
    putText(key + "1", "need [num] [goods_name]");
    putText(key + "2", "gave [num1], lack [num2]");
    putText(key + "3", "go to [cityname]");
    tables().m_goods.put(70, {.id = 70, .name = "Figs"});
    tables().m_sideTaskNumbers.put(70, {.id = 70, .goods_amount = {5, 12}});
    answers<wire::CheckMailBoxResult>(R"({"sideTaskNeedGoodsId": 70, "sideTaskNeedNum": 8})");
    UIMain& city = arrive();

    const char* task = R"({"sideTask": {"taskCoreid": 70, "npcIndex": 1, "completeCityId": 3}})";
    const char* taskBeyondItsRow = R"({"sideTask": {"taskCoreid": 70, "npcIndex": 2}})";

    // The index counts from 0, so npcIndex 1 means the 12 in row 70, and with 4 handed over 8 are
    // lacking. Index 2 lies beyond the row and gives zeros. Without a task of his own the hero
    // gets an empty city name, or the figures of the task that came with the outcome itself.
    const struct {
        const char *tasks, *outcome, *text;
    } cases[] = {
        {task, R"({"failed": 200})", "need 8 Figs"},
        {task, R"({"failed": 202, "task": {"completeAmount": 4}})", "gave 4, lack 8"},
        {task, R"({"failed": 201})", "go to Kingsmouth"},
        {taskBeyondItsRow, R"({"failed": 202})", "gave 0, lack 0"},
        {"{}", R"({"failed": 201})", "go to "},
        {"{}", R"({"failed": 202, "task": {"taskCoreid": 70, "npcIndex": 1, "completeAmount": 4}})",
            "gave 4, lack 8"},
    };

    for (const auto& each : cases) {
        push<wire::GetUserTasksResult>(each.tasks);
        // The mark is needed before each outcome, because it is used up by one. The last push
        // below goes without it and therefore shows nothing.
        city.setIsMainDeliverGoods(true);
        push<wire::HandleTaskResult>(each.outcome);
        EXPECT_EQ(text("label_content"), each.text);
        tap("button_escort_yes");
    }
    push<wire::HandleTaskResult>(R"({"failed": 201})");  // handed in elsewhere
    EXPECT_FALSE(sees("label_result"));
}

TEST_F(CityRepliesTest, TheWarsLossesAreListedBeforeTheArrivalGoesOn) {
    showRealTexts();
    // Each reason is JSON packed in a string. One of them is cut off and one is a bare number;
    // both still get a row, without a city's name, so that no loss is left out.
    answers<wire::ReduceInNationWarResult>(
        R"({"coins": 700, "fames": 40, "$remember": {"coins": 700}, "info": [
        {"reason": "{\"type\": 1, \"city_id\": 3}", "reduce_coins": 300, "reduce_fames": 20},
        {"reason": "[broken"},
        {"reason": "7", "reduce_sailor_coins": 5}]})");
    arrive(R"("isNewLanding": 1)");
    ASSERT_EQ(widget<List>("listview_result")->count(), 3);
    EXPECT_EQ(text("listview_result/0/label_force_relation"), "Kingsmouth has fallen:");
    EXPECT_EQ(text("listview_result/0/label_buy_num"), "20");
    EXPECT_EQ(text("listview_result/2/label_force_relation"), ":");
    // The purse takes the total that the reply names, not the sum of the rows, whose coins come to
    // 300.
    EXPECT_EQ(hero().coins(), 700);
    shot("war-losses");
    // The list is a job of the arrival like the others: what comes after it waits for its button.
    EXPECT_FALSE(askedFor(_UI_TASKNOTICE));
    tap("button_result_yes");
    EXPECT_TRUE(askedFor(_UI_TASKNOTICE));
}

TEST_F(CityRepliesTest, TheInvitationBonusIsClaimedOnce) {
    showRealTexts();
    UIMain& city = arrive(R"("haveInviteBonus": 25)");
    tap("button_invent");
    EXPECT_EQ(text("text_1"), "x 25");
    shot("invitation");
    tap("button_facebook_invited_reward");
    EXPECT_EQ(text("text_amount"), "+25");
    shot("invitation-reward");
    tap("button_facebook_reward_close");
    // The mail is asked for again to see whether a later update brings the claimed bonus back.
    city.updateMailNumber();
    settle();
    EXPECT_FALSE(sees("button_invent"));
}

TEST_F(CityRepliesTest, ThePosterNamesTheHerosOwnEnemyWhoeverAsked) {
    showRealTexts();
    arrive();
    // Set after arrive(), whose reply makes him a hero of nation 1. Of the three fights only the
    // last includes nation 4, so the poster must pick that one and not the first.
    hero().nation = 4;
    answers<wire::GetCityPrepareStatusResult>(R"({"is_in_war": 2, "fight_nations": [
        {"nation1": 1, "nation2": 2}, {"nation1": 1, "nation2": 3}, {"nation1": 1, "nation2": 4}]})");
    const auto& entered = watch(doors::nationWarEntrance);
    // No city is named as the one who asks, as happens when the request comes from another place;
    // the poster has to open all the same.
    request::getCityPrepareStatus(nullptr);
    settle();
    EXPECT_EQ(text("text_1_0"), "Valmere is fighting Norrland.");
    EXPECT_NE(text("panel_what/label_content_2").find("Valmere"), std::string::npos);
    // The flags share one name, so they are gathered from the panel's children instead of being
    // looked up. There must be three, each 40 to the right of the one before.
    std::vector<float> flags;
    for (const Node* child : widget("panel_war")->childrenInPlace())
        if (child->name() == "image_country_1") flags.push_back(child->position().x);
    EXPECT_EQ(flags, (std::vector{flags.at(0), flags.at(0) + 40, flags.at(0) + 80}));
    shot("war-poster");
    tap("button_enterfort");
    EXPECT_EQ(text("label_dropitem_tiptext"), "Only captains of this city's nation may enter its fort.");
    tap("button_error_yes");
    // The fort compares the hero's nation with that of the city. The arrival left the city at 1
    // against his 4; with both at 4 the door opens.
    hero().curCityAreaId = 4;
    tap("button_enterfort");
    EXPECT_EQ(entered.size(), 1u);
}

TEST_F(CityRepliesTest, AnEscortMakesTheNextCityDataALandingOnce) {
    // Before any city has been loaded there is no ill will to report.
    EXPECT_FALSE(doors::isCityHostile());
    arrive(R"("isNewLanding": 0, "friendValue": -5)");
    EXPECT_TRUE(doors::isCityHostile());
    doors::escortLeavesCity();
    // The reply says isNewLanding 0 both times, so the first landing comes from the escort alone.
    // It is used up by that one request, and the second is an ordinary load.
    for (const bool isLanding : {true, false}) {
        // Without this the request of the first round would still be found in the second.
        forgetSent();
        request::getCurrentCityData(nullptr);
        settle();
        EXPECT_EQ(bool(sent<wire::ReduceInNationWar>()), isLanding);
    }
}

TEST_F(CityRepliesTest, EventsThatAreOverSaySo) {
    const auto& attacks = watch(doors::pirateAttack);
    answers<wire::CheckMailBoxResult>(R"({"startPirateAttact": 1})");
    answers<wire::GetCityPrepareStatusResult>("{}");
    UIMain& city = arrive(R"("is_in_state_war": 1)");
    tap("button_activity_bases");
    // The button above asked once and this asks again without a city, so the door must have been
    // opened twice.
    request::getPirateAttackInfo(nullptr);  // as the quest book does
    settle();
    EXPECT_EQ(attacks.size(), 2u);

    tap("button_war");
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_COUNTRY_WAR_HAVE_BEEN_OVER");
    // The city's data said that there was a war, and the reply has since shown none. A later
    // update must go by the reply and leave the button away.
    city.updateMailNumber();
    settle();
    EXPECT_FALSE(sees("button_war"));
}

TEST_F(CityRepliesTest, TheButtonBarIgnoresATapWhileItMoves) {
    showRealTexts();
    arrive();
    tap("button_unfold");
    // The second tap falls into the movement of the first. Were it obeyed, the bar would fold
    // again and button_set would not be seen.
    tap("button_unfold");
    seconds(0.2);
    EXPECT_TRUE(sees("button_set"));
    EXPECT_FLOAT_EQ(xOf("button_teaching"), -182);
    shot("city-unfolded");

    // By now the bar stands still, so the tap counts and the button returns from -182 to its
    // folded place at 100.
    tap("button_unfold");
    seconds(0.2);
    EXPECT_FALSE(sees("button_set"));
    EXPECT_FLOAT_EQ(xOf("button_teaching"), 100);
}

}  // namespace
