// Who sends a request, and whether the player waits for it:
//
//     protocol().getBankInfo(true, this);                  // the loading window shows until the answer
//     protocol().getBankInfo(true, withoutLoading(this));  // he can go on meanwhile
//     protocol().getBankInfo(true, silently(this));        // he has not asked: a clock, or a refresh
//     protocol().getBankInfo(true, nullptr);               // nor does any screen wait
//     protocol().getBankInfo(true, insistently(this));     // asked again while the server refuses
//
// The answer comes back to the screen. When the server refuses what the player has asked for, and nobody
// tells him, the dispatch does; a refusal of the third and the fourth may pass without a word. A clock asks
// insistently(silently(this)).
//
// The senders of NRMsgFunc1 mostly serve windows and models, which are no screens: without an asker the
// player waits too, unless it is silently({}).
#pragma once

class Node;

struct Asker {
    Node* screen;
    bool showsLoading = true;
    bool forPlayer = true;
    double pauseAfterRefusal = 0;

    Asker(Node* screen = nullptr) : screen(screen) {}
};

inline Asker withoutLoading(Asker asker) {
    asker.showsLoading = false;
    return asker;
}

inline Asker silently(Asker asker) {
    asker.forPlayer = false;
    return withoutLoading(asker);
}

// The screen hears of each refusal. Its next request of the kind takes the place of this one.
inline Asker insistently(Asker asker) {
    asker.pauseAfterRefusal = 5;
    return asker;
}
