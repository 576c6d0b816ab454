// The three events that have a panel of their own in the quest book: the pirates' siege, their boss, the
// prayer.
#pragma once
#include "ui/screens/quests/quest_log.h"

class Widget;

// The panel of that event and no other; for any other kind none.
void showEventPanel(Widget* book, const QuestLog& log, EventKind kind);

// What changes with each second, in the panel of that event.
void showEventClock(Widget* book, const QuestLog& log, EventKind kind);
