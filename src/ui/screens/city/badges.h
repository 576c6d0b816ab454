// The animations that draw the eye to an entry of the event column. Each loops from its first call on; once
// the player has seen to the entry it stays still for as long as the city is on show.
#pragma once
#include <map>

#include "engine/core/object.h"

class Timeline;
class Widget;

// The numbers of the scene file's seven segments. The other two belong to no entry.
enum class Badge { giftPack = 1, activityBonus = 2, rewardWaits = 4, holiday = 6, racing = 7 };

class Badges {
public:
    explicit Badges(Widget* root) : root(root) {}

    void runActionMain(Badge badge);
    void stop(Badge badge);

private:
    Widget* root;
    std::map<Badge, WeakPtr<Timeline>> started;
};
