// The lines of the task tracker, from the task model and without a widget.
#pragma once
#include <string>
#include <vector>

#include "data/models/task.h"

struct TrackerEntry {
    NR_TASK_NOTICE_TYPE kind;
    std::string text;  // mark-up: title, status, target
    bool isChosen = false;
    bool blinks = false;  // its task is done
    bool isOver = false;  // there are no more of its kind
};

// Main, guide, companion and side task, as far as the player has them.
std::vector<TrackerEntry> trackerEntries();

// The row of the current main task; 0 when there is none, or the story is at its end.
int GetMainTaskTargetId();
