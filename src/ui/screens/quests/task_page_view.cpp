/*
 * Writes a TaskPage into the widgets of the quest book. showTaskPage empties the list, appends
 * rows from the templates under panel_2 in reading order, and ends with the buttons, which belong
 * to the book and not to the list. The helpers each fill one kind of row. The widgets outlive a
 * page, so whatever one page can switch on, the next must switch off; hideTaskPage relies on this
 * when it hands showButtons an empty page.
 */
#include "engine/actions/actions.h"
#include "ui/common/looks/difficulty_gauge.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/quests/task_page.h"

namespace {

constexpr const char *ROWS = "panel_1/listview_task_info", *BAR = "panel_1/image_pulldown";
constexpr const char *REWARD_BUTTON = "button_get_reward", *REWARD_LIGHT = "image_get_reward_light";

void showTitle(Widget* row, const TaskPage& page) {
    constexpr float AFTER_ICON = 10;
    const bool hasIcon = page.icon != TaskPage::Icon::none;
    ui::setText(row, "label_task_name", page.title);
    ui::show(row, "image_quest_ship", hasIcon);
    // Without an icon the name keeps its place in the row.
    if (!hasIcon) return;
    // The enumerator's number goes to getTaskType, so the order of TaskPage::Icon matters: fight
    // is 1, delivery 2, story 3.
    ui::setIcon(row, "image_quest_ship", getTaskType(int(page.icon)));
    ui::placeAfter(row, "label_task_name", "image_quest_ship", AFTER_ICON);
}

// Reads timeLeft without a check, so the caller must know that it is set. The number is placed
// after both texts are in, since the caption differs from page to page and its width with it.
void showTime(Widget* row, const TaskPage& page, Colour colour) {
    if (!row) return;
    row->setName("p_time");
    ui::setPhrase(row, "label_task_time", page.timeCaption);
    ui::setText(row, "label_task_time_num", *page.timeLeft);
    ui::placeAfter(row, "label_task_time_num", "label_task_time");
    for (const char* label : {"label_task_time", "label_task_time_num"}) ui::setColour(row, label, colour);
}

// Fills the widgets whose names end in the slot: "1" means button_items_1 and image_goods_bg_1. An
// id of 0 means no item and hides both. The cell's tag holds the item's id, its picture's tag the
// kind.
void showItem(Widget* row, const std::string& slot, const ThingAmount& item) {
    const std::string button = "button_items_" + slot, frame = "image_goods_bg_" + slot;
    ui::show(row, {button, frame}, item.id != 0);
    if (item.id == 0) return;
    Widget* cell = ui::find(row, button);
    ui::setThing(cell, {.icon = "image_goods", .count = "text_item_num"}, {item.kind, item.id, item.amount});
    ui::setBgButtonFormIdAndType(row, frame, item.id, item.kind);
    ui::setTag(cell, "", item.id);
    ui::setTag(cell, "image_goods", int(item.kind));
}

struct Amount {
    const char *icon, *label;
    int64_t amount;
};

// Leaves out what is 0. The rest stands in one line, from the place that all have in a new row.
void showInLine(
    Widget* row, std::initializer_list<Amount> amounts, std::initializer_list<const char*> panels) {
    constexpr float GAP = 26;
    // The piece that ends the line so far. While it is null, the first piece shown stays where it
    // is and the others line up behind it. With 500 coins, no golds and 30 exp, the exp icon
    // stands 26 behind the coins' number.
    const char* last = nullptr;
    const auto append = [&](const char* piece) {
        if (last) ui::placeAfter(row, piece, last, GAP);
        last = piece;
    };
    for (const auto& [icon, label, amount] : amounts) {
        ui::show(row, {icon, label}, amount != 0);
        if (amount == 0) continue;
        append(icon);
        ui::placeAfter(row, label, icon);
        // The next gap counts from the end of the number, not from its icon.
        last = label;
    }
    // A panel joins only if it is visible by now, so the caller decides that beforehand.
    for (const char* panel : panels)
        if (const Widget* shown = ui::find(row, panel); shown && shown->visible()) append(panel);
}

// Sets both buttons and the light from the page alone. A refusing reward button stays visible but
// dim and has no dot. The dot on the give-up button marks a task that is too late.
void showButtons(Widget* book, const TaskPage& page) {
    using enum TaskPage::RewardButton;
    constexpr double BLINK_SECONDS = 0.5;
    Widget* reward = ui::find(book, REWARD_BUTTON);
    ui::show(reward, "", page.rewardButton != hidden);
    ui::setBright(reward, "", page.rewardButton == offered);
    ui::show(reward, "image_notify_1", page.rewardButton == offered && !page.rewardShines);

    ui::show(book, "button_abort", page.canGiveUp);
    ui::show(book, "button_abort/image_notify_2", page.stage == TaskStage::tooLate);

    Widget* light = ui::find(book, REWARD_LIGHT);
    if (!light) return;
    // A page can be shown again while the light still blinks, so the old action ends before a new
    // one starts.
    light->stopActions();
    light->setVisible(page.rewardShines);
    // The blink starts with the fade-out, so the light is dark for the first half second and then
    // comes up; a round takes one second.
    light->setOpacity(0);
    if (page.rewardShines)
        light->run(act::forever(act::sequence(act::fadeOut(BLINK_SECONDS), act::fadeIn(BLINK_SECONDS))));
}

}  // namespace

void showTaskRewards(Widget* row, const TaskRewards& rewards) {
    ui::setMoney(row, "label_silver_num", rewards.coins);
    ui::setMoney(row, "label_n_num", rewards.golds);
    // Only the icon changes; the amount still comes from golds and stands in the same label.
    if (rewards.inPlaceOfGolds)
        ui::setIcon(row, "image_n", getItemIconPath(int(*rewards.inPlaceOfGolds), IMAGE_ICON_BIG));
    // The icon explains what it shows.
    if (rewards.inPlaceOfGolds == CurrencyItem::sailorCoins)
        if (const Widget* sailorCoin = ui::find(row, "image_sailor"))
            ui::setTag(row, "image_n", sailorCoin->tag());
    ui::setNumber(row, "label_exp_num", rewards.exp);
    ui::setNumber(row, "label_r_num", rewards.fame);
    ui::setMoney(row, "label_sailor_num", rewards.sailorCoins.value_or(0));
    ui::show(row, "panel_force relation", rewards.forceId > 0);
    if (rewards.forceId > 0) ui::setFlag(row, "image_country", rewards.forceId);
    ui::setGain(row, "label_force_relation_num", rewards.forceAffect);

    // The panel goes by the first item alone, so a single item belongs in the first slot.
    ui::show(row, "panel_equip", rewards.items[0].id != 0);
    showItem(row, "1", rewards.items[0]);
    showItem(row, "2", rewards.items[1]);

    // Comes last: the labels need their texts before anything is placed behind them, and the two
    // panels must already be shown or hidden.
    showInLine(row,
        {{"image_silver", "label_silver_num", rewards.coins}, {"image_n", "label_n_num", rewards.golds},
            {"image_sailor", "label_sailor_num", rewards.sailorCoins.value_or(0)},
            {"image_exp", "label_exp_num", rewards.exp}, {"image_r", "label_r_num", rewards.fame}},
        {"panel_force relation", "panel_equip"});
}

// Parts that the page leaves unset get no row. Without the list nothing is done, and the buttons
// stay as they were.
void showTaskPage(Widget* book, const TaskPage& page) {
    constexpr float BELOW_A_TEXT = 12;
    auto* rows = ui::find<List>(book, ROWS);
    if (!rows) return;
    Widget* templates = ui::find(book, "panel_2");
    const auto append = [&](const char* row) { return ui::appendRow(rows, ui::find(templates, row)); };
    // One colour for the stage, shared by the target and the time.
    const Colour colour = colourOf(page.stage);

    rows->clear();
    showTitle(append("panel_task_name"), page);
    // Tests whether a chance is given, not its size: a chance of 0 still gets its row.
    if (page.winChance) ui::showDifficulty(append("panel_difficulty"), *page.winChance);
    append("image_div_1");
    if (!page.target.empty()) {
        Widget* target = append("label_task_content");
        ui::setParagraph(target, "", page.target, BELOW_A_TEXT);
        ui::setColour(target, "", colour);
    }
    if (page.timeLeft) showTime(append("panel_time"), page, colour);
    if (page.rewards) {
        showTaskRewards(append("panel_reward"), *page.rewards);
        append("image_div_1");
    }
    for (const std::string& text : page.paragraphs)
        ui::setParagraph(append("label_task_story"), "", text, BELOW_A_TEXT);

    // hideTaskPage may have hidden the list, and the page before may have left it scrolled down.
    rows->setVisible(true);
    rows->jumpTo(Edge::top);
    ui::addListViewBar(book, ROWS, BAR);
    showButtons(book, page);
}

// An empty TaskPage has no reward button, no light and nothing to give up, so showButtons hides
// all three and stops the blink.
void hideTaskPage(Widget* book) {
    if (auto* rows = ui::find<List>(book, ROWS)) rows->clear();
    ui::hide(book, {ROWS, BAR});
    showButtons(book, {});
}
