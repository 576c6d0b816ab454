// What a login leaves behind: the ids that every request carries, and the key of the game link. Made by
// NRSingle. Main thread only.
#pragma once
#include <optional>
#include <string_view>

#include "app/singleton.h"

struct UserSession {
    int userId = 0, sessionId = 0;
    int characterId = 0;  // 0 after a registration
};

class NRNetSharedContext : public SingletonPtr<NRNetSharedContext> {
public:
    std::optional<UserSession> session;  // none before the login

    // Enciphers the game link in both directions from here on. Call it while the accepted login or
    // registration reply is dispatched: the link stands still until that dispatch is over. An empty password
    // keys nothing.
    void keyLink(std::string_view linkPassword);

    // The key goes with the link.
    void resetSession();
};

inline NRNetSharedContext& netContext() {
    return NRNetSharedContext::getInstance();
}
