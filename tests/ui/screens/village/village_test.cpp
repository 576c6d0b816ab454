/*
 * Plays the village's two pages against canned server replies: widgets are pressed by name, then
 * the tests read labels, what is in sight and what was sent. The fixture sets the hero's city and
 * lays a page straight on the scene. A reply has to be set before the step that asks for it, and a
 * later one for the same message takes its place, which is how the server's numbers change within
 * a test.
 */
#include "ui/screens/village/village.h"

#include "data/models/hero.h"
#include "engine/ui/scroll.h"
#include "support/screen_test.h"
#include "wire/tavern.h"

namespace {

class Village : public ScreenTest {
protected:
    Village() {
        showRealTexts();
        hero().lastCityId = 3;
    }

    void visit(VillageHalf half) {
        app().scene()->add(UIVillage::createVillage(half));
        settle();
    }
};

TEST_F(Village, TheOfficeChecksAnInvestmentAndSendsNothing) {
    owns({.coins = 10000});
    visit(VillageHalf::office);
    shot("village-office");
    EXPECT_EQ(widget<List>("listview_3")->count(), 25);
    EXPECT_TRUE(sees("listview_3/2/image_trophy") && !sees("listview_3/3/image_trophy"));
    press("button_invest_to");
    // With 10,000 coins, 10,001 is one more than the hero has, and 9,999 is refused although he
    // could pay it. Just 10,000 is taken, and then the panel closes.
    for (const std::string amount : {"9999", "10001", "10000"}) {
        tapDigits(amount);
        press("button_numpad_yes");
        press("button_yes");
        EXPECT_EQ(sees("panel_amount"), amount != "10000");
        // A refused amount leaves a notice to close, and the number pad has to be opened again for
        // the next one.
        if (!sees("button_error_yes")) continue;
        press("button_error_yes");
        press("label_currency_num");
    }
    EXPECT_EQ(sentText(), "");
}

TEST_F(Village, ARoundIsPaidOnceAndWarnsOnceBeforeItIsWasted) {
    answers<wire::GetAvailCrewNumResult>(R"({"availCrewNum": 50, "currentCrewNum": 20, "maxCrewNum": 100})");
    answers<wire::BarConsumeResult>(R"({"actionCode": 3, "coin": 77})");
    owns({.coins = 50000});
    visit(VillageHalf::tavern);
    shot("village-tavern");
    press("button_host_hire");
    press("button_s_yes");
    EXPECT_EQ(sent<wire::BarConsume>()->actionCode, 3);
    // The balance is the 77 of the reply, not 50,000 less a price.
    EXPECT_EQ(hero().coins(), 77);
    EXPECT_EQ(text("label_count"), "50/50");
    press("button_cancel");
    EXPECT_TRUE(sees("label_hosted"));
    press("button_host_hire");
    EXPECT_TRUE(sees("label_count") && !sees("button_s_yes"));
    press("button_cancel");

    // The first try to close brings the warning, and the second must close the page.
    press("button_village_close");
    press("button_error_yes");
    press("button_village_close");
    EXPECT_FALSE(sees("panel_village_tavern"));
}

TEST_F(Village, AHireThatFillsTheFleetLetsThePlayerGo) {
    answers<wire::GetBarInfoResult>(R"({"totalCrewNum": 20})");
    answers<wire::GetAvailCrewNumResult>(R"({"availCrewNum": 4, "currentCrewNum": 20, "maxCrewNum": 24})");
    answers<wire::BarConsumeResult>(R"({"actionCode": 3})");
    answers<wire::GetCrewResult>(R"({"crewNum": 4, "shipCrew": [{"crewMax": 24}]})");
    visit(VillageHalf::tavern);
    for (const char* button : {"button_host_hire", "button_s_yes", "button_ok"}) press(button);
    // The fleet is full now, 24 of 24, so a single press on the close button has to do.
    answers<wire::GetAvailCrewNumResult>(R"({"currentCrewNum": 24, "maxCrewNum": 24})");
    for (const char* button : {"button_result_yes", "button_error_yes", "button_village_close"})
        press(button);
    EXPECT_FALSE(sees("panel_village_tavern"));
}

TEST_F(Village, AFleetWithoutSailorsEatsNothingAndARefusedHireKeepsItsDialog) {
    // Numbers left out of the reply read as 0, so there are no sailors to divide the 100 supplies
    // among.
    answers<wire::GetAvailCrewNumResult>(R"({"maxCrewNum": 24, "totalSupply": 100})");
    visit(VillageHalf::tavern);
    press("button_normal_hire");
    EXPECT_EQ(text("label_count"), "0/0");
    EXPECT_EQ(text("label_maxday_num"), "10,000");
    press("button_cancel");

    answers<wire::GetAvailCrewNumResult>(R"({"availCrewNum": 4, "maxCrewNum": 24})");
    refuses<wire::GetCrewResult>(1);
    for (const char* button : {"button_normal_hire", "button_ok", "button_error_yes"}) press(button);
    EXPECT_EQ(text("label_count"), "4/4");
}

TEST_F(Village, ATavernThatIsRefusedGivesUp) {
    refuses<wire::GetBarInfoResult>(1);
    visit(VillageHalf::tavern);
    EXPECT_EQ(sentCount<wire::GetBarInfo>(), 3);
    seconds(0.6);
    press("button_error_yes");
    EXPECT_FALSE(sees("button_error_yes"));
}

}  // namespace
