// Scene files, look-ups, clones and long lists, without a window.
// A step of the frame ends the nodes that a round has made, and counts in its time.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/core/app.h"
#include "engine/files/files.h"
#include "engine/scene/draw_order.h"
#include "engine/scene/scene.h"
#include "engine/scenefile/scenefile.h"
#include "engine/ui/table.h"

namespace {

constexpr int ROWS = 1000;
// Rows are 60 high, so ten fit into the view, and even the lists of 20 have somewhere to scroll.
constexpr Size VIEW = {900, 600};

// 121 widgets, 40 of them labels.
constexpr const char* SCREEN = R"({"widgets": [["panel_main",
    ["panel_%d 300x60 count=20", "image_%d 40x40", "label_name_%d text=Cargo %d", "label_price_%d",
     "button_%d 60x40", "loadingbar_%d 40x10"]]]})";

// A file that goes with this object. Each has a path of its own, so none has been parsed before.
struct ScreenFile {
    // `path` is a member and thus set before this body runs, although it is declared further down.
    ScreenFile() { files().replace(path, SCREEN); }

    ~ScreenFile() { files().remove(path); }

    static inline int made = 0;
    const std::string path =
        std::filesystem::temp_directory_path() / ("navrel-bench-" + std::to_string(++made) + ".csb");
};

RefPtr<Widget> rowTemplate() {
    // The temporary file is there until the end of the statement, long enough to be loaded, and is
    // then removed. The returned pointer keeps the row alive without its view.
    return SceneFile::load(ScreenFile().path)->main()->child<Widget>("panel_1");
}

void openSceneFileFirstTime(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        // An optional lets the file be made and removed while the clock stands. It is built in
        // place, because the destructor of a copied-from object would remove the file under the
        // same path. The frame's step is not timed here, while openSceneFileAgain does count it.
        std::optional<ScreenFile> file(std::in_place);
        state.ResumeTiming();
        SceneFile::load(file->path);
        state.PauseTiming();
        file.reset();
        app().step();
        state.ResumeTiming();
    }
}

void openSceneFileAgain(benchmark::State& state) {
    const ScreenFile file;
    for (auto _ : state) {
        SceneFile::load(file.path);
        app().step();
    }
}

void lookUp40Labels(benchmark::State& state) {
    const RefPtr<View> view = SceneFile::load(ScreenFile().path);
    std::vector<std::string> names;
    // The file numbers its 20 panels from 1, which gives 40 names. A round looks up all of them.
    for (int i = 1; i <= 20; ++i)
        for (const char* label : {"label_name_", "label_price_"}) names.push_back(label + std::to_string(i));
    for (auto _ : state)
        for (const std::string& name : names) benchmark::DoNotOptimize(view->main()->lookUp<Text>(name));
}

RefPtr<List> filledList(const Widget& row, int rows) {
    const RefPtr<List> list = make<List>();
    list->setSize(VIEW);
    for (int i = 0; i < rows; ++i) list->append(row.clone());
    // Once, after the last row, instead of after each one.
    list->relayout();
    return list;
}

void clone1000Rows(benchmark::State& state) {
    const RefPtr<Widget> row = rowTemplate();
    for (auto _ : state) {
        // The list is dropped at the end of this statement, so making it and letting it go are
        // both within the round.
        filledList(*row, ROWS);
        app().step();
    }
}

// One step of scrolling, and the walk that finds what to draw.
void scroll(benchmark::State& state, ScrollView& view) {
    const RefPtr<Scene> scene = make<Scene>();
    // The view belongs to the caller and has to live as long as this function runs; in scrollList
    // the temporary list does so until the call returns.
    scene->add(&view);
    std::vector<Drawn> order;
    for (auto _ : state) {
        view.setOffset(view.offset() + Point{0, 7});
        // When innerY() comes to 0 the view goes back to the top, so the scrolling can go on for
        // any number of rounds.
        if (view.innerY() == 0) view.jumpTo(Edge::top);
        drawOrder(*scene, order);
        app().step();
    }
    state.counters["drawn"] = double(order.size());
}

void scrollList(benchmark::State& state) {
    scroll(state, *filledList(*rowTemplate(), int(state.range())));
}

struct ClonedRows : TableSource {
    int numberOfCellsInTableView(Table&) override { return rows; }

    Size tableCellSizeForIndex(Table&, int) override { return row->size(); }

    // The index is ignored and no old cell is taken up again: each request costs a new cell and a
    // full clone of the row.
    RefPtr<TableCell> tableCellAtIndex(Table&, int) override {
        const RefPtr<TableCell> cell = make<TableCell>();
        cell->add(row->clone());
        // A clone may bring along the place its template had in the panel, so it is put at the
        // cell's origin.
        cell->content()->setPosition({});
        return cell;
    }

    const RefPtr<Widget> row = rowTemplate();
    int rows = 0;
};

void scrollTable(benchmark::State& state) {
    ClonedRows source;
    // The count is set before the table gets the source, so the table can ask for it at any time
    // from then on. The table is given a bare pointer; `source` is declared first and so outlives
    // it.
    source.rows = int(state.range());
    const RefPtr<Table> table = make<Table>(VIEW);
    table->setSource(&source);
    scroll(state, *table);
}

BENCHMARK(openSceneFileFirstTime)->Unit(benchmark::kMicrosecond)->Iterations(200);
BENCHMARK(openSceneFileAgain)->Unit(benchmark::kMicrosecond);
BENCHMARK(lookUp40Labels)->Unit(benchmark::kMicrosecond);
BENCHMARK(clone1000Rows)->Unit(benchmark::kMicrosecond);
// The same scrolling with 20 and with 1000 rows shows how far a step's cost depends on rows
// outside the view.
BENCHMARK(scrollList)->Unit(benchmark::kMicrosecond)->Arg(20)->Arg(ROWS);
BENCHMARK(scrollTable)->Unit(benchmark::kMicrosecond)->Arg(20)->Arg(ROWS);

}  // namespace
