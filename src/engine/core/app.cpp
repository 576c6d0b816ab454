/*
 * Runs the main loop: run() keeps the beat, and step() takes one frame through posted calls,
 * input, actions, timers, updates, a change of scene, drawing, sound and cleaning up, in that
 * order. Requests such as quit(), show(), pause() and post() only leave a note in the shared
 * state, which the loop acts on when it gets there. The list behind post() has a lock, as other
 * threads add to it.
 */
#include "engine/core/app.h"

#include <algorithm>
#include <chrono>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/actions/runner.h"
#include "engine/audio/mixer.h"
#include "engine/core/notices.h"
#include "engine/core/scheduler.h"
#include "engine/core/wall_clock.h"
#include "engine/files/settings.h"
#include "engine/graphics/display.h"
#include "engine/input/input.h"
#include "engine/scene/draw_order.h"
#include "engine/scene/scene.h"

struct App::State {
    Game* game = nullptr;
    RefPtr<Scene> scene, nextScene;
    // Pausing holds back actions, timers and updates, while input and drawing go on. A stopped
    // loop only passes the time and polls for events.
    bool quitting = false, paused = false, inBackground = false;
    bool loopStopped = false, loopRestarted = false;

    std::mutex postLock;
    std::vector<std::function<void()>> posted;

    // Empties the list under the lock, so that the calls run without it: one that posts again does
    // not lock up, and its new call waits for the next frame.
    std::vector<std::function<void()>> takePosted() {
        const std::lock_guard locked(postLock);
        return std::exchange(posted, {});
    }
};

App& app() {
    static App& instance = *new App;  // other threads may post to the very end
    return instance;
}

App::App() : state(std::make_unique<State>()) {}

App::~App() = default;

bool App::start(Game& game) {
    state->game = &game;
    game.surfaceBits();  // a wish: the display's renderer chooses its own format
    return game.launched();
}

void App::run() {
    using Clock = std::chrono::steady_clock;
    using Seconds = std::chrono::duration<double>;
    const auto period = std::chrono::duration_cast<Clock::duration>(Seconds(FRAME_SECONDS));

    Clock::time_point due = Clock::now(), last = due - period;
    while (!state->quitting) {
        const Clock::time_point now = Clock::now();
        step(Seconds(now - std::exchange(last, now)).count());
        // With a period of 20 ms, a frame due at 100 that begins at 105 is followed by one due at
        // 120, so the beat holds. One that begins at 150 moves the beat to 150.
        due = std::max(due + period, now);  // frames that were missed are not made up for
        std::this_thread::sleep_until(due);
    }
    settings().writeNow();
}

void App::step(double seconds) {
    wallClock::pass(seconds);
    if (state->loopStopped) {
        if (hasWindow()) display().pollEvents();  // the way back to the foreground
        return;
    }
    // The time since the last step may hold the whole stop, and actions would jump ahead by it, so
    // one usual frame stands in.
    if (std::exchange(state->loopRestarted, false)) seconds = FRAME_SECONDS;

    scheduler().beginFrame();
    runPosted();
    if (hasWindow()) display().pollEvents();
    handOutInput();
    // Asked anew before each, as an action or a timer may pause the app within this very frame.
    if (!state->paused) actionRunner().step(seconds);
    if (!state->paused) scheduler().runTimers(seconds);
    if (!state->paused) scheduler().runUpdates(seconds);
    // By now no action, timer or update of the old scene is under way, and the new one is still
    // drawn in this frame.
    if (state->nextScene) replaceScene();
    present();
    mixer().step();

    actionRunner().sweep();
    scheduler().sweep();
    Node::destroyAbandoned();
    if (state->quitting) settings().flush();
    settings().writeIfFlushed();
}

void App::runPosted() {
    for (const auto& call : state->takePosted()) call();
}

void App::replaceScene() {
    // Taken out first, so that a scene asked for during leave() or enter() is kept for the next
    // frame.
    const RefPtr<Scene> next = std::move(state->nextScene);
    state->paused = false;
    if (next == state->scene) return;
    endScene();
    state->scene = next;
    next->enter();
}

void App::endScene() {
    if (!state->scene) return;
    state->scene->leave();
    state->scene->cleanUp();
}

void App::present() {
    if (!scene()) return;
    if (hasWindow()) return display().draw(*scene());
    prepareVisible(*scene());
}

void App::quit() {
    state->quitting = true;
}

bool App::isQuitting() const {
    return state->quitting;
}

void App::reset() {
    endScene();
    state->scene = state->nextScene = nullptr;
    actionRunner().clear();
    scheduler().clear();
    resetInput();
    notices().forgetAll();
    // These calls are dropped, not made.
    state->takePosted();
    Node::destroyAbandoned();
    state->takePosted();  // what the destructors left

    state->game = nullptr;
    state->quitting = state->paused = state->inBackground = state->loopStopped = state->loopRestarted = false;
}

void App::makeWindow(const std::string& title) {
    display().open(title);
}

bool App::hasWindow() const {
    return display().isOpen();
}

void App::toBackground() {
    if (std::exchange(state->inBackground, true)) return;
    if (state->game) state->game->toBackground();
    // Written at once, as a system may end an app in the background without warning.
    settings().writeNow();
}

void App::toForeground() {
    if (std::exchange(state->inBackground, false) && state->game) state->game->toForeground();
}

void App::stopLoop() {
    state->loopStopped = true;
}

void App::startLoop() {
    if (std::exchange(state->loopStopped, false)) state->loopRestarted = true;
}

void App::pause() {
    state->paused = true;
}

void App::resume() {
    state->paused = false;
}

bool App::isPaused() const {
    return state->paused;
}

Scene* App::scene() const {
    return state->scene;
}

void App::show(RefPtr<Scene> scene) {
    // Null is ignored, and of several in one frame the last wins.
    if (scene) state->nextScene = std::move(scene);
}

void App::everyFrame(const void* owner, int priority, std::function<void(double)> call) {
    scheduler().startService(owner, priority, std::move(call));
}

void App::stopEveryFrame(const void* owner) {
    scheduler().stopService(owner);
}

void App::post(std::function<void()> call) {
    const std::lock_guard locked(state->postLock);
    state->posted.push_back(std::move(call));
}
