// A state of the scene manager (scene_manager.h). It is no node and lives as long as the manager; each time
// it is entered it gets a fresh scene of the engine as its root. The static functions say where windows and
// pop-ups belong. Main thread only.
#pragma once
#include "engine/core/object.h"

class Node;

enum class NRSceneType {
    none = 0,
    idle = 1,  // never entered: the running scene stays
    login = 2,
    portal = 3,
    sailing = 4,
    dock = 5,  // only as the manager's place
    battle = 6,
    solo = 7,
    landWarrior = 8,  // the maze
    loading = 9,
};

class NRScene : public Object {
public:
    explicit NRScene(NRSceneType type) : type(type) {}

    NRSceneType curSceneType() const { return type; }

    Node* rootNode() const;  // null once another scene has replaced it
    void ChangeScene();

    virtual void OnEnterScene() {}

    virtual void OnTickScene() {}

    virtual void OnWillExitScene() {}

    virtual void OnExitScene();

    // The reference root if there is one and it is preferred, else the scene.
    static Node* curSceneRootNode(bool preferRef = true);

    // The reference root: a node that a screen names so that windows attach to it. It counts while it has a
    // parent.
    static Node* GetSceneRootRefNode();
    static void SetSceneRootRefNode(Node* node);
    static void UnSetSceneRootRefNode(
        const Node* node, bool force = false);  // without force: only if it is this one

private:
    class NRSceneProxy;

    NRSceneType type;
    WeakPtr<Node> root;
};
