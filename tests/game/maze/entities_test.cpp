/*
 * Plays a maze with a live hero and checks how walls, chests, talks, traps, buffs and monsters act
 * on him. The fixture enters a maze before each test. Table rows and appended commands then take
 * effect while frames run, so a check usually follows some frames or seconds. Places given to
 * spawn and putHeroAt are offsets from START, while a record's position is absolute.
 */
#include "core/doors/story.h"
#include "core/doors/story_dialogues.h"
#include "data/static/localization.h"
#include "engine/ui/controls.h"
#include "game/maze/events.h"
#include "support/maze_test.h"
#include "ui/framework/prompt.h"
#include "wire/maze.h"

namespace {

class MazeEntities : public MazeTest {
protected:
    // Out of reach of a trap of radius 50 at the start, and of a monster that stands 90 from it.
    static constexpr Point AWAY = {-400, 0};

    MazeEntities() { enter(); }

    static bool isHeroFree() {
        // Whatever catches the hero marks him busy or clears isAttackable, so both have to be
        // asked.
        return !leader().getCharData().busyState && leader().getCharData().isAttackable;
    }

    static void grant(const SDMazeSceneBuff& buff) {
        // The row is stored under 50 whatever buff.id says, so callers give 50 there too. The
        // command carries only that number and needs the row in place.
        putRow(50, buff);
        maze().AppendCmd<LWCommandSpawnInGameBuff>(50);
    }
};

TEST_F(MazeEntities, WhoWalksIntoAWallAtASlantSlidesAlongIt) {
    // Returns the distance that one call really covered; zero means that the wall stops him.
    const auto walk = [](Point direction) {
        const Point before = leader().position();
        leader().DoWalkByDir(direction);
        return leader().position() - before;
    };
    while (walk({1, 0}) != Point{}) frames();
    walk({1, 1});  // a shorter step
    // The part of the step that points into the wall is lost and the part along it stays whole, so
    // (1, 1) becomes (0, 1).
    EXPECT_EQ(walk({1, 1}), (Point{0, 1}));
}

TEST_F(MazeEntities, TheHeroWalksWhileAFingerPushesAndStopsAtWalls) {
    touch(TouchPhase::began, {600, 300});
    touch(TouchPhase::moved, {800, 300});
    const Point before = leader().position();
    frames(10);
    // Two units a frame, however far the finger has moved.
    EXPECT_EQ(leader().position() - before, (Point{20, 0}));
    EXPECT_EQ(leader().figure().track()->animation, "walk_torch");
    seconds(13);
    // The finger still pushes, yet he stands at 8 * 384 - 192 = 2880; the tolerance is one frame's
    // step.
    EXPECT_NEAR(leader().position().x, 8 * 384 - 192, 2);

    // No frame runs between the push to the left and the cancelled touch, so the end of the touch
    // decides.
    touch(TouchPhase::moved, {400, 300});
    touch(TouchPhase::cancelled, {400, 300});
    frames(2);
    EXPECT_EQ(leader().state(), State::idle);

    Hold pause = maze().hold();
    tapAt({600, 300});
    // The tap came before the pause ended and must not be saved up for afterwards.
    pause.reset();
    frames(2);
    EXPECT_EQ(leader().state(), State::idle) << "a tap within a pause sets nothing going";
}

TEST_F(MazeEntities, ABusyCharacterObeysOnlyForceAndAFarOneSleeps) {
    leader().DoBusy();
    // The skill is asked for while he is busy and leaves his state alone; DoForceIdle below does
    // end it.
    leader().DoSkill();
    frames();
    EXPECT_EQ(leader().state(), State::busy);
    leader().DoForceIdle();
    frames();
    EXPECT_EQ(leader().state(), State::idle);

    const auto npcAt = [](float x) {
        return as<LWEntityCharacter>(maze().GetEntityByInsID(spawn(Kind::npc, 0, {x, 0})));
    };
    // The limit lies between 650 and 651 from the hero, and the animation of whoever stands beyond
    // it rests.
    const LWEntityCharacter *near = npcAt(650), *far = npcAt(651);
    frames(9);
    EXPECT_TRUE(near->isSpineActive());
    EXPECT_FALSE(far->isSpineActive());
}

TEST_F(MazeEntities, ABarOverACharacterFollowsTheBlowsUntilItFalls) {
    LWCharacterData record;
    record.charType = Kind::monster;
    record.spineResId = 32;
    record.needHPBar = true;
    record.position = START + Point{120, 0};
    maze().AppendCmd<LWCommandSpawnCharacter>(record);
    frames(2);
    auto& struck = *as<LWEntityCharacter>(maze().GetEntityByInsID(record.aid));
    // The reference keeps the bar alive after its character is gone, so that the last percentage
    // can still be read.
    const RefPtr<Bar> bar = widget<Bar>("progressbar_blood");

    struck.SetCharHpPercent(40);
    frames(2);
    // New health alone does not move the bar; it follows when the hit state is entered.
    EXPECT_EQ(bar->percent(), 100);
    struck.SetNextState(State::hit);
    seconds(1);
    shot("maze-blood-bar");
    EXPECT_EQ(bar->percent(), 40);
    EXPECT_EQ(struck.state(), State::idle);

    struck.getCharData().charHP = 0;
    // With no health left the same state ends in removal instead of idle.
    struck.SetNextState(State::hit);
    seconds(2);
    EXPECT_EQ(bar->percent(), 0);
    EXPECT_FALSE(maze().GetEntityByInsID(record.aid));
}

TEST_F(MazeEntities, EachOfElevenChestsHoldsTheHeroAndGivesHimBack) {
    // The list goes on growing as events arrive, so back() below is the latest chest announced.
    const auto& inReach = hear(EVT_MAZE_CHEST_SHOW);
    std::vector<int> chests;
    for (int index = 0; index < 11; ++index)
        chests.push_back(spawn(Kind::chest, 1, {index * 250.f - 1250, 400}));
    // The chests stand at x = index * 250 - 1250, so these are at -1250, -250 and 0, and he stops
    // 100 short of each. Going from 4 to 5 passes the hold between neighbours.
    for (const int index : {0, 4, 5}) {
        putHeroAt({index * 250.f - 1250, 300});
        seconds(0.5);
        EXPECT_EQ(inReach.back().entityId, chests[index]);
        EXPECT_FALSE(leader().getCharData().isAttackable);
        EXPECT_TRUE(sees("image_qte_bg"));
    }
    maze().GetEntityByInsID(chests[5])->RemoveMe();
    frames(2);
    EXPECT_TRUE(isHeroFree());
    EXPECT_EQ(maze().GetEntitiesByType(Kind::chest).size(), 10u) << "those he has walked away from stay";
}

TEST_F(MazeEntities, AnNpcHearsTheChoiceOfItsLastVisitAndThenGoes) {
    putRow(60,
        SDMazeSceneElement{.id = 60, .type = 1, .trigger_type = 1, .option_type = 2, .option_2_result = "2"});
    hang(doors::playDramaWithWords, [](int, int, NRDramaUserDict) { return true; });
    const int npc = spawn(Kind::npc, 60, {50, 0});
    seconds(1);
    // Being carried off does not end the visit: he stays held until the drama is completed.
    putHeroAt(AWAY);
    EXPECT_FALSE(isHeroFree());
    const auto& buffs = hear(EVT_MAZE_HERO_BUFF);
    // Options count from 0, so 1 picks the second, whose result names buff 2.
    NREventManager::PushEvent(EVT_DRAMA_OPTION_CHOSEN, 1);
    frames(3);
    EXPECT_EQ(buffs, std::vector{2});
    EXPECT_TRUE(sees("image_active_buff"));

    NREventManager::PushEvent(EVT_DRAMA_COMPLETED, 0);
    seconds(0.5);
    EXPECT_TRUE(isHeroFree());
    EXPECT_FALSE(maze().GetEntityByInsID(npc));
}

TEST_F(MazeEntities, ATalkHaltsTheHeroAndEndsWhenTheMazeIsLeft) {
    constexpr int HERMIT = 1;
    spawn(Kind::npc, HERMIT, {50, 0});
    // He has to be walking first, or the idle state below would prove nothing.
    leader().SetNextState(E_CHARACTER_STATE::walk);
    ASSERT_TRUE(comes("story_veil"));
    frames(2);
    EXPECT_EQ(leader().state(), E_CHARACTER_STATE::idle);
    pressBack();
    frames(2);
    tap("button_exit_map");
    EXPECT_FALSE(sees("story_veil"));
}

TEST_F(MazeEntities, AnOfferIsTakenOnlyByThoseWhoCanPay) {
    constexpr int TRADE = 1, BUFF = 2, SUPPLY = 1, ITEM = 2;

    // The offers run in order on one party. It has 40 supplies: 41 are refused and 40 accepted. An
    // item cost reads as item and count, so in a trade a count of 0 or none at all is turned down.
    const struct {
        int type, price;
        const char* cost;
        bool isTaken;
        const char* tip = "";
    } offers[] = {{TRADE, SUPPLY, "41", false, "IDS_SUPPLY_EXCHNAGE_NOT_ENOUGH"},
        {TRADE, ITEM, "25,0", false, "IDS_ITEM_EXCHNAGE_NOT_ENOUGH"}, {TRADE, ITEM, "25", false},
        {TRADE, 0, "", false}, {BUFF, ITEM, "25|0", true}, {BUFF, SUPPLY, "40", true},
        {TRADE, SUPPLY, "4", true}, {TRADE, ITEM, "2,2", true}};

    for (const auto& offer : offers) {
        SCOPED_TRACE(offer.cost);
        forgetSent();
        putRow(60, SDMazeSceneElement{.id = 60,
                       .option_type = offer.type,
                       .option_cost_type = offer.price,
                       .option_1_cost = offer.cost,
                       .option_1_result = "2,3"});
        maze().AppendCmd<LWCommandNpcEventHandle>(60, 1);
        frames(3);
        settle();
        // A taken offer sends exactly one message of either sort, and a refused one sends none.
        EXPECT_EQ(sentCount<wire::ExchangeItemInMaze>() + sentCount<wire::ChangeBuff>(), offer.isTaken);
        EXPECT_EQ(UIManager::GetUIInst(_UI_TIP_ONE) ? askedFor(_UI_TIP_ONE) : "", offer.tip);
        // A tip left open would be read as the answer to the next offer.
        UIManager::CloseUI(UIManager::GetUIInst(_UI_TIP_ONE));
    }
    // Only the trade for 4 lowers the 40; the buff priced at 40 leaves the number as it was.
    EXPECT_EQ(text("text_supply_num"), "36");
    // The trade for supplies brings 3 of item 2, the next pays 2 of them and brings 3 more, which
    // makes 4.
    EXPECT_EQ(party().findInBag(2)->count, 3 - 2 + 3);
    EXPECT_FALSE(askedFor(_UI_TIP));
    refuses<wire::ExchangeItemInMazeResult>(1);
    maze().AppendCmd<LWCommandNpcEventHandle>(60, 1);
    frames(3);
    settle();
    EXPECT_TRUE(askedFor(_UI_TIP)) << "no word of a refused trade";
    EXPECT_TRUE(text("label_ship_sailor_num_1").starts_with(std::to_string(party().bagLoad) + "/"));
}

TEST_F(MazeEntities, ATrapHurtsOnceForEachStepIntoIt) {
    putRow(60, SDMazeSceneElement{.id = 60, .radius = 50, .trigger_type = 2, .option_1_result = "3"});
    const int trap = spawn(Kind::trap, 60, {});
    // He stands in the trap for two seconds and is hurt once; only leaving and coming back costs
    // the next 20, from 80 to 60.
    seconds(2);
    EXPECT_EQ(text("text_left_num"), "80/200");
    EXPECT_EQ(party().team[2]->hp, 80);
    putHeroAt(AWAY);
    putHeroAt({});
    frames(3);
    EXPECT_EQ(party().teamHp, 60);
    EXPECT_FALSE(maze().GetEntityByInsID(trap));
}

TEST_F(MazeEntities, ABuffComesInEqualSteps) {
    // A blood of 40 is 40 percent of 200, so 80 in all. 3000 / 1000 gives 4 steps of 20, the first
    // at once. 2500 / 1000 gives 3 steps of 80 / 3.5, about 69 together. Without an interval
    // everything comes in one step.
    const struct {
        int duration, interval, applications, hp;
    } cases[] = {{0, 0, 1, 180}, {3000, 1000, 4, 180}, {2500, 1000, 3, 169}, {2000, 0, 1, 180}};

    for (const auto [duration, interval, applications, hp] : cases) {
        SCOPED_TRACE(duration);
        party().teamHp = 100;
        forgetEvents();
        forgetSent();
        grant({.id = 50, .target = 1, .blood = 40, .continue_time = duration, .interval_time = interval});
        seconds(1);
        EXPECT_EQ(leader().buffs()->active().size(), duration > 0);
        // Together 3.5 seconds, longer than the longest buff, so that its end is seen too.
        seconds(2.5);
        EXPECT_EQ(std::pair(pushed(EVT_MAZE_HERO_BUFF), party().teamHp), std::pair(applications, hp));
        // The count of messages does not grow with the steps.
        EXPECT_EQ(sentCount<wire::ChangeBuff>(), 2);
        EXPECT_FALSE(sees("image_active_buff"));
    }
}

TEST_F(MazeEntities, ABuffThatHealsNobodyShowsNoHealth) {
    // The buff without healing goes first, so no text of the other can still be on the screen.
    for (const bool heals : {false, true}) {
        // Somebody has to be hurt, or there would be nothing to restore.
        party().AddMemberHpByPercent(-0.25f, true);
        grant({.id = 50, .type = 2, .target = 1, .attack = 20, .blood = heals ? 10 : 0});
        seconds(1);
        EXPECT_EQ(sees("text_recovered"), heals);
    }
}

TEST_F(MazeEntities, AHunterThatLosesTheHeroLetsOthersHaveHim) {
    spawn(Kind::monster, 1, {90, 0});
    frames(3);
    EXPECT_FALSE(isHeroFree());
    putHeroAt(AWAY);
    EXPECT_TRUE(isHeroFree());

    spawn(Kind::monster, 1, AWAY + Point{90, 0});
    frames(3);
    EXPECT_FALSE(isHeroFree());
    // Busy again while the second monster has him: the loss of the first hunter must not have left
    // anything that sets him free now.
    leader().DoBusy();
    frames(3);
    EXPECT_FALSE(isHeroFree()) << "another has caught him, and no chest may open meanwhile";
    EXPECT_EQ(pushed(EVT_MAZE_FIGHTING), 0);
}

TEST_F(MazeEntities, NobodyHuntsFromFartherOffThanHeGivesUp) {
    const int monster = spawn(Kind::monster, 1, {250, 0});
    // He is well within sight at 250, but that is farther than a hunter follows.
    as<LWEntityCharacter>(maze().GetEntityByInsID(monster))->getCharData().viewRadius = 300;
    // Looked at after each frame, because a hunt begun and given up by turns would show in only
    // some of them.
    for (int tick = 0; tick < 4; ++tick) {
        frames(1);
        EXPECT_TRUE(isHeroFree());
    }
}

}  // namespace
