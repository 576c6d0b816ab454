// Dialogues and cut-scenes that are asked for outside a screen's jobs (story.h).
#pragma once
#include <map>
#include <string>

#include "core/doors/door.h"

namespace doors {

// Over the running scene. True when a dialogue is open afterwards, be it an earlier one.
inline Door<bool(int dialogId)> onPartnerDialogMessage{"companion's dialogue"};
// As PlayDramaWithIndex, with placeholders of its own. False when it does not start.
inline Door<bool(int index, int mode, std::map<std::string, std::string> words)> playDramaWithWords{
    "cut-scene with placeholders"};
inline Door<void(int index)> breakOffDrama{"end of a cut-scene before its time"};  // nobody hears of it

}  // namespace doors
