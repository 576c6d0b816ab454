// The red marks on the city's buttons: what is new for the player. Those of the tasks and the rewards follow
// rules of their own (task_news.h, rewards.h).
#pragma once

namespace wire {
struct CheckMailBoxResult;
}

class Widget;

void askWhatIsNew(Widget* city);  // the reply sets most marks
void showUnreadMarks(Widget* city, const wire::CheckMailBoxResult& mailBox);
void showUnionMark(Widget* city);
