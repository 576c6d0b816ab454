#include "support/play_test.h"

#include <chrono>
#include <thread>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/graphics/textures.h"
#include "host/desktop/finder.h"
#include "net/worker.h"

namespace {

// The game's clock stands while the server is at work, so that a busy machine makes nothing late.
void awaitSockets() {
    using namespace std::chrono;
    const auto isDue = [] { return netWorker().isWaiting() || !netWorker().isSettled(); };
    for (const auto limit = steady_clock::now() + 60s; isDue() && steady_clock::now() < limit; app().step(0))
        std::this_thread::sleep_for(1ms);
}

}  // namespace

PlayTest::PlayTest() {
    setLogSink([](std::string_view) {});
    textures().useWorker(false);  // every run is to be the same
    server.serveThisClient();
    std::filesystem::create_directory_symlink(STEPS_FOLDER "/parts", files().writableFolder() + "parts");
}

PlayTest::~PlayTest() {
    textures().useWorker(true);
}

void PlayTest::start(Way way) {
    startClient(way);
    player.emplace(StepPlayer::Setup{
        .frame = [this] { frames(); },
        .remember = std::bind_front(&practice::Server::remember, &server),
        .lookUp = std::bind_front(&practice::Server::lookUp, &server),
        .restart =
            [this, way] {
                startClient(way);
                return true;
            },
        .waitsInRealTime = way == Way::overSockets,
    });
}

void PlayTest::startClient(Way way) {
    client.emplace();
    answerRequests = way == Way::direct ? server.answerDirectly() : nullptr;
}

void PlayTest::frames(int count) {
    for (; count > 0; --count) {
        answerRequests ? answerRequests() : awaitSockets();
        app().step();
        if (afterEachFrame) afterEachFrame();
    }
}

testing::AssertionResult PlayTest::play(const std::string& steps) {
    const std::string failure = player->play(writeFile("test.steps", steps));
    if (failure.empty()) return testing::AssertionSuccess();
    return testing::AssertionFailure() << failure << "\n" << finder::describeScreen();
}
