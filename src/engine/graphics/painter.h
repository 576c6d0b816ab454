// Puts a canvas's strokes on a renderer. It uploads textures when they are first seen and frees them when
// they have long been unseen. The software renderer is slow at scaling and turning, so for it the painter
// also keeps pictures in the shape in which they were drawn.
#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <unordered_map>

#include "engine/graphics/canvas.h"

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Texture;

class Painter {
public:
    explicit Painter(SDL_Renderer* renderer);  // which outlives it
    void paint(const Canvas& canvas, bool hasBorders);

private:
    struct Kept {
        std::shared_ptr<SDL_Texture> texture;
        int64_t seen = 0;
    };

    // A part of a texture, and where its upper and its left edge point.
    struct Shape {
        uint64_t edition;
        std::array<int, 8> numbers;

        bool operator==(const Shape&) const = default;
    };

    struct ShapeHash {
        size_t operator()(const Shape& shape) const;
    };

    void fill(const Stroke& stroke);
    void copy(const Stroke& stroke);
    void copyGroup(const Stroke& stroke);
    bool copyKeptShape(const Stroke& stroke);
    SDL_Texture* uploaded(const Texture& texture);
    std::shared_ptr<SDL_Texture> shaped(Stroke stroke, const SDL_Rect& place);
    std::shared_ptr<SDL_Texture> pictureOf(const Stroke& group, const SDL_Rect& place);
    std::shared_ptr<SDL_Texture> target(int width, int height) const;
    void forgetUnseen();

    SDL_Renderer* renderer;
    bool isSoftware = false;
    int64_t frame = 0;
    std::unordered_map<uint64_t, Kept> uploads;  // by edition
    std::unordered_map<uint64_t, Kept> groups;   // likewise, those of the last frame
    std::unordered_map<Shape, Kept, ShapeHash> shapes;
};
