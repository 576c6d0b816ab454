// Who sends a request, and whether the player waits for it. The requests stand in this folder, one header for
// each area. What a screen asks it hears the answer to:
//
//     request::getBankInfo(true, this);                  // the loading window shows until the answer
//     request::getBankInfo(true, withoutLoading(this));  // he can go on meanwhile
//     request::getBankInfo(true, silently(this));        // he has not asked: a clock, or a refresh
//     request::getBankInfo(true, nullptr);               // nor does any screen wait
//     request::getBankInfo(true, insistently(this));     // asked again while the server refuses
//
// When the server refuses what the player has asked for, and nobody tells him, the dispatch does; a refusal
// of the third and the fourth may pass without a word. A clock asks insistently(silently(this)).
//
// Some answers fill a model, whoever asked. There the asker may be left out: no screen hears the answer, yet
// the player waits for it.
#pragma once

class Node;

struct Asker {
    Node* screen = nullptr;
    bool showsLoading = true;
    bool forPlayer = true;
    double pauseAfterRefusal = 0;

    Asker() = default;

    Asker(Node* screen) : screen(screen), showsLoading(screen), forPlayer(screen) {}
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
