/*
 * Turns styled spans into placed pieces of lines. atomsOf cuts the spans into atoms with a width
 * and a reading level, endOfLine finds where a line stops and may split an atom in the list to do
 * so, and addLine joins atoms into pieces and sets them side by side. The lines are stacked
 * downwards first, and y is turned to count from the bottom once the last one is in. The layOut
 * for a single text keeps its results and hands them out shared.
 */
#include "engine/text/layout.h"

#include <algorithm>
#include <unordered_map>
#include <utility>

#include "engine/text/font.h"
#include "engine/text/measure.h"
#include "engine/text/reading_order.h"
#include "engine/text/utf8.h"

namespace {

constexpr size_t REMEMBERED_LAYOUTS = 4096;

// A word, or a box.
struct Atom {
    int span;
    // Bytes in the text of the span; both are 0 for a box.
    size_t begin, end;
    char32_t first;
    float width, height;
    int level;  // of its reading order
};

// Holds the place of a box in its element's text, so that the box gets a level among its
// neighbours. It takes three bytes there, which atomsOf must count along.
constexpr char32_t BOX = 0xFFFC;
constexpr std::string_view BOX_AS_TEXT = "\uFFFC";

// After a blank a line may always break. Beside a character that stands alone it may too, unless
// the next one is closing punctuation, which must not begin a line.
bool mayBreakBetween(char32_t before, char32_t after) {
    constexpr std::u32string_view NEVER_FIRST = U"，。、！？：；）」』》";
    if (before == ' ') return true;
    return (standsAlone(before) || standsAlone(after)) && NEVER_FIRST.find(after) == NEVER_FIRST.npos;
}

// The text of the first span's element.
std::string elementOf(std::span<const Span> spans) {
    std::string text;
    for (const Span& span : spans) {
        if (span.element != spans.front().element) break;
        text += span.box ? BOX_AS_TEXT : std::string_view(span.run.text);
    }
    return text;
}

// Which way an element reads does not depend on those beside it: a message not on its speaker's name.
std::vector<Atom> atomsOf(const std::vector<Span>& spans) {
    std::vector<int8_t> levels;
    // Levels are found by byte, and an empty list means that all of the element reads from left to
    // right.
    const auto levelAt = [&](size_t at) { return levels.empty() ? 0 : levels[at]; };

    std::vector<Atom> atoms;
    size_t before = 0;  // this span, of its element's text
    for (int index = 0; index < std::ssize(spans); ++index) {
        const Span& span = spans[index];
        if (index == 0 || span.element != spans[index - 1].element) {
            levels = readingLevels(elementOf(std::span(spans).subspan(index)));
            before = 0;
        }
        if (span.box) {
            atoms.push_back({index, 0, 0, BOX, span.box->width, span.box->height, levelAt(before)});
            before += BOX_AS_TEXT.size();
            continue;
        }
        Font& font = Font::of(span.font, span.run.size);
        const std::string_view text = span.run.text;
        // An atom ends with its word, or earlier where the level changes, so that each has one
        // direction. The loop moves on because nextCharacter puts end behind the first character.
        for (size_t begin = 0, end = 0; begin < text.size(); begin = end) {
            const char32_t first = nextCharacter(text, end);
            const int level = levelAt(before + begin);
            const size_t wordEnd = begin + font.wordLength(text.substr(begin));
            while (end < wordEnd && levelAt(before + end) == level) ++end;
            atoms.push_back({index, begin, end, first, float(font.width(text.substr(begin, end - begin))),
                span.run.size, level});
        }
        before += text.size();
    }
    return atoms;
}

struct LineEnd {
    size_t end, next;  // what lies between them, blanks or the line feed, is not shown
    bool isLast = false;
};

// Blanks before the break are left out of the line, but next stays behind them, so the following
// line does not begin with them.
LineEnd wrappedAt(const std::vector<Atom>& atoms, size_t first, size_t next) {
    size_t end = next;
    while (end > first && atoms[end - 1].first == ' ') --end;
    return {end, next};
}

// Keeps of a word as many characters as fit, and makes the others a word of their own. The first word of a
// line keeps at least one; of another it may be that none fits.
bool cut(std::vector<Atom>& atoms, size_t at, const Span& span, float room, bool isFirst) {
    Atom& word = atoms[at];
    // A box cannot be split. As the first of its line it stays even if it is too wide, else it
    // moves to the next line.
    if (span.box) return isFirst;
    Font& font = Font::of(span.font, span.run.size);
    const std::string_view text = std::string_view(span.run.text).substr(word.begin, word.end - word.begin);
    const size_t kept = font.fitting(text, room);
    const float width = font.width(text.substr(0, kept));
    // Refusing the first word too would end the line where it began, and layOut would never get
    // further.
    if (width > room && !isFirst) return false;
    if (kept == text.size()) return true;

    Atom rest = word;
    // Of a word at bytes 10 to 18 with 5 kept, the word becomes 10 to 15 and the rest 15 to 18.
    // The insertion below may move all atoms, so word must not be used after it.
    rest.begin = word.end = word.begin + kept;
    rest.width = font.width(text.substr(kept));
    word.width = width;
    atoms.insert(atoms.begin() + at + 1, rest);
    return true;
}

LineEnd endOfLine(std::vector<Atom>& atoms, size_t first, const std::vector<Span>& spans, float limit) {
    float width = 0;
    size_t lastBreak = first;
    for (size_t at = first; at < atoms.size(); ++at) {
        if (atoms[at].first == '\n') return {at, at + 1};
        if (atoms[at].first != ' ') {
            if (at > first && mayBreakBetween(atoms[at - 1].first, atoms[at].first)) lastBreak = at;
            // With a limit of 100, a width of 80 and an atom of 30, the line goes back to its last
            // break if it has one. Otherwise the atom is cut to the 20 that are left. Blanks add
            // to the width but do not wrap by themselves.
            if (limit > 0 && width + atoms[at].width > limit) {
                if (lastBreak > first) return wrappedAt(atoms, first, lastBreak);
                if (!cut(atoms, at, spans[atoms[at].span], limit - width, at == first))
                    return wrappedAt(atoms, first, at);
            }
        }
        width += atoms[at].width;
    }
    // Blanks at the very end count in the width as long as they fit, and are dropped once the line
    // is too wide.
    if (limit > 0 && width > limit) return {wrappedAt(atoms, first, atoms.size()).end, atoms.size(), true};
    return {atoms.size(), atoms.size(), true};
}

// The pieces stand on the line's lower edge. Until the height of the whole is known, y counts from its top.
void addLine(TextLayout& layout, std::span<const Atom> atoms, float height) {
    std::vector<TextLayout::Piece> line;
    std::vector<int8_t> levels;
    float width = 0;
    for (const Atom& atom : atoms) {
        // Neighbouring atoms of the same span and level become one piece. The levels are kept in
        // step with the pieces, one for each.
        if (line.empty() || line.back().span != atom.span || levels.back() != atom.level) {
            line.push_back(
                {.span = atom.span, .box = {0, 0, 0, atom.height}, .rightToLeft = atom.level % 2 != 0});
            levels.push_back(atom.level);
        }
        line.back().text.append(layout.spans[atom.span].run.text, atom.begin, atom.end - atom.begin);
        line.back().box.width += atom.width;
        width += atom.width;
        height = std::max(height, atom.height);
    }
    layout.size = {std::max(layout.size.width, width), layout.size.height + height};

    const auto elementAt = [&](size_t piece) { return layout.spans[line[piece].span].element; };
    float x = 0;
    for (size_t begin = 0, end = 0; begin < line.size(); begin = end) {
        while (end < line.size() && elementAt(end) == elementAt(begin)) ++end;
        // Pieces change places only within their own element. Two pieces of widths 10 and 20, both
        // of level 1, come out with the second at 0 and the first at 20.
        for (const int index : standingOrder(std::span(levels).subspan(begin, end - begin))) {
            TextLayout::Piece& piece = line[begin + index];
            piece.box.x = std::exchange(x, x + piece.box.width);
            piece.box.y = -layout.size.height;
            piece.lineWidth = width;
        }
    }
    std::ranges::move(line, std::back_inserter(layout.pieces));
}

}  // namespace

float TextLayout::caret() const {
    if (pieces.empty()) return 0;
    const Piece& last = pieces.back();
    // Text from right to left goes on at the left edge of its last piece.
    return last.rightToLeft ? last.box.x : last.box.right();
}

void appendSpans(std::vector<Span>& spans, std::string_view text, const std::string& font, float size) {
    for (TextRun& run : markup::parse(text)) {
        if (run.size == 0) run.size = std::max(size, 0.0f);
        spans.push_back({std::move(run), font});
    }
}

TextLayout layOut(std::vector<Span> spans, float width, float gap) {
    TextLayout layout{std::move(spans)};
    std::vector<Atom> atoms = atomsOf(layout.spans);
    if (atoms.empty()) return layout;

    for (size_t first = 0;;) {
        const LineEnd line = endOfLine(atoms, first, layout.spans, width);
        // An empty line takes its height from the atom it begins with, such as its line feed.
        // After a final line feed there is none, so the last atom serves.
        const float emptyHeight = line.end == first ? atoms[std::min(first, atoms.size() - 1)].height : 0;
        addLine(layout, std::span(atoms).subspan(first, line.end - first), emptyHeight);
        if (line.isLast) break;
        layout.size.height += gap;
        first = line.next;
    }
    // Two lines of 20 with a gap of 5 have y at -20 and -45; adding the whole height of 45 puts
    // them at 25 and 0.
    for (TextLayout::Piece& piece : layout.pieces) piece.box.y += layout.size.height;
    return layout;
}

std::shared_ptr<const TextLayout> layOut(
    std::string_view text, const std::string& font, float size, float width) {
    static std::unordered_map<std::string, std::shared_ptr<const TextLayout>> remembered;
    // Everything goes at once, and before the lookup, so that the reference taken below stays
    // valid. Layouts still held elsewhere live on through their shared pointers.
    if (remembered.size() >= REMEMBERED_LAYOUTS) remembered.clear();

    const float numbers[] = {size, width};
    std::string key(reinterpret_cast<const char*>(numbers), sizeof numbers);
    // The numbers have a fixed length and the zero byte parts font from text, so that "ab" with
    // "c" and "a" with "bc" get different keys.
    key.append(font).append(1, '\0').append(text);
    auto& layout = remembered[std::move(key)];
    if (!layout) {
        std::vector<Span> spans;
        appendSpans(spans, text, font, size);
        layout = std::make_shared<TextLayout>(layOut(std::move(spans), width));
    }
    return layout;
}

Size measure(std::string_view text, const std::string& font, float size, float width) {
    return layOut(text, font, size, width)->size;
}
