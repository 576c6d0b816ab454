// The keep-alive: when the game server has said nothing for 30 seconds to a player who is logged in, a ping
// goes out, so that an idle link either proves alive or times out. It also remembers how the login was
// started.
#pragma once
#include "core/singleton.h"
#include "core/ticker.h"

struct Reply;

enum class LoginMethod { none, email, google, gameCenter };

class NRLoginHandler : public SingletonPtr2<NRLoginHandler>, public NRGlobalTicker {
public:
    LoginMethod loginMethod = LoginMethod::email;

    void Tick(float frameTime) override;
    void OnRecvMsg(const Reply& reply);  // every reply and push of the game link, refusals too

private:
    double lastReplyTime = 0;  // or that of the last ping
    int tickCount = 0;
};
