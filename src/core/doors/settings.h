#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_SETTING_LANGUAGE{192};

namespace doors {

// Lays the settings over the running scene, unless they are open there.
inline Door<void()> openSettingLayer{"settings"};

// For the back key: closes the terms if the settings show them.
inline Door<void()> closeSettingTerms{"settings' terms"};

// Gives the owner the layer that verifies the account's address, unless it has one.
inline Door<void(Node& owner)> verifyAccount{"account verification"};

}  // namespace doors
