// The table services alone, over an asset folder that the test fills.
#pragma once
#include <optional>

#include "core/platform/utils.h"
#include "data/legacy/shop_data.h"
#include "data/static/static_data_manager.h"
#include "data/static/static_data_updater.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "engine/java/java.h"
#include "support/engine_test.h"

// Ships files first, then calls start(), which builds the services over them. What is on disk
// outlives a further start(), so a test can ship a newer table in between and see what the
// services make of it.
class TableFilesTest : public EngineTest {
protected:
    static constexpr int FRENCH = 2;

    TableFilesTest() {
        files().setAssetFolder(files().writableFolder() + "shipped");
        // Reads appVersion when asked, so a test may change it between two starts.
        java().answer("GetVersionCode", [this](const JavaArguments&) { return appVersion; });
    }

    ~TableFilesTest() override { stop(); }

    static void ship(const std::string& name, std::string_view text) { writeFile("shipped/" + name, text); }

    // Ships a static table, and lists it with these columns.
    void shipTable(const std::string& table, std::string_view rows, const std::string& listing = "") {
        // Without rows no file is written, yet the table is still listed.
        if (!rows.empty()) ship("StaticData/" + table + ".json", rows);
        // After tables A and B, the second with the listing "x": 1, the list reads "A":
        // {"TableName": "A"}, "B": {"TableName": "B", "x": 1}.
        list += (list.empty() ? "\"" : ", \"") + table + R"(": {"TableName": ")" + table + "\"" +
                (listing.empty() ? "}" : ", " + listing + "}");
        ship("StaticData/SDTableList.json", "{" + list + "}");
    }

    // As the app does, and again as after a restart.
    void start(int language = LANGUAGE_ENGLISH) {
        stop();
        // Set before the services are made, so that they find the language from their beginning.
        settings().setInt(Utils::LANGUAGE_KEY, language);
        manager.emplace();
        tables();
        NRStaticDataUpdater::getInstance();
    }

    static std::optional<int32_t> reportedHash(const std::string& fileName) {
        for (const JsonSignature& signature : NRStaticDataUpdater::getInstance().getJsonSigure()) {
            if (signature.fileName == fileName) return signature.hash;
        }
        // Tells a file without a signature from one whose hash is 0.
        return std::nullopt;
    }

    static bool stored(const std::string& name) { return files().exists(files().writableFolder() + name); }

    int appVersion = 10;

private:
    void stop() {
        // The reverse of start(), which makes the manager first.
        SingletonManager::DestroyLazy();
        manager.reset();
    }

    std::string list;
    std::optional<NRStaticDataManager> manager;
};
