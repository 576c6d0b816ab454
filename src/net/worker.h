// The game's way to its two servers. Requests go in with AppendFrontedMsg; once a frame the replies that have
// come are handed on (receivers/manager.h), and the loading window is kept open while a counted request
// waits. Made by NRSingle. Main thread only.
//
// This is the main thread's half. The other half is LinkMachine (link_machine.h), which runs on the network
// thread: it connects, writes one request of each link at a time, pairs replies and gives up on late ones.
#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "core/events.h"
#include "core/singleton.h"
#include "core/ticker.h"
#include "engine/core/object.h"
#include "net/proto/message.h"
#include "net/reply.h"
#include "net/socket_state.h"

class LinkMachine;
struct BaseNetMsgPair;
struct BaseNetMsgRequest;

struct SendOptions {
    Node* asker = nullptr;          // the reply names it, if it still lives
    bool countsForLoading = false;  // the loading window shows until the reply is in. Game link only
    bool forPlayer = false;         // he has asked for it, and is told of a refusal
    double pauseAfterRefusal = 0;   // in seconds, before it is asked again; 0 for never
    bool letsOthersPass = false;    // it leaves when the game link is free
    int timeoutSec = 0;             // below 1: 180
    bool expectsReply = true;       // false for the acknowledgements of the chat
};

class NRNetWorker : public SingletonPtr<NRNetWorker>, public NRGlobalTicker, public NRBasicObject {
public:
    NRNetWorker();
    ~NRNetWorker() override;
    void stopThreads() override;
    void Tick(float frameTime) override;

    // Packs the message at once and queues it for the link that its type names:
    //     AppendFrontedMsg(message.base, wire::type<M>, {.asker = asker, .countsForLoading = true});
    // False when nothing was queued: it is too large, or a CheckMailBox while one still waits.
    bool AppendFrontedMsg(
        const ProtobufCMessage& message, const wire::Type& type, const SendOptions& options = {});
    bool HasSameTypedWaitMsg(const wire::Type& type) const;

    // The game link. It also opens on EVT_CONNECT_SELECTED_SERVER and EVT_RECONNECT, and never by itself.
    // Game requests from before a new connection, and those made while it is down, get no reply.
    void Startup();             // back to the state before the first connection
    void Pause();               // closes it, which is told like a lost link
    void closeQuietly();        // an open one; what waits on it gets no reply
    void ReConnect();           // closes it quietly and opens a new one
    void OpenConnectLoading();  // the loading window shows while it is being opened
    void stopWaiting();         // the loading window no longer shows for what is under way
    E_SOCKET_STATE curState() const;
    bool stateChangePending() const;
    bool isSettled() const;  // the game link is neither being opened nor being closed
    bool IsConnectedLogicServer() const;

    // Enciphers the game link in both directions from here on. Call it while the accepted login or
    // registration reply is dispatched: the link stands still until that dispatch is over. An empty password
    // keys nothing.
    void keyLink(std::string_view linkPassword);

    // The chat link. When it closes or breaks, each of its requests ends with a LINK_LOST reply.
    void SetActiveConnectChat(bool wanted);
    void SetActiveDisconnectChat(bool wanted);
    bool IsConnectedChatServer() const;
    bool IsConnectingChatServer() const;

    bool isWaiting() const { return !sameTypedWaitList.empty(); }  // for a reply, on either link

    // The player sees what has become of his request. Notices, questions and pop-ups note it by themselves; a
    // handler does when a refusal shows in another way, such as by a page that says why it is empty.
    void noteTold() { wasTold = true; }

    bool isTold() const { return wasTold; }

    // Whom each reply is handed to, with what it answers, if anything.
    std::function<void(const Reply&, const BaseNetMsgRequest*)> hearer;

    LinkMachine& backend() { return *machine; }  // for tests that bring other links

    // Hears of every request that is queued. For tests.
    std::function<void(const ProtobufCMessage&, const SendOptions&)> watcher;

private:
    // A request whose reply has not been dispatched yet. The pointer expires when the network thread drops
    // it.
    struct Waiting {
        std::weak_ptr<BaseNetMsgPair> pair;
        wire::Type type;
        bool countsForLoading;
    };

    std::unique_ptr<LinkMachine> machine;
    std::vector<Waiting> sameTypedWaitList;
    std::deque<std::shared_ptr<BaseNetMsgPair>> patientRequests;  // they are in that list too
    const RefPtr<Object> ownClock = make<Object>();               // of what no screen has asked for
    bool wasTold = false;                                         // of the reply that goes round
    int lastSerial = 0;
    bool connectLoading = false;
    int loadingCloseCountdown = 0;

    void OnReconnectSignal();
    void connectThrough(E_SOCKET_STATE state);
    void FrontendDispatchRsp(const std::shared_ptr<BaseNetMsgPair>& pair);
    void askAgain(const std::shared_ptr<BaseNetMsgPair>& refused);
    void updateLoadingWindow();
    void sendPatientRequest();
};

inline NRNetWorker& netWorker() {
    return NRNetWorker::getInstance();
}
