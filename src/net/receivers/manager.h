// The chain that every reply and push passes before a screen hears of it, so that the models are current by
// then. First the hero takes the totals that it tells (net/totals.h). Each receiver is a table of the replies
// of one area (receiver.h). What comes from the chat server goes to the chat alone, and a request that came
// to nothing to NRErrorHandler. Made by NRSingle. Main thread only.
#pragma once
#include <functional>
#include <vector>

#include "core/singleton.h"
#include "net/reply.h"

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

    void OnMsg(const Reply& reply);

private:
    std::vector<NRNetRecver> chain;
};
