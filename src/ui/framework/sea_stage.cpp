/*
 * Wraps a sea node in a fresh scene at page level, tagged by its kind, and replaces the running
 * scene with that. With a null sea it returns false before anything is replaced.
 */
#include "ui/framework/sea_stage.h"

#include "core/app_helper.h"
#include "core/scene_tags.h"
#include "engine/scene/scene.h"
#include "ui/framework/levels.h"

namespace {

bool showInOwnScene(const RefPtr<Node>& sea, int tag, bool notifyManager) {
    if (!sea) return false;
    const auto scene = make<Scene>();
    scene->add(sea, Level::page, tag);
    AppHelper::ReplaceWithScene(scene, notifyManager);
    return true;
}

}  // namespace

bool ui::showSea(const RefPtr<Node>& sea, bool notifyManager) {
    return showInOwnScene(sea, layerTag(SCENE_TAG::sea), notifyManager);
}

bool ui::showGuidedSea(const RefPtr<Node>& sea) {
    return showInOwnScene(sea, layerTag(SCENE_TAG::guidedSea), false);
}
