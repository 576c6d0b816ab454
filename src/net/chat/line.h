// One line of the chat, and who said it.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

struct NRChatUser {
    std::string name;
    int cid = 0, icon = 0, nation = 0;
    bool isMaster = false;  // a game master
};

enum class E_CHAT_TEXT_TYPE { worldNotice = 1, channelLine = 2, channelNotice = 3, privateLine = 4 };

// The sender of the notices about rare items. That of a channel's topic is the channel.
inline constexpr const char* ITEM_NOTICE_SENDER = "PGM";

struct NRChatTextMsg {
    E_CHAT_TEXT_TYPE type = E_CHAT_TEXT_TYPE::channelLine;
    std::string text;     // mark-up in notices; what a player typed must be escaped before it is shown so
    std::string channel;  // of the player's own private line the partner, of one that he got empty
    std::string sender;
    std::string receiver;  // a channel or a player
    int64_t time = 0;      // milliseconds since 1970; 0 until the history stamps it
    NRChatUser senderDetail;
    int lang = 0;                  // of a world notice
    int itemType = 0, itemId = 0;  // of an item notice
    int sid = 0;                   // grows from line to line, in the order of their arrival
    uint32_t hashId = 0;           // the same for lines that arrived alike
};

// Screens may keep one after it has left the history.
using ChatLine = std::shared_ptr<const NRChatTextMsg>;

// The wall clock as lines are stamped with it: milliseconds, in whole seconds.
int64_t chatTimeNow();
