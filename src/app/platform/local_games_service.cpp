/*
 * Keeps every fact about the player as a number in the settings, so the object itself holds only
 * the setup with its callbacks. All reads go through recall and all writes through remember, which
 * puts a prefix and an id together into one key. Signing in, signing out and the return of a
 * signed-in player at the start share authorize, which reports to the setup before and after it
 * stores the new state. The calls about matches answer with REFUSED before they return.
 */
#include "app/platform/local_games_service.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/log.h"
#include "engine/files/settings.h"

namespace {

// A whole key; the three below are prefixes that take an id. Values of earlier runs are found only
// under the same texts.
constexpr const char* SIGNED_IN = "games_signed_in";
constexpr const char* UNLOCKED = "games_unlocked_";
constexpr const char* STEPS = "games_steps_";
constexpr const char* SCORE = "games_score_";

// A text without a number gives 0, which the callers read as signed out, locked, no steps or no
// score.
uint64_t recall(const std::string& key) {
    return std::strtoull(settings().getText(key).c_str(), nullptr, 10);
}

// A bool arrives here as 1 or 0, and recall's callers turn any number but 0 back into true.
void remember(const std::string& key, uint64_t number) {
    settings().setText(key, std::to_string(number));
    settings().flush();
}

}  // namespace

LocalGamesService::LocalGamesService(Setup setup) : setup(std::move(setup)) {}

bool LocalGamesService::isUnlocked(const std::string& achievement) const {
    return recall(UNLOCKED + achievement);
}

uint64_t LocalGamesService::stepsOf(const std::string& achievement) const {
    return recall(STEPS + achievement);
}

uint64_t LocalGamesService::bestScore(const std::string& leaderboard) const {
    return recall(SCORE + leaderboard);
}

void LocalGamesService::OnActivity(ActivityEvent event) {
    if (event == ActivityEvent::started && IsAuthorized()) authorize(AuthOperation::signIn);
}

bool LocalGamesService::IsAuthorized() const {
    return recall(SIGNED_IN);
}

void LocalGamesService::StartAuthorizationUI() {
    authorize(AuthOperation::signIn);
}

void LocalGamesService::SignOut() {
    authorize(AuthOperation::signOut);
}

void LocalGamesService::authorize(AuthOperation operation) {
    const bool signedIn = operation == AuthOperation::signIn;
    setup.authStarted(operation);
    // Stored between the two callbacks: authStarted still finds the old answer in IsAuthorized,
    // authFinished the new one.
    remember(SIGNED_IN, signedIn);
    setup.authFinished(operation, signedIn ? VALID : REFUSED);
}

Player LocalGamesService::FetchSelfBlocking() {
    return {"local", "Player"};
}

void LocalGamesService::Unlock(const std::string& achievement) {
    remember(UNLOCKED + achievement, true);
}

void LocalGamesService::Increment(const std::string& achievement, uint32_t steps) {
    // 7 stored steps and 3 more give 10. The sum unlocks nothing here; only Unlock writes that
    // key.
    remember(STEPS + achievement, stepsOf(achievement) + steps);
}

void LocalGamesService::SubmitScore(const std::string& leaderboard, uint64_t score) {
    // With 500 stored, a score of 300 writes 500 again, so the best never sinks.
    remember(SCORE + leaderboard, std::max(score, bestScore(leaderboard)));
}

void LocalGamesService::ShowAchievementsUI() {
    logLine("games service: the achievements");
}

void LocalGamesService::ShowLeaderboardUI(const std::string& leaderboard) {
    logLine("games service: best score of %s is %s", leaderboard.c_str(),
        std::to_string(bestScore(leaderboard)).c_str());
}

void LocalGamesService::CreateTurnBasedMatch(const MatchConfig&, MatchAnswer answer) {
    answer(REFUSED, {});
}

void LocalGamesService::ShowPlayerSelectUI(int, int, std::function<void(int, const MatchConfig&)> answer) {
    answer(REFUSED, {});
}

void LocalGamesService::ShowMatchInboxUI(MatchAnswer answer) {
    answer(REFUSED, {});
}

void LocalGamesService::ActOnMatch(MatchAction, const TurnBasedMatch&, std::function<void(int)> answer) {
    answer(REFUSED);
}
