/*
 * Checks that tables sent with a login are unpacked, checked, stored and used in place of the
 * shipped ones, and that they go away again when they should. Tables named SD are merged row by
 * row and kept in navrel_json, while legacy ones such as goods are replaced whole and kept in
 * config. The fixture ships a few tables and starts once; a test then pushes files and may call
 * start again, which reads everything from disk as a new run would. The reported hash matters as
 * much as the rows, since it tells the server what to send again.
 */
#include "data/pushed_files.h"

#include <zlib.h>

#include "data/json_signature.h"
#include "data/static/localization.h"
#include "data/static/records/cities.h"
#include "engine/files/limits.h"
#include "support/table_files_test.h"
#include "wire/login.h"

namespace {

const std::string SHIPPED_CITIES = R"({"1": {"nation": 1}, "2": {"nation": 2}})";
// Changes row 2, adds row 3 and leaves out row 1, which tells a merge from a replacement. The
// pushed goods leave out item 2 for the same reason.
const std::string PUSHED_CITIES = R"({"2": {"nation": 20}, "3": {"nation": 30}})";
const std::string SHIPPED_GOODS = R"([{"id": 1, "name": "Wheat"}, {"id": 2, "name": "Wine"}])";
const std::string PUSHED_GOODS = R"([{"id": 1, "name": "Rye"}])";

class PushedFilesTest : public TableFilesTest {
protected:
    // Spoils a file on its way: sizeError is added to the stated unpacked size, and bytesLost is
    // cut from the end of the packed data.
    struct Damage {
        int sizeError = 0;
        size_t bytesLost = 0;
    };

    PushedFilesTest() {
        // Everything has to be shipped before start, which reads the tables.
        shipTable("SDTableList", "", R"("TableIdType": 1)");
        shipTable("SDCityInfo", SHIPPED_CITIES);
        shipTable("SDLangDict", R"({"BANK": {"text_en_US": "Bnak"}})", R"("TableIdType": 1, "MutliLang": 1)");
        ship("config/goods.json", SHIPPED_GOODS);
        start();
    }

    static void push(const std::string& fileName, const std::string& text, Damage damage = {0, 0}) {
        pushAll({{fileName, text}}, damage);
    }

    // Several files in one reply.
    static void pushAll(std::vector<PushedFile> pushed, Damage damage = {0, 0}) {
        // Sized once and not grown afterwards, because the list keeps pointers to its elements.
        std::vector files(pushed.size(), wire::fresh<wire::ConfigJsonResult>());
        std::vector<std::vector<uint8_t>> packed;
        std::vector<wire::ConfigJsonResult*> list;
        for (size_t at = 0; at < files.size(); ++at) {
            const std::string& text = pushed[at].text;
            uLongf size = compressBound(text.size());
            // The packed vectors may move when the outer one grows, but their buffers stay where
            // they are, so this pointer remains good.
            uint8_t* bytes = packed.emplace_back(size).data();
            // Takes the room available in size and leaves the packed length there.
            compress(bytes, &size, reinterpret_cast<const Bytef*>(text.data()), text.size());
            files[at].fileName = pushed[at].fileName.data();
            files[at].fileContent = {size - damage.bytesLost, bytes};
            files[at].fileOrgSize = int(text.size()) + damage.sizeError;
            list.push_back(&files[at]);
        }
        auto login = wire::fresh<wire::EmailLoginResult>();
        login.refreshJson = list.data();
        login.n_refreshJson = list.size();
        // The reply borrows its names, bytes and list from the locals above, so it has to be used
        // before they end.
        installPushedFiles(login);
    }

    static void pushBoth() {
        push("SDCityInfo.json", PUSHED_CITIES);
        push("goods.json", PUSHED_GOODS);
    }

    // Looks at the two rows that the pushed files would have changed.
    static void expectShipped() {
        EXPECT_EQ(SDCityInfo::row(2).nation, 2);
        EXPECT_EQ(tables().m_goods[1].name, "Wheat");
    }
};

TEST(JsonSignature, IsTheHashWithItsLowestByteFirst) {
    // The hash is 0x0b885c8b, sent as 8b 5c 88 0b.
    EXPECT_EQ(
        (JsonSignature{"", signatureHash("abc")}.md5()), (std::array<uint8_t, 4>{0x8b, 0x5c, 0x88, 0x0b}));
}

TEST_F(PushedFilesTest, AStaticTableIsMergedAtOnceAndReportedFromTheNextStart) {
    const SDCityInfo& held = SDCityInfo::row(2);
    push("SDCityInfo.json", PUSHED_CITIES);
    // Whoever holds a row keeps the old values; the merge must not write into it.
    EXPECT_EQ(held.nation, 2);
    // Until the next start the reported hash is still the shipped one, although the updater's own
    // list already has the new one.
    EXPECT_EQ(reportedHash("SDCityInfo.json"), signatureHash(SHIPPED_CITIES));
    EXPECT_EQ(NRStaticDataUpdater::getInstance().GetJsonFileHashList()["SDCityInfo.json"],
        std::to_string(signatureHash(PUSHED_CITIES)));
    EXPECT_FALSE(stored("config/SDCityInfo.json"));

    // The first round sees the merge in memory, the second what a start reads back from disk.
    for (int run = 0; run < 2; ++run) {
        EXPECT_EQ(SDCityInfo::row(1).nation, 1);
        EXPECT_EQ(SDCityInfo::row(2).nation, 20);
        EXPECT_EQ(SDCityInfo::row(3).nation, 30);
        start();
    }
    EXPECT_EQ(reportedHash("SDCityInfo.json"), signatureHash(PUSHED_CITIES));
}

TEST_F(PushedFilesTest, ALegacyTableIsReplacedWholeUntilTheServerSendsTheShippedOneAgain) {
    push("goods.json", PUSHED_GOODS);
    EXPECT_FALSE(stored("navrel_json/goods.json"));
    for (int run = 0; run < 2; ++run) {
        EXPECT_EQ(tables().m_goods[1].name, "Rye");
        EXPECT_FALSE(tables().m_goods.find(2));
        EXPECT_EQ(reportedHash("goods.json"), signatureHash(PUSHED_GOODS));
        start();
    }

    // Getting the shipped text again removes the stored copy instead of keeping a second one.
    push("goods.json", SHIPPED_GOODS);
    EXPECT_FALSE(stored("config/goods.json"));
    expectShipped();
}

TEST_F(PushedFilesTest, OnlyAnUpdateOfTheAppEndsTheDownloads) {
    pushBoth();
    // Lies in the folder of the downloads but is none of them, so the clean-up has to pass it by.
    writeFile("config/notes.json.bak", "kept");
    // A step to version 9 keeps the downloads, and the step from there to 11 ends them.
    appVersion = 9;
    start();
    EXPECT_EQ(SDCityInfo::row(2).nation, 20);
    EXPECT_EQ(tables().m_goods[1].name, "Rye");

    appVersion = 11;
    start();
    expectShipped();
    EXPECT_EQ(reportedHash("SDCityInfo.json"), signatureHash(SHIPPED_CITIES));
    EXPECT_TRUE(stored("config/notes.json.bak"));
}

TEST_F(PushedFilesTest, AStartAfterThreeThatCameToNoLoginGoesWithoutThem) {
    const auto startAgain = [this] {
        noteStart();
        start();
    };
    // The second round shows that a new push starts the count afresh: three starts still keep the
    // files and the fourth drops them.
    for (int round = 0; round < 2; ++round) {
        pushBoth();
        for (int withoutLogin = 0; withoutLogin < 3; ++withoutLogin) startAgain();
        EXPECT_EQ(SDCityInfo::row(2).nation, 20);
        EXPECT_EQ(tables().m_goods[1].name, "Rye");
        startAgain();
        expectShipped();
        // So that the server sends them again.
        EXPECT_EQ(reportedHash("SDCityInfo.json"), signatureHash(SHIPPED_CITIES));
        EXPECT_EQ(reportedHash("goods.json"), signatureHash(SHIPPED_GOODS));
    }
}

TEST_F(PushedFilesTest, AFileThatWasNeverReadDoesNotOutliveAnUpdateEither) {
    // Nothing reads this file at the start, so its removal cannot depend on a table having been
    // loaded.
    ship("config/task_dialog_1_1.json", "[]");
    push("task_dialog_1_1.json", "{}");
    ASSERT_TRUE(stored("config/task_dialog_1_1.json"));
    ++appVersion;
    start();
    EXPECT_FALSE(stored("config/task_dialog_1_1.json"));
}

TEST_F(PushedFilesTest, DownloadsWithoutAReadableIndexAreDeleted) {
    pushBoth();
    // Breaks off in its first tag, so the index can no longer tell which downloads are current.
    writeFile("navrel_json_index.xml", "<plist");
    start();
    EXPECT_EQ(SDCityInfo::row(2).nation, 2);
    EXPECT_FALSE(stored("navrel_json/SDCityInfo.json"));
}

TEST_F(PushedFilesTest, ADownloadThatWasDamagedLaterGivesWayToTheShippedFile) {
    pushBoth();
    // Cut off in the middle of the text.
    writeFile("navrel_json/SDCityInfo.json", PUSHED_CITIES.substr(0, 25));
    // Brackets nested this deeply could exhaust the stack of a parser that calls itself for each
    // level.
    writeFile("config/goods.json", std::string(200'000, '['));
    start();
    expectShipped();
    // So that the server sends them again.
    EXPECT_NE(reportedHash("SDCityInfo.json"), signatureHash(PUSHED_CITIES));
    EXPECT_EQ(reportedHash("goods.json"), signatureHash(SHIPPED_GOODS));
}

TEST_F(PushedFilesTest, ABadFileIsRefusedWhole) {
    for (const auto& [name, text] :
        {std::pair("SDCityInfo.json", PUSHED_CITIES), {"goods.json", PUSHED_GOODS}}) {
        // The stated size has to match exactly. At -1000 it falls below zero, as the texts are
        // shorter than that, and 1 << 30 claims far more than was sent.
        for (int sizeError : {-1, 1, -1000, 1 << 30}) push(name, text, {sizeError, 0});
        push(name, text, {0, 3});
        push(name, text.substr(1));
    }
    // A name must be a plain one ending in .json; these climb out of the folder, name a subfolder,
    // have another ending or are empty.
    for (const char* name :
        {"../escaped.json", "a/b.json", "a\\b.json", "goods.txt", "SDCityInfo./../../escaped.json", ""}) {
        push(name, "{}");
    }

    expectShipped();
    // Six for each of the two files, four sizes, one loss and one missing first character, and
    // then the six names.
    EXPECT_EQ(logged("Refused the pushed file"), 18);
    EXPECT_FALSE(stored("escaped.json"));
    EXPECT_FALSE(stored("config"));
    EXPECT_TRUE(files().list(files().writableFolder() + "navrel_json").empty());
}

TEST_F(PushedFilesTest, AllFilesOfALoginShareOneLimit) {
    // Each text is a little over half the limit, so the second no longer fits. Spaces pack to
    // almost nothing, which shows that unpacked bytes are counted.
    const std::string large = PUSHED_GOODS + std::string(limits::TABLES.bytes / 2, ' ');
    pushAll({{"skills.json", large}, {"goods.json", large}});
    EXPECT_TRUE(stored("config/skills.json"));
    expectShipped();
}

TEST_F(PushedFilesTest, OfTwoWithOneNameTheLaterThatIsWholeCounts) {
    pushAll({{"SDCityInfo.json", R"({"1": {"nation": 10}})"}, {"goods.json", SHIPPED_GOODS},
        {"SDCityInfo.json", PUSHED_CITIES}, {"goods.json", PUSHED_GOODS}, {"goods.json", "[{"}});
    for (int run = 0; run < 2; ++run) {
        // Row 1 is 1 and not 10: the earlier file of that name is dropped, not merged beneath the
        // later one.
        EXPECT_EQ(SDCityInfo::row(1).nation, 1);
        EXPECT_EQ(SDCityInfo::row(2).nation, 20);
        // The last goods file is broken, so the one before it counts.
        EXPECT_EQ(tables().m_goods[1].name, "Rye");
        start();
    }
}

TEST_F(PushedFilesTest, ATranslationIsReadToo) {
    start(FRENCH);
    push("goods.fr.json", PUSHED_GOODS);
    EXPECT_EQ(tables().m_goods[1].name, "Rye");
}

TEST_F(PushedFilesTest, AFileThatCannotBeWrittenIsNotReportedAsHeld) {
    // A file below this path makes a folder of it, so the download cannot be written there.
    writeFile("navrel_json/SDCityInfo.json/in_the_way", "");
    writeFile("config/goods.json/in_the_way", "");
    pushBoth();
    expectShipped();
    // The index must keep the shipped hash, or the server would take the table as delivered.
    EXPECT_EQ(files().readIntegers(files().writableFolder() + "navrel_json_index.xml")->at("SDCityInfo.json"),
        signatureHash(SHIPPED_CITIES));
}

TEST_F(PushedFilesTest, ACorrectedTextCountsExceptInATranslatedLanguage) {
    push("SDLangDict.json", R"({"BANK": {"text_en_US": "Bank"}})");
    EXPECT_EQ(Localization::GetLocalDict("BANK"), "Bank");
    // The correction is to the English text, and under French the shipped entry is used.
    start(FRENCH);
    EXPECT_EQ(Localization::GetLocalDict("BANK"), "Bnak");
}

TEST_F(PushedFilesTest, TheTableListMayReplaceItsOwnRow) {
    // The list describes itself, so this merge replaces the very row that says how the list is
    // read. The next push relies on the entry for SDCityRegion that arrives here.
    push("SDTableList.json", R"({"SDTableList": {"TableName": "SDTableList", "TableIdType": 1},
                                 "SDCityRegion": {"TableName": "SDCityRegion"}})");
    push("SDCityRegion.json", R"({"1": {"region": 4}})");
    EXPECT_EQ(SDCityRegion::row(1).region, 4);
}

}  // namespace
