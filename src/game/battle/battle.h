// A naval battle, without anything that draws: up to five ships a side, their balls in the air, the clock and
// the end. Its screen (ui/screens/battle) owns it, gives it the player's orders and the time, and shows what
// has happened. The same seed of the random numbers and the same orders give the same battle.
//
// While anybody holds it the ships and the clock stand still, but what is under way goes on: balls come down,
// and a hull finishes its turn. Main thread only.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <optional>

#include "core/hold.h"
#include "game/battle/close_fights.h"
#include "game/battle/share_obj.h"
#include "game/battle/ship_kinds.h"
#include "game/battle/skills.h"
#include "game/battle/writer_log.h"

namespace wire {
struct EngageInFightResult;
struct FightShipInfo;
}  // namespace wire

// It counts whole seconds, each of them a little long: every step is worth 16 ms to it.
struct FightClock {
    int total = 0, left = 0;  // in milliseconds
    Beat second = {63};

    void updateCount() {
        if (second.strikes()) left = std::max(left - 1000, 0);
    }
};

class NavalBattle {
    const wire::Owned<wire::EngageInFightResult> keptFight;

public:
    const wire::EngageInFightResult& fight = *keptFight;
    NRBattleShareObj share;
    FightClock clock;
    SkillManage skills;
    CloseFights closeFights;
    WriterLog log;

    // A ship that is not afloat in that state is left out.
    NavalBattle(const wire::EngageInFightResult& fight, const SavedFight& state);

    // Gives what has happened since the last call.
    std::vector<Happening> advance(double seconds);

    void startBattle() { started = true; }

    Hold hold() { return pause.hold(); }  // also before its start

    bool isRunning() const { return started && !ending && !pause.isHeld(); }

    bool hasStarted() const { return started; }

    std::optional<FightEnd> end() const { return ending; }

    FightType type() const;

    bool isTutorial() const { return tutorial; }

    const std::vector<std::unique_ptr<NRBasicShip>>& ships() const { return allShips; }  // the sunk ones too

    // These give only what is afloat. An index is a place in the fight's lists.
    NRBattleMainShip* flagship() const;
    NRBasicShip* myShip(int index) const;
    NRBattleShip* fleetShip(int index) const;
    NRBasicShip* enemyShip(int index) const;
    NRBasicShip* shipOfTag(int tag) const;

    // The player's orders.
    void setStrategy(Strategy strategy);  // of all but the flagship, while that floats
    void setAutomatic(bool on);           // the flagship fights by itself

    bool isAutomatic() const { return automatic; }

    bool lockShip(const NRBasicShip& enemy);  // or unlocks the locked one. True when it is locked now

    void loseFleet();  // the server says so

    SavedFight state() const;
    request::FightReport report() const;  // of its end

    // For its own parts.
    void tell(Happening happening) { happenings.push_back(std::move(happening)); }

    void after(double seconds, std::function<void()> then);

    int steps() const { return stepCount; }

    void flee() { finish(FightEnd::fled); }

    void flagshipSank();

private:
    const SavedFight startState;
    const bool tutorial;
    std::vector<std::unique_ptr<NRBasicShip>> allShips;
    std::vector<const NRBasicShip*> pointedOut;     // to a novice
    std::multimap<int, std::function<void()>> due;  // by step
    std::vector<Happening> happenings;
    Holdable pause;
    bool started = false, automatic = false;
    std::optional<FightEnd> ending;
    double owedSteps = 0;
    int stepCount = 0;
    Beat second;

    void loadStaticData();
    void createShip(const wire::FightShipInfo& record, ShipRole role, int index, Point place);
    void step();
    void pointOutEnemies();
    void checkIsWin();
    void finish(FightEnd end);
};
