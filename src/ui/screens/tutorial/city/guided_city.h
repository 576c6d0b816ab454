// The city while the tutorial lasts. It sends the newcomer to one building after the other, and pays the
// reward of each task when he is back. Every visit is a new screen, which finds its place by resuming.h.
#pragma once
#include "ui/common/dialogs/impasse.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/screens/tutorial/city/city_view.h"
#include "ui/screens/tutorial/city/resuming.h"
#include "ui/screens/tutorial/city/task_book.h"
#include "ui/screens/tutorial/city/task_reward.h"
#include "ui/screens/tutorial/guided_screen.h"

namespace wire {
struct GetCurrentCityDataResult;
}

class UIGuideMain : public GuidedScreen {
public:
    UIGuideMain();
    bool init() override;
    void menuCall_func(Widget& touched) override;

private:
    using Steps = Lesson<UIGuideMain>;

    static const ReplyTable<UIGuideMain> replies;
    static const EventTable<UIGuideMain> events;

    GuidedCityView view{*this};
    GuidedTaskBook book{*this};
    GuidedTaskReward reward{*this};
    Impasse impasse;
    bool m_dialogClosing = false;

    void confirmGuideStage();
    void askForCity();
    void cityTold(const wire::GetCurrentCityDataResult& city);
    void cityRefused(int code);
    void initf();
    void OnShowGuideAfterStore();

    // The stretches of which a visit's lesson is made (city_steps.cpp).
    Steps stepsFrom(tutorial::CityStart start) const;
    static Steps openingTheBook(tutorial::Task task, double delay);
    static Steps claimingTheReward(tutorial::Task task);
    Steps settingOut(tutorial::Task task) const;
    static Steps lastLessons();
};
