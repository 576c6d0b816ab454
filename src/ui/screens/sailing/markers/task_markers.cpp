/*
 * Goes through a fixed table of two tasks. For each that names a part at sea it may add a pair of
 * blinking sprites at the part's point, and it starts the task's scene once the task agrees and
 * the sea is not held. The only record of a mark is the name of its sprites in the layer, so
 * repeated calls add no second pair and the start of a scene finds them again by name.
 */
#include "ui/screens/sailing/markers/task_markers.h"

#include "core/doors/story.h"
#include "core/doors/story_at_sea.h"
#include "engine/graphics/sprite.h"
#include "ui/framework/story_fades.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"

namespace {

constexpr float MARK_SIGHT = 800;

struct Task {
    JobIndex job;
    const char *backgroundName, *iconName;
    const Door<std::optional<SeaTaskPart>()>& part;
    const Door<bool()>& start;
    const Door<void(double)>& play;
};

const Task TASKS[] = {
    {JOB_MAIN_TASK, "imageSeaTaskTipBg", "imageSeaTask", doors::mainTaskSeaPart, doors::startMainTaskAction,
        doors::playMainTaskAction},
    {JOB_COMPANION_TASK, "imageSeaCompanionsTaskTipBg", "imageSeaCompanionsTask", doors::companionTaskSeaPart,
        doors::startCompanionTaskAction, doors::playCompanionTaskAction},
};

void addBlinking(Node& layer, const char* name, const char* picture, Point place) {
    const auto sprite = make<Sprite>(picture);
    sprite->setName(name);
    sprite->setPosition(place);
    sprite->run(act::forever(act::sequence(act::fadeOut(1), act::fadeIn(1))));
    layer.add(sprite);
}

void mark(const Task& task, const SeaTaskPart& part, Point ship, Node& layer) {
    // A point with either coordinate at 0 counts as no place and gets no mark.
    if (part.point.x == 0 || part.point.y == 0 || layer.child(task.iconName)) return;
    const float distance = (part.point - ship).length();
    // Both borders are outside: with a radius of 100, a ship at distance 100 or 800 adds no mark,
    // while one at 101 does.
    if (distance >= MARK_SIGHT || distance <= part.radius) return;
    addBlinking(layer, task.backgroundName, "res/position_icon/quest_bg.png", part.point);
    addBlinking(layer, task.iconName, "res/position_icon/main_quest.png", part.point);
}

// The sea goes on with EVT_DRAMA_ENDED.
void play(const Task& task, UISailManage& sea, Node& layer) {
    for (const char* name : {task.backgroundName, task.iconName})
        if (Node* sprite = layer.child(name)) sprite->remove();
    ui::addNeedControlWidgetForHideOrShow(nullptr, true);
    ui::allTaskInfo(false, task.job);
    task.play(0);
    sea.holdForStory();
}

}  // namespace

void followTasks(UISailManage& sea, Node& layer) {
    for (const Task& task : TASKS) {
        const std::optional<SeaTaskPart> part = task.part();
        if (!part) continue;
        mark(task, *part, sea.ship()->position(), layer);
        // The task's start is not asked while the sea is held. As marking comes first, play also
        // removes a mark added in this same pass.
        if (!sea.isHeld() && task.start()) play(task, sea, layer);  // one story at a time
    }
}
