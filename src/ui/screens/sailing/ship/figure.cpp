/*
 * Puts the ship on the sea as a model seen by a camera of its own, with flat pictures around it.
 * The hull and the direction marker hang under one root, so turnTo swings both with a single
 * rotation. The flag and the crew losses are added to the figure itself and do not turn. To place
 * the ship on the screen the camera is moved, never the model.
 */
#include "ui/screens/sailing/ship/figure.h"

#include <cmath>

#include "engine/core/space.h"
#include "engine/graphics/sprite.h"
#include "engine/scene/camera.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"
#include "game/sea/sailing.h"
#include "ui/common/models/ship_model.h"
#include "ui/framework/numbers.h"
#include "ui/screens/sailing/layers.h"

namespace {

constexpr int MODEL_Z = 50, FLAG_Z = 60, LOSS_Z = 100;
constexpr int DEFAULT_MODEL = 1;
constexpr float FIELD_OF_VIEW = 60;
constexpr Point3 CAMERA_PLACE = {0, 48, 60};

}  // namespace

ShipFigure::ShipFigure(int shipId) : m_hull(Ship3DModel::create(shipId, SHIP_MODEL_LOW)) {
    // A ship without a model of its own gets the default one. If there is still nothing to carry,
    // an empty Model becomes the root, so the root is never null, though the hull may be.
    if (!m_hull) m_hull = Ship3DModel::ofModel(DEFAULT_MODEL, SHIP_MODEL_LOW);
    m_modelRoot = carryAtSea(m_hull);
    if (!m_modelRoot) m_modelRoot = make<Model>();
    m_modelRoot->redrawEvery(2);
    add(m_modelRoot, MODEL_Z);
    addDirectionMarker();
    m_modelRoot->setMask(SHIP_CAMERA);
    m_modelRoot->setRotation3(modelRotation(0));

    m_camera = Camera::perspective(FIELD_OF_VIEW, DESIGN_SIZE.width / DESIGN_SIZE.height, 1, 1000);
    m_camera->setFlag(SHIP_CAMERA);
    m_camera->setDepth(SHIP_CAMERA);
    m_camera->setPosition3(CAMERA_PLACE);
    m_camera->setRotation3(cameraRotation());
    add(m_camera);
    addFlagMarker();
}

ShipFigure::~ShipFigure() = default;

Point3 ShipFigure::cameraRotation() {
    // Tilts the camera down towards the origin, where the model stands: atan2(48, 60) is about
    // 38.7 degrees.
    return {-std::atan2(CAMERA_PLACE.y, CAMERA_PLACE.z) / RADIANS_PER_DEGREE, 0, 0};
}

// What the camera looks at shows in the middle of the screen, so it steps aside.
void ShipFigure::standAt(Point onScreen) {
    // Half the height the camera sees at the ship's distance. That distance is about 76.8, and
    // with the tangent of 30 degrees it gives about 44.4.
    const float halfView =
        std::sqrt(dot(CAMERA_PLACE, CAMERA_PLACE)) * std::tan(FIELD_OF_VIEW * RADIANS_PER_DEGREE / 2);
    // Turns pixels into units of the model's space, as half the screen's height matches halfView.
    // The difference runs from the wanted place to the centre: for a ship to the right of it the
    // camera goes left.
    const Point aside = (DESIGN_SIZE.centre() - onScreen) * (halfView / DESIGN_SIZE.centre().y);
    // The step is turned with the camera's tilt and so runs across its view. The depth of the ship
    // stays the same, and so does its size.
    m_camera->setPosition3(
        CAMERA_PLACE + Transform3::turn(cameraRotation()).direction({aside.x, aside.y, 0}));
}

void ShipFigure::addFlagMarker() {
    m_flagMarker = make<Sprite>("res/ship_flag.png");
    m_flagMarker->setPosition({0, 65});
    add(m_flagMarker, FLAG_Z);
    // Up 10 and down 10, half a second each, so the flag ends each round where it began.
    const auto bob = [](float by) { return act::ease(act::Curve::backOut, act::moveBy({0, by}, 0.5)); };
    m_flagMarker->run(act::forever(act::sequence(bob(10), bob(-10))));
}

void ShipFigure::showFlagMarker(bool shown) {
    m_flagMarker->setVisible(shown);
}

// It lies flat on the water before the bow.
void ShipFigure::addDirectionMarker() {
    m_directionMarker = make<Sprite>("res/direct.png");
    m_directionMarker->setScale(0.25);  // its picture is four times as fine as it shows
    m_directionMarker->setX(-30);
    m_directionMarker->setRotation3({90, 0, -180});
    m_modelRoot->add(m_directionMarker, MODEL_Z);
    flashDirection();
}

void ShipFigure::flashDirection() {
    m_directionMarker->setVisible(true);
    // A turn may come while the last flash still runs, whose final hide would cut the new one
    // short.
    m_directionMarker->stopActions();
    m_directionMarker->run(act::sequence(act::fadeIn(0.5), act::wait(2), act::fadeOut(0.5), act::hide()));
}

void ShipFigure::turnTo(float heading) {
    flashDirection();
    m_modelRoot->setRotation3(modelRotation(heading));
}

void ShipFigure::changeSkin(const wire::GetShipModResult& decorations) {
    // The hull is null when not even the default model could be made.
    if (m_hull) m_hull->changeSkin(decorations);
}

void ShipFigure::showCrewLoss(int lost) {
    const auto icon = make<Image>("res/sailing/sailor_3.png");
    icon->setFit(false);
    icon->setSize({36, 36});
    icon->setPosition({19.5, 25});

    const auto number = make<Text>("-" + ui::numSegment(lost), "", 25);
    number->setName("label_crew_loss");
    number->setColour(theme::RED);
    number->setAnchor({0, 0.5});
    number->setPosition({40, 25});

    const auto label = make<Widget>();
    label->setSize({90, 50});
    label->add(icon);
    label->add(number);
    // Starts unseen, rises by 100 as it fades in, waits, fades out and removes itself after 1.7
    // seconds. Each loss has its own label, so two in quick succession do not disturb each other.
    label->setOpacity(0);
    label->setMask(HUD_CAMERA);  // over the model
    add(label, LOSS_Z);
    label->run(act::sequence(act::together(act::fadeIn(0.5), act::moveBy({0, 100}, 0.5)), act::wait(1),
        act::fadeOut(0.2), act::removeSelf()));
}
