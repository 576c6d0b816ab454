/*
 * Follows a player's card to the views behind it, the fleet and the worn equipment, and checks the
 * boss ranking whose names lead to such cards. The fixture hangs a recording model layer into
 * doors::modelLayer, so tests can ask which ship or dress a view wanted drawn and whether the
 * layer is on screen. showCard sends the request and waits for the card, so answers and refusals
 * for it have to be set beforehand.
 */
#include "common_view_test.h"
#include "core/doors/models.h"
#include "data/models/hero.h"
#include "net/requests/pirates.h"
#include "ui/common/players/boss_ranking.h"
#include "ui/common/players/card.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/model_layers.h"
#include "wire/items.h"
#include "wire/pirates.h"
#include "wire/players.h"

namespace {

// Remembers what it was asked to show.
struct Models : ModelLayerBase {
    int shipId = 0;
    CharacterEquiment dress;
    LAYER_TYPE kind = LAYER_TYPE::none;
    // The layer owns this node, so the raw pointers handed out by currentModel and modelIn stay
    // valid while the layer lives.
    const RefPtr<Node> model = make<Node>();

    void addShipModel(Widget*, int id, LAYER_TYPE slot) override { shipId = id, kind = slot; }

    void addCharacterModel(Widget*, LAYER_TYPE slot, const CharacterEquiment& worn) override {
        dress = worn, kind = slot;
    }

    void create3DMesh(int, bool, int, LAYER_TYPE) override {}

    void setLayerType(LAYER_TYPE slot) override { kind = slot; }

    LAYER_TYPE layerType() const override { return kind; }

    Node* currentModel() const override { return model; }

    // Knows one slot at a time, the one set last by an add method or by setLayerType; a question
    // about another slot gives null.
    Node* modelIn(LAYER_TYPE slot) const override { return slot == kind ? model : nullptr; }
};

class PlayerViewTest : public CommonViewTest {
protected:
    // Members are built before this body runs, so modelLayer exists although it is declared
    // further down. The door hands out the same layer each time, which is why a test can inspect
    // what a view did with it.
    PlayerViewTest() {
        showRealTexts();
        hang(doors::modelLayer, [this] { return RefPtr<Node>(modelLayer); });
    }

    void showCard(int cid, const CardHandlers& handlers = {}) {
        ui::askForPlayerCard(common(), cid, handlers);
        settle();
        seconds(0.3);
    }

    // Both conditions are needed: a layer taken off the screen can still be flagged visible, and a
    // hidden one still has its parent. The two frames let a change take effect first.
    bool modelShows() {
        frames(2);
        return modelLayer->parent() && modelLayer->visible();
    }

    const RefPtr<Models> modelLayer = make<Models>();
};

}  // namespace

TEST_F(PlayerViewTest, TheCardShowsProfileGuildAndTitle) {
    showCard(21);
    EXPECT_EQ(text("label_played_time"), "5d 3h");
    EXPECT_EQ(text("label_guild_name"), "Salt and Silver");
    EXPECT_NE(text("label_titlename"), "");
    shot("card");
    showCard(22);
    shot("card_friend");

    // Markup in the biography must be shown as plain characters and not be interpreted. A guild
    // name without any other guild field does not count as membership, and without canInvite there
    // is no invitation.
    answers<wire::GetUserInfoByIdResult>(
        R"({"bio": "<html><font size='900'>Big</font></html>", "guildName": "X"})");
    showCard(23);
    EXPECT_EQ(text("label_bio_content"), "<html><font size='900'>Big</font></html>");
    EXPECT_TRUE(sees("panel_guild_no"));
    EXPECT_FALSE(sees("button_invite"));
}

TEST_F(PlayerViewTest, TheButtonsFollowTheRelationAndReportToTheScreen) {
    // Each row pairs the relationStatus in the answer with a button to tap and the action it must
    // report. canInvite is 1 throughout, so the invitation needs no answer of its own.
    const struct {
        int relation;
        const char* button;
        CardAction action;
    } CASES[] = {{0, "button_add_friend", CardAction::addFriend},
        {1, "button_friend_delete", CardAction::deleteFriend},
        {2, "button_stranger_remove", CardAction::unblock}, {7, "button_stranger_block", CardAction::block},
        {3, "button_invite", CardAction::invite}};

    for (const auto& [relation, button, action] : CASES) {
        answers<wire::GetUserInfoByIdResult>(
            R"({"userCid": 21, "canInvite": 1, "relationStatus": )" + std::to_string(relation) + "}");
        const std::string pressed = button;
        // Empty at the start of each case, so a tap that reports nothing fails instead of passing
        // with the action of the case before.
        std::optional<CardAction> reported;
        showCard(21, {.pressed = [&](const CardPress& press) {
            reported = press.action;
            EXPECT_EQ(press.cid, 21);
            EXPECT_EQ(widget(pressed)->bright(), press.relation != Relation::asked);
        }});
        tap(button);
        EXPECT_EQ(reported, action) << button;
    }
    // The card now belongs to the player himself, who cannot befriend himself.
    hero().cid = 21;
    showCard(21);
    EXPECT_FALSE(sees("button_add_friend"));
}

TEST_F(PlayerViewTest, TheScreenMarksItsRequestOnTheCardAndClosesIt) {
    // With no card open both calls must do nothing, and in particular must not create the common
    // layer on the screen.
    ui::markFriendshipAsked(*owner);
    ui::closePlayerCard(*owner);
    EXPECT_FALSE(UICommon::of(*owner));

    std::vector<Relation> relations;
    // The handler marks the request during the first press. The dimmed button still takes taps,
    // but the second press carries Relation::asked, so a screen can tell a repeat from a first
    // request.
    showCard(21, {.pressed = [&](const CardPress& press) {
        relations.push_back(press.relation);
        ui::markFriendshipAsked(*owner);
    }});
    tap("button_add_friend");
    EXPECT_FALSE(widget("panel_btn_stranger/button_add_friend")->bright());
    tap("button_add_friend");
    EXPECT_EQ(relations, (std::vector{Relation::stranger, Relation::asked}));
    ui::closePlayerCard(*owner);
    EXPECT_EQ(common().viewCount(), 0);
}

TEST_F(PlayerViewTest, NobodyWaitsForACardWhoseScreenHasGone) {
    ui::askForPlayerCard(common(), 21);
    // The screen goes between the request and its answer, so settle delivers the answer when there
    // is nobody left to show it to.
    owner->remove();
    settle();
    EXPECT_FALSE(sees("label_played_time"));
}

TEST_F(PlayerViewTest, ARefusedCardIsTold) {
    refuses<wire::GetUserInfoByIdResult>(1);
    showCard(21);
    EXPECT_EQ(text("label_dropitem_tiptext"), "Nothing could be learnt about this captain.");
}

TEST_F(PlayerViewTest, TheFleetShowsTheChosenShipAsModelOrAsEquipment) {
    bool cardClosed = false;
    int skins = 0;
    hang(doors::changeSkin, [&](Node&, const wire::GetShipModResult&) { ++skins; });
    showCard(21, {.closed = [&] { cardClosed = true; }});
    tap("button_viewfleet");
    EXPECT_EQ(text("label_ship_name"), "Kestrel");
    EXPECT_EQ(text("label_capacity_num"), "\?\?\?/600");
    EXPECT_FALSE(sees("button_ship_3"));
    EXPECT_TRUE(modelShows());
    EXPECT_EQ(skins, 1);
    // This ship is already the chosen one, so tapping it must not send a request.
    tap("button_ship_1");
    EXPECT_TRUE(sentNames().empty());

    tap("button_parts");
    EXPECT_FALSE(modelShows());
    EXPECT_TRUE(sees("button_gun_1/goods_intensify"));
    EXPECT_FALSE(sees("button_gun_3/image_equip"));
    shot("fleet");
    tap("button_gun_4/image_equip");
    EXPECT_EQ(sent<wire::GetItemsDetailInfo>()->uniqueId, 607);
    // The three views are the card, the fleet and the detail of the tapped piece. Closing the top
    // one leads back to the fleet.
    EXPECT_EQ(common().viewCount(), 3);
    common().closeView();

    tap("button_ship_2");
    EXPECT_EQ(text("label_ship_name"), "Caravel");
    EXPECT_EQ(modelLayer->shipId, 2);
    tap("button_parts");
    EXPECT_FALSE(sees("button_gun_1/goods_intensify"));
    EXPECT_FALSE(sees("button_gun_5"));
    // Closing the fleet takes the model layer off the screen but must not report the card as
    // closed; that happens only when the card itself goes.
    tap("button_close");
    EXPECT_FALSE(modelLayer->parent());
    EXPECT_FALSE(cardClosed);
    tap("button_close");
    EXPECT_TRUE(cardClosed);
}

TEST_F(PlayerViewTest, MoreShipsAndPiecesThanPlacesAreLeftOutAndNoFleetIsTold) {
    answers<wire::GetPlayerShipListResult>(R"({"infos": [{}, {}, {}, {}, {}, {}, {}]})");
    // The empty second entry keeps its place, so gun 2 stays empty instead of taking the piece
    // behind it. Gun 3 has an entry too but no button.
    answers<wire::GetPlayerEquipShipInfoResult>(
        R"({"sid": 1, "cannonIds": "1,,1,1,1,1,1,1,1,1,1,1", "equipDetails": [{"id": 1, "iid": 10}]})");
    showCard(21);
    tap("button_viewfleet");
    tap("button_parts");
    EXPECT_TRUE(sees("button_gun_1/image_equip"));
    EXPECT_FALSE(sees("button_gun_2/image_equip"));
    EXPECT_FALSE(sees("button_gun_3"));
    tap("button_close");

    // Set while the fleet is closed, the refusal shows that each opening asks for the fleet anew
    // instead of reusing the earlier list.
    refuses<wire::GetPlayerShipListResult>(1);
    tap("button_viewfleet");
    EXPECT_EQ(text("text_no"), "This captain has no ships.");
}

TEST_F(PlayerViewTest, AShipThatWasRefusedIsAskedForAgain) {
    answers<wire::GetPlayerShipListResult>(R"({"infos": [{"ship_id": 5, "sid": 1}]})");
    refuses<wire::GetPlayerEquipShipInfoResult>(1);
    showCard(21);
    tap("button_viewfleet");
    // The ship's equipment was refused when the fleet opened. A tap on that same ship must
    // therefore send a request, unlike a tap on a ship that has been loaded.
    tap("listview_ships/0");
    EXPECT_TRUE(sent<wire::GetPlayerEquipShipInfo>());
}

TEST_F(PlayerViewTest, TheFigureWearsTheEquipmentAndMakesWayForADetail) {
    showCard(21);
    tap("button_viewequipment");
    seconds(0.3);
    EXPECT_EQ(text("label_atk_num"), "???");
    EXPECT_EQ(modelLayer->dress.weapon, 46);
    EXPECT_EQ(modelLayer->dress.sex, 2);
    EXPECT_FALSE(sees("button_shoushi/image_equip"));
    shot("hero_equipment");
    tap("button_wuqi/image_equip");
    // The figure disappears while the detail is open, returns once that is closed, and goes for
    // good with the equipment view.
    EXPECT_FALSE(modelShows());
    common().closeView();
    EXPECT_TRUE(modelShows());
    tap("button_close");
    EXPECT_FALSE(modelShows());
}

TEST_F(PlayerViewTest, TheBossRankingHasThreeMedalsAndNamesThatLeadToCards) {
    // An empty answer stands for a ranking without entries, so the player's own place reads N/A.
    // Passing false leaves out the close button.
    ui::flushBossDamageRank(common(), record<wire::GetAttackPirateRankInfoResult>("{}"), false);
    EXPECT_TRUE(sees("label_no_ranking"));
    EXPECT_FALSE(sees("button_close"));
    EXPECT_EQ(text("label_you_rank_num"), "N/A");

    request::getAttackPirateRankInfo(owner.get());
    settle();
    seconds(0.3);
    // The request named owner as its receiver, and the answer is read from owner->last, so settle
    // has to come first.
    ui::flushBossDamageRank(
        common(), *wire::as<wire::GetAttackPirateRankInfoResult>(owner->last.get()), true);
    // Rows count from 0, so rows 0 to 2 carry the three trophies and row 3 is the first without
    // one.
    EXPECT_TRUE(sees("listview_ranking/2/image_trophy"));
    EXPECT_FALSE(sees("listview_ranking/3/image_trophy"));
    shot("boss_ranking");
    tap("listview_ranking/1/label_name");
    EXPECT_EQ(text("label_player_name"), "Tomas Reyne");
}
