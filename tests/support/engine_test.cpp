/*
 * Puts the process-wide engine services into a known state for each test and clears them again
 * afterwards. The constructor redirects the log, makes a temporary folder, takes over the clock,
 * seeds both random generators and steps an empty scene once. After that frames() moves the app,
 * and the helpers for time, touches and waiting build on it.
 */
#include "support/engine_test.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <iostream>
#include <thread>

#include "engine/audio/mixer.h"
#include "engine/core/log.h"
#include "engine/core/log_file.h"
#include "engine/core/random.h"
#include "engine/core/wall_clock.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "engine/http/http.h"
#include "engine/input/input.h"
#include "engine/java/java.h"
#include "engine/scene/draw_order.h"

EngineTest::EngineTest() : folder(testing::TempDir() + "navrel-test-XXXXXX") {
    setLogSink([this](std::string_view line) {
        const std::lock_guard locked(logLock);
        logLines.emplace_back(line);
    });
    // mkdtemp writes the real name over the X's in the string's own buffer, so folder holds the
    // true path only from here on.
    if (!mkdtemp(folder.data())) std::abort();
    files().setAssetFolder(ASSET_FOLDER);
    files().addSearchPath(WORLD_FOLDER);
    files().setWritableFolder(folder);
    settings().load("");
    http().allowLoopbackOnly(true);
    wallClock::drive();
    seedRandom(1);
    seedRandom48(1);

    app().reset();
    app().show(make<Scene>());
    frames();
}

void EngineTest::TearDown() {
    if (HasFailure())
        for (const std::string& warning : loggedWarnings())
            std::cout << "the log warned: " << warning << '\n';
    app().reset();
}

EngineTest::~EngineTest() {
    app().reset();
    http().cancelAll();
    http().answerWith(nullptr);
    java().forgetAnswers();
    mixer().close();
    settings().load("");
    files().remove(folder);
    // The sink captures this and writes to logLines, so it has to go before the members die.
    // Coming last, it still catches what the clean-up logs.
    setLogSink(nullptr);
}

void EngineTest::frames(int count) {
    for (int i = 0; i < count; ++i) app().step();
}

void EngineTest::seconds(double time) {
    // Rounds up to whole frames, but forgives a rounding error in the division: a quotient of
    // 3.0000001 gives 3 frames, while 3.2 gives 4.
    frames(int(std::ceil(time / App::FRAME_SECONDS - 0.001)));
}

void EngineTest::touch(TouchPhase phase, Point point, int finger) {
    feedTouch(phase, point, finger);
    frames();
}

void EngineTest::tapAt(Point point) {
    forgetLastTap();
    touch(TouchPhase::began, point);
    touch(TouchPhase::ended, point);
}

void EngineTest::dragFrom(Point from, Point to, int steps) {
    touch(TouchPhase::began, from);
    // With 4 steps the finger moves to 1/4, 1/2, 3/4 and the whole of the way, so it already lies
    // on the target when it lifts.
    for (int i = 1; i <= steps; ++i) touch(TouchPhase::moved, from + (to - from) * (float(i) / float(steps)));
    touch(TouchPhase::ended, to);
}

Point EngineTest::centreOf(const Node& node) {
    std::vector<Drawn> order;
    drawOrder(scene(), order, OutOfSight::listed);
    // Searches from the back, so of a node that is drawn more than once the last drawing counts. A
    // node that is not in the list falls back to its own world transform.
    const auto drawn = std::ranges::find(order.rbegin(), order.rend(), &node, &Drawn::node);
    return (drawn == order.rend() ? node.toWorld() : drawn->toWindow)(node.size().centre());
}

bool EngineTest::eventually(const std::function<bool()>& condition) {
    using namespace std::chrono;
    // The condition is tested before the first frame, so one that already holds costs no step.
    for (const auto limit = steady_clock::now() + 5s; !condition(); frames()) {
        if (steady_clock::now() > limit) return false;
        std::this_thread::sleep_for(1ms);
    }
    return true;
}

std::string EngineTest::writeFile(const std::string& name, std::string_view text) {
    const std::string path = files().writableFolder() + name;
    files().makeFolder(path.substr(0, path.rfind('/')));
    EXPECT_TRUE(files().replace(path, text)) << path;
    return path;
}

int EngineTest::logged(std::string_view part) const {
    const std::lock_guard locked(logLock);
    return int(std::ranges::count_if(
        logLines, [part](const std::string& line) { return line.find(part) != line.npos; }));
}
