// The tables under assets/ are written by hand. These tests keep them whole and in step with the code.
#include <filesystem>

#include "data/json_signature.h"
#include "data/legacy/shop_data.h"
#include "data/row_reader.h"
#include "data/static/localization.h"
#include "data/static/records/cities.h"
#include "data/static/records/texts.h"
#include "data/static/static_data_manager.h"
#include "engine/files/files.h"
#include "engine/files/json.h"
#include "game/story/tasks/task_progress.h"
#include "support/game_test.h"
#include "support/test_tables.h"

namespace {

namespace fs = std::filesystem;

class StandInTablesTest : public EngineTest {
protected:
    // The body runs before the members are destroyed, so the lazy singletons go while manager
    // still exists.
    ~StandInTablesTest() override { SingletonManager::DestroyLazy(); }

    // Whichever way the code asks for it. Only a cut-scene's lines have a table to themselves.
    static bool hasEnglishText(const std::string& key) {
        // A TIP_ key is not looked for among the cut-scene lines, so it has to pass the three
        // lookups below. Any other key is settled by an English line found here.
        if (!key.starts_with("TIP_") && !SDDramaLines::row(key).text.english.empty()) return true;
        const std::string texts[] = {
            tables().tip(key), Localization::GetLocalDict(key), Localization::GetLocalDesc(key)};
        // All three lookups have to give a real text. A lookup that has none hands back the key,
        // so getting the key itself counts as missing, just as an empty text does. One miss among
        // the three is enough for false.
        return std::ranges::none_of(
            texts, [&key](const std::string& text) { return text.empty() || text == key; });
    }

    // The names of an object's members, or what tells the rows of an array apart. Also within the rows.
    static std::string doubledIn(const json::Value& table, const char* idColumn) {
        // Each call has a set of its own, so an id is a double only among its siblings. The same
        // id in two separate inner objects is allowed.
        std::set<std::string> seen;
        std::string doubled;
        // insert() tells whether the id is new. One that is not is added to the result with a
        // blank in front: an id 7 that stands twice gives " 7", three times " 7 7", and a table
        // without doubles gives an empty string.
        const auto note = [&](const std::string& id) { doubled += seen.insert(id).second ? "" : " " + id; };
        if (table.IsObject()) {
            for (const auto& member : table.GetObject()) {
                note(member.name.GetString());
                if (member.value.IsObject()) doubled += doubledIn(member.value, idColumn);
            }
        }
        for (const json::Value& row : json::elements(table)) {
            if (row.IsObject()) doubled += doubledIn(row, idColumn);
            // Rows without the column have nothing to compare and are passed over, but only after
            // the line above has searched inside them.
            if (!row.IsObject() || !row.HasMember(idColumn)) continue;
            const json::Value& id = row[idColumn];
            note(id.IsInt() ? std::to_string(id.GetInt()) : json::getText(row, idColumn));
        }
        return doubled;
    }

    // "TIP_..." in code, where a blank may have slipped in, key=TIP_... in a scene file. One that the code
    // goes on to complete is none.
    static std::set<std::string> keysIn(const std::string& text, bool isCode) {
        std::string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_";
        // With the blank allowed, "TIP_A B" is taken as one key and then fails for want of a text.
        // Without it the key would end at the blank, no closing quote would follow, and the slip
        // would be skipped in silence.
        if (isCode) letters += " ";
        const std::string before = isCode ? "\"" : "key=";
        std::set<std::string> keys;
        for (const std::string& start :
            {before + "TIP_", before + "IDS_", before + " TIP_", before + " IDS_"}) {
            for (size_t at = text.find(start); at != text.npos; at = text.find(start, at + 1)) {
                const size_t first = at + before.size();
                // Nothing but letters up to the end gives npos, which min() turns into the length
                // of the text.
                const size_t end = std::min(text.find_first_not_of(letters, first), text.size());
                const std::string_view rest = std::string_view(text).substr(end);
                // In code a key counts only if its closing quote comes next, no " +" follows the
                // quote and the last letter is no underscore. "TIP_SIDETASK_" + part is therefore
                // left out, and the tests that know the parts build such keys themselves.
                const bool whole = rest.starts_with('"') && !rest.starts_with("\" +") && text[end - 1] != '_';
                if (whole || !isCode) keys.insert(text.substr(first, end - first));
            }
        }
        return keys;
    }

    // Two steps up from assets/config/items.json: the first leads to config, the second to assets.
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
            // This failure does not end the test, so the files that follow are still searched.
            if (!missing.empty())
                ADD_FAILURE() << file.filename()
                              << " has keys without a text; SDLangDict.json takes one:" << missing;
        }
    }
    // Without this the test would also pass if the folders held no matching file or keysIn() found
    // nothing in them.
    EXPECT_GT(keys, 0);
}

TEST_F(StandInTablesTest, EveryBountyHasItsTexts) {
    // The scan of the code skips these keys because they are put together from parts. Bounty 12
    // needs TIP_SIDETASK_TITLE_12, TIP_SIDETASK_STORY_12 and TIP_SIDETASK_HINTS_12.
    for (const SIDETASKINFO& bounty : tables().m_sideTasks)
        for (const std::string part : {"TITLE_", "STORY_", "HINTS_"})
            EXPECT_TRUE(hasEnglishText("TIP_SIDETASK_" + part + std::to_string(bounty.id))) << bounty.title;
}

TEST_F(StandInTablesTest, EveryTableIsListed) {
    EXPECT_EQ(manager.shippedHashes().size(), size_t(StaticTableId::count));
    // The number is kept by hand: a table added to the signature or taken from it needs a new one
    // here.
    EXPECT_EQ(tables().getJsonSigure().size(), 39u);
}

TEST_F(StandInTablesTest, EveryFileIsJsonAndHasNoKeyOrIdTwice) {
    for (const fs::path& file : fs::recursive_directory_iterator(assets)) {
        if (file.extension() != ".json") continue;
        const fs::path folder = file.parent_path().filename();
        std::string text = files().readText(file);
        // Only the folder directly above the file decides. Table files go through
        // parseTableFile(), which also copes with a missing comma between rows, while other files
        // have to satisfy json::parse() as they stand.
        const bool isTable = folder == "StaticData" || folder == "config";
        const json::Document rows = isTable ? parseTableFile(text, file, false) : json::parse(text);
        EXPECT_FALSE(rows.IsNull()) << file << " is no json";
        EXPECT_EQ(doubledIn(rows, file.stem() == "tipsInfo" ? "name" : "id"), "") << "twice in " << file;
    }
}

// A second text would show or not by the table that is asked first.
TEST_F(StandInTablesTest, NoKeyStandsInTwoTablesOfTexts) {
    // A multiset keeps equal keys, so one that stands in two tables, or twice in the same table,
    // has a count of 2 in the last loop and is reported there for each time it occurs.
    std::multiset<std::string> keys;
    for (const TipRow& row : tables().m_tipsInfo) keys.insert(row.name);
    for (const char* table : {"StaticData/SDLangDesc.json", "StaticData/SDLangDict.json"}) {
        std::string text = files().readText(table);
        const json::Document rows = parseTableFile(text, table, false);
        for (const auto& row : rows.GetObject()) keys.insert(row.name.GetString());
    }
    for (const std::string& key : keys) EXPECT_EQ(keys.count(key), 1u) << key;
}

// Both texts lack the comma between their rows, as when two branches each add a row and the merge
// keeps both. The array's double is found by its id, the object's by its member name.
TEST_F(StandInTablesTest, RowsThatGitUnitedAreReadAndTheirDoublesFound) {
    for (std::string text : {"[\n  {\"id\": 7}\n  {\"id\": 7}\n]", "{\n  \"7\": {}\n  \"7\": {}\n}\n"})
        EXPECT_EQ(doubledIn(parseTableFile(text, "united", false), "id"), " 7");
}

TEST_F(StandInTablesTest, BothTablesOfCitiesTellOfTheSameWorld) {
    // The loop looks from the side of m_cities only, so a surplus row in SDCityInfo would go
    // unnoticed without this comparison of sizes.
    EXPECT_EQ(SDCityInfo::GetIntTable().size(), tables().m_cities.size());
    for (const CITYINFO& city : tables().m_cities) {
        const SDCityInfo& same = SDCityInfo::row(city.id);
        // comment_cn holds a key of SDLangDict, not a text.
        EXPECT_EQ(SDLangDict::row(same.comment_cn).text.english, city.name);
        EXPECT_EQ(same.nation, city.nation);
        EXPECT_TRUE(tables().m_forces.find(city.nation)) << city.name;
    }
}

// Tracker and quest book say the same words through all of a task's steps, so they tell of each building
// where a step waits. Nobody who is fought in a tale shares his name with whom a bounty is for.
TEST_F(StandInTablesTest, ATaskTellsWhereEachOfItsStepsWaits) {
    std::set<std::string> hunted;
    for (const SIDECORETASKINFO& bounty : tables().m_sideTaskNumbers)
        for (const int npc : bounty.target_npc) hunted.insert(tables().m_battleNpc[npc].name);

    const auto expectTold = [&hunted](const std::string& key, const std::vector<PARTSINFO>& parts) {
        using enum CityAreaType;
        // The map is not const because operator[] may add to it. An area other than these three
        // gets an empty name, which find() meets at once in any text, so such a step demands no
        // word.
        std::map<CityAreaType, std::string> names = {
            {tavern, "tavern"}, {palace, "city hall or palace"}, {dock, "dock"}};
        const std::string told = Localization::GetLocalDesc(key);
        for (const PARTSINFO& part : parts) {
            EXPECT_NE(told.find(names[CityAreaType(part.cityarea)]), told.npos) << key << ": " << told;
            const std::string& enemy = tables().m_battleNpc[part.npc_id].name;
            // A step without an opponent passes. With one, the name must be there and must not be
            // among the hunted.
            EXPECT_FALSE(part.has_npc && (enemy.empty() || hunted.contains(enemy))) << key << ": " << enemy;
        }
    };
    for (const MAINTASKINFO& task : tables().m_mainTasks)
        for (const std::string stem : {"TIP_MAINTASK_TARGET_", "TIP_MAINTASK_HINTS_"})
            expectTold(stem + std::to_string(task.id), task.parts);
    // These keys need both numbers, as the companion's id comes before the task's: companion 3
    // with task 12 gives TIP_COMPANIONTASK_HINTS_3_12.
    for (const PARTNERDIALOGJUDGEINFO& task : tables().m_companionTasks)
        expectTold("TIP_COMPANIONTASK_HINTS_" + std::to_string(task.companion_id) + "_" +
                       std::to_string(task.task_id),
            task.parts);
}

TEST_F(GameTest, WhatATestPutsIntoTheTablesEndsWithItsServices) {
    putRow(1, SDCityInfo{.nation = 99});
    tables().m_cities.put(1, {.nation = 99});
    putText("IDS_CITY_2", "Elsewhere");
    // Until showRealTexts() is called, a key that the test has not put itself comes back
    // unchanged.
    EXPECT_EQ(Localization::GetLocalDict("IDS_CITY_1"), "IDS_CITY_1");
    EXPECT_EQ(tables().tip("TIP_MAIN_MAIE_AIDE"), "TIP_MAIN_MAIE_AIDE");

    restart();
    showRealTexts();
    EXPECT_EQ(SDCityInfo::row(1).nation, 1);
    EXPECT_EQ(tables().m_cities[1].nation, 1);
    // Compared with the name in the table, so that "Elsewhere" would be caught if it had outlived
    // the restart.
    EXPECT_EQ(Localization::GetLocalDict("IDS_CITY_2"), tables().m_cities[2].name);
}

}  // namespace
