#include "ui/scenes/scene_loader.h"

#include "core/app_helper.h"
#include "core/doors/loading.h"
#include "engine/scene/scene.h"

bool NRSceneLoader::changeToSceneByTag(SCENE_TAG tag, const std::function<RefPtr<Node>()>& screen) {
    if (!doors::placeExists(tag)) {
        logOnce("there is no place %d", int(tag));
        return false;
    }
    const auto scene = make<Scene>();
    scene->add(doors::sceneLoading(tag, screen));
    AppHelper::ReplaceWithScene(scene);
    return true;
}
