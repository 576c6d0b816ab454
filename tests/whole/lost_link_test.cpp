// The link breaks in each place, and at its awkward moments, or the server goes on refusing what a place
// can't do without. The player gets back in, and nothing is lost or counted twice.
#include <map>

#include "engine/files/files.h"
#include "host/desktop/finder.h"
#include "net/worker.h"
#include "support/play_test.h"
#include "ui/scenes/scene_loader.h"
#include "ui/scenes/scene_manager.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/market.h"
#include "wire/maze.h"
#include "wire/nationwar.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

namespace {

// These constants are pieces of script with one step to a line, joined by +. A piece has to end
// with a line break unless it comes last or the next one starts with a break; otherwise two steps
// run into one.
const std::string LOGIN = "include parts/login.steps\n";
const std::string IN_PORT = LOGIN + "expect label_city_name Kingsmouth\n";

// 473 timber for 18,873, beside the 40 wheat on board.
const std::string TO_THE_COUNTER = R"(
    tap button_market
    tap button_item_3
    tap button_yes
    expect label_cost_num 18,873
)";
// The last tap is what sends BuyItem. It is kept apart from the way to the counter so that a break
// can also fall just before the purchase.
const std::string PURCHASE = TO_THE_COUNTER + "tap button_ok\n";
// 50,000 - 18,873 = 31,127. Timber bought twice would show as 946, and a lost purchase would leave
// the wheat alone.
const std::string TIMBER_ON_BOARD = R"(
    expect panel_currency/label_silver_num 31,127
    tap button_sell
    expect button_item_0/label_goods_amount x 40
    expect button_item_1/label_goods_amount x 473
)";

// The dock hires sailors and fills the supplies up, for 1,800.
const std::string TO_THE_DOCK = IN_PORT + "tap button_dock\nframes 150\n";
// What is remembered goes into the server's memory. It stands before the login here because the
// client has to find it there when it comes in.
const std::string ON_THE_ROAD = "remember seaEvents []\n" + TO_THE_DOCK + R"(
    tap button_autopilot
    frames 70
    tap button_map_autopilot
    tap listview_content/2/panel_city_1
    tap button_yes_1
    tap button_s_yes
    expect label_ship_days_num_1 1 day
)";
// Compares the page with the server's own memory instead of a fixed number, so it can be used
// wherever the voyage broke off.
const std::string SUPPLIES_AGREE = "agrees listview_supply_num/label_ship_durable_num_1 $memory.supply\n";

// A scout with one ship, worth 3,000.
const std::string A_RAIDER = R"(
    include parts/strong_fleet.steps
    remember seaEvents [{"eventId": 1, "type": 1, "x": 260, "y": -60, "r": 20, "npcId": 6}]
    remember spentEvents []
    remember atSea 1
)";
// Kept apart from TO_BATTLE because a player who lost the link in a fight comes back to the page
// of the two fleets, where only the start is left to tap.
const std::string TO_THE_FLEETS = "tap UINPCShip\ntap button_battle\n";
const std::string TO_BATTLE = "tap button_start_battle\ntap button_confirm_yes\nwait BattleManage\n";
// The guides have to be tapped away before the fight is left to play itself. From then on it
// reaches its end, and sends EndFight, without another tap. After the next login the scripts meet
// no guides and don't tap button_autobattle again.
const std::string PAST_THE_GUIDES = R"(
    tap panel_tutorial_autobattle/panel_btn_gotit
    tap panel_tutorial_flee/panel_btn_gotit
    tap button_autobattle
)";
const std::string IN_BATTLE = A_RAIDER + LOGIN + TO_THE_FLEETS + TO_BATTLE + PAST_THE_GUIDES;
// The 3,000 won here are why the rows with a victory end with 53,000 coins.
const std::string VICTORY = R"(
    expect panel_hosted/label_hosted_num +3,000
    tap button_continue_1
    tap button_continue_2
    wait button_city
)";

// Against a flagship, with hulls that the first ball sinks. It costs 7,500.
const std::string OUTGUNNED = A_RAIDER + R"(
    remember exp 15000
    remember seaEvents.0.npcId 3
    remember ships.0.hp 1
    remember ships.1.hp 1
)";
// Against a stronger fleet the start is confirmed with another button than in TO_BATTLE, so the
// two can't be exchanged.
const std::string PAST_THE_WARNING = "tap button_start_battle\ntap button_n_yes\nwait BattleManage\n";
// Without a ransom the defeat costs 7,500, which leaves 42,500 of the 50,000.
const std::string NO_RANSOM = "tap button_n_no\ntap button_confirm_yes\ntap button_continue_1\n";

// Brings its own login, in the middle, so a row must not add one before it. After a break the rows
// go on with INTO_THE_CAVE alone, as the server still has the fleet at the entrance.
const std::string AT_A_CAVE = "remember seaEvents []\nremember entranceId 1\nremember atSea 1\n" + LOGIN + R"(
    tap button_salvageAll
    tap panel_chat_2
    tap panel_chat_2
    tap panel_chat_2
)";
// With two keys. The seed, and so the ways that follow, are those of maze.steps.
const std::string INTO_THE_CAVE = R"(
    tap button_salvageAll
    tap button_search
    tap button_enter
    tap panel_21/button_plus_sailors_0
    tap panel_21/button_plus_sailors_0
    seed 15
    tap button_enter
    expect text_mimi_num 0/3
    frames 30
)";
// A walk by direction and length, with no look at the map. It fits only the ways made from the
// seed in INTO_THE_CAVE, which therefore has to be played right before it; the hermit's question
// proves that the walk arrived.
const std::string TO_THE_HERMIT =
    "hold 640 300 640 400 72\ncontains panel_left/label_content Will you trade?\n";
// He gives a third key.
const std::string ON_TO_THE_CHEST = R"(
    tap-until story_veil branchButton1
    tap branchButton1
    gone story_veil
    hold 640 300 640 200 150
    hold 640 300 740 300 70
    tap image_qte_bg
    tap btn_text_yes
)";

const std::string OFF_AN_ENEMY_PORT = R"(
    remember seaEvents []
    remember war.enemyCity 4
    remember warPhase 2
    remember atSea 1
    remember shipX 34287
    remember shipY 6873
)";
// Played before the break and again after it. The same 7,600 on the second visit shows that the
// broken siege changed nothing in that figure.
const std::string TO_THE_SIEGE = "tap button_city\ntap button_start\nexpect Text_1 7,600/10,000\n";

// Five silver for the wall.
const std::string A_GIFT_TO_THE_FORT = R"(
    remember warPhase 1
    tap button_war
    tap button_enterfort
    frames 70
    tap button_defense
    frames 110
    tap label_prepare_updatewall
    frames 40
    tap button_5
    tap panel_numpad/button_yes
    frames 50
    tap button_salvage_yes
)";

const std::string FIRST_WORDS =
    "tap button_palace\ncontains panel_left/label_content Red sails off the harbour mouth\n";
const std::string IN_A_CUT_SCENE = R"(
    include parts/strong_fleet.steps
    remember mainTaskId 2
    remember mainTaskPartsDone 1
)" + LOGIN + FIRST_WORDS + "tap-until story_veil branchButton2\n";
// Taps the story on until the fight has replaced it. The guides come up here too, so the row that
// uses this needs no other step to let the fight run out.
const std::string TO_ITS_FIGHT = "tap branchButton2\ntap-until story_veil BattleManage\n" + PAST_THE_GUIDES;
// Set when the fleet is already at sea, so it moves the ship in the server's memory only. The
// client learns the new place and task at its next login, and there the story has to begin.
const std::string A_SCENE_AT_SEA = R"(
    remember mainTaskId 3
    remember mainTaskPartsDone 1
    remember shipX 33650
    remember shipY 7200
)";

// For a client that keeps the password.
const std::string BACK_INTO_THE_GAME = R"(
    expect text_server_1 Europe
    gone story_veil
    tap button_start
    tap button_email
    include parts/play.steps
)";

// When the link breaks.
struct Moment {
    const wire::Type* request = nullptr;  // none: once the steps are played
    bool isHeard = false;                 // by the server, whose reply then breaks off
};

// Its request stays null, which the test takes as a cut right after the steps, not in the middle
// of them.
constexpr Moment THEN;

// The server never gets the request, so its books are as before and the player has to do the step
// again.
template <class Request>
constexpr Moment unsent = {&wire::type<Request>, false};

// The server has carried the request out, but the client never learns of it. Doing the step again
// would count it twice.
template <class Request>
constexpr Moment unanswered = {&wire::type<Request>, true};

// A row is played in the order of its fields: before, the break at moment, a new login, then
// after. Coins are compared in every row, so one that spends nothing also proves that nothing was
// taken.
struct Cut {
    const char* name;
    std::string before;
    Moment moment;
    std::string after;  // the next login
    int64_t coins = 50'000;
    std::map<std::string, std::string> books = {};  // what else the server remembers in the end
    bool isOverSockets = false;
};

// Rows come in pairs where it matters. PurchaseUnsent buys again after the login and
// PurchaseUnanswered only looks at the goods, yet both have to end with 31,127 coins. The other
// sums follow from the scripts: 50,000 - 1,800 at the dock is 48,200, and 50,000 - 5 for the wall
// is 49,995. The table is built from the strings above it, which are initialised in the order they
// are written, so it must stay below them.
const Cut CUTS[] = {
    {"City", IN_PORT, THEN, "expect label_coin_num 50,000\n" + TO_THE_COUNTER, 50'000, {}, true},
    {"LoadingScreen", IN_PORT + "tap button_market\nwait UISceneLoading", THEN, TO_THE_COUNTER},
    {"Market", IN_PORT + TO_THE_COUNTER, THEN, TO_THE_COUNTER},
    {"PurchaseUnsent", IN_PORT + PURCHASE, unsent<wire::BuyItem>,
        PURCHASE + "tap button_result_yes\n" + TIMBER_ON_BOARD, 31'127},
    {"PurchaseUnanswered", IN_PORT + PURCHASE, unanswered<wire::BuyItem>,
        "tap button_market\n" + TIMBER_ON_BOARD, 31'127, {}, true},

    {"DepartureUnanswered", TO_THE_DOCK + "tap button_setoff\ntap button_s_yes", unanswered<wire::LeaveCity>,
        SUPPLIES_AGREE, 48'200},
    // The fleet is steered by hand again, so the story's places at sea count.
    {"Sea", ON_THE_ROAD + A_SCENE_AT_SEA, THEN,
        SUPPLIES_AGREE + "contains panel_aside/label_content A dozen small boats", 48'200},

    // No time passes in it while the player is out.
    {"Battle", IN_BATTLE + "expect text_time 2:57", THEN, TO_BATTLE + "expect text_time 2:56\n" + VICTORY,
        53'000},
    {"VictoryUnsent", IN_BATTLE, unsent<wire::EndFight>, "expect label_ship_right 0\n" + TO_BATTLE + VICTORY,
        53'000},
    // The next raider of that kind has to be beaten anew.
    {"VictoryUnanswered", IN_BATTLE + A_RAIDER, unanswered<wire::EndFight>,
        TO_THE_FLEETS + "expect label_ship_right 1", 53'000},
    {"BattleLogUnanswered", IN_BATTLE, unanswered<wire::NotifyBattleLog>, SUPPLIES_AGREE, 53'000,
        {{"openFightNpcId", "0"}}},
    {"DefeatUnsent", OUTGUNNED + LOGIN + TO_THE_FLEETS + PAST_THE_WARNING + PAST_THE_GUIDES,
        unsent<wire::SaveFailedFight>, "expect label_ship_left 0\n" + PAST_THE_WARNING + NO_RANSOM, 42'500},

    // The expedition is over, and the fleet lies where it lay.
    {"MazeTalk", AT_A_CAVE + INTO_THE_CAVE + TO_THE_HERMIT, THEN, INTO_THE_CAVE + TO_THE_HERMIT},
    {"ChestUnanswered", AT_A_CAVE + INTO_THE_CAVE + TO_THE_HERMIT + ON_TO_THE_CHEST,
        unanswered<wire::MazeOpenChest>, SUPPLIES_AGREE, 50'000, {{"mazeKeys", "2"}, {"mazeSalves", "1"}}},

    {"GiftUnanswered", IN_PORT + A_GIFT_TO_THE_FORT, unanswered<wire::AddCityRepairPool>,
        "expect label_coin_num 49,995", 49'995, {{"war.wall", "42005"}}},
    {"Siege", OFF_AN_ENEMY_PORT + LOGIN + TO_THE_SIEGE, THEN, TO_THE_SIEGE},

    // It is played again from its first word.
    {"CutScene", IN_A_CUT_SCENE, THEN, FIRST_WORDS, 50'000, {{"mainTaskPartsDone", "1"}}},
    {"StoryStepUnanswered", IN_A_CUT_SCENE + TO_ITS_FIGHT, unanswered<wire::CompleteMainTask>,
        "contains panel_left/label_content They are beaten", 50'000, {{"mainTaskPartsDone", "2"}}},
};

// The name becomes part of the test's name, so it must be unique and made of letters, digits and
// underscores only.
void PrintTo(const Cut& cut, std::ostream* out) {
    *out << cut.name;
}

class LostLink : public PlayTest, public testing::WithParamInterface<Cut> {
protected:
    LostLink() {  // a story's fight is as short as the others
        server.answers(wire::type<wire::EngageInFightForTaskResult>, R"({"battelData": {
            "$like": "EngageInFightResult", "fightType": 1, "npcId": "$request.npcid", "enemyships": [
                {"shipId": 901, "sid": 1, "current_hp": 200, "current_max_hp": 200, "max_hp": 200, "sailorNum": 8,
                 "maxSailorNum": 24, "speed": 30, "steer_speed": 30, "model_modify": 100}]}})");
    }

    // Has to be called before the steps are played, since one of them brings the request. For a
    // request that is heard, the server does its work and breaks off in the reply. For the other
    // kind the link is cut as soon as the client queues the message, before the server has it.
    void breakAt(const wire::Type& request, bool isHeard) {
        if (isHeard) return server.mistreats(wire::replyTypeOf(request), {.cutAfter = 5});
        // The type is captured as a copy because the watcher lives on after this call has
        // returned.
        netWorker().watcher = [this, request](const ProtobufCMessage& queued, const SendOptions&) {
            // Cuts the first time only. After the login the player sends the same request again,
            // and that one has to get through.
            if (queued.descriptor == request.descriptor && !std::exchange(isCut, true))
                server.cut(wire::Link::game);
        };
    }

private:
    bool isCut = false;
};

// Up to the opening story, which plays over the page of the character.
const std::string A_NEWCOMER = R"(
    remember needCreateCharacter 0
    remember mainTaskStatus 1
    remember heroName Tom Harrow
    remember nation 3
    tap button_accept
    expect text_server_1 Europe
    tap button_start
    tap button_email
    type editbox_name anne@example.org
    type editbox_password fair-winds
    tap button_login
    tap button_play
)";

// What the server refuses for as long as the player is in the game, and what he did last.
struct Impassable {
    const char* name;
    wire::Type refused;
    // These are played at three stages: before while the server still grants the request, lastTap
    // once it refuses, and after when it grants again and the player has logged in anew.
    std::string before, lastTap, after;
    std::string triesAgain = "";  // behind the notice's button
};

// Where the login itself asks for what is refused, LOGIN is the last tap and before has nothing of
// it. In the Siege row the button_error_yes in lastTap closes the news of the victory and is not
// yet a new try. Behind the notice of the Ransom row the question comes back, so each try there
// needs a second tap.
const Impassable IMPASSABLE[] = {
    {"City", wire::type<wire::GetCurrentCityDataResult>, "", LOGIN, TO_THE_COUNTER},
    {"FirstCity", wire::type<wire::GetCurrentCityDataResult>, A_NEWCOMER,
        "tap-until story_veil button_error_yes\n", "wait panel_hand"},
    {"Voyage", wire::type<wire::GetSailInfoResult>, "remember seaEvents []\nremember atSea 1\n", LOGIN,
        SUPPLIES_AGREE},
    {"WayHome", wire::type<wire::ReachCityResult>, "remember atSea 1\nremember ransomIsDue 1\n" + LOGIN,
        "tap button_n_yes\ntap-until Panel_faildialog_root button_error_yes\n", SUPPLIES_AGREE},
    {"Ransom", wire::type<wire::EndFailedFightByNTicketResult>,
        "remember atSea 1\nremember ransomIsDue 1\n" + LOGIN, "tap button_n_yes\n", "tap button_n_yes",
        "tap button_n_yes\n"},
    {"Siege", wire::type<wire::EndAttackCityResult>, OFF_AN_ENEMY_PORT + LOGIN + TO_THE_SIEGE,
        "contains label_dropitem_tiptext The city has fallen\ntap button_error_yes\n", SUPPLIES_AGREE},
    {"Escort", wire::type<wire::GetCurrentCityDataResult>, "remember cityId 4\n" + LOGIN + R"(
        tap button_gold
        tap button_n_black
        tap offer_1/button_buy_price
        tap button_n_yes
        wait image_anchor
    )",
        "tap text_content\n", TO_THE_COUNTER},
};

void PrintTo(const Impassable& place, std::ostream* out) {
    *out << place.name;
}

class LastingRefusal : public PlayTest, public testing::WithParamInterface<Impassable> {};

}  // namespace

// Plays one row of CUTS. A break at a request is prepared before the steps and happens somewhere
// within them; any other is made by hand once they are through. Both lead to the same dialog and
// the same login, so what follows needs no difference. The steps are asserted, because after a
// failed one the later checks would say nothing.
TEST_P(LostLink, ThePlayerGetsBackInWithAllThatIsHers) {
    const Cut& cut = GetParam();
    start(cut.isOverSockets ? Way::overSockets : Way::direct);
    if (cut.moment.request) breakAt(*cut.moment.request, cut.moment.isHeard);
    ASSERT_TRUE(play("patience 60\n" + cut.before));
    if (!cut.moment.request) server.cut(wire::Link::game);

    // She is slow to answer. Nothing of the game follows her to the login.
    ASSERT_TRUE(play(R"(
        wait UICommonReconnectDialog
        frames 300
        tap UICommonReconnectDialog/button_two_yes
    )" + BACK_INTO_THE_GAME));
    EXPECT_EQ(astray(), "");

    ASSERT_TRUE(play(cut.after));
    EXPECT_FALSE(finder::find("UICommonReconnectDialog"));
    // Asked of the server, since a page could still show an old number. Timber paid twice would
    // leave 31,127 - 18,873 = 12,254 here.
    EXPECT_EQ(server.lookUp("$memory.coins"), std::to_string(cut.coins));
    for (const auto& [name, value] : cut.books) EXPECT_EQ(server.lookUp("$memory." + name), value) << name;
}

INSTANTIATE_TEST_SUITE_P(Anywhere, LostLink, testing::ValuesIn(CUTS), testing::PrintToStringParamName());

TEST_P(LastingRefusal, TheThirdOneOffersTheLoginToo) {
    const Impassable& place = GetParam();
    start();
    ASSERT_TRUE(play("patience 60\n" + place.before));
    // Set only now, so that the steps in before could still be granted the same request.
    server.answers(place.refused, R"({"failed": 3})");
    const std::string again = "tap button_error_yes\n" + place.triesAgain;
    // The last tap meets the first refusal, and the two rounds of again meet the second and the
    // third. The third notice has button_game_reconn, whose try is refused as well, and the way
    // out must be on offer after that too.
    ASSERT_TRUE(play(place.lastTap + again + again + "tap button_game_reconn\n" + place.triesAgain));
    ASSERT_TRUE(play("wait button_game_exit"));

    // The usual reply has to be back before the player leaves, or the new login would run into the
    // same refusal.
    server.answers(
        place.refused, files().readText("practice/" + std::string(place.refused.descriptor->name) + ".json"));
    ASSERT_TRUE(play("tap button_game_exit\n" + BACK_INTO_THE_GAME));
    EXPECT_EQ(astray(), "");
    EXPECT_TRUE(play(place.after));
}

INSTANTIATE_TEST_SUITE_P(
    Anywhere, LastingRefusal, testing::ValuesIn(IMPASSABLE), testing::PrintToStringParamName());

// The end of the talk is refused at first. The notice goes away, the player can walk on, and when
// the shipyard greets him the refusal is told again, which shows that the client has asked once
// more without being made to.
TEST_F(PlayTest, ATalkWhoseEndIsRefusedIsNotHeardAgainAndPaysInTheEnd) {
    constexpr wire::Type END = wire::type<wire::CompleteDialogsResult>;
    start();
    server.answers(END, R"({"failed": 3})");
    ASSERT_TRUE(play("patience 60\nremember dialogId 1\n" + LOGIN + R"(
        tap-until story_veil label_dropitem_tiptext
        gone label_dropitem_tiptext
        tap button_shipyard
        wait panel_greeting
        contains label_dropitem_tiptext could not handle that
    )"));
    // Another try must not play the talk again.
    EXPECT_FALSE(finder::find("story_veil"));
    // Granted from here on, so the walk back to the city brings the reward that was still owed.
    server.answers(END, files().readText("practice/CompleteDialogsResult.json"));
    EXPECT_TRUE(play("tap button_backcity\nexpect listview_result/0/label_buy_num +200"));
}

// On the way into the game nothing is lost but the way.
TEST_F(PlayTest, ALinkLostBeforeTheGameLeadsBackToTheLogin) {
    const std::string BY_MAIL = "expect text_server_1 Europe\ntap button_start\ntap button_email\n";
    const std::string ADDRESS = "type editbox_name anne@example.org\n";
    const std::string CAPTAIN = "type editbox_name Anne Harrow\n";
    start();
    ASSERT_TRUE(play("tap button_accept"));
    // Each way gets further than the one before, and the order matters. The second registers the
    // account with which the third goes in by button_play, without typing an address or a
    // password.
    for (const std::string& way : {
             ADDRESS,
             ADDRESS + "type editbox_password fair-winds\ntap button_register\n" + CAPTAIN,
             "tap button_play\n" + CAPTAIN + "tap button_next\ntap button_setoff\nwait button_done_firstmate",
         }) {
        ASSERT_TRUE(play(BY_MAIL + way));
        server.cut(wire::Link::game);
        ASSERT_TRUE(play("tap UICommonReconnectDialog/button_two_yes"));
    }
    // Even the longest way stopped before the character was made for good, so the account still
    // has none.
    EXPECT_TRUE(play(BY_MAIL + "wait image_no_role"));
}

// The notice may be answered in the very frame in which the loading ends.
TEST_F(PlayTest, TheWayBackToTheLoginOutweighsALoadingScreen) {
    start();
    ASSERT_TRUE(play(IN_PORT));
    // Tries each moment of a loading in turn: one frame after its start, then two, and so on until
    // the loading is over before the login is asked for. Every round starts a new loading of the
    // city, from the login page that the last round ended on.
    for (int loaded = 1;; ++loaded) {
        NRSceneLoader::changeToSceneByTag(SCENE_TAG::city);
        frames(loaded);
        // After a single frame the loading screen may not be up yet, so its absence means the end
        // only from the second round on.
        if (loaded > 1 && !finder::find("UISceneLoading")) break;
        NRSceneManager::setNextScene(SCENE_TAG::login);
        // One frame has to be enough for the login to win, even if the loading would have ended in
        // that same frame.
        frames();
        ASSERT_TRUE(finder::find("UILoginSplash")) << "after " << loaded << " frames";
    }
}
