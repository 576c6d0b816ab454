/*
 * Drives one cut-scene from tick to tick. Starting one builds a Performance, which holds the
 * timeline, the stage and the steps, and queues the steps of the first frame. A tick updates the
 * running steps, enters the queued ones and, once the running ones have all finished, queues the
 * next frame or ends the play. A non-null Performance is what marks a cut-scene as playing, so
 * nothing it holds may be used after the reset.
 */
#include "game/story/drama/drama_player.h"

#include <algorithm>

#include "core/doors/story.h"
#include "core/doors/story_dialogues.h"
#include "core/global_state.h"
#include "core/scene_tags.h"
#include "data/static/records/drama.h"
#include "game/story/drama/drama_actions.h"
#include "game/story/hand_back.h"
#include "ui/framework/screen.h"
#include "ui/framework/story_fades.h"

struct NRDramaPlayer::Performance {
    NRDramaContext context;
    // The steps keep a reference to the context. It is declared before both lists, so it is
    // destroyed after them.
    std::vector<std::unique_ptr<NRDramaFunc>> pending = {}, running = {};
    bool isBrokenOff = false;
};

namespace {

// The server's pending dialogue may be a cut-scene. Only the tavern waits for the end of that by itself.
bool isPendingDialogue(int index, DramaMode mode) {
    return mode == DramaMode::screen && index == ui::pendingDialog().triggerDialogId;
}

void playForScreen(int index, int mode) {
    NRDramaPlayer& player = NRDramaPlayer::getInstance();
    // A repeated request for the one that already plays counts as served. The hand-back is for a
    // pending dialogue that could not start, which would otherwise leave the story waiting.
    if (player.PlayDramaWithIndex(index, DramaMode(mode)) || player.isPlaying(index)) return;
    if (isPendingDialogue(index, DramaMode(mode))) story::handBack(JOB_TRIGGER_DIALOG);
}

const Hang hangs[] = {
    {doors::PlayDramaWithIndex, playForScreen},
    {doors::playDramaWithWords,
        [](int index, int mode, NRDramaUserDict words) {
            return NRDramaPlayer::getInstance().PlayDramaWithIndex(index, DramaMode(mode), std::move(words));
        }},
    {doors::breakOffDrama, [](int index) { NRDramaPlayer::getInstance().breakOff(index); }},
};

}  // namespace

NRDramaPlayer::NRDramaPlayer() = default;
NRDramaPlayer::~NRDramaPlayer() = default;

bool NRDramaPlayer::PlayDramaWithIndex(int index, DramaMode mode, NRDramaUserDict words) {
    playMode = mode;
    if (playing || !SDDramasIndex::GetElementByIntId(index)) return false;
    playing.reset(new Performance{{NRDramaTimeline(index), std::move(words)}});
    playing->context.stage->keepOnShow();
    PlayParts();
    return true;
}

bool NRDramaPlayer::isPlaying(int index) const {
    return playing && playing->context.timeline.dramaIndex == index;
}

// In the next tick, since one of its own actions may have led here.
void NRDramaPlayer::breakOff(int index) {
    if (isPlaying(index)) playing->isBrokenOff = true;
}

void NRDramaPlayer::JumpToTimelineIndex(int frame) {
    // Overwrites the number that StepPlayFrame has counted up: while frame 3 plays it is 4, and a
    // jump to 7 makes 7 follow. If frame 3 is an end point, the jump has no effect.
    if (playing) playing->context.timeline.nextPlayIndex = frame;
}

void NRDramaPlayer::PlayParts() {
    if (const NRDramaTimelineFrame* frame = playing->context.timeline.StepPlayFrame())
        for (const auto& part : *frame) playing->pending.push_back(DoPartFunc(part, playing->context));
}

void NRDramaPlayer::Tick(float frameTime) {
    if (!playing) return;
    auto& [context, pending, running, isBrokenOff] = *playing;
    // It follows the player from scene to scene, but not to the login.
    if (isBrokenOff || globalState().getLoginState() == E_G_LOGIN_STATE::loggedOut) {
        context.stage->close();
        return playing.reset();
    }
    context.stage->keepOnShow();

    for (const auto& action : running) {
        action->OnUpdateFunc(frameTime);
        if (action->finished) action->OnExitFunc();
    }
    std::erase_if(running, [](const auto& action) { return action->finished; });
    // Entering comes after the updates, so a new step gets its first update one tick later.
    for (auto& action : std::exchange(pending, {})) {
        action->OnEnterFunc();
        running.push_back(std::move(action));
    }

    // An empty list passes as well. If frame 1 is missing, nothing is queued, isAtEnd() is true
    // and the play ends in its first tick.
    if (!std::ranges::all_of(running, [](const auto& action) { return action->finished; })) return;
    context.timeline.isAtEnd() ? FinishPlay() : PlayParts();
}

// Whoever hears of the end cannot start another one yet.
void NRDramaPlayer::FinishPlay() {
    const int index = playing->context.timeline.dramaIndex;
    // Decided before the event goes out, so that nothing a listener does can change the outcome.
    const bool completesDialogue = isPendingDialogue(index, playMode) && currentPlace() != SCENE_TAG::tavern;
    playing->context.stage->close();
    NoticeServerDramaCompleted(index);
    playing.reset();
    if (completesDialogue) ui::allTaskInfo(true, JOB_TRIGGER_DIALOG, 0.5, true);
}

// On the bus only: whoever has asked for the cut-scene tells the server.
void NRDramaPlayer::NoticeServerDramaCompleted(int index) const {
    if (playMode == DramaMode::companion && index >= FIRST_COMPANION_DRAMA)
        NREventManager::PushEvent(EVT_DRAMA_ENDED);
    else
        NREventManager::PushEvent(EVT_DRAMA_COMPLETED, index);
}
