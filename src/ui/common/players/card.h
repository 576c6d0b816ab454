// What the card of a player (ui::flushFriendDetail) reports to a screen that wants to know. Left to
// itself, it passes every press on to ui::askAboutPlayer (relations.h).
#pragma once
#include <functional>
#include <string>

namespace wire {
struct GetUserInfoByIdResult;
}

class Node;
class Widget;

// How the hero stands to the player. The numbers are the server's; it may send others for a stranger.
enum class Relation { asked = 0, friends = 1, blocked = 2, stranger = 3 };

enum class CardAction { addFriend, deleteFriend, block, unblock, invite };

struct CardPress {
    CardAction action;
    int cid;
    Relation relation;  // `asked`: a request for friendship is on its way already
    int nation = 0;     // only those of the hero's own can be invited
};

struct CardHandlers {
    std::function<void(const CardPress&)> pressed = nullptr;  // in place of the card's own question
    std::function<void()> closed = nullptr;                   // by its close button
};

namespace ui {

void askForPlayerCard(
    Node& owner, int cid, const CardHandlers& handlers = {});  // and shows it, or says why not
void flushFriendDetail(
    Node& owner, const wire::GetUserInfoByIdResult& player, bool isSelf, const CardHandlers& handlers = {});
void markFriendshipAsked(const Node& owner);  // on its card, once the request has gone out
void closePlayerCard(const Node& owner);

// The label shows the name as a link, and a tap on it asks for the card.
void textEvent(
    Node& owner, Widget* label, const std::string& name, int cid, const CardHandlers& handlers = {});
void showNationFlag(Node& owner, Widget* image, int nation);  // which explains itself when touched

}  // namespace ui
