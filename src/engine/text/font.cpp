#include "engine/text/font.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/text/utf8.h"

namespace {

constexpr const char* DEFAULT_CHAIN[] = {
    "/usr/share/fonts/truetype/roboto/unhinted/RobotoTTF/Roboto-Regular.ttf",
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",  // signs
    "/usr/share/fonts/truetype/tlwg/Loma.ttf",          // Thai
    "/usr/share/fonts/truetype/nanum/NanumGothic.ttf",  // Korean
    "/usr/share/fonts/truetype/droid/DroidSansFallbackFull.ttf",
};
constexpr float TALLEST_LINE = 512;
constexpr int WIDEST_TEXTURE = 8192;

const std::string& fileOf(const std::string& name) {
    static std::unordered_map<std::string, std::string> known;
    const auto [entry, isNew] = known.try_emplace(name);
    if (isNew && !name.empty()) {
        entry->second = files().resolve(name);
        if (entry->second.empty()) logOnce("Font %s is missing", name.c_str());
    }
    return entry->second;
}

// All sizes of a font share its bytes. With an open file each, mark-up in many sizes would use up the
// process's handles.
TTF_Font* openFont(const std::string& path, int size) {
    static auto& known = *new std::unordered_map<std::string, std::string>;  // outlives the fonts
    const auto [entry, isNew] = known.try_emplace(path);
    std::string& bytes = entry->second;
    if (isNew) bytes = files().readText(path);
    if (bytes.empty()) return nullptr;
    return TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), SDL_TRUE, size);
}

void stamp(SDL_Surface* glyph, SDL_Surface* line, int x, int y, int spread) {
    for (int down = -spread; down <= spread; ++down) {
        for (int right = -spread; right <= spread; ++right) {
            if (right * right + down * down > spread * spread + 1) continue;
            SDL_Rect place = {x + right, y + down};
            SDL_BlitSurface(glyph, nullptr, line, &place);
        }
    }
}

}  // namespace

Font& Font::of(const std::string& name, float lineHeight) {
    static std::map<std::string, std::map<int, Font>> fonts;
    const std::string& path = fileOf(name);
    const int height = lineHeight >= 1 ? int(std::min(lineHeight, TALLEST_LINE)) : 1;
    auto& sizes = fonts[path];
    const auto found = sizes.find(height);
    return (found != sizes.end() ? found : sizes.emplace(height, Font(path, height)).first)->second;
}

Font::Font(const std::string& path, int lineHeight) : height(lineHeight), glyphSize(lineHeight) {
    if (!TTF_WasInit()) TTF_Init();
    if (!path.empty()) chain.push_back({path});
    for (const char* file : DEFAULT_CHAIN) chain.push_back({file});

    // The first file that opens decides the size of the glyphs: the largest that fits the line.
    for (Face& face : chain) {
        TTF_Font* font = opened(face);
        if (!font) continue;
        while (glyphSize > 1 && TTF_FontHeight(font) > height) TTF_SetFontSize(font, --glyphSize);
        baseline = TTF_FontAscent(font) + (height - TTF_FontHeight(font)) / 2;
        return;
    }
}

TTF_Font* Font::opened(Face& face) const {
    if (std::exchange(face.tried, true)) return face.font.get();
    if (TTF_Font* font = openFont(face.path, glyphSize)) {
        face.font = {font, TTF_CloseFont};
    } else {
        logOnce("Font %s cannot be read", face.path.c_str());
    }
    return face.font.get();
}

const Font::Glyph& Font::glyph(char32_t character) {
    const auto [entry, isNew] = glyphs.try_emplace(character);
    Glyph& made = entry->second;
    if (!isNew || character < ' ') return made;

    for (Face& face : chain) {
        TTF_Font* font = opened(face);
        if (!font) continue;
        const bool provided = TTF_GlyphIsProvided32(font, character);
        if (provided || !made.face) made.face = font;  // the first one has the sign for "unknown"
        if (provided) break;
    }
    if (made.face)
        TTF_GlyphMetrics32(made.face, character, &made.left, nullptr, nullptr, nullptr, &made.advance);
    return made;
}

int Font::advance(char32_t character) {
    return glyph(character == '\t' ? ' ' : character).advance;
}

RefPtr<Texture> Font::paint(std::string_view text, Font& measured, float scale, Colour colour, int spread) {
    int width = 0;
    for (size_t at = 0; at < text.size() && width < WIDEST_TEXTURE;) {
        width += measured.advance(nextCharacter(text, at));
    }
    if (width == 0) return nullptr;

    const int overhang = 1 + height / 16;
    const int pixelWidth = std::min(int(width * scale) + overhang + 2 * spread, WIDEST_TEXTURE);
    const Texture::Pixels line = Texture::blank(pixelWidth, height + overhang + 2 * spread);
    if (!line) return nullptr;
    // Blending mixes in the colour below, even where that is transparent.
    SDL_FillRect(line.get(), nullptr, SDL_MapRGBA(line->format, colour.red, colour.green, colour.blue, 0));

    int pen = 0;
    for (size_t at = 0; at < text.size() && pen <= width;) {
        const char32_t character = nextCharacter(text, at);
        const int x = spread + int(std::lround(pen * scale));
        pen += measured.advance(character);
        const Glyph& shape = glyph(character);
        if (!shape.face || character == ' ') continue;
        SDL_Surface* drawn =
            TTF_RenderGlyph32_Blended(shape.face, character, {colour.red, colour.green, colour.blue, 255});
        if (!drawn) continue;
        stamp(drawn, line.get(), x + std::min(shape.left, 0), spread + baseline - TTF_FontAscent(shape.face),
            spread);
        SDL_FreeSurface(drawn);
    }
    return make<Texture>(line);
}
