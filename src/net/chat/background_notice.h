// While the app is in the background the main thread stands still, so the network thread itself turns a
// private line into a notification of the system.
#pragma once
#include <protobuf-c/protobuf-c.h>

#include <optional>
#include <string>

class NRBgMsgDispatcher {
public:
    // For each packet of the chat link, before the main thread can take it. Network thread.
    static void DispatchChatMessageCallbacks(const ProtobufCMessage& message);

    // The title of the notifications from now on; none while the app is in front. Main thread.
    static void notifyUnder(std::optional<std::string> title);
};
