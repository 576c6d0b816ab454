// The way of every reply and push. First the hero takes the totals that it tells (net/totals.h), then come
// the receivers, each a table of the replies of one area (receiver.h), and last the screens (net/protocol.h):
// the models are current by then. What comes from the chat server goes to the chat alone. A request that came
// to nothing, and a refusal of which nobody has told the player, go to NRErrorHandler. Made by NRSingle. Main
// thread only.
#pragma once
#include <functional>
#include <vector>

#include "core/singleton.h"
#include "net/reply.h"

struct BaseNetMsgRequest;

struct NRNetRecver {
    enum class When { always, agreed, refused };

    struct Row {
        const ProtobufCMessageDescriptor* type;
        When when;
        std::function<void(const Reply&)> act;
    };

    NRNetRecver(std::initializer_list<Row> rows) : rows(rows) {}

    void OnMessageSuc(const Reply& reply) const;

private:
    std::vector<Row> rows;
};

class NRNetRecverManager : public SingletonPtr<NRNetRecverManager> {
public:
    NRNetRecverManager();

    void OnMsg(const Reply& reply);  // the way up to the screens

private:
    std::vector<NRNetRecver> chain;

    void handOn(const Reply& reply, const BaseNetMsgRequest* request);
};
