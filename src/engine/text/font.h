// A font at one line height: a chain of files in which a character that one lacks comes from the next.
// It measures and paints word by word. Each is shaped as a whole, with its letters kerned or joined, and is
// as wide as its text at every place and in every window. Fonts stay open for the life of the process. Main
// thread only.
#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/graphics/textures.h"

struct _TTF_Font;
struct hb_font_t;

// For titles: a name that a Lettering may be given.
inline constexpr const char* SERIF_FONT = "/usr/share/fonts/truetype/ebgaramond/EBGaramond12-Bold.ttf";

// A line of text in pixels, which may reach beyond the line's own box.
struct PaintedLine {
    RefPtr<Texture> texture;  // null when nothing is to be seen
    Point corner;             // its upper left one, from that of the box, y down
};

class Font {
public:
    // `name` is a file on the search paths; any other name gives the default chain.
    static Font& of(const std::string& name, float lineHeight);

    // How many bytes of a text are its first word. One ends at a blank, which is a word by itself, and where
    // the file or the script changes.
    size_t wordLength(std::string_view text);
    int width(std::string_view word);
    size_t fitting(std::string_view word, float width);  // bytes of it, with one character at least

    // One line, with its words where `measured` puts them, times `scale`. `spread` thickens the strokes.
    PaintedLine paint(
        std::string_view text, bool rightToLeft, Font& measured, float scale, Colour colour, int spread);

private:
    struct Face {
        std::string path;
        std::shared_ptr<_TTF_Font> font;
        std::shared_ptr<hb_font_t> outlines;  // measures at any size
        bool tried = false;
        bool hasFigures = true;  // else a later face gives them
    };

    struct Character {
        const Face* face = nullptr;
        uint32_t script = 0;  // none for a sign that many have
        bool isMark = false;  // which belongs to the character before it
    };

    Font(const std::string& path, int lineHeight);
    bool open(Face& face) const;
    const Character& character(char32_t code);
    const Face* faceOf(std::string_view word);
    void setScript(std::string_view word, bool rightToLeft, _TTF_Font* font);
    std::optional<int> letterHeight(std::string_view word, size_t glyphs, _TTF_Font* font);

    int height, glyphSize, baseline = 0;
    std::vector<Face> chain;
    std::unordered_map<char32_t, Character> characters;
    std::unordered_map<std::string, int> widths;  // of words
};
