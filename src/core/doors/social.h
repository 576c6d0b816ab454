#pragma once
#include <string>

#include "core/doors/door.h"
#include "engine/scene/node.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_CUR_RANKING{132};

namespace doors {

// Lays the social layer over the owner, on its chat page. The partner is that of a private chat, or "".
inline Door<void(Node& owner, const std::string& partner)> openChat{"chat"};
inline Door<void(Node& owner)> inviteFriends{"invitation of friends"};  // the same, on that page
inline Door<void(Node& owner)> openFriends{"friends"};                  // the same, on its page of friends
inline Door<void()> CloseUISocial{"end of the social layer"};           // if it is open

}  // namespace doors
