/*
 * Pins down the results of the string helpers and hash functions. The hashes that are stored or
 * sent are compared with fixed numbers, because a value kept elsewhere has to match one computed
 * now. The replacing and splitting tests fix what happens to blanks, empty pieces and unreadable
 * numbers.
 */
#include "core/util/strings.h"

#include <gtest/gtest.h>

#include <climits>

#include "core/util/hashes.h"

namespace {

using namespace StrUtils;
using Texts = std::vector<std::string>;

TEST(Strings, HashesThatAreStoredOrSentStayBitForBit) {
    EXPECT_EQ(StrHash::SDBMHash("abc"), 807794786);
    EXPECT_EQ(StrHash::BKDRHash("abc"), 1677554);
    // The byte E9 counts as a signed char, -23, and the top bit of the result is cleared, whereas
    // contentHash below adds the same byte as 233.
    EXPECT_EQ(StrHash::BKDRHash("\xE9"), 0x7FFFFFE9);
    EXPECT_EQ(contentHash("a longer text"), 691711570u);
    EXPECT_EQ(ToHex(Md5Sum("abc")), "8b5c880b");
    EXPECT_EQ(contentHash("\xE9"), 5381u * 33 + 0xE9);

    std::string text;
    for (uint32_t expected = 5381; text.size() < 300; expected = expected * 33 + uint8_t(text.back())) {
        ASSERT_EQ(contentHash(text), expected) << text.size();
        // The first byte added is zero, and from length 19 on bytes above 127 occur too (19 * 7 =
        // 133).
        text += char(text.size() * 7);
    }
}

TEST(Strings, TheOtherHashesGiveTheirKnownValues) {
    EXPECT_EQ(StrHash::RSHash("abc"), 822160044);
    EXPECT_EQ(StrHash::JSHash("abc"), 446371745);
    EXPECT_EQ(StrHash::ELFHash("abc"), 26499);
    EXPECT_EQ(StrHash::ELFHash("jdfgsdhfsdfsd 6445dsfsd7fg/*/+bfjsdgf%$^"), 248446350);
    EXPECT_EQ(StrHash::DJBHash("abc"), 193485963);
    EXPECT_EQ(StrHash::APHash("abc"), 511219427);
}

TEST(Strings, ReplacingEndsWhateverIsPutIn) {
    EXPECT_EQ(ReplaceString("[name] and [name]", "<[name]>", "[name]"), "<[name]> and <[name]>");
    EXPECT_EQ(ReplaceString("aaab", "", "aa"), "ab");
    // An empty replacement takes neighbouring blanks along; otherwise one would lead the text and
    // three would follow the comma.
    EXPECT_EQ(
        ReplaceString("[title] Make room, [title] [title] a captain", "", "[title]"), "Make room, a captain");
    EXPECT_EQ(ReplaceString("text", "x", ""), "text");
}

TEST(Strings, SplittingTrimsAndDropsEmptyPieces) {
    EXPECT_EQ(SplitString(",a, b c\r\n,,|\xA0", ',', '|'), (Texts{"a", "b c", "\xA0"}));
    EXPECT_EQ(SplitString("a|b, ", ','), Texts{"a|b"});
    EXPECT_EQ(SplitString(" , ", ','), Texts{});
    EXPECT_EQ((Texts{ltrim(" a "), rtrim(" a "), ltrim(" "), rtrim(" ")}), (Texts{"a ", " a", "", ""}));
    EXPECT_EQ(SplitAndDeleteString("a::b::c", "::"), (Texts{"a", "b::c"}));
    EXPECT_EQ(SplitStringToInt("1,2|x,-3,+4kg,99999999999"), (std::vector{1, 2, 0, -3, 4, INT_MAX}));
}

}  // namespace
