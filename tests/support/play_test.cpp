/*
 * Plays written steps in the client against a practice server and checks that both agree on place
 * and money. startClient() builds the client and settles how requests are answered, and letPass()
 * drives the frames accordingly. start() hands these to the step player as callbacks, so a step
 * moves time through letPass().
 */
#include "support/play_test.h"

#include <chrono>
#include <thread>

#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/graphics/textures.h"
#include "host/desktop/finder.h"
#include "host/desktop/money_fault.h"
#include "net/worker.h"

namespace {

// The game's clock stands while the server is at work, so that a busy machine makes nothing late.
void awaitSockets() {
    using namespace std::chrono;
    const auto isDue = [] { return netWorker().isWaiting() || !netWorker().isSettled(); };
    // step(0) keeps the app running without moving its time. After 60 s of real time the wait ends
    // even if work is still due.
    for (const auto limit = steady_clock::now() + 60s; isDue() && steady_clock::now() < limit; app().step(0))
        std::this_thread::sleep_for(1ms);
}

}  // namespace

PlayTest::PlayTest() {
    // Replaces the sink of EngineTest, so logged() counts nothing that is logged from here on.
    setLogSink([](std::string_view) {});
    textures().useWorker(false);  // every run is to be the same
    server.serveThisClient();
    std::filesystem::create_directory_symlink(STEPS_FOLDER "/parts", files().writableFolder() + "parts");
}

PlayTest::~PlayTest() {
    textures().useWorker(true);
}

void PlayTest::TearDown() {
    // Ends the scene first, while the client still lives.
    EngineTest::TearDown();
    client.reset();
}

void PlayTest::start(Way way) {
    startClient(way);
    player.emplace(StepPlayer::Setup{
        .frame = [this] { letPass(); },
        .remember = std::bind_front(&practice::Server::remember, &server),
        .lookUp = std::bind_front(&practice::Server::lookUp, &server),
        .restart =
            [this, way] {
                // Only the client is renewed. The server stays, and with it what it remembers.
                startClient(way);
                return true;
            },
        .waitsInRealTime = way == Way::overSockets,
    });
}

void PlayTest::startClient(Way way) {
    client.emplace();
    // An empty function stands for sockets, and letPass() chooses its branch by that.
    answerRequests = way == Way::direct ? server.answerDirectly() : nullptr;
}

void PlayTest::letPass(int count) {
    for (; count > 0; --count) {
        // Answers come before the step, so that frame can already use them. With framesToAnswer at
        // 3 they come in frames 3, 6 and 9, and the count runs on between calls.
        if (!answerRequests)
            awaitSockets();
        else if (++framesPassed % framesToAnswer == 0)
            answerRequests();
        app().step();
        if (afterEachFrame) afterEachFrame();
    }
}

testing::AssertionResult PlayTest::play(const std::string& steps) {
    const std::string failure = player->play(writeFile("test.steps", steps));
    if (failure.empty()) return testing::AssertionSuccess();
    return testing::AssertionFailure() << failure << "\n" << finder::describeScreen();
}

bool PlayTest::isSailing() {
    return currentPlace() == SCENE_TAG::sea || currentPlace() == SCENE_TAG::resumeAtSea;
}

std::string PlayTest::astray() {
    constexpr int SHORT = 30, MOST = 20;  // a purse that the server has refused to tell is asked for again
    std::string fault = placeFault() + moneyFault(server);
    // Allows up to 20 times 30, or 600, frames for the two sides to agree, and stops at the first
    // agreement.
    for (int i = 0; i < MOST && !fault.empty(); ++i) {
        letPass(SHORT);
        fault = placeFault() + moneyFault(server);
    }
    return fault;
}

std::string PlayTest::placeFault() {
    // to_string turns the bool into "1" or "0", the form in which the server's value is compared.
    // The message tells the server's view, the opposite of the client's.
    if (server.lookUp("$memory.atSea") != std::to_string(isSailing()))
        return isSailing() ? "the fleet is in port\n" : "the fleet is at sea\n";
    const std::string cityId = server.lookUp("$memory.cityId");
    return isSailing() || cityId == std::to_string(hero().lastCityId)
               ? ""
               : "the fleet is in city " + cityId + "\n";
}
