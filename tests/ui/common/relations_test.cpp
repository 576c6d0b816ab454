/*
 * Plays the player card through its buttons and reads back the texts shown and the messages sent.
 * A prepared server reply opens the card; taps then lead through question, request and toast. Two
 * tests pass the card by and call the relation functions directly, with ready-made presses or with
 * handlers. A server reply must be set up before the tap that sends its request.
 */
#include "ui/common/players/relations.h"

#include "common_view_test.h"
#include "data/models/hero.h"
#include "net/requests/players.h"
#include "ui/common/players/card.h"
#include "wire/guild.h"
#include "wire/players.h"

namespace {

constexpr const char *SAID = "label_dropitem_tiptext", *YES = "button_confirm_yes";
constexpr int PLAYER = 21, NATION = 3;

class RelationsTest : public CommonViewTest {
protected:
    RelationsTest() { hero().nation = NATION, hero().cid = CHARACTER_ID; }

    void showCard(Relation relation) {
        // The literals 21 and 3 repeat PLAYER and NATION, so they have to change together. The
        // relation goes in as its enum number, which ties the order of the enum to the server's
        // values.
        answers<wire::GetUserInfoByIdResult>(
            R"({"userCid": 21, "nation": 3, "canInvite": 1, "relationStatus": )" +
            std::to_string(int(relation)) + "}");
        ui::askForPlayerCard(*owner, PLAYER);
        settle();
        seconds(0.3);
    }
};

}  // namespace

TEST_F(RelationsTest, TheCardAsksSendsTellsAndCloses) {
    // The action code depends on the button, not on the relation: blocking a friend and blocking
    // someone already asked both send 2, though the questions differ.
    const struct {
        Relation relation;
        const char *button, *question;
        int action;
        const char* toast;
    } CASES[] = {
        {Relation::stranger, "button_add_friend", "TIP_SOCIAL_ADD_FRIEND", 0,
            "TIP_SOCIAL_ADD_FRIEND_SUCCESS"},
        {Relation::friends, "button_friend_delete", "TIP_SOCIAL_DELETE_FRIEND", 1,
            "TIP_SOCIAL_DETELE_FRIEND_SUCCESS"},
        {Relation::friends, "button_friend_block", "TIP_SOCIAL_BLOCK_FRIEND", 2,
            "TIP_SOCIAL_ADD_BLACK_LIST_SUCCESS"},
        {Relation::asked, "button_stranger_block", "TIP_SOCIAL_BLOCK_STRANGER", 2,
            "TIP_SOCIAL_ADD_BLACK_LIST_SUCCESS"},
        {Relation::blocked, "button_stranger_remove", "TIP_REMOVE_BLOCK", 5, "TIP_REMOVE_BLOCK_SUCCESS"},
    };

    for (const auto& [relation, button, question, action, toast] : CASES) {
        showCard(relation);
        tap(button);
        EXPECT_EQ(text(SAID), question);
        // A "no" must send nothing and leave the card open, because the same button is tapped
        // again on the next line.
        tap("button_confirm_no");
        EXPECT_EQ(sentText(), "");
        tap(button);
        tap(YES);
        ASSERT_TRUE(sent<wire::FriendsOperation>()) << button;
        EXPECT_EQ(sent<wire::FriendsOperation>()->characterId, PLAYER);
        EXPECT_EQ(sent<wire::FriendsOperation>()->actionCode, action);
        // Question and toast use the same label, so this reads the toast only because "yes" has
        // replaced the question.
        EXPECT_EQ(text(SAID), toast);
        EXPECT_FALSE(sees("label_player_name"));
    }
}

TEST_F(RelationsTest, WhatCannotBeIsRefusedWithoutARequest) {
    // The first two rows differ only in the player: with the relation "asked" in both, the hero's
    // own id must win over the relation. The last row compares nation 4 with the hero's 3.
    const std::pair<CardPress, const char*> CASES[] = {
        {{CardAction::addFriend, CHARACTER_ID, Relation::asked}, "TIP_SOCIAL_NOT_ADD_FRIENDED"},
        {{CardAction::addFriend, PLAYER, Relation::asked}, "TIP_SOCIAL_AGAIN_ADD_FRIENDS"},
        {{CardAction::addFriend, PLAYER, Relation::friends}, "TIP_SOCIAL_ALREADY_GOOD_FRIEND"},
        {{CardAction::invite, PLAYER, Relation::friends, NATION + 1},
            "TIP_GUILD_INVITED_FAILED_NOT_SAME_COUNTRY_CONTENT"},
    };
    for (const auto& [press, notice] : CASES) {
        ui::askAboutPlayer(*owner, press);
        EXPECT_EQ(text(SAID), notice);
        tap("button_error_yes");
        EXPECT_EQ(sentText(), "");
    }
}

TEST_F(RelationsTest, TheCardStaysAfterAnInvitationAndAfterEveryRefusal) {
    // All rows share one card, so a row that closed it would make the next tap fail. An accepted
    // friend request is left out because it does close the card.
    const struct {
        const char* button;
        int code;
        const char* said;
    } CASES[] = {{"button_add_friend", 105, "TIP_SOCIAL_REQUEST_ADDFRIENDED"},
        {"button_add_friend", 1, "TIP_SOCIAL_ADD_FRIENDED_FAIL"},
        {"button_invite", 11, "TIP_GUILD_INVITED_FAILED_NOT_SAME_COUNTRY_CONTENT"},
        {"button_invite", 1, "TIP_GULID_INVINT_FAIL"}, {"button_invite", 0, "TIP_GULID_INVINT_SUCCESS"}};

    showCard(Relation::stranger);
    for (const auto& [button, code, said] : CASES) {
        // Both replies get the row's code, though each row sends only one of the two requests.
        // Code 0 means acceptance here.
        refuses<wire::FriendsOperationResult>(code);
        refuses<wire::InviteUserToGuildResult>(code);
        tap(button);
        tap(YES);
        EXPECT_EQ(text(SAID), said);
        EXPECT_TRUE(sees("label_player_name"));
        if (code) tap("button_error_yes");
    }
    EXPECT_EQ(sent<wire::InviteUserToGuild>()->cid, PLAYER);
}

TEST_F(RelationsTest, AScreenHearsOfItsOwnChangesWhileItLives) {
    std::vector<FriendAction> done;
    // The handlers hold a reference to the list, which therefore has to outlive every request.
    const RelationHandlers handlers = {.done = [&](FriendAction action) { done.push_back(action); }};
    ui::changeRelation(*owner, PLAYER, FriendAction::accept, handlers);
    ui::changeRelation(*owner, PLAYER + 1, FriendAction::refuse, handlers);
    settle();
    // This request is still unanswered when its owner is removed, so "block" must not reach the
    // list.
    ui::changeRelation(*owner, PLAYER, FriendAction::block, handlers);
    owner->remove();
    settle();
    EXPECT_EQ(done, (std::vector{FriendAction::accept, FriendAction::refuse}));
}

TEST_F(RelationsTest, TheQuestionStandsOverTheCard) {
    // Switches from text keys to real sentences before the card opens; the expectation below
    // relies on it.
    showRealTexts();
    showCard(Relation::friends);
    tap("button_friend_block");
    EXPECT_EQ(text(SAID), "Block this friend? That ends your friendship.");
    seconds(0.5);
    shot("card_question");
}
