/*
 * Checks how strings are measured, broken into lines, shaped and ordered, how markup becomes
 * styled runs, and how labels and rich texts size themselves from the result. Expected widths are
 * mostly measured from other strings, so the tests do not depend on the exact widths of a font's
 * letters. Heights are plain sums of font sizes. The last tests also send touches to a rich text
 * in the scene to see which links it follows.
 */
#include "engine/text/label.h"
#include "engine/text/layout.h"
#include "engine/text/measure.h"
#include "engine/text/richtext.h"
#include "support/engine_test.h"

namespace {

using TextTest = EngineTest;
using Strings = std::vector<std::string>;

float widthOf(std::string_view text) {
    return measure(text, "", 22).width;
}

// Gives the lines from top to bottom. y points up, hence the falling order of the keys. Pieces
// belong to one line when their y is exactly equal, and are joined in the order the layout stores
// them.
Strings linesOf(std::string_view text, float width) {
    std::map<float, std::string, std::greater<>> byHeight;
    const auto layout = layOut(text, "", 22, width);
    for (const auto& piece : layout->pieces) byHeight[piece.box.y] += piece.text;
    Strings lines;
    for (const auto& [y, line] : byHeight) lines.push_back(line);
    return lines;
}

TEST_F(TextTest, ALineIsAsHighAsItsFontSize) {
    EXPECT_EQ(measure("", "", 22), Size{});
    // The empty line in the middle counts, 3 * 22 = 66, and the widest line gives the width.
    EXPECT_EQ(measure("one\n\nthree", "", 22), (Size{widthOf("three"), 66}));
    // A line break at the end opens one more line.
    EXPECT_EQ(measure("one\n", "", 22).height, 44);
    // Letters of other scripts must not make the line higher, whatever their own font would ask
    // for.
    EXPECT_EQ(measure("帆船 배 เรือ", "", 22).height, 22);
    // A line is as high as its largest size: 30 for the first, plus 22 for the second.
    EXPECT_EQ(measure("<html>a<font size='30'>b</font>\nc</html>", "", 22).height, 52);
    EXPECT_EQ(measure("<html><u>sail</u></html>", "", 22), measure("sail", "", 22));
}

TEST_F(TextTest, LinesBreakAtBlanksElseBetweenCharacters) {
    // The blanks at a break are dropped, both of them.
    EXPECT_EQ(linesOf("fair winds  and seas", widthOf("fair winds")), (Strings{"fair winds", "and seas"}));
    // A change of style inside a word is no place to break, so "winds" moves down whole.
    EXPECT_EQ(linesOf("<html>fair wi<u>nds</u></html>", widthOf("fair wind")), (Strings{"fair", "winds"}));
    EXPECT_EQ(linesOf("aaaaa", widthOf("aa")), (Strings{"aa", "aa", "a"}));
    EXPECT_EQ(linesOf("a 大海航行", widthOf("a 大海")), (Strings{"a 大海", "航行"}));
    // A full stop may not begin a line, so it takes the character before it along.
    EXPECT_EQ(linesOf("大海航。", widthOf("大海航")), (Strings{"大海", "航。"}));
    // Even where nothing fits, a line takes one character, otherwise breaking would never end.
    EXPECT_EQ(linesOf("ab", 1), (Strings{"a", "b"}));
    EXPECT_EQ(linesOf("a\xE5\xA4", 1).size(), 2u);  // cut off in the middle of a character
}

// Letters are kerned, joined, stacked and turned into one another, as their script wants it.
TEST_F(TextTest, LettersAreShapedByTheirNeighbours) {
    // Each pair is a start and an end that have to be narrower together than apart, which fails if
    // letters are measured one by one.
    const std::tuple<const char*, std::string, std::string> narrower[] = {
        {"Latin", "A", "V"},
        {"Arabic", "س", "لام"},
        {"Urdu", "ہ", "ے"},
        {"Hindi", "क्", "ष"},
        {"Bengali", "ক্", "ষ"},
        {"Tamil", "க்", "ஷ"},
        {"Telugu", "క్", "ష"},
        {"Kannada", "ಕ್", "ಷ"},
        {"Burmese", "က္", "က"},
        {"Khmer", "ក្", "រ"},
    };
    for (const auto& [script, start, end] : narrower)
        EXPECT_LT(widthOf(start + end), widthOf(start) + widthOf(end)) << script;
    EXPECT_NE(widthOf("መ"), widthOf("ር"));  // Amharic's letters stand alone, but boxes are of one width
    EXPECT_EQ(widthOf("ที่"), widthOf("ท"));
    EXPECT_EQ(linesOf("ที่ที่", widthOf("ที่")), (Strings{"ที่", "ที่"}));  // marks stay with their letter
    EXPECT_EQ(linesOf("नमस्ते दोस्त", widthOf("नमस्ते")), (Strings{"नमस्ते", "दोस्त"}));
}

TEST_F(TextTest, ArabicAndHebrewReadFromTheRight) {
    // Maps the text of each piece to its left edge, so the pieces of one string need different
    // texts. A width of 0 means no wrapping.
    const auto startsOf = [](std::string_view text) {
        std::map<std::string, float> starts;
        for (const auto& piece : layOut(text, "", 22, 0)->pieces) starts[piece.text] = piece.box.x;
        return starts;
    };
    // The first letter is Latin, so the line as a whole runs from the left. Inside it the Arabic
    // runs from the right, with the number keeping its place between the words: from left to right
    // they stand "Ali: ", " يا بحار", "42", "سلام ", "!".
    const auto within = startsOf("Ali: سلام 42 يا بحار!");
    EXPECT_EQ(within.at("Ali: "), 0);
    EXPECT_LT(within.at(" يا بحار"), within.at("42"));
    EXPECT_LT(within.at("42"), within.at("سلام "));
    EXPECT_LT(within.at("سلام "), within.at("!"));
    // Beginning with Hebrew turns the whole line round, so the later "Ann" stands on the left.
    EXPECT_LT(startsOf("שלום Ann").at("Ann"), startsOf("שלום Ann").at("שלום "));

    // An element of its own has its own direction. That keeps the exclamation mark with the
    // Arabic, where the single string above sends it to the far right.
    const auto chat = layOut(
        {{.run = {.text = "Ali: ", .size = 22}}, {.run = {.text = "مرحبا!", .size = 22}, .element = 1}}, 0);
    EXPECT_EQ(chat.pieces.back().text, "مرحبا!");  // its end, on the left, included
    EXPECT_EQ(chat.pieces.back().box.x, widthOf("Ali: "));

    // The caret stands where the text ends: on the right for Latin, at 0 for Hebrew.
    EXPECT_EQ(layOut("Ann", "", 22, 0)->caret(), widthOf("Ann"));
    EXPECT_EQ(layOut("שלום", "", 22, 0)->caret(), 0);
    EXPECT_EQ(linesOf("مرحبا يا بحار", widthOf("مرحبا يا")), (Strings{"مرحبا يا", "بحار"}));
}

TEST_F(TextTest, AMissingOrBrokenFontIsTheDefaultOne) {
    for (const std::string& font : {std::string("nowhere.ttf"), writeFile("broken.ttf", "no font")}) {
        EXPECT_EQ(measure("sail", font, 22), measure("sail", "", 22));
        // A second size of the same font must not log the failure again.
        measure("sail", font, 30);
        EXPECT_EQ(logged(font), 1);
    }
}

TEST_F(TextTest, WhatIsNoSoundMarkUpShowsAsItStands) {
    // Markup counts between html tags, in capitals too. Outside them, and where a tag is unknown,
    // stray or cut short, the characters show as written. Missing end tags do no harm, and escaped
    // text comes back unchanged.
    const std::pair<std::string, std::string> cases[] = {
        {"<u>a</u> &lt;", "<u>a</u> &lt;"},
        {"x<html><U >a</U>&lt;&amp;&</html><u>", "xa<&&<u>"},
        {"<html><html>a</html><u>b</u></html>", "ab"},
        {"<html><b>a</b></font> 1 < 2</html>", "<b>a</b></font> 1 < 2"},
        {"<html><font size='2>a</html>", "<font size='2>a"},
        {"<html><u>never ended", "never ended"},
        {"<html>" + markup::escape("</html><a href='x'>&lt;") + "</html>", "</html><a href='x'>&lt;"},
    };
    for (const auto& [text, read] : cases) EXPECT_EQ(markup::plain(text), read) << text;
}

TEST_F(TextTest, TheInnerStyleWins) {
    const auto runs = markup::parse(
        "<html><font size=\"24\" COLOR='#2e1D0E'><a href='item:id=5&type=1'><font color=''>a</font></a>"
        "<u><font size='9'>b</font></u></font>c</html>");
    ASSERT_EQ(runs.size(), 3u);
    // The & in the address starts no entity and stays.
    EXPECT_EQ(runs[0].link, "item:id=5&type=1");
    EXPECT_EQ(runs[0].colour, Colour::rgb(0x2E1D0E));
    EXPECT_EQ(runs[0].size, 24);
    EXPECT_TRUE(runs[1].underlined && runs[1].size == 9 && runs[1].link.empty());
    // c lies outside the font tag, so nothing is set. A size of 0 leaves the choice to whoever
    // lays the run out.
    EXPECT_TRUE(!runs[2].colour && runs[2].size == 0 && !runs[2].underlined);
}

TEST_F(TextTest, ALabelHasItsSizeAtOnce) {
    const auto label = make<Label>("fair", "", 22);
    label->setString("fair winds");
    EXPECT_EQ(label->size(), (Size{widthOf("fair winds"), 22}));
    label->setWrapWidth(70);
    // The width is the one given for wrapping, not that of the longest line. Two lines of 22 make
    // 44.
    EXPECT_EQ(label->size(), (Size{70, 44}));
    label->setSize({70, 100});
    label->shrinkToWidth(widthOf("fair winds") / 2);
    EXPECT_EQ(label->fontSize(), 9);
    // Shrinking changes the font size but leaves the box as it was set.
    EXPECT_EQ(label->size(), (Size{70, 100}));
}

TEST_F(TextTest, RichTextFlowsTextsAndNodesInRows) {
    const auto rich = make<RichText>();
    const auto icon = make<Node>();
    icon->setSize({30, 30});
    rich->addText("fair winds", "", 22);
    rich->addNode(icon);
    // Widths add up in a row, and the higher of 22 and 30 is its height.
    EXPECT_EQ(rich->size(), (Size{widthOf("fair winds") + 30, 30}));

    rich->setGap(4);
    rich->setWrapWidth(widthOf("fair winds"));
    EXPECT_EQ(rich->size().height, 22 + 4 + 30);
    // The text fills the first row, so the icon drops to the second, whose lower left corner is
    // the origin.
    EXPECT_EQ(icon->bounds().origin(), Point{});
}

TEST_F(TextTest, OnlyATouchThatBeginsOnALinkFollowsIt) {
    const auto rich = put<RichText>();
    rich->setAnchor({});
    rich->addText("<html><a href='one'>aaaa</a>aaaa<a href='two'>aaaa</a></html>", "", 22);
    Strings followed;
    rich->onLink([&](const std::string& target) { followed.push_back(target); });
    // The three stretches are equally wide, so half a width past the start of one is its middle.
    // Links cover the first and the last.
    const auto inThird = [&](int third) { return Point{widthOf("aaaa") * (third + 0.5f), 10}; };

    for (const int third : {0, 1, 2}) tapAt(inThird(third));
    // Neither drag counts: this one begins beside a link and ends on one, the next begins on a
    // link and leaves it.
    dragFrom(inThird(1), inThird(2));
    dragFrom(inThird(0), {500, 500});
    EXPECT_EQ(followed, (Strings{"one", "two"}));
}

}  // namespace
