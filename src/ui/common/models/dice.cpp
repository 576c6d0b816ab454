/*
 * Builds a throw from three loaded models: an animated path, the die hung on a point of that path,
 * and a shadow with an animation of its own. The path moves the die, while the die's own rotation
 * picks the face, so one animation serves for all faces. Path and shadow get the same animation
 * number and side, and so start from the same place with the same turn.
 */
#include "ui/common/models/dice.h"

#include <map>

#include "engine/graphics/sprite.h"

namespace {

constexpr const char* SHADOW_PICTURE = "Sprite3DTest/all_diceshadow_P01_cl_128x128.png";
constexpr float THROW_SCALE = 13;
constexpr int SHADOW_ORDER = 2;

// Face 1 has no entry: for it, as for an unknown number, makeDie leaves the mesh unturned.
const std::map<int, Point3> TURN_BY_FACE = {
    {2, {90, 0, 0}}, {3, {0, 0, 90}}, {4, {-90, 0, 0}}, {5, {0, 0, -90}}, {6, {180, 0, 0}}};
const std::map<int, Point> SHIFT_BY_ANIMATION = {
    {1, {0, 30}}, {2, {-20, -30}}, {3, {-50, -55}}, {4, {55, 50}}, {5, {-10, 20}}};

RefPtr<Model> startAnimation(const char* name, int animationId, bool left) {
    const auto model = Model::load(
        "Sprite3DTest/" + std::string(name) + "_animation_0" + std::to_string(animationId) + ".c3b");
    if (!model) return nullptr;
    const Point step = {DESIGN_SIZE.width / 3, DESIGN_SIZE.height / 7};
    model->setScale(THROW_SCALE);
    // On a design 1200 wide and 700 high, a left throw sits at (400, 400) and a right one at (800,
    // 300), turned half round against each other.
    model->setPosition(left ? Point{step.x, step.y * 4} : Point{step.x * 2, step.y * 3});
    model->setRotation3({90, 0, left ? 180.f : 0});
    model->playAll(false);
    return model;
}

RefPtr<Model> makeDie(int face) {
    const auto die = Model::load("Sprite3DTest/dice_mesh.c3b");
    if (!die) return nullptr;
    die->setTexture("Sprite3DTest/all_dice_P01_512x512.jpg");
    if (TURN_BY_FACE.contains(face)) die->setRotation3(TURN_BY_FACE.at(face));
    return die;
}

RefPtr<Model> makeShadow(int animationId, bool left) {
    const auto shadow = startAnimation("diceshadow", animationId, left);
    if (!shadow) return nullptr;
    if (Model::Mesh* other = shadow->mesh(left ? "dicemesh_shadow_M_100_2" : "dicemesh_shadow_M_100_1"))
        other->visible = false;
    shadow->setTexture(SHADOW_PICTURE);
    shadow->setTopOrder(SHADOW_ORDER);

    const auto spot = make<Sprite>(SHADOW_PICTURE);
    spot->setTopOrder(SHADOW_ORDER);
    spot->setScale(0.05);
    spot->setRotation3({90, 0, 0});
    shadow->add(spot);
    return shadow;
}

}  // namespace

ThrownDie throwDie(int animationId, bool left, int face) {
    const ThrownDie thrown = {make<Node>(), makeDie(face)};
    const auto path = startAnimation("dice", animationId, left);
    // As a child of the path's point the die follows the animation and keeps the turn for its face
    // on top of it.
    if (Node* point = path ? path->attach("dicepoint_dice_M_100_1") : nullptr) point->add(thrown.die);
    thrown.group->add(path);
    thrown.group->add(makeShadow(animationId, left));
    // An animation without an entry leaves the group where it is.
    if (SHIFT_BY_ANIMATION.contains(animationId))
        thrown.group->setPosition(SHIFT_BY_ANIMATION.at(animationId));
    return thrown;
}
