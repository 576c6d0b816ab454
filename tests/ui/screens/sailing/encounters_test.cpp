// What the fleet meets at sea, and that each meeting gives the sea back.
#include "core/doors/store.h"
#include "data/legacy/shop_data.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "game/battle/saved_fight.h"
#include "support/sea_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "ui/screens/sailing/encounters/result_rows.h"
#include "wire/battle.h"
#include "wire/pirates.h"
#include "wire/players.h"
#include "wire/sailing.h"
#include "wire/ships.h"

namespace {

using enum SEA_EVENT_TYPE;

// The members are laid over the reply as a case without a condition, so a test can replace a value
// such as supportRansom without writing its key twice. An empty string adds an empty case, which
// changes nothing.
std::string fight(const std::string& members = "") {
    return R"({"npcId": 2, "eventId": 8, "victoryPercent": 100, "supportRansom": 1, "cancelFightCost": 5,
        "myinfo": {"shipNum": 2, "sailNum": 30}, "enemyinfo": {"shipNum": 1, "sailNum": 9},
        "myships": [{"shipId": 71, "sailorNum": 10, "current_hp": 50}, {"shipId": 72, "sailorNum": 20, "current_hp": 60}],
        "enemyships": [{"sid": 1, "sailorNum": 9, "current_hp": 40}], "$cases": [{)" +
           members + "}]}";
}

// The chains below are plain functions outside the class, so the protected helpers they use are
// made public here.
class Encounter : public SeaTest {
public:
    using SeaTest::hud, SeaTest::sea, SeaTest::seconds, SeaTest::ship, SeaTest::tap, SeaTest::voyage;

    static constexpr const char* NPC = R"({"eventId": 8, "type": 1, "x": 5200, "y": 31000, "npcId": 2})";

    // A fight that can begin is the default. A test that needs another reply sets it later and
    // replaces this one.
    Encounter() { answers<wire::EngageInFightResult>(fight()); }

    // The pause comes before each tap, giving the previous one time to bring up its window.
    // Nothing waits after the last tap, so callers add their own pause where its effect takes
    // time.
    void tapAll(const std::vector<const char*>& widgets) {
        for (const char* name : widgets) {
            seconds(1);
            tap(name);
        }
    }

    // Shows an event as if the fleet had run into it, and returns when its window is up. The reply
    // to the event has to be set before, because showing it sends the request.
    void suffer(SEA_EVENT_TYPE type) {
        hud().showSeaEvent({.eventId = 4, .type = type});
        seconds(2);
        settle();
        seconds(0.5);
    }

    // The fight is one the server already holds open, not one the player picked. The reply is set
    // first because taking up the fight asks for it.
    void beAttacked(const std::string& members) {
        answers<wire::EngageInFightResult>(fight(members));
        hud().takeUpOpenFight();
        seconds(1);
    }

    // Starts from a voyage that is resumed, instead of putToSea, with a lost fight still to be
    // settled. The ransom costs 20, so the gold passed in decides whether the player can pay it.
    void resumeAfterDefeat(int gold) {
        owns({.golds = gold});
        answers<wire::GetSailInfoResult>(
            R"({"failedLastFightWithoutCheck": 1, "saveShipCost": 20, "seaData": )" + departure() + "}");
        show(UISailManage::create({-1, -1}, true));
    }

    // A meeting can leave its mark in several places, and one of them is enough to strand the
    // player: a hold on the sea, an exploration, a busy HUD, the layer that blocks touches, an
    // extra view, or a ship that has stopped ticking.
    static bool isFree() {
        return !sea().isHeld() && !voyage().isExploring() && !hud().isBusy() &&
               !hud().child("seaEventBlockLayer") && hud().viewCount() == 1 && ship().isTicking();
    }
};

// Each chain: how it begins, the request at which the server may fail it, and the taps to its end.
struct Chain {
    const char* name;
    // These are bare function pointers, so the lambdas stored in them cannot capture and get all
    // they need through the Encounter.
    void (*begin)(Encounter&);
    void (*refuse)(Encounter&);
    // An empty afterARefusal means that a refusal must leave nothing for the player to dismiss.
    std::vector<const char*> toTheEnd, afterARefusal;

    // GoogleTest finds this by its name when it prints a parameter. Without it a failure would
    // show the bytes of the struct.
    friend void PrintTo(const Chain& chain, std::ostream* out) { *out << chain.name; }
};

// nameOf uses these values as indexes into its list of names, so the order here and there must
// stay the same.
enum class WayOut { agreed, refused, timedOut, linkLost };

// Makes one ordinary function for each reply type, which is what the refuse member of a chain can
// point to.
template <class Result>
void refuse(Encounter& test) {
    test.refuses<Result>(2);
}

const char* const OK = "button_error_yes";

// Each begin starts the meeting through the HUD as the game would, and sets an agreed reply where
// the default one does not fit. A new kind of meeting needs one entry here to be run through all
// four ways out.
const Chain CHAINS[] = {
    {"storm",
        [](Encounter& t) {
            t.answers<wire::TriggerSeaEventResult>(R"({"type": 2})");
            t.hud().showSeaEvent({.eventId = 4, .type = storm});
        },
        refuse<wire::TriggerSeaEventResult>, {"button_continue", "button_result_yes"}, {}},
    {"flotsam",
        [](Encounter& t) {
            t.answers<wire::TriggerSeaEventResult>(R"({"type": 3})");
            // The handler wants the widget that was touched, and a fresh one stands in for the
            // flotsam.
            t.hud().onSeaEvent_float(*make<Widget>());
        },
        refuse<wire::TriggerSeaEventResult>, {"button_continue"}, {}},
    {"npc", [](Encounter& t) { t.hud().showSeaEvent({.eventId = 8, .type = npc, .isFriendly = true}); },
        refuse<wire::EngageInFightResult>, {"button_challenge_close"}, {OK}},
    {"openFight", [](Encounter& t) { t.hud().takeUpOpenFight(); }, refuse<wire::EngageInFightResult>,
        {"button_automatic", "button_continue_1", "button_continue_2"}, {OK}},
    {"discovery",
        [](Encounter& t) {
            t.hud().findNewCity(3, {});
            t.hud().menuCall_func(*t.hud().find<Widget>("button_findnew_city"));
        },
        refuse<wire::AddDiscoveredCityResult>, {"button_result_yes"}, {}},
    {"fleet", [](Encounter& t) { t.hud().menuCall_func(*t.hud().find<Widget>("button_fleetinfo")); },
        refuse<wire::GetFleetAndDockShipsResult>, {"button_shipinfo", "button_subclose", "button_close"},
        {OK}},
    {"robbery", [](Encounter& t) { t.hud().menuCall_func(*t.hud().find<Widget>("button_outlook")); },
        refuse<wire::FindLootPlayerResult>, {"button_quit"}, {OK}},
    {"card",
        [](Encounter& t) {
            // The hold that leaveRouteFor gives out is handed on with the question, so the sea
            // stays held while the player's card is fetched and shown.
            t.sea().leaveRouteFor([&t](const Hold& hold) { t.hud().askForPlayer(21, hold); });
        },
        refuse<wire::GetUserInfoByIdResult>, {"button_close"}, {OK}},
    {"fullBag",
        [](Encounter& t) {
            // 5 of 5 places are taken, so even the agreed answer ends in a notice that has to be
            // confirmed.
            t.answers<wire::NewSalvageResult>(R"({"currentpackagesize": 5, "packagesize": 5})");
            t.hud().menuCall_func(*t.hud().find<Widget>("button_salvage"));
        },
        refuse<wire::NewSalvageResult>, {OK}, {}},
};

class SeaChain : public Encounter, public testing::WithParamInterface<std::tuple<Chain, WayOut>> {};

// Starts a chain, lets it be agreed, refused, left unanswered or cut off, and demands that the sea
// is free in the end.
TEST_P(SeaChain, GivesTheSeaBack) {
    const auto& [chain, wayOut] = GetParam();
    const bool fails = wayOut == WayOut::timedOut || wayOut == WayOut::linkLost;
    putToSea();
    // Silence has to be set before the chain begins, or its first request could still be answered.
    isSilent = wayOut == WayOut::timedOut;
    chain.begin(*this);
    // Comes after begin because some chains set their agreed reply there, which would replace a
    // refusal made earlier.
    if (wayOut == WayOut::refused) chain.refuse(*this);
    if (wayOut == WayOut::linkLost) {
        // New connections are refused before the link is cut, so that it cannot come straight back
        // and save the request.
        refusesConnections = true;
        loseLink();
    }
    seconds(2);
    settle();
    // Proves that the meeting really took hold of the sea. Without this, a chain that did not
    // begin at all would pass the last check.
    if (wayOut == WayOut::agreed) {
        EXPECT_FALSE(isFree());
    }
    // After a timeout or a lost link nothing is tapped: the meeting has to clear itself away
    // without the player.
    if (!fails) tapAll(wayOut == WayOut::agreed ? chain.toTheEnd : chain.afterARefusal);
    seconds(0.5);
    EXPECT_TRUE(isFree());
}

std::string nameOf(const testing::TestParamInfo<SeaChain::ParamType>& info) {
    constexpr const char* WAYS[] = {"_agreed", "_refused", "_timedOut", "_linkLost"};
    return std::get<Chain>(info.param).name + std::string(WAYS[int(std::get<WayOut>(info.param))]);
}

// Nine chains with four ways out each make 36 tests, named like storm_refused.
INSTANTIATE_TEST_SUITE_P(All, SeaChain,
    testing::Combine(testing::ValuesIn(CHAINS),
        testing::Values(WayOut::agreed, WayOut::refused, WayOut::timedOut, WayOut::linkLost)),
    nameOf);

TEST_F(Encounter, ALandingThatFailsGivesTheSeaBack) {
    putToSea();
    refuses<wire::ReachCityResult>(1);
    // The sea must come back when the player declines to land, and also when the landing is
    // refused and the notice confirmed.
    for (const auto& taps : {std::vector{"button_close"}, {"button_land", OK}, {"button_land"}}) {
        hud().askToLand(3);
        settle();
        EXPECT_FALSE(isFree());
        isSilent = taps == std::vector{"button_land"};
        tapAll(taps);
        EXPECT_TRUE(isFree());
    }
}

TEST_F(Encounter, ABossThatCannotBeAttackedCanBeLeft) {
    refuses<wire::GetAttackPirateInfoResult>(1);
    ActivityEventData::getInstance().pirateEventId = 6;
    putToSea();
    hud().openAttactPirate(3);
    tapAll({"button_attact_pirate"});
    // The id sent is the running event's, 6, and not the 3 the window was opened with.
    EXPECT_EQ(sent<wire::GetAttackPirateInfo>()->eventId, 6);
    seconds(2);
    tap("button_close");
    EXPECT_TRUE(isFree());
}

TEST_F(Encounter, AFightWithoutItsSidesCountsAsRefused) {
    // The reply arrives as a success but names no enemy and no ships. Likewise the player found
    // below has a name and no fleet. Both must end in a notice and not in a half-filled fight
    // screen.
    answers<wire::EngageInFightResult>(R"({"myinfo": {"shipNum": 1}})");
    answers<wire::FindLootPlayerResult>(R"({"info": {"heroName": "Isolde"}})");
    putToSea(R"("delegateActive": 1)", NPC);
    for (const auto& [button, notice] : {std::pair{"UINPCShip", "TIP_SAILING_ENAGE_FIGHT_FAIL"},
             {"button_outlook", "TIP_LOOT_PLAYER_INFO"}}) {
        tap(button);
        EXPECT_EQ(text("label_dropitem_tiptext"), notice);
        tap(OK);
        EXPECT_TRUE(isFree());
    }
}

TEST_F(Encounter, TheBattleBeginsAtOnceOrAfterTheWarningThatFits) {
    putToSea("", NPC);
    showRealTexts();
    std::string warning;
    // The first case has no ransom to fall back on, the second a chance of victory of 30 percent.
    // Each raises a warning of its own, and the no in it must leave the battle unfought.
    for (const char* members : {R"("supportRansom": 0)", R"("victoryPercent": 30)"}) {
        answers<wire::EngageInFightResult>(fight(members));
        tapAll({"UINPCShip", "button_battle", "button_start_battle"});
        seconds(1);
        EXPECT_FALSE(hero().lastFightResult);
        if (sees("button_confirm_no")) tap("button_confirm_no");
        if (sees("UIBattleWarning")) {
            warning = text("UIBattleWarning/label_content_1");
            shot("battle_warning");
            tap("UIBattleWarning/button_n_no");
        }
        tapAll({"button_challenge_close"});
    }
    EXPECT_NE(warning.find("30%"), std::string::npos);

    // 31 percent is just above the limit for the warning, and a ransom is possible again, so this
    // battle begins without a question.
    answers<wire::EngageInFightResult>(fight(R"("victoryPercent": 31)"));
    tap("UINPCShip");
    EXPECT_EQ(std::tuple(sent<wire::EngageInFight>()->eventId, sent<wire::EngageInFight>()->forceFight,
                  sent<wire::EngageInFight>()->version),
        std::tuple(8, 0, 5));
    tapAll({"button_battle"});
    EXPECT_FALSE(widget("button_automatic")->touchable());
    tapAll({"button_start_battle"});
    frames(10);
    EXPECT_TRUE(sent<wire::ForceFightStatus>());
    // The sea screen is gone once the battle begins, so the fleet's place must have been kept in
    // the hero by then.
    EXPECT_EQ(hero().seaPosition, START);
    EXPECT_FALSE(UISailManage::onShow());
}

TEST_F(Encounter, AForcedFightIsLeftWithAnItemOrARansom) {
    const auto& store = watch(doors::store);
    putToSea();
    // With one item 39 in the bag, the way out is paid with the item, as type 1. The first try is
    // answered with no, which leads back to the fight.
    beAttacked(R"("props": [{"propId": 39, "num": 1}])");
    EXPECT_EQ(text("button_challenge_close"), "TIP_SAILING_NPC_BATTLE_FLEE");
    tapAll({"button_challenge_close", "button_s_no", "button_challenge_close", "button_s_yes"});
    EXPECT_EQ(sent<wire::CancelFight>()->type, 1);
    // No battle had been started, so there is no state of one to report.
    EXPECT_FALSE(sent<wire::CancelFight>()->lastFightInfo);
    EXPECT_EQ(voyage().lastFightEventId(), 8);
    EXPECT_TRUE(isFree());

    // Without the item the ransom of 5 gold is left, sent as type 2, and exactly 5 gold are
    // enough.
    owns({.golds = 5});
    beAttacked(R"("props": [{"propId": 39, "num": 0}])");
    tapAll({"button_challenge_close", "button_n_yes"});
    EXPECT_EQ(sent<wire::CancelFight>()->type, 2);
    EXPECT_TRUE(isFree());

    owns({.golds = 4});
    beAttacked("");
    tapAll({"button_challenge_close", "button_n_yes"});
    // One gold short, the store opens and nothing is sent. The fight stays open and the sea held,
    // so the same way out works once the purse is filled.
    EXPECT_FALSE(sent<wire::CancelFight>());
    EXPECT_EQ(store.size(), 1u);
    EXPECT_TRUE(sea().isHeld());
    owns({.golds = 5});
    tapAll({"button_challenge_close", "button_n_yes"});
    EXPECT_EQ(sent<wire::CancelFight>()->type, 2);
}

TEST_F(Encounter, AnInterruptedFightShowsAndReportsHowItStood) {
    const auto begun = messageOf<wire::EngageInFightResult>(fight());
    const SavedFight start = SavedFight::fresh(*begun);
    SavedFight now = start;
    // The first ship is down to 4 sailors and a hull of 30. The second has its whole hull of 60
    // but no sailors, and so it does not count as left.
    now.myShips = {{4, 30}, {0, 60}};
    now.timeLeft = 42'000;
    putToSea();
    // The order matters: the fight is first marked as begun, and then its later state is stored
    // over the start.
    start.begin(2);
    now.storeOver(start);

    owns({.golds = 5});
    beAttacked(R"("battle_time": 180)");
    // One ship and four sailors, read from the saved state and not from the 2 ships and 30 sailors
    // of the reply.
    EXPECT_EQ(text("label_ship_left") + " " + text("label_sailor_left"), "1 4");
    tapAll({"button_automatic"});
    // A fight already under way cannot be handed to the automatic battle. A notice says so, and
    // the fight stays open.
    EXPECT_FALSE(sent<wire::StartAutoFight>());
    tapAll({OK});
    EXPECT_TRUE(sea().isHeld());
    tapAll({"button_challenge_close", "button_n_yes"});
    const wire::EndFight* report = sent<wire::CancelFight>()->lastFightInfo;
    ASSERT_TRUE(report);
    // One ship is reported, and the 42'000 left are sent as 42 seconds.
    EXPECT_EQ(std::pair(report->n_myships, report->remainSec), std::pair(size_t{1}, 42));
    // Once it is reported the saved state must go, or the fight could be taken up again.
    EXPECT_FALSE(SavedFight::isSaved(*begun));
}

TEST_F(Encounter, AQuickFightThatIsLostEndsTheVoyage) {
    // The outcome is not in the reply itself but in a message pushed along with it. Its crew,
    // supplies and last safe city replace what the voyage had, and a package of 2 where 1 fits
    // shows the overweight sign.
    answers<wire::StartAutoFightResult>(R"({"$push": {"EndFightResult": {"isAutoFight": 1, "reason": 2,
        "sailorCount": 3, "totalSupply": 7, "last_safe_city": 4, "current_package_size": 2, "max_package_size": 1}}})");
    putToSea();
    beAttacked("");
    tapAll({"button_automatic", "button_continue_1", "button_continue_2"});
    EXPECT_EQ(std::tuple(voyage().crew.amount, voyage().supplies.amount, hero().lastSafeCityId),
        std::tuple(3, 7, 4));
    EXPECT_TRUE(sees("image_bag_over_weight"));
    EXPECT_TRUE(sees("Panel_faildialog_root"));
}

TEST_F(Encounter, ARefusedRansomIsNeverTurnedIntoAPayment) {
    refuses<wire::EndFailedFightByNTicketResult>(1);
    resumeAfterDefeat(20);
    // The first no is taken back in the question that follows, the second is confirmed. That sends
    // one request with useNTicket 0, for going on without paying.
    tapAll({"button_n_no", "button_confirm_no", "button_n_no", "button_confirm_yes"});
    // The purse would cover the ransom, so a refusal that fell back on paying would show up here
    // as a second request.
    EXPECT_EQ(sentCount<wire::EndFailedFightByNTicket>(), 1);
    EXPECT_EQ(sent<wire::EndFailedFightByNTicket>()->useNTicket, 0);

    answers<wire::EndFailedFightByNTicketResult>(R"({"useNTicket": 20, "last_safe_city": 4})");
    tapAll({OK, "button_n_yes"});
    EXPECT_EQ(sent<wire::EndFailedFightByNTicket>()->useNTicket, 1);
    EXPECT_TRUE(sees("Panel_faildialog_root"));
}

TEST_F(Encounter, ARansomBeyondThePurseLeadsToTheStoreAndStaysOnOffer) {
    const auto& store = watch(doors::store);
    // 19 gold against a ransom of 20: the shortage is noticed before the server is asked.
    resumeAfterDefeat(19);
    tapAll({"button_n_yes"});
    EXPECT_FALSE(sent<wire::EndFailedFightByNTicket>());
    EXPECT_EQ(store.size(), 1u);
    EXPECT_TRUE(sees("button_n_yes"));

    owns({.golds = 20});
    // Here the purse looks sufficient and the server disagrees. This too leads to the store, after
    // a question, and the offer must remain for another try.
    refuses<wire::EndFailedFightByNTicketResult>(101);  // he has spent it elsewhere
    tapAll({"button_n_yes", "button_two_yes"});
    EXPECT_EQ(store.size(), 2u);
    EXPECT_TRUE(sees("button_n_yes"));
}

TEST_F(Encounter, AProtectedPlayerIsNotAttackedTwiceButTheNextOneIs) {
    refuses<wire::LootPlayerResult>(20);
    putToSea(R"("delegateActive": 1)");
    tapAll({"button_outlook", "button_start_rob"});
    seconds(2);
    // The player found has just been refused as protected, and this is remembered: the second try
    // sends nothing.
    tapAll({"button_start_rob"});
    EXPECT_FALSE(sent<wire::LootPlayer>());
    seconds(2);
    answers<wire::LootPlayerResult>("{}");
    // The refresh brings another player, for whom the earlier refusal no longer counts. The sea
    // screen then gives way to the battle.
    tapAll({"button_refresh", "button_start_rob"});
    frames(2);
    EXPECT_FALSE(UISailManage::onShow());
}

TEST_F(Encounter, LootIsListedOnceEachAndTheLikeliestFirst) {
    // Item 7 comes twice and must end as one row. It stands behind item 9 and is not certain,
    // although its second entry has the largest number.
    const std::vector<TreasureReward> loot = possibleLoot(*messageOf<wire::EngageInFightResult>(
        R"({"extra_info": {"items": [{"item_id": 7, "rate": 500}, {"item_id": 9, "rate": 100999},
            {"item_id": 7, "rate": 200000}]}})"));
    ASSERT_EQ(loot.size(), 2u);
    EXPECT_TRUE(loot[0].item_id == 9 && loot[0].isCertain());
    EXPECT_TRUE(loot[1].item_id == 7 && !loot[1].isCertain());
}

TEST_F(Encounter, TheBestFigureheadTurnsItsKindOfEventAway) {
    const auto fleet = messageOf<wire::LeaveCityResult>(
        R"({"bowIcon": [{"bowIconIId": 36}, {"bowIconIId": 246}, {"bowIconIId": 245}, {"bowIconIId": 32}]})");
    // The fleet carries both 246 and 245, and a storm gets 246. For sepsis the answer is 29, which
    // is not aboard, while a pirate boss gets 0.
    for (const auto& [type, id] : {std::pair{floatingGoods, 36}, {storm, 246}, {sepsis, 29}, {pirateBoss, 0}})
        EXPECT_EQ(confirmShipBowId({fleet->bowIcon, fleet->n_bowIcon}, type), id);

    answers<wire::TriggerSeaEventResult>(R"({"type": 4})");
    // At a rate of 100 the storm is sure to be averted. That goes out as a request of its own,
    // with the kind of event in place of the usual one.
    putToSea(R"("avoidStormRate": 100)");
    suffer(storm);
    shot("event_averted");
    EXPECT_EQ(text("label_content"), "TIP_MAPUI_AVOID_STORMS_TIP");
    EXPECT_EQ(sent<wire::TriggerSeaEventWithProtect>()->event_type, 2);
    EXPECT_FALSE(sent<wire::TriggerSeaEvent>());
    tap("button_continue");
    EXPECT_TRUE(isFree());
    // The protection is against storms, so rocks take the ordinary request.
    suffer(rocks);
    EXPECT_EQ(sent<wire::TriggerSeaEvent>()->eventId, 4);
}

TEST_F(Encounter, AnEventListsItsLossesOrTheItemThatPreventedThem) {
    // Begins without its opening brace, so that the same losses can follow the members for a used
    // item or stand alone.
    const std::string losses =
        R"("eventId": 0, "type": 7, "loss": {"crewLoss": 5, "supplyLoss": 7, "shipStatus": [
        {"sid": 1, "shipName": "Hæstræna", "position": -10, "lostMaxHp": 3}, {"sid": 1, "position": 1},
        {"sid": 2, "shipName": "Albatros", "hp": 1380, "lostHp": 120, "current_max_hp": 1500}]}})";
    answers<wire::TriggerSeaEventResult>(R"({"usedPropId": 61, "usedPropRemainCount": 3, )" + losses);
    // With 100 seconds to a day and to a report, neither comes due during the test, and the crew
    // and supplies change through the event alone.
    putToSea(R"("reportIntervalSec": 100, "secondsPerSailDay": 100)");
    suffer(plague);
    shot("event_prop");
    EXPECT_EQ(text("label_content"), "TIP_SAILING_SHIP_EVENT_PESTIS_PROP");
    // The count starts at what there was before the item was used, 3 + 1 = 4, and then drops to
    // the 3 that remain.
    EXPECT_EQ(text("text_item_num"), "4");
    seconds(2);
    EXPECT_EQ(text("text_item_num"), "3");
    tapAll({"button_continue"});
    // The item prevented the losses, so none is listed although the reply carries them.
    EXPECT_EQ(widget("listview_result")->childCount(), 1);
    tapAll({"button_result_yes"});

    answers<wire::TriggerSeaEventResult>("{" + losses);
    suffer(plague);
    tapAll({"button_continue"});
    seconds(1);
    shot("event_losses");
    // 20 sailors less 5 and 100 supplies less 7.
    EXPECT_EQ(std::pair(voyage().crew.amount, voyage().supplies.amount), std::pair(15, 93));
    std::string row;
    for (const char* part : {"items_name", "num_1", "num_2", "num_3"})
        row += text(std::string("listview_result/4/label_") + part) + " ";
    // The last of the four labels is empty, which leaves the second space at the end.
    EXPECT_EQ(row, "Albatros -120 1,380/1,500  ");
    // The length is counted in bytes. Albatros has 8 and stays whole, while Hæstræna has 10,
    // because each æ takes two, and is cut after its first 8.
    EXPECT_EQ(text("listview_result/6/label_items_name"), "Hæstræ...");
    // The æ would cover the eighth and ninth byte. It is dropped whole, as half of it would not be
    // valid UTF-8.
    EXPECT_EQ(changeShipName("Seadog æ"), "Seadog ...");
}

TEST_F(Encounter, AnEventThatTakesTheLastSailorEndsTheVoyage) {
    // The loss equals the whole crew of 20. The voyage ends after the losses have been listed and
    // confirmed.
    answers<wire::TriggerSeaEventResult>(R"({"eventId": 0, "type": 9, "loss": {"crewLoss": 20}})");
    putToSea();
    suffer(sepsis);
    tapAll({"button_continue", "button_result_yes"});
    EXPECT_TRUE(sees("Panel_faildialog_root") && voyage().isOver());
}

TEST_F(Encounter, TheFleetShowsWhoCommandsEachShipAndItsPrizes) {
    answers<wire::GetFleetAndDockShipsResult>(
        R"({"morale": 2050, "canTotalCatchShipNum": 2, "skill_capture_ship": 3,
        "captains": [{"id": 5, "level": 12, "protoId": 1, "isCaptain": 1, "skills": [{"id": 1, "level": 2}],
            "specSkills": [{"id": 1}]}],
        "fleetShips": [{"sid": 1, "captain_id": {"captainId": 5}},
            {"sid": 2, "hp": 333, "current_hp_max": 1000, "cargo_size": 99, "captain_id": {"captainId": 5}},
            {"sid": 3, "captain_id": {"captainId": 6}}],
        "catchShips": [{"sid": 4, "user_define_name": "<b>Prize"}]})");
    owns({.exp = DataUtils::GetLevelExp(3)});
    putToSea();
    tap("button_fleetinfo");
    seconds(1);
    shot("fleet");
    std::vector<Widget*> ships;
    // All ships share one widget name, so a search by name would not tell them apart. This walks
    // the tree and keeps the shown ones in their order, as a std::function because it calls
    // itself.
    const std::function<void(Node&)> collect = [&](Node& node) {
        if (node.name() == "button_shipinfo" && node.shown()) return ships.push_back(as<Widget>(&node));
        for (Node* child : node.childrenInPlace()) collect(*child);
    };
    collect(hud());
    ASSERT_EQ(ships.size(), 4u);
    // The first two ships name the same captain, yet the first shows the player's own level, 3,
    // and the second the captain's, 12.
    EXPECT_EQ(ships[0]->find<Text>("label_lv")->string(), "Lv. 3");
    EXPECT_EQ(ships[1]->find<Text>("label_lv")->string(), "Lv. 12");
    // Captain 6 is not among the captains of the reply, so this ship shows no level.
    EXPECT_FALSE(ships[2]->find("label_lv")->shown() || ships[2]->find("image_capture")->shown());
    EXPECT_TRUE(ships[3]->find("image_capture")->shown());
    EXPECT_EQ(text("label_captured_num"), "1/2");

    // Taps the place of the second ship, since its name would not say which one is meant.
    tapAt(ships[1]->toWorld(ships[1]->size().centre()));
    seconds(1);
    shot("fleet_ship");
    EXPECT_EQ(text("label_ship_durable_num_1"), "333/1,000");
    EXPECT_EQ(widget<Bar>("progressbar_durable")->percent(), 33);
    // The hold's bar must read 0 with the little this reply says of the cargo, and not fail on a
    // missing value.
    EXPECT_EQ(widget<Bar>("progressbar_weight")->percent(), 0);
    // The captain has one skill and one special skill. The latter comes without a level and shows
    // a lock, and there is no second skill button.
    EXPECT_TRUE(sees("button_equip_bg_1") && sees("button_sp_equip_bg_1/image_lock"));
    EXPECT_FALSE(sees("button_equip_bg_2"));
}

TEST_F(Encounter, TheResultListAlsoTellsOfItemsSilverAndAHullsLastingHarm) {
    constexpr int ITEM = 25;
    putToSea();
    ResultRows rows(hud(), "A gale", nullptr);
    rows.addOrLossItem(ITEM, 3);
    rows.addOrLossCoin(-1200);
    // The loss is passed as a positive 7 and shown as -7, whereas items and silver carry their own
    // sign.
    rows.lossMaxDurable(1, 7, "Gull");
    seconds(1);
    shot("sea_result_rows");
    EXPECT_EQ(text("listview_result/panel_item_1/label_items_name"), tables().m_items[ITEM].name);
    EXPECT_EQ(text("listview_result/panel_item_1/label_num"), "+3");
    EXPECT_EQ(text("listview_result/panel_coin/label_buy_num"), "-1,200");
    EXPECT_EQ(text("listview_result/panel_ship_durable_1/label_num"), "-7");
}

}  // namespace
