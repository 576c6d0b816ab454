// Befriending, dropping, blocking and inviting another player: the question, the request and what is told of
// the answer. The player's card does all this by itself. A screen calls it for a row of its own, or for a
// card on which it has more to do:
//
//     ui::askForPlayerCard(*this, cid, {.pressed = [this](const CardPress& press) {
//         ui::askAboutPlayer(*this, press, {.done = [this](FriendAction) { askForFriends(); }});
//     }});
#pragma once
#include "net/requests/players.h"
#include "ui/common/players/card.h"

class Node;

struct RelationHandlers {
    std::function<void()> sent = nullptr;              // the player said yes, and the request has gone out
    std::function<void(FriendAction)> done = nullptr;  // after the toast, with the owner's card closed
    const char* refusal = nullptr;                     // a notice for every refused change of a relation
    const char* inviteTitle = "TIP_SOCIAL_INVITE_GUILD_TITLE";
    std::function<void()> declined = nullptr;  // the player said no
};

namespace ui {

// Asks back, or says why there is no need to. The functions never run once the owner has gone.
void askAboutPlayer(Node& owner, const CardPress& press, const RelationHandlers& handlers = {});

// Without the question, and also for the two answers to another's request.
void changeRelation(Node& owner, int cid, FriendAction action, const RelationHandlers& handlers = {});

const char* successTextOf(FriendAction action);  // a key; null for a number that is no action

}  // namespace ui
