// The failures that no screen has to tell itself: a time-out, a lost link, and every refusal of which neither
// a receiver nor a screen has said a word. For those that the table SDServerErrorCode lists, most of them for
// want of money, there is a prompt. Of the rest a toast says that it didn't work, if the player had asked.
#pragma once
#include "core/singleton.h"
#include "net/reply.h"

class NRErrorHandler : public SingletonPtr2<NRErrorHandler> {
public:
    // The request that timed out last, for whoever looks into a stalled link.
    const ProtobufCMessageDescriptor* lastMsgType = nullptr;
    int lastMsgStatus = 0;

    static void OnMessageErr(const Reply& reply);  // nothing came back on the game link
    static void OnUntoldRefusal(const Reply& reply, bool playerHasAsked);
};
