/*
 * Turns the json of a model file into named lists of four-cornered faces, bones and moves, and
 * keeps each result by its full path. The way in is ModelFile::read, which calls parse for a path
 * it has not met. Parse goes back through read for the included files, then hands each shape's
 * text to addShape, which splits it into words, lets the builder of that kind make the faces, and
 * adds colour, lift and a mirrored twin.
 */
#include "engine/graphics/model_file.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/core/log.h"
#include "engine/core/space.h"
#include "engine/graphics/stand_in.h"

namespace {

using Faces = std::vector<ModelFace>;
using Row = std::vector<Point3>;

constexpr int MOST_DIVISIONS = 32;
constexpr Point MIDDLE = {0.5, 0.5};

// The words of one shape.
struct Shape {
    std::string kind;
    std::vector<Row> rows = {{}};
    std::vector<Point> radii;  // of each point
    std::optional<Colour> colour;
    bool isMirrored = false;
    float lift = 0;
    int sides = 8, across = 6, down = 5;
    float left = 0, right = 1;  // of the texture's width

    // Words may stand in any order, and the last kind or colour wins. The counts are clamped after
    // the last word, since the builders divide by them: `sides=0` gives 1 and `sides=99` gives 32.
    explicit Shape(const std::string& text) {
        for (const std::string& word : wordsOf(text)) take(word);
        for (int* count : {&sides, &across, &down}) *count = std::clamp(*count, 1, MOST_DIVISIONS);
    }

    Point3 point(size_t index) const { return index < rows[0].size() ? rows[0][index] : Point3{}; }

private:
    void take(const std::string& word) {
        const char* text = word.c_str();
        Point3 place;
        Point radius;
        // The count of numbers read decides the case: "0,20,0,0.2" gives 4, so one radius serves
        // both ways, while a colour such as "6B4423" has no comma, gives 1 and goes on to the next
        // test.
        const int numbers =
            std::sscanf(text, "%f,%f,%f,%f,%f", &place.x, &place.y, &place.z, &radius.x, &radius.y);
        // The kind "face" consists of hex digits too; only its length of four keeps it from being
        // taken for a colour.
        const bool isHex = word.find_first_not_of("0123456789ABCDEFabcdef") == word.npos;
        if (numbers >= 3) {
            rows.back().push_back(place);
            radii.push_back({radius.x, numbers == 5 ? radius.y : radius.x});
        } else if (isHex && (word.size() == 6 || word.size() == 8)) {
            const auto value = uint32_t(std::stoul(word.size() == 6 ? word + "FF" : word, nullptr, 16));
            colour = Colour::rgb(value >> 8, uint8_t(value));
        } else if (word == "|") {
            rows.emplace_back();
        } else if (word == "mirror") {
            isMirrored = true;
        } else if (word.find('=') != word.npos) {
            std::sscanf(text, "lift=%f", &lift);
            std::sscanf(text, "sides=%2d", &sides);
            std::sscanf(text, "across=%2d", &across);
            std::sscanf(text, "down=%2d", &down);
            std::sscanf(text, "texture=%f,%f", &left, &right);
        } else {
            kind = word;
        }
    }
};

// Rows of three points give two faces, and the surplus of a longer row is ignored. Faces come out
// row by row, which cloth relies on.
Faces between(const std::vector<Row>& rows, bool isOutside) {
    Faces faces;
    for (size_t row = 1; row < rows.size(); ++row) {
        const Row &one = rows[row - 1], &other = rows[row];
        for (size_t i = 1; i < std::min(one.size(), other.size()); ++i)
            faces.push_back(
                {.corners = {one[i - 1], one[i], other[i], other[i - 1]}, .isOutside = isOutside});
    }
    return faces;
}

Faces box(const Shape& shape) {
    // Of a corner, bit 0 is the high x, bit 1 the high y, bit 2 the high z.
    constexpr int SIDES[][4] = {
        {0, 4, 6, 2}, {1, 3, 7, 5}, {0, 1, 5, 4}, {2, 6, 7, 3}, {0, 2, 3, 1}, {4, 5, 7, 6}};
    const Point3 half = shape.point(1) * 0.5f;
    Faces faces;
    for (const auto& side : SIDES) {
        faces.push_back({.isOutside = true});
        std::ranges::transform(side, faces.back().corners.begin(), [&](int bits) {
            return shape.point(0) + Point3{bits & 1 ? half.x : -half.x, bits & 2 ? half.y : -half.y,
                                        bits & 4 ? half.z : -half.z};
        });
    }
    return faces;
}

Faces face(const Shape& shape) {
    return {{.corners = {shape.point(0), shape.point(1), shape.point(2),
                 shape.point(shape.rows[0].size() > 3 ? 3 : 2)}}};
}

Faces tube(const Shape& shape) {
    const Row& centres = shape.rows[0];
    if (centres.size() < 2) return {};
    const Point3 along = normalised(centres.back() - centres.front());
    // The helper axis must not lie along the tube, or the cross product would vanish. An upright
    // mast has along = 0,1,0 and takes the z axis.
    const Point3 wide =
        normalised(cross(along, std::abs(along.z) < 0.9f ? Point3{0, 0, 1} : Point3{0, 1, 0}));
    const Point3 deep = cross(along, wide);
    std::vector<Row> rings;
    const auto addRing = [&](Point3 centre, Point radius) {
        Row& ring = rings.emplace_back();
        // The last point repeats the first and so closes the ring. The half step puts the corners
        // of `sides=4` at 45, 135, 225 and 315 degrees, with flat sides between them.
        for (int side = 0; side <= shape.sides; ++side) {
            const float angle = (side + 0.5f) * 360 / shape.sides * RADIANS_PER_DEGREE;
            ring.push_back(
                centre + wide * (radius.x * std::cos(angle)) + deep * (radius.y * std::sin(angle)));
        }
    };
    // A ring of no radius closes the end as a fan round its centre; an end that is already a point
    // needs none. A mast of two centres and 8 sides gets 4 rings and so 24 faces.
    if (shape.radii.front().x > 0) addRing(centres.front(), {});
    for (size_t i = 0; i < centres.size(); ++i) addRing(centres[i], shape.radii[i]);
    if (shape.radii[centres.size() - 1].x > 0) addRing(centres.back(), {});
    return between(rings, true);
}

Faces cloth(const Shape& shape) {
    const auto mix = [](Point3 from, Point3 to, float share) { return from + (to - from) * share; };
    std::vector<Row> rows(shape.down + 1);
    for (int row = 0; row <= shape.down; ++row) {
        for (int column = 0; column <= shape.across; ++column) {
            // The belly counts in full at u = 0.5 two thirds of the way down, three quarters at
            // the middle of the foot, 0.3 at the lower corners and not at all at the head.
            const float u = float(column) / shape.across, v = float(row) / shape.down;
            // Held all along its head and at its lower corners.
            const float swell = (0.4f + 2.4f * u * (1 - u)) * v * (3 - 2.25f * v);
            const Point3 flat =
                mix(mix(shape.point(0), shape.point(1), u), mix(shape.point(3), shape.point(2), u), v);
            rows[row].push_back(flat + shape.point(4) * swell);
        }
    }
    Faces faces = between(rows, false);
    for (int i = 0; i < int(faces.size()); ++i) {
        // With 6 across and 5 down, face 7 is the second of the second row: its middle is at u =
        // 1.5 / 6 = 0.25, which `texture=0,0.2` turns into 0.05.
        const float u = (i % shape.across + 0.5f) / shape.across, v = (i / shape.across + 0.5f) / shape.down;
        faces[i].inTexture = {std::lerp(shape.left, shape.right, u), v};
    }
    return faces;
}

void addShape(const std::string& text, Faces& mesh) {
    static const std::map<std::string, Faces (*)(const Shape&)> KINDS = {{"box", box}, {"face", face},
        {"tube", tube}, {"cloth", cloth},
        {"strip", [](const Shape& shape) { return between(shape.rows, false); }}};
    const Shape shape(text);
    const auto kind = KINDS.find(shape.kind);
    if (kind == KINDS.end()) return logOnce("Model shape \"%s\" is of no known kind", text.c_str());
    for (ModelFace& face : kind->second(shape)) {
        face.colour = shape.colour;
        face.lift = shape.lift;
        if (!face.colour && !face.inTexture) face.inTexture = MIDDLE;
        mesh.push_back(face);
        if (!shape.isMirrored) continue;
        // The plain face is stored already, so this one can be altered. Turning x round also turns
        // the corners' order round, and reversing them makes it anticlockwise from outside again.
        for (Point3& corner : face.corners) corner.x = -corner.x;
        std::ranges::reverse(face.corners);
        mesh.push_back(face);
    }
}

Model::Bone boneOf(const std::string& name, const json::Value& numbers) {
    const auto pointAt = [&](size_t first) {
        return Point3{numberAt(numbers, first), numberAt(numbers, first + 1), numberAt(numbers, first + 2)};
    };
    return {name, pointAt(0), pointAt(3)};
}

std::shared_ptr<const ModelFile> parse(const std::string& fullPath) {
    const json::Document document = json::parse(files().readText(fullPath));
    if (!document.IsObject()) return nullptr;
    ModelFile file = {.seconds = json::getReal(document, "seconds")};
    for (const json::Value& name : json::getArray(document, "includes")) {
        const auto other =
            name.IsString() ? ModelFile::read(besideOrAsNamed(fullPath, name.GetString())) : nullptr;
        // An include that cannot be read is passed over and the rest still loads. The moves and
        // seconds of an include are not taken over.
        if (!other) continue;
        file.meshes.insert(file.meshes.end(), other->meshes.begin(), other->meshes.end());
        file.bones.insert(file.bones.end(), other->bones.begin(), other->bones.end());
    }
    for (const auto& [name, shapes] : entriesOf(document, "meshes")) {
        Faces& mesh = file.meshes.emplace_back(name.GetString(), Faces()).second;
        for (const json::Value& shape : json::elements(shapes))
            if (shape.IsString()) addShape(shape.GetString(), mesh);
    }
    for (const auto& [name, numbers] : entriesOf(document, "bones"))
        file.bones.push_back(boneOf(name.GetString(), numbers));
    for (const auto& [name, poses] : entriesOf(document, "moves")) {
        for (const json::Value& numbers : json::elements(poses))
            file.moves[name.GetString()].push_back(boneOf(name.GetString(), numbers));
    }
    return std::make_shared<ModelFile>(std::move(file));
}

}  // namespace

std::shared_ptr<const ModelFile> ModelFile::read(const std::string& name) {
    static std::map<std::string, std::shared_ptr<const ModelFile>> parsed;
    const std::string fullPath = files().resolve(name);
    const auto [entry, isNew] = parsed.try_emplace(fullPath);  // a file that includes itself finds null
    // A map keeps its entries in place, so this one stays valid through the reads nested in parse.
    // A failure stays as null and is not tried again.
    if (isNew && !fullPath.empty()) entry->second = parse(fullPath);
    if (!entry->second) logOnce("Model %s is missing or broken", name.c_str());
    return entry->second;
}
