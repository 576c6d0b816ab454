// A font at one line height: a chain of files in which a character that one lacks comes from the next.
// Fonts stay open for the life of the process. Main thread only.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/graphics/textures.h"

struct _TTF_Font;

// For titles: a name that a Lettering may be given.
inline constexpr const char* SERIF_FONT = "/usr/share/fonts/truetype/ebgaramond/EBGaramond12-Bold.ttf";

class Font {
public:
    // `name` is a file on the search paths; any other name gives the default chain.
    static Font& of(const std::string& name, float lineHeight);

    int advance(char32_t character);

    // One line, with its characters where `measured` puts them, times `scale`. `spread` thickens the strokes
    // and adds as many pixels on each side. Null when nothing is to be seen.
    RefPtr<Texture> paint(std::string_view text, Font& measured, float scale, Colour colour, int spread);

private:
    struct Face {
        std::string path;
        std::shared_ptr<_TTF_Font> font;
        bool tried = false;
    };

    struct Glyph {
        _TTF_Font* face = nullptr;
        int left = 0, advance = 0;
    };

    Font(const std::string& path, int lineHeight);
    _TTF_Font* opened(Face& face) const;
    const Glyph& glyph(char32_t character);

    int height, glyphSize, baseline = 0;
    std::vector<Face> chain;
    std::unordered_map<char32_t, Glyph> glyphs;
};
