// All actions that run, in the order started. Inside the layer only: the game goes through Node.
#pragma once
#include <cstdint>
#include <list>

#include "engine/actions/actions.h"

struct RunningAction {
    Node* node;  // null once it has ended
    RefPtr<Action> action;
    int tag;
    uint64_t frame;  // in which it was run
    bool hasStarted = false;
};

class ActionRunner {
public:
    Action* run(Node& node, Action& action, int tag);
    void end(RunningAction& running);
    void step(double frameTime);

    // Groups ask after each member: it may have stopped the whole action, or removed the node.
    bool wasInterrupted() const { return stepping && !stepping->node; }

    size_t count() const { return all.size(); }  // exact between two frames

    void sweep();  // frees what has ended; never inside an action
    void clear();

private:
    std::list<RunningAction> all;
    const RunningAction* stepping = nullptr;
};

ActionRunner& actionRunner();
