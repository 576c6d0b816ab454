// A battle of five against five, all within reach of each other and too stout to sink.
#include "wire/battle.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "data/data_utils.h"
#include "data/global_config.h"
#include "data/static/catalogue/pictures.h"
#include "engine/core/random.h"
#include "engine/files/settings.h"
#include "engine/graphics/sheets.h"
#include "screens.h"
#include "ui/screens/battle/battle_manager.h"

namespace {

// Time is counted in frames here, 60 to the second, so the wait before the first salvo is 1,200
// calls of step().
constexpr int SECOND = 60, UNTIL_THE_FIRST_SALVO = 20 * SECOND;
constexpr int CANNONS = 12;

// One side as a JSON array. Position is the only thing that differs between its ships, and the
// constructor puts the same text in for both sides, so neither has an advantage in hit points or
// cannons.
std::string fleet() {
    std::string cannons, ships;
    for (int i = 0; i < CANNONS; ++i)
        cannons += std::string(i ? "," : "") + R"({"attack": 10, "range": 3, "iid": 11})";
    for (int i = 0; i < MOST_SHIPS_A_SIDE; ++i)
        ships += std::string(i ? "," : "") +
                 R"({"sid": 7, "max_hp": 90000, "current_hp": 90000, "sailorNum": 9000,
            "speed": 60, "steer_speed": 60, "avoid_beyonet": 1, "position": )" +
                 std::to_string(i) + R"(, "cannons": [)" + cannons + "]}";
    return "[" + ships + "]";
}

// The Client base is built before this constructor's body runs and is destroyed after the
// destructor's, so the services and the folder are there for the whole life of the screen.
class Battle : Client {
public:
    RefPtr<NRBattleManager> screen;

    Battle() {
        // A fixed seed, so that the random numbers start from the same point in every run and the
        // figures can be compared.
        seedRandom(1);
        settings().load(settingsFile());
        NRGlobalConfig::AppendConfig("critical_damage_sailor_hurt_factor", 100);
        DataUtils::SetIntForKey("GUIDE_FLEE_OR_AUTO_BATTLE", 0, Scope::player);
        DataUtils::SetIntForKey("AUTO_BATTLE", 1, Scope::player);
        for (const char* file : SHEET_BATTLE) sheets().add(file);
        const practice::Said fight = practice::Answers::say(wire::type<wire::EngageInFightResult>,
            R"({"npcId": 2, "myships": )" + fleet() + R"(, "enemyships": )" + fleet() + "}");
        screen = NRBattleManager::createBattle(wire::as<wire::EngageInFightResult>(fight.message.get()), {});
        // Spreads each side over five places 180 apart around the centre of the field, with the
        // other side 240 away. Index 0 gives (0 + 2) % 5 - 2 = 0, the middle; index 2 gives 2, or
        // 360 to one side; index 3 gives -2, or 360 to the other.
        for (const auto& ship : screen->battle.ships())
            ship->helm.position = BATTLE_FIELD.centre() + Point{float((ship->info._index + 2) % 5 - 2) * 180,
                                                              ship->info._is_mine ? 0.f : 240.f};
        app().scene()->add(screen);
        app().step();
    }

    // The screen is let go of first and the settings are loaded anew after it, both before the
    // base class removes the folder in which the settings file lies.
    ~Battle() {
        screen = nullptr;
        settings().load("");
    }

    std::string settingsFile() const { return folder + "/settings.json"; }
};

// The aim is a ratio of at most 1.5. The figures are those of the frames with balls in the air.
void battleFrame(benchmark::State& state) {
    const Battle battle;
    for (int frame = 0; frame < UNTIL_THE_FIRST_SALVO; ++frame) app().step();
    // Opened only after the long wait, so those 1,200 frames pass without it. It is also closed
    // before the battle is taken down.
    const OffScreenWindow window;
    BareDrawing bare;
    std::vector<double> whole, alone;
    for (auto _ : state) {
        const double frame = millisecondsOf([] { app().step(); });
        // A frame without a ball still uses up one of the 300 iterations but leaves no figure, so
        // the counters may rest on fewer samples than that.
        if (!battle.screen->find("ball")) continue;
        whole.push_back(frame);
        alone.push_back(bare.milliseconds());
    }
    if (whole.empty()) return state.SkipWithError("no fire");
    state.counters = {{"frame_ms", share(whole, 0.5)}, {"bare_ms", share(alone, 0.5)},
        {"ratio", share(whole, 0.5) / share(alone, 0.5)}, {"frame_ms_99", share(whole, 0.99)}};
}

// Without drawing, until its time is up. The aims: under 1 ms a frame, no node left over, and at most one
// writing of the settings a second.
void aWholeBattle(benchmark::State& state) {
    const Battle battle;
    // Counted before the first timed frame, as the base from which more_nodes is reckoned at the
    // end.
    const int nodes = nodesBelow(*battle.screen);
    std::vector<double> inFire;
    double frames = 0, writings = 0;
    for (auto _ : state) {
        // A single iteration plays the battle to its end. A second one would find it over and add
        // nothing, which is why the benchmark is registered with one iteration.
        for (; !battle.screen->battle.end(); ++frames) {
            const double frame = millisecondsOf([] { app().step(); });
            if (battle.screen->find("ball")) inFire.push_back(frame);
            // remove() returns true only if the file was there, so this adds one for a frame that
            // wrote the settings and clears the way to notice the next writing. Two writings
            // within one frame count as one.
            writings += std::filesystem::remove(battle.settingsFile());
        }
    }
    // Another 600 frames after the end, so that nodes which go away within that time aren't
    // counted as left over.
    for (int frame = 0; frame < 10 * SECOND; ++frame) app().step();
    if (inFire.empty()) return state.SkipWithError("no fire");
    // The rate is per second of game time, not of real time: 30 writings in 3,600 frames make 30 *
    // 60 / 3,600 = 0.5 a second.
    state.counters = {{"logic_ms", share(inFire, 0.5)}, {"logic_ms_99", share(inFire, 0.99)},
        {"more_nodes", nodesBelow(*battle.screen) - nodes},
        {"writings_a_second", writings * SECOND / frames}};
}

BENCHMARK(battleFrame)->Unit(benchmark::kMillisecond)->Iterations(5 * SECOND);
BENCHMARK(aWholeBattle)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
