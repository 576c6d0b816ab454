// Opening the guild screen on 1,000 members or applications, up to the first frame that shows them.
#include "ui/screens/guild/guild.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "data/models/hero.h"
#include "screens.h"
#include "wire/guild.h"

namespace {

// Head is the start of the reply up to and including the name of the list, without the opening
// brace. It has to fit the type: "applications" becomes {"applications": [...]}, and any other
// fields have to stand before that name.
void openGuildPage(benchmark::State& state, const wire::Type& type, const std::string& head) {
    const OffScreenWindow window;
    const Client client;
    hero().guildId = 1;
    std::string people;
    for (int cid = 1; cid <= state.range(); ++cid) {
        people += std::string(cid > 1 ? "," : "") + R"({"iconId": 1, "nationId": 1, "heroName": "Captain )" +
                  std::to_string(cid) + R"(", "characterId": )" + std::to_string(cid) + "}";
    }
    const practice::Said said = practice::Answers::say(type, "{" + head + ": [" + people + "]}");
    for (auto _ : state) {
        const RefPtr<UIGuild> guild = make<UIGuild>();
        app().scene()->add(guild);
        // Passes the reply on as the answer to a question of this very guild screen, in place of a
        // server.
        protocol().dispatchResponseCallbacks(
            {.type = type.descriptor, .message = said.message.get(), .asker = guild.get()});
        app().step();
        // One check serves both kinds of page. It fails only if neither of the two nodes is there.
        if (!guild->find("table_rows") && !guild->find("table_members"))
            return state.SkipWithError("the page shows nothing");
        guild->remove();
    }
}

// The text within the raw string begins and ends with a quote of its own: three plain fields, then
// the name of the list that openGuildPage fills.
BENCHMARK_CAPTURE(openGuildPage, members, wire::type<wire::GetMyGuildDetailsResult>,
    R"("id": 1, "guildIcon": 1, "nation": 1, "members")")
    ->Unit(benchmark::kMillisecond)
    ->Arg(1000);
BENCHMARK_CAPTURE(openGuildPage, applications, wire::type<wire::GetApplyInfoResult>, R"("applications")")
    ->Unit(benchmark::kMillisecond)
    ->Arg(1000);

}  // namespace
