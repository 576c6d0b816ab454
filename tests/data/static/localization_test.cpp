/*
 * Follows a key through the tables of texts until it becomes the text a player reads. The fixture
 * ships small tables in its constructor, and each test may add files of its own before start()
 * reads them in a chosen language. From there the checks go through the lookups: first the column
 * or file of the language, then English, then the sister table, and at last the key itself. Scene
 * files and cut-scenes build on the same lookups and add their own fallbacks and placeholders.
 */
#include "data/static/localization.h"

#include "data/models/hero.h"
#include "engine/scenefile/filetexts.h"
#include "support/table_files_test.h"

namespace {

class LocalizationTest : public TableFilesTest {
protected:
    // A language for which the fixture ships neither a column nor a file, so its texts have to
    // come out in English.
    static constexpr int GERMAN = 4;

    LocalizationTest() {
        const std::string texts = R"("TableIdType": 1, "MutliLang": 1)";
        shipTable("SDLangDict", R"({
            "BANK": {"text_en_US": "Bank", "text_zh_CN": "银行", "text_zh_HK": "銀行"},
            "DOCK": {"text_en_US": "Dock", "text_zh_CN": "", "text_zh_HK": ""}, "INN": {"text_en_US": "Inn"},
            "BOTH": {"text_en_US": "short"}, "ECHO": {"text_en_US": "ECHO"}, "X": {"text_en_US": "x"}})",
            texts);
        // French comes in a file of its own. INN is absent from it and DOCK is empty, and both are
        // read in English.
        ship("StaticData/SDLangDict.fr.json",
            R"({"BANK": {"lang_text": "Banque"}, "DOCK": {"lang_text": ""}})");
        shipTable("SDLangDesc", R"({
            "BOTH": {"tip_en_US": "long", "tips_zh_HK": "長"}, "ECHO": {"tip_en_US": "An echo"}})",
            texts);
        shipTable("SDDramaLines",
            R"({"HELLO": {"tip_en_US": "[Player][Player], [FirstMate], [bargirl]: {a}"}})", texts);
        shipTable("SDDramaTexts", R"({"TITLE": {"text_en_US": "Dawn"}})", texts);
        shipTable("SDUIResLocalizationPath", R"({"logo": {"path_en": "en.png", "path_cn": "cn.png"}})",
            R"("TableIdType": 1)");
    }
};

TEST_F(LocalizationTest, WhatALanguageLacksIsReadInEnglish) {
    const struct {
        int language;
        const char *bank, *dock, *inn, *logo;
    } cases[] = {
        {LANGUAGE_ENGLISH, "Bank", "Dock", "Inn", "en.png"},
        {LANGUAGE_SIMPLIFIED_CHINESE, "银行", "", "Inn", "cn.png"},
        {LANGUAGE_TRADITIONAL_CHINESE, "銀行", "", "Inn", ""},
        {FRENCH, "Banque", "Dock", "Inn", "en.png"},
        {GERMAN, "Bank", "Dock", "Inn", "en.png"},
        {77, "Bank", "Dock", "Inn", "en.png"},
    };

    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.language);
        start(expected.language);
        EXPECT_EQ(Localization::GetLocalDict("BANK"), expected.bank);
        EXPECT_EQ(Localization::GetLocalDict("DOCK"), expected.dock);
        EXPECT_EQ(Localization::GetLocalDict("INN"), expected.inn);
        EXPECT_EQ(Localization::GetLocalImagePath("logo"), expected.logo);
    }
    start(LANGUAGE_TRADITIONAL_CHINESE);
    EXPECT_EQ(Localization::GetLocalDesc("BOTH"), "長");
}

// Blanks around a key are ignored in the search, but a key that is not found comes back with them.
// ECHO has its own key as its dictionary text, which counts as not found, so the description is
// used. "X" gives an empty text although the dictionary has a row for it.
TEST_F(LocalizationTest, TheTwoTablesStandInForEachOtherAndTheKeyForBoth) {
    start();

    const struct {
        const char *key, *dict, *desc;
    } cases[] = {
        {"BOTH", "short", "long"},
        {" BANK ", "Bank", "Bank"},
        {"ECHO", "An echo", "An echo"},
        {" NONE ", " NONE ", " NONE "},
        {"X", "", ""},
        {"", "", ""},
    };

    for (const auto& expected : cases) {
        EXPECT_EQ(Localization::GetLocalDict(expected.key), expected.dict);
        EXPECT_EQ(Localization::GetLocalDesc(expected.key), expected.desc);
    }
    // The Impl variants ask their own table alone and do not turn to the other one.
    EXPECT_EQ(Localization::GetLocalDictImpl("ECHO"), "ECHO");
    EXPECT_EQ(Localization::GetLocalDescImpl("BANK"), "BANK");
}

TEST_F(LocalizationTest, SceneFilesAskTheDictionaryThenTheLegacyTexts) {
    ship("config/texts.json", R"([{"name": "label_7", "text": "From the table"}])");
    start();
    const Localization localization;

    // The legacy table is asked by name and number joined, here "label_7". Number 8 has no row, so
    // the text written in the scene file stays.
    EXPECT_EQ(fileTexts().textFor("BANK", "label", 7, "written").text, "Bank");
    EXPECT_EQ(fileTexts().textFor("NONE", "label", 7, "written").text, "From the table");
    EXPECT_EQ(fileTexts().textFor("NONE", "label", 8, "written").text, "written");
}

TEST_F(LocalizationTest, ACutSceneFillsItsNamesOnceAndInOrder) {
    ship("config/cities.json", R"([{"id": 3, "bargirl": "Nell"}])");
    ship("config/tipsInfo.json", R"([{"name": "TIP_MAIN_FEMAIE_AIDE", "tip": "Elena"},
                                     {"name": "TIP_MAIN_MAIE_AIDE", "tip": "Duarte"}])");
    start();
    // The name contains a placeholder itself. It must come out as written, since filling it again
    // would never end.
    hero().heroName = "<[Player]>";
    hero().gender = 1;
    hero().lastCityId = 3;

    // {a} becomes "{b} [FirstMate]", then {b} becomes "[aidename]", and that becomes Elena. The
    // [FirstMate] that came in with {a} stays, because its turn was already over.
    const NRDramaUserDict dict = {{"{b}", "[aidename]"}, {"{a}", "{b} [FirstMate]"}};
    EXPECT_EQ(Localization::GetLocalDramaTextLine("HELLO", &dict),
        "<[Player]><[Player]>, Elena, Nell: Elena [FirstMate]");

    hero().heroName = "Anne";
    hero().gender = 2;
    // What is no key in the tables is used as the line itself.
    EXPECT_EQ(Localization::GetLocalDramaTextLine("[heroname] and [aidename]"), "Anne and Duarte");
    EXPECT_EQ(Localization::GetLocalDramaTextLine("TITLE"), "Dawn");
}

}  // namespace
