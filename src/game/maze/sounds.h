// The sounds of what happens to the characters of a maze.
#pragma once
#include "core/singleton.h"

enum class SceneAction { step, hit };

class LWSceneEventMgr : public SingletonPtr2<LWSceneEventMgr> {
public:
    static void OnEvent(SceneAction action);  // a step in every tick of a walk; it sounds once a second

private:
    float stepTimer = 0;

    void NormalAction(SceneAction action);
    static void PlayAudio(int effectId);
};
