/*
 * Splits marked-up text into runs of one style. Parser goes through the text from the front: a tag
 * that readTag can read and apply can use changes the stack of open styles, and everything else is
 * written to the current run. The small readers shorten the view they are given by what they have
 * taken, so their order is the grammar.
 */
#include "engine/text/markup.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <map>
#include <utility>

namespace markup {
namespace {

constexpr std::pair<std::string_view, char> ENTITIES[] = {
    {"&lt;", '<'}, {"&gt;", '>'}, {"&amp;", '&'}, {"&quot;", '"'}, {"&apos;", '\''}};
constexpr std::string_view TAG_NAMES[] = {"html", "font", "u", "a"};
constexpr std::string_view OPENING = "<html>";
constexpr int LARGEST_SIZE = 200;

struct Tag {
    std::string name;
    bool closes = false;
    std::map<std::string, std::string> attributes;
    // From the opening bracket to just behind the closing one.
    size_t length = 0;
};

// Takes one character or entity off the front.
char takeCharacter(std::string_view& text) {
    // The text must not be empty. An unknown entity yields just its ampersand, and the rest
    // follows as ordinary characters. What an entity stands for is not read again.
    for (const auto& [entity, character] : ENTITIES) {
        if (!text.starts_with(entity)) continue;
        text.remove_prefix(entity.size());
        return character;
    }
    const char first = text.front();
    text.remove_prefix(1);
    return first;
}

// Blanks are gone even when the sign is not found; readTag relies on this to reach the next
// attribute's name.
bool take(std::string_view& text, char sign) {
    while (text.starts_with(' ')) text.remove_prefix(1);
    if (!text.starts_with(sign)) return false;
    text.remove_prefix(1);
    return true;
}

std::string takeWord(std::string_view& text) {
    std::string word;
    for (; !text.empty() && std::isalpha(static_cast<unsigned char>(text.front())); text.remove_prefix(1)) {
        word += char(std::tolower(text.front()));
    }
    return word;
}

std::optional<std::string> takeQuoted(std::string_view& text) {
    const char quote = take(text, '\'') ? '\'' : take(text, '"') ? '"' : 0;
    const size_t end = text.find(quote);
    if (!quote || end == text.npos) return {};
    std::string value;
    // Entities are read only after the closing quote is found, so a quote written as an entity
    // does not end the value.
    for (std::string_view inside = text.substr(0, end); !inside.empty();) value += takeCharacter(inside);
    text.remove_prefix(end + 1);
    return value;
}

std::optional<Tag> readTag(std::string_view text) {
    if (!text.starts_with('<')) return {};
    Tag tag{.closes = text.starts_with("</")};
    // Reading goes on in a second view, and the caller drops the tag's length only if all of it
    // was good. A broken tag therefore costs nothing and can be shown.
    std::string_view rest = text.substr(tag.closes ? 2 : 1);
    tag.name = takeWord(rest);
    if (std::ranges::count(TAG_NAMES, tag.name) == 0) return {};
    // At the end of the text there is neither a bracket nor a name, so an unfinished tag leaves
    // the loop as broken. Of an attribute given twice the last one counts.
    while (!take(rest, '>')) {
        const std::string name = takeWord(rest);
        const auto value = !name.empty() && take(rest, '=') ? takeQuoted(rest) : std::nullopt;
        if (!value) return {};
        tag.attributes[name] = *value;
    }
    tag.length = text.size() - rest.size();
    return tag;
}

std::optional<Colour> readColour(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    uint32_t hex = 0;
    const char* end = text.data() + text.size();
    // Exactly six hexadecimal digits. Reading stops at the first other character, so 12G456 ends
    // early and gives no colour.
    if (text.size() != 6 || std::from_chars(text.data(), end, hex, 16).ptr != end) return {};
    return Colour::rgb(hex);
}

// Starts from the enclosing style, so whatever the tag does not set is inherited.
TextRun styleInside(Tag& tag, TextRun style) {
    if (tag.name == "u") style.underlined = true;
    if (tag.name == "a") style.link = tag.attributes["href"];
    if (tag.name != "font") return style;

    // A missing attribute is created empty here. Like a number too large for an int, it leaves
    // size at 0, and the enclosing size stays.
    const std::string& digits = tag.attributes["size"];
    int size = 0;
    std::from_chars(digits.data(), digits.data() + digits.size(), size);
    if (size > 0) style.size = float(std::min(size, LARGEST_SIZE));
    if (const auto colour = readColour(tag.attributes["color"])) style.colour = colour;
    return style;
}

class Parser {
public:
    std::vector<TextRun> parse(std::string_view text) {
        while (!text.empty()) {
            // Before the html tag, which must be written exactly as in OPENING, neither tags nor
            // entities count. Once its end tag has emptied the stack, the text is plain again.
            auto tag = !open.empty() || text.starts_with(OPENING) ? readTag(text) : std::nullopt;
            if (tag && apply(*tag)) {
                text.remove_prefix(tag->length);
            } else if (!open.empty()) {
                write(takeCharacter(text));
            } else {
                write(text.front());
                text.remove_prefix(1);
            }
        }
        return std::move(runs);
    }

private:
    struct Open {
        std::string name;
        // The complete style, not just what the tag changes, so that leaving the tag takes no more
        // than removing it.
        TextRun style;
    };

    TextRun style() const { return open.empty() ? TextRun{} : open.back().style; }

    // An end tag also ends what was left open inside it. False for one that ends nothing.
    bool apply(Tag& tag) {
        if (tag.closes) {
            const auto match = std::ranges::find(open.rbegin(), open.rend(), tag.name, &Open::name);
            if (match == open.rend()) return false;
            // The base of a reverse iterator lies one behind its element, hence the -1. With html,
            // font and u open, the end of font removes font and u.
            open.erase(match.base() - 1, open.end());
        } else {
            open.push_back({tag.name, styleInside(tag, style())});
        }
        styleChanged = true;
        return true;
    }

    void write(char character) {
        // A run begins with its first character, so tags in a row leave no empty runs. The flag
        // starts as true, so there is a run before the first character is added.
        if (std::exchange(styleChanged, false)) runs.push_back(style());
        runs.back().text += character;
    }

    std::vector<Open> open;
    std::vector<TextRun> runs;
    bool styleChanged = true;
};

}  // namespace

std::vector<TextRun> parse(std::string_view text) {
    // Without the opening tag the whole text is one run. An empty text goes on to the parser and
    // gives no runs at all.
    if (!text.empty() && text.find(OPENING) == text.npos) return {{std::string(text)}};
    return Parser().parse(text);
}

std::string plain(std::string_view text) {
    std::string read;
    for (const TextRun& run : parse(text)) read += run.text;
    return read;
}

std::string escape(std::string_view text) {
    std::string written;
    // Quotes stay as they are, so the result is for text between tags, not for attribute values.
    for (const char character : text) {
        switch (character) {
            case '<': written += "&lt;"; break;
            case '>': written += "&gt;"; break;
            case '&': written += "&amp;"; break;
            default: written += character;
        }
    }
    return written;
}

}  // namespace markup
