/*
 * Turns an action in the maze into an effect id, looks up its path and plays it; an id without a
 * row stays silent.
 */
#include "game/maze/sounds.h"

#include "core/app_helper.h"
#include "data/static/records/presentation.h"
#include "ui/framework/audio.h"

void LWSceneEventMgr::OnEvent(SceneAction action) {
    getInstance().NormalAction(action);
}

void LWSceneEventMgr::NormalAction(SceneAction action) {
    constexpr int STEP_EFFECT = 501, HIT_EFFECT = 507;
    if (action == SceneAction::hit) return PlayAudio(HIT_EFFECT);
    // Zero lets the very first step sound at once; after that the timer grows only while steps
    // arrive.
    if (stepTimer > 1 || stepTimer == 0) {
        stepTimer = 0;
        PlayAudio(STEP_EFFECT);
    }
    stepTimer += AppHelper::frameTime();
}

void LWSceneEventMgr::PlayAudio(int effectId) {
    const SDAudioEffect* row = SDAudioEffect::GetElementByIntId(effectId);
    if (!row) return;
    const std::string& path = row->AudioEffectPath;
    audio().VplayEffectByPath(path.find("audio/") == path.npos ? "audio/" + path : path);
}
