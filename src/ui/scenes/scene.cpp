#include "ui/scenes/scene.h"

#include "core/app_helper.h"
#include "core/doors/maze_scene.h"
#include "engine/core/app.h"
#include "engine/scene/scene.h"
#include "ui/scenes/scene_manager.h"

// The engine's scene for one stay in a state.
class NRScene::NRSceneProxy : public Scene {
public:
    explicit NRSceneProxy(NRScene* state) : state(state) {}

    void onEnter() override {
        Scene::onEnter();
        state->OnEnterScene();
    }

    void onExit() override {
        state->OnWillExitScene();
        Scene::onExit();
        if (state->root == this)
            state->root = nullptr;  // a state that is entered again has its next root by now
        state->OnExitScene();
    }

private:
    RefPtr<NRScene> state;
};

Node* NRScene::rootNode() const {
    return root;
}

void NRScene::ChangeScene() {
    const RefPtr<Scene> proxy = make<NRSceneProxy>(this);
    root = proxy;
    if (!app().scene()) return app().show(proxy);
    AppHelper::ReplaceWithScene(proxy);
}

void NRScene::OnExitScene() {
    doors::clearMazeFigures();
}

Node* NRScene::curSceneRootNode(bool preferRef) {
    if (Node* reference = preferRef ? GetSceneRootRefNode() : nullptr) return reference;
    const NRScene* current = NRSceneManager::getInstance().current;
    return current && current->rootNode() ? current->rootNode() : app().scene();
}

Node* NRScene::GetSceneRootRefNode() {
    WeakPtr<Node>& reference = NRSceneManager::getInstance().refRoot;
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
