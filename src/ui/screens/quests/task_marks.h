// A task is marked as new in the quest book until the player has looked at it.
#pragma once

enum class TaskMark { main, guide, companion };

bool isNew(TaskMark task);
void markAsNew(TaskMark task, bool isNew = true);

void forgetFinishedMainTask();  // the dot on the book's button, in the city and at sea
