// What the story has to say at the dock, one thing after the other: the main task, a companion's task, and a
// dialogue that waits.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/dock/fleet.h"

class DockStory : public ScreenPart {
public:
    DockStory(UIBasicLayer& dock, const FleetInPort& fleet);

    bool isDue() const;              // a task has something to say here
    void doNextJob(JobIndex ended);  // starts one at most

private:
    static const EventTable<DockStory> events;

    const FleetInPort& fleet;
    WeakPtr<Node> m_bgCopy;  // behind a companion's cut-scene
    bool hasCopiedBackground = false;

    Widget* view() const;
    bool playsMainTask();
    bool playsCompanionTask();
    bool hasToWait() const;
    void copyBackground();
    void removeBackgroundCopy();
    void OnDramaPlayEnd();
};
