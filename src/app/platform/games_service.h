// Google Play Games, as far as the game uses it (gpgs_manager.h). An implementation may call the handlers on
// any thread. The one that is built in is local_games_service.h.
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct Player {
    std::string id, name;
};

struct TurnBasedMatch {
    enum class Status { none, invited, theirTurn, myTurn, pendingCompletion, completed, cancelled };

    struct Participant {
        std::string playerId;
        bool canPlay = true;  // has joined, is invited or is yet to be
    };

    std::string id;
    Status status = Status::none;
    std::vector<Participant> participants;
    int automatchingSlots = 0;
    bool hasData = false;  // somebody has taken a turn
};

class GamesService {
public:
    static constexpr int VALID = 1, REFUSED = -1;  // the status of an answer

    enum class AuthOperation { signIn, signOut };
    enum class ActivityEvent { created, started, resumed, paused, stopped, savesState, destroyed, result };
    enum class MatchAction { leaveInMyTurn, leaveInTheirTurn, cancel, dismiss, rematch, confirmCompletion };

    struct Setup {
        std::string oauthScope;
        std::function<void(AuthOperation)> authStarted;
        std::function<void(AuthOperation, int status)> authFinished;
        std::function<void()> matchEvent = nullptr, invitationEvent = nullptr;
    };

    struct MatchConfig {
        int minimumAutomatching = 0, maximumAutomatching = 0;
        std::vector<std::string> invitedPlayerIds;
    };

    using MatchAnswer = std::function<void(int status, const TurnBasedMatch&)>;

    virtual ~GamesService() = default;

    virtual void OnActivity(ActivityEvent event) = 0;  // on the activity's thread

    virtual bool IsAuthorized() const = 0;
    virtual void StartAuthorizationUI() = 0;
    virtual void SignOut() = 0;
    virtual Player FetchSelfBlocking() = 0;

    virtual void Unlock(const std::string& achievement) = 0;
    virtual void Increment(const std::string& achievement, uint32_t steps) = 0;
    virtual void SubmitScore(const std::string& leaderboard, uint64_t score) = 0;
    virtual void ShowAchievementsUI() = 0;
    virtual void ShowLeaderboardUI(const std::string& leaderboard) = 0;

    virtual void CreateTurnBasedMatch(const MatchConfig& config, MatchAnswer answer) = 0;
    virtual void ShowPlayerSelectUI(
        int fewest, int most, std::function<void(int status, const MatchConfig&)> answer) = 0;
    virtual void ShowMatchInboxUI(MatchAnswer answer) = 0;
    virtual void ActOnMatch(
        MatchAction action, const TurnBasedMatch& match, std::function<void(int status)> answer) = 0;
};
