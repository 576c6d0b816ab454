/*
 * Checks that a data folder admits one owner at a time and that unreadable files in it are moved
 * out of the way. The first test relies on the lifetime of the objects: the claim ends with the
 * inner block.
 */
#include "host/desktop/data_folder.h"

#include <sys/stat.h>

#include "engine/files/files.h"
#include "support/engine_test.h"

namespace {

using DataFolderTest = EngineTest;

TEST_F(DataFolderTest, BelongsToOneProgramAtATime) {
    const std::string path = files().writableFolder() + "practice";
    {
        const DataFolder first(path);
        EXPECT_EQ(first.fault, "");
        EXPECT_TRUE(DataFolder(path).fault.starts_with("The game is already open"));
        EXPECT_EQ(DataFolder(path + "2").fault, "");
    }
    EXPECT_EQ(DataFolder(path).fault, "");
}

TEST_F(DataFolderTest, KeepsEachDamagedFileUnderANameOfItsOwn) {
    DataFolder data(files().writableFolder());
    EXPECT_FALSE(data.putDamagedAside());
    writeFile("settings.json", "{}");
    // Text that breaks off and an empty file both count as damaged, while the whole settings file
    // stays.
    for (const char* captain : {R"({"heroName": "Anne")", R"({"heroName": "Mar)", ""}) {
        writeFile("practice.json", captain);
        EXPECT_TRUE(data.putDamagedAside());
        EXPECT_FALSE(data.putDamagedAside());
    }
    EXPECT_TRUE(files().exists(data.settings));
    EXPECT_EQ(files().readText(data.practice.string() + ".damaged1"), R"({"heroName": "Anne")");
    EXPECT_EQ(files().readText(data.practice.string() + ".damaged2"), R"({"heroName": "Mar)");

    files().remove(data.settings);
    // A pipe under the settings name is put aside as well, though it has no text to judge.
    ASSERT_EQ(mkfifo(data.settings.c_str(), S_IRUSR | S_IWUSR), 0);
    EXPECT_TRUE(data.putDamagedAside());
    EXPECT_FALSE(files().exists(data.settings));
}

}  // namespace
