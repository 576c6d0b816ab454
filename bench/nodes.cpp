// The tree without drawing: the maze's floor, figures that walk on it, and the look-ups of a list row.
#include <benchmark/benchmark.h>

#include "engine/core/app.h"
#include "engine/scene/draw_order.h"
#include "engine/scene/scene.h"

namespace {

// 17000 cells at 130 to a row fill rows 0 to 129 and leave 100 cells in row 130.
constexpr int FLOOR_COLUMNS = 130, FLOOR_CELLS = 17000;
constexpr float CELL = 64;
constexpr int FIGURES = 20;
constexpr int ROW_WIDGETS = 40;

// Rows further up lie further back.
Node& addFloor(Scene& scene) {
    const auto floor = make<Node>();
    scene.add(floor);
    for (int i = 0; i < FLOOR_CELLS; ++i) {
        const int row = i / FLOOR_COLUMNS, column = i % FLOOR_COLUMNS;
        const auto cell = make<Node>();
        cell->setSize({CELL, CELL});
        cell->setPosition(Point{float(column), float(row)} * CELL);
        floor->add(cell, -row);
    }
    return *floor;
}

void BuildAndEndAFloor(benchmark::State& state) {
    for (auto _ : state) {
        // The temporary scene lives to the end of this statement, so the floor that addFloor
        // returns by reference is still there for removeAll.
        addFloor(*make<Scene>()).removeAll();
        app().reset();
    }
}

void DrawOrderOfAMovingFloor(benchmark::State& state) {
    const auto scene = make<Scene>();
    Node& floor = addFloor(*scene);
    std::vector<RefPtr<Node>> figures;
    for (int i = 0; i < FIGURES; ++i) floor.add(figures.emplace_back(make<Node>()));

    std::vector<Drawn> order;
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        floor.setPosition({-float(frame % 2000), -2000});
        // The minus binds before the %, so z runs from 0 down to -99, within the range of the
        // rows. Figures start 5 apart and 20 times 5 is 100, so no two share a z in a frame: in
        // frame 1 the first has -1 and the last -96.
        for (int i = 0; i < FIGURES; ++i) figures[i]->setZ(-(frame + 5 * i) % 100);
        drawOrder(*scene, order);
    }
    state.counters["listed"] = double(order.size());
}

void FindEveryWidgetOfARow(benchmark::State& state) {
    const auto row = make<Node>();
    std::vector<std::string> names;
    for (int i = 0; i < ROW_WIDGETS; ++i) {
        const auto label = make<Node>();
        // emplace_back returns the stored string, so label and look-up use the same name. A round
        // looks up all 40, and its time is for the 40 together.
        label->setName(names.emplace_back("label_item_number_" + std::to_string(i)));
        row->add(label);
    }
    for (auto _ : state)
        for (const std::string& name : names) benchmark::DoNotOptimize(row->find(name));
}

}  // namespace

BENCHMARK(BuildAndEndAFloor)->Unit(benchmark::kMillisecond);
BENCHMARK(DrawOrderOfAMovingFloor)->Unit(benchmark::kMillisecond);
BENCHMARK(FindEveryWidgetOfARow)->Unit(benchmark::kMicrosecond);
