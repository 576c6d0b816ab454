// navrel-desktop: the game's library in a desktop window, against the practice server or one that is named.
// NAVREL_ASSETS is the folder of the app's assets.
#include <SDL.h>

#include <csignal>
#include <cstdio>
#include <fstream>
#include <thread>

#include "app/application.h"
#include "app/deployment.h"
#include "engine/audio/mixer.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "engine/graphics/display.h"
#include "engine/http/http.h"
#include "engine/java/java.h"
#include "host/desktop/options.h"
#include "host/desktop/steps.h"
#include "host/practice/server.h"
#include "net/worker.h"

namespace {

namespace fs = std::filesystem;

constexpr int WRONG_USE = 2;

bool hadWindow = false;

int fail(const std::string& reason, int status = EXIT_FAILURE) {
    std::fprintf(stderr, "%s\n", reason.c_str());
    return status;
}

// Practice has a folder of its own, so that its accounts and keys never meet those of a real server.
fs::path dataFolder(const Options& options) {
    if (!options.data.empty()) return fs::absolute(options.data);
    const std::unique_ptr<char, void (*)(void*)> usual(SDL_GetPrefPath("", "navrel"), SDL_free);
    return usual ? fs::path(usual.get()) / (options.server.empty() ? "practice" : "online") : "";
}

std::string setUpFolders(const Options& options) {
    const char* named = std::getenv("NAVREL_ASSETS");
    const fs::path assets = fs::absolute(named && *named ? named : "assets"), data = dataFolder(options);
    if (!files().exists(assets)) return "There are no assets in " + assets.string();
    if (!files().makeFolder(data)) return "Cannot make the data folder " + data.string();
    files().setAssetFolder(assets);
    files().addSearchPath(WORLD_FOLDER);
    files().setWritableFolder(data);
    settings().load(data / "settings.json");
    return "";
}

// On a phone the activity knows it.
void tellVersion() {
    constexpr int CODE = 1;
    java().answer("getVersionName", [](const JavaArguments&) { return std::string("1.0"); });
    java().answer("getVersionCode", [](const JavaArguments&) { return std::to_string(CODE); });
    java().answer("GetVersionCode", [](const JavaArguments&) { return CODE; });
}

// Without a window the clock runs ahead, but not past the servers: it keeps real time while a reply or a link
// is due.
void playFrame(bool headless) {
    constexpr std::chrono::milliseconds TURN_OF_OTHER_THREADS(1);
    const auto due = std::chrono::steady_clock::now() + std::chrono::duration<double>(App::FRAME_SECONDS);
    app().step();
    if (!headless || netWorker().isWaiting() || !netWorker().isSettled())
        return std::this_thread::sleep_until(due);
    std::this_thread::sleep_for(TURN_OF_OTHER_THREADS);
}

int playSteps(const Options& options) {
    std::ifstream steps(options.steps);
    if (!steps) return fail("Cannot read " + options.steps, WRONG_USE);
    const std::string failure = StepPlayer({[&] { playFrame(options.headless); }, options.shots}).play(steps);
    if (!failure.empty())
        return fail(options.steps + ", " + failure + " (failed.png in " + options.shots + ")");
    std::printf("All steps of %s went well\n", options.steps.c_str());
    return EXIT_SUCCESS;
}

int play(Game& game, const Options& options) {
    if (!app().start(game)) return fail("The game did not start");
    if (!app().hasWindow()) return fail("No window could be opened; try --headless");
    if (!options.steps.empty()) return playSteps(options);
    app().run();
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
    if (const std::string fault = setUpFolders(*options); !fault.empty()) return fail(fault);
    std::signal(SIGPIPE, SIG_IGN);  // a link that the peer has closed gives an error instead

    tellVersion();

    const std::string practiceMemory = dataFolder(*options) / "practice.json";
    std::optional<practice::Server> server;
    if (options->server.empty()) {
        if (!server.emplace().isListening()) return fail("The practice server found no free port");
        server->serveThisClient();
        server->recall(files().readText(practiceMemory));
        http().allowLoopbackOnly(true);
    } else {
        settings().setText(deployment::STATUS_HOST, options->statusHost());
        if (!options->key.empty()) settings().setText(SETTING_SERVER_PUBLIC_KEY, options->key);
        if (deployment::value(SETTING_SERVER_PUBLIC_KEY).empty())
            return fail(
                "No login is possible without the server's public key: give it with --key", WRONG_USE);
    }
    display().choose(options->headless ? Display::Kind::offScreen : Display::Kind::window);
    hadWindow = !options->headless;
    if (hadWindow) mixer().open();

    auto game = createGame();
    const int status = play(*game, *options);
    app().reset();  // the screens end while the services that they use still live
    game = nullptr;
    settings().writeNow();
    if (server) files().replace(practiceMemory, server->remembered());
    mixer().close();
    display().close();
    SDL_Quit();
    return status;
}
