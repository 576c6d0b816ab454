/*
 * Builds the game's services one after another and takes them down in reverse. The constructor
 * sets the search paths and the debug log first, then makes the basic services, and then those of
 * the screens and the chat. The destructor resets the app and stops the threads before the first
 * service goes, so that neither calls on one that has ended.
 */
#include "app/registry.h"

#include "core/app_helper.h"
#include "core/debug_log.h"
#include "core/events.h"
#include "core/global_state.h"
#include "core/shared_context.h"
#include "core/ticker.h"
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/global_data.h"
#include "data/pushed_files.h"
#include "data/static/localization.h"
#include "data/static/static_data_manager.h"
#include "data/static/static_data_updater.h"
#include "engine/core/app.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "net/chat/conversations.h"
#include "net/chat/holder.h"
#include "net/receivers/manager.h"
#include "net/worker.h"
#include "ui/framework/audio.h"
#include "ui/framework/pause.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_manager.h"

namespace {

constexpr const char* SEARCH_PATHS[] = {
    "app_res", "app_res/uiscenes", "uiscenes", "res_lua", "MainCity_bg", "audio"};

}  // namespace

// The vector owns the service, and its order decides which one ends first.
template <class Service>
Service& NRSingle::add() {
    services.push_back(std::make_unique<Service>());
    return Service::getInstance();
}

NRSingle::NRSingle() {
    for (const char* folder : SEARCH_PATHS) files().addSearchPath(folder);
    Utils::InitLogDebugFile();
    noteStart();
    InitGlobalSingleton();
    InitGlobalLoad();
}

NRSingle::~NRSingle() {
    app().reset();  // scenes and screens take their leave while every service is there
    SingletonManager::stopThreads();
    DestroyAllInstances();
}

void NRSingle::InitUserSettings() {
    audio().effectsOn = settings().getInt(NRAudioManager::EFFECTS_KEY) != 0;
}

// The order is also that of the ticks and of the logout.
void NRSingle::InitGlobalSingleton() {
    add<AppHelper>();
    add<NRGlobalConfig>();
    add<NRGlobalTickerMgr>();
    add<NREventManager>();
    add<NRGlobalState>();
    add<Localization>();
    add<NRStaticDataManager>();

    add<NRNetWorker>();

    add<GlobalDataMgr>();
    add<NRNetRecverManager>();

    add<NRNetSharedContext>();
}

void NRSingle::InitGlobalLoad() {
    // These two are asked for but not added, so the vector does not own them.
    ShopData::getInstance();
    NRStaticDataUpdater::getInstance();

    add<UIManager>();
    add<NRSceneManager>();
    add<NRChatHolder>();
    add<Conversations>();
    ui::listenToBackKey();
}

void NRSingle::DestroyAllInstances() {
    // The lazy ones go first, while all the eager ones they may call on still stand.
    SingletonManager::DestroyLazy();
    while (!services.empty()) {
        // The last made goes first: Conversations before NRChatHolder, and AppHelper at the very
        // end.
        services.pop_back();
        SingletonManager::DestroyLazy();  // what the service has called on at its end
    }
}
