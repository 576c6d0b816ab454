// The network thread's half of NRNetWorker: the state of the game link (link_machine.cpp) and the way of each
// request to its reply (link_traffic.cpp). It moves in ticks. Each link has one request under way at a time,
// and what expects no reply leaves together with the request behind it. The two links don't wait for each
// other.
//
// The two threads meet only here: orders go in and finished pairs come out under one mutex.
#pragma once
#include <atomic>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <vector>

#include "net/exchange.h"
#include "net/link_cipher.h"
#include "net/links.h"
#include "net/socket_state.h"

class LinkMachine {
public:
    using Pair = std::shared_ptr<BaseNetMsgPair>;

    ~LinkMachine();

    // ---- Main thread

    void useLinks(std::unique_ptr<Links> other);
    void stop();  // no more ticks
    void queue(Pair pair);
    void requestState(E_SOCKET_STATE state);  // in place of one that is not entered yet
    // The game requests made so far still leave on the old connection, without a reply.
    void requestConnection(E_SOCKET_STATE firstState, Address server);
    void requestChat(std::optional<Address> server);  // nothing takes the request back
    void requestChatEnd(bool wanted);
    std::vector<Pair> takeFinished();

    // ---- Both threads

    LinkCipher cipher;

    E_SOCKET_STATE state() const { return curState; }

    bool stateChangePending() const;
    LinkStatus status(wire::Link link) const;  // as of the last tick

    // ---- Network thread

    void StatesTimer();   // one tick
    bool isBusy() const;  // false: no tick is needed until somebody wakes the links
    void ThreadSafeAppendRspMsg(BaseNetMsgResponse response);

    // False while the main thread has to catch up: with a login reply, which may bring a key, or with a
    // flood.
    bool takesMore(wire::Link link) const;

private:
    struct Orders {
        std::optional<E_SOCKET_STATE> state;
        std::optional<Address> gameServer, chatServer;
        bool endsChat = false;
        std::vector<Pair> lastWords;  // for the connection that the game server's takes the place of
        std::vector<Pair> requests;
    };

    mutable std::mutex queueMutex;
    Orders orders;
    std::vector<Pair> sharedRecvList;
    std::atomic<size_t> backlog = 0;  // roughly the bytes of sharedRecvList

    std::atomic<E_SOCKET_STATE> curState = E_SOCKET_STATE::init, nextState = E_SOCKET_STATE::init;
    std::atomic<LinkStatus> gameStatus = LinkStatus::closed, chatStatus = LinkStatus::closed;

    Address gameServer;
    double connectStartTime = 0;
    std::deque<Pair> waitSendList;             // not written whole yet, in their order
    std::deque<Pair> pendingList;              // written, and waiting for the reply
    std::weak_ptr<BaseNetMsgPair> loginReply;  // expires when the main thread has dispatched it
    std::unique_ptr<Links> links;

    void order(const std::function<void(Orders&)>& change);
    Orders BackendSwapMessages();
    void EnterStates();
    void UpdateStates();
    void updateConnecting();
    void updateConnected();
    void updateChat(const Orders& taken);

    void BackendSendReq(wire::Link link);
    bool isReady(wire::Link link) const;  // open, and no key is due
    bool writeNext(wire::Link link);      // false: there is none, or the link has not taken it whole
    void sayLastWords(std::vector<Pair> words);
    bool TimeoutPacketHandle();
    void finish(Pair pair, BaseNetMsgResponse response);
    void ClearPendingAndWaitMsg();  // of the game link; they get no reply
    void endChatRequests();
};
