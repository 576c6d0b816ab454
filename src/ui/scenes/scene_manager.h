// The ways that wait for the next step, after the tickers: nothing that a reply or a tap asks for in the same
// frame leads back out of a login. The first frame enters the login. Main thread only.
#pragma once
#include <functional>

#include "core/scene_tags.h"
#include "core/singleton.h"
#include "engine/scene/node.h"

class NRSceneManager : public SingletonPtr<NRSceneManager> {
public:
    NRSceneManager();
    ~NRSceneManager() override;

    // The last call counts. The place is entered anew if the player is there. With `viaLoading` a landscape
    // shows for a moment, but never on the way to the login.
    static void setNextScene(SCENE_TAG place, bool viaLoading = false);

private:
    friend class NRScene;

    std::function<void()> goOn;
    WeakPtr<Node> refRoot;

    void TickScenes();
};
