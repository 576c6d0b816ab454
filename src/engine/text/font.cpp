#include "engine/text/font.h"

#include <harfbuzz/hb.h>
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
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",  // signs, Arabic, Hebrew
    "/usr/share/fonts/truetype/tlwg/Loma.ttf",          // Thai
    "/usr/share/fonts/truetype/lohit-devanagari/Lohit-Devanagari.ttf",
    "/usr/share/fonts/truetype/lohit-telugu/Lohit-Telugu.ttf",
    "/usr/share/fonts/truetype/lohit-kannada/Lohit-Kannada.ttf",
    "/usr/share/fonts/truetype/padauk/Padauk-Regular.ttf",  // Burmese
    "/usr/share/fonts/truetype/khmeros/KhmerOS.ttf",
    "/usr/share/fonts/truetype/nanum/NanumGothic.ttf",  // Korean
    "/usr/share/fonts/truetype/droid/DroidSansFallbackFull.ttf",
    "/usr/share/fonts/truetype/freefont/FreeSerif.ttf",  // Urdu, Amharic, and the other scripts of India
};
// The bold one has no letters with accents.
constexpr const char* SERIF_COMPANION = "/usr/share/fonts/truetype/ebgaramond/EBGaramond12-Regular.ttf";
// The figures of both are of several heights, and their 1 reads as an I.
constexpr const char* SERIF_FIGURES = "/usr/share/fonts/truetype/freefont/FreeSerifBold.ttf";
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
const std::string& bytesOf(const std::string& path) {
    static auto& known = *new std::unordered_map<std::string, std::string>;  // outlives the fonts
    const auto [entry, isNew] = known.try_emplace(path);
    if (isNew) entry->second = files().readText(path);
    return entry->second;
}

TTF_Font* openFont(const std::string& path, int size) {
    const std::string& bytes = bytesOf(path);
    if (bytes.empty()) return nullptr;
    return TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), SDL_TRUE, size);
}

std::shared_ptr<hb_font_t> outlinesOf(const std::string& path) {
    static std::unordered_map<std::string, std::shared_ptr<hb_font_t>> known;
    const auto [entry, isNew] = known.try_emplace(path);
    if (!isNew) return entry->second;
    const std::string& bytes = bytesOf(path);
    hb_blob_t* blob = hb_blob_create(bytes.data(), bytes.size(), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* face = hb_face_create(blob, 0);
    entry->second = {hb_font_create(face), hb_font_destroy};
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    return entry->second;
}

// Where the ink of a word lies, counted from its start on the base line, y up.
struct Extent {
    float width = 0;  // to the start of the next word
    float left = 0, top = 0, bottom = 0;
    size_t glyphs = 0;
};

// The library that draws works in whole pixels, which would add up to texts that are too narrow, and does not
// tell how high it has put a mark.
Extent extentOf(std::string_view word, hb_font_t* outlines, int size) {
    const std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> letters(
        hb_buffer_create(), hb_buffer_destroy);
    hb_buffer_add_utf8(letters.get(), word.data(), int(word.size()), 0, int(word.size()));
    hb_buffer_guess_segment_properties(letters.get());
    hb_shape(outlines, letters.get(), nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(letters.get(), &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(letters.get(), &count);
    int pen = 0, left = 0, top = 0, bottom = 0;
    for (unsigned index = 0; index < count; ++index) {
        const hb_glyph_position_t& place = places[index];
        hb_glyph_extents_t ink{};
        hb_font_get_glyph_extents(outlines, glyphs[index].codepoint, &ink);
        left = std::min(left, pen + place.x_offset + ink.x_bearing);
        top = std::max(top, place.y_offset + ink.y_bearing);
        bottom = std::min(bottom, place.y_offset + ink.y_bearing + ink.height);
        pen += place.x_advance;
    }
    const float scale = float(size) / float(hb_face_get_upem(hb_font_get_face(outlines)));
    return {pen * scale, left * scale, top * scale, bottom * scale, count};
}

// How far above its base line a drawn word begins: as high as the font's box, unless its ink reaches beyond.
// The pixels then are so much higher than the box. How much of that lies on the side that sticks out less is
// rounded, and mostly nothing.
int heightOver(const SDL_Surface& word, const Extent& extent, TTF_Font* font) {
    const int ascent = TTF_FontAscent(font), height = TTF_FontHeight(font), excess = word.h - height;
    const float above = extent.top - ascent, below = -extent.bottom - (height - ascent);
    const int lesser = std::clamp(int(std::lround(std::min(above, below))), 0, excess);
    return ascent + (above > below ? excess - lesser : lesser);
}

int emptyRowsAbove(const SDL_Surface& word) {
    const auto hasInk = [&](int row) {
        const auto* pixels = reinterpret_cast<const uint32_t*>(
            static_cast<const uint8_t*>(word.pixels) + ptrdiff_t(row) * word.pitch);
        return std::any_of(
            pixels, pixels + word.w, [&](uint32_t pixel) { return (pixel & word.format->Amask) != 0; });
    };
    int row = 0;
    while (row < word.h && !hasInk(row)) ++row;
    return row;
}

void stamp(SDL_Surface* word, SDL_Surface* line, int x, int y, int spread) {
    for (int down = -spread; down <= spread; ++down) {
        for (int right = -spread; right <= spread; ++right) {
            if (right * right + down * down > spread * spread + 1) continue;
            SDL_Rect place = {x + right, y + down};
            SDL_BlitSurface(word, nullptr, line, &place);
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
    if (path == SERIF_FONT) {
        chain.push_back({SERIF_COMPANION});
        for (Face& face : chain) face.hasFigures = false;
        chain.push_back({SERIF_FIGURES});
    }
    for (const char* file : DEFAULT_CHAIN) chain.push_back({file});

    // The first file that opens decides the size of the glyphs: the largest that fits the line.
    for (Face& face : chain) {
        if (!open(face)) continue;
        TTF_Font* font = face.font.get();
        while (glyphSize > 1 && TTF_FontHeight(font) > height) TTF_SetFontSize(font, --glyphSize);
        // Capitals stand in the middle of the line, however much the face keeps free above and below them.
        int capitals = 0;
        TTF_GlyphMetrics32(font, 'H', nullptr, nullptr, nullptr, &capitals, nullptr);
        baseline = (height + capitals) / 2;
        return;
    }
}

bool Font::open(Face& face) const {
    if (std::exchange(face.tried, true)) return face.font != nullptr;
    TTF_Font* font = openFont(face.path, glyphSize);
    if (!font) {
        logOnce("Font %s cannot be read", face.path.c_str());
        return false;
    }
    face.font = {font, TTF_CloseFont};
    face.outlines = outlinesOf(face.path);
    TTF_SetFontHinting(font, TTF_HINTING_LIGHT);  // as wide at any size
    return true;
}

const Font::Character& Font::character(char32_t code) {
    const auto [entry, isNew] = characters.try_emplace(code);
    Character& made = entry->second;
    if (!isNew) return made;

    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    const hb_script_t script = hb_unicode_script(unicode, code);
    if (script != HB_SCRIPT_COMMON && script != HB_SCRIPT_INHERITED && script != HB_SCRIPT_UNKNOWN)
        made.script = script;
    switch (hb_unicode_general_category(unicode, code)) {
        case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
        case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK: made.isMark = true;
        default: break;
    }
    const bool isFigure = code >= '0' && code <= '9';
    for (Face& face : chain) {
        if (!open(face)) continue;
        const bool provided = TTF_GlyphIsProvided32(face.font.get(), code) && (face.hasFigures || !isFigure);
        if (provided || !made.face) made.face = &face;  // the first one has the sign for "unknown"
        if (provided) break;
    }
    return made;
}

// All of a word comes from one file. Letters of Arabic join, and some languages have a few that only a later
// file knows: that one has the common letters as well.
const Font::Face* Font::faceOf(std::string_view word) {
    size_t at = 0;
    const Face* face = character(nextCharacter(word, at)).face;
    while (at < word.size()) {
        const Character& next = character(nextCharacter(word, at));
        if (next.script == HB_SCRIPT_ARABIC) face = std::max(face, next.face);
    }
    return face;
}

// The library that draws must be told a word's script. The letters of a script read one way; signs that are
// common to all read as the text around them.
void Font::setScript(std::string_view word, bool rightToLeft, _TTF_Font* font) {
    uint32_t script = 0;
    for (size_t at = 0; at < word.size() && !script;) script = character(nextCharacter(word, at)).script;

    char name[5] = "Zyyy";
    if (script) {
        hb_tag_to_string(script, name);
        rightToLeft = hb_script_get_horizontal_direction(hb_script_t(script)) == HB_DIRECTION_RTL;
    }
    TTF_SetFontScriptName(font, name);
    TTF_SetFontDirection(font, rightToLeft ? TTF_DIRECTION_RTL : TTF_DIRECTION_LTR);
}

// The pixels of the highest letter above the base line. Letters that join, as f and i do, or carry marks are
// drawn in shapes of their own, of which the library that draws tells nothing.
std::optional<int> Font::letterHeight(std::string_view word, size_t glyphs, _TTF_Font* font) {
    std::optional<int> highest;
    size_t letters = 0;
    for (size_t at = 0; at < word.size();) {
        const char32_t code = nextCharacter(word, at);
        const Character& letter = character(code);
        if (letter.isMark || letter.script == HB_SCRIPT_ARABIC) return std::nullopt;
        int top = 0;
        TTF_GlyphMetrics32(font, code, nullptr, nullptr, nullptr, &top, nullptr);
        highest = std::max(highest.value_or(top), top);
        ++letters;
    }
    return letters == glyphs ? highest : std::nullopt;
}

size_t Font::wordLength(std::string_view text) {
    constexpr size_t LONGEST_WORD = 256;  // others write texts too
    size_t end = 0;
    const char32_t first = nextCharacter(text, end);
    const bool isAlone = first <= ' ' || standsAlone(first);
    const Character& start = character(first);
    for (size_t at = end; at < text.size() && at < LONGEST_WORD; end = at) {
        const char32_t code = nextCharacter(text, at);
        const Character& next = character(code);
        if (next.isMark && first > ' ') continue;
        const bool joins = start.script == HB_SCRIPT_ARABIC && next.script == HB_SCRIPT_ARABIC;
        if (isAlone || code <= ' ' || standsAlone(code) || (next.face != start.face && !joins)) break;
    }
    return end;
}

int Font::width(std::string_view word) {
    constexpr size_t REMEMBERED_WORDS = 4096;
    if (word == "\t") return width(" ");
    if (uint8_t(word.front()) < ' ') return 0;
    if (widths.size() >= REMEMBERED_WORDS) widths.clear();
    const auto [entry, isNew] = widths.try_emplace(std::string(word));
    if (!isNew) return entry->second;
    const Face* face = faceOf(word);
    return entry->second = face ? int(std::lround(extentOf(word, face->outlines.get(), glyphSize).width)) : 0;
}

size_t Font::fitting(std::string_view word, float room) {
    std::vector<size_t> ends;  // of its characters, each with its marks
    for (size_t at = 0; at < word.size();) {
        const bool isMark = character(nextCharacter(word, at)).isMark;
        if (!isMark || ends.empty()) ends.push_back(0);
        ends.back() = at;
    }
    const auto tooLong = std::partition_point(
        ends.begin() + 1, ends.end(), [&](size_t end) { return width(word.substr(0, end)) <= room; });
    return *(tooLong - 1);
}

PaintedLine Font::paint(
    std::string_view text, bool rightToLeft, Font& measured, float scale, Colour colour, int spread) {
    struct Word {
        std::shared_ptr<SDL_Surface> pixels;
        int x, y;
    };

    std::vector<Word> words;
    int pen = 0, top = 0, bottom = height;
    for (size_t at = 0; at < text.size() && pen * scale < WIDEST_TEXTURE;) {
        const std::string word(text.substr(at, wordLength(text.substr(at))));
        const int begin = pen;
        pen += measured.width(word);
        at += word.size();
        const Face* face = uint8_t(word.front()) <= ' ' ? nullptr : faceOf(word);
        if (!face) continue;
        TTF_Font* font = face->font.get();
        setScript(word, rightToLeft, font);
        const std::shared_ptr<SDL_Surface> pixels(
            TTF_RenderUTF8_Blended(font, word.c_str(), {colour.red, colour.green, colour.blue, 255}),
            SDL_FreeSurface);
        if (!pixels) continue;
        const Extent extent = extentOf(word, face->outlines.get(), glyphSize);
        const std::optional<int> letters = letterHeight(word, extent.glyphs, font);
        const int x = int(std::lround((rightToLeft ? -pen : begin) * scale) + std::floor(extent.left));
        const int y =
            baseline - (letters ? *letters + emptyRowsAbove(*pixels) : heightOver(*pixels, extent, font));
        words.push_back({pixels, x, y});
        top = std::min(top, y);
        bottom = std::max(bottom, y + pixels->h);
    }
    if (words.empty()) return {};

    const int width = int(std::lround(pen * scale)), margin = spread + 1 + height / 16;
    const Texture::Pixels line =
        Texture::blank(std::min(width + 2 * margin, WIDEST_TEXTURE), bottom - top + 2 * spread);
    if (!line) return {};
    // Blending mixes in the colour below, even where that is transparent.
    SDL_FillRect(line.get(), nullptr, SDL_MapRGBA(line->format, colour.red, colour.green, colour.blue, 0));
    const int start = margin + (rightToLeft ? width : 0);
    for (const Word& word : words)
        stamp(word.pixels.get(), line.get(), start + word.x, spread + word.y - top, spread);
    return {make<Texture>(line), {float(-margin), float(top - spread)}};
}
