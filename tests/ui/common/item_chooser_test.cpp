/*
 * Drives the item chooser through its callbacks: tabs, rows and leaving report to lambdas, and the
 * fixture stores what they receive. The chooser is opened on the owner view first and filled with
 * choices afterwards, as a caller does when a server reply arrives. Choices are made from wire
 * messages, either written as JSON or given by the practice bag. The last test uses no chooser and
 * checks the bag's replies against the item tables.
 */
#include "ui/common/dialogs/item_chooser.h"

#include "common_view_test.h"
#include "engine/ui/table.h"
#include "net/requests/items.h"
#include "wire/items.h"
#include "wire/market.h"

namespace {

class ItemChooserTest : public CommonViewTest {
protected:
    std::vector<int> tabs;
    // Rows hand back copies of their choices, kept apart by whether they were picked or asked
    // about.
    std::vector<Choice> picked, explained;
    int left = 0;

    ItemChooserTest() { showRealTexts(); }

    void openChooser(bool slidesIn = false) {
        using enum ThingKind;
        ui::openItemChooser(
            *owner, {.title = "Deposit",
                        .subtitle = "Choose a thing",
                        .warning = "Only officers can take it out again.",
                        .tabs = {shipEquipment, characterEquipment, drawing, item, goods, ships(), special},
                        .tabChosen = [this](int id) { tabs.push_back(id); },
                        .left = [this] { ++left; },
                        .slidesIn = slidesIn});
    }

    // A tab made by the caller, with its own id, button and label, to sit among the tabs named by
    // kind.
    static ChooserTab ships() { return {77, "button_mine", "My ships"}; }

    // Without explains the handler is null, so rows can only be picked. The frame at the end gives
    // the rows time to appear before a test looks for them.
    void fill(std::vector<Choice> choices, bool explains = false) {
        const ui::ChoiceHandler explain = [this](const Choice& choice) { explained.push_back(choice); };
        ui::fillItemChooser(
            *owner, std::move(choices), [this](const Choice& choice) { picked.push_back(choice); },
            explains ? explain : nullptr);
        frames(1);
    }
};

}  // namespace

TEST_F(ItemChooserTest, TabsReportEveryTapOnceTheViewHasSlidIn) {
    openChooser(true);
    // After 23 frames the view is still sliding in, and the tap must be lost rather than choose a
    // tab.
    frames(23);
    tapAt({234, 456});
    EXPECT_TRUE(tabs.empty());
    seconds(0.5);
    // The chosen tab's button is the one that isn't bright; at the start that is the first tab.
    EXPECT_FALSE(widget("button_ship_equipment")->bright());
    tap("button_drawings");
    // Opening it again while it is there must not lock the buttons for another slide: the tap that
    // follows is reported.
    openChooser(true);
    tap("button_drawings");
    EXPECT_TRUE(widget("button_ship_equipment")->bright());
    tap("button_mine");
    // Tapping the same tab twice reports it twice, while the tab chosen at the start reports
    // nothing.
    EXPECT_EQ(tabs, (std::vector{5, 5, 77}));

    fill({});
    EXPECT_TRUE(sees("panel_no"));
    shot("chooser_empty");
    tap("button_last_widget");
    // Choices may arrive after the player has left; they must not bring the view back.
    fill({{}});
    EXPECT_EQ(left, 1);
    EXPECT_EQ(owner->viewCount(), 0);
}

TEST_F(ItemChooserTest, ARowShowsItsPieceAndHandsItBack) {
    // The durabilities lie around the limit: 10 of 100 is broken, 11 is damaged but not broken,
    // and 100 is neither.
    const auto& offer = record<wire::GetItemsToSellResult>(R"({"itemType": 2, "items": [
        {"itemId": 1, "amount": 1234567, "characterItemId": 70, "maxdurability": 100, "currentdurability": 10,
         "optionalItemNum": 1, "user_define_name": "<html><u>Mine</u></html>"},
        {"itemId": 2, "amount": 1, "characterItemId": 71, "maxdurability": 100, "currentdurability": 11},
        {"itemId": 3, "amount": 2, "characterItemId": 72, "maxdurability": 100, "currentdurability": 100}]})");
    std::vector<Choice> choices = choicesOf(offer);
    EXPECT_TRUE(choices[1].isDamaged && !choices[1].thing.broken && !choices[2].isDamaged);
    openChooser();
    fill({choices[0]});
    // Markup in a name given by a player is shown as plain characters.
    EXPECT_EQ(text("label_goods_name"), "<html><u>Mine</u></html>");
    EXPECT_EQ(text("label_goods_num"), "x 1,234,567");
    EXPECT_TRUE(sees("image_broken") && sees("equip_broken_icon") && sees("goods_intensify"));

    fill({choices[2]});
    tap("button_good_bg");
    fill({choices[1]}, true);
    tap("button_good_bg");
    tap("panel_itemdetails");
    ASSERT_EQ(picked.size(), 2u);
    // The unique id is the characterItemId, and the index is the place in the offer, 1, even
    // though the row was shown alone.
    EXPECT_EQ(picked[0].uniqueId, 72);
    EXPECT_EQ(picked[1].index, 1);
    EXPECT_EQ(explained.size(), 1u);

    choices[2].isUnusable = true;
    // Of a thousand choices, fewer than ten rows may exist at a time, so long lists stay cheap.
    choices.resize(1000, {{ThingKind::goods, 3, 40}});
    fill(choices);
    shot("chooser");
    EXPECT_LT(widget<Table>("table_rows")->children().size(), 10u);
}

TEST_F(ItemChooserTest, ThePracticeBagHasThingsOfEveryKindThatTheTablesKnow) {
    using enum ThingKind;
    for (const ThingKind kind : {goods, characterEquipment, drawing, item, shipEquipment}) {
        // No callback is passed; the reply is read from owner->last, which is why settle() must
        // come first.
        request::getPersonalItems(int(kind), true, nullptr);
        settle();
        const std::vector<Choice> bag = choicesOf(*wire::as<wire::GetPersonalItemResult>(owner->last.get()));
        ASSERT_FALSE(bag.empty()) << int(kind);
        for (const Choice& choice : bag) {
            EXPECT_NE(getThingName(kind, choice.thing.id), "");
            EXPECT_GT(choice.thing.amount, 0) << "what is worn is not for trade";
        }

        // An id that isn't in the bag still gets its entry, in the order asked, with a count of 0.
        request::queryItem(int(kind), {bag.back().thing.id, 9999}, 1, 0, nullptr);
        settle();
        const auto& counted = *wire::as<wire::QueryItemResult>(owner->last.get());
        ASSERT_EQ(counted.n_itemBack, 2u);
        EXPECT_EQ(counted.itemBack[0]->item_count, bag.back().thing.amount);
        EXPECT_EQ(counted.itemBack[1]->item_count, 0);
    }
}
