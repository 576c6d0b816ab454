// What others call of the story: its task managers, dialogs and cut-scenes.
#pragma once
#include <vector>

#include "core/doors/door.h"
#include "core/events.h"
#include "core/things.h"

namespace wire {
struct EngageInFightForTaskResult;
}

inline constexpr Event<> EVT_DRAMA_BG_CLICKED{"EVT_DRAMA_BG_CLICKED"};
inline constexpr Event<int> EVT_DRAMA_COMPLETED{"EVT_DRAMA_COMPLETED"};  // its index
inline constexpr Event<> EVT_DRAMA_ENDED{"EVT_DRAMA_ENDED"};
inline constexpr Event<int> EVT_DRAMA_OPTION_CHOSEN{"EVT_DRAMA_OPTION_CHOSEN"};  // counts from 0
inline constexpr Event<int> EVT_DRAMA_SPAWN_BUFF{"EVT_DRAMA_SPAWN_BUFF"};        // the buff's row
inline constexpr Event<> EVT_MAIN_ACTION_RESUME{"EVT_MAIN_ACTION_RESUME"};

struct Reply;

namespace doors {

inline Door<void(const Reply&)> storyHearsReply{"story's progress"};  // every reply, before the screens
inline Door<void(const wire::EngageInFightForTaskResult&)> taskBattle{"task battle"};
// The action that the main task is ready for, which is then pending; 0 when there is none.
inline Door<int()> checkTaskAction{"main task's action"};
inline Door<int()> checkCompanionTaskAction{"companion task's action"};   // likewise
inline Door<void(double delay)> playMainTaskAction{"main task's scene"};  // the pending one
inline Door<void(double delay)> playCompanionTaskAction{"companion task's scene"};
inline Door<std::vector<ThingAmount>()> companionTaskItems{
    "companion task's items"};  // that its part asks for
inline Door<void()> stopStoryLine{"end of the scripted dialog"};
inline Door<void(int area)> reportCityArea{
    "companion task's place in the city"};  // that the hero has entered

// For the screens (ui/framework/story_fades.h). A task is completed only when it is at its last part.
inline Door<void()> completeMainTask{"main task's completion"};
inline Door<void()> completeCompanionTask{"companion task's completion"};
inline Door<void(int index, int mode)> PlayDramaWithIndex{"cut-scene"};
inline Door<void(int dialogId)> onTriggerDialogMessage{"story dialog"};  // over the running scene, at z 10001

}  // namespace doors
