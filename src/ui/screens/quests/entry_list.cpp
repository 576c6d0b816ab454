/*
 * Fills the left page of the quest book with four headings and their entries, and keeps one entry
 * marked as chosen. An entry is known by its position in the log's list, which its button carries
 * as a tag and which is stored per player, as is the folding of the chapters. A refill rebuilds
 * the rows but keeps the place to which the player had scrolled.
 */
#include "ui/screens/quests/entry_list.h"

#include <algorithm>

#include "core/doors/main_city.h"
#include "data/data_utils.h"
#include "ui/framework/lists.h"

namespace {

constexpr const char *UNFOLDED_KEY = "MAINTASKCLICKBOOL", *POSITION_KEY = "MAINTASKCLICKINDEX";
constexpr const char* ENTRY_MARK = "image_notify_3";

constexpr std::pair<TaskGroup, const char*> HEADERS[] = {{TaskGroup::main, "TIP_TASK_BUTTON_TITLE1"},
    {TaskGroup::guide, "TIP_TASK_BUTTON_TITLE4"}, {TaskGroup::sideAndCompanion, "TIP_TASK_BUTTON_TITLE2"},
    {TaskGroup::events, "TIP_TASK_BUTTON_TITLE3"}};

bool showsChapters() {
    return DataUtils::GetBoolForKey(UNFOLDED_KEY, false, Scope::player);
}

int rememberedPosition() {
    // A stored negative number counts as 0, the first entry.
    return std::max(DataUtils::GetIntForKey(POSITION_KEY, 0, Scope::player), 0);
}

// The story reads from its first chapter down to the current task.
std::vector<int> listedPositions(const std::vector<TaskEntry>& entries, TaskGroup group) {
    std::vector<int> positions;
    for (int position = 0; position < std::ssize(entries); ++position)
        if (entries[position].group() == group) positions.push_back(position);
    if (group == TaskGroup::main) {
        // Position 0 is the current main task, so folding keeps that one alone. Unfolded,
        // positions 0, 1, 2 are listed as 2, 1, 0, with the current task at the bottom.
        if (!showsChapters()) positions.resize(1);
        std::ranges::reverse(positions);
    }
    return positions;
}

void markChosen(Widget* entry, bool isChosen) {
    ui::setBright(entry, "", !isChosen);
    ui::show(entry, "image_chosen", isChosen);
}

}  // namespace

std::optional<int> QuestEntryList::fill(Widget* book, const QuestLog& log, QuestTab tab) {
    auto* list = ui::find<List>(book, "panel_1/listview_left");
    if (!list) return {};
    const int chosen = tab == QuestTab::remembered ? rememberedPosition() : log.positionOf(tab);
    const std::vector<TaskEntry> entries = log.entries(doors::getIsCanDeliverGoods());
    const bool isFirstFilling = list->count() == 0;
    // Taken before the clearing, as the distance that must survive it. With offset -300 and height
    // 1000 it is 700; if the new rows are 1200 high, the offset becomes -500, and the view stays
    // at the same distance from the top.
    const float scrolled = list->offset().y + list->innerSize().height;

    list->clear();
    selectedButton = nullptr;
    for (const auto& [group, title] : HEADERS) {
        Widget* header = ui::appendRow(list, ui::find(book, "panel_2/button_title_story"));
        ui::setPhrase(header, "label_quest_name", title);
        ui::setTouchable(header, "", group == TaskGroup::main);
        ui::show(header, "button_unfold", group == TaskGroup::main);
        ui::setBright(header, "button_unfold", showsChapters());
        for (const int position : listedPositions(entries, group)) {
            Widget* button = ui::appendRow(list, ui::find(book, "panel_2/button_main_quest"));
            ui::setTag(button, "", position);
            ui::setText(button, "label_quest_name", entries[position].label);
            ui::show(button, ENTRY_MARK, entries[position].needsAttention);
            markChosen(button, position == chosen);
            if (position == chosen) selectedButton = button;
        }
    }
    ui::addListViewBar(book, "listview_left", "image_pulldown_left");
    if (isFirstFilling)
        list->jumpToPercent(
            0, 100.f * std::max(list->indexOf(selectedButton) - 1, 0) / std::max(list->count() - 2, 1));
    else
        list->setOffset({0, scrolled - list->innerSize().height});
    return chosen;
}

void QuestEntryList::choose(Widget& button) {
    // The old button must lose its mark before the pointer moves on to the new one.
    markChosen(selectedButton, false);
    selectedButton = &button;
    markChosen(selectedButton, true);
}

void QuestEntryList::remember(int position) {
    DataUtils::SetIntForKey(POSITION_KEY, position, Scope::player);
}

void QuestEntryList::toggleChapters(const QuestLog& log) {
    DataUtils::SetBoolForKey(UNFOLDED_KEY, !showsChapters(), Scope::player);
    // Folding hides the chapters, so a choice among them falls back to the current task. With 4
    // main tasks, positions 0 to 3 become 0, while 5 stays.
    if (rememberedPosition() < std::ssize(log.mainTaskList())) remember(0);
}

void QuestEntryList::hideMark() {
    ui::hide(selectedButton, ENTRY_MARK);
}
