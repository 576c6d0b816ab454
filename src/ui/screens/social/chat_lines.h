// The lines of the channel on show, with the time wherever the talk has paused. Only the newest are kept.
#pragma once
#include "engine/ui/scroll.h"
#include "net/chat/line.h"

class ChatLines {
public:
    static constexpr int MOST_ROWS = 100;

    ChatLines(Node& owner, Widget* view);  // links open over the owner

    void SwitchChannel();  // anew, from the history
    void FlushChat(const NRChatTextMsg& line);

private:
    Node& owner;
    const WeakPtr<Widget> view;
    const WeakPtr<List> list;
    int64_t lastTimeMark = 0;

    void PushChatTime(int64_t time);
    void append(const NRChatTextMsg& line);
};

std::string chatFlagOf(const NRChatUser& player);  // the picture beside his name
