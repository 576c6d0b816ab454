// The chat page: the row of channels, the lines of the one on show, its players and the box to write in.
// Which channels there are and what is unread is the matter of Conversations.
#pragma once
#include "net/chat/holder.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/social/channel_bar.h"
#include "ui/screens/social/chat_lines.h"

class UISocial;

class ChatPage : public ScreenPart, private NRChatTextListener {
public:
    explicit ChatPage(UISocial& social);  // opens its view

    void PushChatButton(const std::string& partner);  // shows the talk with him; "" the channel as it is
    void close();

private:
    static const ButtonTable<ChatPage> buttons;
    static const EventTable<ChatPage> events;

    UISocial& social;
    const WeakPtr<Widget> view;
    ChannelBar bar;
    ChatLines lines;

    void choose(int index);
    void RemoveChatButton(const std::string& partner);
    void ChangeChatButtonState();
    void switchLayout();
    void SetChatView();
    void showPlayers();
    void send();

    void OnChatMessage(const ChatLine& line) override;

    void OnChannelUsers() override { showPlayers(); }
};

// What is typed into the chat can't be taken for mark-up: its angle brackets become square ones.
std::string cleanChatInput(std::string typed);
