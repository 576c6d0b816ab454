/*
 * Turns the engine's enter and exit into the steps that scenes override, and decides which node
 * windows attach to. That is the reference root kept in NRSceneManager, or else the running scene.
 */
#include "ui/scenes/scene.h"

#include "engine/core/app.h"
#include "ui/scenes/scene_manager.h"

void NRScene::onEnter() {
    Layer::onEnter();
    // Comes before OnEnterScene, so that windows opened there don't attach to a node named in the
    // former place.
    SetSceneRootRefNode(nullptr);
    startUpdate();
    OnEnterScene();
}

void NRScene::onExit() {
    OnWillExitScene();
    Layer::onExit();
    OnExitScene();
}

Node* NRScene::curSceneRootNode(bool preferRef) {
    Node* reference = preferRef ? GetSceneRootRefNode() : nullptr;
    return reference ? reference : app().scene();
}

Node* NRScene::GetSceneRootRefNode() {
    WeakPtr<Node>& reference = NRSceneManager::getInstance().refRoot;
    // Reading also clears: a root without a parent is forgotten for good.
    if (reference && !reference->parent()) reference = nullptr;
    return reference;
}

void NRScene::SetSceneRootRefNode(Node* node) {
    NRSceneManager::getInstance().refRoot = node;
}

void NRScene::UnSetSceneRootRefNode(const Node* node, bool force) {
    if (!NRSceneManager::exists()) return;
    if (force || NRSceneManager::getInstance().refRoot == node) SetSceneRootRefNode(nullptr);
}
