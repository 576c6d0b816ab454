// The battles of a maze. The server settles each when a monster has caught the hero; this plays its blows
// back on a stage above the fog, and tells the outcome on the bus. The scene manager owns and ticks it.
#pragma once
#include <list>

#include "core/events.h"
#include "game/maze/round_frame.h"

namespace wire {
struct MazeBattleData;
struct MazeBattleResult;
}  // namespace wire

class LWRoundRunner : public NRBasicObject {
public:
    void InitRunner();  // for a new level
    void TickRoundRunner(float frameTime);

    // A refusal, or a battle without blows, lets the hero and the monster go their ways.
    void ParseBattleRoundData(const wire::MazeBattleResult& reply);

    bool isRunning() const { return running; }

    bool holdsHero() const { return unsettled; }  // from the first blow to FinishRound

    void SkipRound();
    void PreFinishRound();  // tells the outcome, while the roles can still be read, and clears the stage
    void FinishRound();     // the hero may walk again

    // The living ones of a side.
    std::vector<LWRoundRole*> GetRoundHeroRoles() { return FetchRoundRole(true); }

    std::vector<LWRoundRole*> GetRoundEnemies() { return FetchRoundRole(false); }

    LWRoundRole* GetRoleByPosID(int position, bool isHero);
    int GetTeamCnt(bool isHero) const;

private:
    std::list<LWRoundRole> roles;
    std::vector<LWRoundFrame> frames;
    size_t currentFrame = 0;
    bool running = false, unsettled = false;
    float endTimer = 0;
    int backgroundId = 0;

    static void RequestLWBattleRound(int waveId);
    void ParseUsers(wire::MazeBattleData** entries, size_t count, bool isHero);
    std::vector<LWRoundRole*> FetchRoundRole(bool isHero);
    void StartRound();
    void SpawnRoundEntity();
    void SpawnRoundRoles(bool isHero);
    void clearStage();
    static void callOff();
};
