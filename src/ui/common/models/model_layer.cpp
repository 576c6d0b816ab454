// The layer that shows ships, captains and dice over the screens, and lets a finger turn the one on show.
// ModeLayerManger (framework/model_layers.h) makes it and is the only one to talk to it.
//
// The perspective camera moves with the models' root, so each kind has its own place in the window; the
// anchor widget says where a drag may begin.
#include <map>

#include "core/doors/models.h"
#include "data/static/records/ships.h"
#include "engine/core/app.h"
#include "engine/core/space.h"
#include "engine/input/touch.h"
#include "engine/scene/camera.h"
#include "engine/ui/widget.h"
#include "ui/common/models/character_model.h"
#include "ui/common/models/dice.h"
#include "ui/common/models/model_camera.h"
#include "ui/common/models/ship_model.h"

namespace {

using enum LAYER_TYPE;

constexpr int Z_ORDER = 1001, CAPTAIN_TAG = 10086;
// Each flag is a bit of its own, with MODEL_CAMERA as 8 between them, so a node's mask can name
// the camera that draws it.
constexpr int DICE_CAMERA = 2, FRONT_CAMERA = 4, SPARE_FRONT_CAMERA = 16;
// The front camera needs the greater depth, because it must draw after the models to cover them.
constexpr int MODEL_DEPTH = 7, FRONT_DEPTH = 8;
constexpr float DEGREES_PER_MOVE = 5;
constexpr Point3 SHIP_TURN = {0, -65, 0};

// The place is relative to the root, in the units of the perspective camera and not in pixels. The
// scale is a pointer to a column, since its value differs from model to model and is read from the
// ship's row.
struct Berth {
    Point place;
    float SDShipModel::*scale;
};

// addShipModel refuses a kind that has no entry here, so a new kind of ship view needs one.
const std::map<LAYER_TYPE, Berth> BERTHS = {
    {shipEquipment, {{1.5, 0.6}, &SDShipModel::scale_rate_shipyard}},
    {shipDetail, {{2.2, 1.2}, &SDShipModel::scale_rate_center}},
    {shipSkin, {{-0.3, 0.75}, &SDShipModel::scale_rate_shipyard_skinchange}},
    {shipyard, {{-2.8, 2.6}, &SDShipModel::scale_rate_shipyard}},
};

// Throws for a kind without a berth; addShipModel checks that before it calls.
Point shipPlace(LAYER_TYPE kind, int modelId) {
    return kind == shipEquipment && modelId == 3 ? Point{1.3, 0.8} : BERTHS.at(kind).place;
}

bool isCaptain(LAYER_TYPE kind) {
    return kind == captain || kind == otherCaptain;
}

// Keeps at most one model for each kind. Both ways of adding one run in the same order: vacate the
// slot, load, then occupy it, which sets mask, parent, touch area and cameras. currentType decides
// whose touch area counts for a drag, and `current` is the model that the drag turns. Dice go past
// the slots and have their own camera.
class UIModelLayer : public ModelLayerBase {
    struct Slot {
        RefPtr<Model> model;
        Rect touchArea;
    };

    std::map<LAYER_TYPE, Slot> slots;  // the filled ones
    LAYER_TYPE currentType = none;
    // Weak, because a slot or the node tree owns the model; it turns null when the model goes,
    // even in the middle of a drag.
    WeakPtr<Model> current;
    std::optional<Point> lastTouch;  // during a drag
    const RefPtr<Node> root = make<Node>();
    RefPtr<Camera> modelCamera, diceCamera;

    bool init() override {
        const auto release = [this](const Touch&) { lastTouch.reset(); };
        listen(*this, {.began = [this](const Touch& touch) { return onTouchBegan(touch.point); },
                          .moved = [this](const Touch& touch) { onTouchMoved(touch.point); },
                          .ended = release,
                          .cancelled = release});
        add(root);
        setZ(Z_ORDER);
        return true;
    }

    void addShipModel(Widget* anchor, int shipId, LAYER_TYPE kind) override {
        if (!anchor || !BERTHS.contains(kind)) return;
        // The old model goes before the new one loads, so after a failed load the slot is empty
        // and currentModel() is null.
        vacate(kind);
        const auto ship = Ship3DModel::create(shipId, SHIP_MODEL_HIGH);
        if (!ship) return;
        ship->setName("shipmodel");
        ship->setTag(ship->modelId());
        ship->setPosition(shipPlace(kind, ship->modelId()));
        ship->setRotation3(SHIP_TURN);
        ship->setScale(SDShipModel::row(ship->modelId()).*BERTHS.at(kind).scale);
        logLine("position x:%.0f, y:%.0f", anchor->worldPosition().x, anchor->worldPosition().y);
        occupy(kind, *ship, *anchor);
    }

    void addCharacterModel(Widget* anchor, LAYER_TYPE kind, const CharacterEquiment& equipment) override {
        if (!anchor || !isCaptain(kind)) return;
        vacate(kind);
        const auto figure = CharacterModel::create(getCharacterModePath(equipment.sex), equipment);
        if (!figure) return;
        figure->setName("charactermodel");
        figure->setTag(CAPTAIN_TAG);
        figure->playAll(true);
        if (kind == otherCaptain) {
            figure->setScale(0.9);
            figure->setPosition({-1.5, 0.5});
        }
        occupy(kind, *figure, *anchor);
    }

    void create3DMesh(int animationId, bool left, int face, LAYER_TYPE kind) override {
        // Made at the first throw and kept for later ones.
        if (!diceCamera) {
            diceCamera = Camera::standard();
            diceCamera->setFlag(DICE_CAMERA);
            add(diceCamera);
        }
        const ThrownDie thrown = throwDie(animationId, left, face);
        thrown.group->setMask(DICE_CAMERA);
        add(thrown.group);
        // The die becomes current without a slot, so currentModel() returns it but modelIn() does
        // not know it.
        current = thrown.die;
        addCamera(kind);
    }

    void setLayerType(LAYER_TYPE kind) override {
        currentType = kind;
        // An empty kind makes `current` null, and onTouchBegan then refuses the touch.
        current = as<Model>(modelIn(kind));
    }

    LAYER_TYPE layerType() const override { return currentType; }

    Node* currentModel() const override { return current; }

    Node* modelIn(LAYER_TYPE slot) const override {
        return slots.contains(slot) ? slots.at(slot).model.get() : nullptr;
    }

    void vacate(LAYER_TYPE kind) {
        // The node has to leave the tree before the slot is erased, since the slot is where its
        // pointer comes from. setLayerType comes last, so that it finds the slot empty and clears
        // `current`.
        if (Node* old = modelIn(kind)) old->remove();
        slots.erase(kind);
        setLayerType(kind);
    }

    void occupy(LAYER_TYPE kind, Model& model, const Widget& anchor) {
        const Point centre = anchor.toWorld(anchor.size().centre());
        const Rect box = anchor.bounds();
        // The area has the size of the anchor's bounds around its centre in the world: centre
        // (300, 200) and a box of 100 by 80 give a corner at (250, 160). It is worked out once, so
        // it does not follow an anchor that moves later.
        slots[kind] = {&model, {centre.x - box.width / 2, centre.y - box.height / 2, box.width, box.height}};
        model.setMask(MODEL_CAMERA);
        root->add(&model);
        // The root is shared, so the camera and the models of the other slots move along to the
        // newest anchor.
        root->setPosition(centre);
        // Must follow the filling of the slot, from which it takes `current`.
        setLayerType(kind);
        addCamera(kind);
    }

    void addCamera(LAYER_TYPE kind) {
        if (!modelCamera) makeCameras();
        // Set at each call, because the cameras are made once but captains are seen from slightly
        // lower than ships. The position is relative to the root.
        modelCamera->setPosition3({0.4, isCaptain(kind) ? 2.4f : 2.5f, 6.5});
    }

    // The second one draws what has to cover the models. At sea the interface has its usual flag already.
    void makeCameras() {
        // Looks at the last camera of the scene only, and needs a scene to have at least one.
        const bool isFlagTaken = app().scene() && app().scene()->cameras().back()->flag() == FRONT_CAMERA;
        // With the camera at z 6.5, models near z 0 lie well within the range from 1 to 1000.
        modelCamera = Camera::perspective(60, DESIGN_SIZE.width / DESIGN_SIZE.height, 1, 1000);
        modelCamera->setFlag(MODEL_CAMERA);
        modelCamera->setDepth(MODEL_DEPTH);
        root->add(modelCamera);

        const RefPtr<Camera> front = Camera::flat(DESIGN_SIZE.width, DESIGN_SIZE.height, -1024, 1024);
        front->setFlag(isFlagTaken ? SPARE_FRONT_CAMERA : FRONT_CAMERA);
        front->setDepth(FRONT_DEPTH);
        add(front);
    }

    bool onTouchBegan(Point point) {
        // The check for the slot comes first, since at() throws for a kind that is not there.
        if (!slots.contains(currentType) || !slots.at(currentType).touchArea.contains(point)) return false;
        lastTouch = point;
        return true;
    }

    void onTouchMoved(Point point) {
        if (!lastTouch || !current) return;
        // Gives 1, 0 or -1, so the turn depends on the number of moves and not on their length:
        // from x 100 to 101 or to 140 is 5 degrees either way, and a purely vertical move turns
        // nothing.
        const int direction = (point.x > lastTouch->x) - (point.x < lastTouch->x);
        lastTouch = point;
        current->setRotation3(current->rotation3() + Point3{0, DEGREES_PER_MOVE * direction, 0});
        for (const Point3 logged : {current->position3(), current->rotation3()})
            logEveryFrame("x ::%.2f, y :: %.2f , z :: %.2f", logged.x, logged.y, logged.z);
    }
};

// The class is local to this namespace, so others get the layer only through the door, as a plain
// Node.
const Hang layer(doors::modelLayer, [] { return RefPtr<Node>(make<UIModelLayer>()); });

}  // namespace
