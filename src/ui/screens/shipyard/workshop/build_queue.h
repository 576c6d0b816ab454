// The workshop's two pages of what is being built, ships or equipment: the time that each still needs, and
// the ways to begin, hurry or cancel a build.
#pragma once
#include "net/requests/asker.h"
#include "ui/screens/shipyard/workshop/drawings.h"

namespace wire {
struct BuildShipResult;
struct FinishBuilding;
struct FinishBuildingResult;
}  // namespace wire

namespace shipyard {

class BuildQueue : public ScreenPart {
public:
    explicit BuildQueue(UIBasicLayer& yard);

    void ask(ThingKind kind) { ask(kind, &screen); }

    void show(Queue fresh);
    void hide();

private:
    static const ButtonTable<BuildQueue> buttons;
    static const ReplyTable<BuildQueue> replies;

    Queue queue;
    int64_t secondsSinceReply = 0;
    int detailedId = 0;  // the build in the details view
    Drawings drawings{screen};

    void ask(ThingKind kind, Asker asker) const;
    Widget* view() const;

    int64_t secondsLeft(const Build& build) const { return build.secondsLeft - secondsSinceReply; }

    bool isUnderWay(const Build& build) const { return secondsLeft(build) > 0; }

    void showSkill(const char* icon, int skillId, int level);
    void showBuild(Widget* place, const Build& build);
    void showTime(Widget* place, const Build& build) const;
    void showTimes();
    void updateBySecond();
    void showBuildItemDetails(int id);

    void askToFinish(int id);
    void askToCancel(int id);
    void started(const wire::BuildShipResult& result);
    void finished(const wire::FinishBuildingResult& result, const wire::FinishBuilding& asked);
    void cancelled();
    void refresh();
};

}  // namespace shipyard
