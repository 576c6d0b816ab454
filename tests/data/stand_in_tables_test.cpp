// The tables under assets/ are written by hand. These tests keep them whole and in step with the code.
#include <filesystem>

#include "data/legacy/shop_data.h"
#include "data/pushed_files.h"
#include "data/row_reader.h"
#include "data/static/localization.h"
#include "data/static/records/cities.h"
#include "data/static/records/texts.h"
#include "data/static/static_data_manager.h"
#include "engine/files/files.h"
#include "engine/files/json.h"
#include "support/game_test.h"
#include "support/test_tables.h"

namespace {

namespace fs = std::filesystem;

class StandInTablesTest : public EngineTest {
protected:
    ~StandInTablesTest() override { SingletonManager::DestroyLazy(); }

    static bool hasEnglishText(const std::string& key) {
        return !SDLangDict::row(key).text.english.empty() || !SDLangDesc::row(key).text.english.empty() ||
               !SDDramaLines::row(key).text.english.empty() || !tables().tip(key).empty();
    }

    // "TIP_..." in code, key=TIP_... in a scene file. One that the code goes on to complete is none.
    static std::set<std::string> keysIn(const std::string& text, bool isCode) {
        constexpr const char* LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_";
        const std::string before = isCode ? "\"" : "key=";
        std::set<std::string> keys;
        for (const std::string& start : {before + "TIP_", before + "IDS_"}) {
            for (size_t at = text.find(start); at != text.npos; at = text.find(start, at + 1)) {
                const size_t first = at + before.size();
                const size_t end = std::min(text.find_first_not_of(LETTERS, first), text.size());
                const std::string_view rest = std::string_view(text).substr(end);
                const bool whole = rest.starts_with('"') && !rest.starts_with("\" +") && text[end - 1] != '_';
                if (whole || !isCode) keys.insert(text.substr(first, end - first));
            }
        }
        return keys;
    }

    const fs::path assets = fs::path(files().resolve("config/items.json")).parent_path().parent_path();
    NRStaticDataManager manager;
};

TEST_F(StandInTablesTest, EveryTextKeyInTheCodeAndTheSceneFilesHasAnEnglishText) {
    int keys = 0;
    for (const fs::path& folder : {assets / "../src", assets}) {
        for (const fs::path& file : fs::recursive_directory_iterator(folder)) {
            const bool isCode = file.extension() == ".cpp" || file.extension() == ".h";
            if (!isCode && file.extension() != ".csb") continue;

            std::string missing;
            for (const std::string& key : keysIn(files().readText(file), isCode)) {
                ++keys;
                if (!hasEnglishText(key)) missing += " " + key;
            }
            if (!missing.empty()) ADD_FAILURE() << file.filename() << " has keys without a text:" << missing;
        }
    }
    EXPECT_GT(keys, 0);
}

TEST_F(StandInTablesTest, EveryTableIsListedAndEveryFileIsJson) {
    EXPECT_EQ(manager.shippedHashes().size(), size_t(StaticTableId::count));
    EXPECT_EQ(tables().getJsonSigure().size(), 39u);
    for (const char* folder : {"StaticData", "config"}) {
        for (const fs::path& file : fs::directory_iterator(assets / folder)) {
            if (file.extension() != ".json") continue;
            std::string text = files().readText(file);
            EXPECT_FALSE(parseTableFile(text, file, false).IsNull()) << file;
        }
    }
}

TEST_F(StandInTablesTest, BothTablesOfCitiesTellOfTheSameWorld) {
    EXPECT_EQ(SDCityInfo::GetIntTable().size(), tables().m_cities.size());
    for (const CITYINFO& city : tables().m_cities) {
        const SDCityInfo& same = SDCityInfo::row(city.id);
        EXPECT_EQ(SDLangDict::row(same.comment_cn).text.english, city.name);
        EXPECT_EQ(same.nation, city.nation);
        EXPECT_TRUE(tables().m_forces.find(city.nation)) << city.name;
    }
}

TEST_F(GameTest, WhatATestPutsIntoTheTablesEndsWithItsServices) {
    putRow(1, SDCityInfo{.nation = 99});
    tables().m_cities.put(1, {.nation = 99});
    putText("IDS_CITY_2", "Elsewhere");
    EXPECT_EQ(Localization::GetLocalDict("IDS_CITY_1"), "IDS_CITY_1");
    EXPECT_EQ(tables().tip("TIP_MAIN_MAIE_AIDE"), "TIP_MAIN_MAIE_AIDE");

    restart();
    showRealTexts();
    EXPECT_EQ(SDCityInfo::row(1).nation, 1);
    EXPECT_EQ(tables().m_cities[1].nation, 1);
    EXPECT_EQ(Localization::GetLocalDict("IDS_CITY_2"), tables().m_cities[2].name);
}

}  // namespace
