/*
 * Exercises file lookup and replacement, the JSON helpers and the settings store on real files in
 * the writable folder. Search paths, the asset folder and the loaded settings live in shared
 * objects, so the steps of a test build on each other. A changed setting stays in memory until
 * flush and the next frame, or writeNow, take it to disk.
 */
#include "engine/files/files.h"

#include <sys/resource.h>
#include <sys/stat.h>

#include <fstream>
#include <limits>

#include "engine/files/json.h"
#include "engine/files/settings.h"
#include "support/engine_test.h"

namespace {

using FilesTest = EngineTest;

TEST_F(FilesTest, TheFirstSearchPathWinsAndMissesAreNotRemembered) {
    const std::string folder = files().writableFolder();
    files().addSearchPath(folder + "first");
    files().addSearchPath(folder + "second/");
    writeFile("note.txt", "not on a search path");
    EXPECT_FALSE(files().exists("note.txt"));
    writeFile("second/note.txt", "second");
    // The earlier miss must not stick, nor this answer: once first/ has the file too, it wins.
    EXPECT_EQ(files().readText("note.txt"), "second");
    writeFile("first/note.txt", "first");
    EXPECT_EQ(files().readText("note.txt"), "first");

    EXPECT_EQ(files().readText(folder + "first"), "");
    EXPECT_FALSE(files().replace(folder + "first", "a folder is in the way"));
    // The folder goes with the note in it. The count of 2 then also shows that the refused replace
    // left nothing behind.
    EXPECT_TRUE(files().remove(folder + "/first"));
    const auto entries = files().list(folder);
    ASSERT_EQ(entries.size(), 2u);
    EXPECT_TRUE(entries[1].name == "second" && entries[1].isFolder);
}

TEST_F(FilesTest, AStandInServesOnlyForWhatIsMissing) {
    const std::string folder = files().writableFolder();
    writeFile("stand_ins.json", R"({"bank.png": ["bank_*.png", 7], "lost.png": ["lost*"], "odd": 1})");
    for (const char* file : {"bank.png", "bank_de.png", "bank_fr.svg", "bell.ogg"}) writeFile(file, "");
    files().setAssetFolder(folder);
    EXPECT_EQ(files().resolve("bank_de.png"), folder + "bank_de.png");
    EXPECT_EQ(files().resolve("bank_fr.png"), folder + "bank_fr.svg");
    EXPECT_EQ(files().resolve("bell.wav"), folder + "bell.ogg");
    EXPECT_EQ(files().resolve("bell.mp3"), folder + "bell.ogg");
    EXPECT_EQ(files().resolve("bank_zh.png"), folder + "bank.png");
    EXPECT_FALSE(files().exists("bank_zh.jpg"));
    EXPECT_FALSE(files().exists("lost.png"));
}

TEST_F(FilesTest, WhatAKilledClientHalfWroteIsGoneAfterTheNextSave) {
    const std::string folder = files().writableFolder(), file = writeFile("books/accounts", "old");
    const std::string own = writeFile("books/novel.unfinished", "the player's");
    const auto dieWhileSaving = [&] {
        // EXPECT_EXIT runs this in a child process, so the limit spares the tests. The text has 17
        // bytes, and writing past 5 brings SIGXFSZ.
        const rlimit fewBytes = {.rlim_cur = 5, .rlim_max = 5};
        setrlimit(RLIMIT_FSIZE, &fewBytes);
        files().replace(file, "marco@example.org");
    };
    EXPECT_EXIT(dieWhileSaving(), testing::KilledBySignal(SIGXFSZ), "");
    // The third file is what the child left. The next replace clears it but must spare
    // novel.unfinished, so the ending alone decides nothing.
    EXPECT_EQ(files().list(folder + "books").size(), 3u);
    EXPECT_EQ(files().readText(file), "old");
    EXPECT_TRUE(files().replace(file, "new"));
    EXPECT_EQ(files().readText(file), "new");
    EXPECT_EQ(files().list(folder + "books").size(), 2u);
    EXPECT_TRUE(files().exists(own));
}

TEST_F(FilesTest, AListOfIntegersComesBackAsWritten) {
    const std::string path = writeFile("index.xml", "<plist><dict>");
    EXPECT_FALSE(files().readIntegers(path));
    const std::map<std::string, int32_t> values = {{"a<&", INT32_MIN}, {"b", 7}};
    EXPECT_TRUE(files().writeIntegers(path, values));
    EXPECT_EQ(files().readIntegers(path), values);
}

TEST_F(FilesTest, JsonOfTheWrongShapeGivesTheFallback) {
    const char* text = R"({"n":3,"n":4,"big":5000000000,"text":"7","real":1.5,"none":null})";
    const json::Document document = json::parse(text);
    EXPECT_EQ(json::getInt(document, "n"), 3);
    EXPECT_EQ(json::getReal(document, "n"), 3);
    EXPECT_EQ(json::getInt64(document, "big"), 5000000000);
    // The value of big is above 2147483647, and the text "7" is not converted as the settings
    // would do.
    for (const char* name : {"big", "text", "real", "none", "missing"})
        EXPECT_EQ(json::getInt(document, name, -1), -1) << name;
    EXPECT_EQ(json::getText(json::member(document, "n"), "n", "no object"), "no object");
    EXPECT_TRUE(json::getArray(document, "text").empty());
    EXPECT_EQ(json::write(document), text);
    // A parser that calls itself for each bracket could use up the stack here.
    EXPECT_TRUE(json::parse(std::string(200000, '[')).IsNull());
}

TEST_F(FilesTest, ASettingWrittenAsOneTypeReadsAsAnother) {
    settings().setBool("on", true);
    settings().setInt("seven", 7);
    settings().setText("zero", "0");
    settings().setText("word", "7 seas");
    // With both fallbacks asked for, two equal answers come from the stored value, and false
    // beside true means it gave no bool, as with "7 seas".
    const auto read = [](const char* key) {
        return std::tuple(settings().getText(key, "-"), settings().getInt(key, -1),
            settings().getBool(key, false), settings().getBool(key, true));
    };
    EXPECT_EQ(read("on"), std::tuple("1", 1, true, true));
    EXPECT_EQ(read("seven"), std::tuple("7", 7, true, true));
    EXPECT_EQ(read("zero"), std::tuple("0", 0, false, false));
    EXPECT_EQ(read("word"), std::tuple("7 seas", -1, false, true));
    EXPECT_EQ(read("missing"), std::tuple("-", -1, false, true));
}

TEST_F(FilesTest, SettingsAreWrittenFromTheEndOfTheFrameOnAndOnlyAfterAChange) {
    const std::string path = writeFile("settings.json", "{broken");
    const std::string key = "any \"key\" <>", value("a\0\n\xFF", 4);
    settings().load(path);
    settings().setText(key, value);
    settings().flush();
    EXPECT_EQ(files().readText(path), "{broken");
    frames();
    settings().load(path);
    EXPECT_EQ(settings().getText(key), value);

    // Stands for a file changed from outside. Setting the same value again is no change, so the
    // text must survive the flush, the frame and the background.
    writeFile("settings.json", "as it was");
    settings().setText(key, value);
    settings().flush();
    frames();
    app().toBackground();
    EXPECT_EQ(files().readText(path), "as it was");
    settings().erase(key);
    EXPECT_TRUE(settings().writeNow());
    EXPECT_EQ(files().readText(path), "{}");
    files().remove(path);
    EXPECT_TRUE(settings().writeNow());
    EXPECT_TRUE(files().exists(path)) << "it was deleted during play";
}

// As long as a packet may bring it, and each byte takes six in the file.
TEST_F(FilesTest, NoTextMakesTheSettingsUnreadable) {
    const std::string path = writeFile("settings.json", "{}");
    settings().load(path);
    settings().setText("email", "marco@example.org");
    // Three times 4,000,000 bytes make some 72 million in the file. Reading has to take what
    // writing produced, or the email is lost as well.
    for (const char* key : {"name", "server", "notice"})
        settings().setText(key, std::string(4'000'000, '\1'));
    EXPECT_TRUE(settings().writeNow());
    settings().load(path);
    EXPECT_EQ(settings().getText("email"), "marco@example.org");
}

// The pipe stands for a disk that takes its time, and then fails.
TEST_F(FilesTest, ASlowDiskHoldsUpNoFrameAndASaveThatFailedIsMadeGood) {
    const std::string path = writeFile("settings.json", "{}"), pipe = path + ".unfinished";
    settings().load(path);
    settings().setInt("ships", 1);
    // Opening a pipe for writing waits until somebody opens it for reading, so a save made on the
    // frame's own thread would hang here. The pipe must bear the name that the save writes to
    // first; otherwise the read below waits forever.
    ASSERT_EQ(mkfifo(pipe.c_str(), S_IRUSR | S_IWUSR), 0);
    settings().flush();
    frames();
    settings().setInt("ships", settings().getInt("ships") + 1);
    settings().flush();
    frames(3);
    std::ifstream(pipe).ignore(std::numeric_limits<std::streamsize>::max());
    EXPECT_TRUE(settings().writeNow());
    EXPECT_EQ(files().readText(path), R"({"ships":"2"})");
}

}  // namespace
