/*
 * Plays the story's dialogues by tapping and compares the entries passed with the scripts' cues.
 * Dialogues open through the shared story layer, which reports to the server, opens battles and
 * gives the hidden controls back when a dialogue ends. Scripted scenes are run once for each
 * option, and single tests cover the branches, refusals and unknown numbers. The last tests drive
 * the separate crossing box, whose typing and sliding depend on elapsed time.
 */
#include "ui/screens/story/dialogue.h"

#include <set>

#include "core/doors/battle.h"
#include "core/doors/story.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/text/markup.h"
#include "game/story/dialogue/dialogue_lines.h"
#include "story_test.h"
#include "ui/framework/story_fades.h"
#include "ui/screens/story/crossing_drama.h"
#include "ui/screens/story/story_line.h"
#include "wire/battle.h"
#include "wire/companions.h"
#include "wire/tasks.h"

namespace {

using Entries = std::vector<int>;

class StoryDialogue : public StoryTest {
protected:
    static UIStoryLine& layer() { return UIStoryLine::GetInstance(); }

    // Taps through the open dialogue. Gives the entries on which it stood; that of the options too.
    static Entries playToTheEnd(int option = 1) {
        // An entry is noted only when it differs from the last one, so the several taps that one
        // entry may need count once. The limit of 2000 taps turns a dialogue that never closes
        // into a failure instead of a hang.
        Entries entries;
        for (int taps = 0; layer().dialogue() && taps < 2000; ++taps) {
            const int entry = layer().dialogue()->entry();
            if (entries.empty() || entries.back() != entry) entries.push_back(entry);
            // Where the wanted button is absent, the tap goes to the stage and simply moves the
            // text on.
            const Widget* choice = widget("branchButton" + std::to_string(option));
            choice ? tapAt(centreOf(*choice)) : tapStage();
            frames(6);
        }
        EXPECT_FALSE(layer().dialogue());
        return entries;
    }

    void playEveryScene(const std::string& name, const std::function<bool(int)>& open) {
        const DialogueScript script = DialogueScript::load(name);
        ASSERT_FALSE(script.scenes.empty());
        for (const auto& [number, scene] : script.scenes) {
            // A scene without options still gets one run, hence the lower bound of 1.
            for (int option = 1; option <= std::max(1, int(scene.options.size())); ++option) {
                SCOPED_TRACE(name + ", dialogue " + std::to_string(number));
                makeWay();
                ASSERT_TRUE(open(number));
                // The last entry must carry an "end " cue, so a dialogue that closes halfway
                // through its script fails here. back() needs at least one entry, which is why
                // opening is asserted first.
                const int last = playToTheEnd(option).back();
                EXPECT_TRUE(
                    script.cues.contains(last) && script.cues.at(last).find("end ") != std::string::npos);
                EXPECT_TRUE(controlsAreBack());
            }
        }
        // Checked after all scenes, so that one unknown cue or absent picture anywhere in the
        // script fails the test.
        EXPECT_EQ(logged("A story's"), 0);
        EXPECT_EQ(logged("Picture res") + logged("Picture cities"), 0);
    }
};

class StoryOfNation : public StoryDialogue, public testing::WithParamInterface<const char*> {};

TEST_P(StoryOfNation, PlaysToItsEnd) {
    const std::string name = GetParam();
    // The nation is the third character from the end: "dialogSpeakOrder4_2" gives 4, and its "_2"
    // a woman. Both "_1" and "_0" give a man.
    hero().nation = name[name.size() - 3] - '0';
    hero().gender = name.ends_with("_2") ? WOMAN : MAN;
    tables().loadTaskDialogData();
    // The last key of the cues is the highest entry number, so the table must hold as many lines
    // as the script counts.
    EXPECT_EQ(tables().m_taskDialog.size(), DialogueScript::load(name).cues.rbegin()->first);
    playEveryScene(name, [](int step) { return layer().onMainTaskMessage(step); });
}

INSTANTIATE_TEST_SUITE_P(Story, StoryOfNation,
    testing::Values("dialogSpeakOrder1_1", "dialogSpeakOrder1_2", "dialogSpeakOrder2_1",
        "dialogSpeakOrder2_2", "dialogSpeakOrder3_0", "dialogSpeakOrder4_1", "dialogSpeakOrder4_2",
        "dialogSpeakOrder5_0"));

TEST_F(StoryDialogue, RedBeardsAndTheTriggeredOnesPlayToTheirEnd) {
    hero().nation = 1;
    hero().gender = MAN;
    playEveryScene(
        "partnerRedBeardDialogSpeakOrder", [](int id) { return layer().onPartnerDialogMessage(id); });
    // The completions sent must carry this pending id, not the number of the scene that was
    // played.
    ui::pendingDialog().dialogId = 12;
    playEveryScene("triggerDialogSpeakOrder", [](int id) { return layer().onTriggerDialogMessage(id); });
    EXPECT_EQ(sentCount<wire::CompleteDialogs>(), 3);
    EXPECT_EQ(sent<wire::CompleteDialogs>()->dialogId, 12);
}

TEST_F(StoryDialogue, ThePrisonOpensToSilverOrFame) {
    struct Case {
        int option, coins, fameLevel;
        // Only the leading entries are listed; what follows them is not compared.
        Entries begins;
        bool isCompleted;
    };

    // The cases sit on either side of each limit. With option 1, 800000 coins lead from 94 to 95,
    // and one coin less leads to 96. With option 2, fame level 40 leads from 97 to 98, and level
    // 39 to 100. Option 3 reaches 103 as well, but completes nothing.
    for (const Case& c : {Case{1, 800000, 1, {92, 93, 94, 95, 103, 104}, true},
             {1, 799999, 1, {92, 93, 94, 96, 97}, false}, {2, 0, 40, {92, 93, 97, 98, 99, 103}, true},
             {2, 0, 39, {92, 93, 97, 100, 101, 102}, false}, {3, 0, 1, {92, 93, 102, 103}, false}}) {
        arriveWithCompanion(1, 8, 2);
        owns({.coins = c.coins});
        owns({.fame = DataUtils::GetLevelFame(c.fameLevel)});
        // Clears what arriving and earlier cases have sent, so that the counts below belong to
        // this case alone.
        forgetSent();
        layer().onPartnerDialogMessage(16);
        // The call answers true although dialogue 16 stays open; entries that begin with 92 prove
        // that it was not replaced.
        EXPECT_TRUE(layer().onPartnerDialogMessage(1));  // dropped
        Entries entries = playToTheEnd(c.option);
        // Cuts the run to the length of the expected beginning. A run that is too short is filled
        // up with zeros, which no case lists, and so still fails.
        entries.resize(c.begins.size());
        EXPECT_EQ(entries, c.begins);
        // A bool compares as 0 or 1, so a payment must be sent exactly once or not at all.
        EXPECT_EQ(sentCount<wire::DeductCoins>(), c.coins == 800000);
        EXPECT_EQ(sentCount<wire::CompleteCompanionTask>(), c.isCompleted);
        settle();
    }
}

TEST_F(StoryDialogue, ARefusedFightAndAnUnknownDialogueGiveTheScreenBack) {
    arriveWithCompanion(1, 9, 1);
    refuses<wire::EngageInFightForTaskResult>(1);
    makeWay();
    // This dialogue ends in a request for a fight with 5. As the server refuses it, no battle
    // follows, and the layer itself has to bring the controls back.
    layer().onPartnerDialogMessage(17);
    playToTheEnd();
    EXPECT_EQ(sent<wire::EngageInFightForTask>()->npcid, 5);
    EXPECT_TRUE(controlsAreBack());

    makeWay();
    doors::onTriggerDialogMessage(4);
    EXPECT_FALSE(layer().dialogue());
    EXPECT_TRUE(controlsAreBack());
    // Both jobs are reported as ended, in this order, even though one was refused and the other
    // never opened a dialogue.
    EXPECT_EQ(host->ended, (std::vector{JOB_COMPANION_TASK, JOB_TRIGGER_DIALOG}));
}

TEST_F(StoryDialogue, LinesThatFitNoSpeakerAreStillShown) {
    // With the table emptied no line has a text or a speaker, yet every entry is still stood on:
    // the course does not depend on the lines.
    tables().m_triggerDialog = {};
    layer().onTriggerDialogMessage(3);
    EXPECT_EQ(playToTheEnd(), (Entries{22, 23, 24, 25, 26, 27}));
}

TEST_F(StoryDialogue, AHerosNameIsNoMarkUp) {
    // The name looks like tags on purpose. The speaker keeps it as it is, while in the text it
    // must be escaped, so that taking the markup out gives the same letters back.
    hero().heroName = "<html><u>Ann";
    DataTable<DialogLine> table;
    table.put(1, {.name = "[heroname]", .dialog = "I am [heroname]."});
    const SpokenLine line = replaceJsonString(table).front();
    EXPECT_EQ(line.speaker, hero().heroName);
    EXPECT_EQ(markup::plain(line.text), "I am <html><u>Ann.");
}

TEST_F(StoryDialogue, TheFirstStepsEndInTheirHelpPictures) {
    // Watched before any dialogue runs, so each list holds every call made through its door from
    // here on.
    const auto &starts = watch(doors::startBattle), &retries = watch(doors::fightAgain);
    layer().stepDialog(0);
    EXPECT_EQ(playToTheEnd(), Entries{81});
    EXPECT_EQ(retries.size(), 1u);

    layer().onMainTaskMessage(1);
    EXPECT_EQ(playToTheEnd(), (Entries{22, 65, 66, 67}));
    tap("image_story_help");
    EXPECT_FALSE(sees("image_story_help"));

    const RefPtr<UIStoryLine> novice = UIStoryLine::createNovice();
    host->add(novice);
    novice->onMainTaskMessage(2);
    // The first loop ends the dialogue and leaves its picture fading in. A tap during the fade
    // must not start the battle; after a second the same tap starts it once.
    for (int taps = 0; novice->dialogue() && taps < 500; ++taps) tapStage();
    tapStage();
    EXPECT_TRUE(starts.empty());  // not while it fades in
    seconds(1);
    tapStage();
    EXPECT_EQ(starts.size(), 1u);
}

TEST_F(StoryDialogue, TheCrossingBoxTypesItsTextAndHidesWhenRead) {
    const auto crossing = make<UICrossingDrama>();
    crossing->SetTitleText("Nell");
    crossing->SetText("Ahoy");
    // After 1.7 seconds two of the four letters stand there, and by 2.3 seconds all do. Only then
    // is the box finished and does a tap hide it.
    seconds(1.7);
    EXPECT_EQ(text("label_content"), "Ah");
    EXPECT_FALSE(crossing->getFinish());
    seconds(0.6);
    EXPECT_TRUE(crossing->getFinish());
    shot("crossing");
    tapStage();
    EXPECT_FALSE(crossing->visible());
}

TEST_F(StoryDialogue, TheCrossingBoxLeavesAndComesBackWithAnotherPortrait) {
    const auto crossing = make<UICrossingDrama>();
    // Searches the children anew on each call, so no pointer to an earlier portrait is kept. The
    // cast gives both returns the same type, which a lambda without a declared return type needs.
    const auto portrait = [&] {
        for (const auto& child : crossing->children())
            if (auto* found = as<Portrait>(child)) return found;
        return static_cast<Portrait*>(nullptr);
    };
    const Size first = portrait()->size();
    crossing->SetRolePic("uiscenes/login_ui/activity_720/ic_sailor.png");
    crossing->SetText("Ho");
    seconds(2);
    // The new picture does not show while the box stays on screen; it appears only after roleHide
    // and roleShow.
    EXPECT_EQ(portrait()->size(), first);

    crossing->roleHide();
    seconds(0.25);
    // A quarter of a second in, the portrait is half way out: half its width past the edge and at
    // about half of 255 in opacity.
    EXPECT_NEAR(portrait()->position().x, -portrait()->width() / 2, 20);
    EXPECT_NEAR(portrait()->opacity(), 128, 15);
    seconds(0.35);
    EXPECT_FALSE(crossing->visible());
    EXPECT_TRUE(crossing->getFinish());

    // Set while the box is hidden. The typing starts with roleShow, since 1.7 seconds later it has
    // again come to "Ah".
    crossing->SetText("Ahoy there");
    crossing->roleShow();
    seconds(1.7);
    EXPECT_EQ(text("label_content"), "Ah");
    EXPECT_NE(portrait()->size(), first);
    EXPECT_NEAR(portrait()->position().x, 0, 1);
    EXPECT_EQ(portrait()->opacity(), 255);

    crossing->roleHide();
    seconds(4);
    // Leaving in the middle of the text does not count as having read it, however long one waits.
    EXPECT_FALSE(crossing->visible() || crossing->getFinish());
}

}  // namespace
