// What the game server tells all players unasked. News of wars and announcements join the hero's queue for
// the banner; the server's reasons to end a session open the dialog of the lost link, which logs the player
// out.
#pragma once
#include "net/proto/message.h"

void HandleSysMessage(const wire::SysMessage& message);
