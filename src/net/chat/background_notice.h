// While the app is in the background the main thread stands still, so the network thread itself turns a
// private line into a notification of the system.
#pragma once
#include <protobuf-c/protobuf-c.h>

class NRBgMsgDispatcher {
public:
    // For each packet of the chat link, before the main thread can take it. Network thread.
    static void DispatchChatMessageCallbacks(const ProtobufCMessage& message);
};
