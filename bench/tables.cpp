// Loading full-size tables against parsing the same files with the json library alone: compare each
// "Load" with the "Parse" of the same name. The files have 300 rows each and texts in five languages.
// Both reuse the memory of the round before. A first load also pays the system for the pages of its rows.
#include <benchmark/benchmark.h>
#include <stdlib.h>

#include <filesystem>
#include <regex>

#include "data/legacy/shop_data.h"
#include "data/static/records/cities.h"
#include "data/static/static_data_manager.h"
#include "engine/files/files.h"
#include "engine/files/json.h"

namespace {

namespace fs = std::filesystem;

// LookUpById relies on this too: the ids in a generated static table are 1 to ROWS.
constexpr int ROWS = 300;
constexpr int FRENCH = 2;

// Nothing is escaped, so the text must not contain quotes or backslashes.
std::string inQuotes(const std::string& text) {
    return '"' + text + '"';
}

// The separator comes before each piece but the first, so a count of 0 gives an empty text and no
// comma is left at the end.
std::string joined(int count, const std::function<std::string(int)>& piece) {
    std::string text;
    for (int index = 0; index < count; ++index) text += (index ? ",\n" : "") + piece(index);
    return text;
}

// For id 7 a text column gets "A text of the usual length, 7" in quotes and any other column a
// bare 7.
std::string sampleValue(bool isText, int id) {
    return isText ? inQuotes("A text of the usual length, " + std::to_string(id)) : std::to_string(id);
}

// The tables, in a temporary folder that becomes the asset folder.
class FullTables {
public:
    FullTables() {
        std::string pattern = fs::temp_directory_path() / "navrel-bench-XXXXXX";
        // mkdtemp writes the folder's real name over the X's, so it needs a string of its own that
        // can be changed.
        folder = mkdtemp(pattern.data());
        fs::create_directories(folder / "StaticData");
        fs::create_directories(folder / "config");
        for (const fs::path& header : fs::directory_iterator(assets / "../src/data/static/records")) {
            writeStaticTables(files().readText(header));
        }
        for (const fs::path& file : fs::directory_iterator(assets / "config")) writeLegacyTable(file);
        // Done after all tables are written. The lists hold names relative to this folder, and
        // parseFiles finds them through the asset folder.
        files().setAssetFolder(folder);
        files().setWritableFolder(folder / "writable");
    }

    ~FullTables() { fs::remove_all(folder); }

    fs::path folder;
    std::vector<std::string> staticFiles, legacyFiles;  // those that a French player's client reads

private:
    void write(std::vector<std::string>& list, const std::string& name, const std::string& text) {
        files().replace(folder / name, text);
        list.push_back(name);
    }

    // Most stand-in tables are empty, so the columns come from the records.
    void writeStaticTables(const std::string& header) {
        // The first pattern takes a record's name and its body up to the first closing brace, so a
        // brace between the columns would cut off the rest. The second takes type and name:
        // COLUMN(std::string, title) becomes the column "title", marked as text. Both depend on
        // the spacing in the headers, such as the one space before the colon.
        static const std::regex record(R"(struct (SD\w+) :([^}]*)\})"),
            column(R"(COLUMN\(([\w:]+), (\w+)\))");
        for (std::sregex_iterator table(header.begin(), header.end(), record), end; table != end; ++table) {
            const std::string name = (*table)[1], body = (*table)[2], file = "StaticData/" + name + ".json";
            // These are copied as they are, not filled up to ROWS.
            if (name.starts_with("SDTable")) {
                write(staticFiles, file, files().readText(assets / file));
                continue;
            }
            std::vector<std::pair<std::string, bool>> columns;
            for (std::sregex_iterator found(body.begin(), body.end(), column); found != end; ++found) {
                // Only std::string counts as text. Every other type is filled with numbers.
                columns.emplace_back((*found)[2], (*found)[1] == "std::string");
            }
            // Has to come before the table is written, because it appends the language columns to
            // `columns`.
            if (body.find("Wordings") != body.npos) addLanguages(name, body, columns);
            if (name != "SDRankingReward") {
                write(staticFiles, file, rowsWith(columns));
                continue;
            }
            // This record has no file under its own name. The same rows are written twice, with
            // Fame and with Trade at the end of the name.
            for (const char* child : {"Fame", "Trade"}) {
                write(staticFiles, "StaticData/" + name + child + ".json", rowsWith(columns));
            }
        }
    }

    void addLanguages(const std::string& table, const std::string& body, auto& columns) {
        const bool isDictionary = body.find("DICTIONARY") != body.npos;
        columns.emplace_back(isDictionary ? "text_en_US" : "tip_en_US", true);
        columns.emplace_back(isDictionary ? "text_zh_CN" : "tip_zh_CN", true);
        columns.emplace_back(isDictionary ? "text_zh_HK" : "tips_zh_HK", true);
        const std::string overlay = rowsWith({{"ID", true}, {"lang_text", true}});
        write(staticFiles, "StaticData/" + table + ".fr.json", overlay);
        // Written without `write`, so that it is on disk but not in staticFiles: a French player's
        // client does not read it, and parsing it would spoil the comparison.
        files().replace(folder / "StaticData" / (table + ".de.json"), overlay);
    }

    // An object of ROWS rows, keyed by the id as text. A single number column "ID" gives
    // {"1":{"ID":1}, and so on to "300":{"ID":300}}.
    static std::string rowsWith(const std::vector<std::pair<std::string, bool>>& columns) {
        const auto row = [&](int index) {
            const auto cell = [&](int at) {
                return inQuotes(columns[at].first) + ":" + sampleValue(columns[at].second, index + 1);
            };
            return inQuotes(std::to_string(index + 1)) + ":{" + joined(columns.size(), cell) + "}";
        };
        return "{" + joined(ROWS, row) + "}";
    }

    // The stand-in's rows over and over, under new keys.
    void writeLegacyTable(const fs::path& file) {
        json::Document table = json::parse(files().readText(file));
        const std::string name = "config/" + file.filename().string();
        if (name.find("_dialog_") != name.npos && !table.IsArray()) return;  // read after a login
        // What is no array, or has no row to repeat, is copied unchanged.
        if (!table.IsArray() || table.Empty()) return write(legacyFiles, name, files().readText(file));

        const auto row = [&](int index) {
            // With 3 rows in the source, index 299 takes row 2. The row is changed in place, which
            // does no harm as it is written out at once and gets a new key when its turn comes
            // again. The key is taken to be the first member of the row.
            json::Value& source = table[index % table.Size()];
            json::Value& key = source.MemberBegin()->value;
            if (key.IsInt()) key = index + 1;
            // Numbers start at 1 and texts at TIP_0. The allocator makes the document keep its own
            // copy, since the string built here ends with the statement.
            if (key.IsString()) key.SetString(("TIP_" + std::to_string(index)).c_str(), table.GetAllocator());
            return json::write(source);
        };
        write(legacyFiles, name, "[" + joined(ROWS, row) + "]");
    }

    const fs::path assets = ASSET_FOLDER;
};

void parseFiles(const std::vector<std::string>& names) {
    for (const std::string& name : names) {
        // A new document for each file, so the time also includes reading the file and freeing
        // what was parsed.
        json::Document document;
        document.Parse(files().readText(name).c_str());
        benchmark::DoNotOptimize(document);
    }
}

// The task tables hold json as text, which has to be parsed too.
std::vector<std::string> documentsInColumns(const std::vector<std::string>& names) {
    std::vector<std::string> documents;
    for (const std::string& name : names) {
        const json::Document table = json::parse(files().readText(name));
        for (const json::Value& row : json::elements(table)) {
            for (const auto& column : row.GetObject()) {
                const bool holdsJson = std::string_view(column.name.GetString()).ends_with("_json");
                // Copied into a string, because the table that owns the text ends with this round
                // of the loop.
                if (holdsJson) documents.push_back(column.value.GetString());
            }
        }
    }
    return documents;
}

void ParseStaticTables(benchmark::State& state) {
    const FullTables full;
    for (auto _ : state) parseFiles(full.staticFiles);
}

void LoadStaticTables(benchmark::State& state) {
    const FullTables full;
    for (auto _ : state) {
        // A new object each round, so that every round loads all its tables. Freeing them is kept
        // out of the time.
        auto tables = std::make_unique<StaticTables>();
        tables->InitLoadTableList(FRENCH);
        state.PauseTiming();  // the game keeps them to its end
        tables.reset();
        state.ResumeTiming();
    }
}

void ParseLegacyTables(benchmark::State& state) {
    const FullTables full;
    // Collected before the timing: the rounds parse these texts but do not search the tables for
    // them.
    const std::vector<std::string> inner = documentsInColumns(full.legacyFiles);
    for (auto _ : state) {
        parseFiles(full.legacyFiles);
        for (const std::string& text : inner) json::Document().Parse(text.c_str());
    }
}

void LoadLegacyTables(benchmark::State& state) {
    const FullTables full;
    for (auto _ : state) {
        state.PauseTiming();  // the stand-in tables drive the full ones out of the cache of files
        SingletonManager::DestroyLazy();
        files().setAssetFolder(ASSET_FOLDER);
        tables();
        SingletonManager::DestroyLazy();
        files().setAssetFolder(full.folder);
        state.ResumeTiming();
        benchmark::DoNotOptimize(tables().m_items.size());
    }
    // The last round's tables come from the full folder. They are dropped here, so that whoever
    // asks for tables next loads them anew.
    SingletonManager::DestroyLazy();
}

void LookUpById(benchmark::State& state) {
    const FullTables full;
    // Declared after `full`, so the asset folder is already the one with the full tables when the
    // manager is made.
    const NRStaticDataManager manager;
    int id = 0;
    // The ids go round from 1 to 300: id 299 asks for 300, and id 300 for 1 again.
    for (auto _ : state) benchmark::DoNotOptimize(SDCityInfo::GetElementByIntId(id++ % ROWS + 1));
}

BENCHMARK(ParseStaticTables)->Unit(benchmark::kMillisecond);
BENCHMARK(LoadStaticTables)->Unit(benchmark::kMillisecond);
BENCHMARK(ParseLegacyTables)->Unit(benchmark::kMillisecond);
BENCHMARK(LoadLegacyTables)->Unit(benchmark::kMillisecond);
BENCHMARK(LookUpById);

}  // namespace
