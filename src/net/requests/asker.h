// Who sends a request, and whether the player waits for it. The requests stand in this folder, one header for
// each area, also those that no screen sends. What a screen asks it hears the answer to:
//
//     request::getBankInfo(true, this);                  // the loading window shows until the answer
//     request::getBankInfo(true, withoutLoading(this));  // he can go on meanwhile
//     request::getBankInfo(true, silently(this));        // and his tap was for something else
//     request::getBankInfo(true, nullptr);               // nor does any screen wait
//     request::getBankInfo(true, insistently(this));     // asked again while the server refuses
//     request::getUserTasks(insistently(nullptr));       // the same for what no screen waits for
//     request::SendGetWrecks(patiently(this));           // what anybody else asks meanwhile goes first
//
// A tap is a wish: when the server refuses what it asked for, and nobody tells the player, the dispatch does.
// What its screen asks in answer to the reply is the next step, and a wish too, but for what only shows that
// something is done (onDone, ui/framework/replies.h). What a screen asks while it opens, in a timer or after
// another's reply is a refresh, which may be refused without a word (engine/core/cause.h). Only what a page
// has been opened for, such as its list, says wished(this).
//
// Some answers fill a model, whoever asked. There the asker may be left out: no screen hears the answer, yet
// the player waits for it.
#pragma once
#include <optional>

class Node;

struct Asker {
    Node* screen = nullptr;
    bool showsLoading = true;
    std::optional<bool> isWish = std::nullopt;  // none: if a tap asks
    double pauseAfterRefusal = 0;
    bool letsOthersPass = false;

    Asker() = default;

    Asker(Node* screen) : screen(screen), showsLoading(screen) {
        if (!screen) isWish = false;
    }
};

inline Asker withoutLoading(Asker asker) {
    asker.showsLoading = false;
    return asker;
}

inline Asker wished(Asker asker) {
    asker.isWish = true;
    return asker;
}

inline Asker silently(Asker asker) {
    asker.isWish = false;
    return withoutLoading(asker);
}

// For what costs nothing and is as true a minute later. The screen hears of each refusal. The next request of
// the kind takes the place of this one: the screen's, or without one any that has none. Without one it is
// asked until the player logs out.
inline Asker insistently(Asker asker) {
    asker.pauseAfterRefusal = 5;
    return asker;
}

// For marks and pictures that may come a little later: it leaves at the end of a frame in which no other
// request is under way. Not for what a page shows without asking again, nor for what changes something.
inline Asker patiently(Asker asker) {
    asker.letsOthersPass = true;
    return silently(asker);
}
