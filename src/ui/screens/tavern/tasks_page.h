// The bounty board: the list of side tasks and its renewal, and the marks that call the player to it.
#pragma once
#include "ui/screens/tavern/task_actions.h"

namespace wire {
struct GetBarInfoResult;
struct GetNpcScoreResult;
struct GetTaskListResult;
}  // namespace wire

namespace tavern {

class TasksPage : public Page {
public:
    TasksPage(UIBasicLayer& tavern, Visit& visit, StoryJobs& story);

    void take(const wire::GetBarInfoResult& info);  // which the visit has taken already
    void open() override;
    void tick();  // once a second

private:
    static const ReplyTable<TasksPage> replies;

    TaskActions actions;
    Renewal renewal;
    int selectedRow = 0;

    void showSkills();
    void flushTaskList();
    void fillRow(Widget* row, const SideTask& task, int index);
    void taskEvent(int index);
    void showButtons(const SideTask& task);
    void showMarks();
    bool showsHeldTask() const;
    void listTold(const wire::GetTaskListResult& reply);
    void listRefused(int code);
    void scoresTold(const wire::GetNpcScoreResult& scores);
};

}  // namespace tavern
