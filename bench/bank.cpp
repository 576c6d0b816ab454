// Opening the bank's log and the warehouse on 1,000 entries, up to the first frame that shows them.
#include "ui/screens/bank/bank.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "core/doors/warehouse.h"
#include "data/models/hero.h"
#include "screens.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "wire/bank.h"
#include "wire/warehouse.h"

namespace {

// The list starts with one entry and the loop adds count - 1 more, so 3 gives three entries with
// two commas between them. A count of 0 still gives one entry.
std::string copiesOf(const std::string& entry, int count) {
    std::string list = entry;
    while (--count > 0) list += "," + entry;
    return list;
}

void openBankLog(benchmark::State& state) {
    const OffScreenWindow window;
    const Client client;
    const wire::Type& type = wire::type<wire::GetBankLogResult>;
    // Each entry is a JSON string that itself holds JSON, hence the escaped quotes: the log in the
    // reply is a list of texts, not of objects.
    const std::string entry =
        R"("{\"time\": \"1790000000\", \"log\": {\"type\": 4, \"count\": 3, \"itemid\": 25}}")";
    const practice::Said said =
        practice::Answers::say(type, R"({"log": [)" + copiesOf(entry, state.range()) + "]}");
    for (auto _ : state) {
        const RefPtr<UIBank> screen = UIBank::createBank();
        app().scene()->add(screen);
        // Declared after the screen it refers to, so at the end of each pass it is destroyed
        // first.
        bank::LogPage log(*screen);
        log.open(true);
        // Hands over the prepared reply with the screen as its asker, after the page has been
        // opened and before the one frame that has to show the rows.
        protocol().dispatchResponseCallbacks(
            {.type = type.descriptor, .message = said.message.get(), .asker = screen.get()});
        app().step();
        if (!screen->find("table_rows")) return state.SkipWithError("the log shows nothing");
        screen->remove();
    }
}

void openWarehouse(benchmark::State& state) {
    const OffScreenWindow window;
    const Client client;
    // The same city as cityId in the reply below. Change both together.
    hero().lastCityId = 3;
    const wire::Type& type = wire::type<wire::GetWarehouseItemsResult>;
    const practice::Said said = practice::Answers::say(
        type, R"({"curCityGoods": {"cityId": 3, "goods": [)" +
                  copiesOf(R"({"itemId": 4, "amount": 20, "id": 1})", state.range()) + "]}}");
    for (auto _ : state) {
        IUIBase* shown = UIManager::PushUI(_UI_WAREHOUSE, "", true);
        hear(said, shown);
        app().step();
        if (!shown || !shown->find("table_rows")) return state.SkipWithError("the warehouse shows nothing");
        shown->CloseNow();
    }
}

BENCHMARK(openBankLog)->Unit(benchmark::kMillisecond)->Arg(1000);
BENCHMARK(openWarehouse)->Unit(benchmark::kMillisecond)->Arg(1000);

}  // namespace
