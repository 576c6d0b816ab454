#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"

namespace wire {
struct SysMessage;
}

inline constexpr const char* WORLD_NOTICE_NAME = "SysInfo";

namespace doors {

// What the game server tells all players unasked.
inline Door<void(const wire::SysMessage&)> systemMessage{"server's announcement"};

// Makes the banner of that name, which shows the hero's worldNotices and removes itself after the last.
inline Door<RefPtr<Node>()> worldNotice{"world notice"};

// Has an idle banner look again for notices that are no longer held back.
inline Door<void()> openSysInfoView{"world notice's next"};

}  // namespace doors
