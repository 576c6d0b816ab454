// A maze of 30 by 20 cells with 50 monsters, under its HUD.
#include <benchmark/benchmark.h>

#include "client.h"
#include "data/models/land_warrior.h"
#include "engine/input/touch.h"
#include "game/maze/scene_mgr.h"
#include "screens.h"

namespace {

// Call enter() once before walk() or isAlive(), as both of these ask the maze for its hero.
class Cave : Client {
public:
    static constexpr int COLUMNS = 30, ROWS = 20, MONSTERS = 50;

    // The party's map, monsters and supplies are filled in before the change of scene is asked
    // for. The monsters are fifty times the same id, 2.
    void enter() {
        LandWarriorData& party = LandWarriorData::getInstance();
        party.mapJson = map;
        party.monsterIds.assign(MONSTERS, 2);
        party.supplyCount = 1000;
        NRSceneManager::setNextScene(SCENE_TAG::landWarrior);
        for (int frame = 0; frame < 3; ++frame) app().step();
    }

    // To and fro. Nobody would answer a call for a battle or a talk, so nobody may catch him.
    void walk() {
        constexpr int FRAMES_A_WAY = 600;
        LWCharacterData& hero = maze().GetHero()->getCharData();
        hero.isAttackable = false;
        hero.busyState = true;
        // One touch steers the whole walk and is never lifted. The first call puts it down at 640
        // and at once moves it to 800; call 601 moves it to 500, call 1,201 back to 800, and so on
        // every 600 frames.
        if (frames == 0) feedTouch(TouchPhase::began, {640, 300});
        if (frames % FRAMES_A_WAY == 0)
            feedTouch(TouchPhase::moved, {frames / FRAMES_A_WAY % 2 ? 500.f : 800.f, 300});
        ++frames;
        app().step();
    }

    // Tells whether the figures mean anything: with the maze paused, the hero standing or a
    // monster gone, the frames would have had less to do than intended.
    static bool isAlive() {
        return !maze().IsPause() && maze().GetHero()->state() == E_CHARACTER_STATE::walk &&
               maze().GetEntitiesByType(_E_LW_CHARACTER_TYPE::monster).size() == MONSTERS;
    }

private:
    const std::string map = pillaredHall();
    int frames = 0;

    static std::string pillaredHall() {
        std::string cells;
        for (int row = 0; row < ROWS; ++row) {
            for (int column = 0; column < COLUMNS; ++column) {
                // The outer rows and columns are wall. Inside, row | column is even only if both
                // are, so pillars stand at (2, 2), (2, 4) and so on, and every odd row or column
                // is open to walk along.
                const bool isWall =
                    row % (ROWS - 1) == 0 || column % (COLUMNS - 1) == 0 || (row | column) % 2 == 0;
                // The first cell opens the first row, the first cell of a later row closes the one
                // before it, and the others just get a comma. The last row is closed by the text
                // added after the loop.
                cells += std::string(column ? "," : row ? "],[" : "[") + (isWall ? "0" : "2");
            }
        }
        // The size is written out here, so it has to change together with COLUMNS and ROWS.
        return R"({"n_cols": 30, "n_rows": 20, "cell": [)" + cells +
               R"(]], "room": [null, {"id": 1, "north": 9, "south": 9, "west": 13, "east": 13}]})";
    }
};

// With three frames. The first time also reads the pictures. The aim is under 100 ms.
void enteringAMaze(benchmark::State& state) {
    std::vector<double> times;
    for (auto _ : state) {
        const OffScreenWindow window;
        Cave cave;
        // Only enter() goes into the counters. The benchmark's own time also covers making and
        // closing the window and the client.
        times.push_back(millisecondsOf([&] { cave.enter(); }));
    }
    state.counters = {{"first_ms", times.front()}, {"again_ms", times.back()}};
}

// Without drawing. The aim is under 0.5 ms.
void mazeLogic(benchmark::State& state) {
    Cave cave;
    cave.enter();
    for (auto _ : state) cave.walk();
    if (!Cave::isAlive()) state.SkipWithError("no walk");
}

// The aim is a ratio of at most 1.5.
void mazeFrame(benchmark::State& state) {
    const OffScreenWindow window;
    Cave cave;
    cave.enter();
    BareDrawing bare;
    std::vector<double> whole, alone;
    // Each pass times a frame of the game and then the bare drawing, so a slow spell of the
    // machine falls on both.
    for (auto _ : state) {
        whole.push_back(millisecondsOf([&] { cave.walk(); }));
        alone.push_back(bare.milliseconds());
    }
    if (!Cave::isAlive()) return state.SkipWithError("no walk");
    state.counters = {{"frame_ms", share(whole, 0.5)}, {"bare_ms", share(alone, 0.5)},
        {"ratio", share(whole, 0.5) / share(alone, 0.5)}, {"quads", double(bare.quads())}};
}

BENCHMARK(enteringAMaze)->Unit(benchmark::kMillisecond)->Iterations(5);
BENCHMARK(mazeLogic)->Unit(benchmark::kMillisecond)->Iterations(3600);
// 300 frames end before the first turn at 600, so the hero is steered one way throughout, while
// the 3,600 of mazeLogic take in several turns.
BENCHMARK(mazeFrame)->Unit(benchmark::kMillisecond)->Iterations(300);

}  // namespace
