// What an editing page knows about its changes: whether the server has yet to hear of them, and who waits
// for its answer. A change is sent once, and counts as unsent again when that save is refused or lost.
#pragma once
#include <functional>
#include <utility>
#include <vector>

class UnsavedEdit {
public:
    using Then = std::function<void()>;

    void touch() {
        isUnsent = true;
        hasFailed = false;
    }

    void forget() { isUnsent = false; }

    bool isSaved() const { return !isUnsent && underWay == 0; }

    // No save of the change has failed yet, so the player takes it to be safe.
    bool isUntried() const { return !isSaved() && !hasFailed; }

    bool isAwaited() const { return !waiting.empty(); }

    // Calls `send` if there is anything to send. `then` runs once no save is under way, however it ended.
    void save(const std::function<void()>& send, Then then) {
        if (then) waiting.push_back(std::move(then));
        if (std::exchange(isUnsent, false)) {
            ++underWay;
            send();
        }
        goOn();
    }

    // Every save holds the whole edit, so only the outcome of the last one counts.
    void answered(bool accepted) {
        if (underWay > 0 && --underWay == 0 && !accepted) isUnsent = hasFailed = true;
        goOn();
    }

    // None of the saves under way will be answered.
    void giveUp() {
        while (underWay > 0) answered(false);
    }

private:
    bool isUnsent = false, hasFailed = false;
    int underWay = 0;
    std::vector<Then> waiting;

    void goOn() {
        if (underWay > 0) return;
        for (const Then& then : std::exchange(waiting, {})) then();
    }
};
