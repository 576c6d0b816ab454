// What stands behind a Picture: a part of a texture. Sheets cut the empty edges off their frames and lay
// some on their side.
#pragma once
#include <optional>
#include <string>

#include "engine/graphics/textures.h"

struct Frame {
    std::string name;
    RefPtr<Texture> texture;   // null draws a placeholder
    std::optional<Size> size;  // with the empty edges
    Rect kept;                 // what is left without them, from the picture's upper left corner
    Point corner;              // where that lies in the texture
    bool onSide = false;       // there it is turned a quarter clockwise

    static Frame whole(const std::string& name, Texture* texture) {
        if (!texture) return {name};
        const Size size = texture->size();
        return {name, texture, size, {0, 0, size.width, size.height}};
    }
};
