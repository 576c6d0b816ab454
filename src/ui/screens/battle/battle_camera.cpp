/*
 * Decides which point of the field lies in the middle of the view and sets the scene's camera
 * there. UpadteCamera aims at the ship plus the offset that lean builds up, and glide spreads the
 * way there over several frames. Following and dragging both end in lookAt, which keeps middle and
 * the camera in step.
 */
#include "ui/screens/battle/battle_camera.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "game/battle/field.h"

Point BattleCamera::withinField(Point centre) {
    constexpr Point NEAREST = DESIGN_SIZE.centre() - Point{WATER_ROUND_FIELD, WATER_ROUND_FIELD};
    return {std::clamp(centre.x, NEAREST.x, BATTLE_FIELD.width - NEAREST.x),
        std::clamp(centre.y, NEAREST.y, BATTLE_FIELD.height - NEAREST.y)};
}

void BattleCamera::UpadteCamera(Point ship) {
    // After glide the view covers 1/30 of the way, then 1/29 of the rest, and so on, which is an
    // even pace towards a resting ship. At 1 it goes straight to its aim.
    lookAt(middle + (withinField(ship + leaning) - middle) / float(m_nCameraEaseSteps));
    m_nCameraEaseSteps = std::max(m_nCameraEaseSteps - 1, 1);
}

void BattleCamera::lean(Point ship, std::vector<Point> others) {
    constexpr Size OPEN_WATER = {800, 420};  // for the middles of ships, between the controls
    constexpr float STEP = 0.03f;
    std::ranges::sort(others, {}, [ship](Point other) { return (other - ship).length(); });
    Point low = ship, high = ship;
    for (const Point other : others) {
        const Point lower = {std::min(low.x, other.x), std::min(low.y, other.y)};
        const Point higher = {std::max(high.x, other.x), std::max(high.y, other.y)};
        // A ship that does not fit is passed over without ending the loop, as a farther one in
        // another direction may still fit.
        if (higher.x - lower.x > OPEN_WATER.width || higher.y - lower.y > OPEN_WATER.height) continue;
        low = lower;
        high = higher;
    }
    // Each call closes 3 % of the remaining gap, so the view slows down as it arrives.
    leaning += ((low + high) / 2 - ship - leaning) * STEP;
}

void BattleCamera::lookAt(Point place) {
    middle = place;
    app().scene()->defaultCamera()->setPosition(place + SEA_IN_SCENE);
}
