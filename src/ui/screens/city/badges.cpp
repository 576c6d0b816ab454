/*
 * Plays one looping segment of the city scene's timeline for each badge. The map keeps a badge's
 * entry even after stop, which is why a later runActionMain does not start it again.
 */
#include "ui/screens/city/badges.h"

#include "engine/scenefile/timeline.h"
#include "ui/framework/views.h"
#include "ui/screens/city/city_rules.h"

namespace {

struct Frames {
    int first, last;
};

Frames framesOf(Badge badge) {
    constexpr Frames SEGMENTS[] = {
        {95, 130}, {150, 190}, {205, 250}, {270, 315}, {330, 370}, {380, 420}, {430, 470}};
    // Badges count from 1: holiday is 6 and takes the sixth segment, 380 to 420.
    return SEGMENTS[int(badge) - 1];
}

}  // namespace

void Badges::runActionMain(Badge badge) {
    if (!root || started.contains(badge)) return;
    const RefPtr<Timeline> timeline = Timeline::of(ui::scenePath(CITY_SCENE_FILE));
    if (!timeline) return;
    const auto [first, last] = framesOf(badge);
    timeline->play(first, last, true);
    root->run(timeline);
    started[badge] = timeline;
}

void Badges::stop(Badge badge) {
    const auto found = started.find(badge);
    if (found == started.end() || !found->second) return;
    found->second->setFrame(framesOf(badge).first);  // the entry comes to rest in its place
    root->stop(found->second);
}
