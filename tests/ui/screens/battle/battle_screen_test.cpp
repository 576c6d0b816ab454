/*
 * Plays sea battles on the real battle screen, from the opening to the results and the way back.
 * start builds a fight from JSON for the ships of both sides, shows its scene and runs the
 * opening; win and lose go on to sink one side, and readResults closes the result panels. The
 * fixture answers uploads itself and notes where the fleet sails on. Tests put ships at offsets
 * from the flagship, let time pass and then read widgets, the battle's state and the messages
 * sent, which are counted anew from each start.
 */
#include "core/doors/loading.h"
#include "core/doors/novice_story.h"
#include "core/doors/pirates.h"
#include "core/doors/sea.h"
#include "core/doors/store.h"
#include "core/doors/story.h"
#include "core/scene_tags.h"
#include "data/data_utils.h"
#include "data/global_config.h"
#include "data/models/fleet_place.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/static/catalogue/pictures.h"
#include "engine/core/random.h"
#include "engine/files/files.h"
#include "engine/graphics/sheets.h"
#include "net/protocol.h"
#include "support/fights.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/screens/battle/battle_manager.h"
#include "ui/screens/battle/floating_texts.h"
#include "ui/screens/battle/task_fight.h"
#include "wire/battle.h"
#include "wire/pirates.h"
#include "wire/service.h"

namespace {

using namespace fights;
using Ships = std::vector<std::string>;

// A ship without speed stays where place() puts it, which the tests that count on distances need.
const std::string STILL = R"("speed": 0)";
// There is one piece of each item, so a single use empties it.
const std::string KIT = R"("positiveSkills": [{"id": 1, "level": 1}, {"id": 14, "level": 1}],
    "props": [{"propId": 39, "num": 1}, {"propId": 41, "num": 1}])";

struct BattleScreenTest : ScreenTest {
    // The scene owns the manager. A strong reference here would keep a battle alive after the next
    // start has shown another scene.
    WeakPtr<NRBattleManager> manager;
    std::vector<std::string> uploads;
    std::vector<Point> voyages;  // that went on
    // How many uploads are still to fail. It counts down with each request and may pass below
    // zero, where uploads succeed.
    int failingUploads = 0;

    BattleScreenTest() {
        // A fixed seed makes chance fall the same way in each run.
        seedRandom(1);
        NRGlobalConfig::AppendConfig("critical_damage_sailor_hurt_factor", 100);
        DataUtils::SetIntForKey("GUIDE_FLEE_OR_AUTO_BATTLE", 0, Scope::player);
        for (const char* file : SHEET_BATTLE) sheets().add(file);
        http().answerWith([this](const HttpRequest& request) {
            uploads.push_back(request.address);
            // The status is 200 in both cases; the body alone says whether the upload was
            // accepted.
            return HttpResponse{200, failingUploads-- > 0 ? "no" : "ok"};
        });
        // The fleet returns to the sea through this door, so an entry in voyages means that the
        // battle was left for the sea.
        hang(doors::seaLayer, [this](Point place, int) {
            voyages.push_back(place);
            return make<Node>();
        });
        fleet().isAtSea = true;
    }

    // Until the opening is over and the battle runs.
    void start(const Ships& mine, const Ships& theirs, const std::string& members = "") {
        const auto scene = make<Scene>();
        // {30, 40} is the place at sea that the battle is left for, and it turns up again in
        // voyages.
        const auto screen = NRBattleManager::createBattle(fightOf(mine, theirs, members).get(), {30, 40});
        scene->add(screen, 1, layerTag(SCENE_TAG::battle));
        app().show(scene);
        manager = screen;
        frames();
        // Nine steps of half a second carry the battle past its opening. What was sent on the way
        // is then forgotten, so that tests see their own messages.
        for (int i = 0; i < 9; ++i) app().step(0.5);
        forgetSent();
    }

    NavalBattle& battle() { return manager->battle; }

    // Writes the position straight into the helm, past all steering, and runs a frame so that the
    // view and the marks catch up. The flagship must still be afloat.
    void place(NRBasicShip* ship, Point fromFlagship) {
        ship->helm.position = battle().flagship()->position() + fromFlagship;
        frames();
    }

    void sink(const std::vector<NRBasicShip*>& ships) {
        // The hit points go before any time passes, so all ships sink together. The list may be
        // the battle's own and change as ships go down, so it is not read after this loop.
        for (NRBasicShip* ship : ships) ship->m_fHp = 0;
        seconds(2.1);
        // The time around these rounds lets the battle notice its end and the panels that follow
        // open.
        for (int i = 0; i < 8; ++i) settle();
        seconds(0.4);
    }

    // With one ship a side, sinking it decides the battle. The members are spliced into the
    // fight's JSON, like its type or its ransom.
    void win(const std::string& members = "") {
        start({ship()}, {ship()}, members);
        sink(battle().share.enemyShips);
    }

    void lose(const std::string& members = "") {
        start({ship()}, {ship()}, members);
        sink(battle().share.myShips);
    }

    void readResults() {
        // The results come in two steps, and the second button is there after the first has been
        // tapped.
        tap("button_continue_1");
        tap("button_continue_2");
        frames();
    }
};

TEST_F(BattleScreenTest, ThePanelsShowBothSides) {
    // A name that looks like markup has to appear as it was typed.
    hero().heroName = "<html>Anne";
    // The second ship has no crew and is drawn grey; the third has 250 of 1000 hit points, which
    // is 25 percent. Ninety seconds read 1:30.
    start({ship(), ship(R"("sailorNum": 0)"), ship(R"("current_hp": 250)")}, Ships(2, ship()),
        R"("morale": 4049, "npcMorale": 2050, "battle_time": 90, "enemyinfo": {"level": 7})");
    EXPECT_EQ(text("text_time"), "1:30");
    EXPECT_EQ(text("panel_info_1/label_name"), "<html>Anne");
    EXPECT_EQ(text("panel_info_2/label_name"), "Red Tide Raider");
    EXPECT_TRUE(widget<Image>("panel_info_1/image_moral_5")->picture().ends_with("moral_3.png"));
    EXPECT_TRUE(widget<Image>("panel_info_2/image_moral_3")->picture().ends_with("moral_2.png"));
    EXPECT_EQ(widget("panel_player_2/image_ship")->look(), Look::grey);
    EXPECT_EQ(widget<Bar>("panel_player_3/progressbar_durable")->percent(), 25);
    EXPECT_FALSE(sees("panel_player_4") || sees("panel_enemy_3"));

    // The flagship's mark is at 80 on the small map, and 360 to the north make 32 on it. At that
    // scale 900 would be 80, past the edge, so the mark is held at 64 and dimmed.
    place(battle().enemyShip(0), {0, 360});
    place(battle().enemyShip(1), {-900, 0});
    EXPECT_NEAR(widget("mark_6")->position().y, 80 + 32, 1);
    EXPECT_NEAR(widget("mark_7")->position().x, 80 - 64, 1);
    EXPECT_FALSE(widget("mark_7")->bright());
}

TEST_F(BattleScreenTest, TheFlagshipSailsToATouchAndTheViewFollows) {
    start({ship()}, {ship(STILL)});
    place(battle().enemyShip(0), {0, 900});
    // The middle of the window is {640, 360}, so the touch lies 200 to the right of the flagship,
    // which ends up 200 from the centre of the field.
    tapAt({840, 360});
    seconds(7);
    EXPECT_EQ(battle().flagship()->position(), (BATTLE_FIELD.centre() + Point{200, 0}));
    place(battle().enemyShip(0), {-200, 200});
    // The view has followed, so the enemy at {-200, 200} appears at {440, 560}. A touch there
    // locks her; 40 further up misses the hull, and the lock is given up.
    for (const auto& [fromMiddle, locked] : {std::pair{0, 6}, {40, -1}}) {  // she heads north
        tapAt({440, 560.f + fromMiddle});
        EXPECT_EQ(battle().share.lockedTargetTag, locked);
    }
    tap("panel_shipfleet_enemy/panel_enemy_1/image_ship");
    EXPECT_EQ(battle().share.lockedTargetTag, 6);

    tap("button_autobattle");
    // A touch on the water does not end the automatic battle, and the choice is stored for the
    // player.
    tapAt({840, 360});
    EXPECT_TRUE(battle().isAutomatic() && DataUtils::GetIntForKey("AUTO_BATTLE", 0, Scope::player));
}

TEST_F(BattleScreenTest, TheViewMovesToTheMiddleBetweenTheFlagshipAndTheEnemiesThatFitIntoIt) {
    start({ship()}, {ship(STILL), ship(STILL)});
    // The near enemy fits into the window with the flagship, the one 500 away does not. The view
    // therefore settles at 100 to the north, halfway to the near one, who then stands 100 above
    // the middle, at {640, 460}.
    place(battle().enemyShip(0), {0, 200});
    place(battle().enemyShip(1), {0, -500});
    seconds(4);
    tapAt({640, 460});
    EXPECT_EQ(battle().share.lockedTargetTag, 6);
}

TEST_F(BattleScreenTest, AFightThatIsTakenUpWithoutTheFlagshipShowsAShipThatIsLeft) {
    // The first two ships have been sunk before the battle is taken up, the flagship among them,
    // so the view needs another ship to follow.
    start({ship(R"("current_hp": 0)"), ship(R"("current_hp": 0)"), ship(STILL)}, {ship(STILL)});
    NRBasicShip& left = *battle().myShip(2);
    // Moved far from her old place, so that the view has to travel to find her.
    left.helm.position = {400, 300};
    seconds(1);
    EXPECT_TRUE(sees("panel_player_3/image_btn_on") && !sees("panel_player_1/image_btn_on"));
    const BattleCamera& camera = manager->find<UIBattleHUD>("UIBattleHUD")->camera;
    EXPECT_LT((camera.toWindow(left.position()) - DESIGN_SIZE.centre()).length(), DESIGN_SIZE.height / 2);
}

TEST_F(BattleScreenTest, ASalvosHitsAddToOneNumberAndItsLossesToAnother) {
    // The hits come half a second apart, soon enough to be added up: 3 times 54 is 162 and 3 times
    // 2 is 6. The flag on the second ball does not change the sum.
    const auto ship = put<Node>();
    for (int ball = 0; ball < 3; ++ball) {
        floating::damage(*ship, 54, ball == 1);
        floating::DiedSailorExpress(*ship, 2);
        seconds(0.5);
    }
    ASSERT_EQ(ship->childCount(), 2);
    EXPECT_EQ(as<NumberText>(ship->children()[0])->string(), "/6");
    EXPECT_EQ(as<NumberText>(ship->children()[1])->string(), "/162");
    // Now a second and a half lies between the losses, so a new number begins beside the two old
    // ones. They all remove themselves later.
    seconds(1);
    floating::DiedSailorExpress(*ship, 3);
    EXPECT_EQ(ship->childCount(), 3) << "the first six are told already";
    seconds(5);
    EXPECT_EQ(ship->childCount(), 0);
}

TEST_F(BattleScreenTest, TheBarsOfShipsThatMeetStandApart) {
    start({ship(STILL)}, {ship(STILL)});
    const auto barOf = [&](const char* name) {
        return manager->find<Node>(name)->find<Node>("fittings")->worldPosition().x;
    };
    // At a distance of 100 the bars would overlap and are moved 124 apart; at 200 each stands over
    // its own ship again. The wait gives them time to glide there.
    for (const auto& [north, apart] : {std::pair{100, 124}, {200, 0}}) {
        place(battle().enemyShip(0), {0, float(north)});
        seconds(1.5);
        EXPECT_NEAR(barOf("enemy_1") - barOf("ship_1"), apart, 1);
    }
}

TEST_F(BattleScreenTest, TheBattleWaitsForAnOrderAndForThePause) {
    start(Ships(2, ship()), Ships(3, ship(STILL)));
    // A reference, so the checks below read the order as it is after each tap.
    const Order& order = battle().fleetShip(1)->order;
    tap("panel_player_2/image_ship");
    seconds(0.6);
    tap("button_fire");
    tap("button_pause");
    EXPECT_FALSE(battle().isRunning());
    tap("button_bayonet");
    EXPECT_TRUE(battle().isRunning());

    tap("button_bayonet");
    seconds(0.6);
    // Panels count from one and targets from zero: panel 2 is index 1.
    tap("node_selecttarget/panel_enemy_2/image_enemy_ship");
    EXPECT_EQ(std::pair(order.kind, order.targetIndex), std::pair(Order::Kind::board, 1));
    EXPECT_TRUE(battle().isRunning() && sees("image_light_bayonet") && sees("panel_enemy_3_0"));
    // With the target gone, the choice of targets has to close as well.
    sink({battle().enemyShip(1)});
    EXPECT_FALSE(sees("panel_enemy_3_0"));

    tap("button_pause");
    tap("button_move");
    // While a place is being chosen, dragging across the sea gives no order; a plain tap does.
    dragFrom({600, 400}, {640, 400});
    EXPECT_EQ(order.kind, Order::Kind::none);
    tapAt({600, 400});
    EXPECT_TRUE(order.isUnderWay() && sees("order_mark") && sees("Node_direct"));
    // The order is given, but the player's own pause still holds until its button is tapped again.
    EXPECT_FALSE(battle().isRunning());
    tap("button_pause");
    EXPECT_TRUE(battle().isRunning());
}

TEST_F(BattleScreenTest, SkillsCoolDownAndItemsRunOut) {
    // The second ship keeps the battle going when the flagship is sunk further down.
    start({ship(), ship()}, {ship(STILL)}, KIT);
    tap("button_area_1");
    EXPECT_EQ(text("text_time_1"), "19");
    tap("button_area_2");
    EXPECT_EQ(text("label_tip"), "TIP_COMBAT_REPAIR_MODULE");

    tap("button_pop_switch");
    tap("button_item_area_4");
    EXPECT_EQ(battle().share.myMorale, 4000);
    EXPECT_EQ(widget("image_item_4")->look(), Look::grey);
    // The single piece is used up, so the tap must explain itself and not raise the morale again.
    tap("button_item_area_4");
    EXPECT_EQ(text("label_tip"), "TIP_FIGHT_NOT_PROP");

    sink({battle().flagship()});
    // Without the flagship the strategies are refused and the old one stays. Flight is still open
    // and is reported as reason 4.
    tap("button_snipe");
    EXPECT_EQ(text("label_strategy"), "TIP_FIGHT_NOT_USE_AI");
    EXPECT_EQ(battle().myShip(1)->m_nStrategy, Strategy::free);
    tap("button_flee");
    ASSERT_TRUE(sent<wire::EndFight>());
    EXPECT_EQ(sent<wire::EndFight>()->reason, 4);
}

TEST_F(BattleScreenTest, ASkillIsAnnouncedForTwoSeconds) {
    start({ship()}, {ship(STILL)}, KIT);
    // Called directly, so the announcement is tested without the button.
    manager->find<UIBattleHUD>("UIBattleHUD")->skills.useSkillEffect(HEAVY_SHOT, false);
    seconds(1);
    shot("battle_skill");
    EXPECT_EQ(text("label_skill_name"), "Heavy Shot");
    seconds(1.1);
    EXPECT_FALSE(sees("label_skill_name"));
}

TEST_F(BattleScreenTest, TheSkillThatWasUsedLastCanTakeEffectAgain) {
    start({ship()}, {ship(STILL)}, KIT);
    tap("button_area_1");
    // The bonus is taken away, so what is there after the next call can have come from that call
    // alone. The assertion makes sure it was more than zero, or the comparison would pass on
    // nothing.
    const int addition = std::exchange(battle().flagship()->info._damage_addition, 0);
    ASSERT_GT(addition, 0);
    manager->find<UIBattleHUD>("UIBattleHUD")->skills.callUserskillids();
    EXPECT_EQ(battle().flagship()->info._damage_addition, addition);
}

TEST_F(BattleScreenTest, AnInterruptedFightGoesOnAndASettledOneDoesNot) {
    // Small crews and can_catch let the enemy be taken within the three seconds at a distance of
    // 60. One catch is allowed in the fight.
    const Ships mine = {ship()}, theirs = Ships(2, ship(STILL + R"(, "sailorNum": 5, "can_catch": 1)"));
    const std::string members = KIT + R"(, "canCatchShipNum": 1)";
    start(mine, theirs, members);
    tap("button_area_1");
    place(battle().enemyShip(0), {60, 0});
    seconds(3);
    // Kept to compare with, before the second start replaces this battle.
    const SavedFight stood = battle().state();

    // The same fight is taken up from its saved state. The skill is still cooling down, and the
    // ship that was caught stays away, with an empty bar.
    start(mine, theirs, members);
    EXPECT_EQ(battle().state().myShips, stood.myShips);
    EXPECT_EQ(battle().clock.left, stood.timeLeft);
    EXPECT_TRUE(sees("text_time_1"));
    EXPECT_FALSE(battle().enemyShip(0));
    EXPECT_EQ(widget<Bar>("panel_shipfleet_enemy/panel_enemy_1/progressbar_durable")->percent(), 0);
    sink(battle().share.enemyShips);
    // The catch was made before the interruption and must still be reported at the end.
    ASSERT_EQ(sent<wire::EndFight>()->n_catchShipIds, 1u);

    // The settled fight has left no saved state, so it begins anew and the first enemy is back.
    start(mine, theirs, members);
    EXPECT_TRUE(battle().enemyShip(0));
}

TEST_F(BattleScreenTest, AVictoryIsReportedOnceUploadedAndShown) {
    // An upload is tried three times. After two failures the third try succeeds and nothing more
    // is sent; after three failures one note goes to the customer service, hence failures - 2.
    for (const int failures : {2, 3}) {
        uploads.clear();
        failingUploads = failures;
        // The ampersand and the space would break the address if they were not escaped.
        win(R"("key": "se&cret", "filename": "a b")");
        EXPECT_EQ(sentCount<wire::EndFight>(), 1);
        EXPECT_EQ(sentCount<wire::NotifyBattleLog>(), 1);
        ASSERT_EQ(uploads.size(), 3u);
        EXPECT_TRUE(uploads[0].ends_with("/battle.php?key=se%26cret&filename=a%20b&env_type=4"));
        ASSERT_EQ(sentCount<wire::SendCustomServiceInfo>(), failures - 2);
        if (failures == 3) {
            // The search is for the part behind the ampersand, so it finds the key in plain and in
            // escaped form alike.
            EXPECT_EQ(std::string(sent<wire::SendCustomServiceInfo>()->info).find("cret"), std::string::npos);
        }
        readResults();
        EXPECT_EQ(voyages.back(), (Point{30, 40}));
    }
    EXPECT_EQ(logged("cret"), 0);
}

TEST_F(BattleScreenTest, ARefusedReportChangesNothing) {
    owns({.exp = 77});
    refuses<wire::EndFightResult>(1);
    win();
    EXPECT_EQ(hero().exp(), 77);
    // The saved fight stays as long as the server has not accepted the result, and the log is not
    // uploaded either.
    EXPECT_TRUE(uploads.empty() && SavedFight::isSaved(battle().fight));
    tap("button_error_yes");
    EXPECT_EQ(voyages.size(), 1u);
}

TEST_F(BattleScreenTest, AFightIsLeftForWhereTheFleetIs) {
    const auto& places = watch(doors::sceneLoading);
    const std::string task = R"("fightType": 1)", siege = R"("fightType": 3)";
    // Refusing both replies makes a task's fight and a siege end in the same notice.
    refuses<wire::EndFightResult>(1);
    refuses<wire::GetAttackPirateInfoResult>(1);
    for (const bool isAtSea : {true, false})
        for (const std::string& fight : {task, siege}) {
            fleet().isAtSea = isAtSea;
            voyages.clear();
            win(fight);
            tap("button_error_yes");
            seconds(3);
            // Four battles in all: the two at sea lead to a voyage each, and the two ashore load
            // the city.
            EXPECT_EQ(voyages.size(), size_t(isAtSea)) << fight;
        }
    ASSERT_EQ(places.size(), 2u);
    EXPECT_EQ(std::get<0>(places[0]), SCENE_TAG::city);
}

TEST_F(BattleScreenTest, ADefeatEndsWithTheTripHomeUnlessARansomIsPaid) {
    // The text stops before the level's value, which each call adds. Level 9 gets no offer of a
    // ransom, level 10 does.
    const std::string ransom = R"("supportRansom": 1, "saveShipCost": 20, "userLv": )";
    lose(ransom + "9");
    readResults();
    EXPECT_TRUE(sees("panel_defeat"));

    const auto& store = watch(doors::store);
    // One gold short of the 20 that the ransom costs, so agreeing leads to the store and the
    // question stays. Nothing is reported before it has been declined and confirmed.
    owns({.golds = 19});
    lose(ransom + "10");
    EXPECT_FALSE(sent<wire::EndFight>());
    tap("button_n_yes");
    EXPECT_EQ(store.size(), 1u);
    tap("button_n_no");
    seconds(0.4);
    tap("button_confirm_yes");
    EXPECT_EQ(sent<wire::EndFight>()->reason, 2);

    // The exact price is enough. A paid ransom settles the fight without EndFight and also clears
    // the saved state.
    owns({.golds = 20});
    lose(ransom + "10");
    tap("button_n_yes");
    EXPECT_TRUE(sees("panel_defeat") && !sent<wire::EndFight>() && !SavedFight::isSaved(battle().fight));

    // For a robbery two messages go out, and their order matters.
    lose(R"("fightType": 4)");
    EXPECT_EQ(sentNames(), (std::vector<std::string>{"EndFailedFightByNTicket", "EndFight"}));
}

TEST_F(BattleScreenTest, ALostRobberyIsSettledBeforeItIsReported) {
    lose(R"("fightType": 4)");
    ASSERT_TRUE(sent<wire::EndFailedFightByNTicket>() && sent<wire::EndFight>());
    EXPECT_EQ(sent<wire::EndFailedFightByNTicket>()->fightType, 4);
    EXPECT_EQ(sent<wire::EndFight>()->reason, 2);
    seconds(1);
    readResults();
    EXPECT_TRUE(sees("Panel_faildialog_root"));

    fleet().isAtSea = true;
    // If the settlement is refused, the defeat is not reported, but the player still gets back to
    // sea.
    refuses<wire::EndFailedFightByNTicketResult>(1);
    lose(R"("fightType": 4)");
    EXPECT_FALSE(sent<wire::EndFight>());
    tap("button_error_yes");
    EXPECT_EQ(voyages.size(), 1u);
}

TEST_F(BattleScreenTest, ADuelsNoticeShowsBothCaptains) {
    showRealTexts();
    start({ship(R"("battle_info": {"add_prob": 100})")}, {ship(R"("battle_info": {"proto_id": 1})")});
    // Sixty apart is close enough for the crews to meet, which sets off the duel.
    place(battle().enemyShip(0), {60, 0});
    seconds(2);
    shot("battle_duel");
    EXPECT_TRUE(sees("notice/image_ship_bg/image_ship") && sees("notice/image_ship_bg_0/image_ship"));
    // The path is put together from the type, so the test looks for each picture on the disk.
    for (int type = 0; type <= 4; ++type) EXPECT_TRUE(files().exists(getNpcIconPath(type))) << type;
}

TEST_F(BattleScreenTest, ThePiratesEventsHavePanelsOfTheirOwn) {
    showRealTexts();
    win(R"("fightType": 2, "fightLevel": 3)");
    shot("battle_wave");
    tap("button_continue_fight");
    // Going on repeats the level that the fight was started with.
    EXPECT_EQ(sent<wire::EngageInFight>()->fightLevel, 3);
    EXPECT_TRUE(sent<wire::ForceFightStatus>() && sees("UISceneLoading"));

    const auto& defence = watch(doors::pirateAttack);
    answers<wire::FinalMyExploitScoreResult>(R"({"canTaken": 1, "addSailorCoins": 12})");
    lose(R"("fightType": 2)");
    shot("battle_wave_lost");
    // After a defeat the waves offer no next round, just the way out and the reward.
    EXPECT_FALSE(sees("button_continue_fight"));
    tap("button_leave");
    seconds(0.4);
    EXPECT_EQ(text("listview_result/label_buy_num"), "+12");
    tap("button_result_yes");
    EXPECT_EQ(defence.size(), 1u);

    const auto& siege = watch(doors::attackPirate);
    // The damage shown comes from the server's reply, not from the battle that was played.
    answers<wire::EndFightResult>(R"({"fightType": 3, "hurtPirateAllValue": 640})");
    lose(R"("fightType": 3)");
    shot("battle_siege");
    EXPECT_EQ(text("label_damages_num"), "640");
    tap("button_yes");
    EXPECT_EQ(siege.size(), 1u);
}

TEST_F(BattleScreenTest, WhatFollowsTheFightOfATask) {
    using enum AfterTaskFight::Then;
    constexpr int ENEMY = 7, OTHER = 8;  // the first is fought

    // A companion's task against the enemy just fought goes before the main task. Against another
    // enemy it has no say, and the fight completes the main task or counts as a defeat. RED_BEARD
    // has rows of his own because his steps end differently.
    const struct {
        bool isWon;
        CompanionTaskProgress companion;
        bool hasMainTaskFight;
        AfterTaskFight next;
    } cases[] = {
        {true, {}, false, {false, results}},
        {true, {}, true, {false, completeMainTask}},
        {false, {}, true, {false, defeat}},
        {true, {2, 1, 2, ENEMY}, true, {false, continueCompanionTask}},
        {false, {2, 1, 2, ENEMY}, true, {false, completeCompanionTask}},
        {true, {2, 1, 2, OTHER}, true, {false, completeMainTask}},
        {false, {2, 1, 2, OTHER}, true, {false, defeat}},
        {false, {RED_BEARD, 1, 1, ENEMY}, false, {true, defeat}},
        {true, {RED_BEARD, 9, 1, ENEMY}, true, {true, nothing}},
        {false, {RED_BEARD, 5, 2, ENEMY}, true, {false, completeCompanionTask}},
        {false, {RED_BEARD, 5, 2, OTHER}, true, {false, defeat}},
        {true, {RED_BEARD, 7, 2, ENEMY}, true, {false, completeCompanionTask}},
        {true, {RED_BEARD, 7, 2, OTHER}, true, {false, completeMainTask}},
    };

    for (const auto& row : cases)
        EXPECT_EQ(afterTaskFight(row.isWon, ENEMY, row.companion, row.hasMainTaskFight), row.next);

    const auto& completed = watch(doors::completeMainTask);
    hang(doors::hasMainTaskFight, [] { return true; });
    // The same rule through the whole screen: the door reports a main task, and the won fight
    // completes it once. A task's fight uploads no log.
    win(R"("fightType": 1)");
    EXPECT_TRUE(completed.size() == 1 && uploads.empty());
}

TEST_F(BattleScreenTest, TheTutorialExplainsEveryControl) {
    // Collects the steps of the story that the battle asks for, in order.
    std::vector<int> story;
    hang(doors::createNovice, [&](Node&, int step) {
        story.push_back(step);
        return make<Node>();
    });
    showRealTexts();
    protocol().isNovice = true;
    start({ship(cannons(1, 1))}, {ship(STILL)}, KIT);
    // Seven bubbles, and the battle has to stand still for each. The tap goes to the left edge,
    // away from the controls.
    const auto readBubbles = [&](const std::string& name) {
        for (int i = 0; i < 7; ++i) {
            EXPECT_FALSE(battle().isRunning());
            seconds(0.4);
            shot(name + std::to_string(i));
            tapAt({5, 200});
        }
    };
    NREventManager::PushEvent(EVT_GUIDE_BATTLE_STEP);
    readBubbles("battle_tutorial_a");
    tap("panel_adjutant_dialog");
    EXPECT_TRUE(battle().isRunning());
    // Flight stays locked until the second part of the tutorial has been read.
    EXPECT_FALSE(widget("button_flee")->touchable());

    place(battle().enemyShip(0), {200, 100});
    // The touch lands on the enemy, who is 200 to the right and 100 above the middle.
    tapAt({840, 460});
    readBubbles("battle_tutorial_b");
    EXPECT_TRUE(battle().isRunning() && widget("button_flee")->touchable());

    sink(battle().share.myShips);
    EXPECT_EQ(story, (std::vector{11, 12}));
    // A lost tutorial goes on in the story with step 12 and is not reported to the server.
    EXPECT_FALSE(sent<wire::EndFight>());
}

TEST_F(BattleScreenTest, TheLastShipIsWarnedOnceAndADuelDoesNotStopTheBattle) {
    const std::string captain = R"("battle_info": {"proto_id": 1, "add_prob": 100})";
    // The ship has half her hit points, and the fight is still not warned of before the crews
    // meet.
    start({ship(captain + R"(, "current_hp": 500, "sailorNum": 70)")}, {ship(captain)}, KIT);
    EXPECT_FALSE(sees("panel_flee_warning"));
    place(battle().enemyShip(0), {60, 0});
    seconds(0.5);
    // Melee, duel notice and warning are up together, and the battle must run on beneath them.
    EXPECT_TRUE(battle().isRunning() && sees("melee") && sees("notice") && sees("panel_flee_warning"));
    seconds(3);
    EXPECT_FALSE(sees("panel_flee_warning"));
}

// Counts the node itself as well, so a node without children gives 1.
int nodesBelow(const Node& node) {
    int count = 1;
    for (const Node* child : node.childrenInPlace()) count += nodesBelow(*child);
    return count;
}

TEST_F(BattleScreenTest, AWholeBattleLeavesNothingBehind) {
    // Crews this large keep the ships from being lost early, so the battle lasts until its time is
    // up.
    const Ships fleet(5, ship(cannons(2, 1) + R"(, "sailorNum": 9000, "maxSailorNum": 9000)"));
    // With the reply held back no result panels open, whose nodes would upset the count.
    holdsBack<wire::EndFightResult>();
    start(fleet, fleet);
    const int before = nodesBelow(*manager);
    while (!battle().end()) app().step(0.25);
    EXPECT_EQ(battle().end(), FightEnd::timeUp);
    // Proves that shots were fired; in a battle without them there would be nothing to leave
    // behind.
    EXPECT_LT(battle().enemyShip(0)->m_fHp, 1000);
    // Ten more seconds let the last effects fade. The count may then be lower than at the start,
    // but not higher.
    for (int i = 0; i < 40; ++i) app().step(0.25);
    EXPECT_LE(nodesBelow(*manager), before);
}

}  // namespace
