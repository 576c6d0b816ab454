// All services of the client in an empty scene, with a writable folder of its own. Nobody is logged in, so
// nothing is sent.
#pragma once
#include <stdlib.h>

#include <filesystem>
#include <optional>

#include "app/registry.h"
#include "core/global_state.h"
#include "engine/core/app.h"
#include "engine/files/files.h"
#include "engine/scene/scene.h"
#include "ui/scenes/scene_manager.h"

class Client {
public:
    Client() {
        folder = mkdtemp(folder.data());
        files().setAssetFolder(ASSET_FOLDER);
        files().addSearchPath(WORLD_FOLDER);
        files().setWritableFolder(folder);
        files().addSearchPath(folder);
        app().show(make<Scene>());
        app().step();
        services.emplace();
        globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);  // or the chat would look for its server
        NRSceneManager::setNextScene(SCENE_TAG::none);
        app().step();
    }

    ~Client() {
        app().reset();
        services.reset();
        files().remove(folder);
    }

protected:
    std::string folder = std::filesystem::temp_directory_path() / "navrel-bench-XXXXXX";

private:
    std::optional<NRSingle> services;
};
