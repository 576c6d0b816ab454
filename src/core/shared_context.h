// What a login leaves behind: the ids that every request carries. Made by NRSingle. Main thread only.
#pragma once
#include <optional>

#include "core/singleton.h"

struct UserSession {
    int userId = 0, sessionId = 0;
    int characterId = 0;  // 0 after a registration
};

class NRNetSharedContext : public SingletonPtr<NRNetSharedContext> {
public:
    std::optional<UserSession> session;  // none before the login

    // The link keeps its key as long as it lasts, since the last requests still need it.
    void resetSession() { session.reset(); }
};

inline NRNetSharedContext& netContext() {
    return NRNetSharedContext::getInstance();
}
