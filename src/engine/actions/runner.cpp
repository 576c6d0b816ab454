/*
 * Keeps the running actions in one list and steps them once a frame. run() adds an entry and gives
 * its node a pointer to it, which stays valid while the list grows. end() only clears the entry's
 * node, because step() or the action itself may still be at work in it; sweep() frees it later.
 */
#include "engine/actions/runner.h"

#include "engine/core/scheduler.h"

ActionRunner& actionRunner() {
    static ActionRunner& instance = *new ActionRunner;
    return instance;
}

RefPtr<Action> Action::take() {
    const RefPtr<Action> action = taken ? copy() : RefPtr<Action>(this);
    action->taken = true;
    return action;
}

Action* ActionRunner::run(Node& node, Action& action, int tag) {
    // Stopped first, so that once end() has cleared `taken` the same action begins again itself,
    // not as a copy.
    node.stop(&action);
    RunningAction& running = all.emplace_back(RunningAction{&node, action.take(), tag, scheduler().frame()});
    node.actions.push_back(&running);
    return running.action;
}

void ActionRunner::end(RunningAction& running) {
    if (!running.node) return;
    std::erase(std::exchange(running.node, nullptr)->actions, &running);
    running.action->taken = false;
}

void ActionRunner::step(double frameTime) {
    const auto isDue = [](const RunningAction& running) {
        return running.node && running.frame != scheduler().frame() && running.node->isTicking();
    };

    // All that begin in this frame see their node as it was before any of them.
    for (RunningAction& running : all)
        if (isDue(running) && !std::exchange(running.hasStarted, true)) running.action->start(*running.node);

    for (RunningAction& running : all) {
        // An action run from within this loop joins the list and is reached, but is not due before
        // the next frame.
        if (!running.hasStarted || !isDue(running)) continue;
        stepping = &running;
        if (running.action->step(*running.node, frameTime) >= 0) end(running);
    }
    stepping = nullptr;
}

void ActionRunner::sweep() {
    all.remove_if([](const RunningAction& running) { return !running.node; });
}

void ActionRunner::clear() {
    for (RunningAction& running : all) end(running);
    sweep();
}
