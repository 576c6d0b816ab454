/*
 * Follows the dialogs that end a voyage or a fight and bring the fleet to a city. The first test
 * checks which text each outcome gets; the others walk through the dialog: the text writes itself
 * out, a tap completes it, the next asks the server, and the owner leaves the scene when the reply
 * allows it. The escorts of dock and store use the same panel with rules of their own. The
 * fixture's last safe city, 2, is the one named in the texts.
 */
#include "ui/common/voyages/trip_home.h"

#include "common_view_test.h"
#include "core/doors/sea.h"
#include "core/scene_tags.h"
#include "data/legacy/thing_names.h"
#include "data/models/fleet_place.h"
#include "data/models/hero.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"
#include "wire/city.h"
#include "wire/nationwar.h"
#include "wire/sailing.h"

namespace {

constexpr const char* DIALOG = "Panel_faildialog_root";

class TripHomeTest : public CommonViewTest {
protected:
    TripHomeTest() {
        showRealTexts();
        hero().nation = hero().gender = 1;
        hero().lastSafeCityId = 2;
    }

    // Builds the expected text from the same phrase table that the dialogs use. The texts spell
    // the city's placeholder in three ways, so all are filled. The check for an empty phrase
    // matters because an unknown key could otherwise compare equal on both sides.
    static std::string textOf(const char* key, int cityId, int64_t coins = 0) {
        const std::string& city = getCityInfoByID(cityId).name;
        EXPECT_NE(ui::phrase(key), "") << key;
        return ui::fill(ui::phrase(key),
            {{"[lastCity]", city}, {"[last_city]", city}, {"[city]", city}, {"[10000]", coins}});
    }

    // Lets two frames pass before it looks, so each call also moves the game on.
    bool hasLeft() {
        frames(2);
        return !owner->onScene();
    }
};

}  // namespace

TEST_F(TripHomeTest, TheTextTellsWhatHappenedAndWhereTheFleetGoes) {
    // Too large for 32 bits, so a cost narrowed on its way into the text would show up as a
    // different number.
    constexpr int64_t MUCH = 5'000'000'000;
    constexpr const char *USUAL = "TIP_BATTLE_FAILED_DIALOG", *NEW = "TIP_BATTLE_FAILED_DIALOG_FOR_NEWPLAYER",
                         *PAID = "TIP_BATTLE_USE_NTICKES_FAILED_DIALOG";
    // The third value of FailedVoyage changes the text of a defeat but not of a refused ransom.
    // For LostBattle, a SETTLED cost outranks the story fight: with both set, the text is PAID.
    const std::pair<std::string, const char*> CASES[] = {
        {FailedVoyage{}.text(), "TIP_SAIILING_CREW_DIE_ALL_DIALOG"},
        {FailedVoyage{FailedVoyage::defeat, MUCH}.text(), USUAL},
        {FailedVoyage{FailedVoyage::defeat, MUCH, true}.text(), NEW},
        {FailedVoyage{FailedVoyage::ransomPaid, MUCH}.text(), PAID},
        {FailedVoyage{FailedVoyage::ransomRefused, MUCH, true}.text(), USUAL},
        {LostBattle{.cost = MUCH}.text(), USUAL},
        {LostBattle{.cost = MUCH, .isProtected = true}.text(), NEW},
        {LostBattle{.isStoryFight = true}.text(), "TIP_MAIN_TASK_BATTLE_FAIL"},
        {LostBattle{.cost = LostBattle::SETTLED, .isStoryFight = true}.text(), PAID},
        {LostBattle{.cost = LostBattle::SETTLED, .isRaid = true}.text(),
            "TIP_BATTLE_NO_NTICKES_FAILED_DIALOG"},
    };
    for (const auto& [told, key] : CASES) EXPECT_EQ(told, textOf(key, 2, MUCH));

    hero().lastCityId = 3;
    // Neither 0 nor 999 is a known city, so the text has to fall back to lastCityId, here 3.
    for (const int unknown : {0, 999}) {
        hero().lastSafeCityId = unknown;
        EXPECT_EQ(LostBattle{}.text(), textOf(USUAL, 3));
    }
}

TEST_F(TripHomeTest, OneTapCompletesTheTextAndTheNextLeaves) {
    Holdable voyage;
    hang(doors::holdVoyage, [&] { return voyage.hold(); });
    ui::openSaillingDialog(*owner, {FailedVoyage::defeat});
    // The second call replaces the first: only the sailor's panel with the lost crew's text may
    // remain, not the panel of the defeat.
    ui::openSaillingDialog(*owner, {});
    EXPECT_TRUE(voyage.isHeld());
    // The text grows with the frames: after 11 of them just its first five letters are there.
    // Another frame count or writing speed changes the expected word.
    frames(11);
    EXPECT_EQ(text("panel_sailor/text_content"), "There");
    EXPECT_FALSE(sees("panel_defeat") || sees("image_anchor"));

    // Keeps the reply back until release(), so that the wait can be examined: a further touch must
    // not send a second request, and the owner must stay.
    holdsBack<wire::ReachCityResult>();
    tap(DIALOG);
    EXPECT_EQ(text("panel_sailor/text_content"), FailedVoyage{}.text());
    EXPECT_TRUE(sees("image_anchor"));
    EXPECT_FALSE(sent<wire::ReachCity>());
    shot("no_crew");
    tap(DIALOG);
    ASSERT_TRUE(sent<wire::ReachCity>());
    EXPECT_EQ(sent<wire::ReachCity>()->currentX, -1);
    tapAt({640, 400});
    EXPECT_EQ(sentCount<wire::ReachCity>(), 1);
    EXPECT_FALSE(hasLeft());
    release();
    EXPECT_TRUE(hasLeft());
}

TEST_F(TripHomeTest, TheServerIsAskedUntilItAgrees) {
    fleet().isAtSea = true;
    ui::openDialogFaild(*owner, {.cost = 1200});
    // Long enough for the text to finish by itself, so the next tap already asks the server.
    seconds(6);
    shot("defeat");
    refuses<wire::ReachCityResult>(1);
    tap(DIALOG);
    // Waiting alone must not repeat the refused request; only the button of the error message
    // does.
    seconds(6);
    EXPECT_EQ(sentCount<wire::ReachCity>(), 1);
    tap("button_error_yes");
    EXPECT_TRUE(sent<wire::ReachCity>());
    EXPECT_FALSE(hasLeft());
    answers<wire::ReachCityResult>("{}");
    tap("button_error_yes");
    EXPECT_TRUE(hasLeft());
}

TEST_F(TripHomeTest, WhoHasFoughtInPortGoesAshoreAlsoAfterARefusal) {
    // Unlike the test above, the fleet is not put to sea, and a refusal no longer keeps the dialog
    // open.
    refuses<wire::ReachCityResult>(1);
    ui::openDialogFaild(*owner, {.isStoryFight = true});
    tap(DIALOG);
    tap(DIALOG);
    EXPECT_TRUE(sent<wire::ReachCity>() && hasLeft());
}

TEST_F(TripHomeTest, TheDocksEscortIsReadToItsEnd) {
    ui::escortFromDock(*owner, StoreService::seniorEscort, 4);
    // This early tap must not complete the text. It has to run to its end in the four seconds that
    // follow, and only then does a tap leave.
    tap(DIALOG);
    EXPECT_FALSE(sees("image_anchor") || sees("text_title"));
    seconds(4);
    EXPECT_EQ(text("panel_defeat/text_content"), textOf("TIP_N_STORE_ESCORT_CONTENT_N", 4));
    tap(DIALOG);
    EXPECT_TRUE(hasLeft());
}

TEST_F(TripHomeTest, TheStoresEscortLandsInTheCityBehindIt) {
    ui::escortFromStore(*owner, StoreService::primaryEscort);
    EXPECT_FALSE(sees(DIALOG)) << "there is no city";

    openAt<UIMain>(SCENE_TAG::city);
    seconds(2);
    // The owner was there before the city screen, so it is raised to let its dialog lie on top.
    owner->setZ(50);
    ASSERT_TRUE(sees("button_dock"));
    ui::escortFromStore(*owner, StoreService::primaryEscort);
    EXPECT_FALSE(sees("button_dock"));
    refuses<wire::GetCurrentCityDataResult>(1);
    tap(DIALOG);
    tap(DIALOG);
    // A third touch while the city's data is on its way must not ask for it again.
    tapAt({640, 400});
    EXPECT_EQ(sentCount<wire::GetCurrentCityData>(), 1);
    seconds(3);
    EXPECT_FALSE(hasLeft()) << "the old city";
    answers<wire::GetCurrentCityDataResult>(R"({"isNewLanding": 0})");
    // The retry gets the reply set just before. Only now may the dialog go, since the new city can
    // be shown behind it.
    tap("button_error_yes");
    seconds(2);
    EXPECT_TRUE(hasLeft());
    EXPECT_TRUE(sees("button_dock"));
    EXPECT_TRUE(sent<wire::ReduceInNationWar>()) << "as after every landing";
}
