// The chain that every reply and push passes before a screen hears of it, so that the models are current by
// then. Each receiver is a table of the replies of one area (receiver.h). Made by NRSingle. Main thread only.
#pragma once
#include <memory>
#include <vector>

#include "app/singleton.h"
#include "net/reply.h"

class NRNetRecver;

class NRNetRecverManager : public SingletonPtr<NRNetRecverManager> {
public:
    NRNetRecverManager();
    ~NRNetRecverManager() override;

    // Hands the reply to one receiver after the other, until one consumes it.
    void OnMsg(const Reply& reply);

private:
    std::vector<std::unique_ptr<NRNetRecver>> receivers;

    void InitDefaultRecvers();
};
