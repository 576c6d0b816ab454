/*
 * Plays the fragments of an animation one after another on a single timeline and starts sounds or
 * music at their trigger frames. The constructor attaches the timeline to the target and starts
 * the updates; each update starts or advances the current fragment, fires its triggers and, once
 * it is over, moves on and tells the handler. An index past the last fragment means finished,
 * which is how SetDone ends it early.
 */
#include "ui/framework/window_animation.h"

#include "data/static/records/windows.h"
#include "engine/scenefile/timeline.h"
#include "ui/framework/audio.h"
#include "ui/framework/chain.h"

namespace {

constexpr int REPEATING_TRIGGER = 1;             // TriggerType
constexpr int SOUND_EVENT = 1, MUSIC_EVENT = 2;  // EventAction

void ProcessEventFunc(int eventId) {
    const SDUIAnimEvent& event = SDUIAnimEvent::row(eventId);
    if (event.EventAction == SOUND_EVENT) audio().PlayAudioEffectWithID(event.ResID);
    if (event.EventAction == MUSIC_EVENT) audio().PlayBGMWithID(event.ResID);
}

}  // namespace

IUIBaseCCSTimeline::Fragment::Fragment(const SDUIAnim& row)
    : firstFrame(row.FrameStart), lastFrame(row.FrameEnd), milliseconds(row.Duration) {
    for (const auto* trigger : chainFrom<SDUIAnimFrameTrigger>(row.TriggerID))
        triggers.push_back(
            {trigger->TriggerFrame, trigger->TriggerEventID, trigger->TriggerType == REPEATING_TRIGGER});
}

RefPtr<IUIBaseCCSTimeline> IUIBaseCCSTimeline::PlayCCSTimeline(int id, Node& target, FragmentEnded ended) {
    const SDUIAnim* row = SDUIAnim::GetElementByIntId(id);
    // The first row alone names the scene file; UIAmimCSB of later rows in the chain is not read.
    const RefPtr<Timeline> timeline = row ? Timeline::of(row->UIAmimCSB) : nullptr;
    return timeline ? make<IUIBaseCCSTimeline>(id, timeline, target, std::move(ended)) : nullptr;
}

IUIBaseCCSTimeline::IUIBaseCCSTimeline(int id, RefPtr<Timeline> timeline, Node& target, FragmentEnded ended)
    : timeline(timeline), target(&target), ended(std::move(ended)) {
    for (const SDUIAnim* row : chainFrom<SDUIAnim>(id)) fragments.emplace_back(*row);
    timeline->runOn(target);
    startUpdate();
}

IUIBaseCCSTimeline::~IUIBaseCCSTimeline() = default;

void IUIBaseCCSTimeline::SetDone() {
    current = fragments.size();
    stopUpdate();
    if (target) target->stop(timeline);
}

void IUIBaseCCSTimeline::update(double frameTime) {
    if (IsTimelineFinished()) return SetDone();
    Fragment& fragment = fragments[current];
    // The first update only starts the fragment, so the frame time before its start does not count
    // towards its duration.
    if (std::exchange(fragment.isStarted, true))
        fragment.secondsPlayed += frameTime;
    else
        timeline->play(fragment.firstFrame, fragment.lastFrame, fragment.milliseconds != 0);
    OnHandle(fragment);
    if (!IsFragmentFinish(fragment)) return;

    timeline->pause();
    // Moved on before the handler runs, so a SetDone from the handler is not undone, and after the
    // last fragment it already sees the timeline as finished.
    const int index = int(current++);
    const RefPtr<IUIBaseCCSTimeline> self = this;  // the handler may start the next animation in its place
    if (ended) ended(fragment.lastFrame, index);
}

// Compares with "reached or passed", so a skipped frame loses no event: a trigger at 10 fires when
// updates see frames 8 and then 13. When a loop returns to frame 2, a repeating trigger is armed
// again.
void IUIBaseCCSTimeline::OnHandle(Fragment& fragment) const {
    for (UIAnimEventTrigger& trigger : fragment.triggers) {
        if (timeline->frame() < trigger.frame) {
            if (trigger.repeats) trigger.hasFired = false;
        } else if (!std::exchange(trigger.hasFired, true)) {
            ProcessEventFunc(trigger.eventId);
        }
    }
}

// With 1500 the fragment ends at the first update past 1.5 seconds, wherever the loop stands. A
// negative duration never ends, so later fragments of the chain do not start.
bool IUIBaseCCSTimeline::IsFragmentFinish(const Fragment& fragment) const {
    if (fragment.milliseconds == 0) return !timeline->playing();
    return fragment.milliseconds > 0 && fragment.secondsPlayed * 1000 > fragment.milliseconds;
}
