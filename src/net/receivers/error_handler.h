// The failures that no screen has to tell itself: a time-out, a lost link, and the codes that the table
// SDServerErrorCode lists. Every other refusal is shown by the screen that asked.
#pragma once
#include "app/singleton.h"
#include "net/reply.h"

class NRErrorHandler : public SingletonPtr2<NRErrorHandler> {
public:
    // The request that timed out last, for whoever looks into a stalled link.
    const ProtobufCMessageDescriptor* lastMsgType = nullptr;
    int lastMsgStatus = 0;

    static void OnMessageErr(const Reply& reply);  // nothing usable came back on the game link
};
