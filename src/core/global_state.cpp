/*
 * Turns changes of the login state into events; a repeated state, or a step from none to logged
 * in, pushes nothing.
 */
#include "core/global_state.h"

#include <utility>

#include "core/doors/session.h"

using enum E_G_LOGIN_STATE;

NRGlobalState::NRGlobalState() {
    NREventManager::RegEvent0(
        EVT_NET_ERROR, [this] { setLoginState(loggedOut); }, this);
}

void NRGlobalState::setLoginState(E_G_LOGIN_STATE state) {
    const E_G_LOGIN_STATE before = std::exchange(loginState, state);
    if (before == loggedIn && state == loggedOut) {
        // Comes before the clearing, so listeners can still read what the services hold.
        NREventManager::PushEvent(EVT_LOGOUT);
        SingletonManager::OnLogout();
    }
    if (before == loggedOut && state == loggedIn) NREventManager::PushEvent(EVT_LOGIN);
}
