/*
 * Turns the server's reward replies into what the player sees. Rewards of main and side lists go
 * through the inherited present, the daily one straight to the present's window, while the prayer
 * and the items a task begins with get views of their own on the screen. Those two views are
 * closed before they are opened again, and their cells share one handler that opens the details of
 * a thing.
 */
#include "ui/screens/quests/book_rewards.h"

#include "data/legacy/shop_data.h"
#include "data/models/reading.h"
#include "ui/common/details/good_info.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/quests/task_rewards.h"
#include "ui/screens/quests/task_texts.h"
#include "wire/rewards.h"
#include "wire/shared.h"
#include "wire/tasks.h"

namespace {

constexpr const char* PRAYER_RESULT = "common/navrelUI_common_resultreward.csb";
constexpr const char* PRESENT_LIST = "common/navrelUI_common_getitems.csb";

// Gives one or two things. The sailor coins lead even when their amount is 0; then comes silver
// or, only if there is none, the item. openPrayDialog relies on this size for its table of shifts.
std::vector<ui::ShownThing> answerTo(const wire::GetPrayResult& prayer) {
    std::vector<ui::ShownThing> things = {
        {ThingKind::special, int(CurrencyItem::sailorCoins), prayer.add_sailer_coins}};
    if (prayer.add_coins > 0)
        things.push_back({ThingKind::special, int(CurrencyItem::silver), prayer.add_coins});
    else if (const wire::SalvageItem* item = prayer.item)
        things.push_back({ThingKind(tables().m_items[item->itemId].type), item->itemId, item->itemCount});
    return things;
}

void showAmount(Widget* row, int64_t amount) {
    ui::setText(row, "label_buy_num", "+ " + ui::numSegment(amount));
}

}  // namespace

void BookRewards::openMianTaskGetRewardDialog(const wire::GetMainTaskRewardResult& reply, int taskId) {
    // The gains are shown before the present. The items come from the task's own table by taskId,
    // not from the reply, and the 0 holds the place of the sailor coins.
    showGains(Gains::of(reply));
    present({reply.rewardCoin, reply.rewardGold, 0, rewardOfMainTask(taskId).items, reply.rewardExp,
        reply.rewardFame});
}

void BookRewards::openNomalGetRewardDialog(const wire::GetDailyActivitiesRewardResult& reply) {
    ui::flushPlayerAddExpOrFrame(screen, 0, 0);
    ui::showPresent({.golds = reply.reward_golds}, goesOn());
}

void BookRewards::openSecondaryTaskRewardDialog(const wire::GetSecondaryTaskRewardResult& reply) {
    present({reply.coin, reply.gold, reply.sailorcoin, firstTwo(collect(reply.items, reply.n_items))});
}

// A tap on the cell tells what the thing is.
void BookRewards::goodCall_func(Widget* cell, const ThingAmount& thing) {
    ui::onTap(cell, "", [this, thing] { ui::openGoodInfo(screen, thing.kind, thing.id); });
}

void BookRewards::openPrayDialog(const wire::GetPrayResult& reply) {
    constexpr size_t CELLS = 3;
    constexpr float TO_THE_MIDDLE[] = {1.3, 0.8};  // in widths of a cell, for one and for two
    screen.closeView(PRAYER_RESULT);
    Widget* view = screen.openView(PRAYER_RESULT);
    ui::setPhrase(view, "label_title", "TIP_EVNETS_FAITH_RESULT");
    ui::onTap(view, "button_result_yes", [this] { screen.closeView(PRAYER_RESULT); });

    const std::vector<ui::ShownThing> things = answerTo(reply);
    for (size_t place = 0; place < CELLS; ++place) {
        Widget* cell = ui::find(view, numbered("image_items_bg_", int(place) + 1));
        // Cells beyond the number of things are hidden, so one layout of three serves every
        // answer.
        ui::show(cell, "", place < things.size());
        if (!cell || place >= things.size()) continue;
        const ui::ShownThing& thing = things[place];
        ui::setThing(cell, {.frame = "", .count = "label_item_num"}, thing);
        ui::setIcon(cell, "image_item", getItemIconPath(thing.id));
        goodCall_func(cell, {thing.kind, thing.id});
        // Shifts the cells right so that fewer than three still look centred. With cells 100 wide
        // a single one moves by 130, and two move by 80 each. The index is the number of things
        // less one, which needs at least one and at most two of them.
        cell->setX(cell->position().x + cell->size().width * TO_THE_MIDDLE[things.size() - 1]);
    }
}

void BookRewards::getNpcPresentItem(const wire::GetPretaskItemsResult& reply) {
    constexpr int LONGEST_WIDE_NAME = 22, LONGEST_NAME = 40;
    screen.closeView(PRESENT_LIST);
    Widget* view = screen.openView(PRESENT_LIST);
    auto* rows = ui::find<List>(view, "listview_result");
    if (!rows) return;
    // The first three rows of the layout serve as templates for coins, bank and items. They are
    // held here because the list is cleared next, and would otherwise lose its last hold on them.
    const RefPtr<Widget> coinRow = rows->item(0), bankRow = rows->item(1), itemRow = rows->item(2);
    rows->clear();

    const auto appendItem = [&](const wire::PretaskItemDefine* item) {
        const ThingAmount thing = {ThingKind(item->itemtype), item->itemid, item->itemamount};
        Widget* row = ui::appendRow(rows, itemRow);
        ui::setThing(row, {.icon = "image_item", .frame = "image_material_bg"}, {thing.kind, thing.id});
        ui::setText(row, "label_items_name",
            ui::apostrophe(getThingName(thing.kind, thing.id), LONGEST_WIDE_NAME, LONGEST_NAME));
        ui::setGain(row, "label_num", thing.amount);
        ui::setTextColorFormIdAndType(row, "label_num", thing.id, thing.kind);
        goodCall_func(ui::find(row, "image_material_bg"), thing);
    };
    if (reply.addcoin > 0) showAmount(ui::appendRow(rows, coinRow), reply.addcoin);
    if (reply.bank > 0) showAmount(ui::appendRow(rows, bankRow), reply.bank);
    // The first item goes above the gold and the others below it, hence the loop from 1 further
    // down. Coins, bank, two items and gold give the order coins, bank, item 0, gold, item 1.
    if (reply.n_items > 0) appendItem(reply.items[0]);
    if (reply.addgolds > 0) {
        // Gold borrows the coin row and only changes its icon.
        Widget* row = ui::appendRow(rows, coinRow);
        showAmount(row, reply.addgolds);
        ui::setIcon(row, "image_silver", getItemIconPath(int(CurrencyItem::premium), IMAGE_ICON_BIG));
    }
    for (size_t next = 1; next < reply.n_items; ++next) appendItem(reply.items[next]);

    // With items the button is the book's, which asks for the city anew.
    Widget* button = ui::find(view, "button_result_yes");
    // The new name is the one under which UITask::buttons lists closeAndReloadCity, so the rename
    // alone decides what a tap does. Without items the tap handler set below closes the list and
    // goes on to the reward.
    if (button && reply.n_items > 0) return button->setName("button_present_yes");
    ui::onTap(button, "", [this] {
        screen.closeView(PRESENT_LIST);
        openGteReward();
    });
}
