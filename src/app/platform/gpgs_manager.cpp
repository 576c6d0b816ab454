/*
 * Holds the one games service and passes the game's requests on to it. InitServices builds it, and
 * from then on each operation takes its own shared pointer, checks whether the player is signed
 * in, and calls the service without holding the lock. ReleaseServices drops the pointer, after
 * which the operations do nothing until the next InitServices.
 */
#include "app/platform/gpgs_manager.h"

#include <mutex>

#include "core/deployment.h"
#include "engine/core/app.h"
#include "engine/core/log.h"

namespace {

using AuthOperation = GamesService::AuthOperation;

// Guards the pointer alone, because the activity's thread sets it while the main thread reads it.
// It does not guard the calls made on the service.
std::mutex servicesLock;
std::shared_ptr<GamesService> gameServices;

void OnAuthActionStarted(AuthOperation operation) {
    logLine("OnAuthActionStarted");
    logLine(operation == AuthOperation::signIn ? "Signing In..." : "Signing Out...");
}

void OnAuthActionFinished(AuthOperation operation, int status) {
    logLine("Sign in finished with a result of %d", status);
    // The service may answer on any thread, but isSignedIn belongs to the main thread, so the
    // write is posted there.
    app().post([status] { GPGSManager::getInstance().isSignedIn = status == GamesService::VALID; });
    logLine("OnAuthActionFinished");
    logLine(operation == AuthOperation::signIn ? "Signing In." : "Signing Out.");
}

// The service, when the player is signed in; the deed is logged then.
std::shared_ptr<GamesService> signedInFor(const char* deed) {
    const auto service = GPGSManager::GetGameServices();
    if (!service || !service->IsAuthorized()) return nullptr;
    logLine("%s", deed);
    return service;
}

}  // namespace

void GPGSManager::InitServices(const Builder& build) {
    logLine("Initializing Services");
    const std::lock_guard guard(servicesLock);
    // A repeated call keeps the existing service and does not run `build`. The lock is held while
    // `build` runs, so the builder must not call GetGameServices, which takes the same lock.
    if (!gameServices) {
        logLine("Uninitialized services, so creating");
        gameServices = build({deployment::value("games_oauth_scope"), OnAuthActionStarted,
            OnAuthActionFinished, [] { logLine("TurnBasedMultiplayerEvent callback"); },
            [] { logLine("MultiplayerInvitationEvent callback"); }});
    }
    logLine("Created");
}

void GPGSManager::ReleaseServices() {
    const std::lock_guard guard(servicesLock);
    // An operation that is under way on another thread holds its own pointer, so the service ends
    // only when that one is gone too.
    gameServices = nullptr;
}

std::shared_ptr<GamesService> GPGSManager::GetGameServices() {
    const std::lock_guard guard(servicesLock);
    return gameServices;
}

void GPGSManager::BeginUserInitiatedSignIn() {
    const auto service = GetGameServices();
    // The reverse of signedInFor: this goes on only while the player is not yet authorised.
    if (!service || service->IsAuthorized()) return;
    logLine("StartAuthorizationUI");
    service->StartAuthorizationUI();
}

void GPGSManager::SignOut() {
    if (const auto service = signedInFor("SignOut")) service->SignOut();
}

void GPGSManager::UnlockAchievement(const std::string& id) {
    if (const auto service = signedInFor("Achievement unlocked")) service->Unlock(id);
}

void GPGSManager::IncrementAchievement(const std::string& id, uint32_t steps) {
    if (const auto service = signedInFor("Achievement Increase")) service->Increment(id, steps);
}

void GPGSManager::SubmitHighScore(const std::string& leaderboard, uint64_t score) {
    if (const auto service = signedInFor("High score submitted")) service->SubmitScore(leaderboard, score);
}

void GPGSManager::ShowAchievements() {
    if (const auto service = signedInFor("Show achievement")) service->ShowAchievementsUI();
}

void GPGSManager::ShowLeaderboard(const std::string& leaderboard) {
    if (const auto service = signedInFor("Show leaderboard")) service->ShowLeaderboardUI(leaderboard);
}
