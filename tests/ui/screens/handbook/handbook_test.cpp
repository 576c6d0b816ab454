/*
 * Drives the handbook window against prepared replies: companions and how they are unlocked,
 * treasure maps, relics and landscapes. A test sets up tables, belongings and answers, opens the
 * book, taps its way through the pages and then reads labels, requests sent and windows asked for.
 * An answer has to be in place before the tap that asks for it, and a later one for the same type
 * replaces the former. The first test calls the unlock rules without opening the book.
 */
#include "core/doors/handbook.h"

#include "core/doors/expedition.h"
#include "core/doors/store.h"
#include "core/doors/story.h"
#include "core/doors/story_dialogues.h"
#include "core/doors/task_tracker.h"
#include "data/legacy/shop_data.h"
#include "data/static/records/tavern.h"
#include "net/requests/tavern.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/framework/prompt.h"
#include "ui/screens/handbook/landscapes.h"
#include "ui/screens/handbook/unlock_rules.h"
#include "wire/companions.h"
#include "wire/items.h"
#include "wire/sailing.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace handbook {
namespace {

class Handbook : public ScreenTest {
protected:
    void openBook() {
        app().scene()->add(doors::createHandBook(), 10);
        settle();
        frames(2);
    }

    // Serves for any button, not just for pages. The 0.3 seconds let what the tap set off, such as
    // a reply or a new window, take effect before the test looks.
    void turnTo(const char* page) {
        tap(page);
        seconds(0.3);
    }
};

TEST_F(Handbook, ACompanionsStateFollowsFromWhatIsHeld) {
    // Companion 1 needs 3, 1 and 1 of its items. Holding none leaves it unknown, 9 of the first
    // alone still lacks the others, and 3, 2 and 1 make it ready.
    tables().m_companions.put(1, {.id = 1, .item1_amount = 3, .item2_amount = 1, .item3_amount = 1});

    const struct {
        int protoId, status, held[3];
        COMPANIE_STATUES state;
        bool withItems;
    } cases[] = {
        {1, 0, {0, 0, 0}, CS_UNKNOWN, false},
        {1, 0, {9, 0, 0}, CS_LACK_ITEMS, false},
        {1, 0, {3, 2, 1}, CS_READY, true},
        {1, 2, {0, 0, 0}, CS_IN_TASK, false},
        {3, 0, {0, 0, 0}, CS_READY, true},
        {99, 0, {0, 0, 0}, CS_UNKNOWN, false},
    };

    for (const auto& given : cases) {
        // The companion merely points at its definition, so the definition must live as long as it
        // does.
        wire::CompanyDefine define{.protoId = given.protoId};
        const wire::CompanionsStatus companion{.define = &define,
            .req_item1_num = given.held[0],
            .req_item2_num = given.held[1],
            .req_item3_num = given.held[2],
            .status = given.status};
        // The pointer difference prints the index of the failing case.
        EXPECT_EQ(stateOf(companion), given.state) << &given - cases;
        EXPECT_EQ(unlocksWithItems(companion), given.withItems) << &given - cases;
    }
    // The fields after the first are held, needed and price. The price of one piece is divided by
    // 100 and rounded down before it is multiplied by the missing pieces: 250 gives 2, times 2
    // missing is 4. Rounding the total of 500 instead would give 5.
    EXPECT_EQ(getUnclockNTicket({{{1, 3, 5, 250}, {2, 0, 0, 100}, {3, 2, 2, 999}}}), 4);
    // 199 gives 1, times 3 missing is 3. The surplus of the second item earns nothing back, and a
    // price of 50 rounds down to 0.
    EXPECT_EQ(getUnclockNTicket({{{1, 1, 4, 199}, {2, 9, 3, 500}, {3, 0, 1, 50}}}), 3);
    EXPECT_EQ(collectionOf({}), Collection::nothing);
}

TEST_F(Handbook, MissingItemsArePaidInGoldIfThePurseAllows) {
    // Three pieces of the five needed are held. The two missing ones cost 1000 / 100 = 10 gold
    // each, so the whole price is 20.
    answers<wire::GetCompanionsStatusResult>(
        R"({"companions": [{"define": {"protoId": 2}, "req_item1_num": 3, "req_item1_price": 1000}]})");
    answers<wire::UnlockCompanyResult>(R"({"companyProtoId": 2, "coins": 7, "golds": 0})");
    const auto& store = watch(doors::store);
    const auto& scenes = watch(doors::PlayDramaWithIndex);
    const auto& dialogues = watch(doors::onPartnerDialogMessage);
    const auto pay = [&] {
        turnTo("panel_insufficient/button_unlock");
        turnTo("button_n_yes");
    };
    // One gold short of the price, so the answer yes must lead to the store and no request may
    // reach the server.
    owns({.golds = 19});
    openBook();
    EXPECT_EQ(text("label_num"), "3/5");
    turnTo("button_unlock");
    pay();
    EXPECT_FALSE(sent<wire::UnlockCompany>());
    tap("button_confirm_yes");
    EXPECT_EQ(store.size(), 1u);

    // The panel of missing items is still open after the visit to the store, so pay() can go
    // straight to its button again.
    owns({.golds = 20});
    pay();
    // Method 1 pays for the missing pieces in gold; the free companion below is unlocked with
    // method 0.
    EXPECT_EQ(sent<wire::UnlockCompany>()->method, 1);
    EXPECT_TRUE(sent<wire::GetCompanionsStatus>() && sent<wire::CompleteSecondaryTask>());
    EXPECT_FALSE(sees("panel_insufficient"));
    EXPECT_EQ(scenes, (std::vector{std::tuple(1006, 2)}));
    EXPECT_TRUE(dialogues.empty());
}

TEST_F(Handbook, TheFreeCompanionCostsNothingButWaitsForTheLastOnesTask) {
    answers<wire::GetCompanionsStatusResult>(R"({"companions": [{"define": {"protoId": 3}}]})");
    // Refusal 2 is answered by a dialog with its own button, while a code such as 9 further down
    // brings up the general tip. The dialog must be dismissed before the unlock button can be
    // tapped again.
    refuses<wire::UnlockCompanyResult>(2);
    openBook();
    EXPECT_FALSE(sees("text_title_storycluse"));
    turnTo("button_unlock");
    EXPECT_EQ(sent<wire::UnlockCompany>()->method, 0);
    EXPECT_TRUE(sees("button_error_yes"));
    // The secondary task is completed after an accepted unlock, as in the test above, and not
    // after a refused one.
    EXPECT_FALSE(sent<wire::CompleteSecondaryTask>());

    refuses<wire::UnlockCompanyResult>(9);
    turnTo("button_error_yes");
    turnTo("button_unlock");
    EXPECT_TRUE(askedFor(_UI_TIP));
}

TEST_F(Handbook, WithoutCompanionsThereIsNothingToUnlockAndARefusedOpeningLeavesNothingBehind) {
    refuses<wire::GetCompanionsStatusResult>(1);
    openBook();
    // A refusal takes the whole window away again, so the book can be opened afresh below.
    EXPECT_FALSE(app().scene()->child("handbook"));

    answers<wire::GetCompanionsStatusResult>(R"({"companions": [{"define": {"protoId": 1}}]})");
    openBook();
    EXPECT_EQ(text("label_atk_num"), "???");
    // The companions are asked for again when their page is turned to, so the detour by the relics
    // is what brings in the empty answer.
    answers<wire::GetCompanionsStatusResult>("{}");
    turnTo("button_relic");
    turnTo("button_comp");
    EXPECT_FALSE(sees("button_unlock") || sees("listview_summary"));
}

TEST_F(Handbook, MapsAreListedByTypeAndOnlyAWholeOneUnlocks) {
    clearRows<SDTreasuremaps>();
    // Map 2 alone has another type, and each map needs as many pieces as its id. With three pieces
    // held, map 3 can be completed and map 4 cannot.
    for (int id = 1; id <= 5; ++id)
        putRow(id, SDTreasuremaps{.id = id,
                       .type = id == 2 ? 2 : 1,
                       .item1 = 511,
                       .item1_amount = id,
                       .name = "MAP_" + std::to_string(id)});
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 511, "item_count": 3}]})");
    answers<wire::GetAllTreasureMapsResult>(
        R"({"maps": [{"id": 1, "status": 3, "location_x": 4, "location_y": 5},
        {"id": 2}, {"id": 3}, {"id": 4}, {"id": 5}]})");
    serverRemembers("bag.3", R"([{"equipmentId": 511, "amount": 3}, {"equipmentId": 512, "amount": 1}])");
    openBook();
    turnTo("button_treasuremap");
    EXPECT_EQ(sent<wire::QueryItem>()->n_item_id, 15u);
    EXPECT_EQ(text("label_coordinates_num"), "4,5");
    // Three maps stand in a row. Type 1 fills row 1 with maps 1, 3 and 4 and leaves map 5 alone in
    // row 2, so the second place there is hidden. Map 2 follows in row 4 as the first of its type.
    EXPECT_TRUE(sees("image_recovered") && !sees("button_unlock") && !sees("listview_comp/2/image_map_bg_2"));
    EXPECT_EQ(widget("listview_comp/4/image_map_bg_1")->tag(), 2);

    // The third place in row 1 is map 4, which lacks one piece; the second place, tapped next, is
    // map 3.
    tap("listview_comp/1/image_map_bg_3");
    EXPECT_FALSE(widget("button_unlock")->touchable());
    tap("listview_comp/1/image_map_bg_2");
    // Must be set before the unlock, which has the pieces counted anew. With none reported the
    // label falls to 0/3.
    answers<wire::QueryItemResult>("{}");
    answers<wire::UnlockTreasureMapResult>("{}");
    tap("button_unlock");
    EXPECT_EQ(sent<wire::UnlockTreasureMap>()->id, 3);
    EXPECT_EQ(text("label_item_name"), "MAP_3") << "the rebuilt list begins with it";
    EXPECT_EQ(text("label_num"), "0/3") << "the pieces have been used";
}

TEST_F(Handbook, ALateAnswerAboutMapsLeavesAnotherPageAlone) {
    openBook();
    // The page of maps asks for the pieces first and for the maps once those have come. The first
    // answer is held back until the relics are open, so the second request must not be sent at
    // all.
    holdsBack<wire::QueryItemResult>();
    turnTo("button_treasuremap");
    turnTo("button_relic");
    release();
    EXPECT_FALSE(sent<wire::GetAllTreasureMaps>());
    EXPECT_TRUE(sees("panel_centent_no"));
}

TEST_F(Handbook, ThePageOfMapsSaysWhyItIsEmpty) {
    openBook();
    refuses<wire::GetAllTreasureMapsResult>(1);
    turnTo("button_treasuremap");
    EXPECT_TRUE(askedFor(_UI_TIP));

    // The pieces are asked for before the maps, so this refusal comes first. It is written on the
    // page itself, whereas the refused list of maps above opened a tip.
    refuses<wire::QueryItemResult>(1);
    turnTo("button_relic");
    turnTo("button_treasuremap");
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_CENTER_OPERATE_FAIL");
}

TEST_F(Handbook, AnAnswerAboutMapsThatAnotherAskedForIsIgnored) {
    openBook();
    const std::string companion = text("label_item_name");
    // Sent from outside the book while the companions are open. The reply reaches the client all
    // the same, and must neither change the selected item nor draw maps on the page.
    request::getAllTreasureMaps(nullptr);
    seconds(0.3);
    EXPECT_EQ(text("label_item_name"), companion);
    EXPECT_FALSE(sees("image_map_bg_1"));
}

TEST_F(Handbook, TheWindowsOfItsPagesComeAndGoWithThem) {
    // Both landscapes are told twice. The first ends with status 2 and has no lock; the second
    // ends with 0, keeps its lock and does not open its details.
    answers<wire::GetAllLandscapeResult>(R"({"landscapes": [{"landscape_id": 1, "status": 1},
        {"landscape_id": 2, "status": 1}, {"landscape_id": 1, "status": 2}, {"landscape_id": 2, "status": 0}]})");
    openBook();
    turnTo("button_landscape");
    turnTo("button_treasuremap_message");
    // The maze window and the landscape page take each other's place: opening one closes the
    // other, so neither is left lying over the wrong page.
    EXPECT_TRUE(askedFor(_UI_MAZE_HANDBOOK) && !sees("UIHandBookLandScape"));
    turnTo("button_landscape");
    EXPECT_FALSE(UIManager::GetUIInst(_UI_MAZE_HANDBOOK));

    turnTo("button_landscape_1_1");
    EXPECT_TRUE(!sees("listview_1/0/image_lock") && sees("listview_1/1/image_lock"));
    turnTo("UILandScapeDetail/button_close");
    turnTo("button_landscape_1_2");
    EXPECT_FALSE(sees("UILandScapeDetail"));
    seconds(3);
    turnTo("button_close");
    EXPECT_FALSE(sees("handbook") || UIManager::GetUIInst(_UI_HANDBOOK_LANSPACE));
    EXPECT_GE(pushed(EVT_TASK_TRACKER_SHOW_CHOSEN), 1);
}

}  // namespace
}  // namespace handbook
