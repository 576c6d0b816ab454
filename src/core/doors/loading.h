#pragma once
#include "core/doors/door.h"
#include "core/scene_tags.h"
#include "engine/scene/node.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_LOADING_LANDSCAPE{174};

namespace doors {

// Makes the loading screen that leads to a place. Screens do not call this but NRSceneLoader.
inline Door<RefPtr<Node>(SCENE_TAG, const std::function<RefPtr<Node>()>& screen)> sceneLoading{
    "loading screen"};
inline Door<bool(SCENE_TAG)> placeExists{"list of places"};

}  // namespace doors
