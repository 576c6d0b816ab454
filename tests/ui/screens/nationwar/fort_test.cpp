/*
 * Walks through the fort's pages in a nation war, from the countdown to the funds, the repairs and
 * the report. status() sets the answer that the fort asks for on entry and again while it is open,
 * so changing it and letting a few seconds pass is how a test moves the war on. Amounts go from
 * the number pad to a question, and the request leaves when that is confirmed; refusals appear as
 * notices.
 */
#include "core/doors/nation_war.h"
#include "data/global_config.h"
#include "data/models/hero.h"
#include "engine/ui/controls.h"
#include "support/screen_test.h"
#include "ui/framework/prompt.h"
#include "ui/scenes/scene.h"
#include "wire/nationwar.h"

namespace {

using FortStatus = wire::GetCityPrepareStatusResult;

class WarFort : public ScreenTest {
protected:
    static constexpr const char* NOTICE = "label_dropitem_tiptext";
    static constexpr int PREPARING = 1, AT_WAR = 2;

    // The members are laid over the figures below: "current_hp": -20 takes the place of 500, and
    // an empty string leaves the figures as they are.
    void status(int phase, const std::string& members = "") {
        answers<FortStatus>(R"({"current_hp": 500, "max_hp": 1000, "max_mercenary": 9000, "max_depot": 100,
            "coins": 7000, "golds": 50,
            "fight_nations": [{"dis_to_end": 5000}, {"time_sign": 1, "dis_to_end": 3600}], "is_in_war": )" +
                            std::to_string(phase) + R"(, "$cases": [{)" + members + "}]}");
    }

    void enter() {
        doors::nationWarEntrance();
        frames(2);
        settle();
        frames(2);
    }

    void turnTo(const char* button) {
        tap(button);
        seconds(1.6);
    }

    void openDefence(int phase, const std::string& members = "") {
        status(phase, members);
        enter();
        turnTo("button_defense");
    }

    // The waits leave the pad time to open before the digits and to close before the next tap.
    void typeInto(const char* label, std::string_view digits) {
        tap(label);
        seconds(0.6);
        tapDigits(digits);
        tap("panel_numpad/button_yes");
        seconds(0.8);
    }
};

TEST_F(WarFort, CountsToTheFirstOutbreakOrTheLastPeace) {
    const struct {
        int phase;
        const char *wars, *shown;
    } cases[] = {
        {PREPARING, R"({"dis_to_end": 7200}, {"dis_to_end": 3661}, {"time_sign": 1, "dis_to_end": 5})",
            "01:01:01"},
        {PREPARING, "", "08:00:00"},
        {AT_WAR, R"({"time_sign": 1, "dis_to_end": 90061}, {"time_sign": 1, "dis_to_end": 100})", "25:01:01"},
        {AT_WAR, R"({"dis_to_end": 100})", "00:00:00"},
    };

    // Before the war the nearest entry without a time_sign counts: of 7200 and 3661 seconds the
    // latter, 01:01:01, while the 5 is passed over. During the war it is the longest entry with
    // the sign: 90061 seconds are 25:01:01, as the hours run past 24. With nothing to count, the
    // fallbacks are eight hours and zero.
    for (const auto& [phase, wars, shown] : cases) {
        status(phase, std::string(R"("fight_nations": [)") + wars + "]");
        enter();
        EXPECT_EQ(text("label_event_0"), shown);
        EXPECT_EQ(widget("button_report")->touchable(), phase == AT_WAR);
    }
}

TEST_F(WarFort, ThePreparationRunsIntoTheWarAndTheWarToThePalace) {
    // The outbreak is already a second overdue while the server still reports preparation, so the
    // fort has to ask again until the phase changes.
    status(PREPARING, R"("fight_nations": [{"dis_to_end": -1}])");
    enter();
    seconds(2.5);
    EXPECT_LE(sentCount<wire::GetCityPrepareStatus>(), 4) << "a late server is asked once a second at most";
    status(AT_WAR, R"("current_hp": 0, "fight_nations": [{"time_sign": 1, "dis_to_end": 3}])");
    hero().warTargetCityId = 4;
    seconds(1.5);
    EXPECT_EQ(text("label_ongoing"), "TIP_COUNTRY_WAR_ON_GOING_TITLE");
    // The three-second war runs out within this wait. Its end also has to clear the target city.
    seconds(4);
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_END_TO_PALACE");
    EXPECT_EQ(hero().warTargetCityId, 0);
    tap("button_error_yes");
    EXPECT_TRUE(eventually([] { return sees("button_backcity") && !sees("UINationWarEntrance"); }));
}

TEST_F(WarFort, NoAnswerLeavesThePlayerLockedIn) {
    refuses<FortStatus>(1);
    enter();
    EXPECT_FALSE(sees("UILoadingIndicator"));
    EXPECT_EQ(text(NOTICE), "TIP_SERVER_DATA_FIAL");

    status(AT_WAR);
    enter();
    refuses<wire::GetNationWarCityLostResult>(1);
    tap("button_report");
    refuses<FortStatus>(1);
    tap("button_defense");
    EXPECT_TRUE(sent<wire::GetCityPrepareStatus>());
    // A phase that is neither of the two named ones. The buttons must still answer afterwards.
    status(0);
    tap("button_defense");
    EXPECT_TRUE(sent<wire::GetCityPrepareStatus>());
    turnTo("button_rules");
    EXPECT_TRUE(sees("listview_rules"));
}

TEST_F(WarFort, ALateRefreshOpensNoPage) {
    status(AT_WAR);
    enter();
    turnTo("button_report");
    // The refresh is still unanswered when the page is left. Its answer arrives on the rules page
    // and must neither bring the report back nor lead to further requests.
    holdsBack<wire::GetNationWarCityLostResult>();
    seconds(2);
    turnTo("button_rules");
    release();
    seconds(4);
    EXPECT_FALSE(sees("panel_report"));
    EXPECT_FALSE(sent<wire::GetNationWarCityLost>() || sent<wire::GetCityPrepareStatus>());
}

TEST_F(WarFort, EachFundGetsWhatWasTypedForIt) {
    hero().nation = 3;
    owns({.coins = 20000000000});
    openDefence(PREPARING);
    // 5,000,000,002 is more than 32 bits can hold, so a shortened amount would show in the label
    // or the request. The zero typed in front has to drop out.
    const std::pair<const char*, const char*> funds[] = {
        {"label_prepare_updatewall", R"(AddCityRepairPool {"consume_coins": 5000000002})"},
        {"label_prepare_updategun", R"(AddCityAttackPool {"consume_coins": 5000000002})"},
        {"label_funds_coins_num", R"(HireArmy {"consume_coins": 5000000002, "nation": 3})"},
    };
    for (const auto& [label, request] : funds) {
        typeInto(label, "05000000002");
        EXPECT_EQ(text("label_cost_num"), "5,000,000,002");
        holdsBack<wire::HireArmyResult>();
        tap("button_salvage_yes");
        EXPECT_EQ(sentText(), request);
        release();
        seconds(2.1);
    }
    // The 7 is declined, and the empty entry after it must not pick it up for the other fund.
    typeInto("label_prepare_updatewall", "7");
    tap("button_salvage_no");
    typeInto("label_prepare_updategun", "");
    EXPECT_EQ(text(NOTICE), "TIP_BANK_INSURANCE_TEXTFIELD_CONTENT_NOT_NUM");
    EXPECT_FALSE(sees("button_salvage_yes"));
}

TEST_F(WarFort, MercenariesAreHiredUntilTheirFundIsFull) {
    // 8999 / 1000 gives 8 whole mercenaries out of 9000 / 1000 = 9. One coin completes the ninth,
    // and with the fund full its input goes away.
    openDefence(PREPARING, R"("one_mercenary_cost": 1000, "mercenary_pool": 8999)");
    EXPECT_EQ(text("panel_rein/label_num"), "8/9");
    typeInto("label_funds_coins_num", "1");
    tap("button_salvage_yes");
    EXPECT_EQ(text("panel_rein/label_num"), "9/9");
    EXPECT_FALSE(sees("label_funds_coins_num"));
}

TEST_F(WarFort, EveryRefusalIsTold) {
    openDefence(PREPARING);
    refuses<wire::HireArmyResult>(20);
    refuses<wire::AddCityRepairPoolResult>(4);
    for (const auto& [fund, told] :
        {std::pair{"label_funds_coins_num", "TIP_COUNTRY_WAR_INVEST_HAVE_BEEN_FULL"},
            {"label_prepare_updatewall", "TIP_PALACE_COUNTRY_YOU_NOT_IN_WAR"}}) {
        typeInto(fund, "1");
        tap("button_salvage_yes");
        EXPECT_EQ(text(NOTICE), told);
        seconds(2.1);
    }
}

TEST_F(WarFort, TheDepotTakesGoldUntilItIsBuilt) {
    // A cost of 0 has to give 0/0 instead of a division by zero. The depot lacks 10 of its 100,
    // yet the 25 typed are sent unreduced and complete it.
    openDefence(PREPARING, R"("depot_pool": 90, "one_mercenary_cost": 0)");
    EXPECT_EQ(text("panel_rein/label_num"), "0/0");
    tap("label_n_num");
    seconds(0.5);
    tapDigits("25");
    tap("panel_1/button_yes");
    seconds(0.3);
    tap("button_salvage_yes");
    EXPECT_EQ(sent<wire::AddSupplyStation>()->consume_golds, 25);
    EXPECT_TRUE(sees("label_reinforcements_0"));
    EXPECT_FALSE(sees("label_n_num"));
}

TEST_F(WarFort, AnAmountIsSpentOnceAndOnlyOnItsOwnQuestion) {
    openDefence(AT_WAR);
    tap("button_quick_repair");
    typeInto("label_currency_num", "12");
    refuses<wire::RepairCityDefenseInWarResult>(20);
    tap("button_yes");
    EXPECT_EQ(sentText(), R"(RepairCityDefenseInWar {"type": 1, "consume": 12})");
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_INVEST_HAVE_BEEN_FULL");
    seconds(2.1);
    answers<wire::RepairCityDefenseInWarResult>("{}");
    tap("button_yes");
    EXPECT_EQ(sent<wire::RepairCityDefenseInWar>()->consume, 12) << "a refused amount can be sent again";
    EXPECT_FALSE(sees("label_currency_num"));
    seconds(2.1);

    tap("button_repair");
    typeInto("label_currency_num", "500");
    tap("button_no");
    // The 500 was declined, so neither its own question nor the one for the firepower may start
    // out with it.
    for (const char* button : {"button_repair", "button_repair_firePower"}) {
        tap(button);
        tap("button_yes");
        EXPECT_FALSE(sent<wire::RepairCityDefenseInWar>() || sent<wire::EnhanceAttack>());
        EXPECT_EQ(askedFor(_UI_TIP), "IDS_WAR_COIN_LESS");
        seconds(3);
    }
}

TEST_F(WarFort, TheSuperFireGoesThroughItsStates) {
    NRGlobalConfig::AppendConfig("nation_war_power_fire_last_time", 300);
    openDefence(AT_WAR, R"("power_attack_status": 1, "dis_to_power_attack_end": 422, "attack": 120,
        "extra_attack_in_war": 30)");
    seconds(0.5);
    // 422 less the configured 300 leaves 122 seconds; turning the page and the half second take
    // about two, hence 02:00. The bar shows 120 of 300, and the attack is 120 + 30.
    EXPECT_EQ(text("panel_firepower_2/label_time"), "02:00");
    EXPECT_FLOAT_EQ(widget<Bar>("panel_firepower_2/progressbar_shipp")->percent(), 40);
    EXPECT_EQ(text("panel_attack/label_derable_num"), "150");

    status(AT_WAR, R"("power_attack_status": 2, "dis_to_power_attack_end": 1)");
    seconds(3);
    EXPECT_TRUE(sees("label_firepowered") && !sees("panel_firepower_2"));
    status(AT_WAR);
    seconds(3);
    EXPECT_TRUE(sees("panel_firepower_1/label_content") && !sees("label_firepowered"));
}

TEST_F(WarFort, AFallenCityTakesNothing) {
    openDefence(AT_WAR);
    tap("button_repair");
    typeInto("label_currency_num", "5");
    // The city falls while the amount is already typed in. Confirming must send nothing, and the
    // negative figure is shown as 0.
    status(AT_WAR, R"("current_hp": -20)");
    seconds(3);
    tap("button_yes");
    EXPECT_FALSE(sent<wire::RepairCityDefenseInWar>() || sees("label_currency_num"));
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_CITY_HAVE_FAILED");
    EXPECT_EQ(text("panel_durable/label_derable_num"), "0/1,000");
}

TEST_F(WarFort, TheReportPairsTheFallenCitiesAndFollowsTheServer) {
    status(AT_WAR);
    answers<wire::GetNationWarCityLostResult>(R"({"my_city_lost": [{"city_id": 999, "robbed_coins": 5}],
        "enemy_city_loss": [{"robbed_coins": 5000000000}, {"robbed_coins": 1}]})");
    enter();
    turnTo("button_report");
    // The sum of 5,000,000,000 and 1. One own city and two enemy ones share the rows by position,
    // so the second row has no own side.
    EXPECT_EQ(text("panel_city_enemy_1/label_looted_num"), "5,000,000,001");
    EXPECT_EQ(text("listview_content/0/panel_city_own_2/label_looted"),
        "TIP_COUNTRY_WAR_STATUS_CITYNAME_PLUS_FALLEN");
    EXPECT_TRUE(
        sees("listview_content/1/panel_city_enemy_2") && !sees("listview_content/1/panel_city_own_2"));
    answers<wire::GetNationWarCityLostResult>("{}");
    seconds(3);
    EXPECT_FALSE(sees("panel_city_enemy_2"));
    EXPECT_EQ(text("panel_city_own_1/label_looted_num"), "0");
}

TEST_F(WarFort, HostsTheCommandRoomAndGivesTheRootBack) {
    openDefence(AT_WAR);
    auto former = put();
    NRScene::SetSceneRootRefNode(former);
    tap("button_details");
    frames(2);
    EXPECT_TRUE(sees("UINationWarEntrance/UICommandRoom"));
    // The node that was the root is removed and let go while the room is open. Closing the room
    // must then leave the root null instead of pointing at that node.
    former->remove();
    former = nullptr;
    tap("button_buy");
    typeInto("label_currency_num", "40");
    tap("button_yes");
    EXPECT_EQ(sent<wire::HireArmy>()->consume_coins, 40);
    EXPECT_EQ(sentCount<wire::GetNationWarMercenaryStatus>(), 1);
    seconds(2.1);
    tap("button_close");
    frames(2);
    EXPECT_EQ(NRScene::GetSceneRootRefNode(), nullptr);
}

}  // namespace
