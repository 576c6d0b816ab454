// Rare finds and deals of other players, as the server's push notifications announce them. They wait here
// until the chat makes notices of them. Main thread only: the notification's handler posts to it.
#pragma once
#include <string>
#include <utility>
#include <vector>

#include "core/singleton.h"
#include "net/chat/line.h"

struct ChatItemData {
    enum class Kind { dropped = 8, built = 9, sold = 10, bought = 11 };  // the notification's type

    std::string name;  // of the player
    int id = 0, itemType = 0;
    Kind kind = Kind::dropped;
    int price = 0, count = 0, cityId = 0;
};

class ChatItemDataMgr : public SingletonPtr2<ChatItemDataMgr> {
public:
    void PushItem(ChatItemData item);  // of too many that wait, the oldest goes

    // Hands them over, oldest first, each only once.
    std::vector<ChatItemData> GetItemList() { return std::exchange(items, {}); }

private:
    std::vector<ChatItemData> items;
};

// The line that tells of it, with the thing's name as a link in the colour of its rarity.
NRChatTextMsg itemNotice(const ChatItemData& item, const std::string& channel);
