// The handbook, and the labels that explain a screen's buttons.
#pragma once
#include <string>

#include "core/doors/door.h"
#include "engine/scene/node.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_UPDATE_LOG{212};
inline constexpr _E_WINDOWS _UI_CHANG_LOG{195};
inline constexpr _E_WINDOWS _UI_TEACHING_CENTER_SEARCH{229};

namespace doors {

inline Door<RefPtr<Node>()> createHandBook{"handbook"};  // named "handbook"

// The news of this version, and then that window. By its number it leads nowhere.
inline Door<void(_E_WINDOWS next)> tellNews{"news of this version"};

// The labels of that scene file live below its root, and show as the player chose last.
inline Door<void(Node& root, const std::string& file)> initHelpTextContainerStatus{"help labels"};
inline Door<void(Node& root, const std::string& file)> ChangeHelpTextContainerStatus{
    "switch of the help labels"};

}  // namespace doors
