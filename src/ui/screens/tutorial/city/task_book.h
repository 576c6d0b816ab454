// The quest book of the guided city, which holds one task.
#pragma once
#include "engine/scene/node.h"

class UIBasicLayer;
class Widget;

class GuidedTaskBook {
public:
    static constexpr const char* VIEW = "navrelUI_quest.csb";

    explicit GuidedTaskBook(UIBasicLayer& city) : screen(city) {}

    void openTaskLayer(int taskId);     // an open book turns to that task
    void showNotify(bool rewardWaits);  // the task's mark, and the button that claims it
    void taskBlink();
    void close();

private:
    UIBasicLayer& screen;
    WeakPtr<Node> m_blinkNode;

    Widget* root() const;
    void listTasks(int taskId);
    void taskShow(int taskId);
    void removeBlink();
};
