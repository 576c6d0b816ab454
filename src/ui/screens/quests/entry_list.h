// The left page of the quest book: the entries under their headings, one of them chosen. Which one, and
// whether the story's chapters are unfolded, is kept from one opening to the next.
#pragma once
#include <optional>

#include "engine/ui/widget.h"
#include "ui/screens/quests/quest_log.h"

class QuestEntryList {
public:
    // Gives the position of the chosen entry; none when the book has no list.
    std::optional<int> fill(Widget* book, const QuestLog& log, QuestTab tab);

    void choose(Widget& button);
    static void remember(int position);
    static void toggleChapters(const QuestLog& log);  // for the next filling

    // Of the chosen entry.
    void hideMark();

private:
    WeakPtr<Widget> selectedButton;
};
