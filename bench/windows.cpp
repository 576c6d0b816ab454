// Opening a window of 121 widgets with its 40 texts fitted, and a frame in which open windows stand still.
// Nothing is drawn: drawing.cpp measures that.
#include "data/static/records/windows.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "data/static/static_data_manager.h"
#include "ui/framework/numbers.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr int FIRST_ID = 1000, WINDOWS = 10, ROWS = 20, POPUP = 2;
constexpr const char* FILE_NAME = "price_list.csb";
constexpr const char* VIEW = R"({"widgets": [["panel_main",
    ["panel_%d 300x60 count=20", "image_goods 40x40", "label_name 90x24", "label_price 60x24",
     "button_buy 60x40", "loadingbar_stock 40x10"]]]})";

// No text comes twice, and each is too wide for its box.
class PriceList : public IUIBase {
    static inline int64_t serial = 1'000'000;

    void OnShow() override {
        for (int number = 1; number <= ROWS; ++number) {
            Widget* row = ui::find(m_mainWidget, "panel_" + std::to_string(number));
            ui::setText(row, "label_name", "Cinnamon " + std::to_string(++serial));
            ui::shrinkToWidth(row, "label_name");
            ui::setMoney(row, "label_price", serial);
        }
    }
};

// With ten such windows to open.
class ClientWithWindows : Client {
public:
    ClientWithWindows() {
        files().makeFolder(folder + "/" + ui::scenePath(""));
        files().replace(folder + "/" + ui::scenePath(FILE_NAME), VIEW);
        for (int id = FIRST_ID; id < FIRST_ID + WINDOWS; ++id) {
            const Window<PriceList> known{_E_WINDOWS(id)};
            const SDUIList row = {.ID = id, .UIResPath = FILE_NAME, .PopType = POPUP};
            NRStaticDataManager::getInstance()
                .rows(STATIC_TABLE_OF<SDUIList>)
                .put(id, ownRow(new SDUIList(row)));
        }
    }

    static IUIBase* open(int index) { return UIManager::PushUI(_E_WINDOWS(FIRST_ID + index), "", true); }
};

// Closing it, and the frame that frees it, count too.
void openWindowAgain(benchmark::State& state) {
    const ClientWithWindows client;
    IUIBase* first = client.open(0);
    const Text* price = first ? first->find<Text>("label_price") : nullptr;
    if (!price || price->fontSize() >= Text::DEFAULT_SIZE) return state.SkipWithError("no text was fitted");
    UIManager::CloseUI(first);
    for (auto _ : state) {
        UIManager::CloseUI(client.open(0));
        app().step();
    }
}

void frameWithIdleWindows(benchmark::State& state) {
    const ClientWithWindows client;
    for (int index = 0; index < state.range(); ++index) client.open(index);
    for (auto _ : state) app().step();
}

BENCHMARK(openWindowAgain)->Unit(benchmark::kMicrosecond);
BENCHMARK(frameWithIdleWindows)->Unit(benchmark::kMicrosecond)->Arg(0)->Arg(WINDOWS);

}  // namespace
