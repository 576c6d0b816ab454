// The shipyard's long lists: from the reply to the end of the frame that shows it.
#include "ui/screens/shipyard/shipyard.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "screens.h"
#include "wire/ships.h"
#include "wire/shipyard.h"

namespace {

// So many rows, in each of which "#" is a number that goes down.
std::string rows(int count, const char* row) {
    std::string list;
    // The comma follows each row but the last: three rows of "#" give [3,2,1], and a count of 0
    // gives [].
    for (int i = count; i > 0; --i) list += ui::fill(row, {{"#", std::to_string(i)}}) + (i > 1 ? "," : "");
    return "[" + list + "]";
}

// The bases are built in this order and before the screen, and go in reverse: the screen is
// released first and the window closes last.
class Yard : OffScreenWindow, Client {
public:
    Yard() {
        screen = make<UIShipyard>(true);
        app().scene()->add(screen);
        app().step();
    }

    // The handler gets a new widget that carries nothing but the name, so the layout's own button
    // is neither looked for nor touched.
    void press(const char* name) const {
        const auto button = make<Widget>();
        button->setName(name);
        screen->menuCall_func(*button);
    }

    // Within this class it hides the free function of the same name. It goes to the response
    // callbacks alone, not to the receivers' manager, and with the screen as the asker. The
    // message still belongs to `said`, which must live through the call.
    void hear(const practice::Said& said) const {
        const ProtobufCMessage* message = said.message.get();
        protocol().dispatchResponseCallbacks(
            {.type = message->descriptor, .message = message, .asker = screen.get()});
    }

private:
    RefPtr<UIShipyard> screen;
};

void dockOf200ShipsOpens(benchmark::State& state) {
    const Yard yard;
    const auto ships = practice::Answers::say(wire::type<wire::GetFleetAndDockShipsResult>,
        R"({"dockShips": )" +
            rows(200, R"({"id": #, "sid": 2, "hp": #, "current_hp_max": 900, "hp_max": 1100})") + "}");
    const auto queue = practice::Answers::say(wire::type<wire::GetBuildingShipsResult>, "{}");
    // Both replies are made before the loop, so no json is read in it. Timed are the ships' reply,
    // one press and one frame; the check for rows and the presses that come before the next round
    // run while the clock stands.
    for (auto _ : state) {
        yard.hear(ships);
        yard.press("panel_sailor");
        app().step();
        state.PauseTiming();
        if (!app().scene()->find("table_rows")->find("button_repair_n")) state.SkipWithError("no rows");
        yard.press("button_localitems");
        yard.hear(queue);
        yard.press("button_role");
        state.ResumeTiming();
    }
}

void reinforcementOf1000PiecesIsListed(benchmark::State& state) {
    const Yard yard;
    const auto pieces = practice::Answers::say(wire::type<wire::GetReinforceEquipListResult>,
        R"({"equipmentOnShip": )" + rows(1000, R"({"equipmentId": #, "iid": 11, "shipPosition": #,
            "optionalNum": 1, "optionalItem": 30, "optionalvalue": "15,0,0,-1,0"})") +
            "}");
    // Pressed once only. Each round then hears the same 1000 pieces again on the open screen, and
    // the check for rows waits until the timing is over.
    yard.press("button_gear_enhance");
    for (auto _ : state) {
        yard.hear(pieces);
        app().step();
    }
    if (!app().scene()->find("table_rows")->find("button_enhance_slot")) state.SkipWithError("no rows");
}

BENCHMARK(dockOf200ShipsOpens)->Unit(benchmark::kMillisecond)->Iterations(50);
BENCHMARK(reinforcementOf1000PiecesIsListed)->Unit(benchmark::kMillisecond)->Iterations(50);

}  // namespace
