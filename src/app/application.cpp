/*
 * Ties the game to the engine's life: launch, background, foreground and end. The services are
 * made at launch, not with the object, and are ended by hand in the destructor. Between the two,
 * going to the background and coming back mirror each other step by step.
 */
#include "app/application.h"

#include <optional>

#include "app/platform/gpgs_manager.h"
#include "app/registry.h"
#include "core/debug_log.h"
#include "core/doors/session.h"
#include "core/events.h"
#include "core/global_state.h"
#include "data/static/localization.h"
#include "engine/audio/mixer.h"
#include "engine/core/log.h"
#include "engine/files/settings.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/textures.h"
#include "net/chat/background_notice.h"

namespace {

constexpr int LOG_PORT = 1988;

// Out of reach: nobody pushes EVT_LOW_MEMORY.
void freeMemory() {
    sheets().dropUnused();
    textures().dropAll();
}

class Application : public Game {
public:
    ~Application() override {
        // Reset by hand, because a member would otherwise end after this body. The settings are
        // written last, so changes made while the services end are saved too.
        registry.reset();
        GPGSManager::ReleaseServices();
        settings().writeNow();
    }

    SurfaceBits surfaceBits() const override {
        return {.red = 8, .green = 8, .blue = 8, .alpha = 8, .depth = 24, .stencil = 8};
    }

    bool launched() override {
        if (NRDebugUtils::IsShowSendRecvLog()) serveLog(LOG_PORT);
        registry.emplace();
        // A window that the host has already made is kept.
        if (!app().hasWindow()) app().makeWindow("My Game");
        if (!GPGSManager::getInstance().isSignedIn) {
            GPGSManager::BeginUserInitiatedSignIn();
            logLine("test login google play services");
        }
        NREventManager::RegEvent0(EVT_LOW_MEMORY, freeMemory, nullptr);
        return true;
    }

    void toBackground() override {
        app().stopLoop();
        mixer().sleep();
        globalState().setAppBackGround(true);
        NRBgMsgDispatcher::notifyUnder(Localization::GetLocalDict("IDS_NEW_PRIVATE_MESSAGE"));
    }

    void toForeground() override {
        app().startLoop();
        mixer().wake();
        globalState().setAppBackGround(false);
        // No text here, where toBackground() gives the notice for new messages.
        NRBgMsgDispatcher::notifyUnder(std::nullopt);
    }

private:
    // Empty until launched(); resetting it without a launch does nothing.
    std::optional<NRSingle> registry;
};

}  // namespace

std::unique_ptr<Game> createGame() {
    logLine("the game starts");
    return std::make_unique<Application>();
}
