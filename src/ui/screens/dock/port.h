// The dock, where the fleet takes on supplies and crew and leaves port: freely, by autopilot, under escort or
// on an automatic trade. This class keeps the fleet's figures and the main view. Its members do the work,
// and its dialogs are its children. The scene owns it. Main thread only.
#pragma once
#include "ui/screens/dock/departure.h"
#include "ui/screens/dock/escorts.h"
#include "ui/screens/dock/purser.h"
#include "ui/screens/dock/story_jobs.h"

namespace wire {
struct GetAvailCrewNumResult;
struct GetShipListResult;
struct GetVisitedCitiesResult;
}  // namespace wire

class UIPort : public UIBasicLayer {
public:
    UIPort();

    bool init() override;
    void onEnter() override;
    void onExit() override;

    void showHost(bool shown, double delay) override;

    void notifyCompleted(JobIndex ended) override { story.doNextJob(ended); }

private:
    static const ButtonTable<UIPort> buttons;
    static const ReplyTable<UIPort> replies;

    FleetInPort fleet;
    Purser purser{*this, fleet};
    Departure departure{*this, fleet};
    Escorts escorts{*this};
    DockStory story{*this, fleet};

    void fleetTold(const wire::GetVisitedCitiesResult& reply);
    void hullsTold(const wire::GetShipListResult& ships);
    void fleetRefused(int code);
    void initStaticData();
    void moveMapToStart();
    void openSailOrSupplies(const wire::GetAvailCrewNumResult& crewInfo);
    void crewInfoRefused(int code);
    void setUpAutoTrade();
};
