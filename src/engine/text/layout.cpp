#include "engine/text/layout.h"

#include <algorithm>
#include <unordered_map>
#include <utility>

#include "engine/text/font.h"
#include "engine/text/measure.h"
#include "engine/text/utf8.h"

namespace {

constexpr size_t REMEMBERED_LAYOUTS = 4096;

// One character, or one box.
struct Atom {
    int span;
    size_t begin, end;
    char32_t character;
    float width, height;
};

constexpr char32_t BOX = 0xFFFC;

// Scripts that are written without blanks, and boxes.
bool standsAlone(char32_t character) {
    return character >= 0x2E80 && !(character >= 0xAC00 && character <= 0xD7AF);
}

bool mayBreakBetween(char32_t before, char32_t after) {
    constexpr std::u32string_view NEVER_FIRST = U"，。、！？：；）」』》";
    if (before == ' ') return true;
    return (standsAlone(before) || standsAlone(after)) && NEVER_FIRST.find(after) == NEVER_FIRST.npos;
}

std::vector<Atom> atomsOf(const std::vector<Span>& spans) {
    std::vector<Atom> atoms;
    for (int index = 0; index < std::ssize(spans); ++index) {
        const Span& span = spans[index];
        if (span.box) {
            atoms.push_back({index, 0, 0, BOX, span.box->width, span.box->height});
            continue;
        }
        Font& font = Font::of(span.font, span.run.size);
        for (size_t at = 0; at < span.run.text.size();) {
            const size_t begin = at;
            const char32_t character = nextCharacter(span.run.text, at);
            atoms.push_back({index, begin, at, character, float(font.advance(character)), span.run.size});
        }
    }
    return atoms;
}

struct LineEnd {
    size_t end, next;  // what lies between them, blanks or the line feed, is not shown
    bool isLast = false;
};

LineEnd wrappedAt(const std::vector<Atom>& atoms, size_t first, size_t next) {
    size_t end = next;
    while (end > first && atoms[end - 1].character == ' ') --end;
    return {end, next};
}

LineEnd endOfLine(const std::vector<Atom>& atoms, size_t first, float limit) {
    float width = 0;
    size_t lastBreak = first;
    for (size_t at = first; at < atoms.size(); ++at) {
        const Atom& atom = atoms[at];
        if (atom.character == '\n') return {at, at + 1};
        width += atom.width;
        if (at == first || atom.character == ' ' || atom.width == 0) continue;
        if (mayBreakBetween(atoms[at - 1].character, atom.character)) lastBreak = at;
        if (limit > 0 && width > limit) return wrappedAt(atoms, first, lastBreak > first ? lastBreak : at);
    }
    if (limit > 0 && width > limit) return {wrappedAt(atoms, first, atoms.size()).end, atoms.size(), true};
    return {atoms.size(), atoms.size(), true};
}

// The pieces stand on the line's lower edge. Until the height of the whole is known, y counts from its top.
void addLine(TextLayout& layout, std::span<const Atom> atoms, float height) {
    float width = 0;
    for (const Atom& atom : atoms) {
        width += atom.width;
        height = std::max(height, atom.height);
    }
    layout.size = {std::max(layout.size.width, width), layout.size.height + height};

    float x = 0;
    int span = -1;
    for (const Atom& atom : atoms) {
        if (std::exchange(span, atom.span) != atom.span) {
            layout.pieces.push_back({span, "", {x, -layout.size.height, 0, atom.height}, width});
        }
        TextLayout::Piece& piece = layout.pieces.back();
        piece.text.append(layout.spans[span].run.text, atom.begin, atom.end - atom.begin);
        piece.box.width += atom.width;
        x += atom.width;
    }
}

}  // namespace

void appendSpans(std::vector<Span>& spans, std::string_view text, const std::string& font, float size) {
    for (TextRun& run : markup::parse(text)) {
        if (run.size == 0) run.size = std::max(size, 0.0f);
        spans.push_back({std::move(run), font});
    }
}

TextLayout layOut(std::vector<Span> spans, float width, float gap) {
    TextLayout layout{std::move(spans)};
    const std::vector<Atom> atoms = atomsOf(layout.spans);
    if (atoms.empty()) return layout;

    for (size_t first = 0;;) {
        const LineEnd line = endOfLine(atoms, first, width);
        const float emptyHeight = line.end == first ? atoms[std::min(first, atoms.size() - 1)].height : 0;
        addLine(layout, std::span(atoms).subspan(first, line.end - first), emptyHeight);
        if (line.isLast) break;
        layout.size.height += gap;
        first = line.next;
    }
    for (TextLayout::Piece& piece : layout.pieces) piece.box.y += layout.size.height;
    return layout;
}

std::shared_ptr<const TextLayout> layOut(
    std::string_view text, const std::string& font, float size, float width) {
    static std::unordered_map<std::string, std::shared_ptr<const TextLayout>> remembered;
    if (remembered.size() >= REMEMBERED_LAYOUTS) remembered.clear();

    const float numbers[] = {size, width};
    std::string key(reinterpret_cast<const char*>(numbers), sizeof numbers);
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
