// Stands in for the games service: it signs in whoever asks, and remembers that, the achievements and the
// best scores in the device's settings. Its screens are lines in the log. It knows no other players, so a
// match finds no opponent.
#pragma once
#include "app/platform/games_service.h"

class LocalGamesService : public GamesService {
public:
    explicit LocalGamesService(Setup setup);

    bool isUnlocked(const std::string& achievement) const;
    uint64_t stepsOf(const std::string& achievement) const;
    uint64_t bestScore(const std::string& leaderboard) const;

    void OnActivity(ActivityEvent event) override;  // a player who was signed in is so again when it starts

    bool IsAuthorized() const override;
    void StartAuthorizationUI() override;
    void SignOut() override;
    Player FetchSelfBlocking() override;

    void Unlock(const std::string& achievement) override;
    void Increment(const std::string& achievement, uint32_t steps) override;
    void SubmitScore(const std::string& leaderboard, uint64_t score) override;
    void ShowAchievementsUI() override;
    void ShowLeaderboardUI(const std::string& leaderboard) override;

    void CreateTurnBasedMatch(const MatchConfig& config, MatchAnswer answer) override;
    void ShowPlayerSelectUI(
        int fewest, int most, std::function<void(int, const MatchConfig&)> answer) override;
    void ShowMatchInboxUI(MatchAnswer answer) override;
    void ActOnMatch(
        MatchAction action, const TurnBasedMatch& match, std::function<void(int)> answer) override;

private:
    Setup setup;

    void authorize(AuthOperation operation);
};
