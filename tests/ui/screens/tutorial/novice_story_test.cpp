/*
 * Plays the dialogues of the novice story step by step and checks which entries are heard, what
 * they leave behind and where they lead. become() picks the hero and loads the matching dialogue
 * table, so it comes before tell(), which creates the story line and hands it a step. listen()
 * then taps through the talk until the step ends or asks something, and returns the entry numbers
 * for comparison with an expected range. One test runs through the steps for ten heroes; the
 * others cover the ship's name, skipping, the handover to voyage and battle, and a table cut
 * short.
 */
#include "core/doors/novice_story.h"

#include <numeric>

#include "core/doors/battle.h"
#include "core/scene_tags.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/screens/story/dialogue.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/story/novice_story_line.h"
#include "wire/tasks.h"

namespace {

using Entries = std::vector<int>;

// The end is exclusive: entries(5, 9) gives 5, 6, 7, 8. It must not lie below first, or the size
// would wrap round to a huge number.
Entries entries(int first, int end) {
    Entries all(size_t(end - first));
    std::iota(all.begin(), all.end(), first);
    return all;
}

class NoviceStory : public ScreenTest {
protected:
    // Weak, because a story line takes itself off when its step is over; dialogue() then gives
    // null, which is how the helpers notice the end.
    WeakPtr<UINoviceStoryLine> story;

    void become(int nation, int gender = MAN) {
        hero().nation = nation;
        hero().gender = gender;
        hero().lastCityId = NRHero::getHeroBornCity(nation);
        hero().heroName = "Anne";
        // Comes after nation and gender, which decide the table that is loaded.
        tables().loadGuideTaskDialogData();
    }

    void tell(int step) {
        story = &UINoviceStoryLine::CreateInstance(scene());
        story->onGuideTaskMessage(step);
    }

    Dialogue* dialogue() const { return story ? story->dialogue() : nullptr; }

    // False when the step has ended, or asks something.
    bool awaitSpeech() {
        // Waits up to 40 times 0.1, four seconds, for a speech still on its way in.
        for (int waited = 0; waited < 40 && dialogue() && !dialogue()->takesTaps(); ++waited) seconds(0.1);
        return dialogue() && dialogue()->takesTaps();
    }

    // Whoever speaks must stand on the stage, on the side of the box.
    void expectSpeakerInSight() {
        const bool isLeft = sees("panel_dialogue_left");
        if (!isLeft && !sees("panel_dialogue_right")) return;
        int lit = 0;
        for (const RefPtr<Node>& actor : dialogue()->children()) {
            const float middle = actor->bounds().x + actor->bounds().width / 2;
            // The comparison adds 1 or 0. A lit portrait on the far side from the box adds 0, so
            // if it is the only one the sum stays 0 and the check fails. A middle exactly at half
            // the width counts as right.
            if (as<Portrait>(actor) && middle > 0 && middle < DESIGN_SIZE.width &&
                actor->tint() == Portrait::LIT)
                lit += (middle < DESIGN_SIZE.width / 2) == isLeft;
        }
        EXPECT_EQ(lit, 1) << "entry " << dialogue()->entry();
    }

    Entries listen() {
        Entries heard;
        while (awaitSpeech()) {
            // An entry may take more than one tap, so it is noted once for as long as it stays.
            if (heard.empty() || heard.back() != dialogue()->entry()) heard.push_back(dialogue()->entry());
            expectSpeakerInSight();
            tapAt(DESIGN_SIZE.centre());
        }
        return heard;
    }
};

struct Hero {
    int nation, gender, openingLength;
};

// The suite takes its test names from this text, and they may hold only letters, digits and
// underscores.
void PrintTo(const Hero& hero, std::ostream* out) {
    *out << "nation_" << hero.nation << "_gender_" << hero.gender;
}

class EveryNationsStory : public NoviceStory, public testing::WithParamInterface<Hero> {};

}  // namespace

TEST_P(EveryNationsStory, IsToldToItsEnd) {
    // Step n runs from the value at n - 3 up to, but without, the next one: step 3 is entry 13
    // alone, step 10 is 20 to 24. The closing 41 is just an end. These numbers start again at 0
    // after the opening, hence a table of openingLength + 41. Step 2 is left out, as it stops for
    // questions.
    constexpr int FIRST_ENTRIES[] = {13, 14, 15, 16, 17, 18, 19, 20, 25, 31, 32, 33, 34, 35, 38, 41};
    const auto [nation, gender, openingLength] = GetParam();
    become(nation, gender);
    EXPECT_EQ(int(tables().m_guideDialog.size()), openingLength + 41);
    tell(1);
    EXPECT_EQ(listen(), entries(0, openingLength));
    EXPECT_EQ(tutorial::stage(), tutorial::Stage::storyTold);
    EXPECT_FALSE(logged("A story's"));

    for (int step = 3; step <= 17; ++step) {
        app().show(make<Scene>());
        frames(2);
        tell(step);
        EXPECT_EQ(listen(), entries(FIRST_ENTRIES[step - 3], FIRST_ENTRIES[step - 2])) << "step " << step;
        EXPECT_FALSE(dialogue());
    }
    EXPECT_FALSE(logged("A story's"));
}

INSTANTIATE_TEST_SUITE_P(Tutorial, EveryNationsStory,
    testing::Values(Hero{1, MAN, 24}, Hero{1, WOMAN, 24}, Hero{2, MAN, 30}, Hero{2, WOMAN, 30},
        Hero{3, MAN, 23}, Hero{3, WOMAN, 23}, Hero{4, MAN, 18}, Hero{4, WOMAN, 18}, Hero{5, MAN, 29},
        Hero{5, WOMAN, 24}),
    testing::PrintToStringParamName());

TEST_F(NoviceStory, TheShipIsNamedAndBothAnswersLeadToTheShipyard) {
    become(1);
    // The first answer leads through 9 and 10, the second through 11, and both meet again at 12.
    for (const auto& [answer, told] :
        {std::pair("branchButton1", Entries{9, 10, 12}), std::pair("branchButton2", Entries{11, 12})}) {
        tell(2);
        EXPECT_EQ(listen(), entries(0, 5));
        EXPECT_FALSE(sees("button_skip"));
        // The last character takes four bytes in UTF-8, and a name holding it must not be sent.
        type("editbox_ship_name", "Gull \xF0\x9F\x98\x80");
        tap("button_name_ok");
        EXPECT_FALSE(sent<wire::SetMainTaskStatus>());
        seconds(2.5);

        type("editbox_ship_name", "Kittiwake");
        tap("button_name_ok");
        EXPECT_STREQ(sent<wire::SetMainTaskStatus>()->shipName, "Kittiwake");
        EXPECT_EQ(DataUtils::GetStringForKey("LUASHIPNAME", "", Scope::player), "Kittiwake");
        EXPECT_EQ(listen(), entries(5, 9));
        tap(answer);
        EXPECT_EQ(listen(), told);
        ASSERT_TRUE(screenOf(SCENE_TAG::guidedShipyard));
        // Otherwise the second round could find this shipyard and pass without opening its own.
        screenOf(SCENE_TAG::guidedShipyard)->remove();
    }
}

TEST_F(NoviceStory, WhoTapsThroughATalkAnswersNoQuestionUnseen) {
    become(1);
    tell(2);
    for (const char* answer : {"button_name_ok", "branchButton1"}) {
        for (int taps = 0; taps < 2000 && !sees(answer); ++taps) {
            tapAt(DESIGN_SIZE.centre());
            frames(2);
        }
        // One more touch at the spot where the player was tapping must not answer the question
        // that has just appeared.
        for (const TouchPhase phase : {TouchPhase::began, TouchPhase::ended})
            touch(phase, DESIGN_SIZE.centre());
        EXPECT_TRUE(sees(answer));
        tap(answer);
        EXPECT_FALSE(sees(answer));
    }
}

TEST_F(NoviceStory, SkippingStopsAtTheShipsName) {
    become(4);
    tell(2);
    tap("button_skip");
    EXPECT_FALSE(sees("panel_name_boat")) << "not while the stage is being set";
    awaitSpeech();
    tap("button_skip");
    seconds(1);
    // Nothing is typed here, so the name already in the box has to be accepted.
    tap("button_name_ok");
    ASSERT_TRUE(awaitSpeech());
    // The talk before the name was entries 0 to 4, so it picks up at 5.
    EXPECT_EQ(dialogue()->entry(), 5);
    expectSpeakerInSight();
    tap("button_skip");
    EXPECT_EQ(sent<wire::SetMainTaskStatus>()->status, tutorial::SHIP_NAMED);
    EXPECT_TRUE(screenOf(SCENE_TAG::guidedShipyard));
}

TEST_F(NoviceStory, TheStepsAtSeaHandOverToVoyageAndBattle) {
    const auto& retries = watch(doors::fightAgain);
    become(2);
    tell(10);
    awaitSpeech();
    tap("button_skip");
    tap("image_story_help");
    EXPECT_FALSE(sees("UINoviceStoryLine"));

    tell(11);
    awaitSpeech();
    tap("button_skip");
    EXPECT_EQ(pushed(EVT_GUIDE_BATTLE_STEP), 1);

    tell(12);
    listen();
    EXPECT_EQ(retries.size(), 1u);
    EXPECT_FALSE(UINoviceStoryLine::GetInstance());
}

TEST_F(NoviceStory, TheWarGuideStartsOnlyTheBattleThatOwnsIt) {
    const auto& starts = watch(doors::startBattle);
    become(1);
    // The city goes first because starts keeps its records across rounds: 0 is expected there and
    // 1 after the battle.
    for (const SCENE_TAG place : {SCENE_TAG::guidedCity, SCENE_TAG::battle}) {
        UIBasicLayer& owner = PlainScreen::at(place);
        const auto layer = UINoviceStoryLine::createNovice(owner, 11);
        owner.add(layer);
        layer->createWarGuideHelp();
        tap("image_story_help");
        EXPECT_TRUE(layer->onScene()) << "not while it fades in";
        seconds(1.1);
        tap("image_story_help");
        EXPECT_FALSE(layer->onScene());
        EXPECT_EQ(starts.size(), size_t(place == SCENE_TAG::battle));
        owner.remove();
    }
}

TEST_F(NoviceStory, AStepWithoutItsSentencesLeadsOn) {
    become(1);
    writeFile("config/guide_dialog_1_1.json",
        R"({"guide_dialog": [{"name": "Narrator", "dialog": "Dawn."}, {"name": "Captain", "dialog": "Ho!"}]})");
    // become() has already loaded the full table, so the short one needs a second load. With two
    // entries left, step 11 finds none of its own and must still push its event.
    tables().loadGuideTaskDialogData();
    tell(11);
    frames(2);
    EXPECT_EQ(pushed(EVT_GUIDE_BATTLE_STEP), 1);
    tell(1);
    EXPECT_EQ(listen(), (Entries{0, 1}));
    EXPECT_EQ(tutorial::stage(), tutorial::Stage::storyTold);
}
