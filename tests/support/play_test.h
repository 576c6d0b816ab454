// The whole client from its splash on, with its real texts, played by steps (host/desktop/steps.h) against
// the practice server. Unlike a GameTest it keeps no record of what happens.
//
//     start();
//     ASSERT_TRUE(play("include parts/login.steps\ntap button_market"));
#pragma once
#include <optional>

#include "app/registry.h"
#include "host/desktop/steps.h"
#include "host/practice/server.h"
#include "support/engine_test.h"

class PlayTest : public EngineTest {
protected:
    enum class Way { direct, overSockets };

    practice::Server server;
    std::function<void()> afterEachFrame;
    int framesToAnswer = 1;  // more for a slow server, not over sockets

    PlayTest();
    ~PlayTest() override;

    // Ends the client while the members of a derived fixture, which hooks may use, still live.
    void TearDown() override;

    void start(Way way = Way::direct);
    testing::AssertionResult play(const std::string& steps);  // a failure tells what is on the screen
    void letPass(int count = 1);                              // with the server at work

    static bool isSailing();
    // What the client shows otherwise than the server has it: what the player owns, and where the fleet is.
    // Empty if all is well, or soon is.
    std::string astray();

private:
    std::optional<NRSingle> client;
    std::optional<StepPlayer> player;
    std::function<void()> answerRequests;  // null over sockets
    int framesPassed = 0;

    void startClient(Way way);
    std::string placeFault();
};
