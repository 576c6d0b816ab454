// The screen that sends a request. The answer comes back to it, and the loading window shows until then:
//
//     protocol().getBankInfo(true, this);
//     protocol().getBankInfo(true, silently(this));  // the answer, but no loading window
//     protocol().getBankInfo(true, nullptr);         // nobody waits
#pragma once

class Node;

struct Asker {
    Node* screen;
    bool isSilent = false;

    Asker(Node* screen = nullptr) : screen(screen) {}
};

inline Asker silently(Asker asker) {
    asker.isSilent = true;
    return asker;
}
