// What the client says to the chat server. While the chat link is down nothing is sent.
#pragma once
#include <string>

class NRMsgChatFunc {
public:
    static bool LoginChatServer();  // as the account; false while it has no e-mail or no chat token
    static void JoinChannelByName(const std::string& name);
    static void SendExitChannelByName(const std::string& name);
    static void SendChannelChatTo(const std::string& channel, const std::string& text);
    static void SendPrivateChat(const std::string& target, const std::string& text);

    // The session does without these: a join brings the members, and a lost link is noticed by itself.
    static void ListChannelUsersByName(const std::string& name);
    static void SendExitChat();  // nothing before the chat login
    static void SendPing();

    // The server wants each of its pushes acknowledged.
    static void SendPrivateChatMsgRsp();
    static void SendChannelChatMsgRsp();
    static void SendChatUserChangeRsp();
};
