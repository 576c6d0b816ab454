// The ledger finds a column by its name, and one that is misspelt reads as 0. The compiler can't tell, so
// this test reads the sources, as a new page needs no line here.
#include <filesystem>
#include <map>
#include <regex>

#include "engine/files/files.h"
#include "support/engine_test.h"

namespace {

namespace fs = std::filesystem;

class NamesTest : public EngineTest {
protected:
    const fs::path assets = fs::path(files().resolve("config/items.json")).parent_path().parent_path();
    std::map<std::string, int> uses;  // of each word

    void readWords(const fs::path& folder) {
        constexpr const char* LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz_";
        for (const fs::path& file : fs::recursive_directory_iterator(assets / folder)) {
            if (!fs::is_regular_file(file)) continue;
            const std::string text = files().readText(file);
            ++uses[file.stem()];
            for (size_t at = text.find_first_of(LETTERS), end; at != text.npos;
                 at = text.find_first_of(LETTERS, end)) {
                end = std::min(text.find_first_not_of(LETTERS, at), text.size());
                ++uses[text.substr(at, end - at)];
            }
        }
    }
};

// A table, a schema, a reply or another line of the ledger.
TEST_F(NamesTest, WhatTheLedgerReadsIsWrittenElsewhere) {
    for (const char* folder :
        {"practice", "config", "StaticData", "../src/core", "../src/net", "../host/practice"})
        readWords(folder);
    const std::regex name("\"([A-Za-z_]+)\\d*\"");
    for (const fs::path& file : fs::directory_iterator(assets / "../host/practice")) {
        const std::string text = files().readText(file);
        for (std::sregex_iterator found(text.begin(), text.end(), name), end; found != end; ++found)
            EXPECT_GT(uses[found->str(1)], 1) << file.filename() << ": " << found->str(1);
    }
}

}  // namespace
