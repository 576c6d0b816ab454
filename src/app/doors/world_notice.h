#pragma once
#include "app/doors/door.h"
#include "engine/scene/node.h"

inline constexpr const char* WORLD_NOTICE_NAME = "SysInfo";

namespace doors {

// Makes the banner of that name, which shows the hero's worldNotices and removes itself after the last.
inline Door<RefPtr<Node>()> worldNotice{"world notice"};

// Has an idle banner look again for notices that are no longer held back.
inline Door<void()> openSysInfoView{"world notice's next"};

}  // namespace doors
