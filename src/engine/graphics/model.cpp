#include "engine/graphics/model.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/core/space.h"
#include "engine/files/files.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/colours.h"
#include "engine/graphics/stand_in.h"
#include "engine/scene/camera.h"

namespace {

constexpr std::string_view PLAYING = "model animation";

struct ModelFile {
    std::vector<Model::Mesh> meshes;
    std::vector<Model::Bone> bones;
    double seconds = 0;
};

// By corner: bit 0 is the high x, bit 1 the high y, bit 2 the high z. Sides differ in brightness to tell them
// apart.
struct Side {
    std::array<int, 4> corners;
    uint8_t brightness;
};

constexpr Side SIDES[] = {{{0, 2, 6, 4}, 185}, {{1, 3, 7, 5}, 185}, {{0, 1, 5, 4}, 150}, {{2, 3, 7, 6}, 255},
    {{0, 1, 3, 2}, 220}, {{4, 5, 7, 6}, 220}};

std::array<Point3, 8> cornersOf(const Box3& box, const Transform3& toWorld) {
    std::array<Point3, 8> corners;
    for (int index = 0; index < 8; ++index) {
        corners[index] = toWorld({(index & 1 ? box.high : box.low).x, (index & 2 ? box.high : box.low).y,
            (index & 4 ? box.high : box.low).z});
    }
    return corners;
}

Point3 pointAt(const json::Value& numbers, size_t first) {
    return {numberAt(numbers, first), numberAt(numbers, first + 1), numberAt(numbers, first + 2)};
}

std::shared_ptr<const ModelFile> parse(const std::string& fullPath) {
    const json::Document document = json::parse(files().readText(fullPath));
    if (!document.IsObject()) return nullptr;
    ModelFile file = {.seconds = json::getReal(document, "seconds")};
    for (const auto& [name, numbers] : entriesOf(document, "meshes")) {
        const Point3 centre = pointAt(numbers, 0), half = pointAt(numbers, 3) * 0.5f;
        file.meshes.push_back({name.GetString(), {centre - half, centre + half}});
    }
    for (const auto& [name, numbers] : entriesOf(document, "bones")) {
        file.bones.push_back({name.GetString(), pointAt(numbers, 0)});
    }
    return std::make_shared<ModelFile>(std::move(file));
}

std::shared_ptr<const ModelFile> read(const std::string& name) {
    static std::map<std::string, std::shared_ptr<const ModelFile>> parsed;
    const std::string fullPath = files().resolve(name);
    auto& file = parsed[fullPath];
    if (!file && !fullPath.empty()) file = parse(fullPath);
    if (!file) logOnce("Model %s is missing or broken", name.c_str());
    return file;
}

}  // namespace

RefPtr<Model> Model::load(const std::string& name) {
    const auto file = read(name);
    if (!file) return nullptr;
    const auto model = make<Model>();
    model->meshes = file->meshes;
    model->bones = {file, &file->bones};
    return model;
}

int Model::meshCount() const {
    return int(meshes.size());
}

Model::Mesh* Model::mesh(int index) {
    return index >= 0 && index < meshCount() ? &meshes[index] : nullptr;
}

Model::Mesh* Model::mesh(std::string_view name) {
    return mesh(int(std::ranges::find(meshes, name, &Mesh::name) - meshes.begin()));
}

void Model::setTexture(const std::string& path) {
    for (Mesh& each : meshes) each.texture = path;
}

int Model::boneCount() const {
    return bones ? int(bones->size()) : 0;
}

const Model::Bone* Model::bone(int index) const {
    return index >= 0 && index < boneCount() ? &(*bones)[index] : nullptr;
}

const Model::Bone* Model::bone(std::string_view name) const {
    return bones ? bone(int(std::ranges::find(*bones, name, &Bone::name) - bones->begin())) : nullptr;
}

Node* Model::attach(std::string_view boneName) {
    const Bone* found = bone(boneName);
    if (!found) return nullptr;
    WeakPtr<Node>& holder = attached[found->name];
    if (holder && holder->parent() == this) return holder;

    const auto made = make<Node>();
    made->setName(boneName);
    made->setPosition3(found->place);
    made->setMask(mask());
    add(made);
    holder = made;
    return made;
}

Box3 Model::boundingBox() const {
    const Transform3 space = toWorld3();
    std::optional<Box3> all;
    for (const Mesh& each : meshes) {
        if (!each.visible) continue;
        for (const Point3 p : cornersOf(each.box, space)) {
            const auto [low, high] = all.value_or(Box3{p, p});
            all = {{std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)},
                {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)}};
        }
    }
    return all.value_or(Box3{space.origin, space.origin});
}

void Model::playAll(const std::string& name, bool loop) {
    cancel(PLAYING);
    const auto file = read(name);
    if (!file || file->seconds <= 0) return;
    const auto nothing = [](double) {};
    loop ? every(PLAYING, file->seconds, nothing) : after(PLAYING, file->seconds, nothing);
}

bool Model::isPlaying() const {
    return hasTimer(PLAYING);
}

Model* Model::carrier() const {
    Node* holder = parent();
    auto* above = holder ? as<Model>(holder->parent()) : nullptr;
    if (!above) return nullptr;
    const auto found = above->attached.find(holder->name());
    return found != above->attached.end() && found->second == holder ? above : nullptr;
}

void Model::draw(Canvas& canvas) const {
    if (carrier()) return;
    std::vector<Face> faces;
    collectFaces(canvas.camera(), faces);
    std::ranges::stable_sort(faces, std::greater(), &Face::distance);
    for (const Face& face : faces) canvas.face(face.corners, face.colour);
}

void Model::collectFaces(const Camera& camera, std::vector<Face>& faces) const {
    const Transform3 space = toWorld3();
    for (const Mesh& each : meshes) {
        if (!each.visible) continue;
        std::array<Point3, 8> corners = cornersOf(each.box, space);
        for (Point3& corner : corners) corner = camera.project(corner);
        if (!std::ranges::all_of(corners, [&](Point3 corner) { return camera.reaches(corner.z); })) continue;

        const Colour colour = placeholderColour(each.texture.empty() ? each.name : each.texture);
        for (const auto& [indices, light] : SIDES) {
            Face face = {.colour = shaded(colour, {light, light, light})};
            for (int index = 0; index < 4; ++index) {
                const Point3 corner = corners[indices[index]];
                face.corners[index] = {corner.x, corner.y};
                face.distance += corner.z;
            }
            faces.push_back(face);
        }
    }
    for (const auto& [name, holder] : attached) {
        if (!holder || !holder->visible()) continue;
        for (const RefPtr<Node>& child : holder->children()) {
            const Model* part = as<Model>(child);
            if (part && part->visible() && part->carrier() == this) part->collectFaces(camera, faces);
        }
    }
}
