// The screen that sends a request. The answer comes back to it, and the loading window shows until then:
//
//     protocol().getBankInfo(true, this);
//     protocol().getBankInfo(true, silently(this));  // the answer, but no loading window
//     protocol().getBankInfo(true, nullptr);         // nobody waits
//
// The last holds for the builders of protocol(). The senders of NRMsgFunc1 mostly serve models, which are no
// screens: they show the loading window without an asker too, unless it is silently({}).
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
