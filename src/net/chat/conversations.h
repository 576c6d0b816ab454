// The channels as the chat page numbers them: the public ones by their ChannelIndex, then one for each
// private talk. It hears every line, also while that page is closed, opens a talk for whoever writes, and
// keeps the unread marks of ChatData in step. Made by NRSingle, and starts afresh at each login. Main thread
// only.
#pragma once
#include "net/chat/holder.h"
#include "net/chat/strip.h"

class Conversations : public SingletonPtr<Conversations>, public NRChatTextListener, public NRBasicObject {
public:
    static constexpr int NO_CHANNEL = -1;

    bool wideChatView = false;   // the page is without its list of players
    int64_t lastSendSecond = 0;  // of the wall clock

    Conversations();
    void reset();

    int currentChannel() const { return m_currentChannel; }  // none while the page is closed

    bool isPrivate() const { return m_currentChannel >= CHANNEL_COUNT; }

    std::vector<int> offered() const;            // in the order of the page's buttons: the talks first
    std::string GetChannelIID(int index) const;  // a channel's name or a partner's; "" when there is none
    static int GetChannelIIDByName(const std::string& channel);  // of a public one
    bool isUnread(int index) const;
    bool isOnShow(const NRChatTextMsg& line) const;

    // At the talk with the partner. Without one: where it is or was left, or at the talk that had news last.
    void openPage(const std::string& partner);
    void closePage();
    void show(int index);

    int PushPrivateChatName(const std::string& name);  // its index, new or not; none for the hero's own name
    void RemovePrivateChatName(const std::string& name);

private:
    std::vector<std::string> privateChatNames;
    bool chineseClient = false;
    int m_currentChannel = NO_CHANNEL, lastChannel = CHANNEL_PUBLIC;

    int homeChannel() const { return chineseClient ? CHANNEL_CHINESE : CHANNEL_PUBLIC; }

    void SetVNewMsg(int index, bool isNew);
    void OnChatMessage(const ChatLine& line) override;

    void OnChannelUsers() override {}
};

inline Conversations& conversations() {
    return Conversations::getInstance();
}
