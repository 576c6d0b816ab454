// An answer on its way to receivers and screens, or a push. Its messages die after the dispatch.
#pragma once
#include <protobuf-c/protobuf-c.h>

class Node;

// In place of the server's code.
inline constexpr int TIMED_OUT = -99, LINK_LOST = -100;

// Nothing came, and the common dialogs tell the player so.
constexpr bool isUnanswered(int code) {
    return code == TIMED_OUT || code == LINK_LOST;
}

// The server said no, which is for the asker to tell. Its codes may be negative too.
constexpr bool isRefusal(int code) {
    return code != 0 && !isUnanswered(code);
}

struct Reply {
    const ProtobufCMessageDescriptor* type = nullptr;  // known also when nothing came
    const ProtobufCMessage* message = nullptr;         // null after a time-out or a lost link
    int failed = 0;                                    // the server's code, TIMED_OUT or LINK_LOST
    const ProtobufCMessage* request = nullptr;         // what it answers, null for a push
    const Node* asker = nullptr;                       // the screen that asked, while it lives
    bool isWish = false;                               // the player has asked for it
    bool isChat = false;                               // it came, or should have come, from the chat server
    mutable bool isBaseHandled = false;                // a screen has done what all screens do with it
    mutable bool isTold = false;                       // the player sees its code by the page itself
};
