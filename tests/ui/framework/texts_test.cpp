// The helpers that need no widget.
#include "ui/framework/texts.h"

#include "core/things.h"
#include "engine/files/files.h"
#include "engine/text/markup.h"
#include "support/engine_test.h"
#include "ui/framework/clocks.h"
#include "ui/framework/links.h"
#include "ui/framework/numbers.h"

namespace {

using Written = std::pair<std::string, std::string>;

// Uses EXPECT and not ASSERT, so one wrong pair does not hide the pairs after it.
void expectAll(std::initializer_list<Written> cases) {
    for (const auto& [got, wanted] : cases) EXPECT_EQ(got, wanted);
}

TEST(Numbers, AreGroupedAndShortened) {
    // INT64_MIN has no positive counterpart, so grouping cannot simply negate it. The short form
    // changes unit only above a limit, not on it: 1000 stays as it is and 1001 becomes 1K. The
    // rest is cut off, so 2.5 billion gives 2B, and negative amounts are not shortened.
    expectAll({
        {ui::numSegment(999), "999"},
        {ui::numSegment(-999), "-999"},
        {ui::numSegment(1000), "1,000"},
        {ui::numSegment(INT64_MIN), "-9,223,372,036,854,775,808"},
        {ui::numSegment("-1234.5678"), "-1,234.5678"},
        {ui::numSegment(""), ""},
        {ui::GetBigMoneyString(1000), "1000"},
        {ui::GetBigMoneyString(1001), "1K"},
        {ui::GetBigMoneyString(1'000'000'000), "1000M"},
        {ui::GetBigMoneyString(2'500'000'000), "2B"},
        {ui::GetBigMoneyString(-5'000'000'000), "-5000000000"},
    });
}

TEST(Numbers, PercentagesStayInTheirRange) {
    EXPECT_EQ(ui::percentOf(5, 0), 0);
    EXPECT_EQ(ui::percentOf(-1, 10), 0);
    EXPECT_EQ(ui::percentOf(11, 10), 100);
    // Multiplying by 100 first would overflow here. The exact share is a hair below 50, so cutting
    // it to a whole number would give 49.
    EXPECT_EQ(ui::percentOf(INT64_MAX / 2, INT64_MAX), 50);
}

// A limit belongs to the band below it: 10 has the colour of 9, and 11 has another.
TEST(Numbers, ATaxRateChangesItsColourBehindEachLimit) {
    for (const int limit : {10, 30, 50, 70, 100}) {
        EXPECT_EQ(ui::GetTaxRateFontColor(limit - 1), ui::GetTaxRateFontColor(limit));
        EXPECT_NE(ui::GetTaxRateFontColor(limit), ui::GetTaxRateFontColor(limit + 1));
    }
}

TEST(Clocks, DoNotWrapAndNeverGoBelowZero) {
    // Hours run on past a day, and minuteText counts 3723 seconds as 62 minutes and 3 seconds. The
    // date is compared only up to the month, since 16:00 UTC on 9 March is already the 10th
    // further east.
    expectAll({
        {ui::clockText(3723), "01:02:03"},
        {ui::clockText(5 * ui::DAY), "120:00:00"},
        {ui::clockText(-4000), "00:00:00"},
        {ui::minuteText(3723), "62:03"},
        {ui::dateText(1'710'000'000).substr(0, 8), "2024/03/"},
        {ui::dateText(INT64_MAX), ""},
    });
}

TEST(Texts, AreCutBetweenCharacters) {
    // A character takes part only if all its bytes fit: "a" ends at byte 1, the next character at
    // 4 and the last at 7, so a limit of 5 keeps two.
    expectAll({
        {ui::apostrophe("郑和宝船", 3), "郑和宝..."},
        {ui::apostrophe("郑和宝船", 4), "郑和宝船"},
        {ui::apostrophe("郑和宝船", 2, 9), "郑和..."},
        {ui::apostrophe("Caravel", 2, 9), "Caravel"},
        {std::string(ui::firstBytes("a郑和", 5)), "a郑"},
        {std::string(ui::firstBytes("a郑和", 7)), "a郑和"},
    });
    EXPECT_EQ(ui::my_strlen_utf8_c("aЖ郑😀"), 4);
    // The characters start at bytes 0, 1, 3 and 6 and the text ends at 10, so offsets from 10 on
    // give 0.
    for (const auto& [at, bytes] : {std::pair{0, 1}, {1, 2}, {3, 3}, {6, 4}, {10, 0}, {99, 0}})
        EXPECT_EQ(ui::chatGetUtf8CharLen("aЖ郑😀", at), bytes) << at;
    EXPECT_EQ(ui::chatGetUtf8CharLen("\xF0\x9F"), 2);  // cut off in the middle
}

TEST(Texts, OnlyBlanksAroundSomethingAreTrimmed) {
    for (const auto& [text, trimmed] : {std::pair{" a b ", "a b"}, {"   ", "   "}, {" \ta", "\ta"}, {"", ""}})
        EXPECT_EQ(ui::TrimAll(text), trimmed);
}

TEST(Texts, WhatThePlayerTypedIsChecked) {
    EXPECT_TRUE(ui::isNumber("") && ui::isNumber("007"));
    EXPECT_FALSE(ui::isNumber("-1") || ui::isNumber("1.5"));
    EXPECT_TRUE(ui::containsEmoji("Anne😀") && ui::containsEmoji("⚓"));
    EXPECT_FALSE(ui::containsEmoji("Zoë 郑和 \xF0\x9F"));
    EXPECT_TRUE(ui::illegal_character_check("a</font>"));
    EXPECT_FALSE(ui::illegal_character_check("1 < 2"));
    EXPECT_EQ(markup::plain(ui::setTextUnderline("<u>Tom & Co")), "<u>Tom & Co");
}

TEST_F(EngineTest, ASubstringBeyondTheEndIsTheWholeTextAndLeavesAShortLog) {
    const auto log = [] { return files().readText(files().writableFolder() + "safestr_debug.txt"); };
    EXPECT_EQ(ui::SafeSubStr("abc", 1, 2), "bc");
    EXPECT_EQ(log(), "");
    // Adding 1 to SIZE_MAX wraps round to 0, so a range check by start plus count would miss this.
    // After seven such calls and one more, the log holds only the last entry.
    for (int entry = 0; entry < 7; ++entry) EXPECT_EQ(ui::SafeSubStr("abc", 1, SIZE_MAX), "abc");
    ui::SafeSubStr("abc", 2, 5);
    EXPECT_EQ(log(), "str 2->5->YWJj");
}

TEST(Links, OnlyAWholeItemLinkNamesAThing) {
    EXPECT_EQ(ui::linkedThing("item:id=1001&type=1"), (ThingAmount{ThingKind::ship, 1001, 1}));
    for (const char* broken : {"", "item", "player:id=1&type=1", "item:id=1", "item:id=&type=1"})
        EXPECT_FALSE(ui::linkedThing(broken)) << broken;
}

}  // namespace
