// navrel-desktop: the game's library in a desktop window, against the practice server or one that is named.
// NAVREL_ASSETS is the folder of the app's assets.
#include <SDL.h>

#include <csignal>
#include <cstdio>
#include <deque>
#include <thread>

#include "app/application.h"
#include "core/deployment.h"
#include "engine/audio/mixer.h"
#include "engine/core/log_file.h"
#include "engine/core/random.h"
#include "engine/core/wall_clock.h"
#include "engine/core/worker.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "engine/graphics/display.h"
#include "engine/graphics/textures.h"
#include "engine/http/http.h"
#include "engine/java/java.h"
#include "host/desktop/data_folder.h"
#include "host/desktop/finder.h"
#include "host/desktop/money_fault.h"
#include "host/desktop/options.h"
#include "host/desktop/steps.h"
#include "host/practice/server.h"
#include "ui/framework/prompt.h"
#include "ui/framework/window_manager.h"

namespace {

namespace fs = std::filesystem;
using namespace std::chrono_literals;

constexpr int WRONG_USE = 2;

bool hadWindow = false;

int fail(const std::string& reason, int status = EXIT_FAILURE) {
    std::fprintf(stderr, "%s\n", reason.c_str());
    return status;
}

// Practice has a folder of its own, so that its accounts and keys never meet those of a real server.
fs::path dataPath(const Options& options) {
    if (!options.data.empty()) return fs::absolute(options.data);
    const std::unique_ptr<char, void (*)(void*)> usual(SDL_GetPrefPath("", "navrel"), SDL_free);
    return usual ? fs::path(usual.get()) / (options.server.empty() ? "practice" : "online") : "";
}

// What the player has yet to be told. A scene that ends takes its prompts along, so each comes again until he
// has tapped it.
std::deque<const char*> news;

std::string setUpFolders(DataFolder& data) {
    const char* named = std::getenv("NAVREL_ASSETS");
    const fs::path assets = fs::absolute(named && *named ? named : "assets");
    if (!files().exists(assets)) return "There are no assets in " + assets.string();
    if (!data.fault.empty()) return data.fault;
    files().setAssetFolder(assets);
    files().addSearchPath(WORLD_FOLDER);
    files().setWritableFolder(data.path);
    logToFile(data.log);
    if (data.putDamagedAside()) news.push_back("IDS_SAVE_DAMAGED");
    settings().load(data.settings);
    return data.fault;
}

// On a phone the activity knows it.
void tellVersion() {
    constexpr int CODE = 1;
    java().answer("getVersionName", [](const JavaArguments&) { return std::string("1.0"); });
    java().answer("getVersionCode", [](const JavaArguments&) { return std::to_string(CODE); });
    java().answer("GetVersionCode", [](const JavaArguments&) { return CODE; });
}

// What the game tells a phone's services is lost here. What the player can tap says why it does nothing.
void standInForPhone() {
    for (const char* method : {"SaveBoolSetting", "addMetaData", "sendNewPlayerTrackingStep",
             "setConnectedZoneName", "submitEvent", "TutorialEvent", "trackUserEmail"})
        java().answer(method, [](const JavaArguments&) { return JavaVoid(); });
    java().answer("getUnreadServiceMsg", [](const JavaArguments&) { return 0; });
    for (const auto& [method, reason] : {std::pair{"showCustomerService", "IDS_NOBODY_HERE"},
             {"showFreshDesk", "IDS_NOBODY_HERE"}, {"showFBInviteDialog", "IDS_ONLY_ON_PHONE"},
             {"showApplicationInfo", "IDS_ONLY_ON_PHONE"}, {"openGoogleMarketById", "IDS_ONLY_ON_PHONE"}})
        java().answer(method, [reason = reason](const JavaArguments&) {
            UIManager::ShowTips(reason);
            return JavaVoid();
        });
    java().answer("HasContactPermission", [](const JavaArguments&) { return true; });
    java().answer("StartGoogleLogin", [](const JavaArguments&) {
        constexpr int WAITS_FOR_THE_PLAYER = 1;
        UIManager::ShowTips("IDS_ONLY_ON_PHONE");
        return WAITS_FOR_THE_PLAYER;
    });
}

// One start of the game, to its end.
class Client {
public:
    Client(const Options& options, practice::Server* server) : game(createGame()) {
        if (!app().start(*game))
            fault = "The game did not start";
        else if (!app().hasWindow())
            fault = "No window could be opened; try --headless";
        else if (options.runsAhead())
            answerRequests = server->answerDirectly();
    }

    ~Client() {
        app().reset();  // the screens end while the services that they use still live
        game = nullptr;
        http().cancelAll();
        settings().writeNow();
    }

    std::string fault;  // "" when it runs

    // For steps. Over sockets the game's clock keeps the time of the servers.
    void playFrame() {
        constexpr std::chrono::duration<double> FRAME(App::FRAME_SECONDS);
        if (answerRequests) {
            answerRequests();
            return app().step();
        }
        std::this_thread::sleep_until(lastFrame + FRAME);
        const auto now = Clock::now();
        app().step(std::chrono::duration<double>(now - std::exchange(lastFrame, now)).count());
    }

private:
    using Clock = std::chrono::steady_clock;

    std::unique_ptr<Game> game;
    std::function<void()> answerRequests;
    Clock::time_point lastFrame = Clock::now();
};

int playSteps(const Options& options, const DataFolder& data, practice::Server* server) {
    wallClock::drive();
    seedRandom(1);
    seedRandom48(1);
    textures().useWorker(!options.runsAhead());

    std::optional<Client> client(std::in_place, options, server);
    if (!client->fault.empty()) return fail(client->fault);

    StepPlayer::Setup setup{.frame = [&] { client->playFrame(); }, .shots = options.shots};
    setup.failsOnWarnings = true;
    if (server) setup.remember = std::bind_front(&practice::Server::remember, server);
    if (server) setup.moneyFault = [server] { return moneyFault(*server); };
    if (server) setup.lookUp = std::bind_front(&practice::Server::lookUp, server);
    setup.restart = [&] {
        client.reset();
        settings().load(data.settings);
        return client.emplace(options, server).fault.empty();
    };
    StepPlayer player(setup);
    if (const std::string failure = player.play(options.steps); !failure.empty()) {
        player.savePicture("failed");
        return fail(failure + "\n" + finder::describeScreen() + "\n  see " + options.shots +
                    "/failed.png and " + data.log.string());
    }
    std::printf("All steps of %s went well\n", options.steps.c_str());
    return EXIT_SUCCESS;
}

// Any thread. False when the disk takes no more.
bool save(const DataFolder& data, const practice::Server* server) {
    files().makeFolder(data.path);  // it may have been deleted meanwhile
    const bool hasSettings = settings().writeNow();
    return (!server || files().replace(data.practice, server->remembered())) && hasSettings;
}

void tellNews() {
    if (news.empty() || UIManager::GetUIInst(_UI_TIP_ONE)) return;
    UIManager::ShowTipsOneBtn(news.front(), [] { news.pop_front(); });
}

// A window may be killed at any time, and the captain should be there again. The disk may be slow, and holds
// up no frame.
void runAndSave(const DataFolder& data, const practice::Server* server) {
    constexpr double SECONDS_BETWEEN_SAVES = 5;
    double unsaved = 0;
    bool isSaved = true, hasFailed = false;
    std::future<void> saving;
    Worker saver;
    app().everyFrame(&unsaved, 0, [&](double frameTime) {
        if ((unsaved += frameTime) < SECONDS_BETWEEN_SAVES) return;
        if (saving.valid() && saving.wait_for(0s) != std::future_status::ready) return;
        unsaved = 0;
        const bool hadFailed = hasFailed;
        hasFailed = !isSaved;
        if (hasFailed && !hadFailed) news.push_back("IDS_DISK_FULL");
        saving = saver.ask([&] { isSaved = save(data, server); });
        tellNews();
    });
    app().run();
    app().stopEveryFrame(&unsaved);
}

int play(const Options& options, const DataFolder& data, practice::Server* server) {
    if (!options.steps.empty()) return playSteps(options, data, server);
    const Client client(options, server);
    if (!client.fault.empty()) return fail(client.fault);
    runAndSave(data, server);
    return EXIT_SUCCESS;
}

}  // namespace

#ifdef NAVREL_CHECKED
// Asked by the leak checker at the end. A real window brings in drivers that keep memory of their own.
extern "C" int __lsan_is_turned_off() {
    return hadWindow;
}
#endif

int main(int count, char** arguments) {
    const auto options = Options::parse({arguments + 1, arguments + count});
    if (!options) return fail(Options::USAGE, WRONG_USE);
    // A link that the peer has closed, and a file that may not grow, give an error instead.
    for (const int deadly : {SIGPIPE, SIGXFSZ}) std::signal(deadly, SIG_IGN);
    // A terminal that is closed ends the game as its window does, unless the game was told to outlive it.
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);

    const fs::path path = dataPath(*options);
    if (path.empty())
        return fail("Cannot make the data folder ~/.local/share/navrel: " + std::string(SDL_GetError()) +
                    ". To use another: --data DIR");
    DataFolder data(path);
    if (const std::string fault = setUpFolders(data); !fault.empty()) return fail(fault);

    tellVersion();
    standInForPhone();

    std::optional<practice::Server> server;
    if (options->server.empty()) {
        if (!server.emplace().isListening()) return fail("The practice server found no free port");
        server->serveThisClient();
        server->recall(files().readText(data.practice));
        http().allowLoopbackOnly(true);
    } else {
        for (const std::string_view host : {deployment::STATUS_HOST, deployment::WEB_HOST})
            settings().setText(host, options->statusHost());
        if (!options->key.empty()) settings().setText(SETTING_SERVER_PUBLIC_KEY, options->key);
        if (deployment::value(SETTING_SERVER_PUBLIC_KEY).empty())
            return fail(
                "No login is possible without the server's public key: give it with --key", WRONG_USE);
    }
    display().choose(options->headless ? Display::Kind::shotsOnly : Display::Kind::window);
    hadWindow = !options->headless;
    if (hadWindow) {
        mixer().open();
        display().open("Navrel");  // the game would open one as "My Game"
    }

    practice::Server* const ours = server ? &*server : nullptr;
    const int status = play(*options, data, ours);
    const bool isSaved = save(data, ours);
    mixer().close();
    display().close();
    SDL_Quit();
    return isSaved ? status : fail("The game could not be saved in " + data.path.string());
}
