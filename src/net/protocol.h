// The game server as the screens see it: who hears its answers, and a few things that it has said. What they
// ask of it is in requests/. Reached through protocol(). It is no thread: main thread only.
//
// A reply goes first through the receivers, which fill the models (receivers/receiver.h), and then here to
// every registered callback, whoever asked.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/shared_context.h"
#include "core/singleton.h"
#include "engine/core/object.h"
#include "net/proto/message.h"
#include "net/reply.h"
#include "net/requests/ids.h"

namespace wire {
struct CheckMailBoxResult;
struct EmailLoginResult;
struct GetCurrentCityDataResult;
struct RegisterUserResult;
struct SetMainTaskStatusResult;
}  // namespace wire

class ProtocolThread : public SingletonPtr2<ProtocolThread> {
public:
    int mainTaskStatus = 0;
    bool isNovice = false;  // the tutorial is not finished
    Ids popularGoods;
    wire::Owned<wire::CheckMailBoxResult> mailBoxStatus;  // null before the first poll
    wire::Owned<wire::EmailLoginResult> loginReply;       // the last one, also a refused one
    int scriptFlag = 0;  // set by story scripts; entering and leaving a city clears it

    std::string googleAccount, googleToken;

    // An owner has one callback; registering again moves it to the end. One that ends or unregisters during
    // a dispatch is not called any more. Callbacks outlast a logout.
    void registerMessageCallback(Node& owner, std::function<void(const Reply&)> callback);
    void unregisterMessageCallback(const Node& owner);
    void dispatchResponseCallbacks(const Reply& reply);  // by the network worker, after the receivers

    void init();             // forgets the player; the link and the shared session stay
    void reset();            // also drops the shared session, the link's key and the hero
    void reconnectServer();  // reset(), and a new connection
    void logout();           // reset(), closes the link, and the next start does not log in by itself

    bool getConnectionStatus() const;
    std::string getDefaultUserName() const;  // empty without a session
    std::string loginEmail() const;          // of the kept login reply

    // Whether the stored e-mail and password have logged in, so that the next start may use them. Any thread.
    static bool hasValidEmailAndPassword();
    static void setHasValidEmailAndPassword(bool isValid);

    const std::string& getInviteCode() const { return inviteCode; }

    // Settings of one character on one server: "v123456_77_1001_STAGELEVEL". The bare name before the login.
    std::string getFullKeyName(const std::string& name) const;

    void setGoogleAccountAndToken(const std::string& account, const std::string& token);  // EVT_GOOGLE_LOGIN
    void registerGoogleLoginCallback(std::function<void(int code)> callback);
    void notifyGoogleLoginResult(int code);

    // The sea area that the ship was in last, from 1; it names a chat channel. The first is the setter.
    int getSeaIndex(int index) { return seaAreaIndex = index; }

    int getSeaAreaIndex() const { return seaAreaIndex; }

    // The chat for a screen that knows a channel only by its ChannelIndex (chat/protocol_chat.cpp). One line
    // a second: false for one that comes sooner, which is dropped.
    bool sendChat(int channelIndex, const std::string& text);
    bool sendPrivateChat(const std::string& name, const std::string& text);
    void registerChatMessageCallback(std::function<void(const std::string&)> callback);  // outlasts a logout
    void unregisterChatMessageCallback();
    void dispatchChatMessageCallbacks(const std::string& data);

private:
    struct Listener;

    std::vector<std::shared_ptr<Listener>> listeners;
    std::function<void(int)> googleLoginCallback;
    std::string inviteCode;
    int seaAreaIndex = 0;
    std::function<void(const std::string&)> chatCallback;
    int64_t lastChatTime = 0;

    bool takeChatTurn();
    void keep(const Reply& reply);
    void keepLogin(const wire::EmailLoginResult& reply);
    void keepRegistration(const wire::RegisterUserResult& reply);
    void keepCity(const wire::GetCurrentCityDataResult& reply);
    void keepMainTaskStatus(const wire::SetMainTaskStatusResult& reply);
};

// Whether the server let the player in. It has two ways to say no.
bool isAccepted(const wire::EmailLoginResult& reply);
bool isAccepted(const wire::RegisterUserResult& reply);

inline ProtocolThread& protocol() {
    return ProtocolThread::getInstance();
}
