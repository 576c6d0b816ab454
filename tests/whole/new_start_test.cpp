// Whoever ends the game at any moment and starts it again is where the server has her, with what is hers.
#include <filesystem>
#include <map>
#include <set>

#include "data/static/static_data_updater.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "net/worker.h"
#include "support/play_test.h"

namespace {

// All that outlives a dead battery.
struct Moment {
    std::string after;  // the request that the server has just heard
    std::string memory;
    std::map<std::string, std::string> disk;
};

class NewStart : public PlayTest {
protected:
    std::vector<Moment> moments;  // one for each kind of request that has changed the server's memory

    NewStart() {
        settings().load(settingsFile);
        server.serveThisClient();
    }

    void keepMoments() {
        netWorker().watcher = [this](const ProtobufCMessage& request, const SendOptions&) {
            asked = request.descriptor->name;
        };
        afterEachFrame = [this] {
            if (asked.empty() || netWorker().isWaiting()) return;
            const std::string after = std::exchange(asked, ""), now = server.remembered();
            if (std::exchange(memory, now) == now || !known.insert(after).second) return;
            settings().writeNow();  // the disk may be slower than these frames
            moments.push_back({after, now, disk()});
        };
    }

    testing::AssertionResult startFrom(const Moment& moment) {
        settings().load("");  // once the last start's are written
        for (const auto& [path, text] : disk()) files().remove(path);
        for (const auto& [path, text] : moment.disk) files().replace(path, text);
        settings().load(settingsFile);
        server.recall(moment.memory);
        return play("include parts/second_start.steps\nframes 30");
    }

private:
    const std::string settingsFile = files().writableFolder() + "settings.json";
    std::string asked, memory;
    std::set<std::string> known;

    static std::map<std::string, std::string> disk() {
        std::map<std::string, std::string> all;
        for (const auto& entry : std::filesystem::directory_iterator(files().writableFolder()))
            if (entry.is_regular_file()) all[entry.path()] = files().readText(entry.path());
        return all;
    }
};

}  // namespace

TEST_F(NewStart, FindsTheFleetAndThePurseAsTheServerHasThem) {
    start();
    ASSERT_TRUE(play("remember seaEvents []\ninclude parts/login.steps\nexpect label_city_name Kingsmouth"));
    keepMoments();
    ASSERT_TRUE(play(R"(
        tap button_market
        tap button_item_3
        tap button_yes
        tap button_ok
        tap button_result_yes
        tap button_backmaincity
        tap button_dock
        frames 150
        tap button_setoff
        tap button_s_yes
        wait button_city
        frames 400
        tap button_city
        tap button_land
        tap button_landCity
        expect label_city_name Kingsmouth
    )"));
    netWorker().watcher = nullptr;
    afterEachFrame = nullptr;
    EXPECT_GE(moments.size(), 4u);
    for (const Moment& moment : moments) {
        ASSERT_TRUE(startFrom(moment)) << moment.after;
        EXPECT_EQ(astray(), "") << moment.after;
    }
}

TEST_F(NewStart, ATableThatKeepsThePlayerFromTheLoginDoesSoThreeTimes) {
    start();
    ASSERT_TRUE(play("include parts/login.steps"));
    NRStaticDataUpdater& updater = NRStaticDataUpdater::getInstance();
    // With this row the loading window closes the page that waits.
    updater.AppendJsonFile("SDUIList.json", R"({"102": {"ID": 102, "PopType": 0}})");
    updater.FlushFileIndex();
    for (const bool isLetIn : {false, false, false, true})
        EXPECT_EQ(bool(play("include parts/second_start.steps")), isLetIn);
}
