// The game's clock, and the one way in which a scene replaces another. The clock is the sum of all frame
// times: it stands still in the background and in a pause, and is set after the tickers and the scene's step.
#pragma once
#include "core/singleton.h"
#include "engine/core/object.h"

class Scene;

class AppHelper : public SingletonPtr<AppHelper> {
public:
    AppHelper();
    ~AppHelper() override;

    static double time();  // seconds since the start. Any thread
    static float frameTime();
    static int frameCount();
    static double lastSceneAlive();  // time() at the last replacement, 0 before the first

    // Pushes EVT_SCENE_WILL_CHANGE while the old scene still runs. With `notifyManager` all touch listeners
    // are dropped first. A null scene does nothing.
    static void ReplaceWithScene(RefPtr<Scene> scene, bool notifyManager = false);

    // For a first scene, of which nobody is warned. The top window closes.
    static void RunWithWithScene(RefPtr<Scene> scene);

private:
    float lastFrame = 0;
    int frames = 0;
    double replacedAt = 0;
};
