// What the one-line chat strips of the city, the sea, the maze and the war show next, and which channels hold
// lines that the player has not read. The strips share it, so no line shows twice. Main thread only.
#pragma once
#include <optional>
#include <vector>

#include "core/singleton.h"
#include "net/chat/line.h"

// The channel buttons of the social screen. Private conversations follow them.
enum ChannelIndex : int {
    CHANNEL_CHINESE,
    CHANNEL_PUBLIC,
    CHANNEL_NATION,
    CHANNEL_ZONE,
    CHANNEL_GUILD,
    CHANNEL_COUNT
};

struct StripLine {
    std::string label, speaker, text;  // "[Guild]", "Anne", "Ahoy"
    bool isMarkup = false;             // the text of an item notice
};

class ChatData : public SingletonPtr2<ChatData> {
public:
    int64_t resetTime = 0;  // older lines are not news

    ChatData() { Reset(); }

    void Reset();  // when the player starts the game

    // The channel's name as of now. Empty when the player has no such channel.
    static std::string GetChannelIID(int index);

    // The next line worth showing, each once. Leaves out the player's own, topics and world notices.
    std::optional<StripLine> GetCurrentChatMsg();

    // The unread marks by channel index. The social screen sets and clears them, and adds those of partners.
    std::vector<bool>& GetVHasNewMsg() { return channelNewFlags; }

    bool GetHasNewMsg() const;       // whether any of them is set
    void SetHasNewMsg(bool hasNew);  // for a chat button: overrules that until the next frame

private:
    std::vector<bool> channelNewFlags;
    bool hasNewMsg = false;
    std::optional<double> overruledAt;  // on the game's clock
    int readCursor = 0;  // the sid of the line taken last: places in the history shift as old lines go

    bool isWorthShowing(const NRChatTextMsg& line) const;
};
