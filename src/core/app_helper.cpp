/*
 * Sums up the frame times in a callback of the app, and notes the clock at each change of scene.
 * The sum is an atomic outside the object, so time() needs no instance and works on any thread;
 * the other values are plain members.
 */
#include "core/app_helper.h"

#include <atomic>

#include "core/doors/session.h"
#include "core/events.h"
#include "core/ticker.h"
#include "engine/core/app.h"
#include "engine/input/touch.h"
#include "engine/scene/scene.h"
#include "ui/framework/window_manager.h"

namespace {

std::atomic<double> secondsSinceStart = 0;

}  // namespace

AppHelper::AppHelper() {
    // The sum outlives the instance, so a new one has to set it back.
    secondsSinceStart = 0;
    app().everyFrame(this, CLOCK_PRIORITY, [this](double frameTime) {
        lastFrame = frameTime;
        ++frames;
        secondsSinceStart = secondsSinceStart + frameTime;  // nobody else writes it
    });
}

AppHelper::~AppHelper() {
    // The callback holds this object's address and must not run after it.
    app().stopEveryFrame(this);
}

double AppHelper::time() {
    return secondsSinceStart;
}

float AppHelper::frameTime() {
    return getInstance().lastFrame;
}

int AppHelper::frameCount() {
    return getInstance().frames;
}

double AppHelper::lastSceneAlive() {
    return getInstance().replacedAt;
}

void AppHelper::ReplaceWithScene(RefPtr<Scene> scene, bool notifyManager) {
    if (!scene) return;
    if (notifyManager) dropTouchListeners();
    NREventManager::PushEvent(EVT_SCENE_WILL_CHANGE);
    getInstance().replacedAt = time();
    app().show(scene);
}

void AppHelper::RunWithWithScene(RefPtr<Scene> scene) {
    getInstance().replacedAt = 0;
    app().show(scene);
    UIManager::PopUI();
}
