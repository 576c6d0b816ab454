// The client without a window: all its services, in an empty scene, logged in as user 7 with session 8 and
// character 9. They end after each test. test_server.h tells how the server answers.
//
//     const auto& opened = watch(doors::store);
//     ...
//     EXPECT_EQ(opened.size(), 1u);
//     EXPECT_EQ(pushed(EVT_MONEY_CHANGED), 1);
#pragma once
#include <memory>
#include <string>
#include <tuple>
#include <vector>

#include "core/doors/door.h"
#include "core/things.h"
#include "data/data_utils.h"
#include "support/engine_test.h"
#include "support/test_server.h"
#include "ui/framework/window_manager.h"

class GameTest : public EngineTest, public TestServer {
protected:
    static constexpr int USER_ID = 7, SESSION_ID = 8, CHARACTER_ID = 9;

    GameTest();
    ~GameTest() override;

    // As if the player started the app again: new services, the same settings and files.
    void restart();

    // Every text key reads as itself, unless a test asks for this. Rows of its own: support/test_tables.h.
    void showRealTexts();

    // What the player has from now on, in the server's books too: owns({.coins = 500, .exp =
    // GetLevelExp(9)}).
    void owns(const Totals& totals);

    // Asks for a login, which the server answers with these values. Settles.
    void logIn(const std::string& answer);

    // The bus since the start, or since forgetEvents().
    int pushed(EventName id) const;  // how often
    const std::vector<EventName>& events() const;
    void forgetEvents();

    // The parameter with which the window was last asked for, also one that is not built; none if it was not.
    std::optional<std::string> askedFor(_E_WINDOWS id) const;

    // Puts another room behind a door, until the test ends.
    template <class Signature, class Room>
    void hang(Door<Signature>& door, Room room) {
        afterwards.push_back([&door, old = door.open] { door.open = old; });
        door.open = std::move(room);
    }

    // The arguments of every call through the door from now on. Its room is not entered.
    template <class Result, class... Arguments>
    const auto& watch(Door<Result(Arguments...)>& door) {
        const auto calls = std::make_shared<std::vector<std::tuple<std::decay_t<Arguments>...>>>();
        afterwards.push_back([calls] {});
        hang(door, [calls](Arguments... arguments) {
            calls->emplace_back(arguments...);
            return Result();
        });
        return *calls;
    }

    // What an event carries, each time from now on.
    template <class Value>
    const std::vector<Value>& hear(const Event<Value>& event) {
        const auto values = std::make_shared<std::vector<Value>>();
        afterwards.push_back([values] {});
        NREventManager::RegEvent1(
            event, [values](const Value& value) { values->push_back(value); }, nullptr);
        return *values;
    }

private:
    struct Running;

    std::unique_ptr<Running> running;
    std::vector<std::function<void()>> afterwards;

    void start();
    void stop();
};
