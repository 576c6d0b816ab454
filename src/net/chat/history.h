// The lines of the chat: those that wait to be handed to the listeners, and those that are kept, in the order
// of their times. Each channel keeps its newest 30 player lines and 30 notices, each private partner 20
// lines, and all together 1000.
#pragma once
#include <deque>
#include <unordered_set>
#include <vector>

#include "net/chat/line.h"

class ChatHistory {
public:
    const std::vector<ChatLine>& lines() const { return historyLines; }

    void AppendReceivedChatMsg(NRChatTextMsg line);  // drops one that is too long, or whose twin is here
    void AppendSentChatMsg(NRChatTextMsg line);      // the player may well say the same thing twice

    ChatLine takePending();  // the oldest that waits, null when none does
    void AppendHistoryChatMsg(ChatLine line);

    void dropPending();
    void clear();

private:
    std::deque<ChatLine> pendingLines;
    std::unordered_multiset<uint32_t> pendingIds;  // their hashes: thousands may wait for one frame
    std::vector<ChatLine> historyLines;
    int lastSid = 1001;

    bool HasSameChat(uint32_t hashId) const;
    void enqueue(NRChatTextMsg line);
};
