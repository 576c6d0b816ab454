// What the card of a player (UICommon::flushFriendDetail) reports to its screen. The card only shows: asking
// back, and what is sent then, differs from screen to screen.
#pragma once
#include <functional>

// How the hero stands to the player. The numbers are the server's; it may send others for a stranger.
enum class Relation { asked = 0, friends = 1, blocked = 2, stranger = 3 };

enum class CardAction { addFriend, deleteFriend, block, unblock, invite };

struct CardPress {
    CardAction action;
    int cid;
    Relation relation;  // `asked`: a request for friendship is on its way already
};

struct CardHandlers {
    std::function<void(const CardPress&)> pressed = nullptr;  // the card stays open
    std::function<void()> closed = nullptr;                   // by its close button
};
