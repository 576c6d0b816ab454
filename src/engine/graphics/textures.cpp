/*
 * Decodes picture files into one pixel format and caches the textures by full path. load() does so
 * on the spot. loadLater() files the callback under a ticket, has the file decoded, and returns
 * through app().post() to decoded(), which fills the cache and answers. The worker passes back
 * only pixels; making textures and touching the cache are left to the posted call. Writing pixels
 * ends in changed(), which renews all that is derived from them.
 */
#include "engine/graphics/textures.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/graphics/colours.h"

namespace {

// The masks and shifts in this code rely on this layout: alpha in the top byte, then red, green
// and blue.
constexpr Uint32 FORMAT = SDL_PIXELFORMAT_ARGB8888;
constexpr int PIXEL_BYTES = 4;
constexpr Uint32 ALPHA = 0xFF000000;
constexpr int MOST_PIXELS = 8192;  // a side

Texture::Pixels own(SDL_Surface* surface) {
    return surface ? Texture::Pixels(surface, SDL_FreeSurface) : nullptr;
}

// Rows of four-byte pixels have no padding.
std::span<Uint32> allPixels(const SDL_Surface& surface) {
    return {static_cast<Uint32*>(surface.pixels), size_t(surface.w) * surface.h};
}

// Exchanges red and blue where they lie: for a background, a second surface takes longer than all the rest.
Texture::Pixels fromRgba(const Texture::Pixels& read) {
    for (Uint32& pixel : allPixels(*read))
        pixel = (pixel & 0xFF00FF00) | (pixel >> 16 & 0xFF) | (pixel & 0xFF) << 16;
    SDL_Surface* same = SDL_CreateRGBSurfaceWithFormatFrom(
        read->pixels, read->w, read->h, 8 * PIXEL_BYTES, read->pitch, FORMAT);
    // The new surface only borrows the pixels, so its deleter holds `read` to keep them alive as
    // long as it needs them.
    return {same, [read](SDL_Surface* surface) { SDL_FreeSurface(surface); }};
}

// A few bytes can claim any size, and only the readers know which. They ask here for the room.
void* makeRoom(size_t bytes) {
    // A full picture of 8192 by 8192 takes 256 MiB; the limit is one row, 32768 bytes, above that.
    // Beyond it the reader gets null, as if memory had run out.
    constexpr size_t MOST_BYTES = size_t(MOST_PIXELS + 1) * MOST_PIXELS * PIXEL_BYTES;
    return bytes <= MOST_BYTES ? std::malloc(bytes) : nullptr;
}

// Any thread.
Texture::Pixels decode(const std::string& fullPath) {
    Texture::Pixels read = own(IMG_Load(fullPath.c_str()));
    if (read && std::max(read->w, read->h) > MOST_PIXELS) read = nullptr;
    if (!read) logOnce("Picture %s is broken", fullPath.c_str());
    // This layout differs from FORMAT only in the places of red and blue, so it can be changed
    // where it lies; others need a converted copy.
    if (read && read->format->format == SDL_PIXELFORMAT_ABGR8888) return fromRgba(read);
    return read ? own(SDL_ConvertSurfaceFormat(read.get(), FORMAT, 0)) : nullptr;
}

std::string resolvePicture(const std::string& path) {
    std::string fullPath = files().resolve(path);
    if (fullPath.empty()) logOnce("Picture %s is missing", path.c_str());
    return fullPath;
}

}  // namespace

RefPtr<Texture> Texture::fromPixels(int width, int height, std::span<const uint8_t> rgba) {
    if (width <= 0 || height <= 0 || rgba.size() < size_t(width) * height * PIXEL_BYTES) return nullptr;
    const Pixels pixels = blank(width, height);
    if (!pixels) return nullptr;
    const auto texture = make<Texture>(pixels);
    texture->write(rgba);
    return texture;
}

Texture::Pixels Texture::blank(int width, int height) {
    return own(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, FORMAT));
}

Texture::Texture(Pixels pixels) : pixels(std::move(pixels)) {
    changed();
}

Size Texture::size() const {
    return {float(pixels->w), float(pixels->h)};
}

Colour Texture::colourAt(Point share) const {
    // A share of 1 would fall just past the end: in a row of 4, 0.25 gives pixel 1, and 1 gives 4,
    // which is cut to 3.
    const auto index = [](float part, int count) { return std::clamp(int(part * count), 0, count - 1); };
    const Uint32 pixel =
        allPixels(*pixels)[index(share.y, pixels->h) * pixels->w + index(share.x, pixels->w)];
    return Colour::rgb(pixel, uint8_t(pixel >> 24));
}

void Texture::write(std::span<const uint8_t> rgba) {
    write({0, 0, size().width, size().height}, rgba);
}

void Texture::write(const Rect& part, std::span<const uint8_t> rgba) {
    const Rect whole = {0, 0, size().width, size().height};
    // A part that reaches outside is refused as a whole, not cut, because the bytes are laid out
    // for its full width.
    if (!whole.contains(part.origin()) || !whole.contains({part.right(), part.top()})) return;
    const int width = int(part.width), height = int(part.height);
    if (width <= 0 || height <= 0 || rgba.size() < size_t(width) * height * PIXEL_BYTES) return;

    // The source steps by the part's own width and the target by the texture's pitch, so each row
    // lands beneath the one before.
    SDL_ConvertPixels(width, height, SDL_PIXELFORMAT_RGBA32, rgba.data(), width * PIXEL_BYTES, FORMAT,
        &allPixels(*pixels)[int(part.y) * pixels->w + int(part.x)], pixels->pitch);
    changed();
}

// Made at the first call and kept until changed() drops it. When there is no memory for the copy,
// the texture itself is returned, in colour.
const Texture& Texture::grey() const {
    if (greyCopy) return *greyCopy;
    const Pixels copy = own(SDL_DuplicateSurface(pixels.get()));
    if (!copy) return *this;
    for (Uint32& pixel : allPixels(*copy)) {
        // The factor repeats the brightness in all three colours: 0x80 gives 0x808080.
        pixel = (pixel & ALPHA) | brightness(Colour::rgb(pixel)) * 0x010101;
    }
    greyCopy = make<Texture>(copy);
    return *greyCopy;
}

void Texture::changed() {
    static uint64_t editions = 0;
    // One counter serves all textures, so a new texture never repeats the number of one that is
    // gone.
    editionNumber = ++editions;
    // With alpha in the top byte, a pixel reaches ALPHA exactly when its alpha is 255.
    opaque = std::ranges::all_of(allPixels(*pixels), [](Uint32 pixel) { return pixel >= ALPHA; });
    empty = std::ranges::all_of(allPixels(*pixels), [](Uint32 pixel) { return (pixel & ALPHA) == 0; });
    greyCopy = nullptr;
}

Textures::Textures() {
    SDL_SetMemoryFunctions(makeRoom, std::calloc, std::realloc, std::free);
    IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
}

RefPtr<Texture> Textures::load(const std::string& path) {
    const std::string fullPath = resolvePicture(path);
    if (fullPath.empty()) return nullptr;
    const RefPtr<Texture> texture = cached(fullPath);
    // A failed decode leaves nothing in the cache, so the next call tries the file again.
    return texture ? texture : keep(fullPath, decode(fullPath));
}

RefPtr<Texture> Textures::find(const std::string& path) {
    return cached(files().resolve(path));
}

void Textures::loadLater(const std::string& path, Loaded loaded) {
    const std::string fullPath = resolvePicture(path);
    if (const RefPtr<Texture> texture = cached(fullPath)) return loaded(fullPath, texture);

    // The callback waits here and only its ticket travels. For a missing file the full path is
    // empty, so the caller gets back the path it asked for.
    waiting[++lastTicket] = [path, loaded = std::move(loaded)](const std::string& found, Texture* texture) {
        loaded(found.empty() ? path : found, texture);
    };
    const auto carryOut = [ticket = lastTicket, fullPath] {
        const Texture::Pixels pixels = fullPath.empty() ? nullptr : decode(fullPath);
        // Even a missing file, or one decoded without the worker, answers through the queue, so
        // the callback does not run inside loadLater() here.
        app().post([=] { textures().decoded(ticket, fullPath, pixels); });
    };
    if (hasWorker)
        worker.ask(carryOut);
    else
        carryOut();
}

void Textures::drop(const std::string& path) {
    // Takes the key itself, a full path, or else a path that still has to be resolved.
    if (entries.erase(path) == 0) entries.erase(files().resolve(path));
}

void Textures::dropUnused(std::chrono::seconds unusedFor) {
    const auto now = std::chrono::steady_clock::now();
    for (auto& [path, entry] : entries) {
        // A count above 1 means that someone besides the cache holds the texture. Its time is
        // renewed on each pass, so the wait begins at the last pass that found it in use.
        if (entry.texture->ownerCount() > 1) entry.used = now;
    }
    std::erase_if(entries, [&](const auto& entry) {
        return entry.second.texture->ownerCount() == 1 && now - entry.second.used >= unusedFor;
    });
}

void Textures::dropAll() {
    entries.clear();
}

RefPtr<Texture> Textures::cached(const std::string& fullPath) {
    const auto found = entries.find(fullPath);
    if (found == entries.end()) return nullptr;
    found->second.used = std::chrono::steady_clock::now();
    return found->second.texture;
}

RefPtr<Texture> Textures::keep(const std::string& fullPath, Texture::Pixels pixels) {
    // Two requests for one file may both decode it. The first result stays and the second is
    // discarded, so both callers share one texture.
    if (pixels && !entries.contains(fullPath)) entries[fullPath].texture = make<Texture>(std::move(pixels));
    return cached(fullPath);
}

void Textures::decoded(int ticket, const std::string& fullPath, Texture::Pixels pixels) {
    // Taken out before it is called, so that the callback may itself call loadLater() and change
    // `waiting`.
    const auto asked = waiting.extract(ticket);
    if (asked) asked.mapped()(fullPath, keep(fullPath, std::move(pixels)));
}

Textures& textures() {
    static Textures cache;
    return cache;
}
