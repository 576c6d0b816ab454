// Switches between the login scene and the maze, in the step after the tickers. The first frame enters the
// login scene. All other places are reached through scene_loader.h, of which the manager knows nothing: for
// it the login is still current then, so the way back is setCurSceneDirty() and setNextScene(). Main thread
// only.
#pragma once
#include <map>

#include "core/singleton.h"
#include "ui/scenes/scene.h"

class NRSceneManager : public SingletonPtr<NRSceneManager> {
public:
    // Left by the city, the dock, the sea and the maze. In the maze the screens leave the back key alone.
    NRSceneType place = NRSceneType::none;

    NRSceneManager();
    ~NRSceneManager() override;

    // In the next step. The login never goes by way of the loading scene; a type without a scene is ignored.
    static void setNextScene(NRSceneType type, bool viaLoading = false);
    static void setCurSceneDirty();  // the target is entered even if it is the current one
    static void backToLogin();       // both of these

    NRSceneType curSceneType() const;

private:
    friend class NRScene;

    std::map<NRSceneType, RefPtr<NRScene>> scenes;
    NRScene* current = nullptr;
    NRScene* target = nullptr;
    bool dirty = false;
    WeakPtr<Node> refRoot;

    void TickScenes();
};
