// While it is there, windows attach to its node, and afterwards to the one before it again.
#pragma once
#include "engine/scene/node.h"
#include "ui/scenes/scene.h"

class ReferenceRoot {
public:
    // Null changes nothing.
    explicit ReferenceRoot(Node* root) : root(root), former(NRScene::GetSceneRootRefNode()) {
        if (root) NRScene::SetSceneRootRefNode(root);
    }

    ReferenceRoot(const ReferenceRoot&) = delete;

    ~ReferenceRoot() {
        if (NRScene::GetSceneRootRefNode() == root) NRScene::SetSceneRootRefNode(former);
    }

private:
    const WeakPtr<Node> root, former;
};
