/*
 * Runs the client's services on top of the engine fixture and records the events they push and the
 * windows they ask for. start() builds a Running, the server and a logged-in session, stop() drops
 * the first two, and restart() does both around a new scene. The records live in Running and begin
 * anew with a restart, while the undo list lasts until the destructor.
 */
#include "support/game_test.h"

#include <algorithm>
#include <map>
#include <ranges>

#include "app/registry.h"
#include "core/events.h"
#include "core/global_state.h"
#include "core/shared_context.h"
#include "data/models/hero.h"
#include "net/requests/account.h"
#include "net/totals.h"
#include "support/test_tables.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_manager.h"
#include "wire/hero.h"
#include "wire/login.h"

// Members die in reverse order, so the registry goes last, after the records and the replaced
// texts.
struct GameTest::Running {
    NRSingle registry;
    std::vector<EventName> events;
    KeysForTexts keys;
    std::map<_E_WINDOWS, std::string> windows;
};

GameTest::GameTest() {
    start();
}

GameTest::~GameTest() {
    stop();
    // Goes backwards so that a door hung twice first gets back its second-to-last room and then
    // the original one. The entries that do nothing keep the vectors alive to which watch() and
    // hear() gave references.
    for (const auto& undo : afterwards | std::views::reverse) undo();
}

void GameTest::start() {
    running = std::make_unique<Running>();
    startServer();
    NREventManager::getInstance().watcher = [this](EventName event) {
        // The pointer is already null while reset() destroys the old Running, so an event pushed
        // during that is dropped.
        if (running) running->events.push_back(event);
    };
    UIManager::getInstance().watcher = [this](_E_WINDOWS id, const std::string& parameter) {
        if (running) running->windows[id] = parameter;
    };
    NRSceneManager::setNextScene(SCENE_TAG::none);  // in place of the login
    netContext().session = {USER_ID, SESSION_ID, CHARACTER_ID};
    globalState().setLoginState(E_G_LOGIN_STATE::loggedIn);
}

void GameTest::stop() {
    stopServer();
    running.reset();
}

void GameTest::restart() {
    stop();
    app().show(make<Scene>());
    frames();
    start();
}

void GameTest::showRealTexts() {
    running->keys.undo();
}

// Totals that are left out keep the hero's present value and are not written to the server's
// books: owns({.coins = 500}) changes coins on both sides and leaves the golds alone.
void GameTest::owns(const Totals& totals) {
    auto purse = wire::fresh<wire::GetMyMoneyResult>();
    purse.coins = totals.coins.value_or(hero().coins());
    purse.golds = totals.golds.value_or(hero().golds());
    purse.sailor_coins = totals.sailorCoins.value_or(hero().sailorCoins());
    takeTotals({.message = &purse.base});
    hero().setNovicesProgress(totals.exp.value_or(hero().exp()), totals.fame.value_or(hero().fame()));

    const std::pair<const char*, std::optional<int64_t>> books[] = {{"coins", totals.coins},
        {"golds", totals.golds}, {"sailorCoins", totals.sailorCoins}, {"exp", totals.exp},
        {"fame", totals.fame}};
    for (const auto& [name, total] : books)
        if (total) serverRemembers(name, std::to_string(*total));
}

void GameTest::logIn(const std::string& answer) {
    answers<wire::EmailLoginResult>(answer);
    request::SendUserEmailLogin("anne@sea", "secret");
    // Comes before settle(), so it drops the login request but not what settling sends.
    forgetSent();
    settle();
}

int GameTest::pushed(EventName id) const {
    return std::ranges::count(events(), id);
}

const std::vector<EventName>& GameTest::events() const {
    return running->events;
}

void GameTest::forgetEvents() {
    running->events.clear();
}

std::optional<std::string> GameTest::askedFor(_E_WINDOWS id) const {
    return running->windows.contains(id) ? std::optional(running->windows.at(id)) : std::nullopt;
}
