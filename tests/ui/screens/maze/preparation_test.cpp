/*
 * Checks how a maze trip is prepared, from the packing sums alone to the windows for the team and
 * for the notes. Packing works straight on the shared party state, while the team window first
 * needs three server answers, which agrees() sets and arrive() puts in place before opening it.
 * Later answers replace earlier ones, so a test can refuse a single request or come back from the
 * store with more stock. Leaving the window or failing to start has to end in cancelExpedition,
 * which the tests watch.
 */
#include "game/maze/preparation.h"

#include "core/doors/expedition.h"
#include "core/doors/sea.h"
#include "core/doors/store.h"
#include "support/maze_test.h"
#include "ui/framework/prompt.h"
#include "wire/companions.h"
#include "wire/items.h"
#include "wire/maze.h"
#include "wire/store.h"

namespace {

class MazePreparation : public MazeTest {
protected:
    static constexpr const char* CANDIDATES =
        R"({"infleet": [{"id": 4, "protoId": 1}, {"id": 2, "protoId": 2}], "idleCaptains": [
            {"id": 1, "protoId": 2, "isCaptain": 1}, {"id": 3, "protoId": 101, "isCaptain": 1}]})";

    void agrees() {
        answers<wire::GetCompaniesResult>(CANDIDATES);
        answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 505, "item_count": 1}]})");
        answers<wire::GetExploreTeamResult>(
            R"({"bag_size": 2550, "members": [{"hp": 300}, {"unique_id": 2}]})");
    }

    void arrive() {
        agrees();
        openWindow(_UI_LANDWARRIOR_TROOPS);
    }
};

TEST_F(MazePreparation, SuppliesGiveWayToItemsByTheirWeight) {
    party().bagCapacity = 10;
    party().supplyWeight = 0.5;
    ItemConfig& item = party().prepItems[0] = {.maxCount = 99, .weight = 1.5};
    Packing packing(party());
    packing.setSupplies(99);
    // An item of 1.5 takes 2 of the load, so of the 20 supplies that filled the bag at 0.5 each 16
    // stay, weighing 8. Asking for the same count again changes nothing, and taking the item out
    // does not bring supplies back. Of the 99 wanted 6 fit: they weigh 9 and push the supplies
    // down to 2, which weigh 1.
    for (const auto [wanted, count, supplies, load] :
        {std::array{1, 1, 16, 10}, {1, 1, 16, 10}, {0, 0, 16, 8}, {99, 6, 2, 10}}) {
        packing.setCount(item, wanted);
        EXPECT_EQ(
            std::tuple(item.count, party().supplyCount, party().bagLoad), std::tuple(count, supplies, load));
    }
    EXPECT_FALSE(packing.canAdd(item) || packing.canAddSupply());
}

TEST_F(MazePreparation, WhatIsShortComesFromTheStoreAndTheTeamOutlastsThat) {
    const auto& visits = watch(doors::store);
    arrive();
    EXPECT_EQ(text("label_supply_0"),
        "IDS_MEMBER_EXHAUSTED2TIP_PALACE_TIME_DOWN_MINS_2 5TIP_PALACE_TIME_DOWN_SECONDS_2");
    tap("panel_21/button_plus_sailors_0");
    EXPECT_EQ(text("label_ship_supply_num"), "24");
    // The one item in stock is already packed, so this second tap leads to the question about the
    // store instead of adding.
    tap("panel_21/button_plus_sailors_0");
    tap("button_two_yes");
    EXPECT_EQ(visits.size(), 1u);

    push<wire::GetCompaniesResult>(CANDIDATES);
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 505, "item_count": 5}]})");
    // Back from the store, the packing takes up the new stock: 5 items leave 25 - 5 = 20 supplies.
    // The candidates were sent anew as well, so team member 2 has to be the one from the new list
    // and not a leftover of the old.
    push<wire::BuyNTicketMarketActivitiesResult>();
    EXPECT_EQ(text("panel_21/label_ship_supply_num_0") + " " + text("label_ship_supply_num"), "5 20");
    EXPECT_EQ(party().team.size(), 2u);
    EXPECT_EQ(party().team.at(2), party().candidates.at(2));

    const auto& ends = watch(doors::cancelExpedition);
    tap("button_leave");
    EXPECT_EQ(ends.size(), 1u);
}

TEST_F(MazePreparation, OpensWholeOrNotAtAll) {
    const std::function<void()> refusals[] = {
        [this] { refuses<wire::GetCompaniesResult>(1); },
        [this] { refuses<wire::QueryItemResult>(1); },
        [this] { refuses<wire::GetExploreTeamResult>(1); },
    };
    const auto& ends = watch(doors::cancelExpedition);
    for (const auto& refuse : refusals) {
        // Sets the three good answers again, so that just one request is refused in each round.
        agrees();
        refuse();
        openWindow(_UI_LANDWARRIOR_TROOPS);
        EXPECT_FALSE(UIManager::GetUIInst(_UI_LANDWARRIOR_TROOPS));
    }
    EXPECT_EQ(ends.size(), std::size(refusals));
}

TEST_F(MazePreparation, MembersJoinAtTheEndAndMoveUp) {
    arrive();
    tap("button_huoban_4/button_head_player");
    // The rows stand by id: row 0 is member 1, row 2 member 3 and row 3 member 4. The first two
    // fill the team of four, which already had two, and the third is turned away. Row 1 then sends
    // member 2 off, leaving 3 of 4 and a free place at the end.
    for (const char* row : {"0", "2", "3"}) tap(std::string("table_rows/") + row + "/button_change");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "IDS_TEAMFULL");
    tap("button_error_yes");
    tap("table_rows/1/button_change");
    EXPECT_EQ(text("Text_6"), "IDS_TEAM_MEMBERS3/4");
    tap("button_close");
    const auto* update = sent<wire::UpdateExploreTeam>();
    ASSERT_EQ(update->n_new_members, 2u);
    EXPECT_EQ(
        std::pair(update->new_members[0]->unique_id, update->new_members[1]->unique_id), std::pair(1, 3));
    EXPECT_TRUE(sees("button_huoban_3/button_change"));
    EXPECT_FALSE(sees("button_huoban_4/button_change"));
}

TEST_F(MazePreparation, AStartThatFailsGivesTheSeaBack) {
    for (const char* answer :
        {R"({"failed": 4})", R"({"map": "e30=", "map_compressed": 1, "orig_map_size": 2})"}) {
        const auto& ends = watch(doors::cancelExpedition);
        arrive();
        // More than 32 bits can hold, so a shortened id would show in the request.
        party().extraId = 1LL << 40;
        answers<wire::StartMazeExploreResult>(answer);
        tap("button_enter");
        EXPECT_EQ(sent<wire::MoveItemToMazeBag>()->supply_amount, 25);
        EXPECT_EQ(sent<wire::StartMazeExplore>()->extra_id, 1LL << 40);
        EXPECT_EQ(ends.size(), 1u);
    }
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_MAZE_BAD_MAP");
}

using MazeNotes = MazeTest;

TEST_F(MazeNotes, TheSelectionAndTheMarkStayWithTheirNote) {
    showRealTexts();
    std::string notes =
        R"({"item_id": 521, "point_id": 1, "drop_items": [{"item_id": 46, "item_type": 4, "rate": 100},
        {"item_id": 28, "item_type": 3, "rate": 99}]}, {"item_id": 522, "point_id": 2})";
    for (int index = 0; index < 20; ++index) notes += R"(, {"item_id": 404, "point_id": 404})";
    answers<wire::GetMazeNoteListResult>(R"({"notes": [)" + notes + "]}");
    answers<wire::GetBookmarkPointResult>(R"({"points": [{"x": 34100, "y": 29000}]})");
    openWindow(_UI_MAZE_HANDBOOK);
    shot("maze-notes");
    EXPECT_EQ(text("image_items_1/text_item_num"), "100%");
    EXPECT_FALSE(sees("image_items_2/text_item_num") || sees("image_items_3"));
    EXPECT_FALSE(widget("table_rows/0/button_ship_parts")->bright());

    tap("table_rows/1/image_event_1");
    tap("table_rows/1/button_ship_parts");
    EXPECT_EQ(sent<wire::SetBookmarkPoint>()->y, 28800);
    EXPECT_TRUE(askedFor(_UI_COMMON_RESULT));
    UIManager::CloseUI(UIManager::GetUIInst(_UI_COMMON_RESULT));
    // Marking the second note frees the button of the first, which was dimmed while the bookmark
    // was there.
    EXPECT_TRUE(sees("table_rows/1/image_select") && widget("table_rows/0/button_ship_parts")->bright());
    EXPECT_FALSE(sees("table_rows/0/image_select") || sees("table_rows/19/image_select"));

    refuses<wire::SetBookmarkPointResult>(1);
    tap("table_rows/0/button_ship_parts");
    EXPECT_TRUE(widget("table_rows/0/button_ship_parts")->bright()) << "the mark stays where it was";
    EXPECT_EQ(text("label_lv"), "Lv. 3");
}

TEST_F(MazeNotes, ADecipheredItemJoinsTheBook) {
    showRealTexts();
    refuses<wire::GetMazeNoteListResult>(1);
    openWindow(_UI_MAZE_HANDBOOK);
    shot("maze-notes-refused");
    EXPECT_FALSE(sees("Text_maze_note")) << "there may be some";
    UIManager::CloseUI(UIManager::GetUIInst(_UI_MAZE_HANDBOOK));

    answers<wire::GetMazeNoteListResult>("{}");
    // Item 521 comes without a count and so is not there to decipher; the request below has to
    // name 522.
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 521}, {"item_id": 522, "item_count": 2}]})");
    openWindow(_UI_MAZE_HANDBOOK);
    shot("maze-no-notes");
    EXPECT_TRUE(sees("Text_maze_note"));
    tap("button_get");
    settle();
    shot("maze-decipher");
    EXPECT_EQ(text("label_require"), "Needs languages at level 3");

    refuses<wire::UnlockMazeNoteResult>(3);
    tap("button_decipher");
    EXPECT_EQ(askedFor(_UI_TIP), "IDS_TREASURE_MESSAGE_DECRYPT_NOT_TIP");
    EXPECT_TRUE(sees("UIMazeNoteUnlock"));

    answers<wire::UnlockMazeNoteResult>("{}");
    // The unlock succeeds, but the list that follows it is refused. The window closes all the
    // same, and within six seconds another request has to bring the list.
    refuses<wire::GetMazeNoteListResult>(1);
    tap("button_decipher");
    EXPECT_EQ(sent<wire::UnlockMazeNote>()->item_id, 522);
    EXPECT_FALSE(sees("UIMazeNoteUnlock"));
    answers<wire::GetMazeNoteListResult>(R"({"notes": [{"item_id": 522, "point_id": 2}]})");
    seconds(6);
    EXPECT_FALSE(sees("Text_maze_note")) << "the refused list is asked for again";
}

}  // namespace
