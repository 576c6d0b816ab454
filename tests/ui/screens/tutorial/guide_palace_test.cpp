/*
 * Plays the guided visit to the palace, where a licence is bought with the tutorial's own silver.
 * Amounts and city are set by the fixture before enter() opens the place and waits for it to come
 * to rest. hammer() taps beside a button and then twice on it, so each step is also tried for
 * double payment and for buttons that should be dead.
 */
#include "data/models/hero.h"
#include "engine/audio/mixer.h"
#include "support/screen_test.h"
#include "ui/framework/audio.h"
#include "ui/scenes/places.h"
#include "ui/screens/tutorial/progress.h"
#include "wire/city.h"
#include "wire/market.h"

namespace {

class GuidedPalace : public ScreenTest {
protected:
    GuidedPalace() {
        hero().lastCityId = 1;
        owns({.coins = 500});
        tutorial::setAmounts({.silver = 101'450});
    }

    void enter() {
        app().scene()->add(Place::create(SCENE_TAG::guidedPalace));
        seconds(2.5);
    }

    // Twice, and beside it, as an impatient player does.
    void hammer(std::string_view button, std::initializer_list<const char*> others) {
        for (const char* other : others) tapAt(widget(other)->worldPosition());
        // Taken before the tap, since the button may be gone when the second one falls on the same
        // spot.
        const Point place = widget(button)->worldPosition();
        tap(button);
        tapAt(place);
        seconds(1.5);
    }
};

TEST_F(GuidedPalace, TheLicenceIsPaidOnceAndWithMakeBelieveSilver) {
    enter();
    hammer("button_city_info", {"button_office", "button_backcity", "button_gold"});
    hammer(
        "button_buy", {"button_license_info", "text_port_city", "image_city_population", "button_backcity"});
    hammer("button_s_yes", {"button_s_no"});
    EXPECT_FALSE(sent<wire::BuyCityLicense>());
    // 101,450 less the price of 100,000. The purse of 500 coins stays as it was, and no purchase
    // is sent.
    EXPECT_EQ(text("button_silver/label_silver_num"), "1,450");
    EXPECT_EQ(text("label_require"), "TIP_PALACE_LICENSE_QWNED");
    EXPECT_EQ(hero().coins(), 500);
    tap("button_backcity");
    EXPECT_EQ(tutorial::mark(), tutorial::Mark::palace);
}

TEST_F(GuidedPalace, WithoutAnAnswerTheLessonGoesOnAndALateOneFillsTheView) {
    refuses<wire::GetPalaceInfoResult>(1);
    enter();
    tap("button_error_yes");
    answers<wire::GetPalaceInfoResult>(R"({"population": 700})");
    // The reply waits until release(), so the view opens with 0 and is filled in afterwards.
    holdsBack<wire::GetPalaceInfoResult>();
    tap("button_city_info");
    EXPECT_EQ(text("label_population_num"), "0");
    release();
    EXPECT_EQ(text("label_population_num"), "700");
    seconds(1.5);
    tap("button_buy");
    EXPECT_TRUE(sees("button_s_yes"));
}

TEST_F(GuidedPalace, IsSilentForAPlayerWhoWantsNoMusic) {
    audio().switchMusic(false);
    enter();
    EXPECT_EQ(mixer().track(), "");
    audio().switchMusic(true);
    // Switching the music on starts it at once, without entering again.
    EXPECT_NE(mixer().track(), "");
}

}  // namespace
