// The tavern of a city: the bar girl, food and drink, sailors, captains, side tasks and dice. This class asks
// for the bar's information, keeps the main view and the purse, and opens one page at a time. The pages are
// its members and share a `Visit`. The scene owns it. Main thread only.
#pragma once
#include "ui/screens/tavern/bar_girl.h"
#include "ui/screens/tavern/captains_page.h"
#include "ui/screens/tavern/food_page.h"
#include "ui/screens/tavern/main_buttons.h"
#include "ui/screens/tavern/sailors_page.h"
#include "ui/screens/tavern/tasks_page.h"

namespace wire {
struct GetBarInfoResult;
}

class UITavern : public UIBasicLayer {
public:
    UITavern();

    bool init() override;

    void notifyCompleted(JobIndex ended) override { story.doNextJob(ended); }

    void showHost(bool shown, double delay) override;
    void setFavour(int favour);

private:
    static const ButtonTable<UITavern> buttons;
    static const ReplyTable<UITavern> replies;
    static const EventTable<UITavern> events;

    tavern::Visit visit;
    tavern::MainButtons mainButtons{*this, visit};
    tavern::SpeechBubble bubble{*this};
    tavern::StoryJobs story{*this};
    tavern::BarGirl barGirl{*this, visit, bubble, story, [this] { backToGreeting(); }};
    tavern::FoodPage food{*this, visit};
    tavern::SailorsPage sailors{*this, visit, bubble};
    tavern::CaptainsPage captains{*this, visit};
    tavern::TasksPage tasks{*this, visit, story};
    WeakPtr<Node> chatHint;

    void initResult(const wire::GetBarInfoResult& info);
    void openTopLayer();
    void everySecondReflush();
    void afterCutScene();

    tavern::Page* pageOf(tavern::Service service);
    void mainButtonEvent(tavern::Service service);
    bool isRefused(tavern::Service service);  // and tells the player
    void closeDialog();
    void backToGreeting();
    void openPlayGamble();
    void greetBesideBar();
};
