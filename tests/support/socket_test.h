// The client against the practice server, over real sockets on the loopback address.
#pragma once
#include <thread>

#include "core/doors/session.h"
#include "core/events.h"
#include "core/global_state.h"
#include "core/server_list.h"
#include "core/shared_context.h"
#include "host/practice/server.h"
#include "net/link_machine.h"
#include "net/protocol.h"
#include "net/reply.h"
#include "net/requests/account.h"
#include "net/socket_holder.h"
#include "support/game_test.h"

using Lines = std::vector<std::string>;

// A millisecond of the game's clock for each real one, so that no request times out by itself.
inline bool until(const std::function<bool()>& condition) {
    for (int step = 0; step < 8000 && !condition(); ++step) {
        app().step(0.001);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return condition();
}

class PracticeTest : public GameTest {
protected:
    practice::Server server;

    PracticeTest() {
        server.serveThisClient();
        ServerManager::getInstance().OnServerListResponse(200, server.serverList());
    }

    int heardByServer(const std::string& name) { return std::ranges::count(server.heard(), name); }
};

// The client as the player has it, logged out.
class LoginTest : public PracticeTest {
protected:
    const RefPtr<Node> screen = make<Node>();
    Lines heard;

    LoginTest() {
        globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
        netContext().resetSession();
        stopServer();
        netWorker().backend().useLinks(std::make_unique<NRSocketHolder>(netWorker().backend()));
        netWorker().ReConnect();
        protocol().registerMessageCallback(*screen, [this](const Reply& reply) {
            heard.push_back(
                (reply.type ? reply.type->name : "notice") + (" " + std::to_string(reply.failed)));
        });
    }

    bool hears(const std::string& line) {
        return until([&] { return std::ranges::count(heard, line) > 0; });
    }

    void startLogin(const char* password = "open sesame") {
        heard.clear();
        NREventManager::PushEvent(EVT_CONNECT_SELECTED_SERVER);
        request::SendUserEmailLogin("marco@example.org", password);
    }
};
