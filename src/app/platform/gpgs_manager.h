// The game's only contact with the games service: sign-in, achievements, leaderboards and turn-based matches.
// The activity starts the service, on its own thread and perhaps before the launch; until then every
// operation does nothing. All else is main-thread, the service's answers too. Matches report through the
// engine's notices.
#pragma once
#include <memory>

#include "app/platform/games_service.h"
#include "core/singleton.h"

class GPGSManager : public SingletonPtr2<GPGSManager> {
public:
    using Builder = std::function<std::shared_ptr<GamesService>(GamesService::Setup)>;

    static constexpr int NEXT_IS_AUTOMATCHED = -1, NO_NEXT_PARTICIPANT = -2;

    bool isSignedIn = false;  // by the last authorisation that finished
    TurnBasedMatch currentMatch;

    // Any thread. The service is built once and stays until it is released.
    static void InitServices(const Builder& build);
    static void ReleaseServices();
    static std::shared_ptr<GamesService> GetGameServices();

    static void BeginUserInitiatedSignIn();

    // These need a player who is signed in.
    static void SignOut();
    static void UnlockAchievement(const std::string& id);
    static void IncrementAchievement(const std::string& id, uint32_t steps);
    static void SubmitHighScore(const std::string& leaderboard, uint64_t score);
    static void ShowAchievements();
    static void ShowLeaderboard(const std::string& leaderboard);

    // Three ways to a current match, and what can be done with it (gpgs_matches.cpp).
    static void QuickMatch();
    static void InviteFriend();
    static void ShowMatchInbox();
    static void LeaveMatch();
    static void CancelMatch();
    static void DismissMatch();
    static void Rematch();
    static void ConfirmPendingCompletion();
    static int GetNextParticipant();  // an index, or one of the two constants
    static void TakeTurn();           // tells the screens; no turn goes to the service
};
