// A screen that has made way for a step of the story.
#pragma once
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "net/requests/city.h"
#include "support/screen_test.h"
#include "ui/framework/screen.h"
#include "ui/framework/story_fades.h"
#include "wire/city.h"

class StoryTest : public ScreenTest {
protected:
    struct Host : UIBasicLayer {
        // Keeps the finished jobs in order, so a test can see both which ended and how often.
        std::vector<JobIndex> ended;

        void notifyCompleted(JobIndex job) override { ended.push_back(job); }
    };

    const RefPtr<Host> host = put<Host>();
    const RefPtr<Widget> panel = make<Widget>(), button = make<Widget>();

    StoryTest() {
        // With this tag the test's screen passes for the city; tests retag it to stand elsewhere.
        host->setTag(layerTag(SCENE_TAG::city));
        host->add(panel);
        panel->add(button);
        showRealTexts();
        hero().heroName = "Anne";
        hero().lastCityId = 3;
        hero().icon = 1;
    }

    void makeWay() {
        ui::addNeedControlWidgetForHideOrShow(panel, true);
        ui::allTaskInfo(false, JOB_MAIN_TASK);
        // Time for the panel to fade out before the story step starts.
        seconds(0.6);
    }

    // Lets 1.2 seconds pass before it looks, so calling it moves the test's clock. It reads the
    // button inside the panel, since the fade must reach the children too.
    bool controlsAreBack() {
        seconds(1.2);
        return button->opacity() == 255;
    }

    static void tapStage() { tapAt({640, 680}); }

    // The tasks are a bare JSON member such as "mainTaskInfo": {...}, without outer braces,
    // because they are spliced in beside "data". The call returns once the reply has been handled.
    void arriveWith(const std::string& tasks, int city = 3) {
        answers<wire::GetCurrentCityDataResult>(R"({"data": {"heroName": "Anne", "lastCity": {"cityId": )" +
                                                std::to_string(city) + "}}, " + tasks + "}");
        request::getCurrentCityData(nullptr);
        settle();
    }

    void arriveWithMainTask(int task, int part, int city = 3) {
        arriveWith(R"("mainTaskInfo": {"taskId": )" + std::to_string(task) + R"(, "completedPartNum": )" +
                       std::to_string(part - 1) + "}",
            city);
    }

    void arriveWithCompanion(int companion, int task, int part, int city = 3) {
        // The server is given the same companion, task and part as the reply below, so that its
        // later answers agree with it.
        serverRemembers("companionId", std::to_string(companion));
        serverRemembers("companionTaskId", std::to_string(task));
        serverRemembers("companionPartId", std::to_string(part));
        arriveWith(R"("companionTaskInfo": {"tasks": [{"protoId": )" + std::to_string(companion) +
                       R"(, "taskId": )" + std::to_string(task) + R"(, "currentPartId": )" +
                       std::to_string(part) + "}]}",
            city);
    }
};
