// The ledger and the replies find a column by its name, and one that is misspelt reads as 0. Nothing else can
// tell, so this test reads the sources, as a new page or reply needs no line here.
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

    static void forWords(const std::string& text, const std::function<void(const std::string&)>& visit) {
        constexpr const char* LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz_";
        for (size_t at = text.find_first_of(LETTERS), end; at != text.npos;
             at = text.find_first_of(LETTERS, end)) {
            end = std::min(text.find_first_not_of(LETTERS, at), text.size());
            visit(text.substr(at, end - at));
        }
    }

    void readWords(const fs::path& folder) {
        for (const fs::path& file : fs::recursive_directory_iterator(assets / folder)) {
            if (!fs::is_regular_file(file)) continue;
            ++uses[file.stem()];
            forWords(files().readText(file), [this](const std::string& word) { ++uses[word]; });
        }
    }

    // In a table, a schema, a reply or another line of the ledger.
    void expectOtherUses(const fs::path& folder, const std::regex& reference) {
        for (const fs::path& file : fs::directory_iterator(assets / folder)) {
            const std::string text = files().readText(file);
            for (std::sregex_iterator found(text.begin(), text.end(), reference), end; found != end; ++found)
                forWords(found->str(), [&](const std::string& word) {
                    EXPECT_GT(uses[word], 1) << file.filename() << ": " << word;
                });
        }
    }
};

TEST_F(NamesTest, WhatTheLedgerAndTheRepliesReadIsWrittenElsewhere) {
    for (const char* folder : {"practice", "config", "StaticData", "../src/core", "../src/net",
             "../src/ui/screens/mail", "../host/practice"})
        readWords(folder);
    expectOtherUses("../host/practice", std::regex("\"[A-Za-z_]+\\d*\""));
    expectOtherUses("practice", std::regex("\"-?\\$[^\"]*\""));
}

}  // namespace
