// Pixels, and the cache of picture files (png, jpg, svg). A texture needs no window, and what something still
// holds stays valid whatever the cache drops. Main thread only; loadLater() decodes on a worker.
#pragma once
#include <chrono>
#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <unordered_map>

#include "engine/core/geometry.h"
#include "engine/core/object.h"
#include "engine/core/worker.h"

struct SDL_Surface;

class Texture : public Object {
public:
    using Pixels = std::shared_ptr<SDL_Surface>;

    // Four bytes a pixel, first row on top. Null when the bytes do not fill it.
    static RefPtr<Texture> fromPixels(int width, int height, std::span<const uint8_t> rgba);
    static Pixels blank(int width, int height);  // transparent; null when it cannot be had
    explicit Texture(Pixels pixels);             // in the format of blank()

    Size size() const;
    Colour colourAt(Point share) const;  // from (0, 0) at the upper left to (1, 1)
    void write(std::span<const uint8_t> rgba);
    void write(const Rect& part, std::span<const uint8_t> rgba);  // from the upper left corner

    // For drawing.
    bool isOpaque() const { return opaque; }

    bool isEmpty() const { return empty; }  // transparent all over

    uint64_t edition() const { return editionNumber; }  // unique among textures; a change gives a new one

    const Texture& grey() const;

private:
    friend class Painter;
    void changed();

    Pixels pixels;
    bool opaque = false, empty = false;
    uint64_t editionNumber = 0;
    mutable RefPtr<Texture> greyCopy;
};

class Textures {
public:
    using Loaded = std::function<void(const std::string& fullPath, Texture* texture)>;

    Textures();

    RefPtr<Texture> load(const std::string& path);  // null when it is missing or broken
    RefPtr<Texture> find(const std::string& path);  // null when it is not loaded

    void loadLater(const std::string& path, Loaded loaded);  // at once when it is there

    // Off: loadLater uses no thread and always answers in the next frame, so that every run is the same.
    void useWorker(bool on) { hasWorker = on; }

    void drop(const std::string& path);
    void dropUnused(std::chrono::seconds unusedFor = std::chrono::seconds(30));
    void dropAll();

    size_t count() const { return entries.size(); }

private:
    struct Entry {
        RefPtr<Texture> texture;
        std::chrono::steady_clock::time_point used;
    };

    bool hasWorker = true;

    RefPtr<Texture> cached(const std::string& fullPath);
    RefPtr<Texture> keep(const std::string& fullPath, Texture::Pixels pixels);
    void decoded(int ticket, const std::string& fullPath, Texture::Pixels pixels);

    std::unordered_map<std::string, Entry> entries;
    std::unordered_map<int, Loaded> waiting;  // by ticket
    int lastTicket = 0;
    Worker worker;  // ends before what it fills
};

Textures& textures();
