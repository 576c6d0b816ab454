// Whether the player is logged in. Leaving the state "logged in" is the logout: it pushes EVT_LOGOUT and then
// clears every eager service.
#pragma once
#include <atomic>
#include <vector>

#include "core/events.h"
#include "core/singleton.h"

enum class E_G_LOGIN_STATE { none, loggedIn, loggedOut };

class NRGlobalState : public SingletonPtr<NRGlobalState>, public NRBasicObject {
public:
    std::vector<int> blockedIds;  // the characters on the player's block list

    NRGlobalState();

    E_G_LOGIN_STATE getLoginState() const { return loginState; }

    bool isLoggedIn() const { return loginState == E_G_LOGIN_STATE::loggedIn; }

    void setLoginState(E_G_LOGIN_STATE state);  // from logged out to logged in pushes EVT_LOGIN

    void OnLogoutClear() override { blockedIds.clear(); }

    bool getAppBackGround() const { return appBackGround; }  // any thread

    void setAppBackGround(bool inBackground) { appBackGround = inBackground; }

private:
    E_G_LOGIN_STATE loginState = E_G_LOGIN_STATE::none;
    std::atomic<bool> appBackGround = false;
};

inline NRGlobalState& globalState() {
    return NRGlobalState::getInstance();
}
