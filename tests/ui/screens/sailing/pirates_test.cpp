/*
 * Checks the rules of the pirate events and their two screens, the boss and the siege. The
 * PirateRules tests call plain functions, while the Pirates tests open a screen through its door
 * with a reply made from JSON, tap its buttons and read the labels or the requests sent. Both
 * screens swap panels with the same three buttons, and a swap takes time, which choose() runs out
 * before anything is checked. The boss's event id is shared state that must be set before his
 * screen sends requests.
 */
#include "core/doors/pirates.h"

#include "core/doors/sea.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "engine/ui/controls.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/screens/sailing/pirates/pirate_rules.h"
#include "wire/battle.h"
#include "wire/pirates.h"
#include "wire/players.h"

namespace {

// The names come from the layout and do not tell what the buttons open: on these screens FIRST
// leads to the attack, SECOND to scores or the ranking, and THIRD to the rules.
constexpr const char *FIRST = "button_city_info", *SECOND = "button_hall_of_honor",
                     *THIRD = "button_investment";
constexpr const char *TIME = "image_time_start/label_event_0", *NOTICE = "label_dropitem_tiptext";

class Pirates : public ScreenTest {
protected:
    // The default is a boss who can be attacked, with 900 seconds to go. Event id 6 is stored
    // first, because later requests carry it.
    void meetBoss(const std::string& info = R"({"canAttackPirate": 1, "disToEnd": 900, "strength": 1})") {
        ActivityEventData::getInstance().pirateEventId = 6;
        doors::attackPirate(*messageOf<wire::GetAttackPirateInfoResult>(info));
        frames(15);
    }

    void meetSiege(const std::string& info = R"({"disToEnd": 900})") {
        doors::pirateAttack(*messageOf<wire::GetPirateAttackInfoResult>(info));
        frames(15);
    }

    // The wait covers the whole change of panels; until it is over the buttons do not respond.
    void choose(const char* button) {
        tap(button);
        seconds(1.6);
    }
};

TEST(PirateRules, TheBossComesAndGoesByHimself) {
    BossCycle cycle = {.isOn = false, .secondsLeft = 1};
    // A tick counts down first and switches at the end. From 1 it reaches 0 and the boss is still
    // away; the next tick shows 0 and brings him; the third shows 172799, one second less than two
    // days.
    for (const auto& [shown, isOn] : {std::pair{0, false}, {0, true}, {172799, true}}) {
        EXPECT_EQ(cycle.tick(), shown);
        EXPECT_EQ(cycle.isOn, isOn);
    }
    // A time below zero counts as run out: it is shown as 0, the boss leaves, and five days,
    // 432000 seconds, begin.
    cycle.secondsLeft = -4;
    EXPECT_EQ(cycle.tick(), 0);
    EXPECT_EQ(std::pair(cycle.isOn, cycle.secondsLeft), std::pair(false, int64_t{432000}));
}

TEST(PirateRules, TheBossChoosesHisStoryAndHisStrengthTheRewards) {
    // Ids 2401 to 2405 have the second story and 2406 to 2410 the third; ids on either side of
    // them fall back to the first.
    for (const auto& [bossId, story] :
        {std::pair{2400, '1'}, {2401, '2'}, {2405, '2'}, {2406, '3'}, {2410, '3'}, {2411, '1'}})
        EXPECT_EQ(bossStoryKey(bossId).back(), story);
    // The first reward's id is 1 + 13 * (strength - 1), so strength 3 gives 27 and 5 gives 53. A
    // strength outside 1 to 5 gives 0.
    for (const auto& [strength, id] : {std::pair{0, 0}, {1, 1}, {3, 27}, {5, 53}, {6, 0}})
        EXPECT_EQ(firstAwardId(strength), id);
}

TEST_F(Pirates, TheBarCountsDown) {
    putText("TIP_ATTACT_PIRATE_TIME", "[day]/[hour]");
    // 90062 seconds less the one that passes on opening are one day and 01:01:01. The siege shows
    // the same time without the day.
    meetBoss(R"({"canAttackPirate": 1, "disToEnd": 90062})");
    EXPECT_EQ(text(TIME), "1/01:01:01");
    meetSiege(R"({"disToEnd": 90062})");
    seconds(1);
    EXPECT_EQ(text(TIME), "01:01:00");
    // A time that runs out on the screen and one that was already below zero must end in the same
    // display.
    for (const char* over : {R"({"disToEnd": 1})", R"({"disToEnd": -5})"}) {
        meetSiege(over);
        seconds(1);
        EXPECT_TRUE(sees("label_nostart") && !sees("label_ongoing"));
        EXPECT_EQ(text("label_event_0"), "TIP_PIRATE_ATTACT_NOSTART_TITLE2");
    }
}

TEST_F(Pirates, OnePanelReplacesTheOtherAndNoButtonWorksMeanwhile) {
    meetSiege(R"({"disToEnd": 9, "myExploitScore": 50, "exploitSection": [10]})");
    tap(SECOND);
    // This tap falls into the change of panels and must do nothing: the new panel still arrives.
    tap("button_backcity");
    seconds(1.6);
    // One section is sent, so the first number is 10 and a missing one reads as 0.
    EXPECT_EQ(text("text_gp_num_1_0") + " " + text("text_gp_num_3_0"), "10 0");
    EXPECT_EQ(widget<Bar>("loadingbar_feats")->percent(), 0);
    // The button of the open panel is locked and is freed again when another panel takes its
    // place.
    EXPECT_FALSE(widget(SECOND)->touchable());
    choose(THIRD);
    EXPECT_EQ(text("label_rule_4"), "TIP_PIRATE_ATTACT_RULES_4");
    EXPECT_TRUE(widget(SECOND)->touchable() && !sees("text_gp_num"));
}

// The ranking is refused while the rules are open. They must stay, the buttons must keep their
// places, and another panel must still open afterwards.
TEST_F(Pirates, ARefusedPanelLeavesAllAsItWas) {
    refuses<wire::GetAttackPirateRankInfoResult>(1);
    meetBoss();
    choose(THIRD);
    const Point place = widget(SECOND)->position();
    tap(SECOND);
    seconds(3);
    EXPECT_TRUE(sees("listview_rules"));
    choose(FIRST);
    EXPECT_EQ(sent<wire::GetAttackPirateBossInfo>()->eventId, 6);
    EXPECT_TRUE(sees("image_durable"));
    EXPECT_EQ(widget(SECOND)->position(), place);
}

TEST_F(Pirates, ASunkBossNamesHisKillerAndCannotBeAttacked) {
    // A canAttack of 2 means the boss is sunk. No name came with it, so N/A is shown, and the
    // attack button answers with a notice instead of a request.
    answers<wire::GetAttackPirateBossInfoResult>(R"({"canAttack": 2})");
    meetBoss();
    choose(FIRST);
    EXPECT_EQ(text("panel_player/label_name"), "N/A");
    EXPECT_FALSE(sees("image_durable"));
    tap("button_attack");
    EXPECT_EQ(text(NOTICE), "TIP_ATTACT_PIRATE_HAS_BEEN_BREACHED");
    EXPECT_FALSE(sent<wire::EngageInFight>());
}

TEST_F(Pirates, ARefusedAttackIsExplainedAndCanBeRepeated) {
    refuses<wire::EngageInFightResult>(19);
    const auto attack = [this](const char* button) {
        tap(button);
        const wire::EngageInFight* request = sent<wire::EngageInFight>();
        // The values are copied out before the notice is closed, so they do not depend on how long
        // the request is kept.
        const std::array asked = {request->eventId, request->fightType, request->fightLevel};
        EXPECT_EQ(text(NOTICE), "TIP_ATTACT_PIRATE_NOT_TIMES");
        tap("button_error_yes");
        return asked;
    };
    meetSiege();
    choose(FIRST);
    // A siege is sent without an event id, as -1, with type 2 and the button's number as the
    // level. The boss is sent with his id 6, type 3 and no level.
    EXPECT_EQ(attack("button_attack_3"), (std::array{-1, 2, 3}));
    EXPECT_EQ(attack("button_attack_1"), (std::array{-1, 2, 1}));
    meetBoss();
    choose(FIRST);
    EXPECT_EQ(attack("button_attack"), (std::array{6, 3, -1}));
}

TEST_F(Pirates, ANameInTheRankingLeadsToItsCard) {
    // The markup in the name must appear as plain text. The reply holds no rank for the hero
    // himself, so his own shows N/A.
    answers<wire::GetAttackPirateRankInfoResult>(R"({"RankInfo": [{"cid": 21, "userName": "<u>Al"}]})");
    meetBoss();
    choose(SECOND);
    EXPECT_EQ(text("label_name"), "<u>Al");
    EXPECT_EQ(text("label_you_rank_num"), "N/A");
    EXPECT_FALSE(sees("label_no_ranking"));
    tap("label_name");
    EXPECT_EQ(sent<wire::GetUserInfoById>()->cid, 21);
}

TEST_F(Pirates, BackFromTheBossIsTheSeaWhereItWasLeft) {
    // The door is watched, so the place it is given can be compared with the stored one. The size
    // is asserted first because the next line reads the first call.
    const auto& seas = watch(doors::seaLayer);
    hero().seaPosition = {40, 50};
    meetBoss();
    tap("button_backcity");
    ASSERT_EQ(seas.size(), 1u);
    EXPECT_EQ(std::get<0>(seas[0]), (Point{40, 50}));
}

}  // namespace
