// Opening the character centre on a bag of 1,000 things, up to the first frame that shows them.
#include <benchmark/benchmark.h>

#include "client.h"
#include "screens.h"
#include "ui/screens/character/centre.h"
#include "wire/items.h"

namespace {

// Ids run from 21 to 30 and begin again, while amounts keep rising: index 12 gives id 23 with
// amount 13. A bag of 1,000 therefore holds each of the ten ids a hundred times, with a different
// amount each time.
std::string bagOf(int things) {
    constexpr int FIRST_ITEM = 21, ITEMS = 10;
    std::string rows;
    for (int index = 0; index < things; ++index) {
        rows += std::string(index ? "," : "") + R"({"equipmentId": )" +
                std::to_string(FIRST_ITEM + index % ITEMS) + R"(, "amount": )" + std::to_string(index + 1) +
                "}";
    }
    return R"({"itemType": 3, "equipments": [)" + rows + "]}";
}

void openBag(benchmark::State& state) {
    const OffScreenWindow window;
    const Client client;
    const practice::Said bag =
        practice::Answers::say(wire::type<wire::GetPersonalItemResult>, bagOf(int(state.range())));
    for (auto _ : state) {
        const RefPtr<UICenter> centre = make<UICenter>(UICenter::Tab::bag);
        app().scene()->add(centre);
        // The reply goes to every child, so this code needn't know which of them is waiting for
        // it.
        for (const RefPtr<Node>& page : centre->children()) hear(bag, page);  // one of them has asked
        app().step();
        if (!centre->find("table_rows")) return state.SkipWithError("the bag shows nothing");
        // Taken out again within the timed loop, so the next pass doesn't step a scene that still
        // holds this centre.
        centre->remove();
    }
}

BENCHMARK(openBag)->Unit(benchmark::kMillisecond)->Arg(1000);

}  // namespace
