// The session with the chat server, and the place to start reading about the chat. In every frame it opens
// the chat link if that is down, logs in once the game has, keeps the player in the channels of his city, sea
// area and guild, and hands new lines first to the listeners and then to the history. A lost link keeps the
// history; the game's logout ends all. Made by NRSingle. Main thread only.
//
// holder.cpp is the frame's work, holder_replies.cpp what the server's messages do.
#pragma once
#include <map>
#include <optional>

#include "core/events.h"
#include "core/singleton.h"
#include "core/ticker.h"
#include "net/chat/channels.h"
#include "net/chat/history.h"
#include "net/chat/members.h"

namespace wire {
struct ChannelChange;
struct ChannelUser;
struct JoinChannelResult;
struct LoginResult;
}  // namespace wire

struct Reply;

class NRChatTextListener {
public:
    virtual ~NRChatTextListener();                         // unregisters it
    virtual void OnChatMessage(const ChatLine& line) = 0;  // before the line enters the history
    virtual void OnChannelUsers() = 0;                     // a list of members was replaced
};

class NRChatHolder : public SingletonPtr<NRChatHolder>, public NRGlobalTicker, public NRBasicObject {
public:
    NRChatHolder();
    void Tick(float frameTime) override;
    void OnLogoutClear() override;

    bool isLoggedIn() const { return ownChatUser.has_value(); }

    const NRChatUser* ownUser() const { return ownChatUser ? &*ownChatUser : nullptr; }

    const std::vector<ChatLine>& historyLines() const { return history.lines(); }

    const std::list<NRChatUser>& channelUsers(const std::string& channel) const {
        return members.of(channel);
    }

    const NRChatUser* GetChannelUserByName(const std::string& name) const { return members.named(name); }

    // One that unregisters while a line is handed round is not called any more.
    void RegListener(NRChatTextListener* listener);
    void UnRegListener(const NRChatTextListener* listener);

    // These do nothing before the chat login. The player's own line comes back through the listeners.
    void SendChannelChatTo(const std::string& channel, const std::string& text);
    void SendPrivateChatTo(const std::string& name, const std::string& text);
    void JoinChannel(const std::string& name);

    void ExitChannel(const std::string& name);

    // From the receivers: what came over the chat link, and requests that came to nothing.
    void OnChatMessage(const Reply& reply);
    void OnChatMessageError(const Reply& reply);

private:
    static constexpr double CONNECT_PAUSE = 2;  // seconds, at least

    std::optional<NRChatUser> ownChatUser;  // the player as the server describes him, while logged in
    ChatHistory history;
    ChannelMembers members;
    std::vector<NRChatTextListener*> listeners;
    std::map<E_CHANNEL_TYPE, std::string> joinedChannels;
    bool loginPending = false;
    int pendingJoins = 0;                      // of the channels that follow the player
    double nextLogin = 0, nextAutoJoin = 0;    // not before this time of the game's clock
    double lastConnect = 0, connectPause = 0;  // grows from try to try until one leads to a login

    void hangUp();
    void endSession();
    void HandleLogin();
    void handOnLines();
    void HandleAutoJoinChannels();
    void HandlePgmItemChat();
    void leaveJoined(E_CHANNEL_TYPE type);
    void fileOwnLine(NRChatTextMsg line);
    void tellListeners(const std::function<void(NRChatTextListener&)>& tell);

    void loginAnswered(const wire::LoginResult& reply);
    void HandleJoinDefaultChannel();  // those that he never leaves
    void joinEnded();
    void joinAnswered(const wire::JoinChannelResult& reply);
    void membersListed(const char* channel, wire::ChannelUser** users, size_t count);
    void memberChanged(const wire::ChannelChange& change);
};

inline NRChatHolder& chat() {
    return NRChatHolder::getInstance();
}
