/*
 * Runs its three steps in order, skipping the last without a story screen.
 */
#include "game/story/hand_back.h"

#include "core/doors/sea.h"
#include "ui/framework/screen.h"

void story::handBack(JobIndex job) {
    ui::allTaskInfo(true, job, 0.5);
    doors::endStoryAtSea();
    if (UIBasicLayer* screen = ui::storyScreen()) screen->notifyCompleted(job);
}
