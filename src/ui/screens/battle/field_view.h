// The one view that all controls of a battle share.
#pragma once
#include "engine/scenefile/timeline.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

inline constexpr const char* BATTLEFIELD = "sailing/navrelUI_sailing_battlefield.csb";

struct Stretch {  // of its timeline
    int first, last;
};

// Others that are playing go on, since each moves widgets of its own.
inline void playStretch(Widget* view, Stretch frames) {
    const RefPtr<Timeline> timeline = Timeline::of(ui::scenePath(BATTLEFIELD));
    if (!view || !timeline) return;
    view->stopTag(frames.first);
    view->run(timeline, frames.first);
    timeline->play(frames.first, frames.last, false);
}

// "panel_player_" and 0 give "panel_player_1".
inline std::string nameOfSlot(const char* start, int index) {
    return start + std::to_string(index + 1);
}
