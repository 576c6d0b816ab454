/*
 * Walks through the palace screen with scripted replies: its panels for information, war, honours,
 * investment and the mayor's office, and the purchases and settings made in them. The fixture puts
 * the hero in a known city with known silver and fame, and enter() scripts the palace reply, opens
 * the screen and waits until it takes taps. Pressing a panel's button then sends that panel's own
 * request, so its reply must be scripted beforehand. Several tests swap a reply between two steps,
 * to tell data fetched anew from data kept.
 */
#include "ui/screens/palace/palace.h"

#include "core/doors/nation_war.h"
#include "core/doors/story.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "net/requests/tasks.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/framework/prompt.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/story_fades.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/market.h"
#include "wire/nationwar.h"
#include "wire/players.h"

namespace {

using Names = std::vector<std::string>;

// The player in the palace of his own capital, with 50,000 silver.
class PalaceTest : public ScreenTest {
protected:
    // The first two are cities. SULTANATE is a nation, used both as the ruler of a city and as the
    // area it lies in.
    static constexpr int PORT_AUREL = 1, SALTMARSH = 9, SULTANATE = 6;

    // Weak, because the palace can close itself, as it does after a refusal; enter() then finds
    // nothing to remove.
    WeakPtr<UIPalace> screen;

    PalaceTest() {
        hero().lastCityId = PORT_AUREL;
        hero().curCityAreaId = hero().nation = 1;
        // Level 5 is one short of the 6 that the licence test asks for.
        owns({.fame = DataUtils::GetLevelFame(5)});
        owns({.coins = 50'000});
        // With 0 from both checks no story starts on entry, which would hide the buttons that the
        // tests press.
        hang(doors::checkTaskAction, [] { return 0; });
        hang(doors::checkCompanionTaskAction, [] { return 0; });
    }

    // These members take the place of the practice server's.
    void palaceSays(const std::string& members) {
        answers<wire::GetPalaceInfoResult>(R"({"$like": "GetPalaceInfoResult", )" + members + "}");
    }

    // The default may not be empty: palaceSays puts a comma before the members, and nothing after
    // it would be broken JSON.
    void enter(const std::string& members = R"("failed": 0)") {
        palaceSays(members);
        if (screen) screen->remove();
        screen = &open<UIPalace>();
        screen->setTag(layerTag(SCENE_TAG::palace));
        // Lets the opening finish, since the buttons ignore taps while something slides.
        seconds(1.6);
    }

    void typeAmount(std::string_view digits) {
        tapDigits(digits);
        tap("button_yes");
    }

    // Reads it, and closes it.
    std::string notice() {
        const std::string said = text("label_dropitem_tiptext");
        // A passing tip has no button to close it with, and tapping a missing one must not happen.
        if (sees("button_error_yes")) tap("button_error_yes");
        return said;
    }
};

TEST_F(PalaceTest, OnePanelShowsAtATimeAndButtonsWaitForItsSlide) {
    enter();
    tap("button_investment");
    // Half a second in, the panel is still sliding, so the tap on the office must send nothing;
    // another half second completes the slide.
    seconds(0.5);
    tap("button_office");
    EXPECT_EQ(sentNames(), Names{});
    seconds(0.5);
    for (const auto& [button, panel] :
        {std::pair{"button_city_info", "panel_info"}, {"button_war", "panel_war"},
            {"button_hall_of_honor", "panel_hall"}, {"button_investment", "panel_invest"}}) {
        press(button);
        EXPECT_EQ(widget(panel)->position(), Point()) << panel;
        // The count stays at 2 whichever panel is opened, so the one before it has been taken away
        // and not just covered.
        EXPECT_EQ(screen->viewCount(), 2);
        EXPECT_FALSE(widget(button)->touchable());
    }
    EXPECT_TRUE(widget("button_war")->touchable());
}

TEST_F(PalaceTest, ARefusalIsReadBeforeThePalaceIsLeft) {
    enter(R"("failed": 1)");
    EXPECT_TRUE(screen->onScene());
    EXPECT_EQ(notice(), "TIP_PALACE_GET_DATA_FAIL");
    // The palace is still there while the notice is read; its removal needs a moment after the
    // closing tap.
    frames(2);
    EXPECT_FALSE(sees("UIPalace"));
}

TEST_F(PalaceTest, EachPanelTellsOfItsRefusalAndTheNextOneOpens) {
    refuses<wire::GetRankListResult>(1);
    refuses<wire::GetCurrentInvestDataResult>(1);
    refuses<wire::GetDevGoodsInfoResult>(1);
    refuses<wire::GetFriendValueResult>(1);
    refuses<wire::GetCityTaxResult>(1);
    enter();
    for (const auto& [button, said] : {std::pair{"button_hall_of_honor", "TIP_PALACE_RANK_FAIL"},
             {"button_investment", "TIP_PALACE_INVEST_FAIL"},
             {"button_office", "TIP_PALACE_GETDEVGOODSINFORESULT_FALL"},
             {"button_city_info", "TIP_PALACE_GETFRIENDVALUERESULT"}}) {
        press(button);
        EXPECT_EQ(notice(), said);
    }
    EXPECT_EQ(text("label_taxrate_0"), "0%");

    refuses<wire::GetCityPrepareStatusResult>(1);
    press("button_war");
    // The war panel tells of its refusal in a passing tip, unlike the four above, which use a
    // notice with a button. The three seconds below let the tip go.
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_CENTER_OPERATE_FAIL");
    seconds(3);
    answers<wire::GetCityPrepareStatusResult>("{}");
    press("button_war");
    EXPECT_TRUE(sees("panel_cityfort"));
}

TEST_F(PalaceTest, NoPanelSlidesOverTheRewardOfADialogue) {
    enter();
    serverRemembers("dialogId", "1");
    request::completeDialogs(1, nullptr);
    seconds(1);
    // Taps the place and not the button by name, because the reward now lies over it and has to
    // catch the touch.
    tapAt(widget("button_office")->worldPosition());
    seconds(1);
    EXPECT_FALSE(sees("panel_announcement"));
    tap("button_result_yes");
    press("button_office");
    EXPECT_TRUE(sees("panel_announcement"));
}

TEST_F(PalaceTest, TheStoryPlaysOneJobAtATime) {
    // Both doors are watched before the palace opens, since the main story starts on entry.
    const auto &main = watch(doors::playMainTaskAction), &companion = watch(doors::playCompanionTaskAction);
    hang(doors::checkTaskAction, [] { return 1; });
    hang(doors::checkCompanionTaskAction, [] { return 1; });
    enter();
    EXPECT_EQ(main.size(), 1u);
    EXPECT_TRUE(companion.empty());
    // The end of the main story is what starts the companion's. The buttons stay hidden through
    // both, until the drama event.
    screen->notifyCompleted(JOB_MAIN_TASK);
    EXPECT_EQ(companion.size(), 1u);
    EXPECT_FALSE(sees("button_office"));
    NREventManager::PushEvent(EVT_DRAMA_ENDED);
    EXPECT_TRUE(sees("button_office"));

    const auto& dialogues = watch(doors::onTriggerDialogMessage);
    ui::pendingDialog().triggerDialogId = 7;
    screen->notifyCompleted(JOB_COMPANION_TASK);
    seconds(1);
    EXPECT_EQ(dialogues.size(), 1u);
}

TEST_F(PalaceTest, AnEndedCycleIsAskedForOnceAndOnlyWithAPanelOpen) {
    enter(R"("nextCycleTime": 2)");
    seconds(3);
    // The cycle ended after 2 seconds, yet the one request is still that of the entry, as no panel
    // is open.
    EXPECT_EQ(sentCount<wire::GetPalaceInfo>(), 1);
    // Keeping the reply back shows that the palace asks once and waits; without a guard it could
    // ask again on every tick of the ended cycle.
    holdsBack<wire::GetPalaceInfoResult>();
    press("button_hall_of_honor");
    seconds(4);
    EXPECT_EQ(sentCount<wire::GetPalaceInfo>(), 1);
    release();
    EXPECT_TRUE(sees("panel_hall"));
}

TEST_F(PalaceTest, TheLicenceNeedsFameAndSilver) {
    enter(R"("licenseRequiredFameLv": 6, "licensePrice": 50000)");
    press("button_city_info");
    tap("button_buy");
    EXPECT_EQ(notice(), "TIP_PALACE_NOT_PRESTIGE");
    // Fame is now enough, so the next refusal is the server's, and it must leave the silver as it
    // was.
    owns({.fame = DataUtils::GetLevelFame(6)});
    refuses<wire::BuyCityLicenseResult>(1);
    for (const char* button : {"button_buy", "button_s_yes"}) press(button);
    EXPECT_TRUE(askedFor(_UI_TIP));
    EXPECT_EQ(hero().coins(), 50'000);
    seconds(3);

    answers<wire::BuyCityLicenseResult>(R"({"$add": {"coins": -50000}})");
    // The refreshed hero data is kept back, so the 0 below can only come from the purchase reply
    // itself: 50,000 - 50,000.
    holdsBack<wire::GetPersonalInfoResult>();
    for (const char* button : {"button_buy", "button_s_yes"}) press(button);
    EXPECT_EQ(text("button_silver/label_silver_num"), "0");
    EXPECT_EQ(text("label_require"), "TIP_PALACE_LICENSE_QWNED");
    EXPECT_FALSE(sees("button_buy"));
}

TEST_F(PalaceTest, ACityHallWithoutMayorAndALicenceBeyondTheHerosFame) {
    // Shows the texts of the game in place of their keys, which is why the title is compared with
    // "City Hall".
    showRealTexts();
    hero().lastCityId = SALTMARSH;
    hero().hasLicence = 1;
    answers<wire::GetFriendValueResult>(R"({"nation": [{"nationId": 2, "value": -1}, {"nationId": 1}]})");
    answers<wire::GetPalaceInfoResult>(R"({"nationIdx": 3, "nextCycleTime": 900, "licenseRequiredFameLv": 6,
        "fames": 500, "licenseRequiredFame": 50000})");
    open<UIPalace>();
    seconds(1.6);
    press("button_city_info");
    shot("palace-city-hall");
    EXPECT_EQ(text("label_palace"), "City Hall");
    // The hero holds a licence, but his 500 fame are below the 50,000 it needs, so the progress is
    // shown and no purchase is offered.
    EXPECT_EQ(text("label_require_0"), "500/50,000");
    EXPECT_EQ(text("image_spain/label_num"), "-1");
    EXPECT_FALSE(widget("panel_current/label_name")->touchable());
    for (const char* hidden : {"panel_bonus", "right_yesorno", "button_buy_0", "image_england"})
        EXPECT_FALSE(sees(hidden)) << hidden;
}

TEST_F(PalaceTest, AnInvestmentLiesBetweenTheLeastAndThePurse) {
    enter();
    press("button_investment");
    press("button_invest_to");
    // The least is 10,000 and the purse holds 50,000. The long number is 2 to the power of 64 plus
    // 10,000: cut to 64 bits it would become 10,000 and pass for a valid amount.
    for (const auto& [digits, objection] :
        {std::pair{"", "TIP_PALACE_INPUT_MIN"}, {"9999", "TIP_PALACE_INPUT_MIN"},
            {"50001", "TIP_PALACE_INPUT_TOO_MUCH"}, {"18446744073709561616", "TIP_PALACE_INPUT_TOO_MUCH"}}) {
        typeAmount(digits);
        EXPECT_FALSE(sent<wire::InvestCity>());
        EXPECT_EQ(notice(), objection);
    }
    refuses<wire::InvestCityResult>(2);
    typeAmount("10000");
    EXPECT_EQ(notice(), "TIP_PALACE_INVEST_ENEMY");
    EXPECT_EQ(text("image_input_bg/label_currency_num"), "10,000") << "it can be sent again";
    press("button_no");
    press("button_invest_to");
    answers<wire::InvestCityResult>(
        R"({"coin": 7, "new_fame_level": 8, "fame": )" + std::to_string(DataUtils::GetLevelFame(8)) + "}");
    // The leading zero is dropped and the whole purse may be spent. The reply then sets the silver
    // to 7, and the screen must take that value and not work out its own.
    typeAmount("050000");
    EXPECT_EQ(text("label_cost_num"), "50,000");
    EXPECT_EQ(hero().coins(), 7);
    EXPECT_EQ(hero().fameLevel(), 8);
    press("button_captain_yes");
    // Closing the gains fetches the investments again and, as the fame rose from level 5 to 8,
    // leads on to the level-up panel.
    EXPECT_TRUE(sent<wire::GetCurrentInvestData>());
    EXPECT_FALSE(sees("panel_gains"));
    EXPECT_TRUE(sees("panel_r_levelup"));
}

TEST_F(PalaceTest, OnlyFriendsMayInvestExceptWithTheSultan) {
    hero().nation = 2;
    // The hero is of nation 2. A missing value counts as 0 and is friendly enough, -1 is not, and
    // neither is a nation absent from the list. Under the Sultan's rule the list does not matter.
    const std::tuple<const char*, int, bool> cases[] = {{R"({"nationId": 1}, {"nationId": 2})", 1, true},
        {R"({"nationId": 1}, {"nationId": 2, "value": -1})", 1, false}, {"", 1, false},
        {"", SULTANATE, true}};
    for (const auto& [friends, ruler, may] : cases) {
        answers<wire::GetFriendValueResult>(std::string(R"({"nation": [)") + friends + "]}");
        enter(R"("nationIdx": )" + std::to_string(ruler));
        press("button_investment");
        tap("button_invest_to");
        EXPECT_EQ(sees("panel_numpad"), may) << friends << ruler;
    }
}

TEST_F(PalaceTest, ACardFetchesTheRankingAgainWhichSaysWhoMayInvite) {
    enter();
    press("button_hall_of_honor");
    // Swapped only now: the row pressed below still belongs to the old ranking, and the new one
    // has a single row, so its arrival can be seen.
    answers<wire::GetRankListResult>(
        R"({"rankInfo": [{"name": "<u>Eve", "characterId": 22, "investment": 5}]})");
    answers<wire::GetUserInfoByIdResult>(
        R"({"userCid": 22, "nation": 1, "canInvite": 1, "relationStatus": 3})");
    press("table_rows/1/panel_investor");
    EXPECT_EQ(sent<wire::GetUserInfoById>()->cid, 22);
    // Names come from players, so the markup in one is shown as plain letters.
    EXPECT_EQ(text("table_rows/0/label_name"), "<u>Eve");
    EXPECT_FALSE(sees("table_rows/1"));
    tap("button_invite");
    EXPECT_EQ(notice(), "TIP_PALACE_INVITEGUILD_FAIL_NO_ADMIN");
}

TEST_F(PalaceTest, AnEmptyRankingSaysSo) {
    answers<wire::GetRankListResult>("{}");
    answers<wire::GetCurrentInvestDataResult>("{}");
    enter();
    press("button_hall_of_honor");
    EXPECT_EQ(text("label_you_rank_num"), "TIP_PALACE_NOT_RANK");
    press("button_investment");
    EXPECT_EQ(text("image_top_bg/label_name"), "TIP_PALACE_NOT_RANK");
    EXPECT_FALSE(widget("image_top_bg/label_name")->touchable());
    EXPECT_FALSE(sees("image_skill_bg_1"));
}

TEST_F(PalaceTest, TheOfficeDependsOnWhoComesAndWhen) {
    // On the first day a mayor has yet to decide; the goods are asked for only when that day is
    // over, hence 1 - isFirstDay requests.
    const std::tuple<int, int, const char*> cases[] = {{0, 0, "panel_announcement"},
        {0, 1, "panel_announcement"}, {1, 0, "panel_office"}, {1, 1, "panel_undecided"}};
    for (const auto& [isMayor, isFirstDay, view] : cases) {
        enter(
            R"("isMayor": )" + std::to_string(isMayor) + R"(, "isFirstday": )" + std::to_string(isFirstDay));
        press("button_office");
        EXPECT_TRUE(sees(view)) << view;
        EXPECT_EQ(sentCount<wire::GetDevGoodsInfo>(), 1 - isFirstDay);
    }
    // Goes on in the office of the last case, where nothing is chosen yet, so confirming at once
    // only brings a reminder.
    press("button_change");
    tap("button_Ok_change");
    EXPECT_EQ(notice(), "TIP_PALACE_CHOOSE_WAY_ASK");
    tap("button_city_trade");
    tap("button_Ok_change");
    EXPECT_EQ(sent<wire::ChangeDevDir>()->newDevDirection, 2);
}

TEST_F(PalaceTest, TheMayorsOfficeOpensWhenTheFirstDayEnds) {
    // 518405 seconds are six days of 86400 and 5 more. The first day is over when six days remain,
    // which the six seconds below take in.
    enter(R"("isMayor": 1, "isFirstday": 1, "nextCycleTime": 518405)");
    press("button_office");
    press("button_change");
    // This reply no longer names a first day. It must be in place before the day ends, because the
    // palace then asks again on its own.
    palaceSays(R"("isMayor": 1)");
    seconds(6);
    EXPECT_TRUE(sees("panel_office"));
    EXPECT_EQ(screen->viewCount(), 2);
}

TEST_F(PalaceTest, GoodsGoOnlyThroughTheirOwnSlider) {
    answers<wire::GetDevGoodsInfoResult>(R"({"goods": [{"itemid": 1}, {"itemid": 2, "requiredCount": 9}]})");
    enter(R"("isMayor": 1)");
    press("button_office");
    // The reply has two goods for three places, and the place without one shows dashes.
    EXPECT_EQ(text("panel_demand_3/label_items_num"), "--/--");
    refuses<wire::GetDevGoodsCountResult>(1);
    tap("panel_demand_2/button_provide");
    EXPECT_EQ(notice(), "TIP_PALACE_GETDEVGOODSCOUNTRESULT_FALL");

    answers<wire::GetDevGoodsCountResult>(R"({"goodsId": 2, "count": 25})");
    press("panel_demand_2/button_provide");
    // The slider starts at the 25 that the hero has, so one step down gives the 24 sent below.
    tap("button_minus");
    // Set before the delivery is confirmed, since the office reads its goods again afterwards.
    answers<wire::GetDevGoodsInfoResult>(R"({"goods": [{"itemid": 1}, {"itemid": 2}, {"itemid": 3}]})");
    answers<wire::ProvideDevGoodsResult>(R"({"goodsId": 2, "addedCount": 24})");
    tap("button_Slider_yes");
    EXPECT_EQ(sent<wire::ProvideDevGoods>()->goodsIndex, 2);
    EXPECT_EQ(sent<wire::ProvideDevGoods>()->count, 24);
    press("button_result_yes");
    EXPECT_FALSE(sees("panel_unreward"));
    EXPECT_TRUE(sees("button_adjusttax"));
    seconds(1);
    EXPECT_FALSE(logged("Widget label_"));

    // A slider opened under another name must not be taken for a delivery when it is confirmed.
    ui::askQuantity(*screen, {"OTHER", {ThingKind::goods, 1, 5}}, [](int) {});
    press("button_Slider_yes");
    EXPECT_FALSE(sent<wire::ProvideDevGoods>());
}

TEST_F(PalaceTest, OnlyChangedRatesAreSaved) {
    // Rates are in hundredths of a percent. 599 is no whole percent, so a screen that compared
    // rounded rates would find a change that nobody made.
    answers<wire::GetCityTaxResult>(
        R"({"city_taxes": [{"force_id": 1, "tax": 599}, {"force_id": 2, "tax": 2500},
        {"force_id": 99, "tax": 300}]})");
    answers<wire::GetFriendValueResult>(
        R"({"nation": [{"nationId": 1, "value": 100000}, {"nationId": 2, "value": -100000}]})");
    enter(R"("isMayor": 1)");
    press("button_office");
    press("button_adjusttax");
    // Row 3 holds the 2500 of nation 2, already its highest rate, so the step up is refused and
    // changes nothing.
    tap("listview_content/3/button_plus");
    EXPECT_EQ(notice(), "IDS_SET_RATE_TEXT_02");
    tap("button_save");
    EXPECT_EQ(notice(), "TIP_SET_RATE_NO_DIFFERENCE");

    press("listview_content/4/label_silver_num_2");
    typeAmount("1");
    EXPECT_EQ(notice(), "IDS_SET_RATE_TEXT_01");
    // The 10 typed here becomes 1000 in the request. It is also the most that this row takes, so
    // its plus button goes dim.
    typeAmount("10");
    EXPECT_FALSE(widget("listview_content/4/button_plus")->bright());
    tap("button_save");
    EXPECT_EQ(sentCount<wire::SetCityTax>(), 1);
    EXPECT_EQ(sent<wire::SetCityTax>()->force_cid, 99);
    EXPECT_EQ(sent<wire::SetCityTax>()->tax, 1000);
    EXPECT_EQ(notice(), "IDS_BUBBLE_TIPS");
}

TEST_F(PalaceTest, RatesOfWhichOneWasRefusedAreNotCalledSaved) {
    answers<wire::GetCityTaxResult>(
        R"({"city_taxes": [{"force_id": 1, "tax": 500}, {"force_id": 2, "tax": 500}]})");
    enter(R"("isMayor": 1)");
    press("button_office");
    press("button_adjusttax");
    // The condition refuses nation 1 alone. Nation 2 is saved, yet one failure among the two
    // requests must turn the whole notice into a failure.
    answers<wire::SetCityTaxResult>(R"({"$cases": [{"$if": {"$request.force_cid": 1}, "failed": 5}]})");
    for (const char* row : {"2", "3"}) tap(std::string("listview_content/") + row + "/button_minus");
    tap("button_save");
    EXPECT_EQ(sentCount<wire::SetCityTax>(), 2);
    EXPECT_EQ(notice(), "TIP_CENTER_OPERATE_FAIL");
}

TEST_F(PalaceTest, TheWarButtonsSayWhyNot) {
    const auto& entered = watch(doors::nationWarEntrance);
    // Each case passes the checks that stopped the ones before it: a capital, the hero's own
    // nation, a mayor, and no war under way. In the last two the war can still be entered, hence
    // the two calls counted below.
    const std::tuple<int, int, const char*, const char*, const char*> cases[] = {
        {SALTMARSH, 1, R"({"is_city_mayor": 1})", "TIP_COUNTRY_WAR_NOT_CAPITAL",
            "TIP_PALACE_COUNTRY_DEFENSE_NOT_ENTER2"},
        {PORT_AUREL, 2, R"({"is_in_war": 1})", "TIP_PALACE_COUNTRY_NOT_YOU_NATION",
            "TIP_PALACE_COUNTRY_DEFENSE_NOT_ENTER1"},
        {PORT_AUREL, 1, R"({"is_in_war": 1})", "TIP_COUNTRY_WAR_NOT_MAYOR", ""},
        {PORT_AUREL, 1, R"({"is_in_war": 2, "is_city_mayor": 1})", "TIP_PALACE_COUNTRY_YOU_IN_WAR", ""}};
    for (const auto& [city, nation, status, toDeclaring, toEntering] : cases) {
        hero().lastCityId = city;
        hero().nation = nation;
        answers<wire::GetCityPrepareStatusResult>(status);
        enter();
        press("button_war");
        // Dimmed but not dead: the button still takes the tap, in order to say why it refuses.
        EXPECT_FALSE(widget("button_start")->bright());
        tap("button_start");
        EXPECT_EQ(notice(), toDeclaring);
        tap("button_enter");
        EXPECT_EQ(sees("button_error_yes") ? notice() : "", toEntering);
    }
    EXPECT_EQ(entered.size(), 2u);

    hero().curCityAreaId = SULTANATE;
    enter();
    EXPECT_FALSE(sees("button_war"));
}

TEST_F(PalaceTest, TheEndsOfAPhaseAndOfTheArmisticeFetchTheStatus) {
    // With the bare placeholder as its text, the notice shows nothing but the countdown.
    putText("TIP_PALACE_COUNTRY_ARMISTICE_DAY", "[time]");
    answers<wire::GetCityPrepareStatusResult>(R"({"is_in_war": 2, "current_hp": -5, "max_hp": 2000,
        "fight_nations": [{"dis_to_end": 360003}, {"dis_to_end": 3, "time_sign": 1}]})");
    enter();
    press("button_war");
    EXPECT_EQ(text("label_derable_num"), "0/2,000");
    // One second after 360003 there are 360002 left, which is 100 hours and 2 seconds; the hours
    // run on past 24.
    EXPECT_EQ(text("listview_content/0/label_time"), "100:00:02");
    EXPECT_EQ(text("listview_content/1/labe_1"), "TIP_PALACE_WAR_CONTENT1");

    answers<wire::GetCityPrepareStatusResult>(R"({"is_city_mayor": 1, "dis_to_apply_war": 3})");
    seconds(2);
    // One request came from opening the panel, the other from the phase that had 3 seconds left.
    EXPECT_EQ(sentCount<wire::GetCityPrepareStatus>(), 2);
    tap("button_start");
    seconds(1);
    EXPECT_EQ(text("label_dropitem_tiptext"), "00:00:02");
    answers<wire::GetCityPrepareStatusResult>(R"({"is_city_mayor": 1})");
    seconds(2);
    // The notice of the armistice closes by itself when its time is up, and the war can then be
    // declared.
    EXPECT_FALSE(sees("button_error_yes"));

    press("button_start");
    EXPECT_FALSE(widget("button_yes")->touchable());
    tap("listview_content/0");
    tap("listview_content/1");
    // Choosing the second row takes the mark off the first. That row sends nation 3, so a row's
    // index is not the id of its nation.
    EXPECT_FALSE(sees("listview_content/0/image_press"));
    refuses<wire::ApplyStateWarResult>(6);
    tap("button_yes");
    EXPECT_EQ(sent<wire::ApplyStateWar>()->nation, 3);
    EXPECT_EQ(notice(), "TIP_PALACE_COUNTRY_WAR_APPLY_FAIL2");
    // The choice stays open after a refusal, so that it can be sent again.
    EXPECT_TRUE(sees("button_yes"));
}

}  // namespace
