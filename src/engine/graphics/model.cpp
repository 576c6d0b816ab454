/*
 * Turns the faces of a model file into flat coloured ones, sorted by depth, for the canvas. draw()
 * projects the model, or moves its previous projection along, and collectFaces() does the work for
 * the model and, by recursion, for the models at its bones. Those share one list, so that their
 * faces are sorted together, and carrier() keeps them from drawing themselves as well. playAll()
 * runs showMoves() over time, which shifts meshes and the nodes made by attach().
 */
#include "engine/graphics/model.h"

#include <algorithm>
#include <cmath>

#include "engine/actions/actions.h"
#include "engine/core/scheduler.h"
#include "engine/core/space.h"
#include "engine/graphics/colours.h"
#include "engine/graphics/model_file.h"
#include "engine/graphics/textures.h"
#include "engine/scene/camera.h"

namespace {

constexpr int MOVES_TAG = 0x3D;
// Its length is just under one, so the light in lit() stays between 161 and 254 and fits a byte.
constexpr Point3 TO_THE_LIGHT = {-0.42f, 0.62f, 0.66f};  // over the viewer's left shoulder
constexpr float SIDE_LIGHT = 208, DIRECT_LIGHT = 47;

Colour colourOf(const ModelFace& face, const Model::Mesh& mesh) {
    if (face.inTexture && mesh.texture.texture()) return mesh.texture.texture()->colourAt(*face.inTexture);
    return face.colour ? *face.colour : placeholderColour(mesh.texture ? mesh.texture.path() : mesh.name);
}

Colour lit(Colour colour, Point3 facing) {
    const auto light = uint8_t(SIDE_LIGHT + DIRECT_LIGHT * dot(normalised(facing), TO_THE_LIGHT));
    return shaded(colour, {light, light, light});
}

Rect boundsOf(const std::vector<Face>& faces) {
    if (faces.empty()) return {};
    Point low = faces[0].corners[0], high = low;
    for (const Face& face : faces) {
        for (const Point corner : face.corners) {
            low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
            high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
        }
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

bool isAnticlockwise(const std::array<Point, 4>& corners) {
    // Compares the diagonals by their cross product. For (0,0), (1,0), (1,1), (0,1) they are (1,1)
    // and (-1,1), and 1 > -1 says anticlockwise. A face seen edge-on gives equality and so false.
    const Point one = corners[2] - corners[0], other = corners[3] - corners[1];
    return one.x * other.y > one.y * other.x;
}

}  // namespace

RefPtr<Model> Model::load(const std::string& name) {
    const auto model = make<Model>();
    return model->read(name) ? model : nullptr;
}

bool Model::read(const std::string& name) {
    file = ModelFile::read(name);
    // The meshes point into the faces of the former file, so they must go even when the new one
    // cannot be read.
    ownMeshes.clear();
    if (!file) return false;
    for (const auto& [meshName, faces] : file->meshes) ownMeshes.push_back({meshName, &faces});
    return true;
}

std::span<const Model::Bone> Model::bones() const {
    return file ? std::span(file->bones) : std::span<const Bone>();
}

Model::Mesh* Model::mesh(int index) {
    return index >= 0 && index < int(ownMeshes.size()) ? &ownMeshes[index] : nullptr;
}

Model::Mesh* Model::mesh(std::string_view name) {
    return mesh(int(std::ranges::find(ownMeshes, name, &Mesh::name) - ownMeshes.begin()));
}

void Model::setTexture(const std::string& path) {
    const Picture picture(path);
    for (Mesh& each : ownMeshes) each.texture = picture;
}

Node* Model::attach(std::string_view boneName) {
    const auto all = bones();
    const auto bone = std::ranges::find(all, boneName, &Bone::name);
    if (bone == all.end()) return nullptr;
    WeakPtr<Node>& holder = attached[bone->name];
    // A holder that was destroyed or taken off the model is not reused; a new one replaces it at
    // the bone's resting place.
    if (holder && holder->parent() == this) return holder;

    const auto made = make<Node>();
    made->setName(boneName);
    made->setPosition3(bone->place);
    made->setRotation3(bone->turn);
    made->setMask(mask());
    add(made);
    holder = made;
    return made;
}

Box3 Model::boundingBox() const {
    const Transform3 space = toWorld3();
    std::optional<Box3> all;
    for (const Mesh& each : ownMeshes) {
        if (!each.visible) continue;
        for (const ModelFace& face : *each.faces) {
            for (const Point3 corner : face.corners) {
                const Point3 p = space(corner + each.shift);
                const auto [low, high] = all.value_or(Box3{p, p});
                all = {{std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)},
                    {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)}};
            }
        }
    }
    return all.value_or(Box3{space.origin, space.origin});
}

void Model::playAll(bool loop) {
    // Two runs at once would both set the same shifts and holders.
    stopTag(MOVES_TAG);
    playing = file && file->seconds > 0;
    if (!playing) return;
    showMoves(0);
    const act::Ptr once = act::tween(file->seconds, [this](Node&, float part) { showMoves(part); });
    run(loop ? act::forever(once) : act::sequence(once, act::call([this] { playing = false; })), MOVES_TAG);
}

void Model::showMoves(float part) {
    for (const auto& [name, poses] : file->moves) {
        // Poses are evenly spaced in time. With 5 of them, part 0.3 gives step 1.2: a fifth of the
        // way from pose 1 to pose 2. At part 1 the step is 4, and min() keeps "to" at the last
        // pose.
        const float step = part * (poses.size() - 1), share = step - std::floor(step);
        const Bone &from = poses[size_t(step)], &to = poses[std::min(size_t(step) + 1, poses.size() - 1)];
        const Point3 place = from.place + (to.place - from.place) * share;
        if (Mesh* moved = mesh(name)) moved->shift = place;
        if (Node* holder = attach(name)) {
            holder->setPosition3(place);
            holder->setRotation3(from.turn + (to.turn - from.turn) * share);
        }
    }
}

Model* Model::carrier() const {
    Node* holder = parent();
    auto* above = holder ? as<Model>(holder->parent()) : nullptr;
    if (!above) return nullptr;
    // The parent must be the very node that attach() registered under its name; a model added to
    // another directly, or under a renamed holder, draws itself.
    const auto found = above->attached.find(holder->name());
    return found != above->attached.end() && found->second == holder ? above : nullptr;
}

// They take turns, so that a whole fleet costs the same in every frame.
void Model::redrawEvery(int frames) {
    static int turns = 0;
    framesAPicture = frames;
    // With frames 4, models asking one after another get turns 1, 2, 3, 0 and so are projected in
    // different frames. frames is a divisor here and in draw(), so it must be at least 1.
    turn = ++turns % frames;
}

void Model::draw(Canvas& canvas) const {
    if (carrier()) return;
    const Camera& camera = canvas.camera();
    const Transform3 worldToView = camera.toWorld3().inverse();
    const Point3 origin = camera.throughLens(worldToView(toWorld3().origin));
    const Point place = {origin.x, origin.y};
    // The 1 added keeps this from being 0, the initial lastPicture, so the first draw always
    // projects.
    const uint64_t picture = (scheduler().frame() + turn) / framesAPicture + 1;
    // When every frame counts, a second draw within the same frame, as for a shot, projects again
    // too, since things may have moved in between.
    if (picture != std::exchange(lastPicture, picture) || framesAPicture == 1) {
        project(camera, worldToView);
        seenAt = place;
    }
    canvas.faces(seen, place - seenAt);
}

void Model::project(const Camera& camera, const Transform3& worldToView) const {
    static uint64_t editions = 0;
    // One counter serves all models, so no two projections share an edition.
    seen.edition = ++editions;
    seen.faces.clear();
    collectFaces(camera, worldToView, seen.faces);
    // Far faces come first and nearer ones cover them. Being stable, the sort keeps faces of equal
    // distance in the order they were collected, so they do not swap between frames.
    std::ranges::stable_sort(seen.faces, std::greater(), &Face::distance);
    seen.bounds = boundsOf(seen.faces);
}

void Model::collectFaces(
    const Camera& camera, const Transform3& worldToView, std::vector<Face>& faces) const {
    const Transform3 toView = worldToView * toWorld3();
    // The length of the model's x axis in the view turns lift into view distance: a lift of 2 at
    // scale 0.5 brings the face 1 nearer in the sorting, without moving it.
    const float scale = std::sqrt(dot(toView.x, toView.x));
    for (const Mesh& each : ownMeshes) {
        if (!each.visible) continue;
        for (const ModelFace& face : *each.faces) {
            Face seen = {.distance = -face.lift * scale};
            std::array<Point3, 4> inView;
            bool isInReach = true;
            for (int index = 0; index < 4; ++index) {
                inView[index] = toView(face.corners[index] + each.shift);
                const Point3 corner = camera.throughLens(inView[index]);
                seen.corners[index] = {corner.x, corner.y};
                seen.distance += corner.z / 4;
                isInReach &= camera.reaches(corner.z);
            }
            const bool showsFront = isAnticlockwise(seen.corners);
            // A face with even one corner out of reach is dropped whole, not cut. A distance that
            // is not a number would break the ordering that the sort needs.
            if (!isInReach || (face.isOutside && !showsFront) || !std::isfinite(seen.distance)) continue;
            // The cross product of the diagonals is the face's direction in the view; it is
            // reversed when the back shows, so that the visible side gets the light.
            const Point3 front = cross(inView[2] - inView[0], inView[3] - inView[1]);
            seen.colour = lit(colourOf(face, each), front * (showsFront ? 1 : -1));
            faces.push_back(seen);
        }
    }
    for (const auto& [name, holder] : attached) {
        if (!holder || holder->parent() != this || !holder->visible()) continue;
        for (const Node* child : holder->childrenInPlace()) {
            const Model* part = as<Model>(child);
            if (part && part->visible()) part->collectFaces(camera, worldToView, faces);
        }
    }
}
