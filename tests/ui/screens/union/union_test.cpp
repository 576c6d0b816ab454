/*
 * Checks the union's titles, shop and exchange, from the rules that decide to the windows that
 * show them. The fixture gives a trader with few coins and a first title, the tests set the
 * server's answers before opening a window, and then they press buttons and read labels, tips and
 * requests. That order matters, since the lists are taken from those answers. UnionData and the
 * hero are shared state, which some tests change to move the player to another city or title.
 */
#include "core/doors/union.h"

#include "core/doors/story_dialogues.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "engine/ui/controls.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/framework/prompt.h"
#include "ui/screens/union/rules.h"
#include "ui/screens/union/windows.h"
#include "wire/items.h"
#include "wire/union.h"

namespace {

using unions::UnionItem;

class UnionTest : public ScreenTest {
protected:
    static constexpr TITLE_TYPE TRADE = TITLE_TYPE::trade;
    static constexpr int PEDLAR = 96, MERCHANT = 97, MAGNATE = 98, CAPITAL = 3;

    UnionData& data = UnionData::getInstance();

    UnionTest() {
        // Standing in the capital leaves the city out of the question until a test moves the hero
        // away.
        hero().lastCityId = hero().bornCityId = CAPITAL;
        owns({.coins = 1000, .golds = 0});
        // Points first, then the title held. 540 is past the 500 for MERCHANT and short of the
        // 1000 for MAGNATE.
        data.tradeDetail = {540, PEDLAR};
    }

    void openShop(const std::string& rows) {
        answers<wire::GetUnionShopListResult>(R"({"items": [)" + rows + "]}");
        unions::openShop(TITLE_TYPE::trade);
        settle();
    }

    // Columns count from 0 here, while the exchange numbers its cells from 1.
    static std::string slot(int column, const char* part) {
        return "table_rows/0/image_blackmarket_sale_" + std::to_string(column) + "/" + part;
    }

    void expectTip(const std::string& tip) {
        EXPECT_EQ(askedFor(_UI_TIP), tip);
        // Gives the tip time to go before the next press.
        seconds(4);
    }
};

}  // namespace

TEST_F(UnionTest, TheWayToTheNextTitle) {
    using enum unions::Block;

    // The first title takes 10 points and the second 500. The percentage is rounded down, so 499
    // of 500 is 99, and it stops at 100; two billion points would overflow 32 bits if multiplied
    // by 100. Missing points are reported before the wrong city, as the rows with 499 and 500 in
    // city 1 show. An unknown title is treated like the last one.
    const struct {
        int top, points, city, next, percent;
        unions::Block block;
    } CASES[] = {
        {0, 9, CAPITAL, PEDLAR, 90, points},
        {0, 10, CAPITAL, PEDLAR, 100, none},
        {PEDLAR, 499, 1, MERCHANT, 99, points},
        {PEDLAR, 500, 1, MERCHANT, 100, city},
        {MERCHANT, 2'000'000'000, CAPITAL, MAGNATE, 100, none},
        {MAGNATE, 5, CAPITAL, 0, 100, noFurtherTitle},
        {12345, 5, CAPITAL, 0, 100, noFurtherTitle},
    };

    for (const auto& given : CASES) {
        data.tradeDetail = {given.points, given.top};
        hero().lastCityId = given.city;
        const unions::Ascent ascent = unions::ascentIn(TRADE);
        EXPECT_EQ(std::tuple(ascent.nextTitle, ascent.percent, ascent.block),
            std::tuple(given.next, given.percent, given.block));
    }
}

TEST_F(UnionTest, ATitleIsClaimedInTheCapitalAndCelebrated) {
    const auto& dramas = watch(doors::playDramaWithWords);
    putText("IDS_PERSONAL_TITLE_CITY_CONDITION", "Go, then, to [player_main_city]");
    hero().lastCityId = 1;
    unions::openTitles(TITLE_TYPE::trade);
    settle();
    EXPECT_EQ(text("label_claim_place"), "Go, then, to Kingsmouth");
    press("button_upgrade");
    expectTip("Go, then, to Kingsmouth");

    hero().lastCityId = CAPITAL;
    press("button_upgrade");
    EXPECT_EQ(sent<wire::UpgradeUnionRank>()->type, 2);
    // The points are not spent: 540 stays, now measured against the next title's 1,000. That is
    // why the second press below is turned down.
    EXPECT_EQ(text("label_level"), "540/1,000");
    ASSERT_EQ(dramas.size(), 1u);
    // The drama speaks of the title just gained and its 500 points, not of the player's 540.
    EXPECT_EQ(std::get<2>(dramas[0]),
        (NRDramaUserDict{{"[trade_point]", "500"}, {"[trade_title]", "IDS_TITLE_97"}}));
    press("button_upgrade");
    expectTip("IDS_UNION_NOT_UP");
}

TEST_F(UnionTest, TheHallHasOneWindowOpenAtATimeAndTakesItAlong) {
    putText("IDS_UNION_BATTLE_DIALOG", "Hail [battle_title]!");
    openWindow(_UI_UNION_SELECT);
    EXPECT_EQ(text("button_union_2/label_title"), "IDS_UNION_NO_BATTLE_TITLE");
    press("button_battle_enter");
    // Without a battle title the placeholder is replaced by nothing, and does not show through.
    EXPECT_EQ(text("label_content"), "Hail !");
    seconds(1.5);
    press("button_title");
    press("button_hall_of_honor");
    EXPECT_EQ(sent<wire::GetUnionShopList>()->type, 1);
    EXPECT_TRUE(sees("UIUnionShop") && !sees("UIUnionTitle"));
    press("button_sailor");
    EXPECT_TRUE(sees("UIUnionBattleExchange") && !sees("UIUnionShop"));
    press("button_backcity");
    EXPECT_FALSE(sees("UIUnionBattleExchange") || sees("UIUnion"));
    EXPECT_TRUE(sees("UIUnionSelect"));
}

TEST_F(UnionTest, OffersAreFilteredAndOrdered) {
    tables().m_items.put(901, {.id = 901, .rarity = 3, .required_lv = 1});
    tables().m_items.put(902, {.id = 902, .rarity = 1, .required_lv = 5});
    tables().m_items.put(903, {.id = 903, .rarity = 1, .required_lv = 1});
    using enum ThingKind;
    // Of the items, offer 4 has level 1 and rarity 1, offer 3 level 1 and rarity 3, offer 2 level
    // 5 and rarity 1. They come out in that order, although they are listed the other way round.
    const std::vector<UnionItem> offers = {{1, 2, PEDLAR, ship, 999}, {2, 2, MERCHANT, item, 902},
        {3, 2, PEDLAR, item, 901}, {4, 1, 1, item, 903}, {5, 2, MERCHANT, ship, 902}};
    const auto ids = [&](int filter) {
        std::string shown;
        for (const UnionItem& row : unions::ArrangeDataItemsByTitleId(offers, TRADE, filter))
            shown += std::to_string(row.id);
        return shown;
    };
    EXPECT_EQ(ids(unions::ALL_ROWS), "54321");
    // The player holds PEDLAR, so the offers that ask for it remain. Offer 4 asks for title 1 and
    // is left out, though it shows among all rows.
    EXPECT_EQ(ids(unions::WITHIN_REACH), "31");
    EXPECT_EQ(ids(MERCHANT), "52");
}

TEST_F(UnionTest, TheShopSaysWhyItDoesNotSell) {
    putText("IDS_BUY_NO_TITLE", "Needs [title_name]");
    // One reason for each column: 1001 coins against 1000 held, 5 bought of 5, and a title not yet
    // reached. The first row lacks gold as well, but the coins are named first.
    openShop(R"({"id": 1, "coin": 1001, "gold": 1, "item_amount": 9, "unlocked": 1},
        {"id": 2, "coin": 1, "item_amount": 5, "purchased_amount": 5, "unlocked": 1},
        {"id": 3, "coin": 1, "item_amount": 9, "need_title_id": 97})");
    for (int column = 0;
         const char* tip : {"TIP_SAILOR_COIN_NOT", "IDS_BUY_OVER_NUMBER", "Needs IDS_TITLE_97"}) {
        press(slot(column++, "button_buy_price"));
        expectTip(tip);
    }
    // Closed first, so that the window is opened anew with the empty list.
    UIManager::CloseUI(UIManager::GetUIInst(_UI_UNION_SHIP));
    openShop("");
    EXPECT_TRUE(sees("label_title_not"));
}

TEST_F(UnionTest, APurchaseLowersTheLimitUntilItFails) {
    putText("IDS_TITLE_LIMIT", "[number] left");
    openShop(R"({"id": 1, "coin": 100, "item_amount": 5, "purchased_amount": 2, "unlocked": 1})");
    press(slot(0, "button_buy_price"));
    // 2 of 5 are bought, so the dialog starts with the 3 that remain, at 100 each. The minus
    // button then makes it 2.
    EXPECT_EQ(text("label_cost_num"), "300");
    press("button_minus");
    refuses<wire::BuyFromUnionShopResult>(1);
    // The refusal is kept waiting, so the label can be read before it arrives: 3 less 2 shows 1
    // left at once, and the failure puts the 3 back.
    holdsBack<wire::BuyFromUnionShopResult>();
    press("button_n_yes");
    EXPECT_EQ(sentText(), R"(BuyFromUnionShop {"unique_id": 1, "type": 2, "amount": 2})");
    EXPECT_EQ(text(slot(0, "label_limited")), "1 left");
    release();
    EXPECT_EQ(text(slot(0, "label_limited")), "3 left");
}

TEST_F(UnionTest, ARowWithoutLimitStaysSo) {
    // An amount of 99999 stands for no limit, so no label may appear, not even after a purchase
    // has lowered the count.
    openShop(R"({"id": 1, "item_id": 21, "coin": 4, "item_amount": 99999, "unlocked": 1})");
    press(slot(0, "button_buy_price"));
    drag("slider_goods_num", 50);
    // 1000 coins at 4 each would pay for 250, yet half the slider gives 49, so something tighter
    // than the purse bounds the amount.
    EXPECT_EQ(text("label_dropitem_num"), "x 49");
    EXPECT_EQ(widget<Slider>("slider_goods_num")->percent(), 49);
    press("button_n_yes");
    seconds(4);
    EXPECT_FALSE(sees(slot(0, "label_limited")));
}

TEST_F(UnionTest, TheExchangeSellsNoMoreThanIsHeld) {
    answers<wire::GetUnionBuyBackListResult>(R"({"items": [
        {"item_type": 3, "item_id": 21, "sailor_coin": 250}, {"item_type": 3, "item_id": 22, "sailor_coin": 250},
        {"item_type": 3, "item_id": 23}, {"item_type": 3, "item_id": 24, "need_title_id": 97}]})");
    answers<wire::QueryItemResult>(R"({"itemBack": [
        {"item_id": 21, "item_count": 2}, {"item_id": 22, "item_count": 2000000000}, {"item_id": 23}]})");
    openWindow(_UI_UNION_EXCHANGE);
    press("button_minus");
    // The amount starts at the 2 that are held. Minus makes it 1, the first plus 2 again, and the
    // second plus is refused with the tip.
    for (int twice = 0; twice < 2; ++twice) press("button_plus");
    expectTip("IDS_NO_MORE");
    EXPECT_EQ(text("label_ship_num"), "2/2");

    press("table_rows/0/image_item_bg_4");
    press("button_sell");
    expectTip("IDS_NO_TITLE");
    press("table_rows/0/image_item_bg_2");
    drag("slider_goods_num", 50);
    // Half of two billion is 1,000,000,000, and at 250 each the price is far beyond 32 bits.
    EXPECT_EQ(text("label_silver_num_2"), "250,000,000,000");
    press("button_sell");
    EXPECT_EQ(sent<wire::UnionBuyBack>()->item_amount, 1'000'000'000);
    EXPECT_EQ(sent<wire::UnionBuyBack>()->type, 2);

    answers<wire::GetUnionBuyBackListResult>(R"({"items": []})");
    openWindow(_UI_UNION_BATTLE_EXCHANGE);
    EXPECT_TRUE(sees("label_title_not"));
    EXPECT_EQ(text("label_ship_name"), "N/A");
}

TEST_F(UnionTest, TheExchangePutsWhatCanBeSoldFirstAndWhatIsLockedLast) {
    answers<wire::GetUnionBuyBackListResult>(R"({"items": [
        {"item_type": 3, "item_id": 24, "need_title_id": 97}, {"item_type": 3, "item_id": 23, "need_title_id": 96},
        {"item_type": 3, "item_id": 21}, {"item_type": 0, "item_id": 21, "need_title_id": 96},
        {"item_type": 3, "item_id": 22}]})");
    // Item 21 is held 5 times as type 0 and has no count as type 3, so type and id together tell
    // the holdings apart. The case in the answer serves the request for type 0.
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 21}, {"item_id": 23, "item_count": 3}],
        "$cases": [{"$if": {"$request.item_type": 0}, "itemBack": [{"item_id": 21, "item_count": 5}]}]})");
    openWindow(_UI_UNION_EXCHANGE);
    EXPECT_EQ(text("table_rows/0/image_item_bg_1/text_item_num"), "5");
    EXPECT_EQ(text("table_rows/0/image_item_bg_2/text_item_num"), "3");
    EXPECT_FALSE(sees("table_rows/0/image_item_bg_3/text_item_num"));  // the player has none
    EXPECT_FALSE(sees("table_rows/0/image_item_bg_5"));                // nobody knows of item 22

    // Set before the sale, so that the holdings asked for afterwards are empty and the amount
    // falls to 0/0.
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 21}, {"item_id": 23}]})");
    press("button_sell");
    EXPECT_EQ(askedFor(_UI_TIP), "IDS_SALE_SUCCESSFUL");
    EXPECT_EQ(text("label_ship_num"), "0/0");
}

TEST_F(UnionTest, WithoutItsListTheExchangeSellsNothing) {
    refuses<wire::GetUnionBuyBackListResult>(1);
    openWindow(_UI_UNION_EXCHANGE);
    expectTip("TIP_CENTER_OPERATE_FAIL");
    // The button is still there after the failure, but with no list there is nothing to ask about.
    press("button_sell");
    EXPECT_FALSE(sees("label_dropitem_tiptext"));
}
