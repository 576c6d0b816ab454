/*
 * Reads a tile map from XML into tile sets and layers of numbers, and draws it as a grid whose odd
 * rows are shifted by half a cell. The constructor limits the grid and gives every layer exactly
 * columns times rows numbers, which draw() relies on when it indexes them. A number keeps its
 * mirroring bits until drawTile() splits it: the low bits choose the set and the part of its
 * picture, the high ones the transform. A map that cannot be read has no layers and draws nothing.
 */
#include "engine/graphics/tilemap.h"

#include <tinyxml2.h>
#include <zlib.h>
// clang-format off
#include <wolfssl/options.h>
#include <wolfssl/wolfcrypt/coding.h>
// clang-format on

#include <algorithm>
#include <cstring>
#include <filesystem>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/graphics/canvas.h"

namespace {

using Element = tinyxml2::XMLElement;

// Bounds what a file can claim: a layer has at most 1024 * 1024 numbers, which is 4 MiB.
constexpr int LONGEST_SIDE = 1024;            // in tiles
constexpr uint32_t TILE_NUMBER = 0x0FFFFFFF;  // the bits above it mirror the tile
constexpr uint32_t MIRROR_X = 1u << 31, MIRROR_Y = 1u << 30, MIRROR_DIAGONAL = 1u << 29;

// Accepts a null element, so the result of FirstChildElement() can be passed on unchecked.
std::string attribute(const Element* element, const char* name) {
    const char* value = element ? element->Attribute(name) : nullptr;
    return value ? value : "";
}

std::vector<const Element*> childrenNamed(const Element& parent, const char* name) {
    std::vector<const Element*> found;
    for (auto* child = parent.FirstChildElement(name); child; child = child->NextSiblingElement(name)) {
        found.push_back(child);
    }
    return found;
}

std::vector<uint8_t> fromBase64(std::string text) {
    std::erase_if(text, [](unsigned char sign) { return std::isspace(sign); });
    std::vector<uint8_t> bytes(text.size());
    // Goes in as the room in `bytes` and comes out as the count written. Decoded data is shorter
    // than its text, so the text's size is enough room.
    auto length = word32(bytes.size());
    const bool isRead =
        Base64_Decode(reinterpret_cast<const byte*>(text.data()), length, bytes.data(), &length) == 0;
    bytes.resize(isRead ? length : 0);
    return bytes;
}

// Takes the formats zlib and gzip.
void inflateInto(std::vector<uint32_t>& tiles, std::vector<uint8_t>& packed) {
    constexpr int EITHER_HEADER = 32;
    z_stream stream = {};
    if (inflateInit2(&stream, MAX_WBITS + EITHER_HEADER) != Z_OK) return;
    stream.next_in = packed.data();
    stream.avail_in = uInt(packed.size());
    stream.next_out = reinterpret_cast<Bytef*>(tiles.data());
    // Output ends where the tiles do, so longer data is cut off, and after shorter data the
    // remaining tiles stay 0.
    stream.avail_out = uInt(tiles.size() * sizeof(uint32_t));
    inflate(&stream, Z_FINISH);
    inflateEnd(&stream);
}

// Returns exactly `count` numbers whatever the data holds; those that are missing are 0, which
// means no tile.
std::vector<uint32_t> readTiles(const Element* data, size_t count) {
    std::vector<uint32_t> tiles(count);
    if (!data || count == 0) return tiles;
    const std::string encoding = attribute(data, "encoding");
    std::string text = data->GetText() ? data->GetText() : "";

    if (encoding == "csv") {
        std::ranges::replace(text, ',', ' ');
        char* rest = text.data();
        // At the end of the text strtoul() gives 0 and does not move on, which fills the rest.
        for (uint32_t& tile : tiles) tile = uint32_t(std::strtoul(rest, &rest, 10));
    } else if (encoding == "base64") {
        std::vector<uint8_t> bytes = fromBase64(text);
        if (!attribute(data, "compression").empty()) {
            inflateInto(tiles, bytes);
        } else if (!bytes.empty()) {
            std::memcpy(tiles.data(), bytes.data(), std::min(bytes.size(), count * sizeof(uint32_t)));
        }
    } else {
        tiles.clear();
        for (const Element* tile : childrenNamed(*data, "tile"))
            tiles.push_back(tile->UnsignedAttribute("gid"));
        tiles.resize(count);
    }
    return tiles;
}

// About the centre of its box. The diagonal, from the upper left corner, comes first.
Transform mirroring(uint32_t tile, Point centre) {
    const Transform sides = {.a = tile & MIRROR_X ? -1.f : 1.f, .d = tile & MIRROR_Y ? -1.f : 1.f};
    // Sends (x, y) to (-y, -x), which leaves the upper left corner where it is. With MIRROR_X
    // after it the result is (y, -x), a quarter turn clockwise.
    const Transform diagonal = tile & MIRROR_DIAGONAL ? Transform{0, -1, -1, 0} : Transform{};
    return Transform::shift(centre) * sides * diagonal * Transform::shift(-centre);
}

}  // namespace

int TileLayer::tile(int column, int row) const {
    // The column needs its own check, since one too large would land in the next row; a row too
    // large fails the test of the index.
    if (column < 0 || column >= columns || row < 0) return 0;
    const size_t index = size_t(row) * columns + column;
    return index < tiles.size() ? int(tiles[index] & TILE_NUMBER) : 0;
}

TileMap::TileMap(const std::string& file) {
    tinyxml2::XMLDocument document;
    document.Parse(files().readText(file).c_str());
    const Element* map = document.Error() ? nullptr : document.FirstChildElement("map");
    if (!map) {
        logOnce("Tile map %s is missing or broken", file.c_str());
        return;
    }
    columns = std::clamp(map->IntAttribute("width"), 0, LONGEST_SIDE);
    rows = std::clamp(map->IntAttribute("height"), 0, LONGEST_SIDE);
    cell = {map->FloatAttribute("tilewidth"), map->FloatAttribute("tileheight")};
    // Odd rows stand out by half a cell, and each row adds half a cell of height: 10 by 4 cells of
    // 64 by 32 make 672 by 80.
    setSize({(columns + 0.5f) * cell.width, (rows + 1) * cell.height / 2});

    for (const Element* set : childrenNamed(*map, "tileset")) {
        const std::string image = attribute(set->FirstChildElement("image"), "source");
        // At least 1, so that the number 0 finds no set in drawTile() and stays empty.
        tileSets.push_back({std::max(set->IntAttribute("firstgid"), 1),
            {set->FloatAttribute("tilewidth", cell.width), set->FloatAttribute("tileheight", cell.height)},
            set->FloatAttribute("margin"), set->FloatAttribute("spacing"),
            image.empty() ? Picture() : Picture(std::filesystem::path(file).parent_path() / image)});
    }
    for (const Element* layer : childrenNamed(*map, "layer")) {
        layers.push_back({attribute(layer, "name"), layer->BoolAttribute("visible", true), columns,
            readTiles(layer->FirstChildElement("data"), size_t(columns) * rows)});
    }
}

const TileLayer* TileMap::layer(std::string_view name) const {
    const auto found = std::ranges::find(layers, name, &TileLayer::name);
    return found != layers.end() ? &*found : nullptr;
}

Point TileMap::tileOrigin(int column, int row) const {
    // Row 0 is the upper one and y points up: with 4 rows of cells 32 high, row 0 starts at 48 and
    // row 3 at 0.
    return {(column + (row % 2) * 0.5f) * cell.width, (rows - 1 - row) * cell.height / 2};
}

void TileMap::draw(Canvas& canvas) const {
    const Rect visible = canvas.visibleArea();
    for (const TileLayer& layer : layers) {
        if (!layer.visible) continue;
        for (int row = 0; row < rows; ++row) {
            // Tiles grow upwards from their origin, so a row that starts above the view cannot
            // show. A row below it may still reach in with tall tiles, so drawTile() tests each
            // box.
            if (tileOrigin(0, row).y > visible.top()) continue;
            for (int column = 0; column < columns; ++column) {
                drawTile(canvas, layer.tiles[row * columns + column], tileOrigin(column, row), visible);
            }
        }
    }
}

void TileMap::drawTile(Canvas& canvas, uint32_t stored, Point origin, const Rect& visible) const {
    const int tile = int(stored & TILE_NUMBER);
    // From the back, the first set that starts at or before the tile is the right one, provided
    // the sets are in rising order: with sets from 1 and 101, tile 120 is number 19 of the second.
    const auto set = std::find_if(tileSets.rbegin(), tileSets.rend(),
        [&](const TileSet& candidate) { return candidate.firstTile <= tile; });
    if (set == tileSets.rend()) return;
    const auto [width, height] = set->tileSize;
    const Rect box = {origin.x, origin.y, width, height};
    if (!box.intersects(visible)) return;

    // The last tile in a row has no spacing after it, so one is added to make the division even:
    // 136 pixels, margin 1, spacing 2 and tiles of 32 give 136 / 34 = 4.
    const float room = set->picture.size().value_or(Size{}).width - 2 * set->margin + set->spacing;
    // At least 1, because a missing picture has no width and the column and row are found by
    // dividing by this.
    const int perRow = std::max(int(room / std::max(width + set->spacing, 1.0f)), 1);
    const int index = tile - set->firstTile;
    // Counts from the upper left, row by row: with 4 in a row, index 5 is column 1 of row 1, so in
    // the example above x is 1 + 34 = 35.
    const Rect part = {set->margin + index % perRow * (width + set->spacing),
        set->margin + index / perRow * (height + set->spacing), width, height};
    canvas.within(mirroring(stored, box.centre()), [&] { set->picture.draw(canvas, box, {.part = part}); });
}
