/*
 * Walks through the guided store to its end and checks that nothing can be bought on the way. The
 * tour closes itself with an event on which the tutorial goes on, so the event must come once for
 * each finished tour and not at all when a logout takes the window away.
 */
#include "core/doors/session.h"
#include "core/doors/store.h"
#include "host/desktop/finder.h"
#include "support/screen_test.h"
#include "wire/store.h"

namespace {

class GuidedStore : public ScreenTest {
protected:
    void takeTheTour() {
        doors::guidedStore();
        for (const char* next : {"button_n_black", "panel_adjutant_dialog", "button_n_sailor",
                 "panel_adjutant_dialog", "button_close"}) {
            seconds(0.6);
            if (sees("button_error_yes")) tap("button_error_yes");
            // Cleared just before the stray taps, so whatever is sent afterwards comes from them.
            forgetSent();
            for (const char* stray : {"button_n_coin", "button_n_lucky", "button_buy_price"})
                if (Node* node = finder::find(stray); node && !sees("panel_adjutant_dialog"))
                    tapAt(finder::aimAt(*node).point);
            EXPECT_EQ(sentText(), "");
            EXPECT_FALSE(sees("button_n_yes"));
            tap(next);
            shot(std::string("guided-store-") + next);
        }
        EXPECT_FALSE(sees("UIGuideStore"));
    }
};

TEST_F(GuidedStore, ReachesItsEndWhateverTheServerSays) {
    takeTheTour();
    for (const char* reply : {R"({"failed": 1})", R"({"type": 9})"}) {
        answers<wire::GetNTicketMarketItemsResult>(reply);
        answers<wire::GetNTicketMarketActivitiesResult>(reply);
        takeTheTour();
    }
    // One tour with the usual replies, one with refusals and one with an odd type.
    EXPECT_EQ(pushed(EVT_GUIDE_STORE_CLOSED), 3);
}

TEST_F(GuidedStore, ALogoutDoesNotMoveTheTutorialOn) {
    doors::guidedStore();
    NREventManager::PushEvent(EVT_LOGOUT);
    EXPECT_FALSE(sees("UIGuideStore"));
    EXPECT_EQ(pushed(EVT_GUIDE_STORE_CLOSED), 0);
}

}  // namespace
