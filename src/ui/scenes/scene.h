// A place that has windows for a screen: the login, the maze, and the landscape on the way there. The static
// functions say where windows and pop-ups belong, in any place. Main thread only.
#pragma once
#include "engine/scene/scene.h"

class NRScene : public Layer {
public:
    virtual void OnEnterScene() {}

    virtual void OnTickScene() {}

    virtual void OnWillExitScene() {}

    virtual void OnExitScene() {}  // its nodes have left

    void onEnter() final;
    void onExit() final;

    void update(double) final { OnTickScene(); }

    // The reference root if there is one and it is preferred, else the scene.
    static Node* curSceneRootNode(bool preferRef = true);

    // The reference root: a node that a screen names so that windows attach to it. It counts while it has a
    // parent.
    static Node* GetSceneRootRefNode();
    static void SetSceneRootRefNode(Node* node);
    static void UnSetSceneRootRefNode(
        const Node* node, bool force = false);  // without force: only if it is this one
};
